#!/usr/bin/python3
"""Builds the game's content: pictures, skin, skeletons, sounds, packages.

    tools/content/build.py --out build/content [--only NAME] [-j N]

A recipe is a Python file in one of the RECIPES folders below `content/` with a function `build(out)`. It may import
the library beside this file (`art`, `levels`) and hands its results to `out`, an `Output`:

    def build(out):
        out.sprite('UI/panel', image, border=(96, 96, 96, 96))

A recipe runs again when its file, a module it imports or a project file it reads has changed. What it no longer makes
is removed. Every other folder of `content/` is copied as it is, `tables` becomes the "json" package, and what lies in
`server` is laid out for the resource server.

Results:
    builtin/  resources that the game finds by path without extension. Beside a picture may lie a text file `.sprite`:
              "border LEFT BOTTOM RIGHT TOP", "margin LEFT BOTTOM RIGHT TOP", "pivot X Y", "scale PIXELS_PER_UNIT"
    files/    the folder that ships with the app: packages in Pkg/, bundles in Android/
    server/   the same content as the resource server serves it
"""
import argparse
import hashlib
import importlib.util
import io
import json
import lzma
import multiprocessing
import os
import pathlib
import struct
import sys
import time
import traceback
import zipfile

ROOT = pathlib.Path(__file__).resolve().parents[2]
CONTENT = ROOT / 'content'
RECIPES = ['pictures', 'skin', 'skeletons', 'sounds', 'packages']
CATALOGUE = 'orbisk-template-android.json'
SERVER = 'server/resource/iorbisk'

# Raise it with every release that changes a package: devices keep what they have unpacked of a version.
PACKAGE_VERSION = 1


class Output:
    """Where a recipe leaves its results."""

    def __init__(self, folder):
        self.folder = folder
        self.files = []     # paths below the folder
        self.packages = []  # names
        self.entries = []   # [section, list, record] of the level catalogue

    def write(self, path, data):
        target = self.folder / path
        target.parent.mkdir(parents=True, exist_ok=True)
        target.write_bytes(data.encode() if isinstance(data, str) else data)
        self.files.append(str(path))

    def sprite(self, path, image, border=None, pivot=None, scale=None, margin=None):
        """A built-in picture. Border (left, bottom, right, top): what stays when it is stretched. Margin: how far its
        shadow reaches beyond the rectangle of the node that shows it. Both in pixels of the picture."""
        data = io.BytesIO()
        image.save(data, 'PNG')
        self.write(f'builtin/{path}.png', data.getvalue())
        hints = [('border', border), ('margin', margin), ('pivot', pivot), ('scale', None if scale is None else [scale])]
        text = ''.join(f'{name} {" ".join(map(str, values))}\n' for name, values in hints if values)
        if text:
            self.write(f'builtin/{path}.sprite', text)

    def package(self, name, entries):
        """A versioned package: entry path -> bytes."""
        data = packed(entries)
        self.write(f'files/Pkg/{name}.data', data)
        self.write(f'{SERVER}/res/Android/res/data/{PACKAGE_VERSION}/{name}.data', data)
        self.packages.append(name)

    def bundle(self, name, entries):
        """A bundle that scenes open by name: file name -> bytes."""
        data = io.BytesIO()
        with zipfile.ZipFile(data, 'w', zipfile.ZIP_DEFLATED) as archive:
            for path, content in entries.items():
                archive.writestr(zipfile.ZipInfo(path), content)
        for folder in ('files/Android', f'{SERVER}/test_level/Android', f'{SERVER}/newtest/Android'):
            self.write(f'{folder}/{name}', data.getvalue())

    def entry(self, section, level_list, record):
        """Adds a level to a list of the catalogue; the lists are in the order of the levels' names."""
        self.entries.append([section, level_list, record])


def packed(entries):
    """Version, count, lengths, then names and data, as one LZMA stream that states its size."""
    entries = [(name.encode(), data) for name, data in entries.items()]
    content = b''.join([struct.pack('<2i', PACKAGE_VERSION, len(entries)),
                        *(struct.pack('<2i', len(name), len(data)) for name, data in entries),
                        *(name + data for name, data in entries)])
    stream = lzma.compress(content, lzma.FORMAT_ALONE, preset=1)
    return stream[:5] + struct.pack('<q', len(content)) + stream[13:]


# ---- running recipes
def is_project_file(path):
    path = pathlib.Path(path)
    return (path.is_file() and path.is_relative_to(ROOT) and path.suffix != '.pyc'
            and path.relative_to(ROOT).parts[0] not in ('build', 'node_modules'))


def run(job):
    """Runs one recipe in a process of its own, so that the modules it imports can be told."""
    recipe, folder = job
    began, opened, output = time.time(), set(), Output(folder)

    def watch(event, arguments):
        if event == 'open' and isinstance(arguments[0], (str, os.PathLike)):
            opened.add(os.path.abspath(arguments[0]))
    sys.addaudithook(watch)
    sys.dont_write_bytecode = True
    sys.path[:0] = [str(pathlib.Path(__file__).parent), str(CONTENT)]
    try:
        spec = importlib.util.spec_from_file_location(pathlib.Path(recipe).stem, ROOT / recipe)
        module = importlib.util.module_from_spec(spec)
        spec.loader.exec_module(module)
        module.build(output)
    except Exception:
        return recipe, None, traceback.format_exc()
    modules = {getattr(module, '__file__', None) for module in list(sys.modules.values())} - {None, __file__}
    inputs = {str(pathlib.Path(path).relative_to(ROOT)) for path in opened | modules if is_project_file(path)}
    made = {'inputs': fingerprints(inputs | {recipe, 'package-lock.json'}), 'files': output.files,
            'packages': output.packages, 'entries': output.entries}
    return recipe, made, f'{time.time() - began:.1f} s'


def fingerprints(paths):
    contents = {path: (ROOT / path).read_bytes() if (ROOT / path).is_file() else b'' for path in sorted(paths)}
    return {path: hashlib.sha256(content).hexdigest() for path, content in contents.items()}


def is_fresh(made, folder):
    return (bool(made and made['inputs']) and made['inputs'] == fingerprints(made['inputs'])
            and all((folder / path).exists() for path in made['files']))


# ---- what needs no recipe
def copy_plain_files(output):
    for source in sorted(CONTENT.rglob('*')):
        path = source.relative_to(CONTENT)
        if source.is_file() and path.parts[0] not in [*RECIPES, 'tables'] and len(path.parts) > 1 and source.suffix != '.pyc':
            on_server = path.parts[0] == 'server'
            output.write(f'{SERVER}/{path.relative_to("server")}' if on_server else f'builtin/{path}', source.read_bytes())


def pack_tables(output, entries):
    """The "json" package: all tables, with the recipes' levels entered into the catalogue."""
    tables = {source.name: json.loads(source.read_text('utf-8')) for source in sorted((CONTENT / 'tables').glob('*.json'))}
    catalogue = tables.setdefault(CATALOGUE, {})
    for section, level_list, record in sorted(entries, key=lambda entry: entry[2]['name']):
        levels = catalogue.setdefault(section, {}).setdefault(level_list, [])
        levels.append({**record, 'sequence': len(levels) + 1})
    output.package('json', {f'json/{name}': json.dumps(table, ensure_ascii=False, separators=(',', ':')).encode() for name,
                            table in tables.items()})


def write_server_configuration(output, packages):
    """game.json: which version of each package the server has."""
    path = f'{SERVER}/res/Android/game.json'
    own = CONTENT / 'server/res/Android/game.json'
    configuration = json.loads(own.read_text('utf-8')) if own.exists() else {'state': 'suc', 'ver': 1, 'saveTime': 60}
    configuration['pkg'] = {name: PACKAGE_VERSION for name in sorted(packages)}
    output.write(path, json.dumps(configuration, indent=1))


def main():
    parser = argparse.ArgumentParser(description='Builds the content of the game.')
    parser.add_argument('--out', type=pathlib.Path, default=ROOT / 'build/content')
    parser.add_argument('--only', default='', help='run only recipes whose path contains this')
    parser.add_argument('-j', type=int, default=os.cpu_count(), help='processes')
    options = parser.parse_args()
    folder = options.out.resolve()
    folder.mkdir(parents=True, exist_ok=True)
    memory = folder / '.made.json'
    before = json.loads(memory.read_text()) if memory.exists() else {}

    recipes = [str(path.relative_to(ROOT)) for kind in RECIPES for path in sorted((CONTENT / kind).glob('[!_]*.py'))]
    made = {recipe: before[recipe] for recipe in recipes if recipe in before}
    due = [recipe for recipe in recipes if options.only in recipe and not is_fresh(made.get(recipe), folder)]
    failed = False
    with multiprocessing.get_context('fork').Pool(max(1, options.j), maxtasksperchild=1) as pool:
        for recipe, result, note in pool.imap_unordered(run, [(recipe, folder) for recipe in due], chunksize=1):
            print(f'{recipe}: {note}', flush=True)
            failed |= result is None
            made[recipe] = result or made.get(recipe) or {'inputs': {}, 'files': [], 'packages': [], 'entries': []}

    general = Output(folder)
    copy_plain_files(general)
    pack_tables(general, [entry for result in made.values() for entry in result['entries']])
    write_server_configuration(general, general.packages + [name for result in made.values() for name in result['packages']])
    made['general'] = {'inputs': {}, 'files': general.files, 'packages': [], 'entries': []}

    kept = {path for result in made.values() for path in result['files']}
    for path in {path for result in before.values() for path in result['files']} - kept:
        (folder / path).unlink(missing_ok=True)
    memory.write_text(json.dumps(made))
    sys.exit(failed)


if __name__ == '__main__':
    main()
