"""One sign for each thing that can be won: coins and props, the eight snacks, the four postcards."""
from art import icons, paint
from art.paint import Image
from art.shapes import common, ellipse, line, minus, polygon, rounded, smooth, union
from skin._felt import Widget
from skin.symbols import ICONS

SIDE, SHOWN = 320, 168  # pixels, and canvas units at their own size
GOODS = ['coin', 'bulb', 'scan', 'lantern', 'clock', 'ticket', 'gift']
# direction, its letter, sky, ground, what stands there as (icon, x, y, size)
POSTCARDS = [
    ('east', '东', ['#7FD4F7', '#DDF6FF'], ['#35B6E0', '#FFE2A0'], [('26f5', 255, 150, 130), ('1f334', 100, 165, 190), ('1f980', 205, 245, 76)]),
    ('south', '南', ['#B4EFA0', '#F3FBD0'], ['#5CC460', '#2E9150'], [('1f334', 85, 150, 190), ('1f99c', 225, 170, 170), ('1f33a', 120, 245, 72)]),
    ('west', '西', ['#4A3A9E', '#F5A58A'], ['#FFCF7A', '#E8994A'], [('1f319', 80, 75, 72), ('1f335', 80, 205, 120), ('1f42b', 225, 185, 170)]),
    ('north', '北', ['#8DB9F2', '#E6F2FF'], ['#FFFFFF', '#CFE3F7'], [('1f3d4', 140, 140, 210), ('1f332', 62, 215, 104), ('26c4', 272, 210, 124)]),
]


def build(out):
    for name in GOODS:
        save(out, name, sign(ICONS[name]))
    for number, picture in enumerate(snacks(), 1):
        save(out, f'snack{number}', picture)
    for name, picture in postcards().items():
        save(out, f'postcard_{name}', picture)
    scroll().save(out, 'scroll', folder='Prizes')


def snacks():
    return [crisps(), sign('2615'), sign('1f357'), sign('1f9c0'), yoghurt(), octopus_balls(), sign('1f366'), sign('1f370')]


def postcards():
    return {name: postcard(*look) for name, *look in POSTCARDS}


def save(out, name, picture):
    out.sprite(f'Prizes/{name}', picture, scale=round(picture.width / SHOWN, 3))


def paper(width=SIDE, height=SIDE):
    return Image.new('RGBA', (width, height))


def put(picture, code, x, y, size, turn=0):
    thing = icons.icon(code, size, turn)
    paint.stamp(picture, thing, round(x - thing.width / 2), round(y - thing.height / 2))


def sign(code):
    picture = paper()
    put(picture, code, SIDE / 2, SIDE / 2, SIDE - 16)
    return picture


def crisps():
    picture = paper()
    for x, y, turn in ((112, 62, -1), (206, 58, 1), (160, 46, 0)):
        paint.clay(picture, ellipse(x, y, 44 - 4 * abs(turn), 40), ['#FFE58A', '#F2B23C'], dark='#B8601A')
    bag = polygon(smooth([(58, 84), (160, 92), (262, 84), (258, 130), (272, 200), (262, 296), (160, 290), (58, 296), (48, 200), (62, 130)]))
    paint.clay(picture, bag, ['#FF8468', '#E2373C'])
    for y in (78, 284):
        paint.clay(picture, rounded(50, y, 220, 26, 12), ['#FFDB5E', '#FFAA2B'])
    paint.clay(picture, ellipse(160, 194, 78, 68), ['#FFFBEF', '#FFE9C8'], dim=0.15)
    put(picture, '1f954', 160, 194, 112)
    return picture


def yoghurt():
    picture = paper()
    paint.clay(picture, line([(186, 96), (244, 18)], 24), ['#FFB3CE', '#F0679A'])
    outline = [(70, 110), (250, 110), (226, 296), (94, 296)]
    cup = union(polygon(outline), line([*outline, outline[0]], 28))
    paint.clay(picture, union(ellipse(160, 96, 92, 36), ellipse(150, 70, 50, 30)), ['#FFFFFF', '#FFEFF2'], dim=0.2)
    paint.fill(picture, cup, ['#FFFFFF', '#E4EEF8'])
    paint.fill(picture, common(cup, rounded(0, 156, SIDE, 108, 0)), ['#86DCF6', '#35A7E0'])
    paint.shade(picture, cup)
    paint.clay(picture, rounded(42, 92, 236, 32, 16), ['#86DCF6', '#35A7E0'])
    put(picture, '1f353', 160, 210, 104)
    return picture


def octopus_balls():
    picture = paper()
    paint.clay(picture, line([(196, 110), (262, 24)], 12), ['#F7DDAE', '#D9A866'])
    for x, y in ((160, 122), (96, 178), (222, 178)):
        ball = ellipse(x, y, 66)
        paint.clay(picture, ball, ['#FFD27A', '#E58F34'], dark='#8A3A12')
        paint.clay(picture, common(ball, ellipse(x, y - 38, 62, 44)), ['#9A4E26', '#6B2F16'], lit=0.3)
        paint.fill(picture, line([(x - 38 + 15 * i, y - (44 if i % 2 else 20)) for i in range(6)], 7), '#FFF6DC')
        for dx, dy in ((-22, -50), (12, -54), (30, -14), (-8, -10)):
            paint.fill(picture, ellipse(x + dx, y + dy, 6, 4), '#7ED05B')
    boat = polygon(smooth([(8, 190), (160, 214), (312, 190), (268, 282), (160, 294), (52, 282)]))
    paint.clay(picture, boat, ['#FBE6BC', '#DDAE6C'])
    put(picture, '1f419', 160, 254, 68)
    return picture


def postcard(letter, sky, ground, things):
    picture = paper(420, 310)
    card, window = rounded(4, 4, 412, 296, 26), rounded(22, 22, 376, 260, 14)
    view = paper(420, 310)
    paint.fill(view, rounded(0, 0, 420, 220, 0), sky)
    paint.fill(view, ellipse(230, 300, 380, 112), [ground[0], ground[1], ground[1]])
    for thing in things:
        put(view, *thing)
    paint.fill(picture, rounded(4, 12, 412, 296, 26), '#C98350')
    paint.fill(picture, card, ['#FFFFFF', '#FFF0D6'])
    paint.fill(picture, window, view.crop((window.x, window.y, window.x + window.size[0], window.y + window.size[1])))
    stamp = rounded(296, 32, 92, 100, 0)
    for step in range(6):
        for x, y in ((296 + step * 18.4, 32), (296 + step * 18.4, 132), (296, 32 + step * 20), (388, 32 + step * 20)):
            stamp = minus(stamp, ellipse(x, y, 5))
    paint.shadow(picture, stamp, -2, 4, 3)
    paint.fill(picture, stamp, '#ffffff')
    paint.fill(picture, rounded(306, 42, 72, 80, 4), ['#FF9A78', '#F4603F'])
    paint.text(picture, 342, 82, letter, 62, '#ffffff', bold=1)
    return picture


def scroll(width=200, height=760):
    """What the Spring Festival's blessing is written on."""
    piece, sheet = Widget(width, height), rounded(16, 14, width - 32, height - 28, 6)
    piece.shadow(sheet, -6, 16, 14, 0.4)
    piece.fill(sheet, ['#F4503A', '#C9222A'])
    piece.stitches(14, 10, colour='#FFD25E', thick=4, shine=0, box=(16, 30, width - 32, height - 60))
    for y in (0, height - 32):
        piece.clay(rounded(0, y, width, 32, 16), ['#FFE27A', '#E8981E'])
    return piece
