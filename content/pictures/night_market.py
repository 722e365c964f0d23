"""Mid-autumn night market: mooncakes and lanterns, and a rabbit who has come down from the moon."""
from art.grounds import hill, sky, sparkle, trees
from art.paint import glow, grade, stripes
from art.place import Place
from art.props import bench, bowl, cloth, crate, plate, stall, steam
from art.shapes import ellipse, grown, minus, moved, polygon, rounded, smooth
from levels import Level, save

LEVELS = [
    Level('g1-00-011', (40, 1110, 1140), 'dragon bicycle tuk_tuk peacock canoe kimono banjo drum hedgehog teddy swan red_packet'),
    Level('g1-00-023', (40, 60, 1100), 'scooter umbrella long_drum teapot oil_lamp watermelon oden corn camera flute purse mouse '
                                       'scissors mooncake maracas rice_ball apple peach'),
    Level('g1-00-035', (1060, 680, 980),
          'rabbit cat balloon rocket goat poodle mirror chopsticks bubble_tea bell lotus shaved_ice '
                                         'masks pie brush dango pear fried_shrimp turtle duck gem frog coin'),
]
STONE = '#7a4a86'


def compose():
    market = Place(shadow='#140a3a', seed=111)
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
    market.light = lambda image: grade(image, sun=(1500, 300), warm='#ffb070', warmth=0.14, bloom=0.2, bloom_colour='#ffdf9a',
                                       reach=0.26,
                                       dusk=0.2, dusk_colour='#1a0f5a', dusk_from=0.45, dusk_to=1.2)
    return market


def night(market):
    sky(market, ['#1f1a66', '#4a35a0', '#a0559e', '#ff9f80'], 860)
    for _ in range(150):
        market.fill(ellipse(market.chance.uniform(0, 2048), market.chance.uniform(0, 520), market.chance.uniform(1.2, 4)),
                    '#fff3c0', 0.75)
    glow(market.image, 1500, 330, 200, 90, '#ffe9a8', 0.75)
    market.put('moon', 1500, 470, 290, 'air')
    market.settle()
    for x, y, size in ((1250, 420, 240), (1770, 330, 220), (330, 330, 250)):
        market.put('cloud', x, y, size, 'air', haze=0.62, haze_colour='#7a55b0', extra=True, now=True)
    far = hill(market, 690, 46, 0.3, 0.004, ['#5a3f9e', '#4a3490'])
    market.put('pagoda', 330, far(330) + 20, 330, 'air', haze=0.25, haze_colour='#6a4ab0', now=True)
    market.put('temple', 1890, far(1890) + 20, 250, 'air', haze=0.3, haze_colour='#6a4ab0', now=True)
    near = hill(market, 780, 20, 1.4, 0.005, ['#4a3a86', '#3a2a70'])
    trees(market, near, 0, 2048, 24, 130, 0.5, kinds=('tree',), haze_colour='#3a2a80')


def square(market):
    """Old paving that shines a little."""
    market.fill(rounded(-10, 810, 2068, 1260, 0), ['#8f5f9e', '#a96a8e', '#7f4a86', '#5f3a78'])
    rows = 30
    for row in range(rows):
        y, following = (815 + 1260 * (step / rows) ** 1.75 for step in (row, row + 1))
        height, width = following - y, 26 + (y - 815) * 0.13
        for k in range(int(2100 / width) + 2):
            x = k * width + (width / 2 if row % 2 else 0)
            tone = market.chance.choice(['#a26c9c', '#cf8a94', '#8a5a94', '#b87a98'])
            market.fill(rounded(x - width * 0.45, y + height * 0.08, width * 0.9, height * 0.84, height * 0.4), tone, 0.34)


def canal(market):
    """Floating lights on dark water, with a little bridge."""
    water = polygon(smooth([(-60, 1180), (300, 1150), (640, 1170), (820, 1230), (760, 1320), (520, 1370), (200, 1380),
                            (-60, 1370)]))
    market.fill(grown(water, 14), ['#d9a8a0', '#9a6a90'])
    market.fill(water, ['#3a3f9a', '#2a2a78', '#4a3a9a'])
    market.fill(minus(water, moved(water, 0, 10)), '#140a3a', 0.5)
    sparkle(market, water, 40, (0.15, 0.4))
    for name, x, y, size in (('lotus', 150, 1250, 96), ('swan', 330, 1240, 116), ('duck', 520, 1230, 88),
                             ('canoe', 640, 1300, 150), ('frog', 250, 1330, 80), ('turtle', 440, 1340, 88)):
        market.put(name, x, y, size, 'float', sunk=0.27 if name == 'canoe' else 0.12, flip=name == 'swan')
    for x, y in ((70, 1290), (420, 1290), (590, 1220), (230, 1200), (690, 1240)):
        glow(market.image, x, y - 14, 26, 26, '#ffb84a', 0.7)
        market.clay(ellipse(x, y, 24, 8), ['#ff9ab8', '#d85a8a'])
        market.clay(rounded(x - 9, y - 26, 18, 26, 6), ['#fff3b0', '#ffb83e'])


def stalls(market):
    for x, y, width, sign, on_shelf, on_counter, awning in (
            (330, 1110, 400, '月饼', [('tea', -110, 84), ('fortune_cookie', 0, 92), ('chestnut', 110, 84)],
             [('mooncake', -150, 96), ('cupcake', -50, 88), ('cookie', 46, 80), ('pie', 142, 94)], ('#ff5f57', '#ffe9b8')),
            (860, 1080, 370, '烧烤', [('meat', -100, 92), ('salt', 0, 84), ('chilli', 100, 84)],
             [('corn', -132, 104), ('drumstick', -40, 92), ('fried_shrimp', 50, 90), ('oden', 130, 104)], ('#ff9a3e', '#fff0c8')),
            (1340, 1090, 370, '糖水', [('ice_cream', -90, 88), ('pudding', 0, 84), ('milk', 90, 84)],
             [('bubble_tea', -132, 100), ('shaved_ice', -40, 96), ('lollipop', 46, 88), ('coconut', 130, 92)],
             ('#5fc0b0', '#fff6dc')),
            (1810, 1130, 410, '玩具', [('yoyo', -110, 76), ('doll', 0, 96), ('dice', 110, 80)],
             [('kite', -160, 120), ('teddy', -50, 116), ('masks', 60, 96), ('maracas', 156, 96)], ('#7a5ae0', '#ffe9b8'))):
        glow(market.image, x, y - 190, 180, 100, '#ffcf70', 0.55)
        market.draw(stall, x, y, width, sign, on_shelf, on_counter, awning)
    market.draw(steam, 960, 880, 130, depth=1081)


def tea_table(market):
    """The moon rabbit has guests."""
    def low_table(market, x, y):
        market.shadow(ellipse(x - 30, y + 6, 330, 54), 0, 0, 14, 0.55)
        for dx in (-220, 220):
            market.clay(rounded(x + dx - 20, y - 40, 40, 66, 10), ['#a8583a', '#6a3028'])
        top = ellipse(x, y - 60, 320, 96)
        market.fill(moved(top, 0, 24), '#6a2f28')
        market.clay(top, ['#e08a58', '#b85f40'], depth=12, blur=12)
        market.fill(minus(ellipse(x, y - 60, 290, 82), ellipse(x, y - 60, 280, 76)), '#ffd27a', 0.7)
    x, y = 1180, 1560
    market.draw(low_table, x, y)
    with market.floor('#a8523a'):
        market.put('teapot', x - 10, y - 70, 132, 'shelf', depth=y + 1)
        market.put('grapes', x - 150, y - 60, 100, 'shelf', depth=y + 1.1)
        market.put('peach', x + 130, y - 62, 88, 'shelf', depth=y + 1.1)
        market.draw(plate, x - 60, y - 24, 130, depth=y + 1.2)
        market.put('dango', x - 60, y - 10, 92, 'shelf', depth=y + 1.3)
        market.put('candle', x + 220, y - 50, 104, 'shelf', depth=y + 1.3)
        market.put('orange', x + 60, y - 14, 80, 'shelf', depth=y + 1.3)
        market.put('watermelon', x - 230, y - 40, 104, 'shelf', depth=y + 1.3)
    glow(market.image, x + 220, y - 130, 30, 40, '#ffd070', 0.5)
    market.put('rabbit', 800, 1590, 180, flip=True)
    market.put('cat', 1560, 1590, 164)


def lantern_maker(market):
    market.draw(cloth, [(1500, 1690), (1960, 1690), (2010, 1850), (1450, 1850)], stripes(900, 400, ['#5f4ab8', '#8f7ae6'], 12), 6,
                '#2a1a6a', depth=1680)
    with market.floor('#4a3a9a'):
        for name, x, y, size in (('scissors', 1540, 1830, 96), ('brush', 1640, 1840, 92), ('fan', 1740, 1760, 116),
                                 ('palette', 1750, 1846, 110), ('thread', 1860, 1830, 92), ('oil_lamp', 1880, 1748, 110)):
            market.put(name, x, y, size, 'lie' if name in ('scissors', 'brush', 'palette') else 'stand')
    glow(market.image, 1600, 1700, 60, 50, '#ffb04a', 0.6)
    market.put('lantern', 1600, 1770, 150)
    market.put('dragon', 1880, 1620, 240)


def musicians(market):
    market.draw(bench, 260, 1600, 330)
    for name, x, size in (('banjo', 160, 130), ('flute', 270, 104), ('poodle', 370, 130)):
        market.put(name, x, 1530, size, 'shelf', depth=1601)
    market.put('drum', 500, 1640, 130)
    market.put('long_drum', 610, 1600, 140)
    market.put('bell', 640, 1690, 96)


def strollers(market):
    for name, x, y, size in (('goat', 960, 1290, 140), ('scooter', 1190, 1270, 150), ('tuk_tuk', 1470, 1300, 200),
                             ('peacock', 1790, 1330, 170)):
        market.put(name, x, y, size)
    market.put('bicycle', 200, 1800, 216)
    market.put('dog', 470, 1840, 184)
    market.put('bone', 610, 1850, 88, 'lie')
    market.put('squirrel', 760, 1780, 134)
    market.draw(crate, 230, 2036, 300, 124, [('pear', -86, 18, 92, 0), ('apple', 0, 12, 92, 0), ('lemon', 84, 20, 84, 0)])
    market.put('red_packet', 470, 2000, 110, 'lie')
    market.put('coin', 560, 2020, 64, 'lie')
    market.put('purse', 650, 1980, 104)
    market.draw(bowl, 850, 2000, 250, [('dumpling', -70, 20, 96, 0), ('rice_ball', 6, 10, 92, 0), ('broccoli', 76, 18, 88, 0)],
                ('#8fb8ff', '#4a6ad0'))
    market.put('chopsticks', 1000, 1990, 116, 'lie')
    market.draw(cloth, [(1130, 1890), (1640, 1890), (1700, 2030), (1070, 2030)], stripes(900, 400, ['#e8705a', '#ffd98a'], 11), 6,
                '#7a2a4a', depth=1880)
    market.put('umbrella', 1150, 1990, 140)
    market.put('kimono', 1270, 1970, 140)
    market.put('red_bird', 1010, 1760, 92)
    market.put('mirror', 1390, 1960, 120)
    market.put('camera', 1400, 2026, 104)
    market.put('rocket', 1560, 2000, 146)
    market.put('hedgehog', 1790, 1980, 124)
    market.put('balloon', 1960, 1960, 150, 'air')
    market.put('crab', 1270, 1730, 116)
    market.put('mouse', 1400, 1800, 96)
    market.put('gem', 1130, 1820, 80, 'lie')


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
    save(out, compose(), LEVELS)
