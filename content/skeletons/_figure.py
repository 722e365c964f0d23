"""Cut-out figures: parts drawn where they belong, bones to turn them by, and the file that ties them together.

Places are in canvas units: x to the right, y up, the ground at 0 and the figure's middle at 0. Pictures are twice as fine.
"""
from art import paint
from art.paint import Image
from art.shapes import Mask, blurred, common, ellipse, line, moved, polygon, rounded, smooth

FINE = 2
LEFT, TOP, WIDTH, HEIGHT = -420, -900, 840, 960  # the paper, in its own pixels


def disc(x, y, radius, radius_y=None):
    return ellipse(x * FINE, -y * FINE, radius * FINE, None if radius_y is None else radius_y * FINE)


def box(x, y, width, height, radius):
    """A rounded box around its middle."""
    return rounded((x - width / 2) * FINE, -(y + height / 2) * FINE, width * FINE, height * FINE, radius * FINE)


def pixels(points):
    return [(x * FINE, -y * FINE) for x, y in points]


def blob(points):
    return polygon(smooth(pixels(points), 12))


def strand(points, width, taper=1.0):
    return line(smooth(pixels(points), 12, closed=False), width * FINE, taper=taper)


def mirrored(points):
    """The points and, on the way back, their mirror images: half an outline makes a whole one."""
    return points + [(-x, y) for x, y in reversed(points)]


class Drawing:
    """One part, drawn on paper that is as large as the whole figure."""

    def __init__(self):
        self.image = Image.new('RGBA', (WIDTH, HEIGHT))

    def fill(self, mask, colour, alpha=1.0):
        paint.fill(self.image, moved(mask, -LEFT, -TOP), colour, alpha)
        return self

    def clay(self, mask, colour, light='#ffffff', lit=0.4, dark='#4a2a7a', dim=0.35, **shading):
        paint.clay(self.image, moved(mask, -LEFT, -TOP), colour, light=light, lit=lit, dark=dark, dim=dim, **shading)
        return self

    def shadow(self, mask, dx=-2, dy=5, blur=4, alpha=0.35):
        """Falls only on what is there already."""
        soft = blurred(moved(mask, dx - LEFT, dy - TOP), blur)
        paint.fill(self.image, common(soft, Mask(self.image.getchannel('A'), 0, 0)), '#3a1a4a', alpha)
        return self

    def icon(self, picture, x, y):
        paint.stamp(self.image, picture, x * FINE - LEFT - picture.width / 2, -y * FINE - TOP - picture.height / 2)
        return self


class Figure:
    def __init__(self, name, path=None, origin=(0, 0)):
        """`path` among the built-in files; `origin` is the place on the paper that stands on the node."""
        self.path, self.origin = path or f'Skeletons/{name}', origin
        self.name, self.bones, self.slots, self.skins, self.pictures = name, {}, {}, {}, {}

    def bone(self, name, x, y, parent=None):
        """A joint at x, y."""
        self.bones[name] = (x, y, parent)

    def slot(self, name, bone, **pictures):
        """A place in the drawing order. The first picture is worn at first; None is an empty slot."""
        self.slots[name] = (bone, list(pictures))
        for part, drawing in pictures.items():
            if drawing:
                self.pictures[part] = drawing

    def skin(self, name, **parts):
        self.skins[name] = parts

    def save(self, out, moves):
        lines = ['# Made by a recipe in content/']
        for name, (x, y, parent) in self.bones.items():
            px, py = self.bones[parent][:2] if parent else self.origin
            lines.append(f'bone {name} parent={parent or "-"} x={x - px:g} y={y - py:g}')
        for name, (bone, parts) in self.slots.items():
            drawn = [part for part in parts if part in self.pictures]
            frame = self._frame(name)
            for part in drawn:
                out.sprite(f'{self.path}/{part}', self.cut_out(name, part), scale=FINE)
            x, y = (frame[0] + frame[2]) / 2 + LEFT, (frame[1] + frame[3]) / 2 + TOP
            bx, by = self.bones[bone][:2]
            worn = parts[0] if parts[0] in self.pictures else '-'
            lines.append(f'slot {name} bone={bone} picture={worn} x={x / FINE - bx:g} y={-y / FINE - by:g}')
        lines += [f'skin {name} {" ".join(f"{slot}={part or chr(45)}" for slot, part in parts.items())}' for name, parts in self.skins.items()]
        self._check(moves)
        out.write(f'builtin/{self.path}.skeleton', '\n'.join(lines) + '\n\n' + under_all_names(moves))

    def cut_out(self, slot, part):
        return self.pictures[part].image.crop(self._frame(slot))

    def _check(self, moves):
        """A move that names something this figure lacks would only show on the phone."""
        for words in map(str.split, moves.splitlines()):
            if words and words[0] in ('rotate', 'move', 'scale') and words[1] not in self.bones:
                raise ValueError(f'{self.name} has no bone {words[1]}')
            if words and words[0] in ('picture', 'colour') and words[1] not in self.slots:
                raise ValueError(f'{self.name} has no slot {words[1]}')
            if words and words[0] == 'picture':
                unknown = {key.split(':')[1] for key in words[2:]} - set(self.pictures) - {'-'}
                if unknown:
                    raise ValueError(f'{self.name} has no picture {" ".join(unknown)}')

    def _frame(self, slot):
        """All pictures of a slot share one frame, so that any of them can take another's place."""
        boxes = [self.pictures[part].image.getbbox() for part in self.slots[slot][1] if part in self.pictures]
        frame = [min(b[0] for b in boxes), min(b[1] for b in boxes), max(b[2] for b in boxes), max(b[3] for b in boxes)]
        frame[2] += (frame[2] - frame[0]) % 2
        frame[3] += (frame[3] - frame[1]) % 2
        return tuple(frame)


def under_all_names(moves):
    """`animation daiji/idle ...` stands for two animations that move alike."""
    blocks = []
    for block in moves.split('animation ')[1:]:
        names, rest = block.split(' ', 1)
        rest = '\n'.join(line for line in rest.splitlines() if line and line[0] != '#')
        blocks += [f'animation {name} {rest}\n' for name in names.split('/')]
    return '\n'.join(blocks)
