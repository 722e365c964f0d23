"""Two games on one profile would overwrite each other's progress."""
import pathlib
import tempfile
import unittest

from game import PROGRAM, USUAL, run
from session import Session

CLOCK = '2026-01-28 10:00:00'


class OneGame(unittest.TestCase):
    def test_a_profile_is_one_game_s_until_that_ends_however_it_ends(self):
        phone = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))
        with Session(phone, CLOCK) as first:
            first.do('wait 0.1')
            log = (phone / 'log.txt').read_text()
            status, output = run([PROGRAM, *USUAL, '--profile', phone, '--script', '/dev/null'], phone)
            self.assertEqual((status, (phone / 'log.txt').read_text()), (1, log))
            self.assertIn('the game is open already', output)
            first.do('wait 0.1')
            first.pull_the_plug('wait 1000', 0.1)
            with Session(phone, CLOCK) as second:
                second.do('wait 0.1')


if __name__ == '__main__':
    unittest.main()
