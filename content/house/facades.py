"""The house in each style, cut into the four slices that a theme replaces, and its billboard."""
import io

from house import _billboards, _facades
from house._map import theme_picture


def build(out):
    bundle = {}
    for style in _facades.STYLES:
        house = _facades.draw(style)
        for name, (bottom, top) in _facades.SLICES.items():
            theme_picture(out, f'{name}_{style}', house.image.crop((0, house.row(top), house.width, house.row(bottom))))

        path = f'dengpai/{style}/{style}_SkeletonData'
        text, pictures = _billboards.skeleton(style)
        out.write(f'builtin/{path}.skeleton', text)
        bundle[f'resources/{path}.skeleton'] = text.encode()
        for name, image in pictures.items():
            out.sprite(f'{path}/{name}', image)
            image.save(data := io.BytesIO(), 'PNG')
            bundle[f'resources/{path}/{name}.png'] = data.getvalue()
    out.bundle('dengpai', bundle)  # later styles join these on the server
