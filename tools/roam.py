#!/usr/bin/python3
"""Random touches under the sanitizers: tools/roam.py [--seeds 1 20] [--worlds kind lying] [--players late] [-j 2]

A new, a middle and a late player each come back several times, in a kind world or a hostile one. Between their touches the app
sleeps, loses its adverts and is killed. No fault may reach the log, a way must lead home, each frame's books must add up, and a
start must find what some frame before the kill has left. The profile of a run that fails stays in build/roam/, with each touch
in its log.

With --guides a new player follows each guide up to some step, then pinches, taps twice and opens whatever there is, and must get out;
so must one who touches a single thing, for each thing that answers soon and late after each step.
"""
import argparse
import collections
import datetime
import pathlib
import random
import re
import shutil
import sys
import threading
from concurrent.futures import ThreadPoolExecutor

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1] / 'tests/support'))
from game import LONGEST, ROOT  # noqa: E402
from roaming import books, guides, players, worlds  # noqa: E402
from session import Session, Stuck  # noqa: E402

DAYS = ['2026-01-28', '2026-05-11', '2026-10-02', '2026-12-23']  # three of them festivals
SIZES = ['360x640', '360x800', '480x640']
TOUCH = re.compile(r'^random touch: (.*)', re.M)


class Run:
    """One player's visits."""

    def __init__(self, player, world, seed, errands=4, touches=30):
        self.name = f'{player}-{world}-{seed}'
        self.player, self.seed, self.errands, self.touches = player, seed, errands, touches
        self.dice = random.Random(self.name)
        self.profile = ROOT / 'build/roam' / self.name
        shutil.rmtree(self.profile, ignore_errors=True)
        self.world = worlds.WORLDS[world](self.profile, self.dice)
        self.now, self.size = datetime.datetime.fromisoformat(self.dice.choice(DAYS) + ' 10:00:00'), self.dice.choice(SIZES)
        self.may_find = []  # the holdings that the last kill may have left
        self.touched, self.kills, self.frames_checked = collections.Counter(), 0, 0

    def play(self, visits, by_chance=True):
        """What went wrong, or nothing. Without chance all kills come between frames, so a seed always plays the same."""
        try:
            try:
                for _ in range(visits):
                    self.visit(in_mid_frame=self.dice.random() < 0.5 and by_chance)
            finally:
                self.world.end()
        except Exception as fault:  # the other runs go on
            return f'build/roam/{self.name}, visit {self.kills + 1}: {type(fault).__name__}: {fault}'
        shutil.rmtree(self.profile)
        return ''

    def visit(self, in_mid_frame):
        log = self.profile / 'log.txt'
        if self.kills:
            log.rename(self.profile / f'log-{self.kills}.txt')
            log.touch()  # a read-only folder takes no new file
        try:
            with Session(self.profile, self.now, '--seed', str(100 * self.seed + self.kills), size=self.size, **self.world.settings()) as game:
                watchdog = threading.Timer(LONGEST, game.game.kill)
                watchdog.start()
                try:
                    self.roam(game)
                    game.pull_the_plug('roam 1000', self.dice.uniform(0.2, 3)) if in_mid_frame else game.kill()
                finally:
                    watchdog.cancel()
        finally:
            news = log.read_bytes().decode(errors='replace')
            self.touched.update(TOUCH.findall(news))
        self.check(books.frames(news), in_mid_frame)
        self.kills += 1
        self.now += self.world.time_away()

    def roam(self, game):
        game.expected_faults = self.world.expected_faults
        preparation = [] if self.kills else players.PLAYERS[self.player]
        game.do(*preparation, *self.world.opening(), 'watch ' + ' '.join(books.WATCHED), 'draw 300', 'until Gallery', 'wait 1', 'holdings')
        for turn in range(self.errands + 1):
            game.do('gohome', 'holdings')
            self.world.turn()
            game.do(f'set adverts {self.dice.choice(["none", "ready", "ready"])}')
            all(game.tries(line) for line in players.errand(self.dice, self.player))
            game.do(f'roam {self.dice.randint(1, self.touches)}')
            if turn < self.errands:
                asleep = self.dice.choice([1, 5, 700, 20000])
                self.now += datetime.timedelta(seconds=asleep + 120)
                game.do(f'sleep {asleep}', f'roam {self.touches // 2}')

    def check(self, frames, killed_in_mid_frame):
        if self.may_find and frames[0] not in self.may_find:
            raise Stuck(f'before the kill, and after it: {books.difference(self.may_find[-1], frames[0])}')
        if self.world.has_true_prices and (faults := books.check(frames, self.world.has_account)):
            raise Stuck('\n'.join(faults))
        self.may_find = frames if killed_in_mid_frame or not self.world.keeps_saves else frames[-1:]
        self.frames_checked += len(frames) - 1


def reach(touched):
    """Touches by scene and by what they met at the top of it."""
    places = collections.Counter()
    for path, count in touched.items():
        steps = path.split('/')
        places['/'.join(steps[:2 if 'Home' not in steps else 6 if 'RoomsPage' in steps else 3])] += count
    return ''.join(f'{count:6} {place}\n' for place, count in sorted(places.items()))


def play_with_guides(at_once):
    stops = [(journey, stop) for journey in guides.LED for stop in guides.stops(journey)]
    runs = [(guides.play, *stop, size) for stop in stops for size in guides.SIZES]
    runs += [(guides.touch_each, *stop, guides.SIZES[0], wait) for stop in stops for wait in guides.WAITS]
    with ThreadPoolExecutor(at_once) as pool:
        faults = [fault for fault in pool.map(lambda run: run[0](*run[1:]), runs) if fault]
    print(*faults, f'{len(runs)} runs, {len(faults)} with faults', sep='\n')
    return int(bool(faults))


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument('--seeds', type=int, nargs=2, default=[1, 1], metavar=('FIRST', 'LAST'))
    parser.add_argument('--players', nargs='+', choices=players.PLAYERS, default=players.PLAYERS)
    parser.add_argument('--worlds', nargs='+', choices=worlds.WORLDS, default=worlds.WORLDS)
    parser.add_argument('--visits', type=int, default=4)
    parser.add_argument('--guides', action='store_true', help='play with the guides instead')
    parser.add_argument('--reach', action='store_true', help='tell how many touches each screen and panel got')
    parser.add_argument('-j', type=int, default=4)
    options = parser.parse_args()
    if options.guides:
        return play_with_guides(options.j)

    def play(choice):
        run = Run(*choice)
        fault = run.play(options.visits)
        print(fault or f'{run.name}: sound', f'({run.touched.total()} touches, {run.kills} kills)', flush=True)
        return run, fault

    choices = [(player, world, seed) for seed in range(options.seeds[0], options.seeds[1] + 1)
               for world in options.worlds for player in options.players]
    with ThreadPoolExecutor(options.j) as pool:
        runs, faults = zip(*pool.map(play, choices))
    touched = sum((run.touched for run in runs), collections.Counter())
    print(f'{reach(touched) if options.reach else ""}{len(runs)} runs, {touched.total()} touches, {sum(run.kills for run in runs)} kills, '
          f'{sum(run.frames_checked for run in runs)} frames that changed the books; {sum(map(bool, faults))} runs with faults')
    return int(any(faults))


if __name__ == '__main__':
    sys.exit(main())
