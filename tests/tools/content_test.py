"""Faults that the content builder must catch, and what it must not do twice."""
import json
import pathlib
import shutil
import subprocess
import sys
import tempfile
import unittest
from concurrent.futures import ThreadPoolExecutor

from game import ROOT, unpacked

sys.path.insert(0, str(ROOT / 'tools/content'))
sys.dont_write_bytecode = True

import differences  # noqa: E402
import levels  # noqa: E402
from art.editable import EditablePlace  # noqa: E402
from art.place import Place  # noqa: E402


class Builder(unittest.TestCase):
    def setUp(self):
        self.folder = tempfile.TemporaryDirectory()
        self.root = pathlib.Path(self.folder.name)
        self.addCleanup(self.folder.cleanup)
        shutil.copytree(ROOT / 'tools/content', self.root / 'tools/content')
        (self.root / 'package-lock.json').write_text('{}')
        self.write('content/tables/prices.json', '{"cake": 3}')
        self.write('content/skin/words.txt', 'one')
        self.write('content/skin/copy.py', '''
import pathlib
def build(out):
    out.write('builtin/words.txt', (pathlib.Path(__file__).parent / 'words.txt').read_text())
''')
        self.write('content/packages/level.py', '''
def build(out):
    out.package('L2', {'L2/a': b'abc', 'L2/b': b''})
    out.entry('G1', 'Local', {'name': 'L2'})
    out.entry('G1', 'Local', {'name': 'L1'})
''')

    def write(self, path, text):
        target = self.root / path
        target.parent.mkdir(parents=True, exist_ok=True)
        target.write_text(text)

    def build(self):
        done = subprocess.run(['/usr/bin/python3', self.root / 'tools/content/build.py', '--out', self.root / 'build', '-j', '2'],
                              capture_output=True, text=True, env={})
        ran = sorted(line.split('.py')[0].split('/')[-1] for line in done.stdout.splitlines() if line.startswith('content/'))
        self.complaints = done.stderr.splitlines()
        return done.returncode, ran

    def unpacked(self, name):
        return unpacked(self.root / f'build/files/Pkg/{name}.data')

    def test_only_what_changed_runs_again(self):
        self.assertEqual(self.build(), (0, ['copy', 'level']))
        self.assertEqual(self.build(), (0, []))
        self.write('content/skin/words.txt', 'two')
        self.assertEqual(self.build(), (0, ['copy']))
        self.assertEqual((self.root / 'build/builtin/words.txt').read_text(), 'two')

        (self.root / 'content/skin/copy.py').unlink()
        self.assertEqual(self.build(), (0, []))
        self.assertFalse((self.root / 'build/builtin/words.txt').exists())

    def test_a_failed_recipe_is_told_and_keeps_its_last_results(self):
        self.build()
        self.write('content/skin/words.txt', 'two')
        self.write('content/skin/copy.py', 'def build(out):\n    raise ValueError("no paint left")\n')
        self.assertEqual(self.build()[0], 1)
        self.assertEqual((self.root / 'build/builtin/words.txt').read_text(), 'one')
        self.assertEqual(self.build()[0], 1)

    def test_what_a_faulty_or_interrupted_recipe_has_written_is_made_again(self):
        good = (self.root / 'content/skin/copy.py').read_text()
        faulty = '''
import json, os, time
def build(out):
    while not json.loads((out.folder / '.made.json').read_text())['content/packages/level.py']['inputs']:
        time.sleep(0.01)
    out.write('builtin/words.txt', 'wrong')
    '''
        for end in ('os.kill(os.getppid(), 9)', "out.write('builtin/more.txt', ''); raise ValueError()"):
            self.write('content/skin/copy.py', faulty + end)
            self.assertNotEqual(self.build()[0], 0)
            self.write('content/skin/copy.py', good)
            self.assertEqual(self.build(), (0, ['copy']))
            self.assertEqual((self.root / 'build/builtin/words.txt').read_text(), 'one')
        self.assertFalse((self.root / 'build/builtin/more.txt').exists())

    def test_two_builds_at_once_do_the_work_once(self):
        with ThreadPoolExecutor() as pool:
            builds = [pool.submit(self.build) for _ in range(2)]
        self.assertEqual(sorted(build.result() for build in builds), [(0, []), (0, ['copy', 'level'])])

    def test_no_level_has_two_recipes(self):
        self.build()
        recipe = (self.root / 'content/packages/level.py').read_text()
        mended = recipe.replace('L1', 'L3').replace('L2', 'L4').replace('abc', 'def')
        for copy, same in ((recipe.replace('abc', 'def'), 'L2, L1'), (mended.replace('L3', 'L1'), 'L1'),
                           ("def build(out):\n    out.write('files/Pkg/L2.data', '')", 'files/Pkg/L2.data')):
            self.write('content/packages/copy.py', copy)
            self.assertEqual(self.build()[0], 1)
            self.assertEqual(self.complaints, [f'content/packages/copy.py and content/packages/level.py make the same: {same}'])
        self.write('content/packages/copy.py', mended)
        self.assertEqual(self.build()[0], 0)
        self.assertEqual([self.unpacked(name)[f'{name}/a'] for name in ('L2', 'L4')], [b'abc', b'def'])

    def test_a_key_needs_its_text_and_a_text_its_letters(self):
        self.write('game/shop.cpp', 'Words("ID_buy"); Words("ID_sell"); Words("ID_item" + number);')
        self.write('content/texts/shop.txt', 'ID_buy\t买\U0001F95E\n')
        (self.root / 'build/builtin').mkdir(parents=True)
        (self.root / 'build/builtin/Fonts').symlink_to(ROOT / 'build/content/builtin/Fonts')
        self.assertEqual(self.build()[0], 1)
        self.assertEqual(self.complaints, ['game/shop.cpp: there is no text ID_sell', 'ID_buy: the fonts lack \U0001F95E'])

    def test_packages_and_catalogue(self):
        self.build()
        self.assertEqual(self.unpacked('L2'), {'L2/a': b'abc', 'L2/b': b''})
        tables = self.unpacked('json')
        self.assertEqual(json.loads(tables['json/prices.json']), {'cake': 3})
        self.assertEqual(json.loads(tables['json/orbisk-template-android.json'])['G1']['Local'],
                         [{'name': 'L1', 'sequence': 1}, {'name': 'L2', 'sequence': 2}])
        served = json.loads((self.root / 'build/server/resource/iorbisk/res/Android/game.json').read_text())
        self.assertEqual(set(served['pkg']), {'json', 'L2'})


class Targets(unittest.TestCase):
    def setUp(self):
        self.place = Place(width=600, height=400)
        self.place.put('apple', 100, 200, 80)
        self.place.put('pear', 300, 200, 80)
        self.place.put('cake', 320, 230, 90)      # hides most of the pear
        self.place.put('lemon', 500, 100, 60)
        self.place.put('lemon', 500, 300, 60)
        self.place.put('star', 160, 200, 50)
        self.place.put('balloon', 400, 390, 60, 'air', extra=True)
        self.place.put('balloon', 60, 390, 60, 'air')
        self.place.settle()

    def test_unfair_targets_are_refused(self):
        for targets, fault in (('pear', 'can be seen'), ('lemon', 'not just one'), ('balloon', 'not just one'),
                               ('apple star', 'taps')):
            with self.subTest(targets), self.assertRaisesRegex(ValueError, fault):
                levels.targets_of(self.place, levels.Level('L', (0, 0, 100), targets))

    def test_layers_are_measured_from_below(self):
        targets = levels.targets_of(self.place, levels.Level('L', (0, 0, 100), '2=apple cake'))
        layers = json.loads(levels.layer_file(self.place, targets))['skins']['default']
        self.assertEqual(list(layers), ['background', '2', 'cake'])
        self.assertEqual(layers['background']['background'], {'x': 300, 'y': 200, 'width': 600, 'height': 400})
        apple = layers['2']['2']
        self.assertEqual((apple['x'], apple['y'] - apple['height'] / 2), (100, 200))


class Differences(unittest.TestCase):
    def test_out_of_reach_they_are_refused(self):
        for x, fault in ((40, 'reaches out'), (90, 'close to a side'), (1290, 'close to a side'), (350, 'taps')):
            place = EditablePlace(width=1370, height=877)
            place.put('apple', x, 400, 80)
            for number, name in enumerate(('pear', 'cake', 'lemon', 'star')):
                place.put(name, 300 + 250 * number, 400, 100)
            place.settle()
            level = differences.Twins('T', '', (0, 0, 1370), gone='apple pear cake lemon star')
            with self.subTest(x), self.assertRaisesRegex(ValueError, f'apple.*{fault}'):
                differences.pack_differences(None, place, level)


if __name__ == '__main__':
    unittest.main()
