"""A birthday in the park: cake on the red blanket, ducks on the lake, the fair beyond the hills."""
from art.editable import EditablePlace
from art.grounds import clouds, dapples, footpath, hill, meadow, scatter, sky, trees, water
from art.paint import gingham, grade, stripes
from art.props import bench, board, bunting, bush, cloth, crate, crown, fence, flower_bed, plate, stall, street_lamp, swing
from art.shapes import ellipse, grown, line, minus, moved, polygon, smooth, union
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-001', (430, 1120, 1150), '2=cake sun kite teddy school_bag balloon rose violin'),
    Level('g1-00-027', (1040, 620, 1000),
          'telescope helicopter tennis daisy popper closed_umbrella aubergine hedgehog soft_ice shaved_ice '
                                          'accordion compass dove otter mushroom turtle caterpillar cherries old_key volleyball'),
]
JIGSAWS = [
    Jigsaw('g2-00-034', '大树下的乐园', (0, 336, 1680)),
]


def compose():
    park = EditablePlace(shadow='#12463A', seed=11)
    sky_and_hills(park)
    path = footpath(park, [(1035, 676), (1190, 713), (1405, 750), (1528, 817), (1568, 934), (1528, 1058), (1465, 1182),
                           (1475, 1318), (1525, 1467),
                           (1560, 1628), (1540, 1827), (1484, 2090)], 12, growth=0.092, horizon=686)
    lake = water(park, [(730, 850), (850, 790), (1040, 766), (1240, 782), (1400, 836), (1450, 925), (1390, 1020), (1205, 1078),
                        (990, 1096), (805, 1056), (712, 960)])
    meadow(park, 680, bare=[grown(lake, 16), grown(path, 8)])
    on_the_lake(park)
    playground(park)
    ice_cream_stall(park)
    animals_with_instruments(park)
    bench_by_the_path(park)
    birthday_picnic(park)
    garden(park)
    big_tree(park)
    foreground(park)
    park.settle()
    dapples(park, [(-80, 1370), (235, 1380), (440, 1540), (430, 1830), (270, 2090), (-80, 2090)])
    park.light = lambda image: grade(image, sun=(1895, 90))
    return park


# ---- ground and sky
def sky_and_hills(park):
    sky(park, [(0, '#3fa6ea'), (0.45, '#8fd3f7'), (0.8, '#d8f0ee'), (1, '#fff1cf')], 680, sun=(1815, 250))
    clouds(park, [(1190, 250, 260), (1345, 290, 180), (800, 250, 190), (1640, 470, 220), (1985, 500, 250), (1010, 130, 150),
                  (1530, 140, 170)])
    park.put('helicopter', 1490, 400, 160, 'air')
    park.settle()
    hill(park, 530, 36, 0.4, 0.0042, [(0, '#9fd3d8'), (0.2, '#bfe3cf'), (1, '#bfe3cf')])
    far = hill(park, 580, 22, 2.1, 0.0036, [(0, '#9fdca6'), (0.15, '#bce6a2'), (1, '#b9e3a4')])
    trees(park, far, 580, 2048, 30, 66, 0.45)
    for name, x, sunk, size, haze in (('castle', 765, 16, 190, 0.18), ('roller_coaster', 1235, 26, 250, 0.2),
                                      ('ferris_wheel', 990, 44, 370, 0.08),
                                      ('circus', 1445, 34, 200, 0.08), ('house', 1610, 26, 130, 0.1)):
        park.put(name, x, far(x) + sunk, size, 'air', haze=haze)
    park.settle()
    near = hill(park, 656, 12, 0.6, 0.0031, [(0, '#c9ec8a'), (0.1, '#abdf70'), (0.42, '#86cd57'), (1, '#58ad44')])
    trees(park, near, 1090, 1370, 5, 112, 0.14)
    trees(park, near, 1640, 2040, 6, 126, 0.12)
    trees(park, near, 610, 710, 2, 120, 0.14)


# ---- the middle of the park
def on_the_lake(park):
    for name, x, y, size, sunk in (('sailing_boat', 955, 892, 180, 0.2), ('canoe', 1242, 872, 152, 0.27),
                                   ('swan', 1120, 968, 106, 0.12),
                                   ('duck', 872, 966, 88, 0.12), ('lotus', 1336, 950, 82, 0.1), ('frog', 1268, 1022, 66, 0.1),
                                   ('otter', 1005, 1040, 94, 0.12), ('lifebelt', 1170, 1050, 72, 0.2)):
        park.put(name, x, y, size, 'float', flip=name == 'swan', sunk=sunk)
    park.put('flamingo', 1428, 985, 154, flip=True)
    park.put('turtle', 748, 1050, 80, flip=True)
    park.draw(bush, 752, 835, 132)
    park.draw(bush, 1412, 1068, 122, fruit='#ff6f91')
    # circus animals on their day off
    park.put('giraffe', 1578, 764, 140, depth=730)
    park.put('elephant', 1328, 754, 98, depth=731)
    park.put('zebra', 1170, 728, 80, depth=729)
    park.put('cow', 852, 752, 76)
    park.draw(bunting, 1196, 1068, 1602, 764, 50, 13, 28, depth=1430)


def playground(park):
    def sand():
        pit = polygon(smooth([(297, 954), (410, 888), (574, 880), (684, 920), (690, 1024), (574, 1104), (390, 1112),
                              (297, 1058)]))
        park.fill(grown(pit, 8), '#c98f4e')
        park.fill(pit, ['#ffe9b5', '#f2c67f'])
        park.fill(minus(pit, moved(pit, -5, 8)), '#b97c3e', 0.4)
        scatter(park, pit, 110, ['#e0ad68', '#fff5d6'], (3, 9), flat=0.4)
    park.at(720, sand)
    with park.floor('#c98f4e'):
        park.put('carousel', 636, 946, 184)
        park.put('slide', 362, 968, 244)
        park.put('pinata', 712, 1108, 104)
        park.put('sauropod', 612, 1062, 118)
        park.put('bucket', 540, 1108, 74)
        park.put('steam_engine', 338, 1100, 124)
        park.put('volleyball', 470, 1126, 80)


def ice_cream_stall(park):
    x, y, width = 1794, 1160, 420
    park.draw(stall, x, y, width, '冰淇淋',
              [('popcorn', -122, 110), ('bubble_tea', -50, 98), ('ice_cream', 32, 100), ('cupcake', 122, 96)],
              [('soft_ice', -178, 106), ('doughnut', -100, 62), ('service_bell', -16, 60), ('lollipop', 78, 96),
               ('shaved_ice', 170, 102)])
    park.at(1161, lambda: park.string(smooth([(1950, 749), (1974, 830), (1984, 915)], 8, closed=False), 3, '#fdf6ea'))
    park.put('balloon', 1990, 752, 114, 'air', depth=1162)
    park.put('penguin', 1622, 1190, 122, flip=True)
    park.put('seal', 1712, 1232, 122)
    park.draw(bush, 2010, 1248, 186, 118, fruit='#ffd23f')
    park.put('red_bird', 2002, 1146, 76, 'air', flip=True, depth=1249)


def animals_with_instruments(park):
    park.draw(cloth, [(737, 1166), (1116, 1166), (1160, 1290), (694, 1290)],
              stripes(900, 400, ['#5ec6e8', '#fff3d6', '#ffcf4d'], 13), 5, '#3f6a9a', depth=1160)
    with park.floor('#8a7a60'):
        park.put('cockerel', 758, 1216, 126)
        park.put('trumpet', 842, 1262, 100)
        park.put('drum', 920, 1224, 104)
        park.put('sheep', 1026, 1222, 140, flip=True)
        park.put('accordion', 985, 1284, 100)
        park.put('violin', 1098, 1276, 114)


def bench_by_the_path(park):
    park.draw(street_lamp, 1196, 1350, 290)
    park.draw(bench, 1322, 1366, 246)
    park.put('cat', 1268, 1316, 100, 'shelf', depth=1367)
    park.put('newspaper', 1342, 1316, 72, 'shelf', depth=1367)
    park.put('handbag', 1410, 1316, 80, 'shelf', depth=1367)
    park.put('closed_umbrella', 1212, 1392, 122)
    with park.floor('#b98a52'):
        park.put('bicycle', 1572, 1356, 204)
        park.put('kick_scooter', 1548, 1746, 172)
        park.put('dove', 1530, 1540, 94)
        park.put('roller_skate', 1522, 1888, 108)


def birthday_picnic(park):
    corners = [(574, 1436), (1292, 1436), (1438, 1934), (434, 1934)]

    def blanket():
        shape = cloth(park, corners, gingham(1000, 640, 11, '#ee5a4c'), 8, '#b83f3a')
        park.shade(shape, light='#fff3c0', lit=0.25, dark='#7a2a6a', dim=0.16, depth=30, blur=40)
    park.at(1300, blanket)
    with park.floor('#b8443c'):
        # a basket with its bread and fruit
        park.put('baguette', 734, 1484, 160, 'air', turn=38, depth=1490)
        park.put('pineapple', 652, 1508, 150, depth=1491)
        park.put('basket', 746, 1552, 200, depth=1492)
        park.put('grapes', 842, 1560, 100)
        park.put('apple', 652, 1572, 82)
        park.put('pear', 592, 1566, 92, depth=1540)
        # tea for the grown-ups
        park.draw(plate, 1034, 1516, 160)
        park.put('teapot', 1034, 1524, 130)
        park.put('tea', 1138, 1546, 92)
        park.put('honey', 1216, 1526, 112)
        park.put('bee', 1306, 1492, 72, 'air', depth=1800)
        park.put('cookie', 1232, 1584, 74)
        # the cake
        park.draw(plate, 952, 1706, 268, ('#f0d6c0', '#fff6e8'), '#ff9eb0')
        park.put('cake', 952, 1714, 212)
        park.put('gift', 1122, 1728, 138)
        park.put('popper', 796, 1716, 124)
        park.put('cherries', 1062, 1782, 88)
        # something savoury
        park.draw(board, 1262, 1810, 264, 100)
        park.put('sandwich', 1206, 1806, 116, depth=1811)
        park.put('cheese', 1318, 1816, 118)
        park.put('croissant', 1262, 1850, 106)
        park.put('juice', 1142, 1842, 102)
        # fruit and fast food
        park.put('watermelon', 640, 1732, 154)
        park.put('strawberry', 736, 1776, 86)
        park.put('banana', 552, 1770, 110)
        park.draw(plate, 656, 1876, 184)
        park.put('burger', 616, 1884, 108)
        park.put('fries', 706, 1882, 106)
        park.put('hot_dog', 824, 1900, 110)
        park.put('shortcake', 930, 1890, 114)
        park.put('avocado', 1034, 1906, 92)
    park.put('ant', 1112, 1922, 56)
    park.put('dog', 500, 1642, 172, flip=True)
    park.put('rabbit', 1392, 1668, 144)


# ---- right and left
def garden(park):
    park.draw(fence, 1884, 1420, 350, 100, 9)
    park.draw(flower_bed, [(1690, 1492), (1822, 1438), (2060, 1438), (2060, 1580), (1844, 1600), (1708, 1572)], depth=1425)
    park.draw(flower_bed, [(1712, 1728), (1852, 1680), (2060, 1686), (2060, 1868), (1844, 1880), (1720, 1828)], depth=1600)
    with park.floor('#5f3520'):
        for name, x, y, size in (('tulip', 1748, 1506, 114), ('sunflower', 1830, 1488, 182), ('rose', 1912, 1496, 126),
                                 ('hyacinth', 1996, 1494, 146),
                                 ('daisy', 1790, 1580, 92), ('hibiscus', 1876, 1584, 102), ('mushroom', 1962, 1586, 88),
                                 ('seedling', 2026, 1576, 92),
                                 ('carrot', 1784, 1762, 114), ('greens', 1872, 1752, 122), ('corn', 1968, 1760, 136),
                                 ('tomato', 1828, 1854, 106), ('aubergine', 1922, 1858, 116), ('broccoli', 2008, 1850, 100)):
            park.put(name, x, y, size)
    park.put('butterfly', 1682, 1452, 88, 'air', depth=1900)
    park.put('snail', 1682, 1664, 94)
    park.draw(crate, 1746, 1996, 224, 104, [('orange', -64, 16, 80, 0), ('green_apple', 0, 10, 82, 0), ('lemon', 62, 16, 80, 0),
                                            ('peach', -28, 36, 76, 0), ('kiwi', 36, 38, 72, 0)])
    park.put('gloves', 1908, 1960, 94, 'lie')
    park.put('pot_plant', 1994, 2000, 154)
    park.put('hedgehog', 1900, 2018, 112)


def big_tree(park):
    def trunk():
        stem = polygon(smooth([(70, -60), (250, -60), (238, 300), (226, 650), (222, 1080), (244, 1310), (322, 1440), (236, 1432),
                               (176, 1410),
                               (110, 1452), (-40, 1468), (50, 1350), (84, 1080), (84, 650)]))
        branch = polygon(smooth([(180, 650), (262, 606), (354, 576), (476, 538), (650, 508), (716, 510), (620, 542), (490, 574),
                                 (366, 620),
                                 (274, 676), (222, 780), (180, 820)], 12))
        tree = union(stem, branch)
        park.shadow(ellipse(70, 1436, 266, 50), 0, 0, 20, 0.5)
        park.fill(tree, ['#8a5236', '#a8683f'])
        park.shade(tree, light='#ffd796', lit=0.62, dark='#3a1a3a', dim=0.6, depth=18, blur=18)
        for _ in range(24):
            x, y = park.chance.uniform(100, 212), park.chance.uniform(470, 1260)
            bark = [(x, y), (x + park.chance.uniform(-8, 8), y + 40),
                    (x + park.chance.uniform(-6, 6), y + park.chance.uniform(70, 130))]
            park.fill(line(smooth(bark, 6, closed=False), 5), '#5f3322', 0.5)
        hole = ellipse(152, 930, 44, 58)
        park.fill(hole, ['#2c1412', '#5a3020'])
        park.fill(minus(ellipse(152, 930, 54, 68), hole), '#c08a58')
    park.at(1210, trunk)
    with park.floor('#7d4a30'):
        park.put('squirrel', 154, 978, 96, 'air', depth=1211)
        park.put('owl', 430, 566, 122, 'shelf', depth=1211)
        park.put('nest', 556, 552, 118, 'air', depth=1211)
    park.draw(swing, 495, 1002, 104, 560, depth=1209)
    park.put('teddy', 495, 1008, 124, 'air', depth=1209.5)
    park.at(1211, lambda: park.string([(306, 610), (306, 690)], 4))
    park.put('lantern', 306, 808, 130, 'air', depth=1212)
    leaves = polygon(smooth([(-40, -60), (660, -60), (690, 90), (590, 200), (490, 250), (350, 290), (310, 410), (170, 450),
                             (-40, 450)], 10))
    park.at(1213, lambda: crown(park, leaves, seed=4, lobes=72, radius=(56, 112)))
    park.put('kite', 742, 330, 170, 'air', turn=-12, depth=1214)

    # somebody's reading corner among the roots
    park.put('guitar', 268, 1468, 212, turn=6)
    park.put('books', 80, 1556, 138)
    park.put('camera', 88, 1472, 92, 'shelf', depth=1557)
    park.put('school_bag', 184, 1596, 162)
    park.put('hat', 302, 1600, 114, 'lie')
    park.put('telescope', 384, 1550, 162)
    park.put('radio', 76, 1736, 138)
    park.put('hiking_boot', 204, 1750, 114)
    park.put('palette', 322, 1774, 132, 'lie')
    park.put('brush', 408, 1784, 86, 'lie')


def foreground(park):
    park.put('log', 116, 1930, 194)
    park.put('lizard', 128, 1822, 92, 'shelf', depth=1931)
    park.put('compass', 268, 1912, 96, 'lie')
    park.put('sunglasses', 372, 1896, 98, 'lie')
    park.draw(bush, 60, 2066, 320, 160, fruit='#ff5d6c', fruits=12)
    park.put('fox', 268, 2014, 122, depth=2040)
    park.draw(bush, 318, 2072, 216, 100)
    park.put('ladybird', 152, 1958, 56, 'air', depth=2067)
    park.put('skateboard', 486, 2024, 144)
    park.put('old_key', 660, 2016, 92, 'lie')
    park.put('feather', 800, 2022, 92, 'lie')
    park.put('trainer', 978, 2030, 106)
    park.put('basketball', 1082, 2014, 114)
    park.put('tennis', 1180, 2030, 130)
    park.put('yoyo', 1300, 1996, 72, 'lie')
    park.put('football', 1100, 1392, 72)
    park.put('caterpillar', 1600, 1930, 88)
    park.draw(bush, 1404, 2072, 206, 104, fruit='#ffffff', fruits=10)
    park.draw(bush, 1580, 2080, 170, 100)


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
