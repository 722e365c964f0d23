"""The measures of the home map, and the sheets that its layers are drawn on.

Places are home units: x to the right, y up, the origin in the middle of the garden. templates/Rooms/Map.scene hangs
the layers where their sheets lie.
"""
from PIL import Image, ImageChops

from art.place import Place
from art.shapes import ellipse, rounded, union

WIDTH = 1920  # phones see 1440 of it
ROOM, FLOOR = (1200, 740), 140
ROOMS = {'room1': 2050, 'room2': 1270, 'room3': 2930}  # the middle of each
DOORS = {'room1': 125, 'room2': -98, 'room3': 205}
STEPS, HATCH = (494, 647), (-228, 3465)
CARD = (460, 504)

CREAM, WOOD, GOLD = ['#FFFBF0', '#F2D8B0'], ['#F3BD80', '#B9713F'], ['#FFE48A', '#E59A20']
CORAL, TEAL = ['#FF9A78', '#EE5A3C'], ['#7FD6C4', '#36A095']


class Sheet(Place):
    """A place on clear film."""

    def __init__(self, width, height, shadow='#4A2030', seed=5):
        super().__init__(shadow, seed, width, height)
        self.image = Image.new('RGBA', (width, height))

    def solid(self, shape, colours, depth=7, drop=10, **shading):
        """Clay that casts a shadow."""
        self.shadow(shape, -drop * 0.7, drop, drop * 0.8, 0.32)
        self.clay(shape, colours, depth=depth, blur=depth, **shading)


class Layer(Sheet):
    """A sheet that lies on the map between two heights."""

    def __init__(self, bottom, top, width=WIDTH, **options):
        super().__init__(width, top - bottom, **options)
        self.top = top

    def point(self, x, y):
        return x + self.width / 2, self.top - y

    def row(self, y):
        return round(self.top - y)

    def box(self, x0, y0, x1, y1, radius=0):
        return rounded(*self.point(x0, y1), x1 - x0, y1 - y0, radius)

    def disc(self, x, y, radius, radius_y=None):
        return ellipse(*self.point(x, y), radius, radius_y)

    def path(self, points):
        return [self.point(*point) for point in points]

    def set(self, name, x, y, size, how='air', **options):
        """Puts a thing down at once, its foot at a place of the map."""
        self.put(name, *self.point(x, y), size, how, now=True, **options)


def arch(x, foot, width, height):
    return union(ellipse(x, foot - height + width / 2, width / 2),
                 rounded(x - width / 2, foot - height + width / 2, width, height - width / 2, 0))


def scaled(image, share):
    return image.resize((round(image.width * share), round(image.height * share)), Image.LANCZOS)


def rounded_off(picture, radius):
    picture = picture.convert('RGBA')
    picture.putalpha(ImageChops.multiply(picture.getchannel('A'), rounded(0, 0, *picture.size, radius, margin=0).image))
    return picture


def theme_card(out, name, image):
    """What stands for a theme in its panel."""
    theme_picture(out, name, rounded_off(image.resize(CARD, Image.LANCZOS), 68))


def theme_picture(out, name, image):
    out.served(f'UI/appearance/{name}.png', image)
