"""The new photograph: the same house, with the whole street in front of it and the squirrel in the middle."""
import pathlib
import tempfile

import pose
from art import paint
from art.props import bunting, crate, stall
from art.rooms import hang_up
from art.shapes import ellipse
from output import Output
from skeletons import cat, panda, rabbit
from stories._cast import squirrel
from stories._photograph import SUN, house_and_garden, printed, put_all
from stories._picture_level import save_jigsaw

SUMMER = '#a8e063', '#2f8a45'


def build(out):
    save_jigsaw(out, 'g4-02-06', '一张新照片', printed(compose(), '#ffffff'), by_video=True)


def compose():
    yard = house_and_garden(['#3fa6ea', '#8fd3f7', '#e4f4ee'], SUMMER, at_home=False)
    for x0, x1 in ((-20, 520), (1520, 2070)):
        bunting(yard, x0, 700, x1, 700, 110, 7, 76)
    put_all(yard, [('balloon', 640, 260, 190), ('balloon', 1050, 330, 170), ('dove', 1260, 230, 130), ('butterfly', 140, 1010, 100)], 'air')
    for x, top, cord in ((1330, 696, 20), (390, 780, 80), (1700, 796, 70)):
        hang_up(yard, 'lantern', x, top, 130, cord=cord)
    yard.draw(stall, 290, 1560, 480, '糖炒栗子', [('honey', -90, 90), ('cake', 70, 110)],
              [('chestnut', dx, 76, True) for dx in (-170, -100, -30, 40, 110, 176)])
    yard.draw(crate, 1040, 1900, 340, 170, [('chestnut', dx, 30, 90, 0, True) for dx in (-120, -40, 40, 120)])
    yard.draw(squirrel, 1060, 1730, 400, depth=1901)
    with tempfile.TemporaryDirectory() as folder:
        for who, recipe, x, y, move in (('rabbit', rabbit, 690, 1800, 'cheer'), ('cat', cat, 1400, 1820, 'wave'), ('panda', panda, 1730, 1680, 'cheer')):
            recipe.build(Output(pathlib.Path(folder)))  # recipes run in no fixed order
            yard.draw(friend, x, y, pose.Figure(who, pathlib.Path(folder, 'builtin/Skeletons')).draw(move, 0.4, None, (700, 760), 720, 1.5))
    put_all(yard, [('dog', 370, 1880, 290), ('duck', 190, 1990, 200), ('hedgehog', 620, 2000, 190), ('baby_chick', 820, 2000, 120),
                   ('penguin', 1890, 1980, 260), ('turtle', 1620, 1990, 200), ('mouse', 1320, 2000, 140),
                   ('owl', 660, 1122, 150), ('red_bird', 1340, 352, 100), ('sunflower', 1930, 1600, 240), ('sunflower', 130, 1760, 190),
                   ('gift', 1080, 1996, 110)])
    yard.settle()
    return paint.grade(yard.image, sun=SUN)


def friend(yard, x, y, figure):
    yard.shadow(ellipse(x - 24, y - 8, 130, 24), 0, 0, 10, 0.45)
    yard.lay(figure, x - 350, y - 720)
