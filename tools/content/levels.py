"""Cuts a finished picture into find-items levels.

A level is one picture and a choice of things to find in it. It becomes a package of the layer file, the picture, the
names and one cut-out per target; a card for the level list; and an entry of the level catalogue.
"""
import io
import json
from typing import NamedTuple

import numpy as np
from PIL import Image, ImageFilter

from art import icons

CARD = (620, 496)
VISIBLE = 0.92      # of a target, at least: in the game it lies on top of the picture, whole
REACH = 75          # a tap this near to a target's middle is a find, however small the target
COLLECTION = 'G1'


class Level(NamedTuple):
    name: str
    card: tuple     # left, top and width of the part that the level list shows, five wide to four high
    targets: str    # names of things, "2=kite" where the layer must be called otherwise than the thing


def save(out, place, levels):
    picture = place.light(place.image)
    jpeg = encoded(picture, 'JPEG', quality=90, subsampling=0)
    for level in levels:
        targets = targets_of(place, level)
        whole = place.light(place.uncovered(targets.values()))
        package = {f'{level.name}/{level.name}.json': layer_file(place, targets), f'{level.name}/background.jpg': jpeg}
        names = [f'{layer} {icons.things()[thing.name][1]}' for layer, thing in targets.items()]
        package[f'{level.name}/names.txt'] = '\n'.join(names).encode()
        for layer, thing in targets.items():
            package[f'{level.name}/{layer}.png'] = encoded(cut(whole, thing), 'PNG', optimize=True)
        out.package(level.name, package)
        out.entry(COLLECTION, 'Local', {'name': level.name, 'isLocalTemp': 'local', 'businessType': 0, 'type': 2})
        _save_card(out, picture, level)


def targets_of(place, level):
    """Layer name -> thing. Complains about targets that a player could not find fairly."""
    by_name, targets, faults = {}, {}, []
    for thing in place.things:
        by_name.setdefault(thing.name, []).append(thing)
    for word in level.targets.split():
        layer, _, name = word.rpartition('=')
        found = by_name.get(name, [])
        if len(found) != 1 or name in place.scenery:
            faults.append(f'there is not just one {name}')
            continue
        if found[0].visible < VISIBLE:
            faults.append(f'only {found[0].visible:.0%} of {name} can be seen')
        targets[layer or name] = found[0]
    chosen = list(targets.values())
    for i, one in enumerate(chosen):
        for other in chosen[:i]:
            gap = max(abs(a - b) for a, b in zip(one.middle, other.middle))
            if gap < max(REACH, 0.75 * max(one.size, other.size)):
                faults.append(f'{one.name} and {other.name} take each other\'s taps')
    if faults:
        raise ValueError(f'{level.name}: ' + '; '.join(faults))
    return targets


def layer_file(place, targets):
    """Where the layers lie: middles, measured from the lower left corner."""
    layers = {'background': (place.width / 2, place.height / 2, place.width, place.height)}
    for layer, thing in targets.items():
        x, y = thing.middle
        layers[layer] = (x, place.height - y, *thing.alpha.size)
    rectangles = {name: {name: dict(zip(('x', 'y', 'width', 'height'), box))} for name, box in layers.items()}
    return json.dumps({'skins': {'default': rectangles}}, separators=(',', ':')).encode()


def cut(picture, thing):
    """The thing as the player sees it. Its soft edge takes the colour from inside, not from what lies behind."""
    width, height = thing.alpha.size
    colours = np.asarray(picture.crop((thing.x, thing.y, thing.x + width, thing.y + height)))
    solid = np.asarray(thing.alpha) > 247

    def spread(pixels):
        return np.asarray(Image.fromarray(pixels.astype(np.uint8)).filter(ImageFilter.GaussianBlur(2)), np.float32)
    weight = spread(solid * 255)[:, :, None] / 255
    inner = spread(colours * solid[:, :, None]) / np.maximum(weight, 0.01)
    colours = np.where(solid[:, :, None] | (weight < 0.05), colours, np.clip(inner, 0, 255))
    result = Image.fromarray(colours.astype(np.uint8))
    result.putalpha(thing.alpha)
    return result


def _save_card(out, picture, level):
    left, top, width = level.card
    height = width * CARD[1] / CARD[0]
    card = encoded(picture.resize(CARD, Image.LANCZOS, box=(left, top, left + width, top + height)), 'JPEG', quality=88)
    out.write(f'builtin/Game1Thumbnail/Bright/{level.name}.jpg', card)
    # The game asks for these names, and tells the kind of a picture by its first bytes.
    out.write(f'server/resource/iorbisk/thumbnail/light/{level.name}.png', card)
    out.write(f'server/resource/iorbisk/new_thumbnail/light/{level.name}-small.png', card)


def encoded(image, kind, **options):
    data = io.BytesIO()
    image.save(data, kind, **options)
    return data.getvalue()
