"""The ball machine of the lottery missions, and the balls that come out of it."""
from art import icons, paint
from art.paint import Image
from art.shapes import common, ellipse, minus, rounded
from skeletons._figure import Drawing, Figure, blob, box, disc, mirrored, strand
from skin._felt import COLOURS

CORAL, HONEY, SKY, LEAF = (list(COLOURS[name][:2]) for name in ('coral', 'honey', 'sky', 'leaf'))
PINK, LILAC = ['#FFB3CE', '#F0679A'], ['#C9A8F5', '#8E62D9']
GLOBE = 0, 268, 122  # x, y, radius
HEAP = [(-62, 204, SKY), (0, 188, HONEY), (62, 204, LEAF), (-82, 258, PINK), (-26, 244, LEAF), (32, 246, LILAC), (84, 260, HONEY),
        (-46, 298, HONEY), (14, 302, SKY)]
DRAWN = [('+0.5', SKY), ('+1', LEAF), ('×3', HONEY)]


def build(out):
    machine = Figure('ball_machine')
    machine.bone('root', 0, 0)
    machine.bone('crank', 0, 98, 'root')
    machine.bone('prize', 0, 36, 'root')
    machine.slot('glass', 'root', glass=Drawing().fill(disc(*GLOBE), ['#F2FCFF', '#BFE6F5']))
    for number, (x, y, colours) in enumerate(HEAP):
        machine.bone(f'ball{number}', x, y, 'root')
        machine.slot(f'ball{number}', f'ball{number}', **{f'ball{number}': capsule(x, y, 31, colours)})
    machine.slot('body', 'root', body=body())
    machine.slot('crank', 'crank', crank=Drawing().clay(disc(0, 98, 30), ['#FFFFFF', '#F0DCBF']).clay(box(0, 98, 74, 20, 10), HONEY))
    machine.slot('prize', 'prize', none=None, prize=capsule(0, 36, 22, PINK))
    machine.save(out, moves())

    whole = Image.new('RGBA', machine.pictures['body'].image.size)
    for part, drawing in machine.pictures.items():
        if part != 'prize':
            whole.alpha_composite(drawing.image)
    out.sprite('Friends/lottery', sign(icons.trimmed(whole)))
    for number, (words, colours) in enumerate(DRAWN, 1):
        out.sprite(f'Friends/ball{number}', ball(words, colours))
    for words in ('×3', '×9'):
        out.sprite(f'Friends/times{words[1]}', ball(words, CORAL))


def capsule(x, y, radius, colours):
    shape = disc(x, y, radius)
    drawing = Drawing().fill(shape, colours).fill(common(shape, box(x, y - radius * 0.6, radius * 2, radius, 0)), '#FFF9EC')
    drawing.fill(minus(disc(x, y, radius), disc(x + radius * 0.16, y + radius * 0.16, radius)), '#5A2A7A', 0.25)
    return drawing.fill(disc(x + radius * 0.36, y + radius * 0.46, radius * 0.2), '#ffffff', 0.8)


def body():
    x, y, radius = GLOBE
    drawing = Drawing().fill(minus(disc(x, y, radius), disc(x, y, radius - 6)), ['#FFFFFF', '#8FCBE6'])
    drawing.fill(strand([(44, 360), (82, 332), (100, 292)], 12), '#ffffff', 0.85)
    drawing.clay(disc(0, 408, 15), HONEY).clay(blob(mirrored([(6, 402), (48, 394), (70, 370), (40, 366)])), CORAL)
    drawing.clay(box(0, 84, 212, 156, 34), CORAL).clay(box(0, 160, 190, 28, 14), HONEY).clay(box(0, 10, 244, 24, 12), HONEY)
    drawing.fill(box(0, 40, 66, 40, 18), ['#5A1A1A', '#8E2A1E'])
    for side in (-1, 1):
        drawing.icon(icons.icon('2b50', 72), side * 70, 96)
    return drawing


def moves():
    text = 'animation jingtai seconds=2.4\n  scale root 0:1,1 1.2:1.012,0.988 2.4:1,1\n'
    text += 'animation dongtai seconds=1.2\n  rotate crank 0:0 1.2:-720\n'
    text += '  rotate root 0:0 0.15:4 0.3:-4 0.45:4 0.6:-4 0.75:3 0.9:-3 1.05:1 1.2:0\n'
    for number, (x, y, _) in enumerate(HEAP):
        stops = [HEAP[(number + 2 * step) % len(HEAP)] for step in range(1, 5)]
        hops = ' '.join(f'{0.24 * step:g}:{to_x * 0.8 - x:g},{to_y + 34 * ((number + step) % 2) - y:g}' for step, (to_x, to_y, _) in enumerate(stops, 1))
        text += f'  move ball{number} 0:0,0 {hops} 1.2:0,0\n  rotate ball{number} 0:0 0.6:{150 if number % 2 else -150} 1.2:0\n'
    for draw, to in enumerate((-170, -56, 56, 170), 1):  # towards the place where that ball will lie
        text += (f'animation {draw} seconds=0.6\n  scale root 0:1,1 0.1:1.05,0.94 0.3:0.98,1.03 0.5:1,1\n'
                 f'  picture prize 0:prize 0.3:-\n  move prize 0:0,0~ 0.3:{to},-110\n  scale prize 0:0.8,0.8 0.3:2,2\n')
    return text


def sign(machine, side=220):
    """For the speech bubble: the machine, and that it wants coins."""
    picture = Image.new('RGBA', (side, side))
    picture.alpha_composite(machine.resize((round(machine.width * side / machine.height), side), Image.LANCZOS), (20, 0))
    picture.alpha_composite(icons.icon('1fa99', 112), (side - 112, side - 112))
    return picture


def ball(words, colours, side=190):
    picture = Image.new('RGBA', (side, side))
    paint.clay(picture, ellipse(side / 2, side / 2, side / 2 - 4), colours)
    paint.fill(picture, rounded(20, side / 2 - 38, side - 40, 76, 38), '#ffffff', 0.92)
    paint.text(picture, side / 2, side / 2, words, 58, '#5A2E1A', font=icons.SENTENCE)
    return picture
