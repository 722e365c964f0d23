"""The 63 missions: for each friend six of a story, ten on the side, and five trips. Their words are in _scripts.py."""
from friends import _rewards as rewards, _scripts as scripts
from friends._rewards import EAST, NORTH, WEST
from friends.cast import CAST

SHOPPING, FURNITURE, TALK, LOTTERY, COUNTDOWN, TURNING, DARK, HAIR, MOVING = 1, 2, 3, 4, 5, 6, 7, 10, 11
GARDEN_MIDDLE, GARDEN_LEFT, GARDEN_RIGHT, BEDROOM, KITCHEN, STUDIO, TERRACE = range(7)
NO_LIMIT, SIDE_SECONDS = -1, 15 * 60
LONGEST_LINE = 30  # letters that fit the bubble beside a picture

# kind, tier, stars after the friend's arrival, favour, coins
MAIN = [(TALK, 1, 0, 5, 0), (TALK, 1, 0, 5, 0), (FURNITURE, 2, 6, 10, 0), (COUNTDOWN, 3, 12, 10, 0),
        (SHOPPING, 3, 24, 10, 100), (TALK, 5, 48, 10, 0)]
# kind, tier, coins
SIDE = [(TALK, 1, 0), (TALK, 1, 0), (COUNTDOWN, 1, 0), (FURNITURE, 2, 0), (DARK, 2, 0), (SHOPPING, 2, 20),
        (TURNING, 3, 0), (LOTTERY, 3, 30), (HAIR, 4, 0), (MOVING, 5, 0)]
SIDE_FAVOUR = [2, 3, 4, 6, 8]
FARES = [20, 40, 60, 80, 100]

# No two friends share a spot: one who waits to be thanked has given it back already, and still stands there.
# script, spots, the piece that the story asks for, the snack and the postcard that it gives
FRIENDS = [
    (scripts.CAT, [GARDEN_RIGHT, GARDEN_MIDDLE, BEDROOM], 'bed', 3, NORTH),
    (scripts.PANDA, [GARDEN_LEFT, KITCHEN], 'table', 7, WEST),
    (scripts.RABBIT, [STUDIO, TERRACE], 'easel', 6, EAST),
]
# Phones and accounts know a mission by its number. These are the first friend's; the next one's go on from there.
FIRST_NUMBERS = {'main': range(1, 7), 'side': range(7, 17), 'travel': range(17, 22)}
GIVES_PRESENTS = 5  # the place in MAIN of the talk in which each friend says so
GUIDED_TALKS = 2  # the cat's first ones: the guide points at the garden's right


def build(out):
    rows, lists = [], []
    for role, friend in enumerate(FRIENDS, 1):
        places = {}
        for name, missions in (('main', story), ('side', sides), ('travel', trips)):
            first = len(rows) + 1
            rows += [{**mission, 'missionid': number(role, name, place)} for place, mission in enumerate(missions(role, *friend))]
            places[f'{name}Mission'] = joined(range(first, len(rows) + 1))
        lists.append({'roleID': str(role), **places})
    for mission in rows[:GUIDED_TALKS]:
        mission['missionPosIndex'] = str(GARDEN_RIGHT)
    check_lines([line for mission in rows for line in mission['dialogue'].split('|')])
    out.table('orbisq_task.json', rows)
    out.table('orbisq_RoleMission_android.json', lists)


def number(role, kind, place):
    """It stays, whatever is added at the end of any friend's list."""
    first = FIRST_NUMBERS[kind]
    if place < len(first):
        return first[place] + (role - 1) * sum(map(len, FIRST_NUMBERS.values()))
    return 10000 * role + 100 * first[0] + place


def story(role, script, spots, piece, snack, direction):
    arrival = CAST[role - 1][1]
    missions = [row(role, kind, tier, lines, spots, coins, favour, ['main'], mission_star_limit=arrival + stars,
                    checkdecorate=f'room{role}|{piece}|{piece}2' if kind == FURNITURE else '')
                for (kind, tier, stars, favour, coins), lines in zip(MAIN, script['main'], strict=True)]
    missions[GIVES_PRESENTS]['rewardid'] = rewards.ids('main', f'snack{snack}', *[f'postcard{direction}'] * 2)
    return missions


def sides(role, script, spots, *_):
    return [row(role, kind, tier, lines, spots, coins, SIDE_FAVOUR[tier - 1], [f'side{tier}', 'prop'], missionTIme=SIDE_SECONDS,
                checkdecorate=f'room{role}|wallPaper|wallPaper1' if kind == FURNITURE else '')
            for (kind, tier, coins), lines in zip(SIDE, script['side'], strict=True)]


def trips(role, script, spots, *_):
    return [row(role, SHOPPING, tier, lines, spots, fare, 0, [f'trip{tier}'])
            for tier, fare, lines in zip(rewards.TIERS, FARES, script['travel'], strict=True)]


def row(role, kind, tier, lines, spots, coins, favour, drops, **more):
    pose = 'shuohua' if kind == TALK else 'daiji' if kind in (SHOPPING, FURNITURE) else 'dazhaohu'
    return {
        'missionstar': tier, 'type': kind, 'mission_star_limit': 0, 'mission_favorable_limit': 0,
        'dialogue': joined(lines), 'spendvalue': coins, 'checkdecorate': '', 'groupmission': '0', 'otherroleid': '',
        'rewardid': rewards.ids(*drops), 'reward_favorable': favour, 'animation': f'{role},1,{pose}',
        'missionPosIndex': joined(spots), 'missionPos': '', 'missionTIme': NO_LIMIT, **more,
    }


def joined(values):
    return '|'.join(map(str, values))


def check_lines(lines):
    for line in lines:
        if lines.count(line) > 1:
            raise ValueError(f'"{line}" is said twice')
        if len(line) > LONGEST_LINE:
            raise ValueError(f'"{line}" is too long for the bubble')
