"""How a level is played. Its moves are written out as journeys, which the tests play (docs/scripts.md)."""
from typing import NamedTuple

from .layers import HEIGHT, WIDTH
from .script import HOLD, PULL, STROKE, TAP

SCALE, BAR, LIFT = 1440 / WIDTH, 300, 90  # on a 9:16 phone; a dragged thing hangs above the finger
FLIGHT = 1.3  # seconds of a find on its way to the bar


class Move(NamedTuple):
    words: str
    lines: list
    seconds: float = 0  # until it has played out
    thing: object = None
    is_tap: bool = False


def on_screen(x, y, lower=0):
    return f'{x * SCALE:.0f} {BAR + (HEIGHT - y) * SCALE - lower:.0f}'


def _taking(thing, touch, verb):
    if thing.keys['interactType'] != touch:
        raise ValueError(f'the solution would {verb} {thing.name}, which takes no such touch')
    return f'Board/{thing.name}'


def tap(thing):
    seconds = max(thing.lasts, FLIGHT if thing.keys.get('collect') else 0)
    return Move(f'tap {thing.name}', [f'tap {_taking(thing, TAP, "tap")}'], seconds, thing, True)


def hold(thing):
    name = _taking(thing, HOLD, 'hold')
    return Move(f'hold {thing.name}', [f'drag {name} {name} 0.5'], thing.lasts)


def stroke(thing):
    x, y = thing.middle
    return Move(f'stroke {thing.name}', [f'drag {_taking(thing, STROKE, "stroke")} {on_screen(x + 200, y)}'], thing.lasts)


def pull(thing):
    name, (x, y), (dx, dy) = _taking(thing, PULL, 'pull'), thing.middle, thing.pulled_by
    return Move(f'pull {thing.name}', [f'drag {name} {on_screen(x + dx, y + dy / SCALE)}'], thing.lasts)


def drag(thing, target, at=None):
    """`at`: where the target is by now, if it has moved."""
    places = [place for onto, place in thing.drops if onto is target]
    if not places:
        raise ValueError(f'the solution would drop {thing.name} on {target.name}, where it does nothing')
    line = f'drag Board/{thing.name} {on_screen(*(at or target.middle), LIFT)}'
    return Move(f'drag {thing.name} to {target.name}', [line], max(0.3, *(place.lasts for place in places)))


def look(thing):
    return Move(f'look at {thing.name}', [*tap(thing).lines, 'wait 0.5', '# picture', 'tap Detail/Close'], thing.lasts)


def unlock_with_code(lock):
    turns = [f'tap Lock/Dial{dial}' for dial, digit in enumerate(lock.name, 1) for _ in range(int(digit))]
    return Move(f'dial {lock.name}', [*tap(lock).lines, 'wait 0.5', *turns[:-1], '# picture', turns[-1]], lock.lasts)


def pause(seconds):
    return Move('pause', [], seconds)


def together(words, moves):
    """Moves between which the level isn't left, as what they do is not remembered."""
    lines = [line for move in moves for line in (*move.lines, f'wait {move.seconds + 0.3:g}', '# picture')]
    return Move(words, lines[:-2], moves[-1].seconds)


# ---- journeys
def _opening(level):
    return [f'level {level.name}', 'wait 0.1', 'until ItemBar', 'until not Loading', f'wait {0.5 if level.kind == 1 else 2.2}']


def _start(level):
    return ['run --size 270x480 --set adverts=none', 'pref galleryTutorialEnableKey 0', 'pref storyGuide 1',
            'until Gallery', 'wait 0.5', *_opening(level)]


def _tutorial(level):
    return ['# picture', f'tap Chips/{level.finds[0].name}', 'wait 0.5'] if level.has_tutorial else []


def _end(level):
    return ['until FinishUI', 'wait 1', f'stored Game4HighestStartNum_{level.name} 3']


def _may_tap_twice(level, move):
    """Not where the second tap counts as a move of its own, or meets something else."""
    if not move.is_tap or move.thing.counts_taps or move.thing.carriers or level.kind != 1:
        return False
    x, y = move.thing.middle
    return not any(other.is_touched and other is not move.thing and other.frame[0] <= x <= other.frame[2]
                   and other.frame[1] <= y <= other.frame[3] for other in level.things)


def _hasty(level):
    yield from ('# Played to three stars by someone who taps everything twice.', *_start(level), *_tutorial(level), '# picture')
    for move in level.moves:
        yield from (f'# {move.words}', *move.lines)
        if _may_tap_twice(level, move):
            yield f'tap {on_screen(*move.thing.middle)}'
        if level.kind != 1:
            yield 'expect not ErrorMarker'
        yield from (f'wait {move.seconds + 0.3:g}', '# picture')
    yield from _end(level)


def _interrupted(level):
    """Before the first find a level begins anew, so it is left only after that."""
    yield from ('# Left in the middle of every move, and once the app is killed.', *_start(level), *_tutorial(level))
    first = next(place for place, move in enumerate(level.moves) if move.thing in level.finds)
    last = len(level.moves) - 1
    for place, move in enumerate(level.moves):
        yield from (f'# {move.words}', *move.lines)
        if first < place < last:
            yield from ('wait 0.2', *(['kill', *_start(level)] if place == (first + last + 1) // 2 else _opening(level)))
        yield f'wait {move.seconds + 0.3:g}'
    yield from _end(level)


def journeys(level):
    """Name -> lines."""
    return {level.name: list(_hasty(level)), **({f'{level.name}_resumed': list(_interrupted(level))} if level.kind == 1 else {})}
