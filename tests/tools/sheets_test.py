"""The contact sheets, of a tiny tour on tiny screens."""
import pathlib
import sys
import tempfile
import unittest

from PIL import Image

from game import ROOT

sys.path.insert(0, str(ROOT / 'tools'))
import sheets  # noqa: E402


class ContactSheets(unittest.TestCase):
    def test_a_sheet_has_all_shapes_and_tells_what_it_leaves_out(self):
        folder = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))
        tour = '{past the guides}\nuntil Gallery\ntap Settings\nwait 1\nshot settings.png\n'
        faults, shown = sheets.make_sheets('tiny', tour, folder, shrink=6)
        self.assertEqual(faults, [])

        missing = sheets.never_shown(shown)
        self.assertNotIn('templates/SettingUI.scene', missing)
        self.assertIn('templates/Rooms/CoinTip.scene', missing)  # it stands in the scene, switched off

        # Each shape has the cream panel in its middle; the long phone has a notch.
        sheet = Image.open(folder / 'tiny-settings.png')
        middles = [330, 914, 1600]
        for x in middles:
            self.assertGreater(min(sheet.getpixel((x, 560))), 150)
        self.assertEqual([sheet.getpixel((x, sheets.HEADING + 10)) == (0, 0, 0) for x in middles], [False, True, False])


if __name__ == '__main__':
    unittest.main()
