"""The licences of fonts, icons and instruments go wherever the content goes."""
import pathlib

from art import icons
from output import ROOT, SERVER

FONTS = ['@fontsource/zcool-kuaile', '@fontsource/baloo-2', '@embedpdf/fonts-sc']


def build(out):
    notices = {'NOTICES.md': ROOT / 'NOTICES.md', 'Apache-2.0.txt': pathlib.Path('/usr/share/common-licenses/Apache-2.0'),
               **{font.split('/')[1] + '.txt': icons.MODULES / font / 'LICENSE' for font in FONTS}}
    for name, source in notices.items():
        for folder in ('builtin', SERVER):
            out.write(f'{folder}/Notices/{name}', source.read_bytes())
