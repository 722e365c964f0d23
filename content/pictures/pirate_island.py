"""Dusk on the pirates' island: the crew digs where the map says, and somebody with eight arms has been there before."""
import math
import random

from art.editable import EditablePlace
from art.grounds import hill, scatter, sparkle
from art.icons import icon
from art.paint import glow, grade, mix, planks, stripes, tinted
from art.props import bowl, bush, campfire, cloth, crate
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from jigsaws import Jigsaw, save_jigsaws
from levels import Level, save

LEVELS = [
    Level('g1-00-014', (180, 320, 1400), 'unicorn bathtub sloth crown flamingo telephone hourglass parrot gem lizard panda '
                                         'anchor old_key'),
]
JIGSAWS = [
    Jigsaw('g2-00-023', '黄昏的海盗船', (120, 160, 1520)),
]
HORIZON = 740
SUN = (1480, 650)


def compose():
    island = EditablePlace(shadow='#2a1450', seed=141)
    evening_sky(island)
    sea(island)
    at_sea(island)
    pirate_ship(island)
    island.settle()
    beach(island)
    with island.floor('#c07a78'):
        cave(island)
        camp(island)
        digging(island)
        tall_palm(island)
        foreground(island)
    island.settle()
    island.light = lambda image: grade(image, sun=SUN, warm='#ffae6a', warmth=0.2, bloom=0.3, bloom_colour='#ffd08a', reach=0.3,
                                       dusk=0.34, dusk_colour='#2a1a7a', dusk_from=0.4, dusk_to=1.1, colour=1.06)
    return island


# ---- sky and water
def evening_sky(island):
    island.backdrop([(0, '#2f2a86'), (0.3, '#6a45b0'), (0.58, '#d8679e'), (0.8, '#ff9a6e'), (1, '#ffd488')], bottom=HORIZON)
    for _ in range(90):
        x, y = island.chance.uniform(0, 2048), island.chance.uniform(0, 330)
        island.fill(ellipse(x, y, island.chance.uniform(1.5, 4.5)), '#fff3c8', 0.75)
    glow(island.image, *SUN, 260, 150, '#ffdf8a', 0.6)
    glow(island.image, *SUN, 130, 50, '#fff0b0', 0.7)
    island.fill(ellipse(*SUN, 128), ['#fff6c0', '#ffc65a', '#ff8f52'])
    island.put('crescent', 1890, 200, 150, 'air', now=True)
    for x, y, size, haze in ((1320, 300, 300, 0.32), (1730, 430, 340, 0.28), (1240, 560, 200, 0.32), (1980, 600, 260, 0.32),
                             (60, 620, 300, 0.45)):
        island.put('cloud', x, y, size, 'air', haze=haze, haze_colour='#f07a9a' if y > 380 else '#9a62c0', extra=True, now=True)
    far = hill(island, HORIZON - 14, 14, 1.1, 0.006, ['#b0609e', '#8a4a98'])
    island.put('volcano', 1830, far(1830) + 30, 250, 'air', haze=0.4, haze_colour='#b8609a', now=True)
    island.put('palm', 1690, far(1690) + 12, 90, 'air', haze=0.45, haze_colour='#8a4a98', now=True, extra=True)
    island.put('palm', 1960, far(1960) + 16, 110, 'air', haze=0.45, haze_colour='#8a4a98', now=True, extra=True)


def sea(island):
    water = rounded(-10, HORIZON, 2068, 720, 0, margin=0)
    island.fill(water, [(0, '#ffb27a'), (0.06, '#d97a9e'), (0.25, '#7a62b8'), (0.6, '#3a6ab4'), (1, '#2f8ab4')])
    path = polygon([(SUN[0] - 120, HORIZON), (SUN[0] + 120, HORIZON), (SUN[0] + 60, 1180), (SUN[0] - 420, 1180)])
    island.fill(blurred(path, 30), ['#ffd07a', '#f08a92', '#c070b0'], 0.5)
    for k in range(46):  # the sun lies on the waves in pieces
        t = island.chance.random()
        x = SUN[0] - 170 * t + island.chance.uniform(-1, 1) * (110 + 130 * t)
        island.fill(ellipse(x, HORIZON + 14 + t * 400, 26 + 70 * t * island.chance.random(), 3 + 5 * t), '#fff0b8', 0.7)
    for k in range(60):
        t = island.chance.random()
        x, y, length = island.chance.uniform(0, 2048), HORIZON + 20 + t * 420, 30 + 90 * t
        wave = smooth([(x - length, y), (x - length / 2, y - 4 - 6 * t), (x, y), (x + length / 2, y - 4 - 6 * t),
                       (x + length, y)],
                      5, closed=False)
        island.fill(line(wave, 3 + 4 * t), '#24488e' if k % 2 else '#c8a0e0', 0.3)
    sparkle(island, water, 40, (0.15, 0.4))


def at_sea(island):
    island.put('sailing_boat', 1280, 796, 120, 'float', sunk=0.2)
    island.put('bathtub', 1400, 940, 180, 'float', sunk=0.08)
    island.put('mouse', 1396, 872, 110, 'air', depth=939)
    island.put('dolphin', 1410, 1090, 150, 'float', sunk=0.1)
    # the thief: a crown on its head, and the chest in tow
    island.put('octopus', 880, 1216, 180, 'float', sunk=0.04)
    island.put('crown', 880, 1066, 104, 'air', turn=-6, depth=1217)
    rope = smooth([(950, 1190), (1000, 1214), (1060, 1190)], 8, closed=False)
    island.at(1218, lambda: island.string(rope, 7, '#ffe0a8'))
    island.draw(chest, 1130, 1226, 170, depth=1215)
    island.at(1216, lambda: ripples(island, 1130, 1224, 112))


def ripples(island, x, y, width):
    for reach, alpha in ((1, 0.6), (1.35, 0.35)):
        outer, inner = (ellipse(x, y, width * reach - cut, width * reach * 0.2 - cut) for cut in (0, 4))
        island.fill(minus(outer, inner), '#ffffff', alpha)


def chest(island, x, y, width, wood='#a85a34'):
    """An open chest full of gold."""
    height = width * 0.52
    lid = polygon(smooth([(x - width * 0.46, y - height), (x - width * 0.5, y - height * 1.5),
                          (x - width * 0.3, y - height * 1.82),
                          (x + width * 0.3, y - height * 1.82), (x + width * 0.5, y - height * 1.5),
                          (x + width * 0.46, y - height)], 6))
    island.shadow(lid, -6, 8, 8, 0.4)
    island.clay(lid, [mix(wood, '#2a1030', 0.3), mix(wood, '#2a1030', 0.55)])
    island.clay(minus(lid, moved(lid, 0, width * 0.07)), ['#ffe08a', '#e09a3a'], depth=3, blur=3)
    glow(island.image, x, y - height * 1.05, width * 0.2, width * 0.16, '#ffd860', 0.7)
    for dx, rise in ((-0.3, 1.02), (0.28, 1.0), (-0.12, 1.12), (0.14, 1.14), (0, 1.02)):
        coin = ellipse(x + dx * width, y - height * rise, width * 0.13, width * 0.11)
        island.shadow(coin, -2, 3, 3, 0.4, '#8a3a10')
        island.clay(coin, ['#ffef9a', '#f0a62e'], depth=4, blur=4)
    body = rounded(x - width / 2, y - height, width, height, width * 0.07)
    island.shadow(body, -8, 6, 8, 0.35)
    island.fill(body, planks(width, height, wood, 3, seed=2))
    island.shade(body)
    for left in (-0.5, -0.06, 0.38):
        island.clay(rounded(x + left * width, y - height - 2, width * 0.12, height + 2, 5), ['#ffe08a', '#d9923a'], depth=3,
                    blur=3)
    island.clay(ellipse(x, y - height * 0.66, width * 0.09), ['#fff0a8', '#e8a63e'], depth=3, blur=3)


# ---- the ship
def pirate_ship(island):
    def ship(island, x, y):
        masts(island, x, y)
        hull(island, x, y)
    island.draw(ship, 760, 1080, depth=1000)


def masts(island, x, y):
    deck = y - 250
    for dx, top, thick in ((-190, y - 760, 22), (250, y - 720, 22), (30, y - 900, 28)):
        pole = rounded(x + dx - thick / 2, top, thick, deck - top + 40, 10)
        island.clay(pole, ['#e8a870', '#7a4032'], depth=4, blur=4)
    for ends in (((-400, -250), (-190, -740)), ((-190, -740), (30, -880)), ((30, -880), (250, -700)), ((250, -700), (400, -330))):
        (x0, y0), (x1, y1) = ends
        island.string([(x + x0, y + y0), (x + x1, y + y1)], 5, '#5a3040')
        for k in range(1, 8):
            px, py = x + x0 + (x1 - x0) * k / 8, y + y0 + (y1 - y0) * k / 8 + 12
            glow(island.image, px, py, 12, 13, '#ffc45a', 0.6)
            island.fill(ellipse(px, py, 8), '#fff3b0')
    sails = ((-190, -690, 150, 150), (-190, -520, 190, 210), (250, -650, 150, 140), (250, -490, 190, 190),
             (30, -810, 180, 170), (30, -620, 236, 280))
    for dx, top, width, height in sails:
        sail(island, x + dx, y + top, width, height)
    pennant = polygon(smooth([(x + 34, y - 906), (x + 110, y - 930), (x + 190, y - 896), (x + 186, y - 826), (x + 110, y - 852),
                              (x + 34, y - 830)], 8))
    island.shadow(pennant, -6, 8, 6, 0.35)
    island.clay(pennant, ['#4a3a86', '#241a56'], depth=6, blur=6)
    island.lay(tinted(icon('paw_print', 58), '#fff0d0', 0.9), round(x + 84), round(y - 908))


def sail(island, x, top, width, height):
    """Cream cloth with red stripes; the wind blows to the left."""
    outline = smooth([(x - width * 0.46, top), (x, top + 6), (x + width * 0.46, top), (x + width * 0.5, top + height * 0.5),
                      (x + width * 0.54, top + height), (x, top + height * 0.9), (x - width * 0.54, top + height),
                      (x - width * 0.6, top + height * 0.5)], 10)
    cloth = polygon(outline)
    island.shadow(cloth, -10, 12, 10, 0.4)
    island.fill(cloth, ['#fff2d4', '#f4c8a4'])
    for k in range(3):
        band = rounded(x - width * 0.44 + k * width * 0.34, top - 10, width * 0.17, height + 20, 0)
        island.fill(common(band, cloth), ['#ff8470', '#c8405a'])
    island.shade(cloth, light='#fff0b0', lit=0.65, dark='#4a2a7a', dim=0.5, depth=width * 0.09, blur=width * 0.09)
    yard = rounded(x - width * 0.56, top - 10, width * 1.12, 18, 9)
    island.shadow(yard, -3, 6, 5, 0.4)
    island.clay(yard, ['#f0b47a', '#8a4a38'], depth=3, blur=3)


def hull(island, x, y):
    outline = ([(x - 470, y - 300), (x - 390, y - 246), (x - 200, y - 214), (x + 60, y - 210), (x + 190, y - 224),
                (x + 200, y - 330),
                (x + 440, y - 372), (x + 430, y - 200), (x + 380, y + 10), (x - 300, y + 10), (x - 380, y - 90)])
    body = polygon(outline)
    body = union(body, *(ellipse(px, py, 10) for px, py in outline))
    island.shadow(body, -16, 14, 16, 0.4)
    wood = planks(920, 400, '#b8663e', 9, seed=8)
    island.fill(body, wood)
    island.shade(body, light='#ffd08a', lit=0.65, dark='#2a1456', dim=0.65, depth=26, blur=26)
    for k, colour in ((0, ('#ffd98a', '#e08a3e')), (1, ('#e8584e', '#a82a4a'))):
        rail = smooth([(x - 478, y - 306 + k * 34), (x - 390, y - 252 + k * 30), (x - 200, y - 220 + k * 28),
                       (x + 60, y - 216 + k * 28), (x + 200, y - 228 + k * 28)], 10, closed=False)
        bar = line(rail, 24 - 6 * k)
        island.shadow(bar, -2, 6, 5, 0.35)
        island.clay(bar, list(colour), depth=4, blur=4)
    rail = line([(x + 192, y - 334), (x + 452, y - 380)], 26)
    island.shadow(rail, -2, 8, 6, 0.4)
    island.clay(rail, ['#ffd98a', '#e08a3e'], depth=4, blur=4)
    for px, py, name in ((x - 270, y - 104, 'raccoon'), (x - 100, y - 96, 'bear'), (x + 270, y - 110, 'panda')):
        porthole(island, px, py, name)
    for k in range(2):  # the captain's windows
        pane = rounded(x + 230 + k * 96, y - 296 - k * 14, 76, 78, 20)
        glow(island.image, x + 268 + k * 96, y - 256 - k * 14, 40, 26, '#ffc85a', 0.6)
        island.clay(grown(pane, 9), ['#ffe08a', '#c87a3a'], depth=3, blur=3)
        island.fill(pane, ['#fff2a0', '#ffb04a'])
        island.fill(rounded(x + 264 + k * 96, y - 296 - k * 14, 8, 78, 2), '#b0603a')
    foam = [ellipse(x - 350 + k * 62, y + 12 + 5 * (k % 2), 54, 16) for k in range(13)]
    island.fill(blurred(union(*foam), 4), '#e8d4ff', 0.75)
    island.fill(blurred(ellipse(x - 20, y + 40, 430, 26), 12), '#2a2a78', 0.5)
    bowsprit = line([(x - 420, y - 290), (x - 600, y - 380)], 24, taper=0.6)
    island.shadow(bowsprit, -3, 8, 6, 0.35)
    island.clay(bowsprit, ['#f0b47a', '#8a4a38'], depth=4, blur=4)
    island.put('unicorn', x - 482, y - 130, 180, 'hang', now=True)
    scroll = line(smooth([(x - 530, y - 124), (x - 460, y - 118), (x - 396, y - 132), (x - 360, y - 190)], 8, closed=False), 26)
    island.shadow(scroll, -4, 8, 6, 0.35)
    island.clay(scroll, ['#ffe08a', '#d9823a'], depth=4, blur=4)
    for px, py in ((x + 452, y - 392), (x - 190, y - 772), (x + 250, y - 732)):
        lamp(island, px, py)


def porthole(island, x, y, name):
    opening = ellipse(x, y, 62)
    rim = grown(opening, 13)
    island.shadow(rim, -4, 7, 6, 0.45)
    island.clay(rim, ['#ffe59a', '#c87a36'], depth=5, blur=5)
    island.fill(opening, ['#4a2030', '#ffb45a'])
    island.fill(minus(opening, moved(opening, -6, 8)), '#1c0c24', 0.5)
    island.put(name, x, y + 46, 96, 'air', now=True)


def lamp(island, x, y):
    glow(island.image, x, y - 20, 46, 40, '#ffc45a', 0.75)
    island.clay(rounded(x - 17, y - 44, 34, 44, 12), ['#fff8c8', '#ffb83e'], depth=3, blur=3, dim=0.1)
    island.clay(rounded(x - 21, y - 56, 42, 14, 6), ['#7a4a6a', '#3a1c48'], depth=2, blur=2)
    island.clay(rounded(x - 21, y - 6, 42, 12, 5), ['#7a4a6a', '#3a1c48'], depth=2, blur=2)


# ---- the island
def beach(island):
    shore = smooth([(-80, 1250), (240, 1200), (520, 1230), (820, 1300), (1120, 1270), (1380, 1180), (1640, 1120), (1860, 1090),
                    (2130, 1080)], 14, closed=False)
    sand = polygon(shore + [(2130, 2070), (-80, 2070)])
    for width, colour, alpha in ((60, '#7ad0d8', 0.5), (26, '#ffffff', 0.78)):
        island.fill(blurred(grown(sand, width / 2), 4), colour, alpha)
    island.fill(sand, [(0, '#ffcf98'), (0.25, '#f4b088'), (0.6, '#d88f88'), (1, '#a86a90')])
    island.fill(common(blurred(moved(polygon(shore + [(x, y + 46) for x, y in shore[::-1]]), 0, 0), 10), sand), '#a8688a', 0.45)
    for x, y, half, colour in ((1500, 1420, 420, '#ffdca0'), (760, 1560, 520, '#ffc88e'), (300, 1900, 420, '#8a5a90'),
                               (1700, 1900, 460, '#9a6290')):
        island.fill(common(blurred(ellipse(x, y, half, half * 0.22), 50), sand), colour, 0.55)
    scatter(island, sand, 420, ['#fff0c8', '#b87888', '#ffd8a8', '#9a6088'], (3, 10), 0.6)


def boulder(island, x, y, width, height, seed):
    """A rock with blunt edges, its foot at y; the evening lies on its shoulder."""
    chance = random.Random(seed)
    corners = []
    for k in range(8):
        angle = math.pi * (0.04 + 0.92 * k / 7)
        reach = chance.uniform(0.86, 1.06)
        corners.append((x + math.cos(angle) * width / 2 * reach, y - math.sin(angle) ** 0.7 * height * reach))
    blunt = min(width, height) * 0.16
    shape = union(polygon(corners), line([*corners, corners[0]], blunt))
    island.shadow(shape, -10, 8, 12, 0.35)
    island.fill(shape, ['#d8a0b4', '#94609e', '#5c3c86'])
    middle = (x + width * chance.uniform(-0.02, 0.08), y - height * chance.uniform(0.42, 0.55))
    for k in range(7):
        facet = common(polygon([corners[k], corners[k + 1], middle]), shape)
        tone = '#ffc894' if k < 3 else '#e8a0b0' if k < 4 else '#4a2f84'
        island.fill(facet, tone, (0.3, 0.46, 0.26, 0.1, 0.08, 0.22, 0.34)[k])
    island.shade(shape, light='#ffd09a', lit=0.6, dark='#2a1660', dim=0.5, depth=blunt * 0.5, blur=blunt * 0.5)


def cave(island):
    """A rock with a warm heart."""
    def rock(island, x, y):
        island.shadow(ellipse(x - 40, y - 6, 370, 50), 0, 0, 24, 0.6)
        for dx, rise, width, height, seed in ((40, 250, 420, 250, 3), (190, 120, 360, 330, 5), (-130, 120, 330, 290, 2),
                                              (30, 110, 400, 330, 8), (-200, 0, 250, 250, 7), (230, 0, 300, 290, 12)):
            boulder(island, x + dx, y - rise, width, height, seed)
        mouth = union(ellipse(x, y - 166, 176, 150), rounded(x - 176, y - 166, 352, 172, 10))
        glow(island.image, x, y - 130, 160, 60, '#ffb04a', 0.55)
        island.clay(grown(mouth, 14), ['#ffc090', '#8a4a7a'], depth=7, blur=7)
        island.fill(mouth, ['#3a1646', '#a8483e', '#ffb84a'])
        island.fill(minus(mouth, moved(mouth, -14, 18)), '#1c0a30', 0.55)
        glow(island.image, x, y - 60, 90, 60, '#ffe07a', 0.6)
        treasure(island, x, y, mouth)
    x, y = 1780, 1400
    island.draw(rock, x, y, depth=1380)
    island.put('monkey', 1776, 964, 190, 'shelf', depth=1381)
    island.put('telescope', 1920, 950, 180, 'shelf', depth=1381)
    for px, width, fruit in ((1520, 200, '#ff8fae'), (2010, 200, '#ffd23f')):
        island.draw(bush, px, y + 34, width, width * 0.6, ('#8ac07a', '#2f6a78'), fruit)


def treasure(island, x, y, mouth):
    gold = common(union(*(ellipse(x + dx, y - 8, 62, rise) for dx, rise in ((-116, 50), (-40, 84), (40, 92), (116, 54)))), mouth)
    island.clay(gold, ['#ffe88a', '#e8962e'], depth=9, blur=9)
    for _ in range(46):
        px, py = x + island.chance.uniform(-140, 140), y - island.chance.uniform(6, 76)
        coin = ellipse(px, py, 15, 10)
        if common(coin, gold).image.getextrema()[1] > 250:
            island.fill(coin, ['#fff6b0', '#ffc23e'])
            island.fill(minus(coin, moved(coin, 1, -2)), '#a8581e', 0.6)
    with island.floor('#e8962e'):
        for name, dx, rise, size in (('amphora', -112, 36, 140), ('trophy', 0, 66, 130), ('gem', 104, 48, 104)):
            island.put(name, x + dx, y - rise, size, 'shelf', now=True)


def barrel(island, x, y, height, lying=False):
    width = height * 0.8
    island.shadow(ellipse(x - 12, y - 3, width * 0.56, height * 0.1), 0, 0, 8, 0.5)
    body = polygon(smooth([(x - width * 0.40, y), (x - width * 0.5, y - height * 0.5), (x - width * 0.40, y - height),
                           (x + width * 0.40, y - height), (x + width * 0.5, y - height * 0.5), (x + width * 0.40, y)], 10))
    island.fill(body, planks(width, height, '#b8693e', 6, upright=True, seed=int(x)))
    island.shade(body, light='#ffd08a', lit=0.6, dark='#2a1456', dim=0.6, depth=width * 0.1, blur=width * 0.1)
    for rise in (0.24, 0.78):
        hoop = common(rounded(x - width, y - height * rise - 8, width * 2, 16, 4), body)
        island.clay(hoop, ['#8a7aa8', '#4a3a72'], depth=2, blur=2)
    top = ellipse(x, y - height, width * 0.41, height * 0.11)
    island.fill(moved(top, 0, 5), '#5a2a30')
    island.clay(top, ['#f0b880', '#c87e52'], depth=4, blur=4)


def camp(island):
    """Supper and a song."""
    x, y = 790, 1560
    island.at(1300, lambda: glow(island.image, x, y, 280, 130, '#ffb45a', 0.55))
    island.draw(campfire, x, y, 260)
    island.put('cat', 480, 1560, 230, flip=True)
    island.put('accordion', 580, 1640, 160)
    island.put('goat', 1040, 1540, 230)
    island.put('guitar', 1206, 1530, 220, turn=-8, depth=1545)
    with island.floor('#d08a70'):
        island.draw(bowl, 980, 1690, 220, [('fried_shrimp', -52, 18, 104, 0), ('corn', 46, 14, 104, 0)], ('#ffb08a', '#c84a5a'))
        island.put('stew', 790, 1710, 150)
    island.draw(barrel, 1320, 1580, 200)
    island.put('parrot', 1320, 1390, 170, 'shelf', depth=1581)
    island.draw(barrel, 1440, 1630, 180)
    island.put('oil_lamp', 1440, 1458, 124, 'shelf', depth=1631)
    island.at(1632, lambda: glow(island.image, 1490, 1390, 20, 34, '#ffd070', 0.5))
    island.put('flamingo', 330, 1290, 210)


def digging(island):
    """Where the map has its cross. What has come out so far isn't gold."""
    def trail():
        path = smooth([(630, 1830), (720, 1780), (840, 1800), (1010, 1810), (1150, 1780)], 12, closed=False)
        for k in range(0, len(path) - 4, 6):
            island.fill(line(path[k:k + 4], 17), '#e8404a', 0.79)
        for side in (-1, 1):
            island.clay(line([(1236 - 46 * side, 1742), (1236 + 46 * side, 1812)], 24), ['#ff6a5e', '#c82a44'], depth=3, blur=3)
    island.at(1450, trail)

    def hole(island, x, y):
        heap = union(ellipse(x + 240, y - 40, 150, 90), ellipse(x + 130, y - 20, 110, 54), ellipse(x + 350, y - 14, 110, 60))
        island.shadow(heap, -10, 8, 10, 0.4)
        island.clay(heap, ['#ffd8a8', '#c07c88'], depth=14, blur=14)
        pit = ellipse(x, y, 200, 70)
        island.clay(grown(pit, 18), ['#ffd8a8', '#cc8688'], depth=7, blur=7)
        island.fill(pit, ['#3a1a3a', '#7a4458'])
        island.fill(minus(pit, moved(pit, -8, 14)), '#1c0a28', 0.6)
    x, y = 1500, 1800
    island.draw(hole, x, y, depth=1700)
    island.put('ladder', x - 70, y + 20, 230, 'air', turn=8, depth=1701)
    island.put('dog', x + 250, y - 60, 240, depth=1790)
    island.put('pickaxe', x + 460, y + 10, 180)
    island.put('anchor', 1590, 1546, 170)
    island.put('boot', 1370, 1960, 130)
    island.put('telephone', 1530, 1990, 150)
    island.put('wooden_wheel', 1720, 1950, 170)
    island.put('bone', 1680, 2020, 110, 'lie')
    island.put('map', 540, 1850, 190, 'lie', turn=8)


def tall_palm(island):
    def palm(island, x, y):
        spine = smooth([(x, y), (x + 30, y - 340), (x + 10, y - 700), (x + 90, y - 1080), (x + 200, y - 1300)], 14, closed=False)
        trunk = line(spine, 92, taper=0.55)
        island.shadow(ellipse(x - 20, y - 4, 150, 30), 0, 0, 14, 0.55)
        island.shadow(trunk, -10, 8, 12, 0.3)
        island.fill(trunk, ['#c8805a', '#8a4a48', '#6a3a50'])
        island.shade(trunk, light='#ffc88a', lit=0.65, dark='#2a1250', dim=0.6, depth=14, blur=14)
        for k in range(3, len(spine) - 2, 3):
            px, py = spine[k]
            half = 46 * (1 - 0.45 * k / len(spine))
            ring = smooth([(px - half, py - 8), (px, py + 8), (px + half, py - 8)], 6, closed=False)
            island.fill(common(line(ring, 8), trunk), '#4a2444', 0.55)
        top = spine[-1]
        for angle, length, droop in ((200, 430, 190), (172, 400, 120), (150, 330, 60), (-22, 380, 200), (4, 400, 120),
                                     (30, 380, 50), (62, 330, 20), (112, 300, 30), (230, 300, 170), (-60, 320, 150)):
            frond(island, top, angle, length, droop)
        for dx, dy in ((-34, 30), (26, 40), (-4, 56)):
            nut = ellipse(top[0] + dx, top[1] + dy, 36)
            island.shadow(nut, -4, 6, 5, 0.4)
            island.clay(nut, ['#c88458', '#6a3440'], depth=7, blur=7)
    island.draw(palm, 70, 1500)
    island.put('sloth', 250, 540, 190, 'air', depth=1561)


def frond(island, top, angle, length, droop):
    """One leaf: a smooth back, and fingers hanging from it."""
    way = math.radians(angle)
    spine = []
    for k in range(17):
        t = k / 16
        spine.append((top[0] + math.cos(way) * length * t, top[1] - math.sin(way) * length * t * (1 - 0.3 * t) + droop * t * t))
    fingers, upper = [], []
    for k, (x, y) in enumerate(spine[1:], 1):
        t = k / 16
        reach = 100 * math.sin(math.pi * min(0.97, 0.12 + t * 0.86)) ** 0.7
        lean = math.cos(way) * 34
        fingers += [(x - lean * 0.3, y + reach * 0.45), (x + lean, y + reach)]
        upper.append((x, y - reach * 0.22))
    leaf = polygon([top, *upper, *fingers[::-1]])
    sunny = math.cos(way) > 0
    island.shadow(leaf, -8, 14, 10, 0.3)
    island.fill(leaf, ['#a8d070', '#3f9a6a'] if sunny else ['#6ab078', '#2a6a78'])
    island.shade(leaf, light='#ffe08a', lit=0.6, dark='#1c2a6a', dim=0.5, depth=9, blur=9)
    island.fill(line(spine, 9, taper=0.4), '#d8e88a' if sunny else '#8ac08a', 0.75)


def foreground(island):
    island.draw(crate, 170, 1740, 280, 130, [('pineapple', -84, 12, 160, 0), ('coconut', 6, 14, 112, 0),
                                             ('mango', 88, 14, 108, 0)],
                '#c8805a')
    # an honest game
    island.draw(barrel, 330, 2090, 190)
    island.put('dice', 296, 1914, 84, 'shelf', depth=2091)
    island.put('joker', 372, 1920, 100, 'shelf', depth=2092)
    island.put('crab', 130, 2010, 180)
    island.put('turtle', 560, 2020, 190)
    # what a helmsman needs
    island.draw(cloth, [(760, 1880), (1160, 1880), (1230, 2030), (690, 2030)], stripes(900, 400, ['#4a5ab8', '#f4c8a8'], 11), 7,
                '#2a2a6a', depth=1800)
    with island.floor('#4a4a98'):
        for name, x, y, size in (('hourglass', 800, 1940, 140), ('compass', 940, 1930, 130), ('old_key', 1070, 1930, 104),
                                 ('scroll', 880, 2020, 124), ('beads', 1020, 2020, 110), ('shell', 1160, 2016, 110)):
            island.put(name, x, y, size, 'lie' if name in ('compass', 'old_key', 'beads', 'scroll') else 'stand')
    island.draw(bush, 1980, 2080, 330, 190, ('#6a9a80', '#2a3a6a'), '#ff8fae')
    island.put('lizard', 1900, 1930, 130, 'air', depth=2081)


def build(out):
    place = compose()
    save(out, place, LEVELS)
    save_jigsaws(out, place.finished, JIGSAWS)
