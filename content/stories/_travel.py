"""What several of the trips draw."""
import math

from art import paint
from art.shapes import blob, common, ellipse, line, minus, smooth, star
from stories._cast import WOOD
from story.layers import WIDTH, Layer


def extras(place, *things):
    """Scenery: (name, x, y, size), or with a fifth, how it is put down."""
    for thing in things:
        place.put(*thing, extra=True)
    place.settle()


def coarse(layer):
    """A large, soft layer, stored at half its size."""
    return Layer(layer.image.reduce(2), layer.left, layer.top, (layer.width, layer.height))


def night_stars(place, bottom, count):
    for k in range(count):
        x, y = place.chance.uniform(0, WIDTH), place.chance.uniform(0, bottom)
        place.fill(star(x, y, 13, 4, 0.35) if k % 9 == 0 else ellipse(x, y, place.chance.uniform(2, 5)), '#fff6d8', 0.75)


def sand_ripples(place, top, bottom, count, colour):
    for _ in range(count):
        x, y, reach = place.chance.uniform(0, WIDTH), place.chance.uniform(top, bottom), place.chance.uniform(60, 150)
        ripple = [(x + reach * k / 2, y + dy) for k, dy in zip(range(-2, 3), (0, -9, 0, 9, 0))]
        place.fill(line(smooth(ripple, 8, closed=False), 7), colour, 0.35)


def boulder(place, x, y, width, colours=('#cfc4c8', '#83798a')):
    outline = ((-0.5, -0.12), (-0.38, -0.46), (-0.05, -0.62), (0.32, -0.52), (0.5, -0.16), (0.34, 0), (-0.32, 0))
    place.shadow(ellipse(x - width * 0.08, y - 4, width * 0.54, width * 0.09), 0, 0, 9, 0.45)
    place.clay(blob([(x + dx * width, y + dy * width) for dx, dy in outline]), list(colours))


def great_leaf(place, x, y, length, degrees, colours=('#8fdc62', '#2c8c4c')):
    """It grows from (x, y); 0 degrees is to the right, 90 upwards."""
    cos, sin = math.cos(math.radians(degrees)), -math.sin(math.radians(degrees))

    def at(along, across):
        return x + (along * cos - across * sin) * length, y + (along * sin + across * cos) * length
    leaf = blob([at(0, 0), at(0.25, 0.19), at(0.62, 0.18), at(1, 0), at(1, 0), at(0.62, -0.18), at(0.25, -0.19)])
    place.shadow(leaf, -8, 12, 9, 0.3)
    place.clay(leaf, list(colours), light='#fff7b0', dark='#12485a', depth=10, blur=9)
    place.fill(line([at(0, 0), at(0.5, 0), at(0.92, 0)], length * 0.022, taper=0.3), '#dcf98c', 0.6)
    for along in (0.15, 0.35, 0.55):
        place.fill(line([at(along + 0.16, 0.13), at(along, 0), at(along + 0.16, -0.13)], length * 0.011), '#dcf98c', 0.35)


def pail(place, x, y, colours=WOOD, water=None):
    body = blob([(x - 112, y - 190), (x, y - 190), (x + 112, y - 190), (x + 98, y - 70), (x + 80, y - 8), (x, y), (x - 80, y - 8),
                 (x - 98, y - 70)])
    place.shadow(ellipse(x - 26, y - 6, 120, 22), 0, 0, 9, 0.45)
    place.clay(minus(ellipse(x, y - 190, 112, 108), ellipse(x, y - 190, 97, 93)), ['#f4f0ea', '#9a94a8'], depth=3, blur=3)
    place.clay(body, colours)
    place.fill(common(body, line(smooth([(x - 120, y - 96), (x, y - 72), (x + 120, y - 96)], closed=False), 22)), '#fff3dc', 0.75)
    place.clay(ellipse(x, y - 190, 120, 42), colours, depth=5, blur=4)
    place.fill(ellipse(x, y - 190, 100, 29), water or paint.mix(colours[1], '#2a1030', 0.6))
