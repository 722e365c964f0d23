"""Phones and accounts know running missions by their numbers, so what a number means is for good."""
import sys
import unittest

from game import ROOT

sys.path[:0] = [str(ROOT / 'tools/content'), str(ROOT / 'content')]
sys.dont_write_bytecode = True

from friends import missions  # noqa: E402


def by_number():
    tables = {}
    missions.build(type('Output', (), {'table': staticmethod(tables.__setitem__)}))
    rows = tables['orbisq_task.json']
    found = {mission['missionid']: mission for mission in rows}
    assert len(found) == len(rows), 'two missions have one number'
    return found


class Numbers(unittest.TestCase):
    def test_a_new_mission_changes_no_other(self):
        before = by_number()
        self.assertEqual(sorted(before)[:63], list(range(1, 64)))
        for kind, table in (('main', missions.MAIN), ('side', missions.SIDE)):
            table.append(table[0])
            for number, (script, *_) in enumerate(missions.FRIENDS):
                script[kind].append([f'{kind}{number}', f'{kind}{number}?', f'{kind}{number}!'])
        after = by_number()
        self.assertEqual(len(after), len(before) + 6)
        self.assertEqual({number: after[number] for number in before}, before)


if __name__ == '__main__':
    unittest.main()
