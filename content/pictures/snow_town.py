"""The winter fair: skates on the pond, hot chocolate at the stall, and the snowmen have guests."""
import math

from art.editable import EditablePlace
from art.grounds import clouds, hill, ribbon, scatter, sky, snowfall, sparkle, trees
from art.paint import glow, grade, mix, stripes
from art.props import bench, campfire, cloth, crate, stall, street_lamp, washing_line
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, star, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-005', (560, 1160, 1080), 'bicycle sun penguin log squirrel drum hedgehog lantern hat cable_car'),
    Level('g1-00-025', (0, 560, 960),
          'dog kite skis deer fishing_rod gift poodle doll accordion goggles bucket scarf gloves chocolate '
                                      'mouse cupcake curling dango gem red_bird'),
]
JIGSAWS = [
    Jigsaw('g2-00-038', '雪地小火车', (192, 608, 1280)),
]
DIFFERENCES = [
    Twins('g3-00-011', '溜冰场', (560, 640, 1300),
          gone='curling', other='poodle=sheep', colour='jeep=140', mirrored='deer otter',
          turned='ice_skate=40'),
]
SNOW = '#b8cdf0'


def compose():
    town = EditablePlace(shadow='#3a4a8a', seed=51)
    mountains(town)
    snow_field(town)
    with town.floor(SNOW):
        street(town)
        pond(town)
        sledge_hill(town)
        chocolate_stall(town)
        christmas_tree(town)
        snowmen(town)
        ice_fishers(town)
        presents(town)
    town.settle()
    snowfall(town, 260, alpha=0.79)
    town.light = lambda image: grade(image, sun=(1640, 180), warmth=0.12, bloom_colour='#ffe8d8', dusk=0.2)
    return town


# ---- behind the town
def mountains(town):
    sky(town, ['#5f8fe0', '#a9ccf6', '#ffe0d2', '#fff0dc'], 760, sun=(1660, 330), size=150)
    clouds(town, [(240, 190, 250), (980, 150, 210), (1960, 250, 230), (1340, 250, 150)], 0.15)
    for x, height, width in ((520, 290, 700), (1560, 320, 760), (120, 380, 820), (1960, 360, 800)):
        peak(town, x, 760, height, width)
    ridge = hill(town, 640, 34, 0.4, 0.004, ['#eef4ff', '#cddcf6'])
    trees(town, ridge, 0, 2048, 26, 88, 0.38, kinds=('fir',), haze_colour='#e8f2ff')
    town.put('castle', 1010, 690, 240, 'air', haze=0.15, haze_colour='#e8f2ff')
    town.put('cable_car', 700, 440, 110, 'air')
    town.put('eagle', 1270, 460, 88, 'air')
    town.settle()
    town.string([(-20, 190), (340, 262), (700, 352), (1010, 470)], 3, '#7a88b0')


def peak(town, x, y, height, width):
    rock = polygon([(x - width / 2, y), (x - width * 0.17, y - height * 0.66), (x, y - height),
                    (x + width * 0.14, y - height * 0.72), (x + width / 2, y)])
    town.fill(rock, ['#8fa8dc', '#b9cbf0', '#dbe6fb'])
    town.shade(rock, lit=0.35, dim=0.3, dark='#5a70b0', depth=26, blur=26)
    rim = [(-0.17, 0.66), (-0.11, 0.58), (-0.06, 0.68), (-0.01, 0.54), (0.05, 0.66), (0.10, 0.58), (0.14, 0.72)]
    snow = polygon([(x, y - height - 3)] + [(x + dx * width, y - up * height) for dx, up in reversed(rim)])
    town.fill(snow, ['#ffffff', '#eef4ff'])


def snow_field(town):
    hill(town, 740, 20, 1.8, 0.0035, [(0, '#ffffff'), (0.25, '#e8f0ff'), (1, '#aec6f2')])
    for _ in range(40):  # soft drifts
        x, y = town.chance.uniform(0, 2048), town.chance.uniform(800, 2040)
        width = town.chance.uniform(90, 260)
        town.fill(blurred(ellipse(x, y, width, width * 0.12), 12), town.chance.choice(['#ffffff', '#a9c0ee']), 0.45)
    for _ in range(130):
        x, y = town.chance.uniform(0, 2048), town.chance.uniform(780, 2040)
        town.fill(star(x, y, 4 + y * 0.002), '#ffffff', 0.79)
    rails(town, 856)
    trodden(town)


def rails(town, y):
    """Half under the snow."""
    for k in range(62):
        town.fill(rounded(k * 34 - 10, y - 9, 15, 17, 4), ['#b98a6a', '#8a6258'], 0.7)
    for dy, thick in ((-6, 3), (5, 4)):
        town.fill(rounded(-10, y + dy + 1, 2070, thick + 2, 0), '#ffffff', 0.7)
        town.fill(rounded(-10, y + dy, 2070, thick, 0), '#5f6f9e')


def trodden(town):
    """The road past the houses, a way round the pond, and the place under the tree."""
    road = line(smooth([(-60, 1066), (420, 1040), (900, 1052), (1380, 1040), (1700, 1062), (2110, 1050)], 12, closed=False), 66)
    way = ribbon([(1492, 1050), (1530, 1200), (1516, 1360), (1420, 1500), (1250, 1640), (1130, 1740)], 22, 0.05, 1000)
    ways = union(road, way, ellipse(1080, 1770, 430, 108))
    town.fill(blurred(moved(grown(ways, 16), 0, -4), 9), '#ffffff', 0.75)
    town.fill(blurred(ways, 3), [(0, '#bccff4'), (0.5, '#a8bfec'), (1, '#9db5e8')])
    town.fill(blurred(minus(ways, moved(ways, -4, 9)), 4), '#5f7fc8', 0.45)
    for dy in (-14, 12):
        track = smooth([(-60, 1066 + dy), (420, 1040 + dy), (900, 1052 + dy), (1380, 1040 + dy), (1700, 1062 + dy), (2110, 1050 + dy)],
                       12, closed=False)
        town.fill(line(track, 6), '#8fa9de', 0.55)
    scatter(town, ways, 170, ['#86a2dc', '#c3d3f6'], (5, 11), 0.6)
    for x, y, width, shine in ((1080, 1780, 380, 0.5), (1160, 1985, 260, 0.45), (1780, 1450, 320, 0.4), (150, 975, 150, 0.4),
                               (450, 945, 130, 0.4), (1560, 955, 130, 0.4), (1860, 985, 150, 0.4)):
        town.fill(blurred(ellipse(x, y, width, width * 0.24), width * 0.16), '#ffd9a0', shine)


# ---- houses
def cottage(town, x, y, width, wall, roof, door='#8a4a32', height=0.78):
    """A small house with snow on its roof and light in its windows."""
    tall, half = width * height, width / 2
    town.shadow(ellipse(x - 30, y - 2, width * 0.56, 18), 0, 0, 10, 0.4)
    town.clay(rounded(x + half * 0.42, y - tall * 1.62, width * 0.13, tall * 0.6, 4), ['#e07a5a', '#a8483a'])
    town.clay(rounded(x + half * 0.38, y - tall * 1.68, width * 0.17, tall * 0.10, 8), ['#ffffff', '#dfe9fb'])
    front = polygon([(x - half, y), (x + half, y), (x + half, y - tall * 0.86), (x, y - tall * 1.45),
                     (x - half, y - tall * 0.86)])
    town.clay(front, [mix(wall, '#ffffff', 0.3), wall], depth=10, blur=10)
    for thick, colours, dy in ((width * 0.11, [mix(roof, '#ffffff', 0.2), roof], 0),
                               (width * 0.10, ['#ffffff', '#dfe9fb'], -width * 0.055)):
        eaves = line([(x - half * 1.14, y - tall * 0.78 + dy), (x, y - tall * 1.5 + dy), (x + half * 1.14, y - tall * 0.78 + dy)],
                     thick)
        town.shadow(eaves, -4, 8, 6, 0.35)
        town.clay(eaves, colours, depth=5, blur=5)
    opening = rounded(x - width * 0.11, y - tall * 0.5, width * 0.22, tall * 0.5, 12)
    town.clay(opening, [mix(door, '#ffffff', 0.2), door], depth=5, blur=5)
    town.clay(ellipse(x + width * 0.06, y - tall * 0.24, 5), ['#ffe59a', '#d9912e'])
    for wx, wy in ((x - half * 0.6, y - tall * 0.42), (x + half * 0.6, y - tall * 0.42), (x, y - tall * 0.94)):
        glow(town.image, wx, wy, width * 0.08, width * 0.08, '#ffd070', 0.5)
        pane = rounded(wx - width * 0.075, wy - width * 0.085, width * 0.15, width * 0.17, 8)
        town.fill(grown(pane, 5), '#fffaf0')
        town.fill(pane, ['#ffe9a0', '#ffc45e'])
        town.fill(rounded(wx - 2.5, wy - width * 0.085, 5, width * 0.17, 0), '#fffaf0')
        town.fill(rounded(wx - width * 0.075, wy - 2.5, width * 0.15, 5, 0), '#fffaf0')
        town.clay(rounded(wx - width * 0.1, wy + width * 0.085, width * 0.2, 11, 5), ['#ffffff', '#dfe9fb'], depth=3, blur=3)


def street(town):
    for x, y, width, wall, roof in ((150, 960, 270, '#f2a07a', '#b5524a'), (450, 930, 240, '#8fc7e0', '#4a6a9a'),
                                    (1560, 940, 250, '#f2c66e', '#a8583a'),
                                    (1860, 970, 280, '#b79be6', '#5f4a9a')):
        town.draw(cottage, x, y, width, wall, roof)
    for x, y in ((300, 990), (640, 950), (1720, 990), (1400, 950)):
        town.put('fir', x, y, 176, haze=0.28, haze_colour='#f4f9ff', extra=True)
    town.put('owl', 210, 650, 84, 'shelf', depth=961)
    town.draw(street_lamp, 620, 1080, 290)
    town.draw(street_lamp, 1440, 1090, 290)
    town.put('steam_engine', 900, 860, 170)
    town.put('railcar', 1076, 860, 150)
    town.put('postbox', 720, 1010, 124)
    town.put('deer', 1230, 800, 140)
    town.put('bicycle', 330, 1062, 160)
    town.put('jeep', 1060, 1056, 160)
    town.put('poodle', 840, 1066, 116)
    town.put('badger', 1320, 950, 104)
    town.put('ram', 1350, 790, 100)
    town.put('kite', 1240, 250, 150, 'air')
    town.put('balloon', 1470, 560, 116, 'air')
    town.put('red_bird', 620, 794, 86, 'shelf', depth=1081)


# ---- the frozen pond
def pond(town):
    def ice():
        lake = polygon(smooth([(640, 1230), (820, 1140), (1080, 1120), (1330, 1150), (1440, 1240), (1340, 1350), (1080, 1390),
                               (800, 1370), (660, 1310)]))
        town.fill(grown(lake, 22), ['#ffffff', '#e6efff'])
        town.fill(lake, ['#d6f2ff', '#a9dcf8', '#7fc0ee'])
        town.fill(minus(lake, moved(lake, 0, 10)), '#4a7fc0', 0.45)
        sparkle(town, lake, 26)
        for k in range(7):
            angle = town.chance.uniform(0, 6)
            curve = [(1050 + math.cos(angle + t * 0.25) * (130 + k * 34),
                      1255 + math.sin(angle + t * 0.25) * (40 + k * 10)) for t in range(9)]
            town.fill(common(line(curve, 3), lake), '#ffffff', 0.7)
    town.at(1100, ice)
    with town.floor('#8fcdf0'):
        for name, x, y, size, flip in (('penguin', 830, 1270, 138, False), ('seal', 1010, 1220, 128, False),
                                       ('goose', 1290, 1240, 128, True),
                                       ('otter', 1140, 1340, 116, False), ('ice_skate', 930, 1362, 100, False),
                                       ('curling', 1290, 1334, 92, False), ('ice_hockey', 1180, 1210, 92, False)):
            town.put(name, x, y, size, flip=flip)


def sledge_hill(town):
    def slope():
        mound = polygon(smooth([(600, 1530), (590, 1300), (440, 1130), (290, 1166), (120, 1320), (-60, 1440), (-90, 1570),
                                (250, 1590)]))
        town.shadow(mound, -10, 12, 16, 0.3)
        town.fill(mound, ['#ffffff', '#eaf1ff', '#bdd0f6'])
        town.shade(mound, lit=0.5, dim=0.3, dark='#5a7ac0', depth=22, blur=22)
        for dx in (0, 28):
            track = smooth([(372 + dx, 1170), (262 + dx, 1290), (140 + dx, 1410), (0 + dx, 1520)], 10, closed=False)
            town.fill(line(track, 6), '#8fa9de', 0.6)
    town.at(1150, slope)
    town.put('sledge', 210, 1400, 170, turn=38, depth=1400)
    town.put('rabbit', 208, 1312, 124, 'air', turn=26, depth=1401)
    town.put('skis', 480, 1270, 140)
    town.put('goggles', 440, 1390, 104, 'lie')
    town.put('squirrel', 262, 1510, 120)
    town.put('fox', 600, 1330, 120, depth=1149)


def chocolate_stall(town):
    def snow_on_the_awning():
        town.clay(union(*(ellipse(1560 + k * 49, 996 + (k % 2) * 5, 34, 20) for k in range(10))), ['#ffffff', '#dce8fb'])
    town.draw(stall, 1780, 1420, 430, '热巧克力', [('cookie', -130, 92), ('doughnut', -30, 96), ('pretzel', 70, 96),
                                               ('waffle', 136, 90)],
              [('coffee', -170, 100), ('cupcake', -84, 92), ('candle', -14, 96), ('chocolate', 66, 96), ('tea', 164, 96)],
              ('#e8574a', '#fffaf0'), '#d9985a')
    town.at(1421, snow_on_the_awning)
    town.put('cat', 1580, 1450, 140)
    town.draw(bench, 1800, 1540, 250)
    town.put('scarf', 1730, 1492, 104, 'shelf', depth=1541)
    town.put('teddy', 1830, 1490, 110, 'shelf', depth=1541)
    town.put('dove', 1930, 1490, 84, 'shelf', depth=1541)


def christmas_tree(town):
    def lights(town, x, y):
        glow(town.image, x, y - 200, 190, 110, '#ffe39a', 0.5)
        town.put('christmas_tree', x, y, 400, 'stand', by='height', now=True)
    town.draw(lights, 1060, 1760)
    for name, x, y, size in (('gift', 900, 1780, 140), ('drum', 1230, 1770, 124), ('doll', 1150, 1812, 118),
                             ('bow', 990, 1822, 92), ('rocket', 1330, 1750, 130)):
        town.put(name, x, y, size)
    town.put('trumpet', 800, 1736, 118, 'lie')


def snowmen(town):
    town.put('snowman', 440, 1760, 250)
    town.put('broom', 590, 1740, 220, turn=24)
    town.put('carrot', 670, 1790, 100, 'lie')
    town.put('top_hat', 300, 1700, 100)
    town.put('gloves', 250, 1790, 100, 'lie')
    town.put('dog', 760, 1570, 164)
    town.put('hat', 560, 1800, 108, 'lie')
    town.draw(snowballs, 130, 1700)


def snowballs(town, x, y):
    for dx, dy in ((-52, 0), (0, 4), (52, 0), (-26, -42), (26, -42), (0, -82)):
        ball = ellipse(x + dx, y + dy - 26, 29)
        town.shadow(ball, -4, 5, 5, 0.3)
        town.clay(ball, ['#ffffff', '#d3e1fa'], dark='#5a7ac0')


def igloo(town, x, y, width):
    """Of snow blocks, with a tunnel to creep in."""
    half = width / 2
    arc = [(x + math.cos(math.pi * k / 24) * half, y - math.sin(math.pi * k / 24) * half * 0.86) for k in range(25)]
    dome = polygon(arc)
    town.shadow(ellipse(x - 40, y - 2, half * 1.1, 26), 0, 0, 12, 0.4)
    town.clay(dome, ['#ffffff', '#cfdef8'], dark='#4a6ab8', depth=18, blur=18)
    for row in range(1, 5):
        rise = half * 0.86 * row / 5
        reach = half * math.sqrt(1 - (row / 5) ** 2)
        town.fill(common(line([(x - reach, y - rise), (x, y - rise - 5), (x + reach, y - rise)], 4), dome), '#a9c2ee', 0.75)
        for k in range(7):
            px = x - reach + reach * 2 * (k + (0.5 if row % 2 else 0.1)) / 7
            town.fill(common(line([(px, y - rise), (px, y - rise + half * 0.17)], 4), dome), '#a9c2ee', 0.75)
    tunnel = union(ellipse(x - half * 0.2, y - half * 0.28, half * 0.34),
                   rounded(x - half * 0.54, y - half * 0.28, half * 0.68, half * 0.28, 4))
    town.shadow(tunnel, -6, 4, 7, 0.35)
    town.clay(tunnel, ['#ffffff', '#d3e1fa'], dark='#4a6ab8')
    opening = union(ellipse(x - half * 0.22, y - half * 0.24, half * 0.23),
                    rounded(x - half * 0.45, y - half * 0.24, half * 0.46, half * 0.24, 2))
    town.fill(opening, ['#4a5fa0', '#7f97d0'])


def ice_fishers(town):
    def hole_in_the_ice():
        town.fill(ellipse(1650, 1812, 62, 20), '#ffffff')
        town.fill(ellipse(1650, 1814, 50, 15), ['#3f7ab8', '#6fb4e4'])
    town.draw(igloo, 1560, 1730, 330)
    town.put('fishing_rod', 1720, 1790, 140)
    town.at(1812, hole_in_the_ice)
    town.put('fish', 1800, 1836, 104, 'lie')
    town.put('bucket', 1920, 1750, 108)
    town.put('mouse', 1460, 1780, 96)
    town.put('ice', 1410, 1640, 92)
    town.put('umbrella', 1606, 1566, 120)


def presents(town):
    town.draw(crate, 160, 1970, 250, 116, [('orange', -72, 18, 84, 0), ('apple', 0, 10, 86, 0), ('chestnut', 68, 20, 80, 0)])
    town.put('hedgehog', 350, 2010, 116)
    # the band takes a break
    town.draw(cloth, [(500, 1880), (900, 1880), (930, 2020), (450, 2020)],
              stripes(900, 400, ['#e8574a', '#fff3dc', '#4aa36a'], 12), 5, '#8a3a3a', depth=1870)
    with town.floor('#a8685a'):
        town.put('violin', 560, 1962, 138)
        town.put('accordion', 690, 1948, 116)
        town.put('bell', 820, 1944, 104)
        town.put('flute', 620, 2014, 100, 'lie')
        town.put('banjo', 770, 2014, 116)
    # a fire to warm up at
    town.draw(campfire, 1160, 1980, 160)
    town.put('log', 1020, 2010, 132)
    town.put('dango', 1010, 1900, 92, 'shelf', depth=2011)
    town.put('teapot', 1264, 2020, 112)
    # wet things dry beside it
    town.draw(washing_line, 1340, 1556, 1990, 200, [('socks', 96), ('coat', 140)], depth=1990)
    # bags of somebody who has just arrived
    town.put('suitcase', 1900, 1960, 190)
    town.put('shopping_bags', 1740, 1996, 184)
    town.put('yarn', 1622, 2024, 96)
    town.put('lantern', 1990, 2020, 112)
    town.put('gem', 880, 1850, 76, 'lie')


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
