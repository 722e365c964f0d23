"""The game reaches its home screen whatever the resource server does, and whatever an earlier start left behind."""
import pathlib
import tempfile
import unittest
from concurrent.futures import ThreadPoolExecutor

from game import CONTENT, play, slim_content
from servers import closed_port, serve, serve_switches, tables_with

PACKAGE = 'res/data/1/json.data'
HOME = 'until Gallery\nuntil "公园野餐"\n'
FIRST_LEVEL = HOME + 'wait 1.5\ntap "公园野餐"\nuntil Chips/2\n'


class Network(unittest.TestCase):
    def setUp(self):
        self.folder = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))

    def start(self, player, resource, script=HOME):
        return play(self.folder / player, script, resource=resource)

    def preferences(self, player):
        return (self.folder / player / 'preferences.json').read_text()

    def test_a_first_start_on_every_network(self):
        package = tables_with({})
        config = b'{"state": "suc", "pkg": {"json": 1}}'
        page = b'<html>Please log in to this network</html>'
        networks = {
            'silent': serve({'*': None}),
            'none': '',
            'refused': closed_port(),
            'missing': serve({}),
            'page': serve({'*': page}),
            'half_a_configuration': serve({'/game.json': config[:24]}),
            'no_packages': serve({'/game.json': config}),
            'silent_packages': serve({'/game.json': config, '*': None}),
            'wrong_packages': serve({'/game.json': config, '*': page}),
            'half_a_package': serve({'/game.json': config, '/' + PACKAGE: package[:len(package) // 2]}),
            'senseless_switches': serve_switches({'ab_game1_countdown_weight': '', 'fcm_time': 'soon', 'inter_cd_time': [1],
                                                  'InterstitialEcpm': {}, 'inter_cd_opentime_switch': 7}),
            'well': serve({'/game.json': config, '/' + PACKAGE: package}),
        }
        with ThreadPoolExecutor(4) as pool:
            results = pool.map(lambda name: self.start(name, networks[name], HOME if name == 'silent' else FIRST_LEVEL), networks)
        for name, fault in zip(networks, results):
            with self.subTest(name):
                self.assertEqual(fault, '')

        self.assertEqual((self.folder / 'well/files' / PACKAGE).read_bytes(), package, 'what the server gave is kept')
        self.assertFalse((self.folder / 'page/files' / PACKAGE).exists(), 'a page is no package')
        calls = (self.folder / 'none/calls.jsonl').read_text()
        self.assertEqual([calls.count(f'"{call}"') for call in ('initAds', 'ShowNative')], [1, 1])

    def test_later_starts_go_by_what_was_kept(self):
        mark = 'from-the-server'
        self.assertEqual(self.start('player', serve_switches({'grc_system': mark}, version=7)), '')
        for network in ('', closed_port(), serve({'*': b'<html>"suc"</html>'})):
            self.assertEqual(self.start('player', network), '')
            self.assertIn(mark, self.preferences('player'))

        # Files that the phone has damaged: what came with the app serves.
        kept = self.folder / 'player/files/res/data/7/json.data'
        package = kept.read_bytes()
        kept.write_bytes(package[:100] + bytes(200) + package[300:])
        self.assertEqual(self.start('player', ''), '')
        self.assertNotIn(mark, self.preferences('player'))
        self.assertFalse(kept.exists(), 'a damaged copy does not stay')
        configuration = self.folder / 'player/files/gamedb/db_configJson.dat'
        configuration.write_bytes(configuration.read_bytes()[:41])
        self.assertEqual(self.start('player', closed_port()), '')

    def test_a_sound_package_of_another_level_does_not_spoil_a_level_for_good(self):
        content = slim_content(self.folder / 'content')

        def start(package, script):
            server = serve({'/game.json': b'{"state": "suc", "pkg": {"g3-00-007": 1}}',
                            '/res/data/1/g3-00-007.data': (CONTENT / f'files/Pkg/{package}.data').read_bytes()})
            self.assertEqual(play(self.folder / 'player', HOME + script, resource=server, content=content), '')

        opening = 'level g3-00-007\nuntil GameScene3\nuntil not Loading\nwait 1\n'
        start('g3-00-006', 2 * (opening + 'tap "知道了"\nuntil Gallery\n'))
        start('g3-00-007', opening + 'expect not "网络开小差了"\nsolve\n')

    def test_a_level_that_the_app_lacks_is_waited_for_while_something_comes(self):
        content = slim_content(self.folder / 'content')
        package = (CONTENT / 'files/Pkg/g3-00-007.data').read_bytes()
        size = len(package) // 7 + 1
        pieces = [package[at:at + size] for at in range(0, len(package), size)]
        ends = {'slow': (pieces, 'expect not "网络开小差了"\nsolve\n'),
                'falls_silent': (pieces[:3] + [b''] * 9 + pieces[3:], 'tap "知道了"\nuntil Gallery\n')}
        for name, (answer, end) in ends.items():
            with self.subTest(name):
                server = serve({'/game.json': b'{"state": "suc", "pkg": {"g3-00-007": 1}}', '/res/data/1/g3-00-007.data': answer})
                script = HOME + 'level g3-00-007\nuntil GameScene3\nuntil not Loading\nwait 1\n' + end
                self.assertEqual(play(self.folder / name, script, resource=server, content=content), '')

    def test_a_kept_configuration_may_be_too_old(self):
        self.assertEqual(self.start('player', serve_switches({}, ver=0)), '')
        self.assertEqual(self.start('player', closed_port(), HOME + 'log "Http获取远程参数请求失败2"\n'), '')


if __name__ == '__main__':
    unittest.main()
