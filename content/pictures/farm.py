"""Harvest on the farm: the barn is open, the pumpkins are in, and the hens are on the loose."""
import math

from art.editable import EditablePlace
from art.grounds import clouds, footpath, hill, meadow, sky, trees, water
from art.paint import grade, planks
from art.props import bowl, bush, crate, crown, fence, flower_bed
from art.shapes import ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-004', (560, 860, 1150), 'turkey sun pig watermelon rabbit cheese tomato tractor radio'),
    Level('g1-00-030', (980, 1180, 1060),
          'donkey cow rose goat pot_plant swan hedgehog corn duck owl nest otter onion chilli mushroom '
                                          'grasshopper butter feather frog ant'),
]
JIGSAWS = [
    Jigsaw('g2-00-026', '谷仓和菜园', (160, 608, 1280)),
]
DIFFERENCES = [
    Twins('g3-00-009', '菜园小路', (0, 1080, 1300),
          gone='butterfly', other='pepper=pumpkin', colour='boot=190', mirrored='rabbit', turned='carrot=80',
          shifted='snail=70,30'),
    Twins('g3-00-021', '池塘和果树', (578, 660, 1470),
          gone='lotus sheep', other='goose=cockerel letter_box=postbox', colour='bicycle=150 nest=150',
          mirrored='donkey goat', turned='hammer=90', shifted='cow=70,0'),
]
RED = ('#f0695a', '#c23c3a')


def compose():
    farm = EditablePlace(shadow='#2f4a24', seed=41)
    fields(farm)
    track = footpath(farm, [(540, 700), (690, 790), (830, 900), (900, 1040), (850, 1220), (870, 1440), (980, 1680), (1010, 2090)],
                     18, 0.062, 700,
                     ('#f7dcae', '#eec48a', '#dfa868'), '#b98550')
    pond = water(farm, [(1200, 900), (1340, 850), (1560, 840), (1780, 856), (1860, 920), (1760, 1000), (1520, 1034), (1300, 1012),
                        (1190, 960)], glints=34)
    meadow(farm, 690, bare=[grown(track, 8), grown(pond, 16)], light='#e6ee84', dark='#4f9644')
    barn_yard(farm)
    on_the_pond(farm)
    pig_pen(farm)
    orchard(farm)
    vegetables(farm)
    along_the_track(farm)
    harvest_table(farm)
    hens(farm)
    farm.settle()
    farm.light = lambda image: grade(image, sun=(1760, 160), warmth=0.2, bloom=0.24)
    return farm


# ---- far away
def fields(farm):
    sky(farm, ['#5fb6ee', '#b9e2ee', '#ffe9bd', '#ffd9a0'], 700, sun=(1700, 300), size=190)
    clouds(farm, [(330, 200, 260), (480, 240, 170), (1030, 170, 220), (1400, 420, 180), (1980, 520, 230), (760, 380, 150)])
    hill(farm, 520, 34, 0.3, 0.004, [(0, '#c9d89a'), (0.2, '#d8dd9c'), (1, '#d8dd9c')])
    stripes(farm, hill(farm, 570, 26, 1.9, 0.0034, [(0, '#f0d880'), (0.3, '#e8c860'), (1, '#d9b452')]), '#c99a3e', 15)
    windmill(farm, 1180, 616, 250)
    farm.put('tractor', 790, 622, 120, 'air')
    farm.put('houses', 1480, 616, 170, 'air', haze=0.2)
    farm.settle()
    near = hill(farm, 660, 16, 0.9, 0.0031, [(0, '#d3ea86'), (0.1, '#b4dc6c'), (0.42, '#8cc850'), (1, '#5ea63e')])
    trees(farm, near, 1260, 1640, 6, 104, 0.12)
    trees(farm, near, 1900, 2060, 3, 122, 0.1)
    farm.put('eagle', 1000, 390, 96, 'air')
    farm.put('kite', 640, 440, 160, 'air')
    farm.settle()


def stripes(farm, top, colour, count):
    """Furrows that run up to the ridge."""
    for k in range(count):
        x = 2100 * (k + 0.5) / count
        farm.fill(polygon([(x - 4, top(x) + 4), (x + 4, top(x) + 4), (x + (x - 1024) * 0.14 + 16, 760),
                           (x + (x - 1024) * 0.14 - 16, 760)]), colour, 0.35)


def windmill(farm, x, y, height):
    body = polygon([(x - height * 0.2, y), (x + height * 0.2, y), (x + height * 0.12, y - height * 0.66),
                    (x - height * 0.12, y - height * 0.66)])
    farm.clay(body, ['#fff6e4', '#e8cfae'])
    farm.clay(polygon(smooth([(x - height * 0.15, y - height * 0.64), (x, y - height * 0.84),
                              (x + height * 0.15, y - height * 0.64)], 8)), list(RED))
    farm.clay(rounded(x - height * 0.05, y - height * 0.17, height * 0.1, height * 0.17, 8), ['#a8643a', '#7a4226'])
    hub = (x, y - height * 0.62)
    for k in range(4):
        angle = math.radians(28 + 90 * k)
        dx, dy = math.cos(angle), math.sin(angle)
        tip = (hub[0] + dx * height * 0.5, hub[1] + dy * height * 0.5)
        farm.fill(line([hub, tip], 6), '#8a5a3a')
        side = (-dy * height * 0.09, dx * height * 0.09)
        start = (hub[0] + dx * height * 0.12, hub[1] + dy * height * 0.12)
        farm.clay(polygon([start, tip, (tip[0] + side[0], tip[1] + side[1]), (start[0] + side[0], start[1] + side[1])]),
                  ['#fffaf0', '#f0dcc0'], dim=0.25)
    farm.clay(ellipse(*hub, 9), ['#ffd98a', '#c9803e'])


# ---- the yard
def barn_yard(farm):
    farm.draw(barn, 330, 1040, 560)
    with farm.floor('#8a6a40'):
        farm.put('horse', 330, 1044, 190, depth=1041)
        farm.put('owl', 330, 756, 100, 'shelf', depth=1042)
        farm.put('cat', 580, 1096, 124)
        farm.draw(hay_bale, 92, 1096, 150)
        farm.draw(hay_bale, 214, 1130, 150)
        farm.draw(hay_bale, 150, 1016, 140, depth=1131)
        farm.put('mouse', 160, 896, 80, 'shelf', depth=1132)
        farm.put('donkey', 706, 1000, 150)
        farm.put('wooden_wheel', 450, 1100, 124)
        farm.put('pickup', 770, 850, 150)


def barn(farm, x, y, width):
    """Red boards, white trims, an open door and a hay loft."""
    wall, half = width * 0.52, width / 2
    front = polygon([(x - half, y), (x + half, y), (x + half, y - wall), (x + half * 0.62, y - wall * 1.46), (x, y - wall * 1.74),
                     (x - half * 0.62, y - wall * 1.46), (x - half, y - wall)])
    farm.shadow(ellipse(x - 40, y - 2, width * 0.56, 34), 0, 0, 14, 0.5)
    farm.fill(front, planks(width, wall * 1.74, '#d9524a', 15, upright=True, seed=4))
    farm.shade(front, depth=16, blur=16, dim=0.3)
    roof = [(x - half - 26, y - wall + 26), (x - half * 0.66, y - wall * 1.5), (x, y - wall * 1.8),
            (x + half * 0.66, y - wall * 1.5), (x + half + 26, y - wall + 26)]
    farm.shadow(line(roof, 34), -6, 14, 8, 0.4)
    farm.clay(line(roof, 34), ['#8a94b8', '#565f86'], depth=6, blur=6)
    door = rounded(x - 104, y - 190, 208, 192, 8)
    farm.fill(grown(door, 10), '#fff4e2')
    farm.fill(door, ['#4a2620', '#7a4a34'])
    for side in (-1, 1):
        leaf = rounded(x + side * 156 - 48, y - 192, 96, 192, 6)
        farm.shadow(leaf, -5, 6, 6, 0.35)
        farm.fill(leaf, planks(96, 192, '#c9443e', 4, upright=True))
        middle = x + side * 156
        for cross in ([(middle - 42, y - 186), (middle + 42, y - 6)], [(middle + 42, y - 186), (middle - 42, y - 6)]):
            farm.fill(line(cross, 9), '#fff4e2')
        farm.fill(minus(leaf, rounded(x + side * 156 - 38, y - 182, 76, 172, 4)), '#fff4e2')
    loft = rounded(x - 70, y - wall * 1.36, 140, 112, 12)
    farm.fill(grown(loft, 9), '#fff4e2')
    farm.fill(loft, ['#4a2620', '#7a4a34'])
    farm.clay(rounded(x - 80, y - wall * 1.36 + 104, 160, 18, 5), ['#ffe0a8', '#c9803e'], depth=3, blur=3)
    for k in range(9):
        farm.clay(ellipse(x - 60 + k * 15, y - wall * 1.36 + 100 - (k % 3) * 6, 16, 12), ['#ffe27a', '#e0a83a'])


def hay_bale(farm, x, y, width):
    """A round bale, seen from the front."""
    radius = width / 2
    farm.shadow(ellipse(x - width * 0.14, y - 2, width * 0.56, width * 0.1), 0, 0, 8, 0.45)
    farm.clay(union(ellipse(x, y - radius, radius), ellipse(x + width * 0.2, y - radius * 1.04, radius * 0.96)),
              ['#f3cf62', '#c98f34'], depth=9, blur=9)
    face = ellipse(x, y - radius, radius * 0.94)
    farm.clay(face, ['#ffe68c', '#e8b848'], depth=7, blur=8)
    spiral = [(x + math.cos(a / 5) * radius * (0.08 + a * 0.0125),
               y - radius + math.sin(a / 5) * radius * (0.08 + a * 0.0125)) for a in range(62)]
    farm.fill(line(spiral, 4), '#c9923a', 0.7)


def on_the_pond(farm):
    for name, x, y, size, flip in (('duck', 1310, 950, 104, False), ('swan', 1470, 912, 118, True),
                                   ('lotus', 1606, 896, 84, False),
                                   ('frog', 1560, 990, 80, False), ('otter', 1716, 930, 96, False),
                                   ('turtle', 1420, 1004, 84, False)):
        farm.put(name, x, y, size, 'float', sunk=0.12, flip=flip)
    farm.put('cow', 1010, 826, 150)
    farm.put('goat', 1080, 1010, 140)
    farm.draw(bush, 1210, 880, 130)
    farm.draw(bush, 1830, 866, 150, fruit='#ff6f91')


def pig_pen(farm):
    def mud():
        farm.fill(polygon(smooth([(1200, 1200), (1400, 1160), (1620, 1180), (1680, 1250), (1560, 1320), (1320, 1326),
                                  (1190, 1270)])), ['#a8764a', '#8a5a38'])
        puddle = ellipse(1420, 1250, 150, 40)
        farm.fill(puddle, ['#7a4a30', '#94603e'])
        farm.fill(minus(puddle, moved(puddle, 0, 6)), '#4a2a20', 0.5)
    farm.at(1130, mud)
    farm.draw(fence, 1440, 1160, 560, 84, 14)
    with farm.floor('#8a5a38'):
        farm.put('pig', 1330, 1256, 156)
        farm.put('sheep', 1560, 1240, 150)
        farm.put('bucket', 1180, 1320, 104)
        farm.put('corn', 1450, 1318, 104, 'lie')


# ---- right: under the apple tree
def orchard(farm):
    def apple_tree(farm, x, y):
        trunk = polygon(smooth([(x - 30, y - 380), (x + 34, y - 380), (x + 30, y - 160), (x + 46, y - 30), (x + 90, y + 4),
                                (x + 20, y - 4), (x - 16, y + 8),
                                (x - 86, y + 6), (x - 44, y - 34), (x - 30, y - 170)]))
        farm.shadow(ellipse(x - 80, y, 190, 30), 0, 0, 14, 0.45)
        farm.clay(trunk, ['#8a5236', '#a8683f'], light='#ffd796', lit=0.6, dark='#3a1a3a', depth=10, blur=10)
        top = polygon(smooth([(x - 220, y - 330), (x - 170, y - 490), (x, y - 560), (x + 170, y - 500), (x + 220, y - 340),
                              (x + 90, y - 270), (x - 100, y - 268)]))
        crown(farm, top, seed=8, lobes=30, radius=(50, 86), leaves=420)
        for dx, dy in ((-150, -390), (-70, -460), (30, -500), (120, -430), (-20, -350), (90, -330), (170, -370), (-110, -310)):
            farm.put('apple', x + dx, y + dy + 52, 58, 'air', extra=True, now=True)
    farm.draw(apple_tree, 1884, 1480)
    farm.put('ladder', 1750, 1480, 300, depth=1481)
    farm.put('squirrel', 1984, 1520, 112)
    farm.put('basket', 1880, 1580, 160)
    farm.put('nest', 1940, 1060, 96, 'air', depth=1482)
    farm.put('red_bird', 1830, 942, 76, 'air', depth=1482)


# ---- left: rows of vegetables
def vegetables(farm):
    beds = [[(40, 1290), (300, 1260), (600, 1270), (640, 1330), (560, 1380), (200, 1392), (30, 1360)],
            [(20, 1480), (300, 1450), (620, 1462), (680, 1530), (580, 1590), (200, 1602), (10, 1570)]]
    for k, outline in enumerate(beds):
        farm.draw(flower_bed, outline, depth=1240 + k * 190)
    with farm.floor('#5f3520'):
        for name, x, y, size in (('greens', 110, 1350, 122), ('carrot', 230, 1340, 118), ('onion', 340, 1356, 96),
                                 ('aubergine', 450, 1350, 122), ('chilli', 560, 1354, 96),
                                 ('tomato', 90, 1556, 122), ('broccoli', 220, 1562, 128), ('cucumber', 350, 1560, 116),
                                 ('pepper', 468, 1560, 110), ('sunflower', 600, 1556, 190)):
            farm.put(name, x, y, size)
    farm.put('rabbit', 700, 1400, 136, flip=True)
    farm.put('snail', 690, 1640, 88)
    farm.put('butterfly', 500, 1216, 84, 'air', depth=1700)
    farm.put('gloves', 60, 1690, 100, 'lie')
    farm.put('boot', 180, 1710, 122)
    farm.put('mushroom', 300, 1700, 94)
    farm.put('pot_plant', 420, 1722, 124)
    farm.put('tulip', 530, 1730, 112)


def along_the_track(farm):
    with farm.floor('#b98550'):
        farm.put('goose', 830, 1250, 140)
        farm.put('baby_chick', 930, 1262, 66)
        farm.put('chick', 990, 1256, 64)
    farm.put('letter_box', 1010, 1180, 116)
    farm.put('bicycle', 1120, 1500, 196)
    farm.put('llama', 700, 1190, 170)


def harvest_table(farm):
    def stand(farm, x, y):
        width = 640
        farm.shadow(ellipse(x - 30, y + 4, width * 0.54, 36), 0, 0, 14, 0.5)
        for leg in (x - width / 2 + 30, x + width / 2 - 64):
            farm.clay(rounded(leg, y - 130, 34, 134, 8), ['#c98a52', '#8a5430'])
        front = rounded(x - width / 2, y - 176, width, 70, 10)
        farm.fill(front, planks(width, 70, '#e0a05e', 3))
        farm.shade(front, depth=6, blur=6)
        top = polygon([(x - width / 2 + 30, y - 250), (x + width / 2 - 30, y - 250), (x + width / 2 + 12, y - 168),
                       (x - width / 2 - 12, y - 168)])
        farm.fill(top, ['#f7cf96', '#ffe2b4'])
        farm.clay(rounded(x - width / 2 - 14, y - 176, width + 28, 24, 8), ['#ffdca8', '#c98a52'], depth=4, blur=4)
    x, y = 1500, 1800
    farm.draw(stand, x, y, depth=1700)
    with farm.floor('#d9a86a'):
        for name, dx, dy, size in (('milk_bottle', -270, -196, 126), ('cheese', -162, -186, 124), ('honey', -50, -196, 126),
                                   ('bread', 66, -190, 130),
                                   ('pie', 180, -186, 112), ('bouquet', 284, -196, 140), ('strawberry', -94, -166, 70),
                                   ('butter', 14, -160, 84),
                                   ('grapes', 126, -160, 96)):
            farm.put(name, x + dx, y + dy, size, 'shelf', depth=1701 + dy * 0.001)
    farm.put('bee', 1500, 1560, 72, 'air', depth=1800)
    farm.draw(crate, 1250, 1960, 230, 108, [('potato', -66, 18, 84, 0), ('beans', 0, 10, 78, 0), ('sweet_potato', 62, 16, 86, 0)])
    farm.put('pumpkin', 1480, 1960, 168)
    farm.put('watermelon', 1640, 1976, 150)
    farm.put('turkey', 1850, 1780, 190)
    farm.put('rose', 1990, 1690, 140)
    farm.draw(bowl, 1850, 1990, 210, [('peach', -62, 20, 86, 0), ('pear', 10, 10, 98, 0), ('cherries', 68, 22, 80, 0)],
              ('#ffd0a0', '#f0794e'))


def hens(farm):
    farm.put('cockerel', 440, 1900, 190, flip=True)
    farm.put('worm', 640, 1870, 80, 'lie')
    farm.put('egg', 700, 1960, 70)
    farm.put('hatching_chick', 560, 1990, 108)
    farm.put('feather', 300, 1960, 84, 'lie')
    farm.put('dog', 190, 1930, 184)
    farm.put('bone', 70, 2010, 90, 'lie')
    farm.put('grasshopper', 1080, 1990, 92)
    farm.put('hat', 1120, 1780, 126, 'lie')
    farm.put('hedgehog', 1080, 1640, 110)
    farm.put('saw', 1560, 1400, 104, 'lie')
    farm.put('hammer', 1440, 1410, 92, 'lie')
    farm.put('clover', 1200, 1700, 76, 'lie')
    farm.put('ladybird', 760, 1760, 64, 'lie')
    farm.put('radio', 800, 1900, 110)
    farm.put('football', 1180, 1100, 80)
    farm.put('ant', 1380, 1990, 60)
    farm.draw(bush, 40, 2080, 260, 120, fruit='#ffd23f')
    farm.draw(bush, 800, 2084, 200, 90)


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
