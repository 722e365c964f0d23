"""Runs the built tests side by side: unit tests, journeys, and the look at who includes whom.

A journey is a file below tests/journeys/: a script for the game (docs/scripts.md). A line "run OPTIONS" starts the game anew
with the same player's profile; {server} in it is the address of a resource server with the built content, and
{slim} the content of an app that ships with no level but the first.
"""
import os
import re
import signal
import subprocess
import sys
import time
from concurrent.futures import ThreadPoolExecutor

SUPPORT = os.path.join(os.path.dirname(os.path.abspath(__file__)), 'support')
sys.path.insert(0, SUPPORT)

from game import CONTENT, LONGEST, ROOT, play_journey, run  # noqa: E402
from servers import serve_content  # noqa: E402
from source import floors  # noqa: E402

UNIT_TESTS = ROOT / 'build/checked/tests'
LONG_ONES = ('whole_game_test', 'two_phones_test', 'find_all_levels_test')  # they start first, so that they don't end last
RELEASE_ONES = ('whole_game_test',)  # too slow under the sanitizers; they run when called by their own name


def unit_filter(names):
    """The unit tests that are called so, and all in the files that are."""
    patterns = [f'*{name}*'.replace('-', '?') for name in names]  # "-" would exclude
    for file in chosen('**/*_test.cpp', names) if names else []:
        for kind, suite, test in re.findall(r'^TEST(_F|_P)?\((\w+),\s*(\w+)\)', file.read_text(), re.M):
            patterns.append(f'*{suite}.{test}/*' if kind == '_P' else f'{suite}.{test}')
    return '--gtest_filter=' + (':'.join(patterns) or '*')


def unit_tests(share, shares, names):
    """One share of the unit tests: passed, failed, what to print."""
    command = [UNIT_TESTS, '--gtest_brief=1', unit_filter(names)]
    status, output = run(command, ROOT, GTEST_TOTAL_SHARDS=str(shares), GTEST_SHARD_INDEX=str(share))
    passed = sum(map(int, re.findall(r'^\[  PASSED  \] (\d+) test', output, re.M)))
    failed = len(set(re.findall(r'^\[  FAILED  \] (\S+\.\S+?)[, ]', output, re.M)))
    if status and not failed:
        failed = 1  # it ended before it could count
    return passed, failed, output if status else ''


def python_tests(file):
    """Tests of the tools; passed, failed, what to print."""
    program = {'PUZZLE': 'build/release/puzzle'} if file.stem in RELEASE_ONES else {}
    status, output = run([sys.executable, file], cwd=ROOT, seconds=LONGEST * (3 if file.stem in LONG_ONES else 1),
                         PYTHONPATH=SUPPORT, **program)
    ran = re.search(r'^Ran (\d+) test', output, re.M)
    failed = sum(map(int, re.findall(r'(?:failures|errors)=(\d+)', output))) or int(status != 0)
    return max(0, int(ran[1] if ran else 0) - failed), failed, output if status else ''


def journey(file, server):
    """One player's story; passed, failed, what to print."""
    fault = play_journey(ROOT / 'build/journeys' / file.stem, file.read_text().replace('{server}', server))
    return (0, 1, f'{file.relative_to(ROOT)}: {fault}') if fault else (1, 0, '')


def check_source(find_faults):
    faults = find_faults(ROOT)
    return (0, 1, '\n'.join(faults)) if faults else (1, 0, '')


def chosen(pattern, names):
    """The files below tests/ whose path holds one of the names; all without any."""
    return [file for file in sorted((ROOT / 'tests').glob(pattern))
            if not names or any(name in file.relative_to(ROOT).as_posix() for name in names)]


def chosen_python_tests(names):
    files = [file for file in chosen('**/*_test.py', names)
             if file.stem not in RELEASE_ONES or any(name.split('/')[-1] in file.name for name in names)]
    if any(file.stem in RELEASE_ONES for file in files):
        subprocess.run([ROOT / 'tools/build.sh', 'release:puzzle'], check=True)
    return sorted(files, key=turn)


def made_journeys(names):
    """Those that the recipes of levels write: their solutions."""
    return [file for file in sorted(CONTENT.glob('journeys/**/*.txt'))
            if not names or any(name in file.relative_to(CONTENT).as_posix() for name in names)]


def turn(file):
    return LONG_ONES.index(file.stem) if file.stem in LONG_ONES else len(LONG_ONES)


def fits_any(name):
    return (chosen('**/*_test.*', [name]) or chosen('journeys/**/*.txt', [name]) or made_journeys([name])
            or '\n  ' in run([UNIT_TESTS, '--gtest_list_tests', unit_filter([name])], ROOT)[1])


def main(names):
    signal.signal(signal.SIGINT, signal.SIG_DFL)  # Ctrl-C ends all at once
    for name in names:
        if not fits_any(name):
            return f'There is no test whose name or path holds "{name}".'
    start = time.monotonic()
    python_files = chosen_python_tests(names)
    server = serve_content()
    journeys = made_journeys(names) + chosen('journeys/**/*.txt', names)
    shares = int(os.environ.get('JOBS') or os.cpu_count() or 4)
    with ThreadPoolExecutor(shares) as pool:
        jobs = [pool.submit(python_tests, file) for file in python_files]
        jobs += [pool.submit(journey, file, server) for file in journeys]
        jobs += [pool.submit(unit_tests, share, shares, names) for share in range(shares)]
        jobs += [] if names else [pool.submit(check_source, floors.find_faults)]
        results = [job.result() for job in jobs]
    for output in dict.fromkeys(output.strip() for _, _, output in results if output):
        print(output, end='\n\n')
    passed, failed = sum(result[0] for result in results), sum(result[1] for result in results)
    print(f'{len(journeys)} journeys among them, {time.monotonic() - start:.0f} seconds')
    print(f'{passed} passed, {failed} failed')
    return 1 if failed or not passed else 0


if __name__ == '__main__':
    sys.exit(main(sys.argv[1:]))
