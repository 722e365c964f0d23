"""The days of the sign-in calendar, and its red dress for National Day."""
from art.paint import mix
from art.shapes import common, grown, rounded, star
from events._festive import FOLDER, GOLD, firework, present, red_felt
from skin._felt import COLOURS, Widget
from skin.panels import ribbon

# the card, the strip with the day's number, the lip
DAYS = {'today': (['#FFFDF0', '#FFE9A0'], COLOURS['honey']), 'missed': (['#ffffff', '#EAF6FD'], COLOURS['sky']),
        'coming': (['#ffffff', '#FFF0D6'], ('#FFE9C8', '#F9D5A4', '#D39B62')), 'done': (['#E9F8D6', '#CDEFB0'], ('#BFEA96', '#A0DC78', '#6FB55A'))}


def build(out):
    for name, (paper, strip) in DAYS.items():
        day(paper, strip, glows=name == 'today').save(out, f'day_{name}', border=(60, 60, 60, 100), folder=FOLDER)
    present(190, ['#8FE0F6', '#35A7E0'], ['#FF9A78', '#F4603F']).save(out, 'week_gift', folder=FOLDER)
    national_board().save(out, 'national_board', folder=FOLDER)
    red_felt(1240, 344).save(out, 'national_strip', folder=FOLDER)
    ribbon('honey').save(out, 'ribbon_gold', border=(150, 0, 150, 0), folder=FOLDER)
    for name, thing in (('lantern', 'lantern'), ('snowman', '26c4'), ('calendar', '1f5d3')):
        piece = Widget(200, 200)
        piece.icon(thing, 100, 100, 192)
        piece.save(out, name, folder=FOLDER)


def day(paper, strip, glows):
    piece, face = Widget(320, 380), rounded(0, 0, 320, 380, 48)
    if glows:
        piece.shadow(grown(face, 10), 0, 4, 8, 1, colour='#FFE873')
    piece.shadow(face, -4, 12, 9, 0.28)
    piece.slab(face, 10, strip[2])
    piece.rimmed(face, paper, 6, '#ffffff', 0.95)
    piece.fill(common(rounded(0, 0, 320, 86, 0), rounded(6, 6, 308, 368, 42)), [mix(strip[0], '#ffffff', 0.2), mix(strip[0], strip[1], 0.6)])
    return piece


def national_board():
    piece = red_felt(1180, 1620)
    for x, y, size, colour in ((150, 200, 190, '#FFE27A'), (1030, 215, 170, '#FFD0C0'), (130, 1510, 130, '#FFE27A'), (1060, 1515, 120, '#FFE27A')):
        piece.stamp(firework(size, colour, 14), x, y, shade=0)
    for k in range(7):
        piece.clay(star(350 + k * 80, 1528, 26 if k == 3 else 19), GOLD, dark='#CF7412')
    return piece
