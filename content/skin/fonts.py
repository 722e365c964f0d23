"""The game's typefaces, as they come from their packages."""
import pathlib

from art import icons

DIGITS = icons.MODULES / '@fontsource/baloo-2/files/baloo-2-latin-600-normal.woff'


def build(out):
    # The game reads the older of the two packings, which needs no further library.
    out.write('builtin/Fonts/title.woff', pathlib.Path(icons.TITLE).with_suffix('.woff').read_bytes())
    # The title face's zero is a box, which reads as a missing letter.
    out.write('builtin/Fonts/title_digits.woff', DIGITS.read_bytes())
    out.write('builtin/Fonts/body.otf', pathlib.Path(icons.SENTENCE).read_bytes())
