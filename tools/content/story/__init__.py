"""The maker of story levels; docs/stories.md tells how to write one.

layers    drawing: things on clear sheets of their own, speech bubbles, close-ups
level     a level, and what can be put into it
things    what the player sees and touches
steps     what happens: show, hide, say, move, wait, ...
script    how steps become the game's lists of actions
groups    ready-made puzzles: switches, swap, recipe, offer, crank
solution  how the level is played, written out as journeys
bundle    the files that the game gets
"""
from .groups import crank, offer, recipe, swap, switches
from .layers import HEIGHT, WIDTH, Layer, bubble, canvas, clues, close_up, veil
from .level import Hunt, Puzzle, Race
from .solution import drag, hold, look, pause, pull, stroke, tap, unlock_with_code
from .steps import (add, aside, by_chance, check, fade_in, fade_out, grow, hide, hop, in_turn, lasting, mark, move, once,
                    picture, pop, puff, react, run, say, set_to, shake, show, sound, tumble, turn, unlock, unmark, wait,
                    when)
