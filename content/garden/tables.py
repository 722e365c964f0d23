"""The garden's levels, and the places of its flowers, its coins and the bee's visits."""
import json

from garden._plan import FLOWERS, LEVELS, LOOK_AT_LEVEL

FIRST_ID = 16  # lower ones stand mirrored, and would be lit from the wrong side
COIN_ABOVE, BEE_ABOVE = 130, 170  # a coin rises from there


def pixels(x, y):
    """The tables count from the lower left corner of the garden."""
    return x + 673, y + 1165


def build(out):
    out.table('orbisk-garden-android.json', {
        str(level): {'id': level, 'needStar': stars, 'produceInterval': seconds, 'produceValue': value, 'produceLimit': most}
        for level, (stars, seconds, value, most) in enumerate(LEVELS, 1)})
    flowers, coins, visits = [], {}, []
    for number, (kind, *place) in enumerate(FLOWERS):
        x, y = pixels(*place)
        flowers.append({'id': FIRST_ID + number, 'pos_x': x, 'pos_y': y, 'flowerstr': '|'.join(f'{kind}_{look}' for look in LOOK_AT_LEVEL)})
        coins[str(number + 1)] = {'x': x, 'y': y + COIN_ABOVE, 'flowerID': FIRST_ID + number}
        visits.append({'pos_x': x, 'pos_y': y + BEE_ABOVE, 'waitTime': 2 + number % 3 * 0.5, 'flyTime': 1.6})
    for path, table in (('flower_data', flowers), ('CoinData', coins), ('Garden/path_data', {'bee': visits})):
        out.write(f'builtin/{path}.json', json.dumps(table))
