"""Whose is this? Four parcels stand at the wrong doors, and only the tracks in the snow tell who lives where."""
from art.grounds import clouds, hill, sky, snowfall, trees
from art.props import bunting, crate
from art.shapes import blurred, ellipse, line, minus, polygon, rounded, smooth, union
from pictures.snow_town import cottage, peak
from stories._above import hot_air_balloon, more_sky
from stories._cast import squirrel
from stories._street import scenery
from stories._touches import lively
from story import *

DOORS, STREET, STEP, SNOWMAN = (270, 772, 1276, 1778), 1230, 1560, (1740, 2700)
NEIGHBOURS = 'duck', 'dog', 'horse', 'cockerel'


def build(out):
    level = Puzzle('g4-02-01', '这是谁家的？', compose(), light={'sun': (1800, 200), 'warmth': 0.12, 'dusk_from': 0.9, 'dusk_to': 1.9},
                   card=(0, 520, 2048), above=high_sky())
    lively(level, (980, 2260, 'bag', 'snowflake'), (1780, 250, 'light', 'sparkles'))
    cat, rabbit = level.friend('cat', 230, 2810, skin='winter'), level.friend('rabbit', 620, 2815, skin='winter')
    lodger = level.thing('lodger', level.layer(squirrel, 1300, 2815, 290))
    cat.on_tap(react(cat, 'talk'), say(cat, '包裹全放错门口啦，\n帮忙换一换吧！'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '那个……雪地上的脚印都不一样'))
    lodger.on_tap(sound('fox'), hop(lodger), say(lodger, '我都还回去啦！大概吧……'))
    level.solution(*the_pan(level, cat), *the_parcels(level, cat, rabbit))
    level.save(out)


def the_pan(level, cat):
    x, y = SNOWMAN
    worn = level.thing('worn-pan', level.layer(pan, x, y - 545))
    fallen = level.find('pan', level.layer(pan, x - 440, y - 170), chip=level.layer(open_pan, x, y), hidden=True, hint='雪人的帽子，怎么还带着把手？')
    snowman = level.spot('snowman', x, y - 540, 420, 300)
    snowman.on_tap(sound('hit_bush'), puff((x, y - 440), 'snowflake', 200), say((x, y - 720), '阿——嚏！'),
                   once(move(worn, (-440, 375), 0.4), wait(0.4), sound('hit_trash_box'), hide(worn), pop(fallen)))
    fallen.when_found(react(cat, 'cheer'), say(cat, '正好拿来炒栗子！'))
    return tap(snowman), tap(fallen)


def the_parcels(level, cat, rabbit):
    delivered = level.flag()
    voices = '嘎，我的包裹是绿色的', '汪，我等的那个能啃一整天', '咴咴，我要又脆又甜的', '喔喔，我的是一粒一粒的'
    tracks = '脚趾中间连着蹼', '像一朵朵小梅花', '圆圆的，是蹄子印', '细细的，像竹叶'
    thanks = '嘎！豌豆！然后呢？', '汪！就是这根骨头！', '胡萝卜真甜！', '喔喔！玉米回来啦！'
    for name, x, voice, track, thank in zip(NEIGHBOURS, DOORS, voices, tracks, thanks):
        level.spot(f'{name}-tracks', x, 1830, 300, 460).on_tap(sound('hit_bush'), react(rabbit, 'talk'), say(rabbit, track))
        level.spot(f'{name}-door', x, STREET - 220, 420).on_tap(sound('knock_tree'), check(
            delivered, [say((x, 880), thank)], [say((x, 880), voice)]))
    duck, dog, horse, cockerel = [level.thing(name, level.icon(name, x, STREET + 50, size, 'stand'), hidden=True)
                                  for name, x, size in zip(NEIGHBOURS, DOORS, (270, 310, 380, 300))]
    bone, corn, peas, carrot = parcels = [level.thing(name, level.layer(parcel, x, STEP, name))
                                          for name, x in zip(('bone', 'corn', 'peas', 'carrot'), DOORS)]
    umbrella, lantern, egg, honey = [
        level.find(name, level.icon(name, DOORS[door], STEP, 230), chip=name, hidden=True, hint=hint) for name, door, hint in (
            ('umbrella', 0, '包裹能互换。脚上有蹼的，爱吃绿豆豆'), ('lantern', 1, '梅花脚印是谁踩的？它最爱啃什么？'),
            ('egg', 3, '细细的三根脚趾，爱啄金黄的小颗粒'), ('honey', 2, '蹄印的主人怕冷，雪人可不怕'))]
    wish = level.thing('wish', bubble(DOORS[2], 900, icon='scarf'), hidden=True, idle='pulse')
    sorting = swap(level, parcels, [peas, bone, carrot, corn], lambda twin: [
        mark(delivered), sound('open_door'), pop(duck, dog, horse, cockerel), react(rabbit, 'cheer'), wait(1), sound('dog_bark'),
        hide(*twin.values()), pop(umbrella, lantern, egg), show(wish), shake(horse), say(cat, '都对啦！还有回礼呢！')])

    scarf = level.thing('scarf', level.layer(red_scarf, SNOWMAN[0], SNOWMAN[1] - 330))
    wrapped = level.thing('wrapped', level.layer(red_scarf, DOORS[2] - 70, STREET - 170, 0.55), hidden=True)
    scarf.drop_on(horse, sound('gloves'), hide(scarf, wish), pop(wrapped), hop(horse, (0, -20)), wait(0.5), sound('light_on'), pop(honey),
                  say((DOORS[2], 880), '暖和多啦！蜂蜜送你们'))
    scarf.drop_on(cat, sound('gloves'), react(cat, 'sigh'), say(cat, '我有毛，留给怕冷的吧！'))
    scarf.drop_on(dog, sound('dog_bark'), say((DOORS[1], 880), '汪，我不冷，隔壁在发抖呢'))
    honey.when_found(react(cat, 'cheer'), react(rabbit, 'cheer'), say(rabbit, '可以……开个小摊了'))
    return drag(scarf, cat), sorting, tap(umbrella), tap(lantern), tap(egg), drag(scarf, dog), drag(scarf, horse), tap(honey)


# ---- what moves
def parcel(place, x, y, content):
    crate(place, x, y, 270, 110)
    place.put(content, x, y - 60, 230, 'air', extra=True, now=True)
    place.clay(rounded(x - 135, y - 84, 270, 84, 14), ['#ffd9a0', '#d9975a'], depth=7, blur=6)
    scenery(place, ('bow', x, y - 4, 84), how='air')


def pan(place, x, y):
    place.clay(line([(x + 110, y - 30), (x + 250, y - 70)], 38), ['#e9a566', '#a85f36'], depth=6, blur=5)
    place.clay(minus(rounded(x - 135, y - 110, 270, 200, 70), rounded(x - 150, y - 10, 300, 120, 0)), ['#7b88ac', '#3c4766'])
    place.clay(rounded(x - 150, y - 24, 300, 28, 14), ['#a4b0d0', '#56628a'], depth=4, blur=4)


def open_pan(place, x, y):
    place.clay(line([(x + 120, y - 30), (x + 330, y - 130)], 44), ['#e9a566', '#a85f36'], depth=6, blur=5)
    place.clay(union(ellipse(x, y, 180, 84), minus(ellipse(x, y + 30, 160, 120), rounded(x - 180, y - 100, 360, 100, 0))), ['#7b88ac', '#3c4766'])
    place.clay(ellipse(x, y, 180, 84), ['#b4c0dc', '#7b88ac'], depth=5, blur=4)
    place.fill(ellipse(x, y + 4, 156, 66), ['#2c3450', '#56628a'])


def red_scarf(place, x, y, scale=1):
    wool = union(line([(x - 110 * scale, y - 8), (x, y + 14 * scale), (x + 110 * scale, y - 8)], 64 * scale),
                 line([(x + 60 * scale, y), (x + 86 * scale, y + 160 * scale)], 66 * scale))
    place.shadow(wool, -6, 10, 7, 0.3)
    place.clay(wool, ['#ff7a68', '#d8383c'], depth=8, blur=7)
    for down in (90, 130):
        place.fill(line([(x + 52 * scale, y + down * scale), (x + 104 * scale, y + (down - 8) * scale)], 13 * scale), '#fff3dc')


# ---- the place
def footprint(who, x, y):
    if who == 'dog':
        return union(ellipse(x, y + 14, 32, 25), *(ellipse(x + dx, y + dy, 12, 16) for dx, dy in ((-40, -14), (-15, -34), (15, -34), (40, -14))))
    if who == 'horse':
        return minus(ellipse(x, y, 44, 48), union(ellipse(x, y + 2, 22, 26), rounded(x - 17, y, 34, 60, 0)))
    toes = [line([(x, y + 30), (x + dx, y + dy)], 12) for dx, dy in ((-46, -24), (0, -46), (46, -24))]
    if who == 'duck':
        return union(*toes, polygon([(x, y + 30), (x - 46, y - 24), (x - 18, y - 24), (x, y - 44), (x + 18, y - 24), (x + 46, y - 24)]))
    return union(*toes, line([(x, y + 30), (x, y + 52)], 12))


def compose():
    town = canvas(shadow='#3a4a8a', seed=51)
    sky(town, ['#5f8fe0', '#a9ccf6', '#ffe0d2', '#fff0dc'], 1100, sun=(1780, 250), size=190)
    clouds(town, [(260, 260, 320), (1000, 220, 260), (1400, 380, 200)], 0.15)
    town.settle()
    for x, height, width in ((560, 560, 1100), (1500, 500, 1100), (40, 480, 900), (2040, 450, 900)):
        peak(town, x, 940, height, width)
    trees(town, hill(town, 860, 30, 0.4, 0.004, ['#eef4ff', '#cddcf6']), 0, 2048, 16, 200, 0.3, kinds=('fir',), haze_colour='#e8f2ff')
    town.settle()
    hill(town, 1080, 16, 1.8, 0.0035, [(0, '#ffffff'), (0.4, '#eef4ff'), (1, '#b9cef4')])
    for _ in range(36):
        drift = ellipse(town.chance.uniform(0, WIDTH), town.chance.uniform(1300, HEIGHT), town.chance.uniform(120, 300), 26)
        town.fill(blurred(drift, 14), town.chance.choice(['#ffffff', '#a9c0ee']), 0.45)
    paintwork = ('#8fd8cc', '#3f86b0'), ('#ffd27a', '#d8553f'), ('#ffa898', '#8a4a6a'), ('#c4b0f0', '#4a5aa8')
    for who, x, (wall, roof) in zip(NEIGHBOURS, DOORS, paintwork):
        town.fill(blurred(line([(x, STREET + 60), (x, 2040)], 250), 30), '#b9cdf4', 0.55)
        cottage(town, x, STREET, 420, wall, roof, height=0.98)
        for step in range(4):
            mark = footprint(who, x + (-52, 52)[step % 2], 1650 + step * 112)
            town.shadow(mark, -3, 5, 2, 0.9, '#ffffff')
            town.fill(mark, ['#5570b8', '#7f9bd8'])
    for left, right in zip(DOORS, DOORS[1:]):
        bunting(town, left + 40, 650, right - 40, 650, 60, 5, 56)
    with town.floor('#b8cdf0'):
        scenery(town, ('fir', 10, 2260, 380), ('fir', 2040, 2060, 340), ('sledge', 980, 2380, 340), ('gift', 970, 2290, 140),
                ('postbox', 1024, 1330, 170), ('chestnut', 1060, 2790, 90), ('chestnut', 960, 2740, 80), ('log', 2000, 2850, 220))
    snowman(town, *SNOWMAN)
    snowfall(town, 240, (3, 8), 0.79)
    return town


def high_sky():
    above = more_sky(['#3c62c0', '#4a78d2', '#5f8fe0'], sun=(1780, 250), size=190, seed=52)
    clouds(above, [(420, 1010, 380), (1540, 900, 300), (830, 540, 240), (1960, 420, 280), (180, 300, 260)], 0.15)
    hot_air_balloon(above, 1080, 1170, 310)
    snowfall(above, 100, (3, 8), 0.79)
    return above.image


def snowman(town, x, y):
    town.shadow(ellipse(x - 60, y - 10, 240, 40), 0, 0, 16, 0.45)
    for side in (-1, 1):
        town.clay(line([(x + side * 150, y - 230), (x + side * 270, y - 200)], 18), ['#b9794a', '#7a4a2e'])
    for ball in (ellipse(x, y - 175, 195, 180), ellipse(x, y - 445, 135, 125)):
        town.clay(ball, ['#ffffff', '#cfdef8'], dark='#5570b8')
    for dx, up in ((-52, 480), (36, 480), (-20, 200), (-20, 120)):
        town.clay(ellipse(x + dx, y - up, 15), ['#5a5a7a', '#2a2a44'])
    town.clay(line(smooth([(x - 8, y - 436), (x - 96, y - 420)], closed=False), 34, taper=0.3), ['#ffb05e', '#f0702a'])
