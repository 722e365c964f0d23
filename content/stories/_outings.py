"""What the six levels of the three friends share: furniture, and small answers to a touch."""
from art.grounds import hill
from art.paint import mix, planks
from art.place import Place
from art.rooms import skirting
from art.shapes import ellipse, line, rounded, smooth
from story import *


def indoor_light(x, y, dusk=0.24):
    return {'sun': (x, y), 'warmth': 0.16, 'bloom': 0.16, 'reach': 0.3, 'dusk': dusk, 'dusk_colour': '#3a1a6a', 'dusk_from': 0.45,
            'dusk_to': 1.2}


def joke(level, name, x, y, size, noise, *steps, how='stand', **options):
    """An icon that hops at a tap, whereupon the steps happen."""
    thing = level.thing(name.replace('_', '-'), level.icon(name, x, y, size, how, **options))
    return thing.on_tap(sound(noise), hop(thing, (0, -40)), *steps)


def scenery(place, how, *things):
    """Each is (name, x, y, size); they are drawn at once, in this order."""
    for name, x, y, size in things:
        place.put(name, x, y, size, how, extra=True, now=True)


def cord(place, points, colours, width=13):
    thread = line(smooth(points, closed=False) if len(points) > 2 else points, width)
    place.shadow(thread, -6, 8, 5, 0.3)
    place.clay(thread, colours, depth=3, blur=2)


def wainscot(room, top, floor, colour):
    room.fill(rounded(-10, top, WIDTH + 20, floor - top, 0), planks(WIDTH + 20, floor - top, colour, 22, upright=True, seed=7))
    room.clay(rounded(-10, top - 20, WIDTH + 20, 34, 6), ['#fffaf0', '#d9c49c'], depth=5, blur=4)
    skirting(room, floor + 6, 44, ('#fffaf0', '#d9c49c'))


def cabinet(room, x, y, width, height, colour, top=('#fff3dc', '#e2b27c')):
    """A block of furniture with its foot at y; things stand on it at y - height."""
    body = rounded(x - width / 2, y - height + 10, width, height - 10, 22)
    room.shadow(ellipse(x - 30, y - 4, width * 0.56, 28), 0, 0, 12, 0.5)
    room.shadow(body, -14, 6, 14, 0.3)
    room.clay(body, [mix(colour, '#ffffff', 0.2), mix(colour, '#5a2a40', 0.2)], depth=12, blur=11)
    board = rounded(x - width / 2 - 22, y - height - 8, width + 44, 50, 18)
    room.shadow(board, 0, 12, 8, 0.4)
    room.clay(board, list(top), depth=6, blur=5)


def view(width, height, colours, lawn, in_the_sky, on_the_lawn):
    """What a window shows; things as for `scenery`."""
    outside = Place(shadow='#2f5a3a', seed=7, width=width, height=height)
    outside.backdrop(colours)
    scenery(outside, 'air', *in_the_sky)
    hill(outside, height * 0.72, 14, 0.4, 0.01, lawn)
    scenery(outside, 'stand', *on_the_lawn)
    return outside


def day_view(width, height, *on_the_lawn):
    clouds = ('cloud', width * 0.25, 170, 190), ('sun', width * 0.78, 190, 150)
    return view(width, height, ['#5fb8f0', '#c0e8f8', '#fff4d6'], ['#a9de78', '#78bf50'], clouds, on_the_lawn)


def night_view(width, height, *on_the_lawn):
    lights = ('crescent', width * 0.76, 220, 160), ('star', width * 0.18, 130, 56), ('star', width * 0.4, 240, 44)
    return view(width, height, ['#26307a', '#5a58b0', '#b08ac8'], ['#4f7f8a', '#35587a'], lights, on_the_lawn)
