"""The game reaches its home screen whatever the resource server does, and whatever an earlier start left behind."""
import http.server
import pathlib
import socket
import subprocess
import tempfile
import threading
import unittest
from concurrent.futures import ThreadPoolExecutor

ROOT = pathlib.Path(__file__).resolve().parents[1]
CONTENT = ROOT / 'build/content'
GAME = ROOT / 'build/release/puzzle'
BASE = '/resource/iorbisk/res/Android'
PACKAGE = 'res/data/1/json.data'


def serve(answers):
    """A server that knows these paths: bytes, or None for silence; everything else is missing."""
    class Handler(http.server.BaseHTTPRequestHandler):
        def do_GET(self):
            answer = answers.get(self.path.removeprefix(BASE), answers.get('*', 404))
            if answer is None:
                threading.Event().wait(40)
            elif answer == 404:
                self.send_error(404)
            else:
                self.send_response(200)
                self.send_header('Content-Length', str(len(answer)))
                self.end_headers()
                self.wfile.write(answer)

        def log_message(self, *_):
            pass

    server = http.server.ThreadingHTTPServer(('127.0.0.1', 0), Handler)
    server.daemon_threads = True
    threading.Thread(target=server.serve_forever, daemon=True).start()
    return f'http://127.0.0.1:{server.server_port}'


def closed_port():
    with socket.socket() as unused:
        unused.bind(('127.0.0.1', 0))
        return f'http://127.0.0.1:{unused.getsockname()[1]}'


class Network(unittest.TestCase):
    def setUp(self):
        self.folder = pathlib.Path(tempfile.mkdtemp())
#A home screen of its own : nothing here depends on what the real one does.
        builtin = self.folder / 'content/builtin'
        (builtin / 'scenes').mkdir(parents=True)
        for entry in (CONTENT / 'builtin').iterdir():
            if entry.name != 'scenes':
                (builtin / entry.name).symlink_to(entry)
        (builtin / 'scenes/Boot.scene').symlink_to(CONTENT / 'builtin/scenes/Boot.scene')
        (builtin / 'scenes/Gallery.scene').write_text('Home\n')
        (self.folder / 'content/files').symlink_to(CONTENT / 'files')
        (self.folder / 'script.txt').write_text('until Gallery\n')

    def start(self, player, resource):
        """Starts the game; what went wrong, or nothing."""
        address = ['--set', f'resource={resource}'] if resource else []
        done = subprocess.run([GAME, '--headless', '--size', '180x320', '--profile', self.folder / player,
                               '--set', f'content={self.folder}/content/builtin', *address,
                               '--script', self.folder / 'script.txt'], capture_output=True, text=True, errors='replace')
        return done.stdout[-2000:] + done.stderr[-2000:] if done.returncode else ''

    def test_every_network(self):
        package = (CONTENT / 'server' / BASE[1:] / PACKAGE).read_bytes()
        config = b'{"state": "suc", "pkg": {"json": 1}}'
        page = b'<html>Please log in to this network</html>'
        networks = {
            'none': '',
            'refused': closed_port(),
            'missing': serve({}),
            'page': serve({'*': page}),
            'silent': serve({'*': None}),
            'no_packages': serve({'/game.json': config}),
            'silent_packages': serve({'/game.json': config, '*': None}),
            'wrong_packages': serve({'/game.json': config, '*': page}),
            'half_a_package': serve({'/game.json': config, '/' + PACKAGE: package[:len(package) // 2]}),
            'well': serve({'/game.json': config, '/' + PACKAGE: package}),
        }
        with ThreadPoolExecutor(4) as pool:
            results = dict(zip(networks, pool.map(self.start, networks, networks.values())))
        for name, fault in results.items():
            with self.subTest(name):
                self.assertEqual(fault, '')

        kept = self.folder / 'well/files' / PACKAGE
        self.assertEqual(kept.read_bytes(), package, 'what the server gave is kept for the next start')
        self.assertFalse((self.folder / 'page/files' / PACKAGE).exists(), 'a page is no package')

#The next day, on the way to work, with a file that the phone has damaged.
        self.assertEqual(self.start('well', ''), '')
        kept.write_bytes(package[:100] + bytes(200) + package[300:])
        self.assertEqual(self.start('well', ''), '')
        self.assertFalse(kept.exists(), 'a damaged copy does not stay')


if __name__ == '__main__':
    unittest.main()
