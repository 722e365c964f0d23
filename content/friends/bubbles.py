"""What floats around the friends: speech bubbles by tier, the signs in them, the favour heart; and the role panel's parts."""
import math

from art import icons, paint
from art.paint import Image, mix
from art.shapes import blurred, common, ellipse, grown, line, minus, moved, polygon, rim, rounded, smooth, union
from friends.portraits import FACES
from skin._felt import COLOURS, REACH, Widget

RIMS = ['#E0A56C', '#5FC24F', '#35A7E0', '#A070E0', '#FFAA2B']  # tiers 1 to 5
PAYERS = [(1,), (2,), (3,), (1, 2), (1, 3), (2, 3), (1, 2, 3)]
SIGN = 190
HEART = 440, 400


def build(out):
    pieces = {'ask': sign('2757'), 'talk': talk(), 'done': done(), 'badge': badge(), 'spot': spot(),
              'stage': stage(), 'tab': tab('#FFFFFF', '#FFF0D6', '#C98350'), 'tab_chosen': tab(*COLOURS['honey'])}
    for tier, colour in enumerate(RIMS, 1):
        pieces[f'bubble{tier}'] = bubble(190, 180, 95, colour, tier)
        pieces[f'speech{tier}'] = bubble(880, 260, 280, colour, tier)
    for number, roles in enumerate(PAYERS):
        pieces[f'cost{number}'] = cost(roles)
    for name, piece in pieces.items():
        piece.save(out, name, folder='Friends', border=(70, 0, 70, 0) if name == 'badge' else None)
    for name, picture in (*heart_parts(), ('flash', flash()), ('no_picture', no_picture())):
        out.sprite(f'Friends/{name}', picture)


# ---- speech
def bubble(width, height, tail_at, colour, tier):
    piece = Widget(width, height)
    tail = polygon([(tail_at - 30, height - 10), (tail_at + 30, height - 10), (tail_at + 4, height + 30), (tail_at - 4, height + 30)])
    face = union(rounded(0, 0, width, height, 60), tail)
    piece.shadow(grown(face, 8), -5, 14, 12, 0.36)
    piece.fill(grown(face, 8), [mix(colour, '#ffffff', 0.3), colour])
    piece.fill(face, ['#ffffff', mix('#FFF3DC', colour, 0.08)])
    for star in range(tier - 3):
        piece.icon('2b50', 14 + 44 * star, 6 - 10 * star, 62 - 14 * star, turn=14, drop=3, blur=3)
    return piece


def sign(code):
    piece = Widget(SIGN, SIGN)
    piece.icon(code, SIGN / 2, SIGN / 2, SIGN - 16, shade=0.25, drop=5, blur=4)
    return piece


def talk():
    piece = Widget(SIGN, SIGN)
    for place, colour in enumerate(('coral', 'honey', 'sky')):
        piece.clay(ellipse(28 + 67 * place, SIGN / 2 + (-14 if place == 1 else 8), 28), list(COLOURS[colour][:2]))
    return piece


def done():
    piece = Widget(SIGN, SIGN)
    piece.icon('1f381', SIGN / 2, 72, 140, shade=0.25, drop=5, blur=4)
    piece.block(10, 120, SIGN - 20, 66, 30, 'leaf', lip=6, shade=0.2)
    paint.text(piece.image, REACH + SIGN / 2, REACH + 152, '领取', 54, '#ffffff', outline=6, outline_colour=COLOURS['leaf'][2])
    return piece


def cost(roles):
    """A coin, and who is going shopping with it."""
    piece = Widget(SIGN, SIGN)
    piece.icon('1fa99', SIGN / 2, 88, 168, shade=0.25, drop=5, blur=4)
    for place, role in enumerate(reversed(roles)):
        piece.icon(FACES[role - 1], 150 - 56 * place, 148, 80, drop=3, blur=3)
    return piece


def badge():
    piece = Widget(160, 146)
    face = rounded(0, 10, 160, 126, 60)
    piece.shadow(face, -3, 10, 9, 0.4)
    piece.fill(grown(face, 6), list(COLOURS['coral'][:2]))
    piece.fill(face, ['#ffffff', '#FFF3DC'])
    return piece


def spot():
    """The light under a friend who has something to ask."""
    piece = Widget(300, 96)
    piece.fill(blurred(ellipse(150, 48, 140, 42), 8), '#FFF3B0', 0.6)
    piece.fill(blurred(rim(ellipse(150, 48, 146, 45), 7), 1.5), '#ffffff', 0.9)
    return piece


# ---- the favour heart, and the water in it
def heart_shape(inset):
    middle = HEART[0] / 2
    lobes = [ellipse(middle + side * 92, 132, 124 - inset) for side in (-1, 1)]
    tip = [(middle - 156, 196), (middle, 356), (middle + 156, 196), (middle, 130)]
    return union(*lobes, polygon(tip), line([*tip, tip[0]], 2 * (38 - inset)))


def heart_parts():
    glass, inside, shine = (Image.new('RGBA', HEART) for _ in range(3))
    paint.fill(glass, heart_shape(0), ['#F0567E', '#C92A58'])
    paint.fill(glass, heart_shape(10), '#ffffff')
    paint.fill(inside, heart_shape(24), ['#FFEFF2', '#FFD3DE'])
    paint.fill(shine, line(smooth([(310, 62), (358, 80), (378, 128)], closed=False), 24), '#ffffff', 0.75)
    width, height = HEART[0], HEART[1] + 20
    water = Image.new('RGBA', (width + 2, height))
    for phase, colours in ((math.pi, '#FFA9BF'), (0, ['#FF7A9C', '#F0386A'])):
        crest = [(x, 14 + 12 * math.sin(phase + 4 * math.pi * x / width)) for x in range(-10, width + 20, 5)]
        paint.fill(water, polygon([*crest, (width + 20, height + 9), (-10, height + 9)]), colours)
    return ('heart_glass', glass), ('heart_inside', inside), ('heart_shine', shine), ('heart_water', water)


# ---- the role panel
def tab(top, bottom, lip):
    piece, face = Widget(164, 164), rounded(0, 0, 164, 164, 52)
    piece.shadow(face, -3, 14, 9, 0.3)
    piece.slab(face, 10, lip)
    piece.rimmed(face, [top, bottom], 6, '#ffffff', 0.8)
    return piece


def stage(width=440, height=560):
    """An arch of sky and lawn, in which the friend stands."""
    piece = Widget(width, height)
    arch = union(ellipse(width / 2, width / 2, width / 2), rounded(0, width / 2 - 50, width, height - width / 2 + 50, 50))
    piece.shadow(grown(arch, 10), -4, 12, 10, 0.28)
    piece.fill(grown(arch, 10), '#ffffff')
    piece.fill(arch, ['#7FD0F5', '#E4F7F2'])
    piece.fill(common(arch, ellipse(60, 450, 260, 90)), '#B5E58C')
    piece.fill(common(arch, ellipse(300, 540, 420, 120)), ['#9BDD74', '#55B450'])
    piece.fill(blurred(ellipse(width / 2, 512, 130, 20), 6), '#12463A', 0.3)
    for code, x, y, size in (('2601', 100, 130, 110), ('2601', 366, 200, 84), ('1f337', 46, 486, 76), ('1f33c', 398, 508, 54)):
        piece.icon(code, x, y, size, shade=0)
    piece.fill(minus(arch, moved(arch, -3, 9)), '#2A5A7A', 0.18)
    return piece


def flash():
    picture = Image.new('RGBA', (240, 420))
    paint.fill(picture, blurred(polygon([(130, -20), (220, -20), (110, 440), (20, 440)]), 10), '#ffffff', 0.8)
    return picture


def no_picture():
    """Stands in for a level's picture that has yet to arrive."""
    picture = paint.gradient(400, 320, ['#C4ECE2', '#8FD2C6']).convert('RGBA')
    book = icons.icon('1f4d6', 170)
    paint.stamp(picture, book, 200 - book.width // 2, 160 - book.height // 2)
    return picture
