"""How a clue level is played. Its moves are written out as a journey, which the tests play (docs/scripts.md)."""
from typing import NamedTuple

from .steps import lasting

WAYS = {'Slide_Right': (1, 0), 'Slide_Left': (-1, 0), 'Slide_Down': (0, -1), 'Slide_Up': (0, 1)}
SCALE = 1440 / 2048


class Move(NamedTuple):
    lines: object  # of the level
    seconds: float = 0


def _on_screen(level, x, y):
    """On a 9:16 phone, while the picture is neither moved nor zoomed."""
    window = (2560 - 214 + (440 if level.slots else 0)) / 2
    return x * SCALE, window + (2160 - y) * SCALE


def _played(item, handles, verb):
    if item.handle not in handles:
        raise ValueError(f'the solution would {verb} {item.name}, which takes no such touch')
    return lasting(item.lists['actions'])


def tap(item):
    return Move(lambda level: [f'tap Picture/{item.name}'], _played(item, ['OnClick'], 'tap'))


def swipe(item):
    def lines(level):
        (x, y), (dx, dy) = _on_screen(level, *item.middle), WAYS[item.handle]
        back = min(item.frame[2] - item.frame[0], item.frame[3] - item.frame[1]) * 0.35 * SCALE
        return [f'drag {x - back * dx:.0f} {y - back * dy:.0f} {min(max(x + 500 * dx, 10), 1430):.0f} {min(max(y + 500 * dy, 10), 2550):.0f} 0.25']
    return Move(lines, _played(item, WAYS, 'swipe'))


def drag(item, astray=None):
    """To its target; or to an item where it doesn't belong."""
    seconds = _played(item, ['Drag'], 'drag')
    return Move(lambda level: ['drag Picture/{} {:.0f} {:.0f} 0.4'.format(item.name, *_on_screen(level, *(astray or item.target).middle))],
                0.3 if astray else seconds)


def pan(start, end):
    """From one place of the screen to another, in canvas units."""
    return Move(lambda level: ['drag {} {} {} {} 0.4'.format(*start, *end)])


def pinch(factor):
    return Move(lambda level: [f'pinch 720 1400 {factor}'])


def pause(seconds):
    return Move(lambda level: [], seconds)


def journey(level):
    """Half of it, then anew from the pause panel and to the end: nothing of the first try may count."""
    def played(moves, pictures):
        for move in moves:
            yield from (*move.lines(level), f'wait {move.seconds + 0.3:g}', *(['# picture'] if pictures else []))

    yield from ('run --size 540x960 --set adverts=none', 'pref galleryTutorialEnableKey 0', 'until Gallery', 'wait 0.5',
                f'level {level.name}', 'wait 0.1', f'until "{level.task}"', 'until not Loading', '# picture')
    yield from played(level.moves[:len(level.moves) // 2], False)
    yield from ('tap TopBar/Back', 'wait 0.6', 'tap "重新开始"', 'wait 3')
    yield from played(level.moves[:-1], True)
    yield from ('expect not FinishUI', *level.moves[-1].lines(level), 'until FinishUI', 'wait 2', '# picture',
                f'stored g9_starNum_{level.name} 3', 'stored allStar 3')
