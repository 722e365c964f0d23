"""What a friend's wardrobe holds: its items in the order shown, what each costs, and the slots it dresses."""
from typing import NamedTuple

FRIENDS = {'cat': 1, 'panda': 2, 'rabbit': 3}
FREE, COINS, VIDEO, COUPONS = range(4)

SLOTS = {
    'hair': ['hair'],
    'clothes': ['clothes', 'trim', 'sleeve_left', 'sleeve_right', 'leg_left', 'leg_right'],
    'shoes': ['shoe_left', 'shoe_right'],
    'hat': ['hat'],
}
WINTER_COINS = {'hair': 100, 'clothes': 300, 'shoes': 150, 'hat': 200}
SETS = {'everyday': '日常', 'winter': '冬日', 'festive': '新春', 'straw': '郊游'}
POSITIONS = {'hair': '发饰', 'clothes': '衣服', 'shoes': '鞋子', 'hat': '帽子'}


class Item(NamedTuple):
    position: str
    look: str
    lock: int
    coins: int = 0
    coupons: int = 0

    @property
    def name(self):
        return f'{self.position}_{self.look}'

    @property
    def title(self):
        return SETS[self.look] + POSITIONS[self.position]


ITEMS = [item for position, coins in WINTER_COINS.items()
         for item in (Item(position, 'everyday', FREE), Item(position, 'winter', COINS, coins),
                      Item(position, 'festive', COUPONS, coupons=3))]
ITEMS.append(Item('hat', 'straw', VIDEO, coins=250))  # the coins are its price while adverts are off


def picture_name(role, look, slot):
    return f'role{role}_{look}_{slot}'
