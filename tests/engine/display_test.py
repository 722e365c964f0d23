"""What the game says on a machine without a display, or without a place for its files."""
import os
import pathlib
import subprocess
import tempfile
import unittest

from game import PROGRAM, ROOT, SANITIZERS, USUAL, run


class NoDisplay(unittest.TestCase):
    @unittest.skipIf(pathlib.Path('/dev/dri').exists(), 'the console could show the game')
    def test_it_says_so_and_ends(self):
        seen = {name: value for name, value in os.environ.items() if name not in ('DISPLAY', 'WAYLAND_DISPLAY', 'SDL_VIDEODRIVER')}
        with tempfile.TemporaryDirectory() as profile:
            ended = subprocess.run([PROGRAM, '--profile', profile], env=seen | SANITIZERS, capture_output=True, text=True, timeout=60)
        self.assertEqual(ended.returncode, 1)
        self.assertIn('--headless --script', ended.stderr)


class NoHome(unittest.TestCase):
    def test_it_says_so_and_plays(self):
        ended = run([PROGRAM, *USUAL, '--profile', '/dev/null/player', '--script', '-'], ROOT)
        self.assertEqual(ended, (0, "can't write to /dev/null/player, so nothing of this game is kept\n"))


if __name__ == '__main__':
    unittest.main()
