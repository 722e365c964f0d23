"""Runs the built tests side by side: unit tests, journeys, and the look at who includes whom.

A journey is a file in tests/journeys/: a script for the game (docs/scripts.md). A line "run OPTIONS" starts the game anew
with the same player's profile; {server} in it is the address of a resource server with the built content, and
{slim} the content of an app that ships with no level but the first.
"""
import functools
import http.server
import os
import pathlib
import re
import shlex
import shutil
import subprocess
import sys
import threading
import time
from concurrent.futures import ThreadPoolExecutor

import awaits
import floors

ROOT = pathlib.Path(__file__).resolve().parents[1]
UNIT_TESTS = ROOT / 'build/checked/tests'
GAME = ROOT / 'build/release/puzzle'
USUAL = ['--headless', '--size', '720x1280', '--clock', '2026-01-28 10:00:00', '--seed', '1']
LONGEST = 600  # seconds for one journey or one share of the unit tests

# The game goes on after a mistake in its own code or content; a journey doesn't.
MISTAKE = re.compile(r'^(?:ERROR|WARNING) .*(?:empty reference|\.(?:scene|clip|skeleton|particles):\d|no template|no scene'
                     r"|there is no|has no (?:animation|skin|slot)|which isn't there|nobody hears).*", re.M)


def serve_content():
    """The built content, as the resource server has it; the address."""
    class Handler(http.server.SimpleHTTPRequestHandler):
        def log_message(self, *_):
            pass

    folder = str(ROOT / 'build/content/server')
    server = http.server.ThreadingHTTPServer(('127.0.0.1', 0), functools.partial(Handler, directory=folder))
    threading.Thread(target=server.serve_forever, daemon=True).start()
    return f'http://127.0.0.1:{server.server_port}'


def slim_content(folder):
    """Links to the built content, but for the packages of later levels; what the setting `content` wants."""
    content = ROOT / 'build/content'
    for entry in [*content.glob('builtin/*'), content / 'files/Pkg/json.data', content / 'files/Pkg/g1-00-001.data']:
        link = folder / entry.relative_to(content)
        link.parent.mkdir(parents=True, exist_ok=True)
        link.symlink_to(entry)
    return str(folder / 'builtin')


def run(command, **more):
    """Exit status and all output."""
    try:
        done = subprocess.run(command, stdin=subprocess.DEVNULL, stdout=subprocess.PIPE, stderr=subprocess.STDOUT,
                              timeout=LONGEST, text=True, errors='replace', **more)
        return done.returncode, done.stdout
    except subprocess.TimeoutExpired as late:
        return 1, (late.stdout or b'').decode(errors='replace') + f'\nstopped after {LONGEST} seconds'


def unit_tests(share, shares, names):
    """One share of the unit tests: passed, failed, what to print."""
    command = [UNIT_TESTS, '--gtest_brief=1']
    if names:
        command.append('--gtest_filter=' + ':'.join(f'*{name}*' for name in names))
    settings = {'GTEST_TOTAL_SHARDS': str(shares), 'GTEST_SHARD_INDEX': str(share),
                'ASAN_OPTIONS': 'detect_leaks=0',  # what still waits for an answer at the end is no leak
                'UBSAN_OPTIONS': 'print_stacktrace=1:halt_on_error=1'}
    status, output = run(command, cwd=ROOT, env={**os.environ, **settings})
    passed = sum(map(int, re.findall(r'^\[  PASSED  \] (\d+) test', output, re.M)))
    failed = len(set(re.findall(r'^\[  FAILED  \] (\S+\.\S+?)[, ]', output, re.M)))
    if status and not failed:
        failed = 1  # it ended before it could count
    return passed, failed, output if status else ''


def python_tests(file):
    """Tests of the tools; passed, failed, what to print."""
    status, output = run([sys.executable, file], cwd=ROOT)
    ran = re.search(r'^Ran (\d+) test', output, re.M)
    failed = sum(map(int, re.findall(r'(?:failures|errors)=(\d+)', output))) or int(status != 0)
    return max(0, int(ran[1] if ran else 0) - failed), failed, output if status else ''


def journey(file, server):
    """One player's story; passed, failed, what to print."""
    profile = ROOT / 'build/journeys' / file.stem
    shutil.rmtree(profile, ignore_errors=True)
    profile.mkdir(parents=True)
    text = file.read_text()
    if '{slim}' in text:
        text = text.replace('{slim}', shlex.quote(slim_content(profile / 'content')))
    lines = text.splitlines()
    starts = [i for i, line in enumerate(lines) if re.match(r'run\b', line)]
    if not starts or any(line.split('#')[0].strip() for line in lines[:starts[0]]):
        starts.insert(0, -1)
    for part, (start, end) in enumerate(zip(starts, starts[1:] + [len(lines)]), 1):
        options = shlex.split(lines[start].replace('{server}', server))[1:] if start >= 0 else []
        script = profile / f'{file.stem}-{part}.txt'
        script.write_text('\n' * (start + 1) + '\n'.join(lines[start + 1:end]) + '\n')  # line numbers stay true
        status, output = run([GAME, *USUAL, '--profile', 'player', '--record', f'calls-{part}.jsonl', *options,
                              '--script', script], cwd=profile)
        if status:
            return 0, 1, f'{file.relative_to(ROOT)}: exit status {status}\n{output}'
    if mistakes := MISTAKE.findall((profile / 'player/log.txt').read_text(errors='replace')):
        return 0, 1, '\n'.join([f'{file.relative_to(ROOT)}: the log tells of mistakes', *dict.fromkeys(mistakes)])
    return 1, 0, ''


def check_source(find_faults):
    faults = find_faults(ROOT)
    return (0, 1, '\n'.join(faults)) if faults else (1, 0, '')


def main(names):
    start = time.monotonic()
    server = serve_content()
    journeys = [file for file in sorted((ROOT / 'tests/journeys').glob('*.txt'))
                if not names or any(name in file.stem for name in names)]
    shares = os.cpu_count() or 4
    with ThreadPoolExecutor(shares) as pool:
        jobs = [pool.submit(journey, file, server) for file in journeys]
        jobs += [pool.submit(python_tests, file) for file in sorted((ROOT / 'tests').glob('*_test.py'))
                 if not names or any(name in file.stem for name in names)]
        jobs += [pool.submit(unit_tests, share, shares, names) for share in range(shares)]
        jobs += [] if names else [pool.submit(check_source, check) for check in (floors.find_faults, awaits.find_faults)]
        results = [job.result() for job in jobs]
    for output in dict.fromkeys(output.strip() for _, _, output in results if output):
        print(output, end='\n\n')
    passed, failed = sum(result[0] for result in results), sum(result[1] for result in results)
    print(f'{len(journeys)} journeys among them, {time.monotonic() - start:.0f} seconds')
    print(f'{passed} passed, {failed} failed')
    return 1 if failed or not passed else 0


if __name__ == '__main__':
    sys.exit(main(sys.argv[1:]))
