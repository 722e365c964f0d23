"""All sound effects, and a check that none is missing that the game counts on."""
import pathlib

from sound import effects, finish

HERE = pathlib.Path(__file__).parent


def build(out):
    made = set()
    for path in sorted(HERE.glob('*.sounds')):
        for name, sound in effects.render_all(path):
            out.write(f'builtin/Audio/{name}.ogg', finish.encode(sound))
            made.add(name)
    numbered = [name for line in (HERE / 'clips.txt').read_text().splitlines() if line[:1] != '#' for name in line.split()]
    missing = set(numbered) - made
    if missing:
        raise ValueError(f'no recipe for: {" ".join(sorted(missing))}')
