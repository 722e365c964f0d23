"""Makes spot-the-difference levels of a place (an `EditablePlace`), and proves that they are fair.

    level = Twins('g3-00-006', '野餐垫上', (380, 1280, 1200), gone='gift', other='apple=orange', colour='teapot=150',
                  mirrored='dog', turned='kite=40', shifted='ant=60,0')
    save_differences(out, park, [level])     # levels of the list
    pack_differences(out, park, level)       # a story's: it lists it itself. Returns the picture, for its card

A level is a part of the picture, and for each difference a patch that the game lays over one of its two copies.
"""
import io
import json
from typing import NamedTuple

import numpy as np
from PIL import Image, ImageChops, ImageFilter

import cards
from output import encoded, jpeg

SHAPE = 0.64            # height by width
SHOWN_WIDTH = 1370      # canvas units, at the smallest zoom
LEAST_AREA = 150        # canvas units: what a finger can hit
FROM_SIDE = 100         # canvas units: nearer to the phone's edge a thumb hardly gets
FAINT = 5               # shades: a shadow's last trace, which is left as it was
SMALL_PHONE = 0.5       # pixels a canvas unit
PLAIN = 40              # shades of difference that the eye can't miss once it looks there,
LEAST_PLAIN = 150       # ... in so many pixels of a small phone


class Twins(NamedTuple):
    name: str
    title: str
    part: tuple         # left, top and width in the place
    # Things by their names in the place, and what becomes of them:
    gone: str = ''
    other: str = ''     # "apple=orange"
    colour: str = ''    # "teapot=150": degrees round the colour wheel
    mirrored: str = ''
    turned: str = ''    # "kite=40": degrees, counter-clockwise
    shifted: str = ''   # "ant=60,-20": pixels right and down


class Difference(NamedTuple):
    thing: str
    box: tuple          # in the level's picture
    shape: Image.Image  # what changes within the box


def save_differences(out, place, levels):
    for level in levels:
        cards.offer(out, 3, level.name, level.title, pack_differences(out, place, level))


def pack_differences(out, place, level):
    left, top, width = level.part
    part = (left, top, left + width, top + round(width * SHAPE))
    changed, found = place.image.copy(), []
    for thing, change in changes(place, level):
        patch, box = place.redone(thing, **change)
        shape = _changed_shape(place.image.crop(box), patch)
        changed.paste(patch, box, shape)
        found.append(_area(thing, shape, (box[0] - left, box[1] - top), LEAST_AREA * width / SHOWN_WIDTH))
    picture, twin = place.finished.crop(part), place.light(changed).crop(part)

    files = {'background.jpg': jpeg(picture, 92, subsampling=0)}
    for number, difference in enumerate(found, 1):
        patch = twin.crop(difference.box)
        patch.putalpha(difference.shape)
        files[f'{number}.png'] = encoded(Image.composite(patch, Image.new('RGBA', patch.size), _any(difference.shape)), 'PNG')
    faults = [*_misplaced(picture.size, found), *_unfair(files, found)]
    if faults:
        raise ValueError(f'{level.name}: ' + '; '.join(faults))
    files[f'{level.name}.json'] = _layer_file(picture.size, found)
    out.package(level.name, {f'{level.name}/{name}': data for name, data in files.items()})
    return picture


def changes(place, level):
    """Each thing that differs, with the arguments for `redone`."""
    def pairs(words):
        return [word.split('=') for word in words.split()]
    for thing in level.gone.split():
        yield thing, {'gone': True}
    for thing, other in pairs(level.other):
        yield thing, {'name': other}
    for thing, degrees in pairs(level.colour):
        yield thing, {'retouch': lambda picture, degrees=int(degrees): recoloured(picture, degrees)}
    for thing in level.mirrored.split():
        yield thing, {'flip': not place.putting(thing).get('flip')}
    for thing, degrees in pairs(level.turned):
        yield thing, {'turn': place.putting(thing).get('turn', 0) + int(degrees)}
    for thing, way in pairs(level.shifted):
        right, down = map(int, way.split(','))
        yield thing, {'x': place.putting(thing)['x'] + right, 'y': place.putting(thing)['y'] + down}


def recoloured(picture, degrees):
    """Nearly as bright as before: a red that merely turns green would glare."""
    hue, saturation, value = picture.convert('RGB').convert('HSV').split()
    hue = hue.point(lambda h: (h + degrees * 256 // 360) % 256)
    result = Image.merge('HSV', (hue, saturation, value)).convert('RGB')
    before, after = (np.asarray(image.convert('L'), np.float32)[:, :, None] + 1 for image in (picture, result))
    result = Image.fromarray((np.asarray(result) * np.minimum(before / after, 1) ** 0.55).astype(np.uint8))
    result.putalpha(picture.getchannel('A'))
    return result


# ---- areas
def _distance(one, other):
    return np.asarray(ImageChops.difference(one, other)).max(2)


def _any(shape):
    return shape.point(lambda alpha: 255 if alpha else 0)


def _changed_shape(before, after):
    """Opaque wherever the eye could tell, and fading out around it."""
    changed = Image.fromarray((_distance(before, after) > FAINT).astype(np.uint8) * 255)
    return changed.filter(ImageFilter.MaxFilter(7)).filter(ImageFilter.BoxBlur(2))


def _area(thing, shape, corner, least):
    if not shape.getbbox():
        raise ValueError(f'{thing} looks as before')
    left, top, right, bottom = shape.getbbox()
    wider, higher = (max(0, round((least - length) / 2)) for length in (right - left, bottom - top))
    box = (left - wider, top - higher, right + wider, bottom + higher)
    return Difference(thing, tuple(edge + corner[i % 2] for i, edge in enumerate(box)), shape.crop(box))


def _layer_file(size, found):
    boxes = {'background': (0, 0, *size)} | {str(number): each.box for number, each in enumerate(found, 1)}
    layers = {name: {name: {'x': (left + right) / 2, 'y': size[1] - (top + bottom) / 2, 'width': right - left,
                            'height': bottom - top}} for name, (left, top, right, bottom) in boxes.items()}
    return json.dumps({'skins': {'default': layers}}, separators=(',', ':')).encode()


# ---- proofs
def _misplaced(size, found):
    if not 5 <= len(found) <= 10:
        yield f'{len(found)} differences instead of 5 to 10'
    for i, one in enumerate(found):
        left, top, right, bottom = one.box
        if min(left, top) < 0 or right > size[0] or bottom > size[1]:
            yield f'{one.thing} reaches out of the picture'
        middle = (left + right) / 2
        if min(middle, size[0] - middle) < FROM_SIDE * size[0] / SHOWN_WIDTH:
            yield f'{one.thing} lies too close to a side'
        for other in found[:i]:
            if left < other.box[2] and other.box[0] < right and top < other.box[3] and other.box[1] < bottom:
                yield f'{one.thing} and {other.thing} take each other\'s taps'


def _unfair(files, found):
    """Lays the two copies together from the very files that the game gets, and compares them."""
    plain = Image.open(io.BytesIO(files['background.jpg'])).convert('RGB')
    patched = plain.copy()
    for number, difference in enumerate(found, 1):
        patch = Image.open(io.BytesIO(files[f'{number}.png']))
        patched.paste(patch, difference.box[:2], patch)

    elsewhere = Image.fromarray(_distance(plain, patched))
    for difference in found:
        elsewhere.paste(0, difference.box)
    if elsewhere.getbbox():
        yield f'the copies differ at {elsewhere.getbbox()} too'

    scale = SHOWN_WIDTH * SMALL_PHONE / plain.width
    small = [copy.resize((round(plain.width * scale), round(plain.height * scale)), Image.BOX) for copy in (plain, patched)]
    seen = Image.fromarray(_distance(*small) >= PLAIN)
    for difference in found:
        pixels = int(np.asarray(seen.crop([round(edge * scale) for edge in difference.box])).sum())
        if pixels < LEAST_PLAIN:
            yield f'{difference.thing} changes only {pixels} pixels of a small phone'
