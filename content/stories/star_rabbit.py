"""The starry desert: four stars have fallen out of the Rabbit. Three lie about; the last shines only in the oasis."""
from art import paint
from art.grounds import hill, sky, water
from art.props import campfire
from art.shapes import blob, blurred, ellipse, line, polygon, rim, rounded, smooth, star, union
from pictures.camp import tent
from stories._touches import drag_finger_to, lively
from stories._travel import boulder, coarse, extras, night_stars, pail, sand_ripples
from story import *

# The constellation, once round: nose, two ears, back, tail, feet, chest.
OUTLINE = [(520, 640), (680, 480), (700, 170), (810, 440), (990, 200), (900, 540), (1240, 560), (1480, 760), (1330, 980), (800, 980), (720, 760)]
FALLEN = [OUTLINE[k] for k in (0, 4, 7, 9)]
OASIS, CAMEL, JAR, CACTUS, BUCKET = (1030, 1850), (400, 1640), (700, 2440), (1830, 1950), (1400, 2680)
LIGHT = {'sun': (1800, 260), 'warmth': 0.06, 'bloom': 0.1, 'dusk': 0.22, 'dusk_from': 0.6, 'dusk_to': 1.7}
GOLD, WATER = ['#fffbd0', '#ffc63a'], ['#8ad0f4', '#3a6ac8']


def build(out):
    level = Puzzle('g4-44-01', '天上的兔子', compose(), card=(0, 100, 2048), above=high_night(), light=LIGHT)
    lively(level, (1790, 280, 'light', 'sparkles'), (1080, 1450, 'bonfire', 'sparkles'))
    heaven = level.spot('heaven', 1000, 580, 1200, 1000)
    rabbit, cat = level.friend('rabbit', 220, 2720), level.friend('cat', 1830, 2800)
    heaven.on_tap(sound('light'), react(rabbit, 'sigh'), say(rabbit, '那个……兔子座少了星星'))
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '天上和水里，好像不一样'))
    cat.on_tap(react(cat, 'wave'), say(cat, '星星掉下来啦，快送回去！'))
    level.spot('tent', 1400, 1330, 380, 300).on_tap(sound('curtain'), puff((1340, 1200), '1f4a4', 170), say(cat, '团团已经睡着啦'))
    lizard = the_lizard(level, cat)
    sent_home, last = the_constellation(level, rabbit, cat)
    homesick = say(cat, '暖暖的！可它想回天上')

    def fallen(name, x, y, place, **options):
        thing = level.thing(name, level.layer(shining, x, y, 96), **options)
        thing.drop_on(heaven, hide(thing), sent_home(place))
        thing.drop_on(cat, sound('light'), homesick)
        return thing
    plain, poured, traded = fallen('plain', 1080, 2290, 0), fallen('poured', 640, 2050, 1, hidden=True), fallen('traded', 720, 1440, 2, hidden=True)
    level.solution(*lizard, drag(plain, cat), drag(plain, heaven), *the_jar(level, poured, cat), drag(poured, heaven),
                   *the_camel(level, traded, rabbit), drag(traded, heaven), *the_oasis(level, heaven, sent_home(3), rabbit, cat), tap(last))
    level.chips(*(find for find in level.finds if find is not last), last)
    level.save(out)


def the_lizard(level, cat):
    lizard = level.find('lizard', level.icon('lizard', 1580, 2330, 220, 'lie'), chip='lizard', locked=True, hint='石头后面露出了谁？')
    rock = level.thing('rock', level.layer(boulder, 1470, 2290, 310, ('#d8b0a8', '#84607c')))
    hideout = level.spot('hideout', 1500, 2200, 400, 300)  # the rock and the tail beside it
    hideout.on_tap(sound('rock'), hide(hideout), fade_out(rock), unlock(lizard), hop(lizard))
    lizard.when_found(react(cat, 'cheer'), say(cat, '吵醒你啦，对不起！'))
    return tap(hideout), tap(lizard)


def the_constellation(level, rabbit, cat):
    """Returns the steps that light one of its places, and the find that comes when all shine."""
    figure = level.thing('figure', coarse(level.layer(sky_rabbit)), hidden=True)
    lights = [level.thing(f'light{k}', level.layer(shining, x, y, 62), hidden=True) for k, (x, y) in enumerate(FALLEN)]
    visitor = level.find('visitor', level.layer(shining, 1030, 2230, 60) + level.icon('rabbit', 1030, 2380, 320, haze=0.35, haze_colour='#fff0a0'),
                         chip='rabbit', hidden=True, hint='天上少的那一颗，水里还亮着呢')
    comet = level.thing('comet', level.layer(shining, 1030, 760, 80), hidden=True)
    count = level.counter(len(FALLEN))
    whole = [wait(0.5), sound('sculpture_success'), fade_in(figure), react(rabbit, 'cheer'), wait(1), show(comet), move(comet, (0, 1470), 0.7),
             wait(0.7), sound('fireworks'), hide(comet), pop(visitor), say(rabbit, '它下来找我玩了！')]
    counted = when(count, {3: [say(cat, '咦？还差一颗，在哪儿呢？')], 4: whole}, otherwise=[react(rabbit, 'cheer')])
    visitor.when_found(react(rabbit, 'cheer'), react(cat, 'cheer'))

    def sent_home(place):
        return [sound('light_on'), pop(lights[place]), puff(FALLEN[place]), add(count), counted]
    return sent_home, visitor


def the_jar(level, poured, cat):
    x, y = JAR
    glow = level.thing('glow', level.layer(shining, x, y - 310, 50), idle='pulse')
    jar = level.thing('jar', level.icon('amphora', x, y, 320))
    gem = level.find('gem', level.icon('gem', x - 60, y + 270, 170, 'lie'), chip='gem', hidden=True, hint='罐子在发光，多晃几下')
    jar.on_tap(sound('rock'), shake(jar), in_turn([hop(glow), say(cat, '里面叮叮当当的，再晃晃！')],
                                                [sound('cork_gun'), hide(glow), pop(poured, gem)], []))
    gem.when_found(react(cat, 'cheer'), say(cat, '这颗不是星星，归我啦！'))
    return tap(jar), tap(jar), tap(gem)


def the_camel(level, traded, rabbit):
    x, y = CAMEL
    camel = level.thing('camel', level.icon('camel', x, y, 500, 'stand', flip=True))
    chewed = level.thing('chewed', level.layer(shining, x + 250, y - 350, 60), inside=camel)
    grass = level.thing('grass', level.icon('herb', 1030, 2720, 220, 'lie'))
    bell = level.find('bell', level.icon('bell', 400, 1820, 170), chip='bell', hidden=True, hint='骆驼饿得啃星星，拿点好吃的跟它换')
    fed = level.flag()
    camel.on_tap(sound('shake_bell'), shake(camel), check(fed, [puff((x + 200, y - 520), 'red_heart', 130)], [say(camel, '嚼不动……', icon='herb')]))
    grass.drop_on(rabbit, sound('bag'), say(rabbit, '我不饿，骆驼才饿呢'))
    grass.drop_on(camel, sound('shake_bell'), mark(fed), hide(grass, chewed), hop(camel), pop(traded, bell))
    bell.when_found(react(rabbit, 'cheer'), say(rabbit, '谢谢你的驼铃'))
    return tap(camel), drag(grass, rabbit), drag_finger_to(grass, camel, x + 170, y - 420), tap(bell)


def the_oasis(level, heaven, sent_home, rabbit, cat):
    x, y = mirrored(*FALLEN[3])
    pond = level.spot('pond', *OASIS, 640, 300)
    image = level.thing('image', level.layer(shining, x, y, 56), idle='pulse')
    cactus = level.thing('cactus', level.icon('cactus', *CACTUS, 440, 'stand'))
    flower = level.find('flower', level.icon('hibiscus', CACTUS[0], CACTUS[1] - 370, 190, 'air'), chip='hibiscus', hidden=True,
                        hint='仙人掌渴了很久，给它一桶水')
    empty = level.thing('bucket', level.layer(pail, *BUCKET))
    starry = level.thing('starry', level.layer(pail, *BUCKET, water=WATER) + level.layer(shining, BUCKET[0], BUCKET[1] - 200, 56), hidden=True)
    full = level.thing('full', level.layer(pail, *BUCKET, water=WATER), hidden=True)
    scooped = level.flag()
    pond.on_tap(sound('fish_jump'), puff(pond, 'drop', 130), check(scooped, no=[shake(image), say(cat, '一碰就碎，用手捞不起来！')]))
    cactus.on_tap(sound('hit_bush'), shake(cactus), say(cat, '哎哟，扎手！'))
    empty.drop_on(cactus, sound('cola_empty'), say(cat, '桶是空的呀'))
    empty.drop_on(pond, sound('fill_bottle'), mark(scooped), hide(empty, image), pop(starry), say(rabbit, '星星到桶里来了！'))
    starry.drop_on(cactus, sound('sculpture_fail'), say(rabbit, '等等，先把星星送上天'))
    starry.drop_on(heaven, hide(starry), show(full), sent_home)
    full.drop_on(cactus, sound('water_flower'), hide(full), puff(cactus, 'drop', 150), wait(0.5), pop(flower))
    full.drop_on(cat, sound('cup_fill'), react(cat, 'dejected'), say(cat, '猫最怕水了！'))
    flower.when_found(react(rabbit, 'cheer'), say(rabbit, '沙漠里也会开花'))
    return (tap(pond), drag(empty, cactus), drag_finger_to(empty, pond, x, y), drag(starry, cactus), drag(starry, heaven),
            drag(full, cactus), tap(flower))


# ---- what moves
def shining(place, x, y, radius):
    place.fill(blurred(ellipse(x, y, radius * 1.05), radius * 0.22), '#fff0a0', 0.5)
    place.clay(star(x, y, radius), GOLD, dim=0.2)


def rabbit_shape():
    ears = [line(smooth([foot, tip], closed=False), 70, taper=1.5) for foot, tip in (((740, 500), (710, 230)), ((820, 520), (965, 250)))]
    return union(blob([(520, 650), (660, 490), (860, 500), (910, 660), (720, 770)]), ellipse(1090, 770, 350, 225), ellipse(1470, 760, 76),
                 line([(810, 950), (1320, 950)], 84), *ears)


def sky_rabbit(place):
    shape = rabbit_shape()
    place.fill(blurred(shape, 26), '#fff0b0', 0.45)
    place.fill(shape, ['#ffffff', '#ffe9b8'], 0.5)
    place.fill(ellipse(690, 610, 20, 26), '#3a2c68')
    place.fill(blurred(ellipse(740, 680, 40, 24), 8), '#ff8fb0', 0.7)


# ---- the place
def mirrored(x, y):
    return OASIS[0] + (x - 1000) * 0.62, OASIS[1] - (y - 600) * 0.27


def compose(with_rabbit=True):
    desert = canvas('#2a1c50', seed=44)
    sky(desert, ['#141a58', '#2c2c88', '#6a4aa8', '#d890b0'], 1300)
    night_stars(desert, 1100, 220)
    paint.glow(desert.image, 1790, 280, 170, 90, '#fff6d0', 0.35)
    desert.put('crescent', 1790, 400, 240, 'air', extra=True, now=True)
    if with_rabbit:
        constellation(desert)
    for x, height in ((1800, 250), (1960, 170)):
        desert.fill(polygon([(x - height, 1250), (x, 1220 - height), (x + height, 1250)]), '#7a5498')
        desert.fill(polygon([(x + height * 0.2, 1250), (x, 1220 - height), (x + height, 1250)]), '#b884ac')
    hill(desert, 1200, 44, 0.6, 0.004, [(0, '#b884ac'), (0.15, '#7a5498'), (1, '#7a5498')])
    hill(desert, 1350, 50, 3.2, 0.003, [(0, '#e0a8a0'), (0.2, '#a87498'), (1, '#a87498')])
    hill(desert, 1560, 36, 1.2, 0.0028, [(0, '#f0c09c'), (0.35, '#cc9490'), (1, '#b88088')])
    hill(desert, 2160, 40, 4.2, 0.0026, [(0, '#f0c09c'), (0.5, '#d49c88'), (1, '#9c6c84')])
    sand_ripples(desert, 1640, HEIGHT, 70, '#84547c')
    tent(desert, 1400, 1480, 400, '#ff8a5e')
    campfire(desert, 1080, 1520, 150)
    oasis(desert)
    with desert.floor('#b88088'):
        extras(desert, ('palm', 1520, 1790, 330), ('palm', 70, 1420, 300), ('cactus', 1930, 1440, 150), ('telescope', 480, 2820, 220),
               ('map', 790, 2820, 150, 'lie'), ('oil_lamp', 1230, 2820, 130), ('rock', 60, 2060, 150), ('compass', 1570, 2815, 110, 'lie'))
    return desert


def high_night():
    above = canvas(seed=45)
    above.fill(rounded(-10, -10, 2068, 1210, 0), ['#0c1040', '#141a58'])
    night_stars(above, 1180, 200)
    return above.image.crop((0, 0, WIDTH, 1200))


def constellation(desert):
    shape = rabbit_shape()
    desert.fill(shape, '#b8c0ff', 0.22)
    desert.fill(rim(shape, 5), '#b8c0ff', 0.25)
    desert.fill(line([*OUTLINE, OUTLINE[0]], 6), '#dfe4ff', 0.45)
    desert.fill(ellipse(690, 610, 13), '#ffb0c8')
    for x, y in OUTLINE:
        if (x, y) in FALLEN:
            desert.fill(star(x, y, 70), '#dfe4ff')
            desert.fill(star(x, y, 56), '#222470')
        else:
            shining(desert, x, y, 40)


def oasis(desert):
    x, y = OASIS
    water(desert, [(x - 470, y), (x - 330, y - 160), (x, y - 190), (x + 360, y - 150), (x + 500, y + 10), (x + 320, y + 170), (x - 60, y + 190),
                   (x - 370, y + 140)], ['#6a6ac8', '#2c3c98', '#1c2470'], ('#8cb888', '#4f8a6c'), '#3f6a64', glints=16)
    desert.fill(line([mirrored(*point) for point in (*OUTLINE, OUTLINE[0])], 4), '#dfe4ff', 0.35)
    for point in OUTLINE:
        if point not in FALLEN:
            desert.fill(star(*mirrored(*point), 15), '#fff0a0', 0.7)
