"""What the friends wear on their heads. Each function is told where, and gives the routine that draws it."""
import math

from art.shapes import common, star
from skeletons._figure import FINE, Drawing, blob, box, disc, strand

GOLD, RED, SNOW = ['#FFE48A', '#E59A20'], ['#FF7A5C', '#DC2F36'], ['#FFFFFF', '#DDEBFA']
STRAW = ['#FFE9A6', '#E5B259']


def around(x, y, radius, count, start=90):
    return [(x + radius * math.cos(math.radians(start + 360 * k / count)), y + radius * math.sin(math.radians(start + 360 * k / count)))
            for k in range(count)]


def blossom(drawing, x, y, size, colours):
    for place in around(x, y, size, 5):
        drawing.clay(disc(*place, size * 0.75), colours)
    return drawing.clay(disc(x, y, size * 0.55), GOLD)


# ---- hair
def tuft(y, colours):
    """Three locks that spring from the crown."""
    def draw():
        drawing = Drawing()
        for lean, height in ((-15, 11), (16, 12), (3, 19)):
            drawing.clay(strand([(lean * 0.25, y - 9), (lean * 0.45, y + height * 0.45), (lean, y + height)], 13, taper=0.35), colours, dim=0.2)
        return drawing
    return draw


def _bow(x, y, colours, tilt):
    def at(dx, dy):
        turn = math.radians(tilt)
        return x + dx * math.cos(turn) - dy * math.sin(turn), y + dx * math.sin(turn) + dy * math.cos(turn)
    drawing = Drawing()
    for sign in (-1, 1):
        drawing.clay(strand([at(0, 0), at(sign * 8, -14), at(sign * 15, -26)], 10), colours)
        drawing.clay(blob([at(0, 3), at(sign * 20, 18), at(sign * 33, 12), at(sign * 33, -9), at(sign * 21, -14), at(0, -3)]), colours)
        drawing.fill(strand([at(sign * 6, 0), at(sign * 19, 2)], 4), colours[1], 0.7)
    return drawing


def snow_bow(x, y, colours):
    def draw():
        drawing = _bow(x, y, colours, 24 if x < 0 else -24)
        for tip in around(x, y, 11, 6):
            drawing.clay(strand([(x, y), tip], 4), SNOW, dim=0.15).clay(disc(*tip, 3.2), SNOW, dim=0.15)
        return drawing.clay(disc(x, y, 5), SNOW)
    return draw


def lucky_bow(x, y):
    """Red silk, with a golden bead and a tassel."""
    def draw():
        edge = x + math.copysign(16, x)
        drawing = _bow(x, y, RED, 24 if x < 0 else -24).clay(strand([(x, y), (edge, y - 16), (edge, y - 32)], 2.5), GOLD)
        drawing.clay(blob([(edge - 3, y - 34), (edge + 3, y - 34), (edge + 7, y - 56), (edge - 7, y - 56)]), RED)
        return drawing.clay(disc(edge, y - 33, 5), GOLD).clay(disc(x, y, 9), GOLD)
    return draw


def clip(x, y, colours):
    """A little star beside the ear."""
    return lambda: Drawing().clay(star(x * FINE, -y * FINE, 15 * FINE), colours)


# ---- hats
def _crown(x, y, size, height=46):
    return blob([(x - 46 * size, y), (x - 36 * size, y + (height - 12) * size), (x, y + height * size),
                 (x + 36 * size, y + (height - 12) * size), (x + 46 * size, y)])


def woolly_hat(x, y, turn_up, colours, size=1.0):
    """A bobble hat that sits on top of the head, its brim's middle at x, y."""
    def draw():
        crown, brim = _crown(x, y, size), box(x, y, 104 * size, 24 * size, 11 * size)
        drawing = Drawing().clay(crown, colours).fill(common(crown, box(x, y + 25 * size, 100, 6 * size, 0)), turn_up[0], 0.85)
        drawing.clay(brim, turn_up)
        for rib in range(-40, 41, 10):
            drawing.fill(box(x + rib * size, y, 2, 15 * size, 1), turn_up[1], 0.8)
        return drawing.clay(disc(x, y + 54 * size, 15 * size), turn_up)
    return draw


def silk_cap(y, wings=False):
    """The New Year's round cap; with wings, that of the god of wealth."""
    def draw():
        drawing, crown = Drawing(), _crown(0, y, 1, 42)
        for sign in (-1, 1) if wings else ():
            drawing.clay(strand([(sign * 36, y + 18), (sign * 66, y + 30)], 5), GOLD)
            drawing.clay(disc(sign * 74, y + 33, 14), GOLD).fill(box(sign * 74, y + 33, 8, 8, 1), '#B5581A')
        drawing.clay(crown, RED)
        for seam in (-30, 0, 30):
            drawing.fill(common(crown, strand([(seam, y), (seam * 0.75, y + 26), (0, y + 43)], 2.5)), GOLD[0], 0.9)
        drawing.clay(box(0, y + 1, 98, 18, 8), ['#4A3148', '#241626']).clay(disc(0, y + 2, 11), GOLD)
        return drawing.clay(disc(0, y + 2, 6.5), ['#8FE0D0', '#2E9C86']).clay(disc(0, y + 48, 9), GOLD)
    return draw


def wreath(y):
    """Plum blossoms across the brow."""
    def draw():
        places = [(-50, y - 17, 8), (50, y - 17, 8), (-27, y - 5, 10), (27, y - 5, 10), (0, y, 12)]
        drawing = Drawing().clay(strand([place[:2] for place in sorted(places)], 5), ['#A8703C', '#7A4422'])
        for k, place in enumerate(places):
            blossom(drawing, *place, ['#FFC4D4', '#F5799B'] if k in (2, 3) else RED)
        return drawing
    return draw


def straw_hat(y, ribbon, size=1.0):
    def draw():
        brim, crown = disc(0, y, 84 * size, 17 * size), _crown(0, y + 3, size * 0.95, 42)
        drawing = Drawing().clay(brim, STRAW, dark='#8A4A12', dim=0.3)
        for reach in (60, 72):
            ring = [(reach * size * math.cos(turn / 10), y + reach * 0.19 * size * math.sin(turn / 10)) for turn in range(28, 68, 3)]
            drawing.fill(strand(ring, 1.5), '#C08A38', 0.6)
        drawing.shadow(crown, -3, 4, 5).clay(crown, STRAW, dark='#8A4A12', dim=0.3)
        for row in (24, 32):
            drawing.fill(common(crown, box(0, y + row * size, 120, 1.5, 0)), '#C08A38', 0.5)
        drawing.clay(common(crown, box(0, y + 8 * size, 120, 16 * size, 0)), ribbon, depth=3, blur=3)
        return blossom(drawing, 30 * size, y + 10 * size, 7.5, SNOW)
    return draw
