"""Sports day: the whole school runs, jumps and pulls, and a tortoise is about to beat the hare once more."""
import math

from art.company import fellow
from art.editable import EditablePlace
from art.icons import icon
from art.grounds import clouds, grass, hill, scatter, sky, trees
from art.paint import gingham, grade, mix, text
from art.props import bunting, bush, cloth, crate
from art.rooms import frame
from art.shapes import common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, star, union
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-022', (760, 1080, 1100), 'stopwatch kangaroo octopus flamingo grasshopper medal alarm_clock hedgehog squirrel '
                                            'banana ruler bucket mouse stethoscope plaster cap'),
]
JIGSAWS = [
    Jigsaw('g2-00-035', '龟兔赛跑', (512, 768, 1280)),
]
DIFFERENCES = [
    Twins('g3-00-020', '终点线上', (548, 1060, 1500),
          gone='stethoscope', other='table_tennis=yoyo', colour='drum=150 medal=170', mirrored='snail cat', turned='rugby=60'),
]
TRACK, LINE, GRASS = '#d9644a', '#fff3e2', '#5a9a3e'


def compose():
    field = EditablePlace(shadow='#2a2f5a', seed=22)
    morning(field)
    lawn(field)
    grandstand(field)
    scoreboard(field)
    pennants(field)
    infield = running_track(field)
    field.settle()
    hurdles(field)
    long_jump(field)
    tug_of_war(field)
    goalkeeper(field)
    balance_beam(field)
    the_race(field)
    winners(field)
    cheering(field)
    break_time(field)
    field.settle()
    field.light = lambda image: grade(image, sun=(1980, 40), warmth=0.14, bloom=0.26, reach=0.36, dusk=0.2, dusk_colour='#2a2a7a',
                                      dusk_from=0.6, dusk_to=1.35)
    return field


# ---- far away
def morning(field):
    sky(field, [(0, '#2f8fe0'), (0.6, '#8ed2f5'), (1, '#fdf0d2')], 440)
    clouds(field, [(330, 196, 210), (800, 170, 230), (1240, 250, 220), (1850, 300, 250), (2010, 340, 180)])
    far = hill(field, 330, 30, 1.2, 0.004, ['#a9cfd0', '#bcd8bc'])
    trees(field, far, 0, 2048, 24, 74, 0.5, kinds=('tree',))
    near = hill(field, 400, 12, 0.3, 0.003, ['#c9dc7a', '#9cc85a'])
    field.put('school', 1420, near(1420) + 26, 260, 'air', haze=0.1)
    field.settle()


def lawn(field):
    field.backdrop([(0, '#b6dc6a'), (0.3, '#8fcc58'), (1, '#56a848')], 450)
    autumn = ('#f0a03e', '#e8643e', '#f5c84a', '#d9803a', '#8fc050')
    for k in range(15):
        x = (40, 130, 1270, 1590, 1650, 1740, 1820, 1880, 1960, 2030, 1300, 1230, 1560, 1700, 1990)[k]
        bush(field, x, 470 + k % 3 * 10, 120 + k % 4 * 14, 116 + k % 3 * 20, (mix(autumn[k % 5], '#ffffff', 0.25), autumn[k % 5]))
    for _ in range(170):
        y = field.chance.uniform(1690, 2046)
        grass(field, field.chance.uniform(4, 2044), y, field.chance.uniform(14, 24))


def grandstand(field):
    """Four steps full of families under a striped roof."""
    left, right, foot, step = 20, 1190, 640, 74
    block = rounded(left - 30, 300, right - left + 60, foot - 300, 12)
    field.shadow(block, -10, 14, 14, 0.4)
    field.fill(block, ['#3f6a9a', '#2f4f86'])
    people = [('fox', 'panda', 'wolf', 'koala', 'bear', 'raccoon', 'polar_bear', 'hamster', 'lion', 'frog'),
              ('lion', 'polar_bear', 'bear', 'hamster', 'fox', 'frog', 'koala', 'wolf', 'panda', 'raccoon')]
    colours = ('#ff8f78', '#ffd04a', '#5cc4ec', '#8bd95f', '#b79be6', '#ff9ac0')
    for row in range(3):
        y = foot - (2 - row) * step - 64
        seat = rounded(left - 10, y - 8, right - left + 20, step + 8, 10)
        field.shadow(seat, 0, -6, 7, 0.35)
        field.clay(seat, [mix('#e8eef6', '#8fb0d8', 0.2 * (2 - row)), '#9db6d6'], depth=5, blur=5)
        for k in range(10):
            if (row, k) in ((0, 3), (1, 7), (2, 5), (2, 0)):
                continue
            x = left + 66 + k * 116 + (row % 2) * 34 - 10
            fellow(field, x, y + 10, 108, people[row % 2][(k + row * 3) % 10], colours[(k * 5 + row * 2) % 6], flip=k % 2 == 0,
                   extra=True)
    rail = rounded(left - 34, foot - 22, right - left + 68, 44, 12)
    field.shadow(rail, -6, 12, 8, 0.4)
    field.clay(rail, ['#ffffff', '#c9d6ea'], depth=5, blur=5)
    for x, words in ((230, '乌龟加油'), (610, '兔子快醒醒'), (990, '红队必胜')):
        banner = rounded(x - 150, foot - 34, 300, 58, 8)
        field.shadow(banner, -4, 7, 5, 0.35)
        field.clay(banner, ['#ff8a74', '#e0483a'] if x != 610 else ['#ffe27a', '#f5b63e'], depth=5, blur=5)
        text(field.image, x, foot - 5, words, 40, '#fffaf0' if x != 610 else '#a8432a')
    for name, x, y, size in (('balloon', 452, 560, 96), ('megaphone', 1010, 520, 70), ('confetti_ball', 86, 650, 74)):
        field.put(name, x, y, size, 'shelf', extra=True, now=True)
    for x in (left - 10, 400, 800, right - 6):
        field.clay(rounded(x, 290, 16, foot - 290, 6), ['#ffffff', '#b9c8e0'], depth=4, blur=4)
    panels, count = [], 16
    for k in range(count):
        x0, x1 = (left - 50 + (right - left + 100) * e / count for e in (k, k + 1))
        u0, u1 = (left + 20 + (right - left - 40) * e / count for e in (k, k + 1))
        panels.append((union(polygon([(u0, 210), (u1, 210), (x1, 306), (x0, 306)], margin=0),
                             ellipse((x0 + x1) / 2, 306, (x1 - x0) / 2, 17)), ('#2fa6a8', '#fff8ea')[k % 2]))
    roof = union(*(panel for panel, _ in panels))
    field.shadow(roof, -8, 26, 14, 0.4)
    for panel, colour in panels:
        field.fill(panel, [mix(colour, '#ffffff', 0.2), mix(colour, '#2a4a7a', 0.14)])
    field.shade(roof, depth=8, blur=8)


def pennants(field):
    for x0, y0, x1, y1, sag, count in ((1130, 214, 1700, 60, 46, 13), (1700, 60, 2080, 210, 30, 9), (-20, 60, 640, 205, 50, 14)):
        bunting(field, x0, y0, x1, y1, sag, count, 44)


def scoreboard(field):
    for x in (1400, 1840):
        field.clay(rounded(x - 12, 440, 24, 250, 8), ['#e8eef6', '#8fa4c8'])
    field.shadow(ellipse(1600, 690, 260, 16), 0, 0, 9, 0.4)
    frame(field, 1620, 520, 560, 270, ('#ffd48a', '#d98a3e'), ('#2a6a5c', '#1f4f4c'))
    text(field.image, 1620, 445, '龟兔赛跑', 62, '#fff4d0')
    for y, name, share in ((525, 'turtle', 0.93), (600, 'rabbit', 0.52)):
        lane = rounded(1450, y + 4, 370, 14, 7)
        field.fill(lane, '#14403c')
        field.fill(rounded(1450, y + 4, 370 * share, 14, 7), ['#ffe27a', '#ffb02e'])
        field.put(name, 1450 + 370 * share - 20, y + 12, 62, 'air', flip=True, extra=True, now=True)
        field.fill(rounded(1826, y - 40, 7, 62, 3), '#ff6b5c')


# ---- the track
def oval(x, y, across, deep, power=2.7):
    points = []
    for k in range(160):
        angle = 2 * math.pi * k / 160
        c, s = math.cos(angle), math.sin(angle)
        points.append((x + across * math.copysign(abs(c) ** (2 / power), c), y + deep * math.copysign(abs(s) ** (2 / power), s)))
    return points


def lane_edge(share):
    """An oval between the inner edge of the track (0) and the outer one (1)."""
    return oval(1024, 1128 + 42 * share, 800 + 330 * share, 300 + 196 * share)


def running_track(field):
    outer, inner = polygon(lane_edge(1)), polygon(lane_edge(0))
    field.fill(grown(outer, 16), ['#c9dc8a', '#7ab04a'])
    field.shadow(outer, 0, 2, 6, 0.3)
    field.fill(outer, ['#f0937a', '#e2755a', TRACK])
    scatter(field, outer, 260, ['#f5a78f', '#c4523c', '#ee8a70'], (4, 9), 0.4)
    for lane in range(6):
        edge = lane_edge(lane / 5)
        field.fill(line(edge + [edge[0]], 6 if lane in (0, 5) else 4), LINE, 0.78)
    field.fill(inner, ['#a5d862', '#7cc452', '#62b04a'])
    for k in range(0, 12, 2):
        x0, x1 = ((k + e) / 12 - 0.5 for e in (0, 1))
        strip = polygon([(1024 + x0 * 1500, 820), (1024 + x1 * 1500, 820), (1024 + x1 * 2000, 1440), (1024 + x0 * 2000, 1440)])
        field.fill(common(strip, inner), '#d6f58a', 0.3)
    field.fill(minus(inner, moved(inner, 0, 7)), '#2f6a3a', 0.4)
    field.fill(grown(minus(inner, moved(inner, 0, 3)), 1), LINE, 0.7)
    inside = inner.image
    for _ in range(110):
        x, y = field.chance.uniform(230, 1820), field.chance.uniform(850, 1420)
        if inside.getpixel((int(x - inner.x), int(y - inner.y))) > 250:
            grass(field, x, y, field.chance.uniform(7, 14))
    return inner


def hurdles(field):
    """The far straight; there they run to the left."""
    def hurdle(field, x, y):
        field.shadow(ellipse(x - 16, y, 56, 8), 0, 0, 5, 0.4)
        for side in (-38, 38):
            field.clay(rounded(x + side - 4, y - 62, 8, 62, 3), ['#ffffff', '#a9b8d6'], depth=2, blur=2)
        for k in range(5):
            field.clay(rounded(x - 50 + k * 20, y - 70, 20, 20, 2), ['#ffffff', '#e8e8f4'] if k % 2 else ['#ff8a74', '#e0483a'],
                       depth=2,
                       blur=2)
    for x, y, name, size, rise in ((424, 800, 'goat', 128, 94), (802, 786, 'horse', 136, 94), (1120, 790, 'deer', 128, 12),
                                   (1330, 782, 'donkey', 130, 94), (1610, 816, 'zebra', 128, 14)):
        if rise > 50:
            field.draw(hurdle, x, y)
            field.at(y - 1, lambda x=x, y=y: field.shadow(ellipse(x - 40, y + 4, 50, 10), 0, 0, 7, 0.35))
        field.put(name, x - 4, y - rise + 20, size, 'air' if rise > 50 else 'stand', depth=y + 1, turn=-4 if rise > 50 else 0)


# ---- on the grass
def long_jump(field):
    def sand():
        pit = polygon([(330, 1000), (690, 1000), (664, 1150), (270, 1150)])
        field.fill(grown(pit, 11), ['#fff8ea', '#d9c8b0'])
        field.fill(pit, ['#ffeab8', '#f2c880'])
        field.fill(minus(pit, moved(pit, -4, 9)), '#a8743e', 0.45)
        scatter(field, pit, 120, ['#e0ad68', '#fff5d6'], (3, 8), flat=0.4)
        for k in range(4):
            field.fill(ellipse(420 + k * 54, 1096 - k * 3, 17, 8), '#c98f4e', 0.6)
    field.at(930, sand)
    with field.floor('#e0ad68'):
        field.put('castle', 356, 1096, 150)
        field.at(1100, lambda: field.shadow(ellipse(560, 1120, 50, 13), 0, 0, 8, 0.4))
        field.put('kangaroo', 560, 1070, 150, 'air', depth=1120, turn=12)
        field.put('bucket', 400, 1170, 96)
    field.put('dog', 500, 1370, 150)
    field.put('frisbee', 380, 1290, 96, 'air', depth=1371)
    field.put('ruler', 690, 1180, 112, 'lie')
    field.put('grasshopper', 250, 1230, 112)


def tug_of_war(field):
    def rope():
        strand = [(826, 1022), (930, 1018), (1060, 1010), (1176, 992)]
        field.shadow(line(strand, 8), -8, 40, 6, 0.25)
        field.fill(line(strand, 15), '#a8683a')
        field.fill(line(strand, 9), '#f0c88a')
        flag = polygon([(920, 1016), (946, 1014), (944, 1064), (932, 1054), (918, 1066)])
        field.clay(flag, ['#ff8a74', '#e0483a'])
    field.fill(line([(1010, 960), (990, 1064)], 7), LINE, 0.8)
    field.put('ant', 800, 1056, 100)
    field.put('elephant', 1240, 1066, 210, turn=7)
    field.at(1068, rope)
    field.put('mouse', 1000, 940, 92)


def goalkeeper(field):
    field.put('goal', 1560, 1070, 270)
    field.put('octopus', 1552, 1062, 124, depth=1072)
    field.put('football', 1500, 1256, 92)
    field.put('penguin', 1390, 1236, 136)
    field.put('boot', 1720, 1160, 100)
    field.put('table_tennis', 1390, 1370, 104, 'lie')


def balance_beam(field):
    def beam(field, x, y):
        for dx in (-170, 170):
            field.shadow(ellipse(x + dx - 14, y, 56, 11), 0, 0, 6, 0.5)
            field.clay(polygon([(x + dx - 10, y - 60), (x + dx + 10, y - 60), (x + dx + 34, y), (x + dx - 34, y)]),
                       ['#8fb0e8', '#4a6ab8'])
        bar = rounded(x - 230, y - 82, 460, 28, 12)
        field.shadow(bar, -8, 30, 9, 0.3)
        field.clay(bar, ['#ffe3b0', '#d9954a'], depth=5, blur=5)
    field.draw(beam, 960, 1330)
    field.put('flamingo', 900, 1252, 180, 'air', depth=1331)
    field.put('squirrel', 1090, 1252, 112, 'air', depth=1331)
    field.put('cat', 1180, 1350, 130)


# ---- the home straight
def the_race(field):
    def finish():
        for row in range(4):
            for k in range(9):
                x0, y0 = 1552 + row * 22, 1424
                u0, u1 = k / 9, (k + 1) / 9
                square = polygon([(x0 + 112 * u0, y0 + 212 * u0), (x0 + 22 + 112 * u0, y0 + 212 * u0),
                                  (x0 + 22 + 112 * u1, y0 + 212 * u1), (x0 + 112 * u1, y0 + 212 * u1)], margin=0)
                field.fill(square, '#fffaf0' if (row + k) % 2 else '#3a3f6a', 0.9)
    field.at(1400, finish)

    def post(field, x, y, colour, sign):
        field.shadow(ellipse(x - 12, y, 30, 8), 0, 0, 5, 0.5)
        field.clay(rounded(x - 8, y - 300, 16, 300, 7), ['#ffffff', '#b9c4dc'], depth=4, blur=4)
        field.clay(ellipse(x, y - 302, 14), ['#ffe27a', '#f0a02e'])
        field.clay(polygon(smooth([(x + 6, y - 290), (x + 60, y - 300), (x + 116, y - 280), (x + 112, y - 216), (x + 56, y - 228),
                                   (x + 6, y - 212)], 6)), [mix(colour, '#ffffff', 0.25), colour], depth=5, blur=5)
        text(field.image, x + 60, y - 254, sign, 60, '#ffffff')

    def ribbon():
        run = smooth([(1556, 1350), (1626, 1410), (1676, 1480), (1696, 1550), (1700, 1596)], 10, closed=False)
        band = polygon([(x, y - 14) for x, y in run] + [(x, y + 18) for x, y in run[::-1]])
        field.shadow(band, -20, 50, 10, 0.25)
        field.clay(band, ['#ff8a9a', '#e0344a'], depth=4, blur=4)
    field.draw(post, 1552, 1428, '#2fa6a8', '终')
    field.at(1560, ribbon)
    field.draw(post, 1700, 1668, '#f5873a', '点')
    field.put('turtle', 1572, 1580, 200, flip=True)
    with field.floor(TRACK):
        field.put('hedgehog', 440, 1556, 126, flip=True)
        field.put('beach_umbrella', 730, 1556, 290)
        field.draw(sleeping_hare, 850, 1610)
        field.put('alarm_clock', 1080, 1600, 104)
        field.put('cola', 640, 1640, 104)
        field.draw(board_on_wheels, 1330, 1640)
        field.put('snail', 1330, 1596, 130, 'air', flip=True, depth=1641)


def sleeping_hare(field, x, y):
    """Tucked up on the track, so near to the goal."""
    bed = rounded(x - 190, y - 44, 380, 46, 22)
    field.shadow(bed, -14, 10, 10, 0.45)
    field.clay(bed, ['#ffffff', '#c9b8f0'], depth=6, blur=6)
    pillow = rounded(x + 30, y - 84, 170, 56, 28)
    field.shadow(pillow, -6, 8, 6, 0.3)
    field.clay(pillow, ['#fff8ff', '#d9c8f4'], depth=8, blur=8)
    size = 236
    hare = icon('rabbit', size, flip=True)
    hare = hare.crop((0, 0, hare.width, round(hare.height * 0.8)))
    field.lay(hare, x + 16 - size // 2, y + 36 - size)
    eye_x, eye_y = x + 16 + size * 0.33, y + 36 - size * 0.585
    field.fill(ellipse(eye_x, eye_y, 9, 9), '#dcd6e6')
    field.fill(line([(eye_x - 13, eye_y - 2), (eye_x - 5, eye_y + 6), (eye_x + 6, eye_y + 6), (eye_x + 13, eye_y - 2)], 5),
               '#4a3a5a')
    blanket = polygon(smooth([(x - 200, y + 8), (x - 196, y - 70), (x - 130, y - 124), (x - 30, y - 128), (x + 48, y - 96),
                              (x + 70, y - 40), (x + 76, y + 10), (x - 60, y + 16)], 10))
    field.shadow(blanket, -6, 8, 8, 0.35)
    field.clay(blanket, ['#7fd0f0', '#3f8fd8'], depth=14, blur=14)
    for dx, dy in ((-150, -30), (-90, -86), (-70, -10), (-14, -60), (28, -8)):
        field.fill(star(x + dx, y + dy, 17), '#fff3b0', 0.75)
    hem = line(smooth([(x - 20, y - 124), (x + 44, y - 92), (x + 66, y - 40), (x + 72, y + 4)], 8, closed=False), 24)
    field.clay(hem, ['#ffffff', '#d9e8f8'], depth=5, blur=5)
    for dx, dy, tall in ((210, -140, 46), (246, -186, 60), (294, -244, 76)):
        text(field.image, x + dx, y + dy, 'z', tall, '#ffffff', outline=5, outline_colour='#5a6ab8')


def board_on_wheels(field, x, y):
    """The snail has found a way to keep up."""
    field.shadow(ellipse(x - 14, y, 104, 12), 0, 0, 7, 0.5)
    for dx in (-60, 60):
        field.clay(ellipse(x + dx, y - 12, 15), ['#ffe27a', '#f0902e'])
    deck = line(smooth([(x - 112, y - 48), (x - 80, y - 30), (x, y - 28), (x + 80, y - 30), (x + 112, y - 48)], 8, closed=False),
                18)
    field.clay(deck, ['#b79bf0', '#6a4ac8'], depth=4, blur=4)
    for k in range(3):
        field.fill(line([(x - 176 - k % 2 * 16, y - 120 + k * 34), (x - 126, y - 120 + k * 34)], 7), '#fff3e2', 0.7)


# ---- in front
def winners(field):
    def podium(field, x, y):
        field.shadow(ellipse(x - 40, y, 290, 26), 0, 0, 12, 0.5)
        for dx, height, colour, number in ((-160, 104, '#b9c8e4', '2'), (160, 76, '#e8a870', '3'), (0, 156, '#ffcf4a', '1')):
            block = rounded(x + dx - 84, y - height, 168, height, 10)
            field.shadow(block, -6, 4, 8, 0.35)
            field.clay(block, [mix(colour, '#ffffff', 0.35), colour], depth=7, blur=7)
            field.clay(rounded(x + dx - 90, y - height - 10, 180, 26, 8), ['#ffffff', mix(colour, '#ffffff', 0.5)], depth=4, blur=4)
            text(field.image, x + dx, y - height / 2 + 10, number, 84, '#ffffff', outline=5,
                 outline_colour=mix(colour, '#6a3a2a', 0.5))
    field.draw(podium, 1770, 2010)
    field.put('trophy', 1770, 1852, 160, 'shelf', depth=2011)
    field.put('bouquet', 1610, 1906, 128, 'shelf', depth=2011)
    field.put('medal', 1930, 1934, 116, 'shelf', depth=2011)
    field.put('stopwatch', 1480, 1800, 110, 'stand')
    field.put('owl', 1380, 1790, 144)
    field.draw(crate, 1300, 2010, 270, 112, [('basketball', -76, 14, 104, 0), ('volleyball', 18, 10, 92, 0),
                                             ('rugby', 92, 14, 92, 0)], '#5cc4ec')
    field.draw(bush, 2010, 1650, 250, 130, ('#ffb85a', '#e0643a'))
    field.put('ambulance', 1916, 1740, 220)
    # no seat needed, and a bell to cheer with
    field.put('giraffe', 1948, 760, 236)
    field.put('cow', 88, 780, 150, flip=True)
    field.put('bell', 192, 744, 76, 'air', turn=16)
    field.put('stethoscope', 1660, 1770, 104)
    field.put('video_camera', 1850, 1546, 130)


def cheering(field):
    for x, y, head, colour in ((860, 1850, 'lion', '#ffb02e'), (1000, 1830, 'panda', '#5cc4ec'), (1136, 1850, 'fox', '#ff8fb0')):
        field.draw(fellow, x, y, 190, head, colour)
    field.put('drum', 900, 1930, 136)
    field.put('loudhailer', 1240, 1850, 120)
    field.put('trumpet', 1030, 1930, 124)
    field.put('badminton', 1100, 2024, 130, 'lie')
    field.put('popper', 760, 1960, 120)


def break_time(field):
    field.draw(bush, 40, 1640, 260, 140, ('#ffd45e', '#e0903a'))
    field.put('bicycle', 190, 1716, 210)
    field.put('school_bag', 60, 1770, 140)
    field.draw(cloth, [(150, 1770), (600, 1770), (680, 1990), (60, 1990)], gingham(900, 460, 10, '#4aa8c8'), 6, '#2f6a8a',
               depth=1740)
    with field.floor('#4a8aa8'):
        field.put('rice_ball', 240, 1850, 104)
        field.put('bento', 370, 1860, 130)
        field.put('orange', 490, 1840, 92)
        field.put('banana', 580, 1870, 110)
        field.put('watermelon', 180, 1950, 124)
        field.put('teapot', 300, 1970, 120)
        field.put('plaster', 440, 1960, 100, 'lie')
        field.put('cap', 570, 1970, 112, 'lie')


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=84)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
