"""Winter outside, summer under glass: the forest has hung up its scarves, and even the snowman has come in."""
import math

from PIL import Image, ImageDraw, ImageFilter

from art import paint
from art.editable import EditablePlace
from art.grounds import clouds, hill, scatter, sky, snowfall, sparkle, trees
from art.icons import icon
from art.paint import glow, grade, mix, planks, stripes
from art.props import bowl, bush, cloth, crate, flower_bed, swing
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth
from differences import Twins, save_differences
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-018', (420, 760, 1200),
          'snowman sloth hedgehog deer parrot pineapple cactus camel scarf sledge trophy snail sunflower butterfly'),
]
JIGSAWS = [
    Jigsaw('g2-00-027', '冬天里的夏天', (600, 700, 1200)),
]
DIFFERENCES = [
    Twins('g3-00-012', '雪人的假期', (530, 1286, 1180),
          gone='shaved_ice stopwatch ladybird', other='sheep=goat popcorn=fries', colour='caterpillar=180',
          turned='thermometer=70'),
]
EYE = (1024, 640)       # where all lines of the house run together
SPAN, EAVE, FOOT, RISE = 464, 310, 340, 190  # of the far wall: half its width, and how far above and below the eye
LEAF = ('#8fdc6a', '#2f9a5a')
DEEP = ('#4fb878', '#1f6a5a')


def compose():
    house = EditablePlace(shadow='#1a3a3a', seed=181)
    winter(house)
    glass(house)
    floor(house)
    with house.floor('#b87a52'):
        jungle(house)
        pond(house)
        hothouse_bed(house)
        desert(house)
        snowman_on_holiday(house)
        cloakroom(house)
        potting_table(house)
        race(house)
        hanging(house)
    house.settle()
    corners(house)
    house.settle()
    house.light = lambda image: grade(image, sun=(1640, 330), warm='#ffcf86', warmth=0.18, bloom=0.26, bloom_colour='#ffeccc',
                                      reach=0.34, dusk=0.24, dusk_colour='#1a3a6a', dusk_from=0.5, dusk_to=1.25)
    return house


# ---- outside
def winter(house):
    sky(house, ['#7fa4e4', '#b4c0f0', '#f0cfe0', '#ffe4c4'], 780, sun=(1640, 400), size=150)
    clouds(house, [(420, 300, 260), (820, 420, 190), (1900, 220, 230)], 0.45, '#dcd4f4')
    far = hill(house, 650, 30, 0.5, 0.004, ['#c4cdf0', '#e4e4fa'])
    trees(house, far, 100, 1960, 17, 110, 0.6, kinds=('fir',), haze_colour='#dfe4fa')
    near = hill(house, 760, 18, 2, 0.005, ['#ffffff', '#dfe8fb', '#c8d8f4'])
    for name, x, size in (('church', 930, 200), ('house', 1130, 180)):
        house.put(name, x, near(x) + 14, size, 'air', haze=0.2, haze_colour='#dfe4fa', now=True)
        house.fill(ellipse(x + 10, near(x) + 18, size * 0.62, 16), ['#ffffff', '#e8eefc'])
        glow(house.image, x, near(x) - 40, 30, 30, '#ffd27a', 0.4)
    trees(house, near, 0, 640, 7, 210, 0.35, kinds=('fir',), haze_colour='#e4ecff')
    trees(house, lambda x: 850, 1480, 2040, 6, 220, 0.3, kinds=('fir',), haze_colour='#e4ecff')
    snowfall(house, 420, (2, 7), 0.85, (0, 0, 2048, 960))


# ---- the house
def at(across, up, depth):
    """A point of the house; depth 1 is the far wall, and larger comes nearer."""
    return EYE[0] + across * SPAN * depth, EYE[1] + up * depth


def arch(depth, pieces=40):
    return [at(math.cos(math.pi * k / pieces), -EAVE - RISE * math.sin(math.pi * k / pieces), depth) for k in range(pieces + 1)]


def iron(house, points, width):
    bar = line(points, width)
    house.shadow(bar, -width * 0.5, width * 0.8, width * 0.4 + 1, 0.22, '#3a4a8a')
    house.clay(bar, ['#ffffff', '#d4e4e4'], depth=max(2, width * 0.2), blur=max(2, width * 0.2), dark='#3a6a7a')


def glass(house):
    pane = polygon(arch(1) + [at(-1, FOOT, 1), at(1, FOOT, 1)])
    house.fill(pane, '#f4fff4', 0.1)
    for k in range(5):  # the sun on the glass
        x = 360 + k * 330
        house.fill(polygon([(x, -10), (x + 90, -10), (x - 420, 1000), (x - 510, 1000)]), '#ffffff', 0.13)
    # a low wall of brick, then the ribs, far ones first
    for side in (-1, 1):
        wall = polygon([at(side, FOOT - 96, 1), at(side, FOOT - 96, 2.6), at(side, FOOT + 6, 2.6), at(side, FOOT + 6, 1)])
        house.clay(wall, ['#f4c8a4', '#d08a6a'], depth=8, blur=8)
    back = polygon([at(-1, FOOT - 96, 1), at(1, FOOT - 96, 1), at(1, FOOT + 6, 1), at(-1, FOOT + 6, 1)])
    house.fill(back, planks(900, 100, '#e8b08c', 3))
    house.shade(back, depth=6, blur=6)
    for k in range(1, 8):
        angle = math.pi * k / 8
        iron(house, [at(math.cos(angle), -EAVE - RISE * math.sin(angle), 1), at(math.cos(angle), FOOT - 96, 1)], 9)
    for up in (-EAVE, -90, FOOT - 96):
        iron(house, [at(-1, up, 1), at(1, up, 1)], 13)
    for depth, width in ((1, 18), (1.28, 20), (1.68, 26), (2.2, 34)):
        iron(house, arch(depth), width)
        for side in (-1, 1):
            iron(house, [at(side, -EAVE, depth), at(side, FOOT - 100, depth)], width)
    for k in (0, 1, 2, 3, 4, 5, 6):
        angle = math.pi * k / 6
        near, far = ((math.cos(angle), -EAVE - RISE * math.sin(angle), depth) for depth in (2.7, 1))
        iron(house, [at(*far), at(*near)], 15)
    for side in (-1, 1):
        iron(house, [at(side, -90, 1), at(side, -90, 2.6)], 12)
        iron(house, [at(side, FOOT - 96, 1), at(side, FOOT - 96, 2.6)], 18)


def floor(house):
    top = EYE[1] + FOOT
    texture = Image.new('RGB', (3600, 2800), '#d99a72')
    draw = ImageDraw.Draw(texture)
    for row in range(20):
        for column in range(19):
            x, y = column * 200 - (100 if row % 2 else 0), row * 140
            tone = mix('#f0b88c', '#c8705a' if house.chance.random() < 0.5 else '#ffe0b4', house.chance.uniform(0, 0.3))
            draw.rounded_rectangle([x + 6, y + 6, x + 192, y + 132], 24, fill=tone)
    height = house.height - top
    spread = height * 1.25
    left, right = at(-1.02, FOOT, 1)[0], at(1.02, FOOT, 1)[0]
    house.lay(*paint.warped(texture.filter(ImageFilter.GaussianBlur(2)),
                            [(left, top), (right, top), (right + spread * 1.1, house.height + 6),
                             (left - spread * 1.1, house.height + 6)]))
    house.fill(blurred(rounded(500, top - 10, 1048, 40, 0), 14), house.shadow_colour, 0.4)
    # the ribs throw their shade over the warm tiles
    for k in range(5):
        x = 1500 + k * 240
        beam = polygon([(x, top), (x + 120, top), (x - 620, 2060), (x - 900, 2060)])
        house.fill(common(blurred(beam, 16), rounded(0, top + 20, 2048, 1100, 0)), '#fff0b0', 0.24)


# ---- leaves
def leaf(house, x, y, length, angle, width=0.3, bend=0.25, colours=LEAF):
    """A long leaf from its stalk at (x, y); the angle is counter-clockwise from the right, and its tip hangs down."""
    spine, way = [], math.radians(angle)
    px, py = x, y
    for k in range(13):
        spine.append((px, py))
        px, py = px + math.cos(way) * length / 12, py - math.sin(way) * length / 12
        way -= bend / 4 * (1 if math.cos(math.radians(angle)) >= 0 else -1)
    left, right = [], []
    for k, (sx, sy) in enumerate(spine):
        nx, ny = spine[min(12, k + 1)]
        bx, by = spine[max(0, k - 1)]
        away = math.hypot(nx - bx, ny - by) or 1
        half = length * width / 2 * math.sin(math.pi * min(1, 0.06 + k / 12 * 0.94)) ** 0.8
        left.append((sx - (ny - by) / away * half, sy + (nx - bx) / away * half))
        right.append((sx + (ny - by) / away * half, sy - (nx - bx) / away * half))
    shape = polygon(smooth(left + right[::-1], 4))
    house.shadow(shape, -length * 0.03, length * 0.05, length * 0.03 + 2, 0.3)
    house.clay(shape, list(colours), light='#f8ffb0', lit=0.5, dark='#0f4a5a', dim=0.45, depth=length * width * 0.13,
               blur=length * width * 0.11)
    for k in range(2, 11):
        for edge in (left, right):
            tip = edge[min(12, k + 1)]
            house.fill(line([spine[k], (spine[k][0] + (tip[0] - spine[k][0]) * 0.8, spine[k][1] + (tip[1] - spine[k][1]) * 0.8)],
                            2.5),
                       mix(colours[0], '#ffffff', 0.3), 0.35)
    house.fill(line(spine[:-1], length * 0.022 + 2, taper=0.3), mix(colours[0], '#ffffcc', 0.5), 0.85)


def banana_tree(house, x, y, height, colours=LEAF, seed=0):
    house.shadow(ellipse(x - 20, y, height * 0.16, height * 0.035), 0, 0, 8, 0.5)
    crown = y - height * 0.5
    house.clay(line([(x, y - 4), (x + height * 0.03, crown)], height * 0.085, taper=0.7), ['#c8d87a', '#8a8a4a'], depth=5, blur=5)
    for angle, size in ((168, 0.56), (12, 0.56), (146, 0.62), (36, 0.62), (112, 0.6), (70, 0.6), (190, 0.42), (-12, 0.42)):
        leaf(house, x + height * 0.03, crown, height * size, angle + house.chance.uniform(-7, 7), 0.3, 0.5, colours)


def tuft(house, x, y, size, colours=DEEP, blades=7):
    for k in range(blades):
        share = abs((k + 0.5) / blades * 2 - 1)
        order = k if k % 2 else blades - 1 - k
        angle = 20 + 140 * (order + 0.5) / blades
        leaf(house, x, y, size * (0.75 + 0.25 * (1 - share)), angle, 0.24, 0.35, colours)


def jungle(house):
    for x, y, height in ((600, 1040, 560), (1452, 1040, 590), (300, 1160, 640), (1800, 1170, 660)):
        house.draw(banana_tree, x, y, height, DEEP if x in (600, 1452) else LEAF)
    for x, y, width in ((760, 1030, 210), (930, 1020, 180), (1120, 1018, 170), (1290, 1030, 200)):
        house.draw(bush, x, y, width, width * 0.62, ('#7fd07a', '#2f8a6a'), '#ff9ab8' if x in (760, 1290) else '#ffe27a', 9)
    for x, y, size in ((470, 1110, 190), (1590, 1120, 200), (120, 1260, 240), (1960, 1270, 250)):
        house.draw(tuft, x, y, size)


# ---- groups
def pond(house):
    def basin():
        x, y = 1024, 1230
        rim = ellipse(x, y, 300, 112)
        house.shadow(moved(rim, -16, 26), 0, 0, 14, 0.45)
        house.fill(moved(rim, 0, 26), '#b08a8a')
        house.clay(rim, ['#fff4e4', '#e4c4b4'], depth=8, blur=7)
        water = ellipse(x, y, 264, 90)
        house.fill(water, ['#8fe4dc', '#3fb4c4', '#2f94b4'])
        house.fill(minus(water, moved(water, 0, 12)), '#0f4a6a', 0.5)
        sparkle(house, water, 14)
        for dx, dy, size in ((-150, 26, 44), (60, 46, 50), (176, -8, 38), (-60, -48, 34)):
            pad = minus(ellipse(x + dx, y + dy, size, size * 0.36), polygon([(x + dx, y + dy), (x + dx + size, y + dy - 12),
                                                                             (x + dx + size, y + dy + 8)]))
            house.clay(pad, ['#a4e07a', '#4fa85a'], depth=3, blur=3)
    house.at(1130, basin)
    for name, x, y, size in (('lotus', 880, 1262, 104), ('frog', 1084, 1278, 100), ('duck', 1180, 1220, 96)):
        house.put(name, x, y, size, 'float', sunk=0.1)
    house.put('fountain', 1010, 1214, 170, 'air', depth=1200)
    house.put('flamingo', 748, 1300, 210)


def hothouse_bed(house):
    house.draw(flower_bed, [(-60, 1310), (250, 1270), (540, 1290), (600, 1370), (500, 1480), (240, 1530), (-60, 1540)],
               depth=1265,
               rim='#ffe8d0')
    with house.floor('#5f3520'):
        for name, x, y, size in (('hibiscus', 120, 1360, 124), ('sunflower', 240, 1352, 200), ('peacock', 420, 1350, 200),
                                 ('tomato', 70, 1486, 104), ('aubergine', 180, 1500, 116), ('pineapple', 310, 1490, 150),
                                 ('watermelon', 450, 1450, 140)):
            house.put(name, x, y, size)


def desert(house):
    sand = [(1470, 1330), (1560, 1280), (1800, 1270), (2110, 1300), (2110, 1540), (1800, 1530), (1540, 1460)]

    def ground():
        bed = polygon(smooth(sand))
        house.fill(grown(bed, 12), '#fff0dc')
        house.fill(bed, ['#ffe4a8', '#f4bc74'])
        house.fill(minus(bed, moved(bed, -4, 8)), '#a8683a', 0.45)
        scatter(house, bed, 110, ['#e0a05c', '#fff4d4'], (3, 8))
    house.at(1265, ground)
    with house.floor('#e8b070'):
        for name, x, y, size in (('cactus', 1630, 1360, 200), ('camel', 1800, 1380, 200), ('rock', 1950, 1360, 110),
                                 ('lizard', 1720, 1450, 110),
                                 ('stone_head', 1960, 1490, 150)):
            house.put(name, x, y, size)


def snowman_on_holiday(house):
    """He knew that this would happen."""
    x, y = 1300, 1560

    def puddle():
        shape = polygon(smooth([(x - 190, y + 4), (x - 120, y - 34), (x + 20, y - 44), (x + 170, y - 26), (x + 210, y + 14),
                                (x + 90, y + 40),
                                (x - 60, y + 34)]))
        house.fill(grown(shape, 5), '#a8684a', 0.5)
        house.fill(shape, ['#e4fbff', '#9fdcf0'])
        house.fill(minus(shape, moved(shape, 4, -6)), '#ffffff', 0.7)
    house.at(1500, puddle)
    house.put('snowman', x, y, 230)
    house.put('ice', x + 130, y + 6, 92)
    house.put('shaved_ice', x - 140, y + 10, 110)
    house.put('thermometer', x + 236, y - 10, 124)
    house.put('deer', 1030, 1490, 220)
    house.draw(cloth, [(640, 1470), (890, 1470), (900, 1620), (590, 1620)],
               stripes(400, 600, ['#4fb8d8', '#fff8ea', '#ffd257', '#fff8ea'], 12), 5,
               '#2a7a9a', depth=1465)
    with house.floor('#8ac4d0'):
        house.put('sheep', 730, 1572, 176)
        house.put('juice', 860, 1600, 104)
    house.put('sunglasses', 1010, 1610, 116, 'lie')


def cloakroom(house):
    """Whoever comes in leaves the winter here."""
    x, y = 300, 1800

    def rack():
        house.shadow(ellipse(x - 30, y, 240, 26), 0, 0, 10, 0.5)
        for post in (x - 220, x + 206):
            house.clay(rounded(post, y - 300, 18, 300, 8), ['#ffd8a4', '#a8683a'], depth=4, blur=4)
        house.clay(rounded(x - 240, y - 300, 484, 26, 12), ['#ffe0b0', '#b8733f'], depth=5, blur=5)
        for k in range(4):
            house.clay(ellipse(x - 160 + k * 108, y - 276, 11), ['#ffe59a', '#d9912e'])
    house.at(y, rack)
    for name, dx, size in (('coat', -160, 176), ('scarf', -48, 130), ('cap', 58, 110), ('gloves', 164, 118)):
        house.put(name, x + dx, y - 280 + icon(name, size).height, size, 'hang', depth=y + 1)
    house.put('hiking_boot', x - 130, y + 20, 124, depth=y + 21)
    house.put('boot', x, y + 16, 116, depth=y + 20)
    house.put('sledge', x + 160, y + 56, 190)
    house.put('skis', x - 210, y + 90, 170)


def potting_table(house):
    x, y = 1720, 1900

    def table():
        house.shadow(ellipse(x - 40, y, 330, 34), 0, 0, 14, 0.5)
        for side in (-1, 1):
            house.clay(rounded(x + side * 270 - 22, y - 170, 44, 172, 10), ['#8fc4b4', '#4f8a84'], depth=6, blur=6)
        house.clay(rounded(x - 290, y - 70, 580, 24, 8), ['#a8dccb', '#5f9a90'], depth=4, blur=4)
        boards, px, py = paint.warped(planks(900, 260, '#f0b880', 5, seed=6),
                                      [(x - 290, y - 290), (x + 290, y - 290), (x + 340, y - 176), (x - 340, y - 176)])
        house.lay(boards, px, py)
        edge = rounded(x - 346, y - 184, 692, 34, 12)
        house.shadow(edge, 0, 12, 8, 0.45)
        house.clay(edge, ['#ffdca8', '#c98450'], depth=4, blur=4)
    house.at(y, table)
    with house.floor('#c98450'):
        for name, dx, dy, size in (('pot_plant', -250, -238, 150), ('teapot', -110, -226, 140), ('seedling', 20, -236, 116),
                                   ('tulip', 130, -240, 146),
                                   ('radio', 262, -226, 130), ('scissors', -190, -186, 96), ('honey', 60, -184, 104),
                                   ('lemon', 190, -188, 84)):
            house.put(name, x + dx, y + dy, size, 'shelf', depth=y + 2 + dy / 1000)
        house.draw(bowl, x + 110, y - 4, 190, [('potato', -44, 14, 76, 0), ('onion', 40, 14, 76, 0)], ('#ffb88a', '#e07a52'),
                   depth=y + 3)
    house.put('hedgehog', x - 150, y - 4, 116, depth=y + 4)


def race(house):
    """Three starters; nobody knows since when."""
    house.draw(cloth, [(700, 1716), (1240, 1716), (1290, 1870), (640, 1870)],
               stripes(900, 400, ['#ff9a84', '#fff2dc'], 3, upright=False), 5, '#b8604a',
               depth=1700)
    with house.floor('#e8a890'):
        house.put('snail', 1010, 1768, 124)
        house.put('caterpillar', 860, 1810, 124)
        house.put('turtle', 1080, 1852, 132)
    house.put('trophy', 610, 1760, 128)
    house.put('ladybird', 1290, 1760, 84)
    house.draw(crate, 1240, 2036, 290, 112, [('mango', -92, 16, 98, 0), ('banana', 0, 10, 108, 0), ('coconut', 90, 18, 94, 0)])
    house.put('rabbit', 620, 1960, 156, flip=True)
    house.put('stopwatch', 770, 1990, 100)
    house.put('hatching_chick', 880, 1990, 116)
    house.put('popcorn', 1000, 2010, 118)


def hanging(house):
    """From the ribs of the roof."""
    for x, y, size, blossom in ((560, 470, 190, '#ff7fa0'), (1430, 440, 190, '#ffd257')):
        def basket(x=x, y=y, size=size, blossom=blossom):
            house.string([(x, -10), (x, y - 230)], 6, '#a8683a')
            for dx in (-0.4, 0, 0.4):
                house.string([(x, y - 230), (x + dx * size, y - 30)], 4, '#a8683a')
            bush(house, x, y, size, size * 0.66, ('#a4e07a', '#3f9a5f'), blossom, 14, 11, grounded=False)
            pot = polygon(smooth([(x - size * 0.44, y - 34), (x - size * 0.34, y + 30), (x - size * 0.14, y + 56),
                                  (x + size * 0.14, y + 56),
                                  (x + size * 0.34, y + 30), (x + size * 0.44, y - 34), (x, y - 22)], 6))
            house.clay(pot, ['#ffb88a', '#d0704a'], depth=8, blur=8)
        house.at(1100, basket)
    house.draw(swing, 800, 628, 110, -20, depth=1699)
    house.put('parrot', 800, 634, 160, 'air', depth=1700)
    for x in (922, 1078):
        house.at(1699, lambda x=x: house.string([(x, -10), (x, 250)], 6, '#c9a06a'))
    house.put('sloth', 1000, 420, 200, 'air', depth=1700)
    house.put('butterfly', 1230, 620, 112, 'air', depth=1700)


def corners(house):
    """Leaves so near that they frame the picture."""
    for x, y, length, angle in ((-30, 2080, 420, 62), (-40, 2060, 400, 28), (40, 2100, 360, 84), (2090, 2090, 430, 118),
                                (2090, 2060, 380, 152),
                                (2000, 2110, 340, 98)):
        leaf(house, x, y, length, angle, 0.34, 0.3, ('#3fa870', '#0f4a4a'))


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=86)
    save_jigsaws(out, place.finished, JIGSAWS)
    save_differences(out, place, DIFFERENCES)
