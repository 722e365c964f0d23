"""The six friends' faces, and the first one as the result screen promises it."""
from art import icons
from skin._felt import Widget

FACES = ['1f63a', '1f43c', '1f430', '1f989', '1f98a', '1f425']
SIDE = 240


def build(out):
    for role, code in enumerate(FACES, 1):
        face = Widget(SIDE, SIDE)
        face.icon(code, SIDE / 2, SIDE / 2, SIDE - 8, shade=0.28)
        face.save(out, f'face{role}', folder='Friends')
    out.sprite('role1', icons.icon(FACES[0], 320))
