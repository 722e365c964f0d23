"""Every button of the settings does something, in each of their three layouts."""
import json
import pathlib
import tempfile
import unittest

from game import play
from servers import AccountService, serve_switches

FIRST_FIND = 'until "点这里，开始找吧！"\ntap "公园野餐"\nuntil TapTip\ntap ItemBar/2\nuntil TapHand\ntap Map/2\n'
INTO_THE_PAUSE = FIRST_FIND + 'tap TopBar/Back\n'
INTO_THE_SETTINGS = INTO_THE_PAUSE + 'tap "回到主页"\nuntil Gallery\ntap Settings\n'
SWITCHES = 'tap Music/Switch\ntap Sound/Switch\ntap Vibrate/Switch\n'
HELP = 'tap "联系客服"\ntap "隐私政策"\ntap "服务协议"\n'
ADDRESSES = {'support': 'help@game.example', 'privacy': 'https://game.example/privacy', 'terms': 'https://game.example/terms'}


class Buttons(unittest.TestCase):
    maxDiff = None

    def press(self, script, **settings):
        """Plays it, and sees that the three switches were turned; all that the phone and the log were told."""
        phone = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))
        self.assertEqual(play(phone, script, **ADDRESSES, **settings), '')
        kept = json.loads((phone / 'preferences.json').read_text())
        self.assertEqual([kept['music_on'], kept['sound_on'], kept['vibrate_on']], [0, 0, 1])
        return (phone / 'calls.jsonl').read_text() + (phone / 'log.txt').read_text()

    def assert_told(self, told, *words):
        self.assertEqual([word for word in words if word not in told], [])

    def test_at_home(self):
        told = self.press(INTO_THE_SETTINGS + SWITCHES + HELP + 'tap "复制"\nuntil "复制成功！"\ntap Close\nuntil not SettingUI\n',
                          contact='40012345')
        self.assert_told(told, *ADDRESSES.values(), '40012345', 'music_state', 'sound_state')

    def test_with_accounts(self):
        service = AccountService()
        told = self.press(INTO_THE_SETTINGS + SWITCHES + HELP + '''
            tap "登录"
            tap Consent/Box
            tap "微信登录"
            until "anna"
            tap "刷新"
            wait 1
            until "anna"
            tap "注销账号"
            tap "取消"
            tap "退出登录"
            tap "确认"
            until "登录"
            ''', resource=serve_switches({'isOpenLogin': 1}), account=service.address, accountKey=service.KEY, login='anna')
        self.assert_told(told, *ADDRESSES.values())
        self.assertEqual(service.requests.count('commlogin'), 2)
        self.assertIn('computer-anna', service.accounts)

    def test_in_a_level(self):
        again = 'until not PauseUI\ntap TopBar/Back\n'
        told = self.press(INTO_THE_PAUSE + SWITCHES + 'tap "继续"\n' + again + 'tap PauseUI/Close\n' + again
                          + 'tap "重新开始"\n' + again + 'tap "回到主页"\nuntil Gallery\n')
        self.assert_told(told, 'g1_back_menu')


if __name__ == '__main__':
    unittest.main()
