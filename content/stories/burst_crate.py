"""Before the train leaves: the stall's crate has burst among the luggage, and a hat hops about."""
from art.grounds import clouds, sky
from art.paint import text
from art.props import bench, bunting, crate
from art.rooms import chequered_floor
from art.shapes import common, ellipse, line, rounded, union
from stories._cast import CREAM, WOOD
from stories._street import CORAL, IRON, TEAL, chatter, scenery
from stories._touches import tap_middle
from story import *

PLATFORM, WINDOWS = 1400, (230, 640, 1410, 1820)


def build(out):
    level = Race('g4-02-02', '火车要开啦', compose(), light={'sun': (1800, 300), 'dusk_from': 0.8, 'dusk_to': 1.8}, card=(0, 640, 2048),
                 above=tiled_roof())
    cat = level.friend('cat', 1040, 2130, 'expect')
    cat.on_tap(react(cat, 'talk'), say(cat, '快快快！行李后面也翻翻！'))
    level.spot('conductor', 1024, 960, 270, 360).on_tap(sound('shake_bell'), say((1024, 800), '马上就要发车喽！'))
    chatter(level, 'duck', 1860, 2800, 230, 'fox', '火车要开了，然后呢？')
    in_sight = [level.find(name, level.icon(name, x, y, size, how, turn=lean), chip=name) for name, x, y, size, how, lean in (
        ('lantern', 1560, 560, 190, 'hang', 0), ('spoon', 760, 2700, 190, 'lie', 60), ('corn', 1590, 1730, 160, 'shelf', 0),
        ('bell', 640, 1660, 140, 'shelf', 12))]
    level.solution(*map(tap, in_sight), *behind_things(level), *under_the_hat(level, cat))
    level.save(out)


def behind_things(level):
    """A corner of each peeks out; a tap pushes its cover aside."""
    moves = []
    for name, (x, y), cover, by, noise in (
            ('honey', (450, 2250), level.icon('suitcase', 320, 2260, 400), (-170, 0), 'open_drawer'),
            ('milk', (1630, 2290), level.icon('parcel', 1760, 2330, 290), (150, 0), 'bag'),
            ('strawberry', (160, 2700), level.icon('newspaper', 300, 2760, 290, 'lie', turn=-12), (150, 40), 'close_album'),
            ('teapot', (WINDOWS[2], 1080), level.layer(blind, WINDOWS[2]), None, 'slide_window'),
            ('egg', (WINDOWS[0], 1080), level.layer(blind, WINDOWS[0]), None, 'slide_window')):
        find = level.find(name, level.icon(name, x, y, 170), chip=name)
        lid = level.thing(f'{name}-cover', cover)
        lid.on_tap(sound(noise), once(move(lid, by, 0.3)) if by else fade_out(lid))
        moves += tap(lid), tap_middle(find)
    x = WINDOWS[3]
    sleeper = level.thing('sleeper', level.icon('koala', x, 1090, 220))
    shut = level.thing('sleeper-cover', level.layer(blind, x))
    shut.on_tap(sound('slide_window'), fade_out(shut), hop(sleeper, (0, -30)), say((x, 800), '到站了吗？'))
    return [tap(shut), *moves]


def under_the_hat(level, cat):
    x, y, lifted = 1300, 2680, level.flag()
    chick = level.thing('chick', level.icon('baby_chick', x + 50, y - 24, 120), hidden=True)
    chestnut = level.find('chestnut', level.icon('chestnut', x - 30, y - 20, 120), chip='chestnut')
    hat = level.thing('hat', level.icon('top_hat', x, y + 10, 310))
    level.every(2, check(lifted, no=[hop(hat, (0, -60))]))
    hat.on_tap(sound('bag'), once(mark(lifted), move(hat, (60, -300), 0.3), show(chick), move(chick, (170, 30), 0.4), wait(0.3), fade_out(hat),
                                  say(cat, '原来是你在孵栗子！')))
    chestnut.when_found(react(cat, 'cheer'))
    return tap(hat), tap(chestnut)


def blind(place, x):
    place.clay(rounded(x - 156, 806, 312, 190, 24), ['#ffe9a0', '#f5b84e'], depth=8, blur=7)
    for y in range(846, 990, 42):
        place.fill(rounded(x - 146, y, 292, 6, 3), '#c9802a', 0.5)
    place.clay(ellipse(x + 110, 1004, 20), CORAL)


# ---- the place
def compose():
    station = canvas(shadow='#2f2a5a', seed=101)
    sky(station, ['#58b4f0', '#a9dcf6', '#fff0d0'], 1000, sun=(1850, 380), size=170)
    clouds(station, [(250, 420, 280), (1280, 430, 200)])
    station.settle()
    for name, x, size in (('houses', 160, 320), ('tower', 720, 380), ('school', 1300, 300), ('ferris_wheel', 1880, 330)):
        station.put(name, x, 760, size, 'air', haze=0.22, extra=True, now=True)
    chequered_floor(station, PLATFORM, '#f6e6d8', '#dcc4c4', rows=12)
    train(station)
    roof(station)
    with station.floor('#b8a8b8'):
        bench(station, 400, 1800, 640)
        scenery(station, ('school_bag', 240, 1670, 200), ('teddy', 440, 1670, 190), ('pot_plant', 1990, 1700, 280))
        crate(station, 1600, 1880, 420, 190, [('sunflower', -130, 40, 230, 10, True), ('tulip', 130, 30, 210, -14, True)])
        scenery(station, ('guitar', 1930, 2010, 330), ('briefcase', 700, 2010, 220), ('basket', 70, 1990, 200), ('handbag', 1380, 2100, 190),
                ('skateboard', 1640, 2500, 240), ('camera', 80, 2500, 150), ('shopping_bags', 1960, 2530, 220), ('ticket', 1020, 2790, 140),
                ('football', 1600, 2820, 150), ('trainer', 560, 2500, 150))
        crate(station, 900, 2470, 380, 190)
        for points in ([(690, 2560), (900, 2510)], [(1060, 2300), (1150, 2470)], [(900, 2570), (1080, 2600)]):
            slat = line(points, 46)
            station.shadow(slat, -8, 10, 6, 0.4)
            station.clay(slat, WOOD, depth=6, blur=5)
        text(station.image, 900, 2385, '栗子铺', 84, '#a8382a')
    return station


def train(station):
    station.fill(rounded(-10, 1280, 2068, 130, 0), '#3a3458')
    for x in (200, 440, 1600, 1840):
        station.clay(ellipse(x, 1340, 84), IRON)
    body = rounded(-60, 700, 2170, 620, 60)
    station.fill(body, ['#fff8ea', '#fbe6c6'])
    for y, height, colours in ((690, 70, TEAL), (1130, 120, CORAL), (1266, 26, TEAL)):
        station.fill(common(body, rounded(-60, y, 2170, height, 0)), colours)
    station.shade(body, depth=18, blur=18)
    for x in WINDOWS:
        station.clay(rounded(x - 176, 786, 352, 320, 44), TEAL, depth=7, blur=6)
        station.fill(rounded(x - 154, 808, 308, 276, 28), ['#4a4a80', '#9a80a8'])
    scenery(station, ('fox', WINDOWS[1], 1084, 230), how='air')
    station.clay(rounded(884, 780, 280, 530, 36), TEAL, depth=9, blur=8)
    station.fill(rounded(924, 820, 200, 240, 28), ['#bfe4f8', '#e4f6ff'])
    scenery(station, ('bear', 1024, 1058, 180), how='air')
    station.clay(rounded(-20, PLATFORM - 24, 2090, 60, 8), ['#ffe27a', '#f0ae3a'], depth=6, blur=5)


def roof(station):
    for x in (40, 2008):
        station.clay(rounded(x - 24, 100, 48, 1400, 12), ['#7f9fcc', '#4a648f'], depth=7, blur=7)
    for x, foot in ((480, 330), (860, 260), (1190, 260), (1560, 390)):
        station.string([(x, 100), (x, foot)], 8, '#4a648f')
    bunting(station, 40, 190, 2008, 190, 30, 18, 60)
    station.clay(rounded(760, 250, 530, 170, 26), ['#3a4678', '#242c56'], depth=8, blur=8)
    text(station.image, 1025, 335, '即将发车', 104, '#ffd45e')
    scenery(station, ('wall_clock', 480, 540, 230), how='air')
    edge = union(*(ellipse(k * 128 + 64, 150, 66, 40) for k in range(16)), rounded(-10, -40, 2068, 190, 0))
    station.shadow(edge, -4, 16, 12, 0.4)
    station.clay(edge, CORAL, depth=8, blur=8)
    station.fill(rounded(-10, 96, 2068, 16, 0), CREAM)


def tiled_roof():
    """What tall phones show above the roof's edge: rows of tiles, each lying on the one below, and who met there."""
    above = canvas(shadow='#2f2a5a', seed=102)
    above.backdrop(CORAL)
    for row, y in enumerate(range(1150, -100, -130)):
        tiles = union(*(ellipse(k * 128 + row % 2 * 64, y, 66, 40) for k in range(17)), rounded(-10, y - 190, 2068, 190, 0))
        above.shadow(tiles, -4, 12, 10, 0.3)
        above.clay(tiles, CORAL, depth=8, blur=8)
    scenery(above, ('red_bird', 640, 930, 150), ('cat', 1240, 930, 270), ('football', 1730, 1060, 130))
    return above.image.crop((0, 0, WIDTH, 1200))
