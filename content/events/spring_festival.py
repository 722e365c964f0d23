"""The Spring Festival: the draw with its prizes and fireworks, the knot, the door, and the house's red dress."""
import json
import random

from art import icons, paint
from art.shapes import ellipse, line, minus, moved, polygon, rounded, union
from events._festive import (DEEP_RED, FOLDER, GOLD, RED, around, blank, couplet, figure, firework, fortune, lucky_cloud, present, put,
                             red_felt, starry, woven)
from skin._felt import Widget

ALWAYS = ['coin_88', 'magnifier_2', 'coupon_3', 'cake_1']
ONCE = ['room1-window-window4_1', 'role1-clothes-festive', 'role2-clothes-festive', 'role3-clothes-festive']
SPARKS = {'gold': '#FFC83A', 'rose': '#FF5F8A', 'sky': '#4FD0FF', 'mint': '#6FF0A0'}
WOOD = ['#E8483C', '#B01F2A']


def build(out):
    prizes = [{'id': str(number), 'present': gift, 'type': 2 if gift in ONCE else 1} for number, gift in enumerate(ALWAYS + ONCE, 1)]
    out.write(f'builtin/{FOLDER}/NewYearPresent.json', json.dumps(prizes))
    fireworks(out)
    night = starry(720, 1280, ['#0E0830', '#241660', (0.85, '#5A2A8E'), '#B84878'], 130)
    for name, picture in (('spring_night', night), ('spring_town', town())):
        out.sprite(f'{FOLDER}/{name}', picture, scale=0.5)
    pieces = {'spring_board': board(), 'knot': knot(), 'door_frame': door_frame(), 'door_left': door_leaf(1), 'door_right': door_leaf(-1),
              'red_present': present(260, RED, GOLD), 'red_present_open': present(260, RED, GOLD, is_open=True),
              'spring_house': house_dress(), 'spring_carpet': carpet()}
    for name, piece in pieces.items():
        piece.save(out, name, folder=FOLDER)
    for name, picture in (('lucky_cloud', lucky_cloud(360)), ('fortune', fortune(240)), ('ox', icons.icon('ox', 420)), ('red_cloth', woven(960, 1700))):
        out.sprite(f'{FOLDER}/{name}', picture)
    for name, width in (('spring_eaves_wide', 1920), ('spring_eaves', 1440)):
        out.sprite(f'{FOLDER}/{name}', eaves(width))


def roofs(image, foot, colour, seed, size):
    """A row of houses with turned-up eaves and lit windows."""
    chance, x = random.Random(seed), -30
    while x < image.width:
        width, height = size * chance.uniform(1.1, 1.6), size * chance.uniform(0.6, 1.05)
        top = foot - height
        paint.fill(image, rounded(x, top, width, image.height - top, 0), colour)
        paint.fill(image, polygon([(x - 24, top - 16), (x - 4, top + 6), (x + width + 4, top + 6), (x + width + 24, top - 16), (x + width - 6, top - 12),
                                   (x + width * 0.78, top - size * 0.36), (x + width * 0.22, top - size * 0.36), (x + 6, top - 12)]),
                   paint.mix(colour, '#120A30', 0.35))
        for share in (0.28, 0.72):
            paint.fill(image, rounded(x + width * share - 12, top + 22, 24, 30, 7), ['#FFE9A0', '#FFB04A'])
        x += width + 26


def town():
    """What stands at the night's lower edge, as wide as a tablet."""
    picture = blank(960, 260)
    roofs(picture, 170, '#4A2678', 3, 80)
    roofs(picture, 260, '#2A1450', 5, 105)
    return picture


def board():
    """A window on the night, between two couplets; the fireworks stand ready below it."""
    piece = red_felt(1180, 1640, seed=4)
    view = starry(800, 860, ['#241660', '#5A2A8E', '#D8587A'], 70)
    for x, y, size, colour in ((220, 230, 360, 'gold'), (590, 190, 270, 'sky'), (540, 440, 250, 'rose'), (130, 490, 150, 'mint')):
        put(view, firework(size, SPARKS[colour]), x, y)
    roofs(view, 740, '#6A3488', 2, 90)
    roofs(view, 860, '#40206A', 7, 120)
    window = rounded(190, 190, 800, 860, 150, margin=0)
    piece.shadow(window, -4, 14, 14, 0.5)
    piece.clay(rounded(174, 174, 832, 892, 166), GOLD, depth=6, blur=5)
    piece.fill(window, view)
    piece.fill(minus(window, moved(window, -4, 10)), '#120A30', 0.4)
    for x, words in ((112, '年年有好运'), (1068, '岁岁都平安')):
        piece.stamp(couplet(words, 104), x, 720)
    for x, width in ((250, 300), (930, 300), (590, 380)):
        piece.stamp(lucky_cloud(width), x, 1050)
    for thing, x, y, size, turn in (('1f9e8', 420, 930, 220, 8), ('orange', 780, 985, 130, 0), ('red_packet', 610, 915, 250, -8)):
        piece.icon(thing, x, y, size, turn)
    return piece


def fireworks(out):
    """Four displays, "animation" and "animation2" to "animation4": rockets rise and burst, the last one largest."""
    rocket = blank(40, 240)
    paint.fill(rocket, line([(20, 20), (20, 232)], 16, taper=0.1), ['#FFFBE6', '#FF9A3A'])
    shots = 7
    text = [f'bone {part}{k} parent=-' for k in range(shots) for part in ('rocket', 'burst')]
    text += [f'slot {part}{k} bone={part}{k} picture=-' for k in range(shots) for part in ('rocket', 'burst')]
    for number, name in enumerate(('animation', 'animation2', 'animation3', 'animation4')):
        chance = random.Random(number)
        text.append(f'animation {name} seconds=2.3')
        for k in range(shots):
            last = k == shots - 1
            x, y = (0, 260) if last else (chance.uniform(180, 440) * (-1) ** (k + number), -250 + 190 * ((k * 5 + number) % 6))
            start, size = 0.01 + k * 0.16, 1.8 if last else chance.uniform(0.75, 1.1)
            burst, colour = start + 0.4, 'gold' if last else list(SPARKS)[(k + number) % 4]
            text += [f'  picture rocket{k} 0:- {start:.2f}:rocket {burst:.2f}:-',
                     f'  move rocket{k} {start:.2f}:{x * 0.6:.0f},-1300 {burst:.2f}:{x:.0f},{y - 100}',
                     f'  picture burst{k} 0:- {burst:.2f}:{colour}',
                     f'  move burst{k} {burst:.2f}:{x:.0f},{y} {burst + 0.9:.2f}:{x:.0f},{y - 50}',
                     f'  scale burst{k} {burst:.2f}:0.1,0.1~ {burst + 0.16:.2f}:{size * 0.8:.2f},{size * 0.8:.2f}~ {burst + 0.9:.2f}:{size:.2f},{size:.2f}',
                     f'  colour burst{k} {burst + 0.5:.2f}:#ffffffff {burst + 0.9:.2f}:#ffffff00']
    figure(out, 'fireworks', {'rocket': rocket, **{name: firework(720, colour, 26) for name, colour in SPARKS.items()}}, text)


def knot():
    piece, x, y = Widget(200, 330), 100, 100
    for k in range(-3, 4):
        piece.clay(line([(x + k * 3, 226), (x + k * 9, 322)], 10), RED)
    piece.clay(line([(x, 170), (x, 220)], 10), RED)
    piece.clay(rounded(x - 19, 206, 38, 30, 10), GOLD)
    for reach, count, turn, radius in ((74, 4, 0, 24), (58, 4, 45, 20)):
        for place in around(x, y, reach, count, turn):
            loop = minus(ellipse(*place, radius), ellipse(*place, radius - 12))
            piece.shadow(loop, -2, 5, 4, 0.35)
            piece.clay(loop, RED, depth=3, blur=3)
    piece.stamp(fortune(150), x, y)
    return piece


def eaves(width):
    """Golden tiles for the upper and lower edge of the red panel."""
    picture = blank(width, 150)
    for top, shift, colours in ((40, 0, ['#F2A52E', '#CF7412']), (-10, 60, GOLD)):
        for x in range(-shift, width, 120):
            tile = union(rounded(x, -40, 120, top + 80, 0), ellipse(x + 60, top + 40, 60, 52))
            paint.shadow(picture, tile, -3, 8, 5, DEEP_RED, 0.4)
            paint.clay(picture, tile, colours, dark='#B9601A', depth=8, blur=8)
    return picture


def door_frame():
    """Around two leaves of 130 by 400, which stand on its lower edge."""
    piece = Widget(460, 540)
    frame = rounded(76, 116, 308, 424, 14)
    piece.shadow(frame, -8, 12, 12, 0.4)
    piece.clay(frame, GOLD)
    piece.fill(rounded(100, 140, 260, 400, 4), ['#5A1420', '#8E2A24'])
    roof = polygon([(0, 70), (40, 128), (420, 128), (460, 70), (400, 84), (350, 16), (110, 16), (60, 84)])
    piece.shadow(roof, -4, 12, 9, 0.4)
    piece.clay(roof, ['#4FC0A8', '#1F7A78'])
    for x in range(70, 400, 40):
        piece.clay(ellipse(x, 124, 17), GOLD)
    for x, words in ((38, '开门迎春'), (422, '抬头见喜')):
        piece.stamp(couplet(words, 70), x, 330)
    return piece


def door_leaf(side):
    piece = Widget(130, 400)
    piece.clay(rounded(0, 0, 130, 400, 6), WOOD, depth=8, blur=8)
    for x in (30, 65, 100):
        for y in (40, 90, 140, 290, 340):
            piece.clay(ellipse(x, y, 9), GOLD)
    x = 65 + side * 30
    piece.clay(minus(ellipse(x, 226, 22), ellipse(x, 226, 14)), GOLD, depth=3, blur=2)
    piece.clay(ellipse(x, 204, 14), GOLD)
    return piece


def house_dress():
    """Lanterns under the eaves of the two lower floors and couplets on their walls, from 2560 down to 900 on the map."""
    piece = Widget(1440, 1660)
    for top, verses in ((110, ('春风送暖', '喜气盈门')), (900, ('五福临门', '万事如意'))):
        for left in (120, 720):
            cord = [(left + 600 * k / 20, top + 46 * (1 - (k / 10 - 1) ** 2)) for k in range(21)]
            piece.fill(line(cord, 5), '#FFD66B')
            for x, y in cord[2::4]:
                piece.icon('lantern', x, y + 40, 88)
        for x, words in zip((92, 1348), verses):
            piece.stamp(couplet(words, 104), x, top + 440)
            piece.stamp(fortune(170), x, top + 120)
    return piece


def carpet():
    """Down the garden path."""
    piece = Widget(230, 1500)
    rug = rounded(0, 0, 230, 1500, 30)
    piece.shadow(rug, -5, 8, 7, 0.35, colour='#12463A')
    piece.fill(rug, GOLD)
    piece.fill(rounded(14, 14, 202, 1472, 20), RED)
    piece.stitches(30, 12, colour='#FFD66B', shine=0)
    for y in range(130, 1500, 250):
        piece.stamp(lucky_cloud(120), 115, y, shade=0)
    return piece
