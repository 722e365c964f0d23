"""What an item's list is made of. All steps begin together; only `wait` lets time pass."""
from typing import NamedTuple

# The game runs the others at once, whatever their delay.
CAN_WAIT = {'Show', 'Hide', 'PlayAudio', 'PlaySkeletonAnimation', 'Move', 'ShowDialogBox', 'SetRaycast', 'SkeletonColor'}
MOODS = {'idle', 'expect', 'rest', 'walk', 'walk_away'}  # they go on until the next
REACTION = 2.2  # seconds


class Step(NamedTuple):
    kind: str
    fields: dict
    delay: float = 0
    lasts: float = 0


def flat(steps):
    """One list, each step with the time that has passed before it."""
    def each(steps):
        for step in steps:
            yield from [step] if isinstance(step, Step) else each(step)

    passed, result = 0, []
    for step in each(steps):
        if step.kind == 'wait':
            passed += step.lasts
        elif passed + step.delay and step.kind not in CAN_WAIT:
            raise ValueError(f'{step.kind} cannot wait: put it before the first wait')
        else:
            result.append(step._replace(delay=passed + step.delay))
    return result


def lasting(steps):
    return max((step.delay + step.lasts for step in steps), default=0)


def wait(seconds):
    return Step('wait', {}, lasts=seconds)


def show(*items):
    return [Step('Show', {'Target': item}) for item in items]


def hide(*items):
    """A `say` too, when who said it leaves."""
    return [Step('Hide', {'Target': item}) for item in items]


def catches(item, on):
    """Whether it takes touches."""
    return Step('SetRaycast', {'Target': item, 'isRaycast': on})


def move(item, by, seconds=0.4, delay=0):
    """To so far from its first place."""
    x, y = item.home
    return Step('Move', {'Target': item, 'Pos': (x + by[0], y - by[1]), 'Time': seconds}, delay, seconds)


def move_to(item, x, y, seconds=0.25):
    """Until its middle is there."""
    return move(item, (x - item.middle[0], y - item.middle[1]), seconds)


def hop(item, height=60):
    return [move(item, (0, -height), 0.16), move(item, (0, 0), 0.2, 0.16)]


def shake(item):
    return [move(item, (dx, 0), 0.07, 0.07 * k) for k, dx in enumerate((-18, 18, -10, 0))]


def say(who, words, seconds=2.4):
    """A bubble over an item, or with its tip at (x, y)."""
    return Step('ShowDialogBox', {'who': who, 'DesTxt': words, 'Time': seconds})


def beckon(item, rays, words, who=None):
    """Opens the find that ends the level and tells what to do. It hops for a while."""
    return [show(rays), catches(item, True), say(who or item, words, 5), [[hop(item, 40), wait(1.3)] for _ in range(4)]]


def sound(name):
    return Step('PlayAudio', {'AudioRes': name})


def react(friend, move, then='idle'):
    def play(name, delay):
        return Step('PlaySkeletonAnimation', {'SkeletonView': friend.figure, 'AnimationName': name, 'IsLoop': name in MOODS}, delay)
    return [play(move, 0)] + ([] if move in MOODS else [play(then, REACTION)])


def tint(item, colour):
    """#RRGGBB or #RRGGBBAA; a picture's at once, a friend's also later."""
    if item.figure:
        return Step('SkeletonColor', {'SkeletonView': item.figure, 'Color': colour})
    return Step('ImageColor', {'Image': item, 'Color': colour})


def progress(by):
    """Per cent of a bar, or so much more of a number."""
    return Step('ProgressValue', {'UpdateProgressVaule': by})


def count(counter, by=1):
    return Step('Conditions', {'Target': counter, 'UpdateConditionsValue': by})


def speed_up(item, by):
    """Of what scrolls or turns; it starts if it stood."""
    return [Step(f'Play{item.effect}', {'Target': item}), Step(f'Update{item.effect}', {'Target': item, 'UpdateSpeedValue': by})]


def found(icon=None, name='', clue=None, start=None):
    """One of the level's finds. `icon` flies into a slot, from `start` or the item itself; `clue` is its line in the list."""
    return Step('found', {'icon': icon, 'name': name, 'clue': clue, 'start': start})
