"""A palace for the crab: towers, a gate and a windmill lie about the beach. The moat's water is no further away."""
import math

from art import paint
from art.grounds import clouds, scatter, sky, sparkle
from art.props import parasol
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from clue import *
from clues._marks import arrow, missing
from PIL import Image

SAND, BUILT = ['#ffe9b4', '#ffdb98', '#f8c47e'], ['#ffdf9a', '#e8a85a']
HORIZON, SHORE = 1130, 1720
KEEP = 1024, 2760  # its foot
TOWERS, HUB = (610, 1438), (1024, 2020)
BUCKETS, SHELL, FAN, CRAB = ((260, 3330), (1830, 2330)), (1260, 3440), (230, 2330), (1720, 3420)


def build(out):
    level = Clue('palacine_04', '给螃蟹盖座宫殿', compose(), card=(0, 1480, 2048), progress=Bar(), slots=False, hint=solution,
                 light={'sun': (1760, 760), 'warmth': 0.12, 'dusk_from': 1, 'dusk_to': 2.4})
    ditch = level.spot('ditch', KEEP[0], KEEP[1] + 170, 1500, 270)
    water = level.item('water', level.layer(moat_water), hidden=True)
    flood = {level.item(f'flood{k}', level.layer(shallows)): 130 * k for k in range(1, 8)}  # what the wave draws behind it
    wave = level.item('wave', level.layer(breaker))
    level.item('parasol', level.layer(parasol, 250, 2230, 520))
    level.item('keep', level.layer(keep))
    gaps = [level.item(f'gap{k}', level.layer(lambda place: missing(place, tower_shape(x), '#b9713f'))) for k, x in enumerate(TOWERS)]
    towers = [level.item(f'tower{k}', level.layer(tower, x), hidden=True) for k, x in enumerate(TOWERS)]
    gate = level.item('gate', level.layer(shell_gate, KEEP[0], KEEP[1] - 6, 250), hidden=True)
    mill = level.wheel('mill', windmill(), hidden=True)
    boat = level.item('boat', level.icon('sailing_boat', 1440, 2960, 200, 'float'), hidden=True)
    cat = level.friend('cat', 700, 3620, size=1.5)
    cat_later = level.spot('cat-later', *map(round, cat.middle), 285, 495, hidden=True)
    crab = level.item('crab', level.icon('crab', *CRAB, 330, 'stand'))
    king = level.item('king', level.icon('crab', KEEP[0], KEEP[1] + 110, 280, 'stand'), hidden=True)
    rays = level.rays('rays', KEEP[0], KEEP[1] - 40, 900)
    crowned = level.item('crowned', level.icon('crab', KEEP[0], KEEP[1] + 110, 280, 'stand') + level.icon('crown', KEEP[0] + 4, KEEP[1] - 80, 130, 'air'),
                         hidden=True, locked=True)
    washed_up = level.item('washed-up', level.icon('crown', *CRAB, 220, 'stand'), hidden=True)
    buckets = [level.item(f'bucket{k}', level.icon('bucket', x, y, 270, 'stand') + level.layer(heap, x + 8, y - 226)) for k, (x, y) in enumerate(BUCKETS)]
    shell = level.item('shell', level.layer(shell_gate, *SHELL, 230))
    fan = level.item('fan', level.icon('fan', *FAN, 290, 'lie', turn=-60))

    demands = say(crab, '要两座塔、一扇门、一架风车，还有护城河！', 3.2)
    asks_for_crown = say((KEEP[0], KEEP[1] - 200), '还差一样：给我戴上王冠！')
    built = level.counter('built', 5, wait(1.6), hide(demands), sound('cheers'), react(cat, 'cheer'), catches(crab, False),
                          move_to(crab, KEEP[0], KEEP[1] - 30, 0.9), wait(0.9), hide(crab), show(king, washed_up), hop(king), hop(washed_up),
                          asks_for_crown)

    def done(*steps):
        return [progress(17), count(built), found(), *steps]

    crab.on_tap(sound('hand'), shake(crab), demands)
    cat.on_tap(react(cat, 'talk'), say(cat, '河里没水，可大海就在那儿呀'))
    cat_later.on_tap(react(cat, 'talk'), say(cat, '有河有船，我也想搬进去！'))
    for bucket, gap, made, x in zip(buckets, gaps, towers, TOWERS):
        bucket.drop_on((x, KEEP[1] - 230), done(sound('put_in_hole'), hide(bucket, gap), show(made), hop(made, 40)),
                       missed=[say(crab, '扣在离它近的那一边！')])
    shell.drop_on((KEEP[0], KEEP[1] - 130), done(sound('open_door'), hide(shell), show(gate), hop(gate, 30)), missed=[say(crab, '这么气派，当大门正好')])
    fan.drop_on(HUB, done(speed_up(mill, -90), sound('rotate_light'), hide(fan), show(mill)), missed=[say(crab, '高处才有风！')])
    wave.on_swipe('down', done(sound('water_flower'), hide(ditch), move(wave, (0, 1000), 0.7), [move(each, (0, far), 0.7) for each, far in flood.items()],
                               catches(cat, False), show(cat_later),
                               wait(0.7), show(water, boat), [move(each, (0, 0), 0.9) for each in (wave, *flood)]))
    ditch.on_tap(sound('hand'), say(cat, '把浪花往下拉，河里就有水啦'))
    king.on_tap(sound('hand'), hop(king), asks_for_crown)
    washed_up.drop_on(king, progress(5), sound('combine'), hide(washed_up, king), show(crowned), say((KEEP[0], KEEP[1] - 200), '当了国王，就能横着走啦！'),
                      [[move(crowned, (dx, 0), 0.4), wait(0.4)] for dx in (-260, 260, -260, 0)], wait(0.8),
                      beckon(crowned, rays, '来，跟国王碰个钳！', (KEEP[0], KEEP[1] - 200)), missed=[asks_for_crown])
    crowned.on_tap(progress(10), found(), sound('cheers'))
    level.solution(tap(crab), drag(buckets[0]), drag(shell, cat), drag(shell), drag(buckets[1]), drag(fan), swipe(wave), pause(1.5),
                   tap(king), drag(washed_up), tap(crowned))
    level.save(out)


def solution(place):
    for (x, y), across in zip(BUCKETS, TOWERS):
        arrow(place, (x, y - 200), (across, KEEP[1] - 200))
    arrow(place, (SHELL[0], SHELL[1] - 200), (KEEP[0], KEEP[1] - 80), -0.1)
    arrow(place, (FAN[0] + 100, FAN[1] - 200), (HUB[0] - 100, HUB[1]))
    arrow(place, (1400, 1400), (1400, 1950), 0)


# ---- the palace
def battlements(x, top, width, count):
    step = width / (2 * count - 1)
    return union(rounded(x - width / 2, top, width, 70, 16), *(rounded(x - width / 2 + 2 * k * step, top - 50, step, 80, 12) for k in range(count)))


def sand(place, shape):
    place.shadow(shape, -12, 10, 10, 0.35)
    place.fill(shape, BUILT)
    scatter(place, shape, shape.image.width * shape.image.height // 900, ['#fff6dc', '#d9984c'], (2, 4), 0.6, 0.9)
    place.shade(shape, depth=14, blur=12, dark='#8a4a3a')


def arch(x, foot, width, height):
    return union(ellipse(x, foot - height + width / 2, width / 2), rounded(x - width / 2, foot - height + width / 2, width, height - width / 2, 2))


def keep(place):
    x, y = KEEP
    place.clay(rounded(x - 12, HUB[1] - 10, 24, 200, 10), ['#e9a566', '#a85f36'])
    place.clay(ellipse(*HUB, 26), ['#ffe59a', '#d9912e'])
    for width, top, foot, count in ((300, 2210, 2420, 3), (560, 2400, y, 5)):
        sand(place, polygon([(x - width / 2 + 20, top), (x + width / 2 - 20, top), (x + width / 2, foot), (x - width / 2, foot)]))
        sand(place, battlements(x, top, width, count))
    place.fill(arch(x, 2362, 56, 70), ['#6a3a28', '#a8683c'])
    place.fill(arch(x, y, 200, 230), ['#5a2e20', '#a8683c'])
    for side in (-1, 1):
        place.put('star', x + side * 190, 2630, 80, 'air', turn=side * 14, extra=True, now=True)


def tower_shape(x):
    y = KEEP[1] + 20
    return union(polygon([(x - 106, y - 400), (x + 106, y - 400), (x + 140, y), (x - 140, y)]), ellipse(x, y, 140, 26), battlements(x, y - 440, 270, 3))


def tower(place, x):
    y = KEEP[1] + 20
    place.string([(x, y - 440), (x, y - 640)], 10, '#fffaf0')
    place.clay(polygon([(x + 4, y - 640), (x + 130, y - 596), (x + 4, y - 552)]), ['#ff9a78', '#f4503a'], depth=5, blur=5)
    sand(place, tower_shape(x))
    sand(place, battlements(x, y - 440, 270, 3))
    place.fill(arch(x, y - 200, 64, 100), ['#6a3a28', '#a8683c'])
    place.fill(line(smooth([(x - 124, y - 110), (x, y - 92), (x + 124, y - 110)], closed=False), 10), '#c98a48', 0.6)


def shell_gate(place, x, y, width):
    ribs = [line([(x + (k - 3) * width * 0.05, y - 24), (x + math.sin((k - 3) * 0.2) * width * 0.72, y - math.cos((k - 3) * 0.3) * width * 0.86)],
                 width * 0.12, taper=1.9) for k in (0, 6, 1, 5, 2, 4, 3)]
    place.shadow(union(*ribs), -8, 8, 7, 0.4)
    for rib in ribs:
        place.clay(rib, ['#ffd0dc', '#ff8aa8'], depth=6, blur=5)
    place.clay(rounded(x - width * 0.3, y - 44, width * 0.6, 44, 20), ['#fff0f0', '#ff9ab0'], depth=5, blur=5)


def windmill():
    side, image = 440, Image.new('RGBA', (440, 440))
    for k in range(4):
        sail = Image.new('RGBA', (side, side))
        blade = polygon([(220, 220), *((220 + 205 * math.cos(a / 20), 220 + 205 * math.sin(a / 20)) for a in range(0, 22, 2))])
        paint.clay(sail, blade, ['#ff6a7a', '#e02848'], depth=6, blur=5)
        for a in range(0, 21, 5):
            paint.fill(sail, line([(220, 220), (220 + 210 * math.cos(a / 20), 220 + 210 * math.sin(a / 20))], 7), '#8a1830')
        image.alpha_composite(sail.rotate(90 * k))
    paint.clay(image, ellipse(220, 220, 30), ['#ffe59a', '#d9912e'])
    return Layer(image, HUB[0] - side / 2, HUB[1] - side / 2)


def heap(place, x, y):
    sand(place, common(ellipse(x, y + 10, 116, 62), rounded(x - 130, y - 70, 260, 74, 0)))


def moat():
    return minus(ellipse(KEEP[0], KEEP[1] + 30, 800, 250), ellipse(KEEP[0], KEEP[1] - 10, 620, 150))


def moat_water(place):
    place.fill(moat(), ['#8fe3e6', '#43b2dc'])
    sparkle(place, moat(), 60)


# ---- the beach
def waterline(dy):
    return [(x, SHORE + dy + 34 * math.sin(x * 0.006) + 14 * math.sin(x * 0.017)) for x in range(-20, 2090, 20)]


def breaker(place):
    """The sea's edge. It fades out upwards, so that it can run up the sand."""
    for dy, colour, alpha in ((26, '#ffffff', 0.95), (-14, '#a8ecec', 1), (-110, '#ffffff', 0.6), (-126, '#6fd2e6', 1)):
        place.fill(polygon([(2090, SHORE - 420), (-20, SHORE - 420), *waterline(dy)]), colour, alpha)
    for x, y in waterline(14)[::3]:
        place.fill(ellipse(x, y, place.chance.uniform(18, 36), 20), '#ffffff')
    fade = Image.linear_gradient('L').resize((WIDTH, 240))
    band = place.image.crop((0, SHORE - 420, WIDTH, SHORE - 180))
    band.putalpha(fade)
    place.image.paste(band, (0, SHORE - 420))
    place.image.paste((0, 0, 0, 0), (0, 0, WIDTH, SHORE - 420))


def shallows(place):
    """It hides behind the sea's edge."""
    place.fill(rounded(0, SHORE - 190, WIDTH, 160, 0, margin=0), '#6fd2e6')


def compose():
    beach = canvas(shadow='#7a4a30', seed=33)
    sky(beach, ['#3aa7ee', '#8fd6f6', '#fff3d6'], HORIZON + 10, sun=(1760, 900), size=230)
    clouds(beach, [(330, 980, 380), (1100, 900, 280), (700, 480, 420), (1560, 330, 360)])
    beach.settle()
    beach.backdrop(SAND, top=SHORE - 100)
    beach.backdrop(['#2f93d8', '#45bde4', '#7fdce6'], HORIZON, SHORE - 60)
    sparkle(beach, rounded(-10, HORIZON + 10, 2068, 400, 0, margin=0), 130)
    beach.put('island', 300, HORIZON + 70, 330, 'air', haze=0.12)
    beach.put('ship', 1280, HORIZON + 50, 190, 'air', haze=0.16)
    beach.settle()
    paint.fill(beach.image, blurred(polygon([(2090, SHORE - 60), (-20, SHORE - 60), *waterline(130)]), 14), '#d9a866', 0.6)
    dry = rounded(0, SHORE + 150, WIDTH, HEIGHT - SHORE - 150, 0)
    scatter(beach, dry, 1500, ['#fff6dc', '#e2a75c', '#edbb77'], (3, 9), flat=0.45)
    for _ in range(30):
        x, y, length = beach.chance.uniform(60, 1990), beach.chance.uniform(SHORE + 220, HEIGHT), beach.chance.uniform(70, 170)
        beach.fill(line(smooth([(x + length * k / 2, y + 10 * (k % 2) * k) for k in range(-2, 3)], 8, closed=False), 7), '#e2ad66', 0.35)
    beach.clay(grown(ellipse(KEEP[0], KEEP[1] + 30, 800, 250), 26), ['#ffe9b4', '#f2c07a'], depth=12, blur=12)
    beach.fill(moat(), ['#b9804a', '#dba462'])
    beach.fill(minus(moat(), moved(moat(), -6, 26)), '#7a4a30', 0.35)
    with beach.floor('#d99a50'):
        for name, x, y, size, how in (('flip_flop', 1620, 2090, 170, 'lie'), ('coconut', 110, 3640, 180, 'stand'), ('star', 1100, 3720, 170, 'lie'),
                                      ('lifebelt', 1760, 3800, 330, 'lie'), ('volleyball', 300, 4020, 180, 'stand'), ('coral', 1960, 3080, 190, 'stand')):
            beach.put(name, x, y, size, how, extra=True)
    return beach
