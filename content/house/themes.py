"""The tables of weathers and styles, their names, and the signs of their panel. Their pictures come from skies.py,
grounds.py and facades.py."""
from PIL import ImageEnhance

from art import icons, paint

WEATHER, STYLE = 0, 1
FREE, COINS, COUPONS = -1, 0, 1
SKY, LAND, CLOUD, FLOOR_1, FLOOR_2, FLOOR_3, ROOF, BILLBOARD = range(8)  # the places on the map
TRIAL_DAYS = 2

WEATHERS = [('sunny', '晴天', FREE, 0), ('sunset', '晚霞', COINS, 600), ('snow', '雪天', COINS, 900), ('night', '星夜', COUPONS, 10)]
STYLES = [('coral', '珊瑚小屋', FREE, 0), ('seaside', '海边灯塔', COINS, 1500), ('gingerbread', '姜饼屋', COUPONS, 15)]
CLEAR = {'night'}


def parts_of(kind, look):
    """Each as (place, picture, figure)."""
    if kind == WEATHER:
        return [(SKY, f'sky_{look}', ''), (LAND, f'land_{look}', '')] + ([] if look in CLEAR else [(CLOUD, f'cloud_{look}', '')])
    slices = ((FLOOR_1, '1'), (FLOOR_2, '2'), (FLOOR_3, '3'), (ROOF, 'roof'))
    return [(place, f'floor_{name}_{look}', '') for place, name in slices] + [(BILLBOARD, '', look)]


def build(out):
    parts, themes = {}, {'weather': [], 'appearance': []}
    for kind, prefix, array, rows in ((WEATHER, 'weather', 'weather', WEATHERS), (STYLE, 'style', 'appearance', STYLES)):
        for look, title, lock, price in rows:
            name, number = f'{prefix}_{look}', len(parts) + 1
            parts[name] = [{'ID': number * 10 + place, 'imageName': picture, 'assetName': figure, 'type': place}
                           for place, picture, figure in parts_of(kind, look)]
            themes[array].append({
                'ID': number, 'name': name, 'type': kind, 'miniImage': name, 'unlockType': lock,
                'needCoin': price if lock == COINS else 0, 'needCoupon': price if lock == COUPONS else 0,
                'temporaryTime': 0 if lock == FREE else TRIAL_DAYS, 'useDistantView': 1, 'useCloud': int(look not in CLEAR),
                'useResourceID': '|'.join(str(part['ID']) for part in parts[name])})
            out.texts({name: title})
    out.table('orbisk-appearance.json', parts)
    out.table('orbisk-appearance-rule.json', themes)

    for name, icon in (('house', 'garden_house'), ('weather', '26c5')):
        sign = icons.icon(icon, 128)
        out.sprite(f'Decorate/tab_{name}', sign)
        out.sprite(f'Decorate/tab_{name}_grey', paint.tinted(ImageEnhance.Color(sign).enhance(0.15), '#CDB79F', 0.3))
