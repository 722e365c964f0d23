"""The house in each style, cut into the four slices that a theme replaces, its billboard and its card."""
import io

from art import paint
from house import _billboards, _catalogue, _facades, _pieces
from house._map import ROOMS, theme_card, theme_picture

SUITS = {'coral': _pieces.SUNNY, 'seaside': _pieces.MINT, 'gingerbread': _pieces.STARRY}


def card(house, style):
    """Terrace and studio."""
    picture, sign = paint.gradient(house.width, 1740, ['#6CC4F4', '#C4ECF8']), _billboards.still(style)
    above = 90  # of sky
    for image, middle in ((_catalogue.furnished('room3', SUITS[style]), (0, ROOMS['room3'])), (house.image, (0, 2400)),
                          (sign, _facades.BILLBOARD)):
        x, y = house.point(*middle)
        paint.stamp(picture, image, x - image.width / 2, above + y - image.height / 2)
    return picture.crop((0, 0, house.width, 1640))


def build(out):
    bundle = {}
    for style in _facades.STYLES:
        house = _facades.draw(style)
        for name, (bottom, top) in _facades.SLICES.items():
            theme_picture(out, f'{name}_{style}', house.image.crop((0, house.row(top), house.width, house.row(bottom))))
        theme_card(out, f'style_{style}', card(house, style))

        path = f'dengpai/{style}/{style}_SkeletonData'
        text, pictures = _billboards.skeleton(style)
        out.write(f'builtin/{path}.skeleton', text)
        bundle[f'resources/{path}.skeleton'] = text.encode()
        for name, image in pictures.items():
            out.sprite(f'{path}/{name}', image)
            image.save(data := io.BytesIO(), 'PNG')
            bundle[f'resources/{path}/{name}.png'] = data.getvalue()
    out.bundle('dengpai', bundle)  # later styles join these on the server
