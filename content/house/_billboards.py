"""The sign on the terrace in each style: its bulbs take turns, its letters hop, its magnifier looks about."""
from art import icons, paint
from art.paint import glow, mix
from art.shapes import ellipse, minus, moved, rounded

from ._map import CORAL, Sheet

WIDTH, HEIGHT, MARGIN = 600, 340, 40
LOOKS = {  # frame, face, the three letters, what sits on its corner
    'coral': (CORAL, ['#FFFDF4', '#FFE9C8'], ('#F4603F', '#F5A31E', '#2FA898'), 'red_bird'),
    'seaside': (['#5CB4F0', '#2468B8'], ['#F4FDFF', '#BFEAF8'], ('#2F86D8', '#F4584A', '#1FB0B8'), 'dolphin'),
    'gingerbread': (['#B8743E', '#7A4022'], ['#FFF6FA', '#FFD4E4'], ('#EE4F86', '#3FA845', '#8452D9'), 'cherries'),
}
BULBS = ([(k * 74, 148) for k in range(-3, 4)] + [(278, -k * 80) for k in (-1, 0, 1)] +
         [(-k * 74, -148) for k in range(-3, 4)] + [(-278, k * 80) for k in (-1, 0, 1)])  # clockwise


def board(frame, paper):
    sheet = Sheet(WIDTH + 2 * MARGIN, HEIGHT + 2 * MARGIN)
    sheet.solid(rounded(MARGIN, MARGIN, WIDTH, HEIGHT, 80), frame, 12, 12)
    face = rounded(MARGIN + 44, MARGIN + 44, WIDTH - 88, HEIGHT - 88, 44)
    sheet.fill(face, paper)
    sheet.fill(minus(face, moved(face, -5, 9)), '#A8602F', 0.3)
    for x, y in BULBS:
        sheet.clay(ellipse(sheet.width / 2 + x, sheet.height / 2 - y, 12), ['#FFF3D0', '#E8B860'], dim=0.15)
    return sheet.image


def bulb():
    sheet = Sheet(80, 80)
    glow(sheet.image, 40, 40, 17, 9, '#FFF3B0', 0.9)
    sheet.clay(ellipse(40, 40, 12), ['#FFFFFF', '#FFF0A0'], dim=0.05)
    return sheet.image


def letter(sign, colour):
    sheet, edge = Sheet(150, 160), mix(colour, '#4A1E10', 0.4)
    sheet.image.paste((*edge, 0), (0, 0, 150, 160))
    paint.text(sheet.image, 75, 76, sign, 116, colour, outline=5, outline_colour=edge, drop=6, bold=2)
    return sheet.image


def parts(style):
    """Back to front: name, picture's name, picture, x, y."""
    frame, paper, inks, guest = LOOKS[style]
    lit = bulb()
    return ([('board', 'board', board(frame, paper), 0, 0)] +
            [(f'bulb{k}', 'bulb', lit, x, y) for k, (x, y) in enumerate(BULBS)] +
            [(f'letter{k}', f'letter{k}', letter(sign, ink), -62 + k * 124, 2) for k, (sign, ink) in enumerate(zip('找一找', inks))] +
            [('glass', 'glass', icons.icon('magnifier', 108), -186, 0), ('guest', 'guest', icons.icon(guest, 92), 190, 206)])


def skeleton(style):
    """The text of its figure, and the pictures by name."""
    lines, pictures = ['bone root parent=- x=0 y=0'], {}
    for name, picture, image, x, y in parts(style):
        lines += [f'bone {name} parent=root x={x} y={y}', f'slot {name} bone={name} picture={picture}']
        pictures[picture] = image
    lines.append('animation animation seconds=3')
    for k in range(len(BULBS)):
        lines.append(f'  colour bulb{k} ' + ' '.join(f'{n / 2:g}:#ffffff{"ff" if (n + k) % 2 else "00"}' for n in range(7)))
    for k in range(3):
        start = 0.2 + k * 0.16
        lines.append(f'  move letter{k} 0:0,0 {start:g}:0,0 {start + 0.2:g}:0,22 {start + 0.4:g}:0,0 3:0,0')
    lines += ['  rotate glass 0:0 1.2:0 1.6:14 2.1:-12 2.6:0 3:0', '  rotate guest 0:-5 1.5:6 3:-5']
    return '\n'.join(lines) + '\n', pictures


def still(style):
    sheet = Sheet(WIDTH + 2 * MARGIN, HEIGHT + 4 * MARGIN + 20)
    for _, _, image, x, y in parts(style):
        paint.stamp(sheet.image, image, (sheet.width - image.width) / 2 + x, (sheet.height - image.height) / 2 - y)
    return sheet.image
