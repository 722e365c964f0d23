"""Mid-autumn night market: mooncakes and lanterns, and a rabbit who has come down from the moon."""
from art.editable import EditablePlace
from art.grounds import hill, sky, sparkle, trees
from art.paint import glow, grade, stripes
from art.props import bench, bowl, bush, cloth, crate, plate, stall
from art.rooms import rug
from art.shapes import blurred, common, ellipse, grown, minus, moved, polygon, rounded, smooth
from levels import Level, save
from pictures._light import lamp, lit, shaft

LEVELS = [
    Level('g1-00-011', (40, 1110, 1140), 'dragon bicycle tuk_tuk peacock canoe kimono banjo drum hedgehog teddy swan red_packet'),
    Level('g1-00-036', (1060, 680, 980),
          'rabbit cat balloon rocket goat poodle mirror chopsticks bubble_tea bell lotus shaved_ice '
                                         'masks pie brush dango pear fried_shrimp turtle duck gem frog coin'),
]
STONE = '#7a4a86'
STREET = 1000  # its middle

LAMPS = [shaft([(-400, -400), (2448, -400), (2448, 760), (-400, 760)], 1, '#e4e4e4', 90),  # the sky
         *(lamp(x, y, reach) for x, y, reach in ((285, 960, 620), (735, 880, 500), (1270, 860, 500), (1790, 960, 640), (1130, 1540, 1150), (300, 1320, 500),
                                                 (520, 1900, 700), (1330, 1900, 760), (1740, 1760, 560)))]


def compose():
    market = EditablePlace(shadow='#140a3a', seed=111)
    night(market)
    square(market)
    canal(market)
    with market.floor(STONE):
        stalls(market)
        tea_table(market)
        lantern_maker(market)
        musicians(market)
        strollers(market)
    market.settle()
    lantern_strings(market)
    market.light = lambda image: grade(lit(image, '#b4a4e0', LAMPS), sun=(1500, 300), warm='#ffb070', warmth=0.14, bloom=0.2, bloom_colour='#ffdf9a',
                                       reach=0.26,
                                       dusk=0.2, dusk_colour='#1a0f5a', dusk_from=0.45, dusk_to=1.2)
    return market


def night(market):
    sky(market, ['#1a1760', '#43309a', '#a0559e', '#ff9f80'], 860)
    for _ in range(150):
        market.fill(ellipse(market.chance.uniform(0, 2048), market.chance.uniform(0, 520), market.chance.uniform(1.2, 4)),
                    '#fff3c0', 0.75)
    glow(market.image, 1500, 330, 200, 90, '#ffe9a8', 0.75)
    market.put('moon', 1500, 470, 290, 'air')
    market.settle()
    for x, y, size in ((1250, 420, 240), (1770, 330, 220), (330, 330, 250)):
        market.put('cloud', x, y, size, 'air', haze=0.62, haze_colour='#7a55b0', extra=True, now=True)
    far = hill(market, 690, 46, 0.3, 0.004, ['#5a3f9e', '#4a3490'])
    market.put('temple', 1890, far(1890) + 20, 250, 'air', haze=0.3, haze_colour='#6a4ab0', now=True)
    near = hill(market, 780, 20, 1.4, 0.005, ['#4a3a86', '#3a2a70'])
    trees(market, near, 0, 880, 13, 130, 0.5, kinds=('tree',), haze_colour='#3a2a80')
    trees(market, near, 1130, 2048, 12, 130, 0.5, kinds=('tree',), haze_colour='#3a2a80')
    glow(market.image, STREET, 700, 150, 110, '#ffc07a', 0.5)
    market.put('pagoda', STREET, 830, 400, 'air', haze=0.1, haze_colour='#8a5ab0', now=True)


def square(market):
    """Old paving: it runs towards the pagoda, and shines where the lamps are."""
    horizon, top = 740, 815
    market.fill(rounded(-10, top, 2068, 1260, 0), ['#9a6498', '#7c5090', '#5a3c80', '#3e2c6c'])
    y, row = top, 0
    while y < market.height:
        away = y - horizon
        height, width = away * 0.075, away * 0.23
        for k in range(-int(1100 / width) - 1, int(1100 / width) + 2):
            x = STREET + (k + (0.5 if row % 2 else 0)) * width
            stone = rounded(x - width * 0.47, y + height * 0.08, width * 0.94, height * 0.84, height * 0.4)
            market.fill(stone, market.chance.choice(['#b27a9e', '#a46c98', '#94629a', '#c08a9c']), market.chance.uniform(0.16, 0.34))
        y, row = y + height, row + 1
    for x, y, width, shine in ((STREET, 960, 330, 0.5), (740, 1080, 260, 0.5), (1260, 1070, 260, 0.5), (290, 1215, 330, 0.5),
                               (1780, 1230, 350, 0.5), (1130, 1590, 640, 0.6), (1700, 1800, 420, 0.4), (300, 1760, 430, 0.3)):
        pool = ellipse(x, y, width, width * 0.27)
        market.fill(blurred(pool, width * 0.16), '#ffb46a', shine)


def canal(market):
    """Floating lights on dark water."""
    water = polygon(smooth([(-60, 1290), (300, 1262), (560, 1280), (690, 1340), (640, 1430), (460, 1480), (200, 1492),
                            (-60, 1486)]))
    market.fill(grown(water, 16), ['#e6b8a4', '#9a6a90'])
    market.fill(moved(grown(water, 5), 0, -3), '#5a3a70')
    market.fill(water, ['#4a4fb0', '#2a2a78', '#3c3490'])
    market.fill(minus(water, moved(water, 0, 12)), '#140a3a', 0.55)
    sparkle(market, water, 40, (0.15, 0.4))
    for x, y in ((46, 1400), (390, 1418), (500, 1320), (210, 1310), (610, 1360)):
        market.fill(common(blurred(ellipse(x, y + 16, 44, 20), 9), water), '#ffb04a', 0.6)
        glow(market.image, x, y - 14, 26, 26, '#ffb84a', 0.7)
        market.clay(ellipse(x, y, 24, 8), ['#ff9ab8', '#d85a8a'])
        market.clay(rounded(x - 9, y - 26, 18, 26, 6), ['#fff3b0', '#ffb83e'])
    for name, x, y, size in (('lotus', 120, 1354, 92), ('swan', 306, 1360, 122), ('duck', 450, 1364, 88),
                             ('canoe', 540, 1440, 150), ('frog', 160, 1454, 84), ('turtle', 320, 1462, 90)):
        market.put(name, x, y, size, 'float', sunk=0.27 if name == 'canoe' else 0.12, flip=name == 'swan')


def stalls(market):
    """The near ones stand at the sides, the far ones at the end of the street."""
    for x, y, width, sign, on_shelf, on_counter, awning in (
            (290, 1180, 440, '月饼', [('tea', -110, 84), ('fortune_cookie', 0, 92), ('chestnut', 110, 84)],
             [('mooncake', -150, 96), ('cupcake', -50, 88), ('cookie', 46, 80), ('pie', 142, 94)], ('#ff5f57', '#ffe9b8')),
            (740, 1040, 340, '烧烤', [('meat', -92, 84), ('salt', 0, 76), ('chilli', 92, 76)],
             [('corn', -124, 96), ('drumstick', -40, 82), ('fried_shrimp', 44, 84), ('oden', 122, 96)], ('#ff9a3e', '#fff0c8')),
            (1260, 1030, 340, '糖水', [('ice_cream', -84, 80), ('pudding', 0, 76), ('milk', 84, 76)],
             [('bubble_tea', -124, 92), ('shaved_ice', -40, 88), ('lollipop', 42, 80), ('coconut', 122, 84)],
             ('#5fc0b0', '#fff6dc')),
            (1780, 1190, 460, '玩具', [('yoyo', -120, 80), ('doll', 0, 100), ('dice', 120, 84)],
             [('kite', -176, 126), ('teddy', -56, 122), ('masks', 64, 102), ('maracas', 172, 100)], ('#7a5ae0', '#ffe9b8'))):
        glow(market.image, x, y - width * 0.5, width * 0.5, 100, '#ffcf70', 0.6)
        market.draw(stall, x, y, width, sign, on_shelf, on_counter, awning)
        market.at(y + 0.5, lambda x=x, y=y, width=width: glow(market.image, x, y - width * 0.46, width * 0.3, 46, '#ffd890', 0.2))
    market.put('red_bird', 1650, 738, 84, 'shelf', depth=1191)
    market.put('balloon', 1500, 1010, 140, 'air')


def tea_table(market):
    """The moon rabbit has guests."""
    def low_table(market, x, y):
        market.shadow(ellipse(x - 20, y + 46, 320, 60), 0, 0, 16, 0.5)
        for dx, rise in ((-214, 20), (214, 20), (-96, 0), (96, 0)):
            market.clay(rounded(x + dx - 18, y - 20, 36, 92 - rise, 12), ['#a8583a', '#6a3028'])
        top = ellipse(x, y - 60, 320, 96)
        market.fill(moved(top, 0, 24), '#6a2f28')
        market.clay(top, ['#f0a068', '#c06a46'], depth=12, blur=12)
        market.fill(minus(ellipse(x, y - 60, 290, 82), ellipse(x, y - 60, 280, 76)), '#ffd27a', 0.7)
    x, y = 1130, 1590
    rug(market, x, y + 20, 1010, 300, ('#c8405a', '#ffcf7a', '#d8505e', '#e8705a', '#d8505e', '#e8705a'))
    market.draw(low_table, x, y)
    with market.floor('#a8523a'):
        market.put('teapot', x - 10, y - 70, 140, 'shelf', depth=y + 1)
        market.put('grapes', x - 150, y - 60, 100, 'shelf', depth=y + 1.1)
        market.put('peach', x + 130, y - 62, 88, 'shelf', depth=y + 1.1)
        market.draw(plate, x - 60, y - 24, 130, depth=y + 1.2)
        market.put('dango', x - 60, y - 10, 92, 'shelf', depth=y + 1.3)
        market.put('candle', x + 220, y - 50, 104, 'shelf', depth=y + 1.3)
        market.put('orange', x + 60, y - 14, 80, 'shelf', depth=y + 1.3)
        market.put('watermelon', x - 230, y - 40, 104, 'shelf', depth=y + 1.3)
    market.at(y + 2, lambda: glow(market.image, x + 220, y - 140, 20, 34, '#ffd070', 0.5))
    market.put('rabbit', 742, 1650, 190, flip=True)
    market.put('cat', 1512, 1650, 172)
    market.put('goat', 930, 1436, 140)
    market.put('peacock', 1390, 1450, 160)


def lantern_maker(market):
    market.draw(cloth, [(1560, 1720), (1980, 1720), (2030, 1870), (1510, 1870)], stripes(900, 400, ['#5f4ab8', '#8f7ae6'], 12), 6,
                '#2a1a6a', depth=1710)
    with market.floor('#4a3a9a'):
        for name, x, y, size in (('scissors', 1590, 1850, 96), ('brush', 1690, 1860, 92), ('fan', 1772, 1782, 112),
                                 ('palette', 1790, 1866, 106), ('thread', 1900, 1850, 92), ('oil_lamp', 1920, 1768, 108)):
            market.put(name, x, y, size, 'lie' if name in ('scissors', 'brush', 'palette') else 'stand')
    market.at(1775, lambda: glow(market.image, 1640, 1716, 60, 50, '#ffb04a', 0.6))
    market.put('lantern', 1640, 1780, 150)
    market.put('dragon', 1860, 1640, 260)


def musicians(market):
    market.draw(bench, 250, 1690, 350)
    for name, x, size in (('banjo', 140, 134), ('flute', 256, 104), ('poodle', 360, 134)):
        market.put(name, x, 1616, size, 'shelf', depth=1691)
    market.put('long_drum', 500, 1680, 150)
    market.put('drum', 590, 1750, 130)
    market.put('bell', 460, 1770, 96)


def strollers(market):
    market.put('tuk_tuk', 1440, 1250, 200)
    market.put('scooter', 1250, 1250, 140)
    market.put('bicycle', 610, 1236, 170)
    market.put('crab', 774, 1450, 100)
    # supper on the ground, with a dog who hopes
    market.draw(cloth, [(330, 1880), (850, 1880), (880, 2030), (270, 2030)], stripes(900, 400, ['#3f8f9a', '#bfe8d8'], 11), 6,
                '#1a4a6a', depth=1870)
    market.draw(crate, 140, 2036, 270, 124, [('pear', -80, 18, 90, 0), ('apple', 0, 12, 90, 0), ('lemon', 78, 20, 82, 0)])
    with market.floor('#3a6a80'):
        market.draw(bowl, 610, 1996, 240, [('dumpling', -66, 20, 94, 0), ('rice_ball', 6, 10, 90, 0), ('broccoli', 74, 18, 86, 0)],
                    ('#8fb8ff', '#4a6ad0'))
        market.put('red_packet', 400, 1960, 104, 'lie')
        market.put('coin', 446, 2024, 84, 'lie')
        market.put('purse', 330, 2026, 96)
        market.put('chopsticks', 780, 1990, 112, 'lie')
    market.put('dog', 950, 1940, 176, flip=True)
    market.put('bone', 960, 2010, 88, 'lie')
    market.put('squirrel', 690, 1842, 126)
    # what other people no longer need
    market.draw(cloth, [(1130, 1890), (1640, 1890), (1700, 2030), (1070, 2030)], stripes(900, 400, ['#e8705a', '#ffd98a'], 11), 6,
                '#7a2a4a', depth=1880)
    with market.floor('#a8583a'):
        market.put('umbrella', 1160, 1970, 140)
        market.put('kimono', 1290, 1960, 140)
        market.put('mirror', 1410, 1950, 120)
        market.put('camera', 1380, 2026, 100)
        market.put('gem', 1240, 2014, 76, 'lie')
        market.put('rocket', 1560, 2000, 146)
    market.draw(bush, 1976, 2084, 300, 180, ('#7fb890', '#2c5068'), '#ff9ac0')
    market.put('hedgehog', 1760, 2016, 120)
    market.put('mouse', 1300, 1836, 92)


def lantern_strings(market):
    for y, count, size, sag in ((40, 10, 116, 70), (230, 8, 90, 60)):
        def at(t, y=y, sag=sag):
            return 2140 * t - 40, y + sag * 4 * t * (1 - t)
        market.string([at(k / 40) for k in range(41)], 4, '#2a1a50')
        for k in range(count):
            x, top = at((k + 0.5) / count)
            if y > 100 and 1280 < x < 1720:
                continue
            glow(market.image, x, top + size * 0.55, size * 0.5, size * 0.4, '#ffb04a', 0.5)
            market.put('lantern', x, top + size, size, 'air', extra=True, now=True)


def build(out):
    place = compose()
    save(out, place, LEVELS)
