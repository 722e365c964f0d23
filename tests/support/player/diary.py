"""What came over the player's screen, and when."""
import collections

Entry = collections.namedtuple('Entry', 'day levels what')

# They come by themselves, and so must take turns.
NEWS = {'TutorMgr', 'NewItem', 'SignView', 'NoticeUI', 'GameReceivedPanel', 'UIRoleGuide', 'UIUnlockRolePanel'}
UNASKED = NEWS | {'Advert', 'CommentDialog', 'QuestionSurveyPanel'}
# These wait for a free screen, also when the player has opened what is on it.
POLITE = {'SignView', 'NoticeUI', 'UIRoleGuide', 'UIUnlockRolePanel', 'QuestionSurveyPanel'}


def owner(sheet):
    """The pop-up or guide that a sheet belongs to."""
    steps = sheet.split('/')
    return next((step for step in steps if step in UNASKED), steps[min(1, len(steps) - 1)])


class Diary:
    def __init__(self):
        self.day = 0
        self.played = []  # the levels' names
        self.entries = []

    def note(self, what):
        if (entry := Entry(self.day, len(self.played), what)) not in self.entries:
            self.entries.append(entry)

    def pile_on(self, screen):
        """Notes the pop-ups and guides that are open; gives them if they should not be open together."""
        owners = list(dict.fromkeys(map(owner, screen.sheets)))
        for what in owners:
            self.note(what)
        return owners if len(UNASKED.intersection(owners)) > 1 or POLITE.intersection(owners[1:]) else []

    def met(self, what):
        return [entry for entry in self.entries if entry.what == what]
