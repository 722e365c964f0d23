"""The pictures of the travel panels: the road, the three slots, and what a trip may bring."""
import math

from art import icons, paint
from art.place import Place
from art.shapes import blob, dashes, rim, rounded, rounded_path
from friends import prizes
from skin.symbols import ICONS

SLOT = 320
# By preview id, from 1.
PREVIEWS = ['coin', 'magnifier', 'north', 7, 5, 8, 'east', 2, 4, 'south', 'west', 1, 3, 6, 'scan', 'book']


def build(out):
    out.sprite('Travel/road', road())
    out.sprite('Travel/slot_empty', slot(['#F6D9AC', '#FFEED2'], filled=False))
    out.sprite('Travel/slot_filled', slot(['#E6FAC8', '#B5E88E'], filled=True))
    mark = prizes.paper(200, 200)
    paint.fill(mark, rim(rounded(2, 2, 196, 196, 70), 14), '#FFB52E')
    out.sprite('Travel/mark', mark, border=(80, 80, 80, 80))
    snacks, postcards = prizes.snacks(), prizes.postcards()
    for number, thing in enumerate(PREVIEWS, 1):
        sign = snacks[thing - 1] if isinstance(thing, int) else postcards.get(thing) or prizes.sign(ICONS[thing])
        square = prizes.paper(sign.width, sign.width)
        paint.stamp(square, sign, 0, (sign.width - sign.height) // 2)
        out.served(f'UI/travel/travel_item{number}.png', square.resize((220, 220), paint.Image.LANCZOS))


def slot(colours, filled):
    picture, shape = prizes.paper(SLOT, SLOT), rounded(2, 2, SLOT - 4, SLOT - 4, 60)
    paint.fill(picture, shape, '#FFFFFF' if filled else '#E5B27C')
    paint.fill(picture, rounded(10, 10, SLOT - 20, SLOT - 20, 52) if filled else rounded(2, 10, SLOT - 4, SLOT - 12, 58), colours)
    paint.fill(picture, dashes(rounded_path(24, 26, SLOT - 48, SLOT - 50, 40), 6, 24, 16), '#7CC456' if filled else '#DDA568')
    return picture


def road():
    land = Place(seed=3, width=1100, height=620)
    land.backdrop(['#6CC8F5', '#E4F7FF'], bottom=400)
    paint.glow(land.image, 900, 90, 110, 60, '#FFF3C0', 0.8)
    for name, x, foot, size in (('2601', 400, 130, 170), ('2601', 720, 190, 120), ('2601', 90, 250, 130)):
        land.put(name, x, foot, size, 'air', extra=True, now=True)
    land.put('1f3d4', 830, 350, 250, 'air', haze=0.35, extra=True, now=True)
    for level, shift, colours in ((310, 0, ['#B5E2B4', '#93D2A0']), (370, 2.2, ['#A4DD72', '#5DB850'])):
        land.ridge(lambda x: level + 22 * math.sin(x / 170 + shift), colours)
    land.fill(blob([(600, 352), (640, 352), (700, 410), (900, 470), (1150, 540), (1150, 700), (-50, 700), (-50, 560), (250, 480), (560, 420)]),
              ['#FFEFC4', '#F2CF8E'])
    for name, x, foot, size in (('1f332', 250, 400, 120), ('1f332', 930, 400, 130), ('1f333', 70, 470, 250), ('1f333', 1050, 460, 210),
                                ('1f33c', 180, 480, 44), ('1f337', 960, 476, 54), ('1f344', 1020, 494, 44), ('1f33b', 40, 520, 70)):
        land.put(name, x, foot, size, extra=True, now=True)
    return land.image
