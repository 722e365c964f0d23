"""The farm stall: the melon costs its weight in fruit, and never comes out even while a chick sits behind it."""
from art.grounds import clouds, hill, meadow, sky, trees
from art.paint import gingham, text
from art.props import bunting, bush, fence
from art.shapes import common, ellipse, line, rounded, smooth
from stories._above import hot_air_balloon, more_sky
from stories._cast import BRASS, WOOD
from stories._outings import cabinet, joke, scenery
from stories._touches import pull_sign
from story import *

AXLE, ARM, CHAIN, COUNTER = (1024, 900), 480, 480, 1600
FRUIT = ('apple', 1, 150, 960, 0), ('grapes', 2, 200, 1220, -170), ('pineapple', 4, 300, 1500, 165)  # weight, size, x, x in the pan
MELON, ALL = 5, 7
DIPS = {'nearly': 40, 'even': 0, 'light': -110}  # how far the melon's pan hangs down
HEAVY = 110


def build(out):
    level = Puzzle('g4-22-02', '不多也不少', compose(), light={'sun': (1840, 220)}, card=(100, 245, 1850), above=high_sky())
    panda = level.friend('panda', 330, 2660)
    panda.on_tap(sound('hand'), react(panda, 'talk'), say(panda, '两边一样重，\n西瓜就能换回家啦'))
    wish = level.thing('wish', bubble(330, 2030, icon='watermelon'), idle='pulse')
    goose = level.thing('goose', level.icon('goose', 1770, 2560, 340, 'stand'))
    joke(level, 'pig', 190, 1560, 230, 'fox', say(panda, '你可不能上秤'), flip=True)
    level.solution(*round_the_stall(level, panda, goose), *the_weighing(level, panda, goose, wish))
    level.save(out)


def round_the_stall(level, panda, goose):
    egg = level.find('egg', level.icon('egg', 1530, 2700, 160, 'stand'), chip='egg', hidden=True, hint='急得团团转的那位，脚下有什么？')
    goose.on_tap(sound('fox'), hop(goose), once(pop(egg)))
    tops = level.thing('tops', level.layer(carrot_in_the_ground))
    carrot = level.find('carrot', level.icon('carrot', 880, 2680, 230, 'lie'), chip='carrot', hidden=True, hint='土里那丛叶子，往上拔拔看')
    sign = pull_sign(level, 1290, 2530, downwards=False)
    tops.on_pull((0, -150), sound('pull'), hide(tops, sign), pop(carrot), stays=True)
    greens = level.thing('greens', level.icon('caterpillar', 1880, 1420, 130, 'air') + level.icon('greens', 1860, COUNTER, 240),
                         states={'clean': level.icon('greens', 1860, COUNTER, 240)})
    grub = level.find('grub', level.icon('caterpillar', 1860, 1900, 190, 'hang'), chip='caterpillar', hidden=True, hint='青菜后面，有谁在偷吃')
    greens.on_tap(sound('hit_bush'), shake(greens), once(picture(greens, 'clean'), pop(grub)))
    grub.when_found(react(panda, 'talk'), say(panda, '不急，给你留片叶子'))
    return tap(goose), tap(egg), pull(tops), tap(carrot), tap(greens), tap(grub)


def tilting(level, name, draw, **options):
    """A thing with a picture for each tilt of the beam; draw(dip) gives its layer."""
    return level.thing(name, draw(HEAVY), states={state: draw(dip) for state, dip in DIPS.items()}, **options)


def the_weighing(level, panda, goose, wish):
    (x, y), voice = AXLE, (AXLE[0] - ARM + 120, 1130)
    left, right, dish = x - ARM, x + ARM, y + CHAIN
    beam = tilting(level, 'beam', lambda dip: level.layer(balance, dip))
    stowaway = tilting(level, 'stowaway', lambda dip: level.icon('baby_chick', left + 160, dish + dip - 4, 150, 'air'))
    melon = tilting(level, 'melon', lambda dip: level.layer(whole_melon, left - 10, dish + dip))
    pan = level.spot('pan', right, dish - 100, 520, 560)
    weighed = [tilting(level, f'{name}-weighed', lambda dip: level.icon(name, right + dx, dish - dip + 6, size * 0.85, 'air'), hidden=True)
               for name, _, size, _, dx in reversed(FRUIT)][::-1]
    worry = level.thing('worry', bubble(1830, 2230, icon='baby_chick'), idle='pulse')
    chick = level.find('chick', level.icon('baby_chick', 1380, 2440, 190, 'stand'), chip='baby_chick', hidden=True,
                       hint='鹅妈妈在找孩子。西瓜后面那位爱吃什么？')
    share = level.find('share', level.icon('watermelon', left, dish + 6, 320, 'air'), chip='watermelon', hidden=True,
                       hint='请走多余的乘客，再凑出西瓜的重量')
    load, alone, sold = level.counter(ALL), level.flag(), level.flag()

    def tilt(state=None):
        return [picture(thing, state) for thing in (beam, stowaway, melon, *weighed)]
    even = [tilt('even'), mark(sold), sound('sculpture_success'), puff(AXLE), hide(melon, wish), pop(share), react(panda, 'cheer'),
            say(panda, '不多不少！切开大家分')]
    nearly = [tilt('nearly'), hop(stowaway), say(voice, '就差一点点……叽？')]
    weigh = check(sold, no=[shake(beam), when(load, {range(MELON): tilt(), MELON: check(alone, even, nearly)}, otherwise=tilt('light'))])

    loose, enough, tempted = [], say(panda, '已经够啦'), say(panda, '吃了就不够换啦')
    for (name, weight, size, across, _), in_pan in zip(FRUIT, weighed):
        fruit, is_on = level.thing(name, level.icon(name, across, 2000, size)), level.flag()
        fruit.drop_on(pan, check(sold, enough, [sound('put_in_hole'), hide(fruit), show(in_pan), mark(is_on), add(load, weight), weigh]))
        fruit.drop_on(panda, sound('hand'), react(panda, 'sigh'), tempted)
        in_pan.on_tap(sound('hand'), check(sold, no=check(is_on, [unmark(is_on), hide(in_pan), show(fruit), add(load, -weight), weigh])))
        loose.append(fruit)
    corn = level.thing('corn', level.icon('corn', 660, 1996, 210))
    stays = [hop(stowaway), say(voice, '叽！没吃的，不下去')]
    melon.on_tap(sound('knock_tree'), check(alone, say(voice, '咚咚，熟透了'), stays))
    stowaway.on_tap(sound('fox'), stays)
    lured = [sound('fox'), hide(corn, stowaway, worry), mark(alone), pop(chick), hop(goose), weigh]
    for target in (melon, stowaway):
        corn.drop_on(target, lured)
    corn.drop_on(pan, sound('hand'), say(panda, '玉米是喂鹅的，不算数'))
    corn.drop_on(goose, sound('fox'), say(panda, '孩子没回来，她吃不下'))
    share.when_found(react(panda, 'cheer'))
    apple, grapes, pineapple = loose
    return (drag(pineapple, pan), drag(grapes, pan), tap(weighed[1]), drag(apple, pan), tap(melon), drag(corn, goose), drag(corn, melon),
            tap(chick), tap(share))


# ---- what moves
def balance(farm, dip):
    x, y = AXLE
    for side in (-1, 1):
        end, top = x + side * ARM, y - side * dip
        for dx in (-220, 220):
            farm.string([(end, top), (end + dx, top + CHAIN)], 9, '#a8683f')
        farm.clay(common(ellipse(end, top + CHAIN, 240, 70), rounded(end - 250, top + CHAIN, 500, 80, 0)), BRASS)
        farm.clay(ellipse(end, top + CHAIN, 240, 24), ['#d9912e', '#ffe59a'])
    farm.clay(line(smooth([(x, y), (x - dip * 0.4, y - 170)], closed=False), 26, taper=0.3), ['#ff6a58', '#d03a2a'])
    farm.clay(line([(x - ARM, y + dip), (x + ARM, y - dip)], 44), BRASS, depth=8, blur=7)
    farm.clay(ellipse(x, y, 46), ['#ff9a78', '#e0503a'])


def whole_melon(farm, x, y):
    rind = ellipse(x, y - 120, 170, 130)
    farm.fill(rind, ['#9be06a', '#3f9a48'])
    for k in range(-2, 3):
        stripe = [(x + k * 62 * (1 - (t / 6.5) ** 2) + 7 * (t % 2), y - 120 + t * 22) for t in range(-6, 7)]
        farm.fill(common(rind, line(stripe, 22)), '#23703a', 0.75)
    farm.shade(rind, depth=26, blur=24)


def carrot_in_the_ground(farm):
    farm.clay(common(ellipse(1130, 2670, 54, 70), rounded(1060, 2590, 140, 80, 0)), ['#ffb04a', '#f0762a'])
    for dx in (-70, 0, 70):
        farm.clay(line(smooth([(1130, 2606), (1130 + dx, 2470 + abs(dx) / 2)], closed=False), 20, taper=2.6), ['#c4f078', '#3f9a48'])


# ---- the place
def high_sky():
    above = more_sky(['#2f8ad8', '#48a2e6', '#5fb8f0'], sun=(1840, 220), size=220)
    clouds(above, [(1180, 1080, 280), (1480, 820, 340), (240, 880, 300), (1900, 520, 300), (900, 330, 260)])
    hot_air_balloon(above, 640, 1170, 310, colour='#ffb02e')
    return above.image


def compose():
    farm = canvas(seed=24)
    sky(farm, ['#5fb8f0', '#b4e4f8', '#fff4d6'], 1300, sun=(1840, 220), size=220)
    clouds(farm, [(300, 280, 340), (1150, 250, 260), (620, 760, 220), (1700, 720, 240)])
    farm.settle()
    far = hill(farm, 1120, 50, 0.5, 0.004, ['#b4dcb0', '#9fd09a'])
    trees(farm, far, 0, WIDTH, 12, 170, 0.4)
    farm.settle()
    hill(farm, 1260, 20, 2, 0.004, [(0, '#b9e47c'), (0.4, '#8fcc5c'), (1, '#62b04c')])
    meadow(farm, 1300)
    fence(farm, 1024, 1500, 2100, 150, 26)
    farm.settle()
    for x in (40, 2008):
        farm.clay(rounded(x - 20, 340, 40, 1300, 16), WOOD)
    bunting(farm, 40, 370, 2008, 370, 110, 15, 100)
    x, y = AXLE
    farm.clay(common(ellipse(x, y, 220), rounded(x - 130, y - 230, 260, 200, 40)), ['#fffaf0', '#f0d6b0'])
    farm.fill(rounded(x - 12, y - 216, 24, 60, 10), '#4db749')
    farm.clay(rounded(x - 30, y, 60, COUNTER - y, 20), ['#62d0c0', '#25868a'])
    farm.clay(rounded(x - 150, COUNTER - 60, 300, 70, 30), ['#62d0c0', '#25868a'])
    cabinet(farm, x, 2160, 2000, 2160 - COUNTER, '#e8a868')
    valance = rounded(10, COUNTER + 30, 2028, 90, 24)
    farm.shadow(valance, 0, 12, 8, 0.35)
    farm.fill(valance, gingham(*valance.size, 44, '#f4603f'))
    farm.clay(rounded(520, 1994, 1160, 34, 12), ['#fff3dc', '#e2b27c'])
    for _, weight, _, across, _ in FRUIT:
        farm.clay(rounded(across - 80, 2036, 160, 100, 22), ['#fffaf0', '#f0d6b0'])
        text(farm.image, across, 2084, f'{weight}斤', 68, '#5A2E1A')
    farm.clay(ellipse(1130, 2680, 150, 44), ['#a86a40', '#6f4228'])
    scenery(farm, 'stand', ('basket', 1000, 2380, 190), ('tulip', 80, 2420, 130), ('daisy', 1980, 2700, 110))
    for x, width, fruit in ((30, 340, '#ffd23f'), (760, 380, None), (1960, 420, '#ff5d6c')):
        bush(farm, x, 2940, width, 180, fruit=fruit)
    farm.settle()
    return farm
