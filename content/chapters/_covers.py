"""A chapter's looks: a looping figure for its card, and a picture for the head of its list."""
import pathlib
import tempfile

import pose
from art import icons, paint
from art.shapes import ellipse
from output import Output, jpeg
from PIL import Image, ImageFilter
from skeletons import cat, panda, rabbit

WIDTH, HEIGHT = 1316, 600
HEAD = (1440, 900)
SECONDS = 8
FRIENDS = {'cat': cat, 'panda': panda, 'rabbit': rabbit}


class Cover:
    """Places are in the card's picture, from its upper left. What is added later stands in front."""

    def __init__(self, kind, number, picture, top):
        self.kind, self.number = kind, number
        self.name = f'NewChapterAnim/{kind}_{number}/{kind}_{number}_SkeletonData'
        strip = lambda size: picture.crop((0, top, picture.width, top + picture.width * size[1] // size[0])).resize(size, Image.LANCZOS)
        self.head = strip(HEAD).convert('RGB')
        self.back = strip((WIDTH, HEIGHT)).convert('RGB').filter(ImageFilter.GaussianBlur(1.3))
        self.lines, self.moves, self.sprites = ['bone root parent=- x=0 y=0', 'slot back bone=root picture=back'], [], {}

    def _bone(self, x, y, scale='1,1'):
        bone = f'b{len(self.lines)}'
        self.lines.append(f'bone {bone} parent=root x={x - WIDTH / 2:g} y={HEIGHT / 2 - y:g} scale={scale}')
        return bone

    def _shadow(self, x, foot, width):
        paint.shadow(self.back, ellipse(x - 10, foot - 4, width * 0.42, width * 0.07), 0, 0, 8, '#2a1040', 0.45)

    def _swing(self, kind, bone, there, back, times):
        keys = [f'{SECONDS * i / (2 * times):.3f}:{there if i % 2 else back}' for i in range(2 * times + 1)]
        self.moves.append(f'{kind} {bone} {" ".join(keys)}')

    def thing(self, name, x, foot, size, flip=False, sway=0, hop=0, twinkle=0, stands=True, times=3):
        bone, picture = self._bone(x, foot), icons.icon(name, size, flip=flip)
        self.sprites[bone] = picture, 1
        self.lines.append(f'slot {bone} bone={bone} picture={bone} x=0 y={picture.height / 2:g}')
        if stands:
            self._shadow(x, foot, picture.width)
        if sway:
            self._swing('rotate', bone, sway, -sway, times)
        if hop:
            self._swing('move', bone, f'0,{hop}', '0,0', times)
        if twinkle:
            self._swing('scale', bone, f'{1 + twinkle},{1 + twinkle}', '1,1', times)

    def friend(self, name, x, foot, size, move, skin=None):
        """With a move of their own, stretched a little so that it fits the loop."""
        with tempfile.TemporaryDirectory() as folder:
            FRIENDS[name].build(Output(pathlib.Path(folder)))
            figure = pose.Figure(name, pathlib.Path(folder) / 'builtin/Skeletons')
            place, worn, animation = self._bone(x, foot, f'{size},{size}'), figure.pictures(skin), figure.animations[move]
            own = lambda part: part if part == '-' else f'{name}_{part}'
            shown = {*worn.values(), *(part for kind, _, keys in animation['tracks'] if kind == 'picture' for _, part in keys)}
            for part in sorted(shown - {'-'}):
                self.sprites[own(part)] = figure.picture(part), 2
        self._shadow(x, foot, 220 * size)
        rest = lambda made: ' '.join(f'{key}={value}' for key, value in made.items() if key not in ('parent', 'bone', 'picture'))
        for bone, made in figure.bones.items():
            self.lines.append(f'bone {own(bone)} parent={place if made["parent"] == "-" else own(made["parent"])} {rest(made)}')
        for slot, made in figure.slots.items():
            self.lines.append(f'slot {own(slot)} bone={own(made["bone"])} picture={own(worn[slot])} {rest(made)}')
        times = max(1, round(SECONDS / animation['seconds']))
        for kind, target, keys in animation['tracks']:
            laps = [f'{(lap + 0.999 * float(at) / animation["seconds"]) * SECONDS / times:.4f}:{own(value) if kind == "picture" else value}'
                    for lap in range(times) for at, value in keys]
            self.moves.append(f'{kind} {own(target)} {" ".join(laps)}')

    def save(self, out):
        out.write(f'builtin/{self.name}/back.jpg', jpeg(self.back, 88))
        for part, (picture, scale) in self.sprites.items():
            out.sprite(f'{self.name}/{part}', picture, scale=scale)
        moves = [f'animation animation seconds={SECONDS}', *(f'  {move}' for move in self.moves)]
        out.write(f'builtin/{self.name}.skeleton', '\n'.join(self.lines + moves) + '\n')
        out.write(f'builtin/ChapterBG/{self.kind}/Phone/{self.kind}{self.number}.jpg', jpeg(self.head, 88))


def lit(place):
    return place.light(place.image)
