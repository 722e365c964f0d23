"""Heads: the skin comes from an icon, smoothed over where its features were; eyes and mouths are drawn anew, to change."""
import functools
import math

from art import icons
from art.paint import Image, np
from art.shapes import minus, moved
from skeletons._figure import FINE, Drawing, blob, box, disc, strand

INK = ['#54363f', '#2e1d27']


class Head:
    """Places on a head are pixels of its icon: x from the left, y from the top."""

    def __init__(self, code, middle, chin, height, scale=0.837):
        self.code, self.middle, self.chin, self.height, self.scale = code, middle, chin, height, scale

    def at(self, x, y):
        return (x - self.middle) * self.scale, self.height + (self.chin - y) * self.scale

    def points(self, *places):
        return [self.at(x, y) for x, y in places]

    def both_sides(self, *places):
        """The places as they are, and mirrored."""
        return self.points(*places), self.points(*((2 * self.middle - x, y) for x, y in places))

    def skin(self, drawing, shape, features):
        """Paints the shape with the icon's own colours; features are ellipses (x, y, rx, ry) to smooth over."""
        colours, margin = smoothed(self.code, features)
        zoom = self.scale * FINE
        left, top = self.at(0, 0)
        box_left, box_top = (shape.x - left * FINE) / zoom + margin, (shape.y + top * FINE) / zoom + margin
        region = box_left, box_top, box_left + shape.image.width / zoom, box_top + shape.image.height / zoom
        drawing.fill(shape, colours.resize(shape.image.size, Image.BICUBIC, box=region))


@functools.lru_cache(maxsize=None)
def smoothed(code, features, margin=30):
    """The icon's colours without its features, going on beyond its edge by `margin` pixels."""
    picture = icons.original(code)
    wide = Image.new('RGBA', (picture.width + 2 * margin, picture.height + 2 * margin))
    wide.paste(picture, (margin, margin))
    known = np.asarray(wide.getchannel('A')) > 252
    rows, columns = np.mgrid[0:wide.height, 0:wide.width] - margin
    for x, y, rx, ry in features:
        known = known & (((columns - x) / rx) ** 2 + ((rows - y) / ry) ** 2 > 1)
    colours = spread(np.asarray(wide.convert('RGB'), np.float32), known)
    return Image.fromarray(colours.clip(0, 255).astype('uint8')), margin


def spread(colours, known):
    """Fills the unknown pixels as evenly as the known ones around them allow: coarse first, then fine."""
    height, width = (side // 2 for side in known.shape)
    if min(height, width) > 3:
        def quarters(values):
            return values[:height * 2, :width * 2].reshape(height, 2, width, 2, -1).sum((1, 3))
        weight = quarters(known.astype(np.float32))
        coarse = spread(quarters(colours * known[:, :, None]) / np.maximum(weight, 1), weight[:, :, 0] > 0)
        guess = coarse.repeat(2, 0).repeat(2, 1)
        guess = np.pad(guess, ((0, known.shape[0] - height * 2), (0, known.shape[1] - width * 2), (0, 0)), 'edge')
    else:
        guess = np.broadcast_to(colours[known].mean(0), colours.shape)
    result = np.where(known[:, :, None], colours, guess)
    for _ in range(40):
        wide = np.pad(result, ((1, 1), (1, 1), (0, 0)), 'edge')
        mean = (wide[:-2, 1:-1] + wide[2:, 1:-1] + wide[1:-1, :-2] + wide[1:-1, 2:]) / 4
        result = np.where(known[:, :, None], colours, mean)
    return result


# ---- expressions
def eyes(head, x, y, width=13, height=25, lids=INK):
    """The left eye's place, and the colour of closed eyes; gives all the ways to look."""
    both = [head.at(x, y), head.at(2 * head.middle - x, y)]
    w, h = width * head.scale, height * head.scale

    def arc(rise):
        drawing = Drawing()
        for ex, ey in both:
            curve = [(ex + w * 1.05 * math.cos(turn), ey + rise * (math.sin(turn) - 0.5)) for turn in np.linspace(math.pi, 0, 7)]
            drawing.clay(strand(curve, w * 0.55), lids, lit=0.2)
        return drawing
    looking = Drawing()
    for ex, ey in both:
        looking.clay(box(ex, ey, w, h, w / 2), INK, lit=0.25)
        looking.fill(disc(ex + w * 0.14, ey + h * 0.24, w * 0.19), '#ffffff', 0.9)
    return {'eyes_open': looking, 'eyes_closed': arc(-h * 0.26), 'eyes_happy': arc(h * 0.48)}


def mouths(head, y, width=70):
    """All the ways to smile, sing and sulk, around the middle of the face."""
    x, top = head.at(head.middle, y)
    w = width * head.scale / 2
    smile = Drawing()
    for side in (-1, 1):
        curve = [(x + side * w * 0.64, top), (x + side * w * 0.6, top - w * 0.24), (x + side * w * 0.36, top - w * 0.4),
                 (x + side * w * 0.1, top - w * 0.26), (x, top - w * 0.02)]
        smile.clay(strand(curve, w * 0.19), INK, lit=0.2)
    laugh = Drawing()
    shape = blob([(x - w, top), (x - w * 0.5, top - w * 0.1), (x, top + w * 0.06), (x + w * 0.5, top - w * 0.1), (x + w, top),
                  (x + w * 0.72, top - w * 0.68), (x, top - w * 0.98), (x - w * 0.72, top - w * 0.68)])
    laugh.fill(shape, ['#5A1A6E', '#A3206E', '#F04468'])
    laugh.fill(minus(shape, moved(shape, -2, 5)), '#2e0d3a', 0.45)
    talk = Drawing()
    shape = disc(x, top - w * 0.34, w * 0.3, w * 0.36)
    talk.fill(shape, ['#5A1A6E', '#D8356A'])
    talk.fill(minus(shape, moved(shape, -2, 4)), '#2e0d3a', 0.45)
    sulk = Drawing().clay(strand([(x - w * 0.42, top - w * 0.5), (x, top - w * 0.24), (x + w * 0.42, top - w * 0.5)], w * 0.19), INK, lit=0.2)
    return {'mouth_smile': smile, 'mouth_open': laugh, 'mouth_talk': talk, 'mouth_sad': sulk}


def nose(drawing, head, y, width, colours):
    x, top = head.at(head.middle, y)
    w = width * head.scale / 2
    drawing.clay(blob([(x - w, top + w * 0.42), (x, top + w * 0.62), (x + w, top + w * 0.42), (x + w * 0.5, top - w * 0.4), (x, top - w * 0.72), (x - w * 0.5, top - w * 0.4)]), colours)


def whiskers(drawing, head, colours, *lines):
    for places in lines:
        for points in head.both_sides(*places):
            drawing.clay(strand(points, 5.4), colours, lit=0.5)
