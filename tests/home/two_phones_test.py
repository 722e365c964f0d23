"""A player who is logged in plays the first hour on one phone, and goes on with another the next day."""
import shutil
import unittest

from game import ROOT
from player import Player, days, house, levels, shopping, tables, trips
from servers import AccountService, serve_switches

UNTIL_SAVED = 'wait 12'


def possessions(holdings):
    keys = ['allStar', 'CoinCount', 'CouponCount', 'TotalSeekPropertyNum', 'garden_level', 'travelLeavelRole', 'travelStartTime']
    keys += [key.format(friend) for friend in tables.FRIENDS for key in ('roleFavorable{}', 'roleFavorableLevel{}', 'roleState{}')]
    keys += [f'id{style.room}{style.piece}' for style in tables.STYLES] + [f'idrole{item.friend}{item.position}' for item in tables.OUTFITS]
    keys += [f'travelGamePass{trip.chapter}' for trip in tables.TRIPS] + [f'travelItem{item}' for item in range(1, 15)]
    return {key: holdings[key] for key in keys} | {thing: shopping.owns(holdings, thing) for thing in tables.STYLES + tables.OUTFITS}


def log_in(player):
    player.game.do('tap Settings', 'tap 登录', 'tap Consent/Box', 'tap 微信登录', 'wait 3')
    player.settle()


class TwoPhones(unittest.TestCase):
    maxDiff = None

    def test_all_that_was_earned_arrives_and_play_goes_on(self):
        phones, service, player = ROOT / 'build/journeys/two_phones', AccountService(), Player()
        shutil.rmtree(phones, ignore_errors=True)
        online = dict(resource=serve_switches({'isOpenLogin': 1}), account=service.address, accountKey=service.KEY, login='anna')

        with days.visit(player, phones / 'old', **online):
            log_in(player)
            days.first_hour(player)
            house.enter(player)
            shopping.buy_outfit(player, next(outfit for outfit in tables.OUTFITS if outfit.coins))
            player.game.do('sleep 3600')
            trips.send_off(player)
            player.game.do(UNTIL_SAVED)
        earned = player.game.preferences()
        self.assertTrue(earned['travelRewardReceive'], 'somebody is away')

        guest = Player()  # a new phone's guides come before its settings
        with days.visit(guest, phones / 'new', hour=21, **online):
            log_in(guest)
            self.assertEqual(possessions(guest.holdings()), possessions(earned))

        with days.visit(player, phones / 'new', **online):
            house.enter(player)
            trips.unpack(player)
            days.see_to_the_house(player)
            for kind in ('find', 'jigsaw', 'twins', 'clues', 'story', 'travel'):
                self.assertEqual(levels.play(player, kind), 1, kind)
            player.game.do(UNTIL_SAVED)

        record, holdings = service.account('computer-anna'), player.game.preferences()
        self.assertEqual(service.faults, [])
        self.assertEqual((record['user']['star'], record['user']['coin']), (3 * len(player.diary.played), holdings['CoinCount']))
        self.assertGreater(holdings['roleFavorable1'], earned['roleFavorable1'])


if __name__ == '__main__':
    unittest.main()
