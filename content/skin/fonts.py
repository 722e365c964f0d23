"""The game's typefaces, as they come from their packages."""
import pathlib

from art import icons


def build(out):
    # The game reads the older of the two packings, which needs no further library.
    out.write('builtin/Fonts/title.woff', pathlib.Path(icons.TITLE).with_suffix('.woff').read_bytes())
    out.write('builtin/Fonts/body.otf', pathlib.Path(icons.SENTENCE).read_bytes())
