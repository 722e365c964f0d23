"""The bakery on the corner, early in the morning: the oven glows, the case is full, and the first guests are in."""
import math

from art.grounds import clouds, hill, sky, trees
from art.paint import gingham, glow, grade, mix, planks, text
from art.place import Place
from art.props import board, bowl, bunting, crate, plate, steam
from art.rooms import (chequered_floor, curtains, frame, hang_up, niche, rail, sill, skirting, table, wall_shelf, wallpaper,
                       window)
from art.shapes import blob, common, ellipse, minus, moved, polygon, rounded, union
from levels import NEW, REWARD, Level, riddles, save
from pictures._light import lamp, lit, shaft

LEVELS = [
    Level('g1-01-002', (560, 700, 1060), 'cake croissant honey teapot cat lollipop pretzel strawberry bicycle hat '
                                         'doughnut', REWARD),
    Level('g1-01-006', (0, 420, 900), 'pizza waffle mooncake butter lemon spoon mouse bagel cherries bubble_tea key '
                                      'red_bird candy newspaper glasses kiwi alarm_clock purse ant', REWARD),
    Level('g1-02-004', (1000, 1200, 1048), 'pancakes pudding baguette cheese poodle umbrella tulip scales chocolate '
                                           'coffee egg broom balloon dango chestnut', NEW),
    riddles('g1-09-003', (0, 1180, 1080),
            ('一年只来一回，\n头顶蜡烛请你许愿', 'cake'),
            ('小蜜蜂送来的、老母鸡送来的，都能做点心', 'honey egg'),
            ('没有腿会走，\n没有嘴会叫，早晨催你起床', 'alarm_clock'),
            ('弯弯像月牙，\n长长像木棍，圆圆等中秋', 'croissant baguette mooncake')),
]
WALL_FOOT = 1230

LIGHTS = [shaft([(1440, 250), (2060, 250), (2060, 900), (1440, 900)], 0.9),  # the window, and what comes in through it
          shaft([(1480, 300), (1710, 300), (1080, 2000), (460, 2000)]), shaft([(1760, 300), (1980, 300), (1760, 2000), (1200, 2000)]),
          lamp(420, 760, 640, colour='#ffd090'), lamp(1060, 1330, 900, 0.8)]


def compose():
    shop = Place(shadow='#4a2030', seed=141)
    room(shop)
    oven(shop, 290)
    bread_shelves(shop)
    shop_window(shop)
    shop.settle()
    with shop.floor('#c08a78'):
        counter(shop)
        baking_table(shop)
        guests(shop)
        deliveries(shop)
    shop.settle()
    shop.light = lambda image: grade(lit(image, '#d8c8e8', LIGHTS), sun=(1740, 480), warmth=0.14, bloom=0.16, dusk=0.16, dusk_colour='#5a2a66')
    return shop


# ---- the room
def room(shop):
    wallpaper(shop, WALL_FOOT, ['#ffe9e0', '#ffd8cc'], '#ffbfb4', 'stripe', (110, 52))
    panelling = rounded(-10, 960, 2068, WALL_FOOT - 960, 0, margin=0)
    shop.fill(panelling, planks(2068, 270, '#8fd8c4', 30, upright=True))
    skirting(shop, 972, 24)
    chequered_floor(shop, WALL_FOOT, '#fff6e6', '#f4b8a8')
    skirting(shop, WALL_FOOT + 4)
    beam = rounded(-10, -20, 2068, 76, 8)
    shop.shadow(beam, 0, 14, 10, 0.35)
    shop.fill(beam, planks(2068, 76, '#c9824a', 2))
    bunting(shop, 560, 60, 1400, 60, 44, 12, 52)
    for x in (790, 1170):
        shop.string([(x, 50), (x, 170)], 6, '#b98238')
    sign = union(rounded(700, 160, 560, 130, 60), ellipse(980, 190, 150, 56))
    shop.shadow(sign, -8, 14, 10, 0.4)
    shop.clay(sign, ['#7fd8c4', '#38988f'], depth=9, blur=9)
    shop.fill(rounded(722, 178, 516, 94, 46), ['#fffaf0', '#ffe9c8'])
    text(shop.image, 980, 224, '甜甜面包房', 76, '#d8432f')
    shop.put('wall_clock', 1350, 290, 124, 'hang', now=True)


def oven(shop, x):
    body = union(rounded(x - 250, 560, 500, 690, 20), ellipse(x, 600, 250, 220), rounded(x - 84, 40, 168, 400, 6))
    shop.shadow(body, -14, 10, 14, 0.4)
    shop.fill(body, '#f0d0b0')
    for row in range(26):
        for column in range(7):
            brick = rounded(x - 300 + column * 92 - row % 2 * 46, 44 + row * 47, 86, 41, 7)
            tone = mix('#f08a62', '#c8503c', shop.chance.random())
            shop.fill(common(brick, body), [mix(tone, '#ffffff', 0.18), tone])
    shop.shade(body, depth=24, blur=24)
    shop.clay(union(ellipse(x, 730, 200, 170), rounded(x - 200, 730, 400, 150, 0)), ['#fff3dc', '#d9b898'], depth=8, blur=8)
    mouth = union(ellipse(x, 736, 166, 142), rounded(x - 166, 736, 332, 140, 0))
    shop.fill(mouth, ['#3a1418', '#8a2a1c', '#f07a2a'])
    glow(shop.image, x, 820, 80, 40, '#ffc04a', 0.6)
    shop.put('fire', x, 800, 170, 'air', now=True)
    sill(shop, x, 872, 470)
    shop.put('pizza', x - 90, 880, 112, 'shelf', turn=-20, now=True)
    shop.put('flatbread', x + 96, 880, 112, 'shelf', now=True)
    niche(shop, x - 190, 980, 380, 220)
    for dx, dy in ((-140, 0), (-70, 0), (0, 0), (-105, -58), (-35, -58), (-70, -116)):
        shop.clay(ellipse(x + dx, 1162 + dy, 35), ['#a8683f', '#6b3a22'])
        shop.fill(ellipse(x + dx, 1162 + dy, 27), ['#ffe0a8', '#e0a868'])
        shop.fill(minus(ellipse(x + dx, 1162 + dy, 15), ellipse(x + dx, 1162 + dy, 12)), '#b87848')
    shop.put('black_cat', x + 112, 1198, 140, 'shelf', now=True)
    shop.put('gloves', x, 540, 104, 'hang', now=True)
    shop.put('thermometer', x, 300, 112, 'hang', now=True)
    shop.put('web', 70, 190, 124, 'air', now=True)
    hang_up(shop, 'garlic', 480, 56, 88, cord=120)
    hang_up(shop, 'herb', 170, 56, 104, cord=170)
    hang_up(shop, 'chilli', 600, 56, 84, cord=150)


def bread_shelves(shop):
    rows = ((470, [('honey', 660, 116), ('jar', 780, 104), ('salt', 880, 92), ('milk_bottle', 980, 120), ('tin', 1090, 96),
                   ('alarm_clock', 1200, 100), ('pot_plant', 1320, 130)]),
            (660, [('bread', 670, 130), ('baguette', 820, 150), ('bagel', 960, 104), ('pretzel', 1080, 108),
                   ('rice_cracker', 1196, 92), ('scales', 1320, 130)]))
    with shop.floor('#b9713f'):
        for y, goods in rows:
            wall_shelf(shop, 990, y, 820)
            for name, x, size in goods:
                shop.put(name, x, y + 3, size, 'shelf', now=True)
    rail(shop, 610, 960, 740)
    for name, x, size in (('spoon', 650, 104), ('fried_egg', 770, 130), ('key', 900, 84)):
        hang_up(shop, name, x, 744, size, cord=12)
    frame(shop, 1200, 840, 330, 190, inside=('#3f6a62', '#2f5450'))
    text(shop.image, 1200, 812, '今日推荐', 54, '#fff6d8')
    text(shop.image, 1200, 876, '草莓蛋糕', 46, '#ffb8c0')


def shop_window(shop):
    street = Place(width=440, height=520, seed=3)
    sky(street, ['#8fd4f8', '#fff0d0'], 360, sun=(350, 130), size=90)
    clouds(street, [(110, 150, 110)])
    trees(street, hill(street, 320, 10, 1, 0.01, ['#a8dc80', '#7ac060']), 0, 440, 5, 110, 0.2)
    street.fill(rounded(-10, 400, 460, 130, 0), ['#e8dcd0', '#c8b8b8'])
    street.put('house', 130, 390, 160)
    street.put('postbox', 330, 400, 92)
    street.put('bicycle', 300, 506, 150)
    window(shop, street, 1520, 330, bars=(0, 0))
    curtains(shop, 1490, 1990, 290, 760, '#6fcfbc', width=90)
    sill(shop, 1740, 866, 560)
    for name, x, size in (('tulip', 1530, 116), ('red_bird', 1650, 80), ('cactus', 1950, 112)):
        shop.put(name, x, 870, size, 'shelf', now=True)
    for name, x, cord, size in (('wind_chime', 1560, 30, 130), ('lantern', 1760, 26, 124), ('bell', 1940, 70, 84)):
        hang_up(shop, name, x, 56, size, cord=cord)


# ---- what is for sale
def cake_stand(shop, x, y, width):
    shop.clay(polygon([(x - 14, y - 40), (x + 14, y - 40), (x + 44, y), (x - 44, y)]), ['#ffffff', '#c8c0e0'], depth=4, blur=4)
    plate(shop, x, y - 54, width, rim='#ff9ab0')


def counter(shop):
    left, right, top, foot = 600, 1580, 1130, 1560

    def case(shop, x, y):
        shop.shadow(ellipse(x - 30, y, 540, 30), 0, 0, 14, 0.5)
        shop.clay(rounded(left, top, right - left, foot - top, 24), ['#ffb0a0', '#e8706a'], depth=10, blur=10)
        inside = rounded(left + 26, top + 34, right - left - 52, 320, 18)
        shop.fill(inside, ['#e8c0b0', '#fff6e0', '#ffe8c8'])
        shop.fill(minus(inside, moved(inside, -8, 14)), '#7a3040', 0.3)
        shelves = ((top + 180, ('cupcake', 'doughnut', 'pudding', 'shortcake', 'ice_cream', 'cookie', 'dango')),
                   (top + 340, ('croissant', 'waffle', 'mooncake', 'pie', 'fortune_cookie', 'chocolate', 'sandwich')))
        for height, cakes in shelves:
            shop.clay(rounded(left + 26, height, right - left - 52, 14, 4), ['#ffffff', '#b8dce0'], depth=3, blur=3)
            for k, name in enumerate(cakes):
                at = left + 100 + k * 130 + shop.chance.uniform(-6, 6)
                shop.fill(ellipse(at, height, 58, 9), '#ffffff')
                shop.put(name, at, height + 2, shop.chance.choice((96, 104, 112)), 'shelf', now=True)
        for dx in (120, 210, 640):
            shop.fill(common(inside, polygon([(left + dx + 130, top), (left + dx + 180, top), (left + dx + 40, foot),
                                              (left + dx - 10, foot)])), '#ffffff', 0.16)
        for k in range(16):
            shop.fill(ellipse(left + 48 + k * 59, foot - 40, 11), '#fff3e0')
        shop.shadow(rounded(left - 24, top - 26, right - left + 48, 44, 14), 0, 10, 7, 0.4)
        shop.clay(rounded(left - 24, top - 26, right - left + 48, 44, 14), ['#fffaf0', '#e2c69c'], depth=5, blur=5)
    shop.draw(case, (left + right) / 2, foot)
    shop.draw(cake_stand, 900, top - 12, 220, depth=foot + 1)
    for name, x, y, size in (('cake', 900, top - 56, 176), ('lollipop', 740, top - 16, 112), ('gift', 640, top - 16, 104),
                             ('service_bell', 1080, top - 14, 84), ('abacus', 1210, top - 14, 124), ('candy', 1340, top - 12, 76),
                             ('cat', 1480, top - 12, 170)):
        shop.put(name, x, y, size, 'shelf', depth=foot + 2)


def flour_sack(shop, x, y, width):
    shop.shadow(ellipse(x - 16, y, width * 0.6, 16), 0, 0, 9, 0.5)
    outline = [(-0.46, 0.04), (-0.5, 0.5), (-0.38, 0.96), (0.38, 0.96), (0.5, 0.5), (0.46, 0.04), (0, -0.03)]
    shop.clay(blob([(x + dx * width, y - up * width) for dx, up in outline]), ['#f8e0b8', '#d0a470'])
    shop.clay(ellipse(x, y - width * 1.02, width * 0.32, width * 0.16), ['#ffffff', '#efe4e0'], dim=0.15)
    shop.clay(rounded(x - width * 0.45, y - width, width * 0.9, width * 0.17, 16), ['#fff0d0', '#d9b080'])
    text(shop.image, x, y - width * 0.42, '面粉', width * 0.3, '#c8503c')


def baking_table(shop):
    shop.draw(flour_sack, 130, 1480, 190)
    shop.put('mouse', 290, 1490, 96)
    shop.put('broom', 500, 1420, 230, turn=-24)
    shop.put('bucket', 340, 1370, 112)
    y = 1880
    shop.draw(table, 450, y, 800, 240, 150, '#e0a266')
    shop.draw(bowl, 210, y - 140, 210, [('egg', -44, 22, 80, 14), ('lemon', 44, 20, 84, 0)], ('#a8e8d8', '#3fa898'), depth=y + 1)
    shop.draw(board, 470, y - 80, 290, 100, depth=y + 1)
    shop.at(y + 1.5, lambda: shop.clay(ellipse(440, y - 100, 64, 36), ['#fffaf0', '#f0d8b0']))
    with shop.floor('#c9824a'):
        for name, x, dy, size in (('milk', 390, -176, 104), ('cheese', 520, -166, 104), ('open_book', 680, -150, 140),
                                  ('butter', 160, -30, 112), ('strawberry', 560, -56, 72), ('cherries', 660, -40, 80),
                                  ('kiwi', 770, -30, 76), ('blueberries', 280, -24, 68)):
            shop.put(name, x, y + dy, size, 'shelf', depth=y + 2)
    for name, x, size in (('hedgehog', 300, 104), ('chestnut', 440, 72), ('ant', 620, 96)):
        shop.put(name, x, 2010, size, depth=y + 3)


def stool(shop, x, y):
    shop.shadow(ellipse(x - 14, y, 84, 14), 0, 0, 8, 0.5)
    for dx in (-52, 36):
        shop.clay(rounded(x + dx, y - 110, 16, 110, 6), ['#fff3dc', '#c9a078'], depth=3, blur=3)
    shop.clay(ellipse(x, y - 116, 86, 32), ['#8fe0cc', '#38988f'])


def guests(shop):
    def round_table(shop, x, y):
        shop.shadow(ellipse(x - 30, y, 210, 26), 0, 0, 14, 0.5)
        shop.clay(union(rounded(x - 20, y - 170, 40, 160, 8), ellipse(x, y - 8, 110, 22)), ['#fff3dc', '#c9a078'], depth=5, blur=5)
        top = ellipse(x, y - 250, 300, 104)
        hem = union(*(ellipse(x + 272 * math.cos(k * math.pi / 11), y - 216 + 98 * math.sin(k * math.pi / 11), 36, 40)
                      for k in range(12)), moved(top, 0, 20))
        shop.clay(hem, ['#ffffff', '#e0d0e0'], depth=6, blur=6)
        shop.fill(top, gingham(604, 212, 14, '#8f7ae6'))
        shop.shade(top, depth=8, blur=10, dim=0.2)
    x, y = 1440, 2010
    shop.draw(round_table, x, y)
    shop.draw(plate, x - 30, y - 206, 170, depth=y + 1)
    with shop.floor('#8f7ae6'):
        for name, dx, dy, size in (('teapot', -130, -276, 132), ('rose', 20, -290, 112), ('bubble_tea', 130, -266, 124),
                                   ('pancakes', -30, -186, 112), ('coffee', -206, -196, 84), ('glasses', 120, -182, 96),
                                   ('purse', 232, -214, 80)):
            shop.put(name, x + dx, y + dy, size, 'shelf', depth=y + 2)
    shop.at(y + 3, lambda: steam(shop, x - 206, y - 280, 80))
    for at, name, flip in ((1020, 'rabbit', True), (1880, 'teddy', False)):
        shop.draw(stool, at, 1900)
        shop.put(name, at, 1790, 170, 'shelf', flip=flip, depth=1901)
    shop.put('newspaper', 940, 2020, 112, 'lie')
    shop.put('handbag', 1110, 2030, 116)
    shop.put('baby_chick', 1250, 2036, 80)
    shop.put('poodle', 1730, 2040, 170)
    shop.put('bone', 1900, 2030, 80, 'lie')
    shop.put('balloon', 1990, 1690, 140, 'air')


def deliveries(shop):
    def hat_stand(shop, x, y):
        shop.clay(union(rounded(x - 9, y - 340, 18, 336, 8), ellipse(x, y - 6, 66, 16), rounded(x - 80, y - 270, 160, 14, 7)),
                  ['#d99a5c', '#8f552f'], depth=4, blur=4)
        shop.put('hat', x, y - 310, 130, 'air', turn=10, now=True)
        shop.put('scarf', x - 66, y - 156, 116, 'hang', now=True)
    shop.draw(hat_stand, 1930, 1330)
    shop.put('umbrella', 1980, 1450, 130)
    shop.draw(crate, 1740, 1400, 240, 110, [('pineapple', -64, 20, 130, 6), ('peach', 14, 14, 80, 0), ('grapes', 80, 18, 88, 0)])
    shop.draw(crate, 1790, 1590, 260, 110, [('banana', -76, 20, 100, 0), ('apple', 10, 14, 80, 0), ('watermelon', 86, 16, 96, 0)])
    shop.put('parcel', 920, 1660, 104)
    shop.put('ladybird', 1990, 1990, 56, 'lie')
    shop.put('coin', 1130, 1630, 60, 'lie')


def build(out):
    save(out, compose(), LEVELS)
