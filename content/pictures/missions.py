"""The two pictures that only missions play. Their things are not painted in: they move, and they vanish."""
import math
import random

from PIL import Image

from art import icons, paint
from art.paint import gingham, grade, mix, planks
from art.place import Place, Thing
from art.shapes import (blurred, common, dashes, ellipse, grown, line, minus, moved, rounded, rounded_path, smooth, star,
                        union)
from levels import save_package
from output import jpeg

WIDTH, HEIGHT = 1536, 2048


def loose(out, name, place, things):
    """`things`: layer name -> title, picture, and where its middle lies."""
    layers = {layer: (Thing(title, picture, round(x - picture.width / 2), round(y - picture.height / 2)), picture)
              for layer, (title, picture, x, y) in things.items()}
    ground = grade(place.image, sun=(WIDTH, 0), warmth=0.1, bloom=0.12, dusk=0.12, dusk_from=0.8, dusk_to=1.8)
    save_package(out, name, place, jpeg(ground, 90), layers)


def shadowed(picture, drop=7):
    margin = 3 * drop
    whole = Image.new('RGBA', (picture.width + 2 * margin, picture.height + 2 * margin))
    paint.shadow(whole, paint.silhouette(picture, margin, margin), -drop * 0.6, drop, drop * 0.7, '#4A2030', 0.4)
    paint.stamp(whole, picture, margin, margin)
    return whole


# ---- "1": the tea table, where the sweets change their plates
SWEETS = ('cupcake doughnut pudding shortcake cookie dango croissant waffle mooncake pie chocolate candy lollipop soft_ice '
          'shaved_ice ice_cream pancakes pretzel strawberry cherries peach kiwi watermelon grapes orange lemon sushi rice_ball '
          'dumpling burger pizza fries hot_dog cheese fried_shrimp').split()


def round_plate(table, x, y, colour):
    whole = ellipse(x, y, 112)
    table.shadow(whole, -8, 12, 8, 0.35)
    table.clay(whole, ['#ffffff', '#ece6f4'], depth=7, blur=7, dim=0.2)
    table.fill(minus(ellipse(x, y, 103), ellipse(x, y, 94)), colour)
    well = ellipse(x, y, 80)
    table.fill(minus(well, moved(well, -4, 6)), '#a79cc8', 0.35)


def tea_table(out):
    table = Place(shadow='#4a2030', seed=171, width=WIDTH, height=HEIGHT)
    table.fill(rounded(0, 0, WIDTH, HEIGHT, 0, margin=0), planks(WIDTH, HEIGHT, '#d9975a', 9, upright=True))
    box = (60, 60, WIDTH - 120, HEIGHT - 120, 70)
    lace = union(rounded(*box), *(ellipse(x, y, 34) for x, y in rounded_path(*box)[::27]))
    table.shadow(lace, -6, 10, 8, 0.4)
    table.fill(lace, '#fffaf0')
    table.fill(rounded(*box), gingham(WIDTH, HEIGHT, 12, '#6fcfbc'))
    table.fill(dashes(rounded_path(84, 84, WIDTH - 168, HEIGHT - 168, 50), 6, 26, 18), '#ffffff')
    things, sweets = {}, random.Random(3).sample(SWEETS, len(SWEETS))
    for k, name in enumerate(sweets):
        column, row = k % 5, k // 5
        x = 248 + column * 260 + (18 if row % 2 else -18)
        y = 244 + row * 260 + (14 if column % 2 else -14)
        round_plate(table, x, y, ('#ff9ab0', '#ffcf5e', '#8fb7f2')[(row + column) % 3])
        things[name] = (name, shadowed(icons.icon(name, 140)), x, y)
    loose(out, '1', table, things)


# ---- "2": the rug, on which the cat has left tufts of fur
FURS = {'ginger': ('橘', '#f58a2e'), 'grey': ('灰', '#7f88a8'), 'brown': ('棕', '#8a5232'), 'black': ('黑', '#3a3450'),
        'pink': ('粉', '#f0709a'), 'gold': ('金', '#e0b020')}
STEPS = [k / 40 for k in range(41)]
CURLS = {
    'spiral': ('螺旋', [((8 + 50 * t) * math.cos(t * 11), (8 + 50 * t) * math.sin(t * 11)) for t in STEPS]),
    'wave': ('波浪', [(130 * t - 65, 24 * math.sin(t * 12)) for t in STEPS]),
    'loop': ('打圈', [(96 * t - 48 + 44 * math.sin(t * 6.28), 44 * math.cos(t * 6.28)) for t in STEPS]),
    'bow': ('弯弯', [(62 * math.cos(0.2 + t * 2.8), 30 - 58 * math.sin(0.2 + t * 2.8)) for t in STEPS]),
    'zigzag': ('闪电', smooth([(-44, -58), (30, -40), (-28, -4), (36, 14), (-16, 60)], 8, closed=False)),
}


def tuft(points, colour, turn):
    image = Image.new('RGBA', (200, 200))
    for shift, width, tone in ((-6, 9, mix(colour, '#2a1a3a', 0.25)), (7, 8, mix(colour, '#ffffff', 0.3)), (0, 15, colour)):
        strand = line([(100 + x + shift * k / len(points), 100 + y + shift * (0.4 + k / len(points)))
                       for k, (x, y) in enumerate(points)], width, taper=0.3)
        paint.clay(image, strand, tone, depth=3, blur=2)
    return shadowed(icons.trimmed(image.rotate(turn, Image.BICUBIC)), 4)


def cats_rug(out):
    room = Place(shadow='#4a2030', seed=181, width=WIDTH, height=HEIGHT)
    room.fill(rounded(0, 0, WIDTH, HEIGHT, 0, margin=0), planks(WIDTH, HEIGHT, '#e9b27a', 12))
    rug = rounded(70, 70, WIDTH - 140, HEIGHT - 140, 200)
    room.shadow(rug, -8, 14, 10, 0.4)
    room.clay(rug, ['#8fe0d0', '#58b8b0'], depth=10, blur=10)
    field = rounded(126, 126, WIDTH - 252, HEIGHT - 252, 150)
    room.fill(field, ['#fff8ea', '#ffecd0'])
    room.fill(dashes(rounded_path(98, 98, WIDTH - 196, HEIGHT - 196, 174), 8, 30, 20), '#ffffff')
    for k in range(150):
        x, y = 100 + k % 10 * 150 + k // 10 % 2 * 75, 120 + k // 10 * 130
        room.fill(common(star(x, y, 22) if k % 3 else ellipse(x, y, 12), field), ('#ffd8b8', '#cfeee0')[k % 2], 0.79)
    cushion = ellipse(768, 1060, 270, 220)
    room.shadow(cushion, -14, 22, 16, 0.4)
    room.clay(grown(cushion, 10), ['#ffb0a0', '#e8706a'])
    room.fill(blurred(ellipse(768, 1070, 200, 150), 16), '#c8505a', 0.5)
    with room.floor('#c8a090'):
        for name, x, y, size, how in (('cat', 768, 1160, 320, 'stand'), ('yarn', 250, 380, 190, 'stand'),
                                      ('comb', 1290, 360, 190, 'lie'), ('mirror', 270, 1850, 200, 'lie'),
                                      ('bowl', 1280, 1850, 190, 'stand')):
            room.put(name, x, y, size, how)
    room.settle()

    taken, spots = [(768, 1040, 350), (250, 290, 190), (1290, 270, 190), (270, 1750, 200), (1280, 1760, 200)], []
    while len(spots) < len(FURS) * len(CURLS):
        x, y = room.chance.uniform(220, WIDTH - 220), room.chance.uniform(220, HEIGHT - 220)
        if all(math.dist((x, y), (a, b)) > reach for a, b, reach in taken):
            spots.append((x, y))
        taken = [*taken[:5], *((a, b, 176) for a, b in spots)]
    room.chance.shuffle(spots)
    things = {f'{fur}_{curl}': (f'{shape}{word}毛', tuft(points, colour, room.chance.uniform(-40, 40)), *spots.pop())
              for fur, (word, colour) in FURS.items() for curl, (shape, points) in CURLS.items()}
    loose(out, '2', room, things)


def build(out):
    tea_table(out)
    cats_rug(out)
