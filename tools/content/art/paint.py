"""Painting masks: colours, gradients, shadows, the soft clay look, text, textures, light.

Pictures are Pillow images, RGB or RGBA. A paint is a colour ('#FF9A78' or a tuple), a list of colours from
top to bottom (each may be a pair (place from 0 to 1, colour)), or an image, which is stretched to fit.
"""
import random

import numpy as np
from PIL import Image, ImageChops, ImageDraw, ImageEnhance, ImageFilter

from . import icons
from .shapes import Mask, moved, padded


def rgb(colour):
    if isinstance(colour, str):
        return tuple(int(colour.lstrip('#')[i:i + 2], 16) for i in (0, 2, 4))
    return tuple(colour[:3])


def mix(colour, other, share):
    """`colour` with `share` (0 to 1) of the other in it."""
    return tuple(round(a + (b - a) * share) for a, b in zip(rgb(colour), rgb(other)))


def _is_stop(entry):
    return isinstance(entry, tuple) and len(entry) == 2


def gradient(width, height, colours):
    """An image that runs through the colours from top to bottom."""
    stops = [entry if _is_stop(entry) else (i / max(1, len(colours) - 1), entry) for i, entry in enumerate(colours)]
    places, values = [s[0] for s in stops], np.array([rgb(s[1]) for s in stops], float)
    rows = np.stack([np.interp(np.linspace(0, 1, height), places, values[:, k]) for k in range(3)], axis=1)
    return Image.fromarray(np.repeat(rows[:, None], width, 1).round().astype(np.uint8), 'RGB')


def fill(image, mask, paint, alpha=1.0):
    shape = mask.image if alpha >= 1 else mask.image.point(lambda v: int(v * alpha))
    if isinstance(paint, Image.Image):
        source = paint.convert('RGB') if paint.size == shape.size else paint.convert('RGB').resize(shape.size)
    elif isinstance(paint, list):
        source = gradient(*shape.size, paint)
    else:
        source = Image.new('RGB', shape.size, rgb(paint))
    if image.mode == 'RGB':
        image.paste(source, (mask.x, mask.y), shape)
    else:
        source.putalpha(shape)
        stamp(image, source, mask.x, mask.y)


def stamp(image, picture, x, y):
    """Lays an RGBA picture over the image, its upper left corner at (x, y); parts outside are cut off."""
    x, y = round(x), round(y)
    left, top = max(0, -x), max(0, -y)
    right, bottom = min(picture.width, image.width - x), min(picture.height, image.height - y)
    if right <= left or bottom <= top:
        return
    part = picture.crop((left, top, right, bottom))
    if image.mode == 'RGB':
        image.paste(part.convert('RGB'), (x + left, y + top), part.getchannel('A'))
    else:
        image.alpha_composite(part, (x + left, y + top))


def silhouette(picture, x=0, y=0):
    return Mask(picture.getchannel('A'), round(x), round(y))


def shadow(image, mask, dx, dy, blur, colour='#4A1E10', alpha=0.3):
    wide = padded(mask, int(blur * 2.6) + 2)
    soft = Mask(wide.image.filter(ImageFilter.GaussianBlur(blur)), wide.x, wide.y)
    fill(image, moved(soft, dx, dy), colour, alpha)


def glow(image, x, y, radius, blur, colour, alpha):
    """A soft disc of light."""
    reach, small = radius + blur * 2.6, 4
    side = int(reach * 2 / small)
    disc = Image.new('L', (side, side), 0)
    edge = (reach - radius) / small
    ImageDraw.Draw(disc).ellipse([edge, edge, side - edge, side - edge], fill=255)
    disc = disc.filter(ImageFilter.GaussianBlur(blur / small)).resize((side * small, side * small), Image.BICUBIC)
    fill(image, Mask(disc, round(x - reach), round(y - reach)), colour, alpha)


def shade(image, mask, light='#ffffff', lit=0.45, dark='#5A2A7A', dim=0.35, depth=None, blur=None):
    """Rounds a painted shape: light inside its upper right edge, a cool shade inside the lower left."""
    depth = depth or mask.short_side * 0.10
    blur = blur or mask.short_side * 0.09
    margin = int(blur * 2 + depth) + 2
    wide = padded(mask, margin)
    outside = ImageChops.invert(wide.image)

    def edge(dx, dy):
        soft = ImageChops.offset(outside, round(dx), round(dy)).filter(ImageFilter.GaussianBlur(blur))
        inside = ImageChops.multiply(soft, wide.image)
        return Mask(inside.crop((margin, margin, margin + mask.image.width, margin + mask.image.height)), mask.x, mask.y)
    fill(image, edge(depth * 0.75, -depth), dark, dim)
    fill(image, edge(-depth * 0.55, depth * 0.75), light, lit)


def clay(image, mask, paint, **shading):
    fill(image, mask, paint)
    shade(image, mask, **shading)


def text(image, x, y, words, size, colour, font=icons.TITLE, anchor='mm', outline=0, outline_colour=None, drop=0, bold=0):
    """Writes a line of text, if wanted with an outline that drops a little lower. Anchors are Pillow's ('mm': middle)."""
    draw, face = ImageDraw.Draw(image), icons.font(font, size)

    def write(dy, ink, width):
        draw.text((x, y + dy), words, font=face, fill=rgb(ink), anchor=anchor, stroke_width=width, stroke_fill=rgb(ink))
    if outline:
        if drop:
            write(drop, outline_colour, outline + bold)
        write(0, outline_colour, outline + bold)
    write(0, colour, bold)


def text_width(words, size, font=icons.TITLE):
    return icons.font(font, size).getlength(words)


def ink_box(words, size, font=icons.TITLE, anchor='mm'):
    """Where the ink of a text lies around its anchor: left, top, right, bottom."""
    return icons.font(font, size).getbbox(words, anchor=anchor)


# ---- icons
def tinted(picture, colour, share):
    """The picture moved towards a colour, with its own outline."""
    result = Image.blend(picture.convert('RGB'), Image.new('RGB', picture.size, rgb(colour)), share)
    result.putalpha(picture.getchannel('A'))
    return result


def grounded(picture, colour, share=0.26, height=0.3):
    """The picture with the ground's colour thrown up on its lowest part."""
    rows = np.clip((np.linspace(0, 1, picture.height) - (1 - height)) / height, 0, 1) ** 1.4 * share * 255
    weight = Image.fromarray(np.repeat(rows[:, None], picture.width, 1).astype(np.uint8))
    result = Image.composite(Image.new('RGB', picture.size, rgb(colour)), picture.convert('RGB'), weight)
    result.putalpha(picture.getchannel('A'))
    return result


# ---- textures
def noise(width, height, grain, seed=0):
    """Soft patches of grey, about `grain` pixels across."""
    cells = np.random.default_rng(seed).random((max(2, int(height / grain)), max(2, int(width / grain))))
    return Image.fromarray((cells * 255).astype(np.uint8)).resize((width, height), Image.BICUBIC)


def planks(width, height, colour, count, upright=False, seed=0):
    """Wooden boards side by side, with a little grain."""
    chance, width, height = random.Random(seed), int(width), int(height)
    image = gradient(width, height, [mix(colour, '#ffffff', 0.12), mix(colour, '#5a2a10', 0.12)])
    draw = ImageDraw.Draw(image, 'RGBA')
    across, along = (width, height) if upright else (height, width)
    board = across / count

    def band(start, end, ink):
        draw.rectangle([start, 0, end, height] if upright else [0, start, width, end], fill=ink)
    for k in range(count):
        start = board * k
        tone = mix(colour, '#ffffff' if chance.random() < 0.5 else '#6b3210', chance.uniform(0.02, 0.16))
        band(start, start + board, tone + (120,))
        band(start, start + max(2, board * 0.05), (110, 55, 20, 120))
        band(start + max(2, board * 0.05), start + max(3, board * 0.1), (255, 240, 210, 60))
        for _ in range(3):
            place, begin = start + board * chance.uniform(0.2, 0.9), chance.uniform(0, 0.8) * along
            end = begin + chance.uniform(0.1, 0.3) * along
            draw.line([(place, begin), (place, end)] if upright else [(begin, place), (end, place)],
                      fill=(120, 60, 20, 50), width=max(1, int(board * 0.03)))
    return image


def gingham(width, height, checks, colour, base='#fff8ea'):
    """Woven checks, `checks` of them across."""
    image, check = Image.new('RGB', (width, height), rgb(base)), width / checks
    thread = Image.new('RGB', (width, height), rgb(colour))
    for upright in (True, False):
        stripes = Image.new('L', (width, height), 0)
        draw = ImageDraw.Draw(stripes)
        for k in range(int((width if upright else height) / check) + 1):
            start, end = k * check, (k + 0.5) * check
            draw.rectangle([start, 0, end, height] if upright else [0, start, width, end], fill=150)
        image.paste(thread, (0, 0), stripes)
    return image


def stripes(width, height, colours, count, upright=True):
    image = Image.new('RGB', (width, height))
    draw = ImageDraw.Draw(image)
    for k in range(count):
        if upright:
            draw.rectangle([width * k / count, 0, width * (k + 1) / count, height], fill=rgb(colours[k % len(colours)]))
        else:
            draw.rectangle([0, height * k / count, width, height * (k + 1) / count], fill=rgb(colours[k % len(colours)]))
    return image


def warped(texture, corners):
    """The texture laid into four corners (upper left, upper right, lower right, lower left): an RGBA picture, and its x, y."""
    x0, y0 = int(min(c[0] for c in corners)) - 2, int(min(c[1] for c in corners)) - 2
    x1, y1 = int(max(c[0] for c in corners)) + 3, int(max(c[1] for c in corners)) + 3
    width, height = texture.size
    rows, values, fine = [], [], 2
    for (x, y), (u, v) in zip(corners, [(0, 0), (width, 0), (width, height), (0, height)]):
        x, y = (x - x0) * fine, (y - y0) * fine
        rows += [[x, y, 1, 0, 0, 0, -u * x, -u * y], [0, 0, 0, x, y, 1, -v * x, -v * y]]
        values += [u, v]
    mapping = tuple(np.linalg.solve(np.array(rows, float), np.array(values, float)))
    large = texture.convert('RGBA').transform(((x1 - x0) * fine, (y1 - y0) * fine), Image.PERSPECTIVE, mapping,
                                              resample=Image.BICUBIC)
    return large.resize((x1 - x0, y1 - y0), Image.BOX), x0, y0


# ---- light over a finished picture
def grade(image, sun, warmth=0.16, warm='#ffcf86', bloom=0.22, bloom_colour='#fff3d0', reach=0.31,
          dusk=0.2, dusk_colour='#1d2a66', dusk_from=0.55, dusk_to=1.35, colour=1.05, contrast=1.05):
    """One light for everything: bloom around the sun (x, y), warm soft light over all, cool dusk far from the sun."""
    width, height = image.size
    pixels = np.asarray(image, np.float32) / 255
    rows, columns = np.mgrid[0:height, 0:width].astype(np.float32)
    distance = np.sqrt((columns - sun[0]) ** 2 + (rows - sun[1]) ** 2) / width

    shine = (np.exp(-((distance / reach) ** 1.5)) * bloom)[:, :, None]
    pixels = 1 - (1 - pixels) * (1 - shine * np.array(rgb(bloom_colour), np.float32) / 255)

    tone = np.array(rgb(warm), np.float32) / 255
    darker = 2 * pixels * tone + pixels * pixels * (1 - 2 * tone)
    lighter = 2 * pixels * (1 - tone) + np.sqrt(np.clip(pixels, 0, 1)) * (2 * tone - 1)
    pixels = pixels * (1 - warmth) + np.where(tone < 0.5, darker, lighter) * warmth

    fall = (np.clip((distance - dusk_from) / (dusk_to - dusk_from), 0, 1) ** 1.5 * dusk)[:, :, None]
    pixels = pixels * (1 - fall) + pixels * np.array(rgb(dusk_colour), np.float32) / 255 * fall
    result = Image.fromarray((np.clip(pixels, 0, 1) * 255).astype(np.uint8))
    return ImageEnhance.Contrast(ImageEnhance.Color(result).enhance(colour)).enhance(contrast)
