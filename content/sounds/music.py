"""The music: each folder holds the movements of one clip, which follow each other and then begin anew."""
import pathlib

from sound import finish, score

LOUDNESS = -20
QUALITY = 1  # five minutes in 2.7 MB; these soft instruments have next to nothing above the 16 kHz that it keeps


def build(out):
    for folder in sorted((pathlib.Path(__file__).parent / 'music').iterdir()):
        sound = score.play(sorted(folder.glob('*.score')), LOUDNESS)
        out.write(f'builtin/Audio/{folder.name}.ogg', finish.encode(sound, QUALITY))
