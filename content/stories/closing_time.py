"""The museum at dusk: the rabbit has painted past closing time, and the door asks how many legs four exhibits have."""
from art.paint import glow, text
from art.props import bunting
from art.rooms import chequered_floor, cupboard_door, drape, frame, rug, wallpaper
from art.shapes import blob, ellipse, line, rounded, smooth, union
from stories._above import more_wall
from stories._cast import BRASS, CREAM
from stories._outings import cabinet, indoor_light, joke, night_view, scenery, wainscot
from stories._touches import lively
from story import *

FLOOR, DOOR, TANK, SWITCH = 1750, (660, 760, 730, 990), (1730, 1130), (1730, 640)
MAMMOTH, URN, PENGUIN = (320, 1560), (1740, 2440), (300, 800)


def build(out):
    level = Puzzle('g4-23-02', '闭馆以后', compose(), light=indoor_light(1500, 300, 0.3), card=(0, 380, 2048),
                   above=upper_wall())
    lively(level, (300, 320, 'bonfire', 'fire'), (1740, 320, 'husky_bark', 'paw_print'), (1024, 500, 'clock', '1f3b6'))
    rabbit = level.friend('rabbit', 620, 2660)
    rabbit.on_tap(sound('hand'), react(rabbit, 'sigh'), say(rabbit, '画得太入迷……\n门已经锁上了'))
    wish = level.thing('wish', bubble(620, 2020, icon='garden_house'), idle='pulse', in_front=True)
    joke(level, 'palette', 220, 2640, 230, 'gloves', say(rabbit, '画动物，我总是先数腿'), how='lie')
    level.solution(*the_exhibits(level, rabbit), *the_urn(level, rabbit), *the_door(level, rabbit, wish))
    level.save(out)


def the_exhibits(level, rabbit):
    bird = level.thing('penguin', level.icon('penguin', *PENGUIN, 320))
    egg = level.find('egg', level.icon('egg', PENGUIN[0] + 190, PENGUIN[1], 140), chip='egg', hidden=True, hint='企鹅站得笔直，脚下像是护着什么')
    bird.on_tap(sound('knock_ice'), hop(bird), once(pop(egg)), say(rabbit, '两条小短腿，真可爱'))

    beast = level.thing('mammoth', level.layer(mammoth))
    beast.on_tap(sound('sculpture'), shake(beast), say(rabbit, '四条腿，像四根柱子'))
    brush = level.find('brush', level.icon('brush', 250, 2100, 210, 'lie'), chip='brush', hidden=True, hint='防尘布下面鼓鼓的，掀开看看')
    sheet = level.thing('sheet', level.layer(dust_sheet))
    sheet.on_tap(sound('curtain'), fade_out(sheet), pop(brush))
    brush.when_found(react(rabbit, 'cheer'), say(rabbit, '我的画笔在这儿呀'))

    swimmer = level.thing('octopus', level.layer(octopus))
    swimmer.on_tap(sound('cup_fill'), hop(swimmer, (0, -20)), say(rabbit, '一、二、三……慢点，别动'))
    shell = level.find('shell', level.icon('shell', 1900, 1390, 150, 'air'), chip='shell', hidden=True, hint='水族箱黑漆漆的，电线通到哪儿？')
    dark = level.thing('dark', level.layer(dark_water))
    dark.on_tap(sound('knock_ice'), say(rabbit, '那个……里面有双眼睛'))
    switch = level.thing('switch', level.layer(light_switch), states={'on': level.layer(light_switch, True)})
    switch.on_tap(sound('switch'), once(picture(switch, 'on'), fade_out(dark), pop(shell)))
    return tap(bird), tap(egg), tap(sheet), tap(brush), tap(dark), tap(switch), tap(shell)


def the_urn(level, rabbit):
    x, y = URN
    tail = level.thing('tail', level.layer(snake_tail))
    snake = level.thing('snake', level.icon('snake', x + 10, y - 230, 290, 'air'), hidden=True, idle='bob')
    urn = level.thing('urn', level.icon('amphora', x, y, 330))
    ring = level.find('ring', level.icon('ring', 1420, 2400, 170, 'stand'), chip='ring', hidden=True, hint='罐子里的住客，听见音乐才肯出来')
    flute = level.thing('flute', level.icon('flute', 1200, 2700, 280, 'lie'))
    awake = level.flag()
    urn.on_tap(sound('sculpture'), shake(urn), check(awake, say(rabbit, '一条腿也没有呢'), say((x, y - 360), '嘶……', icon='1f3b6')))
    flute.drop_on(urn, sound('play_music'), puff((x - 220, y - 380), '1f3b6', 170), once(mark(awake), hide(tail), pop(snake, ring)))
    flute.drop_on(rabbit, sound('play_music'), say(rabbit, '离罐子近一点再吹吧'))
    return tap(urn), drag(flute, rabbit), drag(flute, urn), tap(ring)


def the_door(level, rabbit, wish):
    cat = level.friend('cat', 850, FLOOR - 10, hidden=True)
    panda = level.friend('panda', 1200, FLOOR - 10, hidden=True)
    lantern = level.find('lantern', level.icon('lantern', 1260, 2060, 270, 'stand'), chip='lantern', hidden=True,
                         hint='四位动物的上面，为什么画着腿和脚印？')
    animals = clues('penguin', 'mammoth', 'snake', 'octopus')
    lock = level.lock('2408', level.layer(locked_door, animals), animals, sound('open_door'), hide(wish), show(cat, panda), pop(lantern),
                      react(cat, 'wave'), react(rabbit, 'cheer'), say(rabbit, '你们……来接我啦！'))
    lantern.when_found(react(cat, 'cheer'), react(panda, 'cheer'), react(rabbit, 'cheer'))
    return unlock_with_code(lock), tap(lantern)


# ---- what moves
def mammoth(hall):
    scenery(hall, 'shelf', ('mammoth', *MAMMOTH, 460))


def dust_sheet(hall):
    x, y = MAMMOTH
    drape(hall, blob([(x - 270, y - 10), (x - 260, y - 330), (x - 150, y - 480), (x + 130, y - 450), (x + 260, y - 310), (x + 280, y - 10), (x, y - 30)]),
          '#ffe6d0', folds=6)


def octopus(hall):
    """Drawn by hand, as the icon hides some of its eight legs."""
    (x, y), skin = TANK, ['#ff9ac0', '#e8508a']
    for k in range(8):
        out = k - 3.5
        leg = [(x + out * 16, y - 10), (x + out * 40, y + 70 - abs(out) * 12), (x + out * 52, y + 170 - abs(out) * 26), (x + out * 60, y + 200 - abs(out) * 36)]
        hall.clay(line(smooth(leg, closed=False), 32, taper=0.6), skin, depth=5, blur=4)
    hall.clay(ellipse(x, y - 80, 100, 106), skin)
    eyes(hall)


def eyes(hall):
    for side in (-1, 1):
        hall.fill(ellipse(TANK[0] + side * 38, TANK[1] - 66, 22, 26), '#ffffff')
        hall.fill(ellipse(TANK[0] + side * 38 - 4, TANK[1] - 62, 11, 14), '#2a1838')


def tank_water():
    return rounded(TANK[0] - 250, TANK[1] - 240, 500, 500, 30)


def dark_water(hall):
    hall.fill(tank_water(), ['#1c2458', '#141838'])
    eyes(hall)


def light_switch(hall, on=False):
    x, y = SWITCH
    plate = rounded(x - 70, y - 90, 140, 180, 30)
    hall.shadow(plate, -8, 10, 7, 0.4)
    hall.clay(plate, CREAM)
    hall.fill(rounded(x - 30, y - 60, 60, 120, 26), '#8a6a5a')
    hall.clay(ellipse(x, y + (-32 if on else 32), 38), ['#a0e365', '#4db749'] if on else ['#ff9a78', '#e0503a'])


def snake_tail(hall):
    x, y = URN
    hall.clay(line(smooth([(x, y - 290), (x + 20, y - 370), (x + 80, y - 390), (x + 100, y - 440)], closed=False), 40, taper=0.3), ['#a0e365', '#3f9a48'])


def locked_door(hall, animals):
    left, top, width, height = DOOR
    x, y = left + width / 2, top + 250
    hall.fill(rounded(left, top, width, height, 8), '#6a3020')
    for leaf, knob in ((left, 'right'), (x, 'left')):
        cupboard_door(hall, leaf, top, width / 2, height, ('#e08a5a', '#a85038'), knob)
    plate = rounded(x - 300, y - 110, 600, 540, 48)
    hall.shadow(plate, -8, 14, 10, 0.5)
    hall.clay(plate, BRASS, depth=9, blur=8)
    hall.fill(rounded(x - 282, y - 92, 564, 504, 36), ['#fffaf0', '#ffe6bc'])
    scenery(hall, 'air', ('1f9b5', x - 130, y + 70, 130), ('paw_print', x, y + 70, 120), ('2753', x + 130, y + 70, 120))
    hall.lay(animals.reduce(2), round(x - 250), y + 100)
    for k in range(4):
        across = x + (k - 1.5) * 125
        hall.fill(rounded(across - 50, y + 236, 100, 136, 24), ['#3a2448', '#7a5490', '#3a2448'])
        hall.fill(ellipse(across, y + 304, 28, 42), '#fff6e2')
        hall.fill(ellipse(across, y + 304, 12, 27), '#7a5490')


# ---- the place
def upper_wall():
    above = more_wall(['#4f88a8', '#5f9ab8'], '#d8f4f0', 'clover', (140, 96), wood='#c98a5a', shadow='#2a2450',
                      hung=(('whale', 1024, 340, 60), ('tropical_fish', 420, 180, 160), ('turtle', 1640, 210, 130)))
    return above.image


def compose():
    hall = canvas(shadow='#2a2450', seed=26)
    wallpaper(hall, FLOOR, ['#5f9ab8', '#8fc8d0', '#7ab8c4'], '#d8f4f0', 'clover', step=(140, 96))
    wainscot(hall, 1460, FLOOR, '#c98a5a')
    bunting(hall, -40, 60, 2090, 60, 60, 18, 80, ('#ffd04a', '#fff3dc', '#ff8b6e'))
    chequered_floor(hall, FLOOR, '#f8ecdc', '#c8bce0')
    doorway(hall)
    for x, name in ((300, 'volcano'), (1740, 'sauropod')):
        frame(hall, x, 320, 340, 250)
        scenery(hall, 'air', (name, x, 410, 180))
    hall.clay(rounded(90, PENGUIN[1] - 6, 500, 70, 26), ['#ffffff', '#a8d8f0'])
    cabinet(hall, MAMMOTH[0], 1860, 520, 300, '#e8dcf0')
    aquarium(hall)
    rug(hall, 1000, 2440, 1200, 520, ('#d8504a', '#ffc64a', '#e8705a', '#fff0d8'))
    cabinet(hall, URN[0], 2720, 360, 280, '#e8dcf0')
    for x, y, name in ((MAMMOTH[0], 1730, 'bone'), (TANK[0], 1650, 'wave'), (URN[0], 2600, '1f3b6')):
        frame(hall, x, y, 220, 150)
        scenery(hall, 'air', (name, x, y + 46, 92))
    return hall


def doorway(hall):
    left, top, width, height = DOOR
    x = left + width / 2
    arch = union(rounded(left - 50, top - 60, width + 100, height + 60, 16), ellipse(x, top - 40, width / 2 + 50, 330))
    hall.shadow(arch, -16, 10, 16, 0.4)
    hall.clay(arch, CREAM, depth=14, blur=12)
    hall.insert(night_view(width, height, ('houses', 170, 790, 240), ('fir', 600, 800, 260)), rounded(left, top, width, height, 8, margin=0))
    scenery(hall, 'hang', ('wall_clock', x, 590, 170))
    text(hall.image, x, 670, '博物馆', 100, '#8a4a2a')


def aquarium(hall):
    x, y = TANK
    hall.string([SWITCH, (x, y - 260)], 14, '#fff3dc')
    cabinet(hall, x, 1860, 520, 450, '#e8dcf0')
    hall.clay(rounded(x - 274, y - 270, 548, 550, 44), BRASS, depth=8, blur=7)
    hall.fill(tank_water(), ['#c8f8f4', '#6ad0ec', '#3aa0d8'])
    glow(hall.image, x, y - 120, 90, 50, '#ffffff', 0.4)
    scenery(hall, 'air', ('bubbles', x + 180, y - 110, 90), ('coral', x - 200, y + 258, 90))
