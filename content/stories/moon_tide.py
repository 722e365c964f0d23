"""The seaside town: the moon is a switch for the tide, and the cat would like a fish."""
from art import paint
from art.grounds import clouds, hill, scatter, sky, sparkle
from art.props import parasol
from art.shapes import blob, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from pictures.beach import lighthouse
from stories._above import ABOVE, more_sky
from stories._cast import BRASS, CREAM, WOOD
from stories._touches import lively, pull_sign
from stories._travel import boulder, coarse, extras, night_stars, pail, sand_ripples
from story import *

HORIZON, LOW_WATER, HIGH_WATER = 900, 1230, 1990
MOON, POOL, OYSTER = (1560, 340), (1250, 1720), (330, 1800)
SHALLOWS, RED = ['#4aa8dc', '#9ceae6'], ['#ff9a78', '#e4553a']


def build(out):
    level = Puzzle('g4-41-01', '月亮和潮水', compose(), light={'sun': MOON, 'warmth': 0.1, 'bloom': 0.12, 'dusk_from': 0.8, 'dusk_to': 1.7}, above=high_night(),
                   card=(0, 110, 2048))
    lively(level, (1860, 1010, 'fish_jump', 'drop'), (1420, 970, 'shake_bell', '1f3b6'))
    flats = level.spot('flats', 1024, 1650, 2048, 800, hidden=True)
    tide = level.thing('tide', coarse(level.layer(high_water)))
    afloat = level.spot('afloat', 1024, 1650, 2048, 800)
    rabbit, panda, cat = level.friend('rabbit', 230, 2740), level.friend('panda', 1030, 2720), level.friend('cat', 1820, 2700)
    level.spot('town', 430, 720, 760, 320).on_tap(sound('shake_bell'), puff((430, 600), '1f3b6', 170))
    level.spot('lighthouse', 1060, 720, 270, 440).on_tap(sound('light'), puff((1060, 560)), say(rabbit, '那个……月亮上有根灯绳'))
    panda.on_tap(react(panda, 'talk'), say(panda, '不急，潮水听月亮的'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '海水底下，藏着什么呢？'))

    cord, sign = level.thing('cord', level.layer(pull_cord)), pull_sign(level, MOON[0] + 110, MOON[1] + 400)
    moon = level.thing('moon', level.layer(moon_lamp, True), states={'thin': level.layer(moon_lamp, False)})
    crab = the_crab(level, panda)
    shell = level.find('shell', level.icon('shell', 780, 1560, 210), chip='shell', inside=flats, hint='它在海水底下。月亮上怎么有根灯绳？')
    shell.when_found(react(rabbit, 'cheer'), say(rabbit, '里面有海的声音'))
    bottle = level.find('bottle', level.layer(message_bottle, 640, 1760), inside=afloat, hidden=True, idle='bob',
                        hint='远处漂着个瓶子，等下一次涨潮吧')
    far_bottle = level.thing('far-bottle', level.layer(message_bottle, 560, 1090, 0.45), idle='bob')
    far_bottle.on_tap(sound('fill_bottle'), say(cat, '太远啦，浪能把它送来吗？'))
    bottle.when_found(react(panda, 'cheer'), say(panda, '信上说：欢迎来海边小镇！'))
    clam = level.thing('clam', level.layer(giant_clam, *OYSTER), inside=flats)
    pearl = the_pearl(level, flats, clam, rabbit, panda)
    ebbs, floods, digging, catching = the_fish(level, flats, afloat, clam, cat, panda)

    low = level.flag()
    ebb = [mark(low), picture(moon, 'thin'), hide(afloat), show(flats), fade_out(tide), ebbs]
    flood = [unmark(low), picture(moon), fade_in(tide), wait(1), sound('fish_jump'), hide(flats), show(afloat), floods,
             once(hide(far_bottle), pop(bottle))]
    switched = aside(sound('switch'), hide(sign), hop(moon, (0, 40)), check(low, flood, ebb), wait(1.3))
    moon.on_tap(switched)
    cord.on_pull((0, 150), switched)
    level.solution(*crab, digging[0], pull(cord), tap(shell), *pearl, *digging[1:], tap(moon), tap(bottle), pull(cord), *catching)
    level.save(out)


def the_crab(level, panda):
    crab = level.find('crab', level.icon('crab', 640, 2330, 220), chip='crab', hidden=True, hint='草帽怎么自己在动？')
    hat = level.thing('hat', level.layer(hat_with_legs, 640, 2330), idle='sway', pivot=(640, 2330))
    hat.on_tap(sound('bag'), fade_out(hat), pop(crab))
    crab.when_found(react(panda, 'cheer'), say(panda, '原来是你借了我的帽子'))
    return tap(hat), tap(crab)


def the_pearl(level, flats, clam, rabbit, panda):
    gaping = level.thing('gaping', level.layer(giant_clam, *OYSTER, gape=150), inside=flats, hidden=True)
    pearl = level.find('pearl', level.layer(shining_pearl, OYSTER[0], OYSTER[1] - 130), inside=gaping,
                       chip='oyster', hint='退潮后的大贝壳不肯张嘴，它怕痒')
    feather = level.thing('feather', level.icon('feather', 620, 2640, 230, 'lie'))
    clam.on_tap(sound('hit_rock'), shake(clam), say((OYSTER[0], OYSTER[1] - 240), '嘻嘻，别碰，我怕痒！'))
    feather.drop_on(panda, sound('spit_fire'), react(panda, 'dejected'), say(panda, '阿——嚏！'))
    feather.drop_on(clam, sound('open_cage'), hide(feather, clam), show(gaping), hop(gaping), puff(clam, '1f606', 170))
    pearl.when_found(react(rabbit, 'cheer'), say(rabbit, '像个小月亮……'))
    return tap(clam), drag(feather, panda), drag(feather, clam), tap(pearl)


def the_fish(level, flats, afloat, clam, cat, panda):
    """Returns what ebb and flood do to the pool, and the moves before and after the tide that fills it."""
    x, y = POOL
    puddle = level.thing('puddle', level.layer(hollow, 1760, 1520, 150, SHALLOWS) + level.icon('shrimp', 1760, 1540, 130, 'float'), inside=flats)
    dent = level.thing('dent', level.layer(hollow, x, y, 110, ['#b98a5c', '#d9ac78']), inside=flats)
    pit = level.thing('pit', level.layer(hollow, x, y, 240, ['#7a4a30', '#b9804f']), inside=flats, hidden=True)
    pool = level.thing('pool', level.layer(hollow, x, y, 240, SHALLOWS) + level.icon('tropical_fish', x, y + 40, 220, 'float'),
                       inside=flats, hidden=True)
    swimmer = level.thing('swimmer', level.icon('tropical_fish', x, y - 20, 210, 'float', sunk=0.3), inside=afloat, idle='bob')
    wish = level.thing('wish', bubble(1860, 2060, icon='tropical_fish'), idle='pulse')
    spade = level.thing('spade', level.layer(toy_spade, 1400, 2330))
    bucket = level.thing('bucket', level.layer(pail, 1430, 2720, RED))
    fish = level.find('fish', level.layer(pail, 1430, 2720, RED, SHALLOWS) + level.icon('tropical_fish', 1430, 2540, 190, 'air', turn=-25),
                      chip='tropical_fish', hidden=True, hint='退潮时，小虾留在了水坑里。鱼要多大的坑？')
    stage, dug, filled, stranded = level.counter(3), 1, 2, 3

    puddle.on_tap(sound('fish_jump'), puff(puddle, 'drop', 130), say(panda, '潮水走了，小虾留在坑里'))
    dent.on_tap(sound('rock'), say(cat, '这儿的沙子好软！'))
    pit.on_tap(sound('rock'), say(cat, '坑有了，水和鱼呢？'))
    pool.on_tap(sound('fish_jump'), shake(pool), say(cat, '滑溜溜的，得用东西装！'))
    swimmer.on_tap(sound('fish_jump'), hop(swimmer, (0, -150)), say(cat, '海这么大，抓不着呀！'))
    cat.on_tap(react(cat, 'talk'), say(cat, '我想和小鱼交个朋友！'))
    spade.drop_on(dent, sound('mole'), hide(dent, spade), show(pit), puff(pit, '1f4a8'), set_to(stage, dug), react(cat, 'cheer'))
    spade.drop_on(clam, sound('hit_rock'), say(panda, '别硬撬，轻轻地来'))
    spade.drop_on(swimmer, sound('fish_jump'), say(panda, '水里可挖不了坑'))
    bucket.drop_on(swimmer, sound('cola_empty'), hop(swimmer, (140, -60)), react(cat, 'dejected'), say(cat, '咦？又让它溜了！'))
    bucket.drop_on(puddle, sound('cola_empty'), say(cat, '这个坑太小，只有小虾'))
    bucket.drop_on(dent, sound('cola_empty'), say(cat, '坑太浅啦，存不住水'))
    bucket.drop_on(pool, sound('fill_bottle'), hide(bucket, pool, wish, swimmer), show(pit), pop(fish), react(cat, 'cheer'),
                   say(cat, '看一会儿就送你回家！'))
    fish.when_found(react(cat, 'cheer'), react(panda, 'wave'))
    ebbs = when(stage, {filled: [add(stage, stranded - filled), hide(pit), show(pool), react(cat, 'cheer')]})
    floods = when(stage, {dug: [add(stage, filled - dug), say(panda, '小鱼游到坑上面啦')]})
    return ebbs, floods, (drag(bucket, swimmer), drag(bucket, puddle), drag(spade, dent)), (tap(pool), drag(bucket, pool), tap(fish))


# ---- what moves
def pull_cord(place):
    """Its upper end stays behind the moon when it is pulled."""
    x, y = MOON
    place.string([(x, y), (x, y + 360)], 10, '#fff3dc')
    place.clay(rounded(x - 26, y + 350, 52, 90, 26), RED)


def moon_lamp(place, full):
    x, y = MOON
    place.fill(ellipse(x, y, 176), '#6a6ab8')
    place.clay(ellipse(x, y, 180) if full else minus(ellipse(x, y, 180), ellipse(x - 90, y - 30, 165)), ['#fffbe0', '#ffd45e'], dim=0.2)
    if full:
        for dx, dy, radius in ((-60, -60, 36), (70, 20, 26), (-30, 80, 22)):
            place.fill(ellipse(x + dx, y + dy, radius), '#eab64e', 0.45)


def water_down_to(place, top, edge, colours):
    shore = smooth([(x, edge + (26 if k % 2 else -22)) for k, x in enumerate(range(-200, 2400, 290))], closed=False)
    sea = polygon([(-200, top), *shore, (2400, top)])
    place.fill(minus(moved(sea, 0, 46), sea), '#ffffff', 0.35)
    place.fill(minus(moved(sea, 0, 20), moved(sea, 0, -4)), '#ffffff')
    place.fill(sea, colours)
    sparkle(place, sea, 110)


def high_water(place):
    water_down_to(place, LOW_WATER - 70, HIGH_WATER, ['#55b4e0', '#62cce4', '#aaf0e6'])


def hollow(place, x, y, radius, colours):
    hole = ellipse(x, y, radius, radius * 0.42)
    place.clay(ellipse(x, y + 4, radius * 1.18, radius * 0.55), ['#f6d9a4', '#d2a068'], depth=8, blur=8)
    place.fill(hole, colours)
    place.fill(minus(hole, moved(hole, -6, 16)), '#4a2a30', 0.35)


def message_bottle(place, x, y, scale=1.0):
    def along(start, end, width):
        return line([(x + share * scale, y - 50 * scale - share * 0.45 * scale) for share in (start, end)], width * scale)
    place.fill(ellipse(x - 10 * scale, y + 20 * scale, 160 * scale, 30 * scale), '#ffffff', 0.45)
    place.clay(along(120, 150, 42), WOOD)
    place.clay(union(along(-70, 20, 120), along(20, 120, 56)), ['#b4f4c8', '#2fa878'], depth=10 * scale, blur=8 * scale)
    place.fill(along(-76, 24, 50), CREAM)
    place.fill(ellipse(x - 26 * scale, y - 38 * scale, 12 * scale, 28 * scale), '#e4553a')


def hat_with_legs(place, x, y):
    place.put('crab', x, y, 250, 'shelf', now=True)
    place.put('hat', x, y - 60, 310, 'air', now=True)


def giant_clam(place, x, y, gape=0):
    place.shadow(ellipse(x - 24, y - 8, 190, 30), 0, 0, 10, 0.45)
    place.clay(ellipse(x, y - 60, 170, 62), ['#e6c4f4', '#9a6cc8'])
    top = y - 84 - gape * 0.6
    lid = union(*(line([(x, top), (x + dx, top - rise)], 66) for dx, rise in ((-140, 10), (-104, 62), (-52, 94), (0, 104), (52, 94), (104, 62), (140, 10))))
    place.clay(lid, ['#f8d8f8', '#b484dc'])
    for dx in (-110, -66, -22, 22, 66, 110):
        place.fill(common(lid, line([(x + dx * 0.3, top), (x + dx * 1.3, top - 130)], 6)), '#8a5ab8', 0.35)
    if gape:
        place.clay(ellipse(x, y - 110, 146, 62), ['#ff8fb0', '#ffd0d8'])
    else:
        place.put('sparkles', x + 130, y - 40, 90, 'air', now=True)


def shining_pearl(place, x, y):
    place.shadow(ellipse(x, y, 66), -6, 10, 8, 0.35)
    place.clay(ellipse(x, y, 66), ['#ffffff', '#e2d8f4'])
    place.fill(ellipse(x + 22, y - 26, 16, 12), '#ffffff')


def toy_spade(place, x, y):
    blade = blob([(x - 90, y - 130), (x + 30, y - 90), (x + 10, y - 10), (x - 76, y + 24), (x - 116, y - 50)])
    grip = union(line([(x - 30, y - 100), (x + 30, y - 250)], 34), line([(x - 14, y - 272), (x + 76, y - 238)], 36))
    place.shadow(union(blade, grip), -12, 10, 8, 0.35)
    place.clay(grip, BRASS, depth=5, blur=5)
    place.clay(blade, ['#86dcf6', '#2f86d8'])


# ---- the place
def compose():
    beach = canvas('#6a4048', seed=41)
    sky(beach, ['#34449c', '#7a70c8', '#f0a4b0', '#ffdca8'], HORIZON + 10)
    night_stars(beach, 480, 80)
    paint.glow(beach.image, *MOON, 250, 110, '#fff6d0', 0.45)
    clouds(beach, [(300, 300, 300), (930, 240, 220), (1920, 720, 280)], 0.35, '#ffc8d0')
    beach.fill(rounded(-10, HORIZON, 2068, 1200, 0), ['#e9c494', '#dcb484', '#e9c48c'])
    sand_ripples(beach, LOW_WATER, HIGH_WATER, 50, '#a87c54')
    hill(beach, HIGH_WATER + 40, 12, 1, 0.006, ['#ffe9b4', '#ffdb98', '#f4bc7c'])
    scatter(beach, rounded(0, LOW_WATER, 2048, 1650, 0), 900, ['#fff6dc', '#d29c5c'], (3, 9))
    sand_ripples(beach, HIGH_WATER + 100, HEIGHT, 30, '#e2ad66')
    water_down_to(beach, HORIZON, LOW_WATER, ['#3a78c8', '#4aa8dc', '#62c0e2'])
    town(beach)
    lighthouse(beach, 1060, HORIZON + 50, 440)
    extras(beach, ('sailing_boat', 1420, 1050, 200, 'float'), ('whale', 1860, 1090, 190, 'float'), ('coral', 110, 1480, 170),
           ('herb', 1130, 1420, 110, 'lie'), ('anchor', 1620, 1930, 170, 'lie'))
    parasol(beach, 90, 2420, 520)
    boulder(beach, 2010, 2900, 300)
    with beach.floor('#d99a50'):
        extras(beach, ('lifebelt', 720, 2820, 150, 'lie'), ('flip_flop', 1250, 2820, 120, 'lie'), ('coconut', 470, 2810, 120),
               ('star', 1620, 2815, 110, 'lie'))
    return beach


def high_night():
    above = more_sky(['#141c5c', '#232f7c', '#34449c'], seed=46)
    night_stars(above, ABOVE, 200)
    paint.glow(above.image, MOON[0], MOON[1] + ABOVE, 250, 110, '#fff6d0', 0.45)
    clouds(above, [(1130, 1090, 260), (200, 900, 340), (760, 560, 260)], 0.5, '#9a8ad0')
    return above.image


def town(beach):
    cape = blob([(-200, 560), (120, 590), (480, 700), (800, 850), (900, 940), (500, 975), (-200, 980)])
    beach.fill(moved(grown(cape, 10), 0, 10), '#f6d9a4')
    beach.clay(cape, ['#7cc08a', '#3f8a6c'], depth=16, blur=16)
    for x, y, wall in ((90, 670, '#fff3dc'), (290, 720, '#ffd0c0'), (490, 800, '#fff3dc'), (130, 900, '#ffe08a'), (340, 930, '#bfe8f4'),
                       (670, 920, '#ffd0c0')):
        beach.shadow(ellipse(x - 16, y, 96, 14), 0, 0, 6, 0.4)
        beach.clay(rounded(x - 74, y - 130, 148, 130, 10), [wall, paint.mix(wall, '#a87c8a', 0.25)], depth=7, blur=7)
        beach.clay(polygon([(x - 94, y - 118), (x - 54, y - 190), (x + 54, y - 190), (x + 94, y - 118)]), RED, depth=6, blur=6)
        beach.fill(rounded(x - 50, y - 76, 40, 76, 12), '#3a78a8')
        beach.fill(rounded(x + 12, y - 92, 42, 46, 8), ['#fff3b8', '#ffb83a'])
