"""A day at the sea: a castle of sand, a cool drink under the palms, and somebody has dug up a treasure."""
import functools

from art.editable import EditablePlace
from art.grounds import clouds, scatter, sky, sparkle, water
from art.icons import icon
from art.paint import glow, grade, mix, silhouette, stripes, tinted
from art.props import campfire, cloth, crate, parasol, stall, washing_line
from art.shapes import common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, turned, union
from levels import Level, save

LEVELS = [
    Level('g1-00-003', (860, 1080, 1180), 'sun basket kite canoe map hat dolphin bucket crown'),
    Level('g1-00-026', (1060, 380, 980), 'dog flamingo cat whale small_plane speedboat long_drum soft_ice badminton shark camera '
                                         'shaved_ice shorts parrot feather old_key baby_chick snail coin volleyball'),
]
SAND = ['#ffe9b4', '#ffdb98', '#f8c47e']


def compose():
    beach = EditablePlace(shadow='#7a4a30', seed=31)
    sky(beach, ['#3aa7ee', '#a6e0f8', '#fff3d6'], 600, sun=(1690, 210), size=210)
    clouds(beach, [(260, 170, 300), (420, 220, 200), (1010, 140, 230), (1330, 330, 200), (1980, 420, 240), (90, 420, 180)])
    sea(beach)
    beach.settle()
    shore(beach)
    with beach.floor('#d99a50'):
        palms_and_hut(beach)
        juice_stall(beach)
        under_the_umbrella(beach)
        sand_castle(beach)
        volleyball(beach)
        lunch(beach)
        bonfire(beach)
        drying_clothes(beach)
        treasure(beach)
        rock_pool(beach)
    beach.settle()
    beach.light = lambda image: grade(image, sun=(1760, 60), warmth=0.14)
    return beach


# ---- the water
def sea(beach):
    beach.fill(rounded(-10, 580, 2068, 560, 0), ['#2f93d8', '#45bde4', '#8fe3e6', '#c9f3ea'])
    glow(beach.image, 1690, 640, 150, 70, '#fff6cf', 0.5)
    sparkle(beach, rounded(-10, 590, 2068, 400, 0, margin=0), 150)
    for name, x, y, size, haze in (('island', 330, 640, 260, 0.12), ('ship', 1010, 640, 150, 0.14)):
        beach.put(name, x, y, size, 'air', haze=haze)
    lighthouse(beach, 1420, 668, 250)
    for name, x, y, size, sunk in (('sailing_boat', 700, 700, 140, 0.2), ('speedboat', 1700, 720, 130, 0.3),
                                   ('whale', 1210, 780, 150, 0.12),
                                   ('dolphin', 520, 800, 130, 0.1), ('lifebelt', 900, 850, 84, 0.2),
                                   ('canoe', 1560, 860, 160, 0.27),
                                   ('duck', 1290, 900, 90, 0.12), ('shark', 1900, 830, 120, 0.3), ('puffer', 1030, 930, 86, 0.15),
                                   ('swan', 660, 900, 104, 0.12),
                                   ('squid', 1760, 950, 96, 0.2)):
        beach.put(name, x, y, size, 'float', sunk=sunk, flip=name in ('dolphin', 'swan'))
    beach.put('kite', 760, 380, 180, 'air')
    beach.put('small_plane', 1270, 220, 140, 'air')
    beach.put('eagle', 560, 480, 90, 'air')


def lighthouse(beach, x, y, height):
    """Red and white, on its own rock."""
    rock = union(ellipse(x, y, height * 0.42, height * 0.10), ellipse(x - height * 0.18, y - 10, height * 0.2, height * 0.12),
                 ellipse(x + height * 0.16, y - 14, height * 0.2, height * 0.13))
    beach.clay(rock, ['#b8a8a0', '#6f6a78'])
    wide, narrow = height * 0.11, height * 0.075

    def half(t):
        return wide + (narrow - wide) * t
    bands = 6
    for k in range(bands):
        low, high = k / bands, (k + 1) / bands
        foot, head = y - 14 - low * height * 0.74, y - 14 - high * height * 0.74
        band = polygon([(x - half(low), foot), (x + half(low), foot), (x + half(high), head), (x - half(high), head)])
        beach.fill(band, ['#ff8a72', '#e8523f'] if k % 2 else ['#fffaf0', '#ece0d6'])
    tower = polygon([(x - wide, y - 14), (x + wide, y - 14), (x + narrow, y - 14 - height * 0.74),
                     (x - narrow, y - 14 - height * 0.74)])
    beach.shade(tower, depth=7, blur=7)
    top = y - 14 - height * 0.74
    glow(beach.image, x, top - 14, 14, 16, '#fff2a0', 0.8)
    beach.clay(rounded(x - narrow * 0.7, top - 26, narrow * 1.4, 28, 4), ['#fff6c0', '#ffd25e'])
    beach.clay(rounded(x - narrow * 1.3, top - 4, narrow * 2.6, 9, 4), ['#5b6f94', '#3d4c70'])
    beach.clay(polygon([(x - narrow, top - 24), (x + narrow, top - 24), (x, top - 52)]), ['#ff8a72', '#d9432f'])


def shore(beach):
    edge = [(-40, 985), (180, 950), (420, 968), (660, 1012), (900, 1030), (1140, 1000), (1380, 985), (1620, 1015), (1850, 1048),
            (2090, 1030)]

    def ground(dy, colours, alpha=1.0):
        line_of_water = [(x, y + dy) for x, y in smooth(edge, 14, closed=False)]
        mask = polygon(line_of_water + [(2090, 2090), (-40, 2090)])
        beach.fill(mask, colours, alpha)
        return mask
    ground(-34, '#ffffff', 0.45)
    ground(-12, '#ffffff', 0.9)
    ground(0, '#d9a866')
    dry = ground(40, SAND)
    wet = ground(0, SAND, 0.55)
    beach.fill(minus(wet, moved(wet, 0, 30)), '#ffffff', 0.25)
    scatter(beach, dry, 900, ['#fff6dc', '#e2a75c', '#edbb77'], (2, 7), flat=0.45)
    for k in range(26):  # ripples that the wind has left
        x, y = beach.chance.uniform(60, 1990), beach.chance.uniform(1120, 2030)
        length = beach.chance.uniform(50, 130)
        ripple = smooth([(x - length, y), (x - length / 2, y - 8), (x, y), (x + length / 2, y + 8), (x + length, y)], 8,
                        closed=False)
        beach.fill(common(line(ripple, 5), dry), '#e2ad66', 0.35)
    footprints(beach, [(1330, 1080), (1420, 1180), (1450, 1330), (1420, 1480), (1330, 1580), (1210, 1690), (1110, 1800)])


def footprints(beach, way):
    steps = smooth(way, 4, closed=False)
    for k, (x, y) in enumerate(steps):
        size = 7 + (y - 1000) * 0.008
        side = size * 1.5 if k % 2 else -size * 1.5
        print_ = union(ellipse(x + side, y, size * 0.8, size * 1.1), ellipse(x + side, y - size * 1.5, size * 0.7, size * 0.5))
        beach.fill(print_, '#d9a15c', 0.6)
        beach.fill(minus(print_, moved(print_, -2, 3)), '#a8703c', 0.4)


# ---- on the sand
def palms_and_hut(beach):
    beach.put('palm', 250, 1130, 330)
    beach.put('palm', 96, 1270, 400, extra=True)
    for x, y, width in ((250, 1136, 90), (96, 1278, 110)):  # sand blown against the trunks
        beach.at(y, functools.partial(beach.fill, ellipse(x, y, width, width * 0.16), ['#ffe2a2', '#f6cd8a']))
    beach.put('hut', 420, 1170, 230)
    for x, y, height, colours, lean in ((566, 1180, 190, ('#ff8a72', '#fff3dc'), 5), (624, 1186, 204, ('#5cc4ec', '#ffe27a'), -3),
                                        (684, 1182, 184, ('#8bd95f', '#ffffff'), 6)):
        beach.draw(surfboard, x, y, height, colours, lean)
    beach.put('parrot', 408, 990, 100, 'air', depth=1171)
    beach.put('monkey', 196, 1300, 140)
    beach.put('coconut', 296, 1316, 84)
    beach.put('banana', 300, 1252, 90)


def surfboard(beach, x, y, height, colours, lean):
    """Stuck upright into the sand."""
    half = height * 0.15
    outline = smooth([(x, y - height), (x + half * 0.8, y - height * 0.72), (x + half, y - height * 0.35),
                      (x + half * 0.7, y + 6), (x - half * 0.7, y + 6),
                      (x - half, y - height * 0.35), (x - half * 0.8, y - height * 0.72)], 10)
    board = turned(polygon(outline), lean)
    beach.shadow(ellipse(x - height * 0.24, y, height * 0.28, height * 0.06), 0, 0, 6, 0.4)
    beach.fill(board, [mix(colours[0], '#ffffff', 0.25), colours[0]])
    beach.fill(common(board, turned(rounded(x - half * 0.22, y - height, half * 0.44, height * 1.1, 0), lean)), colours[1])
    beach.fill(common(board, turned(rounded(x - half * 2, y - height * 0.45, half * 4, height * 0.09, 0), lean)), colours[1])
    beach.shade(board, depth=8, blur=8)
    beach.fill(ellipse(x, y + 4, half * 1.3, half * 0.35), '#f0bd77')


def juice_stall(beach):
    beach.draw(stall, 1780, 1390, 430, '鲜榨果汁', [('melon', -130, 104), ('watermelon', -40, 120), ('milk_bottle', 56, 100),
                                                ('mango', 128, 92)],
               [('pineapple', -176, 128), ('bubble_tea', -86, 106), ('lemon', -10, 70), ('shaved_ice', 78, 108),
                ('ice', 168, 84)],
               ('#3fb6d8', '#fffbe8'), '#f0b878')
    beach.put('flamingo', 1462, 1256, 164, flip=True)
    beach.put('turtle', 1690, 1440, 104)
    beach.draw(crate, 1950, 1478, 170, 82, [('coconut', -42, 18, 70, 0, True), ('coconut', 14, 14, 74, 0, True),
                                            ('orange', 50, 24, 62, 0)])


def under_the_umbrella(beach):
    beach.draw(parasol, 560, 1400, 330)
    beach.draw(cloth, [(440, 1392), (792, 1392), (800, 1520), (394, 1520)], stripes(900, 400, ['#ff9ab0', '#fff6e6'], 12), 5,
               '#b05a70', depth=1450)
    with beach.floor('#e08a98'):
        beach.put('radio', 486, 1452, 118)
        beach.put('open_book', 610, 1482, 116, 'lie')
        beach.put('lotion', 706, 1456, 104)
        beach.put('sunglasses', 486, 1506, 98, 'lie')
        beach.put('hat', 748, 1512, 124, 'lie')
    beach.put('flip_flop', 850, 1450, 90, 'lie')
    beach.put('suitcase', 356, 1452, 136)
    beach.put('badminton', 850, 1320, 120, 'lie')


def sand_castle(beach):
    def moat(beach, x, y):
        ditch = ellipse(x, y, 230, 62)
        beach.fill(grown(ditch, 10), '#e8b56c')
        beach.fill(ditch, ['#7fd6ea', '#43b2dc'])
        beach.fill(ellipse(x, y - 12, 186, 46), ['#ffdf9c', '#f2bd70'])
        for dx, size in ((-70, 210), (80, 190), (0, 290)):
            castle = tinted(icon('castle', size), '#f0b862', 0.72)
            left, top = x + dx - castle.width / 2, y + (6 if size > 250 else -12) - castle.height
            beach.shadow(silhouette(castle, left, top), -12, 6, 8, 0.3)
            beach.lay(castle, round(left), round(top), 'sand_castle' if size > 250 else None)
    beach.draw(moat, 1120, 1470)
    beach.put('bucket', 1370, 1530, 112)
    beach.put('spoon', 1280, 1570, 100, 'lie')
    beach.put('shell', 930, 1540, 92)
    beach.put('baby_chick', 1000, 1588, 84)
    beach.put('crab', 1140, 1592, 116)


def volleyball(beach):
    def net(beach, x0, x1, y, height):
        for x in (x0, x1):
            beach.shadow(ellipse(x - 10, y, 22, 6), 0, 0, 4, 0.5)
            beach.clay(rounded(x - 6, y - height, 12, height, 6), ['#fff3d6', '#d9a25c'])
        top, bottom = y - height + 8, y - height * 0.42
        for k in range(25):
            x = x0 + (x1 - x0) * k / 24
            beach.fill(line([(x, top), (x, bottom)], 2), '#ffffff', 0.75)
        for k in range(7):
            level = top + (bottom - top) * k / 6
            beach.fill(line([(x0, level), (x1, level)], 2), '#ffffff', 0.75)
        for level in (top, bottom):
            beach.clay(rounded(x0, level - 5, x1 - x0, 10, 5), ['#ff9a7a', '#e8523f'], depth=3, blur=3)
    beach.draw(net, 880, 1290, 1190, 150, depth=1190)
    beach.put('volleyball', 1010, 1056, 88, 'air', depth=1191)
    beach.put('seal', 800, 1216, 130)
    beach.put('penguin', 1340, 1180, 120, flip=True)


def lunch(beach):
    beach.draw(cloth, [(168, 1600), (640, 1600), (660, 1800), (96, 1800)],
               stripes(900, 400, ['#5ec6e8', '#fff8e4', '#ffd45e'], 12), 6, '#3f7a9a', depth=1602)
    with beach.floor('#6a9ab0'):
        beach.put('basket', 262, 1690, 180)
        beach.put('sandwich', 396, 1672, 112)
        beach.put('cola', 494, 1668, 120)
        beach.put('soft_ice', 586, 1684, 120)
        beach.put('grapes', 224, 1782, 108)
        beach.put('hot_dog', 364, 1772, 112)
        beach.put('cherries', 470, 1778, 84)
        beach.put('camera', 578, 1784, 110)
    beach.put('dog', 110, 1560, 176)
    beach.put('frisbee', 250, 1520, 82, 'lie')
    beach.put('cat', 736, 1768, 156, flip=True)


def bonfire(beach):
    beach.draw(campfire, 1650, 1590, 150)
    beach.put('guitar', 1500, 1600, 196, turn=8)
    beach.put('long_drum', 1790, 1606, 128)
    beach.put('maracas', 1870, 1622, 96)


def drying_clothes(beach):
    beach.draw(washing_line, 50, 560, 2010, 176, [('swimsuit', 104), ('shorts', 104), ('t_shirt', 112), ('socks', 96),
                                                  ('kimono', 108)])
    beach.put('snail', 618, 2022, 84)


def treasure(beach):
    def hole(beach, x, y):
        for grow, colours in ((26, ['#ffe3a6', '#f0bd77']), (0, ['#a8703c', '#d9a15c'])):
            beach.fill(ellipse(x, y, 220 + grow, 70 + grow * 0.7), colours)
        chest(beach, x, y + 4, 250)
    beach.draw(hole, 960, 1930)
    beach.put('map', 712, 1964, 138, 'lie')
    beach.put('compass', 1196, 1850, 100, 'lie')
    beach.put('old_key', 822, 2024, 84, 'lie')
    beach.put('crown', 1130, 2016, 112)
    beach.put('gem', 1240, 1984, 84)


def chest(beach, x, y, width):
    """Open, with gold inside."""
    height = width * 0.5
    lid = polygon([(x - width / 2, y - height), (x + width / 2, y - height), (x + width * 0.46, y - height * 1.62),
                   (x + width * 0.3, y - height * 1.86),
                   (x - width * 0.3, y - height * 1.86), (x - width * 0.46, y - height * 1.62)])
    beach.shadow(lid, -14, 10, 10, 0.4)
    beach.clay(lid, ['#a8643a', '#7a3f26'])
    beach.fill(polygon([(x - width * 0.43, y - height * 1.04), (x + width * 0.43, y - height * 1.04),
                        (x + width * 0.38, y - height * 1.6), (x - width * 0.38, y - height * 1.6)]), ['#5a2a1c', '#3a1814'])
    beach.fill(ellipse(x, y - height, width * 0.45, height * 0.3), ['#ffe27a', '#f0a52e'])
    for name, dx, dy, size in (('ring', -74, -10, 64), ('trophy', 62, 2, 104), ('coin', -8, 4, 76), ('beads', -70, 24, 76)):
        beach.put(name, x + dx, y - height + dy, size, 'shelf', now=True)
    front = rounded(x - width / 2, y - height * 0.98, width, height, 14)
    beach.shadow(front, -6, -4, 6, 0.4)
    beach.clay(front, ['#c98048', '#8f4f2c'], depth=9, blur=9)
    for edge in (x - width * 0.42, x + width * 0.34):
        beach.clay(rounded(edge, y - height, width * 0.08, height * 1.02, 4), ['#ffe08a', '#d9952e'], depth=3, blur=3)
    beach.clay(rounded(x - 24, y - height * 0.86, 48, 50, 10), ['#ffe08a', '#d9952e'], depth=4, blur=4)
    beach.fill(ellipse(x, y - height * 0.66, 7), '#5a2a1c')


def rock_pool(beach):
    def pool(beach, x, y):
        for dx, dy, size in ((-270, -90, 120), (-190, -120, 150), (-110, -124, 110), (190, -128, 130), (270, -112, 150)):
            beach.put('rock', x + dx, y + dy + 46, size, extra=True, now=True)
        water(beach, [(1420, 1770), (1560, 1690), (1760, 1670), (1960, 1690), (2090, 1740), (2090, 1900), (1900, 1930),
                      (1640, 1930), (1450, 1870)],
              shore=('#e0b070', '#c48a4c'), bank='#f0c480', glints=20)
    beach.draw(pool, 1740, 1800, depth=1660)
    for name, x, y, size, sunk in (('octopus', 1640, 1800, 144, 0.08), ('lotus', 1900, 1768, 84, 0.1),
                                   ('tropical_fish', 1790, 1856, 104, 0.12),
                                   ('coral', 1990, 1860, 128, 0.06), ('jellyfish', 1520, 1850, 92, 0.05)):
        beach.put(name, x, y, size, 'float', sunk=sunk)
    beach.put('snorkel', 1390, 1760, 110, 'lie')
    beach.put('oyster', 1420, 1960, 108)
    beach.put('lobster', 1580, 2010, 136)
    beach.put('star', 1738, 2000, 96, 'lie')
    beach.put('feather', 1880, 2016, 92, 'lie')


def build(out):
    place = compose()
    save(out, place, LEVELS)
