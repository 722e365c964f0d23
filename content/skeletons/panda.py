"""The panda: calm and kind, in a green pullover with a red scarf."""
from art.shapes import common
from skeletons import _body as body, _heads as heads, _headwear as headwear
from skeletons._figure import Drawing, blob, box, disc

FUR, BELLY = ['#7A68B4', '#4A3A80'], ['#F8F5FF', '#CFC5EA']
HEAD = heads.Head('1f43c', middle=112, chin=199, height=154, scale=0.82)
FEATURES = ((70, 97, 36, 42), (154, 97, 36, 42), (112, 123, 20, 16), (112, 150, 50, 26), (42, 28, 40, 40), (182, 28, 40, 40))
INSIDE = (112, 106, 94, 82)  # all that is not the edge


def build(out):
    outfits = {
        'everyday': body.Outfit(FUR, ['#8FDC6A', '#3FA552'], body.sneakers(['#FFCE4A', '#E58A1C']), striped, kerchief, headwear.tuft(308, ['#FBF8FF', '#DDD5F2'])),
        'festive': body.Outfit(FUR, ['#FF7A5C', '#DC2F36'], body.slippers(headwear.RED, body.GOLD), body.jacket, body.knots,
                               headwear.lucky_bow(-66, 276), leg=['#A3243A', '#7C1A34'], cuff=body.GOLD, hat=headwear.silk_cap(300, wings=True)),
        'winter': body.Outfit(FUR, ['#86DCF6', '#35A7E0'], body.boots(['#F4603F', '#B93A26']), body.pullover(['#86DCF6', '#35A7E0'], '#FFF6E4', ['#8A6A54', '#5E4436']),
                              body.scarf(['#FFF6E4', '#EBD3AE']), headwear.snow_bow(-66, 276, ['#8FE0D0', '#35A094']), leg=['#8A6A54', '#5E4436'],
                              hat=headwear.woolly_hat(0, 298, ['#FFF6E4', '#EBD3AE'], ['#86DCF6', '#35A7E0'])),
    }
    tail, behind = Drawing().clay(disc(-60, 42, 15), FUR), Drawing().clay(disc(0, 58, 18), FUR)
    eyes = heads.eyes(HEAD, 80, 92, 14, 25, lids=['#FBF8FF', '#DCD3F4'])
    body.friend(out, 'panda', outfits, headwear.straw_hat(300, ['#8FDC6A', '#3FA552']), face, ear, (54, 288), tail, behind, (-54, 48), eyes, heads.mouths(HEAD, 138, 70))


def face(behind=False):
    drawing = Drawing()
    outline = [(112, 9), (160, 18), (200, 52), (222, 108), (215, 158), (176, 190), (112, 199), (48, 190), (9, 158), (2, 108), (24, 52), (64, 18)]
    HEAD.skin(drawing, blob(HEAD.points(*outline)), (*FEATURES, INSIDE) if behind else FEATURES)
    if not behind:
        for patch in HEAD.both_sides((76, 64), (94, 78), (97, 104), (84, 126), (58, 128), (42, 112), (50, 82)):
            drawing.clay(blob(patch), ['#6F5FAE', '#54449A'], lit=0.25, dim=0.2)
        heads.nose(drawing, HEAD, 123, 27, heads.INK)
    return drawing


def ear(sign, behind=False):
    x, y = HEAD.at(182, 31)
    drawing = Drawing().clay(disc(sign * x, y, 27), ['#7566BA', '#4A3A86'])
    return drawing if behind else drawing.clay(disc(sign * (x + 1), y - 2, 15), ['#5A4A9A', '#4A3A86'], lit=0.1, dim=0.3)


def striped():
    torso = blob(body.TORSO)
    drawing = Drawing().clay(torso, BELLY)
    wool = body.above(torso, 80)
    return drawing.shadow(body.above(torso, 78), 0, 6, 4).clay(wool, ['#8FDC6A', '#3FA552']).fill(common(torso, box(0, 104, 160, 11, 0)), '#FFF2B0', 0.85)


def kerchief():
    drawing = Drawing().clay(blob([(-44, 162), (0, 166), (44, 162), (17, 133), (0, 120), (-17, 133)]), ['#FF8468', '#E2473C'])
    return drawing.shadow(box(0, 163, 94, 26, 13)).clay(box(0, 163, 94, 26, 13), ['#FF8468', '#E2473C'])
