#!/usr/bin/python3
"""Draws one level picture to look at, and tells what can be found in it.

    tools/content/preview.py park          writes build/preview/park.png and four quarters of it
"""
import collections
import importlib.util
import pathlib
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
sys.path[:0] = [str(pathlib.Path(__file__).parent), str(ROOT / 'content')]
sys.dont_write_bytecode = True

import levels  # noqa: E402  (needs the path above)


def main(name):
    spec = importlib.util.spec_from_file_location(name, ROOT / f'content/pictures/{name}.py')
    module = importlib.util.module_from_spec(spec)
    spec.loader.exec_module(module)
    place = module.compose()
    picture = place.light(place.image)
    folder = ROOT / 'build/preview'
    folder.mkdir(parents=True, exist_ok=True)
    picture.save(folder / f'{name}.png')
    middle = place.width // 2
    for row in (0, 1):
        for column in (0, 1):
            quarter = (column * middle, row * middle, (column + 1) * middle, (row + 1) * middle)
            picture.crop(quarter).save(folder / f'{name}-{row + 1}{column + 1}.png')

    counts = collections.Counter(thing.name for thing in place.things)
    single = [t for t in place.things if counts[t.name] == 1 and t.name not in place.scenery]
    good = sorted((t for t in single if t.visible >= levels.VISIBLE), key=lambda t: -t.size)
    print(f'{len(place.things)} things, {len(good)} findable:', ' '.join(f'{t.name}:{t.size}' for t in good))
    print('too hidden:', ' '.join(f'{t.name}:{t.visible:.0%}' for t in place.things if t.visible < levels.VISIBLE))
    print('more than once:', ' '.join(name for name, count in counts.items() if count > 1 or name in place.scenery))
    for level in module.LEVELS:
        try:
            levels.targets_of(place, level)
        except ValueError as fault:
            print(fault)


main(sys.argv[1])
