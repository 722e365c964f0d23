"""The actions that the game knows, and the codes by which levels name them: as the game's own header numbers them."""
import re

from output import ROOT

HEADER = ROOT / 'game/story/actions/action_table.h'


def read_codes():
    """Each action must state its own."""
    code = re.sub('//.*', '', HEADER.read_text('utf-8'))
    actions = re.search(r'enum class InteractEventType \{(.*?)\}', code, re.S)[1]
    return {name.strip(): int(number) for name, number in (action.split('=') for action in actions.split(',') if action.strip())}


CODES = read_codes()
