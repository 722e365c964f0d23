"""The friends' bedroom, by day and by night."""
from art.grounds import clouds, hill, trees
from art.paint import gingham, glow, mix, planks
from art.place import Place
from art.props import bunting
from art.rooms import cupboard_door, drape, hang_up, niche, rod, rug, sill, skirting, wall_shelf, wallpaper, window, wooden_floor
from art.shapes import blob, ellipse, minus, moved, polygon, rounded, star
from stories._cast import CREAM, WOOD
from story import WIDTH, canvas

FLOOR, SILL, SHELF, WARDROBE_TOP, TABLE_TOP = 1620, 930, 760, 700, 1530
BED, HATCH = (1570, 2040), (420, 150)
PAPER = ['#c9b8f0', '#e2d6fa', '#d2c2f4']
BLUE, HONEY, LINEN = ['#c4e8f8', '#82bce4'], ['#ffd98a', '#e8a04a'], ['#ffffff', '#d9dcf6']


def bedroom(night):
    """Walls and furniture. The wardrobe's right door, the curtain, the pillow and the quilt are a level's to add."""
    room = canvas(shadow='#3a2458', seed=12)
    wallpaper(room, FLOOR, PAPER, '#ffffff', 'star', step=(170, 124))
    skirting(room, FLOOR + 6, 64, ('#ffffff', '#e2dcf2'))
    wooden_floor(room, FLOOR, '#e6b07c', 22)
    ceiling(room)
    window(room, view(night), 1340, 360, CREAM)
    sill(room, 1630, SILL, 720)
    drape(room, polygon([(1270, 300), (1430, 300), (1410, 620), (1350, SILL - 10), (1270, SILL - 10)]), '#ff9a88', 4)
    rod(room, 1240, 2020, 286)
    wall_shelf(room, 910, SHELF, 540)
    rug(room, 1020, 2500, 1500, 560, ('#ff9ac0', '#fff0e0', '#8fd0f0'))
    wardrobe(room)
    night_table(room, 900, 1810)
    bedstead(room, *BED)
    return room


def upper_wall():
    """What tall phones show above the beam."""
    above = Place(shadow='#3a2458', width=WIDTH, height=1200)
    above.image = planks(WIDTH, 1200, '#e0a878', 14, upright=True, seed=3).convert('RGB')
    for y in (330, 760):
        beam(above, y)
    bunting(above, -20, 470, WIDTH + 20, 470, 190, 18, 90)
    for name, x, cord in (('small_plane', 420, 60), ('star', 900, 110), ('planet', 1340, 50), ('star', 1780, 90)):
        hang_up(above, name, x, 906, 160, cord=cord)
    return above.image


def beam(room, y):
    timber = rounded(-20, y, WIDTH + 40, 150, 10)
    room.shadow(timber, 0, 22, 18, 0.4)
    room.fill(timber, planks(*timber.size, '#c9844e', 2, seed=4))
    room.shade(timber, depth=12, blur=10)


def ceiling(room):
    """The hatch to the attic never quite shuts."""
    beam(room, -10)
    x, y = HATCH
    room.clay(rounded(x - 200, y - 80, 400, 110, 20), WOOD, depth=8, blur=7)
    room.fill(rounded(x - 168, y - 44, 336, 52, 14), ['#2a1430', '#5a3048'])


def view(night):
    garden = Place(width=580, height=540)
    garden.backdrop(['#1c2660', '#4a4f9c', '#7a6ab0'] if night else ['#6cc0f2', '#c4ecf8', '#fff1cf'])
    if night:
        for _ in range(22):
            garden.fill(star(garden.chance.uniform(10, 570), garden.chance.uniform(10, 360), garden.chance.uniform(5, 12)), '#fff3c0')
    else:
        glow(garden.image, 480, 80, 70, 40, '#fffbe0', 0.9)
        clouds(garden, [(170, 170, 170)])
    ridge = hill(garden, 440, 16, 1.2, 0.01, ['#35508a', '#2a3f70'] if night else ['#b4e28c', '#7cc45c'])
    trees(garden, ridge, 40, 560, 4, 130, 0.65 if night else 0.2, haze_colour='#22306a' if night else '#d9f0e4')
    return garden


def wardrobe(room):
    body = rounded(30, WARDROBE_TOP, 560, 1040, 30)
    room.shadow(ellipse(270, 1736, 320, 36), 0, 0, 14, 0.5)
    room.shadow(body, -12, 14, 16, 0.4)
    room.clay(body, ['#a8d8f0', '#6aa8d8'], depth=16, blur=14)
    room.clay(rounded(10, WARDROBE_TOP - 6, 600, 50, 20), BLUE, depth=7, blur=6)
    niche(room, 314, 770, 250, 700, ('#3f5a90', '#6a8ac0'), (1130, 1450))
    room.put('dress', 440, 1440, 270, 'hang', extra=True, now=True)
    cupboard_door(room, 56, 766, 250, 708, BLUE)
    for top in (1494, 1608):
        cupboard_door(room, 56, top, 508, 104, BLUE, 'middle')


def wardrobe_door(room, width=254):
    """Narrower as it swings open."""
    cupboard_door(room, 568 - width, 766, width, 708, BLUE, 'left')


def night_table(room, x, y):
    room.shadow(ellipse(x - 30, y - 4, 200, 28), 0, 0, 12, 0.5)
    room.clay(rounded(x - 160, TABLE_TOP + 10, 320, y - TABLE_TOP - 10, 20), HONEY, depth=12, blur=10)
    for top in (TABLE_TOP + 50, TABLE_TOP + 160):
        cupboard_door(room, x - 136, top, 272, 98, ('#ffe6ac', '#eeb060'), 'middle')
    room.clay(rounded(x - 184, TABLE_TOP - 8, 368, 44, 18), CREAM, depth=6, blur=5)


def bedstead(room, x, y):
    head = rounded(x - 410, y - 760, 820, 560, 110)
    room.shadow(ellipse(x - 60, y + 30, 500, 56), 0, 0, 18, 0.5)
    room.shadow(head, -14, 14, 14, 0.4)
    room.clay(head, HONEY, depth=20, blur=18)
    for step in (-1, 0, 1):
        room.clay(star(x + step * 220, y - 660, 54), ['#fff3c0', '#ffcf6a'])
    for side in (-1, 1):
        room.clay(rounded(x + side * 400 - 30, y - 60, 60, 120, 16), HONEY)
    room.clay(blob([(x - 380, y - 480), (x, y - 490), (x + 380, y - 480), (x + 430, y - 200), (x + 420, y - 10), (x, y),
                    (x - 420, y - 10), (x - 430, y - 200)]), LINEN, depth=18, blur=16)
    pillow(room, x + 190)


def pillow(room, x, lifted=0):
    shape = rounded(x - 170, BED[1] - 560 - lifted, 340, 170, 76)
    room.shadow(shape, -7, 12, 10, 0.4)
    room.clay(shape, ['#fff6f0', '#f8c4cc'], depth=16, blur=14)


def quilt(room, folded=0):
    """`folded`: how far its upper edge is turned down."""
    x, y = BED
    top, half = y - 340 + folded, 420 + folded / 8
    shape = blob([(x - half + 30, top), (x, top - 14), (x + half - 30, top), (x + half + 16, top + 50), (x + 462, y - 30), (x + 420, y + 16),
                  (x, y + 26), (x - 420, y + 16), (x - 462, y - 30), (x - half - 16, top + 50)])
    room.shadow(shape, -8, 10, 10, 0.35)
    room.fill(shape, gingham(*shape.size, 9, '#7a8fe8'))
    room.shade(shape, depth=26, blur=24, dark='#2a2a7a')
    hem = rounded(x - half, top - 24, 2 * half, 70, 34)
    room.shadow(hem, -3, 10, 7, 0.3)
    room.clay(hem, LINEN, depth=9, blur=8)


def curtain(room, left):
    """The right one, drawn as far as `left`."""
    drape(room, polygon([(left, 300), (1990, 300), (1994, SILL + 4), (left + 16, SILL + 4), (left - 4, 640)]), '#ff9a88',
          max(4, (1990 - left) // 70))


def carton(room, x, y, width, height, label=None, colour='#e6ae70'):
    """A moving box without its lid, with a drawing of what is in it."""
    mouth = rounded(x - width / 2, y - height - 30, width, 70, 12)
    room.shadow(ellipse(x - width * 0.1, y - 4, width * 0.62, 30), 0, 0, 12, 0.5)
    room.fill(mouth, mix(colour, '#ffffff', 0.2))
    room.fill(rounded(x - width / 2 + 12, y - height - 20, width - 24, 50, 8), [mix(colour, '#3a1410', 0.75), mix(colour, '#3a1410', 0.5)])
    carton_front(room, x, y, width, height, label, colour)


def carton_front(room, x, y, width, height, label=None, colour='#e6ae70'):
    room.clay(rounded(x - width / 2, y - height, width, height, 14), [mix(colour, '#fff0c8', 0.25), mix(colour, '#8a4a20', 0.22)],
              depth=12, blur=11)
    room.fill(rounded(x - width * 0.36, y - height, width * 0.1, height, 0), '#fff0c8', 0.45)
    if label:
        side = min(width, height) * 0.52
        note = rounded(x - side * 0.3, y - height * 0.42 - side / 2, side, side, 12)
        room.fill(note, CREAM[0])
        room.fill(minus(note, moved(note, 3, -4)), '#8a4a20', 0.3)
        room.put(label, x + side * 0.2, y - height * 0.42 + side * 0.38, side * 0.76, 'air', extra=True, now=True, haze=0.2,
                 haze_colour=CREAM[0])


def lid(room, x, y, width, colour='#e6ae70', tilt=0):
    """On a box whose rim is at y; `tilt` lifts its right end."""
    left, right = x - width / 2 - 16, x + width / 2 + 16
    side = polygon([(left, y - 16), (right, y - 16 - tilt), (right, y + 44 - tilt), (left, y + 44)])
    room.shadow(side, -4, 10, 7, 0.4)
    room.fill(polygon([(left + 24, y - 62), (right - 24, y - 62 - tilt), (right, y - 14 - tilt), (left, y - 14)]),
              [mix(colour, '#fff6dc', 0.55), mix(colour, '#fff6dc', 0.35)])
    room.clay(side, [mix(colour, '#fff0c8', 0.2), mix(colour, '#8a4a20', 0.12)], depth=5, blur=5)


def closed_carton(room, x, y, width, height, label=None, colour='#e6ae70'):
    carton(room, x, y, width, height, label, colour)
    lid(room, x, y - height, width, colour)
