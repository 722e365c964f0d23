"""A short run of random touches for each kind of player; tools/roam.py makes long ones."""
import sys
import unittest

from game import ROOT

sys.path.insert(0, str(ROOT / 'tools'))
import roam  # noqa: E402
from roaming import books, guides  # noqa: E402


class RandomTouches(unittest.TestCase):
    def test_no_fault_a_way_home_and_books_that_add_up(self):
        for player, world in (('new', 'kind'), ('middle', 'lying'), ('late', 'kind')):
            with self.subTest(player):
                run = roam.Run(player, world, seed=0, errands=1, touches=20)
                self.assertEqual(run.play(visits=2, by_chance=False), '')

    def test_who_strays_from_a_guide_gets_out(self):
        for journey, step, size in (('homescene/garden_guide', 'tap Can', '360x640'),
                                    ('homescene/garden_guide', 'expect GardenCoins/Coin', '360x800'),
                                    ('homescene/house_first_bed', 'tap room1/bed', '480x640'),
                                    ('characters/first_friend', 'tap Cat/Ask', '360x640')):
            with self.subTest(step):
                self.assertEqual(guides.play(journey, guides.way(journey).index(step) + 1, size), '')

    def test_who_touches_anything_between_two_steps_gets_out(self):
        journey = 'homescene/garden_guide'
        self.assertEqual(guides.touch_each(journey, guides.way(journey).index('tap bedstand') + 1, '360x640', 0.5), '')

    def test_the_books_tell_a_purchase_from_half_of_one(self):
        before = {'CoinCount': 500, 'CouponCount': 5, 'room1bed1': 1}
        cases = {'a purchase': ({'CoinCount': 400, 'room1lamp2': 1}, True),
                 'a snack': ({'CoinCount': 460, 'travelItem1': 1}, True),
                 'a present': ({'CoinCount': 550, 'nationDaySign': '|2026-01-28'}, True),
                 'paid and not given': ({'CoinCount': 400}, False),
                 'given and not paid': ({'room1lamp3': 1}, False),
                 'paid twice': ({'CoinCount': 300, 'room1lamp2': 1}, False),
                 'coins from nowhere': ({'CoinCount': 550}, False),
                 'a bed is gone': ({'room1bed1': 0}, False)}
        for name, (changes, adds_up) in cases.items():
            with self.subTest(name):
                self.assertEqual(not books.check([before, before | changes], with_account=False), adds_up)


if __name__ == '__main__':
    unittest.main()
