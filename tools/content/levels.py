"""Cuts a finished picture into find-items levels.

A level is one picture and a choice of things to find in it. It becomes a package of the layer file, the picture, the
names and one cut-out per target; a card for the level list; and an entry of the level catalogue.
"""
import json
from typing import NamedTuple

import numpy as np
from PIL import Image, ImageFilter, ImageOps

from art import icons
from output import compact, jpeg

CARD = (620, 496)
VISIBLE = 0.92      # of a target, at least: in the game it lies on top of the picture, whole
REACH = 75          # a tap this near to a target's middle is a find, however small the target
SCALLOPS = 46       # of the picture's foot: there lie the scallops of the item bar
COLLECTION = 'G1'

# The lists of the catalogue that hold a level: open from the start, by a video, one every twelve hours, with riddles.
# Question levels have reward rows too, since their own list shows only with the remote switch "main_switch".
FREE, REWARD, NEW, QUESTION = ('Local',), ('Reward', 'New_Reward'), ('New', 'Top'), ('New_Reward_1', 'Reward', 'New_Reward')
QUESTION_STAGE = 61
MOST_ANSWERS = 8    # to one riddle: the question bar has no more dots


class Level(NamedTuple):
    name: str
    card: tuple     # left, top and width of the part that the level list shows, five wide to four high
    targets: str    # names of things, "2=kite" where the layer must be called otherwise than the thing
    lists: tuple = FREE
    steps: tuple = ()


def riddles(name, card, *steps):
    """A question level. A step is a riddle and the names of the things that answer it."""
    for riddle, answers in steps:
        if ',' in riddle or '|' in riddle or len(answers.split()) > MOST_ANSWERS:
            raise ValueError(f'{name}: the question table has no room for "{riddle}"')
    targets = [f'{step}-{number}={answer}' for step, (_, answers) in enumerate(steps, 1)
               for number, answer in enumerate(answers.split(), 1)]
    return Level(name, card, ' '.join(targets), QUESTION, steps)


def save(out, place, levels, quality=90):
    """A very rich picture may be kept at a little less than 90 to weigh what others weigh."""
    picture = place.light(place.image)
    ground = jpeg(picture, quality, subsampling=0)
    for level in levels:
        targets = targets_of(place, level)
        whole = place.light(place.uncovered(targets.values()))
        save_package(out, level.name, place, ground, {layer: (thing, cut(whole, thing)) for layer, thing in targets.items()})
        save_card(out, picture, level)
        for level_list in level.lists:
            record = {'name': level.name, 'isLocalTemp': 'local', 'businessType': 0, 'type': 1 if level.steps else 2}
            out.entry(COLLECTION, level_list, record | ({'place': level.name[-3:] + level.name} if level_list in REWARD else {}))
        if level.steps:
            out.entry('G4_newUI2', 'levels', {'name': level.name, 'stage': QUESTION_STAGE, 'level': int(level.name[-3:]),
                                              'gameType': 0, 'canDrag': False})
    out.table('orbisk-question-android.json', {level.name: [_question(level.steps)] for level in levels if level.steps})


def _question(steps):
    return {'step_index': len(steps), 'step_num': '|'.join(str(len(answers.split())) for _, answers in steps),
            'step_info': ','.join(riddle for riddle, _ in steps)}


def save_package(out, name, place, ground, layers):
    """`layers`: layer name -> the thing and its cut-out. A thing that things.txt doesn't know is called by its own name."""
    targets = {layer: thing for layer, (thing, _) in layers.items()}
    names = [f'{layer} {icons.things().get(thing.name, (None, thing.name))[1]}' for layer, thing in targets.items()]
    out.package(name, {f'{name}/{name}.json': layer_file(place, targets), f'{name}/background.jpg': ground,
                       f'{name}/names.txt': '\n'.join(names).encode(),
                       **{f'{name}/{layer}.png': compact(image) for layer, (_, image) in layers.items()}})


def targets_of(place, level):
    """Layer name -> thing. Complains about targets that a player could not find fairly."""
    by_name, targets, faults = {}, {}, []
    for thing in place.things:
        by_name.setdefault(thing.name, []).append(thing)
    for word in level.targets.split():
        layer, _, name = word.rpartition('=')
        found = by_name.get(name, [])
        if len(found) != 1 or name in place.scenery:
            faults.append(f'there is not just one {name}')
            continue
        if found[0].visible < VISIBLE:
            faults.append(f'only {found[0].visible:.0%} of {name} can be seen')
        if found[0].y + found[0].alpha.height - (place.height - SCALLOPS) > found[0].alpha.height / 3:
            faults.append(f'{name} lies under the item bar')
        targets[layer or name] = found[0]
    chosen = list(targets.values())
    for i, one in enumerate(chosen):
        for other in chosen[:i]:
            gap = max(abs(a - b) for a, b in zip(one.middle, other.middle))
            if gap < max(REACH, 0.75 * max(one.size, other.size)):
                faults.append(f'{one.name} and {other.name} take each other\'s taps')
    if faults:
        raise ValueError(f'{level.name}: ' + '; '.join(faults))
    return targets


def layer_file(place, targets):
    """Where the layers lie: middles, measured from the lower left corner."""
    layers = {'background': (place.width / 2, place.height / 2, place.width, place.height)}
    for layer, thing in targets.items():
        x, y = thing.middle
        layers[layer] = (x, place.height - y, *thing.alpha.size)
    rectangles = {name: {name: dict(zip(('x', 'y', 'width', 'height'), box))} for name, box in layers.items()}
    return json.dumps({'skins': {'default': rectangles}}, separators=(',', ':')).encode()


def cut(picture, thing):
    """The thing as the player sees it. Its soft edge takes the colour from inside, not from what lies behind."""
    width, height = thing.alpha.size
    colours = np.asarray(picture.crop((thing.x, thing.y, thing.x + width, thing.y + height)))
    solid = np.asarray(thing.alpha) > 247

    def spread(pixels):
        return np.asarray(Image.fromarray(pixels.astype(np.uint8)).filter(ImageFilter.GaussianBlur(2)), np.float32)
    weight = spread(solid * 255)[:, :, None] / 255
    inner = spread(colours * solid[:, :, None]) / np.maximum(weight, 0.01)
    colours = np.where(solid[:, :, None] | (weight < 0.05), colours, np.clip(inner, 0, 255))
    result = Image.fromarray(colours.astype(np.uint8))
    result.putalpha(thing.alpha)
    return result


def save_card(out, picture, level):
    left, top, width = level.card
    height = width * CARD[1] / CARD[0]
    part = picture.resize(CARD, Image.LANCZOS, box=(left, top, left + width, top + height))
    card, grey = jpeg(part, 88), jpeg(ImageOps.grayscale(part), 80)
    out.write(f'builtin/Game1Thumbnail/Bright/{level.name}.jpg', card)
    out.write(f'builtin/Game1Thumbnail/Gray/{level.name}.jpg', grey)
    # The game asks for these names, and tells the kind of a picture by its first bytes.
    out.write(f'server/resource/iorbisk/thumbnail/light/{level.name}.png', card)
    for folder, data in (('light', card), ('black', grey)):
        for ending in ('', '-small'):
            out.write(f'server/resource/iorbisk/new_thumbnail/{folder}/{level.name}{ending}.png', data)
