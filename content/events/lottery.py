"""The lottery's wheel, the light that runs round it, and the bulbs on its rim."""
from art import paint
from art.shapes import common, ellipse, minus, moved, polygon, rim
from events._festive import FOLDER, GOLD, around, blank, figure
from skin._felt import COLOURS, Widget

SIZE, FACE, PRIZES, BULBS = 980, 424, 6, 18
SLICES = [['#FFF9EC', '#FFE9C8'], ['#D8F5EC', '#A9E2D5'], ['#FFF9EC', '#FFE9C8'], ['#FFE0D0', '#FFC2A6'], ['#FFF9EC', '#FFE9C8'],
          ['#DDF1FF', '#B2DDF7']]


def build(out):
    wheel().save(out, 'wheel', folder=FOLDER)
    sign().save(out, 'wheel_sign', folder=FOLDER)
    hub = Widget(250, 250)
    hub.block(0, 0, 250, 250, 125, 'leaf', gloss=False)
    hub.save(out, 'wheel_button', folder=FOLDER)
    running_light(out)
    bulbs(out)


def slice_of(middle, number, radius=FACE):
    far = around(middle, middle, radius * 1.3, PRIZES, -180 / PRIZES)
    return common(ellipse(middle, middle, radius), polygon([(middle, middle), far[number], far[(number + 1) % PRIZES]]))


def sign():
    piece = Widget(160, 160)
    piece.clay(ellipse(80, 80, 78), list(COLOURS['coral'][:2]))
    for number in range(PRIZES):
        piece.fill(slice_of(80, number, 63), list(COLOURS[('honey', 'sky', 'leaf')[number % 3]][:2]))
    piece.clay(ellipse(80, 80, 20), ['#ffffff', '#FFE9C8'])
    return piece


def wheel():
    piece, middle = Widget(SIZE, SIZE), SIZE / 2
    disc, face = ellipse(middle, middle, middle), ellipse(middle, middle, FACE)
    piece.shadow(disc, -8, 26, 20, 0.4)
    piece.slab(disc, 16, COLOURS['coral'][2])
    piece.clay(disc, list(COLOURS['coral'][:2]), depth=14, blur=12)
    piece.fill(ellipse(middle, middle, FACE + 12), GOLD)
    for number, colours in enumerate(SLICES):
        piece.fill(slice_of(middle, number), colours)
        piece.fill(rim(slice_of(middle, number), 4), '#ffffff')
    piece.fill(minus(face, moved(face, -4, 12)), '#A8602F', 0.3)
    for x, y in around(middle, middle, FACE + 39, BULBS):
        piece.clay(ellipse(x, y, 15), ['#FFE2A8', '#E9A24E'])
    hub = ellipse(middle, middle, 142)
    piece.shadow(hub, -4, 10, 10, 0.35)
    piece.clay(hub, GOLD, dark='#CF7412')
    piece.clay(ellipse(middle, middle, 116), list(COLOURS['coral'][:2]))
    piece.icon('star', middle, middle - 4, 150)
    return piece


def running_light(out):
    """"animationN" runs three laps, ever slower, and stops on prize N."""
    light = blank(2 * FACE, 2 * FACE)
    shape = minus(slice_of(FACE, 0), ellipse(FACE, FACE, 146))
    paint.fill(light, shape, ['#FFE23A', '#FFC52E'], 0.8)
    paint.fill(light, rim(shape, 10), '#ffffff')
    text = ['bone turn parent=-', 'slot light bone=turn picture=light']
    for prize in range(1, PRIZES + 1):
        steps, time, keys = 3 * PRIZES + prize - 1, 0.0, []
        for step in range(steps + 1):
            keys.append(f'{time:.3f}:{-step * 360 // PRIZES}!')
            time += 0.055 + 0.3 * (step / steps) ** 4
        blinks = ' '.join(f'{time + 0.1 * k:.3f}:#ffffff{"ff" if k % 2 == 0 else "30"}' for k in range(5))
        text += [f'animation animation{prize} seconds={time + 0.4:.3f}', f'  rotate turn {" ".join(keys)}', f'  colour light 0:#ffffffff {blinks}']
    figure(out, 'lottery_light', {'light': light}, text)


def bulbs(out):
    """Every second one shines, by turns."""
    bulb = blank(90, 90)
    paint.glow(bulb, 45, 45, 22, 9, '#FFF3A0', 0.9)
    paint.fill(bulb, ellipse(45, 45, 15), ['#ffffff', '#FFF6C0'])
    text = ['bone rim parent=-']
    text += [f'slot bulb{k} bone=rim picture=bulb x={x:.1f} y={-y:.1f}' for k, (x, y) in enumerate(around(0, 0, FACE + 39, BULBS))]
    text.append('animation animation seconds=1')
    for k in range(BULBS):
        first, second = ('ff', '00') if k % 2 else ('00', 'ff')
        text.append(f'  colour bulb{k} 0:#ffffff{first} 0.4:#ffffff{first} 0.5:#ffffff{second} 0.9:#ffffff{second} 1:#ffffff{first}')
    figure(out, 'lottery_bulbs', {'bulb': bulb}, text)
