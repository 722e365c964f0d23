"""Opening night: lanterns make the crowd look, but only the smell of chestnuts makes it stop."""
import math

from art.grounds import hill, sky, trees
from art.paint import glow, stamp
from art.props import crate, stall
from art.shapes import blurred, ellipse, line, minus, rounded, smooth
from events._festive import firework
from stories._above import ABOVE, more_sky
from stories._cast import BRASS, CREAM, squirrel
from stories._street import CORAL, TEAL, chestnut_bag, chestnut_heap, cooking_pot, scenery
from stories._touches import lively
from stories._travel import night_stars
from story import *

HOOKS, WIRE, COUNTER, STREET = (330, 790, 1250, 1710), 430, 1560, 2330
POT, FAN = 1010, 690


def build(out):
    level = Puzzle('g4-02-05', '开张啦', compose(), light={'sun': (1800, 200), 'warm': '#ffb070', 'dusk_colour': '#1a0f5a', 'dusk_from': 0.9,
                                                         'dusk_to': 1.9}, card=(0, 330, 2048), above=high_night())
    lively(level, (1800, 230, 'light', 'sparkles'), (1960, 2480, 'hit_trash_box', '1f3b6'))
    keeper = level.thing('keeper', level.layer(squirrel, 1420, COUNTER, 300))
    cat, panda = level.friend('cat', 1850, 1990, skin='festive'), level.friend('panda', 200, 1990, skin='festive')
    keeper.on_tap(sound('fox'), hop(keeper), say(keeper, '这回，栗子真的能换东西！'))
    panda.on_tap(react(panda, 'talk'), say(panda, '不急，客人都是跟着鼻子走的'))
    cat.on_tap(react(cat, 'wave'), say(cat, '糖炒栗子！快来看呀！'))
    opening = the_sign(level, cat)
    inviting = level.thing('inviting', level.layer(aroma, [(POT, 1330), (1200, 1450), (1120, 1950), (800, 2060)]), hidden=True)
    lamps, wafting, arrive = level.counter(3), level.flag(), []
    customers = the_customers(level, arrive, keeper, cat, panda)
    judge = aside(when(lamps, {3: check(wafting, once(*arrive, fade_out(inviting)), [say(cat, '都在看了！可怎么闻不到香味？')])},
                       otherwise=check(wafting, [say((1024, 2000), '好香！黑乎乎的，在哪儿呀？')])))
    level.solution(*opening, *the_lanterns(level, lamps, judge, panda), *the_smell(level, inviting, wafting, judge, panda), *customers)
    level.chips(*dict.fromkeys(move.thing for move in level.moves if move.thing in level.finds))
    level.save(out)


def the_sign(level, cat):
    drape = level.thing('drape', level.layer(red_cloth, 1024, 1790))
    bow = level.find('bow', level.icon('bow', 1450, 1900, 190, 'hang'), chip='bow', hidden=True, hint='开张第一件事：招牌还蒙着呢')
    drape.on_tap(sound('curtain'), fade_out(drape), pop(bow), puff(drape, 'confetti_ball'), react(cat, 'cheer'))
    return tap(drape), tap(bow)


def the_lanterns(level, lamps, judge, panda):
    dark = level.thing('dark', veil('#140a3a', 0.28, [(1024, 2700, 700)]), in_front=True)
    owl = level.thing('owl', level.icon('owl', 1880, 950, 220))
    packet = level.find('red-packet', level.icon('red_packet', 1720, 930, 190, 'hang', turn=-12), chip='red_packet', hidden=True,
                        hint='摊子太暗了。三盏灯笼都在哪儿？')
    owl.on_tap(sound('bat_fly'), hop(owl), when(lamps, {range(3): say(owl, '依我看，箱子里还有一盏')}))
    bat = level.thing('bat', level.icon('bat', HOOKS[3], WIRE + 210, 240, 'air', turn=180))
    bat.on_tap(sound('bat_fly'), shake(bat), say(bat, '这个钩子有人睡啦'))
    hooks = [level.spot(f'hook-{k}', x, WIRE + 160, 400) for k, x in enumerate(HOOKS[:3])]
    hung = [level.thing(f'hung-{k}', level.layer(lit_lantern, x), hidden=True, pivot=(x, WIRE)) for k, x in enumerate(HOOKS[:3])]
    box = level.thing('box', level.icon('parcel', 1780, 2800, 300))
    lanterns = [level.thing(f'lantern-{k}', level.icon('lantern', x, y, 240, turn=lean), hidden=k == 2)
                for k, (x, y, lean) in enumerate(((300, 2700, 14), (170, 1060, 0), (1480, 2780, -10)))]
    box.on_tap(sound('bag'), shake(box), once(show(lanterns[2]), puff(lanterns[2])))
    counted = aside(add(lamps), when(lamps, {3: [fade_out(dark), pop(packet), hop(owl), react(panda, 'cheer')]}), judge)
    dazzled = [sound('bat_fly'), shake(bat), say(bat, '别照我，换个钩子！')]
    for lantern in lanterns:
        for hook, lit in zip(hooks, hung):
            lantern.drop_on(hook, sound('light_on'), hide(lantern, hook), pop(lit), counted)
        lantern.drop_on(bat, dazzled)
    return drag(lanterns[0], bat), tap(box), *map(drag, lanterns, hooks), tap(packet)


def the_smell(level, inviting, wafting, judge, panda):
    turned, opened = level.flag(), level.flag()
    astray = level.thing('astray', level.layer(aroma, [(POT, 1330), (800, 1200), (560, 1240), (330, 1300)]), hidden=True)
    lid = level.thing('lid', level.layer(pot_lid, POT, COUNTER - 156))
    steam = level.thing('steam', level.layer(escaping_steam, POT, COUNTER - 150), idle='bob')
    fan = level.thing('fan', level.layer(table_fan, FAN - 60, COUNTER), states={'round': level.layer(table_fan, FAN - 60, COUNTER, True)})
    blown = aside(check(opened, [check(turned, [hide(astray), show(inviting), mark(wafting), judge],
                                       [show(astray), react(panda, 'cheer'), say((500, 1100), '好香……全吹到我这儿了')])],
                        [say(panda, '风转过去了，香味还闷在锅里')]))
    lid.on_tap(sound('hit_trash_box'), hide(lid, steam), mark(opened), blown)
    fan.on_tap(sound('rotate_light'), shake(fan), once(picture(fan, 'round'), mark(turned), blown))
    return tap(lid), tap(fan)


def the_customers(level, arrive, keeper, cat, panda):
    """Fills `arrive` with the steps by which the crowd stops."""
    crowd = level.spot('crowd', WIDTH // 2, HEIGHT // 2, WIDTH, HEIGHT)  # a strip's copies hide only with what holds them
    level.strip('passers-by', level.layer(passers_by), inside=crowd)
    bag = level.thing('bag', level.layer(chestnut_bag, 720, 2780))
    cake = level.thing('cake', level.icon('shortcake', 1060, 2770, 230))
    arrive += [wait(0.8), sound('cheers'), hide(crowd), react(cat, 'cheer')]
    moves, thanked = [], say(keeper, '这回是送给我的！')
    for who, x, wanted, other, present, words, hint in (
            ('dog', 560, bag, cake, 'spoon', '汪！这把勺子送给你', '灯让人看见，香味才让人停下。锅还盖着'),
            ('duck', 1020, bag, cake, 'yarn', '毛线送你！然后呢？', '电扇背对着街，香味都吹到哪儿去了？'),
            ('hedgehog', 1480, cake, bag, 'bell', '你喜欢的铃铛，收下吧', '客人停下了，看看每位想吃什么')):
        guest = level.thing(who, level.icon(who, x, STREET, 290, 'stand'), hidden=True)
        wish = level.thing(f'{who}-wish', bubble(x, STREET - 270, icon='chestnut' if wanted is bag else 'shortcake'), hidden=True)
        gift = level.find(present, level.icon(present, x - 170, STREET + 130, 190, 'lie'), chip=present, hidden=True, hint=hint)
        guest.on_tap(sound('hand'), hop(guest))
        wanted.drop_on(guest, sound('bag'), hop(guest), once(hide(wish), pop(gift), say(guest, words)))
        other.drop_on(guest, sound('hand'), shake(guest), say(guest, '我想要的是另一样呀'))
        gift.when_found(hop(keeper), react(cat, 'cheer'), react(panda, 'cheer'), thanked)
        arrive += [pop(guest), show(wish)]
        moves += drag(other, guest), drag(wanted, guest), tap(gift)
    tempted = [sound('hand'), react(panda, 'sigh'), say(panda, '忍住……这是给客人的')]
    for treat in (bag, cake):
        treat.drop_on(panda, tempted)
    return moves


# ---- what moves
def passers_by(place):
    for name, x, size in (('dog', 180, 290), ('sheep', 520, 280), ('duck', 850, 230), ('horse', 1190, 350), ('hedgehog', 1540, 220), ('pig', 1870, 270)):
        scenery(place, (name, x, STREET, size))


def red_cloth(place, x, y):
    cloth = rounded(x - 380, y - 150, 760, 290, 30)
    place.shadow(cloth, -8, 12, 9, 0.4)
    place.clay(cloth, ['#ff6a58', '#c8262f'], depth=12, blur=10)
    for dx in range(-300, 301, 120):
        place.fill(blurred(line([(x + dx * 0.7, y - 120), (x + dx, y + 110)], 16), 6), '#8a1420', 0.4)
    place.clay(rounded(x - 380, y + 116, 760, 28, 12), BRASS)


def lit_lantern(place, x):
    place.fill(blurred(ellipse(x, WIRE + 190, 150), 50), '#ffc45a', 0.75)
    scenery(place, ('lantern', x, WIRE + 320, 270), how='air')


def pot_lid(place, x, y):
    place.clay(ellipse(x, y - 130, 34), BRASS)
    place.clay(minus(ellipse(x, y + 10, 216, 128), rounded(x - 230, y + 10, 460, 140, 0)), TEAL)
    place.clay(ellipse(x, y + 8, 226, 40), TEAL, depth=6, blur=5)


def escaping_steam(place, x, y):
    for side in (-1, 1):
        for out, up in ((232, 130), (268, 90)):
            way = [(x + side * out, y), (x + side * (out + 26), y - up * 0.4), (x + side * (out - 4), y - up * 0.7), (x + side * (out + 18), y - up)]
            place.fill(blurred(line(smooth(way, closed=False), 17, taper=0.5), 3), '#fffaf0', 0.9)


def table_fan(place, x, y, facing_street=False):
    place.clay(rounded(x - 80, y - 36, 160, 40, 18), TEAL)
    place.clay(rounded(x - 16, y - 180, 32, 160, 10), TEAL)
    middle, width = y - 230, 130 if facing_street else 56
    if not facing_street:
        place.clay(rounded(x, middle - 48, 120, 96, 44), TEAL)
    place.fill(ellipse(x, middle, width, 130), '#e4f8ff', 0.5)
    for k in range(4):
        angle = k * math.pi / 2 + 0.6
        place.clay(ellipse(x + math.cos(angle) * width * 0.48, middle + math.sin(angle) * 62, width * 0.38, 50), CORAL)
    place.clay(minus(ellipse(x, middle, width + 6, 136), ellipse(x, middle, width - 8, 122)), CREAM, depth=3, blur=3)
    place.clay(ellipse(x, middle, width * 0.2, 26), BRASS)
    if not facing_street:
        for dy in (-70, 0, 70):
            place.fill(line([(x - 84, middle + dy), (x - 170, middle + dy * 1.3)], 10), '#ffffff', 0.75)


def aroma(place, points):
    for shift in (-36, 0, 36):
        place.fill(blurred(line(smooth([(x + shift, y + shift) for x, y in points], closed=False), 18, taper=1.8), 6), '#fff3c8', 0.7)
    scenery(place, *(('chestnut', x, y + 30, 64) for x, y in points[1:]), how='air')


# ---- the place
def high_night():
    above = more_sky(['#0c0a3a', '#12104a', '#1a1760'], seed=112)
    night_stars(above, ABOVE, 180)
    glow(above.image, 1800, 230 + ABOVE, 150, 80, '#ffe9a8', 0.7)
    for x, y, size, colour in ((520, 900, 500, '#ffc83a'), (1290, 840, 400, '#ff5f8a'), (930, 1090, 240, '#4fd0ff'), (1700, 560, 360, '#6ff0a0'), (900, 420, 420, '#ffc83a')):
        stamp(above.image, firework(size, colour), x - size / 2, y - size / 2)
    return above.image


def compose():
    market = canvas(shadow='#140a3a', seed=111)
    sky(market, ['#1a1760', '#43309a', '#a0559e', '#ff9f80'], 1500)
    for _ in range(130):
        market.fill(ellipse(market.chance.uniform(0, WIDTH), market.chance.uniform(60, 900), market.chance.uniform(2, 5)), '#fff3c0', 0.75)
    glow(market.image, 1800, 230, 150, 80, '#ffe9a8', 0.7)
    scenery(market, ('moon', 1800, 340, 220), how='air')
    trees(market, hill(market, 1380, 30, 1.4, 0.005, ['#4a3a86', '#3a2a70']), 0, WIDTH, 14, 260, 0.5, kinds=('tree',), haze_colour='#3a2a80')
    market.settle()
    paving(market, 1560)
    for x in (24, 2024):
        market.clay(rounded(x - 20, WIRE - 50, 40, 1400, 14), ['#c9604a', '#8a3430'])
    for x0, x1, y in ((24, 300, 1056), (1760, 2024, 946)):
        market.clay(rounded(x0, y, x1 - x0, 30, 12), ['#e9a566', '#a85f36'])
    market.string([(0, WIRE), (WIDTH, WIRE)], 10, '#e8b27a')
    for x in HOOKS:
        market.clay(line(smooth([(x, WIRE), (x, WIRE + 44), (x + 26, WIRE + 76), (x, WIRE + 104), (x - 28, WIRE + 80)], closed=False), 16), BRASS)
    stall(market, 1024, 1980, 1130, '栗子铺')
    cooking_pot(market, POT, COUNTER)
    chestnut_heap(market, POT, COUNTER - 140, 70)
    crate(market, 890, 2870, 700, 120)
    scenery(market, ('pot_plant', 70, 2840, 260), ('drum', 2000, 2600, 200), ('chestnut', 470, 2830, 80))
    return market


def paving(market, top):
    market.fill(rounded(-10, top, 2068, HEIGHT - top + 10, 0), ['#a470a0', '#7c5090', '#5a3c80'])
    y, row = top, 0
    while y < HEIGHT:
        height = (y - 1000) * 0.07
        for k in range(-10, 11):
            stone = rounded(1024 + (k + row % 2 / 2) * height * 3, y + 4, height * 2.85, height - 8, height * 0.36)
            market.fill(stone, market.chance.choice(['#b27a9e', '#a46c98', '#c08a9c']), market.chance.uniform(0.2, 0.4))
        y, row = y + height, row + 1
    market.fill(blurred(ellipse(1024, 2200, 800, 220), 90), '#ffb46a', 0.45)
