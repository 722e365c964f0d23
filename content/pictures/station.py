"""The holiday train is in: everybody has a window seat, and the lost property office is full again."""
from art.editable import EditablePlace
from art.grounds import clouds, hill, sky, trees
from art.paint import glow, grade, mix, planks, text
from art.props import bench, crate, stall
from art.rooms import chequered_floor, niche, rug
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save
from pictures._light import lit, shaft

LEVELS = [
    Level('g1-00-010', (0, 1120, 1130), 'bicycle suitcase sun long_drum skateboard wall_clock sunflower noodles handbag turtle '
                                         'microphone'),
    Level('g1-00-033', (1120, 1060, 900), 'saxophone penguin violin bouquet umbrella top_hat hat monkey crown scarf bubble_tea '
                                          'headphones gloves ice_cream watch parrot newspaper phone ticket tea old_key apple coin'),
]
JIGSAWS = [
    Jigsaw('g2-00-028', '列车进站啦', (32, 512, 1280)),
]
DIFFERENCES = [
    Twins('g3-00-023', '站台上的行李', (0, 1088, 1500),
          gone='coin tea', other='apple=lemon rice_ball=dumpling', colour='teddy=200 accordion=200',
          mirrored='dog saxophone', turned='map=35', shifted='traffic_light=60,0'),
]
EDGE = 1232         # where the platform begins
SUN = (1900, -100)  # its beams spread from here


def compose():
    station = EditablePlace(shadow='#2f2a5a', seed=101)
    town(station)
    train(station)
    roof(station)
    platform(station)
    with station.floor('#b8a8b8'):
        kiosk(station)
        lost_property(station)
        waiting(station)
        luggage(station)
        street_band(station)
        reunion(station)
    station.settle()
    station.light = lambda image: grade(lit(image, '#dad0f2', SUNSHINE), sun=(1670, 260), warmth=0.18, bloom=0.26, reach=0.36,
                                        dusk=0.22, dusk_colour='#2f1a6a', dusk_from=0.5, dusk_to=1.2)
    return station


def sunbeam(k, top, bottom):
    """Where the sun comes through the roof's k-th pane: between two heights, as corners."""
    def at(x, y):
        return SUN[0] + (x - SUN[0]) * (y - SUN[1]) / (EDGE - SUN[1]), y
    left = k * 262 - 60
    return [at(left, top), at(left + 136, top), at(left + 136, bottom), at(left, bottom)]


SUNSHINE = [shaft([(-400, -400), (2448, -400), (2448, EDGE - 60), (-400, EDGE - 60)], 1, '#e4e4e4', 60),  # the open sky
            *(shaft(sunbeam(k, EDGE - 100, 2200), 0.8, '#fff0cc', 22) for k in range(10))]


# ---- behind the train
def town(station):
    sky(station, ['#4fa6ea', '#a4daf4', '#ffe9c4', '#ffd9a8'], 860, sun=(1670, 350), size=170)
    clouds(station, [(400, 420, 260), (560, 460, 190), (1330, 440, 200), (1960, 470, 230)])
    hill(station, 560, 26, 0.6, 0.0036, ['#b4d4cc', '#a0cdb0'])
    station.put('castle', 1910, 610, 210, 'air', haze=0.3)
    station.put('tower', 800, 640, 300, 'air', haze=0.26)
    station.put('office', 330, 690, 260, 'air', haze=0.24)
    station.put('pagoda', 1090, 660, 250, 'air', haze=0.2)
    station.put('ferris_wheel', 1470, 670, 310, 'air', haze=0.18)
    station.settle()
    near = hill(station, 610, 10, 2, 0.006, ['#a9d878', '#6fae56', '#6fae56'])
    station.put('houses', 560, 660, 190, 'air', haze=0.08)
    station.put('school', 1270, 660, 190, 'air', haze=0.08)
    station.settle()
    for x0, x1, count in ((-20, 450, 6), (660, 1160, 6), (1380, 1640, 4), (1780, 2060, 4)):
        trees(station, near, x0, x1, count, 110, 0.1)


def roof(station):
    """Timber and glass over the platform, and what hangs from them."""
    station.fill(rounded(-10, -20, 2068, 150, 0), planks(2068, 150, '#d99a6c', 9, seed=3))
    for k in range(-1, 10):
        pane = polygon([(1024 + (k * 262 + x - 1154) * spread, y) for x, y, spread in
                        ((0, 112, 1), (136, 112, 1), (136, -20, 1.26), (0, -20, 1.26))])
        station.fill(grown(pane, 9), ['#fff4e0', '#e0b48c'])
        station.fill(pane, ['#7fc4f0', '#e4f6ff'])
        station.fill(minus(pane, moved(pane, -7, 6)), '#6a4a7a', 0.35)
    edge = union(*(ellipse(k * 128 + 64, 118, 66, 34) for k in range(17)), rounded(-10, 84, 2068, 38, 0))
    station.shadow(edge, -4, 16, 12, 0.4)
    station.clay(edge, ['#ff9a80', '#e0573f'], depth=8, blur=8)
    for x in (222, 2016):
        post = rounded(x - 20, 110, 40, 1130, 12)
        station.shadow(post, -16, 6, 12, 0.35)
        station.clay(post, ['#7f9fcc', '#4a648f'], depth=7, blur=7)
        for side in (-1, 1):
            arm = line(smooth([(x, 310), (x + side * 44, 226), (x + side * 130, 146)], closed=False), 18)
            station.clay(arm, ['#7f9fcc', '#4a648f'], depth=4, blur=4)
    for x, blossom in ((80, '#ff8fb4'), (364, '#ffd45e'), (1874, '#ff8fb4')):
        flower_basket(station, x, 350, blossom)
    departures(station, 1020, 230)
    for x in (560, 1400):
        station.string([(x, 120), (x, 224)], 6, '#4a648f')
    station.put('wall_clock', 560, 330, 140, 'hang', now=True)
    station.put('loudhailer', 1400, 296, 110, 'hang', now=True)


def flower_basket(station, x, y, blossom):
    for side in (-1, 1):
        station.string([(x, 130), (x + side * 56, y - 70)], 4, '#6a5a7a')
    station.clay(common(ellipse(x, y - 62, 66, 62), rounded(x - 80, y - 66, 160, 90, 0)), ['#d99a5c', '#8a5430'], depth=6, blur=6)
    leaves = [(-62, -66, 30), (-34, -92, 36), (4, -102, 38), (40, -90, 36), (64, -64, 28), (-20, -64, 34), (26, -62, 34),
              (-70, -42, 18), (72, -40, 16)]
    station.clay(union(*(ellipse(x + dx, y + dy, size) for dx, dy, size in leaves)), ['#a4dc62', '#4a9a44'], light='#fff7b0',
                 dark='#1b4f5a', dim=0.5, depth=10, blur=9)
    for k in range(17):
        dx, dy, size = leaves[k % len(leaves)]
        flower = ellipse(x + dx + station.chance.uniform(-0.5, 0.5) * size, y + dy + station.chance.uniform(-0.6, 0.5) * size, 10)
        station.clay(flower, [mix(blossom, '#ffffff', 0.35), blossom], lit=0.7)


def departures(station, x, y):
    for side in (-190, 190):
        station.string([(x + side, 110), (x + side, y - 70)], 8, '#4a648f')
    board = rounded(x - 300, y - 82, 600, 210, 18)
    station.shadow(board, -8, 14, 10, 0.4)
    station.clay(board, ['#3a4678', '#242c56'], depth=8, blur=8)
    for k, (place, time, track) in enumerate((('海边', '9:20', '1'), ('森林', '9:45', '2'), ('雪山', '10:10', '3'))):
        row = y - 44 + k * 62
        station.fill(rounded(x - 276, row - 26, 552, 52, 8), '#2a3468')
        text(station.image, x - 190, row, place, 44, '#ffd45e')
        text(station.image, x + 30, row, time, 44, '#e8f4ff')
        text(station.image, x + 216, row, track, 44, '#8fe07a')


# ---- the train
def train(station):
    top, bottom = 640, 1090
    rails(station)
    body = union(rounded(-60, top, 1770, bottom - top, 0),
                 polygon(smooth([(1700, top), (1790, top + 4), (1876, top + 46), (1950, top + 150), (1992, top + 280),
                                 (2003, top + 390), (1980, bottom)], closed=False) + [(1700, bottom)]))
    station.shadow(body, -10, 16, 16, 0.45)
    station.fill(body, ['#fff8ea', '#fbe6c6'])
    for y, height, colours in ((top + 250, 120, ['#ff8a70', '#e85a44']), (top + 384, 26, ['#4a9fd8', '#2f78b8'])):
        station.fill(minus(body, union(rounded(-100, top - 20, 2300, y - top + 20, 0), rounded(-100, y + height, 2300, 600, 0))),
                     colours)
    station.shade(body, depth=18, blur=18, dark='#5a3a7a')
    station.fill(common(body, blurred(rounded(-100, top + 16, 2300, 22, 11), 5)), '#ffffff', 0.7)
    for x, wide in ((420, 90), (540, 30), (1120, 130), (1600, 40), (1660, 110)):
        shine = polygon([(x + 150, top), (x + 150 + wide, top), (x + wide - 60, bottom), (x - 60, bottom)])
        station.fill(common(body, shine), '#ffffff', 0.14)
    passengers = ('panda', 'lion', None, 'koala', 'fox', 'wolf', None, 'bear')
    for k, name in sorted(enumerate(passengers), key=lambda seat: seat[1] is None):
        x = 120 + k * 205
        if name:
            cabin_window(station, x, top + 140, name)
        else:
            door(station, x, top, bottom, *(('flamingo', 4, 190) if k == 2 else ('elephant', -30, 230)))
    glass = polygon([(1770, top + 46), (1850, top + 60), (1945, top + 200), (1770, top + 200)])
    station.fill(glass, ['#4a6aa8', '#8fc4ec'])
    station.put('monkey', 1820, top + 206, 116, 'air', now=True)
    station.fill(minus(glass, moved(glass, -10, 10)), '#ffffff', 0.3)
    glow(station.image, 1975, top + 330, 14, 18, '#fff2a0', 0.9)
    station.clay(ellipse(1968, top + 330, 20), ['#fff8d0', '#ffd45e'])


def cabin_window(station, x, y, passenger):
    pane = rounded(x - 82, y - 70, 164, 150, 26)
    station.fill(pane, ['#4a6aa8', '#8fc4ec'])
    station.put(passenger, x, y + 96, 138, 'air', now=True)
    station.fill(rounded(x - 92, y + 80, 184, 29, 0, margin=0), ['#fdeccf', '#fcead0'])
    station.fill(minus(rounded(x - 92, y - 80, 184, 170, 34), rounded(x - 78, y - 66, 156, 142, 24)), ['#ffffff', '#e0cfb8'])
    station.fill(polygon([(x + 10, y - 64), (x + 44, y - 64), (x - 20, y + 74), (x - 54, y + 74)]), '#ffffff', 0.16)


def door(station, x, top, bottom, passenger, dx, size):
    """An open door, and who squeezes through it."""
    frame = rounded(x - 84, top + 60, 168, bottom - top - 60, 20)
    station.fill(frame, ['#5a6aa0', '#3a4678'])
    inside = rounded(x - 70, top + 76, 140, bottom - top - 76, 14)
    station.fill(inside, ['#ffe6b0', '#ffc98a'])
    station.fill(minus(inside, moved(inside, -12, 16)), '#8a4a4a', 0.35)
    for side in (-1, 1):
        leaf = rounded(x + side * 92 - 34, top + 70, 68, bottom - top - 86, 10)
        station.shadow(leaf, -4, 6, 6, 0.35)
        station.clay(leaf, ['#ffb35e', '#f0853e'], depth=6, blur=6)
        station.fill(rounded(x + side * 92 - 20, top + 100, 40, 130, 10), ['#4a6aa8', '#8fc4ec'])
        if side < 0:
            station.put(passenger, x + dx, bottom - 4, size, 'shelf', now=True)


def rails(station):
    station.fill(rounded(-10, 1080, 2068, 110, 0), ['#4a4a6a', '#5f5f80'])
    for k in range(11):
        x = 60 + k * 180
        for dx in (0, 74):
            wheel = ellipse(x + dx, 1112, 34)
            station.clay(wheel, ['#8a94b8', '#4a5478'])
            station.clay(ellipse(x + dx, 1112, 12), ['#dfe6f8', '#9aa6c8'])


# ---- the platform
def platform(station):
    """It lies in the roof's shade, but for the stripes of sun between the timbers."""
    chequered_floor(station, 1180, '#e6d8e4', '#cdbcd6', tile=100, rows=8)
    for k in range(10):
        station.fill(blurred(polygon(sunbeam(k, EDGE, 2060)), 5), '#ffe4a6', 0.66)
    station.fill(rounded(-10, 1150, 2068, 40, 6), ['#d8c8c4', '#a898a8'])
    station.clay(rounded(-10, 1206, 2068, 26, 4), ['#ffe27a', '#f0b83e'], depth=4, blur=4)


def kiosk(station):
    station.draw(stall, 250, 1580, 430, '小吃', [('bread', -120, 100), ('milk', 0, 92), ('salad', 110, 96)],
                 [('bento', -160, 118), ('bubble_tea', -56, 108), ('rice_ball', 34, 84), ('noodles', 140, 120)],
                 ('#4fa8d8', '#fffaf0'), '#ffb86a')

    def high_table(station, x, y):
        station.shadow(ellipse(x - 16, y - 4, 62, 16), 0, 0, 8, 0.5)
        station.clay(rounded(x - 9, y - 130, 18, 126, 6), ['#8a94b8', '#4a5478'])
        station.clay(ellipse(x, y - 6, 46, 13), ['#8a94b8', '#4a5478'], depth=3, blur=3)
        station.fill(ellipse(x, y - 128, 92, 26), '#a8603a')
        station.clay(ellipse(x, y - 138, 92, 26), ['#ffe2b4', '#e8ac72'], depth=4, blur=4)
    station.draw(high_table, 600, 1560)
    station.put('tea', 550, 1426, 88, 'shelf', depth=1561)
    station.put('ice_cream', 646, 1426, 96, 'shelf', depth=1561)
    station.put('beaver', 726, 1568, 140)


def lost_property(station):
    """A cupboard whose shelves hold what passengers forget."""
    def cupboard(station, x, y):
        width, height = 640, 600
        station.shadow(ellipse(x - 40, y, width * 0.54, 30), 0, 0, 14, 0.5)
        body = rounded(x - width / 2, y - height, width, height, 20)
        station.shadow(body, -14, 12, 14, 0.4)
        station.clay(body, ['#8fd0b8', '#4a9f90'], depth=12, blur=12)
        niche(station, x - width / 2 + 24, y - height + 104, width - 48, height - 126, ('#2f6a64', '#5a9a8c'),
              (y - 340, y - 184, y - 28))
        for row in (y - 440, y - 290, y - 134):
            glow(station.image, x, row, 130, 90, '#ffdf9a', 0.3)
        sign = rounded(x - 200, y - height + 18, 400, 74, 24)
        station.clay(sign, ['#fff8ea', '#ffe6bc'], depth=5, blur=5)
        text(station.image, x, y - height + 54, '失物招领', 56, '#2f7a70')
        with station.floor('#2f6a64'):
            for foot, row in ((y - 337, [('umbrella', -236, 128, 0), ('hat', -114, 118, 8), ('glasses', 2, 92, 0),
                                         ('camera', 116, 116, 0), ('scarf', 236, 112, 0)]),
                              (y - 181, [('headphones', -244, 108, 0), ('gloves', -142, 104, 0), ('handbag', -30, 120, 0),
                                         ('old_key', 74, 92, 40), ('watch', 164, 100, 0), ('phone', 256, 92, -10)]),
                              (y - 25, [('hiking_boot', -240, 112, 0), ('football', -124, 100, 0), ('crown', -6, 112, 0),
                                        ('purse', 114, 98, 0), ('alarm_clock', 234, 114, 8)])):
                for name, dx, size, turn in row:
                    station.put(name, x + dx, foot, size, 'shelf', turn=turn, now=True)
    station.draw(cupboard, 1710, 1690)
    with station.floor('#4a9f90'):
        for name, x, size in (('globe', 1484, 120), ('trophy', 1578, 104), ('basket', 1760, 136), ('sunflower', 1874, 150)):
            station.put(name, x, 1096, size, 'shelf', depth=1701)


def waiting(station):
    station.draw(bench, 960, 1430, 340)
    station.put('cat', 850, 1362, 140, 'shelf', depth=1431)
    station.put('newspaper', 960, 1362, 92, 'shelf', depth=1431)
    station.put('teddy', 1070, 1362, 130, 'shelf', depth=1431)
    station.draw(signal_post, 690, 1340)
    station.put('traffic_light', 736, 1304, 134, 'air', depth=1341)
    station.put('postbox', 1280, 1370, 140)
    station.put('kick_scooter', 1220, 1420, 150)
    station.put('skateboard', 950, 1462, 150, turn=-42)


def signal_post(station, x, y):
    """Its arm is long enough for a light that hangs a little further along."""
    station.shadow(ellipse(x - 8, y - 3, 26, 8), 0, 0, 5, 0.5)
    for bar in (rounded(x - 6, y - 186, 12, 184, 6), rounded(x - 6, y - 186, 150, 12, 6), rounded(x - 18, y - 10, 36, 12, 6)):
        station.clay(bar, ['#8a94b8', '#4a5478'], depth=3, blur=3)


def luggage(station):
    """The mouse has braked for the turtle; the luggage hasn't."""
    def trolley(station, x, y):
        station.shadow(ellipse(x - 30, y, 250, 28), 0, 0, 12, 0.5)
        station.fill(line([(x + 216, y - 40), (x + 252, y - 190)], 16), '#e0a02e')
        station.fill(line([(x + 236, y - 190), (x + 276, y - 186)], 18), '#e0573f')
        deck = rounded(x - 230, y - 66, 460, 32, 12)
        station.clay(deck, ['#ffd45e', '#e09a2e'], depth=5, blur=5)
        for dx in (-160, 160):
            station.clay(ellipse(x + dx, y - 22, 28), ['#6a7498', '#3a4468'])
            station.clay(ellipse(x + dx, y - 22, 10), ['#dfe6f8', '#9aa6c8'])
    x, y = 1150, 1830
    station.draw(trolley, x, y)
    with station.floor('#e09a2e'):
        for name, dx, rise, size, turn in (('guitar', 150, 130, 210, 30), ('gift', 30, 190, 116, 0), ('briefcase', 130, 62, 156, 0),
                                           ('parcel', -14, 62, 146, 6), ('violin', 96, 168, 150, -30), ('parrot', -56, 196, 110, 0),
                                           ('suitcase', -186, 30, 195, 24)):
            station.put(name, x + dx, y - rise, size, 'shelf', depth=y + 1, turn=turn)
    station.put('mouse', x + 320, y + 6, 120)
    station.put('turtle', 776, 1812, 120)
    station.put('school_bag', 990, 1990, 160, turn=34)
    station.put('map', 1120, 1960, 126, 'lie', turn=-12)
    station.put('yoyo', 1090, 2036, 78, 'lie')
    station.draw(crate, 1300, 2020, 250, 108, [('orange', -72, 18, 84, 0), ('pineapple', 4, -6, 130, 10), ('apple', 74, 18, 84, 0)])
    station.put('ticket', 1826, 2002, 92, 'lie', turn=14)


def street_band(station):
    """Three musicians on a round rug, and who stands around them."""
    x, y = 410, 1810
    station.draw(rug, x, y, 660, 200, ('#6a52c8', '#ffe08a', '#8f7ae6', '#8f7ae6', '#ffe08a', '#8f7ae6'), depth=1600)
    station.at(y - 19, lambda: station.fill(line([(x - 68, y - 160), (x - 68, y + 6)], 8), '#4a5478'))
    with station.floor('#6a52c8'):
        station.put('rabbit', x - 270, y - 20, 180, flip=True)
        station.put('long_drum', x - 190, y + 20, 140)
        station.put('poodle', x + 78, y - 20, 200)
        station.put('microphone', x - 62, y - 100, 104, 'air', depth=y - 18)
        station.put('goat', x + 250, y - 20, 180)
        station.put('accordion', x + 176, y + 6, 130)
        station.put('saxophone', x - 90, y + 80, 150)
    station.put('top_hat', 376, 2020, 126)
    station.put('coin', 502, 1968, 82, 'lie')
    station.put('duck', 640, 2036, 124)
    station.put('dog', 810, 2022, 180)
    station.put('hedgehog', 100, 1930, 116, flip=True)
    station.put('goose', 220, 2030, 150, flip=True)
    for k in range(2):
        station.put('chick', 60 + k * 78, 2030 - k * 8, 76, extra=True, flip=True)


def reunion(station):
    """Somebody has come early, with flowers."""
    station.put('bicycle', 1856, 1930, 250)
    station.put('penguin', 1680, 1996, 172)
    station.put('bouquet', 1546, 1990, 140)
    station.put('balloon', 1978, 1846, 150, 'air')


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=87)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
