"""The chestnut tree: the ladder is too short, the rabbit too light, and the panda moves only for bamboo."""
from art.grounds import clouds, hill, meadow, sky, trees
from art.props import bush, crate, crown, fence
from art.shapes import blob, blurred, ellipse, line, minus, smooth, star
from pictures.farm import hay_bale, windmill
from stories._above import more_sky
from stories._cast import WOOD
from stories._street import chestnut_heap, scenery
from stories._touches import drag_finger_to, lively, tap_middle
from story import *

LOG, BASKET, BOUGH = (900, 2450), (900, 1980), 1130
BURRS = (760, 720), (1000, 560), (1120, 800), (880, 900), (620, 380), (230, 560)
NO_PLANK, EMPTY, MANNED, FLOWN = range(4)  # the seesaw


def build(out):
    level = Puzzle('g4-02-03', '高高的栗子树', compose(), light={'sun': (1850, 200), 'warmth': 0.2, 'dusk_from': 0.9, 'dusk_to': 1.8},
                   card=(0, 330, 2048), above=high_sky())
    lively(level, (1340, 980, 'rotate_light', '1f4a8'), (1820, 260, 'light', 'sparkles'))
    apple = the_apple(level)  # the trees lie behind all else
    level.solution(*the_gloves(level), *the_egg(level), *apple, *the_seesaw(level))
    level.chips(*dict.fromkeys(move.thing for move in level.moves if move.thing in level.finds))
    level.save(out)


def the_gloves(level):
    gloves = level.find('gloves', level.icon('gloves', 270, 1880, 190, turn=-40), chip='gloves', locked=True, hint='草垛后面露出了什么？')
    hay = level.thing('hay', level.layer(hay_bale, 150, 2040, 280))
    peeping = level.spot('peeping', 270, 1790, 270)
    shaken = [sound('hit_bush'), shake(hay), once(hide(peeping), move(gloves, (130, -100), 0.3), unlock(gloves))]
    hay.on_tap(shaken)
    peeping.on_tap(shaken)
    gloves.when_found(say((300, 1600), '栗子壳扎手，戴上它！'))
    return tap(hay), tap(gloves)


def the_egg(level):
    x, y = 960, 1570
    egg = level.find('egg', level.icon('egg', x, y - 50, 140), chip='egg', hidden=True, hint='窝里那位饿了，才肯挪地方')
    hen = level.thing('hen', level.icon('cockerel', x, y - 30, 270))
    wish = level.thing('hen-wish', bubble(x + 60, y - 290, icon='corn'), idle='pulse')
    corn = level.thing('corn', level.icon('corn', 1830, 2700, 220))
    hen.on_tap(sound('fox'), shake(hen), say((x, y - 300), '咯咯，别挤别挤！'))
    corn.drop_on(hen, sound('put_in_hole'), hide(corn, wish), move(hen, (-270, 70), 0.5), wait(0.4), pop(egg))
    return tap(hen), drag(corn, hen), tap_middle(egg)


def the_apple(level):
    big_tree, small_tree = level.spot('big-tree', 560, 900, 1000, 1100), level.spot('small-tree', 1740, 1180, 520, 640)
    apple = level.find('apple', level.icon('apple', 1780, 1130, 170, 'hang'), chip='apple', locked=True, hint='梯子太短？矮一点的树够得着')
    ladder = level.thing('ladder', level.icon('ladder', 1400, 1940, 440, 'stand', turn=-8))
    leaning = level.thing('leaning', level.icon('ladder', 1640, 1560, 440, turn=-10), hidden=True)
    big_tree.on_tap(sound('knock_tree'), puff((700, 900), 'leaves', 220), say((600, 1400), '好高呀，怎么才能上去？'))
    small_tree.on_tap(sound('branch'), shake(apple), puff((1740, 1000), 'leaves', 160))
    ladder.drop_on(big_tree, sound('hit_rock'), say((600, 1400), '还差一大截呢！除非会飞'))
    ladder.drop_on(small_tree, sound('branch'), hide(ladder), pop(leaning), unlock(apple), move(apple, (90, 400), 0.5), puff(apple))
    return drag(ladder, big_tree), drag(ladder, small_tree), tap(apple)


def the_seesaw(level):
    x, y = LOG
    stage = level.counter(FLOWN)
    burrs = [level.thing(f'burr-{k}', level.layer(burr, *at)) for k, at in enumerate(BURRS)]
    stuck = level.thing('stuck-kite', level.icon('kite', 1230, 560, 260, 'hang'))
    empty = level.thing('empty-basket', level.layer(basket, *BASKET))
    full = level.find('chestnuts', level.layer(basket, *BASKET, True), hidden=True, hint='谁最重？把他爱吃的放到翘起的那头')
    log = level.spot('log', x, y - 90, 400, 270)
    seesaw = level.thing('seesaw', level.layer(plank, x, y - 170, -120), states={'down': level.layer(plank, x, y - 170, 120)}, hidden=True)
    loose = level.thing('plank', level.layer(plank, 800, 2690, 16, 330))
    kite = level.find('kite', level.icon('kite', 760, 2790, 260, 'lie'), chip='kite', hidden=True, hint='木板加圆木能玩什么？请橘子站上去')
    cat, rabbit = level.friend('cat', 220, 2830, shadow=False), level.friend('rabbit', 1400, 2820, shadow=False)
    panda = level.friend('panda', 1800, 2400, 'rest', shadow=False)
    wish = level.thing('panda-wish', bubble(1800, 1790, icon='bamboo'), hidden=True, idle='pulse')
    bamboo = level.thing('bamboo', level.icon('bamboo', 1340, 1470, 290, 'stand'))
    on_plank = (480, 1760)

    stuck.on_tap(sound('branch'), shake(stuck))
    empty.on_tap(sound('bag'), shake(empty), say(empty, icon='chestnut'))
    log.on_tap(sound('knock_tree'), when(stage, {NO_PLANK: say(rabbit, '那个……搭上点什么，就能翘起来')}))
    loose.drop_on(log, sound('road_sign'), hide(loose), show(seesaw), set_to(stage, EMPTY), puff(log), say(cat, '跷跷板！点我，我先上！'))
    cat.on_tap(sound('hand'), when(stage, {
        NO_PLANK: [react(cat, 'talk'), say(cat, '要是能飞上树就好啦！')],
        EMPTY: [set_to(stage, MANNED), move(cat, (260, -440), 0.4), react(cat, 'cheer'), say(on_plank, '站好啦！谁来跳那头？')],
        MANNED: say(on_plank, '快跳呀，越重越好！'), FLOWN: say((480, 480), '咦？我怎么下去呀？')}), wait(0.5))
    rabbit.on_tap(when(stage, {MANNED: [sound('slingshot'), hop(rabbit, (-60, -680), 0.9), wait(0.45), shake(seesaw), wait(0.5),
                                        react(rabbit, 'dejected'), say(rabbit, '那个……我好像太轻了'), show(wish)]},
                       otherwise=[react(rabbit, 'wave')]), wait(1))
    panda.on_tap(sound('hand'), when(stage, {FLOWN: say((1320, 1740), '不急，先吃一口')},
                                     otherwise=[react(panda, 'sigh'), say(panda, '不急……没有竹子，我不动', 'bamboo')]))
    rain = [[move(nut, (BASKET[0] - at[0], BASKET[1] - 150 - at[1]), 0.5), sound('amber_fall'), aside(wait(0.5), hide(nut)), wait(0.15)]
            for nut, at in zip(burrs, BURRS)]
    launch = [set_to(stage, FLOWN), hide(bamboo, wish), move(rabbit, (-1150, 0), 0.6), react(panda, 'cheer'),
              move(panda, (-300, -520), 0.35), wait(0.4),
              move(panda, (-180, 510), 0.25), wait(0.25), sound('cork_gun'), picture(seesaw, 'down'),
              move(cat, (0, BOUGH - 2390), 0.45), wait(0.5), react(cat, 'cheer'), puff((480, 600), 'leaves'), rain,
              move(stuck, (-470, 2230), 0.7), wait(0.7), hide(empty, stuck), pop(full, kite), react(rabbit, 'cheer')]
    bamboo.drop_on(panda, sound('hand'), say(panda, '送到嘴边，我就更不用动啦'))
    bamboo.drop_on(seesaw, when(stage, {MANNED: launch}, otherwise=[sound('rock'), say(rabbit, '那个……另一头还没站人呢')]))
    full.when_found(react(cat, 'cheer'), react(panda, 'cheer'), react(rabbit, 'cheer'))
    return (drag(loose, log), drag(bamboo, seesaw), tap(cat), tap(rabbit), drag(bamboo, panda),
            drag_finger_to(bamboo, seesaw, x + 440, y - 330), tap(kite), tap(full))


# ---- what moves
def plank(place, x, y, tilt, half=500):
    board = line([(x - half, y - tilt), (x + half, y + tilt)], 60)
    place.shadow(board, -10, 16, 10, 0.35)
    place.clay(board, ['#ffd08a', '#c9803e'], depth=9, blur=8)
    for side in (-1, 1):
        place.clay(line([(x + side * half * 0.72, y + side * tilt * 0.72), (x + side * half, y + side * tilt)], 62), ['#ff9a78', '#e4553a'])


def burr(place, x, y):
    husk = star(x, y, 98, 16, 0.74, 0.1)
    place.shadow(husk, -8, 12, 8, 0.4)
    place.clay(husk, ['#f4ea84', '#b8b03c'])
    scenery(place, ('chestnut', x, y + 54, 108), how='air')


def basket(place, x, y, full=False):
    scenery(place, ('basket', x, y, 290))
    if full:
        chestnut_heap(place, x, y - 120, 96)


# ---- the place
def high_sky():
    above = more_sky(['#2f86d4', '#489ee2', '#5fb6ee'], sun=(1820, 260), size=200)
    clouds(above, [(1330, 1080, 300), (420, 900, 380), (1780, 700, 300), (960, 520, 260), (240, 300, 260)])
    return above.image


def compose():
    farm = canvas(shadow='#2f4a24', seed=41)
    sky(farm, ['#5fb6ee', '#b9e2ee', '#ffe9bd', '#ffd9a0'], 1300, sun=(1820, 260), size=200)
    clouds(farm, [(1560, 560, 260), (1960, 680, 220)])
    farm.settle()
    hill(farm, 1120, 30, 1.9, 0.0034, [(0, '#f0d880'), (0.3, '#e8c860'), (1, '#d9b452')])
    windmill(farm, 1340, 1150, 300)
    trees(farm, hill(farm, 1270, 16, 0.9, 0.003, [(0, '#d3ea86'), (0.4, '#9ad058'), (1, '#5ea63e')]), 0, 900, 5, 150, 0.2)
    meadow(farm, 1320, light='#e6ee84', dark='#4f9644')
    farm.settle()
    fence(farm, 800, 1420, 760, 140, 10)
    farm.fill(blurred(ellipse(900, 2440, 620, 110), 24), '#eec48a', 0.7)
    for x, y, width in ((260, 1690, 380), (1720, 1550, 230), (1780, 2390, 190), (1380, 2810, 150), (200, 2820, 150)):
        farm.shadow(ellipse(x, y, width, width * 0.16), 0, 0, 16, 0.3)
    farm.clay(line([(1770, 1530), (1780, 1150)], 80, taper=0.7), WOOD)
    crown(farm, ellipse(1770, 1030, 220, 170), lobes=18, leaves=200)
    farm.clay(line(smooth([(280, 1610), (260, 1300), (220, 900), (300, 500)], closed=False), 220, taper=0.6), ['#b9794a', '#8a5230'])
    crown(farm, blob([(-60, 200), (400, 130), (950, 200), (1240, 480), (1200, 820), (860, 930), (400, 820), (-60, 900)]),
          ('#c4e063', '#3f8a45'), lobes=70, radius=(80, 140))
    farm.clay(line(smooth([(250, BOUGH + 70), (480, BOUGH + 24), (760, BOUGH + 10)], closed=False), 84, taper=0.5), ['#b9794a', '#8a5230'])
    bush(farm, 2010, 1800, 260, fruit='#ff8b9e')
    x, y = LOG
    farm.shadow(ellipse(x - 30, y - 4, 130, 22), 0, 0, 9, 0.5)
    farm.clay(ellipse(x, y - 74, 88, 78), ['#b9794a', '#7a4626'])
    farm.clay(ellipse(x, y - 74, 68, 60), ['#ffe2a8', '#e8b26a'])
    farm.fill(minus(ellipse(x, y - 74, 38, 33), ellipse(x, y - 74, 31, 26)), '#c9884a')
    crate(farm, 1840, 2820, 340, 150)
    scenery(farm, ('1fab9', 960, 1600, 250), ('mushroom', 470, 1730, 110), ('watermelon', 2000, 2560, 160), ('daisy', 60, 2200, 110),
            ('sheep', 470, 1480, 150), ('snail', 1130, 2140, 90))
    return farm
