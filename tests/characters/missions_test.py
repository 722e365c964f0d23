"""A mission's number is for good: phones and accounts know running missions by it."""
import sys
import unittest

from game import ROOT

sys.path[:0] = [str(ROOT / 'tools/content'), str(ROOT / 'content')]
sys.dont_write_bytecode = True

from friends import missions  # noqa: E402


def numbers():
    """What each mission says first -> its number."""
    tables = {}
    missions.build(type('Output', (), {'table': staticmethod(tables.__setitem__)}))
    rows = tables['orbisq_task.json']
    found = {mission['dialogue'].split('|')[0]: mission['missionid'] for mission in rows}
    assert len(set(found.values())) == len(rows), 'two missions have one number'
    return found


class Numbers(unittest.TestCase):
    def test_a_new_mission_takes_nobodys_number(self):
        before = numbers()
        self.assertEqual(sorted(before.values())[:63], list(range(1, 64)))
        for kind, table in (('main', missions.MAIN), ('side', missions.SIDE)):
            table.append(table[0])
            for number, (script, *_) in enumerate(missions.FRIENDS):
                script[kind].append([f'{kind}{number}', f'{kind}{number}?', f'{kind}{number}!'])
        after = numbers()
        self.assertEqual(len(after), len(before) + 6)
        self.assertEqual({first: after[first] for first in before}, before)


if __name__ == '__main__':
    unittest.main()
