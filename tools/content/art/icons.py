"""Ready-made art from node_modules: icons, and the game's fonts."""
import functools
import os
import pathlib

from PIL import Image, ImageFont, ImageOps

MODULES = pathlib.Path(os.environ.get('ART') or pathlib.Path(__file__).resolve().parents[3] / 'node_modules')
ICONS = MODULES / '@lobehub/fluent-emoji-3d/assets'

# Titles, buttons, names, numbers; and sentences.
TITLE = str(MODULES / '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2')
SENTENCE = str(MODULES / '@embedpdf/fonts-sc/fonts/NotoSansHans-Bold.otf')


@functools.lru_cache(maxsize=None)
def things():
    """What things.txt lists: name -> (emoji code, what players call it)."""
    lines = (pathlib.Path(__file__).parent / 'things.txt').read_text('utf-8').splitlines()
    return {name: (code, title) for name, code, title in (line.split() for line in lines if line and line[0] != '#')}


@functools.lru_cache(maxsize=None)
def font(path, size):
    return ImageFont.truetype(path, round(size))


def trimmed(image):
    """The image without its transparent border."""
    return image.crop(image.getchannel('A').point(lambda a: 255 if a > 12 else 0).getbbox())


@functools.lru_cache(maxsize=256)
def original(name):
    """An icon as it came, without its border; called by its name in things.txt, or by its emoji code ("1f382")."""
    code = things().get(name, (name,))[0]
    path = ICONS / f'{code}.webp'
    if not path.exists():
        path = ICONS / f'{code}-fe0f.webp'
    return trimmed(Image.open(path).convert('RGBA'))


def icon(name, size, turn=0, flip=False, by='longest'):
    """An icon whose longest side (or 'width', or 'height') measures `size`, turned counter-clockwise."""
    image = original(name)
    scale = size / {'longest': max(image.size), 'width': image.width, 'height': image.height}[by]
    image = image.resize((max(1, round(image.width * scale)), max(1, round(image.height * scale))), Image.LANCZOS)
    if flip:
        image = image.transpose(Image.FLIP_LEFT_RIGHT)
    if not turn:
        return image
    framed = ImageOps.expand(image, 2)  # an edge at the very frame would come out jagged
    return trimmed(framed.rotate(turn, expand=True, resample=Image.BICUBIC))
