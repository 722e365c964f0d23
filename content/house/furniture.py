"""The three rooms' furniture: its pictures and its table."""
from house import _furnishing
from house._map import ROOMS


def build(out):
    out.table('orbisk-decorate-android.json', {room: _furnishing.furnish(out, room) for room in ROOMS})
