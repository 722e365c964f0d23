"""The coral reef: a yellow submarine visits the old wreck, where the octopus is giving a tea party."""
import math

from art.grounds import clouds, scatter, sky
from art.paint import glow, grade, mix, planks, text
from art.place import Place
from art.props import crate, plate
from art.shapes import blob, blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth, union
from levels import NEW, REWARD, Level, riddles, save

LEVELS = [
    Level('g1-01-001', (60, 300, 1100), 'dolphin anchor crown teapot turtle jellyfish trumpet lifebelt crab camera', REWARD),
    Level('g1-01-005', (0, 1180, 1080), 'seal squid compass old_key ring lobster violin cupcake boot snorkel map doll '
                                        'hourglass shrimp parrot umbrella bell', REWARD),
    Level('g1-02-002', (880, 760, 1160), 'shark puffer telescope oyster gem amphora accordion shell penguin doughnut '
                                         'mirror sunglasses hook trophy', NEW),
    riddles('g1-09-002', (560, 1200, 1000),
            ('八条腿儿软绵绵，\n海底请客喝下午茶', 'octopus'),
            ('横着走的和举着大钳子的，\n两位都穿红盔甲', 'crab lobster'),
            ('海底音乐会：\n一支小号、一面小鼓和两种琴', 'trumpet violin accordion drum'),
            ('一根小针不缝衣，\n总爱指着南和北', 'compass')),
]
SURFACE, SEABED = 290, 1290
SAND, DEEP = '#c9b078', '#2f8fc0'


def compose():
    reef = Place(shadow='#0f3a5a', seed=131)
    above_the_water(reef)
    open_water(reef)
    swimmers(reef)
    reef.settle()
    submarine(reef, 520, 640)
    seabed(reef)
    with reef.floor(SAND):
        wreck(reef)
        coral_garden(reef)
        tea_party(reef)
        band(reef)
        treasure(reef)
        lost_overboard(reef)
    reef.settle()
    reef.light = lambda image: grade(image, sun=(1700, 120), warmth=0.08, bloom=0.2, bloom_colour='#f0fff0', reach=0.34,
                                     dusk=0.22, dusk_colour='#123a8a', dusk_from=0.6, dusk_to=1.4)
    return reef


# ---- air and water
def swell(x):
    return SURFACE + 9 * math.sin(x * 0.021) + 4 * math.sin(x * 0.047 + 1)


def above_the_water(reef):
    sky(reef, ['#8fd8f8', '#e0f8ff'], SURFACE + 30, sun=(1860, 110), size=150)
    clouds(reef, [(520, 130, 170), (1420, 120, 190), (80, 110, 130)])
    for name, x, y, size in (('island', 230, 304, 210), ('sailing_boat', 1180, 312, 230), ('dolphin', 760, 264, 170),
                             ('dove', 980, 140, 92), ('kite', 380, 150, 96), ('duck', 520, 290, 84), ('volleyball', 930, 300, 68),
                             ('whale', 1600, 322, 200)):
        reef.put(name, x, y, size, 'air', now=True)


def open_water(reef):
    reef.ridge(swell, [(0, '#8ff0ec'), (0.1, '#4fd0e4'), (0.35, '#2fa4d8'), (0.6, '#2f7fc4'), (1, '#2f7fc4')])
    reef.fill(line([(x, swell(x)) for x in range(-10, 2070, 12)], 10), '#f4ffff', 0.79)
    for x, width in ((2000, 150), (1720, 90), (1480, 130), (1150, 70), (850, 110), (480, 60)):
        ray = polygon([(x, SURFACE + 14), (x + width, SURFACE + 14), (x - 330 + width * 2, 1330), (x - 400, 1330)])
        reef.fill(blurred(ray, 16), '#e8fff8', 0.12)
    for base, height, phase, colour in ((1090, 110, 0.4, '#3a8cca'), (1200, 70, 2.4, '#2f78b8')):
        def top(x):
            return base - height * abs(math.sin(x * 0.0042 + phase)) - 22 * math.sin(x * 0.017 + phase)
        for x in range(30, 2048, 130):
            x += reef.chance.uniform(-50, 50)
            reef.fill(frond(x, top(x) + 10, reef.chance.uniform(90, 220), 16, x), colour, 0.79)
        reef.ridge(top, [colour, mix(colour, '#58b8d0', 0.6)])


def bubbles(reef, x, y, count, rise=46):
    for k in range(count):
        at, radius = (x + 16 * math.sin(k * 1.9), y - k * rise), 6 + k * 2.2
        reef.fill(ellipse(*at, radius), '#ffffff', 0.16)
        reef.fill(minus(ellipse(*at, radius), ellipse(*at, radius - 2.2)), '#ffffff', 0.7)
        reef.fill(ellipse(at[0] + radius * 0.35, at[1] - radius * 0.38, radius * 0.22), '#ffffff', 0.79)


def swimmers(reef):
    for k in range(17):  # a shoal, far away
        angle = k * 2.4
        reef.put('fish', 1340 + math.cos(angle) * 54 * k ** 0.5, 520 + math.sin(angle) * 24 * k ** 0.5, 54, 'air', turn=8,
                 haze=0.3, haze_colour='#bff4ff', extra=True)
    for k in range(7):
        reef.put('fish', 700 + k % 4 * 56 + k // 4 * 26, 830 + k // 4 * 44 + k % 2 * 10, 46, 'air', flip=True, haze=0.7,
                 haze_colour='#ffc83a', extra=True)
    for name, x, y, size, turn, flip in (('shark', 1800, 690, 250, 0, False), ('turtle', 1040, 760, 170, -12, False),
                                         ('jellyfish', 120, 560, 140, 10, False), ('puffer', 1290, 800, 112, 0, False),
                                         ('squid', 330, 1060, 140, -18, False), ('tropical_fish', 600, 1010, 116, 0, True),
                                         ('penguin', 1000, 500, 132, 50, False), ('seal', 800, 1130, 176, 12, True),
                                         ('otter', 1620, 470, 140, 0, False), ('shrimp', 130, 850, 92, 0, True),
                                         ('blue_whale', 1720, 900, 190, 0, False), ('baby_bottle', 1930, 420, 84, 30, False),
                                         ('love_letter', 1010, 980, 84, 20, False), ('goggles', 440, 900, 92, 14, False),
                                         ('hat', 260, 420, 92, -20, False)):
        reef.put(name, x, y, size, 'air', turn=turn, flip=flip)
    reef.string([(1130, 300), (1124, 560)], 3, '#e8fbff')
    reef.put('hook', 1112, 640, 88, 'air')
    for x, y, count in ((930, 680, 4), (1560, 760, 4), (690, 900, 3), (1950, 960, 5), (220, 500, 3)):
        bubbles(reef, x, y, count)


def submarine(reef, x, y):
    yellow = ['#ffe476', '#f5a524']
    reef.clay(line([(x + 40, y - 170), (x + 40, y - 262), (x + 92, y - 262)], 26), ['#ff9a78', '#e0503c'], depth=5, blur=5)
    reef.clay(ellipse(x + 104, y - 262, 11, 21), ['#e8fbff', '#7ac8e8'])
    reef.clay(rounded(x - 70, y - 206, 190, 130, 44), yellow)
    reef.clay(blob([(x - 220, y), (x - 330, y - 110), (x - 316, y), (x - 330, y + 110)]), ['#ff9a78', '#e0503c'])
    body = blob([(x - 296, y), (x - 190, y - 104), (x + 40, y - 134), (x + 240, y - 96), (x + 312, y), (x + 240, y + 96),
                 (x + 40, y + 134), (x - 190, y + 104)])
    reef.shadow(body, -20, 34, 26, 0.25)
    reef.fill(body, yellow)
    reef.fill(common(body, rounded(x - 320, y + 88, 660, 60, 0)), '#f4704f')
    reef.shade(body, depth=24, blur=24)
    text(reef.image, x + 24, y - 164, '海星号', 46, '#b8502a')
    for dx, name in ((-140, 'hamster'), (20, 'panda'), (180, 'frog')):
        reef.clay(ellipse(x + dx, y - 6, 72), ['#fff6e0', '#c99a6a'], depth=6, blur=6)
        reef.fill(ellipse(x + dx, y - 6, 58), ['#2f6fa8', '#9fe0f4'])
        reef.put(name, x + dx, y + 36, 88, 'air', now=True)


# ---- the bottom of the sea
def seabed(reef):
    sand = None
    for top, phase, colours in ((SEABED, 0.3, ['#9fd0c8', '#e8dcae', '#f0d8a0']), (1500, 2.2, ['#f8e8b8', '#e8c484'])):
        sand = reef.ridge(lambda x: top + 26 * math.sin(x * 0.004 + phase), colours)
    scatter(reef, sand, 420, ['#d8b070', '#fff6d8', '#f0b8a8'], (3, 11))
    for _ in range(46):  # ripples
        x, y = reef.chance.uniform(0, 2048), reef.chance.uniform(1380, 2040)
        reef.fill(line([(x + k * 14, y + 5 * math.sin(k * 0.9)) for k in range(11)], 5), '#fff8dc', 0.5)


def frond(x, y, height, width, phase):
    return line([(x + math.sin(k * 0.42 + phase) * height * 0.07, y - height * k / 22) for k in range(23)], width, taper=0.25)


def kelp(reef, x, y, height, colours=('#8fe07a', '#1f9a70')):
    for dx, share in ((-34, 0.7), (34, 0.82), (0, 1)):
        reef.clay(frond(x + dx, y, height * share, 38, x + dx * 0.05), list(colours), depth=5, blur=5)


def boulder(reef, x, y, width, height, colours=('#b8b0e0', '#6a68b0')):
    reef.shadow(ellipse(x - 20, y, width * 0.56, 20), 0, 0, 12, 0.45)
    shape = [(-0.5, 0.1), (-0.44, 0.7), (-0.2, 0.98), (0.2, 1), (0.44, 0.74), (0.5, 0.1), (0, -0.06)]
    rock = blob([(x + dx * width, y - up * height) for dx, up in shape])
    reef.clay(rock, list(colours))
    scatter(reef, rock, 14, [mix(colours[1], '#2a2a6a', 0.2), mix(colours[0], '#ffffff', 0.4)], (6, 14), 0.4, 0.7)


def staghorn(reef, x, y, height, colours):
    def branch(x, y, angle, length, depth):
        end = (x + math.sin(angle) * length, y - math.cos(angle) * length)
        yield line([(x, y), end], height * (0.05 + 0.018 * depth))
        for side in (-1, 1) if depth else ():
            yield from branch(*end, angle * 0.7 + side * reef.chance.uniform(0.45, 0.7), length * 0.86, depth - 1)
    whole = union(*branch(x, y, 0, height * 0.32, 3))
    reef.shadow(whole, -8, 6, 7, 0.3)
    reef.clay(whole, list(colours), depth=5, blur=4)


def tubes(reef, x, y, height, colours):
    for dx, share in ((-0.24, 0.72), (0.02, 1), (0.27, 0.58)):
        mouth = (x + dx * height * 1.2, y - height * share)
        reef.clay(line([(x + dx * height * 0.6, y - 14), mouth], height * 0.24), list(colours), depth=6, blur=6)
        reef.fill(ellipse(mouth[0], mouth[1] - height * 0.03, height * 0.08, height * 0.045), mix(colours[1], '#2a1040', 0.5))


def coral_garden(reef):
    reef.draw(kelp, 60, 1340, 460)
    reef.draw(kelp, 2000, 1420, 560)
    reef.draw(kelp, 960, 1320, 330)
    reef.draw(staghorn, 190, 1330, 250, ('#ffa8c0', '#f0588a'))
    reef.draw(boulder, 250, 1470, 420, 180)
    reef.draw(tubes, 500, 1400, 190, ('#d8a8ff', '#8a58d8'))
    reef.draw(staghorn, 660, 1380, 220, ('#ffd07a', '#f58a3a'))
    reef.put('crab', 260, 1322, 130, depth=1471)
    reef.put('coral', 70, 1530, 160)
    reef.put('oyster', 420, 1520, 124)
    reef.put('shell', 750, 1440, 104)
    reef.put('snail', 250, 1530, 84)
    reef.draw(tubes, 50, 2060, 200, ('#ffb08a', '#f0604f'))
    reef.draw(staghorn, 2000, 2070, 260, ('#c8a8ff', '#7a58d8'))
    reef.draw(kelp, 1180, 2070, 170)


def wreck(reef):
    def hull(reef, x, y):
        for mast, top, lean in ((x - 110, y - 640, -50), (x + 170, y - 560, -36)):
            reef.clay(line([(mast, y - 260), (mast + lean, top)], 26, taper=0.7), ['#c98a58', '#7a4a30'], depth=4, blur=4)
        sail = polygon([(x + 20, y - 500), (x + 270, y - 530), (x + 290, y - 390), (x + 236, y - 420), (x + 200, y - 366),
                        (x + 140, y - 404), (x + 90, y - 356), (x + 40, y - 380)])
        reef.clay(sail, ['#fff6e0', '#c8d0d0'], depth=10, blur=10)
        reef.clay(line([(x + 4, y - 498), (x + 290, y - 534)], 16), ['#c98a58', '#7a4a30'], depth=3, blur=3)
        reef.string([(x - 156, y - 620), (x - 440, y - 330)], 4, '#e8dcc0')
        reef.clay(rounded(x - 204, y - 560, 104, 58, 14), ['#d89a60', '#8a5434'])
        reef.put('parrot', x - 150, y - 556, 104, 'air', now=True)
        side = polygon([(x - 460, y - 340), (x - 300, y - 270), (x + 220, y - 290), (x + 230, y - 350), (x + 440, y - 360)]
                       + smooth([(x + 440, y - 360), (x + 420, y - 120), (x + 320, y), (x - 220, y + 10), (x - 380, y - 130),
                                 (x - 460, y - 340)], closed=False))
        reef.shadow(ellipse(x - 20, y + 6, 400, 34), 0, 0, 16, 0.5)
        reef.fill(side, planks(900, 380, '#b87848', 8, seed=3))
        reef.shade(side, depth=22, blur=22)
        reef.clay(line([(x - 460, y - 340), (x - 300, y - 270), (x + 220, y - 290), (x + 230, y - 350), (x + 440, y - 360)], 24),
                  ['#6fd0c0', '#2f8f98'], depth=4, blur=4)
        gap = polygon([(x - 120, y - 20), (x - 140, y - 130), (x - 90, y - 150), (x - 70, y - 206), (x + 10, y - 186),
                       (x + 80, y - 216), (x + 110, y - 150), (x + 156, y - 120), (x + 140, y - 20)])
        reef.fill(gap, ['#2a1a3a', '#5a3a4a'])
        reef.fill(minus(gap, moved(gap, -8, 12)), '#f0c088', 0.6)
        reef.put('ghost', x + 60, y - 44, 120, 'air', now=True)
        reef.put('oil_lamp', x - 66, y - 24, 92, 'air', now=True)
        for dx, dy, name in ((236, -170, 'cat'), (346, -250, 'bell')):
            reef.clay(ellipse(x + dx, y + dy, 58), ['#ffe08a', '#c9852e'], depth=6, blur=6)
            reef.fill(ellipse(x + dx, y + dy, 46), ['#1f3a6a', '#4f8ab8'])
            reef.put(name, x + dx, y + dy + 36, 74, 'air', now=True)
        reef.put('lifebelt', x - 250, y - 100, 124, 'hang', now=True)
    x, y = 1500, 1470
    reef.draw(hull, x, y)
    with reef.floor('#2f8f98'):
        for name, dx, dy, size in (('telescope', 340, -366, 150), ('wooden_wheel', -20, -290, 116), ('drum_barrel', -240, -282, 104)):
            reef.put(name, x + dx, y + dy, size, 'shelf', depth=y + 1)
    reef.put('anchor', 880, 1480, 170, turn=14)
    reef.put('chains', 1180, 1520, 92, 'lie', turn=70)
    reef.put('amphora', 1900, 1570, 170, turn=-16)
    reef.draw(crate, 1660, 1600, 230, 100, [('pineapple', -60, 20, 124, 8), ('coconut', 50, 18, 92, 0)], '#c99058')


def tea_party(reef):
    def giant_clam(reef, x, y):
        reef.shadow(ellipse(x - 24, y, 200, 30), 0, 0, 14, 0.5)
        reef.clay(rounded(x - 70, y - 110, 140, 110, 30), ['#c8b8e8', '#7a70b8'])
        top = union(ellipse(x, y - 140, 270, 70), *(ellipse(x + 250 * math.cos(k * math.pi / 9), y - 134 + 62 * math.sin(k * math.pi / 9),
                                                            44, 24) for k in range(10)))
        reef.fill(moved(top, 0, 16), '#d8789a')
        reef.clay(top, ['#fff0f0', '#ffc0cc'], depth=8, blur=8)
    x, y = 1000, 1890
    reef.put('octopus', x, y - 186, 230, 'air', depth=y - 1)
    reef.put('top_hat', x + 26, y - 398, 96, 'air', turn=-14, depth=y - 0.5)
    reef.draw(giant_clam, x, y)
    with reef.floor('#e898a8'):
        reef.draw(plate, x + 10, y - 112, 140, depth=y + 1)
        for name, dx, dy, size in (('teapot', -190, -126, 132), ('shortcake', 10, -98, 96), ('cupcake', 222, -130, 88),
                                   ('tea', -92, -78, 70), ('doughnut', 124, -82, 80)):
            reef.put(name, x + dx, y + dy, size, 'shelf', depth=y + 2)
    reef.put('lobster', 1380, 1780, 170, turn=10)
    reef.put('star', 900, 1990, 104, turn=16)
    reef.put('spoon', 1050, 1990, 88, 'lie')


def band(reef):
    reef.draw(boulder, 330, 1790, 400, 110, ('#a8dcd8', '#4f98a8'))
    with reef.floor('#4f98a8'):
        reef.put('accordion', 240, 1712, 140, depth=1791)
        reef.put('violin', 410, 1706, 150, depth=1791)
    reef.put('drum', 600, 1800, 132)
    reef.put('trumpet', 620, 1620, 140, 'lie')
    reef.put('radio', 80, 1760, 112)
    reef.put('microphone', 470, 1880, 88, 'lie')
    reef.at(1800, lambda: bubbles(reef, 720, 1500, 4, 40))


def treasure(reef):
    def chest(reef, x, y):
        reef.shadow(ellipse(x - 20, y, 190, 26), 0, 0, 12, 0.5)
        reef.clay(rounded(x - 150, y - 290, 300, 170, 60), ['#c9824a', '#8a4a2a'])
        reef.fill(rounded(x - 126, y - 266, 252, 140, 44), ['#8a2a4a', '#d84a5a'])
        glow(reef.image, x, y - 160, 90, 50, '#ffe88a', 0.6)
        for k in range(46):
            dx = reef.chance.uniform(-124, 124)
            reef.clay(ellipse(x + dx, y - 124 - reef.chance.uniform(0, 44) * (1 - abs(dx) / 150), 20, 11), ['#fff0a0', '#e8a428'])
        reef.put('crown', x - 52, y - 150, 120, 'air', turn=10, now=True)
        reef.put('gem', x + 78, y - 146, 88, 'air', turn=-12, now=True)
        front = rounded(x - 160, y - 128, 320, 128, 14)
        reef.fill(front, planks(320, 128, '#b8703c', 3))
        reef.shade(front)
        for dx in (-124, 94):
            reef.clay(rounded(x + dx, y - 130, 30, 132, 6), ['#ffe08a', '#d9952e'], depth=4, blur=4)
        reef.put('padlock', x, y - 30, 84, 'hang', now=True)
    reef.draw(chest, 1690, 1930)
    reef.put('trophy', 1930, 1790, 140, turn=-8)
    reef.put('ring', 1480, 1940, 80)
    reef.put('old_key', 1620, 2020, 100, 'lie')
    reef.put('beads', 1770, 2030, 96, 'lie')
    reef.put('coin', 1880, 1960, 72)
    reef.put('map', 1300, 2036, 124, 'lie')
    reef.put('compass', 1350, 1890, 92, 'lie')


def lost_overboard(reef):
    for name, x, y, size, how in (('snorkel', 200, 1910, 124, 'lie'), ('boot', 340, 1990, 124, 'stand'),
                                  ('camera', 610, 1950, 112, 'stand'), ('sunglasses', 490, 2004, 112, 'lie'),
                                  ('doll', 750, 2020, 112, 'stand'), ('flip_flop', 190, 2034, 92, 'lie'),
                                  ('hourglass', 1480, 1590, 104, 'stand'), ('mirror', 1290, 1620, 124, 'stand'),
                                  ('umbrella', 770, 1630, 124, 'stand'), ('jar', 560, 1500, 88, 'stand'),
                                  ('dice', 700, 1880, 64, 'lie'), ('watch', 1990, 1650, 76, 'lie'), ('bucket', 1790, 1650, 88, 'stand'),
                                  ('comb', 120, 1620, 76, 'lie'), ('bone', 1500, 2030, 72, 'lie'), ('magnet', 80, 1840, 72, 'lie'),
                                  ('stone_head', 1010, 1400, 130, 'stand'), ('sponge', 350, 1580, 68, 'lie')):
        reef.put(name, x, y, size, how)


def build(out):
    save(out, compose(), LEVELS)
