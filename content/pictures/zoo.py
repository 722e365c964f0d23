"""Feeding time at the zoo: the keeper brings fish, the dove is after a doughnut, and the monkey unpacks a visitor's bag."""
from art.company import fellow
from art.grounds import clouds, dapples, footpath, hill, meadow, scatter, sky, trees, water
from art.paint import grade, mix, planks, text
from art.place import Place
from art.props import bench, bunting, bush, crate, crown, fence, stall, street_lamp
from art.shapes import blob, blurred, ellipse, grown, line, minus, polygon, rounded, smooth, union
from levels import NEW, REWARD, Level, riddles, save

LEVELS = [
    Level('g1-01-003', (0, 520, 1000), 'giraffe zebra monkey flamingo soft_ice camera kite panda tractor football '
                                       'parrot turtle', REWARD),
    Level('g1-02-001', (1040, 640, 1008), 'elephant penguin lion peacock balloon popcorn banana seal school_bag rabbit', NEW),
    Level('g1-02-005', (0, 1180, 1080), 'sloth koala hippo crocodile llama hedgehog carrot ticket map juice butterfly '
                                        'sunglasses snail broom cap lollipop lizard bee', NEW),
    riddles('g1-09-001', (520, 380, 1000),
            ('脖子长长像吊车，\n树梢嫩叶当早餐', 'giraffe'),
            ('耳朵像蒲扇，鼻子会洗澡', 'elephant'),
            ('三位朋友只穿黑白衣：\n吃竹的、赛跑的、溜冰的', 'panda zebra penguin')),
    riddles('g1-09-005', (1000, 1200, 1048),
            ('身后一把大花扇，\n高兴了才给你看', 'peacock'),
            ('两位慢性子，\n出门都背着自己的房子', 'turtle snail'),
            ('肚子有口袋，不装钱财装宝宝', 'kangaroo'),
            ('一根线儿牵在手：\n一个乘风飞，一个肚里全是气', 'kite balloon'),
            ('一只眼睛眨一眨，\n就把笑脸留下啦', 'camera')),
]
GRASS = '#4f9a44'
WOOD = ['#e9b27a', '#a8683f']


def compose():
    zoo = Place(seed=151)
    distance(zoo)
    savannah = yard(zoo, [(-80, 760), (300, 720), (700, 740), (830, 900), (760, 1130), (360, 1190), (-80, 1150)],
                    ['#f8e4a0', '#ecc478'])
    path = footpath(zoo, [(1024, 690), (1010, 860), (980, 1100), (1040, 1400), (1010, 1700), (1030, 2090)], 44, 0.075, 690)
    pool = water(zoo, [(1290, 1130), (1520, 1060), (1860, 1050), (2110, 1100), (2110, 1330), (1760, 1380), (1380, 1340)],
                 shore=('#ffffff', '#cfe4f4'))
    pond = water(zoo, [(-80, 1340), (240, 1290), (600, 1310), (760, 1420), (620, 1560), (240, 1590), (-80, 1560)])
    meadow(zoo, 680, bare=[grown(area, 14) for area in (savannah, path, pool, pond)], blades=1700, flowers=150)
    shade_of_the_tree(zoo)
    with zoo.floor(GRASS):
        gate(zoo, 1024, 730)
        big_tree(zoo)
        plains(zoo)
        ice_pool(zoo)
        lily_pond(zoo)
        petting_corner(zoo)
        keeper(zoo)
        unpacked_bag(zoo)
        visitors(zoo)
    zoo.settle()
    zoo.light = lambda image: grade(image, sun=(1300, 110))
    return zoo


def distance(zoo):
    sky(zoo, ['#6fc4f4', '#b8e8fc', '#f0fcf0'], 700, sun=(1300, 120), size=160)
    clouds(zoo, [(200, 170, 230), (760, 250, 200), (1060, 110, 140)])
    hill(zoo, 530, 50, 0.8, 0.004, ['#a8dcc8', '#b8e4c0'])
    zoo.put('ferris_wheel', 680, 570, 250, 'air', haze=0.22, now=True)
    zoo.put('circus', 130, 550, 140, 'air', haze=0.2, now=True)
    trees(zoo, hill(zoo, 610, 20, 2.4, 0.005, ['#9fd888', '#8fcc78']), 0, 2048, 24, 100, 0.26, kinds=('tree', 'tree', 'palm'))
    hill(zoo, 680, 10, 1.2, 0.004, [(0, '#a8dc6c'), (0.3, '#86c858'), (1, '#5fae4a')])
    zoo.string(smooth([(429, 236), (500, 380), (610, 470)], closed=False), 3)
    for name, x, y, size in (('kite', 420, 260, 140), ('small_plane', 640, 170, 110), ('parachute', 1470, 190, 110), ('eagle', 990, 300, 100)):
        zoo.put(name, x, y, size, 'air', now=True)


def yard(zoo, outline, colours):
    ground = blob(outline)
    zoo.fill(grown(ground, 8), mix(colours[1], GRASS, 0.4))
    zoo.fill(ground, colours)
    scatter(zoo, ground, 260, [mix(colours[1], '#a8683f', 0.3), '#fff6d0'], (3, 10))
    return ground


def rails(zoo, points, height=76):
    """A fence of logs along the points."""
    for up in (0.36, 0.76):
        zoo.clay(line([(x, y - height * up) for x, y in points], 13), WOOD, depth=3, blur=3)
    for x, y in points:
        zoo.shadow(ellipse(x - 10, y, 22, 6), 0, 0, 3, 0.5)
        zoo.clay(rounded(x - 10, y - height, 20, height, 9), WOOD, depth=4, blur=4)


def signpost(zoo, x, y, words):
    zoo.clay(rounded(x - 8, y - 110, 16, 110, 6), WOOD, depth=3, blur=3)
    plank = rounded(x - 84, y - 150, 168, 66, 18)
    zoo.shadow(plank, -5, 7, 5, 0.35)
    zoo.clay(plank, ['#fff6e2', '#f0cc98'], depth=5, blur=5)
    text(zoo.image, x, y - 118, words, 44, '#8a4a2a')


def rock(zoo, x, y, width, height, colours=('#e0d0c0', '#a08c88')):
    zoo.shadow(ellipse(x - 16, y, width * 0.56, 16), 0, 0, 10, 0.45)
    outline = [(-0.5, 0.08), (-0.42, 0.8), (-0.1, 1), (0.34, 0.96), (0.5, 0.1), (0, -0.05)]
    zoo.clay(blob([(x + dx * width, y - up * height) for dx, up in outline]), list(colours))


def gate(zoo, x, y):
    def arch(zoo, x, y):
        for side in (-1, 1):
            zoo.clay(rounded(x + side * 170 - 30, y - 250, 60, 250, 12), ['#fff0d0', '#dca870'], depth=8, blur=8)
        bow = line(smooth([(x - 200, y - 240), (x, y - 300), (x + 200, y - 240)], closed=False), 104)
        zoo.shadow(bow, -8, 12, 9, 0.3)
        zoo.clay(bow, ['#ff9a78', '#e8563c'], depth=10, blur=10)
        for k, letter in enumerate('动物园'):
            text(zoo.image, x + (k - 1) * 104, y - 302 + abs(k - 1) * 20, letter, 80, '#fff8e0', outline=5, outline_colour='#b93a26')
        bunting(zoo, x - 140, y - 190, x + 140, y - 190, 20, 6, 34)
    zoo.draw(arch, x, y)
    zoo.put('red_bird', x + 150, y - 316, 72, 'air', depth=y + 1)
    zoo.put('bus', x, y - 20, 150, haze=0.1)
    for side in (-1, 1):
        zoo.draw(bush, x + side * 240, y + 14, 150, 90, fruit='#ffd0e0')


def shade_of_the_tree(zoo):
    outline = [(1290, 930), (1480, 850), (1800, 830), (2140, 870), (2140, 1000), (1800, 1040), (1450, 1020)]
    zoo.fill(blurred(polygon(smooth(outline)), 26), '#12463A', 0.36)
    dapples(zoo, outline, 0.16, '#12463A')


def big_tree(zoo):
    def tree(zoo, x, y):
        zoo.shadow(ellipse(x - 120, y, 280, 40), 0, 0, 20, 0.35)
        wood = union(line(smooth([(x, y - 30), (x - 10, y - 300), (x + 20, y - 600)], closed=False), 110, taper=0.6),
                     line(smooth([(x, y - 330), (x - 170, y - 400), (x - 420, y - 410)], closed=False), 46, taper=0.5),
                     line([(x, y - 260), (x + 240, y - 340)], 44, taper=0.6))
        zoo.clay(wood, ['#c08a58', '#85512f'], depth=12, blur=12)
        crown(zoo, blob([(1560, 330), (1620, 140), (1820, 60), (2060, 90), (2080, 330), (1820, 370)]), lobes=34, leaves=420)
        for left, top in ((1630, 306), (1880, 276)):
            twig = line([(left, top), (left + 60, top - 8), (left + 140, top + 4)], 16, taper=0.5)
            zoo.clay(twig, ['#c08a58', '#85512f'], depth=3, blur=3)
    zoo.draw(tree, 1830, 930)
    for name, x, y, size in (('squirrel', 1490, 520, 124), ('sloth', 1660, 668, 150), ('parrot', 1700, 300, 124),
                             ('owl', 1940, 270, 100)):
        zoo.put(name, x, y, size, 'air', depth=931)
    zoo.draw(fellow, 1965, 618, 150, 'koala', '#a8a8b4', '#d8d8e4', depth=931)
    for x, height in ((1330, 250), (1370, 300), (1410, 220)):
        zoo.draw(bamboo, x, 880, height)
    zoo.put('panda', 1480, 872, 130, depth=900)
    zoo.draw(bush, 1480, 938, 210, 84)
    zoo.put('kangaroo', 1670, 990, 180)
    zoo.put('tiger', 1950, 1010, 180)
    zoo.put('peacock', 1230, 1030, 190)


def bamboo(zoo, x, y, height):
    zoo.shadow(rounded(x - 10, y - height, 20, height, 6), -5, 3, 3, 0.4)
    for k in range(int(height / 50)):
        zoo.clay(rounded(x - 10, y - 50 * (k + 1), 20, 48, 6), ['#e0f090', '#3f9048'], depth=3, blur=3)
        side = 1 if (k + x // 10) % 2 else -1
        leaf = [(x, y - 50 * k - 46), (x + side * 20, y - 50 * k - 66), (x + side * 54, y - 50 * k - 62), (x + side * 24, y - 50 * k - 48)]
        zoo.clay(polygon(smooth(leaf)), ['#8fd868', '#3f9a44'], depth=2, blur=2)


def plains(zoo):
    with zoo.floor('#d0a860'):
        zoo.put('tree', 130, 800, 270, extra=True)
        zoo.put('giraffe', 330, 880, 330)
        zoo.draw(rock, 640, 846, 250, 84)
        zoo.draw(fellow, 640, 800, 220, 'lion', '#f0a23c', '#f8c878', depth=859)
        zoo.put('meat', 770, 900, 76, 'lie')
        zoo.put('elephant', 590, 1090, 270)
        zoo.put('zebra', 120, 1080, 190, flip=True)
        zoo.put('rhino', 330, 1110, 160)
        zoo.put('watermelon', 770, 1010, 76)
        zoo.put('lizard', 260, 954, 88, 'lie')
    zoo.at(1200, lambda: rails(zoo, [(-20, 1176), (110, 1196), (240, 1206), (370, 1208), (500, 1200), (630, 1184), (750, 1150),
                                     (826, 1070)]))
    zoo.draw(signpost, 200, 1276, '大草原')


def ice_pool(zoo):
    def floe(zoo, x, y):
        for dx, dy, width in ((0, 0, 210), (50, -56, 130)):
            zoo.clay(union(ellipse(x + dx, y + dy, width, 40), rounded(x + dx - width, y + dy - 44, width * 2, 44, 0)),
                     ['#d8f0ff', '#8fc4ec'], depth=6, blur=6)
            zoo.clay(ellipse(x + dx, y + dy - 44, width, 40), ['#ffffff', '#e4f4ff'], depth=5, blur=5, dim=0.1)
    zoo.draw(floe, 1800, 1250)
    with zoo.floor('#a8d0f0'):
        for name, x, y, size in (('penguin', 1660, 1216, 140), ('ice', 1776, 1176, 84)):
            zoo.put(name, x, y, size, depth=1251)
        zoo.draw(fellow, 1900, 1214, 200, 'polar_bear', '#e8ecf8', '#ffffff', depth=1251)
    for name, x, y, size in (('seal', 1450, 1250, 150), ('volleyball', 1400, 1150, 68), ('otter', 1620, 1346, 112),
                             ('fish', 1900, 1340, 80)):
        zoo.put(name, x, y, size, 'float')
    zoo.draw(signpost, 1460, 1476, '极地馆')


def lily_pond(zoo):
    for name, x, y, size, sunk in (('hippo', 140, 1440, 220, 0.24), ('flamingo', 400, 1420, 200, 0.06), ('swan', 570, 1410, 124, 0.1),
                                   ('crocodile', 345, 1540, 250, 0.54), ('lotus', 670, 1470, 76, 0.1), ('frog', 530, 1530, 76, 0.1),
                                   ('duck', 90, 1546, 92, 0.1)):
        zoo.put(name, x, y, size, 'float', sunk=sunk, turn=180 if name == 'crocodile' else 0)
    zoo.put('turtle', 770, 1590, 112)
    zoo.draw(bush, 830, 1330, 170, 84, fruit='#ffffff')
    zoo.put('caterpillar', 860, 1290, 72, 'air', depth=1331)
    zoo.put('butterfly', 760, 1270, 88, 'air', depth=1331)


def petting_corner(zoo):
    def hutch(zoo, x, y):
        zoo.shadow(ellipse(x - 24, y, 150, 18), 0, 0, 10, 0.5)
        wall = polygon([(x - 110, y), (x - 110, y - 140), (x, y - 220), (x + 110, y - 140), (x + 110, y)])
        zoo.fill(wall, planks(220, 220, '#f0b878', 6, upright=True))
        zoo.shade(wall)
        zoo.fill(minus(rounded(x - 62, y - 130, 124, 200, 60), rounded(x - 70, y, 140, 90, 0)), ['#4a2622', '#8a5540'])
        zoo.clay(line([(x - 134, y - 130), (x, y - 230), (x + 134, y - 130)], 34), ['#ff8a70', '#d8432f'], depth=6, blur=6)
    zoo.draw(hutch, 150, 1850)
    zoo.put('rabbit', 150, 1856, 112, depth=1851)
    for name, x, y, size, flip in (('llama', 400, 1810, 210, False), ('sheep', 600, 1780, 160, False), ('goat', 560, 1930, 150, False),
                                   ('chick', 300, 1920, 68, True), ('hedgehog', 400, 1930, 88, False), ('cockerel', 750, 1860, 124, False)):
        zoo.put(name, x, y, size, flip=flip)
    zoo.draw(fence, 330, 2046, 700, 96, 15)
    zoo.draw(crate, 770, 2040, 200, 90, [('carrot', -50, 14, 100, 0), ('greens', 44, 18, 96, 0)])
    zoo.put('snail', 70, 1954, 84, 'air', depth=2047)
    zoo.put('bee', 700, 1684, 84, 'air')


def keeper(zoo):
    """His things stand between the tractor and the pool: it is time for fish."""
    zoo.put('tractor', 1010, 1250, 200)
    zoo.put('broom', 1204, 1300, 150)
    for x, y, turn in ((1190, 1374, 70), (1246, 1380, 110)):
        zoo.put('tropical_fish', x, y, 76, 'air', turn=turn, depth=1449, extra=True)
    zoo.put('bucket', 1220, 1450, 124)
    zoo.put('lifebelt', 1344, 1466, 104)


def unpacked_bag(zoo):
    """A visitor's bag lies open at the bench, and the monkey tries on what was in it."""
    zoo.draw(bench, 1370, 1800, 340)
    zoo.put('monkey', 1330, 1736, 160, 'shelf', depth=1801)
    zoo.put('hat', 1290, 1612, 90, 'air', depth=1802)
    zoo.put('banana', 1470, 1732, 84, 'shelf', depth=1801)
    for name, x, y, size, turn in (('school_bag', 1580, 1930, 140, 70), ('camera', 1440, 1890, 108, 0), ('sunglasses', 1270, 1876, 104, 0),
                                   ('cap', 1222, 1996, 104, 0), ('map', 1380, 2010, 132, 0), ('ticket', 1530, 2004, 96, 0)):
        zoo.put(name, x, y, size, 'lie', turn=turn)


def visitors(zoo):
    zoo.put('dog', 960, 1560, 160, flip=True)
    zoo.put('football', 1090, 1570, 88)
    scatter(zoo, ellipse(1040, 1806, 100, 24), 26, ['#8a4a2a', '#b9784a', '#ff9ac0'], (5, 9), 1)
    zoo.put('doughnut', 1000, 1800, 96)
    zoo.put('dove', 1110, 1790, 116)
    zoo.put('peanuts', 960, 1860, 80, 'lie')
    zoo.draw(stall, 1760, 1870, 420, '小卖部', [], [('popcorn', -156, 108), ('soft_ice', -54, 112), ('juice', 44, 96),
                                                 ('lollipop', 150, 100)], ('#4fc3e8', '#fff6e0'))
    zoo.put('balloon', 1482, 1654, 140, 'air', depth=1802)
    zoo.draw(street_lamp, 1190, 1730, 270)
    zoo.put('raccoon', 1960, 1980, 116, depth=1990)
    zoo.draw(bush, 1960, 2056, 240, 110, fruit='#ff5d6c')
    zoo.put('teddy', 1760, 2020, 116)
    zoo.put('sunflower', 2000, 1700, 124, depth=1871)
    for name, x, y, size in (('kick_scooter', 1122, 846, 124), ('bicycle', 1240, 866, 136), ('deer', 1560, 760, 124),
                             ('feather', 1120, 1050, 76)):
        zoo.put(name, x, y, size)


def build(out):
    save(out, compose(), LEVELS)
