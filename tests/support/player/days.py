"""How the player spends a visit."""
import collections
import contextlib
import datetime
import itertools
import math

from session import Session

from . import friends, house, levels, shopping, tables, trips

FIRST_DAY = datetime.datetime(2026, 3, 2)  # a Monday, and no festival near
LEVELS_AN_HOUR = 26
FIRST_HOUR = ['find', 'find', 'jigsaw', 'find', 'twins', 'clues']
# So many levels of each kind on a later day, in two rounds.
ROUNDS = [{'new': 1, 'find': 4, 'reward': 1, 'story': 2}, {'jigsaw': 2, 'twins': 2, 'reward': 1, 'clues': 1, 'friends': 1, 'travel': 1}]
LEVELS_A_DAY = sum(map(collections.Counter, ROUNDS), collections.Counter())
SAVINGS = 200  # coins for a friend's wish or a snack


@contextlib.contextmanager
def visit(player, phone, hour=18, **settings):
    """The next day's. It ends at home, where the stars must add up."""
    player.diary.day += 1
    now = FIRST_DAY + datetime.timedelta(days=player.diary.day - 1, hours=hour)
    with Session(phone, now, '--seed', str(player.diary.day), size='450x800', channel='store', **settings) as player.game:
        player.game.do('draw 900', 'until Gallery', 'wait 1')
        player.settle()
        yield
        player.game.do('holdings')


def for_all_levels():
    """So many, when none but the later days count."""
    return max(math.ceil(len(tables.LEVELS[kind]) / count) for kind, count in LEVELS_A_DAY.items())


def see_to_the_house(player):
    house.enter(player)
    house.tend_the_garden(player)
    friends.help_all(player)


def first_hour(player):
    """Level by level, with a look at the house after every second one."""
    for turn, kind in enumerate(itertools.cycle(FIRST_HOUR)):
        if len(player.diary.played) >= LEVELS_AN_HOUR:
            return
        if not levels.play(player, kind):
            player.game.fail(f'no level of the kind "{kind}" is open')
        if turn % 2:
            see_to_the_house(player)


def half_an_hour(player):
    house.enter(player)
    trips.unpack(player)
    house.draw_the_free_lot(player)
    see_to_the_house(player)
    for counts in ROUNDS:
        for kind, count in counts.items():
            levels.play(player, kind, count)
        see_to_the_house(player)
    shopping.spend(player, SAVINGS)
    trips.send_off(player)
