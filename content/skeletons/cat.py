"""The cat: cheerful, in blue overalls, never without the bell."""
from art.shapes import line, polygon, union
from skeletons import _body as body, _heads as heads, _headwear as headwear
from skeletons._figure import FINE, Drawing, blob, box, disc, pixels, strand

FUR = ['#FFC83F', '#F79A1E']
HEAD = heads.Head('1f63a', middle=111.7, chin=202, height=156)
FEATURES = ((80, 111, 13, 19), (144, 111, 13, 19), (112, 131, 16, 14), (112, 163, 50, 30), (36, 26, 46, 50), (188, 26, 46, 50),
            (8, 151, 46, 36), (216, 151, 46, 36))
INSIDE = (112, 118, 84, 66)  # all that is not the edge


def build(out):
    outfits = {
        'everyday': body.Outfit(FUR, ['#5FC3EE', '#2B84CF'], body.sneakers(['#FF8468', '#E2473C']), overalls, bib, headwear.tuft(291, ['#FFB02E', '#F58A1C'])),
        'festive': body.Outfit(FUR, ['#FF7A5C', '#DC2F36'], body.slippers(['#4A3148', '#241626'], body.GOLD), body.jacket, body.knots,
                               headwear.lucky_bow(-62, 266), leg=['#A3243A', '#7C1A34'], cuff=body.GOLD, hat=headwear.silk_cap(286)),
        'winter': body.Outfit(FUR, ['#FFF6E4', '#EBD3AE'], body.boots(['#C97B4A', '#8E4A28']), body.pullover(['#FFF6E4', '#EBD3AE'], '#F4603F', ['#5B87C9', '#365A9C']),
                              body.scarf(['#FF8468', '#E2473C']), headwear.snow_bow(-62, 266, ['#86DCF6', '#2B84CF']), leg=['#5B87C9', '#365A9C'],
                              hat=headwear.woolly_hat(0, 283, ['#FFF6E4', '#EBD3AE'], ['#FF8468', '#E2473C'])),
    }
    tail = Drawing().clay(strand([(-40, 54), (-88, 52), (-116, 88), (-104, 132)], 26, taper=0.8), FUR)
    behind = Drawing().clay(strand([(0, 54), (-44, 42), (-80, 62), (-86, 108)], 26, taper=0.8), FUR)
    mouths = heads.mouths(HEAD, 148)
    mouths['mouth_smile'] = mouths['mouth_open']  # too cheerful to close it
    body.friend(out, 'cat', outfits, headwear.straw_hat(286, ['#5FC3EE', '#2B84CF'], 1.22), face, ear, (64, 282), tail, behind, (-44, 54), heads.eyes(HEAD, 79.7, 111), mouths)


def face(behind=False):
    drawing = Drawing()
    x, y = HEAD.at(111.7, 121)
    HEAD.skin(drawing, box(x, y, 191 * HEAD.scale, 162 * HEAD.scale, 30), (*FEATURES, INSIDE) if behind else FEATURES)
    if not behind:
        heads.nose(drawing, HEAD, 131, 21, ['#FF4FB0', '#F0148C'])
        heads.whiskers(drawing, HEAD, ['#FF8A3C', '#E8502A'], [(36, 142), (4, 127)], [(36, 160), (4, 175)])
    return drawing


def ear(sign, behind=False):
    """Shaped like the icon's, but reaching down behind the head, so that it can twitch."""
    def points(*places):
        return pixels([(sign * x, y) for x, y in HEAD.points(*places)])
    outer, inner = points((200, 80), (199, 9), (150, 50)), points((192, 62), (191, 28), (166, 50))
    drawing = Drawing().clay(union(polygon(outer), line([*outer, outer[0]], 13 * FINE)), ['#FFC83A', '#FFAA22'], dim=0.2)
    return drawing if behind else drawing.clay(union(polygon(inner), line([*inner, inner[0]], 5 * FINE)), ['#F79A2A', '#F08A2C'], lit=0.1, dim=0.2)


def overalls():
    torso = blob(body.TORSO)
    drawing = Drawing().clay(torso, ['#5FC3EE', '#2B84CF']).clay(body.below(torso, 107), ['#3F7FD0', '#2A55A6'])
    for sign in (-1, 1):
        drawing.clay(strand([(sign * 28, 112), (sign * 30, 134), (sign * 43, 162)], 11), ['#3F7FD0', '#2A55A6'])
    return drawing


def bib():
    drawing = Drawing().clay(box(0, 116, 69, 48, 11), ['#3F7FD0', '#2F62B4'])
    for sign in (-1, 1):
        drawing.clay(disc(sign * 25, 130, 6), body.GOLD)
    drawing.clay(box(0, 76, 40, 30, 9), ['#5B97E4', '#3768BC'])
    drawing.shadow(box(0, 163, 94, 26, 13)).clay(box(0, 163, 94, 26, 13), ['#FF8468', '#E2473C'])
    drawing.shadow(disc(0, 148, 14)).clay(disc(0, 148, 14), ['#FFE27A', '#E8981E'])
    return drawing.fill(box(0, 147, 16, 4, 2), '#8A4A12').fill(disc(0, 141, 3), '#8A4A12')
