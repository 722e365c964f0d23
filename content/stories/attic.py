"""The attic: the friends meet the lodger, who has been shopping with chestnuts and won't come down from her beam."""
from art import paint
from art.grounds import hill
from art.paint import glow, planks
from art.place import Place
from art.rooms import cupboard_door, niche, paper, rug, skirting, wall_shelf, wooden_floor
from art.shapes import blob, blurred, common, ellipse, line, minus, moved, polygon, rounded, smooth, union
from PIL import Image
from stories._cast import BRASS, ROPE, WOOD, squirrel, squirrel_picture
from stories._touches import lively, pull_sign
from story import *

FLOOR, BEAM, WINDOW = 1900, 640, (1400, 1130, 290)
CHEST, WHEEL, RISE = (1620, 2380), (836, 830), 470
LIGHT = {'sun': WINDOW[:2], 'warmth': 0.18, 'bloom': 0.2, 'reach': 0.3, 'dusk': 0.3, 'dusk_colour': '#3a1a6a', 'dusk_from': 0.42,
         'dusk_to': 1.1}
TIPS = {'抽屉缝里露出了一截线头': 'yarn', '茶壶里好像插着什么': 'spoon', '小鼓里面丁零丁零的': 'bell', '箱子上的图案，屋里都见过': 'receipt',
        '松鼠最爱吃香香脆脆的东西': 'squirrel', '篮子连着一根长长的绳子': 'squirrel'}


def build(out):
    level = Puzzle('g4-01-06', '阁楼上的房客', compose(), light=LIGHT, card=(200, 95, 1720), above=rafters(), tips=TIPS)
    lively(level, (700, 2720, 'mole', '1f4a8'), (290, 1440, 'clock', '1f3b6'), (1950, 1830, 'play_music', '1f3b6'), (1400, 1130, 'light', 'sparkles'))
    panda, rabbit, cat = level.friend('panda', 620, 2380), level.friend('rabbit', 240, 2680), level.friend('cat', 1060, 2600)
    panda.on_tap(react(panda, 'sigh'), say(panda, '房梁太高，我可爬不上去'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '丢的东西一定都在这儿'))
    cat.on_tap(react(cat, 'wave'), say(cat, '喂——下来一起玩吧！'))
    things_to_count(level, rabbit)
    lost = lost_things(level, cat, panda, rabbit)
    opened, cookie = the_chest(level, cat)
    level.solution(*lost, *opened, *the_lift(level, cookie, cat, panda, rabbit))
    level.save(out)


# ---- the finds
def lost_things(level, cat, panda, rabbit):
    drawer = level.thing('drawer', level.layer(drawer_front), states={'open': level.layer(drawer_front, pulled=True)})
    teapot = level.thing('teapot', level.layer(teapot_with_spoon), states={'empty': level.icon('teapot', 270, 1716, 190)})
    drum = level.thing('drum', level.icon('drum', 1860, 2690, 270, 'stand'))
    yarn = level.find('yarn', level.icon('yarn', 200, 1900, 190, 'air'), chip='yarn', hidden=True, hint='那截蓝色的线头，是从哪儿露出来的？')
    spoon = level.find('spoon', level.icon('spoon', 220, 1268, 210, 'lie', turn=30), chip='spoon', hidden=True, hint='茶壶可不该长出一根银色的把儿')
    bell = level.find('bell', level.icon('bell', 1560, 2690, 180, 'stand', turn=12), chip='bell', hidden=True, hint='有样乐器的声音不太对，敲敲看')
    drawer.on_tap(sound('open_drawer'), once(picture(drawer, 'open'), pop(yarn)), shake(drawer))
    teapot.on_tap(sound('ice_in_cup'), hop(teapot, (0, -30)), once(picture(teapot, 'empty'), pop(spoon)))
    drum.on_tap(sound('shake_bell'), hop(drum), once(wait(0.2), pop(bell)))
    yarn.when_found(react(rabbit, 'cheer'), say(rabbit, '我的毛线团！'))
    spoon.when_found(react(panda, 'cheer'), say(panda, '我的勺子！'))
    bell.when_found(react(cat, 'cheer'), say(cat, '我的铃铛！'))
    return tap(drawer), tap(yarn), tap(teapot), tap(spoon), tap(drum), tap(bell)


def things_to_count(level, rabbit):
    """What opens the chest: three lanterns, five socks, four mushrooms."""
    for number, (x, foot) in enumerate(LANTERNS):
        lantern = level.thing(f'lantern{number}', level.icon('lantern', x, foot, 210, 'air'))
        lantern.on_tap(sound('light'), shake(lantern))
    washing, mushrooms = level.thing('socks', level.layer(socks)), level.thing('mushrooms', level.layer(dried_mushrooms))
    washing.on_tap(sound('gloves'), shake(washing), say(rabbit, '一只、两只、三只……'))
    mushrooms.on_tap(sound('hit_bush'), shake(mushrooms), say(rabbit, '这一串有几朵呢？'))
    level.spot('radio', 1390, 1510, 270).on_tap(sound('play_music'), puff((1390, 1380), '1f3b6', 170))
    level.spot('teddy', 1716, 1690, 270).on_tap(sound('mole'), puff((1716, 1560), 'red_heart', 120))


def the_chest(level, cat):
    x, y = CHEST
    opened = level.thing('open-chest', level.layer(open_chest, x, y), hidden=True)
    receipt = level.find('receipt', level.icon('love_letter', x + 120, y - 250, 230, 'air', turn=-12), chip='love_letter', hidden=True,
                         hint='箱子上画的东西，屋里各有几个？')
    cookie = level.thing('cookie', level.icon('cookie', x - 150, y - 260, 190, 'air'), hidden=True)
    pictures = 'lantern', level.layer(sock, 300, 300, *WOOL[1]), 'mushroom'
    lock = level.lock('354', level.layer(closed_chest, x, y, clues(*pictures)), clues(*pictures),
                      sound('open_wardrobe'), show(opened), pop(receipt, cookie), puff((x, y - 520)), react(cat, 'cheer'))
    receipt.when_found(react(cat, 'talk'), say(cat, '“每样东西付一颗栗子。”\n原来她是在买东西！'))
    return (unlock_with_code(lock), tap(receipt)), cookie


def the_lift(level, cookie, cat, panda, rabbit):
    x, y = WHEEL[0] + 62, 1680
    lift = level.thing('lift', level.layer(rope, [(x, WHEEL[1]), (x, y - 290)]))
    level.thing('beam', level.cutout(x - 40, WHEEL[1] - RISE - 20, x + 20, WHEEL[1] + 50))  # the rising rope goes behind it
    basket = level.thing('basket', level.icon('basket', x, y, 310, 'hang'), inside=lift)
    bait = level.thing('bait', level.icon('cookie', x - 10, y - 110, 150, 'air'), inside=lift, hidden=True)
    guest = level.find('squirrel', level.layer(squirrel, x + 20, y - 90, 340), chip=squirrel_picture(300), inside=lift, hidden=True,
                       locked=True, hint='上不去，就请她坐着篮子下来。带点好吃的')
    level.thing('basket-front', basket.layer.below(y - 150), inside=lift)
    lodger = level.thing('lodger', level.layer(squirrel, 1070, BEAM + 8))
    wish = level.thing('wish', bubble(800, 400, icon='cookie'), idle='pulse')
    handle = level.thing('rope', level.layer(rope_end, 690, 1600))
    sign = pull_sign(level, 590, 1640)
    baited, gone, voice = level.flag(), level.flag(), (1070, 290)

    lodger.on_tap(sound('fox'), hop(lodger, (0, -40)), say(voice, '我付过栗子啦！'))
    basket.on_tap(sound('bag'), shake(lift), check(gone, no=[say(cat, '拉拉绳环，篮子就能上去！')]))
    cookie.drop_on(basket, sound('put_in_hole'), hide(cookie), pop(bait), mark(baited), react(rabbit, 'expect'))
    cookie.drop_on(lodger, sound('slingshot'), say(cat, '扔不了那么高呀'))
    cookie.drop_on(panda, sound('hand'), react(panda, 'sigh'), say(panda, '好香……不行，要忍住'))
    jumps_in = [mark(gone), unmark(baited), hide(wish), sound('fox'), move(lodger, (-150, 400), 0.35), wait(0.3), hide(lodger, bait),
                show(guest), wait(2.2), unlock(guest), react(cat, 'cheer'), say(cat, '她坐着篮子下来啦！')]
    handle.on_pull((0, 240), sound('pull'), hide(sign), move(lift, (0, -RISE), 0.9), wait(1),
                   check(baited, jumps_in, [check(gone, no=[hop(lodger), say(voice, '空篮子？我才不坐呢')])]),
                   wait(0.9), move(lift, (0, RISE), 1.2), wait(1.2))
    guest.when_found(react(cat, 'cheer'), react(panda, 'cheer'), react(rabbit, 'cheer'))
    return pull(handle), drag(cookie, panda), drag(cookie, basket), pull(handle), tap(guest)


# ---- what moves
LANTERNS = (210, 560), (1660, 430), (1890, 700)
WOOL = ((['#ff9a78', '#f4603f'], '#fff3dc'), (['#86dcf6', '#35a7e0'], '#fff3dc'), (['#ffdb5e', '#ffaa2b'], '#f4603f'),
        (['#c9a8f5', '#8f6bd8'], '#ffe27a'), (['#ff9fb8', '#ee5f8a'], '#fff3dc'))


def sock(attic, x, y, colours, band):
    shape = line(smooth([(x, y + 22), (x + 2, y + 96), (x - 8, y + 132), (x - 52, y + 150)], 8, closed=False), 58)
    attic.shadow(shape, -10, 14, 9, 0.32)
    attic.fill(shape, colours)
    for down in (50, 86):
        attic.fill(common(shape, rounded(x - 40, y + down, 80, 16, 0)), band)
    attic.fill(common(shape, ellipse(x - 72, y + 158, 34)), band)
    attic.shade(shape, depth=9, blur=8)
    attic.clay(rounded(x - 35, y - 8, 70, 36, 14), ['#fffaf0', '#ecd8c0'])
    attic.clay(rounded(x - 7, y - 26, 14, 42, 5), BRASS)


def socks(attic):
    cord = sag(110, 1030, 720, 750, 100)
    attic.string([cord(k / 30) for k in range(31)], 6, '#fff6e2')
    for t in (0, 1):
        attic.clay(ellipse(*cord(t), 14), BRASS)
    for k, (colours, band) in enumerate(WOOL):
        sock(attic, *cord(0.12 + k * 0.18), colours, band)


def dried_mushrooms(attic):
    attic.string([(1880, 980), (1880, 1500)], 6, '#a8683f')
    for k in range(4):
        attic.put('mushroom', 1880 + (-16, 16)[k % 2], 1190 + k * 120, 124, 'hang', turn=(16, -16)[k % 2], extra=True, now=True)


def drawer_front(attic, pulled=False):
    if pulled:
        attic.fill(rounded(10, 1746, 390, 130, 14), ['#4a2028', '#8a4a40'])
        cupboard_door(attic, -4, 1850, 418, 170, ('#ffb894', '#f07a58'), 'middle')
        return
    cupboard_door(attic, 6, 1744, 398, 196, ('#ffb894', '#f07a58'), 'middle')
    thread = line(smooth([(300, 1742), (318, 1790), (290, 1850), (330, 1900), (372, 1880), (350, 1960)], closed=False), 13)
    attic.shadow(thread, -5, 6, 4, 0.35)
    attic.clay(thread, ['#5cb8f0', '#2a84d8'], depth=3, blur=2)


def teapot_with_spoon(attic):
    attic.clay(line([(286, 1620), (340, 1540)], 17, taper=1.7), ['#ffffff', '#aab0c8'], depth=4, blur=3)
    attic.put('teapot', 270, 1716, 190, 'shelf', extra=True, now=True)


def rope(attic, points):
    cord = line(points, 13)
    attic.shadow(cord, -12, 12, 7, 0.3)
    attic.clay(cord, ROPE, depth=3, blur=2)


def rope_end(attic, x, y):
    rope(attic, [(x, y - 330), (x, y - 50)])
    ring = minus(ellipse(x, y, 64), ellipse(x, y, 38))
    attic.shadow(ring, -10, 12, 8, 0.35)
    attic.clay(ring, ['#ff9a78', '#e0503a'], depth=7, blur=6)
    attic.clay(ellipse(x, y - 62, 20, 24), ROPE)


def trunk(attic, x, y, shape, paintwork):
    attic.clay(shape, paintwork, depth=18, blur=16)
    for strap in (x - 284, x + 228):
        band = common(rounded(strap, y - 700, 56, 700, 4), shape)
        attic.clay(band, BRASS, depth=6, blur=5)
        for down in range(50, 700, 90):
            attic.fill(common(ellipse(strap + 28, y - down, 9), band), ['#fff6d0', '#c9802a'])


def closed_chest(attic, x, y, pictures):
    lid = union(rounded(x - 334, y - 490, 668, 200, 96), rounded(x - 334, y - 390, 668, 100, 22))
    trunk(attic, x, y, rounded(x - 320, y - 320, 640, 320, 36), ['#62d0c0', '#25868a'])
    attic.shadow(lid, -4, 16, 10, 0.45, '#10303a')
    trunk(attic, x, y, lid, ['#86e4d2', '#35a09c'])
    plate = rounded(x - 210, y - 420, 420, 340, 48)
    attic.shadow(plate, -8, 14, 10, 0.5, '#10303a')
    attic.clay(plate, BRASS, depth=9, blur=8)
    attic.fill(rounded(x - 194, y - 404, 388, 308, 36), ['#fffaf0', '#ffe6bc'])
    attic.lay(pictures.reduce(2), x - 187, y - 388)
    for across in (x - 124, x, x + 124):
        attic.fill(rounded(across - 50, y - 256, 100, 136, 24), ['#3a2448', '#7a5490', '#3a2448'])
        attic.fill(minus(ellipse(across, y - 188, 28, 42), ellipse(across, y - 188, 12, 27)), '#fff6e2')


def open_chest(attic, x, y):
    trunk(attic, x, y, rounded(x - 330, y - 620, 660, 290, 80), ['#86e4d2', '#35a09c'])
    attic.fill(rounded(x - 290, y - 584, 580, 250, 56), ['#b9483c', '#ff8b6e'])
    attic.fill(rounded(x - 316, y - 370, 632, 150, 30), ['#2a1830', '#6a3848'])
    glow(attic.image, x, y - 370, 120, 60, '#ffe9a0', 0.6)
    trunk(attic, x, y, rounded(x - 320, y - 260, 640, 260, 36), ['#62d0c0', '#25868a'])
    attic.clay(rounded(x - 60, y - 260, 120, 110, 30), BRASS)


# ---- the place
def compose():
    attic = canvas(shadow='#4a2030', seed=6)
    gable(attic)
    round_window(attic)
    roof(attic)
    wooden_floor(attic, FLOOR, '#e3a46c', 22)
    skirting(attic, FLOOR + 6, 44, ('#fff3dc', '#e2b986'))
    fairy_lights(attic)
    for x, foot in LANTERNS:
        attic.string([(x, 0), (x, foot - 190)], 6, '#ffd9a0')
        glow(attic.image, x, foot - 105, 130, 70, '#ffb45a', 0.6)
    with attic.floor('#b86a42'):
        squirrels_beam(attic)
        dresser(attic)
        under_the_window(attic)
        attic.settle()
        rug(attic, 800, 2460, 1380, 460, ('#ff8b6e', '#fff0d8', '#5fc2b4', '#fff0d8', '#ffc64a', '#fff0d8'))
        sunbeam(attic)
        pulley(attic, *WHEEL)
        attic.shadow(ellipse(CHEST[0] - 40, CHEST[1] - 6, 384, 44), 0, 0, 16, 0.55)
        for name, x, y, size, turn in (('chestnut', 1340, 2560, 96, 20), ('chestnut', 1400, 2800, 88, -24), ('mouse', 700, 2790, 140, 0)):
            attic.put(name, x, y, size, turn=turn, extra=True)
        attic.settle()
    return attic


def rafters():
    """The roof goes on, up into the dark."""
    above = Place(width=WIDTH, height=1200)
    roof(above, top=1200)
    for x, _ in LANTERNS:
        above.string([(x, 0), (x, 1200)], 6, '#ffd9a0')
    above.image.paste('#3a1a30', mask=Image.linear_gradient('L').rotate(180).resize(above.image.size).point(lambda v: v * 2 // 3))
    return above.image


def gable(attic):
    attic.backdrop(['#7cc4be', '#9adbc8', '#7ec8bc'], bottom=FLOOR)
    for x in range(0, WIDTH, 128):
        attic.fill(rounded(x, 0, 128, FLOOR, 0, margin=0), attic.chance.choice(['#ffffff', '#5fb0a4']), attic.chance.uniform(0.03, 0.14))
        attic.fill(rounded(x, 0, 6, FLOOR, 0, margin=0), '#3f8a86', 0.3)
        attic.fill(rounded(x + 6, 0, 5, FLOOR, 0, margin=0), '#ffffff', 0.3)


def round_window(attic):
    x, y, radius = WINDOW
    view = Place(shadow='#5a3a7a', seed=3, width=2 * radius, height=2 * radius)
    view.backdrop(['#7f8fe0', '#f5a9b4', '#ffcf8a', '#ffedb8', '#ffedb8'])
    glow(view.image, 400, 330, 110, 60, '#fffbe0', 0.95)
    view.fill(ellipse(400, 330, 62), ['#fffbe6', '#ffe08a'])
    for spot in ((150, 190, 170), (450, 150, 120)):
        view.put('cloud', *spot, 'air', haze=0.4, haze_colour='#ffd8d0', extra=True, now=True)
    hill(view, 410, 18, 0.6, 0.012, ['#c99ac4', '#a884bc'])
    for name, across, foot, size in (('fir', 60, 470, 130), ('houses', 190, 500, 170), ('tree', 400, 490, 120), ('house', 490, 510, 130)):
        view.put(name, across, foot, size, 'air', haze=0.28, haze_colour='#f0a8a8', extra=True, now=True)
    hill(view, 500, 10, 2, 0.012, ['#9cc070', '#5f9a5a'])
    casing, pane = ellipse(x, y, radius + 50), ellipse(x, y, radius, margin=0)
    attic.shadow(casing, -14, 18, 14, 0.4)
    attic.clay(casing, ['#fffaf0', '#e6c49a'], depth=12, blur=10)
    attic.insert(view, pane)
    attic.fill(minus(pane, moved(pane, -8, 14)), '#6a3a6a', 0.3)
    bars = common(union(rounded(x - 11, y - radius, 22, 2 * radius, 4), rounded(x - radius, y - 11, 2 * radius, 22, 4)), ellipse(x, y, radius + 6))
    attic.shadow(bars, -5, 7, 5, 0.25)
    attic.clay(bars, ['#fffaf0', '#f0d6b0'], depth=5, blur=4)


def roof(attic, top=0):
    """`top`: where the picture's upper edge lies in this place."""
    for side in (-1, 1):
        def at(dx, y):
            return 1024 + side * dx, top + y
        slope = polygon([at(0, -1300), at(0, -60), at(1100, 1240), at(1100, -1300)])
        attic.shadow(slope, 0, 44, 34, 0.5)
        boards = planks(2900, 2900, '#a85c48' if side < 0 else '#964f46', 26, seed=3 + side).rotate(side * 40, Image.BICUBIC)
        attic.fill(slope, boards.crop((1050, 500, 1850, 2400)))
        for shift in range(-1240, 1, 310):
            rafter = line([at(-10, -70 + shift), at(1140, 1290 + shift)], 64 if shift else 104)
            attic.shadow(rafter, -8, 20, 14, 0.45, '#2a1020')
            attic.clay(rafter, ['#c9824e', '#9a5634'] if shift else WOOD, depth=12, blur=10)


def sag(x0, y0, x1, y1, depth):
    return lambda t: (x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + depth * 4 * t * (1 - t))


def fairy_lights(attic):
    for side in (-1, 1):
        for k in range(5):
            wire = sag(*(value for step in (k, k + 1) for value in (1024 + side * (30 + step * 212), -10 + step * 250)), 46)
            attic.string([wire(t / 12) for t in range(13)], 5, '#5a2e3a')
            for t in (0.25, 0.7):
                x, y = wire(t)
                glow(attic.image, x, y + 22, 34, 22, '#ffe9a0', 0.75)
                attic.fill(rounded(x - 7, y - 3, 14, 14, 4), '#5a2e3a')
                attic.fill(ellipse(x, y + 26, 14, 18), ['#fffdf0', '#ffe07a'])


def squirrels_beam(attic):
    glow(attic.image, 1010, 470, 200, 110, '#fff0b8', 0.6)
    beam = rounded(380, BEAM, 1290, 96, 20)
    attic.shadow(beam, -12, 30, 18, 0.42)
    attic.fill(beam, planks(1290, 96, '#dd975a', 1, seed=8))
    attic.shade(beam, depth=12, blur=9)
    for x in (440, 1610):
        attic.clay(ellipse(x, BEAM + 48, 15), BRASS)
    scarf = blob([(1090, BEAM - 16), (1230, BEAM - 18), (1244, BEAM + 60), (1236, BEAM + 150), (1180, BEAM + 156), (1120, BEAM + 150), (1108, BEAM + 60)])
    scarf = moved(scarf, 226, 8)
    attic.shadow(scarf, -8, 12, 9, 0.4)
    attic.fill(scarf, paint.gingham(*scarf.size, 4, '#f4603f'))
    attic.shade(scarf, depth=10, blur=10)
    attic.put('tea', 1396, BEAM + 2, 130, 'shelf', now=True)
    for x, y, size, turn in ((690, 6, 104, 14), (790, 6, 110, -10), (742, -66, 100, 4)):
        attic.put('chestnut', x, BEAM + y, size, 'shelf', turn=turn, extra=True, now=True)


def dresser(attic):
    body = rounded(-40, 1290, 480, 690, 34)
    attic.shadow(ellipse(200, 1976, 300, 30), 0, 0, 14, 0.5)
    attic.shadow(body, 10, 14, 18, 0.3)
    attic.clay(body, ['#ffab84', '#e8684c'], depth=14, blur=12)
    niche(attic, -20, 1340, 420, 380, ('#6a3038', '#a85c4c'), shelves=(1522,))
    for name, x, y, size in (('books', 90, 1526, 160), ('mantel_clock', 290, 1526, 160), ('honey', 90, 1716, 140)):
        attic.put(name, x, y, size, 'shelf', now=True)
    attic.clay(rounded(-60, 1262, 530, 50, 20), ['#fff3dc', '#e8bd84'], depth=7, blur=6)
    paper(attic, 560, 1400, 150, 180, 'rainbow', 7)


def under_the_window(attic):
    wall_shelf(attic, 1400, 1590, 600)
    for name, x, size in (('pot_plant', 1190, 180), ('radio', 1390, 180), ('sailing_boat', 1580, 160)):
        attic.put(name, x, 1594, size, 'shelf')
    for name, x, y, size, turn in (('guitar', 1950, 2010, 350, 36), ('parcel', 1720, 1990, 270, 0), ('parcel', 1470, 1975, 220, 0),
                                   ('suitcase', 1250, 1980, 280, 0)):
        attic.put(name, x, y, size, turn=turn, extra=True)
    attic.put('teddy', 1716, 1800, 200, 'shelf', depth=1995)


def sunbeam(attic):
    x, y, radius = WINDOW
    shaft = polygon([(x - 230, y - 170), (x + 220, y + 190), (1120, 2380), (200, 2200)])
    paint.fill(attic.image, blurred(shaft, 44), '#fff1c4', 0.27)
    for _ in range(46):
        along = attic.chance.random()
        mote = ellipse(x - 760 * along + attic.chance.uniform(-260, 260), 1200 + 800 * along, attic.chance.uniform(3, 8))
        paint.fill(attic.image, blurred(mote, 2), '#fff6d0', 0.7)
    paint.fill(attic.image, blurred(ellipse(700, 2290, 460, 130), 26), '#fff3c0', 0.3)


def pulley(attic, x, y):
    attic.clay(rounded(x - 12, BEAM + 70, 24, 130, 10), BRASS)
    rope(attic, [(x - 62, y), (690, 1200), (690, 1540)])
    attic.clay(ellipse(690, 1200, 20), BRASS)
    wheel = ellipse(x, y, 76)
    attic.shadow(wheel, -10, 14, 9, 0.4)
    attic.clay(wheel, ['#ff9a78', '#e0503a'])
    attic.clay(ellipse(x, y, 44), ['#fff3dc', '#e8bd84'])
    attic.clay(ellipse(x, y, 16), BRASS)
