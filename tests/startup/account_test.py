"""Two players share a phone and log in from its settings; the account service is slow, fails and drops its replies."""
import copy
import json
import pathlib
import tempfile
import unittest

from game import CONTENT, play
from servers import AccountService, serve, serve_switches

FIRST, SECOND = 'g1-00-001', 'g1-00-002'

HOME = 'until Gallery\nwait 1.5\n'
BACK_HOME = 'tap TopBar/Back\nwait 0.5\ntap "回到主页"\n' + HOME
FIRST_FIND = 'tap "公园野餐"\nuntil "先点一下，看看要找什么"\nwait 0.5\ntap Chips/2\nwait 2.5\ntap Map/2\nwait 2\n'
INTO_THE_PARK = 'tap "公园野餐"\nuntil Chips\nwait 6\ndrag 1200 1500 200 1500 0.4\nwait 1.2\n'
SETTINGS = 'tap Settings\nwait 0.5\n'
LOG_IN = SETTINGS + 'tap "登录"\nwait 0.5\ntap Consent/Box\ntap "微信登录"\n'
LOG_OUT = SETTINGS + 'tap "退出登录"\nwait 0.5\ntap "确认"\nuntil "登录"\nwait 2\n'
DELETE = 'tap "注销账号"\nwait 0.5\ntap "确认"\n'


class Accounts(unittest.TestCase):
    maxDiff = None

    @classmethod
    def setUpClass(cls):
        cls.resources = serve_switches({'isOpenLogin': 1})
        cls.pictures = serve({'/ben.jpg': (CONTENT / f'builtin/Game1Thumbnail/Bright/{FIRST}.jpg').read_bytes()})

    def setUp(self):
        self.phone = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))
        self.service = AccountService()
        self.anna, self.ben = (self.service.account(f'computer-{name}') for name in ('anna', 'ben'))
        self.ben['user'].update(IsLogined=1, star=5, coin=120, game1Count=2, Magnifier=50, UnlockNum='not known here')
        self.ben['user'].update(unlockDecName='itemroom1bed', unlockDecSkinName='room1bed1', currentUseDecName='{"idroom1bed":"bed1"}')
        self.ben['identity'] = {'AvatarURL': self.pictures + '/ben.jpg'}
        self.ben['levels'] = {name: {'name': name, 'star': star, 'FindedItems': 'sun,kite', 'progress': 2}
                              for name, star in ((FIRST, 3), (SECOND, 2))}

    def start(self, owner, script, **moods):
        """One run of the app, while the messaging app on the phone is `owner`'s."""
        self.service.moods, self.service.requests = moods, []
        self.assertEqual(play(self.phone, HOME + script, resource=self.resources, account=self.service.address,
                              accountKey=self.service.KEY, login=owner), '')
        self.assertEqual(self.service.faults, [])
        self.assertEqual({kind: left for kind, left in moods.items() if left}, {}, f'only these came: {self.service.requests}')
        secrets = ('computer-', 'user7000', 'user_7000', self.service.KEY)
        self.assertEqual([line for line in (self.phone / 'log.txt').read_text().splitlines() if any(word in line for word in secrets)], [])

    def found(self):
        return set(self.anna['levels'][FIRST]['FindedItems'].split(','))

    def test_a_new_account_takes_the_progress_and_follows_it(self):
        self.start('anna', FIRST_FIND + BACK_HOME + SETTINGS + '''
            tap "登录"
            wait 0.5
            tap "微信登录"
            until "请先勾选同意隐私条款选项"
            until not "请先勾选同意隐私条款选项"
            tap Consent/Box
            tap "微信登录"
            until "登录失败"
            tap "微信登录"
            until "正在登录*"
            until "anna"
            expect not "微信登录"
            ''', commlogin=['error', 'garbage', 2.5], saveone=['drop', 'error'])
        self.assertEqual(self.found(), {'2'})

        # From now on the game logs in by itself, and saves every ten seconds until one gets through.
        self.start('anna', INTO_THE_PARK + 'tap Map/sun\nwait 35\nkill\n', save=['error', 'drop', 'garbage'])
        self.assertEqual(self.found(), {'2', 'sun'})
        self.assertEqual(self.anna['user']['IsLogined'], 1)

        # A call comes in and the system ends the app; the next day the service is away, and the battery dies.
        self.start('anna', INTO_THE_PARK + 'tap Map/balloon\nwait 0.1\nfocus off\nkill\n')
        self.assertEqual(self.found(), {'2', 'sun'})
        self.start('anna', 'wait 1\n')
        self.assertEqual(self.found(), {'2', 'sun', 'balloon'})
        self.start('anna', INTO_THE_PARK + 'tap Map/rose\nwait 1\nkill\n', commlogin=['error', 'error'])
        self.start('anna', LOG_OUT)
        self.assertEqual(self.found(), {'2', 'sun', 'balloon', 'rose'})

        self.start('anna', 'wait 12\n')
        self.assertEqual(self.service.requests, [], 'who has logged out stays so')

    def test_nothing_crosses_between_accounts(self):
        self.start('anna', FIRST_FIND + BACK_HOME + LOG_IN + 'until "anna"\ntap Close\nwait 0.5\n' + LOG_OUT)
        annas, bens = copy.deepcopy(self.anna), copy.deepcopy(self.ben)

        # Ben's levels are on their way when the app is killed; another time the service gives out.
        self.start('ben', LOG_IN + 'until "当前同步进度:  1/2"\nkill\n', readone=[3])
        self.start('ben', LOG_IN + 'until "登录失败"\n', readone=['error', 'drop', 'garbage', 'error', 'error', 'error'])
        self.start('anna', LOG_IN + 'wait 3\nexpect AllStarCountLbl "0"\n' + LOG_OUT)
        self.start('ben', LOG_IN + 'wait 3\nexpect AllStarCountLbl "5"\nwait 12\nkill\n')
        self.start('ben', 'expect AllStarCountLbl "5"\nwait 12\n' + SETTINGS + 'expect "ben"\ntap "刷新"\nwait 1\nexpect "ben"\n')

        for account, before in ((self.anna, annas), (self.ben, bens)):
            self.assertEqual(account['levels'], before['levels'])
            self.assertEqual({name: account['user'][name] for name in before['user']}, before['user'])

    def test_whoever_logs_in_finds_no_trace_of_the_former_player(self):
        """What the phone remembers is then the same as on a new phone."""
        def after_ben_came(former, played=''):
            self.phone = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))
            self.service.accounts['computer-ben'] = copy.deepcopy(self.ben)
            self.start(former, played + FIRST_FIND + BACK_HOME + LOG_IN + f'until "{former}"\ntap Close\nwait 0.5\n' + LOG_OUT)
            self.start('ben', LOG_IN + 'wait 5\n' + LOG_OUT)
            return json.loads((self.phone / 'preferences.json').read_text())

        played = '''
            pref room_lock_state_room2 3
            pref firstRoleShow 1
            pref firstIntroduction 0
            pref roleState1 1
            pref Game2HighestLevel 12
            pref Game3TemplatePerfectCompletedState_g3-00-031 1
            pref garden_level 3
            pref CurrenCoinCount 5
            pref candleCount 4
            pref beeRewardOwed 1
            pref a_later_feature 1
            pref sound_on 0
            '''
        new, used = after_ben_came('carl'), after_ben_came('anna', played)
        self.assertEqual((used.pop('sound_on'), used.pop('candleCount')), (0, 4), 'no account keeps a candle')
        self.assertEqual(used, new)

    def test_friends_and_their_luggage_follow_the_player(self):
        luggage = dict(curItem='0|4|12|0|2', foodLockState='0|0|3|0|0|0|0|0|0|0|1|1|0|0|0|0', postcardLockState='0|0|0|2|0|1|0|1',
                       gameLockState='0|0|1|0|0|0|1|0', travelTime='|2026-01-27 09:00:00|0', travelrole='0,', travelRewardState='0|0')
        self.ben['user'].update(luggage, star=20, gardenLevel=1, mainMissionRole1=1, favorableAry='15|0|0|0|0|0',
                                favorableLevelAry='1|0|0|0|0|0', roleLockState='1|-1|-1|-1|-1|-1|1')
        self.start('ben', FIRST_FIND + BACK_HOME + LOG_IN + 'wait 3\nstored travelItem3 3\nstored travelItem14 2\n')
        self.start('ben', 'tap RoomTab/Face\ntap Cat/Ask\nwait 0.5\n' + 'tap Cat/Open\n' * 3 + 'tap "收下"\nwait 12\n')
        expected = dict(luggage, mainMissionRole1=2, favorableAry='20|0|0|0|0|0', roleLockState='1|-1|-1|-1|-1|-1|1', coin=160)
        self.assertEqual({name: self.ben['user'][name] for name in expected}, expected)

    def test_a_late_login_shows_what_another_phone_has_won(self):
        """The list has long been there by then. Both phones knew a total of five stars, and won different levels since."""
        self.start('ben', FIRST_FIND + BACK_HOME + LOG_IN + 'wait 3\n')
        self.ben['levels']['g1-00-003'] = {'name': 'g1-00-003', 'star': 3, 'FindedItems': '', 'progress': 3}
        self.start('ben', '''
            until AllStarCountLbl "8"
            tap "农场小路"
            wait 0.2
            expect not Advert
            until Chips
            ''', commlogin=[15])

    def test_only_a_deleted_account_takes_the_progress_with_it(self):
        self.start('ben', FIRST_FIND + BACK_HOME + LOG_IN + 'wait 3\n' + SETTINGS + DELETE + 'until "注销失败*"\nexpect "ben"\n',
                   dodeleteuser=['error', 'error'])
        self.assertIn('computer-ben', self.service.accounts)

        # A save is still on its way when he tries again.
        self.start('ben', 'expect AllStarCountLbl "5"\nwait 10\n' + SETTINGS + 'tap "刷新"\nwait 0.5\n' + DELETE
                   + 'until "正在注销*"\nuntil "a line that is never reached"\n', save=[0, 5])
        self.assertEqual(self.service.requests[-2:], ['save', 'dodeleteuser'])
        self.assertNotIn('computer-ben', self.service.accounts)

        self.assertEqual(len((self.phone / 'log.txt').read_text().splitlines()), 1, 'the log tells nothing of him either')
        self.start('ben', 'expect AllStarCountLbl "0"\nuntil "点这里，开始找吧！"\n')
        self.assertEqual(self.service.requests, [])


if __name__ == '__main__':
    unittest.main()
