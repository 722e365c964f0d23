"""New Year's Eve in the kitchen: dumplings on the table, soup on the stove, a snowman outside."""
import math

from PIL import Image, ImageDraw

from art.editable import EditablePlace
from art.paint import gingham, glow, grade, planks, text
from art.place import Place
from art.props import board, bowl, crate, plate, steam
from art.rooms import (chequered_floor, cupboard_door, curtains, drape, garland, handle, hang_up, niche, panes_of_light, paper,
                       rail, sill, table,
                       wall_shelf, wall_tiles, wallpaper, window)
from art.shapes import blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-002', (560, 1060, 1180), 'cockerel black_cat basket pan snowman bucket noodles plunger'),
    Level('g1-00-029', (0, 330, 900),
          'carrot wall_clock bubble_tea key wrench rice baby_bottle fried_shrimp salt milk potato mouse '
                                      'flip_flop bone pudding drumstick tea jigsaw egg strawberry'),
]
JIGSAWS = [
    Jigsaw('g2-00-024', '热腾腾的厨房', (480, 928, 1120)),
]
DIFFERENCES = [
    Twins('g3-00-007', '一桌好菜', (760, 1228, 1280),
          gone='toolbox', other='crab=octopus orange=green_apple', colour='red_packet=230', turned='croissant=90'),
    Twins('g3-00-019', '橱柜里外', (0, 230, 1500),
          gone='egg key', other='tin=juice bell=trophy', colour='green_book=180 tulip=90',
          mirrored='baby_bottle pan', turned='strawberry=70'),
]
TEAL = ('#6cc9b4', '#38988f')
DEEP = '#123a44'


def compose():
    kitchen = EditablePlace(shadow='#4a2030', seed=21)
    walls(kitchen)
    snowy_window(kitchen)
    hood(kitchen)
    with kitchen.floor('#8f5a34'):
        shelves_and_rail(kitchen)
    kitchen.settle()
    cupboards(kitchen)
    counter(kitchen)
    chequered_floor(kitchen, 1478)
    pantry(kitchen)
    with kitchen.floor('#b9804e'):
        on_the_counter(kitchen)
    kitchen.settle()
    with kitchen.floor('#b86a42'):
        behind_the_table(kitchen)
        new_years_table(kitchen)
        before_the_table(kitchen)
    kitchen.settle()
    sunbeam = polygon([(1300, 260), (1840, 260), (1400, 2048), (420, 2048)])
    kitchen.fill(common(blurred(sunbeam, 50), rounded(0, 0, 2048, 2048, 0, margin=0)), '#fff1c4', 0.08)
    kitchen.light = lambda image: grade(image, sun=(1590, 380), reach=0.26, dusk=0.26, dusk_colour='#3a1a5a', dusk_from=0.5,
                                        dusk_to=1.2)
    return kitchen


# ---- the room
def walls(kitchen):
    wallpaper(kitchen, 730, ['#ffdfae', '#ffe9c6', '#ffe2b4'], '#f8c98a')
    wall_tiles(kitchen, 722, 1052)
    beam = rounded(-10, -20, 2068, 84, 8)
    kitchen.shadow(beam, 0, 16, 14, 0.35)
    kitchen.fill(beam, planks(2068, 84, '#b9754a', 2, seed=4))
    kitchen.shade(beam, depth=8, blur=6)


def snowy_window(kitchen):
    yard = Place(shadow='#7a8ac0', seed=5, width=540, height=490)
    yard.backdrop(['#7cc6f2', '#cdeefa', '#fff0cf'])
    glow(yard.image, 410, 80, 60, 36, '#fffbe0', 0.9)
    for top, colours, size, haze in ((290, ['#e6f6ff', '#c9e6f7'], 92, 0.45), (356, ['#ffffff', '#dcefff'], 132, 0.2)):
        yard.ridge(lambda x: top + 22 * math.sin(x * 0.013 + top), colours)
        for k in range(5):
            if k != 2:
                yard.put('fir', 60 + k * 118, top + 34, size, 'air', haze=haze, haze_colour='#e9f6ff', extra=True)
        yard.settle()
    yard.put('garden_house', 275, 382, 146, 'air', extra=True)
    with yard.floor('#c9dff5'):
        yard.put('snowman', 408, 452, 156)
    yard.settle()
    for _ in range(70):
        yard.fill(ellipse(yard.chance.uniform(0, 540), yard.chance.uniform(0, 490), yard.chance.uniform(2, 5)), '#ffffff', 0.79)
    window(kitchen, yard, 1310, 240)
    sill(kitchen, 1580, 744, 640)
    curtains(kitchen, 1262, 1898, 210, 752)


def hood(kitchen):
    x = 1030
    funnel = polygon([(x - 72, 40), (x + 72, 40), (x + 78, 350), (x + 204, 500), (x - 204, 500), (x - 78, 350)])
    kitchen.shadow(funnel, -16, 16, 14, 0.38)
    kitchen.clay(funnel, ['#ffb05e', '#f07f4a'], depth=14, blur=14, lit=0.5)
    brim = rounded(x - 222, 492, 444, 58, 16)
    kitchen.shadow(brim, -6, 14, 9, 0.4)
    kitchen.clay(brim, ['#fff3da', '#e8bd84'], depth=6, blur=6)
    for k in (-1, 0, 1):
        kitchen.clay(ellipse(x + k * 62, 521, 12), ['#ff9a7a', '#d84f4f'])

    def diamond(radius):
        return polygon([(x, 405 - radius), (x + radius, 405), (x, 405 + radius), (x - radius, 405)])
    kitchen.shadow(diamond(66), -4, 6, 4, 0.4)
    kitchen.fill(diamond(66), ['#ff5a4a', '#d8262f'])
    kitchen.fill(minus(diamond(57), diamond(53)), '#ffd76a')
    text(kitchen.image, x, 404, '福', 66, '#ffdf7e')


def shelves_and_rail(kitchen):
    wall_shelf(kitchen, 612, 372, 372)
    for name, x, size in (('wooden_cup', 486, 108), ('baby_bottle', 576, 104), ('coffee', 664, 92), ('pot_plant', 752, 114)):
        kitchen.put(name, x, 375, size, 'shelf')
    wall_shelf(kitchen, 612, 590, 372)
    for name, x, size in (('red_book', 466, 108), ('green_book', 514, 108), ('candle', 590, 98), ('mantel_clock', 672, 118),
                          ('bell', 762, 88)):
        kitchen.put(name, x, 593, size, 'shelf')
    kitchen.settle()
    rail(kitchen, 424, 806, 752)
    for name, x, size, turn in (('spoon', 466, 128, -48), ('fried_egg', 572, 180, 135), ('gloves', 680, 106, 180),
                                ('key', 762, 90, -135)):
        hang_up(kitchen, name, x, 757, size, turn, cord=14)
    garland(kitchen, 'garlic', 416, 44, 3, 50, 70)
    garland(kitchen, 'chilli', 846, 44, 5, 44, 72)
    for x, length, extra in ((622, 108, False), (1164, 108, True)):
        kitchen.string([(x, 44), (x, length)], 5, '#8a5230')
        kitchen.put('lantern', x, length + 122, 124, 'hang', extra=extra, now=True)
    kitchen.put('wall_clock', 1976, 420, 118, 'hang')
    kitchen.put('calendar', 1976, 590, 108, 'hang')
    kitchen.put('web', 2004, 118, 96, 'hang')
    wall_shelf(kitchen, 1980, 800, 150)
    kitchen.put('trophy', 1954, 803, 100, 'shelf')
    with kitchen.floor('#e2c69c'):
        kitchen.put('cat', 1488, 750, 130, 'shelf')
        kitchen.put('tulip', 1380, 750, 110, 'shelf')
        kitchen.put('cactus', 1812, 750, 104, 'shelf')


def cupboards(kitchen):
    kitchen.fill(rounded(380, 1120, 1700, 364, 0), '#256d6c')
    cupboard_door(kitchen, 398, 1166, 198, 300, TEAL)
    cupboard_door(kitchen, 604, 1166, 198, 300, TEAL, 'left')
    paper(kitchen, 712, 1290, 100, 116, 'rainbow', 5, thing='rainbow')
    oven(kitchen, 1010)
    cupboard_door(kitchen, 1222, 1166, 232, 96, TEAL, 'middle')
    cupboard_door(kitchen, 1222, 1370, 232, 96, TEAL, 'middle')
    open_drawer(kitchen, 1338, 1268)

    niche(kitchen, 1466, 1170, 476, 296, shelves=(1308,))
    with kitchen.floor('#4a2622'):
        for name, x, y, size in (('toilet_roll', 1610, 1311, 96), ('plunger', 1706, 1311, 116), ('torch', 1806, 1309, 98),
                                 ('toolbox', 1646, 1456, 136), ('wrench', 1778, 1454, 112)):
            kitchen.put(name, x, y, size, 'shelf', now=True)
    for x0, x1, lean in ((1468, 1548, 26), (1862, 1942, -26)):
        low = (x0, x1 + lean) if lean > 0 else (x0 + lean, x1)
        drape(kitchen, polygon([(x0, 1176), (x1, 1176), (low[1], 1460), (low[0], 1460)]), '#ff9a7c', 4, '#fff3df')
    kitchen.clay(rounded(1462, 1168, 484, 13, 6), ['#ffe0a0', '#b98238'], depth=3, blur=3)
    cupboard_door(kitchen, 1954, 1166, 200, 300, TEAL, 'left')


def open_drawer(kitchen, x, y):
    kitchen.fill(rounded(x - 115, y, 230, 96, 14), ['#3a1c1c', '#7d4a3a'])
    with kitchen.floor('#3a1c1c'):
        for name, dx, foot, size, turn in (('scissors', -74, 62, 92, -20), ('cutlery', -6, 68, 98, 0),
                                           ('screwdriver', 70, 74, 94, 90)):
            kitchen.put(name, x + dx, y + foot, size, 'air', turn=turn, now=True)
    front = rounded(x - 128, y + 44, 256, 98, 16)
    kitchen.shadow(front, -8, 18, 12, 0.5, DEEP)
    kitchen.clay(front, ['#84d2c0', TEAL[1]], depth=6, blur=6, lit=0.4, dim=0.3)
    handle(kitchen, x, y + 92)


def oven(kitchen, x):
    body = rounded(x - 198, 1140, 396, 338, 18)
    kitchen.fill(body, ['#fff6e4', '#e6c79c'])
    kitchen.shade(body, depth=6, blur=6)
    for k in range(-2, 3):
        knob = ellipse(x + k * 72, 1178, 15)
        kitchen.shadow(knob, -3, 4, 3, 0.4)
        kitchen.clay(knob, ['#ff9a7a', '#d84f4f'])
    glass = rounded(x - 164, 1244, 328, 206, 22)
    kitchen.fill(glass, ['#5a2420', '#c4562a'])
    kitchen.fill(common(blurred(ellipse(x, 1390, 170, 80), 26), glass), '#ffb648', 0.79)
    for y in (1348, 1424):
        kitchen.fill(rounded(x - 154, y, 308, 5, 2), '#f7c98a')
    with kitchen.floor('#ff9a3c'):
        for name, dx, y, size in (('pie', -100, 1350, 92), ('croissant', 6, 1348, 92), ('drumstick', -46, 1427, 86)):
            kitchen.put(name, x + dx, y, size, 'air', now=True)
    kitchen.fill(common(polygon([(x + 70, 1236), (x + 120, 1236), (x, 1460), (x - 50, 1460)]), glass), '#ffffff', 0.12)
    bar = rounded(x - 164, 1210, 328, 18, 9)
    kitchen.shadow(bar, -3, 8, 4, 0.4)
    kitchen.clay(bar, ['#ffe6a8', '#c98a3c'])
    towel = rounded(x + 60, 1212, 98, 124, 8)
    kitchen.shadow(towel, -7, 9, 6, 0.45)
    kitchen.fill(towel, gingham(98, 124, 5, '#4fb0e0'))
    kitchen.shade(towel, depth=7, blur=7)


def counter(kitchen):
    kitchen.fill(polygon([(372, 1048), (2060, 1048), (2060, 1136), (356, 1136)]), ['#e9c294', '#ffe7c4'])
    kitchen.fill(rounded(372, 1048, 1690, 14, 0), '#7a4a3a', 0.25)
    lip = rounded(350, 1130, 1710, 32, 10)
    kitchen.shadow(lip, 0, 12, 8, 0.45, '#0c2f3a')
    kitchen.clay(lip, ['#ffdca8', '#d3935a'], depth=4, blur=4)
    kitchen.fill(polygon([(834, 1060), (1206, 1060), (1218, 1126), (822, 1126)]), ['#5b4a5e', '#3b2f45'])
    for x in (926, 1112):
        for radius, colour in ((68, '#8b7a92'), (54, '#ff8a3c'), (42, '#3b2f45')):
            kitchen.fill(ellipse(x, 1092, radius, radius * 0.24), colour)
    basin = rounded(1400, 1066, 280, 52, 20)
    kitchen.fill(basin, ['#9fb6c8', '#dfeaf2'])
    kitchen.fill(minus(basin, moved(basin, -4, 8)), '#3f5a78', 0.5)
    tap = smooth([(1534, 1068), (1534, 970), (1544, 938), (1576, 926), (1604, 942), (1610, 984)], 10, closed=False)
    kitchen.shadow(line(tap, 17), -10, 8, 6, 0.3)
    kitchen.clay(line(tap, 17), ['#ffffff', '#a9b9cc'], depth=4, blur=4)
    kitchen.clay(rounded(1513, 1054, 42, 18, 8), ['#ffffff', '#a9b9cc'])


def pantry(kitchen):
    left, width = 26, 362
    body = rounded(left - 60, 350, width + 72, 1140, 18)
    kitchen.shadow(body, -4, 14, 16, 0.45)
    kitchen.clay(body, list(TEAL), depth=10, blur=10)
    top = rounded(left - 60, 326, width + 86, 42, 14)
    kitchen.shadow(top, 0, 14, 9, 0.4, DEEP)
    kitchen.clay(top, ['#8fdcc6', '#43a297'], depth=5, blur=5)
    niche(kitchen, left + 12, 390, width - 24, 786, ('#7d4a3a', '#a8694a'), shelves=(576, 778, 980, 1160))
    cupboard_door(kitchen, left + 6, 1194, 174, 276, TEAL)
    cupboard_door(kitchen, left + 184, 1194, 174, 276, TEAL, 'left')
    with kitchen.floor('#6b3a2a'):
        kitchen.put('baguette', left + 200, 574, 186, 'shelf')
        for y, row in ((579, [('jar', 60, 118), ('honey', 152, 126), ('salt', 232, 98), ('tin', 306, 110)]),
                       (781, [('rice', 62, 108), ('butter', 156, 94), ('bread', 242, 118), ('egg', 334, 92)]),
                       (983, [('bowl', 68, 102), ('takeaway', 164, 114), ('milk', 238, 98), ('cookie', 310, 88)]),
                       (1163, [('potato', 62, 94), ('onion', 142, 98), ('broccoli', 230, 118), ('corn', 314, 122)])):
            for name, x, size in row:
                kitchen.put(name, left + x, y, size, 'shelf')
    with kitchen.floor('#43a297'):
        for name, x, size in (('basket', 108, 158), ('amphora', 228, 150), ('hat', 330, 126)):
            kitchen.put(name, x, 330, size, 'shelf')


# ---- what stands on the counter
def on_the_counter(kitchen):
    kitchen.draw(bowl, 514, 1118, 240, [('pineapple', -60, -8, 156, 12), ('grapes', 72, 22, 108, -8), ('banana', 8, -22, 120, 10),
                                        ('apple', -32, 26, 86, 0), ('pear', 36, 24, 92, 14)])
    kitchen.put('pretzel', 684, 1072, 96, 'shelf')
    kitchen.put('cheese', 764, 1078, 116, 'shelf')
    kitchen.draw(board, 728, 1108, 196, 32, depth=1100)
    for name, x, y, size in (('strawberry', 664, 1116, 86), ('avocado', 738, 1120, 84), ('lemon', 804, 1120, 64)):
        kitchen.put(name, x, y, size, 'shelf')
    kitchen.put('stew', 924, 1100, 178, 'shelf')
    kitchen.put('pan', 1114, 1102, 158, 'shelf')
    kitchen.draw(steam, 924, 950, 160, depth=1101)
    kitchen.draw(steam, 1114, 966, 150, depth=1103)
    kitchen.draw(bowl, 1312, 1116, 176, [('mushroom', -42, 14, 82, -12), ('carrot', 28, 8, 120, -30)], ('#ffd0a0', '#f0794e'))
    kitchen.put('lotion', 1440, 1076, 118, 'shelf')
    kitchen.put('sponge', 1462, 1126, 70, 'shelf')
    with kitchen.floor('#9fb6c8'):
        kitchen.put('duck', 1586, 1104, 78, 'air')
    kitchen.put('bubbles', 1520, 1094, 88, 'air')
    kitchen.put('soap', 1716, 1124, 74, 'shelf')
    kitchen.draw(stack_of_plates, 1812, 1072)
    kitchen.put('tea', 1812, 1024, 84, 'shelf', depth=1073)
    kitchen.put('cupcake', 1872, 1124, 90, 'shelf')
    kitchen.put('lollipop', 1790, 1126, 84, 'shelf')
    kitchen.put('radio', 1972, 1082, 126, 'shelf')
    kitchen.put('candy', 1976, 1128, 70, 'shelf')


def stack_of_plates(kitchen, x, y):
    for k in range(4):
        rim = rounded(x - 64 + k * 3, y - 12 - k * 13, 128 - k * 6, 13, 6)
        kitchen.shadow(rim, -3, 4, 3, 0.3)
        kitchen.clay(rim, ['#ffffff', '#b9c4e6'], depth=3, blur=3)


# ---- the floor and the table
def behind_the_table(kitchen):
    kitchen.draw(panes_of_light, 740, 1496, 420, 300, depth=1479)
    kitchen.put('broom', 462, 1532, 300, turn=28)
    kitchen.put('mouse', 560, 1556, 92)
    kitchen.put('dog', 404, 1712, 190)
    kitchen.put('bone', 486, 1778, 88, 'lie')
    kitchen.draw(crate, 152, 1700, 244, 116, [('greens', -24, -14, 112, 0), ('aubergine', 68, 16, 116, 24),
                                              ('tomato', -78, 18, 88, 0), ('pepper', 4, 26, 82, 0)])
    kitchen.put('extinguisher', 1996, 1530, 134)
    kitchen.put('parcel', 1796, 1606, 142)
    kitchen.put('shopping_bags', 1936, 1640, 192)


def new_years_table(kitchen):
    x, near = 1130, 1836
    cloth = Image.new('RGB', (400, 400), '#e8443f')
    draw = ImageDraw.Draw(cloth)
    for edge in (14, 376):
        draw.rectangle([edge, 0, edge + 10, 400], fill='#ffd36a')
    for row in range(8):
        for column in range(6):
            cx, cy = 56 + column * 58, 28 + row * 50
            draw.polygon([(cx, cy - 9), (cx + 9, cy), (cx, cy + 9), (cx - 9, cy)], fill='#f4675a')
    kitchen.draw(table, x, near, 1180, 270, 170, runner=cloth, depth=1800)

    with kitchen.floor('#8f4f2a'):
        kitchen.draw(bamboo_tray, x, 1712, 320, depth=1801)
        places = [(-92, -8), (-32, -28), (36, -28), (96, -6), (-56, 28), (8, 36), (70, 26)]
        for k, (dx, dy) in enumerate(places):
            kitchen.put('dumpling', x + dx, 1734 + dy, 90, 'shelf', depth=1802 + dy * 0.001, extra=k != 5)
        kitchen.draw(plate, 1530, 1664, 186, depth=1801)
        kitchen.draw(plate, 800, 1790, 142, depth=1801)
        kitchen.draw(rolling_pin, 1286, 1800, depth=1806)
        for name, px, py, size in (('teapot', 700, 1640, 138), ('noodles', 816, 1672, 140), ('red_packet', 936, 1618, 102),
                                   ('pudding', 628, 1700, 86),
                                   ('orange', 1336, 1622, 98), ('mooncake', 1418, 1644, 92), ('crab', 1530, 1680, 132),
                                   ('juice', 1634, 1688, 102),
                                   ('chopsticks', 700, 1800, 122), ('fried_shrimp', 800, 1802, 102),
                                   ('bubble_tea', 1426, 1804, 116),
                                   ('dango', 1540, 1804, 104), ('sweet_potato', 604, 1810, 102), ('peanuts', 1650, 1812, 86)):
            kitchen.put(name, px, py, size, 'shelf', depth=1803 + py * 0.0001)


def bamboo_tray(kitchen, x, y, width):
    height = width * 0.42
    whole, inner = ellipse(x, y, width / 2, height / 2), ellipse(x, y + 2, width * 0.44, height * 0.41)
    kitchen.shadow(whole, -8, 9, 7, 0.45)
    kitchen.fill(moved(whole, 0, 8), '#a3682f')
    kitchen.fill(whole, ['#d99a52', '#f4c884'])
    kitchen.fill(inner, ['#e9bb78', '#fbe0ae'])
    for k in range(-8, 9):
        kitchen.fill(common(line([(x + k * width * 0.06, y - height / 2), (x + k * width * 0.06, y + height / 2)], 2), inner),
                     '#c98f4e', 0.5)


def rolling_pin(kitchen, x, y):
    """With the flour it has scattered."""
    for dx, dy, width in ((-60, 6, 120), (-180, -10, 90), (-20, -70, 80)):
        kitchen.fill(blurred(ellipse(x + dx, y + dy, width, width * 0.2), 7), '#ffffff', 0.6)
    start, end = (x - 60, y + 14), (x + 60, y - 32)
    handles = line([start, end], 15)
    kitchen.shadow(handles, -5, 7, 4, 0.4)
    kitchen.clay(handles, ['#ffdc9f', '#c98545'], depth=3, blur=3)
    roller = line([(start[0] + 28, start[1] - 11), (end[0] - 28, end[1] + 11)], 32)
    kitchen.shadow(roller, -5, 7, 4, 0.4)
    kitchen.clay(roller, ['#ffe9c0', '#d99a5c'], depth=5, blur=5)


def before_the_table(kitchen):
    kitchen.put('chair', 1530, 2030, 250, depth=2010)
    kitchen.put('teddy', 1530, 1932, 146, 'shelf', depth=2011)
    kitchen.put('black_cat', 790, 2012, 172)
    kitchen.put('fish', 660, 2020, 106, 'lie')
    kitchen.put('school_bag', 330, 1890, 176)
    kitchen.put('yarn', 190, 1850, 110)
    kitchen.put('bucket', 96, 1990, 156)
    kitchen.put('jigsaw', 240, 1996, 76, 'lie')
    kitchen.put('car', 420, 2020, 134)
    kitchen.put('flip_flop', 1770, 1760, 92, 'lie')
    kitchen.put('baby_chick', 1800, 1890, 88)
    kitchen.put('cockerel', 1936, 1950, 204)
    kitchen.put('coin', 1720, 1990, 58, 'lie')


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
