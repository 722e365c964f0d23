#!/usr/bin/python3
"""Builds the game's content: pictures, skin, skeletons, sounds, packages.

    tools/content/build.py --out build/content [--only NAME] [-j N]

A recipe is a Python file anywhere below `content/` with a function `build(out)`; files and folders whose names begin
with "_" hold what recipes share. It may import the library beside this file (`art`, `levels`) and hands its results to
`out`, an `Output` (output.py):

    def build(out):
        out.sprite('UI/panel', image, border=(96, 96, 96, 96))

A recipe runs again when its file, a module it imports or a project file it reads has changed. What it no longer makes
is removed. The PLAIN folders are copied as they are, `tables` becomes the "json" package, `texts` one table of texts,
and what lies in `server` is laid out for the resource server. The build fails when a key lacks its text, or the fonts
a letter.

Several checkouts can share their recipes' results: name a folder for them in CONTENT_CACHE.

Results:
    builtin/  resources that the game finds by path without extension. Beside a picture may lie a text file `.sprite`:
              "border LEFT BOTTOM RIGHT TOP", "margin LEFT BOTTOM RIGHT TOP", "pivot X Y", "scale PIXELS_PER_UNIT"
    files/    the folder that ships with the app: packages in Pkg/, bundles in Android/
    server/   the same content as the resource server serves it
"""
import argparse
import fcntl
import hashlib
import importlib.util
import json
import multiprocessing
import os
import pathlib
import shutil
import sys
import time
import traceback

sys.dont_write_bytecode = True
import wording  # noqa: E402
from output import CONTENT, PACKAGE_VERSION, ROOT, SERVER, Output  # noqa: E402

PLAIN = ['scenes', 'templates', 'clips', 'particles', 'server']
CATALOGUE = 'orbisk-template-android.json'
CHAPTERS = 'G4_newUI2'  # its section for levels that stand in chapters
CACHE = os.environ.get('CONTENT_CACHE')


# ---- running recipes
def is_project_file(path):
    path = pathlib.Path(path)
    return (path.is_file() and path.is_relative_to(ROOT) and path.suffix != '.pyc'
            and path.relative_to(ROOT).parts[0] not in ('build', 'node_modules'))


def run(job):
    """Runs one recipe in a process of its own, so that the modules it imports can be told."""
    recipe, folder = job
    began, opened, listed, output = time.time(), set(), set(), Output(folder)

    def watch(event, arguments):
        if event == 'open' and isinstance(arguments[0], (str, os.PathLike)):
            opened.add(os.path.abspath(arguments[0]))
        if event == 'pathlib.Path.glob' and arguments[0].is_relative_to(CONTENT):
            listed.add(str(arguments[0].relative_to(ROOT) / arguments[1]))
    sys.addaudithook(watch)
    sys.path[:0] = [str(pathlib.Path(__file__).parent), str(CONTENT)]
    try:
        spec = importlib.util.spec_from_file_location(pathlib.Path(recipe).stem, ROOT / recipe)
        module = importlib.util.module_from_spec(spec)
        spec.loader.exec_module(module)
        module.build(output)
    except Exception:
        return recipe, output.summary(), traceback.format_exc()
    modules = {getattr(module, '__file__', None) for module in list(sys.modules.values())} - {None, __file__, wording.__file__}
    inputs = {str(pathlib.Path(path).relative_to(ROOT)) for path in opened | modules if is_project_file(path)}
    made = output.summary(fingerprints(inputs | listed | {recipe, 'package-lock.json'}))
    keep_in_cache(recipe, made, folder)
    return recipe, made, f'{time.time() - began:.1f} s'


def fingerprints(paths):
    """Of files; and of patterns, by the names that they match."""
    def content(path):
        if '*' in path:
            return ' '.join(sorted(match.name for match in ROOT.glob(path))).encode()
        return (ROOT / path).read_bytes() if (ROOT / path).is_file() else b''
    return {path: hashlib.sha256(content(path)).hexdigest() for path in sorted(paths)}


def is_fresh(made, folder):
    return (bool(made and made['inputs'] and made.keys() == Output(folder).summary().keys())
            and made['inputs'] == fingerprints(made['inputs']) and all((folder / path).exists() for path in made['files']))


def link_files(paths, source, target):
    for path in paths:
        (target / path).parent.mkdir(parents=True, exist_ok=True)
        (target / path).unlink(missing_ok=True)
        try:
            os.link(source / path, target / path)
        except OSError:  # another disk
            shutil.copyfile(source / path, target / path)


def keep_in_cache(recipe, made, folder):
    if CACHE:
        kept = pathlib.Path(CACHE, recipe, f'{time.time_ns()}')
        kept.mkdir(parents=True)
        link_files(made['files'], folder, kept)
        (kept / 'made.part').write_text(json.dumps(made))
        (kept / 'made.part').rename(kept / 'made.json')


def take_from_cache(recipe, folder):
    """What another checkout has made of the same inputs, if any has."""
    for summary in sorted(pathlib.Path(CACHE, recipe).glob('*/made.json'), reverse=True) if CACHE else []:
        made = json.loads(summary.read_text())
        if is_fresh(made, summary.parent):
            link_files(made['files'], summary.parent, folder)
            return made
    return None


def made_twice(made):
    """Names of levels and paths of files, by the recipes that both make them, as after copying a picture."""
    makers, clashes = {}, {}
    for recipe, result in sorted(made.items()):
        levels = [(section, level_list, record['name']) for section, level_list, record in result['entries']]
        for thing in levels + result['files']:
            makers.setdefault(thing, []).append(recipe)
    for thing, recipes in makers.items():
        if len(recipes) > 1:
            clashes.setdefault(tuple(recipes), []).append(thing if isinstance(thing, str) else thing[-1])
    return clashes


def refuse_doubles(made, folder):
    """What went wrong. These recipes run again next time, since each may have written over the other's files."""
    faults = []
    for recipes, things in made_twice(made).items():
        files = [thing for thing in things if '/' in thing]
        levels = dict.fromkeys(thing for thing in things if thing not in files)
        faults.append(f'{" and ".join(recipes)} make the same: {", ".join(levels or files)}')
        for file in files:
            (folder / file).unlink(missing_ok=True)
        for recipe in recipes if CACHE else []:
            shutil.rmtree(pathlib.Path(CACHE, recipe), ignore_errors=True)
    return faults


# ---- what needs no recipe
def copy_plain_files(output):
    for source in sorted(CONTENT.rglob('*')):
        path = source.relative_to(CONTENT)
        if source.is_file() and path.parts[0] in PLAIN:
            on_server = path.parts[0] == 'server'
            output.write(f'{SERVER}/{path.relative_to("server")}' if on_server else f'builtin/{path}', source.read_bytes())


def join_texts(output, results):
    """One table of all texts: the features' files, a key and its text on each line, and what the recipes have to say."""
    rows = [line.split('\t', 1) for source in sorted((CONTENT / 'texts').rglob('*.txt'))
            for line in source.read_text('utf-8').splitlines() if line and line[0] != '#']
    rows += [[key, text.replace('\n', '\\n')] for result in results for key, text in result['texts'].items()]
    texts = {}
    for key, *text in rows:
        if not text or texts.setdefault(key, text[0]) != text[0]:
            sys.exit(f'the text {key} ' + ('stands twice, with other words' if text else 'has no tab before its words'))
    output.write('builtin/texts/MultiLanguage.txt',
                 'Key\tChineseSimplified\n' + ''.join(f'{key}\t{text}\n' for key, text in texts.items()))
    return texts


def enter_into_chapter(lists, level):
    """The chapter is the one of the level's stage. There a name is written without its last number."""
    chapters = [chapter for chapters in lists.values() for chapter in chapters if chapter['stage'] == level['stage']]
    number = str(level.get('sequence', level['level']))
    if not chapters or not level['name'].endswith(number):
        sys.exit(f'{level["name"]} is not level {number} of any chapter')
    chapters[0].setdefault('item', []).append({**level, 'name': level['name'].removesuffix(number), 'sequence': int(number)})


def pack_tables(output, results):
    """The "json" package: all tables, with the recipes' levels entered into the catalogue."""
    tables = {source.name: json.loads(source.read_text('utf-8')) for source in sorted((CONTENT / 'tables').glob('*.json'))}
    for name, table in (item for result in results for item in result['tables'].items()):
        tables[name] = tables.get(name, {}) | table if isinstance(table, dict) else table
    entries = [entry for result in results for entry in result['entries']]
    catalogue = tables.setdefault(CATALOGUE, {})
    for section, level_list, record in sorted(entries, key=lambda entry: entry[2].get('place', entry[2]['name'])):
        record = {key: value for key, value in record.items() if key != 'place'}
        if section == CHAPTERS:
            enter_into_chapter(catalogue[CHAPTERS]['Local'], record)
            continue
        levels = catalogue.setdefault(section, {}).setdefault(level_list, [])
        levels.append({**record, 'sequence': len(levels) + 1})
    output.package('json', {f'json/{name}': json.dumps(table, ensure_ascii=False, separators=(',', ':')).encode() for name,
                            table in tables.items()})
    return tables


def write_server_configuration(output, packages):
    """game.json: which version of each package the server has."""
    path = f'{SERVER}/res/Android/game.json'
    own = CONTENT / 'server/res/Android/game.json'
    configuration = json.loads(own.read_text('utf-8')) if own.exists() else {'state': 'suc', 'ver': 1, 'saveTime': 60}
    configuration['pkg'] = {name: PACKAGE_VERSION for name in sorted(packages)}
    output.write(path, json.dumps(configuration, indent=1))


def join(made, folder):
    """What all recipes give together, and what needs none: its summary, and faults in the words."""
    general = Output(folder)
    copy_plain_files(general)
    results = [Output(folder).summary() | made[recipe] for recipe in sorted(made)]
    texts = join_texts(general, results)
    tables = pack_tables(general, results)
    write_server_configuration(general, general.packages + [name for result in made.values() for name in result['packages']])
    return general.summary(), list(wording.faults(texts, tables, folder / 'builtin/Fonts/body.otf'))


def lock(folder):
    """One build at a time. Recipes that outlive an interrupted build hold the lock too, and still write."""
    handle = os.open(folder, os.O_RDONLY)
    try:
        fcntl.flock(handle, fcntl.LOCK_EX | fcntl.LOCK_NB)
    except BlockingIOError:
        print('waiting for another build of the content', flush=True)
        fcntl.flock(handle, fcntl.LOCK_EX)


def remember(made, folder):
    (folder / '.made.part').write_text(json.dumps(made))
    (folder / '.made.part').rename(folder / '.made.json')


def main():
    parser = argparse.ArgumentParser(description='Builds the content of the game.')
    parser.add_argument('--out', type=pathlib.Path, default=ROOT / 'build/content')
    parser.add_argument('--only', default='', help='run only recipes whose path contains this')
    parser.add_argument('-j', type=int, default=os.cpu_count(), help='processes')
    options = parser.parse_args()
    folder = options.out.resolve()
    folder.mkdir(parents=True, exist_ok=True)
    lock(folder)
    memory = folder / '.made.json'
    before = json.loads(memory.read_text()) if memory.exists() else {}

    recipes = [str(path.relative_to(ROOT)) for path in sorted(CONTENT.rglob('*.py'))
               if not any(part.startswith('_') for part in path.relative_to(CONTENT).parts)]
    # A build that was interrupted hasn't looked for them.
    refuse_doubles({recipe: result for recipe, result in before.items() if recipe.endswith('.py')}, folder)
    made = {recipe: before[recipe] for recipe in recipes if recipe in before}
    due = [recipe for recipe in recipes if options.only in recipe and not is_fresh(made.get(recipe), folder)]

    # Until a recipe is through, it counts as unmade: a build may be interrupted, and a faulty change undone.
    nothing = Output(folder).summary()
    made.update({recipe: made.get(recipe, nothing) | {'inputs': {}} for recipe in due})
    made['former'] = nothing | {'files': sorted({path for result in before.values() for path in result['files']})}
    remember(made, folder)
    cached = {recipe: result for recipe in due if (result := take_from_cache(recipe, folder))}
    made.update(cached)
    due = [recipe for recipe in due if recipe not in cached]
    if due:
        print(f'recipes to run: {len(due)}', flush=True)
    failed = False
    with multiprocessing.get_context('fork').Pool(max(1, options.j), maxtasksperchild=1) as pool:
        results = pool.imap_unordered(run, [(recipe, folder) for recipe in due], chunksize=1)
        for number, (recipe, result, note) in enumerate(results, 1):
            print(f'{recipe} ({number} of {len(due)}): {note}', flush=True)
            if not result['inputs']:
                failed = True
                result = made[recipe] | {'files': sorted({*made[recipe]['files'], *result['files']})}
            made[recipe] = result
            remember(made, folder)

    former = made.pop('former')
    faults = refuse_doubles(made, folder)
    if faults:
        made['former'] = former
    else:
        made['general'], faults = join(made, folder)
        for path in set(former['files']) - {path for result in made.values() for path in result['files']}:
            (folder / path).unlink(missing_ok=True)
    remember(made, folder)
    sys.exit('\n'.join(faults) or failed)


if __name__ == '__main__':
    main()
