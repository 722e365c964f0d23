"""The six friends' faces, and the first one as the result screen promises it."""
from art import icons
from skin._felt import Widget

FACES = ['1f63a', '1f43c', '1f430', '1f989', '1f98a', '1f425']
FOND_OF = {2: '1f95f', 3: '1f3a8'}  # shown beside a friend who moves in
SIDE = 240


def build(out):
    signs = {f'face{role}': code for role, code in enumerate(FACES, 1)} | {f'fond{role}': code for role, code in FOND_OF.items()}
    for name, code in signs.items():
        piece = Widget(SIDE, SIDE)
        piece.icon(code, SIDE / 2, SIDE / 2, SIDE - 8, shade=0.28)
        piece.save(out, name, folder='Friends')
    out.sprite('role1', icons.icon(FACES[0], 320))
