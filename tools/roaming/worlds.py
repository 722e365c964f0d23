"""What a phone may meet. A world gives the settings of each visit, and may turn bad, or good again, in the middle of one."""
import ctypes
import datetime
import json
import os
import random
import time

from game import CONTENT, slim_content, unpacked
from servers import AccountService, Quiet, closed_port, listen, packed, serve, serve_switches


class Kind:
    """No server, a sound disk and a true clock."""
    keeps_saves = True  # the next start finds what the last frame left
    has_account = False
    has_true_prices = True
    expected_faults = ()

    def __init__(self, profile, dice):
        self.profile, self.dice = profile, dice

    def settings(self):
        return {}

    def opening(self):
        """Lines before the game begins."""
        return []

    def turn(self):
        """Between two stretches of a visit."""

    def time_away(self):
        return datetime.timedelta(seconds=self.dice.choice([600, 4000, 90000]))

    def end(self):
        pass


class WrongClock(Kind):
    def time_away(self):
        return datetime.timedelta(days=self.dice.choice([-365, -1, -1, 1, 365]))


class NoLevels(Kind):
    """The app ships without its levels, and the server is dead."""

    def __init__(self, profile, dice):
        super().__init__(profile, dice)
        self.content, self.server = slim_content(profile / 'content'), self.serve()

    def serve(self):
        return closed_port()

    def settings(self):
        return {'content': self.content, 'resource': self.server}


class LyingServer(NoLevels):
    """The server has the levels and pictures; about every second answer is wrong."""

    def answer(self, file, dice):
        body = file.read_bytes()
        middle = len(body) // 2
        stranger = dice.choice(sorted((CONTENT / 'server').rglob('*' + file.suffix) if file.suffix else file.parent.iterdir()))
        lies = [b'', b'<html>Please log in to this network</html>', body[:middle], body[:middle] + bytes(64) + body[middle + 64:],
                stranger.read_bytes(), None]
        return dice.choice(lies) if dice.random() < 0.5 and file.name != 'game.json' else body

    def serve(self):
        world, dice = self, random.Random(self.dice.random())

        class Handler(Quiet):
            def do_GET(self):
                file = CONTENT / 'server' / self.path.split('?')[0].lstrip('/')
                body = world.answer(file, dice) if file.is_file() else None
                self.send_error(404) if body is None else self.answer(body)

        return listen(Handler)


class SlowServer(LyingServer):
    """Its answers are true, but come when the player has gone on, or when the game has given up."""

    def answer(self, file, dice):
        time.sleep(dice.choice([0, 0, 2.5, 3.5, 6]))
        return file.read_bytes()


class SenselessTables(Kind):
    """Each day the server has new tables, in which some values are missing or make no sense. The levels' stay true."""
    has_true_prices = False
    expected_faults = ('FAULT table ', 'FAULT Skeletons/')  # a table is refused; an outfit names no slot
    NONSENSE = [0, -1, 2_000_000_000, '', 'what', '0|-1|99', None, [], {}]
    SPARED = ('template', 'idea-level', 'question', 'Config')

    def __init__(self, profile, dice):
        super().__init__(profile, dice)
        self.version = 1

    def spoiled(self, value, share):
        if self.dice.random() < share:
            return self.dice.choice(self.NONSENSE)
        if isinstance(value, dict):
            return {name: self.spoiled(part, share) for name, part in value.items() if self.dice.random() > share / 4}
        return [self.spoiled(part, share) for part in value] if isinstance(value, list) else value

    def settings(self):
        self.version += 1
        tables = unpacked(CONTENT / 'files/Pkg/json.data')
        for name, text in tables.items():
            if not any(word in name for word in self.SPARED):
                tables[name] = json.dumps(self.spoiled(json.loads(text), self.dice.choice([0, 0.003, 0.02, 0.1]))).encode()
        return {'resource': serve({'/game.json': json.dumps({'state': 'suc', 'pkg': {'json': self.version}}).encode(),
                                   f'/res/data/{self.version}/json.data': packed(tables)})}


class FickleAccount(Kind):
    """The player is logged in. The service goes away and comes back."""
    has_account = True

    def __init__(self, profile, dice):
        super().__init__(profile, dice)
        self.service, self.resources = AccountService(), serve_switches({'isOpenLogin': 1})
        self.service.moods['dodeleteuser'] = ['error'] * 1000  # that would end the game

    def settings(self):
        return {'resource': self.resources, 'account': self.service.address, 'accountKey': self.service.KEY, 'login': 'anna'}

    def opening(self):
        return ['pref AutoLogin 1', 'pref LoginType weixin', 'pref LoginOpenID computer-anna']

    def turn(self):
        moods = self.dice.choice([[], [], ['error'], ['garbage'], ['drop'], ['error', 'drop', 0]]) * 500
        self.service.moods |= {kind: list(moods) for kind in ('commlogin', 'save', 'saveone', 'readone')}

    def end(self):
        assert not self.service.faults, self.service.faults


class ReadOnlyDisk(Kind):
    """At times nothing can be written but the log."""
    keeps_saves = False

    def __init__(self, profile, dice):
        super().__init__(profile, dice)
        drop_from_bounding_set, override_permissions = 24, 1  # else a game that root starts would write all the same
        ctypes.CDLL(None).prctl(drop_from_bounding_set, override_permissions, 0, 0, 0)

    def allow_writing(self, allowed):
        for folder, *_ in os.walk(self.profile):
            os.chmod(folder, 0o755 if allowed else 0o555)

    def turn(self):
        self.allow_writing(self.dice.random() < 0.4)

    def end(self):
        self.allow_writing(True)


WORLDS = {'kind': Kind, 'clock': WrongClock, 'dead': NoLevels, 'lying': LyingServer, 'slow': SlowServer, 'tables': SenselessTables,
          'account': FickleAccount, 'disk': ReadOnlyDisk}
