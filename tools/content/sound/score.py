"""Reads a score and has the band play it as a loop without a seam.

    tempo 100                      quarter notes a minute; `swing 0.1` makes the off-beats a little late
    voice tune marimba 96 pan 10   a player: instrument, loudness 0..127, place left to right
    voice hop pizzicato 60 from a3 `from`: the lowest note of its chords
    part A                         eight signs a bar, bars between |
      chords | F  | C/E | Bb C |
      tune   | c5 . f5 a5 - g5 f5+a5 . | ...      . rest   - hold on   + together
      hop    * . 1+2 . 1+2 . 1+2 . 1+3            * the same each bar: 1 2 3 the chord's notes upwards, b its bass
    order A B A
"""
import random
import re

from .band import RATE, Band

STEPS = 8
NAMES = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11),
          "6": (0, 4, 7, 9), "m6": (0, 3, 7, 9), "add9": (0, 2, 4, 7), "sus": (0, 5, 7), "dim": (0, 3, 6)}
TAIL = 4.0


def pitch(name):
    """"bb4" or "f#5" as a MIDI key."""
    letter, sign, octave = re.fullmatch(r"([a-g])([#b]?)(\d)", name).groups()
    return NAMES[letter] + {"#": 1, "b": -1, "": 0}[sign] + 12 * (int(octave) + 1)


def chord(name):
    """"Bbmaj7/D" as (pitch classes, bass class)."""
    root, kind, bass = re.fullmatch(r"([A-G][#b]?)([^/]*)(?:/([A-G][#b]?))?", name).groups()
    key = lambda n: pitch(n.lower() + "4") % 12
    return {(key(root) + step) % 12 for step in CHORDS[kind]}, key(bass or root)


class Score:
    def __init__(self, path):
        self.tempo, self.swing, self.voices, self.parts, self.order = 100, 0, {}, {}, []
        part = None
        for line in open(path, encoding="utf-8"):
            words = line.split()
            if not words or words[0] == "#":
                continue
            if words[0] in ("tempo", "swing"):
                setattr(self, words[0], float(words[1]))
            elif words[0] == "voice":
                options = dict(zip(words[4::2], words[5::2]))
                self.voices[words[1]] = (words[2], float(words[3]), int(options.get("pan", 0)), pitch(options.get("from", "c4")))
            elif words[0] == "part":
                part = self.parts[words[1]] = {}
            elif words[0] == "order":
                self.order = words[1:]
            elif words[1] == "*":
                part[words[0]] = words[2:]
            else:
                part.setdefault(words[0], []).extend(bar.split() for bar in " ".join(words[1:]).strip("| ").split("|"))

    def _time(self, step):
        beat, off = divmod(step, 2)
        return (beat + off * (0.5 + self.swing / 2)) * 60 / self.tempo

    def _signs(self, line, chords, low):
        """Yields (step, keys, steps held) of one voice in a part."""
        bars = line if isinstance(line[0], list) else [line] * len(chords)
        flat = []
        for bar, signs in enumerate(bars):
            if len(signs) != STEPS:
                raise SystemExit(f"bar {bar + 1} has {len(signs)} signs: {' '.join(signs)}")
            flat += signs
        for step, sign in enumerate(flat):
            if sign in ".-":
                continue
            held = 1
            while step + held < len(flat) and flat[step + held] == "-":
                held += 1
            in_bar = chords[step // STEPS]
            tones, bass = in_bar[step % STEPS * len(in_bar) // STEPS]
            ladder = [key for key in range(low, low + 48) if key % 12 in tones]
            yield step, [self._key(name, ladder, bass, low) for name in sign.split("+")], held

    @staticmethod
    def _key(name, ladder, bass, low):
        if name == "x":
            return 60
        if name == "b":
            return low + (bass - low) % 12
        return ladder[int(name) - 1] if name.isdigit() else pitch(name)

    def notes(self):
        """All notes of one round and its length in seconds. Seeded: the players are human, but the same each time."""
        human, notes, step0 = random.Random(7), [], 0
        for name in self.order:
            part = self.parts[name]
            chords = [[chord(c) for c in bar] for bar in part["chords"]]
            for voice, line in part.items():
                if voice == "chords":
                    continue
                instrument, loud, pan, low = self.voices[voice]
                for step, keys, held in self._signs(line, chords, low):
                    accent = (1.0, 0.82, 0.9, 0.82)[step % 4] * human.uniform(0.94, 1.03)
                    start = self._time(step0 + step)
                    length = self._time(step0 + step + held) - start
                    for strum, key in enumerate(keys):
                        late = strum * 0.008 + human.uniform(0, 0.006)
                        notes.append((start + late, length * 0.97, instrument, key, loud * accent, pan))
            step0 += STEPS * len(chords)
        return notes, self._time(step0)


def play(path):
    """One round of the score. What rings on past its end sounds at its beginning, so it loops without a seam."""
    notes, seconds = Score(path).notes()
    band = Band(room=0.6, wet=0.3)
    sound = band.play(notes, seconds + TAIL)
    band.close()
    length = round(seconds * RATE)
    loop = sound[:length].copy()
    loop[:len(sound) - length] += sound[length:]
    return loop
