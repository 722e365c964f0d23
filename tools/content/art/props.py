"""Furniture of level pictures, outdoors: each is called as prop(place, x, y, size, ...), x in its middle and y at its foot."""
import math
import random

import numpy as np

from . import paint
from .grounds import scatter
from .icons import icon
from .paint import mix, planks
from .shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, turned, union


def shine(place, x, y, radius, blur, colour, alpha):
    """A soft disc of light. The place knows of it, so a thing in it can still be taken away without a trace."""
    place.fill(blurred(ellipse(x, y, radius), blur), colour, alpha)


# ---- growing things
def bush(place, x, y, width, height=None, colours=('#8fd45e', '#4a9f43'), fruit=None, fruits=8, fruit_size=None, grounded=True):
    """A round bush; `fruit` is the colour of its berries or blossoms. In a hanging pot it throws no shadow on the ground."""
    height = height or width * 0.55
    chance = random.Random(int(x * 7 + y))
    lobes = []
    for k in range(7):
        across = (k + 0.5) / 7
        radius = height * chance.uniform(0.30, 0.46)
        rise = (height - 1.75 * radius) * math.sin(across * math.pi) ** 0.7 * chance.uniform(0.55, 1)
        lobes.append(ellipse(x + (across - 0.5) * width * 0.78, y - radius * 0.75 - rise, radius * 1.08, radius))
    shape = union(*lobes, rounded(x - width * 0.44, y - height * 0.36, width * 0.88, height * 0.36, height * 0.17))
    if grounded:
        place.shadow(ellipse(x - width * 0.06, y - height * 0.03, width * 0.52, height * 0.13), 0, 0, height * 0.05 + 2, 0.42)
    place.clay(shape, list(colours), light='#fff7b0', lit=0.5, dark='#1b4f5a', dim=0.55)
    inside = np.asarray(shape.image)
    for _ in range(int(width * height / 900) + 8):
        px, py = x + chance.uniform(-0.45, 0.45) * width, y - chance.uniform(0.12, 0.92) * height
        column, row = int(px) - shape.x, int(py) - shape.y
        if 4 < column < shape.image.width - 4 and 4 < row < shape.image.height - 4 and inside[row, column] > 250:
            light, size = chance.random() < 0.62, height * 0.045 + 2
            place.fill(ellipse(px, py, size * 1.2, size * 0.6),
                       mix(colours[0], '#ffffff', 0.45) if light else mix(colours[1], '#123a4a', 0.35),
                       0.42 if light else 0.3)
    if fruit:
        for _ in range(fruits):
            spot = ellipse(x + chance.uniform(-0.38, 0.38) * width, y - chance.uniform(0.2, 0.8) * height,
                           fruit_size or height * 0.06)
            place.clay(spot, [mix(fruit, '#ffffff', 0.25), fruit], lit=0.8)


def crown(place, outline, colours=('#a8e063', '#2f8a45'), lobes=58, radius=(52, 104), leaves=900, seed=4):
    """The leaves of a great tree that fill an outline (a mask), drawn from the shaded back to the sunny front."""
    chance, inside = random.Random(seed), np.asarray(outline.image)
    width, height = outline.size
    rounds = []
    for _ in range(9000):
        x, y, size = chance.randrange(width), chance.randrange(height), chance.uniform(*radius)
        apart = all(math.hypot(x - a, y - b) > 0.68 * min(size, c) for a, b, c in rounds)
        if inside[y, x] >= 200 and apart:
            rounds.append((x, y, size))
        if len(rounds) == lobes:
            break
    whole = union(*(ellipse(outline.x + x, outline.y + y, size) for x, y, size in rounds))
    place.shadow(whole, -24, 34, 20, 0.3)
    place.fill(whole, [mix(colours[0], colours[1], 0.75), mix(colours[1], '#0f4a4a', 0.35)])
    for x, y, size in sorted(rounds, key=lambda lobe: lobe[0] * 0.45 - lobe[1]):
        tone = mix(colours[0], colours[1], 0.1 + 0.8 * min(1, y / height * 0.8 + (1 - x / width) * 0.2))
        lobe = ellipse(outline.x + x, outline.y + y, size)
        place.shadow(common(moved(grown(lobe, 3), -5, 9), whole), 0, 0, 9, 0.26)
        place.fill(lobe, [mix(tone, '#f4ffa0', 0.30), mix(tone, '#156048', 0.30)])
        place.shade(lobe, light='#fffbb0', lit=0.38, dark='#12485a', dim=0.38, depth=size * 0.2, blur=size * 0.2)
    for _ in range(leaves):
        x, y, size = chance.choice(rounds)
        angle, reach = chance.uniform(0, 2 * math.pi), size * math.sqrt(chance.random()) * 0.95
        sunny = math.cos(angle) * reach * 0.5 - math.sin(angle) * reach * 0.8 > chance.uniform(-0.5, 0.5) * size
        length = chance.uniform(5, 11)
        leaf = ellipse(outline.x + x + math.cos(angle) * reach, outline.y + y + math.sin(angle) * reach, length * 1.35,
                       length * 0.6)
        place.fill(turned(leaf, chance.uniform(-60, 60)), '#dcf98c' if sunny else '#1f6f45', 0.55 if sunny else 0.32)


def flower_bed(place, outline, soil=('#8a5230', '#5f3520'), rim='#4c8f3c'):
    """Dug earth inside a soft outline of points."""
    bed = polygon(smooth(outline))
    place.fill(grown(bed, 9), rim, 0.6)
    place.fill(bed, list(soil))
    place.fill(minus(bed, moved(bed, -4, 8)), '#2e1710', 0.5)
    scatter(place, bed, 80, ['#a76c42', '#6e4029', '#b9804f'], (4, 9), 0.8)


# ---- in parks and gardens
def bench(place, x, y, width, wood='#c9824a', iron='#4b5a78'):
    height = width * 0.46
    place.shadow(ellipse(x - width * 0.08, y - 2, width * 0.55, height * 0.12), 0, 0, 8, 0.5)
    for leg in (x - width * 0.42, x + width * 0.42 - 12):
        place.clay(rounded(leg, y - height, 12, height, 5), [mix(iron, '#ffffff', 0.2), iron])
    for k in range(3):
        place.clay(rounded(x - width / 2, y - height * (1.02 - k * 0.16), width, height * 0.125, 6),
                   [mix(wood, '#ffe7b0', 0.45), wood], lit=0.35, depth=4, blur=4)
    for k in range(2):
        slat = rounded(x - width * 0.52, y - height * (0.46 - k * 0.12), width * 1.04, height * 0.11, 6)
        place.shadow(slat, -2, 5, 4, 0.35, '#2a1a20')
        place.clay(slat, [mix(wood, '#ffe7b0', 0.5), wood], lit=0.35, depth=4, blur=4)


def street_lamp(place, x, y, height, metal=('#6b7a9c', '#3c4766'), lit=0.5):
    width = height * 0.035
    place.shadow(ellipse(x - 8, y - 2, height * 0.07, height * 0.018), 0, 0, 4, 0.5)
    place.clay(rounded(x - width, y - height * 0.8, width * 2, height * 0.8, width), list(metal))
    place.clay(rounded(x - width * 2.4, y - height * 0.05, width * 4.8, height * 0.05, width), list(metal))
    shine(place, x, y - height * 0.88, height * 0.14, height * 0.07, '#fff2b0', lit)
    place.clay(ellipse(x, y - height * 0.88, height * 0.075, height * 0.085), ['#fffbe0', '#ffd672'], dim=0.2)
    place.clay(polygon([(x - height * 0.075, y - height * 0.93), (x + height * 0.075, y - height * 0.93), (x, y - height)]),
               list(metal))
    place.clay(rounded(x - height * 0.05, y - height * 0.81, height * 0.10, height * 0.025, 4), list(metal))


def fence(place, x, y, width, height, pickets, paintwork='#fffaf0'):
    """White pickets at one depth."""
    step = width / pickets
    for rail in (0.72, 0.32):
        bar = rounded(x - width / 2, y - height * rail, width, height * 0.11, 4)
        place.shadow(bar, -3, 4, 3, 0.3)
        place.clay(bar, [mix(paintwork, '#ffffff', 0.2), mix(paintwork, '#8a6a5a', 0.25)], lit=0.3, dim=0.2)
    for k in range(pickets):
        middle, half = x - width / 2 + step * (k + 0.5), step * 0.31
        picket = polygon([(middle - half, y), (middle - half, y - height * 0.8), (middle, y - height),
                          (middle + half, y - height * 0.8), (middle + half, y)])
        place.shadow(picket, -4, 3, 3, 0.3)
        place.clay(picket, [paintwork, mix(paintwork, '#8a6a5a', 0.15)], lit=0.3, dim=0.22, depth=3, blur=3)


def bunting(place, x0, y0, x1, y1, sag, count, size, colours=('#ff6b5c', '#ffd04a', '#4fc3e8', '#7fd36a', '#ff9ac0')):
    """Little pennants on a string between two points."""
    def at(t):
        return x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + sag * 4 * t * (1 - t)
    place.string([at(k / 40) for k in range(41)])
    for k in range(count):
        (x, y), colour = at((k + 0.5) / count), colours[k % len(colours)]
        place.clay(polygon([(x - size * 0.42, y), (x + size * 0.42, y), (x, y + size)]), [mix(colour, '#ffffff', 0.18), colour],
                   lit=0.35, dim=0.25)


def swing(place, x, y, width, top):
    """A swing that hangs from `top`; its seat is at y."""
    for side in (-1, 1):
        place.string([(x + side * width * 0.46, top), (x + side * width / 2, y)], 5, '#f0dcb8')
    place.clay(rounded(x - width * 0.62, y, width * 1.24, 14, 6), ['#ffbf70', '#c9782f'])


# ---- cloth and wood to put things on
def cloth(place, corners, texture, thickness=8, edge='#b9483c'):
    """A cloth or mat on the ground between four corners (upper left, upper right, lower right, lower left)."""
    picture, x, y = paint.warped(texture, corners)
    shape = paint.silhouette(picture, x, y)
    place.shadow(shape, -10, 12, 9, 0.35)
    place.fill(moved(shape, 0, thickness), edge)
    place.lay(picture, x, y)
    return shape


def crate(place, x, y, width, height, content=(), wood='#e0a266'):
    """An open wooden crate. Behind its front stands the content: (name, dx, sunk, size, turn), a sixth True for extras."""
    place.shadow(ellipse(x - width * 0.06, y - 3, width * 0.58, height * 0.16), 0, 0, 7, 0.5)
    place.fill(rounded(x - width / 2 + 4, y - height, width - 8, height, 6), mix(wood, '#4a2412', 0.55))
    fill_up(place, x, y - height, content, '#6b3a1e')
    place.shadow(rounded(x - width / 2, y - height * 0.86, width, height * 0.86, 6), 0, -4, 5, 0.35, '#3a1a10')
    board = height * 0.86 / 3
    for k in range(3):
        plank = rounded(x - width / 2, y - height * 0.86 + k * board, width, board - 3, 5)
        place.fill(plank, [mix(wood, '#fff0c8', 0.35), wood])
        place.shade(plank, lit=0.3, dim=0.25, depth=3, blur=3)
    for post in (x - width / 2, x + width / 2 - width * 0.11):
        place.clay(rounded(post, y - height * 0.9, width * 0.11, height * 0.9, 5),
                   [mix(wood, '#ffffff', 0.25), mix(wood, '#8a4a20', 0.3)], lit=0.3, dim=0.3)


def fill_up(place, x, rim, content, floor):
    """Things inside a container whose rim lies at height `rim`."""
    with place.floor(floor):
        for name, dx, sunk, size, turn, *extra in content:
            place.put(name, x + dx, rim + sunk, size, 'shelf', turn=turn, extra=bool(extra), now=True)


def plate(place, x, y, width, china=('#dcd6f0', '#ffffff'), rim='#8fb7f2'):
    """A round plate seen from above at a slant; y is its middle."""
    height = width * 0.42
    whole = ellipse(x, y, width / 2, height / 2)
    place.shadow(whole, -7, 8, 6, 0.42)
    place.fill(moved(whole, 0, 4), mix(china[0], '#7a68a8', 0.35))
    place.fill(whole, list(china))
    place.fill(minus(ellipse(x, y, width * 0.455, height * 0.455), ellipse(x, y, width * 0.425, height * 0.42)), rim)
    well = ellipse(x, y, width * 0.36, height * 0.35)
    place.fill(minus(well, moved(well, 0, 4)), '#a79cc8', 0.5)


def board(place, x, y, width, height, wood='#d9975a'):
    """A chopping board lying flat; y is its middle."""
    shape = rounded(x - width / 2, y - height / 2, width, height, height * 0.4)
    place.shadow(shape, -6, 8, 6, 0.4)
    place.fill(moved(shape, 0, 7), mix(wood, '#5a2a10', 0.45))
    place.fill(shape, planks(width, height, wood, 4, seed=2))
    place.shade(shape, lit=0.35, dim=0.2, depth=5, blur=5)


def bowl(place, x, y, width, content=(), colours=('#8fd0f5', '#3f86d0'), dots='#ffffff'):
    """A wide bowl; its content as in `crate`."""
    height = width * 0.36
    place.shadow(ellipse(x - width * 0.05, y - 2, width * 0.42, height * 0.16), 0, 0, 6, 0.5)
    place.fill(ellipse(x, y - height, width / 2, height * 0.22), mix(colours[1], '#1a1a4a', 0.4))
    fill_up(place, x, y - height, content, colours[1])
    side = [(-0.5, 1), (-0.43, 0.4), (-0.26, 0.03), (0, 0), (0.26, 0.03), (0.43, 0.4), (0.5, 1), (0.3, 0.84), (0, 0.78),
            (-0.3, 0.84)]
    body = polygon(smooth([(x + dx * width, y - up * height) for dx, up in side], 8))
    place.clay(body, list(colours), depth=7, blur=7)
    for k in range(-3, 4):
        place.fill(common(ellipse(x + k * width * 0.13, y - height * 0.42 - abs(k) * 3, width * 0.03), body), dots, 0.75)


# ---- stalls
def stall(place, x, y, width, sign, on_shelf=(), on_counter=(), awning=('#ff7a63', '#fff4e0'), wood='#f0a668'):
    """A market stall with a striped awning. Goods are (name, dx, size) or with a fourth True: extra."""
    height, left = width * 0.92, x - width / 2
    place.shadow(ellipse(x - 30, y - 4, width * 0.58, width * 0.09), 0, 0, 12, 0.5)
    place.clay(rounded(left + 14, y - height * 0.78, width - 28, height * 0.62, 8), ['#ffe3b8', '#e9ad72'], lit=0.2, dim=0.3)
    place.fill(rounded(left + 34, y - height * 0.66, width - 68, height * 0.34, 10), ['#8a5638', '#b87b4d'])
    for post in (left + 8, left + width - 26):
        place.clay(rounded(post, y - height * 0.86, 18, height * 0.84, 8), ['#fff3dd', '#dba56c'])
    _goods(place, x, y - height * 0.34, on_shelf)
    _counter(place, x, y, width, height, sign, wood)
    _goods(place, x, y - height * 0.372, on_counter)
    _awning(place, x, y - height * 1.06, width, height * 0.30, awning)


def _goods(place, x, y, goods):
    with place.floor('#b87b4d'):
        for name, dx, size, *extra in goods:
            place.put(name, x + dx, y, size, 'shelf', extra=bool(extra), now=True)


def _counter(place, x, y, width, height, sign, wood):
    left = x - width / 2
    front = rounded(left, y - height * 0.34, width, height * 0.34, 14)
    place.shadow(front, -8, 6, 8, 0.3)
    place.fill(front, planks(width, height * 0.34, wood, 9, upright=True, seed=3))
    place.shade(front, lit=0.25)
    top = rounded(left - 12, y - height * 0.385, width + 24, height * 0.07, 10)
    place.shadow(top, 0, 8, 5, 0.4, '#5a2a10')
    place.clay(top, ['#ffe9c6', '#e8b27a'])
    if sign:
        label = rounded(x - width * 0.30, y - height * 0.27, width * 0.60, height * 0.20, 22)
        place.shadow(label, -3, 5, 4, 0.4, '#5a2a10')
        place.clay(label, ['#fff6e2', '#ffe1b0'])
        paint.text(place.image, x, y - height * 0.17, sign, width * 0.135, '#d8432f')


def _awning(place, x, top, width, height, colours, stripes=9):
    left, step, panels = x - width / 2 - 28, (width + 56) / stripes, []
    for k in range(stripes):
        lower, upper = left + k * step, [x - width / 2 + 20 + (k + end) * (width - 40) / stripes for end in (0, 1)]
        slope = polygon([(upper[0], top), (upper[1], top), (lower + step, top + height), (lower, top + height)], margin=0)
        panels.append((union(slope, ellipse(lower + step / 2, top + height, step / 2, step * 0.42)), colours[k % 2]))
    whole = union(*(panel for panel, _ in panels))
    place.shadow(whole, -4, 20, 9, 0.42, '#5a2a10')
    for panel, colour in panels:
        place.fill(panel, [mix(colour, '#ffffff', 0.25), mix(colour, '#b03040', 0.14)])
    place.shade(whole, depth=10, blur=9)
    place.clay(rounded(x - width / 2 + 6, top - 10, width - 12, 20, 10), ['#ffd48a', '#e79a44'])



def steam(place, x, y, height=150):
    for dx, share in ((-0.17, 0.75), (0.05, 1), (0.25, 0.7)):
        rise = height * share
        path = smooth([(x + dx * height, y), (x + dx * height + 16, y - rise * 0.3), (x + dx * height - 12, y - rise * 0.65),
                       (x + dx * height + 10, y - rise)], 10, closed=False)
        place.fill(blurred(line(path, height * 0.1, taper=0.3), height * 0.045), '#ffffff', 0.5)


def parasol(place, x, y, width, colours=('#ff6f5c', '#fff6e6'), panels=8):
    """A large sunshade stuck into the ground."""
    height, rim = width * 1.0, y - width * 0.62
    place.shadow(ellipse(x - width * 0.42, y - 4, width * 0.5, width * 0.09), 0, 0, 9, 0.34)
    place.clay(rounded(x - width * 0.018, y - height * 0.9, width * 0.036, height * 0.9, 5), ['#fff6e2', '#c99a6a'], depth=3,
               blur=3)
    parts = []
    for k in range(panels):
        left, right = (-math.cos(math.pi * edge / panels) * width / 2 for edge in (k, k + 1))
        dome = [(x + left * share, rim - (1 - share ** 2) * height * 0.34) for share in (1, 0.8, 0.6, 0.4, 0.2, 0)]
        dome += [(x + right * share, rim - (1 - share ** 2) * height * 0.34) for share in (0.2, 0.4, 0.6, 0.8, 1)]
        hem = ellipse(x + (left + right) / 2, rim, abs(right - left) / 2 + 0.5, width * 0.035)
        parts.append((union(polygon(dome, margin=0), hem), colours[k % 2]))
    whole = union(*(part for part, _ in parts))
    place.shadow(whole, -8, 14, 9, 0.3)
    for part, colour in parts:
        place.fill(part, [mix(colour, '#ffffff', 0.2), mix(colour, '#7a2a4a', 0.12)])
    place.shade(whole, depth=12, blur=12, lit=0.5)
    place.clay(ellipse(x, rim - height * 0.345, width * 0.025), ['#ffe08a', '#d9952e'])


def washing_line(place, x0, x1, y, height, clothes):
    """Two posts with clothes between them: (name, size)."""
    for x in (x0, x1):
        place.shadow(ellipse(x - 12, y, 26, 7), 0, 0, 4, 0.5)
        place.clay(rounded(x - 7, y - height, 14, height, 6), ['#e9b27a', '#a8683f'])

    def line_at(x):
        t = (x - x0) / (x1 - x0)
        return y - height + 14 + 60 * t * (1 - t)
    place.string([(x0 + (x1 - x0) * k / 20, line_at(x0 + (x1 - x0) * k / 20)) for k in range(21)], 4, '#fff8ea')
    step = (x1 - x0) / (len(clothes) + 0.2)
    for k, (name, size) in enumerate(clothes):
        x = x0 + step * (k + 0.6)
        place.put(name, x, line_at(x) - 4 + icon(name, size).height, size, 'hang', now=True)
        for side in (-0.22, 0.22):
            place.clay(rounded(x + side * size - 5, line_at(x) - 10, 10, 24, 3), ['#ffd45e', '#e8952e'], depth=2, blur=2)


def campfire(place, x, y, size):
    """Burning logs in a ring of stones, with their light on the ground."""
    shine(place, x, y - size * 0.2, size * 0.7, size * 0.6, '#ffb04a', 0.45)
    place.fill(ellipse(x, y, size * 0.5, size * 0.14), '#5a3a34', 0.6)
    for k in range(9):
        angle = math.pi * (1 + k / 8)
        place.clay(ellipse(x + math.cos(angle) * size * 0.52, y + math.sin(angle) * size * 0.13, size * 0.09, size * 0.07),
                   ['#cfc4c8', '#83798a'])
    for lean in (-1, 1):
        place.clay(line([(x - lean * size * 0.4, y - 2), (x + lean * size * 0.26, y - size * 0.2)], size * 0.12),
                   ['#b0703f', '#6b3a22'])
    place.put('fire', x, y - size * 0.04, size * 0.82, 'air', now=True)
    for k in range(8):
        angle = math.pi * (k + 0.5) / 8
        place.clay(ellipse(x + math.cos(angle) * size * 0.54, y + math.sin(angle) * size * 0.15, size * 0.10, size * 0.08),
                   ['#d9cfd2', '#8a8092'])
