"""A birthday in the space station: the cake floats away, and somebody green would like to join in."""
import math

from art.icons import icon
from art.paint import fill, glow, grade, mix, silhouette, text
from art.place import Place
from art.rooms import niche
from art.shapes import blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth, union
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-024', (474, 900, 1100),
          'sloth fish spoon socks pencil juice dice headphones comet hourglass toothbrush cookie cone_light strawberry apple '
          'yoyo'),
]
JIGSAWS = [
    Jigsaw('g2-00-039', '太空生日会', (384, 640, 1280)),
]
WINDOW = 1024, 800, 470     # its middle and radius
LEFT, TOP, RIGHT, BOTTOM = 370, 250, 1678, 1370     # the far wall
WHITE, ORANGE, TEAL = ('#f4f8ff', '#b4c4e4'), ('#ffb05a', '#ea7034'), ('#6fd8d8', '#2f92a8')


def compose():
    station = Place(shadow='#1a1a5a', seed=24)
    outer_space(station)
    hull(station)
    greenhouse(station)
    laboratory(station)
    ceiling(station)
    corners(station)
    greeting(station)
    station.settle()
    party(station)
    drifting(station)
    near(station)
    station.settle()
    station.light = lambda image: grade(image, sun=(1500, 380), warm='#ffc890', warmth=0.12, bloom=0.32, bloom_colour='#fff0c8',
                                        reach=0.3,
                                        dusk=0.42, dusk_colour='#1a1a6a', dusk_from=0.4, dusk_to=1.1)
    return station


# ---- through the window
def outer_space(station):
    station.backdrop(['#15124a', '#2a2a86', '#5a3a9e', '#2a2a7a'], 0, 1400)
    x, y, radius = WINDOW
    for dx, dy, size, colour in ((-220, -260, 130, '#7a5ae0'), (180, 120, 170, '#c05ab8'), (60, -180, 120, '#4a7ae8')):
        glow(station.image, x + dx, y + dy, size, 90, colour, 0.4)
    for _ in range(130):
        angle, reach = station.chance.uniform(0, 6.3), radius * math.sqrt(station.chance.random())
        station.fill(ellipse(x + math.cos(angle) * reach, y + math.sin(angle) * reach, station.chance.uniform(1.5, 5)), '#fff6d8',
                     0.79)
    glow(station.image, x + 350, y - 330, 120, 110, '#fff0b0', 0.85)
    home(station, x - 230, y + 310, 350)
    station.put('moon', x - 250, y - 170, 150, 'air')
    station.put('planet', x + 60, y - 270, 160, 'air')
    station.put('comet', x - 60, y - 90, 130, 'air')
    station.put('satellite', x - 40, y + 80, 140, 'air')
    station.put('rocket', x + 330, y - 50, 156, 'air')
    station.put('ufo', x + 160, y + 70, 230, 'air')
    station.settle()
    # he has brought something
    station.put('alien', x + 230, y + 380, 236, 'air')
    station.put('gift', x + 60, y + 410, 150, 'air', turn=8)
    station.settle()


def home(station, x, y, radius):
    """The earth, its night side away from the sun."""
    glow(station.image, x, y, radius + 14, 34, '#7ac8ff', 0.6)
    globe = ellipse(x, y, radius)
    station.fill(globe, ['#6fd4ff', '#3a96ec', '#2a5ac8'])
    lands = ([(-250, -190), (-150, -270), (-30, -290), (40, -230), (10, -150), (-70, -130), (-90, -50), (-160, -20), (-240, -80)],
             [(-130, 10), (-40, -10), (20, 50), (-10, 150), (-70, 230), (-120, 140)],
             [(110, -260), (210, -230), (290, -130), (250, -70), (170, -110), (120, -170)],
             [(140, -20), (230, -30), (280, 40), (230, 110), (150, 80)], [(70, 170), (150, 180), (130, 250), (60, 240)])
    for land in lands:
        shape = common(polygon(smooth([(x + dx, y + dy) for dx, dy in land])), globe)
        station.shadow(shape, -4, 6, 6, 0.25)
        station.clay(shape, ['#b4f08a', '#4ab86a'], depth=8, blur=8, lit=0.5)
    for dx, dy, wide in ((-120, -180, 150), (60, -120, 170), (180, -190, 110), (-200, 40, 130), (70, 110, 180), (240, 30, 90),
                         (-60, 260, 150)):
        puff = union(*(ellipse(x + dx + k * wide * 0.22, y + dy + k % 2 * 8, wide * (0.2 - abs(k) * 0.04),
                               15 - abs(k) * 3) for k in (-2, -1, 0, 1, 2)))
        puff = common(puff, globe)
        station.shadow(puff, -8, 10, 6, 0.2)
        station.fill(puff, '#ffffff', 0.79)
    night = minus(globe, blurred(ellipse(x + radius * 0.34, y - radius * 0.34, radius * 1.02), 50))
    fill(station.image, night, '#1a1460', 0.7)
    fill(station.image, blurred(minus(globe, moved(globe, -10, 12)), 5), '#e4fbff', 0.7)


# ---- the room
def hull(station):
    x, y, radius = WINDOW
    hole = ellipse(x, y, radius)
    far = minus(rounded(LEFT - 4, TOP - 4, RIGHT - LEFT + 8, BOTTOM - TOP + 8, 0), hole)
    station.fill(far, ['#d9e4f8', '#a8b8e0'])
    ceiling_, floor = ([(0, 0), (2048, 0), (RIGHT, TOP), (LEFT, TOP)], [(LEFT, BOTTOM), (RIGHT, BOTTOM), (2048, 2048), (0, 2048)])
    left, right = ([(0, 0), (LEFT, TOP), (LEFT, BOTTOM), (0, 2048)], [(RIGHT, TOP), (2048, 0), (2048, 2048), (RIGHT, BOTTOM)])
    for wall, columns, rows, colours in ((ceiling_, 6, 2, ('#c4d2f0', '#dfe8fa')), (floor, 7, 4, ('#8fa0d4', '#7486c4')),
                                         (left, 2, 6, ('#a8b8e4', '#96a6da')), (right, 2, 6, ('#dfe8fa', '#c9d6f2'))):
        panels(station, wall, columns, rows, colours)
    for start, end in (((LEFT, TOP), (0, 0)), ((RIGHT, TOP), (2048, 0)), ((LEFT, BOTTOM), (0, 2048)),
                       ((RIGHT, BOTTOM), (2048, 2048))):
        beam = line([start, end], 26, taper=2.6)
        station.shadow(beam, -10, 12, 12, 0.3)
        station.clay(beam, list(WHITE), depth=10, blur=10)
        lamp = line([start, end], 7, taper=2.6)
        fill(station.image, blurred(line([start, end], 22, taper=2.6), 14), '#7af0f0', 0.5)
        station.fill(lamp, '#d9ffff')
    for reach, colours in ((74, WHITE), (34, ORANGE)):
        ring = minus(ellipse(x, y, radius + reach), hole)
        station.shadow(ring, -10, 14, 14, 0.4)
        station.clay(ring, list(colours), depth=9, blur=9)
    for k in range(16):
        angle = math.pi * (k + 0.5) / 8
        station.clay(ellipse(x + math.cos(angle) * (radius + 54), y + math.sin(angle) * (radius + 54), 11),
                     ['#ffffff', '#8a9cc8'], depth=3, blur=3)
    inner = ellipse(x, y, radius - 2)
    fill(station.image, minus(inner, moved(inner, -10, 16)), '#0a0a3a', 0.5)
    shine = minus(ellipse(x, y, radius - 34), ellipse(x - 26, y + 30, radius - 34))
    fill(station.image, blurred(shine, 5), '#ffffff', 0.28)


def panels(station, wall, columns, rows, colours):
    """Padded plates over four corners (upper left, upper right, lower right, lower left)."""
    station.fill(polygon(wall, margin=0), mix(colours[1], '#2a2a6a', 0.35))
    (ax, ay), (bx, by), (cx, cy), (dx, dy) = wall

    def at(u, v):
        v = v ** 1.25 if ay == by and cx - dx > bx - ax else 1 - (1 - v) ** 1.25 if ay == by else v
        return ((ax + (bx - ax) * u) * (1 - v) + (dx + (cx - dx) * u) * v,
                (ay + (by - ay) * u) * (1 - v) + (dy + (cy - dy) * u) * v)
    for row in range(rows):
        for column in range(columns):
            u0, u1, v0, v1 = (column + 0.04) / columns, (column + 0.96) / columns, (row + 0.04) / rows, (row + 0.96) / rows
            plate = polygon([at(u0, v0), at(u1, v0), at(u1, v1), at(u0, v1)])
            tone = mix(colours[0], colours[1], station.chance.random())
            if station.chance.random() < 0.14:
                tone = mix(tone, station.chance.choice(('#ffb070', '#6fe0dc')), 0.55)
            station.clay(plate, [mix(tone, '#ffffff', 0.15), tone], depth=6, blur=7, lit=0.4, dim=0.25)


def cabinet(station, x, y, width, height, colours):
    body = rounded(x, y, width, height, 34)
    station.shadow(body, -14, 18, 16, 0.45)
    station.clay(body, list(colours), depth=12, blur=12)


def greenhouse(station):
    """Rosy light for the vegetables."""
    cabinet(station, 20, 470, 400, 800, WHITE)
    niche(station, 48, 500, 344, 740, ('#d85ab8', '#8a4ac8'), (722, 968, 1214))
    for y in (508, 744, 990):
        station.fill(rounded(70, y, 300, 12, 6), '#ffe0fa')
        glow(station.image, 220, y + 50, 90, 60, '#ffb0f0', 0.55)
    with station.floor('#8a4a9a'):
        stow(station, (('tomato', 104, 690, 104, -16), ('sunflower', 222, 725, 150, 0), ('strawberry', 336, 656, 100, 18),
                       ('carrot', 106, 930, 112, 0), ('cactus', 220, 971, 138, 0), ('mushroom', 334, 950, 100, 14),
                       ('greens', 110, 1217, 116, 0), ('tulip', 224, 1176, 134, -12), ('aubergine', 334, 1206, 110, 10)))


def stow(station, things):
    """What isn't tied to its shelf has begun to drift."""
    for name, x, y, size, turn in things:
        station.put(name, x, y, size, 'hang' if turn else 'shelf', turn=turn)


def laboratory(station):
    cabinet(station, 1628, 470, 400, 800, WHITE)
    niche(station, 1656, 500, 344, 740, ('#2a5a9a', '#3a86b8'), (722, 968, 1214))
    with station.floor('#3a6a9a'):
        stow(station, (('microscope', 1724, 725, 130, 0), ('test_tube', 1836, 664, 108, -14), ('dna', 1936, 716, 116, 12),
                       ('laptop', 1736, 926, 132, -10), ('robot', 1888, 971, 150, 0),
                       ('telephone', 1718, 1217, 112, 0), ('hourglass', 1832, 1172, 124, 16), ('radio', 1934, 1206, 116, -8)))


def ceiling(station):
    for x0, x1 in ((590, 880), (1160, 1450)):
        lamp = polygon([(x0, 60), (x1, 60), (x1 - (x1 - 1024) * 0.16, 170), (x0 - (x0 - 1024) * 0.16, 170)])
        fill(station.image, blurred(lamp, 30), '#fff3c0', 0.7)
        station.clay(lamp, ['#ffffff', '#fff0c4'], depth=5, blur=5, dim=0.15)
    # whoever lives on the ceiling has everything there
    with station.floor('#c4d2f0'):
        station.put('sloth', 1024, 236, 190, 'hang')
        station.put('sofa', 446, 204, 186, 'hang', turn=180)
        station.put('pot_plant', 1600, 180, 150, 'hang', turn=180)
        station.put('books', 270, 150, 116, 'hang', turn=180)
        station.put('television', 1752, 160, 116, 'hang', turn=180)


def greeting(station):
    """Paper on a string, which hangs as it likes."""
    def at(t):
        return 400 + 1248 * t, 330 + 70 * math.sin(t * math.pi * 2.4 + 0.5)
    station.string([at(k / 40) for k in range(41)], 5, '#fff6e4')
    for k in range(12):
        (x, y), colour = at((k + 0.5) / 12), ('#ff8a74', '#ffcf4a', '#5cc4ec', '#8bd95f', '#ff9ac0')[k % 5]
        if k not in (4, 5, 6, 7):
            flag = polygon([(x - 26, y), (x + 26, y), (x + 8, y + 58)])
            station.shadow(flag, -12, 18, 8, 0.3)
            station.clay(flag, [mix(colour, '#ffffff', 0.25), colour], depth=4, blur=4)
            continue
        disc = ellipse(x, y + 40, 50)
        station.shadow(disc, -14, 20, 9, 0.35)
        station.clay(disc, [mix(colour, '#ffffff', 0.25), colour], depth=7, blur=7)
        text(station.image, x, y + 40, '生日快乐'[k - 4], 66, '#ffffff', outline=3, outline_colour=mix(colour, '#6a2a4a', 0.5))


def handrail(station, x, y, width):
    for end in (x - width / 2 + 12, x + width / 2 - 12):
        station.clay(rounded(end - 9, y - 6, 18, 34, 6), ['#ffffff', '#a4b4d8'], depth=3, blur=3)
    bar = rounded(x - width / 2, y - 12, width, 20, 10)
    station.shadow(bar, -8, 20, 7, 0.35)
    station.clay(bar, ['#ffe27a', '#f0a02e'], depth=4, blur=4)


def corners(station):
    for x, y, width in ((220, 400, 250), (1828, 400, 250), (590, 1340, 130), (1450, 1340, 130)):
        handrail(station, x, y, width)
    for name, x, y, size in (('wall_clock', 468, 420, 116), ('cone_light', 1580, 410, 104), ('extinguisher', 470, 1330, 136),
                             ('headphones', 1576, 1330, 116), ('calendar', 1800, 330, 124), ('magnet', 1950, 310, 100)):
        station.put(name, x, y, size, 'hang')


# ---- weightless
def afloat(station, name, x, y, size, turn=0, flip=False):
    """Its soft shadow falls far behind it."""
    def lay():
        picture = icon(name, size, turn, flip)
        shape = silhouette(picture, x - picture.width / 2, y - picture.height)
        station.shadow(shape, -size * 0.22, size * 0.36, size * 0.11, 0.3)
        station.put(name, x, y, size, 'air', turn=turn, flip=flip, now=True)
    station.at(y, lay)


def drops(station, spots, colour):
    for x, y, size in spots:
        drop = ellipse(x, y, size, size * 0.92)
        station.shadow(drop, -size * 0.5, size * 0.9, size * 0.4, 0.3)
        station.clay(drop, [mix(colour, '#ffffff', 0.45), colour], lit=0.8, depth=size * 0.25, blur=size * 0.2)
        station.fill(ellipse(x + size * 0.35, y - size * 0.4, size * 0.18), '#ffffff', 0.79)


def astronaut(station, x, y, size, head, colour, arms, legs):
    """A swimmer in the air; x, y is the middle of the chest, arms and legs end at offsets in sizes."""
    suit = ['#ffffff', '#c4cfec']
    body = rounded(x - size * 0.27, y - size * 0.3, size * 0.54, size * 0.62, size * 0.2)
    limbs = []
    for side, (dx, dy) in zip((-1, 1), arms):
        limbs.append((line(smooth([(x + side * size * 0.2, y - size * 0.16),
                                   (x + (side * 0.2 + dx) * size * 0.6, y + (dy * 0.5 - 0.02) * size),
                                   (x + dx * size, y + dy * size)], 10, closed=False), size * 0.17), (dx, dy)))
    for side, (dx, dy) in zip((-1, 1), legs):
        limbs.append((line(smooth([(x + side * size * 0.13, y + size * 0.22),
                                   (x + (side * 0.13 + dx) * size * 0.6, y + (0.24 + dy) * 0.5 * size),
                                   (x + dx * size, y + dy * size)], 10, closed=False), size * 0.2), (dx, dy)))
    station.shadow(union(body, *(limb for limb, _ in limbs)), -size * 0.2, size * 0.34, size * 0.1, 0.32)
    pack = rounded(x - size * 0.34, y - size * 0.34, size * 0.68, size * 0.5, size * 0.12)
    station.clay(pack, [mix(colour, '#ffffff', 0.2), colour])
    for k, (limb, (dx, dy)) in enumerate(limbs):
        station.clay(limb, suit, depth=size * 0.04, blur=size * 0.04)
        end = ellipse(x + dx * size, y + dy * size, size * (0.1 if k < 2 else 0.12))
        station.clay(end, [mix(colour, '#ffffff', 0.3), colour], depth=size * 0.03, blur=size * 0.03)
    station.clay(body, suit, depth=size * 0.06, blur=size * 0.06)
    station.clay(rounded(x - size * 0.15, y - size * 0.02, size * 0.3, size * 0.16, size * 0.04),
                 [mix(colour, '#ffffff', 0.3), colour],
                 depth=size * 0.02, blur=size * 0.02)
    for k, button in enumerate(('#ff6b5c', '#ffe27a', '#7fe0a0')):
        station.fill(ellipse(x - size * 0.08 + k * size * 0.08, y + size * 0.06, size * 0.026), button)
    station.clay(ellipse(x, y - size * 0.3, size * 0.27, size * 0.09), [mix(colour, '#ffffff', 0.4), colour], depth=4, blur=4)
    station.put(head, x, y - size * 0.24, size * 0.62, 'air', now=True)


def party(station):
    afloat(station, 'cake', 1040, 1560, 250, turn=9)
    station.at(1561, lambda: drops(station, ((900, 1372, 12), (1186, 1350, 15), (1160, 1420, 9)), '#ffd0e0'))
    station.draw(astronaut, 640, 1560, 300, 'fox', '#ff8a5a', ((-0.62, 0.1), (0.72, -0.22)), ((-0.52, 0.72), (0.02, 0.86)))
    station.draw(astronaut, 1420, 1600, 310, 'panda', '#3fb0c8', ((-0.68, -0.3), (0.6, 0.22)), ((0.05, 0.86), (0.6, 0.66)))
    station.draw(astronaut, 1010, 1806, 280, 'koala', '#a07af0', ((-0.5, -0.42), (0.56, -0.42)), ((-0.36, 0.68), (0.34, 0.7)))


def drifting(station):
    for name, x, y, size, turn in (('popper', 820, 1480, 120, 12), ('balloon', 230, 350, 136, -10), ('juice', 1240, 1500, 112, -24),
                                   ('candy', 1180, 1700, 104, 0), ('pizza', 850, 1720, 120, 14), ('spoon', 1260, 1840, 104, 0),
                                   ('banana', 400, 1640, 120, 30), ('guitar', 250, 1620, 210, 16), ('yoyo', 720, 1880, 92, 0),
                                   ('toothbrush', 400, 1790, 112, 0), ('fish', 1660, 1500, 120, 14), ('cat', 1800, 1620, 190, -16),
                                   ('socks', 1920, 1440, 116, 12), ('pencil', 1640, 1790, 110, 0), ('dice', 100, 1400, 104, 10),
                                   ('duck', 560, 1950, 130, 10), ('wrench', 1290, 2000, 116, 0), ('apple', 1530, 1960, 96, -12),
                                   ('cookie', 820, 2010, 104, 0), ('red_book', 1420, 2036, 116, 16), ('glasses', 1650, 1900, 112,
                                                                                                      10),
                                   ('burger', 470, 1476, 112, -12), ('gloves', 1960, 1700, 110, 0),
                                   ('roller_skate', 84, 1650, 120, -20), ('love_letter', 1730, 1370, 104, 14),
                                   ('trainer', 190, 2034, 112, 12), ('pear', 1010, 2040, 92, -10), ('crayon', 670, 2036, 92, 0)):
        afloat(station, name, x, y, size, turn)
    station.at(1501, lambda: drops(station, ((1290, 1380, 20), (1330, 1350, 13), (1318, 1408, 9)), '#ffa03a'))


def near(station):
    afloat(station, 'teddy', 130, 1900, 200, turn=-18)
    afloat(station, 'camera', 330, 1960, 130, turn=12)
    afloat(station, 'helmet', 1760, 1960, 160, turn=-10)
    afloat(station, 'squirrel', 1940, 1880, 170, turn=14)


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=86)
    save_jigsaws(out, place.light(place.image), JIGSAWS)
