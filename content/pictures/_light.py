"""Lamps, fires and beams of sunlight in a finished picture: what they don't reach lies in a soft shade."""
import numpy as np
from PIL import Image

from art.paint import rgb
from art.shapes import blurred, ellipse, polygon

COARSE = 8  # soft light needs few pixels


def lit(image, shade, lights):
    """`shade` is the colour of white where none of the lights falls; they come from `shaft` and `lamp`."""
    size = image.width // COARSE, image.height // COARSE
    light = np.full((size[1], size[0], 3), np.array(rgb(shade), np.float32) / 255)
    for mask, colour, strength in lights:
        fallen = Image.new('L', size)
        fallen.paste(mask.image, (mask.x, mask.y))
        share = np.asarray(fallen, np.float32)[:, :, None] / 255 * strength
        light += (np.array(rgb(colour), np.float32) / 255 * 1.12 - light) * share
    channels = [np.asarray(Image.fromarray(light[:, :, k]).resize(image.size, Image.BICUBIC)) for k in range(3)]
    return Image.fromarray(np.clip(np.asarray(image, np.float32) * np.stack(channels, 2), 0, 255).astype(np.uint8))


def shaft(corners, strength=1, colour='#fff4d6', softness=30):
    """A beam with soft edges."""
    return blurred(polygon([(x / COARSE, y / COARSE) for x, y in corners]), softness / COARSE), colour, strength


def lamp(x, y, reach, strength=1, colour='#ffe0a8'):
    """What a flame or a lamp lights up around it."""
    return blurred(ellipse(x / COARSE, y / COARSE, reach / 2 / COARSE), reach / 5 / COARSE), colour, strength
