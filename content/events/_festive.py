"""What the festivals' pictures share: red and gold, fireworks, wrapped presents, and a way to write small figures."""
import math
import random

from art import paint
from art.paint import Image, mix
from art.shapes import common, ellipse, line, minus, moved, polygon, rounded, smooth, union
from skin._felt import Widget

RED, GOLD = ['#FF6B4F', '#D42A30'], ['#FFE98F', '#F2A52E']
DEEP_RED = '#8E1622'
FOLDER = 'Events'


def blank(width, height):
    return Image.new('RGBA', (width, height))


def around(x, y, radius, count, turn=0):
    """So many places on a circle, clockwise from the top."""
    angles = (math.radians(turn + 360 * k / count) for k in range(count))
    return [(x + radius * math.sin(angle), y - radius * math.cos(angle)) for angle in angles]


def firework(size, colour, rays=18):
    picture, middle = blank(size, size), size / 2
    for reach, start, turn, tint in ((0.43, 0.24, 0, 0.15), (0.33, 0.16, 180 / rays, 0.4), (0.2, 0.07, 0, 0.7)):
        ink = mix(colour, '#ffffff', tint)
        for tip, foot in zip(around(middle, middle, size * reach, rays, turn), around(middle, middle, size * start, rays, turn)):
            paint.fill(picture, line([tip, foot], size * 0.026 * reach + 1.5, taper=0.1), ink)
            paint.fill(picture, ellipse(*tip, size * 0.02 * reach + 1), '#FFFBE6')
    shining = blank(size, size)
    for blur, alpha in ((size * 0.012, 1), (size * 0.03, 0.9)):
        paint.shadow(shining, paint.silhouette(picture), 0, 0, blur, colour, alpha)
    for reach, ink in ((0.09, colour), (0.05, '#FFFBE6')):
        paint.glow(shining, middle, middle, size * reach, size * reach / 4, ink, 1)
    return Image.alpha_composite(shining, picture)


def lucky_cloud(width, colours=GOLD, curl='#D9791E'):
    """The curled cloud of New Year prints."""
    k, picture = width / 100, blank(width, round(width * 0.56))
    lobes = [(24, 35, 16), (48, 25, 21), (72, 35, 15)]
    body = union(*(ellipse(x * k, y * k, r * k) for x, y, r in lobes), rounded(3 * k, 37 * k, 94 * k, 15 * k, 8 * k))
    paint.clay(picture, body, colours, dark=curl)
    for x, y, r in lobes:
        turns = [(x * k + r * k * (0.68 - t * 0.016) * math.cos(t * 0.26 + 2), y * k + r * k * (0.68 - t * 0.016) * math.sin(t * 0.26 + 2))
                 for t in range(36)]
        paint.fill(picture, line(turns, 2.2 * k), curl, 0.7)
    return picture


def faint(picture, share):
    picture = picture.copy()
    picture.putalpha(picture.getchannel('A').point(lambda alpha: round(alpha * share)))
    return picture


def put(image, picture, x, y):
    """With its middle at x, y."""
    paint.stamp(image, picture, x - picture.width / 2, y - picture.height / 2)


def fortune(size):
    """The red diamond with 福 on it."""
    picture, half = blank(size, size), size / 2
    for reach, colours in ((half - size * 0.05, GOLD), (half - size * 0.1, RED)):
        corners = around(half, half, reach, 4)
        paint.clay(picture, union(line([*corners, corners[0]], size * 0.07), polygon(corners)), colours, lit=0.3, dim=0.2)
    paint.text(picture, half, half - size * 0.01, '福', size * 0.42, GOLD[0], bold=max(1, size // 130))
    return picture


def couplet(words, width):
    """A red strip with golden words from top to bottom."""
    step = width * 0.92
    picture = blank(width, round(step * len(words) + width * 0.4))
    paint.fill(picture, rounded(0, 0, *picture.size, width * 0.14, margin=0), GOLD)
    paint.clay(picture, rounded(6, 6, width - 12, picture.height - 12, width * 0.1), RED, lit=0.25, dim=0.2)
    for k, word in enumerate(words):
        paint.text(picture, width / 2, width * 0.2 + step * (k + 0.5), word, width * 0.68, GOLD[0], bold=1)
    return picture


def box(piece, x, y, width, height, paper, band):
    """The lower part of a present."""
    body = rounded(x, y, width, height, width * 0.08)
    piece.shadow(body, -6, 10, 9, 0.4)
    piece.clay(body, paper)
    for column in range(5):
        for row in range(4):
            spot = ellipse(x + width * (0.08 + 0.2 * column + 0.06 * (row % 2)), y + height * (0.16 + 0.25 * row), width * 0.03)
            piece.fill(common(spot, body), '#ffffff', 0.45)
    piece.clay(rounded(x + width * 0.39, y, width * 0.22, height, 3), band, lit=0.3, dim=0.2)


def lid(piece, x, y, width, paper, band):
    """Its lid, with the bow above y."""
    middle, k = x + width / 2, width / 100
    for side in (-1, 1):
        loop = smooth([(middle, y), (middle + side * 14 * k, y - 22 * k), (middle + side * 32 * k, y - 20 * k), (middle + side * 28 * k, y - 3 * k)])
        piece.clay(line([*loop, loop[0]], 9 * k), band)
    top = rounded(x, y, width, width * 0.22, width * 0.06)
    piece.shadow(top, -2, 7, 5, 0.35)
    piece.clay(top, [mix(paper[0], '#ffffff', 0.15), paper[1]])
    piece.clay(rounded(middle - 11 * k, y, 22 * k, width * 0.22, 3), band, lit=0.3, dim=0.2)
    piece.clay(ellipse(middle, y - 3 * k, 10 * k, 8 * k), band)


def present(size, paper, band, is_open=False):
    piece = Widget(size, size)
    box(piece, size * 0.1, size * 0.42, size * 0.8, size * 0.58, paper, band)
    if is_open:
        piece.clay(rounded(size * 0.1, size * 0.37, size * 0.8, size * 0.1, size * 0.04), ['#FFFBD0', '#FFD25E'])
    else:
        lid(piece, size * 0.04, size * 0.27, size * 0.92, paper, band)
    return piece


def red_felt(width, height, seed=1):
    """A panel for the red festivals: golden rim and stitches, clouds woven in."""
    piece, face = Widget(width, height), rounded(0, 0, width, height, 96)
    piece.shadow(face, -8, 30, 30, 0.4)
    piece.slab(face, 18, DEEP_RED)
    piece.fill(face, GOLD)
    inside = rounded(14, 14, width - 28, height - 28, 84)
    piece.fill(inside, woven(*inside.size, seed))
    piece.fill(minus(inside, moved(inside, -3, 8)), DEEP_RED, 0.35)
    piece.stitches(38, 60, colour='#FFD66B', shine=0)
    return piece


def woven(width, height, seed=1):
    cloth, chance = paint.gradient(width, height, ['#F2543F', '#C9222E']), random.Random(seed)
    cloud = faint(lucky_cloud(170, ['#FFB070', '#FF9058'], DEEP_RED), 0.2)
    for row, y in enumerate(range(70, height, 170)):
        for x in range(row % 2 * 160, width + 100, 320):
            put(cloth, cloud, x + chance.uniform(-20, 20), y + chance.uniform(-14, 14))
    return cloth


def starry(width, height, colours, count, seed=3):
    sky, chance = paint.gradient(width, height, colours), random.Random(seed)
    for _ in range(count):
        spot = ellipse(chance.uniform(0, width), height * 0.75 * chance.random() ** 1.4, chance.uniform(1.2, 3.2))
        paint.fill(sky, spot, '#FFF6D8', chance.uniform(0.35, 0.95))
    return sky


def figure(out, name, pictures, text):
    """A figure for a Skeleton component: its pictures by name, and the lines that move them."""
    for part, picture in pictures.items():
        out.sprite(f'Skeletons/{name}/{part}', picture)
    out.write(f'builtin/Skeletons/{name}.skeleton', '\n'.join(text) + '\n')
