"""Who the friends are, and when each moves in."""
FAVOUR_LEVELS = [10, 40, 80, 140, 220]
FAVOUR_OF_THE_ONE_BEFORE = 10
NEVER = 9999
# name, stars, introduction
CAST = [
    ('橘子', 16, '对什么都好奇，也什么都会弄丢。住在卧室，可很少有人在那儿找到她。'),
    ('团团', 32, '天塌下来也要先吃一口。守着厨房，最怕有谁饿着肚子。'),
    ('糯米', 56, '害羞的小画家，住在画室。话不多，可什么都逃不过她的眼睛。'),
    ('墨墨', NEVER, '塔楼上的守夜人，开口总是“依我看”。'),
    ('小枫', NEVER, '跑得最快的邮递员，可信总是迟到。'),
    ('豆豆', NEVER, '谁的小尾巴都肯当，最爱问“然后呢？”'),
]


def build(out):
    rows = []
    for role, (name, stars, introduction) in enumerate(CAST, 1):
        out.texts({f'ID_Role{role}_name': name, f'ID_Role{role}_introduction': introduction})
        rows.append({
            'role_id': role,
            'role_name': f'ID_Role{role}_name',
            'favorable_level': '|'.join(map(str, FAVOUR_LEVELS)),
            'unlock_condition_star': stars,
            'unlock_condition_role': str(max(role - 1, 1)),
            'unlock_condition_favorable': str(FAVOUR_OF_THE_ONE_BEFORE if role > 1 else 0),
            'role_introduction': f'ID_Role{role}_introduction',
        })
    out.table('orbisq_role_local_data.json', rows)
