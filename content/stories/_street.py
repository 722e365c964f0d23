"""What the levels of the busy street share."""
from art.shapes import ellipse, line, minus, rounded
from story import *

TEAL, CORAL, IRON = ['#6fd6c4', '#2a9490'], ['#ff9a78', '#e4553a'], ['#7b88ac', '#3c4766']


def scenery(place, *things, how='stand'):
    """Icons that are only there to be seen: (name, x, y, size), drawn in this order."""
    for name, x, y, size in things:
        place.put(name, x, y, size, how, extra=True, now=True)


def chestnut_heap(place, x, y, size=110):
    for dx, up, lean in ((-0.4, 0.55, 14), (0.4, 0.6, -18), (-0.8, 0, 20), (0.8, 0, -12), (0, -0.05, 4)):
        place.put('chestnut', x + dx * size, y - up * size, size, 'air', turn=lean, extra=True, now=True)


def chestnut_bag(place, x, y):
    """Sugar chestnuts as the stall sells them."""
    place.shadow(ellipse(x - 20, y - 4, 120, 20), 0, 0, 8, 0.45)
    chestnut_heap(place, x, y - 130, 84)
    place.clay(rounded(x - 112, y - 160, 224, 160, 22), ['#ffe6b4', '#dda560'], depth=10, blur=9)
    place.clay(rounded(x - 120, y - 166, 240, 44, 14), CORAL, depth=5, blur=4)
    scenery(place, ('chestnut', x, y - 20, 86), how='air')


def cooking_pot(place, x, y):
    """A wide pan with two ears; y is its foot."""
    place.shadow(ellipse(x - 20, y - 4, 210, 22), 0, 0, 9, 0.5)
    place.clay(line([(x - 262, y - 128), (x + 262, y - 128)], 36), IRON, depth=5, blur=4)
    place.clay(minus(rounded(x - 220, y - 260, 440, 260, 100), rounded(x - 240, y - 280, 480, 126, 0)), CORAL, depth=14, blur=12)
    place.clay(ellipse(x, y - 156, 222, 54), ['#fff3dc', '#e8bd84'], depth=5, blur=4)
    place.fill(ellipse(x, y - 156, 198, 40), ['#3a2438', '#7a5060'])


def chatter(level, name, x, y, size, noise, words):
    """An icon that hops and speaks when it is tapped."""
    thing = level.thing(name.replace('_', '-'), level.icon(name, x, y, size))
    return thing.on_tap(sound(noise), hop(thing, (0, -40)), say(thing, words))
