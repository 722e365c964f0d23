"""The music: one loop for the home screen and its panels, a calmer one for the levels."""
import pathlib

from sound import finish, score

LOUDNESS = -20


def build(out):
    for path in sorted((pathlib.Path(__file__).parent / 'music').glob('*.score')):
        out.write(f'builtin/Audio/{path.stem}.ogg', finish.encode(finish.level(score.play(path), LOUDNESS)))
