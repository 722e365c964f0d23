"""What the built game holds. A player knows it from the cards, the price tags and the travel guide."""
import collections
import json

from game import CONTENT, unpacked

_FILES = unpacked(CONTENT / 'files/Pkg/json.data')


def _table(name):
    return json.loads(_FILES[f'json/{name}.json'])


# ---- levels

_CATALOGUE = _table('orbisk-template-android')
_CHAPTERS = _CATALOGUE['G4_newUI2']['Local']


def _listed(mode, shelf):
    return [level['name'] for level in _CATALOGUE[mode][shelf]]


def _in_chapters(kind, fits=lambda level: True):
    return [f'{level["name"]}{level["level"]}' for chapter in _CHAPTERS[kind] for level in chapter['item'] if fits(level)]


LEVELS = {
    'find': _listed('G1', 'Local'), 'new': _listed('G1', 'New'), 'reward': _listed('G1', 'Reward'),
    'jigsaw': _listed('G2', 'Local'), 'twins': _listed('G3', 'Local'), 'clues': [level['levelName'] for level in _table('idea-level')],
    'story': _in_chapters('story'), 'friends': _in_chapters('character'), 'travel': _in_chapters('travel'),
}
ALL_LEVELS = [level for levels in LEVELS.values() for level in levels]
RACES = _in_chapters('story', lambda level: level['gameType'] == 3)


def total_stars(levels):
    """What three stars in each of them add up to. Those of a race against the clock count in its chapter only."""
    return 3 * sum(level not in RACES for level in levels)


def solution(level):
    """Of a story or clue level: the moves of the journey that its recipe wrote."""
    lines = next(CONTENT.glob(f'journeys/*/{level}.txt')).read_text().splitlines()
    first = lines.index('tap "重新开始"') + 2 if 'tap "重新开始"' in lines else lines.index('until not Loading') + 1
    return lines[first:lines.index('until FinishUI') + 1]


# ---- things to own

Style = collections.namedtuple('Style', 'room piece name title place coins coupons by_video')  # its place in the piece's strip, from 1
Outfit = collections.namedtuple('Outfit', 'friend position name place coins coupons by_video')


def _price(row):
    by_video = row['lockType'] == 2
    return 0 if by_video else row['coinNum'], row['couponNum'], by_video  # coins stand in for a video only where there are no adverts


STYLES = [Style(room, piece, style['name'], style['description'], place, *_price(style))
          for room, pieces in _table('orbisk-decorate-android').items() for piece, styles in pieces.items()
          for place, style in enumerate(styles, 1)]
OUTFITS = [Outfit(int(role[-1]), position, item['name'], place, *_price(item))
           for role, positions in _table('orbisk-fashion-ui').items() for position, items in positions.items()
           for place, item in enumerate(items, 1) if item['lockType']]

GARDEN = {level['id']: level for level in _table('orbisk-garden-android').values()}

# ---- friends

FRIENDS = {1: 'Cat', 2: 'Panda', 3: 'Rabbit'}
NAMES = {1: '橘子', 2: '团团', 3: '糯米'}
MISSIONS = {mission['missionid']: mission for mission in _table('orbisq_task')}
BALL_MACHINE = 4  # a mission's type


def coins_for(mission):
    first_reward = _table('orbisq_task_reward')[int(mission['rewardid'].split('|')[0]) - 1]
    return first_reward['num1']


Trip = collections.namedtuple('Trip', 'chapter party snack postcard')
Snack = collections.namedtuple('Snack', 'item name coins')
Postcard = collections.namedtuple('Postcard', 'item name')


def _trips():
    usual_distance, postcards = 3, [Postcard(11 + way, f'明信片·{name}方') for way, name in enumerate('东南西北')]
    for chapter, asked in enumerate(_table('orbisq_travel_mission_data'), 1):
        snack = next(snack for snack in _table('orbisq_food_data')
                     if (snack['role'], usual_distance + snack['distance']) == (asked['role_request'], asked['distance']))
        yield Trip(chapter, set(map(int, snack['role'].split('|'))), Snack(snack['id'], snack['name'], snack['price']),
                   postcards[asked['direction'] - 1])


TRIPS = list(_trips())
SNACKS = [Snack(snack['id'], snack['name'], snack['price']) for snack in _table('orbisq_food_data')]

# ---- themes and the lottery

Theme = collections.namedtuple('Theme', 'name coins coupons')
THEMES = [Theme(theme['name'], theme['needCoin'], theme['needCoupon']) for kind in _table('orbisk-appearance-rule').values() for theme in kind]
LOTTERY_PRICE = _table('orbisk-lottery')[0]['slotMoney']
