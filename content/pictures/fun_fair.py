"""The fun fair at candyfloss hour: the balloon seller has forgotten to let go, and flies off over the carousel."""
import math

import numpy as np
from PIL import Image, ImageDraw, ImageFilter

from art import paint
from art.editable import EditablePlace
from art.grounds import clouds, hill, scatter, sky, trees
from art.icons import icon
from art.paint import glow, grade, mix, stripes
from art.props import bush, cloth, flower_bed, stall
from art.shapes import Mask, blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth, star, turned, union
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-016', (560, 420, 1150),
          'penguin shark kangaroo flamingo mouse dog hot_dog bell crystal_ball rabbit trumpet camera pineapple squirrel'),
]
JIGSAWS = [
    Jigsaw('g2-00-025', '旋转木马', (560, 460, 1080)),
]
CANDY = ('#ff7f9e', '#ffd257', '#4fc7d8', '#a98bf0', '#ff9d5c', '#7fd48a')
MIDDLE = (1060, 1130)  # of the square and its carousel
PAVING = '#d98f86'
PAVED = (('#f08f9e', '#fff0d8'), ('#f9d3bd', '#f4bdb0'), ('#cdb4ea', '#f6dcea'), ('#fbdcb8', '#f6c4a4'))    # ring after ring


def compose():
    fair = EditablePlace(shadow='#5a2a62', seed=161)
    evening(fair)
    square(fair)
    with fair.floor(PAVING):
        fair.draw(big_wheel, 430, 470, 350, ['koala', 'fox', 'wolf', 'cat', 'panda', 'cow', 'frog', 'raccoon', 'bear',
                                             'polar_bear'],
                  depth=900)
        fair.draw(carousel, *MIDDLE, 660)
        flown_off(fair)
        prizes(fair)
        duck_pond(fair)
        high_striker(fair)
        teacups(fair)
        balloon_cart(fair)
        cafe(fair)
        magic(fair)
        front(fair)
    fair.settle()
    fair.light = lambda image: grade(image, sun=(1850, 410), warm='#ffb98a', warmth=0.16, bloom=0.24, bloom_colour='#ffe0b8',
                                     reach=0.33, dusk=0.22, dusk_colour='#4a2a8a', dusk_from=0.55, dusk_to=1.3)
    return fair


# ---- sky, hills and paving
def evening(fair):
    sky(fair, [(0, '#4fb4dc'), (0.35, '#a9d4ec'), (0.62, '#ffc9d4'), (0.85, '#ffe0b4'), (1, '#fff0c0')], 760, sun=(1850, 520),
        size=170)
    clouds(fair, [(860, 190, 250), (1010, 235, 180), (1330, 130, 230), (1470, 165, 150), (60, 130, 220), (1990, 190, 230),
                  (1190, 420, 170), (700, 60, 170)], 0.4, '#ffc4dc')
    far = hill(fair, 640, 26, 0.7, 0.0038, ['#d9b6e4', '#f0c4d8'])
    for name, x, size in (('castle', 1180, 190), ('circus', 880, 190), ('tower', 60, 170)):
        fair.put(name, x, far(x) + 24, size, 'air', haze=0.3, haze_colour='#f0c0dc', now=True)
    near = hill(fair, 708, 14, 2.2, 0.0046, ['#a9d49a', '#7dbd8c'])
    trees(fair, near, 0, 2048, 24, 118, 0.22, kinds=('tree',), haze_colour='#f0b8c8')
    roller_coaster(fair)
    trees(fair, lambda x: 778, 1260, 2060, 9, 110, 0.1, kinds=('tree', 'fir'), haze_colour='#f0b8c8')


def square(fair):
    """A sunburst of coloured stone that runs out from under the carousel."""
    width, height, top = 3200, 3760, 766
    texture, middle = Image.new('RGB', (width, height)), (1632, 2026)
    draw = ImageDraw.Draw(texture)
    rings = [472 + 176 * k for k in range(16)]
    for ring in range(len(rings) - 1, -1, -1):
        radius, rays = rings[ring], 36 if ring < 3 else 72
        box = [middle[0] - radius, middle[1] - radius, middle[0] + radius, middle[1] + radius]
        pair = ('#7fcbd0', '#fbeed6') if ring == 0 else PAVED[ring % 4]
        for ray in range(rays):
            tone = mix(pair[(ray + ring // 4) % 2], '#b85a86' if fair.chance.random() < 0.5 else '#fff6e0',
                       fair.chance.uniform(0, 0.12))
            draw.pieslice(box, ray * 360 / rays, (ray + 1) * 360 / rays, fill=tone, outline='#e0a09c', width=5)
        draw.ellipse(box, outline='#dc9896', width=7)
    spread = (fair.height - top) * 1.6
    picture, x, y = paint.warped(texture.filter(ImageFilter.GaussianBlur(2)),
                                 [(-164, top), (2212, top), (2212 + spread, 2054), (-164 - spread, 2054)])
    fair.lay(picture, x, y)
    ground = rounded(0, top + 10, 2048, 2038 - top, 0)
    patches = paint.noise(2048, 2048, 190, 8).point(lambda v: max(0, min(255, (v - 120) * 3)))
    fair.fill(common(paint.silhouette(Image.merge('RGBA', [patches] * 4)), ground), '#fff0c8', 0.3)
    scatter(fair, ground, 200, [*CANDY[:5], '#ffffff', '#ffffff'], (2.5, 8), 0.7)  # confetti
    dim = Image.linear_gradient('L').resize((2048, 2038 - top)).point(lambda v: int(v * 0.42))
    fair.fill(Mask(dim, 0, top + 10), '#a0509a', 0.3)
    for x in range(-20, 2200, 150):
        fair.draw(bush, x + fair.chance.uniform(-20, 20), 800, 190, 58, ('#8fcf86', '#4f9a78'), '#ffb0c8', depth=780)


def roller_coaster(fair):
    """The track with its loop, the sun behind it, and a train full of screaming animals."""
    track = smooth([(1230, 800), (1290, 640), (1360, 420), (1450, 300), (1560, 290), (1640, 400), (1700, 560), (1800, 650),
                    (1930, 612), (2004, 500), (1978, 360), (1862, 296), (1746, 350), (1712, 470), (1770, 600), (1890, 668),
                    (2080, 640)], 16, closed=False)
    for x, y in track[::9]:
        if y < 640 and not 1690 < x < 2030:
            fair.clay(rounded(x - 8, y, 16, 790 - y, 4), ['#fff6f0', '#c99ad0'], depth=3, blur=3)
    for beam, left, right in ((440, 1362, 1650), (560, 1328, 1696), (680, 1292, 1790)):
        fair.clay(rounded(left, beam, right - left, 13, 5), ['#fff6f0', '#c99ad0'], depth=3, blur=3)
    fair.shadow(line(track, 20), -6, 10, 6, 0.3)
    for (x, y), (nx, ny) in zip(track[::3], track[1::3]):
        away = math.hypot(nx - x, ny - y) or 1
        dx, dy = (ny - y) / away * 12, -(nx - x) / away * 12
        fair.string([(x - dx, y - dy), (x + dx, y + dy)], 7, '#8a4a9a')
    fair.clay(minus(line(track, 30), line(track, 13)), ['#ff8fa8', '#e84a78'], depth=3, blur=2)
    for at, passenger, colour in ((58, 'koala', '#4fc7d8'), (48, 'wolf', '#ffd257'), (38, 'panda', '#a98bf0')):
        (x, y), (nx, ny) = track[at], track[at + 2]
        angle = -math.degrees(math.atan2(ny - y, nx - x))
        up = math.radians(angle + 90)
        head = icon(passenger, 92, angle)
        px, py = x + math.cos(up) * 92, y - math.sin(up) * 92
        fair.put(passenger, px, py + head.height / 2, 92, 'air', turn=angle, extra=True, now=True)
        body = turned(rounded(x - 50, y - 30, 100, 60, 22), angle)
        body = moved(body, math.cos(up) * 36, -math.sin(up) * 36)
        fair.shadow(body, -5, 8, 5, 0.35)
        fair.clay(body, [mix(colour, '#ffffff', 0.3), colour])


# ---- the great machines
def big_wheel(fair, x, y, radius, riders):
    for side in (-1, 1):
        leg = line([(x, y), (x + side * 210, 940)], 34)
        fair.shadow(ellipse(x + side * 210 - 20, 942, 70, 14), 0, 0, 8, 0.5)
        fair.clay(leg, ['#fff3ea', '#c99ad0'], depth=7, blur=6)
    count = len(riders)
    for k in range(count):
        angle = 2 * math.pi * (k + 0.5) / count
        tip = (x + math.cos(angle) * radius, y + math.sin(angle) * radius)
        fair.clay(line([(x, y), tip], 11), ['#fff0f4', '#d98fc0'], depth=3, blur=3)
    for reach, width, colour in ((1, 26, '#ff7f9e'), (0.72, 16, '#ffd257')):
        ring = minus(ellipse(x, y, radius * reach + width / 2), ellipse(x, y, radius * reach - width / 2))
        fair.shadow(ring, -8, 10, 6, 0.25)
        fair.clay(ring, [mix(colour, '#ffffff', 0.3), colour], depth=5, blur=4)
    for k in range(count * 4):
        angle = 2 * math.pi * k / (count * 4)
        bulb(fair, x + math.cos(angle) * radius, y + math.sin(angle) * radius, 7)
    hub = ellipse(x, y, 54)
    fair.shadow(hub, -6, 8, 6, 0.35)
    fair.clay(hub, ['#fff0a8', '#ffb02e'])
    fair.clay(star(x, y, 34), ['#ffffff', '#ffe0ea'])
    for k, rider in enumerate(riders):
        angle = 2 * math.pi * (k + 0.5) / count
        cabin(fair, x + math.cos(angle) * radius, y + math.sin(angle) * radius, rider, CANDY[k % len(CANDY)])


def cabin(fair, x, y, rider, colour):
    """It hangs from the rim at (x, y)."""
    back = rounded(x - 58, y + 18, 116, 128, 26)
    fair.shadow(back, -10, 14, 8, 0.3)
    fair.fill(back, [mix(colour, '#3a1a5a', 0.55), mix(colour, '#3a1a5a', 0.35)])
    with fair.floor(colour):
        fair.put(rider, x, y + 126, 86, 'air', extra=True, now=True)
    fair.clay(rounded(x - 62, y + 106, 124, 46, 20), [mix(colour, '#ffffff', 0.35), colour], depth=6, blur=5)
    for side in (-54, 46):
        fair.clay(rounded(x + side, y + 14, 8, 100, 4), ['#ffffff', '#e8c8dc'], depth=2, blur=2)
    roof = union(ellipse(x, y + 22, 70, 22), polygon(smooth([(x - 68, y + 20), (x - 30, y - 6), (x, y - 14), (x + 30, y - 6),
                                                             (x + 68, y + 20)], 6)))
    fair.shadow(roof, -3, 7, 4, 0.3)
    fair.clay(roof, ['#ffffff', mix(colour, '#ffffff', 0.5)], depth=5, blur=5)
    fair.clay(ellipse(x, y - 10, 10), ['#fff0a8', '#ffb02e'])


def bulb(fair, x, y, size):
    fair.fill(blurred(ellipse(x, y, size * 1.8), size * 0.8), '#ffe08a', 0.55)
    fair.fill(ellipse(x, y, size), ['#ffffff', '#ffe58a'])


def carousel(fair, x, y, width):
    half, deep, eave = width / 2, width * 0.125, y - 330
    fair.shadow(ellipse(x - 46, y + 30, half * 1.1, deep * 1.2), 0, 0, 16, 0.5)
    for drop, grow, colours in ((44, 1.07, ['#c98be0', '#8a5ac0']), (16, 1, ['#ffb8ca', '#f06f96'])):
        fair.clay(union(ellipse(x, y + drop, half * grow, deep * grow), ellipse(x, y + drop - 20, half * grow, deep * grow)),
                  colours, depth=6, blur=6)
    fair.fill(ellipse(x, y - 8, half * 0.985, deep * 0.97), ['#d9a06a', '#ffdca8'])
    fair.fill(minus(ellipse(x, y - 8, half * 0.8, deep * 0.78), ellipse(x, y - 8, half * 0.77, deep * 0.74)), '#b8703f', 0.5)
    # the column with its mirrors
    column = rounded(x - 96, eave, 192, y - eave - 16, 20)
    fair.fill(column, stripes(600, 300, ['#ffe0a0', '#fff6e0', '#f6b8c8', '#fff6e0'], 8))
    fair.shade(column, depth=16, blur=14, dim=0.5)
    for dx in (-62, 0, 62):
        glass = ellipse(x + dx, eave + 150, 22 if dx else 30, 70)
        fair.clay(moved(glass, 0, 0), ['#ffd257', '#e8952e'])
        fair.fill(ellipse(x + dx, eave + 150, 15 if dx else 22, 60), ['#e8fbff', '#8fd0e8'])
    for row in (((-180, 'camel', 150, -32), (182, 'giraffe', 150, -32)),
                ((-262, 'llama', 176, 20), (-88, 'carousel', 186, 40), (98, 'zebra', 176, 42), (262, 'rhino', 150, 16))):
        for dx, name, size, dy in row:
            if name != 'carousel':
                pole(fair, x + dx, eave, y + dy)
            fair.put(name, x + dx, y + dy - 30, size, 'air', now=True)
    roof(fair, x, eave, half * 1.1, width * 0.34)


def pole(fair, x, top, bottom):
    fair.clay(rounded(x - 6, top, 12, bottom - top, 5), ['#fff0a8', '#e09a2e'], depth=3, blur=3)


def roof(fair, x, eave, half, height, panels=14):
    """A striped tent roof with scallops and bulbs."""
    def sag(edge):
        return 26 * math.sqrt(max(0, 1 - (edge / half) ** 2))
    apex, parts = eave - height, []
    for k in range(panels):
        edges = [-math.cos(math.pi * (k + end) / panels) * half for end in (0, 1)]
        sides = [[(x + edge * share ** 1.25, apex + (height + sag(edge)) * share) for share in np.linspace(0.06, 1, 12)]
                 for edge in edges]
        hem = ellipse(x + sum(edges) / 2, (sides[0][-1][1] + sides[1][-1][1]) / 2 + 26, max(6, (edges[1] - edges[0]) / 2 + 1), 24)
        band = polygon([sides[0][-1], sides[1][-1], (sides[1][-1][0], sides[1][-1][1] + 28),
                        (sides[0][-1][0], sides[0][-1][1] + 28)], margin=1)
        parts.append((polygon(sides[0] + sides[1][::-1], margin=1), union(band, hem), ('#ff6f92', '#fff4e2')[k % 2]))
    whole = union(*(part for slope, hem, _ in parts for part in (slope, hem)))
    fair.shadow(whole, -6, 30, 12, 0.4)
    for slope, hem, colour in parts:
        fair.fill(slope, [mix(colour, '#ffffff', 0.3), mix(colour, '#b02f6a', 0.1)])
        fair.fill(hem, [mix(colour, '#8a2a7a', 0.16), colour])
    fair.shade(whole, depth=16, blur=16, lit=0.5, dark='#6a2a8a', dim=0.4)
    for k in range(23):
        edge = -math.cos(math.pi * (k + 0.5) / 23)
        bulb(fair, x + edge * half * 0.99, eave + sag(edge * half) + 3, 8)
    fair.clay(rounded(x - 8, apex - 50, 16, 80, 6), ['#fff0a8', '#e09a2e'])
    fair.clay(star(x, apex - 62, 42), ['#fff3a8', '#ffb02e'])


# ---- the story: up and away
def balloon(fair, x, y, size, colour):
    fair.clay(union(ellipse(x, y, size * 0.46, size * 0.54), polygon([(x - 8, y + size * 0.6), (x + 8, y + size * 0.6),
                                                                     (x, y + size * 0.5)])),
              [mix(colour, '#ffffff', 0.35), colour], depth=size * 0.1, blur=size * 0.09, lit=0.6)
    fair.fill(turned(ellipse(x + size * 0.18, y - size * 0.26, size * 0.06, size * 0.13), 35), '#ffffff', 0.7)


def bunch(fair, hand, balloons):
    """Balloons on strings that end in one hand."""
    for dx, dy, size, _ in balloons:
        x, y = hand[0] + dx, hand[1] + dy
        fair.string(smooth([(x, y + size * 0.58), (x - dx * 0.3, y * 0.5 + hand[1] * 0.5), hand], 8, closed=False), 3, '#fff6ee')
    for dx, dy, size, colour in balloons:
        balloon(fair, hand[0] + dx, hand[1] + dy, size, colour)


def flown_off(fair):
    hand = (986, 376)
    fair.at(1200, lambda: bunch(fair, hand, [(-76, -238, 104, CANDY[3]), (70, -250, 108, CANDY[2]), (-6, -284, 110, CANDY[1]),
                                             (-116, -156, 98, CANDY[4]), (114, -166, 98, CANDY[5]), (0, -172, 116, CANDY[0])]))
    fair.put('penguin', 980, 500, 146, 'air', depth=1201, turn=-12)


def balloon_cart(fair):
    """He was meant to stand here."""
    x, y = 1010, 1560

    def cart():
        fair.shadow(ellipse(x - 30, y, 170, 24), 0, 0, 10, 0.5)
        bunch(fair, (x + 96, y - 150), [(-40, -170, 92, CANDY[0]), (44, -186, 96, CANDY[3]), (4, -236, 94, CANDY[5])])
        body = rounded(x - 140, y - 156, 280, 116, 26)
        fair.fill(body, stripes(560, 200, ['#4fc7d8', '#f4fffb'], 11))
        fair.shade(body, depth=9, blur=9)
        fair.clay(rounded(x - 156, y - 172, 312, 30, 14), ['#fff2c0', '#ffb84a'], depth=4, blur=4)
        for side in (-84, 84):
            fair.clay(ellipse(x + side, y - 36, 40), ['#ff9ab0', '#e84a78'])
            fair.clay(ellipse(x + side, y - 36, 25), ['#fff6ee', '#f0d0d8'])
            fair.clay(ellipse(x + side, y - 36, 9), ['#ffe27a', '#e8952e'])
    fair.at(y, cart)
    fair.put('hat', x - 60, y - 162, 108, 'shelf', depth=y + 1)
    fair.put('dog', 764, 1510, 176, flip=True)
    fair.put('squirrel', 1230, 1560, 116)


# ---- games
def prizes(fair):
    x, y = 226, 1250
    fair.draw(stall, x, y, 400, '投球', [('doll', 6, 108), ('robot', 116, 112)], [], ('#a98bf0', '#fff4e0'), '#f6b8a0')
    for dx, dy in ((-144, 0), (-84, 0), (-114, -66)):
        fair.put('tin', x + dx, y - 138 + dy, 68, 'shelf', extra=True, depth=y + 1)
    fair.put('baseball', 470, 1120, 74, 'air', depth=y + 2)
    fair.put('kangaroo', 530, 1330, 176, depth=y + 80, flip=True)


def duck_pond(fair):
    """Fish a duck and win: today something else is biting."""
    x, y = 1786, 1230

    def pool():
        fair.shadow(ellipse(x - 40, y + 40, 310, 90), 0, 0, 14, 0.5)
        side = union(ellipse(x, y - 40, 290, 100), ellipse(x, y + 26, 280, 96), rounded(x - 285, y - 40, 570, 66, 0))
        fair.fill(side, stripes(900, 100, ['#ff9d5c', '#fff2dc'], 21))
        fair.shade(side, depth=14, blur=14, dim=0.45)
        ring = ellipse(x, y - 44, 300, 106)
        fair.clay(ring, ['#fff3c8', '#ffc04a'], depth=8, blur=7)
        water = ellipse(x, y - 42, 268, 86)
        fair.fill(water, ['#2f9cc8', '#5fd0e4', '#9ceaf0'])
        fair.fill(minus(water, moved(water, 0, 14)), '#1a4a8a', 0.5)
        for k in range(16):
            angle = k * 2.4
            fair.fill(common(ellipse(x + math.cos(angle) * 15 * k, y - 42 + math.sin(angle) * 4.6 * k, 30, 3.5), water),
                      '#ffffff', 0.5)
    fair.at(1140, pool)
    for name, dx, dy, size in (('duck', -170, -50, 88), ('duck', 168, -56, 88), ('duck', 60, -86, 78), ('duck', 196, -10, 92)):
        fair.put(name, x + dx, y + dy, size, 'float', extra=True, depth=1141 + dy / 100, flip=dx > 100)
    fair.put('shark', x - 10, y + 12, 186, 'float', sunk=0.12, depth=1142)
    fair.put('fishing_rod', x - 40, y + 130, 140, depth=1340)
    fair.put('flamingo', x + 170, y + 200, 190, depth=1430)


def high_striker(fair):
    """The mouse has hit the bell."""
    x, y = 1500, 1440

    def tower():
        fair.shadow(ellipse(x - 30, y, 120, 20), 0, 0, 9, 0.5)
        fair.clay(rounded(x - 90, y - 34, 180, 40, 14), ['#c98be0', '#7a4ab8'], depth=5, blur=5)
        board = rounded(x - 44, y - 560, 88, 540, 22)
        fair.shadow(board, -12, 8, 10, 0.35)
        fair.clay(board, ['#fff6e6', '#f6c8b0'], depth=8, blur=7)
        for k in range(8):
            colour = mix('#ff5f7e', '#4fc7d8', k / 7)
            fair.clay(rounded(x - 30, y - 476 + k * 54, 60, 42, 10), [mix(colour, '#ffffff', 0.3), colour], depth=4, blur=4)
        fair.clay(ellipse(x, y - 488, 26, 20), ['#ff9ab0', '#d8325a'])
        glow(fair.image, x, y - 580, 60, 34, '#fff0a0', 0.7)
        for k in range(9):
            angle = math.pi * (1 + k / 8)
            near, far = 82, 112 if k % 2 else 128
            fair.string([(x + math.cos(angle) * near, y - 580 + math.sin(angle) * near),
                         (x + math.cos(angle) * far, y - 580 + math.sin(angle) * far)], 9, '#fff3a8')
    fair.at(y, tower)
    fair.put('bell', x, y - 516, 132, 'air', depth=y + 1)
    fair.put('hammer', x - 106, y - 10, 132, depth=y + 2, turn=14)
    fair.put('mouse', x - 196, y + 26, 104, depth=y + 3, flip=True)
    fair.put('lion', 1606, 1606, 176, 'air', depth=1640)


# ---- rides and rests in front
def teacups(fair):
    x, y = 330, 1610

    def floor():
        fair.shadow(ellipse(x - 30, y + 24, 350, 110), 0, 0, 14, 0.5)
        for drop, colours in ((28, ['#8a6ad8', '#6a4ab8']), (0, ['#c4b0ff', '#e8dcff'])):
            fair.clay(ellipse(x, y + drop, 340, 110), colours, depth=7, blur=7)
        fair.fill(minus(ellipse(x, y, 300, 95), ellipse(x, y, 286, 90)), '#ffffff', 0.6)
        fair.fill(minus(ellipse(x, y, 180, 57), ellipse(x, y, 168, 53)), '#ffffff', 0.6)
    fair.at(1460, floor)
    with fair.floor('#a890e8'):
        fair.put('teapot', x, y - 52, 176, depth=1500)
    for dx, dy, riders, colour in ((-212, -10, ('hippo', 'hamster'), '#ff7f9e'), (212, -6, ('pig', 'owl'), '#4fc7d8'),
                                   (6, 90, ('monkey', 'poodle'), '#ffd257')):
        fair.draw(teacup, x + dx, y + dy, 214, riders, colour)


def teacup(fair, x, y, width, riders, colour):
    rim = y - width * 0.5
    fair.fill(blurred(ellipse(x - 14, y - 2, width * 0.4, 18), 7), '#4a2a8a', 0.5)
    fair.clay(ellipse(x, y - 10, width * 0.52, width * 0.12), ['#ffffff', mix(colour, '#ffffff', 0.6)], depth=4, blur=4)
    handle = minus(ellipse(x + width * 0.5, rim + width * 0.22, width * 0.15, width * 0.17),
                   ellipse(x + width * 0.5, rim + width * 0.22, width * 0.08, width * 0.10))
    fair.clay(handle, [mix(colour, '#ffffff', 0.3), colour], depth=4, blur=4)
    fair.fill(ellipse(x, rim, width / 2, width * 0.12), mix(colour, '#4a1a5a', 0.5))
    for side, rider in zip((-1, 1), riders):
        fair.put(rider, x + side * width * 0.2, rim + 34, 112, 'air', now=True)
    body = polygon(smooth([(x - width / 2, rim), (x - width * 0.46, y - width * 0.22), (x - width * 0.25, y - 14), (x, y - 8),
                           (x + width * 0.25, y - 14), (x + width * 0.46, y - width * 0.22), (x + width / 2, rim),
                           (x + width * 0.3, rim + width * 0.10), (x, rim + width * 0.125),
                           (x - width * 0.3, rim + width * 0.10)], 8))
    fair.clay(body, [mix(colour, '#ffffff', 0.4), colour], depth=10, blur=10)
    for k in (-2, -1, 0, 1, 2):
        fair.clay(star(x + k * width * 0.17, y - width * (0.25 - 0.012 * k * k), width * 0.062), ['#ffffff', '#fff0d8'], depth=2,
                  blur=2)


def cafe(fair):
    x, y = 1740, 1720

    def table():
        fair.shadow(ellipse(x - 40, y + 124, 230, 40), 0, 0, 14, 0.5)
        fair.clay(ellipse(x, y + 118, 96, 22), ['#fff0f4', '#c99ad0'])
        fair.clay(rounded(x - 20, y - 60, 40, 180, 14), ['#fff0f4', '#c99ad0'])
        fair.fill(ellipse(x, y - 44, 262, 80), '#b86aa0')
        fair.clay(ellipse(x, y - 64, 262, 80), ['#fff6f0', '#ffd8dc'], depth=8, blur=8)
        fair.fill(minus(ellipse(x, y - 64, 236, 69), ellipse(x, y - 64, 226, 65)), '#ff8fae', 0.7)
    fair.at(y - 3, table)
    with fair.floor('#f0b0b8'):
        for name, dx, dy, size in (('popcorn', -176, -52, 120), ('waffle', -66, -84, 92), ('soft_ice', 30, -70, 112),
                                   ('hot_dog', 168, -76, 110), ('juice', -88, -16, 100), ('lollipop', 60, -8, 104),
                                   ('doughnut', 150, 4, 84)):
            fair.put(name, x + dx, y + dy, size, 'shelf', depth=y + dy / 100)


def magic(fair):
    fair.draw(cloth, [(150, 1816), (640, 1816), (690, 1990), (70, 1990)], stripes(900, 400, ['#5a4ac0', '#7a68d8'], 9), 6,
              '#3a2a8a',
              depth=1800)
    with fair.floor('#4a3ab0'):
        fair.put('rabbit', 190, 1960, 140)
        fair.put('top_hat', 324, 1930, 150)
        fair.put('crystal_ball', 470, 1900, 128)
        fair.put('wand', 580, 1880, 100, 'lie')
        fair.put('dice', 420, 1972, 84)
        fair.put('joker', 110, 1880, 92, 'lie')
        fair.put('masks', 570, 1976, 104, 'lie')


def bumper_cars(fair):
    x, y = 1140, 1980

    def rink():
        fair.fill(moved(ellipse(x, y - 20, 400, 104), 0, 16), '#3a6a9a')
        fair.clay(ellipse(x, y - 20, 400, 104), ['#8fe0e4', '#4fb0c8'], depth=8, blur=8)
        floor = ellipse(x, y - 22, 372, 90)
        fair.fill(floor, stripes(900, 300, ['#5a6ac0', '#6a7cd0'], 18))
        fair.fill(minus(floor, moved(floor, 0, 10)), '#2a2a6a', 0.5)
        for k in range(36):
            angle = 2 * math.pi * k / 36
            bulb(fair, x + math.cos(angle) * 386, y - 20 + math.sin(angle) * 97, 7)
    fair.at(1850, rink)
    with fair.floor('#5a6ac0'):
        fair.draw(bumper_car, x - 170, y + 8, 250, 'goat', '#ff7f9e')
        fair.draw(bumper_car, x + 150, y - 6, 250, 'bear', '#ffd257', True)
    fair.at(y + 9, lambda: fair.clay(star(x - 12, y - 60, 40, 8, 0.5), ['#ffffff', '#fff0a0']))


def bumper_car(fair, x, y, width, driver, colour, flip=False):
    side = -1 if flip else 1
    fair.shadow(ellipse(x - 16, y, width * 0.5, 20), 0, 0, 8, 0.5)
    fair.clay(rounded(x - side * width * 0.36 - 26, y - width * 0.56, 52, width * 0.46, 22),
              [mix(colour, '#ffffff', 0.3), colour])
    fair.clay(rounded(x - side * width * 0.42 - 4, y - width * 1.02, 8, width * 0.6, 4), ['#fff0f4', '#a98bc0'], depth=2, blur=2)
    fair.clay(star(x - side * width * 0.42, y - width * 1.04, 22), ['#fff3a8', '#ffb02e'])
    fair.put(driver, x - side * width * 0.06, y - width * 0.25, 156, 'air', flip=flip, now=True)
    body = polygon(smooth([(x + side * dx * width, y - up * width) for dx, up in
                           ((-0.47, 0.08), (-0.47, 0.34), (-0.3, 0.4), (-0.06, 0.34), (0.12, 0.42), (0.36, 0.34), (0.48, 0.2),
                            (0.47, 0.08))], 8))
    fair.clay(body, [mix(colour, '#ffffff', 0.4), colour], depth=9, blur=9, lit=0.6)
    fair.clay(star(x - side * width * 0.16, y - width * 0.23, 26), ['#ffffff', '#fff0d8'], depth=2, blur=2)
    fair.clay(ellipse(x + side * width * 0.35, y - width * 0.24, 15), ['#fffce0', '#ffe27a'], depth=2, blur=2)
    tyre = rounded(x - width * 0.53, y - width * 0.16, width * 1.06, width * 0.15, width * 0.075)
    fair.clay(tyre, ['#7a6a9a', '#3a2f5a'], depth=5, blur=5)


def planter(fair, x, y, width, blossom):
    fair.shadow(ellipse(x - 14, y, width * 0.42, 12), 0, 0, 7, 0.5)
    fair.clay(polygon([(x - width * 0.4, y - width * 0.42), (x + width * 0.4, y - width * 0.42), (x + width * 0.3, y),
                       (x - width * 0.3, y)]),
              ['#fff6ee', '#d8b0dc'], depth=6, blur=6)
    bush(fair, x, y - width * 0.36, width, width * 0.7, ('#8fdc8a', '#3f9a70'), blossom, 12, 9)


def front(fair):
    fair.put('trumpet', 800, 1740, 124)
    fair.put('drum', 952, 1786, 136)
    fair.put('seal', 1096, 1800, 160)
    fair.put('volleyball', 1046, 1682, 80, 'air', depth=1801)
    fair.put('school_bag', 1440, 1720, 146)
    fair.put('camera', 1310, 1740, 112)
    fair.put('pineapple', 1560, 1990, 150)
    fair.put('tickets', 700, 1800, 108, 'lie')
    fair.put('cap', 770, 1890, 104, 'lie')
    for x, y, width, blossom in ((648, 1010, 150, '#ff8fae'), (1780, 940, 150, '#ffd257'), (1990, 1010, 170, '#ff8fae')):
        fair.draw(planter, x, y, width, blossom)
    fair.put('gift', 92, 1338, 128)
    fair.put('popper', 590, 1800, 112)
    fair.put('turtle', 742, 1606, 104, flip=True)
    fair.put('dove', 1400, 1606, 98)
    fair.put('kick_scooter', 1580, 1850, 176)
    fair.put('bubble_tea', 1074, 1398, 104, 'shelf', depth=1561)
    bumper_cars(fair)
    fair.draw(flower_bed, [(1600, 1980), (1780, 1912), (2080, 1900), (2080, 2090), (1560, 2090)], depth=1895)
    for name, x, y, size in (('tulip', 1700, 1990, 130), ('hibiscus', 1800, 1996, 124), ('rose', 1900, 1980, 136),
                             ('hyacinth', 1990, 1990, 156)):
        fair.put(name, x, y, size)
    fair.draw(bush, 1760, 2090, 330, 110, fruit='#ff8fae')
    fair.draw(bush, 60, 2090, 320, 130, fruit='#ffd257')


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=84)
    save_jigsaws(out, place.finished, JIGSAWS)
