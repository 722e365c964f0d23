"""The backpack on the porch: asleep, calling, bursting with presents, or away with only a note in its place."""
import pathlib

from art import icons, paint
from art.shapes import blurred, common, minus, star
from skeletons._figure import FINE, LEFT, TOP, Drawing, Figure, blob, box, disc, strand

CORAL, DARK_CORAL = ['#FF9A78', '#EE5038'], ['#E8603F', '#B93A26']
HONEY, TEAL = ['#FFDB5E', '#FFAA2B'], ['#8FE0D0', '#2FA596']
LEATHER, WOOD, CREAM = ['#B9713F', '#7E4524'], ['#F3BD80', '#B9713F'], ['#FFFFFF', '#FFF0D6']
BUBBLE = (96, 262)


def build(out):
    figure = Figure('backpack', 'Travel/backpack')
    figure.bone('root', 0, 0)
    figure.bone('bag', 0, 0, 'root')

    def part(name, drawing, x, y, parent='bag', shown=True):
        figure.bone(name, x, y, parent)
        figure.slot(name, name, **({} if shown else {'none': None}), **{name: drawing})

    part('glow', Drawing().fill(blurred(disc(0, 130, 130), 36), '#FFF08A'), 0, 130, 'root', shown=False)
    part('note', note(), 0, 0, 'root', shown=False)
    part('roll', bedroll(), 0, 170)
    for name, code, x, y, turn in (('gift', '1f381', -6, 196, 6), ('souvenir', '1f41a', 58, 180, -20), ('flower', '1f33a', -62, 184, 16)):
        part(name, Drawing().icon(icons.icon(code, (104 if name == 'gift' else 66) * FINE, turn), x, y), x, y - 40, shown=False)
    part('body', body(), 0, 0)
    part('flap', flap(), 0, 168)
    part('tag', tag(), 82, 104)
    figure.bone('bubble', BUBBLE[0] - 26, BUBBLE[1] - 66, 'root')
    figure.slot('bubble', 'bubble', none=None, offer=bubble('1f5fa', marked=True), wait=bubble('23f3'), away=bubble('1f388'))
    for k, (x, y) in enumerate(((-112, 210), (118, 150), (70, 274))):
        part(f'glint{k}', Drawing().fill(star(x * FINE, -y * FINE, 28 * FINE, 4, 0.3, 0.1), ['#FFFFFF', '#FFF3B0']), x, y, 'root', shown=False)
    figure.save(out, pathlib.Path(__file__).with_name('backpack.moves').read_text())


def bedroll():
    roll = box(0, 188, 184, 56, 28)
    drawing = Drawing().clay(roll, TEAL).clay(disc(72, 188, 18, 24), ['#CFF5EC', '#6CCBBB']).fill(minus(disc(72, 188, 10, 14), disc(73, 190, 6, 9)), '#2FA596')
    for x in (-44, 32):
        drawing.clay(box(x, 188, 15, 60, 6), LEATHER)
    return drawing


def body():
    drawing = Drawing()
    for side in (-1, 1):
        drawing.clay(box(side * 84, 50, 40, 72, 17), DARK_CORAL)
    drawing.clay(blob([(-66, 4), (0, 0), (66, 4), (82, 40), (78, 130), (54, 168), (0, 172), (-54, 168), (-78, 130), (-82, 40)]), CORAL)
    pocket = box(0, 46, 108, 62, 20)
    drawing.shadow(pocket).clay(pocket, HONEY, dark='#B5581A')
    drawing.fill(disc(0, 38, 13, 10), '#CF7412')
    for x, y in ((-17, 52), (-6, 60), (6, 60), (17, 52)):
        drawing.fill(disc(x, y, 5, 6), '#CF7412')
    return drawing


def flap():
    shape = blob([(-60, 172), (0, 178), (60, 172), (80, 146), (70, 104), (0, 92), (-70, 104), (-80, 146)])
    drawing = Drawing().clay(shape, ['#FFF6E0', '#F2CF9C'], dim=0.25).clay(common(shape, box(0, 176, 200, 30, 0)), DARK_CORAL, lit=0.2)
    for x in (-38, 38):
        drawing.clay(box(x, 126, 17, 88, 7), LEATHER).clay(minus(box(x, 104, 29, 27, 8), box(x, 104, 15, 13, 3)), HONEY)
    return drawing


def tag():
    return Drawing().clay(strand([(80, 106), (92, 92), (96, 76)], 4), CREAM).icon(icons.icon('1f9ed', 46 * FINE), 97, 58)


def note():
    drawing = Drawing().clay(box(0, 36, 22, 76, 7), LEATHER).clay(box(0, 106, 200, 104, 26), WOOD).clay(box(0, 106, 178, 82, 18), CREAM, depth=4, blur=4)
    paint.text(drawing.image, -LEFT, -106 * FINE - TOP, '旅行中', 54 * FINE, '#5A2E1A', bold=1)
    return drawing


def bubble(code, marked=False):
    x, y = BUBBLE
    drawing = Drawing().clay(blob([(x - 30, y - 30), (x - 28, y - 70), (x + 6, y - 44)]), CREAM, dim=0.15).clay(disc(x, y, 58), CREAM, dim=0.15)
    drawing.icon(icons.icon(code, 78 * FINE), x, y)
    if marked:
        drawing.clay(disc(x + 44, y + 42, 24), ['#FF7A66', '#E2373C']).fill(box(x + 44, y + 47, 8, 20, 4), '#FFFFFF').fill(disc(x + 44, y + 30, 4.5), '#FFFFFF')
    return drawing
