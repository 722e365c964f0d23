"""No key without its text, and no letter that the fonts lack."""
import re
import unittest

from PIL import ImageFont

from game import CONTENT, ROOT, unpacked

STEMS = {'ID_SpringFestival_mission7_item'}  # a number is added to it


def sources(*patterns):
    return {file: file.read_text() for pattern in patterns for file in ROOT.glob(pattern)}


class Texts(unittest.TestCase):
    @classmethod
    def setUpClass(cls):
        rows = (CONTENT / 'builtin/texts/MultiLanguage.txt').read_text().splitlines()
        cls.texts = dict(row.split('\t') for row in rows)
        cls.tables = {name: data.decode() for name, data in unpacked(CONTENT / 'files/Pkg/json.data').items()}
        cls.scenes = sources('content/**/*.scene')

    def test_every_key_has_its_text(self):
        """Keys that are put together are met by the journeys."""
        users = {**sources('game/**/*.cpp', 'game/**/*.h'), **self.scenes, **self.tables}
        missing = {key: str(user) for user, text in users.items() for key in re.findall(r'["=](ID_\w*[^\W_])(?=["\s])(?!" *\+)', text)
                   if not self.texts.get(key) and key not in STEMS}
        self.assertEqual(missing, {})

    def test_the_font_for_sentences_has_every_letter(self):
        """The others fall back on it."""
        font = ImageFont.truetype(str(CONTENT / 'builtin/Fonts/body.otf'), 24)
        lacking = bytes(font.getmask('\U0010fffd'))
        shown = [*self.texts.values(), *self.tables.values(), *self.scenes.values(), *sources('game/**/*.cpp').values()]
        letters = {letter for text in shown for letter in text if ord(letter) > 127 and not letter.isspace()}
        self.assertEqual([letter for letter in sorted(letters) if bytes(font.getmask(letter)) == lacking], [])


if __name__ == '__main__':
    unittest.main()
