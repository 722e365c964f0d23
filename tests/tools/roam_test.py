"""A short run of random touches for each kind of player; tools/roam.py makes long ones."""
import sys
import unittest

from game import ROOT

sys.path.insert(0, str(ROOT / 'tools'))
import roam  # noqa: E402


class RandomTouches(unittest.TestCase):
    def test_no_fault_and_a_way_home(self):
        for player in roam.PLAYERS:
            with self.subTest(player):
                self.assertEqual(roam.roam(player, seed=0, touches=40, visits=2), '')


if __name__ == '__main__':
    unittest.main()
