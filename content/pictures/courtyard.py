"""Mid-Autumn in a garden courtyard: the moon rabbit has dropped off over the mooncakes, and the mice carry them away."""
import math

from PIL import Image

from art import icons, paint
from art.editable import EditablePlace
from art.grounds import scatter, sky, sparkle
from art.paint import glow, grade, mix, stripes
from art.props import bush, cloth, crate, crown, plate
from art.shapes import (blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, turned,
                        union)
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-020', (590, 60, 1300),
          'owl banjo telescope teapot peacock kite cat black_cat rocket crab lotus deer ladder dragon '
          'sheep'),
]
JIGSAWS = [Jigsaw('g2-00-029', '月兔睡着了', (600, 600, 1150))]
DIFFERENCES = [
    Twins('g3-00-016', '谁偷了月饼', (430, 1100, 1215),
          gone='peach', other='tea=coffee', colour='teapot=200', mirrored='goat badger'),
]
WALL = 1010         # the foot of the white wall
MOON = 1420, 300
TILES = ('#5f86a0', '#2c4a6e')


def compose():
    yard = EditablePlace(shadow='#0c2444', seed=200)
    night(yard)
    garden_wall(yard)
    hall(yard)
    paving(yard)
    terrace(yard)
    pond(yard)
    with yard.floor('#5f8fa0'):
        feast(yard)
        thieves(yard)
        musicians(yard)
        stargazers(yard)
        children(yard)
    osmanthus(yard)
    yard.settle()
    fireflies(yard)
    yard.light = lambda image: grade(image, sun=MOON, warm='#ffd9a0', warmth=0.1, bloom=0.24, bloom_colour='#fff2c4', reach=0.3,
                                     dusk=0.3, dusk_colour='#0d2a66', dusk_from=0.45, dusk_to=1.2)
    return yard


# ---- sky, wall and hall
def night(yard):
    sky(yard, ['#0f3f6e', '#1f6f92', '#58b0ae', '#bfe3c0'], 900)
    for _ in range(120):
        x, y = yard.chance.uniform(0, 2048), yard.chance.uniform(0, 520)
        yard.fill(ellipse(x, y, yard.chance.uniform(1.5, 4)), '#fff6d0', 0.75)
    x, y = MOON
    glow(yard.image, x, y, 300, 130, '#fff0b8', 0.6)
    disc = ellipse(x, y, 236)
    yard.clay(disc, ['#fffbe2', '#ffe9a6', '#ffd489'], dark='#d98a4a', dim=0.35, depth=22, blur=30)
    for dx, dy, radius in ((-96, -84, 44), (62, -132, 26), (116, -20, 52), (-20, 74, 64), (-140, 50, 28), (70, 132, 30)):
        crater = ellipse(x + dx, y + dy, radius, radius * 0.9)
        yard.fill(crater, '#f2c372', 0.5)
        yard.fill(minus(crater, moved(crater, -5, 7)), '#c98a4c', 0.35)
    for x, y, width in ((1180, 470, 330), (1700, 420, 300), (180, 330, 300), (1960, 170, 240)):
        lucky_cloud(yard, x, y, width)


def lucky_cloud(yard, x, y, width):
    """A cloud with curls, as on old porcelain."""
    tone = ['#f3fff4', '#9fd6cf']
    unit = width / 10
    parts = [(-3.2, -0.5, 1.1), (-1.4, -1.3, 1.5), (0.9, -1.7, 1.9), (3.0, -0.7, 1.3)]
    shape = union(*(ellipse(x + dx * unit, y + dy * unit, size * unit) for dx, dy, size in parts),
                  rounded(x - 5 * unit, y - unit * 0.9, 10 * unit, unit * 1.3, unit))
    yard.shadow(shape, -8, 14, 12, 0.3)
    yard.clay(shape, tone, dark='#1f6a8a', dim=0.4)
    for dx, dy, size in parts:
        curl = [(x + dx * unit + math.cos(a) * size * unit * (0.68 - a * 0.055),
                 y + dy * unit + math.sin(a) * size * unit * (0.68 - a * 0.055))
                for a in [k * 0.3 for k in range(32)]]
        yard.fill(line(curl, unit * 0.17), '#5fb0b4', 0.6)


def coping(yard, top_at, x0, x1, height=62, step=40):
    """Grey tiles along the top of a wall; top_at(x) is where the ridge runs."""
    edge = [(x, top_at(x)) for x in range(x0, x1 + 1, 8)]
    roof = polygon(edge + [(x, y + height) for x, y in edge[::-1]])
    yard.shadow(roof, -8, 20, 10, 0.5)
    yard.fill(roof, ['#7fa6ba', '#4a6f90', '#2f5076'])
    for x in range(x0 + step // 2, x1, step):
        y = top_at(x)
        yard.clay(rounded(x - step * 0.24, y + 8, step * 0.48, height - 4, step * 0.24), list(TILES), depth=4, blur=4, lit=0.6,
                  light='#dff6ee')
        yard.clay(ellipse(x, y + height, step * 0.3), ['#8fb4c4', '#41648a'], depth=3, blur=3)
    yard.clay(polygon([(x, y - 8) for x, y in edge] + [(x, y + 16) for x, y in edge[::-1]]), ['#a9cdd4', '#4f7698'], depth=5,
              blur=5)


def garden_wall(yard):
    """White plaster in the moonlight, and the round gate through which the thieves come and go."""
    def top(x):
        return 636 + 34 * math.sin((x - 120) / 1200 * math.pi * 2)
    for x, y, width in ((60, 690, 330), (330, 660, 260), (1010, 690, 300), (1240, 700, 300)):
        bush(yard, x, y + 60, width, 240, ('#5fb08a', '#1f5f6a'))
    body = polygon([(x, top(x) + 40) for x in range(-20, 1441, 20)] + [(1440, WALL), (-20, WALL)])
    yard.fill(body, ['#eaf6ee', '#d3e8ea', '#a9cbdc'])
    stains = paint.noise(yard.width, yard.height, 120, 5).point(lambda v: max(0, min(255, (v - 130) * 3)))
    yard.fill(common(type(body)(stains, 0, 0), body), '#8fbccc', 0.3)
    x, y, radius = 560, 862, 158
    opening = common(ellipse(x, y, radius), rounded(x - 300, 600, 600, WALL - 604, 0, margin=0))
    yard.clay(grown(opening, 22), ['#9fc2cc', '#58809c'], depth=7, blur=7)
    yard.fill(opening, ['#12476a', '#2f8a90', '#9fd8a8'])
    with yard.floor('#2f7a78'):
        bed = common(ellipse(x, y + 184, 230, 92), opening)
        yard.fill(bed, ['#8fd09a', '#3a8a7a'])
        glow(yard.image, x, y + 30, 60, 60, '#fff0b0', 0.5)
        yard.put('rocket', x + 6, y + 128, 172, 'air', turn=45, by='height', now=True)
    yard.fill(minus(opening, moved(opening, -10, 14)), '#0c2444', 0.5)
    for wx, shape in ((190, 'fan'), (960, 'flower')):
        lattice(yard, wx, 836, shape)
    coping(yard, top, -20, 1412)
    yard.clay(rounded(-20, WALL - 30, 1440, 34, 6), ['#8fb0c0', '#527892'], depth=5, blur=5)


def lattice(yard, x, y, shape):
    """A leaking window, as the gardeners call it: light and leaves come through."""
    if shape == 'fan':
        angles = [math.radians(35 + k * 5) for k in range(23)]
        hole = polygon([(x + math.cos(a) * 170, y + 110 - math.sin(a) * 190) for a in angles]
                       + [(x + math.cos(a) * 66, y + 110 - math.sin(a) * 70) for a in reversed(angles)])
    else:
        hole = union(*(ellipse(x + math.cos(k * math.pi / 3) * 52, y + math.sin(k * math.pi / 3) * 52, 50) for k in range(6)))
    yard.clay(grown(hole, 14), ['#9fc2cc', '#58809c'], depth=5, blur=5)
    yard.fill(hole, ['#1f5f7a', '#3f9a8c'])
    bars = [line([(x - 220 + k * 46, y - 130), (x - 90 + k * 46, y + 130)], 9) for k in range(8)]
    bars += [line([(x + 220 - k * 46, y - 130), (x + 90 - k * 46, y + 130)], 9) for k in range(8)]
    yard.fill(common(union(*bars), hole), '#d9ecea')
    yard.fill(minus(hole, moved(hole, -7, 10)), '#0c2444', 0.45)


def hall(yard):
    """The house: its eaves turn up, and everybody is at home."""
    left, right, foot = 1392, 2080, 1046
    yard.shadow(rounded(left + 40, 640, 700, 400, 10), -20, 10, 18, 0.4)
    yard.fill(rounded(left + 30, 660, 720, foot - 660, 6), ['#7a3a3c', '#a04c40', '#7a3438'])
    for k, x in enumerate((1482, 1690, 1898)):
        door = rounded(x, 742, 176, 270, 10)
        glow(yard.image, x + 88, 870, 90, 70, '#ffb84e', 0.4)
        yard.fill(door, ['#fff0b4', '#ffd070', '#ffb050'])
        frames = [rounded(x, 742, 176, 12, 3), rounded(x, 900, 176, 12, 3), rounded(x + 82, 742, 12, 270, 3),
                  rounded(x, 742, 10, 270, 3), rounded(x + 166, 742, 10, 270, 3), rounded(x, 1000, 176, 12, 3)]
        frames += [rounded(x + 10 + column * 42, 754, 7, 150, 2) for column in range(5)]
        frames += [rounded(x, 782 + row * 36, 176, 7, 2) for row in range(4)]
        lattice_work = union(*frames)
        yard.shadow(lattice_work, -4, 5, 3, 0.3, '#8a3a20')
        yard.fill(lattice_work, ['#a84a3c', '#7a2f34'])
    for x in (1436, 1668, 1876):
        column = rounded(x, 690, 34, foot - 690, 10)
        yard.shadow(column, -12, 6, 8, 0.4)
        yard.clay(column, ['#f0705a', '#b83c40'], depth=6, blur=6)
        yard.clay(rounded(x - 9, foot - 26, 52, 30, 9), ['#c9dfe0', '#7f9fb2'], depth=4, blur=4)
    beam = rounded(left + 20, 676, 740, 42, 6)
    yard.clay(beam, ['#3fa79a', '#1f6a7a'], depth=5, blur=5)
    for x in range(1440, 2050, 74):
        yard.clay(ellipse(x, 697, 13), ['#ffe08a', '#e09a3c'], depth=3, blur=3)

    def eave(x):
        turn = max(0, (1560 - x) / 230)
        return 628 - 92 * turn ** 2.2
    low = [(x, eave(x)) for x in range(1322, 2070, 8)]
    high = [(2070, 470), (1560, 470), (1500, 486), (1440, 500)]
    roof = polygon(low + high)
    yard.shadow(roof, -10, 30, 16, 0.55)
    yard.fill(roof, ['#6f98b0', '#41668a', '#2c4c74'])
    for x in range(1350, 2070, 44):
        rise = x + (1700 - x) * 0.16
        y0 = max(476, 500 - (rise - 1440) * 0.2) if rise > 1440 else 500
        yard.clay(line([(rise, y0), (x, eave(x) - 4)], 21), ['#9cc3ce', '#42688e'], depth=4, blur=4, light='#e6fff4', lit=0.6)
    for x in range(1328, 2070, 44):
        yard.clay(ellipse(x, eave(x) + 3, 15), ['#a9cdd4', '#4a7094'], depth=3, blur=3)
    ridge = polygon(smooth([(1400, 512), (1412, 470), (1450, 474), (1520, 452), (2070, 448), (2070, 486), (1520, 490),
                            (1452, 512)], 8))
    yard.clay(ridge, ['#b4d6da', '#4f7698'], depth=6, blur=6)


# ---- the ground
def paving(yard):
    """Blue stones with grass between them, brighter under the moon."""
    top, horizon = WALL, 800
    yard.fill(rounded(-10, top, 2068, 1100, 0), ['#7db3b6', '#5f95a6', '#447891', '#2f5c7e'])
    y, row = top + 4, 0
    while y < yard.height:
        away = y - horizon
        height, width = away * 0.086, away * 0.24
        for k in range(-int(1100 / width) - 2, int(1100 / width) + 3):
            x = 1024 + (k + (0.5 if row % 2 else 0)) * width + yard.chance.uniform(-0.04, 0.04) * width
            stone = rounded(x - width * 0.475, y + height * 0.05, width * 0.95, height * 0.9, height * 0.24)
            yard.fill(stone, mix('#9fd0c8', '#6a9fb6', yard.chance.random()), 0.42)
        y, row = y + height, row + 1
    for x, y, width, colour, shine in ((1250, 1560, 620, '#e9f7c8', 0.34), (1740, 1130, 380, '#ffc06a', 0.5),
                                       (560, 1060, 190, '#c9f0c0', 0.35)):
        paint.fill(yard.image, common(blurred(ellipse(x, y, width, width * 0.3), width * 0.14),
                                      rounded(0, WALL, 2048, 1040, 0, margin=0)),
                   colour, shine)


def pond(yard):
    """The second moon lies in the pond."""
    water = polygon(smooth([(-60, 1500), (160, 1452), (420, 1470), (566, 1560), (560, 1700), (420, 1800), (180, 1840),
                            (-60, 1830)]))
    yard.fill(grown(water, 30), ['#b9d3d0', '#6f95a8'])
    for k in range(46):
        angle = -math.pi * 0.62 + k / 45 * math.pi * 1.24
        x, y = 236 + math.cos(angle) * 342, 1646 + math.sin(angle) * 196
        yard.clay(ellipse(x, y, yard.chance.uniform(22, 34), yard.chance.uniform(16, 23)),
                  [mix('#e3f1ea', '#8fb0bc', yard.chance.random()), '#5f849a'], depth=5, blur=5)
    yard.fill(water, ['#2a7f96', '#1a5580', '#123f6c'])
    yard.fill(minus(water, moved(water, 0, 14)), '#08203c', 0.5)
    moon = ellipse(290, 1650, 118, 54)
    yard.fill(blurred(moon, 3), ['#fffce6', '#ffe08e'], 0.97)
    for k, (dx, wide) in enumerate(((34, 60), (-30, 90), (26, 104), (-44, 70), (20, 64))):
        ripple = smooth([(290 + dx - wide, 1612 + k * 19), (290 + dx, 1607 + k * 19), (290 + dx + wide, 1613 + k * 19)], 8,
                        closed=False)
        yard.fill(line(ripple, 5), '#2a7a92', 0.79)
    sparkle(yard, water, 34, (0.15, 0.4))
    for name, x, y, size in (('lotus', 110, 1590, 120), ('duck', 450, 1600, 112), ('canoe', 130, 1790, 180),
                             ('frog', 430, 1756, 100)):
        yard.put(name, x, y, size, 'float', sunk=0.25 if name == 'canoe' else 0.1)


def terrace(yard):
    for step in range(3):
        slab = rounded(1402 - step * 34, 1034 + step * 34, 720, 44, 10)
        yard.shadow(slab, -8, 14, 9, 0.4)
        yard.clay(slab, ['#f3fbf2', '#a9c9d2'], depth=5, blur=6)


# ---- the story
def moon_rabbit(yard, x, y, size):
    """Asleep on its arms, with a mooncake still under the chin. Drawn, since it must lie."""
    unit = size / 100

    def oval(dx, dy, rx, ry, tone=('#ffffff', '#d6dcf2'), turn=0):
        shape = ellipse(x + dx * unit, y + dy * unit, rx * unit, ry * unit)
        if turn:
            shape = turned(shape, turn)
        yard.clay(shape, list(tone), dark='#5a6ab0', dim=0.4)
        return shape
    yard.shadow(ellipse(x - 4 * unit, y - 2 * unit, 62 * unit, 10 * unit), 0, 0, 9, 0.5)
    oval(44, -30, 9, 9)
    oval(20, -26, 32, 26)
    oval(38, -7, 16, 8)
    oval(-10, -6, 20, 7)
    oval(-12, -55, 30, 8.5, turn=-14)
    oval(-14, -55, 21, 4, ('#ffc2cc', '#f29aae'), turn=-14)
    oval(-26, -24, 26, 21)
    oval(-2, -50, 31, 8.5, turn=-30)
    oval(-4, -50, 21, 4, ('#ffc2cc', '#f29aae'), turn=-30)
    for dx in (-38, -20):
        lid = [(x + (dx + 5 * math.cos(k * math.pi / 10)) * unit, y + (-24 + 3.4 * math.sin(k * math.pi / 10)) * unit)
               for k in range(11)]
        yard.fill(line(lid, 2 * unit), '#5a4a78')
    for dx in (-44, -13):
        yard.fill(blurred(ellipse(x + dx * unit, y - 16 * unit, 5 * unit, 3.4 * unit), 3), '#ff9ab0', 0.7)
    yard.clay(ellipse(x - 29 * unit, y - 17 * unit, 2.8 * unit, 2 * unit), ['#ffa0b4', '#e8708e'], depth=2, blur=2)
    for dx, dy, high in ((-58, -62, 22), (-78, -90, 29), (-104, -126, 38)):
        side = round(high * unit * 1.2)
        snore = Image.new('RGBA', (side, side), (*paint.rgb('#2f6f8a'), 0))
        paint.text(snore, side / 2, side / 2, '呼', high * unit * 0.8, '#fff6d0', icons.SENTENCE, outline=5, outline_colour='#2f6f8a')
        yard.lay(snore, round(x + dx * unit - side / 2), round(y + dy * unit - side / 2))


def feast(yard):
    x, y = 1090, 1540

    def table(yard, x, y):
        yard.shadow(ellipse(x - 30, y + 76, 400, 70), 0, 0, 18, 0.55)
        for dx in (-210, 210):
            leg = [(-60, -30), (60, -30), (40, 30), (58, 104), (-58, 104), (-40, 30)]
            yard.clay(polygon(smooth([(x + dx + px, y + py) for px, py in leg], 6)), ['#a9c8cc', '#5a809a'], depth=8, blur=8)
        top = ellipse(x, y - 50, 430, 136)
        yard.clay(moved(top, 0, 36), ['#8fb2c0', '#456c8c'], depth=8, blur=8)
        yard.clay(top, ['#f4fbf0', '#c3dcdb'], depth=12, blur=14)
        yard.fill(minus(ellipse(x, y - 52, 396, 122), ellipse(x, y - 52, 384, 116)), '#7fb0b8', 0.7)
    yard.draw(table, x, y, depth=y - 60)
    with yard.floor('#c0dada'):
        yard.draw(plate, x - 270, y - 70, 210, depth=y - 50)
        for dx, dy, order in ((-272, -84, 0), (-312, -54, 1), (-230, -54, 2)):
            yard.put('mooncake', x + dx, y + dy + 12, 90, 'shelf', extra=True, depth=y - 49 + order)
        yard.put('teapot', x - 158, y - 104, 150, 'shelf', depth=y - 50)
        yard.put('candle', x + 62, y - 126, 110, 'shelf', depth=y - 51)
        yard.put('grapes', x + 170, y - 114, 112, 'shelf', depth=y - 51)
        yard.put('peach', x + 270, y - 100, 100, 'shelf', depth=y - 50)
        yard.put('tea', x - 110, y + 40, 98, 'shelf', depth=y - 20)
        yard.put('pear', x + 346, y - 40, 96, 'shelf', depth=y - 20)
    yard.at(y - 15, lambda: moon_rabbit(yard, x + 140, y + 40, 262))
    for name, sx, sy, size, flip in (('goat', 660, 1772, 146, True), ('badger', 1530, 1730, 146, False)):
        yard.draw(stool, sx, sy, 136)
        yard.put(name, sx, sy - 104, size, 'shelf', flip=flip, depth=sy + 1)


def stool(yard, x, y, width):
    """A porcelain drum to sit on."""
    height = width * 0.86
    yard.shadow(ellipse(x - 10, y - 4, width * 0.6, width * 0.14), 0, 0, 8, 0.5)
    side = [(-0.4, 0), (-0.5, 0.35), (-0.5, 0.6), (-0.4, 0.92), (0.4, 0.92), (0.5, 0.6), (0.5, 0.35), (0.4, 0)]
    body = polygon(smooth([(x + dx * width, y - up * height) for dx, up in side], 8))
    yard.clay(body, ['#ffffff', '#c9dcf0'], depth=8, blur=9)
    for k in range(-2, 3):
        for dx, dy in ((-6, 0), (6, 0), (0, -6), (0, 6)):
            yard.fill(common(ellipse(x + k * width * 0.23 + dx, y - height * 0.46 + dy, 6), body), '#2f6fc0', 0.75)
    for up in (0.16, 0.76):
        yard.fill(common(rounded(x - width, y - height * up - 3, width * 2, 7, 3), body), '#2f6fc0', 0.7)
    yard.clay(ellipse(x, y - height * 0.94, width * 0.42, width * 0.12), ['#ffffff', '#dbe8f4'], depth=3, blur=4)


def thieves(yard):
    """A line of mice between the table and the rocket."""
    for mx, my, size in ((620, 1060, 78), (694, 1126, 86), (746, 1208, 96), (762, 1306, 106), (716, 1412, 118)):
        yard.put('mouse', mx, my, size, extra=True)
        yard.put('mooncake', mx - 4, my - size * 0.66, size * 0.62, 'air', extra=True, depth=my + 1)


def musicians(yard):
    """They play on the terrace, softly."""
    for name, x, y, size, flip in (('peacock', 1540, 1346, 210, False), ('long_drum', 1650, 1250, 146, False),
                                   ('sheep', 1780, 1226, 176, False), ('banjo', 1930, 1290, 170, False),
                                   ('deer', 1210, 1340, 200, True), ('flute', 1746, 1336, 120, False)):
        yard.put(name, x, y, size, flip=flip)
    for x in (1570, 1790, 1990):
        yard.at(1060, lambda x=x: (glow(yard.image, x, 760, 44, 40, '#ffb04a', 0.5),
                                   yard.string([(x, 640), (x, 700)], 4, '#7a2f34')))
        yard.put('lantern', x, 812, 116, 'air', extra=True, depth=1061)
    yard.at(1452.5, lambda: yard.string([(338, 560), (338, 700)], 4, '#f3e6c0'))
    yard.at(1452.6, lambda: glow(yard.image, 338, 770, 50, 40, '#ffb04a', 0.5))
    yard.put('lantern', 338, 826, 130, 'air', extra=True, depth=1452.7)
    yard.put('black_cat', 1640, 456, 128, 'shelf', depth=1060)
    yard.put('owl', 1130, 636, 122, 'shelf', depth=1060)
    yard.at(1059, lambda: yard.string(smooth([(770, 340), (860, 460), (980, 560), (1084, 590)], 12, closed=False), 3,
                                      '#fff0c8'))
    yard.put('kite', 800, 440, 190, 'air', depth=1060)


def stargazers(yard):
    """Somebody counts the craters."""
    yard.draw(cloth, [(1640, 1500), (2010, 1500), (2080, 1660), (1610, 1660)], stripes(900, 400, ['#e8705a', '#ffe0a8'], 11),
              7, '#8a3a4a',
              depth=1490)
    with yard.floor('#c0604e'):
        yard.put('telescope', 1770, 1610, 230, flip=True)
        yard.put('squirrel', 1930, 1590, 150)
        yard.put('scroll', 1680, 1650, 100, 'lie')
        yard.put('compass', 2000, 1652, 88, 'lie')
    yard.put('pot_plant', 930, 1076, 150)
    yard.put('urn', 1050, 1070, 120)
    yard.put('ladder', 1258, 1076, 270)
    yard.put('broom', 1116, 1082, 150)


def children(yard):
    """Lanterns for the walk, and supper that walks by itself."""
    yard.draw(steamer, 1140, 1950, 300)
    yard.put('crab', 900, 1900, 136)
    yard.draw(hare_lantern, 1450, 1990, 230)
    yard.put('dragon', 1680, 1930, 250, flip=True)
    yard.put('drum', 1290, 2030, 124)
    yard.put('cat', 730, 1996, 200, flip=True)
    yard.draw(hare_lantern, 560, 1950, 160)
    yard.at(1951, lambda: yard.string(smooth([(512, 1890), (470, 1916), (430, 1900)], 8, closed=False), 4, '#fff0c8'))
    yard.put('hedgehog', 1760, 2026, 136)
    yard.draw(crate, 1940, 2020, 220, 110, [('orange', -64, 20, 92, 0), ('apple', 0, 12, 92, 0), ('lemon', 64, 20, 88, 0)])
    yard.draw(bush, 70, 2080, 340, 210, ('#6fc08a', '#1f5f6a'), '#ffcf4a', fruits=16, fruit_size=13)
    yard.draw(bush, 330, 2110, 300, 140, ('#6fc08a', '#1f5f6a'), '#ff9ab0', fruits=14, fruit_size=12)
    yard.put('snail', 386, 1946, 116)


def hare_lantern(yard, x, y, width):
    """Paper, four wheels and a candle: children pull it round the pond."""
    glow(yard.image, x, y - width * 0.36, width * 0.42, width * 0.26, '#ffcf70', 0.55)
    for dx in (-0.26, 0.26):
        yard.clay(ellipse(x + dx * width, y - width * 0.07, width * 0.1), ['#ff8a70', '#c8404a'], depth=3, blur=3)
        yard.clay(ellipse(x + dx * width, y - width * 0.07, width * 0.035), ['#ffe59a', '#e0963c'], depth=2, blur=2)
    paper_tone = {'light': '#ffffff', 'dark': '#ff8a3a', 'dim': 0.5}
    body = ellipse(x + width * 0.06, y - width * 0.32, width * 0.38, width * 0.23)
    yard.clay(body, ['#fffbe0', '#ffe08a', '#ffb85a'], **paper_tone)
    for k in range(-2, 3):
        rib = minus(ellipse(x + width * 0.06, y - width * 0.32, abs(k) * width * 0.15 + 3, width * 0.23),
                    ellipse(x + width * 0.06, y - width * 0.32, abs(k) * width * 0.15, width * 0.225))
        yard.fill(common(rib, body), '#f08a4a', 0.5)
    yard.clay(ellipse(x + width * 0.45, y - width * 0.38, width * 0.07), ['#ffffff', '#ffc98a'], depth=3, blur=3)
    for dx, turn in ((-0.2, 12), (-0.1, -14)):
        ear = turned(ellipse(x + dx * width, y - width * 0.76, width * 0.06, width * 0.2), turn)
        yard.clay(ear, ['#fffbe0', '#ffcf7a'], **paper_tone)
        yard.fill(turned(ellipse(x + dx * width, y - width * 0.75, width * 0.03, width * 0.14), turn), '#ff8a8a', 0.7)
    yard.clay(ellipse(x - width * 0.24, y - width * 0.46, width * 0.2, width * 0.18), ['#fffbe0', '#ffdc84'], **paper_tone)
    yard.clay(ellipse(x - width * 0.32, y - width * 0.49, width * 0.032), ['#ff7a70', '#d83a4a'], depth=2, blur=2)
    yard.fill(ellipse(x - width * 0.22, y - width * 0.4, width * 0.035, width * 0.024), '#ff9a8a', 0.7)


def steamer(yard, x, y, width):
    """Bamboo, with dumplings inside."""
    height = width * 0.3
    yard.shadow(ellipse(x - 16, y - 6, width * 0.54, width * 0.12), 0, 0, 10, 0.5)
    for level in range(2):
        foot = y - level * height * 0.62
        ring = union(rounded(x - width / 2, foot - height * 0.75, width, height * 0.6, 10),
                     ellipse(x, foot - height * 0.2, width / 2, width * 0.1))
        yard.clay(ring, ['#ffdf9e', '#d0945a'], depth=7, blur=8)
        for k in range(-4, 5):
            yard.fill(common(rounded(x + k * width * 0.115 - 3, foot - height * 0.5, 6, height * 0.36, 3), ring), '#a8683f',
                      0.5)
    rim = y - height * 1.4
    yard.clay(ellipse(x, rim, width / 2, width * 0.13), ['#fff0c0', '#e0a868'], depth=5, blur=5)
    yard.fill(ellipse(x, rim + 3, width * 0.44, width * 0.1), ['#8a5636', '#c08a58'])
    with yard.floor('#c08a58'):
        for dx, dy in ((-70, 8), (66, 8), (0, 20)):
            yard.put('dumpling', x + dx, rim + dy, 96, 'shelf', extra=True, now=True)


def osmanthus(yard):
    """An old tree in flower; the whole town can smell it."""
    def trunk():
        stem = polygon(smooth([(-60, 1470), (20, 1380), (60, 1100), (40, 700), (-30, 300), (120, 260), (170, 620), (190, 760),
                               (330, 600),
                               (372, 620), (214, 880), (196, 1120), (236, 1360), (330, 1464), (200, 1440), (120, 1470),
                               (40, 1450)], 10))
        yard.shadow(ellipse(110, 1452, 240, 40), 0, 0, 18, 0.5)
        yard.clay(stem, ['#7a6a78', '#5a4a66'], light='#cfe9d0', lit=0.6, depth=18, blur=18)
        for _ in range(26):
            x, y = yard.chance.uniform(70, 172), yard.chance.uniform(640, 1330)
            bark = [(x, y), (x + yard.chance.uniform(-9, 9), y + 46),
                    (x + yard.chance.uniform(-6, 6), y + yard.chance.uniform(80, 140))]
            yard.fill(line(smooth(bark, 6, closed=False), 5), '#3a2a52', 0.5)
    yard.at(1452, trunk)
    leaves = polygon(smooth([(-60, -60), (560, -60), (640, 90), (560, 240), (470, 330), (480, 470), (330, 560), (150, 540),
                             (-60, 620)], 10))

    def crown_with_flowers():
        crown(yard, leaves, ('#7fce8a', '#1f6a64'), lobes=56, radius=(60, 112), leaves=260, seed=6)
        scatter(yard, leaves, 420, ['#ffd257', '#ffb83a', '#ffe68a'], (8, 13), 0.78, flat=0.9)
    yard.at(1453, crown_with_flowers)


def fireflies(yard):
    for _ in range(26):
        x, y = yard.chance.uniform(40, 2000), yard.chance.uniform(900, 2000)
        glow(yard.image, x, y, 5, 5, '#f6ff9a', 0.75)


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=84)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
