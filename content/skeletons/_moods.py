"""The small signs that show how a friend feels, and the puff that one vanishes in."""
from art import icons
from art.shapes import star, union
from skeletons._figure import FINE, Drawing, blob, disc, strand

PLACE = (104, 296)  # beside the head
PUFF_HEIGHT = 130
WHITE = ['#FFFFFF', '#E4E0F6']


def add_to(figure):
    figure.bone('mood', *PLACE, 'root')
    figure.bone('breath', 34, 186, 'head')
    figure.bone('puff', 0, PUFF_HEIGHT)  # of its own: it stays when the figure shrinks away
    figure.slot('mood', 'mood', none=None, mood_sparkles=sparkles(), mood_heart=Drawing().icon(icons.icon('2764', 44 * FINE, -14), *PLACE),
                mood_rain=rain(), mood_sleep=sleep())
    figure.slot('breath', 'breath', none=None, breath=Drawing().clay(cloud(34, 186, 0.5), WHITE, dim=0.2))
    figure.slot('puff', 'puff', none=None, puff=puff())


def cloud(x, y, size):
    return union(*(disc(x + dx * size, y + dy * size, radius * size) for dx, dy, radius in ((-20, -2, 14), (-3, 8, 18), (18, 0, 15), (0, -6, 13))))


def sparkles():
    drawing = Drawing()
    for dx, dy, radius in ((-2, 4, 20), (24, -20, 12), (22, 26, 9)):
        drawing.clay(star((PLACE[0] + dx) * FINE, -(PLACE[1] + dy) * FINE, radius * FINE, 4, 0.42), ['#FFF3A8', '#FFB52B'], dim=0.15)
    return drawing


def rain():
    x, y = PLACE
    drawing = Drawing().clay(cloud(x, y + 14, 0.95), ['#C3C8E2', '#8188B4'])
    for dx, dy in ((-17, -16), (0, -24), (17, -16)):
        drawing.clay(blob([(x + dx, y + dy + 9), (x + dx + 5, y + dy - 2), (x + dx, y + dy - 6), (x + dx - 5, y + dy - 2)]), ['#A5E6FA', '#35A7E0'])
    return drawing


def sleep():
    drawing = Drawing()
    for dx, dy, half in ((-14, -16, 7), (12, 10, 11)):
        x, y = PLACE[0] + dx, PLACE[1] + dy
        corners = [(x - half, y + half), (x + half, y + half), (x - half, y - half), (x + half, y - half)]
        drawing.clay(union(*(strand(stroke, half * 0.6) for stroke in zip(corners, corners[1:]))), ['#9FB4FF', '#6270DC'])
    return drawing


def puff():
    drawing = Drawing()
    for dx, dy, size in ((-44, 40, 1.3), (42, 46, 1.2), (-52, -30, 1.2), (50, -24, 1.4), (0, 4, 2.1)):
        drawing.clay(cloud(dx, PUFF_HEIGHT + dy, size), WHITE, dim=0.2)
    return drawing
