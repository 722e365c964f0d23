"""Drawing for story levels. Places are pixels of the picture, y down; what moves or changes is a Layer of its own."""
import inspect
import textwrap

from art import icons, paint
from art.place import Place
from art.shapes import blurred, ellipse, polygon, rounded, union
from PIL import Image, ImageChops, ImageFilter, ImageOps

WIDTH, HEIGHT = 2048, 2880
ABOVE = 1200  # rows above the picture that tall phones show
CHIP = 200
INK = '#5A2E1A'
SHADE = 140  # no shadow is less transparent


def canvas(shadow='#12463A', seed=1):
    """The empty place of a story level. Shadows are '#12463A' outdoors and '#4A2030' indoors."""
    return Place(shadow=shadow, seed=seed, width=WIDTH, height=HEIGHT)


class Sheet(Place):
    """A clear place: all that draws on a place draws on it too."""

    def __init__(self, shadow, size=(WIDTH, HEIGHT)):
        super().__init__(shadow=shadow, width=1, height=1)
        self.image, self.width, self.height = Image.new('RGBA', size), *size

    def _own(self, mask, owner):
        pass

    def layer(self):
        self.settle()
        box = self.image.getchannel('A').point(lambda a: 255 if a > 3 else 0).getbbox()
        if not box:
            raise ValueError('nothing was drawn on the layer')
        return Layer(self.image.crop(box), box[0], box[1])


class Layer:
    """An RGBA picture and where its upper left corner lies. With a `size` it is shown larger than it is stored."""

    def __init__(self, image, left, top, size=None, lit=True):
        self.image, self.left, self.top, self.lit = image, round(left), round(top), lit
        self.width, self.height = size or image.size

    @property
    def box(self):
        return self.left, self.top, self.left + self.width, self.top + self.height

    def moved(self, dx, dy):
        return Layer(self.image, self.left + dx, self.top + dy, (self.width, self.height), self.lit)

    def below(self, y):
        """Its part from this row down: the front of a basket, to lie over what is in it."""
        return Layer(self.image.crop((0, y - self.top, *self.image.size)), self.left, y, lit=self.lit)

    def __add__(self, front):
        box = around(self.box, front.box)
        return Layer(Image.alpha_composite(self.framed(box), front.framed(box)), *box[:2], lit=self.lit)

    def framed(self, box):
        """The picture at the size at which it is shown, in a frame (left, top, right, bottom)."""
        image = Image.new('RGBA', (box[2] - box[0], box[3] - box[1]))
        image.paste(self.image.resize((self.width, self.height), Image.BICUBIC), (self.left - box[0], self.top - box[1]))
        return image

    def in_light(self, light):
        """In the level's light: `light` holds arguments of paint.grade for the whole picture."""
        if not light or not self.lit:
            return self
        usual = {name: it.default for name, it in inspect.signature(paint.grade).parameters.items()}
        options, fine = {**light, 'contrast': 1}, self.image.width / self.width
        options.update({name: options.get(name, usual[name]) * WIDTH / self.width for name in ('reach', 'dusk_from', 'dusk_to')})
        options['sun'] = (light['sun'][0] - self.left) * fine, (light['sun'][1] - self.top) * fine
        image = paint.grade(self.image.convert('RGB'), **options)
        if self.image.mode == 'RGBA':
            image.putalpha(self.image.getchannel('A'))
        return Layer(image, self.left, self.top, (self.width, self.height), lit=False)


def around(*boxes):
    lefts, tops, rights, bottoms = zip(*boxes)
    return min(lefts), min(tops), max(rights), max(bottoms)


def at_least(box, side):
    """The box, widened about its middle."""
    wider, higher = max(0, side - (box[2] - box[0]) + 1) // 2, max(0, side - (box[3] - box[1]) + 1) // 2
    return box[0] - wider, box[1] - higher, box[2] + wider, box[3] + higher


def overlap(box, other):
    return all(box[low] < other[low + 2] and other[low] < box[low + 2] for low in (0, 1))


def middle(box):
    return (box[0] + box[2]) / 2, (box[1] + box[3]) / 2


def fitted(picture, side):
    """An icon by its name, or a Layer or an image without its shadow, with `side` pixels at its longest."""
    if isinstance(picture, str):
        return icons.icon(picture, side)
    image = (picture.image if isinstance(picture, Layer) else picture).copy()
    image.putalpha(image.getchannel('A').point(lambda a: max(0, a - SHADE) * 255 // (255 - SHADE)))
    return ImageOps.contain(image.crop(image.getchannel('A').getbbox()), (side, side), Image.LANCZOS)


def chip(picture):
    image, thing = Image.new('RGBA', (CHIP, CHIP)), fitted(picture, CHIP)
    image.paste(thing, ((CHIP - thing.width) // 2, (CHIP - thing.height) // 2))
    return image


def strip_above(background):
    """What goes on above the picture when the level draws nothing there: its upper edge, drawn out and ever softer."""
    size = WIDTH // 2, ABOVE // 2
    sharp = background.crop((0, 0, WIDTH, 2)).resize(size, Image.BICUBIC)
    nearness = Image.linear_gradient('L').resize(size).point(lambda v: v ** 4 // 255 ** 3)
    return Image.composite(sharp, sharp.filter(ImageFilter.GaussianBlur(160)), nearness)


def veil(colour, alpha, holes=()):
    """Darkness or a tint over everything, with soft holes of light at (x, y, radius)."""
    coarse = 8
    size = WIDTH // coarse, (HEIGHT + ABOVE) // coarse
    light = Image.new('RGB', size)
    for x, y, radius in holes:
        paint.fill(light, blurred(ellipse(x / coarse, (y + ABOVE) / coarse, radius / coarse), radius / coarse / 4), '#ffffff')
    image = Image.new('RGB', size, paint.rgb(colour))
    image.putalpha(ImageChops.invert(light.convert('L')).point(lambda a: round(a * alpha)))
    return Layer(image, 0, -ABOVE, (WIDTH, HEIGHT + ABOVE), lit=False)


class Bubble(Layer):
    TAIL, RIM = 54, 30  # around the balloon itself

    @property
    def balloon(self):
        left, top, right, bottom = self.box
        return left + self.RIM, top + self.RIM, right - self.RIM, bottom - self.RIM - self.TAIL


def bubble(x, y, words='', icon=None):
    """A speech bubble whose tip is at (x, y), with words, a picture of what someone wants, or both."""
    size, leading, margin, tail, rim = 80, 104, 52, Bubble.TAIL, Bubble.RIM
    rows = -(-len(words) // 13)
    lines = words.split('\n') if '\n' in words else textwrap.wrap(words, -(-len(words) // rows)) if words else []
    if len(lines) > 3:
        raise ValueError(f'"{words}" is too long for a bubble')
    drawing = fitted(icon, 170) if icon else None
    indent = drawing.width + (24 if lines else 0) if drawing else 0
    width = round(max([paint.text_width(line, size, icons.SENTENCE) for line in lines] or [0]) + indent + 2 * margin)
    height = max(len(lines) * leading, 170 if drawing else 0) + 64
    left = min(max(x - width / 2, 40), WIDTH - 40 - width)
    tip = min(max(x - left, 70), width - 70) + rim
    image = Image.new('RGBA', (width + 2 * rim, height + tail + 2 * rim))
    shape = union(rounded(rim, rim, width, height, 76),
                  polygon([(tip - 30, rim + height - 12), (tip + 44, rim + height - 12), (tip - 8, rim + height + tail)]))
    paint.shadow(image, shape, -5, 10, 8, alpha=0.32)
    paint.fill(image, shape, ['#FFFFFF', '#FFF3DC'])
    if drawing:
        paint.stamp(image, drawing, rim + margin, rim + (height - drawing.height) / 2)
    for row, line in enumerate(lines):
        paint.text(image, rim + margin + indent, rim + height / 2 + (row - (len(lines) - 1) / 2) * leading, line, size, INK,
                   icons.SENTENCE, anchor='lm')
    return Bubble(image, left - rim, max(0, y - height - tail - rim), lit=False)


def close_up(draw, width=1100, height=1300):
    """A cream card for `Thing.shows`, in canvas units; draw(place) fills it."""
    card = Place(shadow='#4A2030', width=width, height=height)
    card.image = Image.new('RGBA', (width, height))
    card.fill(rounded(4, 20, width - 8, height - 24, 70), '#C98350')
    card.fill(rounded(4, 4, width - 8, height - 26, 70), '#FFFFFF')
    card.fill(rounded(16, 16, width - 32, height - 50, 60), ['#FFF9EC', '#FFE9C8'])
    draw(card)
    card.settle()
    return card.image


def clues(*pictures):
    """The picture over a lock's dials: one icon, Layer or image above each."""
    apart, side = 250, 200
    image = Image.new('RGBA', (apart * len(pictures), side + 40))
    for place, picture in enumerate(pictures):
        thing = fitted(picture, side)
        x, y = apart * (place + 0.5) - thing.width / 2, (side - thing.height) / 2 + 10
        paint.shadow(image, paint.silhouette(thing, x, y), -5, 8, 6)
        paint.stamp(image, thing, x, y)
    return image
