"""What missions and trips drop, the snacks, and the trips that open the travel chapters."""
from friends import _rewards as rewards
from friends._rewards import DIRECTIONS, EAST, NORTH, SOUTH, TRIP_LEVELS, WEST

VIDEO = None
# name, who comes along, distance, coins, what it is like
SNACKS = [
    ('薯片', '1', -2, 40, '咔嚓咔嚓，橘子一听见就跟来了。'),
    ('咖啡', '2', -1, 40, '喝上一杯，团团才肯多走两步。'),
    ('炸鸡', '1|2', 1, 80, '又香又顶饱，够橘子和团团走到雪山。'),
    ('奶酪', '1|2|3', -2, 100, '切成三块正好，谁都不想落下。'),
    ('炒酸奶', '3', -1, 40, '酸酸甜甜，是糯米写生时的最爱。'),
    ('章鱼烧', '1|3', 2, 80, '有大海的味道，橘子和糯米愿意走很远。'),
    ('冰淇淋', '2|3', -1, 80, '越热的地方，团团和糯米越想带上它。'),
    ('蛋糕', '1|2|3', 2, VIDEO, '带上它，大家一起去很远的地方庆祝。'),
]
CHAPTERS = [(6, EAST), (3, NORTH), (4, SOUTH), (7, WEST)]  # the snack and the postcard that open each
NO_SNACK_DISTANCE = 3
FRIENDS = ['橘子', '团团', '糯米']
WAYS = {EAST: '东方', SOUTH: '南方', WEST: '西方', NORTH: '北方'}
# The snacks that each friend finds, by direction.
FINDS = {
    1: {EAST: (1, 6), SOUTH: (1, 4), WEST: (3, 6), NORTH: (3, 8)},
    2: {EAST: (2, 8), SOUTH: (4, 7), WEST: (2, 7), NORTH: (2, 3)},
    3: {EAST: (5, 6), SOUTH: (5, 8), WEST: (4, 7), NORTH: (5, 7)},
}


def build(out):
    out.table('orbisq_task_reward.json', rewards.table())
    out.table('orbisq_travel_drop.json', {f'role{role}': [drops(role, way) for way in DIRECTIONS] for role in FINDS})
    out.table('orbisq_food_data.json', [
        {'id': number, 'name': name, 'role': roles, 'distance': distance, 'pricetype': 1 if coins else 2, 'price': coins or 0, 'info': info}
        for number, (name, roles, distance, coins, info) in enumerate(SNACKS, 1)])
    out.table('orbisq_travel_mission_data.json', [
        {'distance': NO_SNACK_DISTANCE + SNACKS[snack - 1][2], 'role_request': SNACKS[snack - 1][1], 'direction': direction}
        for snack, direction in CHAPTERS])
    guide(out)
    out.table('orbisq_role_travel_constdata.json', {
        'task_interval': 180, 'travel_interval': 3600, 'travel_switch': 1,
        'travel_unlock_star': 60, 'travel_unlock_favorable': 10, 'travel_unlock_roleID': 3})


def guide(out):
    """What the travel guide tells of each chapter; its pictures come with the chapters' covers."""
    rows, marked = [], '<color=#CC5E42>{}</color>'.format
    for chapter, (snack, direction) in enumerate(CHAPTERS, 1):
        name, roles = SNACKS[snack - 1][:2]
        keys = [f'ID_TravelGuide{chapter}_{line}' for line in ('pack', 'party')]
        party = '、'.join(FRIENDS[int(role) - 1] for role in roles.split('|'))
        out.texts(dict(zip(keys, [f'带上{marked(name)}和{marked("明信片·" + WAYS[direction])}',
                                  '三位朋友一起出发' if len(roles.split('|')) == len(FRIENDS) else f'只让{marked(party)}结伴出发'])))
        rows.append({'id': chapter, 'imageName': f'travel_guide{chapter}', 'type': 1, 'descrption1': keys[0], 'descrption2': keys[1]})
    out.table('orbisq_travel_guide_data.json', rows)


def drops(role, direction):
    """Coins or a prop half the time; else a snack, or the postcard of somewhere further round."""
    things = [f'snack{snack}' for snack in FINDS[role][direction]] + [f'postcard{(direction + role - 1) % 4 + 1}']
    return {'drop_level': '|'.join(map(str, TRIP_LEVELS)),
            'drop_id': ','.join(rewards.ids(*[f'trip{level}'] * len(things), *things) for level in TRIP_LEVELS)}
