"""A player who knows where everything lies goes through every level of the starter content, by touches alone."""
import json
import pathlib
import tempfile
import unittest

from game import CONTENT, play, unpacked

PACKAGES = CONTENT / 'files/Pkg'


def levels():
    """Level name -> target -> its place from left to right, 0 to 1; in the catalogue's order."""
    catalogue = json.loads(unpacked(PACKAGES / 'json.data')['json/orbisk-template-android.json'])
    found = {}
    for name in (entry['name'] for entry in catalogue['G1']['Local']):
        layers = json.loads(unpacked(PACKAGES / f'{name}.data')[f'{name}/{name}.json'])['skins']['default']
        width = layers.pop('background')['background']['width']
        found[name] = {target: layer[target]['x'] / width for target, layer in layers.items()}
    return found


def search(targets):
    """The left half of the picture, then the right one. No tap may be a miss, nor find anything but its thing."""
    for swipe, is_left in (('drag 100 1300 1340 1300 0.1', True), ('drag 1340 1300 100 1300 0.1', False)):
        yield from (swipe, 'wait 0.6')
        for target, place in targets.items():
            if (place < 0.5) == is_left:
                yield from (f'tap Map/{target}', 'wait 0.1', 'expect not ErrorMarker')


def script(all_levels):
    yield from ('until FindList/Cell1', 'wait 1', 'tap FindList/Cell1')
    for number, targets in enumerate(all_levels.values()):
        if number == 0:
            yield from ('until TapTip', 'tap ItemBar/2', 'until TapHand', 'tap Map/2', 'wait 1.5', 'pinch 720 1280 0.5')
            targets = {target: place for target, place in targets.items() if target != '2'}
        yield from ('until ItemBar', 'until not Loading', 'wait 0.6')
        yield from search(targets)
        yield from ('until "不用了"', *('call NewItem.Hide', 'wait 0.3') * 3, 'tap "不用了"')
        yield from ('until FinishUI/Next', 'wait 1', 'tap FinishUI/Next', 'until not FinishUI')
    yield 'until Gallery'


class StarterLevels(unittest.TestCase):
    def test_each_is_played_to_three_stars(self):
        all_levels = levels()
        self.assertGreaterEqual(len(all_levels), 30)
        self.assertEqual([name for name, targets in all_levels.items() if not 8 <= len(targets) <= 24], [])
        with tempfile.TemporaryDirectory() as name:
            folder = pathlib.Path(name)
            self.assertEqual(play(folder, '\n'.join(script(all_levels)), size='270x480', adverts='none'), '')
            kept = json.loads((folder / 'preferences.json').read_text())
        self.assertEqual([name for name in all_levels if kept.get('Game1HighestStartNum_' + name) != 3], [])
        self.assertEqual(kept['allStar'], 3 * len(all_levels))


if __name__ == '__main__':
    unittest.main()
