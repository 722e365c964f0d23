"""The bedroom: the panda would sleep, if it weren't for three noises. And a fourth, which is his own."""
from art.paint import gingham, glow
from art.props import bunting
from art.rooms import cupboard_door, curtains, frame, niche, rug, sill, wall_shelf, wallpaper, window, wooden_floor
from art.shapes import common, ellipse, minus, polygon, rounded, star, union
from stories._above import ABOVE, MOULDING, more_wall
from stories._cast import CREAM, WOOD
from stories._outings import cabinet, cord, indoor_light, joke, night_view, scenery, wainscot
from story import *

FLOOR, BED, PANE = 1800, 1000, (1260, 300, 620, 640)
NOISES, NOD, VOICE = 3, 30, (BED, 1330)
FLEX = ['#fffaf0', '#c9bde0']


def build(out):
    level = Puzzle('g4-22-01', '再睡五分钟', compose(), light=indoor_light(1700, 500, 0.3), card=(0, 640, 2048),
                   above=upper_wall())
    panda = level.friend('panda', BED, 2010, shadow=False)
    sleeper = level.thing('sleeper', level.layer(sleeping_panda), hidden=True)
    level.thing('quilt', level.layer(quilt))
    wish = level.thing('wish', bubble(BED - 170, 1470, icon='1f4a4'), idle='pulse')
    rumble = level.thing('rumble', level.layer(rumbling), hidden=True, idle='pulse')
    silenced, growl = level.counter(NOISES), [sound('husky_bark'), shake(rumble)]
    quieter = [add(silenced), move(panda, (0, NOD), 0.5), when(silenced, {
        1: say(VOICE, '呼……安静一点了'), 2: say(VOICE, '眼皮……好沉……'), NOISES: [pop(rumble), say(VOICE, '咦，怎么还有声音？')]})]
    panda.on_tap(react(panda, 'sigh'), when(silenced, {NOISES: [growl, say(VOICE, '咕噜噜……是谁在叫？')]},
                                            otherwise=[sound('hand'), say(VOICE, '好吵呀……再睡五分钟')]))
    joke(level, 'teddy', 250, 2640, 280, 'mole', say(VOICE, '小熊很乖，不是他'))
    joke(level, 'socks', 1120, 2740, 170, 'gloves', say(VOICE, '袜子不吵，只是有点味儿'), how='lie')
    level.solution(tap(panda), *the_clock(level, quieter), *the_radio(level, quieter), *the_chime(level, quieter),
                   *the_supper(level, panda, sleeper, silenced, [wish, rumble]))
    level.save(out)


def notes(level, name, x, y):
    return level.thing(f'{name}-noise', level.icon('1f3b6', x, y, 150, 'air'), idle='pulse')


def the_clock(level, quieter):
    clock, noise = level.thing('clock', level.icon('alarm_clock', 200, 1620, 250)), notes(level, 'clock', 330, 1370)
    battery = level.find('battery', level.icon('battery', 300, 2210, 190, 'lie', turn=70), chip='battery', hidden=True, hint='床头那位叫得最响，拍拍它')
    quiet = level.flag()
    level.every(1.5, check(quiet, no=shake(clock)))
    clock.on_tap(sound('battery'), hop(clock), once(mark(quiet), hide(noise), pop(battery), quieter))
    return tap(clock), tap(battery)


def the_radio(level, quieter):
    radio, noise = level.thing('radio', level.icon('radio', 1790, 1620, 290)), notes(level, 'radio', 1900, 1350)
    disc = level.find('disc', level.icon('gold_disc', 1800, 2200, 200, 'lie'), chip='gold_disc', hidden=True, hint='收音机关不掉？顺着电线找找，往下拔')
    plug = level.thing('plug', level.layer(plug_on_its_flex))
    quiet = level.flag()
    radio.on_tap(shake(radio), check(quiet, sound('switch'), [sound('play_music'), say(VOICE, '开关坏啦，只能拔插头了')]))
    plug.on_pull((0, 150), sound('cork_gun'), once(mark(quiet), hide(noise), hop(radio), pop(disc), quieter), stays=True)
    return tap(radio), pull(plug), tap(disc)


def the_chime(level, quieter):
    sash = level.thing('sash', level.layer(window_sash))
    chime, noise = level.thing('chime', level.layer(wind_chime), pivot=(1030, 330)), notes(level, 'chime', 860, 640)
    wind = level.thing('wind', level.icon('1f4a8', 1230, 800, 170, 'air', flip=True), idle='bob')
    leaf = level.find('leaf', level.icon('maple_leaf', 1050, 1120, 190, 'air'), chip='maple_leaf', hidden=True, idle='bob',
                      hint='风铃自己不会响。风是从哪儿进来的？')
    quiet = level.flag()
    level.every(2, check(quiet, no=shake(chime)))
    chime.on_tap(sound('shake_bell'), shake(chime), check(quiet, no=say(VOICE, '窗户开着，风一吹又响了')))
    sash.on_pull((0, 310), sound('slide_window'), once(mark(quiet), hide(noise, wind), pop(leaf), quieter), stays=True)
    return tap(chime), pull(sash), tap(leaf)


def the_supper(level, panda, sleeper, silenced, wakefulness):
    door = level.thing('door', level.layer(larder), states={'open': level.layer(larder, True)})
    honey = level.find('honey', level.icon('honey', 190, 900, 190), chip='honey', hidden=True, hint='柜门缝里，怎么长出了叶子？')
    dream = level.find('dream', bubble(1300, 1480, icon='dumpling'), chip='dumpling', hidden=True, idle='bob',
                       hint='三样都安静了，最后的声音来自团团的肚子')
    bamboo = level.thing('bamboo', level.icon('bamboo', 480, 900, 290), hidden=True)
    shoe = level.thing('slipper', level.icon('flip_flop', 1500, 2620, 220, 'lie'))
    door.on_tap(sound('open_wardrobe'), once(picture(door, 'open'), pop(honey, bamboo)))
    honey.when_found(say(VOICE, '这罐留着当早饭'))
    shoe.drop_on(panda, sound('hand'), react(panda, 'dejected'), say(VOICE, '拖鞋可堵不住耳朵'))
    asleep = [sound('branch'), hide(bamboo, *wakefulness), react(panda, 'cheer'), say(VOICE, '咔嚓……原来是我饿了呀'), wait(2),
              hide(panda), show(sleeper), puff((780, 1380), '1f4a4', 200), wait(1.3), pop(dream)]
    bamboo.drop_on(panda, when(silenced, {NOISES: asleep}, otherwise=[sound('hand'), say(VOICE, '不急，这么吵，吃不香')]))
    return tap(door), tap(honey), drag(shoe, panda), drag(bamboo, panda), tap(dream)


# ---- what moves
def sleeping_panda(room):
    x, y, fur = BED, 1720, ['#6f58b0', '#4a3888']
    for side in (-1, 1):
        room.clay(ellipse(x + side * 140, y - 130, 56), fur)
    head = ellipse(x, y, 185, 165)
    room.shadow(head, -12, 10, 12, 0.35)
    room.clay(head, ['#fbf4ff', '#d8c8f4'])
    for side in (-1, 1):
        eye = x + side * 76
        room.clay(ellipse(eye, y, 52, 56), fur)
        room.fill(minus(ellipse(eye, y + 2, 30, 20), ellipse(eye, y - 10, 34, 20)), '#ffffff')
        room.fill(ellipse(x + side * 122, y + 72, 26, 15), '#ff9ab0', 0.7)
    room.clay(ellipse(x, y + 52, 22, 15), '#4a2838')
    room.fill(ellipse(x, y + 92, 12, 14), '#a84860')


def quilt(room):
    cover = union(rounded(BED - 470, 1860, 940, 470, 90), ellipse(BED, 1960, 300, 120))
    room.shadow(cover, -10, 16, 14, 0.4)
    room.fill(cover, gingham(*cover.size, 9, '#4fb8a0'))
    room.shade(cover, depth=30, blur=28)
    room.clay(common(cover, rounded(BED - 480, 1830, 960, 110, 20)), CREAM, depth=10, blur=9)
    for side in (-1, 1):
        room.clay(rounded(BED + side * 480 - 34, 2150, 68, 310, 30), WOOD)
    room.clay(rounded(BED - 460, 2230, 920, 170, 40), WOOD, depth=12, blur=10)
    room.clay(star(BED, 2316, 56), ['#fff0a0', '#ffb83a'])


def rumbling(room):
    for side in (-1, 1):
        for reach in (130, 190):
            cord(room, [(BED + side * (reach + 16 * (k % 2)), 1980 + k * 34) for k in range(5)], ['#ff9a78', '#e0503a'], 16)
    scenery(room, 'air', ('1f3b6', BED, 2130, 160))


def plug_on_its_flex(room):
    cord(room, [(1590, 1240), (1590, 1380)], FLEX, 16)
    body = rounded(1540, 1150, 100, 120, 36)
    room.shadow(body, -8, 10, 7, 0.4)
    room.clay(body, ['#ff9a78', '#e0503a'])


def upper_pane(room):
    left, top, width, height = PANE
    outer, glass = rounded(left, top, width, height / 2 + 10, 14), rounded(left + 30, top + 30, width - 60, height / 2 - 60, 10)
    room.fill(glass, '#cfe8ff', 0.2)
    room.fill(common(glass, polygon([(left + 150, top), (left + 230, top), (left + 110, top + 330), (left + 30, top + 330)])), '#ffffff', 0.25)
    room.clay(minus(outer, glass), WOOD, depth=6, blur=5)


def window_sash(room):
    """Pushed up, it lies over the upper pane."""
    left, top, width, height = PANE
    upper_pane(room)
    x, y = left + width / 2, top + height / 2 + 20
    room.clay(minus(ellipse(x, y, 52), ellipse(x, y, 30)), ['#ff9a78', '#e0503a'], depth=6, blur=5)


def wind_chime(room):
    scenery(room, 'hang', ('wind_chime', 1030, 760, 330))


def larder(room, opened=False):
    if opened:
        niche(room, 70, 520, 540, 390, ('#a85c4c', '#e0a070'), shelves=(660,))
        scenery(room, 'shelf', ('jar', 150, 664, 110), ('bowl', 280, 664, 110))
        return
    for left, knob in ((66, 'right'), (342, 'left')):
        cupboard_door(room, left, 516, 272, 398, ('#ffb894', '#f07a58'), knob)
    room.put('herb', 390, 690, 150, 'hang', extra=True, now=True)


# ---- the place
def upper_wall():
    above = more_wall(['#ab96e4', '#bba8ec'], '#ffffff', 'star', (150, 110), shadow='#2f2458',
                      hung=(('cloud', 330, 250, 90), ('star', 640, 110, 200), ('star', 1330, 130, 120), ('cloud', 1700, 290, 150)))
    above.string([(1030, MOULDING), (1030, ABOVE)], 6, '#fff6e2')
    return above.image


def compose():
    room = canvas(shadow='#2f2458', seed=23)
    wallpaper(room, FLOOR, ['#bba8ec', '#d8c8f6', '#cdbdf2'], '#ffffff', 'star', step=(150, 110))
    wainscot(room, 1460, FLOOR, '#f4c8c0')
    bunting(room, -40, 60, 2090, 50, 30, 18, 76)
    left, top, width, height = PANE
    window(room, night_view(width, height, ('houses', 190, 580, 220), ('fir', 500, 600, 200)), left, top, bars=(0, 0))
    upper_pane(room)
    sill(room, left + width / 2, top + height + 26, width + 100)
    curtains(room, left - 110, left + width + 110, top - 70, top + height, '#7a9be8', width=120)
    room.string([(1030, 0), (1030, 450)], 6, '#fff6e2')
    frame(room, 340, 715, 610, 460, WOOD)
    scenery(room, 'shelf', ('pot_plant', 160, 488, 190), ('books', 360, 488, 170), ('rocket', 540, 488, 160))
    wall_shelf(room, 300, 1170, 440)
    scenery(room, 'shelf', ('picture', 190, 1174, 150), ('candle', 390, 1174, 140))
    wooden_floor(room, FLOOR, '#e0a878', 22)
    rug(room, 1000, 2540, 1700, 520, ('#8f8be0', '#fff0d8', '#ffc64a', '#fff0d8'))
    room.clay(rounded(1510, 1110, 160, 160, 30), CREAM)
    for x in (1570, 1610):
        room.fill(rounded(x - 6, 1170, 12, 40, 5), '#5a3a5a')
    cord(room, [(1590, 1340), (1590, 1540), (1630, 1600), (1720, 1580)], FLEX, 16)
    for x in (230, 1790):
        cabinet(room, x, 1960, 380, 340, '#8fc8f0')
        for y in (1684, 1816):
            cupboard_door(room, x - 164, y, 328, 120, ('#c4e8f8', '#82bce4'), 'middle')
    bedstead(room)
    scenery(room, 'lie', ('open_book', 700, 2720, 230), ('yarn', 1880, 2780, 190))
    return room


def bedstead(room):
    room.shadow(ellipse(BED - 40, 2440, 560, 50), 0, 0, 16, 0.5)
    board = union(rounded(BED - 440, 1480, 880, 560, 60), ellipse(BED, 1520, 400, 200))
    room.shadow(board, -16, 12, 16, 0.4)
    room.clay(board, WOOD, depth=18, blur=16)
    glow(room.image, BED, 1560, 200, 90, '#ffe0a0', 0.4)
    room.clay(rounded(BED - 350, 1610, 700, 320, 120), ['#ffffff', '#ffdfb8'], depth=22, blur=20)
