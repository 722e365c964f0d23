"""What else moves in the garden: coins, the bee, the watering can and the sign."""
import pathlib

from art import icons
from art.shapes import blurred, common, minus, star, union
from skeletons._figure import FINE, Drawing, Figure, blob, box, disc, strand

Y = 220  # the middle of a figure, on its paper
GOLD, WOOD, CREAM = ['#FFE48A', '#E59A20'], ['#F3BD80', '#B9713F'], ['#FFFBF0', '#F2D8B0']
BLUE, INK = ['#86DCF6', '#2F9BDC'], ['#6A4434', '#3E2620']


def build(out):
    moves = pathlib.Path(__file__).with_name('garden.moves').read_text().split('\nfigure ')[1:]
    moves = dict(block.split('\n', 1) for block in moves)
    for figure in (coin('coin', 112), coin('counter', 124), bee(), can(), sign()):
        figure.save(out, moves[figure.name])
    out.sprite('Garden/board', icons.trimmed(board(CREAM).image), scale=FINE)


def start(name):
    figure = Figure(name, f'Garden/{name}', (0, Y))
    figure.bone('root', 0, Y)
    return figure


def part(figure, name, drawing, x=0, y=Y, parent='root'):
    """A picture on a bone of its own."""
    figure.bone(name, x, y, parent)
    figure.slot(name, name, **{name: drawing})


def glint(x, y, radius, colours=('#FFFFFF', '#FFF3B0')):
    return Drawing().fill(star(x * FINE, -y * FINE, radius * FINE, 4, 0.3, 0.1), list(colours))


def coin(name, size):
    figure = start(name)
    if name == 'coin':
        part(figure, 'glow', Drawing().fill(blurred(disc(0, Y, 62), 20), '#FFF3B0', 0.85))
    figure.bone('face', 0, Y, 'root')
    plain = icons.icon('coin', size * FINE)
    faces = {'plain': Drawing().icon(plain, 0, Y)}
    if name == 'coin':  # the bee's: a stack, under a drop of honey
        faces['rich'] = Drawing().icon(plain, -6, Y + 16).shadow(disc(2, Y - 4, 56), -4, -4, 5, 0.45).icon(plain, 2, Y - 4).icon(icons.icon('1f36f', 54 * FINE), 34, Y - 40)
    figure.slot('face', 'face', **faces)
    part(figure, 'glint', glint(44, Y + 42, 26), 44, Y + 42)
    return figure


def bee():
    """Looks to the right."""
    figure = start('bee')
    for name, x, alpha in (('far_wing', 14, 0.7), ('wing', -14, 0.92)):
        wing = blob([(x, Y + 30), (x - 34, Y + 62), (x - 26, Y + 96), (x + 6, Y + 94), (x + 16, Y + 60)])
        part(figure, name, Drawing().fill(wing, ['#FFFFFF', '#BFE6FA'], alpha).fill(strand([(x, Y + 36), (x - 12, Y + 76)], 3, 0.4), '#86BEE6', 0.7), x, Y + 32)
    feelers = Drawing()
    for x in (0, 16):
        feelers.clay(strand([(26 + x, Y + 30), (30 + x, Y + 54), (42 + x * 1.3, Y + 66)], 4), INK).clay(disc(43 + x * 1.3, Y + 67, 6), INK)
    part(figure, 'feelers', feelers, 34, Y + 34)
    shape = disc(0, Y, 66, 50)
    body = Drawing().clay(blob([(-58, Y + 8), (-82, Y - 4), (-58, Y - 12)]), INK).clay(shape, ['#FFE766', '#FFA91F'], dark='#B5581A')
    for x in (-44, -12):
        body.clay(common(shape, strand([(x + 6, Y + 54), (x - 4, Y), (x + 6, Y - 54)], 16)), INK, lit=0.2)
    for x in (24, 50):
        body.clay(box(x, Y + 8, 9, 17, 4.5), INK).fill(disc(x + 1.5, Y + 12, 2), '#FFFFFF')
    body.fill(disc(15, Y - 10, 8, 6), '#FF7F62', 0.7).clay(strand([(30, Y - 10), (38, Y - 16), (46, Y - 10)], 3.5), INK)
    part(figure, 'body', body)
    part(figure, 'pot', Drawing().clay(strand([(8, Y - 44), (10, Y - 60)], 5), INK).icon(icons.icon('1f36f', 46 * FINE), 10, Y - 76), 8, Y - 44)
    return figure


def can():
    figure, foot = start('can'), Y - 65
    # Where the rose is once the can has tilted.
    for k in range(3):
        drops = Drawing()
        for dx, dy in ((-20, 6), (2, -10), (22, 10)):
            x, y = -136 + dx * (1 - k % 2 * 2), Y - 56 + dy
            drops.clay(blob([(x + 2, y + 14), (x + 7, y - 2), (x, y - 9), (x - 7, y - 2)]), ['#D9F6FF', '#4DB9F0'], dim=0.15)
        figure.bone(f'drops{k}', -136, Y - 56, 'root')
        figure.slot(f'drops{k}', f'drops{k}', none=None, **{f'drops{k}': drops})
    drawing = Drawing().clay(minus(disc(56, foot + 68, 50, 46), disc(56, foot + 68, 32, 29)), BLUE)
    drawing.clay(strand([(-40, foot + 34), (-112, foot + 106)], 30, 0.7), BLUE).clay(strand([(-134, foot + 98), (-104, foot + 128)], 22), GOLD)
    drawing.clay(box(0, foot + 60, 116, 120, 28), BLUE).fill(disc(0, foot + 110, 42, 9), '#1D74AC').icon(icons.icon('blossom', 58 * FINE), 0, foot + 54)
    part(figure, 'can', drawing)
    return figure


def board(face):
    drawing = Drawing().clay(box(0, Y - 90, 30, 140, 8), ['#C98950', '#8F552F']).shadow(box(0, Y, 280, 170, 36), -4, 16, 6)
    drawing.clay(box(0, Y - 7, 280, 170, 38), ['#B9713F', '#8F552F']).clay(box(0, Y, 280, 170, 38), WOOD)
    return drawing.clay(box(0, Y, 250, 140, 26), face, depth=4, blur=4)


def sign():
    """The board when the next level can be had: golden, with an arrow that can't wait."""
    figure = start('sign')
    part(figure, 'glow', Drawing().fill(blurred(box(0, Y, 300, 196, 60), 26), '#FFF08A'))
    part(figure, 'board', board(['#FFF6C8', '#FFD75E']), 0, Y - 160)
    chevron = union(strand([(-20, Y - 46), (0, Y - 30)], 15), strand([(20, Y - 46), (0, Y - 30)], 15))
    part(figure, 'chevron', Drawing().clay(chevron, ['#A0E365', '#3FA552']), 0, Y - 38, 'board')
    x, y = 128, Y + 84
    arrow = union(*(strand([(x, y + 20), end], 15) for end in ((x - 19, y + 1), (x + 19, y + 1), (x, y - 22))))
    part(figure, 'arrow', Drawing().clay(disc(x, y, 48), '#FFFFFF').clay(disc(x, y, 42), ['#A0E365', '#3FA552']).shadow(arrow).fill(arrow, '#FFFFFF'), x, y)
    for k, place in enumerate(((-146, Y + 78), (156, Y - 62))):
        part(figure, f'glint{k}', glint(*place, 28), *place)
    return figure
