"""Full steam: wood, water and a green signal each make the train faster. The last twenty hang on the brake."""
import math
import random

from art import paint
from art.grounds import sky
from art.icons import icon
from art.shapes import blurred, common, ellipse, line, minus, polygon, rounded, star, union
from clue import *
from PIL import Image, ImageChops
from stories._touches import chevrons

RAIL = 3000
RED, TEAL, BRASS, IRON = ['#ff8a70', '#d8432f'], ['#62d0c0', '#25868a'], ['#ffe59a', '#d9912e'], ['#6b7a9c', '#3c4766']
WHEELS = (210, 100), (640, 100), (1080, 170), (1480, 130), (1780, 130)  # across, radius
FIREBOX, INLET, SIGNAL, BOUGH, WHISTLE = (1400, 2620), (1420, 2300), (1630, 1800), (250, 2010), (1230, 2040)


def build(out):
    level = Clue('clue_05', '让火车跑到时速一百', compose(), card=(0, 1620, 2048), progress=Number('现在时速', '公里', 20), slots=False)
    bands = {level.band('clouds', seamless(clouds, 1000, 600), 2, detail=0.5): 2, level.band('mountains', seamless(mountains, 1750, 950), 4, detail=0.5): 4,
             level.band('woods', seamless(woods, 2330, 1000), 12): 16, level.band('bridge', seamless(bridge, RAIL, 1000), 36): 60}
    smoke = [level.item(f'smoke{k}', level.layer(puff, 1800 - k * 210 - k * k * 40, 1990 - 330 * k ** 0.5, 80 + 34 * k), hidden=k > 0) for k in range(5)]
    level.item('cab', level.layer(cab_inside))
    cat = level.friend('cat', 1040, 2690, size=1.35)
    level.item('train', level.layer(train))
    wheels = [level.wheel(f'wheel{k}', wheel(x, radius), -8000 / radius) for k, (x, radius) in enumerate(WHEELS)]
    fire = level.item('fire', level.icon('fire', FIREBOX[0], FIREBOX[1] + 76, 150, 'air'), hidden=True)
    sparks = level.item('sparks', level.layer(sparking, 760, RAIL - 40))
    lever_down, lever_up = level.item('braking', level.layer(lever, 0)), level.item('free', level.layer(lever, 1), hidden=True)
    red, green = level.item('signal', level.layer(signal, False)), level.item('green', level.layer(signal, True), hidden=True)
    firebox, inlet = level.spot('firebox', *FIREBOX, 270, 270), level.spot('inlet', *INLET, 270, 270)
    too_slow = level.spot('too-slow', *WHISTLE, 270, 270)
    logs = level.item('logs', level.layer(firewood, 370, 2640))
    bucket = level.item('bucket', level.icon('bucket', 980, 2104, 220))
    sloth = level.item('sloth', level.icon('sloth', 660, 2560, 300, 'air'))
    rays = level.rays('rays', WHISTLE[0], WHISTLE[1] - 30, 500)
    whistle = level.item('whistle', level.layer(brass_whistle), locked=True)

    fast = level.counter('fast', 4, hide(too_slow), wait(2.4), react(cat, 'cheer'),
                         beckon(whistle, rays, '时速一百啦！快拉响汽笛！', (1230, 1930)))

    def faster(k, clue, *steps):
        return [progress(20), count(fast), found(clue=clue), [speed_up(band, by) for band, by in bands.items()],
                [speed_up(each, -13000 / radius) for each, (_, radius) in zip(wheels, WHEELS)], show(smoke[k]), *steps]

    cat.on_tap(react(cat, 'sigh'), say((1040, 2200), '咦？怎么比走路还慢！'))
    firebox.on_tap(sound('hit_trash_box'), say((1040, 2200), '炉子还是凉的'))
    inlet.on_tap(sound('hit_trash_box'), say((1040, 2200), '锅炉里一滴水也没有'))
    too_slow.on_tap(sound('hit_trash_box'), say((1040, 2200), '跑得够快，汽笛才会响'))
    logs.drop_on(FIREBOX, faster(1, '炉子里空空的', sound('bonfire'), hide(logs, firebox), show(fire), hop(fire, 20)),
                 missed=[say((1040, 2200), '炉门在我前面！')])
    bucket.drop_on(INLET, faster(2, '有水才有蒸汽，找找蓝色的漏斗', sound('cup_fill'), hide(bucket, inlet), say(INLET, '咕嘟咕嘟……')),
                   missed=[say((1040, 2200), '别泼到我身上！')])
    red.on_swipe('up', faster(3, '信号牌耷拉着，往上推一把', sound('road_sign'), hide(red), show(green)))
    sloth.drop_on((BOUGH[0] + 90, BOUGH[1] + 120),
                  faster(4, '轮子在冒火星，给那位换个地方挂着', sound('branch'), move_to(sloth, BOUGH[0] + 110, BOUGH[1] + 130), catches(sloth, False),
                         hide(sparks, lever_down), show(lever_up), say((BOUGH[0] + 110, BOUGH[1] - 60), '还是……树上……舒服……')),
                  missed=[say(sloth, '我只是……想找根……树枝……')])
    whistle.on_tap(found(clue='跑到时速一百，就拉响汽笛'), sound('cheers'))
    level.solution(tap(cat), drag(logs), drag(sloth, cat), drag(bucket), swipe(red), drag(sloth), pause(2.6), tap(whistle))
    level.save(out)


# ---- the land, which comes round
def seamless(draw, top, height):
    """draw(image, x0) draws one width of it from x0 on, and the same each time."""
    image = Image.new('RGBA', (WIDTH, height))
    for x0 in (-WIDTH, 0, WIDTH):
        draw(image, x0)
    return Layer(image, 0, top, lit=False)


def _put(image, name, x, foot, size, haze=0):
    picture = paint.tinted(icon(name, size), '#d9f0f4', haze)
    paint.stamp(image, picture, x - picture.width / 2, foot - picture.height)


def _ridge(image, height, swell, waves, colours):
    edge = [(x, height + swell * math.sin(x * 2 * math.pi * waves / WIDTH) + swell / 3 * math.sin(x * 2 * math.pi * (2 * waves + 1) / WIDTH))
            for x in range(-16, WIDTH + 32, 16)]
    paint.fill(image, polygon([*edge, (WIDTH + 16, image.height + 4), (-16, image.height + 4)]), colours)


def clouds(image, x0):
    for x, foot, size in ((240, 330, 420), (900, 560, 300), (1420, 290, 340)):
        _put(image, 'cloud', x0 + x, foot, size, 0.25)


def mountains(image, x0):
    for x, top, half in ((260, 60, 620), (1000, 190, 560), (1600, 20, 680)):
        peak = polygon([(x0 + x - half, 900), (x0 + x - 30, top + 14), (x0 + x, top), (x0 + x + 30, top + 14), (x0 + x + half, 900)])
        paint.fill(image, peak, ['#8fa8e0', '#a9d0e0'])
        paint.fill(image, common(peak, union(*(ellipse(x0 + x + dx, top + 70, 80, 130) for dx in (-110, 0, 110)))), '#f8fbff')
        paint.fill(image, common(peak, polygon([(x0 + x, top), (x0 + x + 60, 900), (x0 + x - half, 900)])), '#6a70c0', 0.2)


def woods(image, x0):
    chance = random.Random(5)
    if x0 < 0:
        _ridge(image, 200, 50, 2, ['#a9de8c', '#7cc665', '#5fb458'])
    for row, (foot, size, haze) in enumerate(((270, 170, 0.3), (520, 250, 0.14), (830, 320, 0))):
        for k in range(9 - 2 * row):
            name = 'garden_house' if (row, k) == (1, 2) else chance.choice(['tree', 'fir'])
            _put(image, name, x0 + (k + chance.uniform(0.2, 0.8)) * WIDTH / (9 - 2 * row), foot + chance.uniform(-20, 30), size, haze)


def bridge(image, x0):
    if x0:
        return
    span, chance = WIDTH // 4, random.Random(3)
    wall = rounded(-40, 50, WIDTH + 80, 1000, 0)
    for k in range(4):
        wall = minus(wall, union(ellipse((k + 0.5) * span, 400, 190), rounded((k + 0.5) * span - 190, 400, 380, 700, 0)))
    paint.fill(image, wall, ['#f6c896', '#d9905e', '#b87454'])
    for row in range(15):
        for k in range(16):
            shade = chance.choice(['#ffffff', '#8a4a3a']), chance.uniform(0.04, 0.16)
            for around in (0, -WIDTH):
                paint.fill(image, common(rounded(around + k * 128 + row % 2 * 64 + 4, 104 + row * 60, 120, 52, 12), wall), *shade)
    paint.shade(image, wall, depth=14, blur=12)
    paint.fill(image, rounded(-40, 44, WIDTH + 80, 56, 0), ['#fff0d2', '#d9a878'])
    for k in range(16):
        paint.clay(image, rounded(k * 128 + 24, 18, 80, 32, 8), ['#b5733c', '#7a4526'], depth=4, blur=4)
    paint.fill(image, rounded(-40, 0, WIDTH + 80, 22, 0), ['#e6ecf8', '#6b7a9c'])
    stand_in_water(image, 880, [k * span for k in range(5)])


def stand_in_water(image, foot, piers):
    """What lies below the foot is the reflection. Only long phones show it."""
    below = image.crop((0, foot, WIDTH, image.height))
    fading = Image.linear_gradient('L').resize(below.size).point(lambda depth: (255 - depth) * 0.45)
    below.putalpha(ImageChops.multiply(below.getchannel('A'), fading))
    image.paste(below, (0, foot))
    for x in piers:
        for dy, reach, alpha in ((0, 92, 0.85), (20, 60, 0.45)):
            paint.fill(image, rounded(x - reach, foot + dy - 6, 2 * reach, 11, 5), '#ffffff', alpha)


def compose():
    land = canvas(shadow='#2f2a5a', seed=5)
    sky(land, ['#3f9fe8', '#7cc4f2', '#bfe6f8', '#fff0d0'], 2700, sun=(1780, 1130), size=260)
    land.settle()
    land.backdrop([(0, '#5fb458'), (0.1, '#8fe0e6'), (1, '#2b93d4')], top=3300)
    for _ in range(150):
        x, y = land.chance.uniform(0, WIDTH), land.chance.uniform(3440, HEIGHT)
        land.fill(rounded(x, y, land.chance.uniform(40, 170), 9, 5), '#ffffff', 0.4)
    return land


# ---- the train
def part(place, shape, colours, depth=10):
    place.shadow(shape, -6, 9, 7, 0.3)
    place.clay(shape, colours, depth=depth, blur=depth)


def cab_inside(place):
    place.fill(rounded(870, 2160, 360, 480, 20), ['#5a3048', '#a8684c'])


def train(place):
    x, y = BOUGH
    part(place, union(line([(130, 2640), (110, y + 200), (150, y - 40)], 56, taper=0.7), line([(130, y + 20), (x + 290, y + 6)], 30)), ['#b9794a', '#7a4526'])
    for dx, dy, size in ((-190, -110, 110), (20, -130, 120), (-90, -220, 130), (-90, -80, 100), (290, -30, 46)):
        place.clay(ellipse(x + dx, y + dy, size), ['#a8e063', '#3f9a4a'], depth=18, blur=16)
    part(place, rounded(760, 2800, 140, 34, 12), IRON)
    part(place, rounded(40, 2630, 760, 230, 34), ['#ffd45e', '#f0982e'])
    for k in range(4):
        place.fill(rounded(80 + k * 176, 2680, 152, 110, 20), '#c9702a', 0.3)
    part(place, rounded(20, 2610, 800, 44, 20), RED, 6)

    part(place, polygon([(1700, 2440), (1840, 2440), (1890, 2130), (1650, 2130)]), IRON)
    part(place, rounded(1626, 2084, 288, 70, 30), BRASS, 7)
    part(place, union(rounded(INLET[0] - 36, INLET[1], 72, 150, 10), polygon([(INLET[0] - 120, INLET[1] - 80), (INLET[0] + 120, INLET[1] - 80),
                                                                              (INLET[0] + 30, INLET[1] + 60), (INLET[0] - 30, INLET[1] + 60)])), ['#9fe0fa', '#35a7e0'])
    place.fill(ellipse(INLET[0], INLET[1] - 80, 120, 24), ['#1f5a90', '#3f8ac8'])
    place.put('drop', INLET[0], INLET[1] + 34, 76, 'air', haze=0.7, haze_colour='#ffffff', now=True)
    part(place, rounded(1590, SIGNAL[1] - 20, 24, 660, 10), ['#ffffff', '#aab0c8'], 5)
    part(place, rounded(1200, 2420, 740, 400, 150), TEAL, 22)
    for across in (1590, 1780):
        place.clay(rounded(across, 2416, 36, 408, 12), BRASS, depth=6, blur=5)
    paint.glow(place.image, 1970, 2560, 70, 30, '#fff3a0', 0.7)
    part(place, ellipse(1944, 2560, 40, 62), ['#fffbe0', '#ffc64a'])
    part(place, ellipse(*FIREBOX, 122), BRASS, 7)
    place.fill(ellipse(*FIREBOX, 96), ['#2a1830', '#6a3038'])
    part(place, minus(rounded(850, 2130, 400, 700, 30), rounded(900, 2190, 300, 390, 60)), RED, 14)
    part(place, rounded(810, 2090, 480, 70, 32), IRON, 8)
    place.clay(star(1050, 2650, 44), BRASS)
    part(place, rounded(840, 2790, 1120, 64, 24), IRON, 7)
    part(place, polygon([(1900, 2810), (1960, 2810), (2036, 2970), (1920, 2970)]), RED, 7)


def wheel(x, radius):
    image, middle = Image.new('RGBA', (2 * radius + 4,) * 2), radius + 2
    paint.fill(image, ellipse(middle, middle, radius), '#3c4766')
    paint.fill(image, ellipse(middle, middle, radius * 0.86), '#f4603f')
    paint.fill(image, ellipse(middle, middle, radius * 0.72), '#5a2e3a')
    for k in range(6):
        paint.fill(image, line([(middle, middle), (middle + radius * 0.76 * math.cos(k * math.pi / 3), middle + radius * 0.76 * math.sin(k * math.pi / 3))],
                               radius * 0.16), '#ff8a70')
    paint.fill(image, ellipse(middle, middle, radius * 0.24), '#ffd45e')
    return Layer(image, x - middle, RAIL - radius - middle)


def lever(place, is_free):
    handle = (760, 2230) if is_free else (480, 2300)
    part(place, line([(790, 2620), (790, 2290), handle], 26), IRON, 5)
    part(place, ellipse(*handle, 36), RED, 7)
    part(place, rounded(700, 2676, 104, 110, 22), ['#fffaf0', '#e6c49a'], 5)
    paint.text(place.image, 752, 2730, '刹', 80, '#d8432f')


def sparking(place, x, y):
    paint.fill(place.image, blurred(ellipse(x, y, 80), 20), '#ffd45e', 0.7)
    for k, length in enumerate((120, 170, 110, 150, 90)):
        place.fill(line([(x - 10, y + 10), (x - 10 + length * math.cos(k * 0.35 - 1.4), y + 10 + length * math.sin(k * 0.35 - 1.4))], 6, taper=2.4), '#fff3a0')
    place.clay(star(x, y, 46), ['#fffbe0', '#ffb43a'])


def signal(place, is_clear):
    x, y = 1602, SIGNAL[1]
    tip, colours = ((x + 190, y - 190), ['#a8e46a', '#3fa852']) if is_clear else ((x + 220, y + 140), RED)
    part(place, union(line([(x, y), tip], 54), ellipse(*tip, 74)), colours, 8)
    place.fill(ellipse(*tip, 40), '#fffaf0')
    part(place, ellipse(x, y, 36), BRASS, 6)
    if not is_clear:
        chevrons(place, tip[0], tip[1] - 150, downwards=False)


def firewood(place, x, foot):
    for dx, up in ((-74, 0), (30, 0), (-22, 84)):
        part(place, line([(x + dx, foot - up - 70), (x + dx + 50, foot - up - 90)], 100), ['#b9794a', '#7a4526'], 7)
        place.clay(ellipse(x + dx, foot - up - 70, 46), ['#ffe2b0', '#e8b070'], depth=4, blur=4)
        place.fill(minus(ellipse(x + dx, foot - up - 70, 26), ellipse(x + dx, foot - up - 70, 20)), '#b9794a', 0.7)


def brass_whistle(place):
    x, y = WHISTLE
    part(place, union(rounded(x - 10, y, 20, 60, 4), rounded(x - 32, y - 100, 64, 116, 26), ellipse(x, y - 106, 16)), BRASS, 7)
    place.fill(rounded(x - 18, y - 24, 36, 14, 7), '#8a4a2a')


def puff(place, x, y, size):
    place.clay(union(*(ellipse(x + dx * size, y + dy * size, share * size) for dx, dy, share in ((0, 0, 0.8), (-0.7, 0.2, 0.6), (0.7, 0.25, 0.55), (0.1, 0.4, 0.6)))),
               ['#ffffff', '#e6e6f8'], depth=size / 5, blur=size / 5, dim=0.2)
