"""The house from outside in each style: walls with an opening for every room, roofs, terrace, porch."""
from typing import Callable, NamedTuple

from PIL import ImageEnhance

from art import paint, props, rooms
from art.paint import glow, mix, planks
from art.shapes import blurred, common, ellipse, line, minus, moved, polygon, rounded, union

from ._map import CORAL, CREAM, GOLD, HATCH, ROOM, ROOMS, STEPS, TEAL, WOOD, Layer

SLICES = {'floor_2': (640, 1690), 'floor_1': (1690, 2570), 'floor_3': (2570, 3270), 'floor_roof': (3270, 4160)}
TOWER, BILLBOARD, STAND = (-470, 3530), (240, 3850), (160, 660)
WHITE, NAVY = ['#FFFFFF', '#DCE8F4'], ['#5CB4F0', '#2468B8']
BISCUIT, BERRY = ['#E0A060', '#B06A34'], ['#FF9AC0', '#EE4F86']
SWEETS = (['#FF8A9A', '#E8344F'], ['#9BE87A', '#3FA845'], ['#FFE27A', '#F5A31E'], ['#C4A0FF', '#8452D9'])


class Style(NamedTuple):
    walls: list
    trim: list     # ledges and frames
    tiles: tuple   # their lightest and darkest
    accent: list   # awning, hatch, bench
    stones: tuple  # of the porch: lightest, darkest, mortar
    deck: str
    tower: Callable
    ornaments: Callable


def tiles(house, style, top, bottom, half_top, half_bottom):
    """A skirt of two rows of round tiles, the lower row first."""
    step, deep = (top - bottom) / 2, mix(style.tiles[1], '#2A0A20', 0.5)
    whole = polygon(house.path([(-half_top, top), (half_top, top), (half_bottom - 14, bottom + 20), (14 - half_bottom, bottom + 20)]))
    house.shadow(whole, -4, 30, 12, 0.4)
    house.fill(whole, mix(style.tiles[1], deep, 0.3))
    for k in (1, 0):
        half, count = half_top + (half_bottom - half_top) * (k + 1) / 2, 15 + k
        width = 2 * half / count
        for n in range(count):
            x, y = -half + (n + 0.5) * width, top - (k + 1) * step
            tile = common(house.box(x - width / 2, y, x + width / 2, y + step * 2.4, width / 2), house.box(x - 99, y - 9, x + 99, top))
            tone = mix(*style.tiles, house.chance.random())
            house.shadow(tile, -2, 7, 5, 0.35, deep)
            house.clay(tile, [mix(tone, '#FFFFFF', 0.12), tone], depth=6, blur=6, dim=0.25)


def awning(house, style, top):
    step = 1340 / 15
    panels = [union(house.box(x, top - 30, x + step, top), house.disc(x + step / 2, top - 28, step / 2, 30))
              for x in (-670 + k * step for k in range(15))]
    house.shadow(union(*panels), -4, 14, 9, 0.35)
    for k, panel in enumerate(panels):
        house.clay(panel, (style.accent, style.trim)[k % 2], depth=5, blur=5, dim=0.2)
    house.solid(house.box(-680, top - 8, 680, top + 20, 14), style.trim, 5, 4)


# ---- towers; the owl keeps watch in each
def owl_window(house, x, y, frame):
    house.solid(ellipse(x, y, 66), frame, 5, 5)
    house.clay(ellipse(x, y, 52), ['#7CCBF4', '#E4F8F4'], dim=0.2)
    house.put('owl', x, y + 46, 84, 'air', now=True)


def turret(house, x, foot, walls=CREAM, roof=(CORAL, CORAL)):
    house.solid(rounded(x - 125, foot - 330, 250, 300, 14), walls, 12)
    owl_window(house, x, foot - 210, WOOD if walls is CREAM else WHITE)
    for dx, dy in ((-84, 80), (-56, 112), (78, 120), (40, 84)):
        house.clay(rounded(x + dx - 28, foot - dy - 14, 56, 28, 9), [mix(tone, '#C9803E', 0.25) for tone in walls], depth=3, blur=3, dim=0.2)
    house.string([(x, foot - 590), (x, foot - 500)], 8, '#C9853E')
    house.clay(polygon([(x, foot - 590), (x + 84, foot - 566), (x, foot - 542)]), TEAL)
    for k in reversed(range(4)):
        half, y, count = 44 + k * 38, foot - 470 + k * 48, 2 + k
        cone = polygon([(x - half + 40, y - 56), (x + half - 40, y - 56), (x + half, y), (x - half, y)])
        scallops = (ellipse(x - half + (n + 0.5) * 2 * half / count, y, half / count, 22) for n in range(count))
        house.solid(union(cone, *scallops), roof[k % 2], 7, 7)
    house.clay(ellipse(x, foot - 526, 16), GOLD)


def cream_turret(house, x, foot):
    turret(house, x, foot, BISCUIT, (BERRY, WHITE))
    house.put('strawberry', x, foot - 500, 76, 'air', now=True)


def lighthouse(house, x, foot):
    shaft = polygon([(x - 84, foot - 390), (x + 84, foot - 390), (x + 128, foot - 30), (x - 128, foot - 30)])
    house.shadow(shaft, -7, 10, 8, 0.32)
    house.fill(shaft, paint.stripes(60, 500, ('#F4584A', '#FFFDF6'), 5, upright=False))
    house.shade(shaft, depth=22, blur=18)
    owl_window(house, x, foot - 210, GOLD)
    glow(house.image, x, foot - 450, 84, 34, '#FFF3A0', 0.8)
    house.clay(rounded(x - 60, foot - 500, 120, 104, 10), ['#FFFDE0', '#FFD45E'], dim=0.12)
    for dx in (-60, -20, 20, 60):
        house.string([(x + dx, foot - 498), (x + dx, foot - 400)], 8, NAVY[1])
    house.solid(rounded(x - 112, foot - 408, 224, 30, 12), NAVY, 4, 6)
    house.solid(common(ellipse(x, foot - 492, 84, 76), rounded(x - 90, foot - 580, 180, 90, 0)), NAVY, 8, 5)
    house.clay(ellipse(x, foot - 578, 15), GOLD)


def terrace(house, style):
    at = house.point
    style.tower(house, *at(*TOWER))
    for x in (BILLBOARD[0] - 200, BILLBOARD[0] + 200):
        house.solid(house.box(x - 15, 3560, x + 15, BILLBOARD[1], 8), WOOD, 5)
    props.fence(house, *at(130, 3572), 940, 110, 19)
    house.lay(*paint.warped(planks(1200, 200, style.deck, 20, upright=True, seed=3),
                            house.path([(-610, 3580), (610, 3580), (650, 3420), (-650, 3420)])))
    house.fill(blurred(house.box(-606, 3564, 606, 3582), 7), '#4A2030', 0.3)
    house.solid(house.disc(*HATCH, 96, 31), style.trim, 4, 4)
    house.clay(house.disc(*HATCH, 80, 23), style.accent, depth=4, blur=4)
    rooms.handle(house, *at(HATCH[0] + 44, HATCH[1]), radius=9)
    props.bunting(house, *at(-365, 3820), *at(-40, 3860), 46, 5, 56)
    props.bench(house, *at(110, 3510), 250, style.accent[0], mix(style.accent[1], '#10203A', 0.2))


def porch(house, style):
    base = house.box(-660, 680, 660, 880, 16)
    house.shadow(base, -16, 8, 11, 0.45, '#12463A')
    house.fill(base, style.stones[2])
    for course in range(3):
        for x in range(-660 - course % 2 * 60, 650, 120):
            tone = mix(*style.stones[:2], house.chance.random())
            stone = house.box(max(-658, x + 3), 684 + course * 60, min(658, x + 117), 738 + course * 60, 16)
            house.clay(stone, [mix(tone, '#FFFFFF', 0.2), tone], depth=5, blur=5, dim=0.22)
    house.solid(house.box(-680, 862, 680, 902, 16), style.trim, 6)
    for k in range(5):
        x, half, top = STEPS[0], 100 + k * 8, 902 - k * 48
        house.solid(house.box(x - half, top - 52, x + half, top, 14), ['#E9A868', '#C27A42'], 4, 5)
        house.clay(house.box(x - half - 4, top - 20, x + half + 4, top, 10), ['#FFE6B8', '#F3BD80'], depth=3, blur=3)
    for x, width, fruit in ((-560, 220, '#FF8468'), (-220, 170, '#FFF3DC'), (-10, 140, '#FF9AB8'), (312, 100, '#FFD45E')):
        props.bush(house, *house.point(x, 672), width, fruit=fruit)
    x, y = STAND  # a stool for the backpack
    for side in (-1, 1):
        house.clay(house.box(x + side * 69 - 11, y, x + side * 69 + 11, y + 26, 7), WOOD)
    house.solid(house.box(x - 95, y + 18, x + 95, y + 84, 20), style.accent, 9, 6)


# ---- what makes a style its own
def on_the_terrace(house, *things):
    with house.floor('#B9713F'):
        for name, x, y, size in things:
            house.set(name, x, y, size, 'stand')


def vines_and_lanterns(house):
    on_the_terrace(house, ('pot_plant', 330, 3530, 110), ('telescope', 500, 3470, 200), ('pot_plant', -560, 3470, 130))
    for side in (-1, 1):
        rooms.hang_up(house, 'lantern', *house.point(side * 668, 2420), 120, cord=30)
    for side, top in ((-1, 1560), (1, 3230)):
        for k in range(9):
            house.set('herb', side * 626 + (k % 2 - 0.5) * 22, top - k * 52, 74, 'hang', turn=k % 2 * 80 - 10)
        for k in range(4):
            house.set('blossom', side * 626 + (0.5 - k % 2) * 26, top - k * 120, 40, 'hang')


def ropes_and_shells(house):
    props.parasol(house, *house.point(540, 3480), 230, ('#3F9BE8', '#FFFFFF'))
    on_the_terrace(house, ('sailing_boat', 350, 3480, 140), ('crab', -520, 3450, 96))
    for side, top, things in ((-1, 1590, ('shell', 'tropical_fish', 'shell')), (1, 2400, ('anchor', 'shell', 'puffer')),
                              (-1, 3260, ('shell', 'fish', 'coral'))):
        house.string(house.path([(side * 634, top), (side * 634, top - 420)]), 7, '#D9B278')
        for k, name in enumerate(things):
            house.set(name, side * 634, top - 170 - k * 140, 88, 'hang', turn=(k % 2 - 0.5) * 30)
    for x, y in ((636, 1240), (-636, 2020), (636, 2900), (-400, 720)):
        house.set('lifebelt', x, y, 124, 'hang')


def icing_and_sweets(house):
    on_the_terrace(house, ('cupcake', 340, 3500, 120), ('lollipop', 540, 3470, 210), ('doughnut', -540, 3450, 110))
    for middle in ROOMS.values():
        for side in (-1, 1):
            cane = house.box(side * 626 - 24, middle - 370, side * 626 + 24, middle + 330, 20)
            house.solid(cane, WHITE, 6, 5)
            for y in range(middle - 370, middle + 330, 78):
                band = line(house.path([(side * 626 - 40, y), (side * 626 + 40, y + 50)]), 30)
                house.fill(common(cane, band), '#F0405A')
            house.shade(cane, depth=9, blur=8)
    for top, half in ((3404, 672), (2540, 664), (880, 672)):
        drips = [house.box(x - 21, top - house.chance.uniform(34, 78), x + 21, top, 21) for x in range(-half + 28, half - 20, 46)
                 if top > 900 or abs(x - STEPS[0]) > 120]
        house.solid(union(*drips), WHITE, 6, 5, dim=0.2)
        for k, x in enumerate(range(-half + 50, half, 104)):
            house.solid(house.disc(x, top + 4, 19), SWEETS[k % 4], 5, 3)
    for name, x, y in (('cookie', -400, 716), ('candy', -668, 2290), ('candy', 668, 2290)):
        house.set(name, x, y, 92, 'hang')


STYLES = {
    'coral': Style(['#FFFBF0', '#FBE8C8'], CREAM, ('#FF8B68', '#F2603F'), TEAL, ('#FBE6CC', '#E6BE9A', '#C9A488'), '#F0B97E',
                   turret, vines_and_lanterns),
    'seaside': Style(['#F4FCFF', '#CFEAF8'], WHITE, ('#5CC0F4', '#2F86D8'), NAVY, ('#FFFFFF', '#B8DCEE', '#86A9C4'), '#F2DDB8',
                     lighthouse, ropes_and_shells),
    'gingerbread': Style(BISCUIT, WHITE, ('#96552F', '#6B3520'), BERRY, ('#F0BC78', '#CF8A48', '#FFF6EA'), '#D9965A',
                         cream_turret, icing_and_sweets),
}


def draw(name):
    style, house = STYLES[name], Layer(640, 4160, 1440)
    walls = house.box(-640, 860, 640, 3340, 20)
    openings = [rounded(*house.point(-ROOM[0] / 2 + 2, middle + ROOM[1] / 2 - 2), ROOM[0] - 4, ROOM[1] - 4, 22) for middle in ROOMS.values()]
    house.shadow(walls, -20, 16, 20, 0.3, '#1D4A6A')
    house.clay(walls, style.walls, depth=12, blur=10, dark='#8A4A50')
    house.image.putalpha(minus(paint.silhouette(house.image), union(*openings)).image)
    for opening in openings:
        house.fill(common(blurred(minus(opening, moved(opening, -14, 20)), 6), opening), '#4A2030', 0.3)
    awning(house, style, 1664)
    tiles(house, style, 2540, 2412, 650, 696)
    house.solid(house.box(-672, 2528, 672, 2562, 16), style.trim, 5, 6)
    terrace(house, style)
    tiles(house, style, 3404, 3280, 660, 704)
    house.solid(house.box(-680, 3392, 680, 3426, 16), style.trim, 5, 6)
    porch(house, style)
    style.ornaments(house)
    house.image = ImageEnhance.Color(house.image).enhance(1.04)
    return house
