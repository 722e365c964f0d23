"""What makes a story level kind to a finger: scenery that answers, and a sign on what is pulled."""
from art.shapes import grown, line, union
from story import *
from story.solution import on_screen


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
