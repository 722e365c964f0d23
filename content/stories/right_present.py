"""The toy shop: no toy suits the shy hedgehog, who only wants somewhere to hide."""
from art.paint import glow
from art.props import bunting
from art.rooms import chequered_floor, curtains, frame, hang_up, niche, rug, sill, wallpaper, window
from art.shapes import ellipse, polygon, rounded
from stories._above import more_wall
from stories._outings import cabinet, day_view, indoor_light, scenery, wainscot
from story import *

FLOOR, SEAT, BOX = 1850, (1080, 2440), (1740, 2640)
SHELVES, VOICE = (760, 1160, 1560), (1080, 1990)
REFUSED = (('doll', 250, 760, 190, '一个套一个，人太多了'), ('unicorn', 1020, 760, 190, '它的尖尖比我的还长'),
           ('castle', 300, 1160, 230, '能住进去就好了，可惜太小'), ('sauropod', 650, 1160, 210, '恐、恐龙！'),
           ('pinata', 620, 1560, 200, '太花了，大家都会看我'), ('racing_car', 280, 1904, 220, '我走路就好……'),
           ('fire_engine', 1050, 1904, 210, '它会呜哇呜哇叫'), ('robot', 1520, 1560, 230, '它、它一直盯着我……'),
           ('steam_engine', 1830, 1560, 270, '太快了，我会晕车'))
CARDBOARD = ['#f4c48a', '#d09050']


def build(out):
    level = Puzzle('g4-23-01', '最好的礼物', compose(), light=indoor_light(1700, 520), card=(0, 1000, 2048),
                   above=upper_wall())
    rabbit = level.friend('rabbit', 280, 2660)
    rabbit.on_tap(sound('hand'), react(rabbit, 'talk'), say(rabbit, '那个……今天他过生日，\n挑个玩具递给他吧'))
    guest = level.spot('guest', SEAT[0], SEAT[1] - 170, 460)
    hedgehog = level.thing('hedgehog', level.icon('hedgehog', *SEAT, 350, 'stand'))
    wish = level.thing('wish', bubble(SEAT[0] - 80, 2220, icon='gift'), idle='pulse')
    for name, x, y, size, words in REFUSED:
        toy = level.thing(name.replace('_', '-'), level.icon(name, x, y, size))
        toy.drop_on(guest, sound('mole'), shake(hedgehog), say(hedgehog, words))
    offers = the_toys(level, rabbit, guest, hedgehog)
    level.solution(*offers, *the_box(level, rabbit, guest, hedgehog, wish))
    level.save(out)


def the_toys(level, rabbit, guest, hedgehog):
    bell = level.find('bell', level.icon('bell', 700, 2720, 180, 'stand', turn=15), chip='bell', hidden=True, hint='把会响的玩具拖给小刺猬试试')
    candy = level.find('candy', level.icon('candy', 1000, 2740, 190, 'lie'), chip='candy', hidden=True, hint='气球里有东西。谁身上带着尖尖？')
    glasses = level.find('glasses', level.icon('sunglasses', 1300, 2720, 220, 'lie'), chip='sunglasses', hidden=True,
                         hint='还有一样亮闪闪的，没给他看过')
    drum = level.thing('drum', level.icon('drum', 280, SHELVES[2], 270))
    balloon = level.thing('balloon', level.icon('balloon', 1000, SHELVES[1], 330) + level.icon('candy', 1000, SHELVES[1] - 180, 100, 'air', haze=0.4,
                                                                                               haze_colour='#ff5a6a'))
    glitter = level.thing('glitter', level.icon('mirror_ball', 640, SHELVES[0], 260))
    ball = level.thing('ball', level.icon('basketball', 960, SHELVES[2], 220))
    drum.drop_on(guest, sound('knock_tree'), hop(hedgehog), say(hedgehog, '太吵了……我喜欢安静的'), once(pop(bell)))
    balloon.drop_on(guest, sound('cork_gun'), hide(balloon), puff((SEAT[0], SEAT[1] - 300), '1f4a5'), hop(hedgehog), pop(candy),
                    react(rabbit, 'dejected'), say(hedgehog, '呜，我喜欢扎不破的'))
    glitter.drop_on(guest, sound('light_on'), puff(guest), shake(hedgehog), say(hedgehog, '太亮了……我喜欢暗暗的'), once(pop(glasses)))
    ball.drop_on(guest, sound('hit_rock'), shake(hedgehog), say(hedgehog, '太圆了……我喜欢方方的'))
    declined = say(rabbit, '不、不是给我的啦')
    for toy in (drum, balloon, glitter, ball):
        toy.drop_on(rabbit, sound('hand'), declined)
    return drag(drum, guest), tap(bell), drag(ball, guest), drag(balloon, guest), tap(candy), drag(glitter, guest), tap(glasses)


def the_box(level, rabbit, guest, hedgehog, wish):
    x, y = SEAT
    home = level.thing('home', level.layer(open_box, x, y + 10, 420, lodger=True), hidden=True)
    heart = level.find('heart', level.icon('red_heart', x + 340, y - 230, 210, 'air'), chip='red_heart', hidden=True, idle='pulse',
                       hint='安静、暗暗、方方的……拆完礼物还剩什么？')
    empty = level.thing('empty', level.layer(open_box, *BOX, 340), hidden=True)
    present = level.thing('present', level.layer(wrapped_box, *BOX, 340))
    teddy = level.find('teddy', level.icon('teddy', BOX[0], BOX[1] - 200, 280, 'air'), chip='teddy', hidden=True, hint='扎着蝴蝶结的，还没人拆过')
    full = level.thing('full', level.layer(open_box, *BOX, 340).below(BOX[1] - 250), hidden=True)
    level.chips(*level.finds[:-2], teddy, heart)
    housed = level.flag()
    guest.on_tap(sound('mole'), check(housed, [shake(home), say(VOICE, '这里真舒服')], [shake(hedgehog), say(hedgehog, '别看我……真想躲起来')]))
    present.on_tap(sound('bag'), hide(present), show(full), pop(teddy), puff((BOX[0], BOX[1] - 420), 'confetti_ball', 200))
    teddy.when_found(hide(full), show(empty), hop(hedgehog), say(rabbit, '他看的好像不是小熊……'))
    empty.drop_on(rabbit, sound('bag'), say(rabbit, '空盒子……要扔掉吗？'))
    empty.drop_on(guest, sound('put_in_hole'), mark(housed), hide(empty, hedgehog, wish), pop(home), say(VOICE, '就是它！谢谢你，糯米'),
                  react(rabbit, 'cheer'), wait(1), pop(heart))
    heart.when_found(sound('cheers'), react(rabbit, 'cheer'))
    return tap(guest), tap(present), tap(teddy), drag(empty, rabbit), drag(empty, guest), tap(heart)


# ---- what moves
def carton(shop, x, y, width):
    shop.shadow(ellipse(x - 30, y - 4, width * 0.6, 26), 0, 0, 12, 0.45)
    shop.clay(rounded(x - width / 2, y - 250, width, 250, 18), CARDBOARD, depth=12, blur=11)


def wrapped_box(shop, x, y, width):
    carton(shop, x, y, width)
    shop.clay(rounded(x - width / 2 - 18, y - 310, width + 36, 90, 18), ['#86e4d2', '#35a09c'])
    shop.clay(rounded(x - 30, y - 310, 60, 310, 6), ['#ff8ab0', '#e0407a'])
    scenery(shop, 'air', ('bow', x, y - 260, 200))


def open_box(shop, x, y, width, lodger=False):
    half = width / 2
    shop.fill(rounded(x - half + 6, y - 310, width - 12, 90, 12), ['#5a3020', '#8a5530'])
    for side in (-1, 1):
        edge = x + side * half
        shop.clay(polygon([(edge - side * 8, y - 310), (edge + side * 70, y - 370), (edge + side * 86, y - 310), (edge - side * 4, y - 240)]), CARDBOARD)
    if lodger:
        scenery(shop, 'air', ('hedgehog', x, y - 215, 330))
    carton(shop, x, y, width)
    shop.clay(rounded(x - 30, y - 250, 60, 250, 6), ['#ff8ab0', '#e0407a'])


# ---- the place
def upper_wall():
    above = more_wall(['#ffc8c8', '#ffd8d8'], '#fff8ee', 'stripe', (150, 60),
                      hung=(('cloud', 360, 270, 70), ('rainbow', 1024, 270, 90), ('cloud', 1680, 230, 90)))
    return above.image


def compose():
    shop = canvas(shadow='#4a2030', seed=25)
    wallpaper(shop, FLOOR, ['#ffd8d8', '#ffe8dc'], '#fff8ee', 'stripe', step=(150, 60))
    wainscot(shop, 1480, FLOOR, '#9fd0e8')
    bunting(shop, -40, 60, 2090, 60, 70, 18, 84)
    window(shop, day_view(520, 600, ('houses', 170, 540, 240), ('ferris_wheel', 410, 520, 220)), 1430, 400)
    sill(shop, 1690, 1026, 620)
    curtains(shop, 1370, 2010, 340, 1020, width=120)
    chequered_floor(shop, FLOOR)
    toy_shelves(shop)
    cabinet(shop, 1680, 1960, 640, 400, '#ff9a78')
    frame(shop, 1680, 1780, 480, 220)
    scenery(shop, 'hang', ('jigsaw', 1550, 1850, 130), ('dice', 1680, 1850, 120), ('yoyo', 1810, 1850, 130))
    hang_up(shop, 'small_plane', 1690, 1050, 200, cord=50, extra=True)
    rug(shop, 1060, 2480, 1300, 480, ('#8f8be0', '#fff0d8', '#5fc2b4', '#fff0d8'))
    glow(shop.image, SEAT[0], SEAT[1] - 60, 240, 90, '#fff3c0', 0.35)
    return shop


def toy_shelves(shop):
    cabinet(shop, 650, 1960, 1200, 1580, '#62c8b8')
    niche(shop, 100, 450, 1100, 1460, ('#ffe6b8', '#f0c088'), shelves=SHELVES)
    scenery(shop, 'shelf', ('sailing_boat', 300, 376, 180), ('carousel', 650, 376, 190), ('rocket', 1000, 376, 170),
            ('abacus', 550, 1904, 170), ('books', 780, 1904, 170))
