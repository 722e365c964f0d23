"""Out of the rain: five in the park get wet. Three want a roof, one has one already, and one wants none."""
import math
import random

from art import paint
from art.grounds import footpath, hill, meadow, trees, water
from art.props import bench, bush, fence, street_lamp
from art.shapes import blob, blurred, common, ellipse, grown, line, minus, polygon, rounded, smooth, union
from clue import *
from PIL import Image

SUN, HORIZON = (1800, 1330), 2000


def build(out):
    level = Clue('kapi_06', '帮大家躲躲雨', compose(), card=(0, 1750, 2048), light={'sun': SUN, 'dusk_from': 0.9, 'dusk_to': 2.2},
                 progress=Number('已经帮了', '位朋友'))
    house, sun = level.spot('house', 1360, 1860, 300, 300), level.spot('sun', SUN[0] - 60, SUN[1] + 100, 560, 460)
    white = level.item('white', level.icon('cloud', 1640, 1600, 420, 'air', haze=0.2, haze_colour='#ffffff'))
    rainbow = level.item('rainbow', level.layer(bow), hidden=True)
    sunflower = level.item('sunflower', level.icon('sunflower', 250, 2330, 330, 'stand', turn=24))
    rays = level.rays('rays', 290, 2140, 900)
    upright = level.item('upright', level.icon('sunflower', 290, 2330, 380, 'stand'), hidden=True, locked=True)
    basking = level.spot('basking', 290, 2140, 380, 400, hidden=True)
    rabbit = level.friend('rabbit', 1000, 2720, mood='idle', size=1.75)
    frog = level.item('frog', level.icon('frog', 350, 3130, 270))
    hedgehog = level.item('hedgehog', level.icon('hedgehog', 1650, 3400, 380, 'stand'))
    snail = level.item('snail', level.icon('snail', 1080, 3420, 240, 'stand', flip=True))
    shell = level.item('shell', level.layer(snail_shell, 1060, 3420, 80), hidden=True)
    opened = level.item('opened', level.layer(brolly, 1190, 2440, 700, lean=16), hidden=True)
    closed = level.item('closed', level.icon('1f302', 1830, 2500, 300, turn=-30))
    leaf = level.item('leaf', level.layer(leaf_roof, 830, 3010, 400))
    mushroom = level.item('mushroom', level.icon('mushroom', 1400, 2960, 330, 'stand'))
    rain = level.band('rain', drops(), speed=420, turn=78)
    cloud = level.item('cloud', level.icon('cloud', 380, 1720, 620, 'air', haze=0.45, haze_colour='#6f6cc0'))

    rabbit.on_tap(react(rabbit, 'sigh'), say(rabbit, '那个……我的画要淋湿了'))
    house.on_tap(sound('knock_tree'), say(rabbit, '太远了，跑过去就湿透啦'))
    sun.on_tap(sound('pull'), say((SUN[0] - 100, SUN[1] + 480), '那朵乌云挡着我啦'))
    white.on_swipe('left', sound('pull'), move(white, (-330, -60), 1.2), say((1310, 1480), '我让开啦。可下雨的不是我！'),
                   missed=[sound('bag'), shake(white), say((1640, 1520), '我不下雨，下雨的是灰的那朵！')])
    frog.on_tap(sound('fish_jump'), hop(frog), say(frog, '呱，雨点打得头好疼'))
    hedgehog.on_tap(sound('hit_bush'), shake(hedgehog), say(hedgehog, '刺都淋塌啦'))
    sunflower.on_tap(sound('branch'), shake(sunflower), say(sunflower, '我不要伞，我要太阳！'))

    dry = level.counter('dry', 5, hide(basking), wait(2.4), hide(rain, house), sound('cheers'), react(rabbit, 'cheer'),
                        beckon(upright, rays, '雨停啦！快点点我呀'))

    def helped(*arguments, **options):
        return [progress(1), count(dry), found(*arguments, **options)]

    closed.drop_on(rabbit, helped('1f430', '糯米', '长椅上靠着一把伞', rabbit), sound('curtain'), hide(closed), show(opened), catches(rabbit, False),
                   react(rabbit, 'cheer'), say((1000, 1980), '谢谢你，画保住了！'), missed=[say(rabbit, '那把伞……好像是我的')])
    leaf.drop_on(frog, helped('frog', '青蛙', '池塘里也长着一把伞', frog), sound('water_flower'), move_to(leaf, 400, 2900), catches(frog, False),
                 hop(frog), say((350, 2700), '呱，正合适！'), missed=[say(frog, '呱，荷叶给我吧！')])
    mushroom.drop_on(hedgehog, helped('hedgehog', '刺猬', '草地上的红帽子够大', hedgehog), sound('put_in_hole'), move_to(mushroom, 1690, 3070),
                     catches(hedgehog, False), say((1650, 2900), '还能当晚饭！'), missed=[say(hedgehog, '蘑菇！那是我的！')])
    snail.on_tap(helped('snail', '蜗牛', '有一位自己背着房子'), sound('knock_tree'), say(snail, '对哦，我有房子！'), hop(snail, 40),
                 wait(0.6), sound('bag'), hide(snail), show(shell))
    cloud.drop_on(level.spot('heaven', 1024, 1500, WIDTH, 1400), sound('pull'), move(cloud, (-900, -60), 0.9), hide(sunflower, sun),
                  show(upright, rainbow, basking), hop(upright), say(upright, '太阳出来啦！'), count(dry),
                  missed=[say(sunflower, '别压着我，往旁边推呀！')])
    basking.on_tap(sound('hit_bush'), hop(upright), say(upright, '等大家都躲好，一起晒太阳！'))
    upright.on_tap(progress(1), found('sunflower', '向日葵', '推走乌云，等大家都躲好，再点点爱晒太阳的那位'), sound('cheers'))
    level.solution(tap(frog), swipe(white), drag(leaf, hedgehog), drag(leaf), drag(cloud), tap(basking), drag(closed), drag(mushroom), tap(snail),
                   pause(2.6), tap(upright))
    level.save(out)


# ---- the park
def compose():
    park = canvas(seed=12)
    park.backdrop([(0, '#4f8fd6'), (0.55, '#7cc0ee'), (0.85, '#cdeefa'), (1, '#fff6d8')], bottom=HORIZON + 80)
    paint.fill(park.image, blurred(ellipse(200, 1100, 900, 900), 200), '#6a68b8', 0.5)
    paint.glow(park.image, *SUN, 300, 150, '#fffbe6', 0.8)
    park.put('sun', SUN[0], SUN[1] + 180, 360, 'air', now=True)
    for x, y, width, dark in ((150, 900, 560, 0.46), (820, 760, 520, 0.36), (1500, 560, 460, 0.2), (500, 380, 600, 0.4)):
        park.put('cloud', x, y, width, 'air', haze=dark or 0.2, haze_colour='#6f6cc0' if dark else '#ffffff', extra=True, now=True)
    hill(park, HORIZON - 140, 48, 0.5, 0.0035, ['#a9d4d0', '#9fd0b4'])
    far = hill(park, HORIZON - 50, 28, 2.4, 0.004, ['#9fd68c', '#8fcf7a'])
    trees(park, far, 0, 1160, 10, 210, 0.3)
    trees(park, far, 1540, 2048, 5, 210, 0.3)
    park.put('garden_house', 1360, HORIZON, 310, 'air', haze=0.12, now=True)
    hill(park, HORIZON, 10, 1.0, 0.003, [(0, '#a8dc6a'), (0.3, '#7cc653'), (1, '#4ea844')])
    pond = water(park, [(-110, 2720), (280, 2640), (740, 2690), (980, 2880), (900, 3130), (540, 3290), (90, 3300), (-140, 3160)], glints=40)
    path = footpath(park, [(1350, 1990), (1440, 2080), (1330, 2280), (1420, 2570), (1760, 2810), (2220, 2950)], 20, 0.13, 1980, pebbles=260)
    meadow(park, HORIZON, bare=[grown(pond, 22), grown(path, 10)], blades=3600, flowers=380)
    for x, y, size in ((130, 2820, 48), (800, 2860, 56), (600, 3190, 64), (90, 3200, 54), (430, 2720, 36)):
        for reach, alpha in ((0.55, 0.75), (1, 0.5)):
            park.fill(minus(ellipse(x, y, size * reach, size * reach * 0.34), ellipse(x, y, size * reach - 5, size * reach * 0.34 - 4)), '#ffffff', alpha)
    for x, y, width in ((350, 3110, 460), (760, 3010, 260), (110, 2920, 180)):
        pad = minus(ellipse(x, y, width / 2, width / 6), polygon([(x, y), (x + width * 0.3, y + width / 5), (x + width * 0.5, y + width / 8)]))
        park.shadow(pad, -8, 10, 7, 0.4, '#0f6c9c')
        park.clay(pad, ['#a8e46a', '#44a64e'], dark='#12485a')
    with park.floor('#4f9a43'):
        park.draw(fence, 250, 2150, 600, 140, 8)
        park.draw(bush, 660, 2180, 330, fruit='#ff9ac0')
        park.draw(bush, 1900, 2190, 470, fruit='#ffffff')
        park.draw(street_lamp, 1600, 2330, 560)
        park.draw(bench, 1800, 2520, 470)
        park.put('palette', 760, 2600, 170, 'lie')
        park.put('lotus', 110, 2935, 150, 'float')
        for x, y, width in ((2040, 3330, 340), (150, 3900, 520), (1850, 4000, 560), (1000, 4300, 600)):
            park.draw(bush, x, y, width, fruit='#ff7a63')
        for name, x, y, size in (('tulip', 1950, 3620, 240), ('daisy', 90, 3560, 210), ('herb', 260, 3590, 200), ('clover', 640, 3540, 140),
                                 ('hyacinth', 470, 3600, 190), ('tulip', 760, 3860, 230), ('daisy', 1300, 3800, 200), ('herb', 1120, 3900, 210)):
            park.put(name, x, y, size, extra=True)
    return park


# ---- what moves
def bow(place):
    for k, colour in enumerate(('#ff7a7a', '#ffb25a', '#ffe46b', '#8fdc7a', '#6cc8f2', '#a98beb')):
        band = minus(ellipse(800, 2150, 900 - k * 42), ellipse(800, 2150, 856 - k * 42))
        paint.fill(place.image, common(blurred(band, 5), blurred(rounded(-200, 1000, 2400, 700, 10), 50)), colour, 0.7)


def snail_shell(place, x, foot, radius):
    place.shadow(ellipse(x - 16, foot - 4, radius, radius / 5), 0, 0, 8, 0.45)
    place.clay(ellipse(x, foot - radius, radius), ['#b98468', '#6e4236'])
    turns = [(x + radius * 0.8 * k / 40 * math.cos(k / 3), foot - radius + radius * 0.8 * k / 40 * math.sin(k / 3)) for k in range(41)]
    place.fill(line(turns, 6), '#4a2a22', 0.6)


def drops():
    """They lie along the band, which is turned until they fall."""
    chance, image = random.Random(4), Image.new('RGBA', (1600, 1000), (242, 251, 255, 0))
    for _ in range(420):
        x, y = chance.uniform(10, 1540), chance.uniform(6, 994)
        paint.fill(image, line([(x, y), (x + chance.uniform(18, 36), y)], 1.8), '#f2fbff', 0.7)
    return Layer(image, WIDTH / 2 - 2400, HEIGHT / 2 - 1500, (4800, 3000), lit=False)


def brolly(place, x, y, width, lean):
    """An open umbrella whose handle ends at (x, y)."""
    side = int(width * 2.4)
    sheet, middle, rim = Image.new('RGBA', (side, side)), side / 2, side / 2 - width * 0.5
    paint.clay(sheet, rounded(middle - 9, rim - width * 0.46, 18, middle - rim + width * 0.46, 9), ['#ffd48a', '#b9713f'], depth=4, blur=4)
    parts, turns = [], [math.radians(angle) for angle in range(0, 91, 6)]
    for k in range(6):
        left, right = (-math.cos(math.pi * edge / 6) * width / 2 for edge in (k, k + 1))
        dome = [(middle + edge * math.cos(a), rim - math.sin(a) * width * 0.4) for edge, way in ((left, turns), (right, turns[::-1])) for a in way]
        parts.append(union(polygon(dome, margin=0), ellipse(middle + (left + right) / 2, rim, (right - left) / 2 + 0.5, width * 0.035)))
        colour = ('#b07ae8', '#fff6e6')[k % 2]
        paint.fill(sheet, parts[-1], [paint.mix(colour, '#ffffff', 0.2), paint.mix(colour, '#7a2a4a', 0.1)])
    paint.shade(sheet, union(*parts), depth=20, blur=18, lit=0.5)
    place.lay(sheet.rotate(lean, Image.BICUBIC), round(x - middle), round(y - middle))


def leaf_roof(place, x, y, width):
    """A lotus leaf on its stalk, which ends at (x, y)."""
    place.clay(line(smooth([(x, y), (x + 10, y - 170), (x - 50, y - 330)], closed=False), 20), ['#9fe06a', '#3f9a4a'], depth=4, blur=4)
    top = x - 90, y - 410
    hem = [(top[0] + width * (k / 6 - 0.5), top[1] + 100 + 18 * (k % 2) + 24 * math.sin(k / 6 * math.pi) + (k - 3) * 6) for k in range(6, -1, -1)]
    leaf = blob([(top[0] - width * 0.3, top[1] + 10), top, (top[0] + width * 0.32, top[1] + 34), *hem])
    place.clay(leaf, ['#b6ee72', '#3fa852'], light='#fffbb0', dark='#12485a', dim=0.45, depth=16, blur=13)
    for point in hem[1:-1]:
        vein = smooth([(top[0], top[1] + 16), ((top[0] + point[0] * 2) / 3, top[1] + 58), point], closed=False)
        place.fill(common(line(vein, 6), leaf), '#e6ffb0', 0.6)
