"""Ground and sky of level pictures: the first things a recipe draws."""
import math
import random

import numpy as np

from . import paint
from .paint import mix
from .shapes import Mask, blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth


# ---- above the horizon
def sky(place, colours, bottom, sun=None, size=200, thing='sun'):
    """A sky down to `bottom`; the sun (or moon), if any, shines with its middle at `sun`."""
    place.backdrop(colours, bottom=bottom)
    if sun:
        x, y = sun
        paint.glow(place.image, x, y, size * 1.65, size * 0.85, '#fffbe6', 0.75)
        paint.glow(place.image, x, y, size * 0.65, size * 0.3, '#fff6c0', 0.8)
        place.put(thing, x, y + size / 2, size, 'air', now=True)


def clouds(place, spots, haze=0.25, colour='#f1fbff'):
    """Clouds at (x, y, width)."""
    for x, y, width in spots:
        place.put('cloud', x, y, width, 'air', haze=haze, haze_colour=colour, extra=True, now=True)


def hill(place, height, swell, phase, stretch, colours):
    """A wavy ridge across the whole picture. Returns its height as a function of x, for what stands on it."""
    def top(x):
        return height + swell * math.sin(x * stretch + phase) + swell * 0.35 * math.sin(x * stretch * 2.7 + phase * 2)
    place.ridge(top, colours)
    return top


def trees(place, ground, x0, x1, count, size, haze, kinds=('tree', 'fir'), haze_colour='#d9f0e4'):
    """A loose row of far trees along a ridge."""
    for k in range(count):
        x = x0 + (x1 - x0) * (k + place.chance.uniform(0.2, 0.8)) / count
        place.put(place.chance.choice(kinds), x, ground(x) + place.chance.uniform(4, 12), size * place.chance.uniform(0.75, 1.15),
                  'air', haze=haze, haze_colour=haze_colour, extra=True, now=True)


# ---- grass and paths
def meadow(place, top, bare=(), light='#d9f28c', dark='#3c9350', blades=2300, flowers=190):
    """Sunny and shady patches, blades of grass and small flowers below `top`, but not on the bare masks."""
    green = common(blurred(rounded(-60, top + 30, place.width + 120, place.height - top + 100, 0), 16),
                   rounded(0, 0, place.width, place.height, 0, margin=0))
    for area in bare:
        green = minus(green, area)
    for grain, seed, start, colour, alpha in ((175, 3, 120, light, 0.34), (62, 4, 150, dark, 0.16)):
        patches = paint.noise(place.width, place.height, grain, seed).point(lambda v: max(0, min(255, (v - start) * 3)))
        place.fill(common(Mask(patches, 0, 0), green), colour, alpha)
    inside, chance, depth = np.asarray(green.image), place.chance, place.height - top
    for k in range(blades + flowers):
        x, y = chance.uniform(5, place.width - 5), chance.uniform(top + 50, place.height - 2)
        if inside[int(y - green.y), int(x - green.x)] < 250:
            continue
        near = (y - top) / depth
        if k < blades:
            grass(place, x, y, (5 + near * 19) * chance.uniform(0.8, 1.3))
        else:
            small_flower(place, x, y, 1.8 + near * 3.7, chance.choice(['#ffffff', '#ffffff', '#ffe36b', '#ffd0e0']))


def small_flower(place, x, y, size, colour):
    for k in range(5):
        angle = k * math.pi * 0.4
        paint.fill(place.image, ellipse(x + math.cos(angle) * size * 1.25, y + math.sin(angle) * size * 0.9, size * 0.85,
                                        size * 0.7), colour)
    paint.fill(place.image, ellipse(x, y, size * 0.6, size * 0.5), '#ffb52e')


def grass(place, x, y, height, colours=('#74bb4b', '#a4de6d', '#5aa844')):
    """Three blades."""
    for (lean, length), colour in zip(((-0.55, 0.7), (0, 1), (0.5, 0.75)), colours):
        foot, half = x + lean * height * 0.3, height * 0.16
        paint.fill(place.image, polygon([(foot - half, y), (foot + half, y), (x + lean * height * 0.9, y - height * length)]),
                   colour)


def ribbon(points, width, growth=0.0, horizon=0):
    """The mask of a path through the points; it widens by `growth` per pixel below the horizon."""
    left, right = [], []
    for x, y in smooth(points, 16, closed=False):
        half = (width + max(0, y - horizon) * growth) * 1.15
        left.append((x - half, y))
        right.append((x + half, y))
    return polygon(left + right[::-1])


def footpath(place, points, width, growth, horizon, colours=('#fbe9bd', '#f6d9a0', '#efc384'), edge='#d9a868', pebbles=700):
    """A sandy path through the points; it widens towards the viewer. Returns its mask."""
    path = ribbon(points, width, growth, horizon)
    place.shadow(path, 0, 3, 5, 0.35, mix(edge, '#2a5a1c', 0.6))
    place.fill(grown(path, 5), edge)
    place.fill(path, list(colours))
    scatter(place, path, pebbles, [mix(colours[1], edge, 0.5), mix(colours[0], '#ffffff', 0.5), edge,
                                   mix(colours[2], '#ffffff', 0.2)], (3, 13))
    return path


def scatter(place, ground, count, colours, size, alpha=0.75, flat=0.55, seed=0):
    """Flat pebbles, petals or crumbs all over a mask; they grow towards the lower edge."""
    chance, inside = random.Random(seed + ground.x), np.asarray(ground.image)
    height, width = inside.shape
    for _ in range(count):
        x, y = chance.randrange(width), chance.randrange(height)
        radius = chance.uniform(*size) * (0.5 + 0.5 * y / height)
        near = inside[max(0, int(y - radius)):int(y + radius) + 1, max(0, int(x - radius)):int(x + radius) + 1]
        if near.size and near.min() > 240 and radius < x < width - radius:
            paint.fill(place.image, ellipse(ground.x + x, ground.y + y, radius, radius * flat), chance.choice(colours), alpha)


# ---- water and weather
def water(place, outline, colours=((0, '#c8f4f2'), (0.3, '#7adcec'), (1, '#2ba3d4')), shore=('#fff0c9', '#e5bd7c'),
          bank='#5a9a3e',
          glints=60):
    """A lake inside a soft outline of points: its shore, water and glints. Returns the water's mask."""
    lake = polygon(smooth(outline))
    place.fill(grown(lake, 14), bank, 0.5)
    place.fill(grown(lake, 10), list(shore))
    place.fill(lake, list(colours))
    place.fill(minus(lake, moved(lake, 0, 9)), '#1c7fa8', 0.45)
    sparkle(place, lake, glints)
    return lake


def sparkle(place, lake, glints, alpha=(0.25, 0.6)):
    """Flat strokes of light on water; they grow towards the lower edge."""
    for _ in range(glints):
        t = place.chance.uniform(0.08, 0.96)
        x = lake.x + place.chance.uniform(0, lake.image.width)
        length = place.chance.uniform(18, 58) * (0.5 + t * 0.6)
        place.fill(common(ellipse(x, lake.y + t * lake.image.height, length, 2 + 2.2 * t), lake), '#ffffff',
                   min(0.79, place.chance.uniform(*alpha)))


def snowfall(place, count, size=(2, 6), alpha=0.85, box=None):
    x0, y0, x1, y1 = box or (0, 0, place.width, place.height)
    for _ in range(count):
        paint.fill(place.image, ellipse(place.chance.uniform(x0, x1), place.chance.uniform(y0, y1), place.chance.uniform(*size)),
                   '#ffffff', alpha)


def rainfall(place, count, box, length=(18, 44)):
    x0, y0, x1, y1 = box
    for _ in range(count):
        x, y, drop = place.chance.uniform(x0, x1), place.chance.uniform(y0, y1), place.chance.uniform(*length)
        paint.fill(place.image, line([(x, y), (x - drop * 0.25, y + drop)], 3), '#e8f6ff', 0.5)


def dapples(place, outline, alpha=0.2, colour='#123a5a', seed=9):
    """Shade with spots of sun, as under leaves, inside a soft outline of points."""
    spots = paint.noise(place.width, place.height, 46, seed).point(lambda v: 255 if v > 118 else 0)
    area = blurred(polygon(smooth(outline)), 40)
    spots = blurred(Mask(spots, 0, 0), 9)
    paint.fill(place.image, common(area, spots), colour, alpha)
