"""Renders the game's music and effects from scores and recipes."""
