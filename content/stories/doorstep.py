"""The doorstep: the friends arrive at the old house. A letter waits, a pot is bare, and something lies in the gutter."""
from art import paint
from art.grounds import clouds, footpath, hill, meadow, sky, trees
from art.paint import planks
from art.props import bunting, bush, crown, fence
from art.shapes import blob, common, ellipse, grown, line, minus, moved, polygon, rounded, smooth, union
from stories._above import more_sky
from stories._cast import BRASS, CREAM, WOOD, squirrel_picture
from stories._touches import lively
from story import *

EAVES, GROUND, CORNER = 800, 1900, 1640  # of the house
DOOR, BOX, POT, BARREL = 1010, (1770, 1990), (330, 2130), (1560, 1990)
TEAL, CORAL = ['#6fd6c4', '#2a9490'], ['#ff9a78', '#e4553a']
TIPS = {'看起来能动的东西，都动动看': '19', '有的东西可以按住拖走': '19', '小兔好像在盼着什么': 'sunflower', '下过雨，木桶里存了不少水': 'sunflower',
        '屋檐上圆圆的是什么？': 'chestnut', '门铃一响，屋檐也跟着颤': 'chestnut'}


def build(out):
    yard = compose()
    level = Puzzle('g4-01-01', '门口的信', yard, light={'sun': (1900, 200), 'dusk_from': 0.8, 'dusk_to': 1.7},
                   card=(130, 760, 1900), above=high_sky(), tips=TIPS)
    lively(level, (1800, 1430, 'bat_fly', 'sparkles'), (1840, 1760, 'fox', '1f3b6'), (1850, 230, 'light', 'sparkles'))
    panda, rabbit, cat = level.friend('panda', 230, 2800), level.friend('rabbit', 640, 2060), level.friend('cat', 1390, 2810)
    panda.on_tap(react(panda, 'sigh'), say(panda, '搬家真累，先歇一会儿'))
    level.spot('door', DOOR, 1450, 420, 760).on_tap(sound('knock_tree'), react(cat, 'talk'), say(cat, '没人应门，按门铃试试？'))
    level.spot('skylight', 820, 520, 300).on_tap(sound('hit_bush'), react(cat, 'talk'), say(cat, '咦，那是谁的尾巴？'))
    level.solution(*the_letter(level, cat), *the_sunflower(level, rabbit, panda), *the_chestnut(level, cat, rabbit, panda))
    level.save(out)


# ---- the three finds. The tutorial points at "5", "6" and "19".
def the_letter(level, cat):
    shut = level.spot('letter-box', *BOX, 330).on_tap(sound('hit_trash_box'), say(cat, '锁着呢，钥匙在哪儿？'))
    mat = level.spot('doormat', DOOR, 2200, 590, 270)
    top = level.thing('5', level.layer(doormat, DOOR, 2190), inside=mat)
    letter = level.find('19', level.layer(box_door), chip='love_letter', hint='信箱锁着。钥匙常常藏在门垫下面', locked=True,
                        states={'open': level.icon('love_letter', BOX[0], BOX[1] + 76, 230, 'hang', turn=8)})
    key = level.thing('6', level.icon('key', DOOR + 40, 2290, 220, 'lie', turn=-50), hidden=True)
    lifted = in_turn([sound('curtain'), move(mat, (-110, 250), 0.4), pop(key)], [sound('bag'), hop(mat, (0, -30))])
    top.on_tap(lifted)
    mat.on_stroke(lifted)  # most pull it
    key.drop_on(letter, sound('open_cage'), hide(key, shut), picture(letter, 'open'), unlock(letter), hop(letter, (0, -40)), puff(letter))
    letter.when_found(react(cat, 'cheer'), say(cat, '是欢迎信！'))
    cat.on_tap(react(cat, 'wave'), say(cat, '这就是我们的新家啦！'))
    return stroke(mat), drag(key, letter), tap(letter)


def the_sunflower(level, rabbit, panda):
    wish = level.thing('wish', bubble(560, 1400, icon='sunflower'), idle='pulse')
    sprout = level.thing('sprout', level.icon('seedling', POT[0], POT[1] - 190, 150, 'air'), hidden=True, pivot=(POT[0], POT[1] - 190))
    flower = level.find('sunflower', level.icon('sunflower', POT[0], POT[1] - 180, 380, 'air'), hidden=True,
                        hint='花盆里的土干干的，水壶也是空的', pivot=(POT[0], POT[1] - 180))
    pot = level.thing('pot', level.layer(flower_pot, *POT), states={'wet': level.layer(flower_pot, *POT, '#4a2a1c')})
    barrel = level.spot('barrel', BARREL[0] - 40, BARREL[1] - 190, 200, 360)
    empty = level.thing('can', level.layer(watering_can, 1830, 2680))
    full = level.thing('full-can', level.layer(watering_can, 1830, 2680, full=True), hidden=True)
    watered = level.flag()

    barrel.on_tap(sound('fish_jump'), puff((BARREL[0] - 40, BARREL[1] - 380), 'drop', 130))
    pot.on_tap(sound('rock'), shake(pot), check(watered, no=[say(rabbit, '种子渴了，怎么还不发芽呀')]))
    rabbit.on_tap(check(watered, [react(rabbit, 'cheer')], [react(rabbit, 'sigh'), say(rabbit, '门口要是有朵花就好了')]))
    empty.drop_on(pot, sound('cola_empty'), react(rabbit, 'dejected'), say(rabbit, '水壶是空的呀！'))
    empty.drop_on(barrel, sound('fill_bottle'), hide(empty), pop(full), puff(barrel, 'drop', 150))
    full.drop_on(pot, once(mark(watered), sound('water_flower'), puff((POT[0], POT[1] - 300), 'drop', 150), picture(pot, 'wet'),
                           pop(sprout), hide(wish), wait(0.9), sound('light_on'), pop(flower), react(rabbit, 'cheer')))
    full.drop_on(panda, sound('cup_fill'), react(panda, 'dejected'), say(panda, '浇我可不会长高！'))
    flower.when_found(react(rabbit, 'cheer'), say(rabbit, '像个小太阳！'))
    return drag(empty, pot), drag(empty, barrel), drag(full, panda), drag(full, pot), tap(flower)


def the_chestnut(level, cat, rabbit, panda):
    x, top, foot = 1370, EAVES - 6, 2120
    above = level.thing('in-gutter', level.icon('chestnut', x, top, 140, 'air', turn=14))
    level.thing('gutter', level.cutout(x - 130, EAVES - 44, x + 130, EAVES + 30))
    chestnut = level.find('chestnut', level.icon('chestnut', x - 60, foot, 150, turn=-16), hidden=True,
                          hint='够不着屋檐？弄出点大动静来')
    bell = level.thing('bell', level.icon('bell', 1390, 1400, 210, 'hang'), pivot=(1390, 1190))
    above.on_tap(sound('branch'), shake(above), say(cat, '太高了，够不着'))
    # Asked as it falls: the last find's words would be covered by the result before they are read.
    falls = [react(panda, 'talk'), say(panda, '是谁把栗子放在那儿的？'), move(above, (-60, foot - top), 0.45), wait(0.4),
             sound('amber_fall'), hide(above), show(chestnut), hop(chestnut)]
    bell.on_tap(sound('shake_bell'), shake(bell), in_turn([hop(above), say(rabbit, '屋檐上有东西跳了一下！')], falls, []))
    chestnut.when_found(react(cat, 'cheer'), react(rabbit, 'expect'), react(panda, 'wave'))
    return tap(bell), tap(bell), tap(chestnut)


# ---- what moves
def doormat(place, x, y):
    mat = blob([(x - 230, y - 86), (x, y - 90), (x + 230, y - 86), (x + 262, y - 50), (x + 290, y + 66), (x + 250, y + 96),
                (x, y + 100), (x - 250, y + 96), (x - 290, y + 66), (x - 262, y - 50)])
    place.shadow(mat, -8, 12, 8, 0.4)
    place.clay(moved(mat, 0, 12), ['#b9483c', '#8e3430'], depth=4, blur=4)
    place.fill(mat, paint.stripes(*mat.size, ['#ff8b6e', '#fff0d8', '#ffc64a', '#fff0d8'], 13))
    place.shade(mat, depth=10, blur=9)
    place.clay(ellipse(x, y + 2, 118, 62), ['#fffaf0', '#ffe6bc'], depth=5, blur=5)
    place.put('paw_print', x, y + 46, 92, 'air', extra=True, now=True)


def box_door(place):
    x, y = BOX
    door = rounded(x - 132, y - 112, 264, 224, 56)
    place.shadow(door, -5, 8, 6, 0.4, '#5a1a14')
    place.clay(door, ['#ffab84', '#ee6444'], depth=10, blur=9)
    place.fill(rounded(x - 84, y - 66, 168, 26, 13), '#7a2418')
    place.clay(polygon([(x - 52, y - 50), (x - 38, y - 104), (x + 62, y - 84), (x + 54, y - 50)]), CREAM, depth=4, blur=4)
    place.clay(ellipse(x, y + 34, 46), BRASS)
    place.fill(union(ellipse(x, y + 24, 14), polygon([(x - 6, y + 26), (x + 6, y + 26), (x + 12, y + 60), (x - 12, y + 60)])), '#5a2e1a')


def flower_pot(place, x, y, soil='#d2a878'):
    place.shadow(ellipse(x - 30, y - 6, 140, 26), 0, 0, 10, 0.5)
    place.clay(blob([(x - 116, y - 190), (x, y - 190), (x + 116, y - 190), (x + 100, y - 60), (x + 76, y - 4), (x, y),
                     (x - 76, y - 4), (x - 100, y - 60)]), ['#f59a62', '#c4582e'])
    place.clay(rounded(x - 140, y - 226, 280, 84, 30), ['#ffb27c', '#dc6e3c'], depth=8, blur=7)
    place.fill(ellipse(x, y - 208, 116, 20), soil)


def watering_can(place, x, y, full=False):
    blue = ['#8fe0f8', '#2f96d8']
    place.shadow(ellipse(x - 30, y - 4, 150, 24), 0, 0, 10, 0.45)
    place.clay(minus(ellipse(x + 92, y - 116, 78, 74), ellipse(x + 92, y - 116, 50, 46)), blue, depth=5, blur=4)
    place.clay(line([(x - 70, y - 60), (x - 176, y - 186)], 46, taper=0.6), blue, depth=6, blur=5)
    place.clay(line([(x - 208, y - 176), (x - 164, y - 216)], 36), BRASS, depth=5, blur=4)
    place.clay(rounded(x - 100, y - 204, 200, 204, 40), blue)
    place.clay(ellipse(x, y - 196, 98, 26), ['#c8f0fc', '#6cc4ec'], depth=4, blur=3)
    place.fill(ellipse(x, y - 196, 78, 16), ['#e8fbff', '#4fd0f0'] if full else '#1d4f7c')
    if full:
        place.put('drop', x, y - 44, 112, 'air', extra=True, now=True, haze=0.5, haze_colour='#ffffff')
        place.put('drop', x - 222, y - 100, 54, 'air', extra=True, now=True)


# ---- the place
def high_sky():
    above = more_sky(['#1f7fca', '#3092dc', '#3fa6ea'], sun=(1850, 230))
    clouds(above, [(900, 900, 320), (1640, 620, 240), (260, 480, 220)])
    above.put('kite', 1330, 1100, 260, 'air', extra=True)
    above.settle()
    return above.image


def compose():
    yard = canvas(seed=4)
    sky(yard, [(0, '#3fa6ea'), (0.5, '#8fd3f7'), (0.85, '#d8f0ee'), (1, '#fff1cf')], 1500, sun=(1850, 230))
    clouds(yard, [(330, 220, 300), (1330, 190, 250), (1900, 640, 260)])
    yard.settle()
    trees(yard, hill(yard, 1330, 30, 2.1, 0.004, ['#9fdca6', '#bce6a2']), 1660, 2048, 6, 150, 0.35)
    hill(yard, 1480, 14, 0.6, 0.003, [(0, '#c9ec8a'), (0.2, '#9ad864'), (1, '#58ad44')])
    path = footpath(yard, [(DOOR, 1980), (DOOR, 2200), (DOOR - 60, 2500), (DOOR - 90, 2950)], 470, growth=0.16, horizon=1900)
    meadow(yard, 1520, bare=[grown(path, 8)])
    fence(yard, 1860, 1720, 460, 190, 6)
    crown(yard, blob([(1690, 1020), (1800, 800), (2100, 740), (2140, 1200), (1900, 1270), (1730, 1200)]), lobes=22, leaves=300)
    wall(yard)
    roof(yard)
    front_door(yard)
    window(yard, 370, 1230)
    rain_barrel(yard, *BARREL)
    letter_box(yard, *BOX)
    garden(yard)
    return yard


def wall(yard):
    front = rounded(-40, EAVES, CORNER + 40, GROUND - EAVES, 0, margin=0)
    yard.shadow(rounded(-40, GROUND - 30, CORNER + 60, 70, 30), 0, 0, 18, 0.45)
    yard.fill(front, ['#ffe9c0', '#fbd49c'])
    for y in range(EAVES + 90, GROUND - 150, 92):
        yard.fill(rounded(-40, y, CORNER + 40, 7, 0), '#d9a066', 0.4)
        yard.fill(rounded(-40, y + 7, CORNER + 40, 6, 0), '#ffffff', 0.45)
    yard.fill(rounded(-40, GROUND - 160, CORNER + 46, 160, 8), '#b9998c')
    for row in range(2):
        for x in range(-110 + row * 85, CORNER - 60, 170):
            stone = rounded(x + 5, GROUND - 156 + row * 78, min(160, CORNER - x), 70, 22)
            yard.clay(stone, [yard.chance.choice(['#eadbd0', '#f2e2cc', '#dfcfd0']), '#c4aaa0'], depth=6, blur=5)
    yard.shadow(rounded(-40, EAVES - 40, CORNER + 10, 130, 0), 0, 0, 30, 0.4, '#7a3a2a')
    bunting(yard, 0, EAVES + 50, 760, EAVES + 40, 70, 8, 66)
    yard.clay(line([(1270, 1150), (1390, 1150), (1390, 1196)], 22), ['#6b7a9c', '#3c4766'], depth=4, blur=3)
    yard.clay(rounded(1256, 1100, 36, 130, 16), ['#6b7a9c', '#3c4766'], depth=4, blur=3)


def roof(yard):
    chimney = rounded(220, 190, 190, 260, 16)
    yard.clay(chimney, ['#f2b08c', '#c4704e'], depth=12, blur=10)
    yard.clay(rounded(196, 160, 238, 64, 20), CREAM, depth=7, blur=6)
    slope = polygon([(-40, 330), (1400, 330), (CORNER + 110, EAVES - 20), (-40, EAVES - 20)])
    yard.fill(slope, '#b9402c')
    for row, y in reversed(list(enumerate(range(300, EAVES - 60, 88)))):
        for x in range(-90 + row % 2 * 66, 1400 + row * 74, 132):
            tile = common(rounded(x, y, 128, 130, 56), slope)
            yard.shadow(tile, -3, 8, 5, 0.35, '#6a1a14')
            yard.clay(tile, [yard.chance.choice(['#ff9a78', '#ff8f6a', '#ffa680']), '#ee6444'], depth=8, blur=7)
    yard.clay(rounded(-40, 296, 1470, 60, 30), CORAL, depth=8, blur=7)
    skylight(yard, 820, 520)
    pipe = line(smooth([(1690, EAVES), (1660, 900), (1590, 960), (1586, 1100), (1586, 1440), (1566, 1520)], closed=False), 52)
    yard.shadow(pipe, -14, 12, 9, 0.3, '#7a3a2a')
    yard.clay(pipe, TEAL, depth=8, blur=7)
    yard.clay(rounded(-40, EAVES - 44, CORNER + 180, 74, 34), TEAL, depth=9, blur=8)


def skylight(yard, x, y):
    """The lodger's tail can just be seen."""
    casing, pane = ellipse(x, y, 160), ellipse(x, y, 122)
    yard.shadow(casing, -14, 20, 14, 0.45, '#6a1a14')
    yard.clay(casing, CREAM, depth=10, blur=9)
    yard.fill(pane, ['#4a3a6a', '#8a5a7a'])
    lodger = squirrel_picture(330)
    tail = paint.silhouette(lodger, x - 290, y - 70)
    yard.fill(common(tail, pane), lodger)
    yard.fill(common(pane, polygon([(x + 10, y - 130), (x + 80, y - 130), (x - 20, y + 130), (x - 90, y + 130)])), '#ffffff', 0.16)


def arch(x, top, width, height):
    return union(rounded(x - width / 2, top, width, width, width / 2), rounded(x - width / 2, top + width / 2, width, height - width / 2, 8))


def front_door(yard):
    casing, leaf = arch(DOOR, 1010, 500, 890), arch(DOOR, 1050, 420, 850)
    yard.shadow(casing, -14, 12, 12, 0.35, '#7a3a2a')
    yard.clay(casing, CREAM, depth=9, blur=8)
    yard.fill(leaf, planks(*leaf.size, '#45b8ac', 4, upright=True, seed=2))
    yard.shade(leaf, depth=16, blur=14)
    yard.clay(ellipse(DOOR, 1270, 104), CREAM, depth=7, blur=6)
    yard.fill(ellipse(DOOR, 1270, 80), ['#fff3b8', '#ffc45a'])
    yard.clay(union(rounded(DOOR - 7, 1188, 14, 164, 4), rounded(DOOR - 82, 1263, 164, 14, 4)), CREAM, depth=3, blur=2)
    yard.shadow(ellipse(DOOR + 140, 1540, 32), -6, 9, 6, 0.4)
    yard.clay(ellipse(DOOR + 140, 1540, 32), BRASS)
    for width, top in ((720, 1950), (600, 1880)):
        step = rounded(DOOR - width / 2, top, width, 90, 28)
        yard.shadow(step, -10, 16, 10, 0.4)
        yard.clay(step, ['#fbeee0', '#cdb2a6'], depth=10, blur=8)


def window(yard, x, y):
    for side in (-1, 1):
        shutter = rounded(x + side * 232 - 56, y - 200, 112, 400, 20)
        yard.shadow(shutter, -9, 10, 8, 0.3, '#7a3a2a')
        yard.clay(shutter, TEAL, depth=8, blur=7)
        for slat in range(6):
            yard.fill(rounded(x + side * 232 - 34, y - 160 + slat * 58, 68, 12, 6), '#1d6f70', 0.45)
    yard.clay(rounded(x - 176, y - 210, 352, 420, 26), CREAM, depth=8, blur=7)
    yard.fill(rounded(x - 148, y - 182, 296, 364, 14), ['#7fc4ec', '#d6f2f4'])
    for side in (-1, 1):
        yard.clay(polygon([(x + side * 148, y - 182), (x + side * 30, y - 182), (x + side * 112, y + 30), (x + side * 148, y + 150)]),
                  ['#ffd0c0', '#ff9a88'], depth=6, blur=6)
    yard.clay(union(rounded(x - 9, y - 184, 18, 368, 4), rounded(x - 150, y - 9, 300, 18, 4)), CREAM, depth=3, blur=3)
    sill = rounded(x - 210, y + 196, 420, 44, 18)
    yard.shadow(sill, -9, 14, 9, 0.35, '#7a3a2a')
    yard.clay(sill, WOOD, depth=6, blur=5)


def rain_barrel(yard, x, y):
    x -= 40
    body = blob([(x - 112, y - 340), (x, y - 340), (x + 112, y - 340), (x + 138, y - 170), (x + 110, y - 14), (x, y),
                 (x - 110, y - 14), (x - 138, y - 170)])
    yard.shadow(ellipse(x - 30, y - 6, 160, 30), 0, 0, 12, 0.5)
    yard.fill(body, planks(*body.size, '#d9935a', 5, upright=True, seed=5))
    for down in (250, 90):
        yard.fill(common(body, line(smooth([(x - 150, y - down - 14), (x, y - down + 8), (x + 150, y - down - 14)], closed=False), 26)), '#5a6688')
    yard.shade(body, depth=20, blur=18)
    yard.clay(ellipse(x, y - 340, 122, 44), WOOD, depth=5, blur=4)
    yard.fill(ellipse(x, y - 340, 100, 31), ['#2ba3d4', '#a8eef4'])
    yard.fill(minus(ellipse(x + 24, y - 340, 48, 13), ellipse(x + 24, y - 340, 40, 8)), '#ffffff', 0.7)
    yard.put('drop', x + 40, y - 378, 58, 'air', extra=True, now=True)


def letter_box(yard, x, y):
    yard.shadow(ellipse(x - 50, y + 380, 130, 22), 0, 0, 10, 0.5)
    yard.clay(rounded(x - 34, y, 68, 386, 14), WOOD, depth=9, blur=8)
    body = rounded(x - 166, y - 146, 332, 292, 76)
    yard.shadow(body, -14, 16, 12, 0.35)
    yard.clay(body, CORAL, depth=14, blur=12)
    yard.fill(rounded(x - 128, y - 108, 256, 216, 54), ['#4a1618', '#8e3a2c'])
    yard.put('red_bird', x + 70, y - 136, 130, 'shelf', extra=True, now=True)


def garden(yard):
    yard.draw(bush, 60, 1990, 330, fruit='#ff8fb0')
    yard.draw(bush, 2030, 2400, 300, fruit='#ffd23f')
    yard.draw(bush, 1990, 2960, 420, fruit='#ffffff')
    for name, x, y, size, turn in (('parcel', 520, 2840, 250, 0), ('suitcase', 500, 2640, 250, 0), ('tulip', 1640, 2400, 130, 8),
                                   ('tulip', 1880, 2420, 120, -8), ('mushroom', 90, 2130, 90, 0), ('snail', 1570, 2160, 90, 0),
                                   ('hyacinth', 1700, 2440, 130, 0)):
        yard.put(name, x, y, size, turn=turn, extra=True)
    yard.put('butterfly', 1800, 1480, 100, 'air', turn=20, extra=True)
    yard.settle()
