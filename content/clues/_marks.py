"""What a hint's picture is marked with, and the outline of something that is still missing."""
import math

from art.shapes import ellipse, grown, line, minus, polygon, rim, smooth, union


def _ink(place, shape):
    place.fill(grown(shape, 9), '#ffffff')
    place.fill(shape, '#f4503a')


def ring(place, x, y, radius=170):
    _ink(place, minus(ellipse(x, y, radius), ellipse(x, y, radius - 20)))


def arrow(place, start, end, bend=0.15):
    (x0, y0), (x1, y1) = start, end
    way = smooth([start, ((x0 + x1) / 2 + (y1 - y0) * bend, (y0 + y1) / 2 - (x1 - x0) * bend), end], closed=False)
    angle = math.atan2(y1 - way[-5][1], x1 - way[-5][0])
    head = [(x1 + 60 * math.cos(angle + turn), y1 + 60 * math.sin(angle + turn)) for turn in (0, 2.2, -2.2)]
    _ink(place, union(line(way, 24), polygon(head)))


def missing(place, shape, colour='#ffffff'):
    place.fill(shape, colour, 0.2)
    place.fill(rim(shape, 7), colour, 0.75)
