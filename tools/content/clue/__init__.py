"""The maker of clue levels; docs/clues.md tells how to write one.

level     a level and its items, and the files that the game gets
steps     what happens: show, move, say, found, ...
solution  how the level is played, written out as a journey
"""
from story.layers import Layer

from .level import HEIGHT, WIDTH, Bar, Clue, Number, canvas
from .solution import drag, pan, pause, pinch, swipe, tap
from .steps import (beckon, catches, count, found, hide, hop, move, move_to, progress, react, say, shake, show, sound, speed_up, tint,
                    wait)
