"""Jigsaws and twin pictures within a story: played in their own scenes, listed like any of its levels."""
from differences import pack_differences
from jigsaws import pack_jigsaw
from levels import CARD
from PIL import ImageOps
from story.level import Level

DIFFERENCE, JIGSAW = 4, 5  # the catalogue's gameType


class PictureLevel(Level):
    def __init__(self, name, title, kind, by_video=False):
        super().__init__(name, title, place=None, card=(0, 0, CARD[0]), by_video=by_video)
        self.kind = kind

    def offer(self, out, picture):
        self._save_card(out, ImageOps.fit(picture.convert('RGB'), CARD, centering=(0.5, 0.85)))
        out.texts(self._texts())
        out.entry('G4_newUI2', 'levels', {'name': self.name, 'stage': self.stage, 'level': self.number, 'gameType': self.kind,
                                          'canDrag': False, 'unlocktype': int(self.by_video)})


def save_jigsaw(out, name, title, picture, by_video=False):
    pack_jigsaw(out, name, picture)
    PictureLevel(name, title, JIGSAW, by_video).offer(out, picture)


def save_twins(out, place, twins):
    PictureLevel(twins.name, twins.title, DIFFERENCE).offer(out, pack_differences(out, place, twins))
