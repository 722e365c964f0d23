"""The classroom: the cat's bell has slipped behind a desk, where no paw reaches but a magnet on a thread does."""
from art import icons, paint
from art.props import bunting
from art.rooms import cupboard_door, frame, panes_of_light, paper, rug, sill, wall_shelf, wallpaper, window, wooden_floor
from art.shapes import blurred, ellipse, line, rounded, smooth
from stories._above import more_wall
from stories._cast import BRASS
from stories._outings import cabinet, cord, day_view, indoor_light, joke, scenery, wainscot
from stories._touches import drag_finger_to
from story import *

FLOOR, DESK_FOOT, DESK_TOP, HOOK = 1800, 1900, 1500, (1700, 1010)
DESKS = (350, '#ffb35e'), (1010, '#7ac8e8'), (1680, '#ff9a8a')
WOOL = ['#5cb8f0', '#2a84d8']


def build(out):
    level = Puzzle('g4-21-01', '铃铛去哪儿了', compose(), light=indoor_light(1700, 420), card=(0, 60, 2048),
                   above=upper_wall())
    cat = level.friend('cat', 400, 2640)
    cat.on_tap(sound('hand'), react(cat, 'talk'), say(cat, '咦？备用的小铃铛呢？\n刚才还在这儿的！'))
    joke(level, 'globe', 1130, DESK_TOP, 240, 'rotate_light', say(cat, '总不会滚到南极去了吧'), how='shelf')
    joke(level, 'football', 880, 2680, 190, 'hit_rock', say(cat, '我就踢了一脚……\n铃铛就飞了'))
    joke(level, 'wall_clock', 1240, 330, 190, 'clock', say(cat, '快放学了，快找快找！'), how='hang')
    level.solution(*the_crayon(level, cat), *the_board(level, cat), *the_hamster(level, cat), *the_fishing(level, cat))
    level.save(out)


# ---- the finds
def drawer_of(level, number, peeping):
    x, colour = DESKS[number]
    return level.thing(f'drawer{number}', level.layer(drawer, x, colour) + peeping, states={'open': level.layer(drawer, x, colour, True)})


def the_crayon(level, cat):
    box = drawer_of(level, 0, level.icon('crayon', 500, 1640, 120, 'hang', turn=20))
    crayon = level.find('crayon', level.icon('crayon', 350, 1700, 220, 'air'), chip='crayon', hidden=True, hint='有个抽屉没关严，夹着什么呢')
    box.on_tap(sound('open_drawer'), shake(box), once(picture(box, 'open'), pop(crayon)))
    crayon.when_found(react(cat, 'cheer'), say(cat, '上星期丢的蜡笔！'))
    return tap(box), tap(crayon)


def the_board(level, cat):
    dust = level.thing('scribble', level.layer(scribble))
    medal = level.find('star', level.icon('star', 900, 800, 190, 'hang'), chip='star', hidden=True, hint='黑板涂得乱糟糟的，该值日啦')
    sponge = level.thing('sponge', level.icon('sponge', 330, 1046, 190))
    dust.on_tap(sound('gloves'), shake(sponge), say(cat, '用手越擦越花'))
    sponge.drop_on(dust, sound('curtain'), fade_out(dust), pop(medal), say(cat, '底下还画着一道题！'))
    sponge.drop_on(cat, sound('gloves'), react(cat, 'sigh'), say(cat, '我早上洗过脸啦'))
    medal.when_found(react(cat, 'cheer'), say(cat, '值日小明星，是我！'))
    return drag(sponge, cat), drag(sponge, dust), tap(medal)


def the_hamster(level, cat):
    peeping = level.thing('peeping', level.icon('hamster', 1730, 2360, 190, 'air'), idle='bob')
    bag = level.thing('bag', level.icon('school_bag', 1740, 2660, 370, 'stand'))
    wish = level.thing('wish', bubble(1730, 2170, icon='sunflower'), idle='pulse', in_front=True)
    hamster = level.find('hamster', level.icon('hamster', 1370, 2660, 210, 'stand'), chip='hamster', hidden=True,
                         hint='书包里的小家伙饿了，瓜子长在哪儿？')
    flower = level.thing('sunflower', level.icon('sunflower', 1880, 850, 240))
    startled = [sound('bag'), shake(bag), puff((1740, 2200), '1f4a8', 140)]
    bag.on_tap(startled)
    peeping.on_tap(startled)
    flower.drop_on(bag, sound('mole'), hide(flower, peeping, wish), pop(hamster))
    flower.drop_on(cat, sound('hand'), say(cat, '阿——嚏！'))
    hamster.when_found(react(cat, 'talk'), say(cat, '你也听见丁零丁零了？'))
    return tap(bag), drag_finger_to(flower, bag, 1730, 2270), tap(hamster)


def the_fishing(level, cat):
    x, colour = DESKS[2]
    box = drawer_of(level, 1, level.layer(cord, [(1130, 1566), (1150, 1630), (1116, 1700), (1170, 1760), (1140, 1830)], WOOL))
    thread = level.thing('thread', level.layer(hanging_thread), hidden=True)
    sinker = level.thing('sinker', level.icon('magnet', HOOK[0] + 50, 1720, 170, 'air'), hidden=True)
    desk = level.thing('desk', level.layer(cabinet, x, DESK_FOOT, 540, 400, colour) + level.layer(drawer, x, colour)
                       + level.layer(lower_drawer, x, colour))
    ball = level.thing('ball', level.layer(hanging_ball), hidden=True)
    key = level.find('key', level.icon('key', 1900, DESK_TOP, 170, turn=30), chip='key', hidden=True, hint='手够不着的铁东西，黑板上教过怎么拿')
    bell = level.find('bell', level.icon('bell', 1490, DESK_TOP, 220), chip='bell', hidden=True, hint='会响的桌子后面还有东西，再钓一次')
    wish = level.thing('longing', bubble(400, 2010, icon='bell'), idle='pulse')
    magnet = level.thing('magnet', level.icon('magnet', 620, DESK_TOP - 220, 200))
    yarn = level.thing('yarn', level.icon('yarn', 1010, 1720, 210, 'air'), hidden=True)
    tackle = level.thing('tackle', level.layer(tied_magnet), hidden=True)
    rescued, jingle = level.flag(), [shake(desk), puff((1900, 1380), '1f3b6', 150)]

    box.on_tap(sound('open_drawer'), shake(box), once(picture(box, 'open'), pop(yarn)))
    level.every(6, check(rescued, no=jingle))
    desk.on_tap(check(rescued, [sound('knock_tree'), shake(desk)], [sound('shake_bell'), jingle, say(cat, '掉到桌子后面了！\n缝太窄，手伸不进去')]))
    for one, other in ((yarn, magnet), (magnet, yarn)):
        one.drop_on(other, sound('combine'), hide(yarn, magnet), pop(tackle), say(cat, '这不就是鱼竿嘛！'))
    magnet.drop_on(desk, sound('knock_ice'), say(cat, '一松手，它也回不来啦'))
    yarn.drop_on(desk, sound('gloves'), say(cat, '够得着，可是吸不住'))
    yarn.drop_on(cat, sound('hand'), react(cat, 'cheer'), say(cat, '毛线球！不行，先干正事'))
    tackle.drop_on(desk, sound('put_in_hole'), hide(tackle), show(thread, sinker, ball), say(cat, '吸住了！往下拉线团'))
    catches = in_turn([sound('knock_ice'), pop(key), say(cat, '是钥匙……再来一次！')],
                      [sound('shake_bell'), mark(rescued), hide(wish), pop(bell), react(cat, 'cheer'), say(cat, '钓上来啦！我的铃铛！')],
                      say(cat, '只剩下灰尘啦'))
    ball.on_pull((0, 200), sound('pull'), move(sinker, (0, -330), 0.5), wait(0.6), catches, wait(0.5), move(sinker, (0, 330), 0.5), wait(0.6))
    bell.when_found(sound('shake_bell'), react(cat, 'cheer'))
    return (tap(desk), drag(magnet, desk), tap(box), drag(yarn, desk), drag(yarn, magnet), drag(tackle, desk), pull(ball), tap(key),
            pull(ball), tap(bell))


# ---- what moves
def drawer(room, x, colour, pulled=False):
    colours = paint.mix(colour, '#ffffff', 0.4), colour
    if pulled:
        room.fill(rounded(x - 230, 1566, 460, 130, 14), ['#4a2028', '#8a4a40'])
    cupboard_door(room, x - 240, 1670 if pulled else 1564, 480, 150, colours, 'middle')


def lower_drawer(room, x, colour):
    cupboard_door(room, x - 240, 1728, 480, 150, (paint.mix(colour, '#ffffff', 0.4), colour), 'middle')


def scribble(room):
    room.fill(blurred(rounded(170, 570, 900, 400, 90), 12), '#6fa892')
    loops = [(220 + k * 33 + room.chance.uniform(-40, 40), (620, 920)[k % 2] + room.chance.uniform(-30, 30)) for k in range(25)]
    room.fill(line(smooth(loops, closed=False), 12), '#f4fff8', 0.75)


def tied_magnet(room):
    cord(room, [(560, 1220), (610, 1130), (680, 1130), (700, 1200)], WOOL)
    scenery(room, 'shelf', ('yarn', 540, 1280, 170), ('magnet', 700, 1280, 170))


def hanging_thread(room):
    x, y = HOOK
    for points in ([(x + 50, y), (x + 50, DESK_TOP + 20)], [(x - 90, y), (x - 90, y + 220)], [(x - 90, y), (x - 20, y - 26), (x + 50, y)]):
        cord(room, points, WOOL)


def hanging_ball(room):
    x, y = HOOK
    cord(room, [(x - 90, y + 10), (x - 90, y + 160)], WOOL)
    scenery(room, 'hang', ('yarn', x - 90, y + 310, 200))


# ---- the place
def upper_wall():
    above = more_wall(['#ffdc98', '#ffe6ae'], '#ffc86a', 'dot', (130, 92), shadow='#3a2a50',
                      hung=(('planet', 330, 230, 110), ('earth', 760, 170, 180), ('rocket', 1190, 210, 90), ('sun', 1700, 200, 150)))
    return above.image


def compose():
    room = canvas(shadow='#3a2a50', seed=21)
    wallpaper(room, FLOOR, ['#ffe6ae', '#fff2d0', '#ffe6b4'], '#ffc86a', 'dot', step=(130, 92))
    wainscot(room, 1380, FLOOR, '#8fc9b4')
    for x0, x1 in ((-40, 1060), (1040, 2090)):
        bunting(room, x0, 70, x1, 70, 50, 10, 80)
    window(room, day_view(560, 560, ('tree', 90, 470, 220), ('slide', 300, 520, 200)), 1410, 260)
    sill(room, 1690, 846, 660)
    scenery(room, 'shelf', ('cactus', 1480, 850, 160))
    blackboard(room)
    wooden_floor(room, FLOOR, '#dfa870', 22)
    panes_of_light(room, 1250, 1960, 640, 420)
    rug(room, 800, 2560, 1380, 440, ('#5fc2b4', '#fff0d8', '#ffc64a', '#fff0d8', '#ff8b6e', '#fff0d8'))
    for x, colour in DESKS[:2]:
        cabinet(room, x, DESK_FOOT, 540, 400, colour)
        lower_drawer(room, x, colour)
    wall_shelf(room, 620, 1276, 400)
    scenery(room, 'shelf', ('books', 190, DESK_TOP, 210), ('apple', 360, DESK_TOP, 120), ('abacus', 880, DESK_TOP, 190))
    for name, x, y, turn in (('whale', 1290, 620, 5), ('rainbow', 1290, 880, -5), ('tulip', 1330, 1170, 4)):
        paper(room, x, y, 150, 180, name, turn)
    for dx in (-80, 40):
        peg = ellipse(HOOK[0] + dx, HOOK[1] + 10, 22)
        room.shadow(peg, -8, 10, 6, 0.4)
        room.clay(peg, BRASS)
    scenery(room, 'lie', ('open_book', 1120, 2300, 210), ('pencil', 1290, 2230, 130), ('ruler', 1180, 2810, 170), ('notebook', 130, 2810, 150))
    return room


def blackboard(room):
    frame(room, 620, 690, 1080, 700, ('#e8b070', '#b5733c'), ('#3f8a6a', '#2c6b54'))
    paint.text(room.image, 620, 460, '今天学：磁铁', 110, '#f4fff8')
    room.fill(line([(250, 900), (330, 640), (520, 610)], 10), '#f4fff8', 0.79)
    room.fill(line([(520, 610), (520, 720)], 8), '#9fd8f8', 0.79)
    for name, x, y, size, turn in (('magnet', 520, 710, 130, 0), ('bolt', 520, 850, 100, 0), ('sparkles', 650, 800, 90, 0)):
        chalk = paint.tinted(icons.icon(name, size, turn), '#f4fff8', 0.35)
        room.lay(chalk, x - chalk.width // 2, y)
    tray = rounded(90, 1040, 1060, 30, 10)
    room.shadow(tray, -6, 12, 7, 0.4)
    room.clay(tray, ['#f0c08a', '#b5733c'], depth=4, blur=4)
    for k, colour in enumerate(('#ffffff', '#ffe27a', '#ff9ab0')):
        room.clay(rounded(840 + k * 90, 1022, 70, 20, 9), colour, depth=2, blur=2)
