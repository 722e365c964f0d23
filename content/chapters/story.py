"""The covers of the story's two chapters and of the riddles, and the colours of all chapters."""
from chapters._covers import Cover, lit
from pictures import bedroom, museum, night_market

COLOURS = '''story_1,#D9CDF2,#8B6CCB
story_2,#E9C4E2,#9A4A9C
character_1,#FFE6BE,#F08A2C
character_2,#CDEBDD,#35A38C
character_3,#FBD9E3,#E8708F
travel_1,#C6ECF5,#2F9FD8
travel_2,#DCE8FA,#6A8FD6
travel_3,#CDECC0,#3F9E52
travel_4,#CFC8EE,#50469E
'''


def moving_in():
    cover = Cover('story', 1, lit(bedroom.compose()), top=640)
    cover.thing('1f4e6', 150, 585, 220)
    cover.thing('1f4e6', 165, 430, 150, sway=3, stands=False, times=5)
    cover.thing('1f9f3', 1170, 575, 230)
    cover.friend('panda', 660, 540, 1.35, 'dazhaohu')
    cover.friend('rabbit', 410, 585, 1.2, 'qidai')
    cover.friend('cat', 900, 590, 1.25, 'daiji')
    cover.thing('chestnut', 1060, 592, 76, hop=22, times=6)
    return cover


def busy_street():
    cover = Cover('story', 2, lit(night_market.compose()), top=340)
    cover.friend('cat', 380, 595, 1.1, 'qidai')
    cover.friend('rabbit', 960, 595, 1.05, 'dazhaohu')
    cover.thing('squirrel', 690, 588, 270, sway=2.5)
    cover.thing('chestnut', 545, 590, 80, hop=26, times=6)
    for x in (110, 1200):
        cover.thing('1f3ee', x, 150, 130, sway=5, stands=False, times=2)
    return cover


def riddles():
    cover = Cover('question', 1, lit(museum.compose()), top=700)
    cover.friend('cat', 620, 590, 1.4, 'qidai')
    cover.thing('1f50d', 880, 520, 220, sway=9, stands=False)
    for x, y, size, times in ((360, 300, 170, 3), (250, 470, 110, 4), (1060, 250, 130, 5)):
        cover.thing('2753', x, y, size, sway=10, hop=18, stands=False, times=times)
    return cover


def build(out):
    for cover in (moving_in(), busy_street(), riddles()):
        cover.save(out)
    out.write('builtin/ChapterBG/bgColor.txt', COLOURS)
    out.write('server/resource/iorbisk/test/Android/bgColor.txt', COLOURS)
