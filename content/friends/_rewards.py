"""The rows of the reward table, by name. Missions and trips call them by their numbers."""
COINS, HINT, CANDLE, CLOCK, NOTHING = 1, 2, 4, 5, -1
EAST, SOUTH, WEST, NORTH = DIRECTIONS = 1, 2, 3, 4
TIERS = range(1, 6)
SIDE_COINS = [20, 30, 50, 80, 120]
MAIN_COINS = 40
TRIP_COINS_A_TIER = 50

# name -> up to five of (code, count, chance in percent)
ROWS = {
    'main': [(COINS, MAIN_COINS, 100)],
    'prop': [(HINT, 1, 11), (CANDLE, 1, 11), (CLOCK, 1, 11), (NOTHING, 0, 67)],
    **{f'side{tier}': [(COINS, SIDE_COINS[tier - 1], 100)] for tier in TIERS},
    **{f'trip{tier}': [(COINS, TRIP_COINS_A_TIER * tier, 100)] for tier in TIERS},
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
