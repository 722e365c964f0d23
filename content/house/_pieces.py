"""Every piece of furniture in every suit, drawn where it stands: in its room's pixels, from the upper left."""
import math
from typing import NamedTuple

from art import grounds, paint, props, rooms
from art.paint import gingham, glow, mix, planks
from art.place import Place
from art.shapes import blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth, star, union

from ._map import CORAL, CREAM, DOORS, FLOOR, GOLD, ROOM, TEAL, WOOD, arch


class Suit(NamedTuple):
    number: int
    name: str
    main: list
    second: list
    panel: tuple  # doors and drawers
    cloth: str


SUNNY = Suit(1, '暖阳', ['#FFA383', '#EE6244'], ['#FFDF7A', '#F2A32E'], ('#FFE9A0', '#F5B548'), '#FF8B6E')
MINT = Suit(2, '薄荷', ['#8CE0CC', '#36A095'], ['#FFFBF0', '#F0DDBA'], ('#B8F2E2', '#5CC0B0'), '#6FCDB8')
STARRY = Suit(3, '星夜', ['#9FA6F5', '#5E62C8'], GOLD, ('#C4C8FF', '#868CE8'), '#8A92F0')
FESTIVE = Suit(4, '喜庆', ['#FF6A58', '#CF2430'], GOLD, ('#FF8A70', '#DF3438'), '#F0403C')
FOOT = ROOM[1] - FLOOR  # of the wall
LINEN = ['#FFFFFF', '#E2DEF4']


# ---- what many pieces share
def stands(room, x, y, width):
    room.shadow(ellipse(x - 8, y - 2, width * 0.52, 14), 0, 0, 7, 0.5)


def cabinet(room, x, y, width, height, colours):
    stands(room, x, y, width)
    for side in (-1, 1):
        room.clay(rounded(x + side * (width / 2 - 26) - 11, y - 26, 22, 26, 7), WOOD)
    room.solid(rounded(x - width / 2, y - height, width, height - 18, 20), colours, 9, 7)


def things(room, y, names, *places):
    """Things on a board, each at (x, size)."""
    with room.floor('#8A5540'):
        for name, (x, size) in zip(names.split(), places, strict=True):
            room.put(name, x, y, size, 'shelf', now=True)


def fabric(room, suit, shape, depth=12):
    """Cloth in the suit's pattern: stripes, checks or stars."""
    width, height = shape.size
    room.shadow(shape, -5, 8, 6, 0.32)
    if suit is SUNNY:
        room.fill(shape, paint.stripes(width, height, ('#FF8B6E', '#FFF0D8'), width // 56 * 2 + 1))
    elif suit is MINT:
        room.fill(shape, gingham(width, height, max(2, width // 44), '#3FB5A0'))
    else:
        room.fill(shape, suit.main)
        for row, y in enumerate(range(shape.y + 26, shape.y + height, 36)):
            for x in range(shape.x + 26 + row % 2 * 30, shape.x + width, 60):
                room.fill(common(star(x, y, 12), shape), '#FFF3C0', 0.85)
    room.shade(shape, depth=depth, blur=depth)


def sun_shape(x, y, radius):
    return union(ellipse(x, y, radius * 0.8), star(x, y, radius, 10, 0.74, 0.22))


def emblem(room, suit, x, y, radius):
    if suit is SUNNY:
        room.solid(sun_shape(x, y, radius), ['#FFC85E', '#F58A2E'], 4, 3)
        room.clay(ellipse(x, y, radius * 0.56), ['#FFF6C0', '#FFD45E'], dim=0.15)
    elif suit is MINT:
        room.put('clover', x, y + radius, radius * 2, 'hang', now=True)
    else:
        room.solid(star(x, y, radius), ['#FFF6C0', '#F5B53E'], 4, 3)


# ---- wall, floor and door
def door(room, name, wood, frame):
    x = DOORS[name] + ROOM[0] / 2
    room.solid(arch(x, FOOT + 2, 216, 384), frame)
    leaf = arch(x, FOOT + 2, 176, 364)
    room.fill(leaf, planks(176, 364, wood, 4, upright=True))
    room.shade(leaf, depth=8, blur=8)
    room.clay(ellipse(x, FOOT - 266, 44), frame)
    room.clay(ellipse(x, FOOT - 266, 32), ['#9FE0FA', '#E4F8F4'], lit=0.8, dim=0.2)
    rooms.handle(room, x + 60, FOOT - 150, radius=13)
    return x


def bare_wall(room, name):
    room.backdrop(['#F1E6D8', '#E6D6C4'])
    room.fill(paint.Mask(paint.noise(*ROOM, 70, DOORS[name] % 7), 0, 0), '#CDB79F', 0.2)
    for x, y in ((470, 430), (1010, 90), (130, 330)):  # the bricks show
        for dx, dy in ((0, 0), (62, 0), (30, 30), (-32, 30), (0, 60)):
            room.clay(rounded(x + dx, y + dy, 56, 24, 7), ['#E6C8AE', '#D9B394'], depth=3, blur=3, dim=0.12, lit=0.25)
    rooms.wooden_floor(room, FOOT, '#D9C2A4', 18)
    door(room, name, '#CDB496', ['#F4ECE0', '#DCCDB8'])


WALLS = {  # Sunny stripes, Mint tiles and their paper, the Starry night
    'room1': (['#FFC9B4', '#FFE6D4'], '#A8E0D0', ['#E4F7E8', '#F6FCEC'], ['#A99AEC', '#DCD2FC']),
    'room2': (['#FFDF9A', '#FFF0CC'], '#9FDCCB', ['#FFF0D2', '#FFF8E6'], ['#96A8F0', '#D6DEFC']),
    'room3': (['#FFD3AC', '#FFE9CE'], '#8FD4D8', ['#D4F2EE', '#F0FBF4'], ['#B898E8', '#E8D4F8']),
}


def wallPaper(room, suit, name):
    stripes, tile, paper, night = WALLS[name]
    if suit is SUNNY:
        rooms.wallpaper(room, FOOT, stripes, '#FFF6E6', 'stripe', (96, 70))
        room.fill(rounded(0, 452, ROOM[0], FOOT - 452, 0), planks(ROOM[0], 150, '#FFEFD4', 24, upright=True))
        room.solid(rounded(-10, 440, ROOM[0] + 20, 20, 6), suit.second, 4, 4)
        rooms.wooden_floor(room, FOOT, '#E6A468', 18)
    elif suit is MINT:
        rooms.wallpaper(room, FOOT, paper, '#6FC0A0', 'clover', (96, 70))
        rooms.wall_tiles(room, 350, FOOT, tile, (66, 58))
        rooms.chequered_floor(room, FOOT, dark='#F8C998' if name == 'room2' else '#B4E0D0', rows=3)
    else:
        rooms.wallpaper(room, FOOT, night, '#FFFFFF', 'star', (96, 70))
        clouds = union(rounded(0, 520, ROOM[0], 90, 0), *(ellipse(k * 100, 522, 66, 40 + k % 3 * 14) for k in range(13)))
        room.fill(clouds, ['#FFFFFF', '#E4DEFC'], 0.75)
        rooms.wooden_floor(room, FOOT, '#C08C70', 18)
    rooms.skirting(room, FOOT + 2, 26, ('#FFFFFF', '#EAD9C8'))
    x = door(room, name, {1: '#DE9A5E', 2: '#6FC8B6', 3: '#8C8CDC'}[suit.number], GOLD if suit is STARRY else CREAM)
    room.solid(ellipse(x, FOOT + 50, 104, 30), ['#E9C08A', '#CF9A5C'], 4, 4)
    room.fill(minus(ellipse(x, FOOT + 50, 84, 21), ellipse(x, FOOT + 50, 78, 17)), '#FFF3DC', 0.7)
    if name == 'room2':
        rooms.wall_shelf(room, 200, 200, 320)
        things(room, 203, {1: 'honey teapot bread', 2: 'milk greens jar', 3: 'candle mooncake bubble_tea'}[suit.number],
               (96, 80), (196, 88), (300, 80))
    if name == 'room3':
        for drawing, x, y, turn in zip({1: ('rainbow', 'butterfly'), 2: ('clover', 'frog'), 3: ('planet', 'unicorn')}[suit.number],
                                       (520, 636), (130, 176), (5, -6)):
            rooms.paper(room, x, y, 92, 100, drawing, turn)
    room.fill(blurred(polygon([(1200, 0), (1200, 300), (560, 740), (200, 740)]), 40), '#FFF6D0', 0.12)


# ---- what every room has
def view(suit, width, height):
    outside = Place(width=width, height=height)
    if suit in (STARRY, FESTIVE):
        outside.backdrop(['#3A3F9E', '#8A7FE0'] if suit is STARRY else ['#FFF0C8', '#FFD9A0'])
    else:
        outside.backdrop(['#6CC6F4', '#E2F6F0'])
        outside.put('sun' if suit is SUNNY else 'cloud', width * 0.68, 92, 76, 'air')
        grounds.hill(outside, height * 0.76, 12, 1, 0.02, ['#B7E477', '#7CC653'])
    if suit is STARRY:
        for _ in range(14):
            outside.fill(star(outside.chance.uniform(8, width), outside.chance.uniform(8, height), outside.chance.uniform(4, 9)), '#FFF3C0')
        outside.put('crescent', width * 0.68, 96, 64, 'air')
    return outside


def paper_cut(room, x, y, radius):
    def around(count, reach):
        return [(x + reach * radius * math.cos(k * 2 * math.pi / count), y + reach * radius * math.sin(k * 2 * math.pi / count))
                for k in range(count)]
    lace = union(ellipse(x, y, radius * 0.86), *(ellipse(*at, radius * 0.2) for at in around(14, 0.82)))
    room.fill(minus(lace, union(ellipse(x, y, radius * 0.56), *(ellipse(*at, radius * 0.08) for at in around(14, 0.76)))), '#E0282E')
    paint.text(room.image, x, y - 2, '福', round(radius * 0.9), '#E0282E', bold=1)


def window(room, suit, name):
    x, top, width, height = {'room1': (350, 76, 250, 180), 'room2': (830, 84, 220, 200), 'room3': (240, 84, 250, 200)}[name]
    frame = {'frame': GOLD} if suit is STARRY else {'frame': ('#D9623E', '#9A3420'), 'bars': (0, 0)} if suit is FESTIVE else {}
    rooms.window(room, view(suit, width, height), x - width // 2, top, **frame)
    rooms.sill(room, x, top + height + 16, width + 80)
    if suit is FESTIVE:
        paper_cut(room, x, top + height / 2 + 20, 64)
    rooms.curtains(room, x - width / 2 - 56, x + width / 2 + 56, top - 14, top + height + 40, suit.cloth,
                   '#FFD45E' if suit is FESTIVE else '#FFF3DF', width=84)
    if suit is MINT:
        things(room, top + height + 20, 'seedling pot_plant', (x - 50, 56), (x + 44, 76))
    if suit is SUNNY:
        things(room, top + height + 20, 'red_bird', (x - 44, 58))


def lamp(room, suit, name):
    x = {'room1': 725, 'room2': 502, 'room3': 805}[name]
    glow(room.image, x, 124, 56, 22, '#FFF4B8', 0.75)
    if suit is STARRY:
        for dx, y, size in ((-84, 82, 26), (84, 96, 30), (0, 120, 60)):
            room.string([(x + dx, 0), (x + dx, y)], 4, '#8A5230')
            room.solid(star(x + dx, y, size), GOLD, 6, 6)
    elif suit is FESTIVE:
        for dx, cord, size in ((-80, 34, 84), (80, 34, 84), (0, 50, 136)):
            rooms.hang_up(room, 'lantern', x + dx, 0, size, cord=cord)
    elif suit is MINT:  # three bluebells
        room.string([(x, 0), (x, 60)], 7, '#4A9F63')
        for dx, y in ((-72, 92), (72, 92), (0, 122)):
            room.string(smooth([(x, 46), (x + dx * 0.7, 42), (x + dx, y - 30)], closed=False), 6, '#4A9F63')
            room.clay(ellipse(x + dx, y + 30, 17), ['#FFFDE0', '#FFE27A'], dim=0.1)
            bell = common(ellipse(x + dx, y + 16, 38, 50), rounded(x + dx - 40, y - 40, 80, 54, 0))
            room.solid(union(bell, *(ellipse(x + dx + k * 26, y + 12, 14) for k in (-1, 0, 1))), suit.main, 6, 5)
    else:
        room.string([(x, 0), (x, 70)], 6, '#8A5230')
        room.clay(ellipse(x, 144, 28), ['#FFFDE0', '#FFE27A'], dim=0.1)
        dome = common(ellipse(x, 140, 96, 88), rounded(x - 100, 46, 200, 82, 0))
        fabric(room, suit, union(dome, *(ellipse(x + k * 38, 126, 19, 15) for k in range(-2, 3))), 9)
        room.clay(ellipse(x, 52, 16, 12), GOLD)


def rug(room, suit, name):
    x, y, width, height = {'room1': (990, 688, 330, 72), 'room2': (850, 690, 420, 72), 'room3': (280, 692, 460, 70)}[name]
    if suit is SUNNY:
        rays = (ellipse(x + width * 0.45 * math.cos(k * math.pi / 11), y + height * 0.42 * math.sin(k * math.pi / 11), width * 0.06, 10)
                for k in range(22))
        room.solid(union(*rays), suit.second, 3, 4)
        rooms.rug(room, x, y - 3, width * 0.88, height * 0.8, ('#FF8B6E', '#FFF0D8', '#FFC85E'))
    elif suit is MINT:
        corners = [(x - width * 0.42, y - height / 2), (x + width * 0.42, y - height / 2), (x + width / 2, y + height * 0.4),
                   (x - width / 2, y + height * 0.4)]
        props.cloth(room, corners, gingham(600, 200, 9, '#3FB5A0'), 6, '#2A8078')
    else:
        puffs = [ellipse(x + k * width * 0.17, y + (k % 2 - 0.5) * height * 0.24, width * 0.17, height * 0.38) for k in range(-2, 3)]
        room.solid(union(*puffs), ['#7C80E0', '#4A4CB0'], 5, 5)
        for k in range(-3, 4):
            twinkle = star(0, 0, 20 - k % 2 * 6)
            flat = twinkle.image.resize((twinkle.image.width, twinkle.image.height * 6 // 10))
            room.fill(moved(paint.Mask(flat, twinkle.x, twinkle.y * 6 // 10), x + k * width * 0.125, y + (k % 2 - 0.5) * 20), '#FFE48A')
    if name == 'room1':
        room.put('yarn', x + 50, y + 16, 60, now=True)


# ---- the bedroom
def bed(room, suit, _):
    x, y = 370, 664
    stands(room, x, y, 400)
    if suit is SUNNY:  # a rising sun
        room.solid(common(sun_shape(x, y - 150, 200), rounded(x - 200, y - 360, 400, 300, 0)), ['#FFB84E', '#F58A2E'], 10)
        room.clay(common(ellipse(x, y - 150, 134), rounded(x - 200, y - 360, 400, 300, 0)), ['#FFF0A8', '#FFC84E'], depth=10, blur=10)
    elif suit is MINT:  # a garden gate
        for k in range(-3, 4):
            room.solid(rounded(x + k * 48 - 17, y - 318 + k * k * 5, 34, 220, 17), CREAM, 5, 5)
        for side in (-1, 1):
            room.solid(rounded(x + side * 180 - 16, y - 290, 32, 250, 12), suit.main, 6, 5)
            room.solid(ellipse(x + side * 180, y - 300, 24), suit.main, 6, 4)
        emblem(room, suit, x, y - 282, 36)
    else:
        room.solid(rounded(x - 185, y - 330, 370, 300, 110), GOLD, 12)
        room.clay(rounded(x - 165, y - 310, 330, 260, 94), ['#4A4CB0', '#7C80E0'], depth=6, blur=6)
        room.put('crescent', x, y - 236, 64, 'hang', now=True)
        for side in (-1, 1):
            emblem(room, suit, x + side * 84, y - 262, 20)
    room.clay(rounded(x - 178, y - 200, 356, 150, 30), LINEN, depth=8, blur=8)
    for side in (-1, 1):
        room.solid(rounded(x + side * 86 - 74, y - 226, 148, 68, 32), LINEN, 8, 6)
        room.clay(rounded(x + side * 170 - 15, y - 40, 30, 42, 10), suit.main if suit is MINT else suit.second)
    fabric(room, suit, rounded(x - 196, y - 150, 392, 128, 40), 14)
    room.solid(rounded(x - 198, y - 168, 396, 44, 22), LINEN, 5, 5)
    things(room, y - 150, {1: 'chick', 2: 'turtle', 3: 'teddy'}[suit.number], (x - 112, 100))


def bedstand(room, suit, _):
    x = 92
    cabinet(room, x, 644, 134, 156, suit.main)
    for k in range(2):
        rooms.cupboard_door(room, x - 53, 504 + k * 57, 106, 52, suit.panel, 'middle')
    room.solid(rounded(x - 73, 478, 146, 20, 9), suit.second, 4, 4)
    things(room, 482, {1: 'alarm_clock', 2: 'pot_plant', 3: 'crystal_ball'}[suit.number], (x, 100))


def wardrobe(room, suit, _):
    x = 1030
    cabinet(room, x, 636, 280, 430, suit.main)
    for k, knob in enumerate(('right', 'left')):
        rooms.cupboard_door(room, 908 + k * 124, 232, 120, 286, suit.panel, knob)
        if suit is MINT:
            fabric(room, suit, arch(968 + k * 124, 410, 70, 150), 5)
        emblem(room, suit, 968 + k * 124, 456 if suit is MINT else 300, 26)
    rooms.cupboard_door(room, 908, 528, 244, 72, suit.panel, 'middle')
    room.solid(rounded(x - 150, 196, 300, 26, 12), suit.second, 5, 5)
    things(room, 200, {1: 'hat basket', 2: 'handbag bouquet', 3: 'suitcase globe'}[suit.number], (965, 112), (1095, 104))


# ---- the kitchen
def stove(room, suit, _):
    cabinet(room, 200, 640, 340, 200, suit.main)
    rooms.cupboard_door(room, 46, 470, 130, 136, suit.panel)
    emblem(room, suit, 108, 538, 26)
    room.clay(rounded(188, 470, 166, 136, 18), CREAM, depth=5, blur=5)
    room.fill(rounded(206, 510, 130, 80, 14), ['#7A3A28', '#FFA648'])
    room.put({1: 'croissant', 2: 'pie', 3: 'mooncake'}[suit.number], 271, 584, 68, 'air', now=True)
    for k in range(3):
        rooms.handle(room, 231 + k * 40, 490, radius=9)
    room.solid(rounded(22, 428, 356, 30, 12), suit.second, 4, 6)
    props.steam(room, 272, 330, 70)
    things(room, 434, {1: 'carrot tomato stew', 2: 'broccoli avocado noodles', 3: 'aubergine blueberries fondue'}[suit.number],
           (76, 76), (146, 60), (272, 124))


def table(room, suit, _):
    x, y = 840, 684
    stands(room, x, y, 260)
    for side in (-1, 1):
        room.clay(rounded(x + side * 100 - 12, y - 130, 24, 130, 9), WOOD if suit is SUNNY else suit.second)
    fabric(room, suit, union(rounded(x - 148, y - 176, 296, 76, 22), *(ellipse(x + k * 42, y - 102, 22, 18) for k in range(-3, 4))), 8)
    things(room, y - 160, {1: 'juice pancakes orange', 2: 'tea cake green_apple', 3: 'candle shortcake grapes'}[suit.number],
           (x - 106, 66), (x, 126), (x + 106, 58))


def fridge(room, suit, _):
    x = 1094
    cabinet(room, x, 640, 170, 380, suit.main)
    room.fill(rounded(x - 78, 396, 156, 6, 3), mix(suit.main[1], '#200A20', 0.4), 0.6)
    for top, height in ((310, 60), (426, 84)):
        room.solid(rounded(x - 66, top, 14, height, 7), suit.second, 3, 4)
    emblem(room, suit, x + 22, 328, 30)
    rooms.paper(room, x + 18, 490, 70, 80, {1: 'dumpling', 2: 'kiwi', 3: 'rocket'}[suit.number], -6)
    things(room, 264, {1: 'pineapple', 2: 'watermelon', 3: 'penguin'}[suit.number], (x, 116))


# ---- the studio
def sofa(room, suit, _):
    x, y = 226, 650
    stands(room, x, y, 400)
    for side in (-1, 1):
        room.clay(rounded(x + side * 150 - 13, y - 30, 26, 32, 8), GOLD if suit is STARRY else WOOD)
    if suit is SUNNY:
        backs = [rounded(x + side * 80 - 84, y - 250, 168, 170, 54) for side in (-1, 1)]
    elif suit is MINT:  # a shell
        backs = [rounded(x + k * 64 - 40, y - 272 + k * k * 12, 80, 200, 40) for k in (-2, 2, -1, 1, 0)]
    else:  # a cloud
        backs = [union(*(ellipse(x + dx, y - dy, radius) for dx, dy, radius in ((-110, 160, 72), (0, 180, 96), (110, 160, 72))))]
    for back in backs:
        room.solid(back, suit.main, 12, 6)
    fabric(room, suit, rounded(x - 170, y - 116, 340, 94, 28))
    emblem(room, suit, x - 76, y - 152, 52)
    room.solid(ellipse(x + 80, y - 148, 46, 42), {1: TEAL, 2: CORAL, 3: ['#FFC4DC', '#F078B0']}[suit.number], 8, 6)
    for side in (-1, 1):
        room.solid(rounded(x + side * 168 - 33, y - 160, 66, 140, 32), suit.main, 10, 6)


def easel(room, suit, _):
    x, y, legs = 546, 656, WOOD if suit is SUNNY else suit.main
    stands(room, x, y, 150)
    for lean in (-1, 1):
        room.solid(line([(x + lean * 14, y - 360), (x + lean * 70, y - 6)], 16), legs, 4, 6)
    room.solid(rounded(x - 86, y - 326, 172, 184, 10), suit.second, 4)
    room.fill(rounded(x - 75, y - 315, 150, 162, 6), {1: ['#BFE8FA', '#FFF6DC'], 2: ['#D8F6F0', '#6FCDC8'], 3: ['#2A2E86', '#8A7FE0']}[suit.number])
    room.put({1: 'sunflower', 2: 'lotus', 3: 'planet'}[suit.number], x, y - 172, 128, 'air', now=True)
    room.solid(rounded(x - 94, y - 146, 188, 18, 8), legs, 4, 6)
    room.put('palette', x + 10, y + 34, 90, 'lie', now=True)


def shelf(room, suit, _):
    cabinet(room, 1060, 636, 240, 430, suit.second if suit is SUNNY else suit.main)
    rooms.niche(room, 960, 228, 200, 368, {1: ('#A8603A', '#CF8A54'), 2: ('#23706E', '#4FA89C'), 3: ('#2A2E86', '#5A58B8')}[suit.number],
                (340, 466))
    boards = {1: ('bouquet mantel_clock', 'books trophy', 'camera cactus', 'drum teddy'),
              2: ('pot_plant parrot', 'green_book shell', 'teapot seedling', 'basket radio'),
              3: ('telescope star', 'rocket hourglass', 'blue_book gem', 'ufo violin')}[suit.number]
    for y, names in zip((210, 343, 469, 594), boards):
        things(room, y, names, (1012, 106 if y < 300 else 86), (1112, 84))
