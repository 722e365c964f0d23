"""An afternoon in the round library: the great book of tales lies open, and its people are out for a walk."""
import math
import random

from art.editable import EditablePlace
from art.grounds import hill, trees
from art.paint import glow, grade, mix, planks, warped
from art.place import Place
from art.props import bush, shine
from art.shapes import blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth, union
from differences import Twins, save_differences
from levels import Level, save
from PIL import ImageFilter

LEVELS = [
    Level('g1-00-015', (520, 800, 1200), 'ghost hourglass violin doll stopwatch camera mirror t_rex drum deer pumpkin '
                                         'abacus service_bell'),
]
DIFFERENCES = [
    Twins('g3-00-010', '故事书打开了', (616, 1180, 1340),
          gone='top_hat', other='stopwatch=alarm_clock', colour='teapot=180 pumpkin=120 flat_shoe=120', mirrored='mouse'),
]
MIDDLE = 1024
WOOD = ('#a8643f', '#6a3830')
SPINES = ['#c8504a', '#d98a3e', '#e0b45a', '#4f9a84', '#2f7a80', '#4a6aa8', '#7a5a9e', '#b05a80', '#e8d4b0', '#7a9a58']
# The boards of the shelves: height in the middle of the room, and how much they rise or fall towards its sides.
UPPER = ((214, -120), (354, -94), (494, -68))
LOWER = ((790, 4), (930, 42), (1070, 80))
GALLERY, FLOOR = (630, -36), (1092, 88)


def at(board, x):
    """How high a board lies at x: the room is round."""
    return board[0] + board[1] * ((x - MIDDLE) / MIDDLE) ** 2


def near(x):
    """How much larger things look at the sides of the room."""
    return 1 + 0.24 * ((x - MIDDLE) / MIDDLE) ** 2


def compose():
    library = EditablePlace(shadow='#3a1a2a', seed=151)
    walls(library)
    great_window(library)
    bookcases(library)
    gallery(library)
    library.settle()
    parquet(library)
    library.settle()
    sunbeams(library)
    with library.floor('#a8604a'):
        ladder(library)
        book_of_tales(library)
        readers(library)
        desk(library)
        tea_party(library)
        foreground(library)
    library.settle()
    library.light = lambda image: grade(image, sun=(1560, 300), warm='#ffc878', warmth=0.2, bloom=0.3, bloom_colour='#ffe2a0',
                                        reach=0.34,
                                        dusk=0.34, dusk_colour='#3a1a5a', dusk_from=0.45, dusk_to=1.2, colour=1, contrast=1)
    return library


def arc(board, x0, x1, width, step=24):
    return line([(x, at(board, x)) for x in range(int(x0), int(x1) + step, step)], width)


# ---- the room
def walls(library):
    library.backdrop(['#1f5a56', '#2a7468', '#1a4a4c'], bottom=1300)


def great_window(library):
    x0, x1, top, bottom = 1196, 1816, 60, 980
    view = Place(shadow='#6a5a3a', seed=7, width=x1 - x0, height=bottom - top)
    view.backdrop(['#ffd98a', '#ffe9b0', '#fff6d8'])
    glow(view.image, 430, 250, 100, 70, '#ffffff', 0.8)
    for x, y, size in ((130, 360, 190), (470, 470, 170)):
        view.put('cloud', x, y, size, 'air', extra=True, haze=0.35, haze_colour='#ffeec0')
    view.settle()
    far = hill(view, 640, 20, 0.6, 0.009, ['#d8d890', '#b8c878'])
    trees(view, far, 0, 620, 6, 120, 0.4, haze_colour='#f4e0a0')
    view.put('garden_house', 500, 672, 150, 'air', haze=0.3, haze_colour='#f4e0a0', extra=True)
    view.settle()
    hill(view, 740, 16, 2.0, 0.008, ['#a8c860', '#6aa04a'])
    view.put('deer', 516, 896, 130)
    view.put('tree', 70, 850, 190, extra=True)
    opening = union(ellipse((x0 + x1) / 2, top + 310, 310, 310), rounded(x0, top + 310, x1 - x0, bottom - top - 310, 0))
    frame = union(ellipse((x0 + x1) / 2, top + 310, 344, 344), rounded(x0 - 34, top + 310, x1 - x0 + 68, bottom - top - 276, 20))
    library.shadow(frame, -14, 16, 16, 0.5)
    library.clay(frame, ['#ffd99a', '#b8734a'], depth=12, blur=12)
    library.insert(view, common(rounded(x0, top, x1 - x0, bottom - top, 0, margin=0), opening))
    for k in (1, 2):
        bar = rounded(x0 + 620 * k / 3 - 9, top, 18, bottom - top, 4)
        library.clay(common(bar, opening), ['#ffe0a8', '#c08450'], depth=4, blur=4)
    for y in (250, 430, 760):
        library.clay(common(rounded(x0, top + y, 620, 18, 4), opening), ['#ffe0a8', '#c08450'], depth=4, blur=4)


def bookcases(library):
    """Books from wall to wall. Where a thing stands on a board, the books make room."""
    guests = {
        (0, 0): (('globe', 250, 112),), (0, 1): (('hourglass', 560, 112),), (0, 2): (('trophy', 900, 100),),
        (1, 0): (('t_rex', 170, 130),), (1, 1): (('mantel_clock', 640, 112),), (1, 2): (('violin', 850, 116),),
        (3, 0): (('ghost', 300, 120),), (3, 1): (('radio', 654, 112),), (3, 2): (('doll', 980, 108),),
        (4, 0): (('abacus', 140, 126),), (4, 1): (('ship', 654, 112),), (4, 2): (('cactus', 1000, 106),),
        (5, 0): (('drum', 270, 122),), (5, 2): (('microscope', 1030, 112),),
        (1, 3): (('crystal_ball', 1960, 116),), (3, 3): (('amphora', 1950, 118),), (4, 3): (('camera', 1950, 116),),
    }
    bays, boards = ((-20, 372), (424, 724), (776, 1116), (1872, 2070)), (*UPPER, *LOWER)
    for bay, (x0, x1) in enumerate(bays):
        library.fill(rounded(x0, -10, x1 - x0, 1190, 0), ['#5a2a2a', '#3f2030', '#4a2430'])
        for row, board in enumerate(boards):
            shelf(library, board, x0, x1, guests.get((row, bay), ()))
    library.image = library.image.filter(ImageFilter.GaussianBlur(2.6))  # far away; what stands before the books is sharp
    with library.floor('#5a2c2c'):
        for (row, _), things in guests.items():
            for name, x, size in things:
                library.put(name, x, at(boards[row], x) - 8, size, 'shelf', now=True)
    for x in (398, 750, 1140, 1848):
        pillar(library, x)


def shelf(library, board, x0, x1, guests):
    plank = arc(board, x0 - 10, x1 + 10, 20)
    chance = random.Random(board[0] * 7 + x0)
    x = x0 + 8
    while x < x1 - 24:
        guest = next((each for each in guests if abs(x + 16 - each[1]) < each[2] * 0.56), None)
        if guest:
            x = guest[1] + guest[2] * 0.56 + 2
            continue
        width = chance.choice((34, 40, 46, 54)) * near(x)
        if x + width > x1 - 4:
            break
        height = chance.uniform(80, 112) * near(x)
        spine(library, x, at(board, x + width / 2) - 8, width - 2, height, chance.choice(SPINES), chance.random() < 0.5)
        x += width
    library.shadow(plank, 0, 14, 9, 0.5)
    library.clay(plank, ['#d8925a', '#9a5a3e'], depth=4, blur=4)


def spine(library, x, y, width, height, colour, bands):
    back = rounded(x, y - height, width, height + 2, 7)
    library.fill(back, [mix(colour, '#fff0c8', 0.16), mix(colour, '#2a1030', 0.3)])
    library.fill(rounded(x + width * 0.56, y - height + 6, width * 0.26, height - 12, 3), '#fff0c8', 0.16)
    if bands:
        library.fill(rounded(x + 2, y - height * 0.8, width - 4, 9, 2), '#ffd98a', 0.7)


def pillar(library, x):
    shaft = rounded(x - 26, -20, 52, 1180, 10)
    library.shadow(shaft, -8, 6, 10, 0.45)
    library.clay(shaft, ['#c88050', '#8a4a38'], depth=9, blur=9)
    for y in (40, 680, 1110):
        ring = rounded(x - 38, y, 76, 34, 12)
        library.shadow(ring, -4, 7, 5, 0.4)
        library.clay(ring, ['#ffdf96', '#c8823e'], depth=5, blur=5)


def gallery(library):
    """The upper floor runs all round, also in front of the window."""
    rail, foot = (GALLERY[0] - 92, GALLERY[1] - 20), GALLERY
    shade = arc((foot[0] + 34, foot[1]), -30, 2078, 60)
    library.fill(blurred(shade, 16), '#2a1020', 0.5)
    for k in range(24):
        x = 20 + k * 88
        top, bottom = at(rail, x), at(foot, x)
        baluster = union(rounded(x - 8, top, 16, bottom - top, 6), ellipse(x, (top + bottom) / 2, 17, 21))
        library.clay(baluster, ['#ffd48a', '#b8703e'], depth=4, blur=4)
    for board, width, colours in ((foot, 46, ('#d88e58', '#8a4a38')), (rail, 24, ('#ffd99a', '#c07a48'))):
        beam = arc(board, -30, 2078, width)
        library.shadow(beam, -2, 12, 9, 0.45)
        library.clay(beam, list(colours), depth=6, blur=6)


def parquet(library):
    top = [(x, at(FLOOR, x)) for x in range(-20, 2081, 30)]
    ground = polygon(top + [(2080, 2060), (-20, 2060)])
    texture = planks(1600, 900, '#c07a4e', 18, upright=True, seed=5)
    picture, x, y = warped(texture, [(-200, 1080), (2248, 1080), (3700, 2060), (-1650, 2060)])
    whole = picture.convert('RGB')
    library.fill(ground, whole.filter(ImageFilter.GaussianBlur(2)).crop((ground.x - x, ground.y - y,
                                                                         ground.x - x + ground.image.width,
                                                                    ground.y - y + ground.image.height)))
    skirting = line(top, 34)
    library.fill(blurred(moved(skirting, 0, 22), 12), '#2a1020', 0.5)
    library.clay(skirting, ['#b86e48', '#6a3830'], depth=6, blur=6)
    carpet = ellipse(1010, 1660, 820, 330)
    library.shadow(carpet, -8, 10, 10, 0.4)
    library.fill(moved(carpet, 0, 8), '#1a3a40')
    for inset, colour in ((0, '#e0b060'), (22, '#1f6a66'), (96, '#e0b060'), (108, '#2f8a7e')):
        library.fill(ellipse(1010, 1660, 820 - inset, 330 - inset * 0.42), colour)
    library.shade(carpet, lit=0.25, dim=0.3, depth=16, blur=20)


def sunbeams(library):
    for x0, x1 in ((1210, 1390), (1412, 1600), (1622, 1800)):
        beam = polygon([(x0, 200), (x1, 200), (x1 - 760, 1620), (x0 - 900, 1620)])
        library.fill(blurred(beam, 26), '#ffe6a0', 0.2)
    for _ in range(60):
        t = library.chance.random()
        x = 1500 - 800 * t + library.chance.uniform(-260, 260)
        library.fill(ellipse(x, 260 + 1000 * t, library.chance.uniform(2, 5)), '#fff6d0', 0.6)


# ---- what goes on there
def ladder(library):
    def steps(library, x, y):
        feet, tops = ((x - 62, y), (x + 62, y + 6)), ((x + 66, y - 700), (x + 170, y - 698))
        for k in range(1, 9):
            t = k / 9
            a, b = ((feet[i][0] + (tops[i][0] - feet[i][0]) * t, feet[i][1] + (tops[i][1] - feet[i][1]) * t) for i in (0, 1))
            rung = line([a, b], 17)
            library.shadow(rung, -6, 8, 6, 0.4)
            library.clay(rung, ['#ffd08a', '#b06a3e'], depth=3, blur=3)
        for foot, top in zip(feet, tops):
            pole = line([foot, top], 22)
            library.shadow(pole, -10, 8, 8, 0.4)
            library.clay(pole, ['#ffdca0', '#b87044'], depth=4, blur=4)
    library.draw(steps, 450, 1230)


def book_of_tales(library):
    """Larger than a table, and wide open."""
    def book(library, x, y):
        cover = polygon([(x - 500, y - 226), (x - 20, y - 190), (x + 20, y - 190), (x + 500, y - 226), (x + 560, y + 44),
                         (x + 20, y + 84), (x - 20, y + 84), (x - 560, y + 44)])
        library.shadow(cover, -14, 22, 20, 0.5)
        library.fill(moved(cover, 0, 18), '#6a1a30')
        library.clay(cover, ['#e8584e', '#a8283e'], depth=10, blur=10)
        for side in (-1, 1):
            edge = [(x, y - 186), (x + side * 130, y - 236), (x + side * 300, y - 244), (x + side * 478, y - 232),
                    (x + side * 530, y + 18), (x + side * 330, y + 6), (x + side * 140, y + 16), (x, y + 68)]
            page = polygon(edge)
            for lift in (16, 8):
                library.fill(moved(page, 0, lift), '#d8b88a' if lift > 8 else '#f4dcb0')
            library.fill(page, ['#fffaea', '#ffeec8'])
            fold = polygon([(x, y - 190), (x + side * 90, y - 224), (x + side * 96, y + 26), (x, y + 68)])
            library.fill(common(blurred(fold, 18), page), '#b8805a', 0.4)
            library.shade(page, lit=0.4, dim=0.16, depth=8, blur=10)
        for k in range(6):  # a tale begins
            t = k / 6
            library.fill(line([(x - 450 - 30 * t, y - 150 + k * 26), (x - 200 - (70 if k == 5 else 0), y - 160 + k * 26)], 8),
                         '#b8946a', 0.55)
        meadow = common(ellipse(x + 280, y - 60, 220, 84), polygon([(x, y - 186), (x + 478, y - 232), (x + 530, y + 18),
                                                                    (x, y + 68)]))
        library.clay(meadow, ['#b8e07a', '#5aa858'], depth=9, blur=9)
    x, y = 1010, 1600
    library.draw(book, x, y, depth=1500)
    library.at(1501, lambda: shine(library, x + 240, y - 240, 190, 110, '#fff0a0', 0.5))
    with library.floor('#6ab060'):
        library.put('castle', x + 270, y - 66, 320, depth=1502)
        library.put('fir', x + 120, y - 50, 120, depth=1503, extra=True)
        library.put('fir', x + 440, y - 40, 130, depth=1503, extra=True)
    for dx, width in ((170, 84), (372, 90)):
        library.draw(bush, x + dx, y - 44, width, depth=1503)
    with library.floor('#f0d8a8'):
        library.put('dragon', x - 250, y - 40, 330, depth=1504)
    for dx, dy, size in ((-40, -180, 76), (120, -400, 80), (-460, -330, 70), (440, -380, 70)):
        library.put('sparkles', x + dx, y + dy, size, 'air', depth=1505, extra=True)
    library.at(1506, lambda: loose_pages(library))


def loose_pages(library):
    """They fly to the window, as far as the light."""
    way = smooth([(1040, 1440), (900, 1240), (1000, 1100), (1230, 1080), (1440, 980), (1560, 800), (1500, 600)], 10, closed=False)
    for k in range(3, len(way), 6):
        (x, y), t = way[k], k / len(way)
        size, turn = 64 - 30 * t, k * 0.9
        corners = [(x + size * (u * math.cos(turn) - v * 0.7 * math.sin(turn)),
                    y + size * (u * math.sin(turn) * 0.8 + v * 0.7 * math.cos(turn)))
                   for u, v in ((-0.6, -0.6), (0, -0.45), (0.6, -0.7), (0.6, 0.6), (0, 0.8), (-0.6, 0.62))]
        sheet = polygon(smooth([corners[0], corners[1], corners[2]], 6, closed=False) + smooth(corners[3:], 6, closed=False))
        library.shadow(sheet, -8, 12, 8, 0.3)
        library.clay(sheet, ['#fffdf2', '#ffe2b0'], depth=4, blur=5, dim=0.3)


def readers(library):
    library.put('giraffe', 700, 1250, 380)
    library.draw(armchair, 230, 1560, 380)
    library.put('sheep', 236, 1470, 220, 'shelf', depth=1561)
    library.put('open_book', 150, 1500, 130, 'air', depth=1562)


def armchair(library, x, y, width):
    velvet = ('#3fa08c', '#1a5a5c')
    library.shadow(ellipse(x - 20, y - 6, width * 0.56, 34), 0, 0, 16, 0.55)
    back = union(ellipse(x, y - width * 0.86, width * 0.36, width * 0.3),
                 rounded(x - width * 0.36, y - width * 0.86, width * 0.72, width * 0.7, 30))
    library.clay(back, list(velvet), depth=16, blur=16)
    for row in range(2):
        for k in range(3):
            library.fill(ellipse(x + (k - 1) * 76, y - width * (0.9 - row * 0.2), 8), '#e8b860')
    seat = rounded(x - width * 0.4, y - width * 0.34, width * 0.8, width * 0.26, 34)
    library.shadow(seat, 0, -6, 10, 0.3)
    library.clay(seat, ['#58b89e', '#2a7a74'], depth=12, blur=12)
    for side in (-1, 1):
        arm = rounded(x + side * width * 0.43 - 42, y - width * 0.5, 84, width * 0.46, 40)
        library.shadow(arm, -6, 6, 10, 0.35)
        library.clay(arm, list(velvet), depth=12, blur=12)


def desk(library):
    """The librarian's, with a green lamp."""
    def table(library, x, y):
        library.shadow(ellipse(x - 30, y - 4, 320, 36), 0, 0, 16, 0.55)
        body = rounded(x - 290, y - 250, 640, 246, 18)
        library.clay(body, ['#a8603e', '#7a4030'], depth=14, blur=14)
        for k in range(2):
            panel = rounded(x - 250 + k * 270, y - 190, 240, 150, 20)
            library.clay(panel, ['#c87a50', '#8a4a38'], depth=7, blur=7)
        top = rounded(x - 320, y - 284, 700, 48, 20)
        library.shadow(top, 0, 12, 9, 0.5)
        library.clay(top, ['#ffc98a', '#b86e44'], depth=7, blur=7)
    x, y = 1740, 1440
    library.draw(table, x, y)
    library.put('owl', x + 40, y - 220, 240, 'shelf', depth=y - 1)
    for name, dx, size in (('service_bell', -250, 110), ('books', -110, 140), ('telephone', 146, 110)):
        library.put(name, x + dx, y - 262, size, 'shelf', depth=y + 1)
    library.draw(lamp, x + 226, y - 262, 180, depth=y + 0.5)


def lamp(library, x, y, height):
    shine(library, x, y - height * 0.5, 90, 60, '#ffe9a0', 0.6)
    library.clay(rounded(x - 46, y - 18, 92, 20, 10), ['#ffe08a', '#c8823a'], depth=4, blur=4)
    library.clay(rounded(x - 7, y - height * 0.8, 14, height * 0.76, 6), ['#ffe08a', '#c8823a'], depth=3, blur=3)
    shade = polygon(smooth([(x - 84, y - height * 0.66), (x - 60, y - height * 0.96), (x, y - height * 1.04),
                            (x + 60, y - height * 0.96), (x + 84, y - height * 0.66), (x, y - height * 0.62)], 8))
    library.shadow(shade, -4, 8, 7, 0.4)
    library.clay(shade, ['#5cc890', '#1f7a5c'], depth=9, blur=9)


def tea_party(library):
    library.put('rabbit', 1560, 1800, 230)
    library.put('stopwatch', 1420, 1830, 120)
    library.put('top_hat', 1610, 1960, 160)
    library.draw(table_for_tea, 1860, 1960)


def table_for_tea(library, x, y):
    library.shadow(ellipse(x - 20, y - 2, 170, 30), 0, 0, 12, 0.55)
    library.clay(rounded(x - 22, y - 150, 44, 140, 14), ['#d88e58', '#8a4a38'], depth=7, blur=7)
    library.clay(ellipse(x, y - 12, 90, 20), ['#d88e58', '#8a4a38'], depth=5, blur=5)
    top = ellipse(x, y - 150, 178, 56)
    library.fill(moved(top, 0, 16), '#7a3a34')
    library.clay(top, ['#fff6e0', '#f0cfa4'], depth=8, blur=8)
    library.fill(minus(ellipse(x, y - 150, 158, 47), ellipse(x, y - 150, 150, 44)), '#e8786a')
    with library.floor('#f0cfa4'):
        for name, dx, dy, size in (('teapot', -56, -150, 150), ('cupcake', 104, -146, 116), ('tea', 20, -112, 116)):
            library.put(name, x + dx, y + dy, size, 'shelf', now=True)


def foreground(library):
    """More people from the tales: a mirror that can't lie, a coach that was a pumpkin, and its coachman."""
    stack(library, 200, 1960, 300, 5)
    library.put('black_cat', 200, 1770, 210, 'shelf', depth=1961)
    library.put('mirror', 470, 1920, 220)
    library.put('apple', 604, 1930, 120)
    library.put('school_bag', 400, 2036, 150, depth=2036)
    stack(library, 1250, 2030, 290, 3)
    library.put('mouse', 1210, 1916, 150, 'shelf', depth=2037)
    library.put('pumpkin', 976, 1936, 210)
    library.draw(cushion, 776, 2006, 200)
    library.put('flat_shoe', 776, 1952, 130, 'shelf', depth=2007)
    library.put('candle', 1344, 1916, 116, 'shelf', depth=2037)
    library.at(2038, lambda: shine(library, 1344, 1812, 18, 30, '#ffd070', 0.5))


def cushion(library, x, y, width):
    pillow = polygon(smooth([(x - width / 2, y - 70), (x, y - 62), (x + width / 2, y - 70), (x + width * 0.47, y - 34),
                             (x + width / 2, y), (x, y - 6), (x - width / 2, y), (x - width * 0.47, y - 34)], 8))
    library.shadow(pillow, -8, 8, 8, 0.5)
    library.clay(pillow, ['#a884e0', '#5f3fa8'], depth=10, blur=10)
    for side in (-1, 1):
        library.clay(ellipse(x + side * width * 0.5, y - 4, 13), ['#ffe08a', '#d9923a'], depth=3, blur=3)


def stack(library, x, y, width, count):
    """Books too heavy for the shelf."""
    def books(library, x, y):
        chance = random.Random(int(x))
        library.shadow(ellipse(x - 16, y - 4, width * 0.56, 22), 0, 0, 12, 0.5)
        for k in range(count):
            wide, high, shift = width * chance.uniform(0.84, 1), 40, chance.uniform(-14, 14)
            colour = SPINES[(k * 3 + int(x)) % 8]
            top = y - (k + 1) * high
            cover = rounded(x - wide / 2 + shift, top, wide, high - 1, 10)
            library.shadow(cover, -4, 5, 5, 0.35)
            library.clay(cover, [mix(colour, '#ffffff', 0.2), colour], depth=5, blur=5)
            pages = rounded(x - wide / 2 + shift + 26, top + 8, wide - 22, high - 17, 4)
            library.fill(common(pages, cover), ['#fff4d8', '#e8cc9a'])
            library.fill(rounded(x - wide / 2 + shift + 10, top + 4, 8, high - 9, 3), '#ffe0a0', 0.75)
    library.draw(books, x, y)


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_differences(out, place, DIFFERENCES)
