"""Who ate the cake? Three suspects, five traces, and nobody has eaten it at all."""
from art import paint
from art.grounds import hill
from art.place import Place
from art.props import bunting, plate
from art.rooms import drape, frame, panes_of_light, paper, rod, rug, sill, skirting, table, wall_shelf, wallpaper, window, wooden_floor
from art.shapes import blob, ellipse, line, polygon, rounded, smooth, union
from clue import *
from clues._marks import arrow

FLOOR, SILL = 2560, 2090
PARTY = 1730
PLATE = 860, 2620


def build(out):
    level = Clue('clue_04', '是谁拿走了蛋糕？', compose(), card=(0, 1420, 2048), zooms=True,
                 light={'sun': (1500, 1500), 'dusk_from': 0.7, 'dusk_to': 1.8})
    board, gift = level.spot('board', 560, 1640, 960, 560), level.spot('gift', 1170, 2540, 270, 270)
    bag, balloon = level.spot('bag', 150, 3330, 270, 270), level.spot('balloon', 1930, 2560, 270, 300)
    rays = level.rays('rays', PARTY, SILL - 220, 800)
    cake = level.item('cake', level.layer(ants_party), hidden=True, locked=True)
    drawn_back = level.item('drawn-back', level.layer(curtain, 1940), hidden=True)
    hanging = level.item('curtain', level.layer(curtain, 1500))
    early, cloth = (level.spot(name, 1770, 1740, 560, 820, hidden=name == 'cloth') for name in ('early', 'cloth'))
    sign = level.item('sign', level.layer(pull_mark, 1720, 1560), hidden=True)
    cat = level.friend('cat', 290, 3060, size=1.7)
    panda = level.friend('panda', 1000, 3410, size=1.7)
    rabbit = level.friend('rabbit', 1760, 3330, size=1.7)
    crumbs = level.item('crumbs', level.layer(crumbs_on_plate))
    strawberry = level.item('strawberry', level.icon('strawberry', 560, 3250, 120, 'lie', turn=60))
    cream = level.item('cream', level.layer(dollop, 1380, 2960))
    steps = level.item('steps', level.layer(tiny_steps))
    hat = level.item('hat', level.layer(party_hat, 1290, SILL + 2, 110))

    traces = level.counter('traces', 5, hide(early), show(cloth), wait(2.4), show(sign), sound('play_music'), shake(hanging), react(rabbit, 'talk'),
                           say(rabbit, '那个……窗帘好像在唱歌'))

    def trace(item, icon, name, clue, who, excuse):
        item.on_tap(count(traces), found(icon, name, clue), sound('take_photo'), hop(item, 30), react(who, 'talk'), say(who, excuse))

    trace(crumbs, crumbs.layer, '蛋糕渣', '盘子里还剩了点什么', panda, '要是我吃的，连渣都不会剩')
    trace(strawberry, 'strawberry', '草莓', '有个红红的掉在地上', cat, '不是我！我只偷……只吃鱼！')
    trace(cream, cream.layer, '奶油', '桌脚旁边白了一块', rabbit, '那个……不是我的颜料')
    trace(steps, 'paw_print', '小脚印', '放大看看窗下的墙', panda, '我的脚可没这么小')
    trace(hat, hat.layer, '生日帽', '窗台上有顶特别小的帽子', cat, '咦？今天还有谁过生日？')
    cat.on_tap(react(cat, 'sigh'), say(cat, '刚才还在桌上的！'))
    panda.on_tap(react(panda, 'dejected'), say(panda, '为什么大家都看着我……'))
    rabbit.on_tap(react(rabbit, 'sigh'), say(rabbit, '我一直在画画，真的'))
    board.on_tap(sound('knock_tree'), say(panda, '说好一人一块的……'))
    gift.on_tap(sound('bag'), say(cat, '礼物还在，只少了蛋糕'))
    bag.on_tap(sound('bag'), say(cat, '随便翻！里面只有小鱼干'))
    balloon.on_tap(sound('bag'), say(rabbit, '气球可带不走蛋糕'))
    not_yet = [sound('curtain'), shake(hanging), say(cat, '有动静！先把五条线索找齐')]
    early.on_swipe('up', *not_yet, missed=not_yet)
    cloth.on_swipe('right', sound('curtain'), hide(hanging, cloth, sign), show(drawn_back, cake), hop(cake, 30), wait(0.3), sound('play_music'),
                 say((PARTY, SILL - 420), '祝你生日快乐～呀！'), react(cat, 'cheer'), react(panda, 'cheer'), wait(2.4),
                   beckon(cake, rays, '被发现啦！来，一起切蛋糕', (PARTY, SILL - 420)),
                   missed=[sound('curtain'), shake(hanging), say(cat, '卡住了？往右边拉！')])
    cake.on_tap(found('cake', '蛋糕', '线索找齐了，就拉开鼓鼓的窗帘'), sound('cheers'))
    level.solution(tap(panda), swipe(early), tap(crumbs), tap(strawberry), tap(cream), tap(steps), tap(hat), pause(3), swipe(cloth), tap(cake))
    level.save(out)


# ---- the traces
def crumbs_on_plate(place):
    for dx, dy, size in ((-70, -6, 22), (-10, 14, 16), (44, -14, 26), (92, 10, 14), (-34, -26, 12), (130, 30, 10)):
        place.clay(ellipse(PLATE[0] + dx, PLATE[1] + dy, size, size * 0.75), ['#ffd08a', '#d9883c'], depth=4, blur=3)


def dollop(place, x, y):
    place.shadow(ellipse(x - 8, y + 6, 90, 24), 0, 0, 6, 0.4)
    for width, up in ((84, 0), (58, 30), (30, 56)):
        place.clay(ellipse(x, y - up, width, 14 + width / 4), ['#ffffff', '#ffe2dc'], depth=6, blur=5)
    place.clay(ellipse(x + 116, y - 10, 20, 9), ['#ffffff', '#ffe2dc'])


def tiny_steps(place):
    for k, (x, y) in enumerate(smooth([(1500, 2500), (1440, 2400), (1500, 2290), (1560, 2190)], 5, closed=False)):
        place.fill(ellipse(x + (14 if k % 2 else -14), y, 7, 10), '#ffffff')


def party_hat(place, x, foot, height):
    place.clay(polygon([(x - height * 0.34, foot), (x + height * 0.34, foot), (x, foot - height)]), ['#8fd0f5', '#8f6bd8'], depth=5, blur=4)
    for dx, up in ((-0.12, 0.18), (0.12, 0.3), (-0.02, 0.55)):
        place.fill(ellipse(x + dx * height, foot - up * height, height * 0.06), '#ffe27a')
    place.clay(ellipse(x, foot - height, height * 0.12), ['#ffb0c0', '#f4506a'])


def ants_party(place):
    place.put('cake', PARTY, SILL - 76, 300, 'air', now=True)
    for k in range(4):
        x = PARTY - 150 + k * 100
        place.put('ant', x, SILL + 4, 96, 'shelf', extra=True, now=True)
        if k != 1:  # that one has lost his
            party_hat(place, x - 30, SILL - 70, 44)


def curtain(place, left):
    bulge = 40 if left < 1900 else 0
    hem = [(left + (2060 - left) * k / 8, SILL + 110 + 14 * (k % 2)) for k in range(9)]
    edge = smooth([(left + 20, 1330), (left + 10, 1700), (left - bulge, 1930), hem[0]], closed=False)
    drape(place, polygon([*edge, *smooth(hem, closed=False), (2060, 1330)]), '#ff8b6e', 5 if bulge else 3)
    if bulge:
        place.shade(blob([(PARTY - 170, 2060), (PARTY - 150, 1800), (PARTY, 1730), (PARTY + 150, 1800), (PARTY + 170, 2060)]), depth=30, blur=26)


def pull_mark(place, x, y):
    arrow(place, (x - 150, y), (x + 150, y), bend=0)


# ---- the classroom
def compose():
    room = canvas(shadow='#3a2a50', seed=74)
    wallpaper(room, FLOOR, ['#ffe2a8', '#fff6dc', '#ffeabc'], '#ffc86a', 'star', step=(150, 104))
    for y in (260, 700, 1130):
        for x0, x1 in ((-60, 1030), (1020, 2110)):
            bunting(room, x0, y, x1, y, 70, 9, 96)
    room.fill(rounded(-10, 2200, 2068, 370, 0), paint.planks(2068, 370, '#6fb8a2', 20, upright=True, seed=7))
    room.clay(rounded(-10, 2176, 2068, 40, 8), ['#fffaf0', '#d9c49c'], depth=5, blur=5)
    frame(room, 560, 1640, 960, 560, ('#e8b070', '#b5733c'), ('#3f8a6a', '#2c6b54'))
    paint.text(room.image, 560, 1500, '团团生日快乐', 116, '#fff3b0')
    chalk_cake(room, 400, 1830)
    paint.text(room.image, 740, 1740, '÷ 3 = ?', 110, '#f4fff8')
    wall_shelf(room, 330, 2120, 520)
    for name, x, size in (('globe', 170, 170), ('books', 340, 160), ('pot_plant', 500, 170)):
        room.put(name, x, 2124, size, 'shelf')
    paper(room, 880, 2050, 170, 180, 'rainbow', 6)
    school_yard(room)
    wooden_floor(room, FLOOR, '#dfa870', 22)
    skirting(room, FLOOR + 6, 50, ('#fffaf0', '#d9c49c'))
    panes_of_light(room, 1300, 2640, 640, 480)
    rug(room, 1024, 3400, 1500, 480, ('#7ac8d8', '#fff0d8', '#ffc64a', '#fff0d8'))
    room.settle()
    with room.floor('#b5733c'):
        table(room, 860, 2720, 900, 220, 230, runner=paint.gingham(900, 300, 12, '#f4603f'))
        plate(room, *PLATE, 400)
        for name, x, y, size in (('juice', 560, 2620, 170), ('gift', 1170, 2640, 190), ('balloon', 1940, 2760, 300), ('school_bag', 150, 3460, 270),
                                 ('football', 1400, 3460, 210), ('crayon', 420, 3700, 170)):
            room.put(name, x, y, size, 'air' if name == 'balloon' else 'stand', extra=True)
    return room


def chalk_cake(room, x, y):
    tiers = union(rounded(x - 130, y - 90, 260, 90, 16), rounded(x - 90, y - 160, 180, 80, 16))
    room.fill(tiers, '#ffd0dc', 0.7)
    for dx in (-46, 0, 46):
        room.fill(line([(x + dx, y - 166), (x + dx, y - 200)], 10), '#f4fff8', 0.79)
        room.fill(ellipse(x + dx, y - 222, 9, 14), '#ffe27a', 0.79)


def school_yard(room):
    yard = Place(shadow='#2f5a3a', seed=7, width=760, height=660)
    yard.backdrop(['#5fb8f0', '#c0e8f8', '#fff4d6'])
    yard.put('cloud', 200, 190, 220, 'air', haze=0.2, haze_colour='#f4fbff', extra=True, now=True)
    hill(yard, 450, 18, 0.4, 0.008, ['#a9de78', '#78bf50'])
    yard.put('tree', 110, 520, 270, extra=True)
    yard.put('slide', 520, 500, 200, extra=True, haze=0.15)
    window(room, yard, 1200, 1400)
    sill(room, 1580, SILL, 880)
    rod(room, 1130, 2060, 1320)
