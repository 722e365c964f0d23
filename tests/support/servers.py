"""The far ends of the game's lines, for tests that run the whole game: resources, identities and accounts."""
import base64
import functools
import hashlib
import http.server
import json
import socket
import sys
import threading
import time

from game import CONTENT, ROOT, unpacked

sys.path.insert(0, str(ROOT / 'tools/content'))
from output import packed  # noqa: E402  (needs the path above)

BASE = '/resource/iorbisk/res/Android'
SWITCHES = 'json/orbisk-Config-android2.0.json'


class Quiet(http.server.BaseHTTPRequestHandler):
    def answer(self, body):
        self.send_response(200)
        self.send_header('Content-Length', str(len(body)))
        self.end_headers()
        self.wfile.write(body)

    def log_message(self, *_):
        pass


def listen(handler):
    server = http.server.ThreadingHTTPServer(('127.0.0.1', 0), handler)
    server.daemon_threads = True
    server.handle_error = lambda *_: None  # a player who hangs up
    threading.Thread(target=server.serve_forever, daemon=True).start()
    return f'http://127.0.0.1:{server.server_port}'


def closed_port():
    with socket.socket() as unused:
        unused.bind(('127.0.0.1', 0))
        return f'http://127.0.0.1:{unused.getsockname()[1]}'


# ---- resources

def serve_content():
    """The built content, as the resource server has it."""
    class Handler(Quiet, http.server.SimpleHTTPRequestHandler):
        pass

    return listen(functools.partial(Handler, directory=str(CONTENT / 'server')))


def serve(answers):
    """A resource server that knows these paths: bytes, a list of them that come one a second, or None for silence; everything
    else is missing."""
    class Handler(Quiet):
        def do_GET(self):
            answer = answers.get(self.path.removeprefix(BASE), answers.get('*', 404))
            if answer is None:
                time.sleep(40)
            elif answer == 404:
                self.send_error(404)
            elif isinstance(answer, list):
                self.answer_slowly(answer)
            else:
                self.answer(answer)

        def answer_slowly(self, pieces):
            self.send_response(200)
            self.send_header('Content-Length', str(sum(map(len, pieces))))
            self.end_headers()
            for piece in pieces:
                time.sleep(1)
                self.wfile.write(piece)

    return listen(Handler)


def tables_with(switches):
    """The built package of tables, with more remote switches."""
    tables = unpacked(CONTENT / 'files/Pkg/json.data')
    tables[SWITCHES] = json.dumps(json.loads(tables[SWITCHES]) | switches).encode()
    return packed(tables)


def serve_switches(switches, version=1, **configuration):
    configuration = json.dumps({'state': 'suc', 'pkg': {'json': version}, **configuration}).encode()
    return serve({'/game.json': configuration, f'/res/data/{version}/json.data': tables_with(switches)})


# ---- identities

ADULT, MINOR, NOBODY = '11010119900307793X', '110101201503077931', '110101199003070000'


class IdentityService(Quiet):
    def do_POST(self):
        number = json.loads(self.rfile.read(int(self.headers['Content-Length'])))['cardNo']
        records = {'valid': int(number != NOBODY), 'birthday': '', 'adult': int(number == ADULT)}
        self.answer(json.dumps({'code': '6000', 'msg': '', 'records': records}).encode())


# ---- accounts

def encoded(value):
    return base64.b64encode(json.dumps(value).encode()).decode().translate(str.maketrans('/+=', '|_@'))


def decoded(text):
    return base64.b64decode(text.translate(str.maketrans('|_@', '/+='))).decode()


class AccountService:
    """Accounts by login identity, each with a record and its levels.

    `moods` tells by type of request how the next ones go: 'error', 'garbage', 'drop' (all is done, and the line breaks),
    or so many seconds of delay.
    """
    KEY = 'a key'

    def __init__(self):
        self.accounts, self.moods, self.requests, self.faults = {}, {}, [], []
        self.last_cid, self.lock = 700000, threading.Lock()
        service = self

        class Handler(Quiet):
            def do_POST(self):
                body = json.loads(self.rfile.read(int(self.headers['Content-Length'])))
                mood = (service.moods.get(body['type']) or [0]).pop(0)
                if mood == 'error':
                    return self.send_error(500)
                if mood == 'garbage':
                    return self.answer(b'<html>Please log in to this network</html>')
                time.sleep(0 if mood == 'drop' else mood)
                with service.lock:
                    reply = service.do(self.path, body)
                if mood != 'drop':
                    self.answer(json.dumps(reply).encode())

        self.address = listen(Handler)

    def account(self, openid):
        if openid not in self.accounts:
            self.last_cid += 1
            self.accounts[openid] = {'user': {'cid': self.last_cid, 'uid': f'user{self.last_cid}'}, 'levels': {}}
        return self.accounts[openid]

    def do(self, path, body):
        signed = ''.join(f'{name}{value}' for name, value in body.items() if name != '#auth') + self.KEY
        if (path != '/api/db' or list(body) != ['#version', 'type', 'uid', 'cid', 't', 'data', '#auth']
                or body['#auth'] != hashlib.md5(signed.encode()).hexdigest()):
            self.faults.append(f'malformed: {path} {body}')
        kind, data = body['type'], decoded(body['data'])
        self.requests.append(kind)
        if kind == 'commlogin':
            return self.log_in(json.loads(data))
        if kind == 'dodeleteuser':
            self.accounts.pop(json.loads(data)['openid'], None)
            return {'state': 'ok'}
        account = next((each for each in self.accounts.values() if each['user']['cid'] == body['cid']), None)
        if not account or account['user']['uid'] != body['uid']:
            self.faults.append(f'{kind} for nobody: {body["uid"]} {body["cid"]}')
            return {'state': 'err'}
        if kind == 'readone':
            return {'state': 'ok', 'data': encoded(account['levels'][data])}
        for key, record in json.loads(data).items():
            if key.startswith('history_'):
                account['levels'][key.removeprefix('history_')] = record
            elif key == f'user_{body["cid"]}' and record['cid'] == body['cid']:
                account['user'] = record
            else:
                self.faults.append(f'{key} of {record["cid"]} saved to account {body["cid"]}')
        return {'state': 'ok', 'cid': body['cid'], 'msg': ''}

    def log_in(self, identity):
        account = self.account(identity['openid'])
        user, history = account['user'], {name: level['progress'] for name, level in account['levels'].items()}
        return {'state': 'ok', 'data': encoded({'cid': str(user['cid']), 'uid': user['uid'], 'user': user, 'history': history,
                                                'opendb': identity | account.get('identity', {})})}
