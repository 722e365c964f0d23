"""The rows of the reward table, by name. Missions and trips call them by their numbers."""
COINS, HINT, SCAN, CANDLE, CLOCK, NOTHING = 1, 2, 3, 4, 5, -1
EAST, SOUTH, WEST, NORTH = DIRECTIONS = 1, 2, 3, 4
TIERS = range(1, 6)
TRIP_LEVELS = range(1, len(TIERS) + 2)  # a trip without a fare, and one for each tier's fare
SIDE_COINS = [20, 30, 50, 80, 120]
MAIN_COINS = 40
TRIP_COINS_A_LEVEL = 60

# name -> up to five of (code, count, chance in percent)
ROWS = {
    'main': [(COINS, MAIN_COINS, 100)],
    'prop': [(HINT, 1, 11), (CANDLE, 1, 11), (CLOCK, 1, 11), (NOTHING, 0, 67)],
    **{f'side{tier}': [(COINS, SIDE_COINS[tier - 1], 100)] for tier in TIERS},
    **{f'trip{level}': [(COINS, TRIP_COINS_A_LEVEL * level, 80), (HINT, 1, 10), (SCAN, 1, 10)] for level in TRIP_LEVELS},
    **{f'snack{snack}': [(1000 + snack, 1, 100)] for snack in range(1, 9)},
    **{f'postcard{direction}': [(2000 + direction, 1, 100)] for direction in DIRECTIONS},
}


def ids(*names):
    return '|'.join(str(list(ROWS).index(name) + 1) for name in names)


def table():
    rows = []
    for number, candidates in enumerate(ROWS.values(), 1):
        row = {'rewardid': str(number), 'decoratename': ''}
        for place, (code, count, chance) in enumerate((candidates + [(NOTHING, 0, 0)] * 5)[:5], 1):
            row |= {f'item{place}': str(code), f'num{place}': count, f'weight{place}': chance}
        rows.append(row)
    return rows
