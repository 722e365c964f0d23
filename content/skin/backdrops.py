"""What lies behind everything: the teal page and the light behind a result."""
import math

from art import icons, paint
from art.paint import Image, np
from art.shapes import polygon

WIDTH, HEIGHT = 1440, 2560
COLUMN, ROW = 240, 200


def build(out):
    page = paint.gradient(WIDTH, HEIGHT, ['#C4ECE2', '#8FD2C6'])
    pattern(page, '#ffffff', 0.20)
    out.sprite('UI/page', page.reduce(2), scale=0.5)  # its pattern is faint
    tile = Image.new('RGBA', (2 * COLUMN, 4 * ROW))
    pattern(tile, '#ffffff', 1)
    out.sprite('UI/page_pattern', tile)

    # Under a result, with the rays turning slowly on it. Opaque, so that the level behind it isn't drawn.
    out.sprite('UI/result_page', paint.gradient(16, 512, ['#4EBEBA', '#29889C', '#247087']))
    out.sprite('UI/rays', rays(1600, 18).reduce(2), scale=0.25)
    dim = Image.new('RGBA', (8, 8), '#34163C')
    dim.putalpha(153)
    out.sprite('UI/dim', dim)


def pattern(image, colour, alpha):
    """Stars and paws by turns, each leaning its own way; it meets itself at the edges."""
    shapes = [paint.silhouette(icons.icon(code, size)) for code, size in (('2b50', 74), ('1f43e', 92))]
    columns, rows = image.width // COLUMN, math.ceil(image.height / ROW)
    for row in range(rows):
        for column in range(columns):
            shape = shapes[(row + column) % 2].image.rotate((column * 37 + row * 53) % 50 - 25, expand=True, resample=Image.BICUBIC)
            x = column * COLUMN + (120 if row % 2 else 0) + 60 - shape.width // 2
            for wrapped in (x - image.width, x, x + image.width):
                paint.fill(image, paint.Mask(shape, wrapped, row * ROW + 100 - shape.height // 2), colour, alpha)


def rays(size, count):
    """A wheel of light that fades outwards."""
    middle, reach = size / 2, size * 0.72
    wheel = Image.new('L', (size, size))
    for k in range(count):
        angle, half = 2 * math.pi * k / count, math.pi / count * 0.52
        tips = [(middle + reach * math.cos(a), middle + reach * math.sin(a)) for a in (angle - half, angle + half)]
        ray = polygon([(middle, middle), *tips])
        wheel.paste(255, (ray.x, ray.y), ray.image)
    wheel = wheel.filter(paint.ImageFilter.GaussianBlur(1.5))
    rows, columns = np.mgrid[0:size, 0:size]
    fall = np.clip(1 - np.hypot(columns - middle, rows - middle) / middle, 0, 1) ** 0.8
    picture = Image.new('RGBA', (size, size), '#FFF3C0')
    picture.putalpha(Image.fromarray((np.asarray(wheel) * fall * 0.42).astype('uint8')))
    return picture
