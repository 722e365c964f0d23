"""The covers of the three friends' chapters, and the faces on their locked levels."""
from art import icons
from chapters._covers import Cover, lit
from pictures import classroom, kitchen, toy_shop


def cat():
    cover = Cover('character', 1, lit(classroom.compose()), top=500)
    cover.friend('cat', 660, 585, 1.55, 'qidai')
    cover.thing('yarn', 370, 585, 150, sway=14)
    cover.thing('1f514', 950, 300, 120, sway=16, stands=False, times=6)
    cover.thing('1f3a3', 1110, 588, 230)
    return cover


def panda():
    cover = Cover('character', 2, lit(kitchen.compose()), top=640)
    cover.friend('panda', 660, 585, 1.55, 'gaoxing')
    cover.thing('bamboo', 330, 590, 260, sway=2)
    cover.thing('1f349', 1020, 588, 190)
    cover.thing('dumpling', 900, 592, 110, hop=24, times=5)
    return cover


def rabbit():
    cover = Cover('character', 3, lit(toy_shop.compose()), top=640)
    cover.friend('rabbit', 660, 588, 1.4, 'dazhaohu')
    cover.thing('palette', 370, 585, 190)
    cover.thing('1f994', 960, 588, 180, hop=10, times=4)
    cover.thing('butterfly', 900, 220, 110, hop=34, sway=10, stands=False)
    return cover


def build(out):
    for cover, face in ((cat(), '1f431'), (panda(), '1f43c'), (rabbit(), '1f430')):
        cover.save(out)
        out.sprite(f'ChapterUnlock/role{cover.number}', icons.icon(face, 150))
