#!/usr/bin/python3
"""Shows how a built figure moves: tools/content/pose.py cat [ANIMATION or SKIN ...] [--frames N]

Without an animation's name, every one is a row of frames. A skin's name dresses the rows after it.
"""
import argparse
import math
import pathlib

import numpy as np
from PIL import Image, ImageDraw

ROOT = pathlib.Path(__file__).resolve().parents[2]
FOLDER = ROOT / 'build/content/builtin/Skeletons'
CELL, GROUND, ZOOM = (300, 420), 380, 0.9


def settings(words):
    return dict(word.split('=', 1) for word in words)


def colour(text):
    return [int(text[i:i + 2], 16) / 255 for i in range(1, 9, 2)]


class Figure:
    def __init__(self, name, folder=FOLDER):
        self.folder, self.bones, self.slots, self.skins, self.animations = folder / name, {}, {}, {}, {}
        for line in (folder / f'{name}.skeleton').read_text().splitlines():
            words = line.split('#  ')[0].split()
            if not words or words[0] == '#':
                continue
            kind, name_, rest = words[0], words[1], words[2:]
            if kind == 'animation':
                tracks = self.animations[name_] = {'seconds': float(settings(rest)['seconds']), 'tracks': []}
            elif kind in ('bone', 'slot', 'skin'):
                getattr(self, kind + 's')[name_] = settings(rest)
            else:
                tracks['tracks'].append((kind, name_, [key.split(':', 1) for key in rest]))

    def pictures(self, skin=None):
        return {**{slot: made['picture'] for slot, made in self.slots.items()}, **self.skins.get(skin, {})}

    def pose(self, animation, time, skin=None):
        """The figure at a moment, as a list of (picture, slot's matrix, opacity), back to front."""
        moved = {bone: {'rotate': [0], 'move': [0, 0], 'scale': [1, 1]} for bone in self.bones}
        pictures, opacity = self.pictures(skin), {}
        for kind, name, keys in self.animations[animation]['tracks']:
            if kind == 'picture':
                pictures[name] = [value for at, value in keys if float(at) <= time][-1]
            elif kind == 'colour':
                opacity[name] = value_at(keys, time, colour)[3]
            else:
                moved[name][kind] = value_at(keys, time, lambda text: [float(number) for number in text.split(',')])
        matrices = {}
        for bone, made in self.bones.items():
            x, y = (float(made[axis]) + offset for axis, offset in zip('xy', moved[bone]['move']))
            local = matrix(x, y, moved[bone]['rotate'][0] + float(made.get('rotation', 0)), moved[bone]['scale'])
            matrices[bone] = matrices[made['parent']] @ local if made['parent'] != '-' else local
        return [(pictures[slot], matrices[made['bone']] @ matrix(float(made['x']), float(made['y'])), opacity.get(slot, 1))
                for slot, made in self.slots.items() if pictures[slot] != '-']

    def picture(self, part):
        return Image.open(next(file for ending in ('png', 'webp') if (file := self.folder / f'{part}.{ending}').exists())).convert('RGBA')

    def draw(self, animation, time, skin=None, size=CELL, ground=GROUND, zoom=ZOOM):
        image = Image.new('RGBA', size)
        for part, place, opacity in self.pose(animation, time, skin):
            picture = self.picture(part)
            if opacity < 1:
                picture.putalpha(picture.getchannel('A').point(lambda a: int(a * opacity)))
            # from the sheet's pixels back to the picture's; twice as fine, y down
            to_sheet = np.array([[zoom, 0, size[0] / 2], [0, -zoom, ground], [0, 0, 1]]) @ place
            to_sheet = to_sheet @ np.array([[0.5, 0, -picture.width / 4], [0, -0.5, picture.height / 4], [0, 0, 1]])
            back = np.linalg.inv(to_sheet) if abs(np.linalg.det(to_sheet)) > 1e-9 else None
            if back is not None:
                image.alpha_composite(picture.transform(size, Image.AFFINE, tuple(back[:2].ravel()), Image.BICUBIC))
        return image


def matrix(x, y, degrees=0, scale=(1, 1)):
    turn = math.radians(degrees)
    return np.array([[math.cos(turn) * scale[0], -math.sin(turn) * scale[1], x], [math.sin(turn) * scale[0], math.cos(turn) * scale[1], y], [0, 0, 1]])


def value_at(keys, time, read):
    """Eased between keys; `~` after a value is an even pace, `!` a jump."""
    for (start, value), (end, following) in zip(keys, keys[1:]):
        if float(start) <= time < float(end):
            share = (time - float(start)) / (float(end) - float(start))
            share = 0 if value[-1] == '!' else share if value[-1] == '~' else share * share * (3 - 2 * share)
            return [a + (b - a) * share for a, b in zip(read(value.rstrip('~!')), read(following.rstrip('~!')))]
    return read(keys[-1 if time >= float(keys[-1][0]) else 0][1].rstrip('~!'))


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument('figure')
    parser.add_argument('names', nargs='*')
    parser.add_argument('--frames', type=int, default=8)
    options = parser.parse_args()
    figure, skin, rows = Figure(options.figure), None, []
    for name in options.names or figure.animations:
        if name in figure.skins:
            skin = name
        else:
            rows.append((name, skin))
    rows = rows or [(name, skin) for name in figure.animations]
    sheet = Image.new('RGB', (CELL[0] * options.frames, CELL[1] * len(rows)), '#A0D778')
    for row, (name, skin) in enumerate(rows):
        seconds = figure.animations[name]['seconds']
        for frame in range(options.frames):
            picture = figure.draw(name, seconds * frame / options.frames, skin)
            sheet.paste(picture, (frame * CELL[0], row * CELL[1]), picture)
        ImageDraw.Draw(sheet).text((8, row * CELL[1] + 6), f'{name} {seconds:g} s {skin or ""}', fill='#1d3a1d')
    target = ROOT / f'build/preview/{options.figure}.png'
    target.parent.mkdir(parents=True, exist_ok=True)
    sheet.save(target)
    print(target)


if __name__ == '__main__':
    main()
