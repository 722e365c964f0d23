"""Masks: soft-edged shapes that know where they lie."""
import math
from typing import NamedTuple

import numpy as np
from PIL import Image, ImageChops, ImageDraw, ImageFilter


class Mask(NamedTuple):
    image: Image.Image  # mode L, 255 inside
    x: int
    y: int

    @property
    def size(self):
        return self.image.size

    @property
    def short_side(self):
        return min(self.image.size)


def _draw(box, pen, margin=2):
    """Lets `pen(draw, to_pixels, scale)` draw enlarged into the box (x0, y0, x1, y1), for smooth edges."""
    x0, y0 = math.floor(box[0]) - margin, math.floor(box[1]) - margin
    width, height = math.ceil(box[2]) + margin - x0, math.ceil(box[3]) + margin - y0
    area = width * height
    scale = 4 if area < 600 * 600 else 3 if area < 1500 * 1200 else 2
    large = Image.new('L', (width * scale, height * scale), 0)
    pen(ImageDraw.Draw(large), lambda x, y: ((x - x0) * scale, (y - y0) * scale), scale)
    return Mask(large.resize((width, height), Image.BOX), x0, y0)


def polygon(points, margin=2):
    xs, ys = [p[0] for p in points], [p[1] for p in points]

    def pen(draw, at, scale):
        draw.polygon([at(x, y) for x, y in points], fill=255)
    return _draw((min(xs), min(ys), max(xs), max(ys)), pen, margin)


def rounded(x, y, width, height, radius, margin=2):
    radius = min(radius, width / 2, height / 2)

    def pen(draw, at, scale):
        (left, top), (right, bottom) = at(x, y), at(x + width, y + height)
        draw.rounded_rectangle([left, top, right - 1, bottom - 1], radius=radius * scale, fill=255)
    return _draw((x, y, x + width, y + height), pen, margin)


def ellipse(x, y, radius, radius_y=None, margin=2):
    radius_y = radius if radius_y is None else radius_y

    def pen(draw, at, scale):
        (left, top), (right, bottom) = at(x - radius, y - radius_y), at(x + radius, y + radius_y)
        draw.ellipse([left, top, right - 1, bottom - 1], fill=255)
    return _draw((x - radius, y - radius_y, x + radius, y + radius_y), pen, margin)


def line(points, width, margin=2, taper=1.0):
    """A thick line with round ends; `taper` is the end's width relative to the start's."""
    xs, ys, half = [p[0] for p in points], [p[1] for p in points], width / 2 * max(1, taper)
    last = len(points) - 1

    def pen(draw, at, scale):
        for i, point in enumerate(points):
            thick = width * (1 + (taper - 1) * i / max(1, last)) * scale
            x, y = at(*point)
            draw.ellipse([x - thick / 2, y - thick / 2, x + thick / 2, y + thick / 2], fill=255)
            if i < last:
                draw.line([(x, y), at(*points[i + 1])], fill=255, width=round(thick))
    return _draw((min(xs) - half, min(ys) - half, max(xs) + half, max(ys) + half), pen, margin)


def dashes(points, width, dash, gap):
    """A closed path of evenly spaced points, drawn as whole dashes all the way round: a seam of stitches."""
    closed = list(points) + [points[0]]
    length = sum(math.dist(a, b) for a, b in zip(closed, closed[1:]))
    count = max(1, round(length / (dash + gap)))
    each = len(points) / count
    inked = dash / (dash + gap)
    return union(*(line(points[int(i * each):max(int(i * each) + 1, int((i + inked) * each))], width) for i in range(count)))


def rounded_path(x, y, width, height, radius, step=2):
    """The outline of a rounded rectangle as evenly spaced points, for `dashes`."""
    points = []
    corners = [(x + width - radius, y + radius, -90), (x + width - radius, y + height - radius, 0),
               (x + radius, y + height - radius, 90), (x + radius, y + radius, 180)]
    for i, (cx, cy, start) in enumerate(corners):
        turns = max(2, int(radius * math.pi / 2 / step))
        for k in range(turns):
            angle = math.radians(start + 90 * k / turns)
            points.append((cx + radius * math.cos(angle), cy + radius * math.sin(angle)))
        nx, ny, following = corners[(i + 1) % 4]
        angle = math.radians(following)
        end = nx + radius * math.cos(angle), ny + radius * math.sin(angle)
        angle = math.radians(start + 90)
        begin = cx + radius * math.cos(angle), cy + radius * math.sin(angle)
        pieces = max(1, int(math.dist(begin, end) / step))
        points += [(begin[0] + (end[0] - begin[0]) * k / pieces,
                    begin[1] + (end[1] - begin[1]) * k / pieces) for k in range(pieces)]
    return points


def smooth(points, pieces=14, closed=True):
    """A soft curve through the points, as more points."""
    count, curve = len(points), []
    for i in range(count if closed else count - 1):
        before = points[(i - 1) % count] if closed or i > 0 else points[i]
        start, end = points[i], points[(i + 1) % count]
        after = points[(i + 2) % count] if closed or i + 2 < count else end
        for k in range(pieces):
            t = k / pieces
            curve.append(tuple(
                0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t ** 3)
                for a, b, c, d in zip(before, start, end, after)))
    return curve if closed else curve + [tuple(points[-1])]


def blob(points):
    return polygon(smooth(points))


def star(x, y, radius, points=5, inner=0.58, softness=0.3):
    """A plump star; `softness` is how round its tips are."""
    tips = []
    for k in range(2 * points):
        reach = radius * (1 - softness / 2) * (1 if k % 2 == 0 else inner)
        angle = math.pi * k / points - math.pi / 2
        tips.append((x + reach * math.cos(angle), y + reach * math.sin(angle)))
    return union(polygon(tips), line(tips + [tips[0]], radius * softness))


def union(*masks):
    x0, y0 = min(m.x for m in masks), min(m.y for m in masks)
    x1 = max(m.x + m.image.width for m in masks)
    y1 = max(m.y + m.image.height for m in masks)
    whole = Image.new('L', (x1 - x0, y1 - y0), 0)
    for mask in masks:
        box = (mask.x - x0, mask.y - y0, mask.x - x0 + mask.image.width, mask.y - y0 + mask.image.height)
        whole.paste(ImageChops.lighter(whole.crop(box), mask.image), box)
    return Mask(whole, x0, y0)


def _framed_like(mask, frame):
    image = Image.new('L', frame.size, 0)
    image.paste(mask.image, (mask.x - frame.x, mask.y - frame.y))
    return image


def minus(mask, hole):
    return Mask(ImageChops.subtract(mask.image, _framed_like(hole, mask)), mask.x, mask.y)


def behind(mask, front):
    """What is seen of the mask when `front` is painted over it. Where both share a soft edge, the colour behind
    would shine through as a dark line; there, only what `front` leaves free is filled."""
    back, over = (np.asarray(image, np.float32) / 255 for image in (mask.image, _framed_like(front, mask)))
    seen = np.where(over < 1, np.clip(back - over, 0, 1) / np.maximum(1 - over, 1e-6), back)
    return Mask(Image.fromarray((seen * 255).round().astype(np.uint8)), mask.x, mask.y)


def common(mask, other):
    return Mask(ImageChops.multiply(mask.image, _framed_like(other, mask)), mask.x, mask.y)


def moved(mask, dx, dy):
    return Mask(mask.image, round(mask.x + dx), round(mask.y + dy))


def padded(mask, margin):
    image = Image.new('L', (mask.image.width + 2 * margin, mask.image.height + 2 * margin), 0)
    image.paste(mask.image, (margin, margin))
    return Mask(image, mask.x - margin, mask.y - margin)


def _swept(mask, by, combine):
    """The mask combined with its copies, moved `by` pixels in every direction."""
    wide = padded(mask, math.ceil(by) + 2)
    image = wide.image
    for k in range(24):
        angle = 2 * math.pi * k / 24
        image = combine(image, ImageChops.offset(wide.image, round(by * math.cos(angle)), round(by * math.sin(angle))))
    return Mask(image, wide.x, wide.y)


def grown(mask, by):
    """The mask with a round margin of `by` pixels."""
    return _swept(mask, by, ImageChops.lighter)


def shrunk(mask, by):
    return _swept(mask, by, ImageChops.darker)


def rim(mask, width):
    """A band of even width along the inside of the edge."""
    return minus(mask, shrunk(mask, width))


def blurred(mask, sigma):
    wide = padded(mask, int(sigma * 2.6) + 2)
    return Mask(wide.image.filter(ImageFilter.GaussianBlur(sigma)), wide.x, wide.y)


def turned(mask, degrees):
    """The mask turned about its middle, counter-clockwise."""
    image = mask.image.rotate(degrees, expand=True, resample=Image.BICUBIC)
    return Mask(image, round(mask.x + (mask.image.width - image.width) / 2),
                round(mask.y + (mask.image.height - image.height) / 2))
