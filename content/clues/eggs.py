"""Six eggs for the panda's pan. The farm has only five; but look at that sun."""
import math

from art import paint
from art.grounds import clouds, footpath, hill, meadow, sky, trees
from art.props import bush, campfire, crown, fence
from art.shapes import blob, ellipse, grown, line, polygon, rounded, union
from clue import *
from clues._marks import arrow, ring
from pictures.farm import hay_bale
from PIL import Image

HORIZON = 2080
SUN, PAN, NEST, BELL, HAT, LOFT, TREE = (1130, 1400), (1130, 3170), (420, 2830), (860, 2380), (1660, 2860), (380, 1900), (1740, 1900)


def build(out):
    level = Clue('clue_06', '给团团找六个蛋', compose(), card=(0, 1150, 2048), progress=Number('找到了', '个蛋'), hint=solution,
                 light={'sun': SUN, 'warmth': 0.16, 'dusk_from': 0.9, 'dusk_to': 2.2})
    level.spot('cow', 380, 2340, 340, 300).on_tap(sound('shake_bell'), say((380, 2180), '哞——我可不会下蛋'))
    eggs = {name: level.item(name, level.layer(egg, x, y), hidden=name in ('lofted', 'hatted'), locked=name == 'brooded')
            for name, (x, y) in {'plain': (190, 3400), 'lofted': (LOFT[0], LOFT[1] + 92), 'hatted': (HAT[0], HAT[1] - 10),
                                 'ripe': (TREE[0] + 60, TREE[1] + 110), 'brooded': (NEST[0], NEST[1] - 30)}.items()}
    shutter = level.item('shutter', level.layer(shutters))
    hat = level.item('hat', level.layer(egg, HAT[0] + 20, HAT[1], 0.8) + level.icon('hat', HAT[0], HAT[1] - 16, 360, 'lie', turn=8))
    blown = level.item('blown', level.icon('hat', *HAT, 360, 'lie'), hidden=True)
    hen = level.item('hen', level.layer(sitting_hen, *NEST))
    bell = level.item('bell', level.icon('bell', BELL[0], BELL[1] + 110, 190, 'hang'))
    panda = level.friend('panda', 1700, 3420, size=1.6)
    skillet = level.spot('skillet', PAN[0], PAN[1] - 40, 600, 500)
    sun = level.item('sun', level.layer(fried, *SUN, 1))
    evening = level.item('evening', dusk(), hidden=True)
    rays = level.rays('rays', PAN[0], PAN[1] - 20, 1000)
    fried_egg = level.item('fried', level.layer(pan) + level.layer(fried, PAN[0], PAN[1] - 6, 0.36), hidden=True, locked=True)
    sizzling = level.spot('sizzling', PAN[0], PAN[1] - 40, 600, 400, hidden=True)

    cooked = level.counter('cooked', 6, hide(sizzling), wait(2.4), react(panda, 'cheer'),
                           beckon(fried_egg, rays, '就差这个荷包蛋，快盛出来！', panda))

    for name, words in (('plain', '不急，先来一个'), ('lofted', '谁把蛋下在楼上了？'), ('hatted', '还是热乎的'), ('ripe', '这个苹果长得不太对'), ('brooded', '嘘——')):
        eggs[name].on_tap(progress(1), count(cooked), found(eggs[name].layer, '鸡蛋'), sound('bag'), hide(eggs[name]), say(panda, words))
    panda.on_tap(react(panda, 'expect'), say(panda, '饿得我看什么都像荷包蛋……'))
    shutter.on_tap(sound('open_window'), hide(shutter), show(eggs['lofted']), hop(eggs['lofted'], 30))
    hat.on_tap(sound('gloves'), hide(hat), show(blown, eggs['hatted']), move(blown, (230, -170), 0.3))
    hen.on_tap(sound('hit_bush'), say((NEST[0], NEST[1] - 420), '咯咯！不到开饭我不起来'))
    bell.on_tap(sound('shake_bell'), shake(bell), move(hen, (480, 60), 0.35), catches(eggs['brooded'], True), say((900, 2440), '开饭啦？', 1.4), wait(3),
                catches(eggs['brooded'], False), move(hen, (0, 0), 0.35), say((NEST[0], NEST[1] - 420), '咯！骗人！', 1.4))
    skillet.on_tap(sound('bonfire'), say(panda, '锅热好了，就等蛋下锅'))
    sun.drop_on(skillet, hide(sun, skillet), show(evening, fried_egg, sizzling), sound('bonfire'), react(panda, 'cheer'),
                say(panda, '好大一个荷包蛋！'), count(cooked), missed=[say(panda, '对对，就是它！放到锅里来')])
    sizzling.on_tap(sound('bonfire'), say(panda, '等六个蛋都找齐，一起开饭'))
    fried_egg.on_tap(progress(1), found(sun.layer, '荷包蛋'), sound('cheers'))
    level.solution(tap(eggs['plain']), tap(hen), tap(bell)._replace(seconds=0.5), tap(eggs['brooded']), pause(2.5), tap(shutter), tap(eggs['lofted']),
                   tap(hat), tap(eggs['hatted']), drag(sun, hen), drag(sun), tap(sizzling), tap(eggs['ripe']),
                   pause(2.6), tap(fried_egg))
    level.save(out)


def solution(place):
    for x, y in ((190, 3320), LOFT, (HAT[0], HAT[1] - 110), (TREE[0] + 60, TREE[1] + 40), BELL):
        ring(place, x, y, 150)
    arrow(place, (BELL[0] - 130, BELL[1] + 110), (NEST[0] + 150, NEST[1] - 170))
    arrow(place, (SUN[0] + 40, SUN[1] + 200), (PAN[0], PAN[1] - 150), 0.06)


# ---- what moves
def egg(place, x, foot, size=1.0):
    turns = [math.radians(degrees) for degrees in range(0, 360, 10)]  # clockwise from the tip
    shell = polygon([(x + 58 * size * math.sin(turn), foot - size * (60 + (90 if math.cos(turn) > 0 else 60) * math.cos(turn))) for turn in turns])
    place.shadow(shell, -8, 6, 6, 0.35)
    place.clay(shell, ['#fffdf6', '#f6dcb8'], depth=10, blur=9)


def fried(place, x, y, flat):
    """The sun in its cloud; or the same in the pan."""
    wide = 1 if flat == 1 else 0.8
    white = blob([(x + dx * wide, y + dy * flat) for dx, dy in ((-270, 20), (-200, -130), (-60, -200), (110, -180), (250, -90), (270, 60), (150, 170), (-10, 150), (-160, 170))])
    place.clay(white, ['#ffffff', '#fff0dc'], depth=14, blur=14, dim=0.2)
    place.clay(ellipse(x + 10, y - 20 * flat, 116 * wide, 116 * max(flat, 0.5)), ['#ffe45e', '#ff9f1f'], depth=16, blur=14, dark='#e0501a')
    place.fill(ellipse(x + 50, y - 62 * flat - 6, 24, 13), '#fffbe0', 0.79)


def dusk():
    image = paint.gradient(16, 270, [(0, '#3a2a8a'), (0.3, '#c04a8a'), (0.47, '#ff8a4a'), (0.6, '#a8406a'), (1, '#3a2060')]).convert('RGBA')
    image.putalpha(Image.linear_gradient('L').resize(image.size).point(lambda down: 190 - min(down, 130)))
    return Layer(image, 0, 0, (WIDTH, HEIGHT), lit=False)


def shutters(place):
    x, y = LOFT
    egg(place, x, y + 92)
    for left in (x - 124, x + 14):
        leaf = rounded(left, y - 104, 110, 208, 8)
        place.shadow(leaf, -4, 6, 5, 0.4)
        place.clay(leaf, ['#86dcd0', '#35a09c'], depth=6, blur=5)
        for k in range(4):
            place.fill(rounded(left + 16, y - 80 + k * 44, 78, 12, 6), '#1f6a70', 0.5)


def sitting_hen(place, x, y):
    white = ['#ffffff', '#f0dcc8']
    for dx, dy, size in ((110, -396, 30), (150, -404, 34), (188, -384, 28)):
        place.clay(ellipse(x + dx, y + dy, size), ['#ff7a7a', '#e0344a'])
    place.clay(polygon([(x + 216, y - 330), (x + 290, y - 300), (x + 216, y - 272)]), ['#ffe27a', '#f0982e'], depth=4, blur=4)
    body = union(ellipse(x, y - 140, 200, 140), line([(x + 110, y - 170), (x + 146, y - 304)], 164),
                 *(line([(x - 120, y - 150), (x + dx, y + dy)], 90, taper=0.7) for dx, dy in ((-240, -210), (-220, -280), (-160, -310))))
    place.shadow(body, -10, 8, 9, 0.35)
    place.clay(body, white, depth=18, blur=16)
    place.clay(blob([(x - 120, y - 170), (x - 10, y - 200), (x + 80, y - 150), (x + 20, y - 70), (x - 70, y - 90)]), ['#fff6e6', '#e8c8a0'], depth=8, blur=8)
    place.clay(ellipse(x + 208, y - 248, 18, 28), ['#ff7a7a', '#e0344a'])
    place.fill(ellipse(x + 170, y - 320, 13, 16), '#3a2448')
    place.fill(ellipse(x + 174, y - 326, 4), '#ffffff')


# ---- the farm
def compose():
    farm = canvas(shadow='#2f4a24', seed=46)
    sky(farm, ['#3f9fe8', '#6fbcf0', '#a9dcf2', '#ffe9bd'], HORIZON + 80)
    clouds(farm, [(300, 1330, 360), (1800, 1260, 320), (700, 760, 460), (1560, 480, 400)])
    farm.settle()
    hill(farm, HORIZON - 130, 44, 0.3, 0.004, [(0, '#f0d880'), (0.1, '#e8c860'), (1, '#d9b452')])
    near = hill(farm, HORIZON, 18, 0.9, 0.003, [(0, '#d3ea86'), (0.1, '#b4dc6c'), (0.42, '#8cc850'), (1, '#5ea63e')])
    trees(farm, near, 860, 1480, 5, 170, 0.15)
    track = footpath(farm, [(1100, 2090), (1200, 2300), (1130, 2620), (1000, 3000), (900, 3600), (1000, 4400)], 24, 0.16, HORIZON, pebbles=300)
    meadow(farm, HORIZON, bare=[grown(track, 10)], light='#e6ee84', dark='#4f9644', blades=3400, flowers=300)
    with farm.floor('#6a9a40'):
        farm.draw(fence, 1600, 2330, 900, 170, 11)
        farm.draw(barn, 380, 2500)
        farm.draw(apple_tree, TREE[0], 2560)
        farm.draw(nest, *NEST)
        farm.draw(hay_bale, 130, 3300, 330)
        farm.draw(stove, PAN[0], PAN[1] + 220)
        farm.put('sunflower', 1980, 3010, 330)
        farm.put('watermelon', 520, 3420, 230)
        for x, y, width in ((120, 3900, 520), (1900, 3960, 560)):
            farm.draw(bush, x, y, width, fruit='#ffd23f')
    return farm


def barn(farm, x, y):
    roof = [(x - 440, y - 480), (x - 290, y - 760), (x, y - 900), (x + 290, y - 760), (x + 440, y - 480)]
    front = polygon([(x - 400, y), (x - 400, y - 520), *roof[1:4], (x + 400, y - 520), (x + 400, y)])
    farm.shadow(ellipse(x - 40, y, 470, 44), 0, 0, 16, 0.5)
    farm.fill(front, paint.planks(800, 900, '#d9524a', 13, upright=True, seed=4))
    farm.shade(front, depth=20, blur=20)
    farm.shadow(line(roof, 54), -8, 20, 10, 0.4)
    farm.clay(line(roof, 54), ['#8a94b8', '#565f86'], depth=9, blur=9)
    for opening in (rounded(x - 170, y - 380, 340, 380, 10), rounded(LOFT[0] - 120, LOFT[1] - 100, 240, 200, 12)):
        farm.fill(grown(opening, 16), '#fff4e2')
        farm.fill(opening, ['#4a2620', '#7a4a34'])
    farm.put('cow', x, y - 6, 310, 'shelf', now=True)
    farm.clay(line([(x + 390, BELL[1] - 84), (BELL[0] + 30, BELL[1] - 84)], 22), ['#6b7a9c', '#3c4766'], depth=4, blur=4)


def apple_tree(farm, x, y):
    farm.shadow(ellipse(x - 100, y, 280, 44), 0, 0, 16, 0.45)
    farm.clay(blob([(x - 50, y - 560), (x + 54, y - 560), (x + 50, y - 200), (x + 120, y + 4), (x - 120, y + 6), (x - 50, y - 220)]), ['#8a5236', '#a8683f'],
              light='#ffd796', depth=14, blur=14)
    crown(farm, blob([(x - 330, y - 520), (x - 250, y - 800), (x, y - 900), (x + 260, y - 810), (x + 340, y - 530), (x + 130, y - 420), (x - 150, y - 416)]),
          seed=8, lobes=36, radius=(70, 120), leaves=600)
    for dx, dy in ((-220, -540), (-130, -720), (60, -770), (220, -660), (-80, -480), (240, -470)):
        farm.put('apple', x + dx, y + dy, 116, 'air', extra=True, now=True)


def nest(farm, x, y):
    farm.shadow(ellipse(x - 20, y + 20, 270, 60), 0, 0, 12, 0.5)
    farm.clay(ellipse(x, y - 20, 250, 80), ['#ffe68c', '#c98f34'], depth=12, blur=10)
    farm.fill(ellipse(x, y - 36, 170, 40), ['#8a5a24', '#d9a040'])
    for _ in range(70):
        dx, dy = farm.chance.uniform(-240, 200), farm.chance.uniform(0, 50)
        farm.fill(line([(x + dx, y + dy - abs(dx) / 6), (x + dx + 60, y + dy - abs(dx) / 6 + farm.chance.uniform(-22, 22))], 6),
                  farm.chance.choice(['#fff0a8', '#d9a040']), 0.79)


def stove(farm, x, y):
    campfire(farm, x, y, 330)
    pan(farm)


def pan(farm):
    iron = ['#6b6a9c', '#33305a']
    farm.clay(line([(PAN[0] + 240, PAN[1]), (PAN[0] + 440, PAN[1] - 50)], 44), ['#c9824a', '#7a4526'], depth=6, blur=6)
    farm.clay(union(ellipse(*PAN, 290, 104), ellipse(PAN[0], PAN[1] + 40, 260, 96)), iron, depth=10, blur=10)
    farm.fill(ellipse(*PAN, 262, 84), ['#262244', '#4a467a'])
