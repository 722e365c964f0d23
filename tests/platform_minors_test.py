"""The rules for minors in the whole game: a server that asks for them, and a service that knows three people."""
import http.server
import json
import lzma
import pathlib
import struct
import subprocess
import sys
import tempfile
import threading
import unittest

ROOT = pathlib.Path(__file__).resolve().parents[1]
sys.path.insert(0, str(ROOT / 'tools/content'))
from build import packed

ADULT, MINOR, NOBODY = '11010119900307793X', '110101201503077931', '110101199003070000'


def tables_with(switches):
    """The built package of tables, with these remote switches changed."""
    content = lzma.decompress((ROOT / 'build/content/files/Pkg/json.data').read_bytes(), lzma.FORMAT_ALONE)
    count, = struct.unpack_from('<i', content, 4)
    entries, at = {}, 8 + 8 * count
    for name, data in struct.iter_unpack('<2i', content[8:at]):
        entries[content[at:at + name].decode()] = content[at + name:at + name + data]
        at += name + data
    config = 'json/orbisk-Config-android2.0.json'
    entries[config] = json.dumps(json.loads(entries[config]) | switches).encode()
    return packed(entries)


def serve(switches):
    """Resource server and identity service in one; the address."""
    files = {'game.json': b'{"state": "suc", "pkg": {"json": 1}}', 'json.data': tables_with(switches)}

    class Handler(http.server.BaseHTTPRequestHandler):
        def answer(self, body):
            self.send_response(200 if body else 404)
            self.send_header('Content-Length', str(len(body)))
            self.end_headers()
            self.wfile.write(body)

        def do_GET(self):
            self.answer(files.get(self.path.rpartition('/')[2], b''))

        def do_POST(self):
            number = json.loads(self.rfile.read(int(self.headers['Content-Length'])))['cardNo']
            records = {'valid': int(number != NOBODY), 'birthday': '', 'adult': int(number == ADULT)}
            self.answer(json.dumps({'code': '6000', 'msg': '', 'records': records}).encode())

        def log_message(self, *_):
            pass

    server = http.server.ThreadingHTTPServer(('127.0.0.1', 0), Handler)
    threading.Thread(target=server.serve_forever, daemon=True).start()
    return f'http://127.0.0.1:{server.server_port}'


def submit(number):
    return f'tap Form/Number\ntype "{number}"\ntap "提交认证"\n'


class Minors(unittest.TestCase):
    server = serve({'fcm_switch': {'moren': 1}})

    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.folder = pathlib.Path(folder.name)

    def play(self, clock, script):
        (self.folder / 'script.txt').write_text(script)
        done = subprocess.run([ROOT / 'build/release/puzzle', '--headless', '--size', '180x320', '--clock', clock,
                               '--profile', self.folder / 'player', '--set', f'resource={self.server}',
                               '--set', f'identity={self.server}', '--set', 'network=organic',
                               '--script', self.folder / 'script.txt'], capture_output=True, text=True, errors='replace')
        self.assertEqual(done.returncode, 0, done.stdout[-2000:] + done.stderr[-2000:])

    def test_an_adult_is_asked_once(self):
        self.play('2026-01-28 10:00:00', f'''
            until Gallery
            until "实名认证"
            tap Form/Close
            tap "继续认证"
            {submit(NOBODY)}
            tap "知道了"
            {submit(ADULT)}
            until not RealName
            kill''')
        self.play('2026-01-28 11:00:00', 'until Gallery\nwait 2\nlog "showCertification: 1"\nexpect not RealName\n')
        for file in (self.folder / 'player').rglob('*'):
            self.assertFalse(file.is_file() and ADULT.encode() in file.read_bytes(), file)

    def test_a_minor_plays_until_nine(self):
        self.play('2026-01-30 20:50:00', f'''
            until Gallery
            until "实名认证"
            {submit(MINOR)}
            until not RealName
            tap "公园野餐"
            until GameScene1
            sleep 570
            wait 1
            expect not RealName
            sleep 30
            wait 1
            expect "休息时间"
            kill''')
        self.play('2026-01-30 21:05:00', 'until Gallery\nuntil "退出游戏"\n')


if __name__ == '__main__':
    unittest.main()
