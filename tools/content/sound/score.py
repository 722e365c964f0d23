"""Reads scores and has the band play them as one loop without a seam.

    tempo 100                      quarter notes a minute; `swing 0.1` makes the off-beats a little late
    bar X.x.X.x.                   the eighths of a bar: strong beats, weak beats and what lies between
    voice tune marimba 96 pan 10   a player: instrument, loudness 0..127, place left to right
    voice hop pizzicato 60 from a3 `from`: the lowest note of its chords
    part A tempo 100 80 loud 0.8 1 bars between |; `tempo` and `loud` go from the first value to the second
      chords | F  | C/E | Bb C |
      tune   | c5 . f5 a5 - g5 f5+a5 . | ...      . rest   - hold on   + together
      hop    * . 1+2 . 1+2 . 1+2 . 1+3            * the same each bar: 1 2 3 the chord's notes upwards, b its bass
      hop    ~ . 1+2 . 1+2 1+3 . 1+4 .            ~ but so in the bar before the last
    order A B A
"""
import random
import re

import numpy as np

from . import finish
from .band import PERCUSSION, RATE, Band

NAMES = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11),
          "6": (0, 4, 7, 9), "m6": (0, 3, 7, 9), "add9": (0, 2, 4, 7), "sus": (0, 5, 7), "dim": (0, 3, 6)}
ACCENTS = {"X": 1.0, "x": 0.9, ".": 0.82}
TAIL = 7.0


def pitch(name):
    """"bb4" or "f#5" as a MIDI key."""
    letter, sign, octave = re.fullmatch(r"([a-g])([#b]?)(\d)", name).groups()
    return NAMES[letter] + {"#": 1, "b": -1, "": 0}[sign] + 12 * (int(octave) + 1)


def chord(name):
    """"Bbmaj7/D" as (pitch classes, bass class)."""
    root, kind, bass = re.fullmatch(r"([A-G][#b]?)([^/]*)(?:/([A-G][#b]?))?", name).groups()
    key = lambda n: pitch(n.lower() + "4") % 12
    return {(key(root) + step) % 12 for step in CHORDS[kind]}, key(bass or root)


class Part:
    def __init__(self, options, tempo):
        values = {"tempo": [tempo], "loud": [1.0]}
        for word in options:
            if word in values:
                values[word] = name = []
            else:
                name.append(float(word))
        self.tempo, self.loud, self.lines, self.turns = values["tempo"], values["loud"], {}, {}

    def bars(self, voice):
        line, count = self.lines[voice], len(self.lines["chords"])
        bars = line if isinstance(line[0], list) else [line] * count
        return bars[:-2] + [self.turns[voice], bars[-1]] if voice in self.turns else bars

    def along(self, values, share):
        return values[0] + (values[-1] - values[0]) * share


class Score:
    def __init__(self, path):
        self.path, self.tempo, self.swing, self.voices, self.parts, self.order = path, 100, 0, {}, {}, []
        self.bar = "X.x.X.x."
        for line in open(path, encoding="utf-8"):
            words = line.split()
            if not words or words[0] == "#":
                continue
            if words[0] in ("tempo", "swing"):
                setattr(self, words[0], float(words[1]))
            elif words[0] == "bar":
                self.bar = words[1]
            elif words[0] == "voice":
                options = dict(zip(words[4::2], words[5::2]))
                self.voices[words[1]] = (words[2], float(words[3]), int(options.get("pan", 0)), pitch(options.get("from", "c4")))
            elif words[0] == "part":
                part = self.parts[words[1]] = Part(words[2:], self.tempo)
            elif words[0] == "order":
                self.order = words[1:]
            elif words[1] == "*":
                part.lines[words[0]] = words[2:]
            elif words[1] == "~":
                part.turns[words[0]] = words[2:]
            else:
                part.lines.setdefault(words[0], []).extend(bar.split() for bar in " ".join(words[1:]).strip("| ").split("|"))

    def _signs(self, name, bars, chords, low):
        """Yields (step, keys, steps held, the chord's notes) of one voice in a part."""
        steps = len(self.bar)
        flat = []
        for bar, signs in enumerate(bars):
            if len(signs) != steps or len(bars) != len(chords):
                raise SystemExit(f"{self.path}: {name}, bar {bar + 1} of {len(bars)} has {len(signs)} signs: {' '.join(signs)}")
            flat += signs
        for step, sign in enumerate(flat):
            if sign in ".-":
                continue
            held = 1
            while step + held < len(flat) and flat[step + held] == "-":
                held += 1
            in_bar = chords[step // steps]
            tones, bass = in_bar[step % steps * len(in_bar) // steps]
            ladder = [key for key in range(low, low + 48) if key % 12 in tones]
            yield step, [self._key(sign, ladder, bass, low) for sign in sign.split("+")], held, tones | {bass}

    @staticmethod
    def _key(name, ladder, bass, low):
        if name == "x":
            return 60
        if name == "b":
            return low + (bass - low) % 12
        return ladder[int(name) - 1] if name.isdigit() else pitch(name)

    def _starts(self, part, steps):
        """When each step of a part begins, and its end."""
        lengths = [30 / part.along(part.tempo, step / steps) for step in range(steps)]
        starts = [0.0]
        for length in lengths:
            starts.append(starts[-1] + length)
        return [start + (step % 2) * self.swing * 30 / part.tempo[0] for step, start in enumerate(starts)]

    def _check(self, name, step, keys, tones):
        """On a strong beat nothing rubs against the chord by a semitone."""
        bar, step = divmod(step, len(self.bar))
        for key in keys:
            if self.bar[step] == "X" and key % 12 not in tones and {(key + 1) % 12, (key - 1) % 12} & tones:
                raise SystemExit(f"{self.path}: {name}, bar {bar + 1}, sign {step + 1} rubs against the chord")

    def notes(self):
        """All notes of one round and its length in seconds. Seeded: the players are human, but the same each time."""
        human, notes, begin = random.Random(7), [], 0.0
        for name in self.order:
            part = self.parts[name]
            chords = [[chord(c) for c in bar] for bar in part.lines["chords"]]
            starts = self._starts(part, len(self.bar) * len(chords))
            for voice in part.lines:
                if voice == "chords":
                    continue
                instrument, loud, pan, low = self.voices[voice]
                for step, keys, held, tones in self._signs(f"{voice} in {name}", part.bars(voice), chords, low):
                    if instrument not in PERCUSSION:
                        self._check(f"{voice} in {name}", step, keys, tones)
                    accent = ACCENTS[self.bar[step % len(self.bar)]] * human.uniform(0.94, 1.03)
                    strength = loud * accent * part.along(part.loud, step / len(starts))
                    for strum, key in enumerate(keys):
                        late = strum * 0.008 + human.uniform(0, 0.006)
                        length = (starts[step + held] - starts[step]) * 0.97
                        notes.append((begin + starts[step] + late, length, instrument, key, strength, pan))
            begin += starts[-1]
        return notes, begin


def play(paths, loudness):
    """One round of the scores, all as loud, each in the last one's echo. What rings on past the end sounds at the beginning."""
    rounds = [Score(path).notes() for path in paths]
    loop = np.zeros((round(sum(seconds for _, seconds in rounds) * RATE), 2), np.float32)
    fade = np.minimum(1, np.arange(round(TAIL * RATE), 0, -1) / RATE)[:, None]
    band, begin = Band(room=0.6, wet=0.3), 0.0
    for notes, seconds in rounds:
        sound = finish.level(band.play(notes, seconds + TAIL), loudness)
        sound[-len(fade):] *= fade
        places = (round(begin * RATE) + np.arange(len(sound))) % len(loop)
        loop[places] += sound
        begin += seconds
    band.close()
    return loop
