"""A trip goes with the account: it begins on one phone and ends on another."""
import pathlib
import tempfile
import unittest

from account_scripts import LOG_IN_AND_ENTER_THE_HOUSE, UNTIL_SAVED
from game import play
from servers import AccountService, serve_switches

TO_THE_BACKPACK = 'pref dialogueTutor 1\n' + LOG_IN_AND_ENTER_THE_HOUSE + 'tap Backpack/Bag\n'


class Trips(unittest.TestCase):
    def test_a_trip_that_began_on_one_phone_ends_on_another(self):
        resources, service = serve_switches({'isOpenLogin': 1}), AccountService()
        account = service.account('computer-ben')
        account['user'].update(
            IsLogined=1, star=60, gardenLevel=1, mainMissionRole1=2, favorableAry='15|15|15|0|0|0', favorableLevelAry='1|1|1|0|0|0',
            roleLockState='1|1|1|-1|-1|-1|1', curItem='0|0|0|0|2', travelrole='1,', travelMissionID=17,
            foodLockState='0|0|0|0|0|1|0|0|0|0|0|0|0|1|0|0', postcardLockState='1|0|0|0|1|0|0|0', gameLockState='0|0|0|0|0|0|0|0')

        def on_a_new_phone(script):
            phone = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))
            trouble = play(phone, TO_THE_BACKPACK + script + UNTIL_SAVED, resource=resources, account=service.address,
                           accountKey=service.KEY, login='ben')
            self.assertFalse(trouble, trouble)
            return [account['user'][name] for name in ('travelrole', 'travelRewardState', 'travelMissionID', 'gameLockState')]

        self.assertEqual(on_a_new_phone('''
            tap Snack
            tap "章鱼烧"
            tap Postcard
            tap PostcardCard/Face
            tap Leave
            '''), ['1,3|1', '1|0', 17, '0|0|0|0|0|0|0|0'])

        self.assertEqual(on_a_new_phone('''
            until TravelingPanel
            stored characterTravelState_3 1
            sleep 14500
            until not TravelingPanel
            stored characterTravelState_3 0
            tap Backpack/Bag
            until "收下"
            '''), ['0,', '0|0', -1, '1|0|0|0|0|0|0|0'])


if __name__ == '__main__':
    unittest.main()
