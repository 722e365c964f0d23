"""The festival's levels in the snow: one of a crowd stands otherwise, or one of many shadows is the right one."""

from PIL import Image

from art import icons, paint
from art.grounds import hill, sky, snowfall, trees
from art.paint import grade
from art.place import Place
from art.props import bunting
from art.rooms import frame
from art.shapes import ellipse, minus, moved
from levels import Level, cut, save_card, save_package
from output import jpeg

WIDTH, HEIGHT = 1536, 2560
SHADOW = '#3f4f9a'


def snowfield(seed):
    field = Place(shadow='#3a5a9a', seed=seed, width=WIDTH, height=HEIGHT)
    sky(field, ['#2f3f9a', '#6a7ad0', '#c8b8ec'], 640)
    field.put('crescent', 1300, 260, 140, 'air', now=True)
    trees(field, hill(field, 520, 26, seed, 0.005, ['#d0dcf8', '#b8c8f0']), 0, WIDTH, 14, 150, 0.3, kinds=('fir',),
          haze_colour='#c8d4f8')
    hill(field, 610, 14, seed + 2, 0.004, ['#ffffff', '#e4eeff', '#d0e0fa'])
    for name, x, size in (('house', 330, 190), ('christmas_tree', 1130, 250), ('gift', 1280, 90)):
        field.put(name, x, 640, size, now=True)
    bunting(field, -10, 30, WIDTH + 10, 30, 70, 18, 60)
    for _ in range(36):
        drift = ellipse(field.chance.uniform(0, WIDTH), field.chance.uniform(720, HEIGHT), field.chance.uniform(70, 170), 26)
        field.fill(minus(drift, moved(drift, 8, -12)), '#a8c0ec', 0.4)
    snowfall(field, 200, box=(0, 0, WIDTH, 620))
    return field


def places(field, columns, rows, top, bottom):
    """A loose grid; the lowest part of the picture stays free for a banner."""
    step = (WIDTH - 260) / columns
    return [(130 + (column + 0.5) * step + (step * 0.12 if row % 2 else -step * 0.12) + field.chance.uniform(-8, 8),
             top + row * (bottom - top) / (rows - 1) + field.chance.uniform(-12, 12))
            for row in range(rows) for column in range(columns)]


def crowd(field, name, columns, rows, size, odd_one, pose):
    with field.floor('#b8ccf0'):
        for k, (x, y) in enumerate(places(field, columns, rows, 900, 2260)):
            field.put(name, x, y, size, extra=k != odd_one, **(pose if k == odd_one else {}))
    field.settle()
    return field.things[-1]


def wrong_shadows(name, size, others):
    """Mirrored, tilted, stretched, with a piece too many, and other things altogether."""
    right = icons.icon(name, size)
    width, height = right.size
    adorned = Image.new('RGBA', (width, height + size // 4))
    paint.stamp(adorned, icons.icon('star', size * 0.4), width * 0.5 - size * 0.2, 0)
    paint.stamp(adorned, right, 0, size // 4)
    changed = [right.resize((width, int(height * 0.68))), right.resize((int(width * 0.66), height)), icons.icon(name, size * 0.9, -22), adorned]
    mirrored = [picture.transpose(Image.FLIP_LEFT_RIGHT) for picture in [right, *changed[:2]]]
    return changed + mirrored + [icons.icon(other, size) for other in others.split()]


def shadows(field, name, right_one, others):
    size = 270
    field.clay(ellipse(WIDTH / 2, 900, 270, 40), ['#ffffff', '#c8d8f4'])
    frame(field, WIDTH / 2, 700, 440, 400, ('#ff9a80', '#d8432f'))
    field.put(name, WIDTH / 2, 840, size + 10, 'hang', now=True)
    wrong = wrong_shadows(name, size, others)
    field.chance.shuffle(wrong)
    for k, (x, y) in enumerate(places(field, 3, 4, 1130, 2140)):
        picture = paint.tinted(icons.icon(name, size) if k == right_one else wrong.pop(), SHADOW, 1)
        field.lay(picture, round(x - picture.width / 2), round(y - picture.height / 2), name if k == right_one else None)
    return field.things[-1]


LEVELS = {
    'g1-08-001': lambda field: crowd(field, 'penguin', 5, 6, 190, 17, {'turn': 22}),
    'g1-08-002': lambda field: shadows(field, 'deer', 7, 'horse goat llama camel'),
    'g1-08-003': lambda field: crowd(field, 'snowman', 6, 7, 176, 25, {'turn': -14}),
    'g1-08-004': lambda field: shadows(field, 'squirrel', 5, 'rabbit skunk beaver kangaroo'),
    'g1-08-005': lambda field: crowd(field, 'seal', 6, 8, 160, 34, {'flip': True}),
    'g1-08-006': lambda field: shadows(field, 'swan', 9, 'goose duck flamingo dodo'),
}


def build(out):
    for seed, (name, compose) in enumerate(LEVELS.items()):
        field = snowfield(seed)
        wanted = compose(field)
        picture = grade(field.image, sun=(1300, 200), warmth=0.06, bloom=0.12, dusk=0.08, dusk_from=1, dusk_to=2)
        save_package(out, name, field, jpeg(picture, 88), {'1': (wanted, cut(picture, wanted))})
        save_card(out, picture, Level(name, (118, 420, 1300), ''))
