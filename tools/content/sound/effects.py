"""Reads effect recipes and renders them.

    sound right level -15            an effect, and how loud it is
      0.00 celesta  e6 0.5 90        when, who, which note, how long (seconds), how loud (0..127)
      0.02 drop     400>900 0.1 50   noises take hertz: from > to
"""
import zlib

import numpy as np

from . import finish, foley
from .band import INSTRUMENTS, PERCUSSION, RATE, Band
from .score import pitch

LONGEST = 0.95
QUIETEST_WINDOW = 0.12


class Effect:
    def __init__(self, name, options):
        self.name = name
        self.level = float(options.get("level", -16))
        self.longest = float(options.get("longest", LONGEST))
        self.notes, self.noises = [], []

    def add(self, start, player, tone, length, loud):
        start, length, loud = float(start), float(length), float(loud)
        if player in PERCUSSION:
            self.notes.append((start, length, player, 60, loud, 0))
        elif player in INSTRUMENTS:
            self.notes += [(start, length, player, pitch(key), loud, 0) for key in tone.split("+")]
        else:
            low, _, high = tone.partition(">")
            self.noises.append((start, player, float(low), float(high or low), length, loud))

    def render(self, band):
        sound = band.play(self.notes, self.longest + 0.3) if self.notes else np.zeros((round((self.longest + 0.3) * RATE), 2), np.float32)
        for k, (start, player, low, high, length, loud) in enumerate(self.noises):
            noise = foley.make(player, low, high, length, zlib.crc32(f"{self.name} {k}".encode()))
            at = round(start * RATE)
            part = sound[at:at + len(noise)]
            part += noise[:len(part), None] * (loud / 127) ** 2 * 0.25
        return finish.trim(finish.level(finish.trim(sound, self.longest), self.level, QUIETEST_WINDOW), self.longest)


def read(path):
    effects = []
    for line in open(path, encoding="utf-8"):
        words = line.split()
        if not words or words[0] == "#":
            continue
        if words[0] == "sound":
            effects.append(Effect(words[1], dict(zip(words[2::2], words[3::2]))))
        else:
            effects[-1].add(*words)
    return effects


def render_all(path):
    """Yields (name, samples) for every effect of a recipe file."""
    band = Band(room=0.35, wet=0.25)
    for effect in read(path):
        yield effect.name, effect.render(band)
    band.close()
