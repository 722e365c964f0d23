"""A folder includes only folders below it: the order of FLOORS, from the ground up. No mode includes another."""
import pathlib
import re

FLOORS = [
    'engine/core', 'engine/files', 'engine/scene', 'engine/draw', 'engine/input', 'engine/ui', 'engine/motion',
    'engine/audio', 'engine/web', 'engine/device', 'engine/run',
    'game/core', 'game/platform', 'game/startup', 'game/level', 'game/modes', 'game/story', 'game/characters',
    'game/homescene', 'game/events', 'game/home',
    'app',
]

# 'file that includes': {'what it includes': 'the reason'}
EXCEPTIONS = {
}


def floor_of(path):
    for number, folder in enumerate(FLOORS):
        if path.startswith(folder + '/'):
            return number
    return None


def mode_of(path):
    return path.split('/')[2] if path.startswith('game/modes/') else None


def find_faults(root):
    faults = []
    for folder in ('engine', 'game', 'app'):
        for file in sorted((root / folder).rglob('*')):
            if file.suffix not in ('.h', '.cpp'):
                continue
            name = file.relative_to(root).as_posix()
            own = floor_of(name)
            if own is None:
                faults.append(f'{name}: its folder has no floor')
                continue
            for included in re.findall(r'^#include "([^"]+)"', file.read_text(), re.M):
                other = floor_of(included)
                if other is None and not (file.parent / included).exists():
                    faults.append(f'{name}: {included} lies on no floor')
                elif other is not None and other > own and included not in EXCEPTIONS.get(name, {}):
                    faults.append(f'{name} reaches up to {included}')
                elif mode_of(name) and mode_of(included) not in (None, mode_of(name)):
                    faults.append(f'{name} reaches into another mode: {included}')
    return faults


if __name__ == '__main__':
    print('\n'.join(find_faults(pathlib.Path(__file__).resolve().parents[2])) or 'all floors hold')
