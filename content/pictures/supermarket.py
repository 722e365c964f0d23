"""A supermarket on Saturday morning: all the bananas ride away in a trolley, and a nose is on their trail."""
from art.editable import EditablePlace
from art.paint import glow, grade, mix, planks, text, warped
from art.place import Place
from art.props import crate
from art.rooms import wall_tiles, window
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, star, union
from differences import Twins, save_differences
from levels import Level, save
from PIL import Image, ImageDraw

LEVELS = [
    Level('g1-00-013', (440, 780, 1240), 'penguin basketball baby_chick frog hedgehog alarm_clock pig yoyo cactus toothbrush '
                                         'yarn mouse scooter'),
]
DIFFERENCES = [
    Twins('g3-00-006', '水果堆里', (400, 800, 1320),
          gone='yoyo', other='basketball=football', colour='teddy=190 pig=210', mirrored='hedgehog'),
]
FLOOR = 700     # where the back wall ends


def compose():
    shop = EditablePlace(shadow='#2a4a62', seed=131)
    walls(shop)
    street(shop)
    fridges(shop)
    oven(shop)
    shop.settle()
    shiny_floor(shop)
    with shop.floor('#cfe3dc'):
        fruit_island(shop)
        household_shelf(shop)
        flowers(shop)
        banana_robbery(shop)
        customers(shop)
        till(shop)
        foreground(shop)
    shop.settle()
    shop.light = lambda image: grade(image, sun=(1840, 300), warm='#fff0c0', warmth=0.1, bloom=0.26, reach=0.3, dusk=0.3,
                                     dusk_colour='#1f5a8a', dusk_from=0.6, dusk_to=1.4, colour=1.08)
    return shop


# ---- the building
def walls(shop):
    shop.backdrop(['#f4fffa', '#d4f3ea'], bottom=FLOOR)
    wall_tiles(shop, 196, FLOOR, '#a2dfd2', (92, 74))
    band = rounded(-20, 64, 2090, 116, 0)
    shop.shadow(band, 0, 14, 10, 0.35)
    shop.clay(band, ['#35c2ab', '#178f8a'], depth=8, blur=8)
    for k in range(15):
        if abs(k - 7) > 2:
            shop.fill(star(40 + k * 142, 120, 20), '#8ceadb', 0.6)
    text(shop.image, 1034, 122, '开心超市', 92, '#fffdf0', outline=7, outline_colour='#0f6f70', drop=5)
    for x in (150, 620, 1140, 1610):  # lamps
        for end in (40, 260):
            shop.string([(x + end, -5), (x + end, 16)], 5, '#8fb4b4')
        lamp = rounded(x, 10, 300, 36, 18)
        glow(shop.image, x + 150, 40, 50, 50, '#ffffff', 0.7)
        shop.clay(lamp, ['#ffffff', '#ffeeb4'], depth=4, blur=4, dim=0.15)


def street(shop):
    """The shop window with the morning outside."""
    view = Place(shadow='#3a5a7a', seed=4, width=560, height=420)
    view.backdrop(['#58b8f4', '#bfe8fa', '#fff4d6'])
    for x, y, size in ((120, 130, 170), (420, 90, 140)):
        view.put('cloud', x, y, size, 'air', extra=True, haze=0.2, haze_colour='#f4fbff')
    for name, x, size in (('office', 70, 200), ('school', 250, 200), ('houses', 440, 200)):
        view.put(name, x, 336, size, 'air', haze=0.14)
    view.put('tree', 350, 342, 120, 'air', extra=True)
    view.put('tree', 540, 342, 120, 'air', extra=True)
    view.settle()
    view.fill(rounded(-10, 330, 600, 100, 0), ['#b9c4d6', '#93a0bc'])
    view.put('bicycle', 130, 394, 130)
    view.put('scooter', 410, 398, 130)
    window(shop, view, 1436, 226, ('#ffffff', '#bfe0dc'), (1, 0))


def fridges(shop):
    """Cold light behind glass. Somebody feels at home in the last one."""
    left, top, width, height = 30, 240, 212, 456
    case = rounded(left - 22, top - 18, width * 4 + 44, height + 20, 26)
    shop.shadow(case, -8, 16, 14, 0.4)
    shop.clay(case, ['#ffffff', '#a9c4da'], depth=9, blur=9)
    doors = ((('milk_bottle', 'milk_bottle'), ('milk', 'milk', 'milk'), ('butter', 'baby_bottle')),
             (('cola', 'cola', 'cola'), ('juice', 'juice', 'juice'), ('juice', 'juice', 'bubble_tea')),
             (('shrimp', 'shrimp'), ('lobster', 'oyster'), ('sushi', 'sushi')),
             (('soft_ice', 'shaved_ice', 'soft_ice'),))
    for k, shelves in enumerate(doors):
        x = left + k * width
        pane = rounded(x + 10, top, width - 20, height - 24, 14)
        shop.fill(pane, ['#f0ffff', '#b0e8fa', '#62b4e0'])
        shop.fill(minus(pane, moved(pane, -10, 14)), '#1c5a90', 0.45)
        glow(shop.image, x + width / 2, top + 18, 40, 40, '#ffffff', 0.6)
        with shop.floor('#7cbfe0'):
            for row, names in enumerate(shelves):
                y = top + 134 + row * 142
                board = rounded(x + 12, y, width - 24, 14, 4)
                shop.shadow(board, 0, 12, 8, 0.4)
                shop.clay(board, ['#ffffff', '#a8d4ea'], depth=2, blur=2)
                step = (width - 36) / len(names)
                for place, name in enumerate(names):
                    size = {1: 118, 2: 96, 3: 104}[len(names)]
                    shop.put(name, x + 18 + step * (place + 0.5), y + 3, size, 'shelf', now=True,
                             extra=sum(row.count(name) for row in shelves) > 1)
    penguin_in_the_snow(shop, left + 3 * width, top + height - 24, width)
    for k in range(4):
        x = left + k * width
        pane = rounded(x + 10, top, width - 20, height - 24, 14)
        shop.fill(common(polygon([(x + 130, top), (x + 176, top), (x + 66, top + height), (x + 20, top + height)]), pane),
                  '#ffffff', 0.14)
        shop.clay(minus(rounded(x + 1, top - 6, width - 2, height - 12, 18), pane), ['#f7fdff', '#93b3cc'], depth=3, blur=3)
        grip = rounded(x + width - 18, top + 150, 14, 130, 7)
        shop.shadow(grip, -4, 5, 4, 0.4)
        shop.clay(grip, ['#ffd98a', '#ee9a3c'], depth=3, blur=3)
    for x, y in ((330, 0), (396, 0), (462, 0), (363, -76), (429, -76)):
        shop.put('tin', x, 226 + y, 88, 'shelf', extra=True, now=True)
    shop.put('radio', 190, 226, 140, 'shelf', now=True)
    shop.put('cactus', 620, 226, 120, 'shelf', now=True)


def penguin_in_the_snow(shop, x, bottom, width):
    drift = union(*(ellipse(x + 24 + k * 40, bottom + 8, 36, 26 + 10 * (k % 2)) for k in range(5)))
    with shop.floor('#dff6ff'):
        shop.put('penguin', x + 104, bottom - 20, 180, 'shelf', now=True)
    shop.clay(common(drift, rounded(x + 10, bottom - 120, width - 20, 120, 14)), ['#ffffff', '#c8ecfa'], depth=5, blur=5)


def oven(shop):
    """Fresh bread from a tiled oven: the one warm corner of a cool room."""
    x, foot = 1146, FLOOR
    body = union(ellipse(x, 440, 214, 206), rounded(x - 214, 430, 428, foot - 426, 20))
    glow(shop.image, x, 470, 210, 70, '#ffc27a', 0.5)
    shop.shadow(body, -10, 14, 12, 0.4)
    shop.clay(body, ['#ffb38c', '#e8714f'], depth=16, blur=16)
    rim = minus(grown(ellipse(x, 440, 150, 140), 22), ellipse(x, 440, 150, 140))
    shop.clay(union(rim, rounded(x - 172, 430, 22, 130, 4), rounded(x + 150, 430, 22, 130, 4)), ['#fff0d8', '#e8b488'], depth=5,
              blur=5)
    mouth = union(ellipse(x, 440, 150, 140), rounded(x - 150, 436, 300, 120, 0))
    shop.fill(mouth, ['#5a2018', '#a8401e', '#ffae42'])
    shop.fill(minus(mouth, moved(mouth, -10, 14)), '#2c0e10', 0.5)
    glow(shop.image, x, 520, 80, 50, '#ffd260', 0.55)
    with shop.floor('#ff9a3e'):
        for name, dx, size in (('bread', -84, 106), ('croissant', 16, 100), ('pretzel', 104, 92)):
            shop.put(name, x + dx, 552, size, 'shelf', now=True)
    ledge = rounded(x - 236, 548, 472, 34, 14)
    shop.shadow(ledge, 0, 10, 8, 0.45)
    shop.clay(ledge, ['#ffe3b4', '#d9954e'], depth=5, blur=5)
    sign = rounded(x - 88, 598, 176, 78, 26)
    shop.shadow(sign, -3, 6, 5, 0.35)
    shop.clay(sign, ['#fffaf0', '#ffe6bd'], depth=5, blur=5)
    text(shop.image, x, 637, '面包', 56, '#c8492e')


def shiny_floor(shop):
    """Polished tiles that mirror the fridges and the street."""
    texture = Image.new('RGB', (2240, 1400))
    draw = ImageDraw.Draw(texture)
    for row in range(14):
        for column in range(28):
            tone = mix(('#fffaf0', '#c9eae4')[(row + column) % 2], '#ffffff', shop.chance.uniform(0, 0.25))
            draw.rectangle([column * 80, row * 100, column * 80 + 79, row * 100 + 99], fill=tone)
            x, y = column * 80, row * 100
            draw.polygon([(x + 79, y), (x + 79, y + 99), (x, y + 99)], fill=mix(tone, '#8cc4cc', 0.09))
            draw.rectangle([x, y, x + 79, y + 2], fill='#b0d4d2')
            draw.rectangle([x, y, x + 1, y + 99], fill='#b0d4d2')
            draw.rectangle([x + 2, y + 3, x + 79, y + 6], fill='#ffffff')
    picture, x, y = warped(texture, [(-180, FLOOR), (2228, FLOOR), (3600, 2054), (-1550, 2054)])
    shop.lay(picture, x, y)
    for k in range(4):
        shop.fill(blurred(rounded(60 + k * 212, FLOOR, 150, 300, 20), 26), '#6cc4ec', 0.45)
    shop.fill(blurred(rounded(980, FLOOR, 330, 190, 20), 30), '#ff9a5a', 0.45)
    for x0, x1 in ((1450, 1690), (1740, 1990)):  # the morning sun
        shop.fill(blurred(polygon([(x0, FLOOR + 20), (x1, FLOOR + 20), (x1 - 640, 1760), (x0 - 860, 1760)]), 16), '#fff4da', 0.74)
    shop.fill(blurred(rounded(-40, FLOOR - 8, 2130, 26, 0), 10), '#2a5a6a', 0.5)


# ---- the middle of the shop
def tray(shop, x, y, width, fruit, size, guest=None, seat=1, colour='#ffffff', count=3):
    """A slanting tray with two rows of the same fruit; a guest has lain down among them."""
    bed = polygon([(x - width / 2 + 8, y - size * 1.15), (x + width / 2 - 8, y - size * 1.15), (x + width / 2, y),
                   (x - width / 2, y)])
    shop.shadow(bed, -4, 8, 8, 0.35)
    shop.fill(bed, [mix(colour, '#2a3a4a', 0.35), mix(colour, '#2a3a4a', 0.1)])
    step = (width - size * 0.95) / (count - 1)
    for row, rise in ((0, size * 0.72), (1, size * 0.08)):
        for k in range(count - (1 - row)):
            if fruit == 'banana' or row == 1 and guest and k == seat:
                continue
            px = x - width / 2 + size * 0.47 + (k + (0 if row else 0.5)) * step
            shop.put(fruit, px, y - rise, size, 'shelf', now=True, extra=True)
    if guest:
        shop.put(guest, x - width / 2 + size * 0.47 + seat * step, y - size * 0.04, size * 1.14, 'shelf', now=True)
    lip = rounded(x - width / 2 - 4, y - 10, width + 8, 44, 14)
    shop.shadow(lip, -2, 6, 6, 0.35)
    shop.clay(lip, [mix(colour, '#ffffff', 0.35), colour], depth=5, blur=5)


def fruit_island(shop):
    def island(shop, x, y):
        shop.shadow(ellipse(x - 40, y - 6, 650, 56), 0, 0, 20, 0.5)
        back = rounded(x - 530, y - 530, 1060, 400, 34)
        shop.shadow(back, -8, 8, 12, 0.3)
        shop.clay(back, ['#f2c48c', '#b9743f'], depth=12, blur=12)
        for k, (fruit, guest, seat, colour) in enumerate((('orange', 'basketball', 2, '#ff9d4a'),
                                                          ('lemon', 'baby_chick', 1, '#ffd445'),
                                                          ('green_apple', 'frog', 1, '#8fd45e'), ('peach', 'pig', 0, '#ff9aa8'))):
            tray(shop, x - 384 + k * 256, y - 366, 246, fruit, 102, guest, seat, colour)
        front = rounded(x - 612, y - 236, 1224, 232, 36)
        shop.shadow(front, -4, -10, 14, 0.4)
        shop.fill(front, planks(1224, 232, '#dc9c5c', 12, upright=True, seed=4))
        shop.shade(front, depth=14, blur=14)
        for k, (fruit, guest, seat, colour) in enumerate((('banana', None, 0, '#ffe27a'), ('coconut', 'hedgehog', 1, '#b98a62'),
                                                          ('tomato', 'alarm_clock', 2, '#ff6f5c'),
                                                          ('aubergine', 'yoyo', 0, '#a78be8'))):
            tray(shop, x - 450 + k * 300, y - 140, 290, fruit, 118, guest, seat, colour)
    x, y = 1060, 1400
    shop.draw(island, x, y)
    shop.at(y + 0.5, lambda: price(shop, x - 450, y - 176))


def price(shop, x, y):
    """What is left of the bananas: their label."""
    shop.clay(rounded(x - 5, y - 10, 10, 60, 4), ['#ffffff', '#b9c4cc'], depth=2, blur=2)
    card = rounded(x - 74, y - 76, 148, 74, 18)
    shop.shadow(card, -5, 8, 6, 0.4)
    shop.clay(card, ['#fffdf0', '#ffe9a8'], depth=4, blur=4)
    text(shop.image, x, y - 39, '香蕉', 50, '#c8662e')


def household_shelf(shop):
    def rack(shop, x, y):
        shop.shadow(ellipse(x - 20, y - 4, 230, 30), 0, 0, 14, 0.5)
        body = rounded(x - 206, y - 640, 412, 640, 24)
        shop.shadow(body, -6, 8, 12, 0.35)
        shop.clay(body, ['#86b0f6', '#4468c4'], depth=12, blur=12)
        inside = rounded(x - 180, y - 612, 360, 576, 14)
        shop.fill(inside, ['#3450a0', '#6a8ad8'])
        shop.fill(minus(inside, moved(inside, -10, 14)), '#1c2a6a', 0.45)
        with shop.floor('#5a78c8'):
            for row, names in enumerate((('lotion', 'lotion', 'soap'), ('toilet_roll', 'toilet_roll', 'duck'),
                                         ('sponge', 'bulb', 'toothbrush'), ('boot', 'candle', 'yarn'))):
                foot = y - 486 + row * 146
                board = rounded(x - 186, foot, 372, 18, 6)
                shop.shadow(board, 0, 14, 9, 0.5)
                shop.clay(board, ['#ffffff', '#b9cdf2'], depth=3, blur=3)
                for k, name in enumerate(names):
                    shop.put(name, x - 120 + k * 120, foot + 3, 116, 'shelf', now=True, extra=names.count(name) > 1)
    shop.draw(rack, 204, 1480)
    shop.put('bucket', 90, 848, 124, 'shelf', depth=1481)
    shop.put('basket', 220, 848, 150, 'shelf', depth=1481)
    shop.put('closed_umbrella', 344, 850, 120, 'shelf', depth=1481)


def flowers(shop):
    def steps(shop, x, y):
        shop.shadow(ellipse(x - 30, y - 4, 220, 30), 0, 0, 14, 0.45)
        for half, top, row in ((150, 350, (('sunflower', -84, 190), ('hyacinth', 30, 160), ('rose', 116, 160))),
                               (180, 190, (('tulip', -134, 146), ('daisy', -48, 130), ('hibiscus', 44, 126),
                                           ('pot_plant', 138, 150)))):
            step = rounded(x - half, y - top, half * 2, top, 18)
            shop.shadow(step, -4, -4, 9, 0.3)
            shop.fill(step, planks(half * 2, top, '#7cc8b4', 6, upright=True, seed=half))
            shop.shade(step, depth=9, blur=9)
            edge = rounded(x - half - 10, y - top - 8, half * 2 + 20, 28, 12)
            shop.shadow(edge, 0, 8, 6, 0.35)
            shop.clay(edge, ['#ffffff', '#bfe0d4'], depth=4, blur=4)
            for name, dx, size in row:
                shop.put(name, x + dx, y - top + 6, size, 'shelf', now=True)
    shop.draw(steps, 1846, 1230)


# ---- the story
def banana_robbery(shop):
    for x, y, size, turn in ((560, 1470, 96, 20), (690, 1560, 104, -60), (620, 1690, 110, 110), (730, 1800, 116, 40)):
        shop.put('banana', x, y, size, 'lie', turn=turn, extra=True)
    shop.put('guide_dog', 640, 1950, 250)
    for dx, dy, size, turn in ((-120, -230, 130, 30), (-40, -250, 140, -10), (60, -230, 134, -40), (-90, -190, 140, 60),
                               (20, -180, 140, 10), (90, -180, 120, -70), (-40, -130, 130, 90), (60, -130, 130, 130)):
        shop.put('banana', 270 + dx, 1980 + dy, size, 'air', turn=turn, extra=True, depth=1978)
    shop.put('monkey', 250, 1762, 230, 'air', depth=1977)
    shop.put('trolley', 270, 2010, 380)
    shop.at(1976, lambda: shop.string(smooth([(462, 1616), (468, 1640), (438, 1660)], 8, closed=False), 5, '#3f9ae8'))
    shop.put('balloon', 500, 1620, 150, 'air', depth=1977)


def customers(shop):
    shop.put('llama', 1230, 1598, 300, depth=1600)
    shop.put('goat', 1590, 1600, 260, depth=1600)
    shop.put('owl', 1806, 1570, 200)
    shop.draw(capsule_toys, 1936, 1470, 300)


def capsule_toys(shop, x, y, height):
    """A coin, a turn, a surprise."""
    width, middle = height * 0.56, y - height * 0.68
    shop.shadow(ellipse(x - 16, y - 3, width * 0.6, 16), 0, 0, 8, 0.5)
    base = rounded(x - width / 2, y - height * 0.46, width, height * 0.46, 22)
    shop.clay(base, ['#ff8f78', '#d8432f'], depth=8, blur=8)
    shop.clay(ellipse(x, y - height * 0.28, 24), ['#ffffff', '#c8d4e2'], depth=4, blur=4)
    shop.clay(rounded(x - 5, y - height * 0.28 - 20, 10, 40, 5), ['#ffd98a', '#ee9a3c'], depth=2, blur=2)
    shop.fill(rounded(x - 30, y - height * 0.14, 60, 28, 10), ['#5a1420', '#8a2a2a'])
    globe = ellipse(x, middle, height * 0.30)
    shop.fill(globe, ['#e8fbff', '#b4e4f4'])
    for row, count in ((0, 3), (1, 4), (2, 3)):
        for k in range(count):
            ball = ellipse(x + (k - (count - 1) / 2) * 42, middle + 56 - row * 36, 22)
            colour = ('#ff8f78', '#ffd45e', '#7ccf6a', '#5cc4ec', '#b79be6', '#ff9ac0')[(row * 4 + k * 5) % 6]
            shop.clay(common(ball, globe), [mix(colour, '#ffffff', 0.45), colour], depth=4, blur=4)
    shop.fill(ellipse(x + 36, middle - 48, 22, 14), '#ffffff', 0.7)
    shop.clay(minus(grown(globe, 7), globe), ['#ffffff', '#b8cfe0'], depth=2, blur=2)
    shop.clay(rounded(x - 40, middle - height * 0.36, 80, 30, 14), ['#ff8f78', '#d8432f'], depth=5, blur=5)


def till(shop):
    """The belt with somebody's weekend on it, and sweets below for those who wait."""
    x0, y = 880, 1680

    def desk(shop, x, y):
        front = rounded(x0, y - 10, 1260, 236, 30)
        shop.shadow(ellipse(1460, y + 222, 620, 34), 0, 0, 14, 0.5)
        shop.clay(front, ['#ff9a7c', '#d9503f'], depth=14, blur=14)
        inside = rounded(x0 + 40, y + 34, 1090, 150, 18)
        shop.fill(inside, ['#7a2030', '#b8483e'])
        shop.fill(minus(inside, moved(inside, -10, 14)), '#3a0c20', 0.5)
        with shop.floor('#c8584a'):
            for k, name in enumerate(('candy', 'chocolate', 'doughnut', 'cookie', 'cupcake', 'battery')):
                shop.put(name, x0 + 210 + k * 126, y + 176, 116, 'shelf', now=True)
        lip = rounded(x0 + 26, y + 172, 1118, 24, 10)
        shop.shadow(lip, 0, 6, 5, 0.35)
        shop.clay(lip, ['#ffe9c4', '#f0b070'], depth=4, blur=4)
        top = rounded(x0 - 16, y - 130, 1300, 146, 34)
        shop.shadow(top, 0, 14, 10, 0.45)
        shop.clay(top, ['#ffffff', '#c4d8e2'], depth=9, blur=9)
        belt = rounded(x0 + 16, y - 112, 830, 98, 24)
        shop.fill(belt, ['#4a5a74', '#2f3c56'])
        shop.fill(minus(belt, moved(belt, -5, 7)), '#141c34', 0.5)
        for k in range(15):
            shop.fill(common(line([(x0 + 50 + k * 56, y - 112), (x0 + 30 + k * 56, y - 14)], 4), belt), '#7a8ca8', 0.5)
    shop.draw(desk, 1400, y, depth=y)
    with shop.floor('#3a4a66'):
        for k, (name, px, dy, size) in enumerate((('teddy', 956, 60, 170), ('pineapple', 1066, 34, 170),
                                                  ('watermelon', 1170, 26, 110),
                                                  ('cake', 1364, 50, 170), ('gift', 1476, 30, 130), ('lollipop', 1656, 40, 130))):
            shop.put(name, px, y - dy, size, 'shelf', depth=y + 1 + k / 10)
    shop.draw(register, 1900, y - 20, depth=y + 2)


def register(shop, x, y):
    foot = rounded(x - 130, y - 96, 260, 96, 20)
    shop.shadow(foot, -8, 8, 8, 0.4)
    shop.clay(foot, ['#7fd8cc', '#2f9f9a'], depth=8, blur=8)
    screen = rounded(x - 56, y - 236, 176, 130, 20)
    shop.clay(rounded(x + 18, y - 120, 40, 40, 6), ['#e8f4f4', '#9ab8bc'], depth=3, blur=3)
    shop.shadow(screen, -6, 8, 7, 0.4)
    shop.clay(screen, ['#ffffff', '#bcd8dc'], depth=6, blur=6)
    shop.fill(rounded(x - 40, y - 220, 144, 98, 12), ['#1f4a7a', '#4a9ac0'])
    shop.put('banana', x + 32, y - 130, 74, 'air', now=True, extra=True)
    for row in range(2):
        for column in range(5):
            shop.clay(rounded(x - 106 + column * 44, y - 78 + row * 34, 34, 26, 8),
                      ('#fffaf0', '#ffd45e', '#ff8f78')[(row * 2 + column) % 3], depth=3, blur=3)


def foreground(shop):
    """The weekly shopping, and a small customer who doesn't pay."""
    shop.draw(crate, 960, 2046, 270, 100, [('carrot', -82, 18, 110, 0), ('corn', 2, 10, 116, 0), ('broccoli', 82, 18, 106, 0)],
              '#8bd0a0')
    shop.put('cheese', 1180, 2030, 120)
    shop.put('mouse', 1310, 2034, 150)
    shop.put('shopping_bags', 1530, 2034, 170)

    def ride(shop, x, y):
        base = rounded(x - 140, y - 62, 280, 62, 26)
        shop.shadow(ellipse(x - 20, y, 160, 20), 0, 0, 10, 0.5)
        shop.clay(base, ['#b79bf0', '#7a5ac8'], depth=8, blur=8)
        for k in range(4):
            shop.clay(star(x - 84 + k * 56, y - 30, 18), ['#ffe79a', '#ffc23e'], depth=2, blur=2)
        shop.put('carousel', x, y - 52, 240, 'shelf', now=True)
    shop.draw(ride, 1880, 2040)


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_differences(out, place, DIFFERENCES)
