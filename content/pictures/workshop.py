"""The inventor's attic, late at night: the toy machine runs at last, and nobody has had time to tidy up."""
import math

from art.grounds import hill, sky
from art.paint import glow, grade, mix, planks, text
from art.place import Place
from art.props import crate, steam
from art.rooms import cupboard_door, frame, hang_up, niche, paper, rug, skirting, wall_shelf, wooden_floor
from art.shapes import ellipse, line, minus, polygon, rounded, smooth, star, union
from levels import NEW, REWARD, Level, riddles, save
from pictures._light import lamp, lit

LEVELS = [
    Level('g1-01-004', (620, 800, 1100), 'robot hammer telescope rocket magnet teddy owl toolbox globe guitar bulb '
                                         'skateboard pizza racing_car', REWARD),
    Level('g1-02-003', (0, 560, 1000), 'saw microscope radio alarm_clock helicopter cat ladder goggles coffee '
                                       'dice extinguisher laptop', NEW),
    Level('g1-02-006', (1000, 120, 1048), 'screwdriver bolt test_tube battery plug hourglass compass pencil mouse '
                                          'yoyo floppy spider set_square socks old_key paperclip=safety_pin cheese torch ufo bat', NEW),  # finds are saved by the layer's name
    riddles('g1-09-004', (560, 1200, 1060),
            ('玻璃葫芦倒着挂，\n夜里开出一朵花', 'bulb'),
            ('铁头专敲钉子，铁牙专啃木头', 'hammer saw'),
            ('弯弯身子本领大，\n见了铁片就不撒手', 'magnet'),
            ('一个看星星，一个看细菌，\n一个握在手里照夜路', 'telescope microscope torch')),
    riddles('g1-09-006', (0, 0, 1100),
            ('白天睡大觉，\n夜里睁圆眼，林中好猎手', 'owl'),
            ('两个都会数时间：\n一个流沙子，一个叮铃铃', 'hourglass alarm_clock'),
            ('八条腿的小织工，\n屋角张网等客来', 'spider'),
            ('四四方方六张脸，\n二十一只黑眼睛', 'dice'),
            ('修东西的好帮手：一个拧螺丝，一个转螺母，一个会剪', 'screwdriver wrench scissors')),
]
WALL_FOOT = 1300
BRASS, STEEL = ['#ffe08a', '#d9952e'], ['#c8d4ec', '#7484ac']

LAMPS = [lamp(1010, 260, 1300, 0.8), lamp(590, 900, 700), lamp(1010, 1300, 620), lamp(1040, 1760, 1300, 0.8), lamp(1790, 1050, 620, 0.7)]


def compose():
    attic = Place(shadow='#2a1a40', seed=161)
    walls(attic)
    round_window(attic, 1024, 400, 210)
    tool_wall(attic)
    cabinet(attic)
    roof(attic)
    attic.settle()
    with attic.floor('#a06a48'):
        workbench(attic)
        toy_machine(attic)
        test_track(attic)
        clutter(attic)
    attic.settle()
    attic.light = lambda image: grade(lit(image, '#b8b0e4', LAMPS), sun=(700, 720), warm='#ffc078', warmth=0.18, bloom=0.12, bloom_colour='#ffe0a8',
                                      dusk=0.26, dusk_colour='#2a1f70', dusk_from=0.4, dusk_to=1.1)
    return attic


# ---- under the roof
def walls(attic):
    attic.fill(rounded(0, 0, 2048, WALL_FOOT, 0, margin=0), planks(2048, WALL_FOOT, '#6fb4b8', 20, upright=True, seed=2))
    wooden_floor(attic, WALL_FOOT, '#e0a468')
    skirting(attic, WALL_FOOT + 4, colours=('#f0c088', '#b9713f'))


def roof(attic):
    for side in (-1, 1):
        def at(dx, y):
            return 1024 + side * dx, y
        attic.fill(polygon([at(260, -10), at(1040, -10), at(1040, 470)]), planks(780, 480, '#a8683f', 9, seed=4))
        rafter = line([at(220, -30), at(1060, 486)], 58)
        attic.shadow(rafter, 0, 18, 14, 0.45)
        attic.clay(rafter, ['#e8a868', '#a8683a'], depth=8, blur=8)
    lights = [(560 + k * 66, 110 + 34 * math.sin(math.pi * (k % 7) / 7)) for k in range(15)]
    attic.string(lights, 3, '#3a3450')
    for k, (x, y) in enumerate(lights):
        colour = ('#ffe27a', '#ff9ab0', '#a8f0d8')[k % 3]
        glow(attic.image, x, y + 14, 16, 12, colour, 0.6)
        attic.clay(ellipse(x, y + 14, 10, 14), [mix(colour, '#ffffff', 0.6), colour])
    attic.put('web', 90, 160, 160, 'air', now=True)
    attic.string([(250, 0), (250, 110)], 2)
    attic.put('spider', 250, 176, 76, 'air', now=True)
    attic.put('bat', 1900, 170, 124, 'air', now=True)
    attic.put('owl', 1700, 232, 124, 'air', now=True)
    glow(attic.image, 780, 720, 90, 70, '#fff0a8', 0.6)
    for name, x, top, size, turn in (('small_plane', 640, 260, 140, 0), ('helicopter', 1440, 290, 160, 0), ('satellite', 1590, 360, 104, 0),
                                     ('bulb', 780, 660, 116, 180)):
        beam = max(0, (abs(x - 1024) - 220) * 516 / 840 - 30)
        hang_up(attic, name, x, beam, size, turn=turn, cord=top - beam)


def round_window(attic, x, y, radius):
    night = Place(width=2 * radius, height=2 * radius, seed=5)
    sky(night, ['#1f2470', '#4a48a8', '#a878c0'], 2 * radius)
    for _ in range(40):
        night.fill(star(night.chance.uniform(0, 420), night.chance.uniform(0, 300), night.chance.uniform(2, 6)), '#fff3c0', 0.79)
    hill(night, 350, 14, 1, 0.02, ['#3a3a80', '#2a2a60'])
    night.put('crescent', 290, 180, 112, 'air')
    night.put('ufo', 124, 196, 96, 'air')
    night.put('houses', 290, 370, 116, 'air', haze=0.3, haze_colour='#3a3a80')
    casing = ellipse(x, y, radius + 34)
    attic.shadow(casing, -10, 14, 12, 0.4)
    attic.clay(casing, ['#fff0d0', '#d9a870'], depth=9, blur=9)
    attic.insert(night, ellipse(x, y, radius, margin=0))
    attic.clay(union(rounded(x - 7, y - radius, 14, 2 * radius, 4), rounded(x - radius, y + 10, 2 * radius, 14, 4)),
               ['#fff0d0', '#e8c090'], depth=3, blur=3)


def tool_wall(attic):
    frame(attic, 360, 760, 640, 420, inside=('#f4d4a0', '#e8bc80'))
    for row in range(9):
        for column in range(14):
            attic.fill(ellipse(88 + column * 42, 594 + row * 42, 4), '#a8744a', 0.7)
    for name, x, y, size in (('saw', 150, 730, 150), ('hammer', 310, 720, 124), ('wrench', 450, 716, 112), ('screwdriver', 580, 716, 112),
                             ('scissors', 130, 910, 100), ('set_square', 270, 910, 108), ('clamp', 410, 920, 116),
                             ('rope', 570, 914, 116)):
        attic.put(name, x, y, size, 'hang', now=True)
    paper(attic, 940, 780, 150, 180, 'sailing_boat', 5, ('#dcecff', '#a8c8f0'))
    paper(attic, 1130, 750, 160, 130, 'bicycle', -6)
    wall_shelf(attic, 1400, 640, 300)
    attic.put('alarm_clock', 1320, 643, 104, 'shelf', now=True)
    attic.put('cactus', 1460, 643, 112, 'shelf', now=True)
    wall_shelf(attic, 430, 500, 420)
    for name, x, size in (('film_camera', 290, 112), ('joystick', 400, 88), ('tin', 490, 76), ('candle', 580, 84)):
        attic.put(name, x, 503, size, 'shelf', now=True)
    wall_shelf(attic, 1440, 1080, 240)
    for name, x, size in (('trumpet', 1390, 104), ('gem', 1510, 68)):
        attic.put(name, x, 1083, size, 'shelf', now=True)
    for name, x, y, size in (('calendar', 1410, 1230, 92), ('boomerang', 1530, 1240, 84), ('medal', 760, 1000, 92),
                             ('watch', 1320, 950, 72)):
        attic.put(name, x, y, size, 'hang', now=True)
    attic.put('old_key', 1290, 800, 88, 'hang', now=True)
    attic.put('dart_board', 1440, 850, 140, 'hang', now=True)


def cabinet(attic):
    left, top, width = 1590, 620, 430
    body = rounded(left, top, width, 700, 18)
    attic.shadow(body, -16, 8, 14, 0.45)
    attic.clay(body, ['#ff9a78', '#d8583f'], depth=9, blur=9)
    niche(attic, left + 24, top + 26, width - 48, 470, shelves=(top + 170, top + 330))
    for k, knob in enumerate(('right', 'left')):
        cupboard_door(attic, left + 24 + k * 196, top + 516, 186, 160, ('#ffb090', '#e0684a'), knob)
    for y, things in ((top + 2, (('globe', 70, 130), ('radio', 214, 124), ('trophy', 354, 108))),
                      (top + 172, (('alembic', 96, 116), ('test_tube', 220, 100), ('crystal_ball', 340, 104))),
                      (top + 332, (('books', 96, 116), ('hourglass', 220, 104), ('compass', 340, 92))),
                      (top + 494, (('camera', 96, 108), ('floppy', 220, 84), ('telephone', 340, 108)))):
        for name, dx, size in things:
            attic.put(name, left + dx, y, size, 'shelf', now=True)


# ---- work in progress
def workbench(attic):
    def bench(attic, x, y):
        attic.shadow(ellipse(x - 20, y, 380, 26), 0, 0, 14, 0.5)
        attic.clay(rounded(x + 290, y - 250, 40, 250, 8), ['#c98950', '#8f552f'])
        attic.clay(rounded(x - 330, y - 250, 290, 250, 12), ['#d99a5c', '#a8683a'])
        for k in range(2):
            cupboard_door(attic, x - 316, y - 226 + k * 110, 262, 98, ('#ffd88a', '#e0a040'), 'middle')
        top = polygon([(x - 330, y - 350), (x + 330, y - 350), (x + 360, y - 260), (x - 360, y - 260)])
        attic.fill(top, planks(720, 90, '#f0c088', 3))
        attic.clay(rounded(x - 366, y - 266, 732, 36, 10), ['#e8a868', '#a8683a'], depth=5, blur=5)
    x, y = 370, 1480
    attic.draw(bench, x, y)
    for name, dx, dy, size in (('microscope', -270, -310, 170), ('laptop', -90, -300, 170), ('goggles', 90, -312, 92),
                               ('coffee', 290, -290, 92), ('pencil', 40, -262, 64), ('magnifier', 190, -266, 84)):
        attic.put(name, x + dx, y + dy, size, 'shelf', depth=y + 1)
    attic.put('bin', x + 50, y, 130, depth=y + 1)
    attic.put('cat', x + 200, y + 10, 150, depth=y + 1)


def cog(attic, x, y, radius, colours):
    teeth = [line([(x, y), (x + math.cos(k * math.pi / 5) * radius, y + math.sin(k * math.pi / 5) * radius)], radius * 0.32)
             for k in range(10)]
    wheel = minus(union(ellipse(x, y, radius * 0.88), *teeth), ellipse(x, y, radius * 0.28))
    attic.shadow(wheel, -4, 6, 4, 0.4)
    attic.clay(wheel, colours, depth=5, blur=5)


def toy_machine(attic):
    def belt(attic, x, y):
        for dx in (300, 700):
            attic.clay(rounded(x + dx, y - 110, 26, 110, 6), STEEL, depth=4, blur=4)
        attic.clay(rounded(x + 150, y - 150, 650, 62, 31), ['#6a6a98', '#3a3a60'], depth=6, blur=6)
        for k in range(10):
            attic.clay(ellipse(x + 226 + k * 60, y - 119, 19), BRASS)

    def machine(attic, x, y):
        attic.shadow(ellipse(x + 200, y, 560, 30), 0, 0, 16, 0.45)
        belt(attic, x, y)
        attic.clay(line([(x + 120, y - 420), (x + 120, y - 540), (x + 210, y - 540), (x + 210, y - 600)], 46), ['#ffb88a', '#d8703f'],
                   depth=8, blur=8)
        steam(attic, x + 210, y - 630, 110)
        attic.put('bolt', x - 130, y - 556, 80, 'air', now=True)
        attic.put('gear', x - 36, y - 566, 88, 'air', now=True)
        attic.clay(polygon([(x - 190, y - 560), (x + 30, y - 560), (x - 50, y - 450), (x - 50, y - 420), (x - 110, y - 420),
                            (x - 110, y - 450)]), BRASS, depth=9, blur=9)
        for dx in (-170, 110):
            attic.clay(rounded(x + dx, y - 50, 64, 50, 12), STEEL)
        attic.clay(rounded(x - 220, y - 430, 440, 396, 64), ['#b8a0f8', '#6a54c8'], depth=20, blur=20)
        attic.clay(ellipse(x - 80, y - 290, 100), BRASS, depth=8, blur=8)
        attic.fill(ellipse(x - 80, y - 290, 82), ['#2f8fa8', '#b8f8e8'])
        attic.put('duck', x - 80, y - 236, 112, 'air', now=True)
        cog(attic, x + 104, y - 330, 52, BRASS)
        cog(attic, x + 150, y - 240, 38, ['#ffb0a0', '#e8604f'])
        attic.clay(rounded(x - 180, y - 160, 240, 80, 22), ['#fffaf0', '#ffe0b0'], depth=5, blur=5)
        text(attic.image, x - 60, y - 121, '玩具机', 58, '#d8432f')
        for k, colour in enumerate(('#ff6b5c', '#ffd04a', '#7fd36a')):
            attic.clay(ellipse(x + 96 + k * 40, y - 120, 15), [mix(colour, '#ffffff', 0.5), colour])
    x, y = 1030, 1560
    attic.draw(machine, x, y)
    with attic.floor('#4a4a78'):
        for name, dx, size in (('teddy', 300, 130), ('doll', 430, 116), ('dice', 550, 84), ('steam_engine', 690, 140)):
            attic.put(name, x + dx, y - 148, size, 'shelf', depth=y + 1)
    attic.draw(crate, 1900, 1660, 240, 120, [('unicorn', -56, 16, 112, 0), ('football', 60, 16, 92, 0)])
    cable = smooth([(x - 200, y - 44), (x - 250, y), (x - 230, y + 50), (x - 290, y + 34), (x - 330, y + 50)], closed=False)
    attic.at(y + 2, lambda: attic.string(cable, 8, '#4a4a78'))
    attic.put('plug', x - 330, y + 124, 84, 'lie', turn=180)
    attic.put('extinguisher', 1480, 1600, 140)
    attic.put('battery', 1330, 1610, 88)
    attic.put('socks', 1640, 1630, 92, 'lie')


def test_track(attic):
    def track(attic):
        rug(attic, 1060, 1850, 900, 330, ('#ff9a7a', '#fff0d8', '#8fd0c8'))
        attic.fill(minus(ellipse(1060, 1850, 376, 136), ellipse(1060, 1846, 296, 92)), ['#7a7aa8', '#5a5a88'])
        for k in range(20):
            attic.fill(line([(1060 + 336 * math.cos(turn), 1848 + 114 * math.sin(turn))
                             for turn in (k * math.pi / 10, k * math.pi / 10 + 0.12)], 5), '#fff6d8')
    attic.at(1650, lambda: track(attic))
    for name, x, y, size in (('rocket', 1070, 1880, 200), ('racing_car', 840, 1950, 160), ('fire_engine', 1300, 1950, 130),
                             ('robot', 850, 1790, 140), ('traffic_light', 1270, 1780, 92), ('game_pad', 1080, 2030, 112),
                             ('turtle', 1420, 1840, 96)):
        attic.put(name, x, y, size)


def clutter(attic):
    attic.put('ladder', 120, 1780, 230)
    attic.put('telescope', 1700, 1900, 240)
    for name, x, y, size, how in (('toolbox', 320, 1690, 150, 'stand'), ('magnet', 460, 1650, 100, 'lie'),
                                  ('torch', 570, 1770, 108, 'lie'), ('helmet', 400, 1830, 116, 'stand'),
                                  ('guitar', 170, 2000, 210, 'stand'), ('skateboard', 380, 2020, 150, 'lie'),
                                  ('pizza', 560, 1940, 112, 'lie'), ('cola', 660, 2030, 112, 'stand'),
                                  ('safety_pin', 290, 1790, 72, 'lie'), ('yoyo', 740, 2014, 76, 'lie'),
                                  ('mouse', 1480, 2020, 100, 'stand'), ('cheese', 1600, 2016, 84, 'stand'),
                                  ('mousetrap', 1740, 2030, 104, 'stand'), ('parcel', 1940, 1900, 150, 'stand'),
                                  ('headphones', 1930, 2026, 104, 'lie'), ('jigsaw', 1530, 1750, 80, 'lie'),
                                  ('palette', 1060, 1670, 96, 'lie')):
        attic.put(name, x, y, size, how)


def build(out):
    save(out, compose(), LEVELS)
