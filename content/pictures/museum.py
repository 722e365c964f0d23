"""The night at the museum: a rocket ready to leave, dinosaurs on tiptoe, and a robot who counts the visitors."""
import math

from art.editable import EditablePlace
from art.paint import grade, text
from art.props import bench, stall
from art.rooms import chequered_floor, frame, hang_up, skirting
from art.shapes import common, ellipse, minus, moved, polygon, rounded, smooth, star
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save
from pictures._light import lamp, lit

LEVELS = [
    Level('g1-00-012', (424, 560, 1200),
          'ladder small_plane telescope elephant snow_mountain robot sun pot_plant shopping_bags crown '
                                         'scroll doll'),
    Level('g1-00-035', (0, 1060, 1180), 'amphora eagle school_bag teddy crystal_ball moon comet hat gem hourglass cola ice_cream '
                                        'toolbox owl pear duck ticket dove old_key bone baby_chick cat grasshopper ring'),
]
JIGSAWS = [
    Jigsaw('g2-00-030', '火箭展厅', (384, 480, 1280)),
    Jigsaw('g2-00-040', '博物馆奇妙夜', (64, 208, 1680)),
]
DIFFERENCES = [
    Twins('g3-00-017', '星空展厅', (300, 80, 1500),
          gone='star', other='dove=parrot', colour='earth=120 ufo=150', mirrored='comet crescent',
          turned='satellite=70', shifted='moon=70,-20'),
]
FLOOR = '#6a5aa0'

SPOTLIGHTS = [lamp(x, y, reach, colour='#fff0d8') for x, y, reach in (
    (1024, 400, 1250), (1000, 1100, 800), (300, 1260, 760), (1440, 1180, 460), (1730, 1180, 560), (1560, 1490, 560), (1900, 1500, 460), (1270, 1680, 400),
    (270, 1760, 640), (980, 1800, 900), (1700, 1860, 760))]


def compose():
    museum = EditablePlace(shadow='#1a1440', seed=121)
    hall(museum)
    planets(museum)
    paintings(museum)
    museum.settle()
    chequered_floor(museum, 1240, '#cfc4ee', '#a899d8', tile=50, rows=8)
    with museum.floor(FLOOR):
        rocket(museum)
        dinosaurs(museum)
        treasures(museum)
        space_corner(museum)
        souvenirs(museum)
        visitors(museum)
    museum.settle()
    museum.light = lambda image: grade(lit(image, '#a8a0e0', SPOTLIGHTS), sun=(1020, 330), warmth=0.12, warm='#ffc890', bloom=0.18, bloom_colour='#ffe8c8',
                                       reach=0.34,
                                       dusk=0.26, dusk_colour='#1a1060', dusk_from=0.4, dusk_to=1.1)
    return museum


# ---- the hall
def hall(museum):
    museum.backdrop(['#4a3f9a', '#6a5ab8', '#8f7ad0'], bottom=1250)
    dome = ellipse(1024, 420, 620, 400)
    museum.fill(dome, ['#141a5a', '#2f2f8a', '#5a4aa8'])
    museum.fill(minus(dome, moved(dome, -8, 14)), '#0a0a3a', 0.5)
    for _ in range(150):
        angle, reach = museum.chance.uniform(0, 6.28), math.sqrt(museum.chance.random()) * 0.94
        museum.fill(star(1024 + math.cos(angle) * reach * 620, 420 + math.sin(angle) * reach * 400, museum.chance.uniform(2, 7)),
                    '#fff3c0', 0.79)
    ring = minus(ellipse(1024, 420, 656, 436), ellipse(1024, 420, 622, 402))
    museum.shadow(ring, -6, 12, 10, 0.4)
    museum.clay(ring, ['#ffe6b0', '#e0a860'], depth=6, blur=6)
    museum.fill(rounded(-10, 780, 2068, 480, 0, margin=0), ['#a48fe0', '#8a74cc'])
    cornice = rounded(-10, 760, 2068, 44, 6)
    museum.shadow(cornice, 0, 14, 10, 0.4)
    museum.clay(cornice, ['#fff3dc', '#d9bfae'], depth=5, blur=5)
    for x in (60, 560, 1490, 1990):
        column(museum, x, 1240, 480)
    skirting(museum, 1242, 34, ('#fff3dc', '#d0b8b8'))


def column(museum, x, y, height):
    shaft = rounded(x - 42, y - height + 40, 84, height - 70, 4)
    museum.shadow(shaft, -12, 6, 10, 0.35)
    museum.clay(shaft, ['#fff6e6', '#e0cfd6'], depth=12, blur=12)
    for k in (-24, 0, 24):
        museum.fill(rounded(x + k - 4, y - height + 56, 8, height - 104, 4), '#c0a8c0', 0.5)
    for top, width in ((y - height, 128), (y - height + 26, 106), (y - 46, 106), (y - 26, 128)):
        museum.clay(rounded(x - width / 2, top, width, 30, 8), ['#fffaf0', '#dcc6cc'], depth=4, blur=4)


def planets(museum):
    for name, x, y, size in (('sun', 1024, 330, 190), ('moon', 800, 520, 120), ('star', 1200, 500, 90)):
        museum.put(name, x, y, size, 'air')
    for name, x, cord, size in (('planet', 640, 210, 190), ('earth', 1370, 260, 150), ('satellite', 880, 130, 130),
                                ('comet', 1190, 110, 120), ('crescent', 500, 430, 100), ('ufo', 1530, 470, 130),
                                ('blue_whale', 190, 190, 260), ('eagle', 330, 530, 130), ('small_plane', 1850, 170, 220),
                                ('bat', 1720, 560, 130)):
        hang_up(museum, name, x, -10, size, cord=cord)
    sign = rounded(740, 580, 568, 110, 40)
    museum.shadow(sign, -8, 12, 10, 0.45)
    museum.clay(sign, ['#ff9a80', '#e0573f'], depth=9, blur=9)
    museum.fill(rounded(758, 596, 532, 78, 28), ['#fff8ea', '#ffe6bc'])
    text(museum.image, 1024, 634, '星空博物馆', 66, '#d8432f')


def paintings(museum):
    for x, y, width, height, inside, things in ((310, 960, 300, 230, ['#8fd0f0', '#eaf8ff'], [('snow_mountain', 0, 80, 190)]),
                                                (1740, 950, 300, 240, ['#ffd9a0', '#fff0c8'],
                                                 [('sunflower', -50, 84, 150), ('pear', 76, 84, 100)]),
                                                (740, 1000, 250, 330, ['#f0d8b0', '#fff0d0'],
                                                 [('shell', -52, -20, 88), ('bone', 50, -14, 88), ('feather', -48, 116, 92),
                                                  ('leaf', 52, 110, 84)]),
                                                (1310, 960, 230, 270, ['#eaf6e8', '#ffffff'],
                                                 [('butterfly', -40, -6, 92), ('beetle', 50, -10, 72), ('ladybird', -44, 88, 66),
                                                  ('grasshopper', 44, 92, 80)])):
        frame(museum, x, y, width, height, ('#ffd98a', '#c98a38'), inside)
        for name, dx, dy, size in things:
            museum.put(name, x + dx, y + dy, size, 'air', now=True)


# ---- the great exhibits
def rocket(museum):
    """Taller than a house; the door is open."""
    def ship(museum, x, y):
        pad = ellipse(x, y, 300, 70)
        museum.shadow(ellipse(x - 30, y + 16, 330, 76), 0, 0, 14, 0.5)
        museum.fill(moved(pad, 0, 26), '#4a4a8a')
        museum.clay(pad, ['#8f9ad8', '#6a74b8'], depth=10, blur=10)
        for side in (-1, 1):
            fin = polygon(smooth([(x + side * 90, y - 300), (x + side * 210, y - 150), (x + side * 226, y - 10),
                                  (x + side * 170, y - 60), (x + side * 90, y - 80)], 8))
            museum.clay(fin, ['#ff8a70', '#d8432f'], depth=12, blur=12)
        body = polygon(smooth([(x, y - 760), (x + 92, y - 640), (x + 136, y - 440), (x + 128, y - 200), (x + 90, y - 40),
                               (x - 90, y - 40), (x - 128, y - 200), (x - 136, y - 440), (x - 92, y - 640)], 12))
        museum.shadow(body, -14, 14, 16, 0.45)
        museum.fill(body, ['#fffaf2', '#f0e6f4', '#d9cfea'])
        nose = common(body, rounded(x - 200, y - 800, 400, 190, 0))
        museum.fill(nose, ['#ff9a80', '#e0503c'])
        museum.fill(common(body, rounded(x - 200, y - 130, 400, 34, 0)), '#ffcf5e')
        museum.shade(body, depth=26, blur=26, dark='#3a2a8a')
        porthole = ellipse(x, y - 500, 62)
        museum.clay(porthole, ['#ffe08a', '#d9952e'], depth=6, blur=6)
        museum.fill(ellipse(x, y - 500, 46), ['#3f5aa8', '#8fc4ec'])
        museum.put('cat', x, y - 462, 84, 'air', now=True)
        door = rounded(x - 58, y - 330, 116, 190, 54)
        museum.clay(door, ['#ffe08a', '#d9952e'], depth=6, blur=6)
        museum.fill(rounded(x - 46, y - 318, 92, 174, 44), ['#3a3470', '#6a5ab0'])
        museum.put('mouse', x, y - 146, 76, 'air', now=True)
        museum.clay(polygon([(x - 70, y - 40), (x + 70, y - 40), (x + 96, y + 4), (x - 96, y + 4)]), ['#6a74a8', '#3a4478'])
    museum.draw(ship, 1024, 1470)
    museum.put('ladder', 1210, 1500, 250)


def dinosaurs(museum):
    def plinth(museum, x, y):
        top = ellipse(x, y - 30, 350, 70)
        museum.shadow(ellipse(x - 30, y + 16, 376, 72), 0, 0, 14, 0.5)
        museum.fill(moved(top, 0, 40), ['#5a8a5a', '#3a6a4a'])
        museum.clay(top, ['#a8d878', '#7ab85a'], depth=12, blur=12)
    x, y = 370, 1540
    museum.draw(plinth, x, y)
    with museum.floor('#5a8a4a'):
        museum.put('sauropod', x - 130, y - 40, 350, depth=y + 1)
        museum.put('t_rex', x + 130, y - 20, 290, depth=y + 2)
        museum.put('nest', x - 20, y + 14, 110, depth=y + 3)
        museum.put('palm', x - 300, y - 50, 210, depth=y + 0.5)
        museum.put('hatching_chick', x + 270, y - 2, 92, depth=y + 3)


def case(museum, x, y, width, glass):
    """A glass case on a wooden stand; what stands in it is put later, before the glass."""
    museum.shadow(ellipse(x - 30, y, width * 0.6, 24), 0, 0, 12, 0.5)
    stand = rounded(x - width / 2, y - 150, width, 150, 14)
    museum.clay(stand, ['#b5733c', '#7a4526'], depth=9, blur=9)
    museum.clay(rounded(x - width / 2 - 12, y - 166, width + 24, 30, 8), ['#e8a868', '#a8683a'], depth=4, blur=4)
    box = rounded(x - width / 2 + 4, y - 166 - glass, width - 8, glass, 12)
    museum.fill(box, '#cfe8ff', 0.32)
    return box


def treasures(museum):
    def shown(museum, x, y, width, glass, things):
        box = case(museum, x, y, width, glass)
        cushion = rounded(x - width * 0.4, y - 190, width * 0.8, 28, 12)
        museum.clay(cushion, ['#e8604f', '#b8343a'], depth=6, blur=6)
        with museum.floor('#b8343a'):
            for name, dx, size in things:
                museum.put(name, x + dx, y - 184, size, 'shelf', now=True)
        museum.fill(minus(box, rounded(x - width / 2 + 12, y - 158 - glass, width - 24, glass - 8, 8)), '#ffffff', 0.75)
        museum.fill(common(box, polygon([(x + width * 0.12, y - 170 - glass), (x + width * 0.3, y - 170 - glass),
                                         (x - width * 0.05, y - 160), (x - width * 0.23, y - 160)])), '#ffffff', 0.22)
    museum.draw(shown, 1440, 1420, 230, 200, [('crown', 0, 150)])
    museum.draw(shown, 1730, 1420, 300, 210, [('amphora', -76, 156), ('gem', 66, 112)])
    museum.draw(shown, 1560, 1680, 330, 180, [('masks', -96, 112), ('old_key', 10, 92), ('scroll', 106, 116)])
    museum.draw(shown, 1900, 1700, 250, 180, [('oyster', -50, 104), ('ring', 66, 80)])
    museum.draw(shown, 1270, 1850, 200, 170, [('crystal_ball', 0, 122)])
    museum.put('pot_plant', 1966, 1322, 160)


def space_corner(museum):
    museum.put('telescope', 760, 1660, 200)
    museum.put('robot', 940, 1740, 190)
    museum.put('alien', 1080, 1690, 124)
    museum.put('magnifier', 1090, 1800, 100, 'lie')
    museum.put('dish', 690, 1380, 150)
    # somebody has been tightening the last bolts
    museum.put('toolbox', 916, 1520, 104, depth=1472)
    museum.put('wrench', 1030, 1532, 84, 'lie', depth=1472)
    museum.put('drum_barrel', 1330, 1560, 124)


def souvenirs(museum):
    museum.draw(stall, 270, 1960, 430, '纪念品', [], [('doll', -160, 112), ('paper_dolls', -50, 112), ('teddy', 62, 124),
                                                   ('rocket', 166, 112)], ('#8f7ae6', '#fff6e0'), '#e0a05e')
    museum.put('shopping_bags', 570, 1960, 160)
    museum.put('duck', 700, 1800, 96)


def visitors(museum):
    museum.draw(bench, 880, 1950, 330)
    for name, x, size in (('camera', 770, 104), ('map', 880, 112), ('school_bag', 990, 128)):
        museum.put(name, x, 1880, size, 'shelf', depth=1951)
    museum.put('penguin', 1100, 2010, 150)
    museum.put('baby_chick', 1210, 2020, 84)
    museum.put('elephant', 1480, 2000, 200)
    museum.put('ticket', 1310, 2004, 92, 'lie')
    museum.put('rabbit', 1700, 1920, 150)
    museum.put('dog', 1850, 2000, 176, flip=True)
    museum.put('cola', 1980, 1900, 110)
    museum.put('hat', 1650, 2014, 116, 'lie')
    museum.put('ice_cream', 690, 2030, 104)
    museum.put('headphones', 830, 2034, 96, 'lie')
    museum.put('hourglass', 1460, 1790, 112)
    museum.put('umbrella', 590, 1830, 130)
    museum.put('owl', 1490, 764, 100, 'shelf', depth=1241)
    museum.put('dove', 690, 764, 92, 'shelf', depth=1241)
    museum.put('turtle', 1620, 1800, 116)
    museum.put('popcorn', 1790, 1800, 104)
    museum.put('hedgehog', 1330, 1930, 104)
    museum.put('balloon', 1990, 1790, 124, 'air')


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
