"""Five minutes to the concert: the spotlight is on, the crowd calls, and the star hides in a flight case."""
from art import paint
from art.editable import EditablePlace
from art.icons import icon
from art.paint import glow, grade, mix
from art.props import fill_up
from art.rooms import drape, paper, rod, rug, wooden_floor
from art.shapes import blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-021', (560, 190, 1440),
          'sloth saxophone flamingo accordion crown guitar teddy dress skateboard fan bouquet violin dog '
          'turtle rabbit lobster'),
]
JIGSAWS = [Jigsaw('g2-00-033', '主角去哪儿了', (0, 800, 1200))]
DIFFERENCES = [
    Twins('g3-00-018', '开场前五分钟', (560, 1130, 1260),
          gone='maracas', other='bubble_tea=shaved_ice', colour='accordion=200 gift=160', mirrored='saxophone rabbit'),
]
FLOOR = 990
STAGE = (1130, 210, 860, 780)   # the opening: left, top, width, height
METAL = ('#d9def2', '#7d86b4')
PINK, BLUE, GOLD = '#ff7ac8', '#6fdcff', '#ffd976'


def compose():
    wings = EditablePlace(shadow='#14082e', seed=210)
    brick_wall(wings)
    show(wings)
    curtains(wings)
    rig(wings)
    wings.settle()
    floor(wings)
    with wings.floor('#6a3f7c'):
        dressing_table(wings)
        wardrobe(wings)
        sound_desk(wings)
        band(wings)
        hiding_place(wings)
        presents(wings)
        props_corner(wings)
    wings.settle()
    wings.light = lambda image: grade(image, sun=(1620, 420), warm='#ffb0a0', warmth=0.12, bloom=0.26, bloom_colour='#ffd0ee',
                                      reach=0.34, dusk=0.22, dusk_colour='#1a0f66', dusk_from=0.5, dusk_to=1.25)
    return wings


# ---- the house
def brick_wall(wings):
    wings.backdrop(['#4a2f78', '#5f3b8a', '#6d4290'], bottom=FLOOR + 20)
    high, wide = 52, 122
    for row in range(FLOOR // high + 1):
        for column in range(11):
            x, y = column * wide - (wide // 2 if row % 2 else 0), row * high
            if wings.chance.random() < 0.7:
                brick = rounded(x + 4, y + 4, wide - 8, high - 8, 9)
                wings.fill(brick, mix('#7a4c9e', '#5a3684', wings.chance.random()), 0.6)


def show(wings):
    """What the star would see: beams, a thousand little lights, and a microphone that waits."""
    left, top, width, height = STAGE
    frame = rounded(left, top, width, height, 10, margin=0)
    wings.fill(frame, ['#2a1a6e', '#5a2a9e', '#c04aa8', '#ff9ab0'])
    x0, ground = left, top + 540
    for x, lean, colour in ((x0 + 120, 150, BLUE), (x0 + 330, -130, PINK), (x0 + 560, 190, GOLD), (x0 + 760, -210, BLUE),
                            (x0 + 800, -420, PINK)):
        beam = polygon([(x - 12, top - 10), (x + 12, top - 10), (x + lean + 110, ground + 40), (x + lean - 110, ground + 40)])
        paint.fill(wings.image, common(blurred(beam, 12), frame), colour, 0.36)
    for row in range(4):
        y = ground - 90 + row * 34
        tone = mix('#7a3fae', '#2a1258', row / 3)
        heads = []
        for k in range(15):
            x = x0 + k * 62 + (row % 2) * 30 + wings.chance.uniform(-8, 8)
            heads += [ellipse(x, y, 25, 27), rounded(x - 32, y + 16, 64, 90, 26)]
            ears = wings.chance.choice((None, 'round', 'long', 'point'))
            for side in (-1, 1):
                if ears == 'round':
                    heads.append(ellipse(x + side * 19, y - 22, 10))
                elif ears == 'long':
                    heads.append(ellipse(x + side * 10, y - 40, 7, 24))
                elif ears == 'point':
                    heads.append(polygon([(x + side * 5, y - 22), (x + side * 23, y - 8), (x + side * 21, y - 40)]))
        wings.fill(common(union(*heads), frame), tone)
        for _ in range(9):
            x, up = x0 + wings.chance.uniform(20, width - 20), wings.chance.uniform(46, 90)
            lean, colour = wings.chance.uniform(-24, 24), wings.chance.choice((PINK, BLUE, GOLD, '#9dff9a'))
            glow(wings.image, x + lean, y - up, 8, 10, colour, 0.5)
            wings.fill(common(line([(x, y - up + 34), (x + lean, y - up - 14)], 10), frame), mix(colour, '#ffffff', 0.45))
    for x, word, colour in ((x0 + 236, '喵', '#ff8ab8'), (x0 + 610, '快来', '#ffd976')):
        wings.fill(rounded(x - 5, ground - 130, 10, 110, 4), '#f0d0ff')
        wide = 46 * len(word) + 34
        wings.clay(rounded(x - wide / 2, ground - 196, wide, 78, 18), ['#ffffff', colour], depth=4, blur=5)
        paint.text(wings.image, x, ground - 157, word, 48, '#8a2a6a')
    boards = polygon([(x0, ground + 46), (x0 + width, ground + 46), (x0 + width, top + height), (x0, top + height)], margin=0)
    wings.fill(boards, ['#ffb49a', '#e88a9a', '#b85a98'])
    for k in range(-7, 18):
        wings.fill(common(line([(x0 + 430 + (k - 5) * 66, ground + 46), (x0 + 430 + (k - 5) * 108, top + height)], 4), boards),
                   '#8a3a7a', 0.5)
    spot = x0 + 420
    cone = polygon([(spot + 260, top - 20), (spot + 300, top - 20), (spot + 150, top + 680), (spot - 150, top + 680)])
    paint.fill(wings.image, common(blurred(cone, 7), frame), '#fffbe0', 0.36)
    pool = ellipse(spot, top + 680, 158, 36)
    wings.fill(pool, '#fff8d0', 0.75)
    wings.clay(ellipse(spot, top + 684, 46, 12), list(METAL), depth=3, blur=3)
    wings.clay(rounded(spot - 5, top + 440, 10, 246, 5), list(METAL), depth=3, blur=3)
    wings.put('microphone', spot - 6, top + 474, 120, 'air', now=True)
    for x, size in ((x0 + 110, 150), (x0 + 760, 150)):
        speaker(wings, x, top + 690, size)


def speaker(wings, x, y, width):
    height = width * 1.5
    wings.shadow(ellipse(x - 12, y - 4, width * 0.6, 16), 0, 0, 8, 0.5)
    wings.clay(rounded(x - width / 2, y - height, width, height, 16), ['#5a5590', '#2c2658'], depth=6, blur=7)
    for up, size in ((0.74, 0.26), (0.3, 0.38)):
        wings.clay(ellipse(x, y - height * up, width * size), ['#8a88c0', '#4a4684'], depth=4, blur=4)
        wings.clay(ellipse(x, y - height * up, width * size * 0.72), ['#2a2450', '#4a4480'], depth=4, blur=4)
        wings.clay(ellipse(x, y - height * up, width * size * 0.25), ['#9fd8ff', '#5a6ac0'], depth=2, blur=2)


def curtains(wings):
    """Heavy velvet, drawn aside."""
    left, top, width, height = STAGE
    right, bottom = left + width, top + height + 34
    near = polygon(smooth([(left - 150, top - 10), (left + 150, top - 10), (left + 128, top + 250), (left + 40, top + 470),
                           (left - 30, top + 560), (left + 24, top + 700), (left + 44, bottom), (left - 160, bottom),
                           (left - 160, top + 400)], 10))
    far = polygon(smooth([(right - 70, top - 10), (right + 120, top - 10), (right + 120, bottom), (right - 20, bottom),
                          (right - 14, top + 700),
                          (right + 10, top + 560), (right - 30, top + 440)], 10))
    drape(wings, far, '#e0305e', 3)
    drape(wings, near, '#e8365e', 7, light='#ffb0a0')
    for x, wide in ((left - 62, 150), (right + 36, 84)):
        band = rounded(x - wide / 2, top + 536, wide, 36, 16)
        wings.shadow(band, -4, 8, 5, 0.4)
        wings.clay(band, ['#ffe59a', '#e0963c'], depth=5, blur=5)
        wings.clay(ellipse(x + 14, top + 590, 17, 34), ['#ffdf8a', '#d0843a'], depth=4, blur=4)
    step, count = 104, 11
    panels = []
    for k in range(count):
        x = left - 170 + k * step
        panels.append(union(rounded(x, top - 100, step + 2, 96, 0, margin=0), ellipse(x + step / 2, top - 4, step / 2, 42)))
    whole = union(*panels)
    wings.shadow(whole, -8, 16, 10, 0.5)
    for k, panel in enumerate(panels):
        wings.fill(panel, ['#f0486a', '#b81f50'] if k % 2 else ['#ff6a7c', '#d03058'])
        x = left - 170 + (k + 0.5) * step
        wings.clay(ellipse(x, top + 40, 9, 13), ['#ffe59a', '#e0963c'], depth=2, blur=2)
    wings.shade(whole, depth=8, blur=8, lit=0.3)


def rig(wings):
    """Lamps on a truss, with the one who looks after them."""
    beams = [rounded(-20, 40, 2090, 17, 8), rounded(-20, 118, 2090, 17, 8)]
    ties = union(*(line([(x, 126), (x + 46, 48)], 9) for x in range(-20, 2060, 92)),
                 *(line([(x + 46, 48), (x + 92, 126)], 9) for x in range(-20, 2060, 92)))
    wings.shadow(union(*beams), -10, 26, 12, 0.45)
    wings.clay(ties, ['#aab0d6', '#6a70a4'], depth=3, blur=3)
    for beam in beams:
        wings.clay(beam, list(METAL), depth=4, blur=4)
    for x, colour, lean in ((160, PINK, 0.5), (470, GOLD, 0.35), (900, BLUE, -0.2), (1270, GOLD, 0.3), (1830, PINK, -0.3)):
        lamp(wings, x, 126, colour, lean)
    wings.put('sloth', 690, 300, 190, 'air')
    wings.at(299, lambda: wings.string([(1560, 126), (1560, 190)], 6, '#c9d0ec'))
    wings.put('mirror_ball', 1560, 326, 150, 'air')


def lamp(wings, x, y, colour, lean):
    reach = 560
    beam = polygon([(x - 26, y + 110), (x + 26, y + 110), (x + 120 - lean * reach, y + reach),
                    (x - 120 - lean * reach, y + reach)])
    paint.fill(wings.image, blurred(beam, 14), colour, 0.16)
    wings.clay(rounded(x - 7, y - 4, 14, 40, 5), list(METAL), depth=3, blur=3)
    body = polygon(smooth([(x - 30, y + 30), (x + 30, y + 30), (x + 42, y + 104), (x - 42, y + 104)], 6))
    wings.shadow(body, -8, 12, 8, 0.4)
    wings.clay(body, ['#5f5a98', '#2f2a62'], depth=6, blur=6)
    wings.clay(ellipse(x, y + 106, 40, 14), ['#ffffff', colour], depth=3, blur=4, dim=0.1)
    glow(wings.image, x, y + 112, 26, 22, colour, 0.5)


def floor(wings):
    """Black boards that shine where the show spills in, and the tape that tells where to stand."""
    wooden_floor(wings, FLOOR, '#7d4f94', 30)
    wings.clay(rounded(-10, FLOOR - 26, 976, 38, 8), ['#8a62b0', '#4a2f78'], depth=5, blur=5)
    spill = polygon([(1190, FLOOR), (1960, FLOOR), (1500, 2100), (180, 2100)])
    paint.fill(wings.image, common(blurred(spill, 40), rounded(0, FLOOR + 4, 2048, 1100, 0, margin=0)), '#ff9ab0', 0.34)
    inner = polygon([(1400, FLOOR), (1720, FLOOR), (1180, 1900), (560, 1900)])
    paint.fill(wings.image, common(blurred(inner, 30), rounded(0, FLOOR + 4, 2048, 1100, 0, margin=0)), '#ffd9a0', 0.34)
    for points, colour in (([(-20, 1420), (240, 1380), (420, 1470), (700, 1420), (980, 1330), (1300, 1400), (1520, 1330)],
                            '#2a1a50'),
                           ([(620, 2070), (760, 1900), (1060, 1880), (1300, 1790), (1600, 1830), (2070, 1730)], '#2fa8c0')):
        cable = line(smooth(points, 16, closed=False), 13)
        wings.shadow(cable, -4, 7, 4, 0.45)
        wings.clay(cable, [mix(colour, '#ffffff', 0.25), colour], depth=3, blur=3)


# ---- along the wall
def dressing_table(wings):
    def table(wings, x, y):
        glow(wings.image, x, y - 430, 250, 90, '#ffc46a', 0.4)
        frame = rounded(x - 250, y - 690, 500, 460, 60)
        wings.shadow(frame, -12, 16, 12, 0.4)
        wings.clay(frame, ['#fff0dc', '#e8b08a'], depth=8, blur=8)
        glass = rounded(x - 196, y - 636, 392, 380, 34)
        wings.fill(glass, ['#cfe8ff', '#a9b8f0', '#d9a8e0'])
        for dx, wide in ((-110, 46), (-40, 18), (90, 70)):
            paint.fill(wings.image, common(polygon([(x + dx + 120, y - 640), (x + dx + 120 + wide, y - 640),
                                                    (x + dx - 60 + wide, y - 250),
                                                    (x + dx - 60, y - 250)]), glass), '#ffffff', 0.35)
        wings.fill(minus(glass, moved(glass, -8, 11)), '#4a2a7a', 0.4)
        bulbs = [(x + dx, y - 663) for dx in (-190, -95, 0, 95, 190)]
        bulbs += [(x + side * 223, y - 600 + k * 92) for side in (-1, 1) for k in range(4)]
        for bx, by in bulbs:
            glow(wings.image, bx, by, 14, 15, '#ffdf8a', 0.7)
            wings.clay(ellipse(bx, by, 21), ['#fffef0', '#ffdc80'], dim=0.12)
        wings.shadow(ellipse(x - 20, y - 4, 310, 30), 0, 0, 12, 0.5)
        for dx in (-266, 190):
            wings.clay(rounded(x + dx, y - 190, 76, 190, 14), ['#ff9ab8', '#c0508a'], depth=6, blur=6)
        wings.clay(rounded(x - 266, y - 190, 532, 92, 18), ['#ffb0c4', '#d0609a'], depth=7, blur=7)
        for dx in (-130, 0, 130):
            wings.clay(ellipse(x + dx, y - 138, 12), ['#ffe59a', '#d9912e'], depth=2, blur=2)
        top = rounded(x - 296, y - 232, 592, 44, 20)
        wings.shadow(top, 0, 12, 8, 0.45)
        wings.clay(top, ['#fff6ec', '#f0b8b8'], depth=5, blur=5)
        with wings.floor('#e8a8b0'):
            for name, dx, size in (('bouquet', -206, 168), ('crown', -62, 124), ('comb', 44, 92), ('lipstick', 112, 92),
                                   ('honey', 214, 104)):
                wings.put(name, x + dx, y - 220, size, 'shelf', now=True)
    wings.draw(table, 330, 1250)
    poster(wings, 800, 480)
    wings.put('wall_clock', 318, 470, 136, 'hang', depth=1000)


def poster(wings, x, y):
    paper(wings, x, y, 216, 260, 'cat', 3, ('#ffe9a0', '#ff8ab0'))
    paint.text(wings.image, x - 4, y - 92, '两点开演', 40, '#ffffff', outline=5, outline_colour='#c0306a')


def wardrobe(wings):
    """Tonight's costumes."""
    def rail(wings, x, y, width):
        wings.shadow(ellipse(x - 20, y - 2, width * 0.54, 24), 0, 0, 10, 0.5)
        for side in (-1, 1):
            wings.clay(rounded(x + side * width / 2 - 8, y - 520, 16, 510, 8), list(METAL), depth=4, blur=4)
            wings.clay(ellipse(x + side * width / 2, y - 4, 17), ['#5a5590', '#2c2658'], depth=3, blur=3)
        rod(wings, x - width / 2, x + width / 2, y - 530, METAL)
        wings.clay(rounded(x - width / 2, y - 70, width, 15, 7), list(METAL), depth=3, blur=3)
        for name, dx, size in (('kimono', -158, 196), ('dress', -10, 210), ('coat', 146, 200)):
            wings.string([(x + dx, y - 520), (x + dx, y - 478)], 6, '#c9d0ec')
            wings.put(name, x + dx, y - 486 + icon(name, size).height, size, 'hang', now=True)
        with wings.floor('#8a62b0'):
            for name, dx, size in (('boot', -150, 116), ('ballet_shoes', -20, 108), ('top_hat', 120, 120)):
                wings.put(name, x + dx, y - 66, size, 'shelf', now=True)
    wings.draw(rail, 870, 1180, 470)


def sound_desk(wings):
    """The owl hears everything."""
    def desk(wings, x, y):
        wings.shadow(ellipse(x - 20, y - 4, 300, 34), 0, 0, 14, 0.5)
        wings.put('owl', x + 20, y - 190, 176, 'air', now=True)
        wings.put('headphones', x + 20, y - 262, 150, 'air', extra=True, now=True)
        body = polygon([(x - 250, y - 230), (x + 250, y - 230), (x + 290, y - 100), (x - 290, y - 100)])
        wings.clay(union(body, rounded(x - 270, y - 120, 540, 120, 22)), ['#5f66a8', '#2c2e66'], depth=9, blur=9)
        wings.clay(body, ['#8088c4', '#4a5094'], depth=6, blur=6)
        for k in range(11):
            fx = x - 222 + k * 44
            wings.fill(rounded(fx - 3, y - 206, 6, 84, 3), '#1c1c4a')
            knob = y - 200 + (k * 37 % 64)
            wings.clay(rounded(fx - 13, knob, 26, 18, 6), ['#ffffff', (PINK, BLUE, GOLD)[k % 3]], depth=2, blur=2)
            for light in range(3):
                wings.fill(ellipse(fx, y - 78 + light * 24, 8),
                           ('#8dffa0', GOLD, PINK)[light] if (k + light) % 3 else '#3f447e')
    wings.draw(desk, 1750, 1390)


def flight_case(wings, x, y, width, height, colour='#4a68c0', content=None):
    """A case with steel edges; with content, it stands open."""
    wings.shadow(ellipse(x - 18, y - 4, width * 0.56, 26), 0, 0, 12, 0.5)
    if content is not None:
        lid = rounded(x - width / 2 + 6, y - height * 1.86, width - 12, height, 18)
        wings.clay(lid, list(METAL), depth=6, blur=6)
        lining = rounded(x - width / 2 + 26, y - height * 1.86 + 18, width - 52, height, 12)
        wings.fill(lining, ['#ff8ab0', '#c04a8a'])
        wings.fill(minus(lining, moved(lining, -8, 10)), '#3a0f4a', 0.45)
        fill_up(wings, x, y - height, content, '#7a2f6a')
    box = rounded(x - width / 2, y - height, width, height, 18)
    wings.shadow(box, 0, -4, 5, 0.4)
    wings.clay(box, list(METAL), depth=6, blur=6)
    wings.clay(rounded(x - width / 2 + 18, y - height + 20, width - 36, height - 38, 10),
               [mix(colour, '#ffffff', 0.22), mix(colour, '#14082e', 0.25)],
               depth=6, blur=7)
    for cx in (x - width / 2 + 16, x + width / 2 - 16):
        for cy in (y - height + 16, y - 16):
            wings.clay(ellipse(cx, cy, 20), ['#ffffff', '#8f98c4'], depth=3, blur=3)
    latch = rounded(x - 26, y - height + 6, 52, 44, 9)
    wings.shadow(latch, -3, 5, 3, 0.4)
    wings.clay(latch, ['#ffffff', '#9aa2cc'], depth=3, blur=3)


# ---- on the floor
def band(wings):
    """Everybody else is ready."""
    wings.draw(flight_case, 1180, 1420, 330, 130, '#8a4ac0')
    wings.put('accordion', 1100, 1302, 140, 'shelf', depth=1421)
    wings.put('parrot', 1250, 1302, 126, 'shelf', depth=1421)
    wings.put('saxophone', 1370, 1450, 176)
    wings.put('penguin', 1000, 1450, 160)
    wings.put('drum', 900, 1480, 140)
    wings.put('flamingo', 1350, 1262, 200, flip=True)
    wings.put('maracas', 1050, 1590, 124, 'lie')
    wings.put('trumpet', 1250, 1560, 136, 'lie')
    wings.draw(flight_case, 190, 1530, 320, 110, '#e08a3e')
    with wings.floor('#a07a9a'):
        for name, x, size in (('popcorn', 80, 122), ('coffee', 178, 96), ('doughnut', 270, 92)):
            wings.put(name, x, 1432, size, 'shelf', depth=1531)
    wings.put('turtle', 420, 1560, 120)


def hiding_place(wings):
    """Golden paw prints lead to a case that breathes."""
    for k, (x, y) in enumerate(((500, 1300), (590, 1350), (640, 1430), (650, 1520), (620, 1610), (585, 1700), (555, 1790))):
        wings.at(1200, lambda x=x, y=y, k=k: paw(wings, x, y, 20 + k * 2.4))
    wings.draw(flight_case, 300, 1930, 440, 190, '#3f7ad0', [('cat', 10, 112, 250, 0, True)])
    wings.put('dog', 770, 1730, 196, flip=True)
    wings.put('loudhailer', 900, 1650, 112, 'air', depth=1731)
    wings.put('stopwatch', 560, 1990, 110, 'lie')


def paw(wings, x, y, size):
    pads = [ellipse(x, y, size * 0.62, size * 0.42)] + [ellipse(x + dx * size, y - dy * size, size * 0.22, size * 0.2)
                                                        for dx, dy in ((-0.72, 0.36), (-0.27, 0.68), (0.27, 0.68),
                                                                       (0.72, 0.36))]
    wings.fill(union(*pads), '#ffd976', 0.78)


def presents(wings):
    """From those who wait outside."""
    wings.at(1600, lambda: rug(wings, 1120, 1850, 700, 250, ('#4fb8d0', '#fff0d8', '#ff8ab0', '#fff0d8', '#ffcf6a', '#ff8ab0')))
    with wings.floor('#c07a9a'):
        wings.put('teddy', 960, 1870, 190)
        wings.put('gift', 1130, 1838, 156)
        wings.put('love_letter', 1250, 1920, 116, 'lie')
        wings.put('pizza', 1100, 1946, 130)
        wings.put('bubble_tea', 1320, 1850, 126)
        wings.put('popper', 820, 1930, 134)


def props_corner(wings):
    wings.draw(flight_case, 1830, 1720, 360, 150, '#d0508a')
    wings.put('guitar', 1740, 1580, 200, 'shelf', depth=1721)
    wings.put('fan', 1900, 1578, 130, 'shelf', depth=1721)
    wings.put('violin', 1570, 1660, 186)
    wings.put('skateboard', 1520, 1990, 176)
    wings.put('rabbit', 1720, 1920, 170)
    wings.put('wand', 1830, 1960, 124, 'lie')
    wings.put('lobster', 1930, 1960, 156)
    wings.put('sunglasses', 1390, 2020, 116, 'lie')
    wings.put('tickets', 700, 2020, 112, 'lie')
    # the star's supper, and what was thrown yesterday
    wings.put('fish', 110, 2030, 116)
    wings.put('milk', 226, 2036, 92)
    wings.put('rose', 940, 2040, 120, 'lie', turn=-60)
    wings.put('yarn', 1190, 2036, 96)


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=89)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
