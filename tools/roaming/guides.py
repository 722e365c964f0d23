"""A new player whom a guide leads by the finger, and who does anything but follow."""
import random
import re
import shutil

from game import ROOT, make_profile
from session import Session

# The journeys that follow the guides, each up to where its last one is over.
LED = {'home/home_first_minutes': 'tap Chips/2', 'story/first_story': 'until TutorMgr/Hand', 'homescene/house_first_bed': 'tap room1/lamp',
       'homescene/garden_guide': 'expect Coins "0"', 'characters/first_friend': 'kill', 'characters/first_trip': 'kill'}
SIZES = ['360x640', '360x800', '480x640']
DEEDS = 5
WAITS = [0.1, 0.5, 1.2, 3]  # seconds after a line: before the next step, while it comes, and when it stands


def way(journey):
    """Its lines, without those that are about the picture."""
    text = (ROOT / f'tests/journeys/{journey}.txt').read_text().split(f'\n{LED[journey]}\n')[0]
    lines = (line.split('#')[0].strip() for line in text.splitlines())
    return [line for line in lines if line and not re.match(r'(run|shot|log)\b', line)]


def stops(journey):
    """How many of its lines to follow: up to each tap and each answer."""
    deeds = [count for count, line in enumerate(way(journey), 1) if re.match(r'(tap|until) ', line)]
    return deeds[1:]


def play(journey, stop, size):
    """Follows the guide so far, then does anything but; what went wrong, or nothing."""
    name = f'{journey.split("/")[1]}-{stop}-{size}'
    dice = random.Random(name)
    return stray(name, journey, stop, size, dice.choice([0.1, 0.3, 1, 3]), lambda game: misbehave(game, dice))


def touch_each(journey, stop, size, wait):
    """Touches one thing after so many lines and seconds: all that answer, each in a run of its own."""
    faults, number, places = [], 0, [None]
    while number < len(places):
        places = []

        def touch(game):
            screen = game.look()
            places.extend([thing.at for thing in screen.things] + screen.holes)
            if places:
                game.tap(places[number], wait=1)
        faults.append(stray(f'{journey.split("/")[1]}-{stop}-{size}-{wait}-{number}', journey, stop, size, wait, touch))
        number += 1
    return '\n'.join(filter(None, faults))


def stray(name, journey, stop, size, wait, deed):
    lines, profile = way(journey)[:stop], ROOT / 'build/roam' / name
    shutil.rmtree(profile, ignore_errors=True)
    make_profile(profile, (ROOT / f'tests/journeys/{journey}.txt').read_text())
    try:
        with Session(profile, '2026-01-28 10:00:00', '--seed', '1', size=size) as game:
            game.do(*lines, f'wait {wait}')
            deed(game)
            get_out(game)
            game.kill()
    except Exception as fault:  # the other runs go on
        return f'build/roam/{name}, after "{lines[-1]}": {type(fault).__name__}: {fault}'
    shutil.rmtree(profile)
    return ''


def misbehave(game, dice):
    for _ in range(DEEDS):
        screen = game.look()
        x, y = dice.choice([thing.at for thing in screen.things] + screen.holes * 3 or [(720, 1000)])
        aside = min(max(x + dice.choice([-530, 0, 530]), 190), 1250)  # what the guide wants next may zoom out of sight
        game.do(*dice.choice([[f'pinch {aside} {y} 2'] * 3, [f'pinch {x} {y} 0.5'], [f'tap {x} {y}'] * 2, [f'tap {x} {y}', f'tap {x + 150} {y}'],
                              [f'drag {x} {y} 720 600 0.2'], ['key back']]), f'wait {dice.choice([0.1, 0.5, 1.5])}')


def get_out(game):
    """By touches alone: over the tabs to the first list, and into a level."""
    for _ in range(5):
        game.do('gohome', 'wait 1')
        if back := game.look().first('Locate/Up', 'Locate/Down'):
            game.tap(back, wait=1)  # to the level that waits
        if card := game.look().showing('Play'):
            game.tap(card, wait=1)
            if game.tries('until not Gallery'):
                return
    game.fail('no level opens')
