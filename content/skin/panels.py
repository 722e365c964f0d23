"""What things lie on: panels, cards, chips, hollows, ribbons, speech bubbles."""
from art.paint import Image, mix, np
from art.shapes import grown, minus, moved, polygon, rounded, smooth
from skin._felt import COLOURS, LIP, Widget

# Dashes stretch with a panel, so there is one for each kind of proportions; within a fifth of its size each looks sewn.
PANELS = {'panel': (1180, 1400), 'panel_tall': (1248, 1960), 'panel_low': (1180, 820), 'panel_small': (860, 560)}
BORDER = 130


def build(out):
    for name, size in PANELS.items():
        panel(*size).save(out, name, border=BORDER)
    cards(out)
    chips(out)
    well = Widget(400, 400)
    well.sunken(rounded(0, 0, 400, 400, 64), ['#FCE3BC', '#FFEED2'])
    well.save(out, 'well', border=76)
    divider = Widget(400, 9)
    divider.fill(rounded(0, 0, 400, 5, 2), '#DDB07C', 0.55)
    divider.fill(rounded(0, 5, 400, 4, 2), '#ffffff', 0.8)
    divider.save(out, 'divider', border=(4, 0, 4, 0))
    ribbon('coral').save(out, 'ribbon', border=(150, 0, 150, 0))
    ribbon('leaf').save(out, 'ribbon_festive', border=(150, 0, 150, 0))
    bubble(out)


def panel(width, height):
    piece = Widget(width, height)
    face = rounded(0, 0, width, height, 96)
    piece.shadow(face, -8, 30, 30, 0.40)
    piece.slab(face, 18, LIP)
    piece.fill(face, '#ffffff')
    top, bottom = '#FFF9EC', '#FFE9C8'
    middle, ramp = mix(top, bottom, 0.5), (BORDER - 10) / (height - 20)
    # Between its borders a low panel keeps one tone: squeezed to a strip, it would show a step there.
    colours = [top, bottom] if height > 700 else [top, (ramp, middle), (1 - ramp, middle), bottom]
    piece.fill(rounded(10, 10, width - 20, height - 20, 86), colours)
    piece.stitches(34, 62)
    return piece


def card(current=False):
    width = 256  # its middle is the same all along, however wide it is shown
    piece = Widget(width, 664)
    face = rounded(0, 0, width, 664, 60)
    if current:
        halo = rounded(-14, -14, width + 28, 704, 74)
        piece.shadow(halo, 0, 0, 16, 0.9, colour='#FFF3B0')
        piece.fill(halo, ['#FFE27A', '#FFB03A'])
    piece.shadow(face, -6, 20, 20, 0.36, colour='#0F4A48')
    piece.slab(face, 12, LIP)
    piece.fill(face, ['#ffffff', '#FFF0D6'])
    return piece


def cards(out):
    card().save(out, 'card', border=90)
    card(current=True).save(out, 'card_current', border=90)
    card().save(out, 'card_locked', border=90)
    # Over the picture of a card: the shadow of its frame, and the haze in front of what is still locked.
    window = rounded(0, 0, 200, 200, 46, margin=0)
    shade = Widget(200, 200)
    shade.fill(minus(window, moved(window, -4, 7)), '#5A2E1A', 0.35)
    shade.save(out, 'card_frame', border=60)
    haze = Widget(200, 200)
    haze.fill(window, '#5FB3B0', 0.46)
    haze.fill(minus(window, moved(window, -4, 7)), '#5A2E1A', 0.35)
    haze.save(out, 'card_haze', border=60)
    banner(out)
    flag = Widget(128, 84)
    flag.block(0, 0, 128, 84, 26, 'coral', lip=8, gloss=False, shade=0.3)
    flag.save(out, 'flag', border=(40, 30, 40, 30))


def banner(out):
    """An event's card; its picture lies inset by 10, under a veil that keeps the left side calm for the words."""
    frame = Widget(256, 344)
    face = rounded(0, 0, 256, 344, 64)
    frame.shadow(face, -6, 20, 20, 0.40, colour='#0F4A48')
    frame.slab(face, 12, '#3B2378')
    frame.fill(face, '#FFE3A0')
    frame.save(out, 'banner', border=90)
    veil = Widget(1332, 324)
    shape = rounded(0, 0, 1332, 324, 54, margin=0)
    across = np.clip(np.linspace(1.15, -0.35, 1332), 0, 1)[None, :]
    veil.fill(shape._replace(image=Image.fromarray((np.asarray(shape.image) * across).astype('uint8'))), '#3A1F86', 0.80)
    veil.save(out, 'banner_veil', border=(60, 60, 0, 60))


def chips(out):
    for name, colours, lip in (('chip', ['#ffffff', '#FFF4E0'], '#D39B62'),
                               ('chip_found', ['#CFF3A6', '#9BDD74'], COLOURS['leaf'][2])):
        piece = Widget(240, 330)
        face = rounded(0, 0, 240, 330, 52)
        piece.shadow(face, -4, 12, 11, 0.28)
        piece.slab(face, 10, lip)
        piece.rimmed(face, colours, 6, '#ffffff', 0.95)
        piece.save(out, name, border=72)


def ribbon(colour, width=880, height=206):
    """A band across the top edge of a panel, its ends folded behind it."""
    top, bottom, edge = COLOURS[colour]
    piece, hang = Widget(width, height), height * 0.34
    for side in (0, 1):
        def at(x, y):
            return (width - x if side else x), y
        tail = polygon([at(70, hang), at(-96, hang), at(-38, hang + height / 2), at(-96, hang + height), at(70, hang + height)])
        piece.shadow(tail, -5, 14, 12, 0.35)
        piece.fill(tail, [mix(bottom, edge, 0.35), mix(bottom, edge, 0.65)])
        piece.fill(polygon([at(70, hang + height), at(0, height), at(70, height)]), mix(edge, '#3a0a10', 0.35))
    band = rounded(0, 0, width, height, 30)
    piece.shadow(band, -5, 18, 14, 0.40)
    piece.slab(band, 10, edge)
    piece.rimmed(band, [top, bottom], 5, mix(top, '#ffffff', 0.55), 0.8)
    piece.stitches(19, 18, colour=mix(top, '#ffffff', 0.55), thick=5, dash=24, gap=18, alpha=0.8)
    return piece


def bubble(out):
    """What a friend says: the tail is a piece of its own, so that it can sit where the friend stands."""
    body = Widget(320, 220)
    face = rounded(0, 0, 320, 220, 58)
    body.shadow(face, -5, 14, 12, 0.36)
    body.fill(grown(face, 6), '#E0A56C')
    body.fill(face, ['#ffffff', '#ffffff', '#ffffff', '#FFF7E6'])  # white where a low bubble leaves the middle out
    body.save(out, 'speech', border=76)
    # Hangs from the bubble's lower edge and covers its rim there.
    tail = Widget(80, 64)
    edge = smooth([(20, 0), (17, 30), (0, 60)], 8, closed=False) + smooth([(0, 60), (48, 42), (76, 0)], 8, closed=False)
    shape = polygon([(20, -8), *edge, (76, -8)])
    tail.fill(minus(grown(shape, 6), rounded(-40, -60, 200, 64, 0)), '#E0A56C')
    tail.fill(shape, '#FFF7E6')
    tail.save(out, 'speech_tail')
