"""Noises that no instrument makes: air, drops, knocks, motors. Each gives a mono sound of peak 1."""
import math

import numpy as np

from .band import RATE

# How things ring when struck: (times the lowest tone, how loud, how long it lasts)
MATERIALS = {
    "wood": ((1, 1, 0.07), (2.57, 0.5, 0.04), (4.9, 0.25, 0.02)),
    "hollow": ((1, 1, 0.12), (1.51, 0.4, 0.07), (3.1, 0.2, 0.03)),
    "skin": ((1, 1, 0.16), (1.59, 0.5, 0.08), (2.3, 0.3, 0.05)),
    "glass": ((1, 1, 0.28), (2.32, 0.6, 0.2), (4.25, 0.35, 0.12), (6.63, 0.2, 0.06)),
    "metal": ((1, 1, 0.45), (1.48, 0.6, 0.35), (2.76, 0.5, 0.3), (5.4, 0.35, 0.18), (8.9, 0.2, 0.08)),
    "coin": ((1, 1, 0.3), (1.34, 0.8, 0.3), (2.9, 0.3, 0.1)),
}


def _glide(low, high, seconds):
    return low * (high / low) ** np.linspace(0, 1, round(seconds * RATE))


def _phase(frequency):
    return 2 * np.pi * np.cumsum(frequency) / RATE


def _swell(count, top=0.35):
    """Rises to its top, then falls away: no edge anywhere."""
    t = np.linspace(0, 1, count)
    t = np.where(t < top, t / top / 2, 0.5 + (t - top) / (1 - top) / 2)
    return np.sin(np.pi * t) ** 1.5


def _band(noise, frequency, width):
    """Noise heard through a moving gap, `width` of its middle frequency wide."""
    low = high = middle = 0.0
    out = np.empty(len(noise))
    for i, (sample, f) in enumerate(zip(noise.tolist(), np.minimum(2 * np.sin(np.pi * frequency / RATE / 2), 0.9).tolist())):
        for _ in (0, 1):
            low += f * middle
            high = sample - low - width * middle
            middle += f * high
        out[i] = middle
    return out


def air(low, high, seconds, random):
    f = _glide(low, high, seconds)
    return _band(random.standard_normal(len(f)), f, 0.6) * _swell(len(f))


def stream(low, high, seconds, random):
    """Running water: air with bubbles in it."""
    out = air(low, high, seconds, random) * 0.5
    out /= np.abs(out).max()
    for _ in range(round(seconds * 45)):
        tone = random.uniform(low, high)
        bubble = drop(tone * 0.8, tone * 1.3, 0.05, random) * random.uniform(0.1, 0.5)
        at = random.integers(0, max(1, len(out) - len(bubble)))
        part = out[at:at + len(bubble)]
        part += bubble[:len(part)]
    return out * _swell(len(out), 0.2)


def drop(low, high, seconds, random):
    """A round tone that slides and dies away: a pop, a bubble, a boing."""
    f = _glide(low, high, seconds)
    t = np.linspace(0, 1, len(f))
    phase = _phase(f)
    return (np.sin(phase) + 0.22 * np.sin(2 * phase)) * np.exp(-4.5 * t) * np.minimum(1, t * seconds * 400)


def thud(low, high, seconds, random):
    f = _glide(high, low, seconds)
    t = np.arange(len(f)) / RATE
    knock = _band(random.standard_normal(len(f)), np.full(len(f), high * 3.0), 0.9) * np.exp(-t * 120)
    return np.sin(_phase(f)) * np.exp(-t * 5 / seconds) + 0.5 * knock / np.abs(knock).max()


def crackle(low, high, seconds, random):
    """Many tiny knocks: leaves, paper, embers, ice."""
    out = np.zeros(round(seconds * RATE) + RATE // 50)
    t = np.arange(RATE // 60) / RATE
    for _ in range(round(seconds * 130)):
        at = random.integers(0, round(seconds * RATE))
        tick = np.sin(2 * np.pi * random.uniform(low, high) * t) * np.exp(-t * 500) * random.uniform(0.1, 1) ** 2
        out[at:at + len(t)] += tick[:len(out) - at]
    return out * _swell(len(out), 0.25)


def buzz(low, high, seconds, random):
    """A small motor or a bee."""
    f = _glide(low, high, seconds)
    t = np.arange(len(f)) / RATE
    phase = _phase(f * (1 + 0.02 * np.sin(2 * np.pi * 7 * t)))
    tone = sum(np.sin(k * phase) / k ** 1.3 for k in range(1, 9))
    return tone * (0.8 + 0.2 * np.sin(2 * np.pi * 23 * t)) * _swell(len(f), 0.3)


def voice(low, high, seconds, random):
    """A short call from a friendly throat: bark, squeak, squeal."""
    t = np.linspace(0, 1, round(seconds * RATE))
    f = low + (high - low) * np.sin(np.pi * t ** 0.6)
    phase = _phase(f)
    tone = sum(np.sin(k * phase) * (math.exp(-((k * low - 900) / 700) ** 2) + 0.25 / k) for k in range(1, 16))
    breath = _band(random.standard_normal(len(t)), np.full(len(t), 1500.0), 0.8)
    return (tone + 0.4 * breath / np.abs(breath).max()) * _swell(len(t), 0.18)


def struck(material, low, seconds, random):
    t = np.arange(round(seconds * RATE)) / RATE
    tones = sum(loud * np.sin(2 * np.pi * low * times * t) * np.exp(-t / lasts) for times, loud, lasts in MATERIALS[material])
    click = _band(random.standard_normal(len(t)), np.full(len(t), min(6000.0, low * 4.0)), 0.8) * np.exp(-t * 350)
    return tones + 0.35 * click / np.abs(click).max()


NOISES = {f.__name__: f for f in (air, stream, drop, thud, crackle, buzz, voice)}


def make(name, low, high, seconds, seed):
    random = np.random.default_rng(seed)
    out = struck(name, low, seconds, random) if name in MATERIALS else NOISES[name](low, high, seconds, random)
    fade = len(out) // 3
    out[-fade:] *= np.linspace(1, 0, fade) ** 1.5
    return out / np.abs(out).max()
