"""The wardrobe's three tables: items and prices, the pictures of each item, and the slot of each picture."""
import itertools

from outfits._items import FRIENDS, ITEMS, SLOTS, picture_name


def build(out):
    wardrobe, pictures, rules, ids = {}, {}, {}, itertools.count(1)
    for role in FRIENDS.values():
        for item in ITEMS:
            own = [{'ID': next(ids), 'slotKey': slot, 'imgName': picture_name(role, item.look, slot)} for slot in SLOTS[item.position]]
            listed(pictures, f'role{role}', item).extend(own)
            listed(rules, f'Role_{role}', item).append({'name': item.name, 'SkinConfigID': '|'.join(str(picture['ID']) for picture in own)})
            listed(wardrobe, f'role{role}', item).append({
                'position': item.position, 'name': item.name, 'lockType': item.lock, 'sprite': item.name, 'roleType': role,
                'description': item.title, 'coinNum': item.coins, 'couponNum': item.coupons})
    out.table('orbisk-fashion-ui.json', wardrobe)
    out.table('orbisk-fashion.json', pictures)
    out.table('orbisk-fashion-rule.json', rules)
    # Items that a release has renamed, as {"change": "old unlock key|new unlock key"}. None so far.
    out.write('builtin/Skin/Correspondence.json', '[]\n')


def listed(table, role, item):
    return table.setdefault(role, {}).setdefault(item.position, [])
