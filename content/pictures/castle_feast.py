"""A feast in the castle: evening sun through coloured glass, a dragon at the stove, and the king's crown is gone."""
import math

from art.company import fellow
from art.editable import EditablePlace
from art.paint import grade, mix, text
from art.props import crate, plate, shine, steam
from art.rooms import chequered_floor, drape
from art.shapes import blurred, common, ellipse, line, minus, moved, polygon, rounded, shrunk, smooth, star, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-023', (474, 1100, 1100),
          'crown ghost yarn old_key croissant mantel_clock cheese lemon candy bone flute scroll hatching_chick black_cat '
          'pretzel fish'),
]
JIGSAWS = [
    Jigsaw('g2-00-037', '国王的皇冠', (480, 576, 1216)),
]
DIFFERENCES = [
    Twins('g3-00-022', '宴会大厅', (274, 1060, 1500),
          gone='candy', other='strawberry=tomato', colour='pumpkin=90 doughnut=150', mirrored='cat', turned='croissant=80'),
]
MIDDLE, FLOOR, VANISHING = 1024, 900, 134
GOLD, CRIMSON, ROYAL = ('#ffe79a', '#e09a2e'), '#d8405a', '#5a5ac8'
GLASS = ('#ff8a6a', '#ffd45e', '#6fd0e8', '#8fe08a', '#c79bf0', '#ff9ac0', '#7a9bf0')


def compose():
    hall = EditablePlace(shadow='#3a1a4a', seed=23)
    walls(hall)
    rose_window(hall)
    tall_windows(hall)
    gallery(hall)
    chequered_floor(hall, FLOOR, '#f6d4b0', '#b4708c', rows=9)
    kitchen_fire(hall)
    throne(hall)
    sideboard(hall)
    carpet(hall)
    hall.settle()
    left_table(hall)
    right_table(hall)
    the_thief(hall)
    presents(hall)
    treasure(hall)
    hall.settle()
    sunbeams(hall)
    hall.light = lambda image: grade(image, sun=(1900, 160), warm='#ffb870', warmth=0.2, bloom=0.24, bloom_colour='#ffe3a0',
                                     reach=0.36,
                                     dusk=0.27, dusk_colour='#3a1a6a', dusk_from=0.45, dusk_to=1.25)
    return hall


# ---- the building
def arch(x, foot, width, height):
    """A pointed opening; x is its middle."""
    half, spring = width / 2, foot - height + width * 0.8
    sides = [(-half, spring), (-half * 0.86, spring - width * 0.36), (-half * 0.5, spring - width * 0.64), (0, foot - height)]
    curve = smooth(sides, 8, closed=False)
    return polygon([(x - half, foot)] + [(x + dx, y) for dx, y in curve] + [(x - dx, y) for dx,
                                                                            y in curve[::-1]] + [(x + half, foot)])


def walls(hall):
    hall.backdrop(['#7a4a86', '#a8688c', '#8a5088'], 0, FLOOR + 10)
    for row in range(12):
        x = -60 if row % 2 else -130
        while x < 2060:
            width = hall.chance.choice((130, 150, 180))
            tone = hall.chance.choice(('#b87a98', '#a06a94', '#c88a94', '#8f5c90'))
            hall.fill(rounded(x + 3, row * 76 + 3, width - 6, 70, 12), tone, hall.chance.uniform(0.25, 0.6))
            x += width
    for x in (720, 1328):
        column(hall, x)


def column(hall, x):
    shaft = rounded(x - 44, 60, 88, FLOOR - 60, 10)
    hall.shadow(shaft, -18, 10, 14, 0.35)
    hall.clay(shaft, ['#f0c8ac', '#b97c92'], depth=16, blur=14, lit=0.7, dim=0.6)
    for y, wide in ((40, 150), (90, 116), (FLOOR - 40, 116), (FLOOR, 150)):
        ring = rounded(x - wide / 2, y - 34, wide, 40, 14)
        hall.shadow(ring, -6, 10, 7, 0.3)
        hall.clay(ring, ['#fff0d9', '#c48c92'], depth=6, blur=6)


def glass(hall, opening, cell, seed):
    """Coloured panes in lead, cell by cell."""
    hall.fill(opening, '#8a4a6a')
    x0, y0, (width, height) = opening.x, opening.y, opening.size
    for row in range(int(height / cell * 2) + 2):
        for column_ in range(int(width / cell) + 2):
            x, y = x0 + column_ * cell + (cell / 2 if row % 2 else 0), y0 + row * cell * 0.5
            pane = common(polygon([(x, y - cell * 0.46), (x + cell * 0.46, y), (x, y + cell * 0.46), (x - cell * 0.46, y)]),
                          opening)
            colour = GLASS[(column_ * 3 + row * 2 + row // 3 + seed) % len(GLASS)]
            hall.fill(pane, [mix(colour, '#fff6c0', 0.45), colour])


def rose_window(hall):
    x, y = MIDDLE, 240
    frame = ellipse(x, y, 220)
    hall.shadow(frame, -12, 16, 14, 0.4)
    hall.clay(frame, ['#fff0d9', '#c48a90'], depth=12, blur=12)
    hall.fill(ellipse(x, y, 188), ['#8a4a7a', '#a8587a'])
    for k in range(12):
        angle = math.pi * k / 6
        for reach, size, shift in ((138, 36, 0), (76, 22, 0.5)):
            turn = angle + shift * math.pi / 6
            spot = ellipse(x + math.cos(turn) * reach, y + math.sin(turn) * reach, size)
            colour = GLASS[(k * 2 + int(reach)) % len(GLASS)]
            hall.fill(spot, [mix(colour, '#ffffff', 0.5), colour])
    hall.fill(ellipse(x, y, 48), ['#fff3b0', '#ffc84a'])
    hall.clay(star(x, y, 36), ['#ff9a84', '#e0483a'])


def tall_windows(hall):
    for x in (1516, 1730, 1944):
        outer = arch(x, 700, 196, 640)
        hall.shadow(outer, -12, 14, 14, 0.4)
        hall.clay(outer, ['#fff0d9', '#c48a90'], depth=9, blur=9)
        opening = arch(x, 676, 148, 588)
        hall.fill(opening, '#8a4a6a')
        glass(hall, shrunk(opening, 5), 62, x)
        hall.fill(minus(opening, moved(opening, -5, 8)), '#5a2a5a', 0.4)
        sill = rounded(x - 110, 690, 220, 30, 10)
        hall.shadow(sill, -6, 12, 8, 0.4)
        hall.clay(sill, ['#fff3dd', '#c89494'], depth=5, blur=5)
    shine(hall, 1850, 260, 220, 160, '#fff0b0', 0.35)


def gallery(hall):
    """The musicians' balcony over the kitchen fire."""
    back = arch(330, 500, 560, 472)
    hall.fill(back, ['#7a3a6a', '#a85a72'])
    hall.fill(minus(back, moved(back, -14, 18)), '#3a1040', 0.4)
    for x, head, colour in ((150, 'frog', '#6a9bf0'), (330, 'bear', '#ffb84a'), (510, 'wolf', '#8bd07a')):
        fellow(hall, x, 440, 210, head, colour)
    with hall.floor('#a85a5a'):
        for name, x, y, size, turn in (('banjo', 130, 424, 140, 0), ('flute', 330, 386, 116, 0), ('violin', 530, 424, 136, 0)):
            hall.put(name, x, y, size, 'shelf', turn=turn, now=True)
    floor = rounded(-20, 486, 700, 50, 14)
    hall.shadow(floor, -8, 22, 14, 0.45)
    for k in range(12):
        baluster = rounded(-4 + k * 58, 400, 24, 96, 12)
        hall.shadow(baluster, -5, 4, 4, 0.3)
        hall.clay(baluster, ['#fff0d9', '#c48a90'], depth=5, blur=5)
    for y, tall in ((386, 28), (486, 50)):
        hall.clay(rounded(-20, y, 700, tall, 12), ['#fff3dd', '#c08a92'], depth=6, blur=6)


def banner(hall, x, top, width, height, colour):
    cloth_ = polygon([(x - width / 2, top), (x + width / 2, top), (x + width / 2, top + height), (x, top + height - width * 0.36),
                      (x - width / 2, top + height)])
    drape(hall, cloth_, colour, 3)
    hall.clay(rounded(x - width / 2 - 16, top - 10, width + 32, 20, 10), list(GOLD), depth=3, blur=3)
    hall.clay(star(x, top + height * 0.4, width * 0.28), list(GOLD))


# ---- along the back wall
def kitchen_fire(hall):
    def hearth(hall, x, y):
        body = rounded(x - 250, y - 350, 500, 350, 20)
        hall.shadow(body, -12, 10, 16, 0.45)
        hall.clay(body, ['#e8beb0', '#b98490'], depth=14, blur=14)
        for row in range(4):
            for k in range(5):
                stone = rounded(x - 240 + k * 98 + (row % 2) * 20 - 10, y - 330 + row * 84, 88, 74, 18)
                hall.clay(common(stone, body), [mix('#f6d6c4', '#c08a94', hall.chance.uniform(0, 0.6)), '#c4909a'], depth=5,
                          blur=5, lit=0.3,
                          dim=0.25)
        mouth = arch(x, y, 330, 280)
        hall.fill(mouth, ['#3a1430', '#7a2a2a'])
        hall.fill(minus(mouth, moved(mouth, -12, 12)), '#1a0820', 0.5)
        shine(hall, x, y - 70, 130, 70, '#ff9a3a', 0.75)
        for dx in (-60, 60):
            hall.clay(line([(x + dx - 60, y - 12), (x + dx + 50, y - 34)], 30), ['#a8683f', '#5f3322'])
        for dx, size in ((-80, 110), (80, 120), (0, 150)):
            hall.put('fire', x + dx, y - 16, size, 'air', extra=True, now=True)
        hall.fill(line([(x, y - 270), (x, y - 230)], 8), '#c9a08a')
        hall.put('stew', x, y - 96, 168, 'air', now=True)
        mantel = rounded(x - 280, y - 380, 560, 48, 14)
        hall.shadow(mantel, -6, 16, 10, 0.45)
        hall.clay(mantel, ['#fff0d9', '#d9a294'], depth=6, blur=6)
    hall.draw(hearth, 270, 990)
    with hall.floor('#c08a80'):
        for name, x, size in (('urn', 60, 100), ('mantel_clock', 190, 116), ('garlic', 310, 84), ('salt', 400, 84),
                              ('candle', 490, 108)):
            hall.put(name, x, 614, size, 'shelf', depth=991)
    hall.put('dragon', 610, 1050, 250)
    hall.put('fire', 458, 892, 84, 'air', depth=1051, turn=90, extra=True)
    hall.at(1051, lambda: steam(hall, 270, 800, 130))


def throne(hall):
    def dais(hall, x, y):
        for k, (half, colour) in enumerate(((330, '#e8b8a8'), (280, '#f2cbb4'), (230, '#fbe0c8'))):
            step = rounded(x - half, y - 36 - k * 34, half * 2, 40, 10)
            hall.shadow(step, -8, 10, 8, 0.4)
            hall.clay(step, ['#fff3e0', colour], depth=5, blur=5)
        rise = y - 104
        back = polygon(smooth([(x - 130, rise), (x - 138, rise - 260), (x - 100, rise - 360), (x, rise - 420),
                               (x + 100, rise - 360),
                               (x + 138, rise - 260), (x + 130, rise)], 8))
        hall.shadow(back, -18, 14, 16, 0.45)
        hall.clay(back, list(GOLD), depth=14, blur=12)
        cushion = shrunk(back, 26)
        hall.clay(cushion, ['#f0607a', '#b8304e'], depth=14, blur=14)
        for dx, dy in ((0, -330), (-56, -270), (56, -270)):
            hall.clay(ellipse(x + dx, rise + dy, 11), list(GOLD))
        fellow(hall, x, rise + 6, 310, 'lion', '#7a5ad0', '#ffe79a')
        for side in (-1, 1):
            arm = rounded(x + side * 138 - 28, rise - 110, 56, 112, 20)
            hall.shadow(arm, -6, 6, 6, 0.35)
            hall.clay(arm, list(GOLD), depth=8, blur=8)
            hall.clay(ellipse(x + side * 138, rise - 116, 36), ['#fff0b0', '#e8a83a'])
        text(hall.image, x + 126, rise - 350, '?', 120, '#fff6d8', outline=7, outline_colour='#b8304e')
    for x, colour in ((840, CRIMSON), (1208, ROYAL)):
        hall.at(880, lambda x=x, colour=colour: banner(hall, x, 470, 130, 330, colour))
    hall.draw(dais, MIDDLE, 1010)
    hall.put('ghost', 1262, 930, 136, 'air', depth=1000)
    hall.put('black_cat', 800, 1010, 130, depth=1012, flip=True)


def sideboard(hall):
    def buffet(hall, x, y):
        body = rounded(x - 330, y - 190, 660, 190, 18)
        hall.shadow(ellipse(x - 40, y, 350, 24), 0, 0, 14, 0.5)
        hall.clay(body, ['#c8744a', '#8a4238'], depth=12, blur=12)
        for k in range(3):
            door = rounded(x - 306 + k * 208, y - 158, 196, 136, 14)
            hall.clay(door, ['#dc8c5a', '#a8543e'], depth=6, blur=6)
            hall.clay(ellipse(x - 208 + k * 208, y - 92, 14), list(GOLD))
        top = rounded(x - 350, y - 216, 700, 40, 14)
        hall.shadow(top, 0, 12, 8, 0.45)
        hall.clay(top, ['#ffe3b8', '#cf8a58'], depth=5, blur=5)
    x, y = 1720, 1010
    hall.draw(buffet, x, y)
    with hall.floor('#c88a5a'):
        for name, dx, size in (('amphora', -290, 156), ('pineapple', -180, 150), ('cake', -30, 176), ('honey', 120, 124),
                               ('shortcake', 246, 124)):
            hall.put(name, x + dx, y - 198, size, 'shelf', depth=y + 1)


def carpet(hall):
    def laid():
        y0, y1 = 980, 2060

        def edge(half, y):
            return half * (y - VANISHING) / (1000 - VANISHING)
        for half, colours in ((178, GOLD), (164, ('#e8506a', '#b82848')), (128, ('#f0708a', '#d03a5a'))):
            strip = polygon([(MIDDLE - edge(half, y0), y0), (MIDDLE + edge(half, y0), y0), (MIDDLE + edge(half, y1), y1),
                             (MIDDLE - edge(half, y1), y1)])
            if half == 178:
                hall.shadow(strip, -8, 8, 8, 0.35)
            hall.fill(strip, list(colours))
        for k in range(9):
            y = 1060 + k * 52 + k * k * 8
            size = 12 + (y - 1000) * 0.012
            for side in (-1, 1):
                hall.fill(star(MIDDLE + side * edge(146, y), y, size), '#ffe79a')
        for k in range(8):
            y = 1100 + k * 76 + k * k * 7
            wide, tall = edge(54, y), 26 + k * 4
            rhomb = [(MIDDLE - wide, y), (MIDDLE, y - tall), (MIDDLE + wide, y), (MIDDLE, y + tall), (MIDDLE - wide, y)]
            hall.fill(line(rhomb, 6 + k * 0.5), '#ffcf7a', 0.7)
            hall.fill(star(MIDDLE, y, tall * 0.5), '#ffcf7a', 0.7)
    hall.at(982, laid)


# ---- two long tables
def spot(side, share, y):
    """Across a table: 0 is its edge at the carpet, 1 the one at the wall."""
    return MIDDLE + side * (264 + 320 * share) * (y - VANISHING) / 996


def long_table(hall, side, colour):
    far, near = 1130, 1870
    corners = [(spot(side, 1, far), far), (spot(side, 0, far), far), (spot(side, 0, near), near), (spot(side, 1, near), near)]
    top = polygon(corners)
    skirt = polygon([corners[1], corners[2], (corners[2][0], near + 120), (corners[1][0], far + 76)])
    front = polygon([corners[3], corners[2], (corners[2][0], near + 120), (corners[3][0], near + 120)])
    hall.fill(blurred(moved(union(skirt, front), -20, 30), 22), hall.shadow_colour, 0.45)
    hall.fill(skirt, [mix(colour, '#ffffff', 0.1), mix(colour, '#3a1040', 0.3)])
    drape(hall, front, colour, 9)
    hall.fill(top, ['#fff3dc', '#fffaf0', '#f6e0cc'])
    runner = polygon([(spot(side, 0.72, far), far), (spot(side, 0.28, far), far), (spot(side, 0.28, near), near),
                      (spot(side, 0.72, near), near)])
    hall.fill(runner, [mix(colour, '#ffffff', 0.35), mix(colour, '#ffffff', 0.2)])
    hall.shade(top, lit=0.4, dim=0.25, depth=10, blur=14)
    hem = line([corners[1], corners[2], corners[3]], 14)
    hall.clay(hem, list(GOLD), depth=3, blur=3)


def company(hall, side, heads):
    for k, (head, colour) in enumerate(heads):
        y = 1220 + k * 165
        hall.draw(fellow, spot(side, 1.1, y), y + 50, 200 + k * 14, head, colour, depth=1100 + k)


def serve(hall, side, dishes):
    for name, share, y, size, *on_plate in dishes:
        x = spot(side, share, y)
        if on_plate:
            hall.draw(plate, x, y - 8, size * 1.35, ('#f0d8c8', '#fffaf0'), '#ffcf6a', depth=y - 1)
        hall.put(name, x, y, size)


def candelabrum(hall, x, y, height):
    metal = list(GOLD)
    hall.shadow(ellipse(x - 12, y, height * 0.26, height * 0.07), 0, 0, 5, 0.5)
    hall.clay(ellipse(x, y - 4, height * 0.2, height * 0.07), metal)
    hall.clay(rounded(x - 6, y - height * 0.62, 12, height * 0.6, 6), metal, depth=3, blur=3)
    arms = smooth([(x - height * 0.28, y - height * 0.56), (x - height * 0.2, y - height * 0.36), (x, y - height * 0.3),
                   (x + height * 0.2, y - height * 0.36), (x + height * 0.28, y - height * 0.56)], 8, closed=False)
    hall.clay(line(arms, 9), metal, depth=3, blur=3)
    for dx, rise in ((-0.28, 0.56), (0, 0.64), (0.28, 0.56)):
        foot = y - height * rise
        shine(hall, x + dx * height, foot - height * 0.32, height * 0.14, height * 0.14, '#ffd070', 0.8)
        hall.clay(rounded(x + dx * height - 8, foot - height * 0.22, 16, height * 0.22, 5), ['#fffaf0', '#f0d8c8'], depth=3, blur=3)
        hall.clay(ellipse(x + dx * height, foot, height * 0.075, height * 0.03), metal, depth=2, blur=2)
        flame = polygon(smooth([(x + dx * height, foot - height * 0.4), (x + dx * height + 9, foot - height * 0.28),
                                (x + dx * height, foot - height * 0.22), (x + dx * height - 9, foot - height * 0.28)], 8))
        hall.fill(flame, ['#fff6c0', '#ffb03a'])


def left_table(hall):
    company(hall, -1, (('panda', '#ff8f78'), ('fox', '#5cc4ec'), ('koala', '#ffd04a'), ('polar_bear', '#8bd95f')))
    hall.at(1120, lambda: long_table(hall, -1, '#c83a5a'))
    for share, y, height in ((0.48, 1222, 170), (0.36, 1606, 190)):
        hall.draw(candelabrum, spot(-1, share, y), y, height)
    with hall.floor('#e0b8a0'):
        serve(hall, -1, (('bread', 0.84, 1226, 112), ('grapes', 0.16, 1230, 106),
                         ('meat', 0.62, 1350, 140, True), ('wooden_cup', 0.12, 1346, 102),
                         ('pie', 0.86, 1436, 128, True), ('croissant', 0.52, 1440, 108), ('cheese', 0.16, 1470, 130),
                         ('hatching_chick', 0.7, 1552, 120), ('apple', 0.1, 1590, 104),
                         ('lobster', 0.82, 1676, 156, True), ('peas', 0.12, 1710, 112),
                         ('pretzel', 0.62, 1748, 108), ('pumpkin', 0.32, 1772, 146),
                         ('drumstick', 0.74, 1852, 140, True), ('tomato', 0.46, 1862, 104), ('pear', 0.1, 1856, 118)))


def right_table(hall):
    company(hall, 1, (('raccoon', '#b79be6'), ('hamster', '#ff9ac0'), ('bear', '#6fd0c0'), ('frog', '#ffb04a')))
    hall.at(1120, lambda: long_table(hall, 1, '#5a58c0'))
    for share, y, height in ((0.48, 1222, 170), (0.4, 1616, 190)):
        hall.draw(candelabrum, spot(1, share, y), y, height)
    with hall.floor('#d0b8c8'):
        serve(hall, 1, (('cupcake', 0.16, 1230, 110), ('cherries', 0.8, 1236, 106),
                        ('pudding', 0.62, 1338, 132, True), ('candy', 0.12, 1344, 104),
                        ('fish', 0.84, 1446, 144, True), ('chocolate', 0.46, 1446, 112), ('lemon', 0.1, 1460, 100),
                        ('oil_lamp', 0.76, 1562, 124), ('waffle', 0.5, 1700, 112), ('strawberry', 0.06, 1580, 106),
                        ('watermelon', 0.84, 1680, 150), ('peach', 0.14, 1690, 108),
                        ('kiwi', 0.64, 1754, 100), ('doughnut', 0.3, 1784, 122, True),
                        ('burger', 0.78, 1850, 138, True), ('banana', 0.5, 1866, 122), ('cookie', 0.08, 1858, 106)))


# ---- on the carpet
def the_thief(hall):
    with hall.floor('#a82848'):
        def stand(hall, x, y):
            hall.shadow(ellipse(x - 16, y, 100, 20), 0, 0, 8, 0.5)
            hall.clay(polygon([(x - 84, y - 70), (x + 84, y - 70), (x + 104, y), (x - 104, y)]), ['#7a9bf0', '#4a5ac0'], depth=8,
                      blur=8)
            hall.clay(ellipse(x, y - 70, 88, 18), ['#fff3c8', '#ffcf6a'], depth=4, blur=4)
            for dx in (-54, 0, 54):
                hall.clay(star(x + dx, y - 28, 20), list(GOLD))
        hall.draw(stand, 1040, 1260)
        hall.put('seal', 1040, 1196, 156, 'air', depth=1261)
        hall.put('yarn', 984, 1066, 92, 'air', depth=1262)
        hall.put('cat', 1180, 1560, 190)
        hall.put('mouse', 920, 1790, 170)
        hall.put('crown', 862, 1668, 100, 'air', turn=10, depth=1791)
        for x, y, size in ((1060, 1420, 52), (1016, 1500, 56), (1080, 1640, 62), (1040, 1730, 66)):
            hall.put('coin', x, y, size, 'lie', extra=True)


def presents(hall):
    hall.put('gift', 132, 2036, 200)
    hall.put('love_letter', 54, 2042, 96, turn=10)
    hall.put('teddy', 282, 2050, 176, turn=-8)
    hall.put('rose', 424, 2042, 124, 'lie', turn=-52)
    hall.put('dog', 604, 2008, 196, flip=True)
    hall.put('bone', 770, 2018, 112, 'lie')


def treasure(hall):
    for x, y, size in ((1400, 2030, 60), (1450, 1996, 52), (1730, 2036, 64), (1790, 2010, 54)):
        hall.put('coin', x, y, size, 'lie', extra=True)
    hall.draw(crate, 1580, 2040, 320, 136, [('gem', -104, 20, 116, 0), ('beads', 0, 14, 116, 0),
                                            ('crystal_ball', 104, 16, 126, 0)], '#c87a4a')
    hall.put('old_key', 1240, 2016, 110, 'lie')
    hall.put('chess', 1950, 2044, 176)
    hall.put('scroll', 1850, 2022, 120)


def sunbeams(hall):
    for x in (1516, 1730, 1944):
        beam = polygon([(x - 66, 120), (x + 66, 120), (x - 700, 1560), (x - 960, 1500)])
        hall.fill(blurred(beam, 34), '#ffd88a', 0.08)


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=87)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
