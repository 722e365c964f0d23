"""Harvest on the farm: the barn is open, the pumpkins are in, and the hens are on the loose."""
import math

from art.editable import EditablePlace
from art.grounds import clouds, dapples, footpath, hill, meadow, sky, sparkle, trees, water
from art.icons import icon
from art.paint import glow, grade, planks, silhouette
from art.props import bush, crown, fence, flower_bed
from art.shapes import Mask, blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save
from pictures._light import lit, shaft
from PIL import Image, ImageChops

LEVELS = [
    Level('g1-00-004', (250, 690, 1120), 'turkey sun pig watermelon rabbit cheese tomato tractor radio'),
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


SUN = (1650, 410)
SUNSHINE = [shaft([(-400, -400), (2448, -400), (2448, 800), (-400, 800)], 1, '#e4e4e4', 80),  # the open sky
            shaft([(900, 700), (1900, 700), (2300, 1300), (1250, 2400), (-500, 2400), (-500, 1500)], 0.85, '#ffeec0', 160)]


def compose():
    farm = EditablePlace(shadow='#2f3a4a', seed=41)
    fields(farm)
    track = footpath(farm, [(560, 700), (650, 790), (740, 900), (780, 1040), (750, 1220), (770, 1440), (850, 1680), (830, 2090)],
                     18, 0.062, 700, ('#f7dcae', '#eec48a', '#dfa868'), '#b98550')
    pond = water(farm, [(1310, 900), (1420, 842), (1620, 822), (1830, 836), (1930, 900), (1830, 990), (1620, 1020), (1410, 1004),
                        (1310, 956)], ((0, '#ffe2b0'), (0.3, '#a0dce4'), (1, '#2f9ccc')), glints=44)
    farm.fill(common(pond, blurred(ellipse(SUN[0], 900, 130, 120), 40)), '#fff0b8', 0.7)
    sparkle(farm, pond, 30)
    meadow(farm, 690, bare=[grown(track, 8), grown(pond, 16)], light='#f6ea7a', dark='#4f8a44')
    dapples(farm, [(-60, 1640), (340, 1690), (700, 1860), (1180, 1950), (1700, 1960), (2110, 1880), (2110, 2120), (-60, 2120)], 0.5,
            farm.shadow_colour, seed=3)
    barn_yard(farm)
    herd(farm)
    on_the_pond(farm)
    pig_pen(farm)
    orchard(farm)
    vegetables(farm)
    along_the_track(farm)
    supper(farm)
    harvest(farm)
    hens(farm)
    farm.settle()
    farm.light = lambda image: grade(lit(image, '#cfc2ea', SUNSHINE), sun=SUN, warm='#ffb86a', warmth=0.2, bloom=0.28,
                                     bloom_colour='#ffdfa8', reach=0.34, dusk=0.24, dusk_colour='#3a2a7a')
    return farm


def long_shadow(farm, mask, y, strength=0.75):
    """The sun is low: what stands on the ground at y throws a shadow towards the viewer. It lies below all things."""
    lean, fall, margin = 1.1, 0.5, 20
    mask = grown(mask, 6)
    rise = y - mask.y
    size = int(mask.image.width + lean * rise) + 2 * margin, int(fall * rise) + 2 * margin
    mapping = (1, lean / fall, -margin - lean * rise - lean / fall * margin, 0, -1 / fall, rise + margin / fall)
    shape = blurred(Mask(mask.image.transform(size, Image.AFFINE, mapping, resample=Image.BILINEAR), 0, 0), 4)
    fading = Image.linear_gradient('L').resize(shape.size).point(lambda v: 255 - v * 0.6)
    shadow = Mask(ImageChops.multiply(shape.image, fading), int(mask.x - margin - lean * rise + shape.x), int(y - margin + shape.y))
    farm.at(2, lambda: farm.fill(shadow, farm.shadow_colour, strength))


def put(farm, name, x, y, size, depth=None, **look):
    """Puts a thing into the evening sun."""
    picture = icon(name, size, look.get('turn', 0), look.get('flip', False))
    long_shadow(farm, silhouette(picture, x - picture.width / 2, y - picture.height), y)
    farm.put(name, x, y, size, 'shelf', depth, **look)


# ---- far away
def fields(farm):
    sky(farm, ['#5590e0', '#a8c8ee', '#f8dcd2', '#ffd09a', '#ffbe80'], 700, sun=SUN, size=190)
    clouds(farm, [(330, 220, 270), (490, 260, 180), (1060, 190, 230), (1330, 330, 170), (1960, 300, 230)], 0.4, '#ffd9bc')
    hill(farm, 520, 34, 0.3, 0.004, ['#d9c49a', '#e8d49a'])
    stripes(farm, hill(farm, 570, 26, 1.9, 0.0034, [(0, '#ffdf86'), (0.3, '#f0c458'), (1, '#d9a948')]), '#b8803a', 15)
    windmill(farm, 900, 606, 260)
    farm.put('tractor', 700, 630, 124)
    farm.put('houses', 1860, 672, 180, 'air', haze=0.2, haze_colour='#ffd9a8')
    farm.settle()
    near = hill(farm, 660, 16, 0.9, 0.0031, [(0, '#ecec86'), (0.1, '#c4dc68'), (0.42, '#8fc050'), (1, '#5f9a40')])
    trees(farm, near, 1380, 1720, 6, 104, 0.2, haze_colour='#ffcf98')
    trees(farm, near, 1950, 2060, 2, 122, 0.16, haze_colour='#ffcf98')
    farm.put('eagle', 1180, 400, 96, 'air')
    farm.put('kite', 690, 420, 160, 'air')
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
    long_shadow(farm, rounded(50, 620, 560, 420, 40), 1040, 0.5)
    farm.draw(barn, 330, 1040, 560)
    farm.at(1040.5, lambda: glow(farm.image, 330, 900, 70, 70, '#ffc46a', 0.6))
    with farm.floor('#8a6a40'):
        farm.put('horse', 352, 1044, 190, 'shelf', depth=1041)
        farm.put('owl', 330, 756, 100, 'shelf', depth=1042)
        farm.draw(hay_bale, 92, 1096, 170)
        farm.draw(hay_bale, 212, 1136, 170)
        farm.draw(hay_bale, 140, 1004, 156, depth=1131)
        farm.put('cat', 150, 854, 124, 'shelf', depth=1132)
        put(farm, 'wooden_wheel', 496, 1080, 130)
    farm.put('pickup', 706, 836, 150)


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


def herd(farm):
    """Cow, donkey, goat and sheep rest in the shade of the old oak."""
    def oak(farm, x, y):
        trunk = polygon(smooth([(x - 26, y - 220), (x + 28, y - 220), (x + 24, y - 100), (x + 40, y - 20), (x + 74, y + 4),
                                (x + 14, y - 4), (x - 14, y + 8), (x - 70, y + 6), (x - 38, y - 24), (x - 26, y - 100)]))
        farm.clay(trunk, ['#8a5236', '#a8683f'], light='#ffd796', lit=0.6, dark='#3a1a3a', depth=9, blur=9)
        top = polygon(smooth([(x - 200, y - 210), (x - 160, y - 340), (x, y - 400), (x + 160, y - 350), (x + 200, y - 220),
                              (x + 80, y - 170), (x - 90, y - 168)]))
        crown(farm, top, ('#d0d850', '#2f7a3c'), lobes=28, radius=(44, 76), leaves=420)
    shade = [(1300, 910), (1160, 870), (900, 850), (690, 900), (640, 1060), (850, 1130), (1020, 1110), (1130, 1010), (1260, 980)]
    farm.at(2, lambda: dapples(farm, shade, 0.55, farm.shadow_colour))
    farm.draw(oak, 1240, 915)
    for name, x, y, size, flip in (('cow', 846, 916, 160, False), ('donkey', 1106, 918, 146, False), ('goat', 930, 1100, 146, True),
                                   ('sheep', 1124, 1100, 150, False)):
        farm.put(name, x, y, size, 'shelf', flip=flip)


def on_the_pond(farm):
    for name, x, y, size, flip in (('duck', 1390, 936, 104, False), ('swan', 1520, 894, 124, True), ('lotus', 1760, 898, 88, False),
                                   ('frog', 1590, 982, 84, False), ('otter', 1650, 896, 96, False),
                                   ('turtle', 1470, 990, 84, False)):
        farm.put(name, x, y, size, 'float', sunk=0.12, flip=flip)
    farm.draw(bush, 1960, 880, 170, fruit='#ff6f91')


def pig_pen(farm):
    def mud():
        farm.fill(polygon(smooth([(1060, 1250), (1240, 1200), (1460, 1214), (1540, 1280), (1430, 1350), (1190, 1360),
                                  (1050, 1310)])), ['#a8764a', '#8a5a38'])
        puddle = ellipse(1290, 1290, 150, 38)
        farm.fill(puddle, ['#7a4a30', '#94603e'])
        farm.fill(minus(puddle, moved(puddle, 0, 6)), '#4a2a20', 0.5)
    farm.at(1, mud)
    long_shadow(farm, union(*(rounded(1028 + k * 40, 1112, 24, 84, 4) for k in range(14)), rounded(1020, 1150, 560, 8, 4)), 1196)
    farm.draw(fence, 1300, 1196, 560, 84, 14)
    with farm.floor('#8a5a38'):
        put(farm, 'pig', 1290, 1300, 170)
        put(farm, 'bucket', 1090, 1340, 104)


# ---- right: under the apple tree
def orchard(farm):
    def apple_tree(farm, x, y):
        trunk = polygon(smooth([(x - 30, y - 380), (x + 34, y - 380), (x + 30, y - 160), (x + 46, y - 30), (x + 90, y + 4),
                                (x + 20, y - 4), (x - 16, y + 8),
                                (x - 86, y + 6), (x - 44, y - 34), (x - 30, y - 170)]))
        farm.clay(trunk, ['#8a5236', '#a8683f'], light='#ffd796', lit=0.6, dark='#3a1a3a', depth=10, blur=10)
        top = polygon(smooth([(x - 220, y - 330), (x - 170, y - 490), (x, y - 560), (x + 170, y - 500), (x + 220, y - 340),
                              (x + 90, y - 270), (x - 100, y - 268)]))
        crown(farm, top, ('#c8dc5a', '#2f8a45'), seed=8, lobes=30, radius=(50, 86), leaves=420)
        for dx, dy in ((-150, -390), (-70, -460), (30, -500), (120, -430), (-20, -350), (90, -330), (170, -370), (-110, -310)):
            farm.put('apple', x + dx, y + dy + 52, 58, 'air', extra=True, now=True)
    x, y = 1884, 1480
    long_shadow(farm, union(ellipse(x, y - 400, 230, 150), rounded(x - 36, y - 300, 72, 300, 10)), y, 0.45)
    farm.draw(apple_tree, x, y)
    farm.put('ladder', 1750, 1480, 300, 'shelf', depth=1481)
    farm.put('squirrel', 1990, 1506, 112)
    farm.put('nest', 1940, 1060, 96, 'air', depth=1482)
    farm.put('red_bird', 1830, 942, 76, 'air', depth=1482)


# ---- left: rows of vegetables
def vegetables(farm):
    beds = [[(40, 1290), (300, 1260), (560, 1270), (620, 1330), (540, 1380), (200, 1392), (30, 1360)],
            [(20, 1480), (300, 1450), (580, 1462), (650, 1530), (560, 1590), (200, 1602), (10, 1570)]]
    for outline in beds:
        farm.draw(flower_bed, outline, depth=1)
    with farm.floor('#5f3520'):
        for name, x, y, size in (('greens', 110, 1350, 126), ('carrot', 230, 1336, 122), ('onion', 340, 1356, 96),
                                 ('aubergine', 446, 1346, 122), ('chilli', 552, 1354, 96),
                                 ('tomato', 90, 1556, 124), ('broccoli', 216, 1562, 132), ('cucumber', 344, 1560, 116),
                                 ('pepper', 460, 1556, 112), ('sunflower', 590, 1560, 210)):
            put(farm, name, x, y, size)
    put(farm, 'rabbit', 690, 1400, 140, flip=True)
    farm.put('butterfly', 470, 1200, 90, 'air', depth=1700)
    # the gardener's things
    put(farm, 'boot', 116, 1780, 136)
    farm.put('hat', 104, 1686, 116, 'air', depth=1781, turn=10)
    put(farm, 'tulip', 296, 1710, 120)
    put(farm, 'pot_plant', 226, 1776, 130)
    farm.put('gloves', 326, 1796, 104, 'lie')
    put(farm, 'mushroom', 520, 1700, 100)
    farm.put('snail', 620, 1720, 88)


def along_the_track(farm):
    with farm.floor('#b98550'):
        put(farm, 'goose', 760, 1272, 140)
        for k in range(3):
            put(farm, 'chick', 866 + k * 72, 1292 + k % 2 * 10, 76, extra=True)
    put(farm, 'letter_box', 900, 1452, 130)
    put(farm, 'bicycle', 1100, 1530, 210)
    put(farm, 'llama', 620, 1180, 180)


def supper(farm):
    """The long table under the apple tree."""
    def table(farm, x, y):
        width = 640
        for leg in (x - width / 2 + 30, x + width / 2 - 64):
            farm.clay(rounded(leg, y - 130, 34, 134, 8), ['#c98a52', '#8a5430'])
        front = rounded(x - width / 2, y - 176, width, 70, 10)
        farm.fill(front, planks(width, 70, '#e0a05e', 3))
        farm.shade(front, depth=6, blur=6)
        top = polygon([(x - width / 2 + 30, y - 250), (x + width / 2 - 30, y - 250), (x + width / 2 + 12, y - 168),
                       (x - width / 2 - 12, y - 168)])
        farm.fill(top, ['#f7cf96', '#ffe2b4'])
        farm.clay(rounded(x - width / 2 - 14, y - 176, width + 28, 24, 8), ['#ffdca8', '#c98a52'], depth=4, blur=4)
    x, y = 1624, 1740
    long_shadow(farm, rounded(x - 320, y - 250, 640, 130, 10), y)
    farm.draw(table, x, y, depth=1700)
    with farm.floor('#d9a86a'):
        for name, dx, dy, size in (('milk_bottle', -270, -196, 130), ('bread', -170, -206, 136), ('cheese', -54, -200, 130),
                                   ('honey', 82, -204, 126), ('pie', 184, -200, 112), ('bouquet', 262, -204, 140),
                                   ('butter', 16, -160, 88), ('strawberry', 106, -162, 76), ('grapes', 196, -160, 100)):
            farm.put(name, x + dx, y + dy, size, 'shelf', depth=1701 + dy * 0.001)
    farm.put('bee', x + 60, 1400, 76, 'air', depth=1800)


def harvest(farm):
    """All that the fields gave, in one heap. The mouse won't come out before it's eaten."""
    x, y = 1310, 2010

    def wagon(farm, x, y):
        farm.shadow(ellipse(x - 30, y, 370, 34), 0, 0, 14, 0.5)
        straw = union(ellipse(x, y - 190, 320, 110), ellipse(x + 20, y - 230, 230, 110))
        farm.clay(straw, ['#ffe28a', '#c98f34'], depth=12, blur=12)
        for _ in range(160):
            sx, sy = farm.chance.uniform(-290, 290), farm.chance.uniform(-280, -170)
            farm.fill(line([(x + sx, y + sy), (x + sx + farm.chance.uniform(-46, 46), y + sy - farm.chance.uniform(4, 26))], 5),
                      farm.chance.choice(['#fff0a8', '#d9a040']), 0.79)

        def heap(*things):
            for name, dx, rise, size, turn in things:
                farm.put(name, x + dx, y - rise, size, 'shelf', turn=turn, extra=name in ('pumpkin', 'potato'), now=True)
        heap(('pumpkin', 40, 300, 170, 10), ('corn', -84, 330, 150, 0), ('pear', 130, 336, 130, -14), ('melon', 210, 240, 170, 0),
             ('pumpkin', -210, 210, 190, 8), ('pumpkin', 70, 210, 176, -8), ('mouse', -74, 200, 124, 0))
        heap(('potato', -290, 160, 110, 0), ('sweet_potato', -150, 150, 120, 0), ('potato', -30, 150, 100, 60),
             ('peach', 60, 150, 104, 0), ('garlic', 146, 150, 96, 0), ('watermelon', 252, 186, 170, 0))
        box = polygon([(x - 340, y - 180), (x + 340, y - 180), (x + 300, y - 50), (x - 300, y - 50)])
        farm.shadow(box, 0, -6, 7, 0.35)
        farm.fill(box, planks(680, 130, '#e0a05e', 3))
        farm.shade(box, depth=8, blur=8)
        farm.clay(rounded(x - 354, y - 192, 708, 26, 10), ['#ffdca8', '#c98a52'], depth=4, blur=4)
        for dx in (-210, 210):
            wheel = icon('wooden_wheel', 170)
            farm.lay(wheel, int(x + dx - 85), int(y - 165))
    with farm.floor('#c98a52'):
        farm.draw(wagon, x, y)


def hens(farm):
    put(farm, 'cockerel', 420, 1950, 200, flip=True)
    put(farm, 'hatching_chick', 570, 2000, 112)
    farm.put('egg', 656, 2026, 76, 'shelf')
    farm.put('worm', 560, 1860, 84, 'lie')
    farm.put('feather', 310, 2010, 88, 'lie')
    put(farm, 'dog', 130, 1970, 190, flip=True)
    farm.put('bone', 210, 2036, 90, 'lie')
    farm.put('ladybird', 744, 1850, 76, 'lie')
    put(farm, 'hedgehog', 950, 1690, 116)
    farm.put('grasshopper', 836, 1896, 96, 'shelf')
    farm.put('ant', 850, 2008, 92, 'shelf')
    farm.put('saw', 1560, 1340, 104, 'lie')
    farm.put('hammer', 1450, 1390, 92, 'lie')
    put(farm, 'turkey', 1916, 1950, 200)
    put(farm, 'radio', 1752, 2010, 124)
    farm.put('rose', 1986, 1740, 140)


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=87)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
