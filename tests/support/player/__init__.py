"""Someone who plays the whole game by touches, with what they earn: `days` tells how they spend their time."""
from .person import Player

__all__ = ['Player']
