"""The files of a story level: its template, and a picture for each state of each thing."""
import json

from levels import CARD
from output import compact, jpeg
from PIL import Image

from . import layers
from .layers import ABOVE, HEIGHT, WIDTH, Layer
from .script import DRAG, Element


def files(level):
    """File name -> bytes; and the picture as the level opens, without the friends."""
    level.place.settle()
    background = Layer(level.place.image, 0, 0).in_light(level.light).image
    above = Layer(level.above, 0, -ABOVE).in_light(level.light).image if level.above else layers.strip_above(background)
    # The game tells the kind of a picture by its first bytes.
    made = {f'{name}.png': jpeg(image.convert('RGB'), 90) for name, image in (('background', background), ('above-0', above))}
    opening = background.convert('RGBA')
    for thing in back_to_front(level):
        pictures = dict(thing.pictures)
        for state, layer in ({None: thing.layer, **thing.states} if thing.layer else {}).items():
            lit = layer.in_light(level.light)
            pictures[thing.picture_name(state)] = lit.image if lit.box == thing.frame else lit.framed(thing.frame)
            if state is None and is_seen_at_first(thing):
                opening.alpha_composite(lit.framed((0, 0, WIDTH, HEIGHT)) if min(lit.box) < 0 else lit.framed(lit.box),
                                        (0, 0) if min(lit.box) < 0 else lit.box[:2])
        made.update({f'{name}.png': compact(image) for name, image in pictures.items()})
    return {'PuzzleTemplate.json': json.dumps(template(level), separators=(',', ':')).encode(), **made}, opening.convert('RGB')


def card(opening, left, top, width):
    return jpeg(opening.resize(CARD, Image.LANCZOS, box=(left, top, left + width, top + width * CARD[1] / CARD[0])), 88)


def is_seen_at_first(thing):
    return thing.keys['show'] and (not thing.inside or is_seen_at_first(thing.inside))


def has_holder(level, thing):
    """A holder keeps a thing's place in the drawing order, so that its place in the file is free: that orders the bar,
    and outside puzzles it says which of two overlapping things a tap meant."""
    ordered = thing in level.finds or level.kind != 1 and thing.is_touched and not thing.stands_alone
    return bool(ordered or thing.carriers)


def back_to_front(level):
    """A dragged thing rises only within its holder, so that one lies in front of the others."""
    def rank(thing):
        return int(thing.in_front) or int(thing.keys['interactType'] == DRAG and has_holder(level, thing))

    def with_contents(parent):
        for thing in sorted((thing for thing in level.things if thing.inside is parent), key=rank):
            yield thing
            yield from with_contents(thing)
    return list(with_contents(None))


def entries_of(level, thing):
    """(Name in the file, entry) of its holder and carriers from the outside in, and last of itself."""
    left, top, right, bottom = thing.frame
    x, y = thing.pivot or thing.middle
    shape = {'width': right - left, 'height': bottom - top, 'pivot': f'{(x - left) / (right - left):.4f},{(bottom - y) / (bottom - top):.4f}'}
    holder = [Element(f'{thing.name}-holder', show=True, canRecord=False)] if has_holder(level, thing) else []
    parent, frame = thing.inside, thing.inside.frame if thing.inside else (0, 0, WIDTH, HEIGHT)
    for element in [*holder, *thing.carriers, thing]:
        name = f'child_{parent.name}_collect_{element.name}' if parent else element.name
        yield name, {'x': x - frame[0], 'y': frame[3] - y, **shape, **element.entry()}
        parent, frame = element, thing.frame


def template(level):
    things = back_to_front(level)
    entries = {thing: list(entries_of(level, thing)) for thing in things}
    touched = [thing for thing in reversed(things) if thing.is_touched and thing not in level.finds and has_holder(level, thing)]
    first = [entries[thing].pop() for thing in level.finds + touched]
    above = Element('above-0', show=True, canRecord=False).entry()
    helpers = [(helper.name, {'x': 0, 'y': 0, 'width': 0, 'height': 0, **helper.entry()}) for helper in level.script.helpers]
    layers_ = [('background', {'width': WIDTH, 'height': HEIGHT, 'show': True}), *first,
               ('above-0', {'x': WIDTH / 2, 'y': HEIGHT + ABOVE / 2 - 2, 'width': WIDTH, 'height': ABOVE, **above}),
               *(entry for thing in things for entry in entries[thing]), *helpers]
    return {'hintCount': len(level.finds), 'tipsCount': len(level.tips), 'tipFinds': ','.join(level.tips.values()),
            'skins': {'default': {name: {name: entry} for name, entry in layers_}}}
