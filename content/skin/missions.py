"""What question levels and missions show besides their picture: dots, the warning glow, the wandering light."""
import math

from PIL import Image

from art import paint
from art.shapes import blurred, ellipse, line, minus, rounded
from skin._felt import Widget

DOT = 104
# Each path begins and ends in the picture's middle; together they pass every part of it.
PATHS = {
    '1': [(-400, 330), (-680, 720), (-200, 740), (300, 720), (690, 700), (600, 200), (300, 100)],
    '2': [(420, -260), (690, -400), (680, -740), (150, -750), (-350, -740), (-690, -720), (-600, -250), (-300, -150)],
    '3': [(-400, 60), (-690, 200), (-480, -420), (0, -480), (480, -150), (690, 0), (430, 440), (0, 440)],
}
SPEED = 250  # picture pixels a second


def build(out):
    dots(out)
    warning(out)
    search_light(out)


def dots(out):
    disc = ellipse(DOT / 2, DOT / 2, DOT / 2 - 2)
    waiting = Widget(DOT, DOT)
    waiting.sunken(disc, ['#F4D0A0', '#FFEED2'])
    mark = Image.new('RGBA', (DOT, DOT))
    paint.text(mark, DOT / 2, DOT / 2, '?', 76, '#C98350', font=paint.icons.SENTENCE)
    waiting.stamp(paint.icons.trimmed(mark), DOT / 2, DOT / 2 + 2, shade=0)
    waiting.save(out, 'step_open')

    done = Widget(DOT, DOT)
    done.shadow(disc, -2, 6, 5, 0.3)
    done.fill(disc, '#FFFFFF')
    done.clay(ellipse(DOT / 2, DOT / 2, DOT / 2 - 9), ['#A0E365', '#4DB749'])
    done.fill(line([(32, 54), (46, 68), (73, 38)], 13), '#FFFFFF')
    done.save(out, 'step_done')


def warning(out):
    side, reach = 400, 170
    edge = minus(rounded(-100, -100, side + 200, side + 200, 0), rounded(44, 44, side - 88, side - 88, 110))
    image = Image.new('RGBA', (side, side))
    paint.fill(image, blurred(edge, 36), '#FF3A2A', 0.85)
    out.sprite('UI/time_warning', image, border=(reach,) * 4)


def search_light(out):
    lamp = Image.new('RGBA', (256, 256))
    paint.fill(lamp, blurred(ellipse(128, 128, 92), 12), '#FFE9A0', 0.16)
    out.sprite('Skeletons/search_light/lamp', lamp, scale=0.23)
    lines = ['bone light parent=-', 'slot lamp bone=light picture=lamp']
    for name, stops in PATHS.items():
        points, time, keys = [(0, 0), *stops, (0, 0)], 0, ['0:0,0']
        for start, end in zip(points, points[1:]):
            time += math.dist(start, end) / SPEED
            keys.append(f'{time:.2f}:{end[0]},{end[1]}')
        lines += [f'animation {name} seconds={time:.2f}', '  move light ' + ' '.join(keys)]
    out.write('builtin/Skeletons/search_light.skeleton', '\n'.join(lines) + '\n')
