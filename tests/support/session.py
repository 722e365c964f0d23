"""The whole game, steered line by line by a program that looks at the screen in between."""
import collections
import fnmatch
import json
import os
import signal
import subprocess

from game import FAULT, PROGRAM, SANITIZERS

Thing = collections.namedtuple('Thing', 'path text at parts')


class Stuck(AssertionError):
    pass


class Screen:
    def __init__(self, seen):
        self.scene, self.level, self.texts, self.sheets, self.holes = (seen[key] for key in ('scene', 'level', 'texts', 'sheets', 'holes'))
        self.things = [Thing(thing['path'], thing['text'], tuple(thing['at']), thing['parts']) for thing in seen['things']]

    def all(self, *patterns):
        """What a finger reaches, by the end of its path or by its text; in the order of the patterns."""
        return [thing for pattern in patterns for thing in self.things
                if fnmatch.fnmatchcase('/' + thing.path, '*/' + pattern) or fnmatch.fnmatchcase(thing.text, pattern)]

    def first(self, *patterns):
        return next(iter(self.all(*patterns)), None)

    def showing(self, part):
        """The first thing that has such a part, like the disc on a card that waits for being played."""
        return next((thing for thing in self.things if part in thing.parts), None)

    def says(self, pattern):
        return any(fnmatch.fnmatchcase(text, pattern) for text in self.texts)

    def __str__(self):
        things = ''.join(f'\n  {thing.path} {thing.text}' for thing in self.things)
        return f'{self.scene} {self.level}\ntexts: {self.texts}\nsheets: {self.sheets}\nholes: {self.holes}\nto tap:{things}'


class Session:
    """One start of the app. `with` ends it in good order, unless it was killed."""

    def __init__(self, profile, clock, *options, size='540x960', **settings):
        profile.mkdir(parents=True, exist_ok=True)
        self.profile, self.good_end = profile, 0
        self.expected_faults = ()  # how their lines begin
        settings = [word for name, value in settings.items() for word in ('--set', f'{name}={value}')]
        self.errors = (profile / 'errors.txt').open('w')
        self.game = subprocess.Popen(
            [PROGRAM, '--headless', '--clock', str(clock), '--size', size, '--profile', '.', *settings, *options, '--script', '-'],
            cwd=profile, env={**os.environ, **SANITIZERS}, stdin=subprocess.PIPE, stdout=subprocess.PIPE, stderr=self.errors, text=True)

    def __enter__(self):
        return self

    def __exit__(self, failure, *_):
        self.game.communicate()
        self.errors.close()
        faults = FAULT.findall((self.profile / 'log.txt').read_text(errors='replace'))
        faults = [fault for fault in faults if not fault.startswith(self.expected_faults)]
        if self.game.returncode != self.good_end or (faults and not failure):
            raise Stuck('\n'.join(faults) + (self.profile / 'errors.txt').read_text(errors='replace')[-6000:])

    def _tell(self, line):
        self.game.stdin.write(line + '\n')
        self.game.stdin.flush()
        return self._hear()

    def _hear(self):
        if answer := self.game.stdout.readline():
            return answer.strip()
        raise Stuck('the game has ended')

    def tries(self, line):
        return self._tell(line) == 'yes'

    def do(self, *lines):
        for line in lines:
            if (answer := self._tell(line)) != 'yes':
                self.fail(f'{line}: {answer}')

    def fail(self, why):
        self._tell('shot failed.png')
        raise Stuck(f'{why}\n{self.look()}\nits picture: {self.profile}/failed.png')

    def _ask(self, line):
        answer = json.loads(self._tell(line))
        self._hear()
        return answer

    def look(self):
        return Screen(self._ask('look'))

    def where(self, thing):
        """Its place, or None when no finger reaches it."""
        return self._ask(f'where "{thing}"')

    def tap(self, place, wait=0.4):
        """A thing that was seen, or a place."""
        x, y = getattr(place, 'at', place)
        self.do(f'tap {x} {y}', f'wait {wait}')

    def kill(self):
        self.game.stdin.write('kill\n')

    def pull_the_plug(self, line, seconds):
        """Ends the game so many real seconds into a line: in the middle of a frame, or of a save."""
        print(line, file=self.game.stdin, flush=True)
        try:
            self.game.wait(seconds)
        except subprocess.TimeoutExpired:
            self.game.kill()
            self.good_end = -signal.SIGKILL

    def preferences(self):
        """0 for those that the device doesn't have."""
        return collections.defaultdict(int, json.loads((self.profile / 'preferences.json').read_text()))
