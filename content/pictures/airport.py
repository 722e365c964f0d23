"""An airport at sunrise: the penguins fly to the seaside, and their youngest has climbed onto the baggage belt."""
import math

from art import icons, paint
from art.editable import EditablePlace
from art.grounds import clouds, sky
from art.paint import gingham, glow, grade, planks, stripes
from art.props import cloth, fill_up
from art.rooms import chequered_floor
from art.shapes import (blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, rounded_path, smooth, union)
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-019', (400, 330, 1240),
          'guitar elephant cactus cat crown ufo lobster teddy trumpet snake cake violin snowman parrot '
          'hedgehog'),
]
JIGSAWS = [Jigsaw('g2-00-031', '谁在行李带上', (300, 900, 1000))]
DIFFERENCES = [
    Twins('g3-00-014', '行李转呀转', (290, 1306, 1130),
          gone='cake', other='guitar=banjo', colour='teddy=150', mirrored='hedgehog snail'),
]
SILL = 905      # where the glass ends
STEEL = ('#f4f8fc', '#a9bbd2')


def compose():
    hall = EditablePlace(shadow='#2b3558', seed=190)
    outside(hall)
    airliner(hall, 1004, 812, 1070)
    apron(hall)
    hall.settle()
    glass_front(hall)
    floor(hall)
    with hall.floor('#c9b9b4'):
        check_in(hall)
        waiting(hall)
        lost_property(hall)
        baggage(hall)
        penguins(hall)
        travellers(hall)
    hall.settle()
    hall.light = lambda image: grade(image, sun=(1760, 260), warm='#ffc08a', warmth=0.16, bloom=0.3, bloom_colour='#ffe6c0',
                                     reach=0.34, dusk=0.24, dusk_colour='#2a4a8a')
    return hall


# ---- beyond the glass
def outside(hall):
    sky(hall, ['#4f8fd6', '#8fbfe8', '#f7d3c4', '#ffc79a'], 700, sun=(1760, 330), size=170)
    clouds(hall, [(250, 420, 270), (640, 330, 230), (1120, 380, 260), (1480, 520, 240), (1960, 560, 240)], 0.35, '#ffd9cc')
    hall.ridge(lambda x: 640 + 26 * math.sin(x * 0.004 + 1) + 12 * math.sin(x * 0.011), ['#b3a6d0', '#c9b3cf'])
    hall.ridge(lambda x: 676 + 8 * math.sin(x * 0.006), ['#8fc0a0', '#7ab08c'])
    hall.fill(rounded(-10, 706, 2068, 300, 0), ['#c6b8c8', '#9fa6c2', '#8791b4'])
    for x in range(-60, 2100, 190):
        hall.fill(polygon([(x + 20, 728), (x + 110, 728), (x + 100, 737), (x + 5, 737)]), '#fff6e0', 0.75)
    hall.fill(line(smooth([(-20, 860), (500, 842), (1200, 856), (2070, 838)], closed=False), 9), '#ffd45e', 0.78)


def tower(hall, x, y, height):
    """Where the controllers sit."""
    hall.clay(polygon([(x - 34, y), (x - 22, y - height * 0.72), (x + 22, y - height * 0.72), (x + 34, y)]),
              ['#fff4ea', '#d3bcc8'])
    hall.clay(polygon([(x - 46, y - height * 0.70), (x - 72, y - height * 0.9), (x + 72, y - height * 0.9),
                       (x + 46, y - height * 0.70)]),
              ['#9fe0f0', '#3f8fc0'])
    for dx in (-36, 0, 36):
        hall.fill(line([(x + dx * 0.75, y - height * 0.71), (x + dx * 1.1, y - height * 0.89)], 6), '#fff4ea')
    hall.clay(rounded(x - 82, y - height * 0.94, 164, 24, 12), ['#ff9a78', '#e0604e'])
    hall.clay(rounded(x - 56, y - height * 0.72, 112, 18, 9), ['#fff4ea', '#d3bcc8'])
    hall.clay(rounded(x - 4, y - height * 1.08, 8, height * 0.15, 4), ['#fff4ea', '#d3bcc8'])
    hall.clay(ellipse(x, y - height * 1.08, 11), ['#ffb0a0', '#ff5a4a'])


def airliner(hall, x, y, length):
    """A parked jet seen from its side, with its nose to the left."""
    left, unit = x - length / 2, length

    def shape(points, pieces=10):
        return polygon(smooth([(left + px * unit, y - py * unit) for px, py in points], pieces))

    def draw():
        hall.shadow(ellipse(x - 20, y + 8, length * 0.42, 22), 0, 0, 14, 0.5)
        for px in (0.16, 0.52, 0.57):
            hall.clay(rounded(left + px * unit - 7, y - unit * 0.06, 14, unit * 0.05, 4), ['#c9d3e2', '#7f8cab'])
            hall.clay(ellipse(left + px * unit, y - 4, 21), ['#6a7390', '#343a58'])
        fin = shape([(0.80, 0.16), (0.86, 0.21), (0.93, 0.33), (0.965, 0.352), (0.99, 0.33), (0.982, 0.24), (0.965, 0.17)])
        hall.clay(fin, ['#ff9472', '#e2503f'], depth=8, blur=9)
        hall.fill(common(ellipse(left + 0.94 * unit, y - 0.268 * unit, unit * 0.028), fin), '#ffe08a')
        body = shape([(0.005, 0.085), (0.035, 0.125), (0.09, 0.163), (0.18, 0.18), (0.45, 0.183), (0.75, 0.183), (0.92, 0.18),
                      (1.0, 0.165), (0.96, 0.135), (0.84, 0.075), (0.70, 0.04), (0.45, 0.032), (0.15, 0.034), (0.05, 0.048)])
        hall.fill(body, ['#ffffff', '#f3f1f6', '#d5d3e6'])
        belly = common(body, shape([(-0.05, 0.02), (0.0, 0.062), (0.2, 0.078), (0.6, 0.076), (0.86, 0.115), (1.05, 0.18),
                                    (1.05, 0.0), (0.5, -0.05)]))
        hall.fill(belly, ['#ff9a78', '#e2584a'])
        hall.shade(body, depth=14, blur=16, lit=0.5, dim=0.4)
        for k in range(24):
            if k in (5, 17):
                hall.clay(rounded(left + (0.155 + k * 0.0285) * unit, y - 0.148 * unit, 24, 56, 9), ['#ffffff', '#dfe2ee'],
                          depth=3,
                          blur=3)
                continue
            hall.clay(rounded(left + (0.157 + k * 0.0285) * unit, y - 0.142 * unit, 18, 25, 9), ['#4f7fb8', '#9fd6f2'], depth=3,
                      blur=3, lit=0.2)
        cockpit = shape([(0.052, 0.125), (0.085, 0.152), (0.118, 0.152), (0.118, 0.122), (0.07, 0.118)], 6)
        hall.clay(cockpit, ['#3f6aa6', '#8fcdf0'], depth=4, blur=4)
        wing = shape([(0.40, 0.078), (0.52, 0.086), (0.60, 0.072), (0.76, -0.002), (0.755, -0.016), (0.70, -0.014)], 8)
        hall.shadow(wing, -10, 12, 9, 0.35)
        engine = union(rounded(left + 0.415 * unit, y - 0.052 * unit, 0.105 * unit, 0.05 * unit, 26))
        hall.clay(engine, ['#ffb08e', '#e2604e'])
        hall.clay(ellipse(left + 0.427 * unit, y - 0.027 * unit, 12, 26), ['#5a6486', '#2f3656'])
        hall.clay(wing, ['#ffffff', '#b9c2dc'], depth=5, blur=6)
        hall.clay(shape([(0.88, 0.155), (0.95, 0.158), (1.04, 0.118), (1.03, 0.108), (0.99, 0.112)], 6), ['#ffffff', '#b9c2dc'],
                  depth=4, blur=5)
    hall.at(y, draw)


def apron(hall):
    """Between the planes: one guest from very far away has found a free stand."""
    hall.draw(tower, 265, 712, 330)
    hall.put('helicopter', 1300, 420, 170, 'air')
    hall.put('ufo', 1840, 800, 190)
    hall.put('fuel_pump', 120, 868, 110)
    hall.put('lorry', 330, 872, 170)
    hall.put('tractor', 1388, 858, 104)
    hall.put('barrier', 1512, 858, 96, extra=True)


def glass_front(hall):
    """Steel and glass under a timber roof that swings over the hall."""
    for x, wide in ((250, 70), (350, 26), (1040, 90), (1180, 30), (1850, 60)):
        hall.fill(polygon([(x + 260, 0), (x + 260 + wide, 0), (x + wide - 170, SILL), (x - 170, SILL)]), '#ffffff', 0.12)
    for y in (SILL - 44,):
        hall.shadow(rounded(-10, y, 2068, 16, 0), -4, 7, 5, 0.3)
        hall.clay(rounded(-10, y, 2068, 16, 4), list(STEEL), depth=4, blur=4)
    for x in (-4, 446, 1592, 2050):
        post = rounded(x - 15, 40, 30, SILL, 8)
        hall.shadow(post, -9, 6, 8, 0.3)
        hall.clay(post, list(STEEL), depth=6, blur=6)

    def arch(drop):
        return [(x, drop + 0.00017 * (x - 1024) ** 2) for x in range(-20, 2100, 20)]
    roof = polygon([(-20, -20), (2080, -20), *reversed(arch(96))])
    hall.shadow(roof, -6, 26, 18, 0.4)
    hall.fill(roof, planks(2100, 300, '#e8ae7c', 46, upright=True, seed=8))
    for dark, drop in ((0.3, 0), (0.16, 40)):
        hall.fill(common(blurred(line(arch(drop - 20), 50), 16), roof), '#7a3f3a', dark)
    hall.clay(polygon(arch(78) + arch(114)[::-1]), ['#ffffff', '#cfd9e8'], depth=8, blur=8)
    for x in (170, 420, 1630, 1880):
        y = 62 + 0.00017 * (x - 1024) ** 2
        glow(hall.image, x, y, 26, 26, '#fff0c0', 0.55)
        hall.clay(ellipse(x, y, 30, 13), ['#fffdf0', '#ffe3a0'], dim=0.1)
    departures(hall, 800, 160)


def departures(hall, x, y):
    """The board tells where everybody is off to."""
    for dx in (-190, 190):
        hall.clay(rounded(x + dx - 5, 90, 10, 90, 4), list(STEEL))
    case = rounded(x - 290, y, 580, 268, 26)
    hall.shadow(case, -12, 16, 12, 0.4)
    hall.clay(case, ['#45598a', '#25305a'], depth=8, blur=8)
    for row, (name, where, time) in enumerate((('beach_umbrella', '海边', '07:10'), ('snow_mountain', '雪山', '07:25'),
                                               ('planet', '外太空', '07:40'))):
        top = y + 20 + row * 78
        hall.fill(rounded(x - 268, top, 536, 70, 14), ['#18204a', '#222c5c'])
        hall.put(name, x - 218, top + 64, 58, 'air', extra=True, now=True)
        paint.text(hall.image, x - 168, top + 35, where, 44, '#fff3cf', anchor='lm')
        paint.text(hall.image, x + 92, top + 35, time, 42, '#ffc95e', icons.SENTENCE)
        lamp = ('#7df0a0', '#38b868') if row == 0 else ('#ffd98a', '#e8963a')
        hall.clay(ellipse(x + 222, top + 35, 17), list(lamp))


# ---- the hall
def floor(hall):
    """Polished stone: the morning lies on it in long panes."""
    chequered_floor(hall, SILL + 30, '#e9dfe6', '#cfd3e6', tile=160, rows=8)
    hall.clay(rounded(-10, SILL - 8, 2068, 44, 6), ['#ffffff', '#b7c6da'], depth=5, blur=5)
    for x, wide in ((330, 300), (720, 300), (1110, 300), (1500, 300), (1890, 300)):
        reach = 720
        pane = polygon([(x, SILL + 40), (x + wide * 0.86, SILL + 40), (x + wide * 1.05 - reach * 0.72, SILL + 40 + reach),
                        (x - 70 - reach * 0.72, SILL + 40 + reach)])
        paint.fill(hall.image, common(blurred(pane, 10), rounded(0, SILL + 36, 2048, 1200, 0, margin=0)), '#ffe2a6', 0.62)


def check_in(hall):
    """The elephant is weighed; the mouse behind it has brought the larger suitcase."""
    def desk(hall, x, y):
        hall.shadow(ellipse(x - 16, y - 4, 230, 30), 0, 0, 12, 0.5)
        for dx in (-170, 150):
            hall.clay(rounded(x + dx, y - 420, 18, 300, 8), list(STEEL))
        sign = rounded(x - 200, y - 430, 400, 92, 30)
        hall.shadow(sign, -7, 10, 8, 0.35)
        hall.clay(sign, ['#5fd0c4', '#2a9a9c'], depth=7, blur=7)
        paint.text(hall.image, x, y - 385, '办理登机', 58, '#fffdf0')
        with hall.floor('#f0f4fa'):
            hall.put('owl', x - 20, y - 150, 142, 'shelf', now=True)
        front = rounded(x - 210, y - 178, 420, 178, 28)
        hall.clay(front, ['#ffffff', '#d9e2ef'], depth=10, blur=10)
        hall.clay(rounded(x - 180, y - 128, 360, 96, 22), ['#6fd8ca', '#2fa3a2'], depth=6, blur=6)
        hall.put('landing', x, y - 42, 84, 'air', extra=True, now=True)
        top = rounded(x - 228, y - 198, 456, 36, 16)
        hall.shadow(top, 0, 9, 6, 0.4)
        hall.clay(top, ['#ffe0b8', '#d99a66'], depth=5, blur=5)
        with hall.floor('#d99a66'):
            hall.put('computer', x - 142, y - 190, 104, 'shelf', now=True)
            hall.put('service_bell', x + 100, y - 188, 72, 'shelf', now=True)
    hall.draw(desk, 236, 1290)

    def scale(hall, x, y):
        base = rounded(x - 130, y - 24, 260, 48, 20)
        hall.shadow(base, -8, 12, 9, 0.45)
        hall.clay(base, ['#8b9cc0', '#4f5d86'], depth=6, blur=6)
        hall.clay(rounded(x - 118, y - 30, 236, 26, 13), ['#dfe8f4', '#a9b8d0'], depth=4, blur=4)
    hall.draw(scale, 520, 1352, depth=1330)
    hall.put('elephant', 520, 1340, 210, depth=1341)
    hall.put('mouse', 130, 1420, 92, flip=True)
    hall.put('suitcase', 262, 1450, 170)


def waiting(hall):
    def seats(hall, x, y, count):
        width = 128
        hall.shadow(ellipse(x - 20, y - 4, count * width * 0.52, 26), 0, 0, 10, 0.45)
        bar = rounded(x - count * width / 2, y - 62, count * width, 16, 8)
        for side in (-1, 1):
            hall.clay(rounded(x + side * count * width * 0.36 - 8, y - 56, 16, 56, 6), list(STEEL))
        hall.clay(bar, list(STEEL))
        for k in range(count):
            left = x + (k - count / 2) * width + 6
            back = rounded(left, y - 176, width - 12, 112, 26)
            hall.clay(back, ['#7fb4ea', '#4a7cc4'], depth=7, blur=8)
            hall.clay(rounded(left - 2, y - 92, width - 8, 42, 18), ['#a3d0f6', '#5c8ed2'], depth=5, blur=5)
    hall.draw(seats, 985, 1192, 5)
    with hall.floor('#5c8ed2'):
        for name, x, size in (('poodle', 736, 146), ('newspaper', 860, 96), ('cat', 985, 138), ('camera', 1112, 92),
                              ('beaver', 1240, 138)):
            hall.put(name, x, 1124, size, 'shelf', depth=1193)
    hall.put('pot_plant', 1392, 1206, 170)
    hall.put('goose', 780, 1322, 128, flip=True)
    for k in range(4):
        hall.put('chick', 886 + k * 82, 1322 + (k % 2) * 12, 64, extra=True, flip=True)


def lost_property(hall):
    """What people forget."""
    def cabinet(hall, x, y, width, height, goods):
        left, top = x - width / 2, y - height
        hall.shadow(ellipse(x - 20, y - 4, width * 0.54, 30), 0, 0, 12, 0.5)
        body = rounded(left, top, width, height, 26)
        hall.shadow(body, -12, 12, 12, 0.3)
        hall.clay(body, ['#ffe1a8', '#eeb068'], depth=9, blur=9)
        label = rounded(left + 60, top - 44, width - 120, 84, 26)
        hall.shadow(label, -5, 8, 6, 0.35)
        hall.clay(label, ['#ff9a7c', '#e2604e'], depth=6, blur=6)
        paint.text(hall.image, x, top - 2, '失物招领', 54, '#fffdf0')
        columns, cell_wide, cell_high = 3, (width - 40) / 3, (height - 76) / 2
        for k, (name, size) in enumerate(goods):
            cx, cy = left + 20 + (k % columns) * cell_wide, top + 52 + k // columns * cell_high
            hole = rounded(cx + 7, cy + 6, cell_wide - 14, cell_high - 16, 14)
            hall.fill(hole, ['#7a4a52', '#b47a5e'])
            hall.fill(minus(hole, moved(hole, -8, 11)), '#3a1a2a', 0.4)
            with hall.floor('#b47a5e'):
                hall.put(name, cx + cell_wide / 2, cy + cell_high - 16, size, 'shelf', now=True)
    hall.draw(cabinet, 1760, 1322, 540, 400, [('crown', 112), ('boot', 112), ('trumpet', 128), ('snake', 116),
                                               ('t_rex', 128), ('crystal_ball', 112)])


def baggage(hall):
    x, y, width, height = 1000, 1620, 1290, 410
    outer = rounded(x - width / 2, y - height / 2, width, height, height / 2)
    inner_box = (x - width / 2 + 170, y - height / 2 + 104, width - 340, height - 236)

    def belt():
        hall.shadow(moved(grown(outer, 16), 0, 50), -18, 14, 18, 0.5)
        hall.clay(moved(grown(outer, 18), 0, 54), ['#9fb0cc', '#5f6f98'], depth=9, blur=9)
        hall.clay(grown(outer, 18), ['#ffffff', '#c3d0e2'], depth=7, blur=7)
        hall.fill(outer, ['#5b6384', '#3f4668'])
        rims = [rounded_path(*box, min(box[2:]) / 2) for box in ((x - width / 2, y - height / 2, width, height), inner_box)]
        count = 44
        for k in range(count):
            a, b = (rim[int(k / count * len(rim))] for rim in rims)
            hall.fill(line([a, b], 4), '#252a48', 0.7)
            hall.fill(line([(a[0] + 5, a[1] + 2), (b[0] + 5, b[1] + 2)], 3), '#98a3c8', 0.35)
        hall.fill(minus(outer, moved(outer, -4, 14)), '#1a1f3c', 0.5)
        island = rounded(*inner_box, inner_box[3] / 2)
        hall.shadow(island, -6, 14, 10, 0.6)
        hall.clay(moved(island, 0, -6), ['#ffffff', '#cdd8e8'], depth=9, blur=9)
        hall.clay(moved(rounded(inner_box[0] + 26, inner_box[1] + 22, inner_box[2] - 52, inner_box[3] - 50, 60), 0, -6),
                  ['#8fdcc8', '#4fb4a8'], depth=6, blur=6)
    hall.at(y - height / 2 - 8, belt)
    with hall.floor('#4fb4a8'):
        hall.put('globe', 1000, 1622, 148)
        hall.put('palm', 720, 1622, 132, extra=True)
        hall.put('palm', 1280, 1622, 132, extra=True)
    with hall.floor('#4a5274'):
        for name, px, py, size, turn in (('rocket', 566, 1556, 140, 0), ('school_bag', 668, 1506, 126, 0),
                                         ('cactus', 800, 1480, 136, 0), ('gift', 892, 1498, 108, 0),
                                         ('lobster', 1022, 1478, 130, 0),
                                         ('pineapple', 1112, 1500, 118, 0), ('parcel', 1210, 1496, 124, 0),
                                         ('snowman', 1352, 1506, 142, 0), ('skateboard', 1462, 1552, 128, 0),
                                         ('guitar', 490, 1726, 200, 0), ('basketball', 600, 1764, 92, 0),
                                         ('teddy', 704, 1788, 164, 0), ('briefcase', 866, 1802, 150, 0),
                                         ('cake', 1032, 1806, 166, 0), ('skis', 1356, 1790, 180, 0),
                                         ('drum', 1508, 1688, 140, 0)):
            hall.put(name, px, py, size, turn=turn)
        hall.put('hatching_chick', 858, 1686, 104, 'shelf', depth=1803)
        hall.put('hedgehog', 1212, 1402, 96, 'shelf', depth=1497)
        hall.put('penguin', 1190, 1806, 150, extra=True)
        hall.put('lifebelt', 1190, 1802, 104, 'air', extra=True, depth=1807)


def open_suitcase(hall, x, y, width, content):
    """Packed by penguins; the lid leans back."""
    height = width * 0.34
    hall.shadow(ellipse(x - 20, y - 4, width * 0.56, 26), 0, 0, 10, 0.5)
    lid = rounded(x - width / 2 + 8, y - height * 2.15, width - 16, height * 1.5, 30)
    hall.clay(lid, ['#ffcf5e', '#e8953a'], depth=7, blur=7)
    inside = rounded(x - width / 2 + 26, y - height * 2.15 + 18, width - 52, height * 1.4, 20)
    hall.fill(inside, stripes(300, 140, ['#fff4dc', '#ffd9c8'], 13))
    hall.fill(minus(inside, moved(inside, -7, 9)), '#8a4a3a', 0.35)
    fill_up(hall, x, y - height, content, '#c9703a')
    front = rounded(x - width / 2, y - height, width, height, 26)
    hall.shadow(front, 0, -5, 5, 0.35)
    hall.clay(front, ['#ffd76e', '#e8953a'], depth=8, blur=8)
    for dx in (-0.3, 0.3):
        hall.clay(rounded(x + dx * width - 13, y - height - 8, 26, 40, 8), ['#fff6dc', '#c9a070'], depth=3, blur=3)
    hall.clay(rounded(x - 44, y - height * 0.66, 88, 18, 9), ['#b86a3a', '#8a4526'], depth=3, blur=3)


def porter(hall, x, y, width):
    """A brass cart that somebody has loaded too high."""
    hall.shadow(ellipse(x - 20, y + 24, width * 0.55, 26), 0, 0, 10, 0.5)
    brass = ['#ffe39a', '#d0913c']
    bow = [(x - width * 0.45 * math.cos(math.pi * k / 40), y - 300 - 110 * math.sin(math.pi * k / 40)) for k in range(41)]
    hall.clay(line([(bow[0][0], y - 20), *bow, (bow[-1][0], y - 20)], 16), brass, depth=4, blur=4)
    with hall.floor('#a83f4a'):
        for name, dx, up, size, turn in (('amphora', -92, 0, 164, 0), ('toolbox', 44, 0, 168, 0), ('violin', 96, 104, 160, 8),
                                         ('alarm_clock', 6, 112, 108, 0), ('top_hat', -92, 154, 104, 0)):
            hall.put(name, x + dx, y - 16 - up, size, 'shelf', turn=turn, now=True)
    bed = rounded(x - width / 2, y - 22, width, 36, 14)
    hall.clay(bed, ['#e2626a', '#a8343f'], depth=5, blur=5)
    hall.clay(rounded(x - width / 2 - 6, y + 4, width + 12, 14, 7), brass, depth=3, blur=3)
    for dx in (-0.38, 0.38):
        hall.clay(ellipse(x + dx * width, y + 32, 22), ['#69739a', '#333a5c'])
        hall.clay(ellipse(x + dx * width, y + 32, 8), brass)


def coffee_bar(hall, x, y, width):
    """The camel never needs a drink itself."""
    hall.shadow(ellipse(x - 20, y - 6, width * 0.56, 30), 0, 0, 12, 0.5)
    for dx in (-0.42, 0.42):
        hall.clay(rounded(x + dx * width - 8, y - 400, 16, 300, 8), list(STEEL))
    hall.put('camel', x + 12, y - 96, 236, 'air', now=True)
    sign = rounded(x - width * 0.47, y - 428, width * 0.94, 78, 32)
    hall.shadow(sign, -7, 10, 8, 0.35)
    hall.clay(sign, ['#8f5f4a', '#5f3a34'], depth=6, blur=6)
    paint.text(hall.image, x, y - 389, '早安咖啡', 50, '#ffe9bf')
    front = rounded(x - width / 2, y - 150, width, 150, 44)
    hall.clay(front, stripes(int(width), 150, ['#ff9f80', '#fff1dc'], 11))
    hall.shade(front, depth=12, blur=14)
    top = rounded(x - width * 0.54, y - 176, width * 1.08, 38, 18)
    hall.shadow(top, 0, 10, 7, 0.4)
    hall.clay(top, ['#c98d62', '#8a5238'], depth=5, blur=5)
    with hall.floor('#8a5238'):
        for name, dx, size in (('doughnut', -142, 82), ('coffee', -62, 96), ('croissant', 42, 92), ('bubble_tea', 138, 112)):
            hall.put(name, x + dx, y - 166, size, 'shelf', now=True)


def penguins(hall):
    """Mother runs, father has the hats, aunt has the tickets."""
    hall.put('penguin', 1392, 1984, 186, extra=True, flip=True)
    hall.put('hat', 1392, 1830, 108, 'air', extra=True, depth=1985)
    hall.put('penguin', 1600, 2010, 200, extra=True, flip=True)
    hall.put('sunglasses', 1582, 1880, 96, 'air', extra=True, depth=2011)
    hall.draw(open_suitcase, 1860, 2016, 300, [('swimsuit', -92, 34, 112, 10), ('snorkel', 4, 26, 112, 0),
                                               ('flip_flop', 96, 30, 96, -14)])


def travellers(hall):
    hall.put('otter', 1452, 1388, 130)
    hall.put('broom', 1540, 1398, 128)
    hall.put('snail', 430, 1462, 106, flip=True)
    hall.draw(coffee_bar, 1862, 1730, 350)
    hall.put('parrot', 1716, 1748, 118, flip=True)
    hall.draw(porter, 214, 1960, 340)
    hall.put('guide_dog', 530, 1990, 190)
    hall.draw(cloth, [(716, 1930), (1180, 1930), (1216, 2034), (680, 2034)], gingham(900, 300, 13, '#4fb8b0'), 6, '#2a7f88',
              depth=1925)
    with hall.floor('#4fb8b0'):
        hall.put('rabbit', 776, 2000, 180, flip=True)
        hall.put('bento', 920, 2012, 118)
        hall.put('carrot', 1020, 1990, 112)
        hall.put('sandwich', 1126, 2018, 108)


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=87)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
