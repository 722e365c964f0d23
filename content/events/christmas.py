"""Christmas: the night behind its window, the tree, its presents, and what they hold."""
import json
import math
import random

from art import icons, paint
from art.paint import mix
from art.shapes import blob, common, ellipse, line, minus, moved, polygon, smooth, star, union
from events._festive import FOLDER, GOLD, RED, blank, box, figure, lid, present, put, starry
from skeletons._headwear import woolly_hat
from skin._felt import Widget
from skin.symbols import ICONS

SNOW = ['#ffffff', '#D3E1FA']
FIR = ['#5FCB7A', '#1F8A58']
CREAM = ['#FFFDF4', '#F0D9B0']
PAPERS = [(RED, GOLD), (['#8FE0F6', '#3590E0'], CREAM), (['#FFE27A', '#F5A524'], RED), (['#CBA9FA', '#8A5FE0'], GOLD),
          (['#FFB4D2', '#F0609A'], CREAM), (CREAM, RED)]

# In hanging order: a snowman each for the first six, a video for the others.
FOR_SNOWMEN = ['role1-hat-winter_1', 'coin_200', 'role2-hat-winter_1', 'coupon_5', 'role3-hat-winter_1', 'magnifier_3']
FOR_VIDEOS = ['coin_100', 'scan_2', 'coupon_2']
PRIZE_ICONS = {'coin': ICONS['coin'], 'coupon': ICONS['ticket'], 'magnifier': ICONS['bulb'], 'scan': ICONS['scan']}
HATS = {'role1-hat-winter': ['#FF8468', '#E2473C'], 'role2-hat-winter': ['#86DCF6', '#35A7E0'], 'role3-hat-winter': ['#FFDB5E', '#F09A25']}

# Pictures of pictures/find_one.py: an odd one out, then a shadow, by turns.
LEVELS = ['企鹅排排站', '小鹿的影子', '雪人大集合', '松鼠的影子', '海豹看哪边', '天鹅的影子']


def build(out):
    out.sprite(f'{FOLDER}/winter_night', night(), scale=0.5)
    tree().save(out, 'tree', folder=FOLDER)
    garland().save(out, 'garland', folder=FOLDER)
    for number, (paper, band) in enumerate(PAPERS, 1):
        present(200, paper, band).save(out, f'present_{number}', folder=FOLDER)
    opening_box(out)
    announcement(out)
    snow_cap().save(out, 'snow_cap', folder=FOLDER)
    presents(out)
    out.write(f'builtin/{FOLDER}/ChrismasLevel.json', json.dumps([
        {'name': f'g1-08-{number:03}', 'type': 0, 'LevelShowName': title, 'sequence': number, 'gametype': 3 - number % 2, 'snowManCount': 1}
        for number, title in enumerate(LEVELS, 1)]))


def presents(out):
    records = [{'id': str(number), 'present': gift, 'type': 1 if number <= len(FOR_SNOWMEN) else 2}
               for number, gift in enumerate(FOR_SNOWMEN + FOR_VIDEOS, 1)]
    out.write(f'builtin/{FOLDER}/ChrismasPresentData.json', json.dumps(records))
    counts = {}
    for name, count in (gift.split('_') for gift in sorted(FOR_SNOWMEN + FOR_VIDEOS, key=lambda gift: gift[:4] != 'role')):
        counts[name] = counts.get(name, 0) + int(count)
    out.write(f'builtin/{FOLDER}/ChrismasRewardView.json', json.dumps([{'name': name, 'type': 0, 'count': count} for name, count in counts.items()]))
    for name in counts:
        out.served(f'UI/Chrismas/{name}.png', icons.icon(PRIZE_ICONS[name], 170) if name in PRIZE_ICONS else hat(name))


def hat(name):
    picture = icons.trimmed(woolly_hat(0, 280, CREAM, HATS[name])().image)
    picture.thumbnail((170, 170), paint.Image.LANCZOS)
    return picture


def night(width=720, height=1280):
    sky, chance = starry(width, height, ['#182566', '#34509F', (0.72, '#8A9FE0'), '#E9C9DA'], 170), random.Random(5)
    paint.glow(sky, 174, 450, 70, 50, '#FFF3C8', 0.4)
    put(sky, icons.icon('crescent', 100), 174, 450)
    for top, phase, colours, size in ((900, 0.5, ['#B9C8F2', '#9DB2E8'], 70), (1000, 2.6, ['#E4ECFF', '#B4C6F0'], 110), (1100, 4.4, SNOW, 0)):
        def ridge(x):
            return top + 26 * math.sin(phase + x / 130)
        paint.fill(sky, polygon([(x, ridge(x)) for x in range(-10, width + 20, 10)] + [(width + 10, height), (-10, height)]), colours)
        for x in range(10, width, 64) if size else ():
            thing = 'house' if size == 70 and x % 3 == 0 else 'fir'
            picture = paint.tinted(icons.icon(thing, size * chance.uniform(0.7, 1.1)), '#6F88D0', 0.6 if size == 70 else 0.42)
            put(sky, picture, x + chance.uniform(-14, 14), ridge(x) - picture.height * 0.35)
    return sky


def bough(x, top, bottom, half, lobes):
    """One tier of the tree: a bell with a wavy hem."""
    sides = [[(x + side * half * share, top + (bottom - top) * down) for share, down in ((0.05, 0), (0.3, 0.36), (0.62, 0.68), (0.96, 0.9))]
             for side in (-1, 1)]
    left, right = (smooth(side, closed=False) for side in sides)
    hem = [(x + half * share, bottom - half * 0.13 * share ** 2 - 44) for share in (-0.86 + 1.72 * k / (lobes - 1) for k in range(lobes))]
    return union(polygon(left + hem + right[::-1]), *(ellipse(*place, half / lobes * 1.15, 52) for place in hem))


def tree():
    piece, middle, chance = Widget(1200, 1560), 600, random.Random(2)
    piece.shadow(ellipse(middle - 40, 1510, 520, 50), 0, 0, 22, 0.4, colour='#3A4A9A')
    piece.clay(blob([(520, 1300), (680, 1300), (700, 1500), (600, 1524), (500, 1500)]), ['#B9764A', '#7C4630'])
    for top, bottom, half, lobes in ((760, 1390, 590, 8), (540, 1090, 480, 7), (330, 790, 360, 5), (130, 490, 235, 4)):
        tier = bough(middle, top, bottom, half, lobes)
        piece.shadow(tier, -10, 26, 16, 0.45, colour='#0A3A3A')
        piece.clay(tier, FIR, dark='#0A3A5A', depth=30, blur=26)
        piece.clay(snow_on(tier), SNOW, dark='#5A7AC0', depth=6, blur=6)
        swag = smooth([(middle - half * 0.56, bottom - 200), (middle - half * 0.1, bottom - 112), (middle + half * 0.7, bottom - 150)], 18, closed=False)
        piece.fill(line(swag, 5), '#FFE9A8')
        for k, place in enumerate(swag[::max(3, round(1900 / half))]):
            colour = ('#FFE27A', '#FF8A78', '#9FE4FF', '#FFC2EC')[k % 4]
            piece.shadow(ellipse(*place, 22), 0, 0, 10, 0.7, colour=colour)
            piece.clay(ellipse(*place, 14), [mix(colour, '#ffffff', 0.7), colour], dim=0.1)
        for _ in range(lobes * 3):
            spark = star(middle + chance.uniform(-half, half), chance.uniform(top, bottom - 90), chance.uniform(6, 11))
            piece.fill(common(spark, tier), '#E8FFD8', 0.55)
    piece.shadow(ellipse(middle, 110, 100), 0, 0, 36, 0.75, colour='#FFF0A0')
    piece.icon('star', middle, 110, 210)
    return piece


def snow_on(tier):
    return minus(tier, moved(tier, 0, -24))


def snow_cap():
    """On the upper edge of a level's card."""
    piece, chance = Widget(1260, 70), random.Random(4)
    snow = union(*(ellipse(x, 24 + chance.uniform(-3, 9), chance.uniform(44, 60), chance.uniform(20, 30)) for x in range(50, 1230, 58)))
    piece.shadow(snow, -3, 8, 6, 0.3, colour='#3A4A9A')
    piece.clay(snow, SNOW, dark='#5A7AC0', depth=7, blur=7)
    return piece


def garland():
    """Fir twigs and baubles for the top of the screen; it goes on without a seam."""
    piece, chance = Widget(1440, 150), random.Random(8)
    def sag(x):
        return 30 + 50 * abs(math.sin(math.pi * x / 480))
    for shade in (0.45, 0.2, 0):
        for x in range(-40, 1480, 9):
            angle = chance.uniform(0, 2 * math.pi)
            tip = (x + 52 * math.cos(angle), sag(x) + 46 * math.sin(angle))
            piece.fill(line([(x, sag(x)), tip], 17, taper=0.35), mix(chance.choice(FIR), '#0A3A4A', shade))
    for k, x in enumerate(range(80, 1440, 160)):
        ball = ellipse(x, sag(x) + 30, 27)
        piece.shadow(ball, -3, 6, 5, 0.4)
        piece.clay(ball, (RED, GOLD, SNOW)[k % 3])
    return piece


def opening_box(out):
    """"animation": the present wobbles, and its lid flies off."""
    body, top, light = Widget(400, 290), Widget(460, 100), blank(700, 700)
    box(body, 0, 0, 400, 290, RED, GOLD)
    lid(top, 0, 0, 460, RED, GOLD)
    paint.glow(light, 350, 350, 170, 70, '#FFF3B0', 1)
    figure(out, 'present_box', {'light': light, 'body': body.image, 'lid': top.image}, [
        'bone box parent=- y=-200', 'bone light parent=box y=300', 'bone lid parent=box y=310',
        'slot light bone=light picture=light', 'slot body bone=box picture=body y=145', 'slot lid bone=lid picture=lid',
        'animation animation seconds=1.4',
        '  scale box 0:0.2,0.2 0.2:1.1,1.1 0.3:1,1 0.7:1,1 0.8:1.14,0.84 0.92:0.95,1.1 1.05:1,1',
        '  rotate box 0:0 0.3:0 0.38:8 0.46:-8 0.54:7 0.62:-6 0.7:0',
        '  move lid 0:0,0 0.8:0,0 1.15:170,420 1.4:230,470', '  rotate lid 0:0 0.8:0 1.4:-38',
        '  scale light 0:0,0 0.8:0,0 1.1:1.6,1.6 1.4:2.2,2.2'])


def announcement(out):
    """"chuxian": the tree and its guests spring up one after the other. "xunhuan": they sway."""
    guests = [('tree', icons.icon('christmas_tree', 640), 0, -260), ('snowman', icons.icon('26c4', 380), -330, -330),
              ('deer', icons.icon('deer', 360), 340, -330), ('gift', icons.icon('gift', 200), 90, -370)]
    text = [f'bone {name} parent=- x={x} y={y}' for name, _, x, y in guests]
    text += [f'slot {name} bone={name} picture={name} y={picture.height // 2}' for name, picture, _, _ in guests]
    text.append('animation chuxian seconds=1')
    text += [f'  scale {name} 0:0,0 {0.01 + k * 0.15:.2f}:0,0 {0.3 + k * 0.15:.2f}:1.1,1.15 {0.45 + k * 0.15:.2f}:1,1' for k, (name, *_) in enumerate(guests)]
    text.append('animation xunhuan seconds=2.4')
    text += [f'  rotate {name} 0:0 0.6:{swing} 1.8:{-swing} 2.4:0' for (name, *_), swing in zip(guests, (1, -4, 3, -5))]
    figure(out, 'christmas_guests', {name: picture for name, picture, _, _ in guests}, text)
