"""Which furniture there is, and what each style costs."""
from . import _pieces
from ._map import ROOM, Sheet
from ._pieces import FESTIVE, MINT, STARRY, SUNNY

STARS, VIDEO, COINS, COUPONS = 1, 2, 4, 5  # as the game counts its locks
NAMES = {'wallPaper': '墙纸', 'window': '窗户', 'lamp': '吊灯', 'rug': '地毯', 'bed': '小床', 'bedstand': '小柜', 'wardrobe': '衣柜',
         'stove': '灶台', 'table': '餐桌', 'fridge': '冰箱', 'sofa': '沙发', 'easel': '画架', 'shelf': '展柜'}
SUIT_NAMES = {SUNNY.number: '暖阳套装', MINT.number: '薄荷套装', STARRY.number: '星夜套装', FESTIVE.number: '喜庆好礼'}
MINT_COINS = {'room1': 100, 'room2': 200, 'room3': 400}
STARS_WANTED = {  # by the Sunny style and the Starry one
    'room1': {'bed': (4, 80), 'bedstand': (None, 84), 'wardrobe': (22, 92), 'wallPaper': (7, 88),
              'window': (10, None), 'lamp': (18, None), 'rug': (12, None)},
    'room2': {'stove': (27, 116), 'table': (30, 134), 'fridge': (38, 154), 'wallPaper': (24, 100),
              'window': (34, None), 'lamp': (44, None), 'rug': (47, None)},
    'room3': {'sofa': (53, 200), 'easel': (57, 228), 'shelf': (65, 260), 'wallPaper': (50, 176),
              'window': (61, None), 'lamp': (69, None), 'rug': (73, None)},
}
STARRY_PRICES = {'window': (VIDEO, 0), 'lamp': (COUPONS, 5), 'rug': (COUPONS, 5)}
SPECIAL_PRICES = {
    ('room1', 'bed'): [(MINT, (STARS, 4))],          # the first guide lets the player choose between two beds
    ('room1', 'bedstand'): [(SUNNY, (COINS, 10))],   # the coin guide buys it with the first coin
    ('room1', 'window'): [(FESTIVE, (COUPONS, 10))],  # or a festival's gift
    ('room1', 'lamp'): [(FESTIVE, (COUPONS, 10))],
}


def styles(room, piece):
    """Its suits in order, each with (lock, price)."""
    sunny, starry = STARS_WANTED[room][piece]
    usual = [(SUNNY, (STARS, sunny)), (MINT, (COINS, MINT_COINS[room])), (STARRY, STARRY_PRICES.get(piece, (STARS, starry)))]
    return list({suit.number: (suit, price) for suit, price in usual + SPECIAL_PRICES.get((room, piece), [])}.values())


def draw(sheet, room, piece, suit):
    getattr(_pieces, piece)(sheet, suit, room)
    return sheet.image


def furnished(room, suit):
    """A whole room in one suit."""
    sheet, behind = Sheet(*ROOM), ['wallPaper', 'window', 'lamp', 'rug']
    for piece in behind + [piece for piece in STARS_WANTED[room] if piece not in behind]:
        draw(sheet, room, piece, suit)
    return sheet.image
