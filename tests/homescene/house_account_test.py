"""The house goes with the account: what is bought and chosen on one phone stands there on the next."""
import pathlib
import tempfile
import unittest

from account_scripts import LOG_IN_AND_ENTER_THE_HOUSE, UNTIL_SAVED
from game import play
from servers import AccountService, serve_switches
from session import Session

INTO_THE_HOUSE = LOG_IN_AND_ENTER_THE_HOUSE + 'wait 1.5\n'


class Houses(unittest.TestCase):
    def setUp(self):
        self.resources, self.service = serve_switches({'isOpenLogin': 1}), AccountService()
        self.account = self.service.account('computer-ben')
        self.account['user'].update(IsLogined=1, star=12, gardenLevel=1, coin=1800)

    def new_phone(self):
        return pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))

    def play_on(self, phone, script):
        trouble = play(phone, script + UNTIL_SAVED, resource=self.resources, account=self.service.address,
                       accountKey=self.service.KEY, login='ben')
        self.assertFalse(trouble, trouble)
        return self.account['user']

    def on_a_new_phone(self, script):
        return self.play_on(self.new_phone(), INTO_THE_HOUSE + script)

    def test_furniture_theme_and_garden_of_one_phone_are_on_the_next(self):
        self.on_a_new_phone('''
            tap room1/bedstand
            tap StyleStrip/StyleCell[2]
            tap CoinTip/Buy
            tap Use
            tap Themes
            tap "海边灯塔"
            tap ThemeTip/Buy
            tap Use
            ''')

        saved = self.on_a_new_phone('''
            expect Coins "200"
            expect SignBoard/Level "Level 1"
            stored Dspriteroom1bedstand "bedstand2"
            expect not room1/bedstand/Outline
            stored currentUseAppearance "{\\"weather\\":\\"weather_sunny\\",\\"appearance\\":\\"style_seaside\\"}"
            tap room1/bedstand
            expect StyleStrip/Chosen
            tap StyleStrip/StyleCell[1]
            tap CoinTip/Buy
            tap Use
            ''')
        self.assertEqual(saved['coin'], 190)
        self.assertLessEqual({'room1bedstand1', 'room1bedstand2', 'room1rug1'}, set(saved['unlockDecSkinName'].split(',')))
        self.assertIn('"idroom1bedstand":"bedstand1"', saved['currentUseDecName'])
        self.assertIn('style_seaside', saved['unlockAppearance'])

    def test_opening_the_older_phone_takes_nothing_back(self):
        older = self.new_phone()
        self.play_on(older, INTO_THE_HOUSE)
        self.on_a_new_phone('''
            tap Themes
            tap "海边灯塔"
            tap ThemeTip/Buy
            tap Use
            ''')
        self.account['user'].update(gardenLevel=2, nationDaySign='|2026-10-01')

        saved = self.play_on(older, '''
            until Gallery
            wait 3
            tap RoomTab/Face
            wait 1.5
            expect SignBoard/Level "Level 2"
            tap Themes
            tap "海边灯塔"
            wait 1
            expect not ThemeTip
            ''')
        self.assertEqual((saved['gardenLevel'], saved['nationDaySign']), (2, '|2026-10-01'))
        self.assertIn('"style_seaside":""', saved['unlockAppearance'])
        self.assertIn('style_seaside', saved['useAppearance'])

    def test_a_phone_that_wakes_learns_what_was_bought_meanwhile(self):
        """At home it sees the new theme; in a level the player finishes undisturbed, and nothing of it is lost."""
        self.account['user'].update(star=20, mainMissionRole1=1)
        with Session(self.new_phone(), '2026-01-28 10:00:00', '--seed', '1', resource=self.resources, account=self.service.address,
                     accountKey=self.service.KEY, login='ben') as tablet:
            tablet.do('pref storyGuide 1', 'pref game1_tuto_finished 1', 'pref DailySignShowTime "every day"')
            tablet.do(*filter(None, map(str.strip, (INTO_THE_HOUSE + UNTIL_SAVED).splitlines())))
            for sky, place in (('海边灯塔', 'at home'), ('姜饼屋', 'in a level')):
                if place == 'in a level':
                    tablet.do('tap FindTab/Face', 'wait 1', 'level g1-00-002', 'until Chips', 'wait 2', 'solve')
                self.account['user'].update(coin=3000, coupon=20)
                self.on_a_new_phone(f'tap Themes\ntap "{sky}"\ntap ThemeTip/Buy\ntap Use\n')
                tablet.do('sleep 3600', 'wait 12')
                if place == 'in a level':
                    tablet.do('solve', 'wait 2', 'tap TopBar/Back', 'tap "回到主页"', 'until Gallery', 'wait 12', 'tap RoomTab/Face', 'wait 1.5')
                tablet.do('tap Themes', f'tap "{sky}"', 'wait 1', 'expect not ThemeTip', 'tap Close', 'wait 12')
        self.assertIn('style_seaside', self.account['user']['unlockAppearance'])
        self.assertIn('g1-00-002', self.account['levels'])
        self.assertEqual(self.service.faults, [])

    def test_an_outfit_of_one_phone_is_worn_on_the_next(self):
        self.account['user'].update(star=18, mainMissionRole1=1)  # the cat lives there already
        self.on_a_new_phone('''
            tap Buttons/Wardrobe
            tap ClothesTab
            tap Shelf/Item[2]
            tap OutfitTip/Buy
            tap Use
            ''')

        saved = self.on_a_new_phone('''
            stored idrole1clothes clothes_winter
            tap Buttons/Wardrobe
            tap ClothesTab
            tap Shelf/Item[2]
            wait 1
            expect not OutfitTip
            ''')
        self.assertEqual(saved['coin'], 1500)
        self.assertEqual(saved['unlockArmoireDecName'].split(',').count('itemrole1clothes_winter'), 1)


if __name__ == '__main__':
    unittest.main()
