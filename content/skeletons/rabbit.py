"""The rabbit: gentle, in a dotted dress, with ears that tell how she feels."""
from skeletons import _body as body, _heads as heads, _headwear as headwear
from skeletons._figure import Drawing, blob, disc, strand

FUR = ['#F7F4FF', '#CDC4E8']
DOTS = [(-30, 104), (27, 98), (0, 72), (-46, 76), (46, 74), (-22, 52), (26, 50)]
HEAD = heads.Head('1f430', middle=111.7, chin=223, height=156, scale=0.76)
FEATURES = ((88, 132, 12, 18), (135.5, 132, 12, 18), (112, 156, 17, 14), (112, 184, 50, 26), (73, 40, 28, 46), (150, 40, 28, 46),
            (26, 168, 56, 40), (198, 168, 56, 40))
INSIDE = (112, 146, 82, 66)  # all that is not the edge


def build(out):
    outfits = {
        'everyday': body.Outfit(FUR, ['#FF9FB8', '#EE5F8A'], body.sneakers(['#FF8B8B', '#D4455A']),
                                dress(['#FF9FB8', '#EE5F8A'], '#FFF3F6', ['#FFF6F8', '#FFD0DD']), ruff, headwear.clip(-48, 254, body.GOLD)),
        'festive': body.Outfit(FUR, ['#FF7A5C', '#DC2F36'], body.slippers(body.GOLD, headwear.RED), dress(['#FF7A5C', '#DC2F36'], '#FFD968', body.GOLD),
                               body.knots, headwear.lucky_bow(-60, 244), cuff=body.GOLD, hat=headwear.wreath(274)),
        'winter': body.Outfit(FUR, ['#8FE0D0', '#35A094'], body.boots(['#B9A6F2', '#7B6BC4']), body.pullover(['#8FE0D0', '#35A094'], '#FFF6E4', ['#7B6BC4', '#55459C']),
                              body.scarf(['#FFDB5E', '#F09A25']), headwear.snow_bow(-56, 248, ['#B9A6F2', '#7B6BC4']), leg=['#7B6BC4', '#55459C'],
                              hat=headwear.woolly_hat(0, 270, ['#FFF6E4', '#EBD3AE'], ['#FFDB5E', '#F09A25'], 0.62)),
    }
    tail, behind = Drawing().clay(disc(-62, 44, 17), FUR), Drawing().clay(disc(0, 62, 20), FUR)
    body.friend(out, 'rabbit', outfits, headwear.straw_hat(270, ['#FF9FB8', '#EE5F8A'], 0.82), face, ear, (29, 272), tail, behind, (-50, 50), heads.eyes(HEAD, 88, 132), heads.mouths(HEAD, 172, 66))


def face(behind=False):
    drawing = Drawing()
    outline = [(112, 64), (152, 70), (186, 98), (206, 143), (201, 184), (170, 212), (112, 223), (54, 212), (23, 184), (18, 143), (38, 98), (72, 70)]
    HEAD.skin(drawing, blob(HEAD.points(*outline)), (*FEATURES, INSIDE) if behind else FEATURES)
    if not behind:
        heads.nose(drawing, HEAD, 157, 24, ['#FF5A9A', '#E8256E'])
        heads.whiskers(drawing, HEAD, ['#CFC9DE', '#A79FC2'], [(62, 156), (4, 156)], [(60, 173), (7, 188)])
    return drawing


def ear(sign, behind=False):
    x, y = HEAD.at(150, 40)
    drawing = Drawing().clay(strand([(sign * x, y + 18), (sign * x, y - 40)], 33), ['#F4F2FA', '#CFC8E2'])
    return drawing if behind else drawing.clay(strand([(sign * x, y + 16), (sign * x, y - 40)], 16), ['#FFC0B4', '#FF9C94'], lit=0.2, dim=0.2)


def dress(colours, dots, hem):
    def draw():
        drawing = Drawing().clay(blob(body.SKIRT), colours)
        for x, y in DOTS:
            drawing.fill(disc(x, y, 6), dots, 0.9)
        for k in range(9):
            drawing.clay(disc(-80 + 20 * k, 39 - 6 * (1 - abs(k - 4) / 4), 12), hem)
        return drawing
    return draw


def ruff():
    drawing = Drawing()
    for x, y in ((-38, 160), (-24, 154), (-8, 151), (8, 151), (24, 154), (38, 160)):
        drawing.clay(disc(x, y, 12), ['#ffffff', '#F3DDEA'])
    return drawing
