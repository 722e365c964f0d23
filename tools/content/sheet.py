#!/usr/bin/python3
"""Shows built sprites on one sheet, each in its own size: tools/content/sheet.py [FOLDER] (default UI) [WORD in the name]"""
import pathlib
import sys

from PIL import Image, ImageDraw

ROOT = pathlib.Path(__file__).resolve().parents[2]
WIDTH, GAP = 2400, 28


def main(folder='UI', word=''):
    paths = sorted(path for path in (ROOT / 'build/content/builtin' / folder).iterdir() if path.suffix in ('.png', '.webp'))
    pictures = [(path.stem, Image.open(path).convert('RGBA')) for path in paths if word in path.stem]
    for _, picture in pictures:
        picture.thumbnail((560, 560))
    sheet = Image.new('RGB', (WIDTH, 12000), '#8FD2C6')
    draw = ImageDraw.Draw(sheet)
    x = y = GAP
    row = 0
    for name, picture in sorted(pictures, key=lambda entry: (-entry[1].height // 60, entry[0])):
        width = max(picture.width, 6 * len(name) + 10)
        if x + width > WIDTH:
            x, y, row = GAP, y + row + GAP, 0
        sheet.paste(picture, (x, y + 12), picture)
        draw.text((x, y), name, fill='#24505A')
        x, row = x + width + GAP, max(row, picture.height + 12)
    target = ROOT / 'build/preview' / f'{folder.replace("/", "_")}.png'
    target.parent.mkdir(parents=True, exist_ok=True)
    sheet.crop((0, 0, WIDTH, y + row + GAP)).save(target)
    print(target)


if __name__ == '__main__':
    main(*sys.argv[1:])
