"""What makes a story level kind to a finger: roomy drops, scenery that answers, and a sign on what is pulled."""
from art.shapes import grown, line, union
from story import *
from story.solution import on_screen

HEADROOM = 230  # a dragged thing hangs 128 above the finger, and is often put down on top of its target


def widen_drops(level):
    """A drop counts whether the finger or the thing is on the target. Call it when all drops are made."""
    for thing in level.things:
        for number, (target, place) in enumerate(thing.drops):
            if place is not target:
                _raise_top(place, [later for _, later in thing.drops[number + 1:]])
    for place in {place for thing in level.things for target, place in thing.drops if place is target}:
        left, top, right, bottom = place.box
        place.box = left, top - HEADROOM, right, bottom + HEADROOM  # a swapped thing settles in its middle


def _raise_top(place, later):
    """The first drop that fits counts, so it must not grow into a later one."""
    left, top, right, bottom = place.box
    above = [min(other.box[3], top) for other in later if other.box[0] < right and left < other.box[2] and other.box[1] < top]
    place.box = left, max([top - HEADROOM, *above]), right, bottom


def lively(level, *scenery):
    """Each is (x, y, sound, icon): what is drawn in the place there answers a tap. Call it first, so that all else lies in front."""
    for x, y, noise, icon in scenery:
        level.spot(f'scenery-{x}-{y}', x, y, 270).on_tap(sound(noise), puff((x, y - 130), icon, 120))


def chevrons(place, x, y, downwards=True):
    way = 1 if downwards else -1
    marks = union(*(line([(x - 36, y + way * step), (x, y + way * (step + 30)), (x + 36, y + way * step)], 16) for step in (-36, 6)))
    place.fill(grown(marks, 7), '#ffffff')
    place.fill(marks, '#f4603f')


def pull_sign(level, x, y, downwards=True):
    """What is pulled can't answer a tap, so this shows the way. Hide it after the first pull."""
    return level.thing(f'sign-{x}-{y}', level.layer(chevrons, x, y, downwards), idle='bob')


def tap_middle(thing):
    """For the solution: `tap` makes do with any free corner, but a player aims at the middle."""
    return tap(thing)._replace(lines=[f'tap {on_screen(*thing.middle)}'])


def drag_finger_to(thing, target, x, y):
    """For the solution: the finger ends at (x, y), with the thing above it."""
    return drag(thing, target)._replace(lines=[f'drag Board/{thing.name} {on_screen(x, y)}'])
