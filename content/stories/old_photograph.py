"""The old photograph: the house long ago, when the geese lived in it. Even then a bushy tail showed in the skylight."""
from art import paint
from art.props import bush, crate, swing, washing_line
from PIL import Image, ImageOps
from stories._photograph import SUN, house_and_garden, printed, put_all
from stories._picture_level import save_jigsaw

AUTUMN = '#ffd45e', '#d9702e'


def build(out):
    save_jigsaw(out, 'g4-01-03', '一张老照片', printed(yellowed(compose()), '#fbeed2'))


def compose():
    yard = house_and_garden(['#5fb0e0', '#b4e0f0', '#fff1cf'], AUTUMN, at_home=True)
    put_all(yard, [('dove', 620, 190, 130), ('kite', 1040, 330, 170), ('maple_leaf', 1640, 960, 90), ('maple_leaf', 380, 950, 80)], 'air')
    yard.draw(swing, 330, 1180, 130, 800)
    yard.draw(washing_line, 70, 560, 1640, 300, [('dress', 170), ('socks', 120), ('shirt', 150)])
    yard.draw(bush, 720, 1470, 220, fruit='#ff8fb0')
    yard.draw(bush, 2000, 1720, 260, fruit='#ffd23f')
    yard.draw(crate, 1560, 1990, 300, 140, [('apple', -84, 20, 110, 0), ('pear', 0, 14, 120, 0), ('apple', 84, 22, 110, 10, True)])
    put_all(yard, [('goose', 900, 1760, 400), ('duck', 1260, 1760, 280), ('baby_chick', 1000, 1900, 130), ('baby_chick', 1150, 1950, 120),
                   ('hatching_chick', 1300, 1930, 140), ('bicycle', 1720, 1640, 370), ('cockerel', 560, 1860, 240),
                   ('pig', 200, 1970, 270), ('corn', 410, 1990, 130), ('basket', 790, 2000, 180), ('sunflower', 1540, 1500, 220),
                   ('turtle', 1870, 1960, 180), ('mushroom', 1800, 1790, 100), ('black_cat', 660, 1122, 150), ('snail', 130, 1730, 100),
                   ('bucket', 330, 1770, 130), ('red_bird', 1340, 352, 100), ('tulip', 1480, 1760, 120)])
    put_all(yard, [('maple_leaf', 560, 1990, 90), ('maple_leaf', 1030, 2010, 80), ('chestnut', 1660, 1760, 70)], 'lie')
    yard.settle()
    return paint.grade(yard.image, sun=SUN)


def yellowed(image):
    """Brown with age, but tinted by hand: enough colour is left to sort the pieces by."""
    return Image.blend(image, ImageOps.colorize(image.convert('L'), '#2e1608', '#fff4dc', '#b07c48'), 0.58)
