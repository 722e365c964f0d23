"""From the first tap to the last star: an empty profile, no server, an hour at first and then half an hour a day.

The player has only what they earn. At every look nothing that came unasked may lie on another, the screen must come to rest after
everything they do, each price must be paid exactly, and no visit may leave a fault in the log.
"""
import itertools
import shutil
import unittest

from game import ROOT
from player import Player, days, diary, shopping, tables, trips

MOST_DAYS = days.for_all_levels() + 3  # until all friends are helped, all trips made and all rooms furnished too


def still_open(player, holdings):
    """What coupons buy takes some weeks more."""
    return ([level for level in tables.ALL_LEVELS if level not in player.diary.played] + trips.to_make(holdings)
            + [style for style in tables.STYLES if not style.coupons and not shopping.owns(holdings, style)])


class WholeGame(unittest.TestCase):
    def test_it_can_be_played_to_its_end(self):
        phone, player = ROOT / 'build/journeys/whole_game', Player()
        shutil.rmtree(phone, ignore_errors=True)
        with days.visit(player, phone):
            days.first_hour(player)
        self.check_the_first_hour(player.diary, player.game.preferences())

        while left := still_open(player, player.game.preferences()):
            self.assertLess(player.diary.day, MOST_DAYS, left)
            with days.visit(player, phone):
                days.half_an_hour(player)
            self.assertLess(len(still_open(player, player.game.preferences())), len(left), f'day {player.diary.day} brought nothing')
        self.check_the_end(player.diary, player.game.preferences())

    def check_the_first_hour(self, seen, holdings):
        self.assertEqual(holdings['allStar'], 3 * len(seen.played), seen.played)
        for friend in tables.FRIENDS:
            self.assertGreaterEqual(holdings[f'roleFavorable{friend}'], 10)
        self.assertEqual(len(trips.to_make(holdings)), len(tables.TRIPS) - 1)
        news = sorted({entry.levels for entry in seen.entries if entry.what in diary.NEWS})
        self.assertLessEqual(max(later - earlier for earlier, later in itertools.pairwise([0, *news, len(seen.played)])), 2, news)

    def check_the_end(self, seen, holdings):
        self.assertEqual(sorted(seen.played), sorted(tables.ALL_LEVELS))
        self.assertEqual(holdings['allStar'], tables.total_stars(tables.ALL_LEVELS))
        self.assertEqual([holdings[f'Game4HighestStartNum_{level}'] for level in tables.RACES], [3])
        self.assertEqual(holdings['garden_level'], max(tables.GARDEN))
        self.assertEqual([style for style in tables.STYLES if not holdings[f'item{style.room}{style.piece}']], [])
        self.assertEqual([holdings[f'{friend}MainMission'] for friend in tables.FRIENDS], [6, 6, 6])
        self.assertEqual([entry.day for entry in seen.met('SignView')], list(range(1, seen.day + 1)))
        for what in ('Advert', 'CommentDialog', 'NoticeUI'):  # they had their chance to be in the way
            self.assertTrue(seen.met(what), what)


if __name__ == '__main__':
    unittest.main()
