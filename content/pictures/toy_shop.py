"""The toy shop on the corner: new trains on the rails, a sale on teddies, and a rocket that everybody wants."""
import math

from art.editable import EditablePlace
from art.paint import grade, mix, planks, text
from art.place import Place
from art.props import bowl, bunting, crate
from art.rooms import drape, hang_up, niche, rug, skirting, wall_shelf, wallpaper, window, wooden_floor
from art.shapes import ellipse, line, polygon, rounded, star, union
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save
from pictures._light import lamp, lit, shaft

LEVELS = [
    Level('g1-00-006', (0, 420, 1100), 'unicorn shopping_bags pinata small_plane monkey rocket tennis panda dart_board game_pad'),
    Level('g1-00-028', (1240, 200, 800), 'mammoth plane racing_car teddy helicopter gift robot penguin drum car fox bubbles '
                                         'space_invader satellite traffic_light jigsaw chess dice ballet_shoes butterfly yoyo'),
]
JIGSAWS = [
    Jigsaw('g2-00-036', '满屋子的玩具', (288, 368, 1680)),
]

LIGHTS = [shaft([(1260, 220), (1960, 220), (1960, 780), (1260, 760)], 0.9),  # the window, and what comes in through it
          shaft([(1300, 300), (1590, 300), (900, 1960), (330, 1960)]), shaft([(1650, 300), (1910, 300), (1660, 2000), (1080, 2000)]),
          lamp(900, 1130, 420, colour='#ffe8b8'), lamp(890, 260, 620, 0.7)]


def compose():
    shop = EditablePlace(shadow='#4a2a50', seed=61)
    walls(shop)
    street_window(shop)
    sign(shop)
    tall_shelves(shop)
    for name, x, length, size in (('small_plane', 300, 220, 150), ('mirror_ball', 1230, 180, 100), ('butterfly', 500, 160, 92),
                                  ('ghost', 1996, 60, 110)):
        hang_up(shop, name, x, -10, size, cord=length)
    shop.settle()
    wooden_floor(shop, 1330, '#e8b07a', 30)
    puppet_theatre(shop)
    counter(shop)
    railway(shop)
    plush_corner(shop)
    play_rug(shop)
    bargains(shop)
    shop.settle()
    shop.light = lambda image: grade(lit(image, '#ccd4f0', LIGHTS), sun=(1640, 380), reach=0.3, dusk=0.24, dusk_colour='#4a1a5a', dusk_from=0.5,
                                     dusk_to=1.2)
    return shop


# ---- the room
def walls(shop):
    wallpaper(shop, 1340, ['#b9e6e0', '#d3f2ea', '#bfe8df'], '#ffffff', 'star', step=(120, 86))
    skirting(shop, 1338, 40, ('#ffffff', '#dfe9e6'))
    for x0, x1 in ((0, 700), (690, 1380), (1370, 2048)):
        bunting(shop, x0, 60, x1, 60, 34, 11, 52)


def street_window(shop):
    street = Place(shadow='#3a4a7a', seed=3, width=640, height=470)
    street.backdrop(['#6fc0f2', '#c8ecf8', '#fff2d4'])
    street.put('cloud', 130, 120, 150, 'air', extra=True, haze=0.2, haze_colour='#f4fbff')
    street.put('cloud', 520, 90, 120, 'air', extra=True, haze=0.2, haze_colour='#f4fbff')
    for name, x, size in (('office', 70, 220), ('school', 250, 230), ('tower', 410, 250), ('houses', 560, 210)):
        street.put(name, x, 372, size, 'air', haze=0.12)
    street.settle()
    street.fill(rounded(-10, 366, 660, 120, 0), ['#a9b4cc', '#8a96b4'])
    for x in range(20, 640, 110):
        street.fill(rounded(x, 426, 60, 9, 4), '#fff4dc')
    street.put('bus', 200, 440, 190)
    street.put('scooter', 470, 448, 120)
    window(shop, street, 1290, 260, ('#ff9a84', '#d9553f'), (2, 0))


def sign(shop):
    board = rounded(610, 186, 560, 150, 46)
    shop.shadow(board, -10, 14, 10, 0.4)
    shop.clay(board, ['#ff8f78', '#e8503c'], depth=10, blur=10)
    inner = rounded(630, 206, 520, 110, 32)
    shop.fill(inner, ['#fff8ea', '#ffe9c4'])
    text(shop.image, 890, 262, '玩具店', 92, '#e0452f')
    for x in (650, 1130):
        shop.clay(star(x + (16 if x < 800 else -16), 261, 34), ['#ffe27a', '#ffb02e'])


def tall_shelves(shop):
    """Two cupboards full of toys, and a long board between them."""
    boards = (620, 840, 1070, 1290)
    body = rounded(20, 420, 540, 900, 20)
    shop.shadow(body, -8, 14, 14, 0.45)
    shop.clay(body, ['#ffd27a', '#f0a03e'], depth=12, blur=12)
    niche(shop, 44, 446, 492, 856, ('#b56a3a', '#d98f52'), boards)
    with shop.floor('#8a4a28'):
        for y, row in ((623, [('robot', 120, 130), ('doll', 240, 116), ('space_invader', 350, 108), ('unicorn', 470, 128)]),
                       (843, [('racing_car', 130, 150), ('fire_engine', 300, 150), ('helicopter', 458, 140)]),
                       (1073, [('t_rex', 120, 150), ('sauropod', 270, 156), ('mammoth', 430, 160)]),
                       (1293, [('ship', 120, 150), ('lorry', 290, 150), ('plane', 452, 150)])):
            for name, x, size in row:
                shop.put(name, x, y, size, 'shelf')
    for y in (560, 790):
        wall_shelf(shop, 890, y, 560, ('#fff4dc', '#e0b07a'))
    for name, x, y, size in (('drum', 680, 563, 124), ('accordion', 800, 563, 116), ('trumpet', 920, 563, 112),
                             ('maracas', 1020, 563, 100), ('piano', 1120, 563, 96),
                             ('dice', 670, 793, 92), ('chess', 750, 793, 96), ('jigsaw', 840, 793, 96),
                             ('dart_board', 950, 793, 116), ('abacus', 1070, 793, 110), ('yoyo', 1150, 793, 76)):
        shop.put(name, x, y, size, 'shelf')


def puppet_theatre(shop):
    def stage(shop, x, y):
        shop.shadow(ellipse(x - 40, y, 290, 28), 0, 0, 12, 0.5)
        body = rounded(x - 250, y - 470, 500, 470, 26)
        shop.clay(body, ['#8f7ae6', '#5f4ab8'], depth=12, blur=12)
        shop.fill(rounded(x - 206, y - 420, 412, 260, 12), ['#2f2a6a', '#6a5ac0'])
        for dx, dy, size in ((-120, -370, 12), (10, -392, 9), (110, -360, 13), (60, -310, 8), (-50, -320, 8)):
            shop.fill(star(x + dx, y + dy, size), '#ffe79a', 0.79)
        with shop.floor('#5a4ab0'):
            for name, dx, size in (('panda', -120, 116), ('lion', 2, 122), ('fox', 124, 112)):
                shop.put(name, x + dx, y - 156, size, 'shelf', now=True)
        for side in (-1, 1):
            edge = x + side * 212
            drape(shop, polygon([(edge, y - 424), (edge - side * 100, y - 424), (edge - side * 40, y - 290),
                                 (edge - side * 22, y - 156), (edge, y - 156)]), '#f0604f', 4)
        valance = [rounded(x - 214 + k * 61, y - 430, 62, 40, 0, margin=0) for k in range(7)] + [ellipse(x - 183 + k * 61,
                                                                                                         y - 392, 31,
                                                                                                         22) for k in range(7)]
        shop.shadow(union(*valance), -4, 10, 7, 0.4)
        shop.clay(union(*valance), ['#ff8a74', '#d8432f'], depth=8, blur=8)
        ledge = rounded(x - 268, y - 164, 536, 36, 12)
        shop.shadow(ledge, 0, 10, 8, 0.4)
        shop.clay(ledge, ['#ffe27a', '#f0a02e'], depth=5, blur=5)
        for k, colour in enumerate(('#ffd45e', '#ff9ac0', '#5cc4ec')):
            shop.clay(star(x - 130 + k * 130, y - 66, 40), [mix(colour, '#ffffff', 0.3), colour])
    shop.draw(stage, 900, 1400)
    shop.put('monkey', 1200, 1420, 130)


# ---- the counter, right
def counter(shop):
    def desk(shop, x, y):
        body = rounded(x - 330, y - 270, 660, 270, 18)
        shop.shadow(ellipse(x - 40, y, 360, 30), 0, 0, 12, 0.5)
        shop.fill(body, planks(660, 270, '#6cc0d8', 11, upright=True, seed=2))
        shop.shade(body, depth=10, blur=10)
        for k, colour in enumerate(('#ff8f78', '#ffd45e', '#8bd95f')):
            shop.clay(star(x - 190 + k * 190, y - 120, 56), [mix(colour, '#ffffff', 0.3), colour])
        top = rounded(x - 352, y - 300, 704, 46, 16)
        shop.shadow(top, 0, 12, 8, 0.45)
        shop.clay(top, ['#fff6e4', '#e8c08a'], depth=5, blur=5)
    x, y = 1680, 1420
    shop.draw(desk, x, y)
    with shop.floor('#d9a86a'):
        for name, dx, size in (('service_bell', -300, 84), ('globe', -190, 130), ('gift', -50, 136), ('teddy', 90, 140),
                               ('lollipop', 200, 112), ('telephone', 300, 104)):
            shop.put(name, x + dx, y - 282, size, 'shelf', depth=y + 1)
    shop.put('kite', 1226, 1094, 160, 'hang')
    wall_shelf(shop, 1620, 850, 640, ('#fff4dc', '#e0b07a'))
    for name, px, size in (('rocket', 1370, 130), ('ufo', 1490, 116), ('satellite', 1610, 104), ('telescope', 1740, 126),
                           ('planet', 1870, 116)):
        shop.put(name, px, 853, size, 'shelf', depth=900)


# ---- the wooden railway
def railway(shop):
    def rails(shop, x, y):
        for scale, colour, width in ((1, '#c98a52', 46), (1, '#f0c48a', 38)):
            loop = [(x + math.cos(a / 20 * math.pi) * 390 * scale,
                     y + math.sin(a / 20 * math.pi) * 120 * scale) for a in range(41)]
            shop.fill(line(loop, width), colour)
        for k in range(44):
            angle = 2 * math.pi * k / 44
            px, py = x + math.cos(angle) * 390, y + math.sin(angle) * 120
            shop.fill(line([(px - math.cos(angle) * 13, py - math.sin(angle) * 13),
                            (px + math.cos(angle) * 13, py + math.sin(angle) * 13)], 5), '#a8683a', 0.7)
        for inset in (-9, 9):
            loop = [(x + math.cos(a / 20 * math.pi) * (390 + inset),
                     y + math.sin(a / 20 * math.pi) * (120 + inset * 0.7)) for a in range(41)]
            shop.fill(line(loop, 4), '#8a5a38', 0.7)
    x, y = 700, 1640
    shop.draw(rails, x, y, depth=1480)
    shop.put('steam_engine', 540, 1556, 150)
    shop.put('railcar', 690, 1548, 130)
    shop.put('tram', 830, 1560, 120)
    shop.put('fir', 620, 1650, 110, extra=True)
    shop.put('tree', 810, 1640, 110, extra=True)
    shop.put('garden_house', 720, 1680, 140)
    shop.put('castle', 530, 1700, 130)
    shop.put('cow', 900, 1690, 84)
    shop.put('traffic_light', 1070, 1700, 100)
    shop.put('barrier', 960, 1790, 92)


def plush_corner(shop):
    shop.draw(crate, 170, 1540, 290, 140, [('rabbit', -90, 10, 130, 0), ('elephant', 4, 6, 140, 0), ('penguin', 92, 10, 126, 0)],
              '#ff9a84')
    shop.put('giraffe', 452, 1480, 230)
    shop.put('pinata', 90, 1740, 160)
    shop.put('carousel', 250, 1800, 230)


def play_rug(shop):
    shop.draw(rug, 1500, 1730, 760, 250, ('#7a9be8', '#fff0d8', '#ffb84f'), depth=1500)
    with shop.floor('#8a90c0'):
        shop.draw(blocks, 1340, 1720)
        shop.put('dog', 1520, 1700, 160)
        shop.put('car', 1690, 1690, 122)
        shop.put('guitar', 1780, 1790, 180, turn=10)
        shop.put('game_pad', 1600, 1800, 112, 'lie')
        shop.put('crayon', 1700, 1850, 86, 'lie')
        shop.put('palette', 1310, 1822, 116, 'lie')
    shop.put('kick_scooter', 1930, 1660, 190)
    shop.put('skateboard', 1960, 1840, 150)


def blocks(shop, x, y):
    """Building blocks in a shaky tower."""
    for dx, dy, size, colour, turn in ((-62, 0, 74, '#ff8f78', 0), (14, 0, 74, '#5cc4ec', 0), (90, 0, 74, '#ffd45e', 0),
                                       (-26, -74, 72, '#8bd95f', 0), (52, -74, 72, '#b79be6', 0),
                                       (10, -146, 70, '#ff9ac0', 0)):
        block = rounded(x + dx - size / 2, y + dy - size, size, size, 10)
        shop.shadow(block, -6, 6, 6, 0.35)
        shop.clay(block, [mix(colour, '#ffffff', 0.25), colour], depth=7, blur=7)
        inner = rounded(x + dx - size / 2 + 12, y + dy - size + 12, size - 24, size - 24, 6)
        shop.fill(inner, mix(colour, '#ffffff', 0.45))
        shop.clay(star(x + dx, y + dy - size / 2 + 1, size * 0.24), [mix(colour, '#ffffff', 0.1), mix(colour, '#5a1a4a', 0.15)])


def bargains(shop):
    # balls, and what they are played with
    shop.draw(crate, 640, 1980, 330, 130, [('volleyball', -112, 20, 92, 0), ('football', -24, 14, 96, 0),
                                           ('basketball', 72, 10, 104, 0)], '#5cc4ec')
    shop.put('bowling', 900, 1960, 140)
    shop.put('tennis', 1000, 2030, 128)
    shop.put('boomerang', 860, 2026, 84, 'lie')
    # bath toys
    shop.put('bubbles', 400, 1900, 112)
    shop.put('bucket', 350, 2020, 116)
    shop.put('duck', 440, 2036, 100)
    shop.draw(bowl, 150, 1990, 240, [('candy', -70, 20, 92, 0), ('chocolate', 0, 8, 96, 10), ('cookie', 70, 20, 84, 0)],
              ('#ffb3c8', '#ee6f95'))
    # dressing up
    shop.draw(crate, 1500, 2010, 330, 130, [('top_hat', -100, 14, 116, 0), ('masks', 14, 14, 112, 0), ('crown', 116, 16, 100, 0)],
              '#b79be6')
    shop.put('wand', 1280, 1990, 104, 'lie')
    shop.put('roller_skate', 1180, 1938, 116)
    shop.put('kimono', 1740, 2000, 136)
    shop.put('shopping_bags', 1930, 2010, 170)
    shop.put('ballet_shoes', 1160, 2022, 92, 'lie')


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
