"""The last lesson before the holidays: maths on the board, a volcano that smokes, and the hamster is out again."""
import math

from art.editable import EditablePlace
from art.grounds import hill
from art.paint import gingham, gradient, grade, mix, planks, text
from art.place import Place
from art.props import bunting, cloth, crate, steam
from art.rooms import (cupboard_door, frame, hang_up, panes_of_light, paper, rail, sill, skirting, wall_shelf, wallpaper, window,
                       wooden_floor)
from art.shapes import common, ellipse, line, polygon, rounded, star
from differences import Twins, save_differences
from levels import Level, save
from pictures._light import lit, shaft

LEVELS = [
    Level('g1-00-007', (360, 860, 1200), 'guitar volcano dog skateboard coat rainbow microscope wall_clock turtle handbag'),
    Level('g1-00-032', (0, 120, 1000),
          'school_bag lab_coat rocket t_rex violin laptop sunflower bouquet boot abacus trophy blue_book '
                                       'juice banana football ruler magnet brush crayon yoyo spider'),
]
DIFFERENCES = [
    Twins('g3-00-013', '放学后的教室', (480, 940, 1400),
          gone='magnifier', other='apple=peach', colour='bouquet=240 goggles=130', mirrored='microscope',
          turned='brush=80', shifted='football=0,70'),
]

SUNBEAMS = [shaft([(1430, 200), (2060, 200), (2060, 800), (1430, 760)], 0.9),  # the window, and what comes in through it
            shaft([(1450, 300), (1680, 300), (1120, 1900), (500, 1900)]), shaft([(1730, 300), (1960, 300), (1800, 1960), (1260, 1960)])]


def compose():
    room = EditablePlace(shadow='#3a2a50', seed=71)
    wallpaper(room, 1180, ['#ffeec2', '#fff6dc', '#ffeabc'], '#ffd88a', 'dot', step=(110, 76))
    for x0, x1 in ((-40, 700), (690, 1400), (1390, 2090)):
        bunting(room, x0, 30, x1, 30, 26, 12, 46)
    wainscot(room)
    school_yard(room)
    blackboard(room)
    notice_board(room)
    reading_shelf(room)
    coat_hooks(room)
    room.settle()
    wooden_floor(room, 1270, '#dfa870', 28)
    panes_of_light(room, 1180, 1340, 520, 380)
    teachers_desk(room)
    science_table(room)
    pupils_desks(room)
    music_corner(room)
    on_the_floor(room)
    room.settle()
    room.light = lambda image: grade(lit(image, '#d4c8ee', SUNBEAMS), sun=(1740, 330), reach=0.28, dusk=0.24, dusk_colour='#3a1a5a', dusk_from=0.5,
                                     dusk_to=1.2)
    return room


# ---- the walls
def wainscot(room):
    band = rounded(-10, 960, 2068, 320, 0)
    room.fill(band, planks(2068, 320, '#8fc9b4', 34, upright=True, seed=7))
    room.clay(rounded(-10, 944, 2068, 26, 6), ['#fffaf0', '#d9c49c'], depth=4, blur=4)
    skirting(room, 1276, 34, ('#fffaf0', '#d9c49c'))


def school_yard(room):
    yard = Place(shadow='#2f5a3a', seed=7, width=560, height=470)
    yard.backdrop(['#5fb8f0', '#c0e8f8', '#fff4d6'])
    for x, y, size in ((130, 130, 150), (440, 100, 130)):
        yard.put('cloud', x, y, size, 'air', haze=0.2, haze_colour='#f4fbff', extra=True)
    hill(yard, 300, 14, 0.4, 0.01, ['#a9de78', '#78bf50'])
    yard.put('tree', 70, 340, 170, extra=True)
    yard.put('slide', 220, 390, 170)
    yard.put('goal', 410, 372, 150)
    yard.put('bus', 480, 452, 140)
    window(room, yard, 1420, 250)
    sill(room, 1700, 746, 640)
    with room.floor('#e2c69c'):
        for name, x, size in (('cactus', 1470, 106), ('sunflower', 1590, 140), ('jar', 1730, 96), ('pot_plant', 1880, 124)):
            room.put(name, x, 752, size, 'shelf')
    room.put('beetle', 1730, 738, 52, 'shelf', depth=753)


def blackboard(room):
    inner = frame(room, 900, 480, 860, 500, ('#e8b070', '#b5733c'), ('#3f8a6a', '#2c6b54'))
    for words, x, y, size in (('3 + 4 = 7', 690, 330, 66), ('明天放假', 1090, 330, 84), ('12 - 5 = 7', 700, 420, 66)):
        text(room.image, x, y, words, size, '#f4fff8')
    # the solar system in chalk
    sun = (640, 590)
    room.fill(ellipse(*sun, 36), '#ffe27a', 0.79)
    for k, (radius, size, colour) in enumerate(((90, 10, '#ffb08a'), (150, 14, '#9fd8f8'), (220, 12, '#ff9a8a'),
                                                (310, 24, '#f4d8a0'))):
        orbit = [(sun[0] + math.cos(a / 10) * radius, sun[1] + math.sin(a / 10) * radius * 0.34) for a in range(-14, 32)]
        room.fill(common(line(orbit, 3), inner), '#dff5ea', 0.55)
        room.fill(common(ellipse(sun[0] + math.cos(0.5 + k * 0.1) * radius, sun[1] + math.sin(0.5 + k * 0.1) * radius * 0.34,
                                 size), inner), colour, 0.79)
    for x, y in ((1110, 470), (1190, 520), (1250, 430)):
        room.fill(star(x, y, 20), '#fff3b0', 0.79)
    tray = rounded(480, 728, 840, 24, 8)
    room.shadow(tray, -6, 12, 7, 0.4)
    room.clay(tray, ['#f0c08a', '#b5733c'], depth=4, blur=4)
    for k, colour in enumerate(('#ffffff', '#ffe27a', '#ff9ab0', '#9fd8f8')):
        room.clay(rounded(560 + k * 60, 718, 46, 12, 6), [colour, mix(colour, '#8a7a9a', 0.3)], depth=2, blur=2)
    room.put('sponge', 900, 732, 72, 'shelf')
    room.put('wall_clock', 900, 210, 124, 'hang')
    room.put('loudhailer', 1370, 210, 96, 'hang')


def notice_board(room):
    frame(room, 220, 420, 380, 440, ('#8fb8f0', '#4f7fd0'), ('#f4cf9c', '#e8b878'))
    for name, x, y, turn, colours in (('rainbow', 130, 310, 5, ('#fffdf4', '#f3e6cc')),
                                      ('garden_house', 260, 300, -4, ('#eaf8ff', '#cfe8f8')),
                                      ('whale', 140, 450, -3, ('#fff4f6', '#fbdde4')),
                                      ('t_rex', 284, 456, 4, ('#f6ffe8', '#dff4c0')),
                                      ('tulip', 170, 570, 3, ('#fffbe0', '#ffefb0'))):
        paper(room, x, y, 112, 122, name, turn, colours, '#ff8a78', thing=name)
    room.put('ribbon_medal', 326, 620, 96, 'hang')


def reading_shelf(room):
    wall_shelf(room, 230, 870, 430)
    for name, x, size in (('red_book', 70, 110), ('green_book', 122, 110), ('blue_book', 174, 110), ('globe', 280, 124),
                          ('trophy', 390, 112)):
        room.put(name, x, 873, size, 'shelf')


def coat_hooks(room):
    rail(room, 40, 540, 990)
    for name, x, size in (('coat', 110, 160), ('scarf', 236, 116), ('lab_coat', 350, 156), ('handbag', 474, 116)):
        hang_up(room, name, x, 994, size, cord=8)


# ---- furniture
def teachers_desk(room):
    def desk(room, x, y):
        room.shadow(ellipse(x - 40, y, 330, 30), 0, 0, 12, 0.5)
        body = rounded(x - 300, y - 230, 600, 230, 16)
        room.fill(body, planks(600, 230, '#d08a50', 4, seed=3))
        room.shade(body, depth=10, blur=10)
        for side in (-1, 1):
            for k in range(2):
                cupboard_door(room, x + side * 190 - 92, y - 206 + k * 98, 184, 92, ('#e8a868', '#c07a42'), 'middle')
        top = rounded(x - 326, y - 258, 652, 42, 14)
        room.shadow(top, 0, 12, 8, 0.45)
        room.clay(top, ['#ffd9a0', '#c98a52'], depth=5, blur=5)
    x, y = 900, 1330
    room.draw(desk, x, y)
    with room.floor('#b5733c'):
        for name, dx, size in (('books', -250, 128), ('apple', -150, 84), ('laptop', -40, 150), ('tea', 90, 92),
                               ('bouquet', 190, 136)):
            room.put(name, x + dx, y - 244, size, 'shelf', depth=y + 1)
    room.put('glasses', x + 30, y - 226, 84, 'shelf', depth=y + 2)
    room.put('bin', 1270, 1380, 112)
    room.put('lizard', 1340, 660, 92, 'hang')
    room.put('spider', 60, 170, 76, 'hang')
    room.put('telescope', 1950, 1500, 150)
    room.put('magnifier', 1230, 1700, 92, 'lie')
    room.put('key', 700, 1450, 72, 'lie')
    room.put('pin', 1170, 1480, 64, 'lie')
    room.put('candy', 540, 1890, 76, 'lie')
    room.put('ladybird', 1440, 1900, 64, 'lie')


def science_table(room):
    """A volcano of papier mache has its great day."""
    def bench(room, x, y):
        for leg in (x - 290, x + 256):
            room.clay(rounded(leg, y - 190, 34, 190, 8), ['#f4f8ff', '#aab8d8'])
        room.shadow(ellipse(x - 40, y, 320, 24), 0, 0, 12, 0.4)
        top = rounded(x - 330, y - 226, 660, 46, 14)
        room.shadow(top, 0, 14, 9, 0.45)
        room.clay(top, ['#e8f4ff', '#9fb8e0'], depth=5, blur=5)
    x, y = 1690, 1380
    room.draw(bench, x, y)
    with room.floor('#9fb8e0'):
        for name, dx, size in (('microscope', -270, 136), ('test_tube', -170, 104), ('volcano', 0, 210), ('alembic', 160, 124),
                               ('magnet', 264, 96)):
            room.put(name, x + dx, y - 212, size, 'shelf', depth=y + 1)
    room.draw(steam, x, y - 420, 130, depth=y + 2)
    room.put('goggles', 1560, 1392, 110, 'lie', depth=1500)
    room.put('dna', 1800, 1410, 112)


def pupils_desks(room):
    def desk(room, x, y, colour):
        room.shadow(ellipse(x - 50, y, 210, 24), 0, 0, 12, 0.42)
        for leg in (x - 170, x + 146):
            room.clay(rounded(leg, y - 150, 24, 152, 8), ['#c9d4ea', '#8796bc'])
        room.clay(rounded(x - 176, y - 156, 352, 56, 8), [mix(colour, '#5a2a40', 0.15), mix(colour, '#5a2a40', 0.35)], depth=6,
                  blur=6)
        top = polygon([(x - 168, y - 250), (x + 168, y - 250), (x + 204, y - 156), (x - 204, y - 156)])
        room.shadow(top, -8, 12, 8, 0.35)
        room.fill(top, gradient(10, 10, [mix(colour, '#ffffff', 0.25), mix(colour, '#ffffff', 0.45)]))
        room.clay(rounded(x - 208, y - 166, 416, 22, 8), [mix(colour, '#ffffff', 0.4), colour], depth=4, blur=4)
    tops = [(300, 1690, '#ffb35e', [('open_book', -90, -190, 130), ('pencil', 40, -200, 92), ('juice', 130, -196, 104),
                                    ('ruler', 10, -166, 100)]),
            (880, 1740, '#7ac8e8', [('palette', -100, -180, 128), ('brush', 0, -190, 92), ('crayon', 84, -176, 86),
                                    ('duck', 146, -196, 96)]),
            (1470, 1720, '#ff9a8a', [('abacus', -110, -190, 124), ('notebook', 20, -184, 104), ('scissors', 128, -180, 96)])]
    for x, y, colour, things in tops:
        room.draw(desk, x, y, colour)
        with room.floor(mix(colour, '#5a2a40', 0.25)):
            for name, dx, dy, size in things:
                room.put(name, x + dx, y + dy, size, 'shelf', depth=y + 1 + (dy + 250) * 0.001)


    for x, y in ((440, 1796), (1500, 1830)):
        room.put('chair', x, y, 200, extra=True)
    room.put('teddy', 1500, 1744, 120, 'shelf', depth=1831)


def music_corner(room):
    room.put('long_drum', 90, 1380, 150)
    room.put('guitar', 230, 1390, 210, turn=8)
    room.put('violin', 400, 1372, 150)
    room.put('trumpet', 480, 1440, 112, 'lie')


def on_the_floor(room):
    room.put('school_bag', 90, 1720, 170)
    room.put('trainer', 560, 1750, 112)
    room.put('football', 600, 1580, 100)
    room.put('mouse', 1180, 1600, 100)
    room.put('cheese', 1090, 1660, 88)
    room.put('robot', 1830, 1680, 176)
    room.put('rocket', 1964, 1716, 156)
    room.put('bolt', 1750, 1740, 76, 'lie')
    room.put('screwdriver', 1900, 1770, 96, 'lie')
    room.put('turtle', 1090, 1800, 116)
    # what the children have brought along
    room.draw(crate, 290, 1960, 320, 128, [('skateboard', -90, 20, 140, 30), ('basketball', 10, 10, 108, 0),
                                           ('badminton', 106, 12, 130, 0)], '#7fd0c0')
    room.put('cap', 60, 1880, 112, 'lie')
    room.put('yoyo', 470, 2020, 80, 'lie')
    # lunch on the floor
    room.draw(cloth, [(640, 1890), (960, 1890), (990, 2020), (600, 2020)], gingham(600, 300, 9, '#4fb0e0'), 5, '#3a7aa8',
              depth=1850)
    with room.floor('#4a80a8'):
        room.put('bento', 720, 1956, 136)
        room.put('milk', 850, 1944, 96)
        room.put('rice_ball', 680, 2026, 92)
        room.put('banana', 800, 2022, 104)
        room.put('cookie', 912, 2000, 76)
    # it has been raining this morning
    room.put('umbrella', 1130, 1990, 160)
    room.put('boot', 1240, 2010, 130)
    room.put('snail', 1350, 2026, 92)
    room.put('kite', 1660, 2010, 166)
    room.put('dog', 1850, 1960, 180, flip=True)
    room.put('bone', 1960, 2020, 96, 'lie')
    room.put('camera', 1540, 2030, 104)


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_differences(out, place, DIFFERENCES)
