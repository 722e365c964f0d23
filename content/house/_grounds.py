"""The lawn below the house, and the land behind it in each weather."""
import math

import numpy as np
from PIL import Image, ImageChops, ImageEnhance

from art import grounds, paint, props
from art.paint import gingham, glow, mix
from art.shapes import Mask, blurred, ellipse, grown, line, minus, moved, polygon, smooth, union

from ._map import Layer

BOTTOM, LAWN_TOP, LAND_TOP = -1770, 1230, 1830
MIDWAY, LEFT, WAYPOINT = (-5, -61), (-376, 595), (-13, 452)  # where the friends walk
LAMPS = [(-165, -1050), (165, -1050)]


def paths(lawn):
    walks = [line(smooth(lawn.path(points), closed=False), width, taper=taper) for points, width, taper in (
        ([(494, 640), (400, 555), (200, 490), WAYPOINT, (-220, 510), LEFT], 140, 1),
        ([WAYPOINT, (10, 200), MIDWAY, (10, -500), (-20, -900), (0, -1260), (20, BOTTOM - 60)], 150, 1.6))]
    sand = union(*walks, lawn.disc(*MIDWAY, 176, 100), lawn.disc(*LEFT, 160, 70), lawn.disc(450, 590, 190, 85))
    lawn.shadow(sand, 0, 4, 6, 0.35)
    lawn.fill(grown(sand, 6), '#D9A868')
    lawn.fill(sand, ['#FDEDC4', '#F7DBA4', '#F0C688'])
    grounds.scatter(lawn, sand, 2000, ['#E8C186', '#FFF6DE', '#DDAF70'], (4, 14))
    for x, y in ((-290, 440), (-236, 345), (-180, 250), (-128, 160)):  # the short cut
        lawn.solid(lawn.disc(x, y, 44, 24), ['#FFF6E4', '#DCC8AE'], 5, 5)
    for k in range(12):  # a sun laid in tiles
        turn = k * math.pi / 6
        ray = [(MIDWAY[0] + reach * math.cos(turn + off), MIDWAY[1] + reach * 0.55 * math.sin(turn + off))
               for reach, off in ((72, -0.22), (146, 0), (72, 0.22))]
        lawn.fill(polygon(lawn.path(ray)), ('#F79A72', '#7FCFBC')[k % 2], 0.79)
    lawn.fill(lawn.disc(*MIDWAY, 60, 33), '#FFC85E', 0.79)


def flower_beds(lawn):
    for bed in [lawn.box(x - 215, y - 46, x + 215, y + 46, 46) for y in (50, -340) for x in (-420, 420)]:
        lawn.solid(moved(grown(bed, 12), 0, 16), ['#D99658', '#A5602F'], 5, 8)
        lawn.clay(grown(bed, 12), ['#FFD9A0', '#E0A266'], depth=4, blur=4)
        lawn.fill(bed, ['#6B3D24', '#8F5834'])
        lawn.fill(minus(bed, moved(bed, -4, 10)), '#2E1710', 0.4)
        grounds.scatter(lawn, bed, 90, ['#A76C42', '#5F3520'], (4, 9))


def fruit_tree(lawn, x, y, size, fruit):
    lawn.shadow(ellipse(x - 40, y, size * 0.5, size * 0.1), 0, 0, 16, 0.4)
    lawn.clay(line([(x, y - 16), (x + 6, y - size * 0.4), (x - 6, y - size * 0.8)], size * 0.13, taper=0.7), ['#B9784A', '#7E4A2A'])
    props.crown(lawn, ellipse(x, y - size * 0.95, size * 0.36, size * 0.34), lobes=20, radius=(size * 0.13, size * 0.2), leaves=200)
    for dx, dy in ((-0.25, 0.85), (0.05, 1.18), (0.27, 0.92), (0, 0.76), (-0.2, 1.12)):
        lawn.put(fruit, x + dx * size, y - dy * size + 20, size * 0.12, 'hang', now=True)


def things(lawn):
    at = lawn.point
    lawn.draw(fruit_tree, *at(-820, 560), 440, 'apple')
    lawn.draw(fruit_tree, *at(870, 420), 440, 'orange')
    for x, y, width, fruit in ((720, 660, 220, '#FFF3DC'), (-830, 40, 280, '#FFD45E'), (850, -240, 260, '#FF9AB8'),
                               (-860, -520, 250, '#FF8468'), (830, -760, 280, '#B9A0F8')):
        lawn.draw(props.bush, *at(x, y), width, fruit=fruit, fruits=12)
    lawn.put('letter_box', *at(-600, 440), 140, flip=True)
    for lamp in LAMPS:
        lawn.draw(props.street_lamp, *at(*lamp), 260)
    for name, x, y, size, how in (('duck', -490, -690, 130, 'float'), ('baby_chick', -360, -720, 64, 'float'),
                                  ('lotus', -590, -750, 72, 'air'), ('lotus', -320, -650, 56, 'air'),
                                  ('rock', -220, -790, 76, 'stand'), ('herb', -640, -590, 90, 'stand'),
                                  ('mushroom', -700, -140, 66, 'stand'), ('mushroom', -750, -160, 46, 'stand'),
                                  ('hedgehog', 440, -940, 104, 'stand'), ('snail', -400, -950, 66, 'stand'),
                                  ('butterfly', -700, 220, 62, 'air'), ('butterfly', 730, -40, 56, 'air'),
                                  ('basket', 300, -670, 110, 'stand'), ('shortcake', 370, -760, 96, 'stand'),
                                  ('teapot', 450, -690, 100, 'stand'), ('watermelon', 540, -770, 90, 'stand')):
        lawn.put(name, *at(x, y), size, how)
    lawn.draw(props.cloth, lawn.path([(240, -610), (590, -610), (650, -800), (200, -800)]), gingham(480, 320, 7, '#F0604F'),
              depth=lawn.row(-600))
    for side in (-1, 1):
        lawn.draw(props.fence, *at(side * 560, -1190), 820, 130, 18)
        lawn.draw(props.bush, *at(side * 850, -1200), 380, fruit='#FFF3DC', fruits=14)
    lawn.settle()


def draw_lawn():
    lawn = Layer(BOTTOM, LAWN_TOP, shadow='#12463A')
    grounds.hill(lawn, lawn.row(1050), 22, 0.6, 0.004, [(0, '#C9EC8A'), (0.11, '#ABDF70'), (0.4, '#8ACF58'), (0.8, '#58AD44')])
    grounds.meadow(lawn, lawn.row(900), blades=2000, flowers=500)
    paths(lawn)
    grounds.water(lawn, lawn.path([(-690, -640), (-540, -545), (-310, -570), (-200, -690), (-330, -820), (-590, -800)]), glints=26)
    flower_beds(lawn)
    for side in (-1, 1):
        props.fence(lawn, *lawn.point(side * 805, 800), 330, 130, 8)
    things(lawn)
    return ImageEnhance.Color(lawn.image).enhance(1.04)


# ---- The land lies in front of the lawn, cut out along its edge: so a weather may also lay its light or its snow on it.
HILLS = {'sunny': ('#9FD3D8', '#9FDCA6', '#D9F0E4'), 'sunset': ('#E89A9A', '#C9B878', '#FFB890'),
         'snow': ('#C4D6F2', '#E6EFFC', '#F4F8FF'), 'night': ('#4A4494', '#2F4A84', '#33387E')}


def hills(land, weather):
    back, middle, haze = HILLS[weather]
    share = 0.3 if weather == 'sunny' else 0.5
    if weather == 'snow':
        for x, size in ((-800, 520), (820, 440)):
            land.set('snow_mountain', x, 1360, size, haze=0.45, haze_colour=haze)
    grounds.hill(land, land.row(1480), 60, 0.4, 0.0052, [(0, back), (0.1, mix(back, haze, 0.5)), (1, haze)])
    far = grounds.hill(land, land.row(1270), 40, 2.1, 0.0046, [(0, middle), (0.1, mix(middle, haze, 0.35)), (1, middle)])
    for name, x, size in (('ferris_wheel', 1770, 260), ('houses', 190, 170)):
        if weather == 'night':
            glow(land.image, x, far(x) - size * 0.4, size * 0.4, size * 0.25, '#FFD98A', 0.6)
        land.put(name, x, far(x) + 24, size, 'air', haze=0.3, haze_colour=haze, now=True)
    kinds = ('fir',) if weather == 'snow' else ('tree', 'fir')
    for x0, x1 in ((0, 110), (270, 340), (1590, 1660), (1860, 1920)):
        grounds.trees(land, far, x0, x1, 2, 100, share + 0.1, kinds, haze)
    for x0, x1 in ((0, 330), (1590, 1920)):
        grounds.trees(land, lambda x: land.row(1040), x0, x1, 4, 180, share - 0.15, kinds, haze)


def lay_snow(land, lawn):
    """On all that is green, in its own light and shade."""
    red, green, blue = (np.asarray(lawn, np.float32)[..., k] for k in range(3))
    depth = np.asarray(paint.noise(*lawn.size, 90, 7), np.float32) / 255
    cover = np.clip((green - np.maximum(red, blue)) / 14, 0, 1) * np.clip(0.86 + depth * 0.3, 0, 1)
    light = np.clip((green - 95) / 115, 0, 1)[..., None]
    colour = np.array(paint.rgb('#8FA9DC')) * (1 - light) + np.array(paint.rgb('#FAFCFF')) * light
    shape = ImageChops.multiply(Image.fromarray((cover * 255).astype(np.uint8)), lawn.getchannel('A'))
    land.fill(Mask(shape, 0, land.row(LAWN_TOP)), Image.fromarray(colour.astype(np.uint8)))
    land.set('snowman', 640, -1010, 200, 'stand')
    grounds.snowfall(land, 500, (3, 8))


def lay_dusk(land, lawn):
    land.fill(Mask(lawn.getchannel('A'), 0, land.row(LAWN_TOP)), ['#FFC23A', '#FF9A3A', '#8A4A8E'], 0.24)


def lay_night(land, lawn):
    shape = Mask(lawn.getchannel('A'), 0, land.row(LAWN_TOP))
    for x, y, radius in [(0, 620, 560)] + [(x, y, 190) for x, y in LAMPS]:
        shape = minus(shape, blurred(land.disc(x, y, radius, radius * 0.45), radius * 0.24))
    land.fill(shape, '#1A1F6E', 0.56)
    for x, y in LAMPS:
        glow(land.image, *land.point(x, y + 225), 56, 40, '#FFE9A0', 0.8)
    for _ in range(60):  # fireflies
        x, y = land.point(land.chance.uniform(-940, 940), land.chance.uniform(-1150, 700))
        glow(land.image, x, y, 13, 10, '#E8FF8A', 0.7)
        land.fill(ellipse(x, y, 4.5), '#FFFFE0')


ON_THE_LAWN = {'sunset': lay_dusk, 'snow': lay_snow, 'night': lay_night}


def draw_land(weather, lawn):
    land = Layer(BOTTOM if weather in ON_THE_LAWN else 960, LAND_TOP, shadow='#4A5A9A')
    hills(land, weather)
    hidden = Mask(lawn.getchannel('A').point(lambda alpha: 255 * (alpha > 250)), 0, land.row(LAWN_TOP))
    land.image.putalpha(minus(paint.silhouette(land.image), hidden).image)
    if weather in ON_THE_LAWN:
        ON_THE_LAWN[weather](land, lawn)
    return land
