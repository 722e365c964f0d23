"""The departure: a balloon rises through the screen, with whoever travels waving from its basket."""
import itertools
import pathlib
import tempfile

import pose
from art import icons, paint
from art.paint import Image
from art.shapes import blob, common, ellipse, line, rounded
from output import Output
from skeletons import cat, panda, rabbit

PATH = 'Travel/balloon'
FRIENDS = {'cat': cat, 'panda': panda, 'rabbit': rabbit}
WAVE = {'a': 0.75, 'b': 1.0}  # two moments of a friend's greeting
SECONDS = 3.8
PLACES = {1: [0], 2: [-92, 92], 3: [-156, 0, 156]}
CLOUDS = [(-470, -240, 420), (480, 380, 360), (-400, 760, 300)]
FLIGHT = f'''  colour sky 0:#ffffff00 0.7:#ffffffe0 3:#ffffffe0 {SECONDS}:#ffffff00
  move ship 0:-160,-2500 0.9:-30,-640 2.3:40,-400 {SECONDS}:380,2000
  rotate ship 0:-5 0.9:3 1.7:-2.5 2.5:2 {SECONDS}:-6
  scale ship 0:1.1,1.1 2.3:1,1 {SECONDS}:0.7,0.7
  scale envelope 0:0.96,1.04 1:1.03,0.98 2.3:1,1 2.8:0.96,1.05
'''


def build(out):
    out.sprite(f'{PATH}/envelope', envelope())
    out.sprite(f'{PATH}/basket', basket())
    out.sprite(f'{PATH}/sky', paint.gradient(8, 256, ['#3FB0F2', '#9ADCFA', '#FFF6E0']).convert('RGBA'))
    out.sprite(f'{PATH}/cloud', icons.icon('2601', 380))
    lines = ['bone root parent=- x=0 y=0', 'bone ship parent=root x=0 y=0', 'bone envelope parent=ship x=0 y=0',
             'bone sky parent=root x=0 y=0 scale=400,15', 'slot sky bone=sky picture=sky']
    for k, (x, y, size) in enumerate(CLOUDS):
        lines += [f'bone cloud{k} parent=root x={x} y={y} scale={size / 380:.2f},{size / 380:.2f}', f'slot cloud{k} bone=cloud{k} picture=-']
    lines.append('slot envelope bone=envelope picture=envelope x=0 y=640')
    for name in FRIENDS:
        for moment, picture in waving(name):
            out.sprite(f'{PATH}/{name}_{moment}', picture, scale=1.25)
        lines += [f'bone {name} parent=ship x=0 y=-50', f'slot {name} bone={name} picture=- x=0 y=208']
    lines.append('slot basket bone=ship picture=basket x=0 y=-50')
    for size in PLACES:
        lines += [flight(party) for party in itertools.combinations(FRIENDS, size)]
    out.write(f'builtin/{PATH}.skeleton', '\n'.join(lines))


def flight(party):
    moves = f'animation {"_".join(party)} seconds={SECONDS} loop=no\n{FLIGHT}'
    for k, (x, _, _) in enumerate(CLOUDS):
        moves += f'  picture cloud{k} 0:cloud\n  colour cloud{k} 0:#ffffff00 0.8:#ffffffff 2.9:#ffffffff {SECONDS}:#ffffff00\n'
        moves += f'  move cloud{k} 0:0,160~ {SECONDS}:{x // 4},-260\n'
    for turn, (name, x) in enumerate(zip(party, PLACES[len(party)])):
        beats = [round(0.24 * beat + 0.07 * turn, 2) for beat in range(1, 15)]
        moves += f'  picture {name} 0:{name}_a ' + ' '.join(f'{at}:{name}_{"ba"[k % 2]}' for k, at in enumerate(beats)) + '\n'
        moves += f'  move {name} 0:{x},0 ' + ' '.join(f'{at}:{x},{14 * (k % 2)}' for k, at in enumerate(beats)) + '\n'
    return moves


def waving(name):
    with tempfile.TemporaryDirectory() as folder:
        FRIENDS[name].build(Output(pathlib.Path(folder)))
        figure = pose.Figure(name, pathlib.Path(folder) / 'builtin/Skeletons')
        return [(moment, figure.draw('dazhaohu', at, size=(440, 520), ground=520, zoom=1.25)) for moment, at in WAVE.items()]


def envelope():
    picture = Image.new('RGBA', (860, 1260))
    for top, foot in ((330, 170), (390, 340), (470, 520), (530, 690)):
        paint.clay(picture, line([(top, 860), (foot, 1240)], 9), ['#F7DDAE', '#C98950'])
    half = [(0, 8), (250, 70), (405, 270), (400, 500), (250, 730), (125, 870)]
    outline = lambda share: blob([(430 + x * share, y) for x, y in half] + [(430 - x * share, y) for x, y in half[:0:-1]])
    for k, share in enumerate((1, 0.8, 0.52, 0.18)):
        paint.fill(picture, outline(share), ['#FFFBF0', '#FFE2B8'] if k % 2 else ['#FF9A78', '#F4603F'])
    for k in range(9):
        x = 430 + (k - 4) * 92
        paint.fill(picture, common(outline(1), ellipse(x, 560 - 3.5 * (k - 4) ** 2, 48, 44)), ['#FFDB5E', '#FFAA2B'])
    paint.fill(picture, common(outline(1), line([(430 + (k - 5) * 92, 532 - 3.5 * (k - 5) ** 2) for k in range(11)], 44)), ['#7AD6C4', '#2FA596'])
    paint.shade(picture, outline(1))
    paint.clay(picture, rounded(300, 846, 260, 50, 24), ['#7AD6C4', '#2FA596'])
    return picture


def basket():
    picture = Image.new('RGBA', (640, 260))
    shape = rounded(50, 20, 540, 220, 70)
    paint.fill(picture, shape, ['#E9B070', '#A8602F'])
    for row, column in itertools.product(range(5), range(8)):
        paint.clay(picture, common(shape, rounded(16 + column * 78 + row % 2 * 39, 46 + row * 39, 72, 35, 16)), ['#F7CF94', '#D9985A'], dim=0.2)
    paint.shade(picture, shape)
    paint.clay(picture, rounded(30, 4, 580, 58, 29), ['#FF9A78', '#F4603F'])
    paint.stamp(picture, icons.icon('1f392', 150, 8), 470, 70)
    return picture
