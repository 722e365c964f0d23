"""What fingers press: buttons in five colours, the close disc, switches."""
from art.paint import mix
from art.shapes import ellipse, line, moved, polygon, rounded, union
from skin._felt import COLOURS, Widget

# size, radius, lip; the width is the least, since their middle is stretched
SHAPES = {
    '': (400, 178, 56, 14),
    '_large': (280, 214, 84, 18),
    '_small': (280, 124, 52, 14),
    '_square': (156, 142, 48, 14),
    '_square_large': (252, 214, 70, 18),
}
PRESSED_LIP = 4


def build(out):
    for colour in COLOURS:
        for shape in SHAPES:
            button(colour, shape).save(out, f'button_{colour}{shape}', border=borders(shape))
            button(colour, shape, pressed=True).save(out, f'button_{colour}{shape}_pressed', border=borders(shape))
    disc(168, 'coral', cross(84, 84, 28)).save(out, 'close')
    disc(184, 'leaf', triangle(92, 92, 42)).save(out, 'play_disc')
    plus = Widget(76, 72)
    plus.block(0, 0, 76, 72, 30, 'leaf', lip=8, shade=0.2)
    plus.fill(union(rounded(18, 30.5, 40, 11, 5), rounded(32.5, 16, 11, 40, 5)), '#ffffff')
    plus.save(out, 'plus')
    switches(out)


def borders(shape):
    """The gloss is part of what stays above; below, only the round corners do."""
    _, height, radius, _ = SHAPES[shape]
    side = radius + 16
    return side, min(radius, height // 2 - 16), side, height // 2 + 4


def button(colour, shape, pressed=False):
    width, height, radius, lip = SHAPES[shape]
    sunk = lip - PRESSED_LIP if pressed else 0
    piece = Widget(width, height)
    piece.block(0, sunk, width, height, radius, colour, lip - sunk, gloss=colour != 'grey')
    return piece


def disc(size, colour, symbol):
    top, bottom, edge = COLOURS[colour]
    piece, face = Widget(size, size), ellipse(size / 2, size / 2, size / 2)
    piece.shadow(face, -5, 16, 13, 0.45)
    piece.slab(face, 13, edge)
    piece.rimmed(face, [top, bottom], 7, '#ffffff', 0.95)
    piece.fill(moved(symbol, 0, 5), edge)
    piece.fill(symbol, '#ffffff')
    return piece


def cross(x, y, reach, thick=20):
    return union(line([(x - reach, y - reach), (x + reach, y + reach)], thick), line([(x + reach, y - reach), (x - reach, y + reach)], thick))


def triangle(x, y, reach, thick=18):
    corners = [(x - reach * 0.5, y - reach * 0.86), (x + reach * 0.95, y), (x - reach * 0.5, y + reach * 0.86)]
    return union(polygon(corners), line([*corners, corners[0]], thick))


def switches(out):
    """The track and its knob are apart, so that the knob can slide."""
    for name, colours, tone in (('switch_on', ['#3E9C42', '#7ED05B'], '#1D5A2A'), ('switch_off', ['#BFA488', '#DCC8AE'], '#8A6A4A')):
        track = Widget(232, 126)
        track.sunken(rounded(0, 0, 232, 126, 63), colours, shade=0.45, depth=9, tone=tone)
        track.save(out, name)
    tick = line([(38, 57), (52, 71), (78, 40)], 12)
    dash = rounded(37, 50, 40, 11, 5)
    for name, sign, colour in (('knob', None, None), ('knob_on', tick, '#4DB749'), ('knob_off', dash, '#BFA488')):
        knob, face = Widget(114, 114), ellipse(57, 57, 57)
        knob.shadow(face, -3, 9, 6, 0.40)
        knob.rimmed(face, ['#ffffff', '#FFE9C8'], 4, mix('#ffffff', '#FFE9C8', 0.1), 0.9)
        if sign:
            knob.fill(sign, colour)
        knob.save(out, name)
