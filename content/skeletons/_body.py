"""What the three friends share: joints, limbs, and the garments that differ in cut and colour."""
import pathlib

from art.shapes import common, union
from outfits import _pictures as wardrobe
from skeletons import _moods as moods
from skeletons._figure import Drawing, Figure, blob, box, disc, mirrored, strand
from skeletons._headwear import GOLD

FLEECE = ['#FFFFFF', '#F0DDD2']
TORSO = mirrored([(43, 160), (64, 112), (69, 57), (37, 36)])
SKIRT = mirrored([(40, 160), (60, 112), (88, 44), (46, 33)])
SIDES = {'left': -1, 'right': 1}  # as the player sees them


def friend(out, name, outfits, straw_hat, face, ear, ears_at, tail, tail_behind, tail_at, eyes, mouths):
    """Puts a figure together, back to front. `face` and `ear` are drawn again as they look from behind."""
    figure = Figure(name)
    joints(figure, tail_at, ears_at)
    figure.slot('tail', 'tail', tail=tail)
    limbs(figure, outfits)
    # The chin's shadow lies on clothes; the trim is what only the front shows.
    figure.slot('clothes', 'body', **pieces(outfits, 'clothes', lambda worn: worn.clothes().shadow(disc(0, 168, 66, 20), -4, 10, 10, 0.42)))
    figure.slot('trim', 'body', **pieces(outfits, 'trim', lambda worn: worn.trim().shadow(disc(0, 176, 66, 16), -4, 8, 8, 0.40)))
    figure.slot('tail_behind', 'tail', none=None, tail_behind=tail_behind)
    for side, sign in SIDES.items():
        figure.slot(f'ear_{side}', f'ear_{side}', **{f'ear_{side}': ear(sign), f'ear_{side}_behind': ear(sign, behind=True)})
    figure.slot('head', 'head', head=face(), head_behind=face(behind=True))
    figure.slot('eyes', 'head', **eyes)
    figure.slot('mouth', 'head', **mouths)
    figure.slot('hair', 'head', **pieces(outfits, 'hair', lambda worn: worn.hair()))
    with_hats = {outfit: worn for outfit, worn in outfits.items() if worn.hat}
    figure.slot('hat', 'head', none=None, **pieces(with_hats, 'hat', lambda worn: worn.hat()), straw_hat=straw_hat())
    moods.add_to(figure)
    for outfit in outfits:
        slots = [f'{part}_{side}' for side in SIDES for part in ('hand', 'sleeve', 'leg', 'shoe')] + ['clothes', 'trim', 'hair']
        figure.skin(outfit, **{slot: f'{outfit}_{slot}' for slot in slots}, hat=f'{outfit}_hat' if outfit in with_hats else None)
    figure.save(out, pathlib.Path(__file__).with_name('friends.moves').read_text())
    wardrobe.serve(out, figure)


def pieces(outfits, slot, draw):
    return {f'{outfit}_{slot}': draw(worn) for outfit, worn in outfits.items()}


def joints(figure, tail, ears):
    figure.bone('root', 0, 0)
    figure.bone('body', 0, 50, 'root')
    figure.bone('head', 0, 160, 'body')
    figure.bone('tail', *tail, 'body')
    for side, sign in SIDES.items():
        figure.bone(f'ear_{side}', sign * ears[0], ears[1], 'head')
        figure.bone(f'arm_{side}', sign * 48, 134, 'body')
        figure.bone(f'hand_{side}', sign * 67, 107, f'arm_{side}')
        figure.bone(f'leg_{side}', sign * 30, 66, 'root')


def limbs(figure, outfits):
    """Behind the body: hands that a sleeve covers at the top, legs that stand in shoes."""
    for first, second in (('hand', 'sleeve'), ('leg', 'shoe')):
        for side in SIDES:
            for part in (first, second):
                bone = {'sleeve': 'arm', 'shoe': 'leg'}.get(part, part)
                figure.slot(f'{part}_{side}', f'{bone}_{side}', **pieces(outfits, f'{part}_{side}', lambda worn: getattr(worn, part)(side)))


class Outfit:
    """Colours from top to bottom for each part; `shoe`, `clothes`, `trim`, `hair` and `hat` draw what is special."""

    def __init__(self, fur, sleeve, shoe, clothes, trim, hair, leg=None, cuff=None, hat=None):
        self.fur, self.sleeves, self.shoes, self.legs, self.cuff = fur, sleeve, shoe, leg or fur, cuff
        self.clothes, self.trim, self.hair, self.hat = clothes, trim, hair, hat

    def hand(self, side):
        sign = SIDES[side]
        arm = strand([(sign * 64, 113), (sign * 71, 96), (sign * 75, 80)], 34)
        return Drawing().clay(arm, self.fur).shadow(disc(sign * 66, 110, 24), blur=5, alpha=0.4)

    def sleeve(self, side):
        sign = SIDES[side]
        arm = strand([(sign * 46, 134), (sign * 58, 121), (sign * 68, 104)], 43)
        drawing = Drawing().clay(arm, self.sleeves)
        if self.cuff:
            drawing.clay(common(arm, strand([(sign * 44, 89), (sign * 86, 113)], 10)), self.cuff, depth=2, blur=2)
        return drawing

    def leg(self, side):
        return Drawing().clay(box(SIDES[side] * 30, 40, 46, 62, 20), self.legs).shadow(box(SIDES[side] * 30, 66, 60, 24, 8), blur=7, alpha=0.5)

    def shoe(self, side):
        return self.shoes(SIDES[side] * 32)


# ---- shoes: each gives the routine that draws one around its x
def foot(x):
    return blob([(x - 30, 13), (x - 21, 27), (x, 31), (x + 21, 27), (x + 30, 13), (x + 23, 1), (x, 0), (x - 23, 1)])


def sneakers(colours, sole=FLEECE):
    def draw(x):
        drawing = Drawing().clay(foot(x), colours).clay(below(foot(x), 8), sole, depth=2, blur=2)
        for y in (16, 23):
            drawing.clay(box(x, y, 18, 3.6, 1.8), sole, depth=1, blur=1)
        return drawing
    return draw


def boots(colours):
    def draw(x):
        drawing = Drawing().clay(union(foot(x), box(x * 0.96, 27, 48, 30, 8)), colours).clay(below(foot(x), 6), ['#6A4430', '#4A2C20'], depth=1, blur=1)
        for dx in (-19, 19, -7, 7):
            drawing.clay(disc(x * 0.96 + dx, 33, 9), FLEECE)
        return drawing.clay(disc(x, 16, 4.5), FLEECE)
    return draw


def slippers(colours, bobble):
    def draw(x):
        drawing = Drawing().clay(foot(x), colours).clay(below(foot(x), 6), FLEECE, depth=1, blur=1)
        drawing.fill(common(foot(x), strand([(x - 27, 22), (x - 14, 14), (x, 19), (x + 14, 14), (x + 27, 22)], 3)), bobble[0])
        return drawing.shadow(disc(x, 22, 8)).clay(disc(x, 22, 8), bobble)
    return draw


# ---- cuts
def below(shape, height):
    return common(shape, box(0, height - 100, 300, 200, 3))


def above(shape, height):
    return common(shape, box(0, height + 100, 300, 200, 3))


def jacket():
    """For the New Year: red silk with a golden hem."""
    torso = blob(TORSO)
    drawing = Drawing().clay(torso, ['#FF7A5C', '#DC2F36'])
    drawing.clay(below(torso, 58), ['#A3243A', '#7C1A34'], depth=4, blur=5)
    drawing.clay(common(torso, box(0, 60, 160, 9, 2)), GOLD, depth=2, blur=2)
    return drawing


def knots():
    """Golden knots down the front, and a white fur collar."""
    drawing = Drawing()
    for y in (132, 110, 88):
        drawing.shadow(box(0, y, 34, 7, 3)).clay(box(0, y, 34, 7, 3.5), GOLD, depth=2, blur=2)
        drawing.clay(disc(0, y, 6.5), GOLD)
    for x, y in ((-40, 160), (-27, 154), (-13, 150), (0, 149), (13, 150), (27, 154), (40, 160)):
        drawing.clay(disc(x, y, 12), ['#ffffff', '#F0DDE2'])
    return drawing


def pullover(colours, band, trousers):
    """Warm wool with a band of snow stars."""
    def draw():
        torso = blob(TORSO)
        drawing = Drawing().clay(torso, colours).fill(common(torso, box(0, 94, 160, 20, 0)), band, 0.9)
        for x in range(-56, 57, 16):
            drawing.fill(common(torso, disc(x, 94, 3.4)), colours[1])
        return drawing.clay(below(torso, 57), trousers, depth=4, blur=5)
    return draw


def scarf(colours):
    def draw():
        drawing = Drawing().clay(blob([(14, 158), (34, 154), (42, 104), (20, 100)]), colours)
        for x in (23, 30, 37):
            drawing.clay(strand([(x, 104), (x + 1, 96)], 5), colours)
        drawing.shadow(box(0, 160, 100, 27, 13), blur=5).clay(box(0, 161, 98, 28, 14), colours)
        return drawing
    return draw
