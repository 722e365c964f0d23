"""The players: General MIDI instruments from a packaged sound font, rendered note by note."""
import ctypes
import ctypes.util
import functools

import numpy as np

RATE = 44100
FONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
DRUMS = 9

# What scores call them, and their General MIDI programs.
INSTRUMENTS = {
    "piano": 0, "celesta": 8, "glockenspiel": 9, "musicbox": 10, "vibraphone": 11, "marimba": 12,
    "xylophone": 13, "bells": 14, "guitar": 24, "bass": 32, "tremolo": 44, "pizzicato": 45, "harp": 46,
    "timpani": 47, "strings": 48, "slowstrings": 49, "trumpet": 56, "trombone": 57, "mutedtrumpet": 59,
    "horn": 60, "brass": 61, "oboe": 68, "bassoon": 70, "clarinet": 71, "piccolo": 72, "flute": 73,
    "whistle": 78, "ocarina": 79, "warmpad": 89, "kalimba": 108, "tinklebell": 112, "steeldrum": 114,
    "woodblock": 115, "taiko": 116, "tom": 117, "seashore": 122, "bird": 123, "applause": 126,
}
# Played on the drum channel, where the key picks the instrument.
PERCUSSION = {
    "sidestick": 37, "clap": 39, "tambourine": 54, "vibraslap": 58, "bongo": 60, "conga": 63, "cabasa": 69,
    "shaker": 70, "guiro": 73, "claves": 75, "highblock": 76, "lowblock": 77, "triangle": 81,
    "softshaker": 82, "jingle": 83, "chimes": 84, "castanets": 85,
}


@functools.lru_cache(maxsize=None)
def _library():
    lib = ctypes.CDLL(ctypes.util.find_library("fluidsynth"))
    lib.new_fluid_settings.restype = ctypes.c_void_p
    lib.new_fluid_synth.restype = ctypes.c_void_p
    for name in ("delete_fluid_settings", "delete_fluid_synth", "new_fluid_synth", "fluid_synth_system_reset"):
        getattr(lib, name).argtypes = [ctypes.c_void_p]
    lib.fluid_settings_setnum.argtypes = [ctypes.c_void_p, ctypes.c_char_p, ctypes.c_double]
    lib.fluid_settings_setint.argtypes = [ctypes.c_void_p, ctypes.c_char_p, ctypes.c_int]
    lib.fluid_synth_sfload.argtypes = [ctypes.c_void_p, ctypes.c_char_p, ctypes.c_int]
    for name in ("noteon", "cc"):
        getattr(lib, "fluid_synth_" + name).argtypes = [ctypes.c_void_p] + [ctypes.c_int] * 3
    for name in ("noteoff", "program_change", "pitch_bend"):
        getattr(lib, "fluid_synth_" + name).argtypes = [ctypes.c_void_p] + [ctypes.c_int] * 2
    lib.fluid_synth_write_float.argtypes = [ctypes.c_void_p, ctypes.c_int] + [ctypes.c_void_p, ctypes.c_int, ctypes.c_int] * 2
    return lib


class Band:
    """Up to fifteen tuned instruments and the percussion in one room."""

    def __init__(self, room=0.5, wet=0.35):
        self._lib = _library()
        self._settings = self._lib.new_fluid_settings()
        for name, value in ((b"synth.sample-rate", RATE), (b"synth.gain", 0.5), (b"synth.reverb.room-size", room),
                            (b"synth.reverb.damp", 0.4), (b"synth.reverb.width", 0.8), (b"synth.reverb.level", wet)):
            self._lib.fluid_settings_setnum(self._settings, name, float(value))
        self._lib.fluid_settings_setint(self._settings, b"synth.chorus.active", 0)
        self._synth = self._lib.new_fluid_synth(self._settings)
        if self._lib.fluid_synth_sfload(self._synth, FONT.encode(), 1) < 0:
            raise SystemExit(f"{FONT} is missing: install fluid-soundfont-gm")

    def close(self):
        self._lib.delete_fluid_synth(self._synth)
        self._lib.delete_fluid_settings(self._settings)

    def play(self, notes, seconds):
        """notes: (start, length, instrument, key, velocity 0..127, pan -100..100); gives samples x 2."""
        lib, synth = self._lib, self._synth
        lib.fluid_synth_system_reset(synth)
        self._wait_for_silence()
        channels, events = {}, []
        for start, length, instrument, key, velocity, pan in notes:
            channel = channels.get((instrument, pan))
            if channel is None:
                channel = DRUMS if instrument in PERCUSSION else self._seat(channels, instrument, pan)
            if instrument in PERCUSSION:
                key = PERCUSSION[instrument]
            events.append((round(start * RATE), 1, channel, key, round(velocity)))
            events.append((round((start + length) * RATE), 0, channel, key, 0))
        out = np.zeros((round(seconds * RATE), 2), np.float32)
        at = 0
        for when, on, channel, key, velocity in sorted(events):
            at = self._render(out, at, min(when, len(out)))
            if on:
                lib.fluid_synth_noteon(synth, channel, key, max(1, min(127, velocity)))
            else:
                lib.fluid_synth_noteoff(synth, channel, key)
        self._render(out, at, len(out))
        return out

    def _wait_for_silence(self):
        """Long bells ring through a reset."""
        rest = np.ones((RATE // 4, 2), np.float32)
        while np.abs(rest).max() > 1e-5:
            self._render(rest, 0, len(rest))

    def _seat(self, channels, instrument, pan):
        free = [c for c in range(16) if c != DRUMS and c not in channels.values()]
        channel = channels[instrument, pan] = free[0]
        self._lib.fluid_synth_program_change(self._synth, channel, INSTRUMENTS[instrument])
        self._lib.fluid_synth_cc(self._synth, channel, 10, round(64 + pan * 0.63))
        self._lib.fluid_synth_cc(self._synth, channel, 91, 60)
        return channel

    def _render(self, out, start, end):
        if end > start:
            base = out.ctypes.data
            self._lib.fluid_synth_write_float(self._synth, end - start, base, start * 2, 2, base, start * 2 + 1, 2)
        return max(start, end)
