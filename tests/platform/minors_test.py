"""The rules for minors in the whole game: a server that asks for them, and a service that knows three people."""
import pathlib
import tempfile
import unittest

from game import play
from servers import ADULT, MINOR, NOBODY, IdentityService, listen, serve_switches


def submit(number):
    return f'tap Form/Number\ntype "{number}"\ntap "提交认证"\n'


class Minors(unittest.TestCase):
    resource, identity = serve_switches({'fcm_switch': {'moren': 1}}), listen(IdentityService)

    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.folder = pathlib.Path(folder.name)

    def outcome(self, clock, script):
        return play(self.folder, script, '--clock', clock, size='180x320', resource=self.resource, identity=self.identity,
                    network='organic')

    def play(self, clock, script):
        self.assertEqual(self.outcome(clock, script), '')

    def test_an_adult_is_asked_once(self):
        self.play('2026-01-28 10:00:00', f'''
            until Gallery
            until "实名认证"
            tap Form/Close
            tap "继续认证"
            {submit(NOBODY)}
            tap "知道了"
            {submit(ADULT)}
            until not RealName
            kill''')
        self.play('2026-01-28 11:00:00', 'until Gallery\nwait 2\nlog "showCertification: 1"\nexpect not RealName\n')
        for file in set(self.folder.rglob('*')) - {self.folder / 'script.txt'}:
            self.assertFalse(file.is_file() and ADULT.encode() in file.read_bytes(), file)

    def test_a_minor_plays_until_nine(self):
        self.play('2026-01-30 20:50:00', f'''
            until Gallery
            until "实名认证"
            {submit(MINOR)}
            until not RealName
            tap "公园野餐"
            until GameScene1
            sleep 570
            wait 1
            expect not RealName
            sleep 30
            wait 1
            expect "休息时间"
            kill''')
        outcome = self.outcome('2026-01-30 21:05:00', '''
            until "退出游戏"
            wait 1
            tap "查看防沉迷规定"
            tap "退出游戏"''')
        self.assertIn('tap "退出游戏"\n  the game has ended', outcome)
        calls = (self.folder / 'calls.jsonl').read_text()
        self.assertIn('content_5634661.htm', calls)
        self.assertIn('fcm_endgame_shijian', calls)


if __name__ == '__main__':
    unittest.main()
