"""The house goes with the account: what is bought and chosen on one phone stands there on the next."""
import pathlib
import tempfile
import unittest

from game import play
from servers import AccountService, serve_switches

INTO_THE_HOUSE = '''
    pref galleryTutorialEnableKey 0
    pref FirstDecorateTutor 1
    until Gallery
    wait 1.5
    tap Settings
    tap "登录"
    tap Consent/Box
    tap "微信登录"
    wait 3
    call NewItem.Hide
    tap RoomTab/Face
    wait 1.5
    '''
UNTIL_SAVED = 'wait 12\n'


class Houses(unittest.TestCase):
    def test_furniture_theme_and_garden_of_one_phone_are_on_the_next(self):
        resources, service = serve_switches({'isOpenLogin': 1}), AccountService()
        account = service.account('computer-ben')
        account['user'].update(IsLogined=1, star=12, gardenLevel=1, coin=1800)

        def on_a_new_phone(script):
            phone = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))
            trouble = play(phone, INTO_THE_HOUSE + script + UNTIL_SAVED, resource=resources, account=service.address,
                           accountKey=service.KEY, login='ben')
            self.assertFalse(trouble, trouble)
            return account['user']

        on_a_new_phone('''
            tap room1/bedstand
            tap StyleStrip/StyleCell[2]
            tap CoinTip/Buy
            tap Use
            tap Themes
            tap "海边灯塔"
            tap ThemeTip/Buy
            tap Use
            ''')

        saved = on_a_new_phone('''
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


if __name__ == '__main__':
    unittest.main()
