"""The first thing a player sees: the three friends on a sunny lawn; and the app's icon.

The sky keeps free for the title, the lowest quarter for the progress bar and the notice. On a narrow phone only the middle two
thirds show, and a tablet cuts off a strip above and below.
"""
import math
import pathlib
import tempfile

import pose
from art import paint
from art.grounds import grass
from art.paint import Image, ImageFilter
from art.place import Place
from art.props import bush
from art.shapes import Mask, blurred, ellipse, line, minus, polygon, rounded, union
from output import Output, jpeg
from skeletons import cat, panda, rabbit

WIDTH, HEIGHT = 1600, 2400
LAWN = 1270


def build(out):
    with tempfile.TemporaryDirectory() as folder:
        for friend in (cat, rabbit, panda):
            friend.build(Output(pathlib.Path(folder)))
        figures = {name: pose.Figure(name, pathlib.Path(folder) / 'builtin/Skeletons') for name in ('cat', 'rabbit', 'panda')}
        out.write('builtin/UI/splash.jpg', jpeg(splash(figures).convert('RGB'), 93, subsampling=0))
        out.sprite('UI/app_icon', app_icon(figures['cat']))


def splash(figures):
    place = Place(shadow='#12463A', seed=3, width=WIDTH, height=HEIGHT)
    place.backdrop([(0, '#55BDF0'), (0.45, '#A6E1F6'), (0.75, '#F3F3D8'), (1, '#FFE3B0')], bottom=LAWN + 60)
    sunshine(place.image, WIDTH * 0.5, LAWN - 120)
    for x, y, size in ((190, 300, 330), (1450, 430, 300), (90, 860, 260), (1330, 900, 220), (1040, 130, 200), (560, 170, 170)):
        place.put('cloud', x, y, size, 'air', haze=0.25, haze_colour='#F6FCFF', extra=True)
    fair(place)
    garden(place)
    for name, move, moment, x, foot, size, jump in (('rabbit', 'dazhaohu', 0.8, 490, 1640, 1.95, 0), ('panda', 'dazhaohu', 1.26, 1110, 1650, 1.95, 0),
                                                    ('cat', 'gaoxing', 0.45, 800, 1760, 2.2, 60)):
        picture = figures[name].draw(move, moment, size=(900, 1100), ground=960, zoom=size)
        if name == 'rabbit':
            picture = picture.transpose(Image.FLIP_LEFT_RIGHT)
        stand(place, picture, x, foot, jump)
    toys(place)
    place.settle()
    return paint.grade(place.image, sun=(WIDTH * 0.9, 60), warmth=0.14, bloom=0.16, dusk=0.08)


def sunshine(image, x, y, count=20):
    """Broad soft rays from behind the friends."""
    reach, sky = 2200, Image.new('L', image.size)
    for k in range(count):
        angle, half = 2 * math.pi * (k + 0.5) / count, math.pi / count * 0.5
        ray = polygon([(x, y)] + [(x + reach * math.cos(a), y + reach * math.sin(a)) for a in (angle - half, angle + half)])
        sky.paste(255, (ray.x, ray.y), ray.image)
    paint.fill(image, Mask(sky.filter(ImageFilter.GaussianBlur(5)), 0, 0), '#FFFBE2', 0.26)
    paint.glow(image, x, y, 560, 240, '#FFF1B8', 0.75)


def fair(place):
    """Hazy hills with the places that wait for the player."""
    def hill(height, swell, phase, colours):
        def top(x):
            return height + swell * math.sin(x * 0.0045 + phase)
        place.ridge(top, colours)
        return top
    far = hill(LAWN - 130, 34, 0.6, [(0, '#B5E5C9'), (1, '#BFE6B0')])
    for name, x, size, haze in (('castle', 270, 230, 0.3), ('ferris_wheel', 1290, 340, 0.25), ('circus', 1040, 190, 0.25), ('house', 520, 150, 0.25)):
        place.put(name, x, far(x) + 24, size, 'air', haze=haze, extra=True)
    place.settle()
    near = hill(LAWN, 18, 2.2, [(0, '#C6EC86'), (0.12, '#A9DF6C'), (0.5, '#86CD57'), (1, '#58AD44')])
    for x, size, name in ((70, 250, 'tree'), (230, 190, 'fir'), (1390, 200, 'fir'), (1540, 270, 'tree')):
        place.put(name, x, near(x) + 12, size, 'air', haze=0.1, extra=True)
    place.settle()


def garden(place):
    for _ in range(520):
        y = place.chance.uniform(LAWN + 40, HEIGHT)
        grass(place, place.chance.uniform(0, WIDTH), y, 12 + (y - LAWN) * 0.022)
    bush(place, 60, LAWN + 220, 320, 180, fruit='#FF6F91')
    bush(place, 1540, LAWN + 230, 320, 190, fruit='#FFD23F')


def stand(place, picture, x, foot, jump):
    """Lays a figure on the lawn, or a jump above it, with its shadow."""
    box = picture.getbbox()
    picture = picture.crop(box)
    left = round(x + box[0] - 450)
    flat = blurred(ellipse(x - 40, foot - 4, picture.width * 0.36, 26), 12)
    place.fill(flat, '#12463A', 0.45)
    place.fill(blurred(ellipse(x, foot - 4, 120, 14), 6), '#12463A', 0.5)
    place.lay(picture, left, foot - jump - picture.height)


def toys(place):
    """What there is to find, around the friends' feet."""
    for name, x, y, size, turn in (('basket', 250, 1770, 230, 0), ('teddy', 1330, 1780, 210, 0), ('football', 1190, 1800, 110, 0), ('gift', 1480, 1806, 170, 0),
                                   ('jigsaw', 560, 1796, 100, 14), ('magnifier', 1000, 1806, 150, 0), ('cake', 100, 1830, 190, 0),
                                   ('tulip', 1560, 2260, 130, 0), ('sunflower', 60, 2300, 170, 0), ('daisy', 190, 2350, 90, 0), ('daisy', 1420, 2340, 84, 0),
                                   ('tulip', 330, 2240, 100, 0), ('daisy', 420, 2290, 70, 0), ('daisy', 1290, 2230, 76, 0)):
        place.put(name, x, y, size, 'lie' if turn else 'stand', turn=turn, extra=True)
    for name, x, y, size, turn in (('kite', 330, 760, 220, 0), ('balloon', 1210, 790, 180, 8)):
        place.put(name, x, y, size, 'air', turn=turn, extra=True)


def app_icon(figure, size=512):
    """The cat looks at you through a magnifying glass."""
    icon, tile = Image.new('RGBA', (size, size)), rounded(0, 0, size, size, 116, margin=0)
    paint.fill(icon, tile, ['#7FE0D0', '#1F8F8C'])
    light = Image.new('RGBA', icon.size)
    sunshine(light, size / 2, size * 0.5, 16)
    light.putalpha(light.getchannel('A').point(lambda a: int(a * 0.5)))
    paint.stamp(icon, light, 0, 0)
    zoom, ground = 2.2, 800
    cat_ = figure.draw('daiji', 0, size=(size, size), ground=ground, zoom=zoom)
    paint.shadow(icon, paint.silhouette(cat_), -6, 10, 14, alpha=0.35)
    paint.stamp(icon, cat_, 0, 0)

    x, y, radius, larger = size / 2 + 27 * zoom, ground - 232 * zoom, 74, 1.6
    handle = line([(x + 66, y + 66), (x + 150, y + 150)], 42)
    lens, frame = ellipse(x, y, radius), minus(ellipse(x, y, radius + 18), ellipse(x, y, radius - 2))
    paint.shadow(icon, union(handle, frame), -8, 14, 12, alpha=0.45)
    paint.clay(icon, handle, ['#FF9A78', '#D9452B'])
    seen = radius / larger
    view = icon.crop([round(side) for side in (x - seen, y - seen, x + seen, y + seen)])
    paint.fill(icon, lens, view.resize(lens.size, Image.BICUBIC))
    paint.fill(icon, blurred(minus(lens, ellipse(x - 8, y + 10, radius)), 5), '#ffffff', 0.7)
    paint.clay(icon, frame, ['#ffffff', '#E4DBF4'], depth=5, blur=4)
    whole = Image.new('RGBA', icon.size)
    whole.paste(icon, (0, 0), tile.image)
    return whole
