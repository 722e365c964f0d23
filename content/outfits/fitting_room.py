"""The corner in which the friends try things on: a lit mirror between curtains, and a round step to stand on."""
import math

from art import icons, paint
from art.paint import Image
from art.shapes import blob, common, ellipse, line, rounded, union

WIDTH, HEIGHT, FLOOR = 1028, 1000, 770
MIDDLE = WIDTH / 2
GOLD, CORAL = ['#FFE48A', '#E59A20'], ['#FF9A78', '#EE5A3C']


def build(out):
    room = paint.stripes(WIDTH, HEIGHT, ['#FFE3D0', '#FFD6C0'], 17).convert('RGBA')
    room.paste(paint.planks(WIDTH, HEIGHT - FLOOR, '#DDA066', 4), (0, FLOOR))
    paint.clay(room, rounded(-20, FLOOR - 30, WIDTH + 40, 36, 4), ['#FFFBF0', '#F2D8B0'])
    mirror(room)
    for side in (-1, 1):
        curtain(room, side)
    paint.shadow(room, ellipse(MIDDLE, 890, 290, 62), -16, 14, 14, alpha=0.4)
    paint.clay(room, union(ellipse(MIDDLE, 886, 280, 60), rounded(MIDDLE - 280, 850, 560, 36, 0)), ['#7FD6C4', '#36A095'], depth=8, blur=10)
    paint.clay(room, ellipse(MIDDLE, 848, 280, 60), ['#FFFBF0', '#FBE3BE'], depth=6, blur=8, dim=0.15)
    paint.shadow(room, ellipse(MIDDLE - 14, 858, 150, 22), 0, 0, 9, alpha=0.35)
    for code, x, foot, size in (('1f6cd', 118, 930, 150), ('1f381', 915, 935, 130)):
        thing = icons.icon(code, size)
        paint.shadow(room, ellipse(x - 10, foot - 6, size * 0.45, 12), 0, 0, 7, alpha=0.4)
        paint.stamp(room, thing, x - thing.width / 2, foot - thing.height)
    framed = Image.new('RGBA', room.size)
    paint.fill(framed, rounded(0, 0, WIDTH, HEIGHT, 56, margin=0), room)
    out.sprite('Wardrobe/fitting_room', framed)
    for position, code in (('hair', '1f380'), ('shoes', '1f45f'), ('hat', '1f452')):
        out.sprite(f'Wardrobe/{position}', icons.icon(code, 128))


def arch(half, top):
    return union(ellipse(MIDDLE, top + half, half), rounded(MIDDLE - half, top + half, 2 * half, FLOOR - top - half, 0))


def mirror(room):
    frame, glass = arch(320, 50), arch(276, 94)
    paint.shadow(room, frame, -14, 14, 14)
    paint.clay(room, frame, GOLD, depth=10, blur=8)
    paint.fill(room, glass, ['#E6FAFF', '#9EDCEA'])
    for x, width in ((120, 70), (215, 24)):
        paint.fill(room, common(glass, line([(MIDDLE + x + 120, 60), (MIDDLE + x - 520, FLOOR)], width)), '#FFFFFF', 0.35)
    bulbs = [(MIDDLE + 298 * math.cos(k * math.pi / 8), 370 - 298 * math.sin(k * math.pi / 8)) for k in range(9)]
    for x, y in bulbs + [(MIDDLE + side * 298, y) for side in (-1, 1) for y in (486, 602, 718)]:
        paint.glow(room, x, y, 22, 12, '#FFFBD8', 0.9)
        paint.clay(room, ellipse(x, y, 14), ['#FFFFFF', '#FFF0B8'], dim=0.1)


def curtain(room, side):
    def at(x, y):
        return MIDDLE + side * (MIDDLE - x), y
    for reach in (200, 140, 76):
        fold = blob([at(-60, -80), at(reach, -80), at(reach * 0.85, 220), at(reach * 0.3, 500), at(reach * 0.5, 790), at(-60, 800)])
        paint.shadow(room, fold, -6, 6, 8)
        paint.clay(room, fold, CORAL, depth=14, blur=12)
    paint.clay(room, line([at(-10, 520), at(68, 500)], 26), GOLD)
