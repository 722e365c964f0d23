"""The holiday train is in: everybody has a window seat, and the lost property office is full again."""
import math

from art.editable import EditablePlace
from art.grounds import clouds, sky
from art.paint import glow, grade, stripes, text
from art.props import bench, cloth, crate, stall
from art.rooms import chequered_floor, niche
from art.shapes import ellipse, line, minus, moved, polygon, rounded, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-010', (40, 1130, 1140), 'bicycle suitcase sun long_drum skateboard wall_clock sunflower noodles handbag turtle '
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


def compose():
    station = EditablePlace(shadow='#2f2a5a', seed=101)
    town(station)
    roof(station)
    train(station)
    platform(station)
    with station.floor('#b8a8b8'):
        kiosk(station)
        lost_property(station)
        waiting(station)
        luggage(station)
        street_band(station)
        along_the_edge(station)
    station.settle()
    station.light = lambda image: grade(image, sun=(1670, 260), warmth=0.16, reach=0.34, dusk=0.24, dusk_colour='#2f1a6a',
                                        dusk_from=0.5, dusk_to=1.2)
    return station


# ---- behind the train
def town(station):
    sky(station, ['#58b4f0', '#a9dcf6', '#fff0d0'], 860, sun=(1670, 320), size=160)
    clouds(station, [(300, 330, 250), (900, 300, 210), (1230, 420, 170), (1880, 400, 220)])
    for name, x, size, haze in (('office', 130, 300, 0.22), ('houses', 420, 250, 0.12), ('tower', 700, 340, 0.2),
                                ('pagoda', 980, 300, 0.16), ('school', 1260, 250, 0.12),
                                ('ferris_wheel', 1640, 330, 0.16), ('castle', 1930, 240, 0.14)):
        station.put(name, x, 700, size, 'air', haze=haze)
    station.settle()


def roof(station):
    """Iron beams and a scalloped edge, with what hangs from them."""
    station.fill(rounded(-10, -20, 2068, 130, 0), ['#5f7fb0', '#7f9fcc'])
    for k in range(17):
        pane = rounded(k * 124 + 8, 6, 108, 84, 10)
        station.fill(pane, ['#bfe4f8', '#e4f6ff'])
    edge = union(*(ellipse(k * 128 + 64, 118, 66, 34) for k in range(17)), rounded(-10, 80, 2068, 42, 0))
    station.shadow(edge, -4, 16, 12, 0.4)
    station.clay(edge, ['#ff9a80', '#e0573f'], depth=8, blur=8)
    for x in (210, 1838):
        post = rounded(x - 20, 110, 40, 1120, 12)
        station.shadow(post, -10, 6, 10, 0.35)
        station.clay(post, ['#7f9fcc', '#4a648f'], depth=7, blur=7)
        for side in (-1, 1):
            station.clay(line([(x, 290), (x + side * 70, 210), (x + side * 130, 140)], 18), ['#7f9fcc', '#4a648f'], depth=4,
                         blur=4)
    departures(station, 1020, 230)
    for x in (480, 1470):
        station.string([(x, 120), (x, 200)], 6, '#4a648f')
    station.put('wall_clock', 480, 330, 140, 'hang', now=True)
    station.put('loudhailer', 1470, 296, 110, 'hang', now=True)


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
                 polygon([(1700, top), (1790, top + 4), (1850, top + 26), (1905, top + 74), (1950, top + 150), (1984, top + 240),
                          (2003, top + 330),
                          (2000, top + 400), (1980, bottom), (1700, bottom)]))
    station.shadow(body, -10, 16, 16, 0.45)
    station.fill(body, ['#fff8ea', '#fbe6c6'])
    for y, height, colours in ((top + 250, 120, ['#ff8a70', '#e85a44']), (top + 384, 26, ['#4a9fd8', '#2f78b8'])):
        station.fill(minus(body, union(rounded(-100, top - 20, 2300, y - top + 20, 0), rounded(-100, y + height, 2300, 600, 0))),
                     colours)
    station.shade(body, depth=18, blur=18, dark='#5a3a7a')
    passengers = ('panda', 'lion', None, 'koala', 'fox', 'wolf', None, 'bear')
    for k, name in sorted(enumerate(passengers), key=lambda seat: seat[1] is None):
        x = 120 + k * 205
        if name:
            cabin_window(station, x, top + 140, name)
        else:
            door(station, x, top, bottom)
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


def door(station, x, top, bottom):
    frame = rounded(x - 84, top + 60, 168, bottom - top - 60, 20)
    station.fill(frame, ['#5a6aa0', '#3a4678'])
    inside = rounded(x - 70, top + 76, 140, bottom - top - 76, 14)
    station.fill(inside, ['#ffe6b0', '#ffc98a'])
    for side in (-1, 1):
        leaf = rounded(x + side * 92 - 34, top + 70, 68, bottom - top - 86, 10)
        station.shadow(leaf, -4, 6, 6, 0.35)
        station.clay(leaf, ['#ffb35e', '#f0853e'], depth=6, blur=6)
        station.fill(rounded(x + side * 92 - 20, top + 100, 40, 130, 10), ['#4a6aa8', '#8fc4ec'])


def rails(station):
    station.ridge(lambda x: 690 + 10 * math.sin(x * 0.01), ['#a9d878', '#6fae56', '#6fae56'])
    station.fill(rounded(-10, 1080, 2068, 110, 0), ['#4a4a6a', '#5f5f80'])
    for k in range(11):
        x = 60 + k * 180
        for dx in (0, 74):
            wheel = ellipse(x + dx, 1112, 34)
            station.clay(wheel, ['#8a94b8', '#4a5478'])
            station.clay(ellipse(x + dx, 1112, 12), ['#dfe6f8', '#9aa6c8'])


# ---- the platform
def platform(station):
    chequered_floor(station, 1180, '#f2e6e0', '#dccad0', tile=50, rows=8)
    station.fill(rounded(-10, 1150, 2068, 40, 6), ['#d8c8c4', '#a898a8'])
    station.clay(rounded(-10, 1206, 2068, 26, 4), ['#ffe27a', '#f0b83e'], depth=4, blur=4)


def kiosk(station):
    station.draw(stall, 250, 1590, 430, '小吃', [('bread', -120, 100), ('milk', 0, 92), ('salad', 110, 96)],
                 [('bento', -160, 118), ('bubble_tea', -56, 108), ('rice_ball', 34, 84), ('noodles', 140, 120)],
                 ('#4fa8d8', '#fffaf0'), '#ffb86a')
    station.put('bin', 520, 1600, 116)
    station.put('dove', 560, 1690, 92)


def lost_property(station):
    """A cupboard whose shelves hold what passengers forget."""
    def cupboard(station, x, y):
        width, height = 640, 600
        station.shadow(ellipse(x - 40, y, width * 0.54, 30), 0, 0, 14, 0.5)
        body = rounded(x - width / 2, y - height, width, height, 20)
        station.shadow(body, -8, 12, 12, 0.4)
        station.clay(body, ['#8fd0b8', '#4a9f90'], depth=12, blur=12)
        niche(station, x - width / 2 + 24, y - height + 104, width - 48, height - 126, ('#2f6a64', '#5a9a8c'),
              (y - 340, y - 184, y - 28))
        sign = rounded(x - 200, y - height + 18, 400, 74, 24)
        station.clay(sign, ['#fff8ea', '#ffe6bc'], depth=5, blur=5)
        text(station.image, x, y - height + 54, '失物招领', 56, '#2f7a70')
        with station.floor('#2f6a64'):
            for foot, row in ((y - 337, [('umbrella', -240, 128), ('hat', -100, 118), ('glasses', 14, 96), ('camera', 122, 112),
                                         ('scarf', 240, 108)]),
                              (y - 181, [('phone', -250, 92), ('gloves', -150, 100), ('handbag', -40, 116), ('old_key', 60, 88),
                                         ('watch', 150, 96), ('headphones', 250, 104)]),
                              (y - 25, [('football', -244, 104), ('hiking_boot', -128, 110), ('crown', 0, 108),
                                        ('purse', 116, 96), ('alarm_clock', 234, 112)])):
                for name, dx, size in row:
                    station.put(name, x + dx, foot, size, 'shelf', now=True)
    station.draw(cupboard, 1680, 1700)
    station.put('dog', 1240, 1580, 176)
    with station.floor('#4a9f90'):
        for name, x, size in (('globe', 1470, 112), ('trophy', 1600, 112), ('basket', 1740, 130), ('sunflower', 1890, 136)):
            station.put(name, x, 1106, size, 'shelf', depth=1701)


def waiting(station):
    station.draw(bench, 840, 1480, 330)
    station.put('cat', 730, 1412, 136, 'shelf', depth=1481)
    station.put('newspaper', 840, 1412, 92, 'shelf', depth=1481)
    station.put('teddy', 950, 1412, 124, 'shelf', depth=1481)
    station.put('tea', 640, 1500, 88)


def luggage(station):
    def trolley(station, x, y):
        station.shadow(ellipse(x - 30, y, 240, 26), 0, 0, 12, 0.5)
        station.fill(line([(x + 210, y - 40), (x + 260, y - 230)], 16), '#e0a02e')
        deck = rounded(x - 220, y - 64, 440, 30, 12)
        station.clay(deck, ['#ffd45e', '#e09a2e'], depth=5, blur=5)
        for dx in (-160, 160):
            station.clay(ellipse(x + dx, y - 22, 26), ['#6a7498', '#3a4468'])
            station.clay(ellipse(x + dx, y - 22, 9), ['#dfe6f8', '#9aa6c8'])
    station.draw(trolley, 860, 1780)
    with station.floor('#e09a2e'):
        station.put('suitcase', 730, 1720, 190, 'shelf', depth=1781)
        station.put('briefcase', 880, 1720, 136, 'shelf', depth=1781)
        station.put('parcel', 1000, 1720, 126, 'shelf', depth=1781)
        station.put('violin', 900, 1630, 140, 'shelf', depth=1781.5)
        station.put('parrot', 1010, 1604, 96, 'shelf', depth=1782)
    station.put('mouse', 1180, 1790, 96)


def street_band(station):
    station.draw(cloth, [(70, 1800), (570, 1800), (600, 1900), (10, 1900)], stripes(900, 400, ['#8f7ae6', '#ffe08a'], 11), 5,
                 '#4a3a8a', depth=1790)
    station.put('long_drum', 110, 1850, 150)
    station.put('saxophone', 250, 1870, 160)
    station.put('banjo', 390, 1860, 150)
    station.put('accordion', 520, 1850, 132)
    station.put('top_hat', 320, 1990, 122)
    station.put('coin', 420, 1990, 60, 'lie')
    station.put('microphone', 530, 1980, 112, 'lie')
    station.put('rabbit', 120, 2010, 140)


def along_the_edge(station):
    station.draw(crate, 760, 2010, 260, 112, [('orange', -74, 18, 84, 0), ('pineapple', 4, -6, 130, 10),
                                              ('apple', 76, 18, 84, 0)])
    station.put('school_bag', 980, 1990, 160)
    station.put('map', 1110, 1930, 126, 'lie')
    station.put('skateboard', 1210, 2020, 142)
    station.put('bicycle', 1450, 1920, 230)
    station.put('penguin', 1620, 1980, 150)
    station.put('turtle', 1760, 2020, 112)
    station.put('ice_cream', 1290, 1720, 96)
    station.put('feather', 1500, 2026, 84, 'lie')
    station.put('bouquet', 1880, 1980, 140)
    station.put('ticket', 1330, 2030, 92, 'lie')
    station.put('balloon', 1980, 1860, 140, 'air')
    station.put('traffic_light', 600, 1330, 130)
    station.put('postbox', 1230, 1330, 130)
    station.put('kick_scooter', 1300, 1440, 140)
    station.put('broom', 560, 1490, 170, turn=20)
    station.put('hedgehog', 620, 2034, 100)
    station.put('candy', 1560, 1800, 76, 'lie')
    station.put('baby_bottle', 1096, 1506, 76, 'lie')
    station.put('yoyo', 1290, 1860, 76, 'lie')


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
