"""Boxes everywhere: the friends unpack. A corner of each thing peeks out, and the biggest box was here before they came."""
from art import icons, paint
from art.props import bunting
from art.rooms import frame, paper
from art.shapes import blob, ellipse, line, rounded, smooth
from PIL import Image
from stories._bedroom import (BED, HATCH, SHELF, SILL, TABLE_TOP, WARDROBE_TOP, bedroom, carton, carton_front, closed_carton, curtain, lid,
                              pillow, quilt, upper_wall, wardrobe_door)
from stories._cast import CREAM
from stories._touches import tap_middle
from story import *

LIGHT = {'sun': (1700, 520), 'warmth': 0.18, 'bloom': 0.2, 'dusk': 0.22, 'dusk_colour': '#3a1a6a', 'dusk_from': 0.6, 'dusk_to': 1.5}
KITCHEN_BOX, TOY_BOX, SOCK_BOX = (610, 2230, 380, 290), (1440, 2790, 320, 230), (560, 2800, 300, 210)
NESTED = (((1070, 2540, 520, 390), '#ff9a78'), ((1070, 2200, 360, 250), '#6fd6c4'), ((1070, 1985, 230, 160), '#ffd45e'))


def build(out):
    level = Hunt('g4-01-02', '满屋的箱子', compose(), light=LIGHT, card=(0, 1180, 2048), above=upper_wall())
    level.spot('guitar', 680, 1590, 270).on_tap(sound('play_music'), puff((700, 1420), '1f3b6', 170))
    hatch, books = level.spot('hatch', *HATCH, 400, 270), level.spot('books', 1500, 2260, 300, 280)
    unpacked = on_the_furniture(level)
    rabbit, panda = level.friend('rabbit', 200, 2740), level.friend('panda', 1840, 2800)
    cat = level.friend('cat', 250, 2040)
    cat.on_tap(react(cat, 'talk'), say(cat, '东西都露着一个角呢'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '红箱子不是我们带来的呀'))
    panda.on_tap(react(panda, 'sigh'), say(panda, '拆完箱子就能睡了吧'))
    hatch.on_tap(sound('hit_bush'), react(cat, 'talk'), say(cat, '楼上窸窸窣窣的……'))
    books.on_tap(sound('rock'), react(panda, 'sigh'), say(panda, '这箱全是书，明天再拆'))
    words = {'alarm-clock': (panda, '这个……不找到也行'), 'teddy': (rabbit, '小熊比我还先上床！'), 'torch': (cat, '停电也不怕啦'),
             'yarn': (rabbit, '我的毛线团！'), 'bell': (cat, '我的铃铛！'), 'trumpet': (cat, '嘟嘟——还能吹响！'),
             'spoon': (panda, '有勺子，就能开饭了')}
    moves = []
    for find, cover, uncovered in (*unpacked, the_kitchen_box(level)):
        friend, said = words[find.name]
        opening = once(uncovered)
        cover.on_tap(opening, sound('bag'))
        find.when_found(opening, react(friend, 'cheer'), say(friend, said))
        moves += [tap(find)] if find.name == 'alarm-clock' else [tap(cover), tap_middle(find)]
    level.solution(*moves, *surprises(level, rabbit, panda), *box_in_a_box(level, cat, rabbit, panda))
    level.save(out)


# ---- the finds: each with its cover, and the steps that take that away
def on_the_furniture(level):
    def behind(name, layer, chip, cover, shut, opened):
        """The opened cover is a thing of its own that takes no touch, or its frame would still lie over the find."""
        find = level.find(name, layer, chip=chip)
        shut, opened = level.thing(cover, shut), level.thing(f'open-{cover}', opened, hidden=True)
        return find, shut, [hide(shut), show(opened), shake(opened)]
    x, y = BED
    return [
        behind('alarm-clock', level.icon('alarm_clock', 1700, SILL + 4, 190), 'alarm_clock',
               'curtain', level.layer(curtain, 1680), level.layer(curtain, 1850)),
        behind('torch', level.icon('torch', x - 300, y - 352, 230, 'lie', turn=62), 'torch',
               'pillow', level.layer(pillow, x - 190), level.layer(pillow, x - 130, 130)),
        behind('teddy', level.icon('teddy', x + 180, y - 190, 240, 'lie', turn=-14), 'teddy',
               'quilt', level.layer(quilt), level.layer(quilt, 190)),
        behind('yarn', level.layer(yarn_with_a_loose_end), 'yarn',
               'door', level.layer(wardrobe_door, 200), level.layer(wardrobe_door, 60)),
        behind('bell', level.icon('bell', 890, SHELF + 4, 150), 'bell',
               'hat', level.icon('1f3a9', 880, SHELF - 26, 230, 'hang', turn=12), level.icon('1f3a9', 730, SHELF + 4, 190)),
        behind('trumpet', level.icon('trumpet', 400, WARDROBE_TOP, 250), 'trumpet',
               'sheet', level.layer(dust_sheet, 430), level.layer(dust_sheet, 250)),
    ]


def the_kitchen_box(level):
    x, y, width, height = KITCHEN_BOX
    spoon = level.find('spoon', level.icon('spoon', x + 150, y - height + 60, 200, 'air', turn=-80), chip='spoon')
    level.thing('kitchen-box', level.layer(carton_front, *KITCHEN_BOX, 'teapot'))
    cover = level.thing('kitchen-lid', level.layer(lid, x, y - height, width, tilt=40))
    return spoon, cover, fade_out(cover)


def surprises(level, rabbit, panda):
    """Two boxes with nothing that anyone is looking for."""
    moves = []
    for name, box, label, inmate, noise, friend, said in (('toys', TOY_BOX, 'dice', 'frog', 'mole', panda, '你也跟着搬家啦？'),
                                                          ('socks', SOCK_BOX, 't_shirt', 'socks', 'gloves', rabbit, '呜，团团的袜子！')):
        x, y, width, height = box
        content = level.thing(f'{name}-inside', level.icon(inmate, x, y - height + 50, 200, 'air'), hidden=True)
        level.thing(f'{name}-front', level.layer(carton_front, *box, label))
        cover = level.thing(f'{name}-lid', level.layer(lid, x, y - height, width))
        spot = level.spot(name, x, y - height // 2 - 40, width, height + 80)
        spot.on_tap(sound(noise), once(fade_out(cover), pop(content)), hop(content), react(friend, 'dejected'), say(friend, said))
        moves.append(tap(spot))
    return moves


def box_in_a_box(level, cat, rabbit, panda):
    photograph = level.find('photograph', level.layer(old_photograph, 1070, 1730), hidden=True)
    boxes = [level.thing(f'box{depth}', level.layer(carton if depth else carton_front, *box, '2753', colour), hidden=depth > 0, pivot=box[:2])
             for depth, (box, colour) in reversed(list(enumerate(NESTED)))][::-1]
    lids = [level.thing(f'lid{depth}', level.layer(lid, x, y - height, width, colour), inside=boxes[depth])
            for depth, ((x, y, width, height), colour) in enumerate(NESTED)]
    emptied = level.flag()  # a hint takes the photograph out of closed boxes
    remarks = (panda, 'sigh', '箱子里还是箱子？'), (panda, 'dejected', '怎么还有一个！'), (rabbit, 'cheer', '是一张老照片！')
    for box, cover, content, (friend, gesture, said) in zip(boxes, lids, [*boxes[1:], photograph], remarks):
        opening = once(fade_out(cover), pop(content), react(friend, gesture), say(friend, said))
        box.on_tap(sound('open_drawer'), shake(box), check(emptied, no=[opening]))
    photograph.when_found(mark(emptied), show(*boxes), hide(*lids),
                          react(cat, 'cheer'), react(rabbit, 'cheer'), say(cat, '都碎了，拼起来看看！'))
    return *map(tap, boxes), tap(photograph)


# ---- what moves
def yarn_with_a_loose_end(room):
    room.put('yarn', 420, 1132, 180, 'shelf', extra=True, now=True)
    room.clay(line(smooth([(360, 1100), (318, 1150), (286, 1210), (236, 1226), (244, 1290)], closed=False), 15), ['#4aa8f0', '#2a78d0'], depth=2, blur=2)


def dust_sheet(room, right):
    y = WARDROBE_TOP
    shape = blob([(50, y + 40), (60, y - 90), (130, y - 220), (right - 90, y - 230), (right, y - 130), (right + 20, y + 30),
                  (right - 70, y + 14), (right * 0.5, y + 50), (110, y + 16)])
    room.shadow(shape, -8, 12, 10, 0.35)
    room.fill(shape, paint.stripes(*shape.size, ['#fff6e6', '#9fe0cc'], 9))
    room.shade(shape, depth=24, blur=20)


def old_photograph(room, x, y):
    card = Image.new('RGBA', (240, 240))
    paint.fill(card, rounded(4, 4, 232, 232, 10), CREAM)
    paint.fill(card, rounded(22, 22, 196, 176, 4), ['#e6c898', '#b98a58'])
    paint.stamp(card, paint.tinted(icons.icon('garden_house', 160), '#a8703c', 0.5), 40, 36)
    for tear in ([(130, 6), (112, 80), (136, 140), (116, 234)], [(6, 130), (70, 112), (128, 124), (234, 100)]):
        paint.fill(card, line(tear, 5), '#fffaf0')
    card = card.rotate(-8, Image.BICUBIC, expand=True)
    room.lay(card, x - card.width // 2, y - card.height // 2)


# ---- the place
def compose():
    room = bedroom(night=False)
    bunting(room, 660, 170, 1240, 190, 90, 6, 76)
    frame(room, 800, 1090, 260, 300)
    room.put('sunflower', 800, 1200, 210, 'air', extra=True, now=True)
    paper(room, 1090, 1060, 180, 200, 'rainbow', -6)
    for name, x, y, turn in (('fish', 170, 330, 7), ('bamboo', 1480, 1120, 5), ('carrot', 1690, 1100, -4), ('sailing_boat', 1900, 1130, 8)):
        paper(room, x, y, 160, 180, name, turn)
    for name, x, y, size in (('globe', 1100, SHELF + 4, 170), ('cactus', 1470, SILL + 4, 150),
                             ('pot_plant', 830, TABLE_TOP, 200), ('books', 980, TABLE_TOP, 140)):
        room.put(name, x, y, size, 'shelf', extra=True)
    room.draw(closed_carton, 1530, 2400, 330, 250, 'books')
    room.draw(carton, *KITCHEN_BOX)
    for box in (TOY_BOX, SOCK_BOX):
        room.draw(carton, *box)
    room.draw(carton, *NESTED[0][0], colour=NESTED[0][1])
    room.draw(roll_of_tape, 1130, 2760)
    for name, x, y, size, how in (('scissors', 880, 2780, 150, 'lie'), ('football', 690, 2460, 140, 'stand'),
                                  ('guitar', 660, 1760, 330, 'stand')):
        room.put(name, x, y, size, how, extra=True)
    room.settle()
    return room


def roll_of_tape(room, x, y):
    room.shadow(ellipse(x - 12, y + 8, 76, 26), 0, 0, 8, 0.45)
    room.clay(rounded(x - 64, y - 50, 128, 70, 30), ['#ffd45e', '#e8952e'], depth=6, blur=5)
    room.fill(ellipse(x, y - 44, 64, 26), '#ffe9a8')
    room.fill(ellipse(x, y - 44, 38, 14), '#a8683a')
