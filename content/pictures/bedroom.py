"""A rainy Sunday: camp under the blanket, a game on the rug, and the cat has the bed."""
import math

from art.editable import EditablePlace
from art.grounds import rainfall
from art.paint import gingham, glow, grade, mix, stripes
from art.place import Place
from art.props import bowl, cloth, crate
from art.rooms import (cupboard_door, curtains, drape, frame, hang_up, niche, paper, rug, sill, skirting, wall_shelf, wallpaper,
                       window, wooden_floor)
from art.shapes import ellipse, line, polygon, rounded, smooth, star, union
from levels import Level, save
from pictures._light import lamp, lit

LEVELS = [
    Level('g1-00-008', (360, 1000, 1240), 'dog school_bag skateboard steam_engine laptop small_plane pot_plant wall_clock trophy '
                                          'headphones'),
    Level('g1-00-031', (1240, 850, 800),
          'butterfly cake owl teddy boot railcar palette game_pad rocket torch hourglass fan rabbit milk '
                                         'cactus cupcake pencil spider jar trumpet bow piano'),
]

LAMPS = [lamp(690, 1340, 700), lamp(800, 1600, 1150, 0.75), lamp(250, 170, 640, 0.6), lamp(1680, 170, 760, 0.6), lamp(1560, 1200, 900, 0.6)]


def compose():
    room = EditablePlace(shadow='#2f2458', seed=81)
    wallpaper(room, 1260, ['#c9b8f0', '#ddd0f8', '#cdbdf2'], '#ffffff', 'star', step=(130, 92))
    skirting(room, 1258, 44, ('#ffffff', '#e2dcf2'))
    rainy_window(room)
    fairy_lights(room)
    on_the_walls(room)
    room.settle()
    wooden_floor(room, 1250, '#e0a878', 28)
    wardrobe(room)
    bookcase(room)
    blanket_camp(room)
    bed(room)
    games_on_the_rug(room)
    wet_things(room)
    scattered(room)
    room.settle()
    room.light = lambda image: grade(lit(image, '#beb2e8', LAMPS), sun=(900, 520), warmth=0.18, bloom=0.14, reach=0.3, dusk=0.3, dusk_colour='#2a1a6a',
                                     dusk_from=0.35, dusk_to=1.0)
    return room


# ---- the walls
def rainy_window(room):
    town = Place(shadow='#2a3a6a', seed=4, width=600, height=500)
    town.backdrop(['#5f7fb8', '#8fa8d0', '#b9c8e0'])
    for x, y, size in ((90, 130, 190), (300, 110, 210), (520, 140, 200)):
        town.put('cloud', x, y, size, 'air', haze=0.45, haze_colour='#6f86b8', extra=True)
    for name, x, size in (('office', 80, 230), ('tower', 520, 240), ('houses', 300, 240)):
        town.put(name, x, 410, size, 'air', haze=0.4, haze_colour='#7f94c4', extra=True)
    town.settle()
    town.fill(rounded(-10, 400, 620, 110, 0), ['#6f84b0', '#8f9fc4'])
    town.fill(ellipse(300, 462, 170, 16), '#b9cbe8', 0.6)
    town.put('taxi', 160, 470, 140)
    town.put('duck', 330, 472, 78)
    town.settle()
    rainfall(town, 150, (0, 0, 600, 480))
    window(room, town, 620, 270, ('#fffaf0', '#d9cfe8'))
    sill(room, 920, 786, 690, ('#fffaf0', '#d2c6e6'))
    curtains(room, 572, 1268, 236, 800, '#7a9be8', '#fff6e6')
    with room.floor('#d2c6e6'):
        for name, x, size in (('cactus', 760, 104), ('candle', 1000, 100), ('pot_plant', 1120, 124)):
            room.put(name, x, 792, size, 'shelf')


def fairy_lights(room):
    for x0, x1 in ((-40, 560), (1290, 2090)):
        def at(t, x0=x0, x1=x1):
            return x0 + (x1 - x0) * t, 110 + 260 * t * (1 - t)
        room.string([at(k / 30) for k in range(31)], 4, '#6a5a9a')
        for k in range(9):
            x, y = at((k + 0.5) / 9)
            colour = ('#ffd45e', '#ff9ab0', '#8fe0c8', '#9fc8ff')[k % 4]
            glow(room.image, x, y + 22, 18, 18, colour, 0.5)
            room.clay(star(x, y + 22, 22), [mix(colour, '#ffffff', 0.4), colour])


def on_the_walls(room):
    wall_shelf(room, 260, 470, 440, ('#fff6e6', '#d9b8e0'))
    for name, x, size in (('trophy', 100, 110), ('green_book', 200, 108), ('orange_book', 250, 108), ('rocket', 360, 120)):
        room.put(name, x, 473, size, 'shelf')
    inner = frame(room, 1660, 480, 420, 300, ('#ffc46a', '#d9883a'), ('#2f3a80', '#5a6ac0'))
    for k in range(26):
        room.fill(star(inner.x + room.chance.uniform(12, 370), inner.y + room.chance.uniform(12, 250), room.chance.uniform(4, 9)),
                  '#fff3c0', 0.79)
    for name, x, y, size in (('planet', 1580, 520, 110), ('crescent', 1770, 470, 96), ('ufo', 1720, 596, 88)):
        room.put(name, x, y, size, 'air')
    room.put('wall_clock', 1960, 520, 116, 'hang')
    hang_up(room, 'small_plane', 1372, -10, 140, cord=230)
    wall_shelf(room, 1650, 800, 620, ('#fff6e6', '#d9b8e0'))
    for name, x, size in (('crystal_ball', 1390, 112), ('doll', 1490, 108), ('blue_book', 1580, 104), ('red_book', 1630, 104),
                          ('camera', 1740, 108), ('unicorn', 1850, 120)):
        room.put(name, x, 803, size, 'shelf')
    for name, x, y, turn in (('butterfly', 470, 940, 6), ('cake', 480, 1110, -5), ('rainbow', 900, 920, 4),
                             ('owl', 1050, 910, -4)):
        paper(room, x, y, 116, 126, name, turn, tape='#ff9ab0', thing=name)


# ---- left: the wardrobe and the camp
def wardrobe(room):
    def cupboard(room, x, y):
        body = rounded(x - 190, y - 620, 380, 620, 22)
        room.shadow(ellipse(x - 30, y, 210, 26), 0, 0, 12, 0.5)
        room.shadow(body, -8, 12, 14, 0.4)
        room.clay(body, ['#a8d8f0', '#6aa8d8'], depth=12, blur=12)
        niche(room, x - 160, y - 590, 170, 420, ('#3f5a90', '#6a8ac0'), (y - 390,))
        with room.floor('#3f5a90'):
            hang_up(room, 'dress', x - 112, y - 586, 130, cord=12)
            hang_up(room, 'jeans', x - 36, y - 586, 130, cord=12)
            room.put('handbag', x - 112, y - 172, 92, 'shelf', now=True)
            room.put('cap', x - 32, y - 172, 88, 'shelf', now=True)
        cupboard_door(room, x + 16, y - 590, 156, 420, ('#c4e8f8', '#82bce4'), 'left')
        for k in range(2):
            cupboard_door(room, x - 168, y - 152 + k * 70, 336, 66, ('#c4e8f8', '#82bce4'), 'middle')
        room.put('suitcase', x - 90, y - 618, 150, 'shelf', now=True)
        room.put('globe', x + 60, y - 618, 124, 'shelf', now=True)
    room.draw(cupboard, 214, 1300)


def blanket_camp(room):
    """Two chairs, a line and a blanket: the best tent there is."""
    def camp(room, x, y):
        room.shadow(ellipse(x - 30, y, 300, 40), 0, 0, 14, 0.45)
        glow(room.image, x, y - 130, 130, 90, '#ffd070', 0.6)
        back = polygon([(x, y - 380), (x + 270, y), (x - 270, y)])
        room.fill(back, ['#ffb35e', '#ffd98a'])
        with room.floor('#e8a850'):
            room.put('oil_lamp', x + 80, y - 30, 96, 'shelf', now=True)
            room.put('teddy', x - 60, y - 14, 150, 'shelf', now=True)
            room.put('open_book', x + 50, y + 8, 96, 'lie', now=True)
        for side, colour in ((-1, '#ff8a94'), (1, '#ff9aa2')):
            wing = polygon(smooth([(x, y - 396), (x + side * 150, y - 190), (x + side * 312, y + 8), (x + side * 170, y + 14),
                                   (x + side * 110, y - 150)], 8))
            drape(room, wing, colour, 5, '#fff3dc')
        room.clay(line([(x - 20, y - 410), (x + 20, y - 400)], 26), ['#ffe08a', '#e8a83a'])
    room.draw(camp, 690, 1460)
    room.put('torch', 950, 1500, 116, 'lie')
    room.put('cookie', 1010, 1420, 84)
    room.put('milk', 1100, 1416, 104)


def bookcase(room):
    def shelves(room, x, y):
        body = rounded(x - 150, y - 250, 300, 250, 14)
        room.shadow(ellipse(x - 20, y, 170, 18), 0, 0, 8, 0.45)
        room.clay(body, ['#fff6e6', '#d9c4e8'], depth=8, blur=8)
        niche(room, x - 132, y - 232, 264, 214, ('#8a6ab0', '#b090d0'), (y - 128,))
        with room.floor('#6a4a90'):
            for name, dx, dy, size in (('mantel_clock', -78, -126, 84), ('piano', 8, -126, 80), ('trumpet', 88, -126, 80),
                                       ('drum', -80, -20, 84), ('dart_board', 6, -20, 88), ('jar', 88, -20, 80)):
                room.put(name, x + dx, y + dy, size, 'shelf', now=True)
    room.draw(shelves, 1090, 1310)
    with room.floor('#d9c4e8'):
        room.put('alarm_clock', 1000, 1064, 96, 'shelf', depth=1311)
        room.put('tropical_fish', 1100, 1064, 88, 'shelf', depth=1311)
        room.put('radio', 1196, 1064, 104, 'shelf', depth=1311)


# ---- right: the bed
def bed(room):
    def furniture(room, x, y):
        head = rounded(x - 370, y - 440, 740, 420, 70)
        room.shadow(ellipse(x - 50, y + 10, 430, 40), 0, 0, 16, 0.5)
        room.shadow(head, -10, 12, 12, 0.4)
        room.clay(head, ['#ffd98a', '#e8a04a'], depth=16, blur=16)
        for k in range(3):
            room.clay(star(x - 200 + k * 200, y - 350, 44), ['#fff3c0', '#ffcf6a'])
        room.clay(rounded(x - 350, y - 260, 700, 200, 40), ['#ffffff', '#dfe3f8'], depth=12, blur=12)
        for side in (-1, 1):
            pillow = rounded(x + side * 170 - 140, y - 316, 280, 120, 54)
            room.shadow(pillow, -5, 10, 8, 0.35)
            room.clay(pillow, ['#ffffff', '#d9dcf6'], depth=12, blur=12)
        quilt = polygon(smooth([(x - 356, y - 210), (x, y - 226), (x + 356, y - 210), (x + 384, y - 60), (x + 376, y + 22),
                                (x, y + 34), (x - 376, y + 22), (x - 384, y - 60)], 8))
        room.shadow(quilt, -6, 8, 8, 0.35)
        room.fill(quilt, gingham(760, 260, 8, '#7a8fe8'))
        room.shade(quilt, depth=22, blur=22, dark='#2a2a7a')
        for side in (-1, 1):
            room.clay(rounded(x + side * 352 - 22, y - 20, 44, 66, 12), ['#ffd98a', '#c98538'])
    x, y = 1640, 1390
    room.draw(furniture, x, y)
    with room.floor('#5a6ac0'):
        room.put('cat', x + 60, y - 150, 190, 'shelf', depth=y + 1)
        room.put('laptop', x - 200, y - 110, 150, 'shelf', depth=y + 1)
        room.put('headphones', x + 260, y - 120, 110, 'shelf', depth=y + 1)
        room.put('rabbit', x - 280, y - 250, 110, 'shelf', depth=y + 0.5)
        room.put('yarn', x + 210, y - 20, 92, 'shelf', depth=y + 2)
        room.put('socks', x - 60, y - 10, 96, 'lie', depth=y + 2)


# ---- the floor
def games_on_the_rug(room):
    room.draw(rug, 1080, 1700, 820, 270, ('#ff9ac0', '#fff0e0', '#8fd0f0'), depth=1470)
    with room.floor('#c07a9a'):
        room.draw(game_board, 1080, 1690)
        for name, x, y, size in (('dice', 880, 1690, 92), ('hourglass', 1270, 1680, 112), ('jigsaw', 1340, 1740, 92),
                                 ('joker', 830, 1760, 96), ('popcorn', 1180, 1800, 124),
                                 ('coin', 960, 1790, 66)):
            room.put(name, x, y, size)
    room.put('dog', 620, 1720, 190)
    room.put('monkey', 1480, 1740, 160, flip=True)


def game_board(room, x, y):
    board = [(x - 120, y - 96), (x + 120, y - 96), (x + 160, y + 22), (x - 160, y + 22)]
    shape = cloth(room, board, stripes(400, 300, ['#fff6e0', '#ffd98a'], 8), 12, '#a8683a')
    for k in range(18):
        t = k / 17
        px, py = x - 90 + 180 * t, y - 40 + math.sin(t * 9) * 34
        room.fill(ellipse(px, py, 9, 5), ('#ff7a6a', '#5cc4ec', '#8bd95f')[k % 3])
    for dx, dy, colour in ((-70, -30, '#f0604f'), (20, -52, '#4fa8e0'), (80, -10, '#4fb060')):
        room.clay(union(polygon([(x + dx - 12, y + dy), (x + dx + 12, y + dy), (x + dx, y + dy - 34)]),
                        ellipse(x + dx, y + dy - 34, 10)), [mix(colour, '#ffffff', 0.3), colour])
    return shape


def wet_things(room):
    room.put('umbrella', 130, 1620, 200)
    room.put('boot', 280, 1640, 140)
    room.put('school_bag', 400, 1620, 156)


def scattered(room):
    room.put('spider', 1990, 110, 80, 'hang')
    room.put('glasses', 1500, 1372, 80, 'lie', depth=1392)
    room.put('bow', 1790, 1372, 80, 'lie', depth=1392)
    room.put('cupcake', 1200, 1430, 92)
    room.put('magnifier', 1330, 1540, 92, 'lie')
    room.put('pencil', 1560, 1860, 88, 'lie')
    room.put('notebook', 1400, 1880, 100, 'lie')
    room.put('carrot', 500, 1560, 88, 'lie')
    room.put('yoyo', 760, 1850, 76, 'lie')
    room.put('feather', 1560, 1560, 84, 'lie')
    room.draw(crate, 200, 1930, 330, 136, [('car', -100, 16, 112, 0), ('sauropod', 6, 8, 130, 0), ('robot', 110, 14, 112, 0)],
              '#8fd0b8')
    room.put('guitar', 450, 1960, 226, turn=10)
    room.put('skateboard', 620, 2010, 150)
    room.put('game_pad', 780, 1960, 124, 'lie')
    room.put('football', 900, 2010, 110)
    room.draw(bowl, 1110, 2000, 230, [('orange', -66, 22, 88, 0), ('banana', 10, -4, 112, 0), ('grapes', 72, 20, 96, 0)],
              ('#ffe08a', '#f0a53a'))
    room.put('flip_flop', 1290, 1950, 96, 'lie')
    room.put('palette', 1420, 2000, 130, 'lie')
    room.put('brush', 1530, 1960, 92, 'lie')
    room.put('telescope', 1920, 1650, 210)
    room.put('steam_engine', 1700, 1980, 150)
    room.put('railcar', 1850, 1980, 130)
    room.put('mouse', 1760, 1700, 104)
    room.put('fan', 1650, 1830, 110, 'lie')
    room.put('t_shirt', 1860, 1820, 124, 'lie')


def build(out):
    place = compose()
    save(out, place, LEVELS)
