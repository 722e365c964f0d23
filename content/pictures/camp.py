"""An evening at the forest lake: the fire burns, the fish bite, and the forest is curious about supper."""
from art.editable import EditablePlace
from art.grounds import clouds, footpath, hill, meadow, sky, trees, water
from art.paint import grade, mix, planks, stripes
from art.props import bush, campfire, cloth, crate, plate, shine, street_lamp, washing_line
from art.shapes import ellipse, grown, polygon, rounded
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save
from pictures._light import lamp, lit, shaft

LEVELS = [
    Level('g1-00-009', (520, 1180, 1080),
          'fire telescope fishing_rod crescent kick_scooter rabbit teapot beaver hiking_boot rope ufo'),
    Level('g1-00-034', (1180, 860, 868),
          'map sailing_boat goose skateboard swan teddy corn mushroom lifebelt compass trainer mouse '
                                         'fish chocolate duck blueberries maple_leaf lotus apple yoyo volleyball cookie'),
]
JIGSAWS = [
    Jigsaw('g2-00-032', '湖畔营地', (320, 736, 1280)),
]
DIFFERENCES = [
    Twins('g3-00-015', '黄昏的营地', (400, 760, 1400),
          gone='lotus volleyball', other='beaver=otter', colour='butterfly=170 suitcase=130',
          mirrored='goose', turned='skateboard=70', shifted='canoe=70,10'),
]
GROUND = '#3f6a3a'

FLAMES = [shaft([(-400, -400), (2448, -400), (2448, 1000), (-400, 1000)], 1, '#e4e4e4', 90),  # the evening sky and the lake below it
          lamp(960, 1640, 1250), lamp(620, 1200, 420), lamp(1700, 1170, 520), lamp(290, 1440, 560)]


def compose():
    camp = EditablePlace(shadow='#1c2f4a', seed=91)
    evening(camp)
    lake = water(camp, [(-60, 880), (300, 830), (760, 820), (1200, 836), (1480, 900), (1440, 1010), (1180, 1090), (760, 1130),
                        (300, 1120), (-60, 1090)],
                 ((0, '#ffd9b0'), (0.3, '#f0a8a0'), (0.6, '#8a8ad0'), (1, '#3f6ab0')), ('#e8c890', '#b08a5a'), glints=80)
    path = footpath(camp, [(2110, 890), (1960, 930), (1800, 1010), (1640, 1180), (1520, 1400), (1400, 1660), (1330, 2090)], 16,
                    0.055, 850, ('#e8c898', '#d0a878', '#a88050'), '#8a6440', 500)
    meadow(camp, 800, bare=[grown(lake, 16), grown(path, 8)], light='#c8d870', dark='#2a6a4a')
    on_the_lake(camp)
    with camp.floor(GROUND):
        pier(camp)
        tents(camp)
        van(camp)
        around_the_fire(camp)
        supper(camp)
        forest_edge(camp)
        gear(camp)
    camp.settle()
    camp.light = lambda image: grade(lit(image, '#bcb4e6', FLAMES), sun=(1100, 620), warm='#ffb070', warmth=0.22, bloom=0.24, bloom_colour='#ffd8a8',
                                     reach=0.3,
                                     dusk=0.34, dusk_colour='#1a1f6a', dusk_from=0.35, dusk_to=1.0)
    return camp


# ---- sky, mountains, forest
def evening(camp):
    sky(camp, ['#3f4fa8', '#8a78c8', '#f0a0a8', '#ffcf90', '#ffe6b0'], 800, sun=(1100, 640), size=170)
    for _ in range(60):
        camp.fill(ellipse(camp.chance.uniform(0, 2048), camp.chance.uniform(0, 300), camp.chance.uniform(1.5, 4)), '#fff6d8',
                  0.75)
    camp.put('crescent', 300, 290, 130, 'air')
    clouds(camp, [(620, 330, 240), (1460, 260, 220), (1850, 400, 260), (1300, 470, 170)], 0.3, '#ffc0b8')
    hill(camp, 640, 70, 0.5, 0.0045, ['#8a7ab8', '#a08ac0'])
    far = hill(camp, 720, 40, 2.2, 0.005, [(0, '#5f7a90'), (0.08, '#5f9060'), (1, '#5f9060')])
    for row, haze in ((0, 0.46), (34, 0.38), (70, 0.3), (106, 0.24)):  # the forest comes down to the meadow
        trees(camp, lambda x, row=row: far(x) + row, 0, 2048, 40 - row // 12, 100 + row * 0.3, haze, kinds=('fir',), haze_colour='#8a80b0')
    near = hill(camp, 790, 18, 1.2, 0.004, [(0, '#8fb060'), (0.2, '#6a9a4c'), (1, '#3f7a3f')])
    trees(camp, near, 1440, 2048, 9, 190, 0.16, kinds=('fir',), haze_colour='#6a70a0')
    camp.put('bat', 860, 300, 100, 'air')
    camp.put('eagle', 1640, 560, 100, 'air')
    camp.settle()


def on_the_lake(camp):
    for name, x, y, size, sunk, flip in (('canoe', 560, 950, 190, 0.34, False), ('duck', 880, 900, 88, 0.12, False),
                                         ('swan', 1080, 950, 120, 0.12, True),
                                         ('sailing_boat', 290, 890, 130, 0.2, False), ('frog', 1240, 980, 80, 0.1, False),
                                         ('lotus', 1340, 930, 84, 0.1, False),
                                         ('fish', 760, 1060, 92, 0.25, False), ('beaver', 960, 1060, 118, 0.2, False)):
        camp.put(name, x, y, size, 'float', sunk=sunk, flip=flip)


def pier(camp):
    def boards(camp, x, y):
        for px in (x - 96, x + 96):
            for py in (y - 210, y - 110, y):
                camp.clay(rounded(px - 11, py - 26, 22, 62, 8), ['#a8744a', '#5f3a28'])
        shape = cloth(camp, [(x - 84, y - 240), (x + 84, y - 240), (x + 124, y), (x - 124, y)], planks(240, 500, '#d09a60', 11),
                      10, '#6b4228')
        return shape
    camp.draw(boards, 330, 1230, depth=1090)
    camp.put('fishing_rod', 420, 1106, 170, depth=1231)
    camp.put('cat', 292, 1124, 140, depth=1232)
    camp.put('bucket', 260, 1212, 104, depth=1233)


# ---- the camp
def tent(camp, x, y, width, colour, light='#fff3dc'):
    height = width * 0.72
    camp.shadow(ellipse(x - width * 0.12, y, width * 0.58, width * 0.07), 0, 0, 14, 0.5)
    back = polygon([(x - width * 0.16, y - height), (x + width * 0.26, y - height * 0.94), (x + width * 0.56, y - 8),
                    (x - width * 0.5, y)])
    camp.clay(back, [mix(colour, '#ffffff', 0.1), mix(colour, '#2a1a5a', 0.25)], depth=14, blur=14)
    front = polygon([(x - width * 0.16, y - height), (x + width * 0.2, y + 4), (x - width * 0.52, y + 4)])
    camp.clay(front, [mix(colour, '#ffffff', 0.35), colour], depth=12, blur=12)
    opening = polygon([(x - width * 0.16, y - height * 0.78), (x + width * 0.05, y + 4), (x - width * 0.37, y + 4)])
    camp.fill(opening, ['#ffcf6a', '#ffe9a8'])
    shine(camp, x - width * 0.16, y - height * 0.2, width * 0.12, width * 0.12, '#ffe08a', 0.7)
    for side in (-1, 1):
        flap = polygon([(x - width * 0.16, y - height * 0.8), (x - width * 0.16 + side * width * 0.21, y + 4),
                        (x - width * 0.16 + side * width * 0.12, y + 4)])
        camp.clay(flap, [light, mix(light, colour, 0.4)], depth=5, blur=5)
    camp.string([(x + width * 0.26, y - height * 0.94), (x + width * 0.72, y + 4)], 4, '#fff3dc')
    camp.string([(x - width * 0.16, y - height), (x - width * 0.68, y + 10)], 4, '#fff3dc')


def tents(camp):
    camp.draw(tent, 1720, 1250, 430, '#ff8a5e')
    camp.put('teddy', 1650, 1262, 116, depth=1251)
    camp.draw(tent, 330, 1560, 470, '#4fa8d8')
    camp.put('rabbit', 250, 1572, 130, depth=1561)
    camp.put('hiking_boot', 560, 1590, 116)
    camp.put('school_bag', 80, 1600, 170)
    camp.draw(street_lamp, 620, 1400, 250, lit=0.8)


def van(camp):
    camp.put('minibus', 1180, 1290, 300, extra=True)
    camp.put('bicycle', 1380, 1330, 190)
    camp.put('suitcase', 1010, 1310, 124)
    camp.draw(washing_line, 640, 960, 1420, 190, [('t_shirt', 100), ('socks', 90), ('shorts', 96)])
    camp.put('goose', 760, 1210, 130)
    camp.put('chick', 860, 1216, 64)
    camp.put('turtle', 946, 1206, 84)
    camp.put('skateboard', 1392, 1486, 128)
    camp.put('chair', 1040, 1460, 150)
    camp.put('newspaper', 1040, 1396, 80, 'shelf', depth=1461)


def around_the_fire(camp):
    camp.draw(campfire, 960, 1660, 240)
    for name, x, y, size, flip in (('dog', 700, 1680, 180, True), ('guitar', 1190, 1640, 210, False),
                                   ('banjo', 450, 1730, 124, False), ('long_drum', 1110, 1560, 124, False)):
        camp.put(name, x, y, size, flip=flip)
    camp.put('log', 620, 1800, 160)
    camp.put('cookie', 620, 1674, 78, 'shelf', depth=1801)
    camp.put('log', 1260, 1790, 160, extra=True, flip=True)
    camp.put('coffee', 1262, 1660, 96, 'shelf', depth=1791)


def supper(camp):
    corners = [(700, 1800), (1160, 1800), (1210, 1960), (650, 1960)]
    camp.draw(cloth, corners, stripes(900, 400, ['#ffcf5e', '#fff3dc', '#e8705a'], 12), 6, '#8a4a3a', depth=1799)
    with camp.floor('#a8704a'):
        camp.put('hot_dog', 770, 1862, 112)
        camp.draw(plate, 910, 1850, 150)
        camp.put('corn', 910, 1866, 116)
        camp.put('teapot', 1060, 1868, 124)
        camp.put('chocolate', 720, 1946, 92)
        camp.put('dango', 860, 1954, 98)
        camp.put('apple', 990, 1944, 82)
        camp.put('cheese', 1120, 1950, 104)
    camp.put('mouse', 1240, 1960, 100)
    camp.put('ant', 560, 1900, 64)


def forest_edge(camp):
    for x, y, size in ((1960, 1500, 420), (1800, 1420, 340), (40, 1420, 330)):
        camp.put('fir', x, y, size, extra=True)
    camp.put('owl', 1850, 1130, 100, 'air', depth=1501)
    camp.put('deer', 1640, 1500, 210, flip=True)
    camp.put('squirrel', 1960, 1590, 124)
    # supper smells good: three faces in the bushes
    camp.put('bear', 1760, 1770, 150, depth=1800)
    camp.put('raccoon', 1960, 1786, 130, depth=1800)
    camp.draw(bush, 1780, 1870, 300, 150, ('#6fb04a', '#2f7a48'), fruit='#ff5d6c')
    camp.draw(bush, 1990, 1880, 240, 130, ('#6fb04a', '#2f7a48'))
    camp.put('fox', 120, 1812, 130, depth=1840)
    camp.draw(bush, 90, 1900, 280, 140, ('#6fb04a', '#2f7a48'), fruit='#ffd23f')
    camp.put('mushroom', 1540, 1820, 112)
    camp.put('hedgehog', 1600, 1930, 116)


def gear(camp):
    camp.put('telescope', 1500, 1640, 190)
    camp.put('map', 290, 1960, 142, 'lie')
    camp.put('compass', 430, 1930, 104, 'lie')
    camp.put('torch', 200, 2020, 116, 'lie')
    camp.put('rope', 380, 2030, 110, 'lie')
    camp.draw(crate, 560, 2030, 210, 96, [('carrot', -56, 14, 96, 0), ('potato', 14, 16, 74, 0), ('tomato', 66, 18, 72, 0)])
    camp.put('camera', 760, 2030, 108)
    camp.put('radio', 900, 2036, 116)
    camp.put('hat', 1040, 2030, 122, 'lie')
    camp.put('snail', 1180, 2036, 84)
    camp.put('frisbee', 1480, 1990, 92, 'lie')
    camp.put('football', 1620, 2030, 104)
    camp.put('feather', 1780, 1980, 92, 'lie')
    camp.put('yoyo', 1890, 2020, 80, 'lie')
    camp.put('ladybird', 1980, 1960, 64, 'lie')
    camp.put('snorkel', 480, 1270, 104, 'lie')
    camp.put('lifebelt', 150, 1210, 104)
    camp.put('butterfly', 1480, 1260, 84, 'air')
    camp.put('caterpillar', 1690, 1950, 80)
    camp.put('maple_leaf', 1890, 1690, 84, 'lie')
    camp.put('blueberries', 1330, 1890, 84)
    camp.put('ufo', 1640, 150, 110, 'air')
    camp.put('trainer', 330, 1690, 104)
    camp.put('red_bird', 620, 1158, 72, 'shelf', depth=1401)
    camp.put('grasshopper', 470, 1820, 84)
    camp.put('volleyball', 880, 1490, 80)
    camp.put('kick_scooter', 1500, 1140, 130)


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
