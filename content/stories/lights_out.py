"""Lights out: the first night. While the friends look for the switch, someone comes shopping."""
import math

from art import paint
from art.rooms import paper
from art.shapes import blob, blurred, common, ellipse, line, polygon, rounded, smooth, union
from PIL import Image
from stories._bedroom import (BED, HATCH, SHELF, SILL, TABLE_TOP, WARDROBE_TOP, bedroom, closed_carton, curtain, pillow, quilt, upper_wall,
                              wardrobe_door)
from stories._cast import BRASS, CREAM, WOOD
from story import *

LAMP, TORCH, GHOST, CLOCK, PILE = (960, 400), (930, 2720), (640, 2160), (900, TABLE_TOP), (1000, 2100)
SWITCHES, SWITCH_ROW, UPSIDE_DOWN = (730, 1000, 1270), 1110, 1
NIGHT, FUR = '#120c3a', ['#f8b070', '#d9713c']
LIGHT = {'sun': LAMP, 'warmth': 0.5, 'bloom': 0.1, 'dusk': 0.3, 'dusk_colour': '#3a1a6a', 'dusk_from': 0.2, 'dusk_to': 1.1}
TIPS = {'窗帘缝里透进来一点光': 'moon', '手电筒里少了点什么': 'teddy', '闹钟是靠什么走的？': 'teddy', '每按一下开关，都看看灯': 'moth',
        '三个开关长得一样吗？': 'moth', '天花板上有个小门': 'fur'}


def build(out):
    level = Puzzle('g4-01-04', '黑漆漆的夜', compose(), light=LIGHT, card=(0, 480, 2048), above=upper_wall(), tips=TIPS)
    friends = level.friend('cat', 1370, 2740), level.friend('rabbit', 230, 2720), level.friend('panda', 1820, 2810)
    cat, rabbit, panda = friends
    torch_on, lamp_on = level.flag(), level.flag()
    cat.on_tap(react(cat, 'talk'), check(lamp_on, [say(cat, '这屋里一定还住着谁')], [say(cat, '别怕，我来找开关！')]))
    rabbit.on_tap(react(rabbit, 'sigh'), check(lamp_on, [say(rabbit, '还是亮着灯好')], [say(rabbit, '太黑了，我不敢睡')]))
    panda.on_tap(react(panda, 'sigh'), say(panda, '黑着也挺好，正好睡觉'))

    level.spot('wardrobe', 310, 1150, 500, 700).on_tap(sound('knock_tree'), react(rabbit, 'sigh'), say(rabbit, '衣柜里没有怪物……吧？'))
    level.spot('bed', BED[0], BED[1] - 400, 800, 600).on_tap(sound('bag'), puff((BED[0], BED[1] - 620), '1f4a4', 150))
    level.spot('hatch', *HATCH, 400, 270).on_tap(sound('hit_bush'), say(panda, '楼上好像有谁在数东西'))

    moon, moonlit = the_moon(level, rabbit)
    teddy, unmasked = the_ghost(level, torch_on, rabbit)
    belongings, chestnuts, pile, gathered = the_shopping(level, *friends)
    fur, tail, caught = the_tail(level, *friends)
    pile.when_found(sound('open_door'), pop(tail), react(cat, 'talk'), say(cat, '嘘——头顶上有动静'))
    plates = [level.thing(f'switch{number}', level.layer(switch, x, number == UPSIDE_DOWN), hidden=True,
                          states={'up': level.layer(switch, x, number == UPSIDE_DOWN, up=True)}) for number, x in enumerate(SWITCHES)]
    dark, beam = darkness(level)
    lit = the_torch(level, torch_on, cat, panda, [mark(torch_on), hide(dark, *belongings), show(beam, *plates)])
    moth, switched = the_lamp(level, plates, lamp_on, cat, [fade_out(beam), pop(*chestnuts)])
    level.chips(moon, teddy, moth, pile, fur)
    level.solution(*moonlit, unmasked[0], *lit, *unmasked, *switched, *gathered, *caught)
    level.save(out)


def darkness(level):
    """Before and after the torch is lit."""
    window, faces = (1630, 620, 250), [(230, 2330, 130), (1370, 2350, 130), (1820, 2420, 130)]
    glimpses = [(CLOCK[0], CLOCK[1] - 110, 130), (TORCH[0], TORCH[1] - 140, 150)]
    ray = [(TORCH[0] + (SWITCHES[1] - TORCH[0]) * k / 12, 2480 - k * 112, 80 + k * 30) for k in range(13)]
    return (level.thing('dark', veil(NIGHT, 0.68, [window, *faces, *glimpses]), in_front=True),
            level.thing('beam', veil(NIGHT, 0.78, [window, *faces, glimpses[1], (GHOST[0], GHOST[1] - 200, 230), *ray]), in_front=True, hidden=True))


# ---- the five finds
def the_moon(level, rabbit):
    moon = level.find('moon', level.icon('crescent', 1770, 600, 200, 'air'), hidden=True, hint='窗帘后面，是什么在发光？')
    shut = level.thing('curtain', level.layer(curtain, 1440))
    opened = level.thing('open-curtain', level.layer(curtain, 1890), hidden=True)
    shut.on_tap(sound('curtain'), hide(shut), show(opened), pop(moon))
    moon.when_found(react(rabbit, 'cheer'), say(rabbit, '月亮也还没睡呢'))
    return moon, (tap(shut), tap(moon))


def the_ghost(level, torch_on, rabbit):
    x, y = GHOST
    teddy = level.find('teddy', level.icon('teddy', x, y - 20, 290, 'stand'), chip='teddy', hidden=True,
                       hint='白影子长着圆耳朵。先照亮它，再掀开')
    ghost = level.thing('ghost', level.layer(sheet_over_teddy, x, y), idle='sway', pivot=GHOST)
    ghost.on_tap(check(torch_on, [sound('curtain'), hide(ghost), pop(teddy), puff(ghost)],
                       [sound('bat_fly'), react(rabbit, 'dejected'), say(rabbit, '有、有幽灵！')]))
    teddy.when_found(react(rabbit, 'cheer'), say(rabbit, '原来是我的小熊呀'))
    return teddy, (tap(ghost), tap(teddy))


def the_torch(level, torch_on, cat, panda, shines):
    x, y = CLOCK
    clock = level.thing('clock', level.icon('battery', x + 96, y - 30, 120, 'air', turn=-50) + level.icon('alarm_clock', x, y, 220),
                        states={'empty': level.icon('alarm_clock', x, y, 220)})
    torch = level.thing('torch', level.layer(standing_torch, *TORCH), states={'on': level.layer(standing_torch, *TORCH, on=True)})
    wish = level.thing('wish', bubble(TORCH[0], TORCH[1] - 310, icon='empty_battery'), idle='pulse', in_front=True)
    battery = level.thing('battery', level.icon('battery', x + 10, 1970, 180, 'stand', turn=-14), hidden=True, in_front=True)
    clock.on_tap(hop(clock), in_turn([sound('clock'), picture(clock, 'empty'), pop(battery), react(panda, 'cheer'),
                                      say(panda, '太好了，明早它不会响了')], [sound('rock')]))
    torch.on_tap(sound('switch'), shake(torch), check(torch_on, no=[say(cat, '咔哒、咔哒……没电了')]))
    battery.drop_on(panda, sound('hand'), react(panda, 'sigh'), say(panda, '我是没电了，可我吃竹子'))
    battery.drop_on(clock, sound('rock'), react(panda, 'dejected'), say(panda, '别装回去，求你了'))
    battery.drop_on(torch, sound('battery'), hide(battery, wish), picture(torch, 'on'), shines, react(cat, 'cheer'), say(cat, '墙上有三个开关！'))
    return tap(torch), tap(clock), drag(battery, panda), drag(battery, torch)


def the_lamp(level, plates, lamp_on, cat, dawns):
    """All levers are down, so the switch that hangs upside down is the one that is on already."""
    glows = [level.thing(f'glow{strength}', lamplight(strength), in_front=True, hidden=strength > 1) for strength in (1, 2, 3)]
    moth = level.find('moth', level.icon('butterfly', LAMP[0] + 250, LAMP[1] + 130, 170, 'air', turn=30), hidden=True, idle='bob',
                      hint='灯全亮了它才来。有个开关装得不太对')
    level.spot('lamp', *LAMP, 270).on_tap(sound('light'), check(lamp_on, no=[say(cat, '顺着电线找开关吧')]))
    power = level.counter(len(plates), start=1)
    bright = [mark(lamp_on), sound('light_on'), show(glows[2]), dawns, pop(moth), react(cat, 'cheer'), say(cat, '亮啦！咦，哪来的栗子？')]
    answer = [hide(*glows), when(power, {0: say(cat, '咦，怎么反倒灭了？'), 1: show(glows[0]), 2: show(glows[1]), 3: bright})]
    for number, plate in enumerate(plates):
        gain = -1 if number == UPSIDE_DOWN else 1
        flip = in_turn([picture(plate, 'up'), add(power, gain), answer], [picture(plate), add(power, -gain), answer], loop=True)
        plate.on_tap(sound('switch'), check(lamp_on, [shake(plate)], [flip]))
    moth.when_found(react(cat, 'wave'))
    return moth, (*map(tap, plates), tap(plates[UPSIDE_DOWN]), tap(moth))


def the_shopping(level, cat, rabbit, panda):
    """Bell, spoon and yarn go while all look at the torch. A chestnut lies in the place of each."""
    goods = (('bell', 300, WARDROBE_TOP, cat, '我的铃铛，睡前摘下来的', '我的铃铛变成栗子了！'),
             ('spoon', 770, SHELF + 4, panda, '勺子放好，明早要用', '栗子可舀不了粥呀'),
             ('yarn', BED[0] + 60, BED[1] - 140, rabbit, '明天接着织围巾', '我的毛线团呢？'))
    fallen = [level.thing(f'fallen{k}', level.icon('chestnut', PILE[0] + 130 * (k - 1), PILE[1], 140, 'stand'), hidden=True) for k in range(3)]
    pile = level.find('chestnuts', level.layer(three_chestnuts, *PILE), hidden=True, hint='开灯以后，三样东西变了样。都点一点')
    belongings, chestnuts, count = [], [], level.counter(len(goods))
    for (name, x, y, owner, had, lost), landed in zip(goods, fallen):
        thing = level.thing(name, level.icon(name, x, y, 180))
        thing.on_tap(sound('shake_bell' if name == 'bell' else 'hand'), shake(thing), say(owner, had))
        chestnut = level.thing(f'for-{name}', level.icon('chestnut', x, y, 150), hidden=True)
        chestnut.on_tap(once(sound('slingshot'), react(owner, 'dejected'), say(owner, lost),
                             move(chestnut, (landed.middle[0] - x, PILE[1] - y), 0.45), wait(0.45), sound('amber_fall'), hide(chestnut),
                             show(landed), add(count), when(count, {len(goods): [hide(*fallen), pop(pile)]})))
        belongings.append(thing)
        chestnuts.append(chestnut)
    return belongings, chestnuts, pile, (*map(tap, chestnuts), tap(pile))


def the_tail(level, cat, rabbit, panda):
    x, y = HATCH
    tail = level.thing('tail', level.layer(plume, x, y - 20), hidden=True, idle='sway', pivot=(x, y - 20))
    fur = level.find('fur', level.layer(tuft, x - 60, WARDROBE_TOP), chip=level.layer(tail_from_hatch), hidden=True, hint='收好栗子，再抬头看看是谁在偷看')
    tail.on_tap(sound('fox'), hide(tail), puff((x, y + 120), '1f4a8'), pop(fur), react(rabbit, 'talk'), say(rabbit, '跑了！掉下一撮毛'))
    fur.when_found(react(cat, 'cheer'), react(panda, 'wave'), say(cat, '和照片里的尾巴一个颜色！'))
    return fur, tail, (tap(tail), tap(fur))


# ---- what moves
def switch(room, x, upside_down, up=False):
    """The sun marks "on" and the moon "off"."""
    y, way = SWITCH_ROW, -1 if upside_down else 1
    plate = rounded(x - 92, y - 150, 184, 300, 40)
    room.shadow(plate, -8, 10, 8, 0.4)
    room.clay(plate, CREAM, depth=9, blur=8)
    for mark_, side in (('sun', -way), ('crescent', way)):
        room.put(mark_, x, y + side * 106 + 32, 64, 'air', extra=True, now=True)
    room.fill(rounded(x - 38, y - 66, 76, 132, 36), ['#6a4a5a', '#9a7a80'])
    knob = ellipse(x, y + (-30 if up else 30), 44)
    room.shadow(knob, -4, 7, 5, 0.45)
    room.clay(knob, ['#ff9a78', '#e4553a'])


def standing_torch(room, x, y, on=False):
    room.shadow(ellipse(x - 24, y - 4, 90, 20), 0, 0, 8, 0.5)
    room.clay(rounded(x - 46, y - 200, 92, 200, 26), ['#86dcf6', '#2b84cf'])
    room.clay(rounded(x - 18, y - 150, 36, 64, 16), ['#ff9a78', '#e4553a'])
    room.clay(polygon([(x - 96, y - 270), (x + 96, y - 270), (x + 50, y - 186), (x - 50, y - 186)]), BRASS, depth=8, blur=7)
    room.clay(ellipse(x, y - 272, 100, 34), BRASS, depth=4, blur=4)
    room.fill(ellipse(x, y - 272, 82, 24), '#fffbe0' if on else ['#6a7a9c', '#b9c8e0'])


def lamplight(strength):
    radius = 90 + 70 * strength
    image = Image.new('RGBA', (4 * radius, 4 * radius), (255, 224, 140, 0))
    paint.fill(image, blurred(ellipse(2 * radius, 2 * radius, radius * 0.8), radius * 0.36), '#ffe08c', (0.3, 0.6, 0.4)[strength - 1])
    paint.fill(image, blurred(ellipse(2 * radius, 2 * radius, 46), 8), '#fffbe0', strength / 3)
    return Layer(image.reduce(4), LAMP[0] - 2 * radius, LAMP[1] + 50 - 2 * radius, image.size, lit=False)


def sheet_over_teddy(room, x, y):
    hem = [(x + 190 - k * 63, y - 10 + (26 if k % 2 else -8)) for k in range(7)]
    shape = union(blob([(x - 160, y - 150), (x - 124, y - 330), (x, y - 400), (x + 124, y - 330), (x + 160, y - 150), *hem]),
                  ellipse(x - 96, y - 372, 46), ellipse(x + 96, y - 372, 46))
    room.shadow(ellipse(x - 30, y, 220, 32), 0, 0, 12, 0.45)
    room.clay(shape, ['#ffffff', '#d9dcf6'], depth=24, blur=20)
    for dx, dy, width, height in ((-50, -270, 22, 32), (50, -270, 22, 32), (0, -190, 24, 30)):
        room.fill(ellipse(x + dx, y + dy, width, height), '#7a4a2a')


def three_chestnuts(room, x, y):
    for dx, dy in ((0, -90), (-66, 0), (66, 0)):
        room.put('chestnut', x + dx, y + dy, 140, 'stand' if dy == 0 else 'air', extra=True, now=True)


def fluff(room, spine, widths):
    """Fur along a curve: locks that stand out on both sides, around a pale streak."""
    points = smooth(spine, 5, closed=False)
    locks = []
    for k, ((x, y), (next_x, next_y)) in enumerate(zip(points, points[1:])):
        reach, heading = widths[k * len(widths) // len(points)], math.atan2(next_y - y, next_x - x)
        tips = [(x + math.cos(heading + side) * reach * 1.5, y + math.sin(heading + side) * reach * 1.5) for side in (-0.8, 0, 0.8)]
        locks += [line(smooth([(x, y), tip], 6, closed=False), reach * 1.3, taper=0.2) for tip in tips]
    shape = union(*locks)
    room.shadow(shape, -10, 10, 9, 0.3)
    room.clay(shape, FUR, depth=16, blur=14)
    room.fill(blurred(line(points, max(widths) * 0.4), 6), '#fff0d0', 0.7)


def plume(room, x, y):
    fluff(room, [(x, y), (x + 24, y + 110), (x + 20, y + 220), (x - 50, y + 270)], (30, 50, 70, 84, 84, 70))


def tail_from_hatch(room):
    """Whose fur it is: what the bar shows, since a tuft alone says nothing."""
    room.clay(rounded(620, 940, 400, 150, 30), WOOD, depth=8, blur=7)
    room.fill(rounded(656, 972, 328, 86, 18), ['#2a1430', '#5a3048'])
    fluff(room, [(800, 1030), (770, 1150), (770, 1280), (840, 1400), (960, 1440), (1050, 1380)], (34, 50, 66, 78, 82, 74, 50))


def tuft(room, x, y):
    for k in (0, 8, 1, 7, 2, 6, 3, 5, 4):
        tip = x - 50 + 24 * k, y - 190 + 2.2 * k * k
        hair = line(smooth([(x - 100, y - 14), (x - 50 + 9 * k, y - 90 + 7 * k), tip, (tip[0] + 34, tip[1] + 6 + 2 * k)], closed=False), 24, taper=0.15)
        room.shadow(hair, -3, 4, 3, 0.3)
        room.clay(hair, FUR if k % 3 else ['#fff0d0', '#f8b070'], depth=4, blur=3)


# ---- the place
def compose():
    room = bedroom(night=True)
    wardrobe_door(room)
    pillow(room, BED[0] - 190)
    quilt(room)
    wiring(room)
    lamp(room, *LAMP)
    paper(room, 150, 380, 170, 190, 'fish', 7)
    paper(room, 1650, 1110, 180, 180, 'rainbow', -6)
    for name, x, y, size in (('green_book', 980, SHELF + 4, 160), ('globe', 1110, SHELF + 4, 170), ('cactus', 1470, SILL + 4, 150),
                             ('trumpet', 110, WARDROBE_TOP, 170)):
        room.put(name, x, y, size, 'shelf', extra=True)
    room.draw(closed_carton, 190, 2020, 300, 220, 'books')
    for name, x, y, size, how in (('football', 580, 2800, 150, 'stand'), ('open_book', 560, 2540, 180, 'lie')):
        room.put(name, x, y, size, how, extra=True)
    room.settle()
    return room


def wiring(room):
    top = SWITCH_ROW - 210
    wires = union(line([(LAMP[0], 150), (1206, 160), (1210, top), (SWITCHES[0], top)], 10), line([(1210, top), (SWITCHES[2], top + 50)], 10),
                  *(line([(x, top), (x, SWITCH_ROW)], 10) for x in SWITCHES[:2]), line([(SWITCHES[2], top + 50), (SWITCHES[2], SWITCH_ROW)], 10))
    room.shadow(wires, -4, 5, 4, 0.35)
    room.fill(wires, '#fff6e6')


def lamp(room, x, y):
    room.string([(x, 130), (x, y - 130)], 12, '#fff6e6')
    room.clay(ellipse(x, y + 44, 54), ['#fff6d0', '#e8c880'])
    shade = common(ellipse(x, y + 30, 190, 170), polygon([(x - 200, y - 150), (x + 200, y - 150), (x + 200, y + 24), (x - 200, y + 24)]))
    room.shadow(shade, -16, 18, 14, 0.3)
    room.clay(shade, ['#6fd6c4', '#2a9490'], depth=16, blur=14)
    room.clay(rounded(x - 200, y + 6, 400, 30, 14), BRASS, depth=4, blur=4)
