"""Small pictures: icons in squares of one size, white signs for buttons, stars, marks on a level picture."""
import math

from art import icons, paint
from art.shapes import blurred, ellipse, line, minus, moved, polygon, rounded, smooth, star, union
from skin._felt import COLOURS, REACH, SHADOW, Widget

ICON = 160  # canvas units, longest side
ICONS = {
    'coin': '1fa99', 'bulb': '1f4a1', 'magnifier': '1f50d', 'scan': '1f526', 'clock': '23f0', 'gear': '2699',
    'home': '1f3e1', 'lock': '1f512', 'music': '1f3b5', 'sound': '1f514', 'vibrate': '1f4f3',
    'notice': '1f4e3', 'letter': '1f48c', 'hand': '1f446', 'lantern': '1f3ee', 'book': '1f4d6', 'cat': '1f431',
    'jigsaw': '1f9e9', 'gift': '1f381', 'ticket': '1f39f', 'calendar': '1f4c5', 'trophy': '1f3c6', 'crown': '1f451',
    'key': '1f511', 'heart': '2764', 'eyes': '1f440', 'hourglass': '23f3', 'camera': '1f4f7', 'shirt': '1f455',
    'paw': '1f43e', 'flower': '1f33c', 'bee': '1f41d', 'suitcase': '1f9f3', 'map': '1f5fa',
    'headset': '1f3a7', 'question': '2753', 'person': '1f9d2', 'infinity': '267e', 'wand': '1fa84', 'chest': '1f9f0',
}
PRIZE = 336  # those that are also shown alone in the middle of the screen
PRIZES = ['bulb', 'scan', 'clock', 'lantern', 'gift', 'book']


def build(out):
    for name, code in ICONS.items():
        piece = Widget(ICON, ICON)
        piece.icon(code, ICON / 2, ICON / 2, ICON - 8, shade=0.3)
        piece.save(out, name)
    for name in PRIZES:
        piece = Widget(PRIZE, PRIZE)
        piece.icon(ICONS[name], PRIZE / 2, PRIZE / 2, PRIZE - 16, shade=0.3)
        piece.save(out, f'{name}_large')
    watering_can().save(out, 'water_can')
    video_sign().save(out, 'video')
    signs(out)
    stars(out)
    marks(out)
    small_parts(out)


def watering_can():
    can, teal = Widget(ICON, ICON), ['#8FE6D6', '#2FA095']
    handle = minus(ellipse(116, 92, 38, 42), ellipse(114, 92, 23, 27))
    spout = line([(62, 122), (36, 88), (22, 58)], 20, taper=0.8)
    rose = line([(8, 62), (36, 46)], 17)
    body = union(rounded(48, 66, 78, 80, 20), rounded(42, 126, 90, 20, 10))
    can.shadow(union(handle, spout, rose, body), -3, 8, 7, 0.3)
    for shape, colours in ((handle, teal), (spout, teal), (rose, ['#FFE48A', '#F0A030']), (body, teal)):
        can.clay(shape, colours, dark='#1A4A7A')
    can.clay(rounded(46, 66, 82, 13, 6), ['#FFE48A', '#F0A030'])
    can.icon('daisy', 87, 108, 40, shade=0.2, drop=3, blur=2)
    return can


def camera(scale=1.0, x=0, y=0):
    """What stands for "watch a video", in a square of 120 times `scale` from x, y."""
    def at(*corners):
        return polygon([(x + a * scale, y + b * scale) for a, b in corners])
    body = rounded(x + 10 * scale, y + 30 * scale, 70 * scale, 60 * scale, 16 * scale)
    return minus(union(body, at((84, 56), (112, 36), (112, 84), (84, 64))), at((36, 44), (62, 60), (36, 76)))


def video_sign(size=224):
    """The camera on a honey disc, for wherever it doesn't stand on a button."""
    top, bottom, edge = COLOURS['honey']
    piece, face = Widget(size, size), ellipse(size / 2, size / 2, size / 2)
    piece.shadow(face, -4, 10, 9, 0.35)
    piece.rimmed(face, [paint.mix(top, bottom, 0.4), '#FF8F1F'], size // 14, '#ffffff', 1.0)
    sign = camera(size * 0.68 / 120, size * 0.16, size * 0.16)
    piece.fill(moved(sign, 0, 6), edge)
    piece.fill(sign, '#ffffff')
    return piece


# ---- white signs for coloured buttons
def signs(out):
    def arc(start, end, radius=46):
        return [(60 + radius * math.cos(math.radians(a)), 60 + radius * math.sin(math.radians(a))) for a in range(start, end + 1, 6)]
    turn = arc(-30, 270)
    tip = polygon([(60, -12), (60, 40), (92, 14)])
    house = union(line([(16, 62), (60, 24), (104, 62)], 18), rounded(30, 56, 60, 48, 10))
    shapes = {
        'back': line([(79, 25), (41, 60), (79, 95)], 22),
        'next': line([(41, 25), (79, 60), (41, 95)], 22),
        'play': union(polygon([(38, 24), (98, 60), (38, 96)]), line([(38, 24), (98, 60), (38, 96), (38, 24)], 18)),
        'pause': union(rounded(30, 20, 22, 80, 10), rounded(68, 20, 22, 80, 10)),
        'restart': union(line(turn, 18), tip, line([(62, -4), (62, 32), (84, 14), (62, -4)], 8)),
        'house': minus(house, rounded(50, 76, 20, 30, 6)),
        'cross': union(line([(32, 32), (88, 88)], 20), line([(88, 32), (32, 88)], 20)),
        'add': union(line([(60, 22), (60, 98)], 22), line([(22, 60), (98, 60)], 22)),
        'less': line([(22, 60), (98, 60)], 22),
        'check': line([(24, 62), (50, 88), (98, 32)], 22),
        'film': camera(),
        'three_dots': union(*(ellipse(x, 60, 11) for x in (26, 60, 94))),
    }
    for name, shape in shapes.items():
        piece = Widget(120, 120)
        piece.fill(moved(shape, 0, 5), SHADOW, 0.42)
        piece.fill(shape, '#ffffff')
        piece.save(out, name)


# ---- stars
def stars(out):
    for name, size in (('', 136), ('_small', 72)):
        won, open_ = Widget(size, size), Widget(size, size)
        drop = dict(shade=0.42, drop=max(4, size // 17), blur=max(3, size // 22))
        won.icon('2b50', size / 2, size / 2, size, **drop)
        open_.stamp(hollow_star(size), size / 2, size / 2, **drop)
        won.save(out, f'star_on{name}')
        open_.save(out, f'star_off{name}')
    small = Widget(72, 72)
    small.icon('2b50', 36, 36, 72, shade=0)
    small.save(out, 'star_small')
    for name, won in (('star_on_large', True), ('star_off_large', False)):
        large_star(440, won).save(out, name)
    large_star(440, True, ('#FF9A78', '#F4503A', '#D92F2A'), '#9E1F1A').save(out, 'star_festive_large')


def hollow_star(size):
    """The place of a star that is still to be won."""
    shape = paint.silhouette(icons.icon('2b50', size))
    picture = paint.Image.new('RGBA', shape.size)
    paint.fill(picture, shape, ['#D9BE9C', '#F0DCBF'])
    paint.fill(picture, blurred(minus(shape, moved(shape, -size * 0.02, size * 0.05)), 1.2), '#A67C52', 0.7)
    picture.putalpha(shape.image)
    return picture


def large_star(size, won, face=('#FFE873', '#FFC62E', '#FF9F1F'), lip='#CF7412'):
    piece = Widget(size, size)
    middle = size / 2
    tips = []
    for k in range(10):
        reach = size * (0.44 if k % 2 == 0 else 0.255)
        angle = math.pi * k / 5 - math.pi / 2
        tips.append((middle + reach * math.cos(angle), middle + reach * math.sin(angle) + size * 0.02))
    shape = union(polygon(tips), line([*tips, tips[0]], size * 0.13))
    piece.shadow(shape, -3, 18, 14, 0.45)
    if not won:
        piece.slab(shape, round(size * 0.03), '#B08A60')
        piece.fill(shape, ['#EBD6B8', '#D9BE9C'])
        piece.fill(blurred(minus(shape, moved(shape, -size * 0.015, size * 0.03)), 3), '#A67C52', 0.45)
        return piece
    piece.slab(shape, round(size * 0.035), lip)
    piece.clay(shape, list(face), light='#FFFBD0', lit=0.85, dark='#D9541E', dim=0.5, depth=size * 0.05, blur=size * 0.045)
    gleam = ellipse(middle + size * 0.12, middle - size * 0.16, size * 0.10, size * 0.055)
    turned = gleam.image.rotate(-38, expand=True, resample=paint.Image.BICUBIC)
    piece.fill(blurred(gleam._replace(image=turned, y=gleam.y - (turned.height - gleam.image.height) // 2), size * 0.012), '#ffffff', 0.65)
    return piece


# ---- marks on a level picture
def marks(out):
    ring, disc = Widget(200, 200), ellipse(100, 100, 100)
    band = minus(disc, ellipse(100, 100, 78))
    ring.shadow(band, -3, 8, 6, 0.5)
    ring.fill(band, '#ffffff')
    ring.fill(minus(ellipse(100, 100, 95), ellipse(100, 100, 83)), ['#FFD94F', '#FF9F1F'])
    ring.save(out, 'found_ring')

    wrong = Widget(150, 150)
    band = minus(ellipse(75, 75, 75), ellipse(75, 75, 56))
    strokes = union(line([(52, 52), (98, 98)], 18), line([(98, 52), (52, 98)], 18))
    for shape, inner in ((band, minus(ellipse(75, 75, 71), ellipse(75, 75, 60))), (strokes, None)):
        wrong.shadow(shape, -3, 8, 6, 0.45)
        wrong.fill(shape, '#ffffff')
        if inner:
            wrong.fill(inner, ['#FF9A78', '#F4603F'])
    wrong.fill(union(line([(52, 52), (98, 98)], 10), line([(98, 52), (52, 98)], 10)), ['#FF9A78', '#F4603F'])
    wrong.save(out, 'wrong_ring')

    for name, size in (('tick', 64), ('tick_large', 80)):
        piece, r = Widget(size, size), size / 2
        piece.shadow(ellipse(r, r, r), -2, 6, 5, 0.45)
        piece.fill(ellipse(r, r, r), '#ffffff')
        piece.fill(ellipse(r, r, r - 6), list(COLOURS['leaf'][:2]))
        piece.fill(line([(r * 0.58, r * 1.02), (r * 0.9, r * 1.34), (r * 1.44, r * 0.68)], r * 0.26), '#ffffff')
        piece.save(out, name)

    beam = Widget(1440, 320)
    rows = paint.np.concatenate([paint.np.linspace(0, 1, 300) ** 2 * 0.75, paint.np.ones(8), paint.np.linspace(0.5, 0, 12)])
    light = paint.Image.new('RGBA', (1440, 320), '#FFF3B0')
    light.putalpha(paint.Image.fromarray(paint.np.repeat(rows[:, None] * 255, 1440, 1).astype('uint8')))
    paint.stamp(beam.image, light, REACH, REACH)
    beam.save(out, 'scan_beam')


def small_parts(out):
    dot, r = Widget(48, 48), 24
    dot.shadow(ellipse(r, r, r), -2, 5, 4, 0.4)
    dot.fill(ellipse(r, r, r), '#ffffff')
    dot.fill(ellipse(r, r, 19), ['#FF7A5E', '#E8392F'])
    dot.save(out, 'red_dot')

    disc = Widget(100, 100)
    disc.shadow(ellipse(50, 50, 50), -3, 8, 7, 0.4)
    disc.fill(ellipse(50, 50, 50), ['#ffffff', '#FFE9C8'])
    disc.save(out, 'disc')

    spark, waist = Widget(64, 64), 9
    ray = polygon([(32, 0), (32 + waist, 32 - waist), (64, 32), (32 + waist, 32 + waist), (32, 64), (32 - waist, 32 + waist), (0, 32), (32 - waist, 32 - waist)])
    spark.fill(ray, '#ffffff')
    spark.save(out, 'spark')
    for name, size in (('dot', 48), ('dot_large', 320)):
        plain = Widget(size, size)
        plain.fill(ellipse(size / 2, size / 2, size / 2), '#ffffff')
        plain.save(out, name)
    ring = Widget(200, 200)
    ring.fill(minus(ellipse(100, 100, 100), ellipse(100, 100, 87)), '#ffffff')
    ring.save(out, 'ring')

    # A full, soft light; tinted and scaled by whoever glows.
    span = (paint.np.arange(256) - 127.5) / 128
    fall = paint.np.clip(1 - paint.np.hypot(*paint.np.meshgrid(span, span)), 0, 1)
    glow = paint.Image.new('RGBA', (256, 256), '#ffffff')
    glow.putalpha(paint.Image.fromarray((fall ** 2 * (3 - 2 * fall) * 255).astype('uint8')))
    out.sprite('UI/glow', glow)
    out.sprite('UI/white', paint.Image.new('RGBA', (8, 8), '#ffffff'))
    white = Widget(160, 160)
    white.fill(rounded(0, 0, 160, 160, 46, margin=0), '#ffffff')
    white.save(out, 'white_round', border=50)

    spinner = Widget(160, 160)
    for k in range(10):
        angle, size = 2 * math.pi * k / 10, 6 + k * 1.1
        bead = ellipse(80 + 60 * math.cos(angle), 80 + 60 * math.sin(angle), size)
        spinner.shadow(bead, -2, 4, 3, 0.25)
        spinner.clay(bead, ['#FFDB5E', '#FFAA2B'], dark='#CF7412')
    spinner.save(out, 'spinner')

    ribbon_curl = line(smooth([(8, 4), (26, 16), (8, 30), (26, 44)], 8, closed=False), 9)
    shapes = [rounded(0, 8, 38, 26, 4), ellipse(17, 17, 17), ribbon_curl, rounded(0, 0, 24, 40, 4), star(20, 20, 20), ellipse(19, 12, 19, 12)]
    for k, (shape, colour) in enumerate(zip(shapes, ('#FF6B5C', '#FFD04A', '#4FC3E8', '#7FD36A', '#FF9AC0', '#A98BEB'))):
        piece = Widget(40, 48)
        piece.fill(shape, [paint.mix(colour, '#ffffff', 0.25), colour])
        piece.save(out, f'confetti_{k + 1}')
