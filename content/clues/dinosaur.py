"""Mend the dinosaur: four of its bones have got about the museum, and the dog won't give his away for nothing."""
import math

from art import paint
from art.props import bench
from art.rooms import chequered_floor, frame, rug, skirting
from art.shapes import blob, blurred, ellipse, line, minus, moved, polygon, rounded, smooth, star, union
from clue import *
from clues._marks import arrow, missing, ring

BONE = ['#fffdf2', '#ecd6b0']
FLOOR = 2420
GAPS = {'neck': ((520, 1640), (610, 1860)), 'front': ((800, 2130), (760, 2440)), 'back': ((1330, 2150), (1380, 2440)),
        'tail': ((1560, 2150), (1780, 2190))}
PAINTING, DRUM, RUG, DOG, SNACK = (1560, 1470), (250, 2990), (560, 3270), (1560, 3380), (1830, 2770)


def build(out):
    level = Clue('konglong_1', '帮恐龙找回骨头', compose(), card=(0, 1250, 2048), progress=Bar(), hint=solution,
                 light={'sun': (1024, 1000), 'warmth': 0.1, 'dusk_from': 0.8, 'dusk_to': 1.9})
    volcano = level.spot('volcano', 1010, 1480, 300, 320)
    ribs, mended_ribs = (level.spot(name, 1060, 2080, 900, 460, hidden=name != 'ribs') for name in ('ribs', 'mended-ribs'))
    painted = level.item('painted', level.icon('bone', PAINTING[0] + 70, PAINTING[1] + 120, 170, 'air', turn=-30))
    dinosaur = level.item('dinosaur', level.layer(skeleton))
    mended = {gap: level.item(gap, level.layer(lambda place: clay_bone(place, *ends)), hidden=True, inside=dinosaur) for gap, ends in GAPS.items()}
    smile = level.item('smile', level.layer(face), hidden=True, inside=dinosaur)
    level.spot('skull', 380, 1500, 380, 300).on_tap(sound('knock_tree'), shake(dinosaur), say((420, 1490), '咔哒咔哒……'))
    egg = level.item('egg', level.layer(speckled_egg, 1060, 2470), hidden=True)
    rays = level.rays('rays', 1060, 2340, 800)
    baby = level.item('baby', level.icon('sauropod', 1060, 2470, 280), hidden=True, locked=True)
    rabbit = level.friend('rabbit', 1060, 3150, size=1.5)
    rabbit_later = level.spot('rabbit-later', *map(round, rabbit.middle), 285, 495, hidden=True)
    drummed = level.item('drummed', level.icon('bone', DRUM[0] + 330, DRUM[1] - 10, 210, 'lie', turn=-30), hidden=True)
    drum = level.item('drum', level.icon('drum', *DRUM, 340, 'stand') + level.layer(knuckle, DRUM[0] + 128, DRUM[1] - 90))
    empty_drum = level.item('empty-drum', level.icon('drum', *DRUM, 340, 'stand'), hidden=True)
    swept = level.item('swept', level.icon('bone', RUG[0] + 130, RUG[1] + 70, 210, 'lie', turn=-30), hidden=True)
    carpet = level.item('rug', level.layer(bumpy_rug))
    tip = level.spot('tip', RUG[0] + 460, RUG[1] + 70, 270, 270)
    flat = level.item('flat-rug', level.layer(rug, *RUG, 760, 270), hidden=True)
    dropped = level.item('dropped', level.icon('bone', DOG[0] - 330, DOG[1] + 60, 210, 'lie', turn=-30), hidden=True)
    dog = level.item('dog', level.icon('dog', *DOG, 440, 'stand'))
    held = level.item('held', level.icon('bone', DOG[0] - 200, DOG[1] - 200, 190, 'air', turn=-60), inside=dog)
    eaten = level.item('eaten', level.icon('hot_dog', DOG[0] - 200, DOG[1] - 200, 170, 'air', turn=-50), hidden=True, inside=dog)
    sausage = level.item('sausage', level.icon('hot_dog', *SNACK, 230, turn=-40))
    full = level.spot('full-dog', DOG[0], DOG[1] - 200, 440, 400, hidden=True)

    below_egg = 1060, 2740  # over the rabbit's ears
    whole = level.counter('whole', 4, hide(ribs), show(mended_ribs), wait(0.5), show(smile), sound('cheers'), hop(dinosaur, 50), react(rabbit, 'cheer'), wait(0.5), show(egg),
                          sound('put_in_hole'), hop(egg, 90), say(below_egg, '咦，它下了一个蛋！'))

    def goes_back(bone, gap, name, *steps):
        bone.on_tap(progress(20), count(whole), found('bone', name), sound('knock_tree'), hide(bone), show(mended[gap]), hop(mended[gap], 30), *steps)

    goes_back(painted, 'neck', '脖子', catches(rabbit, False), show(rabbit_later))
    goes_back(drummed, 'front', '前腿')
    goes_back(swept, 'back', '后腿')
    goes_back(dropped, 'tail', '尾巴')
    rabbit.on_tap(react(rabbit, 'talk'), say(rabbit, '那个……画里也有真东西'))
    rabbit_later.on_tap(react(rabbit, 'talk'), say(rabbit, '那个……它好像在偷笑'))
    drum.on_tap(sound('hit_trash_box'), hide(drum), show(empty_drum, drummed), hop(drummed, 140))
    empty_drum.on_tap(sound('hit_trash_box'), hop(empty_drum, 30), say(empty_drum, '咚！这下好听多了'))
    volcano.on_tap(sound('hit_trash_box'), say(rabbit, '这幅画里只有火山'))
    ribs.on_tap(sound('knock_tree'), shake(dinosaur), say(rabbit, '丢的骨头，都还在展厅里'))
    mended_ribs.on_tap(sound('knock_tree'), shake(dinosaur), say((420, 1490), '咔哒！一根也不少！'))
    tip.on_tap(sound('curtain'), shake(carpet), say(rabbit, '被压住了，把地毯拖开吧'))
    carpet.drop_on(level.spot('floor', 1024, 3000, WIDTH, 1400), sound('curtain'), hide(carpet, tip), show(flat, swept), move(flat, (-400, 0), 0.3))
    dog.on_tap(sound('dog_bark'), shake(dog), say(dog, '呜——不给！我还饿着呢'))
    full.on_tap(sound('dog_bark'), hop(dog, 30), say(dog, '汪！还是香肠好吃'))
    sausage.drop_on(dog, sound('dog_bark'), hide(sausage, held), catches(dog, False), show(eaten, dropped, full), hop(dropped, 120),
                    say(dog, '汪！换就换！'), missed=[hop(dog, 30), say(dog, '什么东西这么香？')])
    egg.on_tap(progress(10), sound('cup_broken'), hide(egg), show(baby), hop(baby), say(baby, '妈妈！', 1.8), wait(1.8), react(rabbit, 'talk'),
               say(below_egg, '那个……我是兔子呀'), wait(2.2), beckon(baby, rays, '要抱抱！快点点我'))
    baby.on_tap(progress(10), found('sauropod', '小恐龙'), sound('cheers'))
    level.solution(tap(dog), tap(painted), tap(drum), tap(drummed), tap(tip), drag(carpet), tap(swept), drag(sausage, rabbit), drag(sausage),
                   tap(dropped), pause(1.5), tap(egg), tap(baby))
    level.save(out)


def solution(place):
    ring(place, PAINTING[0] + 70, PAINTING[1] + 50, 140)
    ring(place, DRUM[0], DRUM[1] - 170, 210)
    arrow(place, (RUG[0] + 300, RUG[1]), (RUG[0] - 260, RUG[1]), 0)
    arrow(place, (SNACK[0] - 60, SNACK[1] + 20), (DOG[0] - 60, DOG[1] - 380))


# ---- the dinosaur
def bone_shape(start, end, width=56):
    angle = math.atan2(end[1] - start[1], end[0] - start[0])
    dx, dy = -math.sin(angle) * width * 0.42, math.cos(angle) * width * 0.42
    return union(line([start, end], width), *(ellipse(x + side * dx, y + side * dy, width * 0.62) for x, y in (start, end) for side in (-1, 1)))


def clay_bone(place, start, end, width=56, colours=BONE):
    shape = bone_shape(start, end, width)
    place.shadow(shape, -8, 10, 7, 0.35)
    place.clay(shape, colours, depth=9, blur=8)


def backbone(place, way, first, last):
    points = smooth(way, 4, closed=False)
    for k, (x, y) in enumerate(points):
        size = first + (last - first) * k / (len(points) - 1)
        joint = union(ellipse(x, y, size, size * 0.92), line([(x, y), (x + size * 0.3, y - size * 1.45)], size * 0.7, taper=0.6))
        place.shadow(joint, -6, 7, 5, 0.35)
        place.clay(joint, BONE, depth=7, blur=6)


def skeleton(place):
    for start, end in (((930, 2140), (950, 2410)), ((1210, 2160), (1190, 2410))):
        clay_bone(place, start, end, 48, ['#e6d4c4', '#c4a8a0'])
    for ends in GAPS.values():
        missing(place, bone_shape(*ends), '#ffe9a0')
    for k in range(7):
        x, top, length = 830 + k * 72, 1930 - 44 * math.sin(k / 6 * math.pi), 230 + 90 * math.sin((k + 0.5) / 7 * math.pi)
        rib = line(smooth([(x, top), (x - 44, top + length * 0.5), (x + 4, top + length)], closed=False), 38, taper=0.5)
        place.shadow(rib, -8, 8, 6, 0.35)
        place.clay(rib, BONE, depth=6, blur=5)
    backbone(place, [(1850, 2160), (1960, 2040)], 26, 14)
    backbone(place, [(1490, 2090), (1270, 1930), (980, 1880), (690, 1930)], 40, 44)
    for x, y in ((790, 2030), (1320, 2040)):
        place.clay(blob([(x - 80, y - 30), (x, y - 76), (x + 84, y - 30), (x + 50, y + 50), (x - 50, y + 50)]), BONE, depth=10, blur=9)
        place.fill(ellipse(x, y - 8, 20), '#a8846a', 0.7)
    for x in (750, 1380):
        for toe in (-70, -20, 30):
            place.clay(ellipse(x + toe, 2496, 34, 24), BONE, depth=5, blur=5)
    jaw = blob([(240, 1570), (360, 1580), (500, 1550), (490, 1610), (370, 1636), (260, 1616)])
    skull = blob([(200, 1510), (240, 1450), (340, 1420), (420, 1370), (520, 1400), (556, 1490), (510, 1566), (360, 1560), (236, 1556)])
    for shape in (jaw, skull):
        place.shadow(shape, -8, 10, 8, 0.35)
        place.clay(shape, BONE, depth=12, blur=10)
    for k in range(5):
        place.clay(ellipse(256 + k * 38, 1566, 13, 18), ['#ffffff', '#f0e2cc'], depth=3, blur=2)
    place.fill(ellipse(446, 1464, 40, 44), ['#3a2860', '#6a4a90'])
    place.fill(ellipse(256, 1490, 13, 10), '#6a4a70')


def face(place):
    place.fill(ellipse(446, 1464, 36, 40), '#ffffff')
    place.fill(ellipse(438, 1468, 22, 26), '#3a2448')
    place.fill(ellipse(446, 1456, 8), '#ffffff')
    paint.fill(place.image, blurred(ellipse(480, 1526, 34, 18), 5), '#ff8a9a', 0.8)
    for x, y, size in ((640, 1420, 44), (720, 1540, 28), (170, 1380, 32)):
        place.clay(star(x, y, size), ['#fff3a0', '#ffc43a'])


def speckled_egg(place, x, foot):
    shell = blob([(x, foot - 270), (x + 86, foot - 180), (x + 100, foot - 70), (x, foot), (x - 100, foot - 70), (x - 86, foot - 180)])
    paint.glow(place.image, x, foot - 130, 150, 40, '#fff3a0', 0.7)
    place.fill(shell, ['#fffdf0', '#dff0c0'])
    for dx, dy, size in ((-36, 180, 22), (40, 130, 28), (-44, 80, 20), (30, 46, 16), (24, 216, 13)):
        place.fill(ellipse(x + dx, foot - dy, size), '#6cc98a')
    place.shade(shell, depth=14, blur=12)


# ---- where the bones have got to
def knuckle(place, x, y):
    clay_bone(place, (x + 10, y), (x + 56, y - 12), 40)


def bumpy_rug(place):
    x, y = RUG
    clay_bone(place, (x + 300, y + 50), (x + 390, y + 64), 40)
    rug(place, x, y, 760, 270)
    place.shade(blurred(bone_shape((x + 30, y + 6), (x + 250, y + 40), 54), 5), depth=16, blur=10, lit=0.6, dim=0.55)


# ---- the hall
def compose():
    hall = canvas(shadow='#1a1440', seed=21)
    hall.backdrop(['#241f6a', '#4a3f9a', '#7460c0', '#8f7ad0'], bottom=FLOOR)
    dome = ellipse(1024, 620, 860, 520)
    hall.fill(dome, ['#141a5a', '#2f2f8a', '#5a4aa8'])
    for _ in range(130):
        angle, reach = hall.chance.uniform(0, 6.28), math.sqrt(hall.chance.random()) * 0.94
        hall.fill(star(1024 + math.cos(angle) * reach * 860, 620 + math.sin(angle) * reach * 520, hall.chance.uniform(4, 12)), '#fff3c0', 0.79)
    hall.put('crescent', 1400, 620, 240, 'air', now=True)
    hall.clay(minus(ellipse(1024, 620, 906, 566), dome), ['#ffe6b0', '#e0a860'], depth=8, blur=8)
    hall.shadow(rounded(-10, 1170, 2068, 60, 6), 0, 18, 14, 0.4)
    hall.clay(rounded(-10, 1170, 2068, 60, 6), ['#fff3dc', '#d9bfae'], depth=7, blur=6)
    for x in (50, 1998):
        column(hall, x)
    paint.fill(hall.image, blurred(polygon([(860, 1230), (1190, 1230), (1800, 2500), (250, 2500)]), 50), '#fff1c4', 0.16)
    x, y = PAINTING
    frame(hall, x, y, 560, 400, ('#ffd98a', '#c98a38'), ['#ffe2b0', '#fff3d6'])
    for name, dx, size in (('amphora', -140, 250), ('pear', 170, 110), ('grapes', -10, 120)):
        hall.put(name, x + dx, y + 150, size, 'air', now=True)
    frame(hall, 1010, 1480, 300, 320, ('#ffd98a', '#c98a38'), ['#8fd0f0', '#eaf8ff'])
    hall.put('volcano', 1010, 1606, 230, 'air', now=True)
    chequered_floor(hall, FLOOR, '#cfc4ee', '#a899d8', tile=100, rows=9)
    skirting(hall, FLOOR + 6, 56, ('#fff3dc', '#d0b8b8'))
    top = ellipse(1060, 2500, 640, 100)
    hall.shadow(ellipse(1020, 2580, 690, 110), 0, 0, 18, 0.5)
    hall.fill(moved(top, 0, 64), ['#5a8a5a', '#3a6a4a'])
    hall.clay(top, ['#a8d878', '#7ab85a'], depth=16, blur=16)
    with hall.floor('#6a5aa0'):
        hall.put('palm', 250, 2560, 520)
        hall.put('herb', 560, 2520, 170)
        hall.put('herb', 1600, 2530, 190, extra=True, flip=True)
        hall.draw(bench, 1760, 2890, 520)
        hall.put('cola', 1620, 2780, 170, 'shelf', depth=2891)
        for x in (120, 700, 1348, 1928):
            hall.draw(barrier, x, 3900, x in (120, 1348))
    return hall


def column(hall, x):
    shaft = rounded(x - 70, 1230, 140, FLOOR - 1230, 4)
    hall.shadow(shaft, -16, 6, 14, 0.35)
    hall.clay(shaft, ['#fff6e6', '#e0cfd6'], depth=18, blur=18)
    for dx in (-40, 0, 40):
        hall.fill(rounded(x + dx - 6, 1310, 12, FLOOR - 1430, 6), '#c0a8c0', 0.5)
    for top in (1226, FLOOR - 100):
        hall.clay(rounded(x - 100, top, 200, 56, 14), ['#fffaf0', '#dcc6cc'], depth=6, blur=6)


def barrier(hall, x, y, roped):
    if roped:
        hall.clay(line(smooth([(x, y - 250), (x + 290, y - 130), (x + 580, y - 250)], closed=False), 34), ['#ff7a7a', '#c03448'], depth=6, blur=5)
    hall.shadow(ellipse(x - 16, y + 4, 90, 24), 0, 0, 8, 0.5)
    hall.clay(union(ellipse(x, y, 76, 22), rounded(x - 15, y - 280, 30, 280, 8), ellipse(x, y - 290, 36)), ['#ffe59a', '#d9912e'], depth=7, blur=6)
