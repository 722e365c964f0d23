"""A place that can show afterwards how it would look had one thing been put down otherwise.

    park = EditablePlace(shadow='#12463A')
    ...
    patch, box = park.redone('cake', name='pie')

Composing takes seconds, so it is done once: the place keeps what lay under each thing and every stroke that came
later, and paints only that corner again.
"""
import functools
from typing import NamedTuple

import numpy as np
from PIL import Image

from .place import Place

FARTHEST_MOVE = 110


class Putting(NamedTuple):
    how: dict           # the arguments of `put`
    floor: str
    box: tuple          # holds the thing with its shadows, also when it is changed or moved a little
    under: Image.Image  # the box before the thing came
    later: int          # the first stroke after it


class EditablePlace(Place):
    def __init__(self, *arguments, **options):
        super().__init__(*arguments, **options)
        self._puttings = {}  # name -> all of that name
        self._strokes = []   # (method of Place, its arguments, its options)

    def put(self, name, x, y, size, how='stand', depth=None, now=False, **look):
        floor, arguments = self._floor, dict(look, name=name, x=x, y=y, size=size, how=how)

        def lay():
            box = tuple(map(round, (x - 1.2 * size - FARTHEST_MOVE, y - 1.4 * size - FARTHEST_MOVE,
                                    x + 0.8 * size + FARTHEST_MOVE, y + 0.2 * size + FARTHEST_MOVE)))
            under = self.image.crop(box)
            with self.floor(floor):
                Place.put(self, now=True, **arguments)
            self._puttings.setdefault(name, []).append(Putting(arguments, floor, box, under, len(self._strokes)))
        if now:
            lay()
        else:
            self.at(y if depth is None else depth, lay)

    def _kept(method):
        def stroke(self, *arguments, **options):
            self._strokes.append((method, arguments, options))
            method(self, *arguments, **options)
        return stroke

    lay, fill, clay, shade, shadow = map(_kept, (Place.lay, Place.fill, Place.clay, Place.shade, Place.shadow))

    @functools.cached_property
    def finished(self):
        """The whole picture in its last light."""
        return self.light(self.image)

    def putting(self, name):
        """How the only thing of that name was put down: name, x, y, size, how, and what else `put` was told."""
        found = self._puttings.get(name, [])
        if len(found) != 1:
            raise ValueError(f'there is not just one {name}')
        return found[0].how

    def redone(self, thing, gone=False, retouch=None, **changes):
        """The picture around a thing, before its last light, and where that lies. `changes` are arguments of `put`;
        `retouch` is given the thing's picture and returns another."""
        before = self.putting(thing)
        putting = self._puttings[thing][0]
        same = self._replayed(putting, before, None)
        other = self._replayed(putting, None if gone else before | changes, retouch)
        # Light and weather are painted straight onto the picture: what they added is added again.
        shown = np.asarray(self.image.crop(putting.box), np.int16)
        return Image.fromarray(np.clip(shown + other - same, 0, 255).astype(np.uint8)), putting.box

    def _replayed(self, putting, how, retouch):
        copy = _Retouching(self.shadow_colour, width=self.width, height=self.height)
        copy.image.paste(putting.under, putting.box)
        if how:
            copy.retouch = retouch
            with copy.floor(putting.floor):
                copy.put(now=True, **how)
        for method, arguments, options in self._strokes[putting.later:]:
            if _reaches(method, arguments, putting.box):
                method(copy, *arguments, **options)
        return np.asarray(copy.image.crop(putting.box), np.int16)


class _Retouching(Place):
    retouch = None

    def lay(self, picture, *arguments):
        super().lay(self.retouch(picture) if self.retouch else picture, *arguments)


def _reaches(method, arguments, box):
    image, x, y = arguments[:3] if method is Place.lay else arguments[0]
    spread = 0
    if method is Place.shadow:
        dx, dy, blur = arguments[1:4]
        spread = max(abs(dx), abs(dy)) + 3 * blur
    return (x - spread < box[2] and y - spread < box[3]
            and x + image.width + spread > box[0] and y + image.height + spread > box[1])
