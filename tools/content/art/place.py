"""A level picture in the making: things are put down by depth, each with its shadows, and stay countable.

    park = Place(shadow='#12463A')
    park.draw(bush, 748, 628, 120)              # a prop: its foot stands at (748, 628)
    with park.floor('#b8443c'):                 # on a red blanket
        park.put('cake', 930, 1326, 196)        # a thing of things.txt, 196 pixels at its longest
    park.settle()                               # draws what waits, far things first
    park.light = lambda image: grade(image, sun=(1895, 90))

What lies lower in the picture is nearer. `settle` may be called in between: all that comes later lies in front.
"""
import contextlib
import random

import numpy as np
from PIL import Image, ImageChops, ImageFilter

from . import icons, paint
from .shapes import Mask, blurred, ellipse, line, minus, polygon

SIDE = 2048


class Thing:
    """Something in the picture that a level may ask for."""

    def __init__(self, name, picture, x, y):
        self.name, self.picture, self.x, self.y = name, picture, x, y
        self.alpha = picture.getchannel('A')
        self.visible = 0.0  # share of its pixels that nothing covers

    @property
    def middle(self):
        return self.x + self.alpha.width / 2, self.y + self.alpha.height / 2

    @property
    def size(self):
        return max(self.alpha.size)


class Place:
    def __init__(self, shadow='#12463A', seed=1, width=SIDE, height=SIDE):
        self.image = Image.new('RGB', (width, height), (255, 255, 255))
        self.width, self.height = width, height
        self.shadow_colour = shadow
        self.chance = random.Random(seed)
        self.things = []
        self.scenery = set()  # names that stand around as extras
        self.light = lambda image: image  # what the recipe does to the finished picture
        self._owner = np.zeros((height, width), np.int16)  # whose pixel it is: 0, or place in `things` + 1
        self._waiting = []
        self._floor = '#3f7d3a'

    # ---- in which order
    def draw(self, prop, *arguments, depth=None, **options):
        """Lets prop(place, x, y, ...) draw when its depth comes; its foot line y counts, if nothing else is given."""
        self.at(arguments[1] if depth is None else depth, lambda: prop(self, *arguments, **options))

    def at(self, depth, action):
        """Lets a function without arguments draw when the depth comes: ground, water, whatever has no foot line."""
        self._waiting.append((depth, len(self._waiting), action))

    def settle(self):
        """Draws all that waits, far things first, and counts what can be seen of each thing so far."""
        waiting, self._waiting = self._waiting, []
        for _, _, action in sorted(waiting, key=lambda entry: entry[:2]):
            action()
        pixels = np.bincount(self._owner.ravel(), minlength=len(self.things) + 1)
        for number, thing in enumerate(self.things, 1):
            thing.visible = pixels[number] / max(1, int((np.asarray(thing.alpha) > 127).sum()))

    def uncovered(self, things):
        """The picture before its last light, with these things whole where others hide a bit of them."""
        image = self.image.copy()
        for thing in things:
            hidden = np.zeros(thing.alpha.size[::-1], np.uint8)
            left, top = max(0, -thing.x), max(0, -thing.y)
            seen = self._owner[thing.y + top:thing.y + thing.alpha.height, thing.x + left:thing.x + thing.alpha.width]
            hidden[top:top + seen.shape[0], left:left + seen.shape[1]] = (seen != self.things.index(thing) + 1) * 255
            hidden = Image.fromarray(hidden).filter(ImageFilter.MaxFilter(3))
            image.paste(thing.picture.convert('RGB'), (thing.x, thing.y), ImageChops.multiply(hidden, thing.alpha))
        return image

    @contextlib.contextmanager
    def floor(self, colour):
        """What stands on this floor gets a little of its colour at the foot."""
        before, self._floor = self._floor, colour
        yield
        self._floor = before

    # ---- things
    def put(self, name, x, y, size, how='stand', depth=None, turn=0, flip=False, haze=0, haze_colour='#d9f0e4',
            by='longest', extra=False, sunk=0.15, now=False):
        """Puts a thing down, x in its middle and y at its foot.

        how   'stand' on the ground, 'shelf' (close to a wall), 'lie' flat, 'hang' on a wall, 'float' in water, 'air'
        haze  0 to 1: how far away it looks
        extra True for one that no level asks for: scenery, and copies of a thing that is already there
        now   True inside a prop, whose turn has come
        """
        picture = icons.icon(name, size, turn, flip, by)
        if haze:
            picture = paint.tinted(picture, haze_colour, haze)
        if how == 'float':
            picture = picture.crop((0, 0, picture.width, round(picture.height * (1 - sunk))))
            picture = paint.grounded(picture, '#2a9cc8', 0.45, 0.28)
        elif how not in ('hang', 'air'):
            picture = paint.grounded(picture, self._floor)
        left, top = round(x - picture.width / 2), round(y - picture.height)

        def lay():
            self._shade_around(picture, left, top, x, y, how)
            self.lay(picture, left, top, None if extra else name)
            if extra:
                self.scenery.add(name)
        if now:
            lay()
        else:
            self.at(y if depth is None else depth, lay)

    def _shade_around(self, picture, left, top, x, y, how):
        size, shape = max(picture.size), paint.silhouette(picture, left, top)
        if how == 'stand':
            self._cast(picture, left, y)
            self._touch(picture, left, y, 0.5)
        elif how == 'shelf':
            self._touch(picture, left, y, 0.5)
            self.shadow(shape, -size * 0.07, size * 0.02, size * 0.04 + 1, 0.22)
        elif how == 'lie':
            self._touch(picture, left, y, 0.45, 0.5)
            self.shadow(shape, -size * 0.03, size * 0.035, size * 0.02 + 1, 0.35)
        elif how == 'hang':
            self.shadow(shape, -size * 0.05, size * 0.06, size * 0.035 + 1, 0.3)
        elif how == 'float':
            for reach, alpha in ((1, 0.6), (1.4, 0.32)):
                outer, inner = (ellipse(x, y - 3, size * reach / 2 - cut, size * reach * 0.11 - cut * 0.9) for cut in (0, 2.5))
                self.fill(minus(outer, inner), '#ffffff', alpha)
            self.fill(blurred(ellipse(x - size * 0.05, y, picture.width * 0.46, size * 0.07), 4), '#0f6c9c', 0.4)

    def _cast(self, picture, left, y):
        """The shadow on the ground: the silhouette, squashed and laid over to the left."""
        width, height = picture.size
        lean, flat, margin = 0.55, 0.2, int(height * 0.08) + 6
        offset, bottom = margin + lean * height, int(flat * height + 2 * margin) - margin
        mapping = (1, -lean / flat, -offset + lean * bottom / flat, 0, 1 / flat, height - bottom / flat)
        size = (int(width + lean * height + 2 * margin), int(flat * height + 2 * margin))
        shape = picture.getchannel('A').transform(size, Image.AFFINE, mapping, resample=Image.BILINEAR)
        shape = shape.filter(ImageFilter.GaussianBlur(max(1.5, height * 0.022)))
        fading = np.asarray(shape) * np.linspace(0.35, 1, size[1])[:, None]
        self.fill(Mask(Image.fromarray(fading.astype(np.uint8)), int(left - offset), int(y - bottom)), self.shadow_colour, 0.26)

    def _touch(self, picture, left, y, alpha, share=0.1):
        """The dark line where a thing meets the ground."""
        width, height = picture.size
        foot = picture.getchannel('A').crop((0, height - max(4, int(height * share)), width, height))
        thick = max(4, int(min(width * 0.11, height * 0.12)))
        foot = blurred(Mask(foot.resize((width, thick), Image.BILINEAR), 0, 0), max(1.6, thick * 0.33))
        self.fill(Mask(foot.image, int(left + foot.x - thick * 0.35), int(y + foot.y - thick * 0.55)), self.shadow_colour, alpha)

    def lay(self, picture, left, top, name=None):
        """Lays an RGBA picture down as it is; with a name it is a thing that levels may ask for."""
        paint.stamp(self.image, picture, left, top)
        owner = 0
        if name:
            self.things.append(Thing(name, picture, left, top))
            owner = len(self.things)
        self._own(paint.silhouette(picture, left, top), owner)

    def insert(self, view, mask):
        """Shows another place through an opening of its size, with its things."""
        view.settle()
        self.scenery |= view.scenery
        paint.fill(self.image, mask, view.light(view.image))
        self._own(mask, 0)
        inside = np.asarray(mask.image) > 127
        for number, thing in enumerate(view.things, 1):
            alpha = np.asarray(thing.alpha)
            cut = np.zeros_like(alpha)
            left, top = max(0, -thing.x), max(0, -thing.y)
            seen = inside[thing.y + top:thing.y + alpha.shape[0], thing.x + left:thing.x + alpha.shape[1]]
            cut[top:top + seen.shape[0], left:left + seen.shape[1]] = seen * 255
            picture = thing.picture.copy()
            picture.putalpha(ImageChops.multiply(thing.alpha, Image.fromarray(cut)))
            self.things.append(Thing(thing.name, picture, thing.x + mask.x, thing.y + mask.y))
            self._own(Mask(Image.fromarray(((view._owner == number) & inside).astype(np.uint8) * 255), mask.x, mask.y),
                      len(self.things))

    def _own(self, mask, owner):
        left, top = max(0, mask.x), max(0, mask.y)
        right, bottom = min(self.width, mask.x + mask.image.width), min(self.height, mask.y + mask.image.height)
        if right > left and bottom > top:
            shape = np.asarray(mask.image)[top - mask.y:bottom - mask.y, left - mask.x:right - mask.x] > 127
            self._owner[top:bottom, left:right][shape] = owner

    # ---- for props and recipes that draw shapes
    def fill(self, mask, colours, alpha=1.0):
        """Paints a shape; what it hides well counts as covered."""
        paint.fill(self.image, mask, colours, alpha)
        if alpha > 0.8:
            self._own(mask, 0)

    def clay(self, mask, colours, **shading):
        paint.clay(self.image, mask, colours, **shading)
        self._own(mask, 0)

    def shade(self, mask, **shading):
        paint.shade(self.image, mask, **shading)

    def shadow(self, mask, dx, dy, blur, alpha=0.3, colour=None):
        paint.shadow(self.image, mask, dx, dy, blur, colour or self.shadow_colour, alpha)

    def backdrop(self, colours, top=0, bottom=None):
        """A band of colours across the whole picture."""
        bottom = self.height if bottom is None else bottom
        self.image.paste(paint.gradient(self.width, bottom - top, colours), (0, top))
        self._owner[top:bottom] = 0

    def string(self, points, width=3, colour='#f7efe0'):
        self.fill(line(points, width), colour)

    def ridge(self, height_at, colours):
        """Ground that begins at height_at(x) and reaches down to the lower edge."""
        edge = [(x, height_at(x)) for x in range(-10, self.width + 20, 10)]
        mask = polygon(edge + [(self.width + 10, self.height), (-10, self.height)])
        self.fill(mask, colours)
        return mask
