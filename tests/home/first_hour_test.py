"""A new player's first hour, from an empty profile, without a server and with every guide."""
import itertools
import shutil
import unittest

from game import ROOT
from player import Player
from session import Session

UNASKED = {'TutorMgr', 'NewItem', 'SignView', 'NoticeUI', 'GameReceivedPanel', 'Advert'}  # they come by themselves


class FirstHour(unittest.TestCase):
    def test_one_thing_opens_after_the_other(self):
        profile = ROOT / 'build/journeys/first_hour'
        shutil.rmtree(profile, ignore_errors=True)
        player = Player()
        with Session(profile, '2026-03-02 10:00:00', '--seed', '1') as player.game:
            player.game.do('until Gallery', 'wait 1')
            player.settle()
            for turn, kind in zip(range(18), itertools.cycle(['find', 'find', 'jigsaw', 'find', 'twins', 'clues'])):
                self.assertTrue(player.play_from(kind), kind)
                if turn % 2:
                    player.visit_the_house()
            player.game.do('holdings')
        kept = player.game.preferences()
        self.assertEqual(kept['allStar'], 3 * len(set(player.played)), player.played)
        self.assertGreaterEqual(min(kept.get(f'roleFavorable{friend}', 0) for friend in (1, 2)), 10)
        self.assertEqual([pile for pile in player.piles if len(UNASKED.intersection(pile)) > 1], [])
        news = sorted({levels for levels, what in player.met if what in UNASKED - {'Advert'}})
        self.assertLessEqual(max(later - earlier for earlier, later in itertools.pairwise([0, *news, len(player.played)])), 2, player.met)


if __name__ == '__main__':
    unittest.main()
