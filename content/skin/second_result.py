"""What moves on the second result screen: the stars that drop into their places, and the burst of something new."""
import math

from PIL import Image

from art import paint
from art.shapes import blurred, ellipse, minus, star
from skin.symbols import large_star

PLACES = ((-328, -50, 13, 0.72), (0, 60, 0, 0.98), (328, -50, -13, 0.72))  # x, y, turn, scale
LANDINGS = (0.5, 0.635, 0.77)  # seconds; the card follows the last star


def build(out):
    stars(out)
    burst(out)


def stars(out):
    for name, won in (('won', True), ('open', False)):
        out.sprite(f'Skeletons/result_stars/{name}', large_star(440, won).image)
    lines = []
    for k, (x, y, turn, scale) in enumerate(PLACES):
        lines += [f'bone place{k} parent=- x={x} y={y} rotation={turn} scale={scale},{scale}', f'bone star{k} parent=place{k}',
                  f'slot place{k} bone=place{k} picture=open', f'slot star{k} bone=star{k} picture=-']
    for count in range(len(PLACES) + 1):
        lines.append(f'animation animation{count + 1} seconds=1.2')
        for k, lands in enumerate(LANDINGS):
            lines.append(f'  scale place{k} 0:0,0 {0.2 + k * 0.03:.2f}:1.12,1.12 {0.3 + k * 0.03:.2f}:1,1')
            if k < count:
                lines += [f'  picture star{k} {lands - 0.18:.3f}:won', f'  rotate star{k} {lands - 0.18:.3f}:50 {lands}:0',
                          f'  scale star{k} {lands - 0.18:.3f}:2,2 {lands}:0.88,0.88 {lands + 0.12:.3f}:1.06,1.06 {lands + 0.24:.3f}:1,1']
    out.write('builtin/Skeletons/result_stars.skeleton', '\n'.join(lines) + '\n')


def burst(out):
    ring, spark = Image.new('RGBA', (400, 400)), Image.new('RGBA', (72, 72))
    paint.fill(ring, blurred(minus(ellipse(200, 200, 180), ellipse(200, 200, 160)), 5), '#FFC62E')
    paint.clay(spark, star(36, 36, 34), ['#FFE873', '#FF9F1F'])
    out.sprite('Skeletons/result_burst/ring', ring)
    out.sprite('Skeletons/result_burst/spark', spark)
    fading = '0:#ffffffff 0.5:#ffffffff 0.8:#ffffff00'
    parts = ['bone ring parent=-', 'slot ring bone=ring picture=ring']
    moves = ['  scale ring 0:0.1,0.1 0.35:2,2 0.8:2.6,2.6', f'  colour ring {fading}']
    for k in range(12):
        x, y = (round(way(k * math.pi / 6) * (520 if k % 2 else 400)) for way in (math.cos, math.sin))
        parts += [f'bone spark{k} parent=-', f'slot spark{k} bone=spark{k} picture=spark']
        moves += [f'  move spark{k} 0:0,0 0.35:{x * 0.8:.0f},{y * 0.8:.0f} 0.8:{x},{y}', f'  rotate spark{k} 0:0 0.8:200',
                  f'  colour spark{k} {fading}']
    out.write('builtin/Skeletons/result_burst.skeleton', '\n'.join([*parts, 'animation animation13 seconds=0.8', *moves]) + '\n')
