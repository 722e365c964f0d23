#!/usr/bin/python3
"""Random touches under the sanitizers: tools/roam.py [--seeds 1 20] [--touches 150] [--visits 6] [-j 4]

A new, a middle and a late player each come back several times. Between their touches the app sleeps, loses its adverts and
is killed. No fault may reach the log, a way must lead home, and after each kill the stars must add up. The profile of a
run that fails stays in build/roam/, with each touch in its log.
"""
import argparse
import datetime
import pathlib
import random
import shutil
import sys
from concurrent.futures import ThreadPoolExecutor

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1] / 'tests/support'))
from game import ROOT, play  # noqa: E402

PAST_THE_FIRST_LEVEL = 'pref galleryTutorialEnableKey 0\npref game1_tuto_finished 1\n'
PLAYERS = {
    'new': '# meets the storyGuide too\n',
    'middle': PAST_THE_FIRST_LEVEL + 'won g1-00-001 7\npref CoinCount 400\npref CouponCount 6\n',
    'late': PAST_THE_FIRST_LEVEL + 'won g1-00-001 36\nwon g3-00-006\npref CoinCount 9000\npref CouponCount 80\n',
}
DAYS = ['2026-01-28', '2026-05-11', '2026-10-02', '2026-12-23']  # three of them festivals
SIZES = ['360x640', '360x800', '480x640']


def roam(player, seed, touches, visits):
    """What went wrong, or nothing."""
    dice = random.Random(f'{player} {seed}')
    profile = ROOT / f'build/roam/{player}-{seed}'
    shutil.rmtree(profile, ignore_errors=True)
    now, size = datetime.datetime.fromisoformat(dice.choice(DAYS) + ' 10:00:00'), dice.choice(SIZES)
    for visit in range(visits):
        asleep = dice.choice([5, 700, 20000])
        script = (PLAYERS[player] if visit == 0 else '') + f'''
            until Gallery
            wait 1
            holdings
            roam {touches // 2}
            sleep {asleep}
            set adverts {dice.choice(['none', 'ready'])}
            roam {touches // 2}
            gohome
            holdings
            roam {dice.randrange(1, 25)}
            kill
            '''
        if fault := play(profile, script, '--seed', str(100 * seed + visit), '--clock', str(now), size=size):
            return f'{profile.relative_to(ROOT)}, visit {visit + 1}: {fault}'
        now += datetime.timedelta(seconds=asleep + dice.choice([600, 4000, 90000]))
    shutil.rmtree(profile)
    return ''


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument('--seeds', type=int, nargs=2, default=[1, 4], metavar=('FIRST', 'LAST'))
    parser.add_argument('--touches', type=int, default=150, help='a visit')
    parser.add_argument('--visits', type=int, default=4)
    parser.add_argument('-j', type=int, default=4)
    options = parser.parse_args()
    runs = [(player, seed) for seed in range(options.seeds[0], options.seeds[1] + 1) for player in PLAYERS]
    with ThreadPoolExecutor(options.j) as pool:
        faults = [fault for fault in pool.map(lambda run: roam(*run, options.touches, options.visits), runs) if fault]
    print(*faults, f'{len(runs)} runs, {len(faults)} with faults', sep='\n\n')
    return int(bool(faults))


if __name__ == '__main__':
    sys.exit(main())
