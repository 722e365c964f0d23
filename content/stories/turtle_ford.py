"""The rainforest: each fruit calls its own animal out of the leaves, and a tiger cub can't get across the river."""
from art.grounds import hill, meadow, sparkle, trees
from art.props import bush, crown
from art.shapes import blob, blurred, common, ellipse, line, minus, rounded, smooth
from stories._cast import WOOD
from stories._touches import drag_finger_to, lively
from stories._travel import boulder, extras, great_leaf
from story import *

FAR_BANK, NEAR_BANK = 1330, 2130
STONES, GAP, SLEEPER = ((1130, 1480), (1060, 2040)), (1100, 1770), (1600, 1790)
CUB, LANDING = (1150, 1310), (1030, 2330)
HIDEOUTS = {'monkey': (380, 620), 'parrot': (1060, 440), 'sloth': (1700, 760)}
JUNGLE = ('#7fd060', '#1f7a4c')
LIGHT = {'sun': (1850, 150), 'dusk_from': 0.8, 'dusk_to': 1.8}


def build(out):
    level = Puzzle('g4-43-01', '小老虎过河', compose(), light=LIGHT, card=(0, 300, 2048), above=canopy())
    lively(level, (560, 960, 'bat_fly', 'sparkles'), (1900, 1500, 'fish_jump', 'drop'))
    level.strip('current', level.layer(current))
    raft = level.thing('raft', level.layer(bamboo_raft, 390, 1860), idle='bob')
    panda = level.friend('panda', 390, 1830, shadow=False, inside=raft)
    rabbit, cat = level.friend('rabbit', 200, 2800), level.friend('cat', 1840, 2820)
    panda.on_tap(react(panda, 'talk'), say(panda, '不急，谁都有爱吃的水果'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '那个……有块石头在冒泡泡'))
    cat.on_tap(react(cat, 'wave'), say(cat, '树叶里有眼睛在看我们！'))
    frog = the_frog(level, cat)
    stone = level.thing('stone', level.layer(shell, *SLEEPER))
    melon, calling = the_fruit(level, stone, rabbit, cat, panda)
    level.solution(*frog, *calling, *the_ford(level, stone, melon, rabbit, cat, panda))
    level.save(out)


def the_frog(level, cat):
    x, y = 620, 2330
    frog = level.find('frog', level.icon('frog', x, y, 190), chip='frog', hint='大叶子下面，是谁在呱呱叫？', locked=True)
    leaf = level.thing('leaf', level.layer(great_leaf, x - 190, y - 20, 400, 14), pivot=(x - 190, y - 20))
    leaf.on_tap(sound('hit_bush'), fade_out(leaf), unlock(frog), hop(frog, (0, -120)))
    frog.when_found(react(cat, 'cheer'), say(cat, '找到你啦！'))
    return tap(leaf), tap(frog)


def the_fruit(level, stone, rabbit, cat, panda):
    tastes = {'monkey': ('banana', '树叶里垂着长尾巴，它爱吃什么？', '吱吱！我要弯弯的'),
              'parrot': ('cherries', '彩色羽毛的主人，爱吃小红果', '要红的！要红的！'),
              'sloth': ('grapes', '点点那双睡眼，问它想吃什么', '我……想……吃……')}
    melon = level.thing('melon', level.icon('watermelon', 1480, 2340, 220, 'lie'), hidden=True)
    held = level.thing('held', level.icon('watermelon', 1560, 990, 170, 'air'))
    held.on_tap(sound('branch'), shake(held), say(cat, '西瓜被谁抓着呢'))
    eyes, animals, fruits = {}, {}, {}
    declined = say(panda, '留给树上的朋友吧')
    refusals = {who: say((x, y - 90), '不对，我要这个', icon=tastes[who][0]) for who, (x, y) in HIDEOUTS.items()}
    gurgles = [sound('fill_bottle'), shake(stone), say((SLEEPER[0], SLEEPER[1] - 170), '咕嘟……', icon='watermelon')]
    stone.on_tap(gurgles)
    for who, (fruit, hint, words) in tastes.items():
        x, y = HIDEOUTS[who]
        eyes[who] = level.thing(f'{who}-eyes', level.layer(peeking, who, x, y))
        eyes[who].on_tap(sound('hit_bush'), shake(eyes[who]), say((x, y - 90), words, icon=fruit))
        animals[who] = level.find(who, level.icon(who, x, y + 180, 350, 'hang'), chip=who, hidden=True, hint=hint)
    for (who, (fruit, *_)), x in zip(tastes.items(), (700, 1020, 1340)):
        fruits[who] = level.thing(fruit, level.icon(fruit, x, 2660, 220))
        lets_go = [move(held, (-80, 1340), 0.6), wait(0.6), sound('amber_fall'), hide(held), show(melon)] if who == 'sloth' else []
        fruits[who].drop_on(eyes[who], sound('fox'), hide(fruits[who], eyes[who]), pop(animals[who]), puff(eyes[who], 'leaves', 220), lets_go)
        for other in sorted(tastes.keys() - {who}):
            fruits[who].drop_on(eyes[other], sound('sculpture_fail'), shake(eyes[other]), refusals[other])
        fruits[who].drop_on(panda, sound('bag'), declined)
        fruits[who].drop_on(stone, gurgles)
    animals['monkey'].when_found(react(cat, 'cheer'))
    animals['parrot'].when_found(react(rabbit, 'cheer'), say(rabbit, '比我的颜料还鲜艳'))
    animals['sloth'].when_found(react(panda, 'cheer'), say(panda, '它比我还不着急'))
    moves = [move for who in tastes for move in (drag_finger_to(fruits[who], eyes[who], *HIDEOUTS[who]), tap(animals[who]))]
    return melon, (tap(eyes['sloth']), drag(fruits['monkey'], eyes['parrot']), *moves)


def the_ford(level, stone, melon, rabbit, cat, panda):
    x, y = SLEEPER
    turtle = level.thing('turtle', level.layer(shell, x, y, awake=True), hidden=True)
    breath = level.thing('breath', level.icon('bubbles', x - 200, y - 40, 110, 'air'), idle='bob')
    wish = level.thing('wish', bubble(CUB[0] - 40, CUB[1] - 210, '过不去……'), idle='pulse')
    cub = level.thing('cub', level.icon('tiger', *CUB, 290))
    across = level.find('tiger', level.icon('tiger', *LANDING, 310), chip='tiger', hidden=True, hint='少一块垫脚石。冒泡的那块，好像饿了')
    bridged = level.flag()
    way = [CUB, (STONES[0][0], STONES[0][1] - 50), (GAP[0], GAP[1] - 90), (STONES[1][0], STONES[1][1] - 50), LANDING]
    leaps = [[sound('rock'), move(cub, (to[0] - at[0], to[1] - at[1]), 0.3), wait(0.45)] for at, to in zip(way, way[1:])]

    turtle.on_tap(sound('fish_jump'), say((GAP[0], GAP[1] - 170), '踩稳喽，小家伙'))
    melon.drop_on(panda, sound('bag'), react(panda, 'sigh'), say(panda, '好想吃……河里有谁更饿'))
    melon.drop_on(cub, sound('sculpture_fail'), say(cat, '它不饿，它想过河！'))
    melon.drop_on(stone, sound('fish_jump'), hide(melon, stone, breath, wish), show(turtle), react(cat, 'cheer'), say(cat, '咦？石头是只乌龟！'),
                  wait(0.6), move(turtle, (GAP[0] - x, GAP[1] - y), 1.1), wait(1.1), mark(bridged), hop(cub))
    cub.on_tap(check(bridged, [once(*leaps, hide(cub), pop(across), react(rabbit, 'cheer'), react(panda, 'cheer'))],
                     [sound('fox'), shake(cub), say(rabbit, '中间少了一块石头呀')]))
    across.when_found(react(cat, 'cheer'), react(rabbit, 'cheer'), say(rabbit, '你真勇敢'))
    return tap(stone), drag(melon, panda), drag(melon, stone), tap(cub), pause(2), tap(across)


# ---- what moves
def peeking(place, who, x, y):
    if who == 'monkey':
        tail = smooth([(x + 60, y + 60), (x + 90, y + 220), (x + 50, y + 330), (x - 30, y + 320), (x - 30, y + 250), (x + 10, y + 250)], closed=False)
        place.clay(line(tail, 38, taper=0.7), ['#c98048', '#8f4f2c'], depth=5, blur=5)
    elif who == 'parrot':
        for dx, colour in ((-50, '#35a7e0'), (50, '#ffc63a'), (0, '#f4503f')):
            place.clay(line(smooth([(x + dx * 0.3, y + 70), (x + dx, y + 250 - abs(dx) * 0.6)], closed=False), 30, taper=1.6), [colour, colour], depth=5, blur=5)
    else:
        place.clay(line(smooth([(x - 30, y + 40), (x - 90, y + 80), (x - 130, y + 100)], closed=False), 56), ['#c9a888', '#8a6a50'])
    place.fill(blurred(ellipse(x, y, 140, 90), 12), '#0c3028')
    for side in (-1, 1):
        eye = ellipse(x + side * 48, y, 36, 42)
        place.fill(eye, '#fffaf0')
        place.fill(ellipse(x + side * 44, y + 12, 18, 21), '#2a2038')
        if who == 'sloth':
            place.fill(common(eye, rounded(x - 100, y - 50, 200, 54, 0)), '#b8977a')
    for side, degrees in ((-1, 20), (1, 160)):
        great_leaf(place, x + side * 190, y + 110, 190, degrees)


def rings(place, x, y, radius):
    place.fill(minus(ellipse(x, y - 14, radius, radius * 0.3), ellipse(x, y - 16, radius - 14, radius * 0.3 - 9)), '#ffffff', 0.55)


def shell(place, x, y, awake=False):
    """Asleep, a turtle looks much like the stepping stones."""
    rings(place, x, y, 200)
    if awake:
        skin = ['#b8e880', '#5aa850']
        for dx in (-100, 110):
            place.clay(ellipse(x + dx, y - 4, 56, 28), skin)
        place.clay(line(smooth([(x - 120, y - 40), (x - 196, y - 100)], closed=False), 70, taper=1.45), skin)
        place.fill(ellipse(x - 210, y - 116, 11, 13), '#2a2038')
        place.fill(line([(x - 238, y - 84), (x - 216, y - 76), (x - 196, y - 82)], 6), '#2a5a38')
    dome = blob([(x - 156, y - 24), (x - 110, y - 120), (x, y - 156), (x + 110, y - 120), (x + 156, y - 24), (x, y)])
    place.clay(dome, ['#a8cc78', '#4f8a50'] if awake else ['#c4ccb4', '#748470'])
    plate = [(x - 56, y - 80), (x - 30, y - 122), (x + 30, y - 122), (x + 56, y - 80), (x + 30, y - 38), (x - 30, y - 38)]
    for seam in ([*plate, plate[0]], *([(px, py), (x + (px - x) * 3, y - 80 + (py - y + 80) * 3)] for px, py in plate)):
        place.fill(common(dome, line(seam, 7)), '#3f5a44', 0.45)


def bamboo_raft(place, x, y):
    rings(place, x, y + 60, 370)
    for row in range(5):
        place.clay(rounded(x - 270 - row * 10, y - 110 + row * 34, 540 + row * 20, 44, 22), ['#f0dc8c', '#b8963f'], depth=6, blur=5)
    for side in (-1, 1):
        place.clay(line([(x + side * 200, y - 108), (x + side * 236, y + 66)], 16), WOOD, depth=3, blur=3)


def current(place):
    for k in range(16):
        x, y = 120 + k * 120, FAR_BANK + 110 + k * 277 % 620
        place.fill(ellipse(x, y, 70 + k % 3 * 20, 6), '#ffffff', 0.5)
    for name, x, y in (('leaf', 300, 1630), ('blossom', 980, 1900), ('leaf', 1640, 1610)):
        place.put(name, x, y, 70, 'float', now=True)


# ---- the place
def canopy():
    above = canvas(seed=3)
    above.backdrop(['#1a6a48', '#2a8450'])
    crown(above, rounded(-60, -60, 2168, 1200, 0), JUNGLE, lobes=90, radius=(120, 200), leaves=400)
    above.fill(blurred(rounded(-200, 1130, 2448, 300, 0), 40), '#2a8450')
    return above.image.crop((0, 0, WIDTH, 1200))


def compose():
    forest = canvas(seed=43)
    forest.backdrop(['#2a8450', '#8fd8a8', '#e6f8c8'], bottom=1300)
    trees(forest, hill(forest, 1130, 24, 1, 0.005, ['#9fdca6', '#7cc47c']), 0, 2048, 9, 380, 0.45, kinds=('palm',))
    hill(forest, 1210, 12, 2, 0.004, ['#9ad864', '#58ad44'])
    river(forest)
    for x, lean in ((270, 90), (800, 200), (1830, -100)):
        trunk = line(smooth([(x, 1250), (x + lean * 0.2, 900), (x + lean, 450)], closed=False), 130, taper=0.6)
        forest.shadow(ellipse(x - 40, 1300, 130, 20), 0, 0, 9, 0.4)
        forest.clay(trunk, WOOD, depth=16, blur=14)
    crown(forest, blob([(-100, 130), (1000, 130), (2150, 130), (2150, 820), (1700, 900), (1380, 620), (1000, 560), (680, 600), (380, 740), (-100, 720)]),
          JUNGLE, lobes=80, radius=(90, 150), leaves=700)
    for x, top, low in ((110, 700, 1080), (700, 620, 900), (1380, 660, 1020)):
        forest.fill(line(smooth([(x, top), (x + 24, (top + low) / 2), (x - 6, low)], closed=False), 12), '#2f7a44')
        for k, y in enumerate(range(top + 80, low + 20, 70)):
            great_leaf(forest, x + 12, y, 90, -30 if k % 2 else -150)
    for x, width, colour in ((120, 420, '#ff8fb0'), (690, 340, '#ffd23f'), (1560, 320, '#ffffff'), (1930, 400, '#ff7a63')):
        bush(forest, x, FAR_BANK, width, colours=JUNGLE, fruit=colour)
    for x, y in STONES:
        rings(forest, x, y, 180)
        boulder(forest, x, y, 270, ('#d4d0c4', '#84847c'))
    for x, y, angles in ((-20, 2330, (10, 45, 75)), (2070, 2330, (110, 140, 172))):
        for degrees in angles:
            great_leaf(forest, x, y, 330, degrees)
    great_leaf(forest, 440, 2650, 1150, 0, ('#c8f08a', '#6cb854'))
    extras(forest, ('hibiscus', 90, 330, 150, 'air'), ('hibiscus', 1450, 300, 140, 'air'), ('hibiscus', 720, 260, 120, 'air'),
           ('butterfly', 560, 1010, 110, 'air'), ('lotus', 1900, 1570, 150, 'float'), ('lotus', 1560, 2040, 130, 'float'),
           ('mushroom', 470, 2820, 120), ('snail', 1540, 2820, 110))
    return forest


def river(forest):
    stream = rounded(-10, FAR_BANK, 2068, NEAR_BANK - FAR_BANK + 60, 0)
    hill(forest, FAR_BANK - 6, 10, 0, 0.008, ['#e5c88c', '#e5c88c'])
    hill(forest, FAR_BANK + 20, 10, 0, 0.008, [(0, '#9ceadc'), (0.2, '#4cc4cc'), (0.5, '#2496b8'), (1, '#2496b8')])
    sparkle(forest, stream, 70)
    hill(forest, NEAR_BANK - 26, 14, 2, 0.006, ['#f0d8a0', '#f0d8a0'])
    hill(forest, NEAR_BANK, 14, 2, 0.006, ['#8fd060', '#3a9448'])
    meadow(forest, NEAR_BANK + 10, blades=700, flowers=60)
