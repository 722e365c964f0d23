"""No key without its text, and no letter that the fonts lack."""
import json
import re

from PIL import ImageFont

from output import ROOT

# A whole key in code, a scene file or a table. Those that code puts together are met by the journeys.
KEY = re.compile(r'["=](ID_\w*[^\W_])(?=["\s])(?!" *\+)')
STEMS = {'ID_SpringFestival_mission7_item'}  # a number is added to it


def faults(texts, tables, font):
    """`font`: the file of the one that all others fall back on."""
    users = {str(file.relative_to(ROOT)): file.read_text('utf-8')
             for pattern in ('game/**/*.cpp', 'game/**/*.h', 'content/**/*.scene') for file in ROOT.glob(pattern)}
    users |= {name: json.dumps(table, ensure_ascii=False) for name, table in tables.items()}
    yield from _keys_without_text(texts, users)
    if font.exists():
        yield from _lacking_letters(ImageFont.truetype(str(font), 12), users | texts)


def _keys_without_text(texts, users):
    for user, words in users.items():
        for key in sorted(set(KEY.findall(words)) - STEMS):
            if not texts.get(key):
                yield f'{user}: there is no text {key}'


def _lacking_letters(font, users):
    stand_in = bytes(font.getmask('\U0010fffd'))
    letters = {letter: user for user, words in users.items() if not words.isascii() for letter in set(words)}
    for letter, user in sorted(letters.items()):
        if not letter.isascii() and not letter.isspace() and bytes(font.getmask(letter)) == stand_in:
            yield f'{user}: the fonts lack {letter}'
