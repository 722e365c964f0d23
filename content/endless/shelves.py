"""The endless challenge: a shop's wall of eleven cupboards, the places on their shelves, and things to stand there."""
import json

from art import icons
from art.place import Place
from art.rooms import niche, skirting, wallpaper, wooden_floor
from art.shapes import rounded
from output import compact

STEP, SIDE = 150, 26    # a place; a cupboard's wall
WIDTH, HEIGHT, FLOOR = 3410, 1700, 1500
# Columns and rows, in the order in which the game fills them: 137 places.
UPPER = [(3, 3), (2, 4), (3, 4), (3, 4), (2, 4), (5, 4)]
LOWER = [(5, 4), (3, 4), (3, 4), (3, 4), (3, 4)]
WOODS = [('#6cc9b4', '#38988f'), ('#ff9a78', '#e2603f'), ('#ffd36a', '#e59a2b'), ('#9ab8f6', '#5f7fd0')]
THINGS = '''apple banana grapes strawberry watermelon pineapple cherries carrot cake cupcake doughnut cookie lollipop honey
            teapot teddy robot rocket drum guitar trumpet football basketball kite gift crown trophy gem camera globe
            alarm_clock lantern palette umbrella school_bag sunflower'''.split()


def build(out):
    shop = Place(shadow='#4a2030', width=WIDTH, height=HEIGHT)
    wallpaper(shop, FLOOR, ['#fff3d6', '#ffe0b0'], '#f3c78a', 'star')
    wooden_floor(shop, FLOOR)
    skirting(shop, FLOOR - 20)
    places = [*row_of_cupboards(shop, UPPER, 790, 0), *row_of_cupboards(shop, LOWER, FLOOR + 50, 2)]
    boxes = {'background': (WIDTH / 2, HEIGHT / 2, WIDTH, HEIGHT)}
    boxes |= {f'place{number}': (x, HEIGHT - y, STEP, STEP - 16) for number, (x, y) in enumerate(places, 1)}
    layers = {name: {name: dict(zip(('x', 'y', 'width', 'height'), box))} for name, box in boxes.items()}
    out.bundle('game5template', {'EndlessChallenge.json': json.dumps({'skins': {'default': layers}}),
                                 'background.png': compact(shop.image),
                                 **{f'{name}.png': compact(icons.icon(name, 190)) for name in THINGS}})


def row_of_cupboards(shop, cupboards, foot, first_wood):
    """The middles of their places."""
    widths = [columns * STEP + 2 * SIDE for columns, _ in cupboards]
    gap = (WIDTH - sum(widths)) / (len(widths) + 1)
    left = gap
    for number, ((columns, rows), width) in enumerate(zip(cupboards, widths), first_wood):
        top = foot - rows * STEP - 2 * SIDE
        body = rounded(left, top, width, foot - top, 28)
        shop.shadow(body, -14, 18, 14, 0.35)
        shop.clay(body, list(WOODS[number % len(WOODS)]), depth=8, blur=8)
        boards = [top + SIDE + (row + 1) * STEP - 16 for row in range(rows)]
        niche(shop, left + SIDE, top + SIDE, columns * STEP, rows * STEP, ('#d9a56f', '#f3cf9c'), boards)
        yield from ((left + SIDE + (column + 0.5) * STEP, board - (STEP - 16) / 2) for board in boards for column in range(columns))
        left += width + gap
