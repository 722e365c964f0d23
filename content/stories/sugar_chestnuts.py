"""Sugar chestnuts: a card on the wall tells how to cook them, and a second one hides under the magnet."""
import math

from art.grounds import hill
from art.paint import gingham, glow, text
from art.place import Place
from art.props import plate
from art.rooms import chequered_floor, cupboard_door, curtains, wall_shelf, wall_tiles, wallpaper, window
from art.shapes import ellipse, line, polygon, rounded, smooth, star, union
from stories._above import more_wall
from stories._cast import CREAM, WOOD
from stories._street import CORAL, IRON, TEAL, chestnut_bag, chestnut_heap, cooking_pot, scenery
from stories._touches import lively
from story import *

COUNTER, FLOOR, STOVE, TABLE = 1500, 2000, 1100, 2560
SUGARED, CAKE = (('chestnut', 'honey'), 3), (('chestnut', 'egg', 'milk'), 2)


def build(out):
    level = Puzzle('g4-02-04', '糖炒栗子', compose(), light={'sun': (1700, 400), 'dusk_from': 0.8, 'dusk_to': 1.7}, card=(60, 480, 1950),
                   above=upper_wall())
    lively(level, (260, 260, 'ice_in_cup', 'drop'), (740, 260, 'clock', '1f3b6'), (1660, 520, 'open_window', 'sparkles'))
    panda, rabbit = level.friend('panda', 230, 2810), level.friend('rabbit', 1840, 2815)
    level.spot('salt', 640, COUNTER - 80, 270).on_tap(sound('ice_in_cup'), say(panda, '做甜点，用不着盐'))
    panda.on_tap(react(panda, 'talk'), say(panda, '不急：下锅，调火，再按铃'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '那个……冰箱上好像压着东西'))
    level.solution(*the_drawers(level, panda), *the_dishes(level, panda, rabbit))
    level.save(out)


def the_drawers(level, panda):
    spoon = level.find('spoon', level.icon('spoon', 1700, 1700, 210, 'air', turn=20), chip='spoon', hidden=True, hint='抽屉没关严，夹着什么？')
    drawer = level.thing('drawer', level.layer(drawer_front), states={'open': level.layer(drawer_front, True)})
    opener = level.spot('drawer-knob', 1700, 1700, 520, 270)
    opener.on_tap(sound('open_drawer'), picture(drawer, 'open'), hide(opener), pop(spoon))
    spoon.when_found(react(panda, 'cheer'), say(panda, '有勺子，就能尝一口了'))

    mouse = level.thing('mouse', level.icon('mouse', 680, 2170, 190))
    wish = level.thing('mouse-wish', bubble(660, 1990, icon='cheese'), idle='pulse')
    bow = level.find('bow', level.icon('bow', 920, 2190, 170, 'lie'), chip='bow', hidden=True, hint='小老鼠想吃的，在凉快的地方')
    fridge = level.thing('fridge', level.layer(cold_room), hidden=True)
    door = level.spot('fridge-door', 230, 1620, 420, 560)
    cheese = level.thing('cheese', level.icon('cheese', 230, 1640, 200), hidden=True)
    door.on_tap(sound('open_wardrobe'), show(fridge, cheese), hide(door), puff(cheese, 'snowflake', 160))
    mouse.on_tap(sound('mole'), hop(mouse), say(mouse, '吱，我有扎点心的丝带，换吗？'))
    cheese.drop_on(panda, sound('hand'), say(panda, '慢着，有人比我更馋它'))
    cheese.drop_on(mouse, sound('mole'), hide(cheese, wish), hop(mouse), pop(bow))
    return tap(opener), tap(spoon), tap(door), drag(cheese, panda), drag(cheese, mouse), tap(bow)


def the_dishes(level, panda, rabbit):
    first = level.thing('card', level.layer(card, 760, 1040, *SUGARED, 'chestnut'))
    first.shows(close_up(lambda sheet: big_card(sheet, '糖炒栗子', *SUGARED)), sound('close_album'))
    second = level.thing('cake-card', level.layer(card, 240, 1040, *CAKE, 'shortcake'), locked=True)
    second.shows(close_up(lambda sheet: big_card(sheet, '栗子蛋糕', *CAKE)), sound('close_album'))
    magnet = level.thing('magnet', level.layer(flower_magnet, 225, 1020))
    magnet.on_tap(sound('rock'), once(move(magnet, (0, -330), 0.4), unlock(second), say(rabbit, '还有一张菜谱！')))

    pot = level.spot('pot', STOVE, COUNTER - 150, 440, 300).on_tap(sound('hit_trash_box'), say(panda, '菜谱上画什么，就放什么'))
    shelf = {'chestnut': (760, 680), 'honey': (1060, 680), 'milk': (1440, 1130), 'egg': (1720, 1130), 'chilli': (1910, COUNTER)}
    food = {name: level.thing(name, level.layer(chestnut_heap, *at, 92) if name == 'chestnut' else level.icon(name, *at, 200))
            for name, at in shelf.items()}
    in_pot = {thing: level.thing(f'in-pot-{k}', level.icon(name, STOVE - 140 + k * 70, COUNTER - 150, 130, 'air'), hidden=True)
              for k, (name, thing) in enumerate(food.items())}
    knob = level.thing('knob', level.layer(dial, STOVE, 1740, 0), states={str(at): level.layer(dial, STOVE, 1740, at) for at in range(1, 5)})
    bell = level.thing('bell', level.icon('service_bell', 1560, COUNTER, 210))
    wish = level.thing('wish', bubble(1840, 2180, icon=egg_on_a_flame(level)), idle='pulse')
    fried = level.find('fried-egg', level.icon('fried_egg', 1370, TABLE - 20, 230), chip='fried_egg', hidden=True,
                       hint='糯米的早饭只要一样东西，别忘了开火')
    sugared = level.find('sugared', level.layer(chestnut_bag, 1040, TABLE - 20), hidden=True, hint='看看墙上的菜谱：放什么，火开到几？')
    cake = level.find('cake', level.icon('shortcake', 710, TABLE - 20, 240), chip='shortcake', hidden=True, hint='大花冰箱贴下面，露出一个纸角')

    def served(dish, *steps):
        return [sound('sculpture_success'), puff(pot), once(pop(dish)), *steps]

    def parts(names):
        return [food[name] for name in names]
    cook = recipe(level, pot, in_pot, bell, [
        (parts(SUGARED[0]), SUGARED[1], served(sugared, react(panda, 'cheer'), say(panda, '又香又糯'))),
        (parts(CAKE[0]), CAKE[1], served(cake, react(panda, 'cheer'), say(panda, '一口锅，两样点心'))),
        *((parts(['egg']), heat, served(fried, hide(wish), react(rabbit, 'cheer'))) for heat in range(1, 5)),
        (parts(['egg']), 0, [sound('rock'), hop(wish), react(rabbit, 'dejected'), say(panda, '火没开，蛋还是生的')])],
        [sound('sculpture_fail'), puff((STOVE, COUNTER - 330), 'rain_cloud', 420), react(panda, 'dejected'),
         say(panda, '咳咳……是材料不对，\n还是火候不对？')], knob)
    cake.when_found(react(panda, 'cheer'), react(rabbit, 'cheer'), say(rabbit, '明天……就能开张啦'))
    return (look(first), cook(parts(['chilli']), 1), cook(parts(SUGARED[0]), SUGARED[1]), tap(sugared), cook(parts(['egg'])), cook(parts(['egg']), 1), tap(fried),
            tap(magnet), look(second), cook(parts(CAKE[0]), CAKE[1]), tap(cake))


# ---- what moves
def egg_on_a_flame(level):
    return level.icon('fire', 500, 640, 200, 'air') + level.icon('fried_egg', 500, 520, 300, 'air')


def dial(place, x, y, position, radius=170):
    def towards(number, reach):
        angle = math.radians(-110 + 55 * number)
        return x + math.sin(angle) * radius * reach, y - math.cos(angle) * radius * reach
    place.clay(ellipse(x, y, radius), CREAM, depth=6, blur=5)
    for number in range(5):
        if number:
            text(place.image, *towards(number, 0.76), str(number), round(radius * 0.42), '#e4553a' if number == position else '#5a2e1a')
        else:
            place.fill(ellipse(*towards(0, 0.76), radius * 0.07), '#5a2e1a')
    place.clay(ellipse(x, y, radius * 0.5), CORAL)
    place.clay(line(smooth([towards(position, -0.3), towards(position, 0.5)], closed=False), radius * 0.2, taper=0.4), ['#ffffff', '#ffe6bc'], depth=3, blur=3)
    if position:
        scenery(place, ('fire', x, y + radius * 0.95, round(radius * (0.25 + 0.06 * position))), how='air')


def card(place, x, y, names, heat, dish):
    sheet = rounded(x - 150, y - 160, 300, 320, 16)
    place.shadow(sheet, -8, 12, 8, 0.35)
    place.clay(sheet, ['#fffdf4', '#f9e8c8'], depth=4, blur=4)
    scenery(place, (dish, x - 62, y - 10, 120), *((name, x + (k - (len(names) - 1) / 2) * 92, y + 120, 88) for k, name in enumerate(names)),
            ('fire', x + 44, y - 34, 70), how='air')
    text(place.image, x + 102, y - 64, str(heat), 64, '#e4553a')


def big_card(sheet, title, names, heat):
    text(sheet.image, 550, 170, title, 130, '#5a2e1a')
    for k, name in enumerate(names):
        x = 550 + (k - (len(names) - 1) / 2) * 330
        scenery(sheet, (name, x, 540, 230), how='air')
        if k:
            text(sheet.image, x - 165, 430, '+', 110, '#99643f')
    dial(sheet, 370, 910, heat, 240)
    scenery(sheet, ('service_bell', 840, 1030, 240), how='air')


def flower_magnet(place, x, y):
    petals = union(*(ellipse(x + 104 * math.cos(k * math.pi / 3), y + 104 * math.sin(k * math.pi / 3), 78) for k in range(6)))
    place.shadow(petals, -8, 12, 8, 0.35)
    place.clay(petals, ['#ffb0c8', '#f0688f'], depth=12, blur=10)
    place.clay(ellipse(x, y, 74), ['#ffe27a', '#ffaa2b'])


def drawer_front(place, pulled=False):
    if pulled:
        place.fill(rounded(1450, 1590, 500, 150, 14), ['#123a44', '#3a6a68'])
    else:
        place.clay(line([(1800, 1620), (1870, 1560)], 20, taper=2), ['#ffffff', '#aab0c8'], depth=4, blur=3)
    cupboard_door(place, 1440, 1720 if pulled else 1600, 520, 170, knob='middle')


def cold_room(place):
    place.fill(rounded(30, 1350, 400, 600, 30), ['#7fb4d8', '#dff4fc'])
    for y in (1640, 1910):
        place.clay(rounded(30, y, 400, 20, 8), ['#ffffff', '#bcd8ec'])
    scenery(place, ('broccoli', 130, 1912, 160), ('watermelon', 320, 1912, 170), how='shelf')
    place.clay(polygon([(430, 1340), (520, 1310), (520, 2010), (430, 1960)]), ['#e4f8ff', '#9ccce8'], depth=7, blur=6)


# ---- the place
def upper_wall():
    above = more_wall(['#ffd79a', '#ffdfae'], '#f8c98a', 'clover', (84, 52),
                      hung=(('garlic', 330, 150, 80), ('herb', 740, 200, 60), ('basket', 1200, 250, 110), ('mushroom', 1680, 150, 70)))
    return above.image


def compose():
    kitchen = canvas(shadow='#4a2030', seed=21)
    wallpaper(kitchen, 1180, ['#ffdfae', '#ffe9c6', '#ffe2b4'], '#f8c98a')
    wall_tiles(kitchen, 1180, COUNTER, tile=(110, 90))
    view = Place(seed=5, width=520, height=520)
    view.backdrop(['#7cc6f2', '#cdeefa', '#fff0cf'])
    glow(view.image, 400, 100, 70, 40, '#fffbe0', 0.9)
    hill(view, 390, 16, 1, 0.012, ['#b4dc6c', '#6fb44a'])
    scenery(view, ('tree', 140, 450, 240), ('garden_house', 380, 440, 170), how='air')
    window(kitchen, view, 1400, 240)
    curtains(kitchen, 1340, 1980, 200, 800)
    for x, y, width in ((910, 678, 620), (1600, 1128, 620), (620, 340, 1000)):
        wall_shelf(kitchen, x, y, width)
    scenery(kitchen, ('teapot', 260, 344, 180), ('pot_plant', 500, 344, 200), ('mantel_clock', 740, 344, 170), ('books', 980, 344, 170), how='shelf')
    chequered_floor(kitchen, FLOOR)
    kitchen.shadow(rounded(0, FLOOR - 30, WIDTH, 60, 10), 0, 10, 14, 0.45)
    kitchen.clay(rounded(460, COUNTER, 1620, FLOOR - COUNTER, 10), TEAL, depth=8, blur=8)
    cupboard_door(kitchen, 500, 1600, 300, 370)
    cupboard_door(kitchen, 1440, 1800, 520, 170, knob='middle')
    kitchen.clay(rounded(450, COUNTER - 16, 1640, 64, 20), WOOD, depth=7, blur=6)
    kitchen.clay(rounded(STOVE - 270, COUNTER - 10, 540, FLOOR - COUNTER + 16, 30), ['#ffc46a', '#f08a3a'], depth=14, blur=12)
    kitchen.clay(rounded(STOVE - 250, COUNTER - 30, 500, 44, 18), IRON, depth=5, blur=4)
    cooking_pot(kitchen, STOVE, COUNTER - 20)
    scenery(kitchen, ('salt', 580, COUNTER - 6, 140), ('wooden_cup', 720, COUNTER - 6, 130), how='shelf')
    kitchen.clay(rounded(-10, 480, 480, FLOOR - 460, 70), ['#e4f8ff', '#9ccce8'], depth=18, blur=16)
    kitchen.fill(rounded(-10, 1300, 480, 12, 4), '#6a9cc0')
    kitchen.clay(rounded(50, 1380, 36, 240, 18), CORAL)
    kitchen.clay(star(280, 1600, 60), ['#ffe27a', '#ffaa2b'])
    dining_table(kitchen, 1040)
    return kitchen


def dining_table(kitchen, x):
    kitchen.shadow(ellipse(x - 40, 2840, 560, 50), 0, 0, 18, 0.4)
    for side in (-1, 1):
        kitchen.clay(rounded(x + side * 430 - 32, TABLE, 64, 290, 20), WOOD)
    top = rounded(x - 540, TABLE - 170, 1080, 310, 70)
    kitchen.fill(top, gingham(*top.size, 14, '#f4603f'))
    kitchen.fill(rounded(x - 540, TABLE + 60, 1080, 80, 36), '#8a2a2a', 0.2)
    kitchen.shade(top, depth=14, blur=12)
    for dx in (-330, 0, 330):
        plate(kitchen, x + dx, TABLE - 50, 290)
