"""The last step of every sound: loudness, clean ends, the file."""
import subprocess

import numpy as np

from .band import RATE

PEAK = 10 ** (-1.5 / 20)


def _weighted(sound):
    """The ear's weighting of broadcast loudness: low notes count less, presence counts more."""
    size = 1 << (len(sound) - 1).bit_length()
    f = np.fft.rfftfreq(size, 1 / RATE)[:, None]
    low = f ** 2 / (f ** 2 + 38.0 ** 2)
    high = np.sqrt((1 + 2.51 * (f / 1500) ** 4) / (1 + (f / 1500) ** 4))
    return np.fft.irfft(np.fft.rfft(sound, size, axis=0) * low * high, size, axis=0)[:len(sound)]


def loudness(sound, window=0.4):
    """The loudness in LUFS, of the parts that carry the sound."""
    power = (_weighted(sound) ** 2).sum(axis=1)
    size = min(len(power), round(window * RATE))
    sums = np.cumsum(np.concatenate([[0], power]))
    blocks = (sums[size:] - sums[:-size])[::max(1, size // 4)] / size
    blocks = blocks[blocks > blocks.max() / 100]
    return -0.691 + 10 * np.log10(blocks.mean() + 1e-12)


def level(sound, target, window=0.4):
    """Brings a sound to a loudness; rare peaks are rounded, not cut."""
    sound = sound * 10 ** ((target - loudness(sound, window)) / 20)
    knee = PEAK * 0.7
    over = np.abs(sound) > knee
    rounded = knee + (PEAK - knee) * np.tanh((np.abs(sound) - knee) / (PEAK - knee))
    return np.where(over, np.sign(sound) * rounded, sound)


def trim(sound, longest):
    """Starts with the first audible sample and fades out by the end."""
    loud = np.flatnonzero(np.abs(sound).max(axis=1) > np.abs(sound).max() * 0.004)
    sound = sound[max(0, loud[0] - 40):min(loud[-1] + 1, loud[0] + round(longest * RATE))].copy()
    fade_in, fade_out = 40, min(len(sound) // 2, round(0.25 * len(sound)))
    sound[:fade_in] *= np.linspace(0, 1, fade_in)[:, None]
    sound[-fade_out:] *= (0.5 + 0.5 * np.cos(np.linspace(0, np.pi, fade_out)))[:, None]
    return sound


def encode(sound, quality=5):
    """The sound as an Ogg Vorbis file; `quality` from -1 to 10."""
    return subprocess.run(["sox", "-t", "f32", "-r", str(RATE), "-c", "2", "-", "-t", "ogg", "-C", str(quality), "-"],
                          input=np.ascontiguousarray(sound, np.float32).tobytes(), capture_output=True, check=True).stdout
