#!/usr/bin/python3
"""Shows a story level while it is being written: tools/content/try_story.py content/stories/attic.py [--play]

Draws build/preview/NAME.png, the level as it opens, and NAME_frames.png: all its things, also the hidden ones, with the
frames of what takes touches and a grid. With --play the built game plays the solution too, and NAME_played1.png, ... show
the screen after every move. A clue level is always played.
"""
import argparse
import importlib.util
import os
import pathlib
import re
import shutil
import subprocess
import sys

from PIL import Image, ImageDraw

import pose
from art import icons, paint
from clue import Clue
from story import HEIGHT, WIDTH, bundle
from story.level import Level
from story.things import Friend

ROOT = pathlib.Path(__file__).resolve().parents[2]
sys.path.append(str(ROOT / 'tests/support'))
from game import SANITIZERS  # noqa: E402

PREVIEW = ROOT / 'build/preview'


def level_of(recipe):
    """Runs the recipe up to where it would save."""
    levels = []
    sys.path.insert(0, str(ROOT / 'content'))
    Level.save = Clue.save = lambda level, out: levels.append(level)
    spec = importlib.util.spec_from_file_location(recipe.stem, recipe)
    module = importlib.util.module_from_spec(spec)
    spec.loader.exec_module(module)
    module.build(None)
    return levels[0]


def drawn(level, things):
    image = level.place.image.convert('RGBA')
    for thing in things:
        if thing.layer:
            paint.stamp(image, thing.layer.framed(thing.layer.box), *thing.layer.box[:2])
        if isinstance(thing, Friend) and (pose.FOLDER / thing.who).exists():
            figure = pose.Figure(thing.who).draw(thing.moves[0], 0, thing.skin, (800, 900), 850, 2)
            paint.stamp(image, figure, thing.pivot[0] - 400, thing.pivot[1] - 850)
    return image.convert('RGB')


def with_frames(level, image):
    draw, font = ImageDraw.Draw(image, 'RGBA'), icons.font(icons.SENTENCE, 36)
    for place in range(0, HEIGHT, 200):
        draw.line([(0, place), (WIDTH, place)], '#00000040', 2)
        draw.line([(place, 0), (place, HEIGHT)], '#00000040', 2)
        for corner in ((4, place), (place + 4, 0)):
            draw.text(corner, str(place), '#000000', font, stroke_width=3, stroke_fill='#ffffff')
    for thing in level.things:
        if thing.is_touched:
            colour = '#e00040' if thing in level.finds else '#0040e0'
            draw.rectangle(thing.frame, outline=colour, width=5)
            draw.text(thing.frame[:2], thing.name, colour, font, stroke_width=4, stroke_fill='#ffffff')
    return image


def preview(level):
    level.place.settle()
    things = [thing for thing in bundle.back_to_front(level) if int(thing.in_front) < 2]
    opening = drawn(level, filter(bundle.is_seen_at_first, things))
    if level.light:
        opening = paint.grade(opening, **{**level.light, 'contrast': 1})
    for name, image in ((level.name, opening), (f'{level.name}_frames', with_frames(level, drawn(level, things)))):
        image.reduce(2).save(PREVIEW / f'{name}.png')
        print(PREVIEW / f'{name}.png')


def play(name, recipe, size):
    if subprocess.run([sys.executable, ROOT / 'tools/content/build.py', '--only', recipe.name]).returncode:
        sys.exit(1)
    profile = PREVIEW / name
    shutil.rmtree(profile, ignore_errors=True)
    profile.mkdir()
    numbers = iter(range(1000))
    journey = next(ROOT.glob(f'build/content/journeys/*/{name}.txt')).read_text()
    script = re.sub('^# picture$', lambda _: f'shot {next(numbers):03}.png', re.sub('^run .*', '', journey, flags=re.M), flags=re.M)
    (profile / 'script.txt').write_text(script)
    program = max(ROOT.glob('build/*/puzzle'), key=lambda built: built.stat().st_mtime)
    played = subprocess.run([program, '--headless', '--seed', '1', '--size', size, '--profile', '.', '--set',
                             'adverts=none', '--script', 'script.txt'], cwd=profile, env={**os.environ, **SANITIZERS})
    shots = [Image.open(file) for file in [*sorted(profile.glob('*.png')), *profile.glob('temporary/failed.png')]]
    for number, first in enumerate(range(0, len(shots), 8), 1):
        width, height = shots[0].size
        sheet = Image.new('RGB', (4 * width, 2 * height))
        for place, shot in enumerate(shots[first:first + 8]):
            sheet.paste(shot, (place % 4 * width, place // 4 * height))
        sheet.save(PREVIEW / f'{name}_played{number}.png')
        print(PREVIEW / f'{name}_played{number}.png')
    print('it does not reach three stars' if played.returncode else 'three stars')


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument('recipe', type=pathlib.Path)
    parser.add_argument('--play', action='store_true')
    parser.add_argument('--size', default='450x800', help='of the screen; 9:16, or the drags miss')
    options = parser.parse_args()
    PREVIEW.mkdir(parents=True, exist_ok=True)
    level = level_of(options.recipe)
    if options.play or isinstance(level, Clue):
        play(level.name, options.recipe, options.size)
    else:
        preview(level)


if __name__ == '__main__':
    main()
