"""Furniture of level pictures, indoors: walls, floors, windows, shelves, cupboards, tables."""
import math

import numpy as np
from PIL import Image, ImageDraw

from . import paint
from .icons import icon
from .paint import mix, planks
from .shapes import blurred, ellipse, minus, moved, polygon, rounded, star, union


# ---- walls and floors
def wallpaper(place, bottom, colours, ink, motif='clover', step=(84, 52), top=0):
    """A wall with a small printed pattern: 'clover', 'star', 'dot' or 'stripe'."""
    place.backdrop(colours, top, bottom)
    if motif == 'stripe':
        for x in range(0, place.width, step[0]):
            place.fill(rounded(x, top, step[0] / 2, bottom - top, 0, margin=0), ink, 0.5)
        return
    leaf = star(0, 0, 9) if motif == 'star' else ellipse(0, 0, 5)
    for row in range(int((bottom - top) / step[1]) + 1):
        for column in range(int(place.width / step[0]) + 2):
            x, y = column * step[0] + (step[0] / 2 if row % 2 else 0), top + row * step[1] + 30
            if y > bottom - 12:
                continue
            if motif == 'clover':
                for dx, dy in ((-7, 0), (7, 0), (0, -7), (0, 7)):
                    place.fill(moved(leaf, x + dx, y + dy), ink, 0.34)
            else:
                place.fill(moved(leaf, x, y), ink, 0.5)


def wall_tiles(place, top, bottom, colour='#bfe6dc', tile=(78, 66)):
    """Glazed tiles behind a counter, with a wooden strip above them."""
    place.fill(rounded(-10, top, place.width + 20, bottom - top, 0, margin=0), mix(colour, '#ffffff', 0.3))
    for row in range(math.ceil((bottom - top) / tile[1])):
        for column in range(place.width // tile[0] + 2):
            x, y = column * tile[0] - (tile[0] // 2 if row % 2 else 0), top + row * tile[1]
            tone = mix('#f6fffa', colour, place.chance.uniform(0, 0.75))
            height = min(tile[1] - 6, bottom - y - 6)
            if height < 12:
                continue
            place.fill(rounded(x + 3, y + 3, tile[0] - 6, height, 9), [mix(tone, '#ffffff', 0.45), tone])
            place.fill(rounded(x + tile[0] / 2, y + 9, tile[0] * 0.36, 5, 2.5), '#ffffff', 0.79)
    place.fill(rounded(-10, top - 14, place.width + 20, 20, 6), ['#ffd9a0', '#d99a5c'])
    place.fill(rounded(0, top + 6, place.width, 16, 0), '#3d6a72', 0.16)


def chequered_floor(place, top, light='#fff0d2', dark='#f8c998', tile=50, rows=8):
    """Square tiles that run towards the viewer."""
    texture = Image.new('RGB', (tile * 32, rows * 100))
    draw = ImageDraw.Draw(texture)
    for row in range(rows):
        for column in range(32):
            tone = mix((light, dark)[(row + column) % 2], '#c9784a', place.chance.uniform(0, 0.12))
            x, y = column * tile, row * 100
            draw.rectangle([x, y, x + tile, y + 100], fill=tone)
            draw.rectangle([x, y, x + tile, y + 4], fill=mix(tone, '#8a4a2a', 0.35))
            draw.rectangle([x, y, x + 2, y + 100], fill=mix(tone, '#8a4a2a', 0.3))
    _floor(place, top, texture)


def wooden_floor(place, top, wood='#e9b27a', boards=26):
    """Boards that run towards the viewer."""
    _floor(place, top, planks(1600, 500, wood, boards, upright=True, seed=5))


def _floor(place, top, texture):
    width, height = place.width, place.height - top
    spread = height * 1.6
    picture, x, y = paint.warped(texture, [(-width * 0.08, top), (width * 1.08, top), (width * 1.08 + spread, place.height + 6),
                                           (-width * 0.08 - spread, place.height + 6)])
    place.lay(picture, x, y)
    place.fill(blurred(rounded(-40, top - 4, width + 80, 26, 0), 12), place.shadow_colour, 0.45)


def skirting(place, y, height=30, colours=('#ffffff', '#d5dfe8')):
    """The board along the foot of a wall; y is its lower edge."""
    place.clay(rounded(-10, y - height, place.width + 20, height, 4), list(colours), depth=4, blur=4)


# ---- windows
def window(place, view, x, y, frame=('#fffaf0', '#e6cda8'), bars=(1, 1)):
    """A window with a view: a smaller place, whose things can be found through the glass. (x, y) is its upper left corner."""
    width, height = view.width, view.height
    casing = rounded(x - 26, y - 26, width + 52, height + 52, 34)
    place.shadow(casing, -12, 14, 12, 0.35)
    place.clay(casing, list(frame), depth=8, blur=7)
    pane = rounded(x, y, width, height, 18, margin=0)
    place.insert(view, pane)
    place.fill(minus(pane, moved(pane, -6, 10)), '#6a5a8a', 0.3)
    upright, across = bars
    strips = [rounded(x + width * (k + 1) / (upright + 1) - 8, y, 16, height, 4) for k in range(upright)]
    strips += [rounded(x, y + height * (k + 1) / (across + 1) - 8, width, 16, 4) for k in range(across)]
    for strip in strips:
        place.shadow(strip, -5, 6, 4, 0.25)
        place.clay(strip, [frame[0], mix(frame[1], '#ffffff', 0.2)], depth=4, blur=4)


def sill(place, x, y, width, colours=('#fffaf0', '#e2c69c')):
    """A ledge to stand things on; y is its upper edge, x its middle."""
    board = rounded(x - width / 2, y, width, 26, 10)
    place.shadow(board, -6, 14, 8, 0.4)
    place.clay(board, list(colours), depth=4, blur=4)


def curtains(place, x0, x1, top, bottom, colour='#ff8b6e', light='#fff3df', width=170, pelmet=True):
    """A curtain drawn to each side, under a scalloped pelmet."""
    for left, right, side in ((x0, x0 + width, -1), (x1 - width, x1, 1)):
        _curtain(place, left, right, top, bottom, side, colour)
    if not pelmet:
        return
    count = 11
    step, panels = (x1 - x0 + 36) / count, []
    for k in range(count):
        left = x0 - 18 + k * step
        panels.append((union(rounded(left, top - 14, step, 52, 0, margin=0), ellipse(left + step / 2, top + 38, step / 2, 26)),
                       (colour, light)[k % 2]))
    whole = union(*(panel for panel, _ in panels))
    place.shadow(whole, -4, 12, 7, 0.38)
    for panel, tone in panels:
        place.fill(panel, [mix(tone, '#ffffff', 0.2), mix(tone, '#b02f55', 0.14)])
    place.shade(whole, depth=6, blur=6, dim=0.25, lit=0.3)
    rod(place, x0 - 32, x1 + 32, top - 26)


def _curtain(place, left, right, top, bottom, side, colour):
    width, height = right - left, bottom - top
    outline = [(left, top), (right, top), (right, top + height * 0.25), (left + width * 0.70, top + height * 0.55),
               (left + width * 0.48, bottom), (left, bottom)]
    if side > 0:
        outline = [(left + right - px, py) for px, py in outline]
    drape(place, polygon(outline), colour, folds=6)


def drape(place, shape, colour, folds, light='#ffffff'):
    """Hanging cloth with upright folds."""
    wave = 0.5 + 0.5 * np.cos(np.linspace(0, folds, shape.image.width) * 2 * math.pi)[None, :, None]
    tones = np.array(mix(colour, '#b02f55', 0.35)) * (1 - wave) + np.array(mix(colour, light, 0.35)) * wave
    place.shadow(shape, -10, 10, 9, 0.35)
    place.fill(shape, Image.fromarray(np.repeat(tones.astype(np.uint8), 2, 0)).resize(shape.size))
    place.shade(shape, lit=0.2, dim=0.3, depth=8, blur=8)


def rod(place, x0, x1, y, colours=('#ffd48a', '#c9803e')):
    place.clay(rounded(x0, y, x1 - x0, 20, 10), list(colours))
    for x in (x0, x1):
        place.clay(ellipse(x, y + 10, 17), ['#ffe3a6', '#d98f3e'])


def panes_of_light(place, x, y, width, height, lean=-0.55, colour='#fff0b8', alpha=0.22):
    """Four panes of window light on a floor or a wall."""
    panes = []
    for column in (0, 1):
        for row in (0, 1):
            left, top = x + column * width * 0.53 + row * height * 0.53 * lean, y + row * height * 0.53
            panes.append(polygon([(left, top), (left + width * 0.47, top),
                                  (left + width * 0.47 + height * 0.47 * lean, top + height * 0.47),
                                  (left + height * 0.47 * lean, top + height * 0.47)]))
    paint.fill(place.image, blurred(union(*panes), 9), colour, alpha)


# ---- on the wall
def wall_shelf(place, x, y, width, wood=('#f3bd80', '#b9713f')):
    """A board on two brackets; things stand on it at y + 3. x is its middle."""
    for bracket in (x - width / 2 + 34, x + width / 2 - 46):
        place.clay(polygon([(bracket, y + 10), (bracket + 14, y + 10), (bracket + 14, y + 54), (bracket, y + 30)]),
                   ['#c98950', '#8f552f'])
    plank = rounded(x - width / 2, y, width, 22, 8)
    place.shadow(plank, -10, 20, 9, 0.38)
    place.clay(plank, list(wood), depth=4, blur=4)


def rail(place, x0, x1, y):
    """A thin brass rail for hooks."""
    bar = rounded(x0, y, x1 - x0, 9, 4)
    place.shadow(bar, -5, 8, 4, 0.35)
    place.clay(bar, ['#ffe0a0', '#b98238'])


def hang_up(place, name, x, y, size, turn=0, cord=22, **options):
    """A thing on a hook at (x, y): its top hangs `cord` below. The cord reaches to where the thing begins in its middle."""
    picture = icon(name, size, turn)
    middle = picture.getchannel('A').crop((picture.width // 2, 0, picture.width // 2 + 1, picture.height))
    top = middle.point(lambda alpha: 255 if alpha > 200 else 0).getbbox()
    place.string([(x, y), (x, y + cord + 4 + (top[1] if top else 0))], 6, '#b98238')
    place.put(name, x, y + cord + picture.height, size, 'hang', turn=turn, now=True, **options)


def paper(place, x, y, width, height, name=None, turn=0, colours=('#fffdf4', '#f3e6cc'), tape='#ffd36a', thing=None):
    """A sheet taped to a wall, with a drawing on it. `thing` is its name when levels may ask for it."""
    sheet = Image.new('RGBA', (width + 20, height + 20), (0, 0, 0, 0))
    paint.fill(sheet, rounded(10, 10, width, height, 6), list(colours))
    if name:
        drawing = icon(name, min(width, height) * 0.78)
        paint.stamp(sheet, drawing, 10 + (width - drawing.width) / 2, 10 + (height - drawing.height) / 2)
    if tape:
        paint.fill(sheet, rounded(10 + width / 2 - 16, 4, 32, 14, 3), tape)
    sheet = sheet.rotate(turn, expand=True, resample=Image.BICUBIC)
    left, top = round(x - sheet.width / 2), round(y - sheet.height / 2)
    place.shadow(paint.silhouette(sheet, left, top), -5, 7, 5, 0.4)
    place.lay(sheet, left, top, thing)


def frame(place, x, y, width, height, wood=('#ffd48a', '#c98540'), inside=('#fffaf0', '#ffeccb')):
    """An empty picture frame or notice board; returns the mask of its inside. x, y is its middle."""
    outer = rounded(x - width / 2, y - height / 2, width, height, 16)
    place.shadow(outer, -10, 14, 10, 0.35)
    place.clay(outer, list(wood), depth=6, blur=6)
    inner = rounded(x - width / 2 + 18, y - height / 2 + 18, width - 36, height - 36, 8)
    place.fill(inner, list(inside))
    place.fill(minus(inner, moved(inner, -5, 7)), '#5a2a20', 0.3)
    return inner


# ---- cupboards and tables
def cupboard_door(place, x, y, width, height, colours=('#6cc9b4', '#38988f'), knob='right'):
    """A panelled door or drawer front, (x, y) its upper left corner; the knob is 'left', 'right', 'middle' or None."""
    light, dark = colours
    deep = mix(dark, '#10203a', 0.6)
    door = rounded(x, y, width, height, 16)
    place.shadow(door, -3, 4, 4, 0.35, deep)
    place.clay(door, [mix(light, '#ffffff', 0.08), dark], depth=6, blur=6, lit=0.35, dim=0.3)
    panel = rounded(x + 20, y + 20, width - 40, height - 40, 12)
    place.fill(panel, [mix(dark, deep, 0.12), mix(light, dark, 0.4)])
    place.fill(minus(panel, moved(panel, -3, 5)), deep, 0.4)
    place.fill(minus(panel, moved(panel, 3, -4)), mix(light, '#ffffff', 0.75), 0.35)
    if knob:
        kx = {'left': x + 12, 'right': x + width - 12, 'middle': x + width / 2}[knob]
        handle(place, kx, y + height * (0.5 if knob == 'middle' else 0.38), deep)


def handle(place, x, y, shade='#123a44', radius=11):
    disc = ellipse(x, y, radius)
    place.shadow(disc, -3, 5, 3, 0.45, shade)
    place.clay(disc, ['#ffe59a', '#d9912e'])


def niche(place, x, y, width, height, colours=('#4a2622', '#8a5540'), shelves=()):
    """The dark inside of an open cupboard, with boards at the given heights. (x, y) is its upper left corner."""
    inside = rounded(x, y, width, height, 12)
    place.fill(inside, list(colours))
    place.fill(minus(inside, moved(inside, -12, 16)), '#240c14', 0.45)
    for height_of_board in shelves:
        plank = rounded(x - 2, height_of_board, width + 4, 18, 4)
        place.shadow(plank, 0, 12, 8, 0.5, '#2c1018')
        place.clay(plank, ['#ffd49a', '#c07a46'], depth=3, blur=3)


def table(place, x, y, width, top, legs, wood='#bd6d3c', runner=None, lean=0.1):
    """A table seen from above: y is the near edge of its top, `top` how deep the top looks, `legs` how long they are.

    `runner` is a texture for a cloth laid across its middle.
    """
    left, right, inset = x - width / 2, x + width / 2, width * lean
    dark = mix(wood, '#3a1408', 0.35)
    place.fill(blurred(ellipse(x - 10, y + legs - 6, width * 0.5, 36), 18), place.shadow_colour, 0.5)
    for leg in (left + 60, right - 104):
        place.clay(rounded(leg, y + 20, 44, legs - 20, 10), [mix(wood, '#3a1408', 0.15), dark])
    place.clay(rounded(left + 36, y + 6, width - 72, 52, 10), [mix(wood, '#3a1408', 0.2), dark])
    surface, px, py = paint.warped(planks(1000, 400, wood, 5, seed=6),
                                   [(left + inset, y - top), (right - inset, y - top), (right, y), (left, y)])
    shape = paint.silhouette(surface, px, py)
    place.shadow(shape, -10, 12, 9, 0.35)
    place.lay(surface, px, py)
    edge = rounded(left - 10, y - 8, width + 20, 34, 14)
    place.shadow(edge, 0, 10, 7, 0.45)
    place.clay(edge, [mix(wood, '#ffd9a0', 0.3), mix(wood, '#5a2408', 0.2)], depth=5, blur=5, lit=0.5)
    if runner:
        half = width * 0.19
        laid, px, py = paint.warped(runner, [(x - half * 0.86, y - top), (x + half * 0.86, y - top), (x + half, y),
                                             (x - half, y)])
        place.lay(laid, px, py)
        fall = polygon([(x - half, y), (x + half, y), (x + half + 4, y + 80), (x - half - 4, y + 80)])
        colour = runner.getpixel((runner.width // 2, 3))
        place.fill(fall, [colour, mix(colour, '#5a0a20', 0.25)])
        fringe = int(half * 2 / 20)
        for k in range(fringe):
            place.fill(rounded(x - half - 2 + k * 20, y + 76, 9, 18, 4), '#ffd76a')


def garland(place, name, x, y, count, step, size, turn=24):
    """Things tied to a cord, one below the other, the way garlic is kept; only the lowest may be asked for."""
    place.string([(x, y), (x, y + count * step + 8)], 5, '#8a5230')
    for k in range(count):
        side = 1 if k % 2 else -1
        place.put(name, x + 10 * side, y + 18 + (k + 1) * step + size * 0.3, size, 'hang', turn=side * turn, extra=k < count - 1,
                  now=True)


def rug(place, x, y, width, height, colours=('#ff9a7a', '#fff0d8', '#7ac8d8')):
    """A round woven rug; y is its middle."""
    outer = ellipse(x, y, width / 2, height / 2)
    place.shadow(outer, -6, 8, 7, 0.35)
    place.fill(moved(outer, 0, 6), mix(colours[0], '#5a2030', 0.5))
    for k in range(6):
        share = 1 - k / 6
        place.fill(ellipse(x, y, width / 2 * share, height / 2 * share), colours[k % len(colours)])
    place.shade(outer, lit=0.2, dim=0.15, depth=8, blur=12)
