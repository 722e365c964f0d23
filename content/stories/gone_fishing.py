"""The forest lake: the cat lands everything but a fish, until someone holds her still."""
from art.grounds import clouds, hill, meadow, sky, trees, water
from art.paint import gingham, planks, text
from art.props import bush, campfire, cloth
from art.rooms import frame
from art.shapes import ellipse, grown, line, rounded, smooth
from pictures.camp import tent
from stories._above import more_sky
from stories._cast import WOOD
from stories._outings import cord, joke, scenery
from stories._travel import night_stars
from story import *

FLOAT, FIRE = (1330, 1560), (1130, 2560)
LIGHT = {'sun': (1640, 560), 'warm': '#ffb070', 'warmth': 0.2, 'bloom': 0.2, 'dusk': 0.24, 'dusk_colour': '#1a1f6a'}


def build(out):
    level = Puzzle('g4-21-02', '小猫钓鱼', compose(), light=LIGHT, card=(100, 420, 1948), above=high_sky())
    cat = level.friend('cat', 520, 1800, mood='walk')
    joke(level, 'duck', 1130, 1130, 170, 'fox', say((1130, 950), '嘎，动来动去，鱼都吓跑啦'), how='float')
    level.spot('tent', 1700, 2200, 460, 340).on_tap(sound('bag'), say(cat, '钓不到鱼，我才不睡！'))
    level.spot('bread', 380, 2640, 270).on_tap(sound('bag'), say(cat, '面包是我的，鱼爱吃活的'))
    sign = level.spot('sign', 250, 2220, 400, 300)
    sign.on_tap(sound('road_sign'), say(cat, '按住不动？\n我自己可管不住脚'))
    fish_shadow = level.thing('shadow', level.icon('fish', 1700, 1620, 230, 'air', haze=0.75, haze_colour='#3a4f9a'), idle='bob')
    rod = level.thing('rod', level.layer(fishing_rod))
    level.solution(*odd_catches(level, cat, rod, fish_shadow), *on_the_shore(level, cat), *the_fish(level, cat, rod, fish_shadow))
    level.save(out)


def odd_catches(level, cat, rod, fish_shadow):
    boot = level.find('boot', level.icon('boot', 190, 1800, 220, 'stand'), chip='boot', hidden=True, hint='浮漂在动，提一下鱼竿试试')
    oyster = level.thing('oyster', level.icon('oyster', 860, 1870, 200, 'lie'), hidden=True)
    gem = level.find('gem', level.icon('gem', 1130, 2100, 170, 'stand'), chip='gem', hidden=True, hint='多提几次竿。硬壳里常常藏着宝贝')
    junk = [[puff((FLOAT[0], FLOAT[1] - 150), name, 240), say(cat, words)] for name, words in (
        ('socks', '谁的袜子呀！'), ('teapot', '茶壶也会咬钩？'), ('herb', '又是水草……'), ('trumpet', '我要的是鱼，不是喇叭！'))]
    rod.on_tap(sound('fish_jump'), shake(rod), hop(fish_shadow, (160, -40), 0.8),
               in_turn([pop(boot), say(cat, '上钩啦！……靴子？')], [pop(oyster), say(cat, '这回是个硬邦邦的')], by_chance(*junk)), wait(0.8))
    oyster.on_tap(sound('knock_ice'), hop(oyster), once(pop(gem)))
    gem.when_found(react(cat, 'sigh'), say(cat, '真亮！可惜不能吃'))
    return tap(rod), tap(boot), tap(rod), tap(oyster), tap(gem), tap(rod)


def on_the_shore(level, cat):
    lotus = level.thing('lotus', level.icon('frog', 1770, 1130, 150, 'air') + level.icon('lotus', 1760, 1270, 240, 'float'),
                        states={'empty': level.icon('lotus', 1760, 1270, 240, 'float')})
    frog = level.find('frog', level.icon('frog', 1490, 1250, 190, 'float'), chip='frog', hidden=True, hint='荷花怎么长了一双眼睛？')
    lotus.on_tap(sound('hit_bush'), shake(lotus), once(picture(lotus, 'empty'), pop(frog)))
    fire = level.spot('fire', FIRE[0], FIRE[1] - 110, 320)
    popcorn = level.find('popcorn', level.icon('popcorn', 1450, 2680, 230, 'stand'), chip='popcorn', hidden=True, hint='玉米一遇到热的，就会砰砰响')
    corn = level.thing('corn', level.icon('corn', 620, 2640, 220, 'lie'))
    fire.on_tap(sound('bonfire'), say(cat, '火生好了，烤点什么呢？'))
    corn.drop_on(fire, sound('fireworks'), hide(corn), puff(fire), pop(popcorn))
    corn.drop_on(cat, sound('hand'), say(cat, '生的，啃不动！'))
    return tap(lotus), tap(frog), drag(corn, cat), drag(corn, fire), tap(popcorn)


def the_fish(level, cat, rod, fish_shadow):
    wish = level.thing('wish', bubble(520, 1160, icon='fish'), idle='pulse')
    hunger = level.thing('hunger', bubble(1800, 1480, icon='worm'), hidden=True)
    bait = level.thing('bait', level.icon('worm', FLOAT[0], FLOAT[1] + 170, 130, 'air', haze=0.3, haze_colour='#6a7ad0'), hidden=True, idle='bob')
    stone = level.thing('stone', level.icon('worm', 1670, 2690, 130, 'lie') + level.icon('rock', 1820, 2700, 260, 'stand'),
                        states={'bare': level.icon('rock', 1820, 2700, 260, 'stand')})
    fish = level.find('fish', level.icon('fish', 1640, 1800, 330, 'float', turn=-25), chip='fish', hidden=True,
                      hint='鱼要吃的，还怕吵。木牌上的手指按着谁？')
    worm = level.thing('worm', level.icon('worm', 1790, 2520, 170, 'air'), hidden=True)
    hook = level.spot('hook', *FLOAT, 400)
    baited, caught = level.flag(), level.flag()

    stone.on_tap(sound('rock'), hop(stone), once(picture(stone, 'bare'), pop(worm)))
    worm.drop_on(cat, sound('mole'), say(cat, '这是鱼的晚饭，不是我的！'))
    hooked = [sound('cup_fill'), hide(worm, hunger), show(bait), mark(baited), say(cat, '快咬快咬！我急得直跺脚')]
    for target in (hook, rod):
        worm.drop_on(target, hooked)
    level.every(5, check(baited, [hop(fish_shadow, (-200, 0), 1.6), wait(0.7), hop(cat, (0, -40))]))
    bites = [unmark(baited), mark(caught), say(cat, '嘘……'), wait(1.2), sound('fish_jump'), shake(rod), hide(fish_shadow, bait, wish),
             pop(fish), react(cat, 'cheer'), say(cat, '是鱼！真的是鱼！')]
    no_bait = [show(hunger), say(cat, '我不动了，可钩上是空的')]
    cat.on_hold(sound('hand'), react(cat, 'idle'), check(baited, bites, [check(caught, no=no_bait)]), wait(1.6), check(caught, no=[react(cat, 'walk')]))
    fish.when_found(react(cat, 'cheer'))
    return hold(cat), tap(stone), drag(worm, cat), drag(worm, hook), hold(cat), tap(fish)


def fishing_rod(camp):
    x, y = FLOAT
    for reach in (60, 110):
        camp.fill(ellipse(x, y + 20, reach, reach / 4), '#ffffff', 0.25)
    camp.string([(x - 20, 1290), (x, y - 30)], 5, '#ffffff')
    camp.clay(line(smooth([(740, 1690), (950, 1440), (1130, 1330), (x - 20, 1290)], closed=False), 34, taper=0.35), ['#ffdb5e', '#e08a2b'], depth=5, blur=4)
    camp.clay(ellipse(820, 1630, 42), ['#ff9a78', '#e0503a'])
    camp.clay(ellipse(820, 1630, 16), '#fff3dc')
    camp.clay(ellipse(x, y - 6, 32), ['#ff6a58', '#ff6a58', '#ffffff', '#ffffff'])


def high_sky():
    above = more_sky(['#262c78', '#424e9e', '#5f6fc8'], sun=LIGHT['sun'], size=230, seed=23)
    night_stars(above, 800, 70)
    clouds(above, [(640, 1060, 300), (1560, 900, 360), (240, 720, 260)], 0.4, '#c8a0d8')
    return above.image


def compose():
    camp = canvas(shadow='#1c2f4a', seed=22)
    sky(camp, ['#5f6fc8', '#a48ad0', '#f6a8a8', '#ffcf90', '#ffe6b0'], 900, sun=LIGHT['sun'], size=230)
    clouds(camp, [(330, 330, 340), (1080, 260, 260), (1860, 300, 280), (820, 520, 200)], 0.3, '#ffc0b8')
    camp.settle()
    hill(camp, 700, 70, 0.5, 0.0045, ['#8a7ab8', '#a08ac0'])
    far = hill(camp, 820, 30, 2.2, 0.005, ['#5f7a90', '#6a8a8a'])
    trees(camp, lambda x: far(x) + 60, 0, WIDTH, 26, 210, 0.3, kinds=('fir',), haze_colour='#8a80b0')
    camp.settle()
    hill(camp, 890, 14, 1.2, 0.004, [(0, '#9fc068'), (0.4, '#78ac52'), (1, '#4a8f45')])
    lake = water(camp, [(-200, 1040), (400, 970), (1100, 960), (1800, 980), (2250, 1100), (2250, 1760), (1700, 1920), (1000, 1900),
                        (300, 1860), (-200, 1700)], ((0, '#ffd9b0'), (0.2, '#f0b0b0'), (0.5, '#8fa0e0'), (1, '#4a86cc')), ('#e8c890', '#b08a5a'))
    meadow(camp, 1900, bare=[grown(lake, 16)], light='#c8d870', dark='#2a6a4a')
    camp.settle()
    for x in (90, 520, 960):
        camp.clay(rounded(x - 22, 1860, 44, 120, 14), ['#a8744a', '#5f3a28'])
    cloth(camp, [(-20, 1650), (920, 1650), (1020, 1900), (-20, 1900)], planks(1000, 260, '#d9a468', 11, upright=True), 22, '#6b4228')
    advice(camp, 250, 2220)
    cloth(camp, [(330, 2480), (800, 2480), (860, 2760), (250, 2760)], gingham(600, 300, 8, '#f4603f'))
    scenery(camp, 'stand', ('bread', 400, 2700, 130), ('mushroom', 760, 2200, 120), ('mushroom', 850, 2230, 90), ('log', 1340, 2260, 170))
    tent(camp, 1760, 2380, 520, '#ff8a5e')
    campfire(camp, *FIRE, 340)
    for x, y, width, fruit in ((40, 2900, 380, '#ffd23f'), (1120, 2960, 420, '#ff5d6c'), (2030, 2960, 360, None)):
        bush(camp, x, y, width, 190, ('#6fb04a', '#2f7a48'), fruit=fruit)
    camp.settle()
    return camp


def advice(camp, x, y):
    """An angler's sign: a finger that stays on the cat, and the fish comes."""
    cord(camp, [(x, y), (x, y + 270)], WOOD, 36)
    frame(camp, x, y, 440, 300)
    scenery(camp, 'air', ('1f431', x - 110, y + 110, 130), ('1f447', x - 110, y + 6, 120), ('hourglass', x + 10, y + 10, 90),
            ('fish', x + 125, y + 60, 130))
    text(camp.image, x + 10, y + 70, '别动', 52, '#5A2E1A')
