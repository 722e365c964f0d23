"""The snow camp: the rabbit has painted a snowman, and would like to meet him. His buttons are frozen in."""
from art import paint
from art.grounds import clouds, hill, sky, snowfall, trees
from art.props import campfire, steam
from art.shapes import blurred, ellipse, line, polygon, rounded, smooth, union
from pictures.camp import tent
from pictures.snow_town import peak
from stories._above import hot_air_balloon, more_sky
from stories._cast import CREAM, WOOD
from stories._touches import drag_finger_to, lively
from stories._travel import extras
from story import *

MAN, FIRE, FIR = (1040, 2000), (1400, 2600), (1790, 1640)
HEAD = MAN[0], MAN[1] - 640
SNOW, COLOURS = ['#ffffff', '#d3e1fa'], ('#f4603f', '#ffb52e', '#35a7e0')


def build(out):
    level = Puzzle('g4-42-01', '画里的雪人', compose(), light={'sun': (1750, 240), 'warmth': 0.1, 'dusk_from': 0.8, 'dusk_to': 1.8},
                   card=(0, 600, 2048), above=high_sky())
    lively(level, (620, 1470, 'fox', 'red_heart'), (1530, 1010, 'shake_bell', '1f3b6'), (1750, 260, 'light', 'sparkles'))
    rabbit, cat, panda = (level.friend(who, x, y, skin='winter') for who, x, y in (('rabbit', 210, 2560), ('cat', 620, 2820), ('panda', 1840, 2760)))
    level.spot('easel', 300, 1560, 380, 480).on_tap(sound('close_album'), react(rabbit, 'talk'), say(rabbit, '那个……我想堆一个这样的'))
    level.spot('tent', 700, 1120, 420, 300).on_tap(sound('curtain'), puff((640, 1000), '1f4a4', 170), say(cat, '嘘，里面有人在冬眠'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '鼻子、帽子，还有三颗扣子'))
    cat.on_tap(react(cat, 'wave'), say(cat, '雪球越搓越大！'))
    panda.on_tap(react(panda, 'talk'), say(panda, '不急，先烤个红薯'))
    fire = level.spot('fire', FIRE[0], FIRE[1] - 130, 360)
    fire.on_tap(sound('bonfire'), puff((FIRE[0], FIRE[1] - 300), size=200))
    gloves, potato = the_gloves(level, cat), the_potato(level, fire, panda)
    body, head, loose, stacking = the_snowballs(level, fire, cat)
    level.solution(*gloves, *potato, *stacking, *the_clothes(level, body, head, loose, fire, rabbit, cat, panda))
    level.save(out)


def the_gloves(level, cat):
    x, y = FIR
    caught = level.thing('caught', level.icon('gloves', x - 40, y - 380, 170, 'air', turn=20))
    gloves = level.find('gloves', level.icon('gloves', x - 40, y + 90, 200, 'lie'), chip='gloves', hidden=True, hint='挂在树上了，摇一摇')
    fir = level.spot('fir', x, y - 430, 440, 700).on_tap(
        sound('branch'), puff((x, y - 560), 'snowflake', 200),
        once(move(caught, (0, 460), 0.45), wait(0.45), sound('gloves'), hide(caught), pop(gloves)))
    gloves.when_found(react(cat, 'cheer'), say(cat, '咦？我的手套怎么上树了！'))
    return tap(fir), tap(gloves)


def the_potato(level, fire, panda):
    x, y = FIRE[0] + 30, FIRE[1] + 130
    raw = level.thing('raw', level.icon('sweet_potato', 1000, 2730, 200, 'lie', haze=0.35, haze_colour='#cfe4ff'))
    baking = level.thing('baking', level.icon('sweet_potato', FIRE[0], FIRE[1], 170, 'air'), hidden=True)
    baked = level.find('baked', level.icon('sweet_potato', x, y + 40, 210, 'lie') + level.layer(steam, x, y - 130), chip='sweet_potato',
                       hidden=True, hint='红薯冻得硬邦邦，哪里暖和？')
    raw.drop_on(panda, sound('knock_ice'), react(panda, 'dejected'), say(panda, '哎哟，冻得硌牙'))
    raw.drop_on(fire, sound('bonfire'), hide(raw), show(baking), wait(1.5), sound('light_on'), hide(baking), pop(baked))
    baked.when_found(react(panda, 'cheer'), say(panda, '烤一烤，什么都化开了'))
    return drag(raw, panda), drag(raw, fire), tap(baked)


def the_snowballs(level, fire, cat):
    x, y = MAN
    ball = level.thing('ball', level.layer(snowball, x, y, 100), states={'larger': level.layer(snowball, x, y, 160),
                                                                       'large': level.layer(snowball, x, y, 210)})
    hand = level.thing('hand', level.layer(rubbing_hand, x, y - 190), idle='sway', pivot=(x, y + 100))
    body = level.thing('body', level.layer(snowball, x, y, 260), hidden=True, pivot=MAN)
    head = level.thing('head', level.layer(face), states={'glad': level.layer(face, True)}, hidden=True, inside=body)
    loose = level.thing('loose', level.layer(snowball, HEAD[0] + 420, HEAD[1] + 570, 170) + level.layer(face).moved(420, 400))
    skate = level.find('skate', level.icon('ice_skate', 650, 1860, 210, 'lie'), chip='ice_skate', hidden=True,
                       hint='来回搓搓小雪球，看它能滚出什么')
    ball.on_stroke(sound('hit_bush'), hop(ball, (70, 0)),
                   in_turn([picture(ball, 'larger')], [picture(ball, 'large')],
                           [hide(ball, hand), pop(body, skate), react(cat, 'cheer'), say(cat, '滚出来一只冰鞋！')], []), wait(0.4))
    body.on_tap(sound('hit_bush'), shake(body))
    loose.drop_on(ball, sound('sculpture_fail'), say(cat, '身子还太小，再搓大点！'))
    loose.drop_on(fire, sound('cup_fill'), puff(fire, 'drop', 150), react(cat, 'dejected'), say(cat, '别！脑袋会化掉的！'))
    loose.drop_on(body, sound('sculpture'), hide(loose), show(head), hop(head), puff(HEAD, 'snowflake', 200))
    skate.when_found(react(cat, 'wave'))
    return body, head, loose, (drag(loose, ball), stroke(ball), stroke(ball), stroke(ball), tap(skate), drag(loose, fire),
                               drag_finger_to(loose, body, x, y - 520))


def the_clothes(level, body, head, loose, fire, rabbit, cat, panda):
    x, y = HEAD
    nose_on = level.thing('nose-on', level.layer(nose, x, y + 20), hidden=True, inside=head)
    hat_on = level.thing('hat-on', level.icon('top_hat', x + 16, y - 110, 270, 'air', turn=-8), hidden=True, inside=head)
    buttons_on = level.thing('buttons-on', level.layer(buttons, x, MAN[1] - 260, 0, 110), hidden=True, inside=body)
    carrot = level.thing('carrot', level.icon('carrot', 960, 2380, 220, 'lie'))
    hat = level.thing('hat', level.icon('top_hat', 1330, 1290, 210))
    ice = level.thing('ice', level.layer(ice_block, 1850, 1990, 210))
    thawing = level.thing('thawing', level.layer(ice_block, FIRE[0], FIRE[1] - 300, 220), hidden=True,
                          states={'small': level.layer(ice_block, FIRE[0], FIRE[1] - 300, 160)})
    thawed = level.thing('thawed', level.layer(buttons, 1400, 2170, 92, 0), hidden=True)
    bird = level.find('bird', level.icon('red_bird', x - 190, y + 16, 170, 'air'), chip='red_bird', hidden=True,
                      hint='小鸟想歇脚，雪人要是有个长鼻子就好了')
    flying = level.thing('flying', level.icon('red_bird', 420, 640, 170, 'air'), idle='bob')
    gift = level.find('gift', level.icon('gift', x + 380, MAN[1] - 20, 250), chip='gift', hidden=True,
                      hint='照着画打扮雪人。冰里的扣子怕什么？')
    worn = level.counter(3)
    alive = [wait(0.7), sound('sculpture_success'), picture(head, 'glad'), hop(body, (0, -130), 0.5), puff(HEAD), react(rabbit, 'cheer'),
             wait(0.6), pop(gift), say((x, y - 370), '谢谢你们！这个送给你们')]
    dressed = [sound('combine'), add(worn), when(worn, {3: alive})]

    flying.on_tap(sound('bat_fly'), say((420, 460), '飞累啦，哪儿能歇歇脚？'))
    carrot.drop_on(head, hide(carrot), show(nose_on), dressed, move(flying, (x - 610, y - 624), 0.7), wait(0.7), hide(flying), show(bird))
    carrot.drop_on(rabbit, sound('bag'), react(rabbit, 'sigh'), say(rabbit, '好香……不行，这是鼻子'))
    hat.drop_on(head, hide(hat), show(hat_on), dressed)
    hat.drop_on(panda, sound('bag'), say(panda, '我的头太大，戴不下'))
    too_early = [sound('bag'), say(rabbit, '先把脑袋放到身子上吧')]
    for finery in (carrot, hat):
        finery.drop_on(loose, too_early)
    ice.drop_on(body, sound('knock_ice'), react(rabbit, 'sigh'), say(rabbit, '扣子还冻在冰里呢'))
    ice.drop_on(panda, sound('knock_ice'), react(panda, 'dejected'), say(panda, '咬不动，真咬不动'))
    ice.drop_on(fire, sound('bonfire'), hide(ice), show(thawing), say(panda, '不急，等一等'), wait(1.2), picture(thawing, 'small'),
                puff(thawing, 'drop', 130), wait(1.2), sound('ice_in_cup'), hide(thawing), pop(thawed))
    thawed.drop_on(body, hide(thawed), show(buttons_on), dressed)
    bird.when_found(react(rabbit, 'cheer'))
    gift.when_found(react(rabbit, 'cheer'), react(cat, 'cheer'), react(panda, 'wave'), say(rabbit, '比我画的还好看'))
    return (drag(carrot, rabbit), drag(carrot, head), tap(bird), drag(hat, head), drag(ice, body), drag(ice, fire), drag(thawed, body),
            tap(gift))


# ---- what moves
def snowball(place, x, y, radius, shadow=True):
    ball = ellipse(x, y - radius * 0.95, radius, radius * 0.95)
    if shadow:
        place.shadow(ellipse(x - radius * 0.2, y - 10, radius, radius * 0.18), 0, 0, 10, 0.45)
    place.shadow(ball, -3, 4, 5, 0.45)
    place.clay(ball, SNOW, dark='#5a7ac0', dim=0.5)


def face(place, glad=False):
    x, y = HEAD
    snowball(place, x, y + 170, 175, shadow=False)
    for side in (-1, 1):
        place.clay(ellipse(x + side * 60, y - 36, 18, 22), ['#5a4a6a', '#2a2038'])
        place.fill(blurred(ellipse(x + side * 108, y + 40, 30, 20), 7), '#ff8fa0', 0.8 if glad else 0.3)
    place.fill(line(smooth([(x - 50, y + 78), (x, y + (116 if glad else 84)), (x + 50, y + 78)], closed=False), 13), '#3a2c48')


def nose(place, x, y):
    place.clay(line([(x - 26 * k, y - k) for k in range(10)], 58, taper=0.2), ['#ffb04a', '#ee6a24'], depth=6, blur=5)


def buttons(place, x, y, dx, dy, radius=42):
    for k, colour in enumerate(COLOURS, -1):
        button = ellipse(x + k * dx, y + k * dy, radius)
        place.shadow(button, -3, 5, 4, 0.35)
        place.clay(button, [paint.mix(colour, '#ffffff', 0.3), colour])
        for side in (-0.26, 0.26):
            place.fill(ellipse(x + k * dx + side * radius, y + k * dy, radius * 0.14), '#4a2030')


def ice_block(place, x, y, size):
    block = rounded(x - size * 0.6, y - size, size * 1.2, size, size * 0.18)
    place.shadow(block, -10, 8, 8, 0.3)
    place.clay(block, ['#d6f6ff', '#6cc0f0'])
    buttons(place, x, y - size / 2, size * 0.33, size * 0.14, 36)
    place.fill(block, '#c8f0ff', 0.35)
    place.fill(line([(x + size * 0.14, y - size * 0.86), (x + size * 0.46, y - size * 0.66)], 14), '#ffffff', 0.75)


def rubbing_hand(place, x, y):
    tips = [polygon([(x + side * 190, y - 130), (x + side * 130, y - 172), (x + side * 130, y - 88)]) for side in (-1, 1)]
    place.clay(union(line([(x - 130, y - 130), (x + 130, y - 130)], 28), *tips), ['#ffb08a', '#f4603f'], depth=4, blur=4)
    place.put('1f447', x, y + 10, 170, 'air', now=True)


# ---- the place
def compose():
    camp = canvas('#3a4a8a', seed=42)
    sky(camp, ['#4f86e0', '#a9ccf6', '#ffe0d2', '#fff0dc'], 1100, sun=(1750, 260), size=190)
    clouds(camp, [(260, 240, 300), (1100, 260, 260)], 0.15)
    for x, height, width in ((950, 640, 1200), (1650, 480, 1000), (170, 560, 1100)):
        peak(camp, x, 1040, height, width)
    trees(camp, hill(camp, 960, 34, 0.4, 0.004, ['#eef4ff', '#cddcf6']), 0, 2048, 18, 150, 0.35, kinds=('fir',), haze_colour='#e8f2ff')
    hill(camp, 1080, 20, 1.8, 0.0035, [(0, '#f8fbff'), (0.25, '#d8e5fc'), (1, '#a6c0f0')])
    for _ in range(50):
        x, y, width = camp.chance.uniform(0, WIDTH), camp.chance.uniform(1200, HEIGHT), camp.chance.uniform(110, 300)
        camp.fill(blurred(ellipse(x, y, width, width * 0.12), 12), camp.chance.choice(['#ffffff', '#a9c0ee']), 0.5)
    tent(camp, 220, 1200, 380, '#4fa8d8')
    tent(camp, 720, 1280, 500, '#ff8a5e')
    camp.put('fir', *FIR, 820, extra=True, now=True)
    for dx, up, width in ((0, 720, 60), (70, 520, 90), (-120, 300, 100), (130, 260, 110)):
        camp.clay(union(*(ellipse(FIR[0] + dx + k * width * 0.5, FIR[1] - up + abs(k) * 12, width * 0.5, 26) for k in (-1, 0, 1))), SNOW, dark='#5a7ac0')
    stump(camp, 1330, 1390)
    easel(camp, 300, 1880)
    campfire(camp, *FIRE, 340)
    with camp.floor('#b8cdf0'):
        extras(camp, ('deer', 1530, 1090, 170), ('sledge', 200, 2820, 290), ('teapot', 1190, 2820, 120),
               ('penguin', 620, 1560, 190))
    snowfall(camp, 240, (3, 8), 0.79)
    return camp


def high_sky():
    above = more_sky(['#2c56b8', '#3e70d0', '#4f86e0'], sun=(1750, 260), size=190, seed=43)
    clouds(above, [(1420, 1060, 300), (330, 960, 360), (1840, 780, 300), (640, 420, 240), (1500, 260, 280)], 0.15)
    hot_air_balloon(above, 880, 1160, 300, colour='#3fb4a8')
    snowfall(above, 100, (3, 8), 0.79)
    return above.image


def stump(camp, x, y):
    camp.shadow(ellipse(x - 30, y, 140, 22), 0, 0, 9, 0.4)
    camp.clay(rounded(x - 104, y - 110, 208, 116, 26), WOOD)
    camp.clay(ellipse(x, y - 108, 116, 34), SNOW, dark='#5a7ac0')


def easel(camp, x, y):
    """With the snowman as he should be."""
    camp.shadow(ellipse(x - 30, y, 200, 24), 0, 0, 10, 0.4)
    for side in (-1, 1):
        camp.clay(line([(x + side * 40, y - 600), (x + side * 150, y)], 30), WOOD, depth=5, blur=4)
    camp.clay(rounded(x - 190, y - 570, 380, 470, 22), CREAM, depth=7, blur=6)
    camp.fill(rounded(x - 166, y - 546, 332, 422, 12), ['#7fbcf0', '#c4e4fa'])
    snowball(camp, x, y - 136, 100, shadow=False)
    snowball(camp, x, y - 306, 68, shadow=False)
    buttons(camp, x, y - 226, 0, 50, 21)
    for side in (-1, 1):
        camp.fill(ellipse(x + side * 24, y - 386, 8), '#2a2038')
    camp.fill(polygon([(x + 6, y - 376), (x + 6, y - 350), (x - 96, y - 364)]), '#f47a2a')
    camp.put('top_hat', x + 4, y - 414, 116, 'air', extra=True, now=True)
    camp.clay(rounded(x - 210, y - 112, 420, 34, 14), WOOD, depth=5, blur=4)
