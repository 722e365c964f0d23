"""The pictures on the notice board: a headline on the left, a still life on the right."""
import random
from typing import NamedTuple

from art import icons, paint
from art.shapes import ellipse, rounded, star
from events._festive import firework, put
from output import jpeg

WIDTH, HEIGHT = 1000, 330


class Notice(NamedTuple):
    title: str
    line: str
    sky: list       # from top to bottom
    ground: list
    ink: str        # around the headline
    things: list    # name, x, foot, size; the last lies in front
    fireworks: bool = False


GOLDEN, LAWN, SNOW, WOOD = ['#FFE08A', '#F2A52E'], ['#B4E77C', '#62BC52'], ['#ffffff', '#BFD0F6'], ['#F6C78E', '#D9935A']
NOTICES = {
    'national_day': Notice('国庆七天乐', '满15星，天天双份礼', ['#D4232E', '#FF7A4A'], GOLDEN, '#8E1622',
                           [('lantern', 900, 200, 170), ('balloon', 660, 230, 140), ('gift', 780, 312, 190), ('popper', 925, 318, 120)], True),
    'christmas': Notice('圣诞雪夜', '赢雪人，换树上的礼物', ['#1B2A72', '#6583D6'], SNOW, '#17604A',
                        [('christmas_tree', 810, 300, 285), ('26c4', 670, 314, 170), ('gift', 925, 316, 115)]),
    'spring': Notice('新春放烟花', '每天免费抽一份新年礼', ['#5A1670', '#E8403A'], GOLDEN, '#8E1622',
                     [('lantern', 925, 160, 140), ('1f9e8', 675, 312, 150), ('red_packet', 800, 306, 220), ('orange', 915, 316, 100)], True),
    'sign': Notice('每日签到', '满15星，天天有礼物', ['#FFB43C', '#FFE49A'], WOOD, '#C2620E',
                   [('1f5d3', 790, 296, 240), ('coin', 655, 312, 110), ('gift', 910, 316, 135)]),
    'story': Notice('朋友的故事', '帮橘子解决小麻烦', ['#8A6AE6', '#E3B8F6'], LAWN, '#53349E',
                    [('crescent', 930, 120, 95), ('castle', 850, 282, 200), ('open_book', 730, 316, 190), ('cat', 900, 320, 120)]),
    'find': Notice('新图来啦', '擦亮眼睛找一找', ['#3FB0EE', '#BDEBFA'], LAWN, '#1D6AA6',
                   [('tree', 900, 286, 230), ('balloon', 640, 200, 120), ('squirrel', 905, 318, 110), ('magnifier', 750, 312, 210)]),
    'jigsaw': Notice('拼图·找不同', '换个玩法，歇一歇', ['#2FB5A4', '#B4EEDC'], WOOD, '#16706A',
                     [('picture', 850, 280, 220), ('jigsaw', 720, 314, 160), ('1f440', 920, 318, 100)]),
    'room': Notice('布置小屋', '用星星换来新家具', ['#FF8A68', '#FFD5B4'], WOOD, '#B93A26',
                   [('window', 690, 180, 130), ('sofa', 820, 306, 250), ('pot_plant', 655, 316, 125), ('teddy', 930, 320, 100)]),
    'fashion': Notice('朋友的衣橱', '给小伙伴换上新衣裳', ['#F56FA8', '#FFD0E2'], ['#FFF3F6', '#F2B4CE'], '#AE2A68',
                      [('dress', 800, 300, 240), ('hat', 670, 314, 135), ('handbag', 920, 316, 120)]),
    'theme': Notice('换个好天气', '晚霞、雪天和星夜', ['#5A62D0', '#FFB48A'], LAWN, '#3A3690',
                    [('rainbow', 720, 230, 200), ('sun', 920, 130, 110), ('garden_house', 830, 312, 220), ('snowflake', 660, 310, 80)]),
    'offline': Notice('暂时没有消息', '请检查网络再来看看', ['#9DB0C4', '#DDE6EE'], SNOW, '#566A84',
                      [('cloud', 900, 140, 140), ('letter_box', 800, 312, 220)]),
}


def build(out):
    for name, notice in NOTICES.items():
        out.write(f'builtin/Thumbnail/notice_{name}.jpg', jpeg(picture(notice), 92, subsampling=0))


def picture(notice):
    image, chance = paint.gradient(WIDTH, HEIGHT, notice.sky), random.Random(notice.title)
    paint.glow(image, 800, 190, 170, 70, '#FFF6D8', 0.4)
    for _ in range(34):
        paint.fill(image, star(chance.uniform(0, WIDTH), chance.uniform(0, HEIGHT), chance.uniform(4, 13)), '#ffffff', chance.uniform(0.12, 0.4))
    for x, y, size, colour in ((660, 80, 170, '#FFE27A'), (800, 60, 110, '#9FE4FF'), (40, 290, 120, '#FFE27A')) if notice.fireworks else ():
        put(image, firework(size, colour, 14), x, y)
    paint.fill(image, ellipse(330, 400, 420, 104), notice.ground, 0.6)
    paint.clay(image, ellipse(820, 400, 380, 140), [notice.ground[0], (0.3, notice.ground[1]), notice.ground[1]], depth=10, blur=10)
    for name, x, foot, size in notice.things:
        thing = icons.icon(name, size)
        left, top = x - thing.width / 2, foot - thing.height
        paint.shadow(image, paint.silhouette(thing, left, top), -7, 8, 7, '#2A1440', 0.35)
        paint.stamp(image, thing, left, top)
    size = min(112, 540 / paint.text_width(notice.title, 100) * 100)
    paint.text(image, 48, 112, notice.title, size, '#ffffff', anchor='lm', outline=11, outline_colour=notice.ink, drop=6, bold=1)
    paint.fill(image, rounded(36, 190, paint.text_width(notice.line, 52, icons.SENTENCE) + 48, 80, 40), notice.ink, 0.7)
    paint.text(image, 60, 228, notice.line, 52, '#FFF9EC', font=icons.SENTENCE, anchor='lm')
    return image
