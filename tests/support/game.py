"""The whole game, under the sanitizers, for tests that let it play a script."""
import json
import lzma
import os
import pathlib
import re
import shlex
import shutil
import struct
import subprocess

ROOT = pathlib.Path(__file__).resolve().parents[2]
PROGRAM = ROOT / os.environ.get('PUZZLE', 'build/checked/puzzle')
CONTENT = ROOT / 'build/content'
USUAL = ['--headless', '--clock', '2026-01-28 10:00:00', '--seed', '1']
LONGEST = 600  # seconds for one program
# What still waits for an answer at the end is no leak. The other two save a tenth of the processor's time.
SANITIZERS = {'ASAN_OPTIONS': 'detect_leaks=0:quarantine_size_mb=16:malloc_context_size=5',
              'UBSAN_OPTIONS': 'print_stacktrace=1:halt_on_error=1'}

# One day for all places, no proxy before the tests' own servers, and no threads of the software graphics card: they can break
# the heap when they are held up.
os.environ.update(TZ='UTC', no_proxy='127.0.0.1', LP_NUM_THREADS='0')

# The game goes on after a mistake in its own code or content; a test doesn't.
FAULT = re.compile(r'^FAULT .*', re.M)


def run(command, cwd, seconds=LONGEST, **environment):
    """Exit status and all output."""
    try:
        done = subprocess.run(command, cwd=cwd, env={**os.environ, **SANITIZERS, **environment}, stdin=subprocess.DEVNULL,
                              stdout=subprocess.PIPE, stderr=subprocess.STDOUT, timeout=seconds, text=True, errors='replace')
        return done.returncode, done.stdout
    except subprocess.TimeoutExpired as late:
        return 1, (late.stdout or b'').decode(errors='replace') + f'\n{command[0]} was stopped after {seconds} seconds'


def make_profile(profile, script):
    """The guide to the story would step in at every new player's second visit home, and the sign-in calendar from 15 stars on.
    Only a script that names them meets them. A date that can't be read counts as today."""
    profile.mkdir(parents=True, exist_ok=True)
    if not (profile / 'preferences.json').exists():
        seen = {'storyGuide': {'storyGuide': 1}, 'SignView': {'DailySignShowTime': 'every day'}}
        (profile / 'preferences.json').write_text(json.dumps(
            {key: value for name, marks in seen.items() if name not in script for key, value in marks.items()}))


def play(profile, script, *options, size='360x640', **settings):
    """Runs the game once with a player's profile; what went wrong, or nothing. The calls to the device are in calls.jsonl."""
    make_profile(profile, script)
    (profile / 'script.txt').write_text(script)
    settings = [word for name, value in settings.items() if value for word in ('--set', f'{name}={value}')]
    status, output = run([PROGRAM, *USUAL, '--size', size, '--profile', '.', '--record', 'calls.jsonl', *settings, *options,
                          '--script', 'script.txt'], profile)
    if status:
        return f'exit status {status}\n{output[-6000:]}'
    return '\n'.join(dict.fromkeys(FAULT.findall((profile / 'log.txt').read_text(errors='replace'))))


def slim_content(folder):
    """Links to the built content, but for the packages of later levels; what the setting `content` wants."""
    for entry in [*CONTENT.glob('builtin/*'), CONTENT / 'files/Pkg/json.data', CONTENT / 'files/Pkg/g1-00-001.data']:
        link = folder / entry.relative_to(CONTENT)
        link.parent.mkdir(parents=True, exist_ok=True)
        link.symlink_to(entry)
    return str(folder / 'builtin')


def play_journey(profile, text, *overrides):
    """Plays a new player's journey, with a start of the game for each line "run"; what went wrong, or nothing."""
    shutil.rmtree(profile, ignore_errors=True)
    profile.mkdir(parents=True)
    if '{slim}' in text:
        text = text.replace('{slim}', shlex.quote(slim_content(profile / 'content')))
    lines = text.splitlines()
    starts = [i for i, line in enumerate(lines) if re.match(r'run\b', line)]
    if not starts or any(line.split('#')[0].strip() for line in lines[:starts[0]]):
        starts.insert(0, -1)
    for start, end in zip(starts, starts[1:] + [len(lines)]):
        options = shlex.split(lines[start])[1:] if start >= 0 else []
        script = '\n' * (start + 1) + '\n'.join(lines[start + 1:end])  # line numbers stay true
        if fault := play(profile, script, *options, *overrides, size='720x1280'):
            return fault
    return ''


def unpacked(package):
    """A package file's entries: name -> bytes."""
    stream = package.read_bytes()
    data = lzma.decompress(stream[:5] + b'\xff' * 8 + stream[13:], lzma.FORMAT_ALONE)
    count, = struct.unpack_from('<i', data, 4)
    entries, at = {}, 8 + 8 * count
    for name_size, size in struct.iter_unpack('<2i', data[8:at]):
        entries[data[at:at + name_size].decode()] = data[at + name_size:at + name_size + size]
        at += name_size + size
    assert at == len(data), f'{package.name} goes on after its last entry'
    return entries
