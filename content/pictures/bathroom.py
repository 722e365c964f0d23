"""Somebody sings in the bath and has forgotten the tap: the floor is a sea by now, and everybody puts out on it."""
import math
import random

import numpy as np
from PIL import Image

from art import paint
from art.editable import EditablePlace
from art.grounds import clouds, sparkle
from art.icons import icon
from art.paint import grade, mix, planks, stripes
from art.place import Place
from art.rooms import cupboard_door, drape, hang_up, panes_of_light, rod, sill, wall_shelf, wall_tiles, wallpaper, window
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from differences import Twins, save_differences
from levels import Level, save

LEVELS = [
    Level('g1-00-017', (330, 620, 1180),
          'black_cat tropical_fish octopus dolphin otter whale toothbrush lifebelt telescope '
          'swimsuit bucket turtle microphone crab'),
]
DIFFERENCES = [
    Twins('g3-00-008', '地板上的大海', (256, 1230, 1140),
          gone='lifebelt telescope', other='turtle=snail rabbit=cat', colour='octopus=150 soap=130'),
]
SHORE = 1030  # where the wall meets the water


def compose():
    bath = EditablePlace(shadow='#0f4a6a', seed=171)
    walls(bath)
    morning_window(bath)
    on_the_walls(bath)
    bath.settle()
    flood(bath)
    with bath.floor('#4fb8cc'):
        washing_machine(bath)
        bath.draw(tub, 880, 1250, 860)
        singer(bath)
        washstand(bath)
        raft(bath)
        fleet(bath)
        bath.draw(foam, 40, 2086, 420, 190)
        bath.draw(foam, 1990, 2092, 460, 230)
    bath.settle()
    panes_of_light(bath, 940, 1500, 360, 200, colour='#fffbe0', alpha=0.16)
    bath.light = lambda image: grade(image, sun=(1330, 250), warm='#fff0c0', warmth=0.12, bloom=0.22, bloom_colour='#fff8e0',
                                     reach=0.3, dusk=0.2, dusk_colour='#1a3a8a', dusk_from=0.55, dusk_to=1.3)
    return bath


# ---- the room
def walls(bath):
    wallpaper(bath, 420, ['#ff9f8e', '#ffb8a4'], '#ffe0d0', 'dot', step=(76, 44))
    wall_tiles(bath, 400, SHORE + 20, '#8fd8d0', (92, 80))


def morning_window(bath):
    garden = Place(shadow='#3a5a8a', seed=5, width=400, height=330)
    garden.backdrop(['#6fc8f4', '#c4ecf8', '#fff4cc'])
    clouds(garden, [(90, 130, 150), (330, 90, 130)])
    for x, size in ((40, 150), (360, 180), (180, 110)):
        garden.put('tree', x, 330, size, 'air', haze=0.15, extra=True)
    garden.put('red_bird', 262, 322, 96, 'air')
    window(bath, garden, 1096, 92, ('#ffffff', '#cfe4ea'), (1, 0))
    sill(bath, 1296, 452, 480, ('#ffffff', '#cfe0e8'))
    for name, x, size in (('cactus', 1122, 108), ('shell', 1460, 96)):
        bath.put(name, x, 455, size, 'shelf', now=True)


def on_the_walls(bath):
    # the wash of yesterday
    def at(t):
        return -20 + 1052 * t, 66 + 130 * t * (1 - t)
    bath.string([at(k / 30) for k in range(31)], 5, '#fffaf0')
    for t, name, size in ((0.1, 't_shirt', 132), (0.26, 'socks', 116), (0.42, 'swimsuit', 136), (0.74, 'shorts', 118),
                          (0.9, 'gloves', 104)):
        x, y = at(t)
        bath.put(name, x, y - 4 + icon(name, size).height, size, 'hang', now=True)
        for side in (-0.2, 0.2):
            bath.clay(rounded(x + side * size - 5, y - 12, 10, 28, 3), ['#ffe27a', '#f0a03e'], depth=2, blur=2)
    bath.clay(ellipse(1032, 68, 15), ['#ffe27a', '#d98a2e'])
    # shower and curtain
    rod(bath, 420, 1032, 300, ('#ffffff', '#9ab4c4'))
    curtain = polygon([(436, 316), (640, 316), (626, 640), (566, 900), (560, 1100), (436, 1100)])
    drape(bath, curtain, '#ffd257', 6)
    for row in range(11):
        for column in range(4):
            spot = ellipse(452 + column * 54 + row % 2 * 27, 360 + row * 60, 13)
            bath.fill(common(spot, curtain), '#ffffff', 0.75)
    # a towel on its rail
    rod(bath, 60, 380, 470, ('#ffe0a0', '#c98a3e'))
    towel = rounded(110, 476, 200, 260, 10)
    bath.shadow(towel, -10, 12, 10, 0.3)
    bath.fill(towel, stripes(200, 300, ['#ff8f9e', '#fff4ec', '#ff8f9e', '#ff8f9e', '#ff8f9e', '#ff8f9e'], 13, upright=False))
    bath.shade(towel, depth=10, blur=10)
    hang_up(bath, 'mirror', 60, 560, 124)


# ---- the sea
def ripples(width, height, cells, seed):
    """The net of light on the ground of clear water."""
    chance = np.random.default_rng(seed)
    columns, rows = np.meshgrid(np.arange(width, dtype=np.float32), np.arange(height, dtype=np.float32))
    columns, rows = (columns + 11 * np.sin(rows * 0.055) + 6 * np.sin(rows * 0.13 + columns * 0.04),
                     rows + 11 * np.sin(columns * 0.05) + 6 * np.sin(columns * 0.12 + rows * 0.05))
    nearest = np.full((2, height, width), 1e9, np.float32)
    for x, y in chance.random((cells, 2)) * (width, height):
        away = np.hypot(columns - x, rows - y)
        nearest[1] = np.minimum(nearest[1], np.maximum(nearest[0], away))
        nearest[0] = np.minimum(nearest[0], away)
    glint = np.clip(1 - (nearest[1] - nearest[0]) / 9, 0, 1) ** 1.6
    return Image.fromarray((glint * 255).astype(np.uint8))


def flood(bath):
    """Tiles under a foot of water."""
    width, depth = bath.width, bath.height - SHORE
    texture = Image.new('RGB', (1600, 900))
    for row in range(9):
        for column in range(32):
            tone = mix(('#e9fbf4', '#7fd0d4')[(row + column) % 2], '#2a8ab0', bath.chance.uniform(0, 0.1))
            texture.paste(tone, (column * 50, row * 100, column * 50 + 50, row * 100 + 100))
            texture.paste(mix(tone, '#1a6a9a', 0.3), (column * 50, row * 100, column * 50 + 50, row * 100 + 3))
    spread = depth * 1.5
    corners = [(-160, SHORE), (width + 160, SHORE), (width + 160 + spread, bath.height + 6), (-160 - spread, bath.height + 6)]
    bath.lay(*paint.warped(texture, corners))
    water = rounded(0, SHORE, width, depth, 0, margin=0)
    bath.fill(water, ['#5fd0dc', '#2fb0d0', '#1f8ac0'], 0.62)
    net = ripples(1000, 620, 420, 4)
    light = Image.merge('RGBA', (*Image.new('RGB', net.size, '#f4ffff').split(), net.point(lambda v: int(v * 0.5))))
    light, x, y = paint.warped(light, corners)
    paint.stamp(bath.image, light, x, y)
    # the wall in the water, and the line where both meet
    bath.fill(blurred(rounded(-40, SHORE, width + 80, 70, 0), 22), '#e6fff8', 0.45)
    shore = [(x, SHORE + 4 * math.sin(x * 0.03) + 3 * math.sin(x * 0.071)) for x in range(-10, width + 20, 10)]
    bath.string(shore, 7, '#f4ffff')
    sparkle(bath, water, 60, (0.2, 0.5))


def wet(bath, x, y, width):
    """Rings in the water round what stands in it."""
    for reach, alpha in ((1, 0.65), (1.25, 0.35)):
        outer, inner = (ellipse(x, y, width * reach / 2 - cut, width * reach * 0.085 - cut) for cut in (0, 3.5))
        bath.fill(minus(outer, inner), '#ffffff', alpha)
    bath.fill(blurred(ellipse(x - 14, y + 4, width * 0.48, width * 0.075), 8), '#0f5a8a', 0.45)


def foam(bath, x, y, width, height, seed=0):
    """A heap of foam."""
    chance = random.Random(int(x + y) + seed)
    lobes = []
    for _ in range(int(width / 11)):
        across = chance.uniform(-0.5, 0.5)
        rise = (1 - (2 * across) ** 2) * chance.random()
        lobes.append((x + across * width * 0.86, y - rise * height * 0.8 - height * 0.08,
                      chance.uniform(0.13, 0.24) * height + 8))
    bath.fill(blurred(ellipse(x - 10, y, width * 0.5, 18), 8), '#0f5a8a', 0.35)
    for px, py, radius in sorted(lobes, key=lambda lobe: lobe[1]):
        bath.clay(ellipse(px, py, radius), ['#ffffff', '#e9f2ff'], dark='#7a8ad8', dim=0.35, lit=0.6)
    for _ in range(int(width / 26)):
        px, py, radius = chance.choice(lobes)
        bubble(bath, px + chance.uniform(-20, 20), py - chance.uniform(0, 16), chance.uniform(7, 17))


def bubble(bath, x, y, radius):
    paint.fill(bath.image, ellipse(x, y, radius), ['#ffd8f4', '#b8e4ff'], 0.5)
    paint.fill(bath.image, minus(ellipse(x, y, radius), ellipse(x, y, radius * 0.86)), '#ffffff', 0.8)
    paint.fill(bath.image, ellipse(x + radius * 0.35, y - radius * 0.4, radius * 0.2), '#ffffff', 0.95)


# ---- what stands in it
def tub(bath, x, y, width):
    rim, half = y - 350, width / 2
    wet(bath, x, y - 6, width * 0.92)
    for side in (-1, 1):
        foot = polygon(smooth([(x + side * half * 0.66, y - 70), (x + side * half * 0.8, y - 54), (x + side * half * 0.78, y - 4),
                               (x + side * half * 0.64, y - 4)]))
        bath.clay(foot, ['#ffe59a', '#d98a2e'])
    # the pipe, the shower and the open tap
    bath.clay(line(smooth([(x + half + 30, y), (x + half + 34, rim - 60), (x + half + 20, rim - 320), (x + half + 10, rim - 384),
                           (x + half - 110, rim - 394),
                           (x + half - 190, rim - 330)], 10, closed=False), 22), ['#ffffff', '#9ab4c8'], depth=5, blur=4)
    head = polygon(smooth([(x + half - 236, rim - 294), (x + half - 190, rim - 340), (x + half - 144, rim - 294)], 8))
    bath.clay(union(head, rounded(x + half - 246, rim - 302, 112, 24, 12)), ['#ffffff', '#a8c0d0'])
    lip = minus(ellipse(x, rim, half + 16, 76), ellipse(x, rim - 4, half - 16, 52))
    bath.clay(lip, ['#ffffff', '#f4e4ec'], depth=6, blur=5)
    inside = ellipse(x, rim, half - 8, 58)
    bath.fill(inside, ['#7fb8d8', '#c8ecf8'])
    back = ellipse(x, rim + 8, half * 0.95, 50)
    bath.fill(back, ['#9fe4f0', '#5cc4dc'])
    foam(bath, x - 60, rim + 16, width * 0.8, 130)
    with bath.floor('#e8f4ff'):
        bath.put('hippo', x - 130, rim + 40, 350, 'air', now=True, flip=True)
        bath.put('duck', x + 200, rim + 20, 110, 'air', extra=True, now=True)
    foam(bath, x - 230, rim + 50, width * 0.42, 120, 5)
    foam(bath, x - 10, rim + 58, width * 0.62, 74, 5)
    body = polygon(smooth([(x - half, rim), (x - half * 0.97, rim + 120), (x - half * 0.84, y - 70), (x - half * 0.5, y - 34),
                           (x, y - 28),
                           (x + half * 0.5, y - 34), (x + half * 0.84, y - 70), (x + half * 0.97, rim + 120), (x + half, rim),
                           (x + half * 0.6, rim + 50), (x, rim + 62), (x - half * 0.6, rim + 50)], 10))
    bath.clay(body, ['#ffffff', '#ffd9d4', '#f8a8a8'], depth=26, blur=26, dark='#6a4aa0', dim=0.4)
    front = common(lip, rounded(x - half - 30, rim - 2, width + 60, 100, 0))
    bath.shadow(front, -4, 12, 7, 0.3)
    bath.fill(front, ['#fbf4f8', '#ecd8e6'])
    bath.shade(front, depth=6, blur=6, lit=0.7, dim=0.2)
    spill(bath, x + half * 0.42, rim + 60, 190, y)
    bath.clay(rounded(x + half - 60, rim - 130, 110, 24, 12), ['#ffe59a', '#d98a2e'])
    bath.clay(rounded(x + half - 74, rim - 130, 28, 56, 10), ['#ffe59a', '#d98a2e'])
    bath.fill(rounded(x + half - 70, rim - 76, 20, 96, 9), ['#e8fdff', '#8fe0f0'], 0.9)


def spill(bath, x, top, width, bottom):
    """Water that runs over the rim."""
    sheet = polygon(smooth([(x - width * 0.5, top - 14), (x + width * 0.5, top - 24), (x + width * 0.42, top + 120),
                            (x + width * 0.46, bottom - 4),
                            (x, bottom + 10), (x - width * 0.46, bottom), (x - width * 0.36, top + 130)], 10))
    bath.fill(sheet, ['#d8faff', '#7fdcec', '#4fc0e0'], 0.88)
    chance = random.Random(8)
    for _ in range(14):
        px = x + chance.uniform(-0.36, 0.36) * width
        start = chance.uniform(top, bottom - 130)
        bath.fill(common(blurred(line([(px, start), (px + 4, start + chance.uniform(60, 150))], 12, taper=0.3), 3), sheet),
                  '#ffffff', 0.6)
    for k in range(9):
        bath.clay(ellipse(x + (k - 4) * width * 0.14, bottom + 4 + 7 * (k % 2), chance.uniform(16, 26), 15),
                  ['#ffffff', '#dff4ff'])


def singer(bath):
    for x, y, radius in ((640, 560, 30), (716, 470, 44), (820, 520, 24), (1010, 610, 34), (940, 450, 26), (560, 470, 22),
                         (1080, 520, 20),
                         (880, 400, 18)):
        bath.at(1260, lambda x=x, y=y, radius=radius: bubble(bath, x, y, radius))
    bath.put('microphone', 976, 884, 150, 'air', depth=1261, turn=62)


def washing_machine(bath):
    x, y = 196, 1260

    def machine():
        wet(bath, x, y, 350)
        body = rounded(x - 170, y - 420, 340, 424, 30)
        bath.shadow(body, -14, 8, 14, 0.35)
        bath.clay(body, ['#ffffff', '#dce8f2'], depth=14, blur=14)
        panel = rounded(x - 150, y - 400, 300, 66, 16)
        bath.clay(panel, ['#7fd0d4', '#4fb0bc'], depth=4, blur=4)
        for dx, colour in ((-112, '#ffd257'), (-60, '#ff8f9e'), (96, '#ffffff')):
            bath.clay(ellipse(x + dx, y - 367, 20), [mix(colour, '#ffffff', 0.4), colour])
        bath.clay(ellipse(x, y - 180, 136), ['#f4f8ff', '#a8bcd0'])
        glass = ellipse(x, y - 180, 106)
        bath.fill(glass, ['#c8f4fa', '#4fc0dc', '#2a8ac0'])
        bath.fill(minus(glass, moved(glass, -6, 12)), '#1a4a8a', 0.4)
        for dx, dy, radius in ((-56, 40, 9), (-44, -20, 7), (60, 30, 11), (30, -60, 8)):
            bubble(bath, x + dx, y - 180 + dy, radius)
    bath.at(y, machine)
    bath.put('tropical_fish', x, y - 116, 140, 'air', depth=y + 1)
    for name, dx, size in (('lotion', -110, 118), ('basket', 30, 150)):
        bath.put(name, x + dx, y - 414, size, 'shelf', depth=y + 1)


def washstand(bath):
    x, y = 1710, 1300

    def mirror():
        glass = ellipse(x, 560, 190, 216)
        bath.shadow(grown(glass, 26), -14, 18, 14, 0.35)
        bath.clay(grown(glass, 26), ['#ffe59a', '#e09a3e'], depth=8, blur=7)
        bath.fill(glass, ['#f4ffff', '#b8e6ee', '#8fcfdc'])
        for dx, width in ((-70, 60), (20, 26)):
            shine = polygon([(x + dx, 300), (x + dx + width, 300), (x + dx + width - 170, 800), (x + dx - 170, 800)])
            bath.fill(common(shine, glass), '#ffffff', 0.4)
        bath.fill(minus(glass, moved(glass, -6, 10)), '#3a6a9a', 0.35)

    def stand():
        wet(bath, x, y, 600)
        body = rounded(x - 280, y - 330, 560, 334, 18)
        bath.shadow(body, -14, 8, 14, 0.35)
        bath.clay(body, ['#ffb08a', '#e87a5a'], depth=10, blur=10)
        for k in (0, 1):
            cupboard_door(bath, x - 262 + k * 268, y - 300, 256, 276, ('#ffb896', '#ee8464'), ('right', 'left')[k])
        top = rounded(x - 310, y - 372, 620, 50, 20)
        bath.shadow(top, 0, 12, 8, 0.4)
        bath.clay(top, ['#ffffff', '#dce8f0'], depth=5, blur=5)
        basin = polygon(smooth([(x - 150, y - 460), (x - 120, y - 392), (x - 50, y - 364), (x + 50, y - 364), (x + 120, y - 392),
                                (x + 150, y - 460)], 8))
        bath.clay(union(basin, ellipse(x, y - 460, 154, 22)), ['#ffffff', '#d4e6f0'])
        bath.fill(ellipse(x, y - 462, 136, 15), ['#8fc4d8', '#d8f2f8'])
        bath.clay(line(smooth([(x + 10, y - 462), (x + 12, y - 540), (x - 20, y - 566), (x - 50, y - 530)], 8, closed=False), 20),
                  ['#ffe59a', '#d98a2e'], depth=4, blur=4)
    bath.at(600, mirror)
    bath.at(y, stand)
    wall_shelf(bath, x + 50, 262, 390, ('#ffffff', '#cfe0e8'))
    bath.put('black_cat', x + 110, 265, 176, 'shelf', depth=610)
    bath.put('pot_plant', x - 70, 265, 130, 'shelf', depth=610)
    for name, dx, size in (('toothbrush', -226, 118), ('comb', 212, 104), ('lipstick', 276, 92)):
        bath.put(name, x + dx, y - 360, size, 'shelf', depth=y + 1)


# ---- at sea
def raft(bath):
    """The dog is the captain of the bath mat."""
    x, y = 610, 1640

    def deck():
        wet(bath, x, y + 16, 560)
        boards, px, py = paint.warped(planks(900, 300, '#e8a868', 7, upright=True, seed=4),
                                      [(x - 210, y - 96), (x + 210, y - 96), (x + 262, y), (x - 262, y)])
        bath.fill(rounded(x - 262, y - 8, 524, 34, 12), ['#c07a46', '#8a4a2a'])
        bath.lay(boards, px, py)
        bath.clay(rounded(x + 6, y - 470, 18, 430, 8), ['#ffd8a0', '#b8703a'], depth=4, blur=4)
        sail = polygon(smooth([(x + 30, y - 452), (x + 170, y - 420), (x + 236, y - 300), (x + 190, y - 150), (x + 30, y - 140),
                               (x + 70, y - 300)], 8))
        bath.shadow(sail, -10, 12, 10, 0.25)
        bath.fill(sail, stripes(300, 600, ['#ff7f8e', '#fff6ee'], 8, upright=False))
        bath.shade(sail, depth=16, blur=16, dim=0.4)
        bath.clay(polygon([(x + 4, y - 500), (x + 4, y - 446), (x - 66, y - 474)]), ['#ffe27a', '#f0a03e'])
    bath.at(y, deck)
    with bath.floor('#b87a4a'):
        bath.put('dog', x - 62, y - 20, 172, depth=y + 1)
        bath.put('telescope', x - 196, y - 12, 136, depth=y + 2)
        bath.put('rabbit', x + 104, y - 20, 132, depth=y + 1)
        bath.put('teapot', x + 196, y - 14, 96, depth=y + 2)


def fleet(bath):
    for name, x, y, size, sunk in (('dolphin', 1560, 1520, 230, 0.06), ('sailing_boat', 1180, 1420, 190, 0.2),
                                   ('whale', 1710, 1770, 260, 0.1),
                                   ('octopus', 1060, 1900, 230, 0.08), ('turtle', 930, 1500, 116, 0.1),
                                   ('lifebelt', 800, 1800, 130, 0.2),
                                   ('otter', 300, 1830, 170, 0.12), ('bucket', 1420, 1650, 130, 0.16),
                                   ('frog', 1960, 1500, 106, 0.1),
                                   ('swan', 1880, 1420, 130, 0.12), ('flip_flop', 420, 1990, 120, 0.1),
                                   ('motor_boat', 1960, 1690, 170, 0.2), ('crab', 1290, 1990, 130, 0.15),
                                   ('milk_bottle', 830, 1990, 120, 0.2), ('snorkel', 1500, 1960, 150, 0.1),
                                   ('boot', 120, 1560, 130, 0.2), ('sponge', 1000, 1660, 150, 0.25),
                                   ('toilet_roll', 1390, 1780, 120, 0.2),
                                   ('beaver', 90, 1750, 140, 0.12), ('ship', 330, 1420, 170, 0.18)):
        bath.put(name, x, y, size, 'float', sunk=sunk)
    bath.put('mouse', 1000, 1580, 100, 'air', depth=1651)
    bath.put('plunger', 1216, 1836, 160, 'air', depth=1881)
    # an umbrella is a boat for a small crew
    bath.put('hedgehog', 620, 1916, 138, 'air', depth=1899)
    bath.draw(upturned_umbrella, 640, 2000, 230, depth=1900)
    # surfing on the soap
    bath.put('soap', 1270, 1566, 190, 'float', sunk=0.45)
    bath.put('penguin', 1270, 1480, 156, 'air', depth=1561)


def upturned_umbrella(bath, x, y, width):
    half, height = width / 2, width * 0.46
    wet(bath, x, y, width * 0.8)
    stick = smooth([(x + 30, y - 20), (x + 30, y - height - 96), (x + 48, y - height - 122), (x + 72, y - height - 108)], 8,
                   closed=False)
    bath.clay(line(stick, 11), ['#ffd8a0', '#a8603a'], depth=3, blur=3)
    panels = []
    for k in range(6):
        left, right = (-math.cos(math.pi * edge / 6) * half for edge in (k, k + 1))
        bowl = [(x + left * math.sqrt(1 - t * t), y - height * (1 - t)) for t in np.linspace(0, 1, 10)]
        bowl += [(x + right * math.sqrt(1 - t * t), y - height * (1 - t)) for t in np.linspace(1, 0, 10)]
        panels.append((polygon([*bowl, (x + (left + right) / 2, y - height + 9)]), ('#ffb83e', '#fff4dc')[k % 2]))
    for panel, colour in panels:
        bath.fill(panel, [mix(colour, '#ffffff', 0.3), mix(colour, '#c0506a', 0.2)])
    bath.shade(union(*(panel for panel, _ in panels)), depth=12, blur=12, dim=0.45)


def build(out):
    place = compose()
    save(out, place, LEVELS, quality=88)
    save_differences(out, place, DIFFERENCES)
