"""The covers of the four destinations."""
import math
import random

from art import paint
from art.place import Place
from art.shapes import ellipse
from chapters._covers import Cover, lit
from friends import prizes, trips
from pictures import beach, snow_town

LAND = {'width': 1440, 'height': 900}


def wave(level, height, length, shift=0):
    return lambda x: level + height * math.sin(x / length + shift)


def seaside():
    cover = Cover('travel', 1, lit(beach.compose()), top=380)
    cover.friend('cat', 520, 590, 1.2, 'dazhaohu')
    cover.friend('rabbit', 780, 590, 1.1, 'qidai')
    cover.thing('crab', 1000, 590, 130, sway=7, times=8)
    cover.thing('1f3d0', 330, 590, 100, hop=70, times=5)
    return cover


def snow_camp():
    cover = Cover('travel', 2, lit(snow_town.compose()), top=240)
    cover.thing('26fa', 1080, 580, 300)
    cover.friend('panda', 740, 590, 1.2, 'gaoxing', 'winter')
    cover.friend('cat', 490, 590, 1.15, 'qidai', 'winter')
    cover.thing('26c4', 230, 585, 250, sway=2)
    for x, y in ((120, 150), (620, 110), (960, 190), (1230, 110)):
        cover.thing('snowflake', x, y, 56, hop=-30, sway=20, stands=False, times=2)
    return cover


def rainforest():
    land, chance = Place(seed=5, **LAND), random.Random(4)
    land.backdrop(['#8FDCE6', '#E9F8C8'])
    land.ridge(wave(250, 40, 170), ['#8FD3A8', '#6FBF8E'])
    for foot, size, haze in ((370, 230, 0.45), (440, 330, 0.15)):
        for x in range(-20, 1500, size // 2):
            land.put(chance.choice(['palm', 'palm', '1f333']), x + chance.randint(-30, 30), foot + chance.randint(-14, 14),
                     size * chance.uniform(0.85, 1.15), haze=haze, extra=True, now=True)
        land.ridge(wave(foot - 24, 10, 90, foot), ['#63B85F', '#3F9A52'])
    land.ridge(wave(470, 12, 200, 2), ['#6FD6DA', '#2F9FC0'])
    land.ridge(wave(585, 16, 230), ['#7CCB5E', '#2F8A48'])
    for x in range(30, 1440, 115):
        land.put(chance.choice(['1f33f', '1f33a', '1f33f', '1f344']), x, chance.randint(700, 890), chance.randint(80, 130), extra=True, now=True)
    cover = Cover('travel', 3, land.image, top=0)
    cover.thing('parrot', 1130, 260, 170, sway=5, stands=False)
    cover.thing('sloth', 190, 270, 210, sway=3, stands=False, times=2)
    cover.thing('1f422', 1060, 510, 150, hop=6, stands=False)
    cover.friend('rabbit', 430, 594, 1.05, 'qidai')
    cover.friend('panda', 650, 590, 1.15, 'daiji')
    cover.friend('cat', 860, 594, 1.1, 'dazhaohu')
    return cover


def starry_desert():
    land, chance = Place(shadow='#2a1a55', seed=6, **LAND), random.Random(7)
    land.backdrop(['#1E2468', '#5A48A8', '#E58FA0'], bottom=520)
    for _ in range(130):
        land.fill(ellipse(chance.randint(0, 1440), chance.randint(0, 400), chance.uniform(1, 3)), '#FFF6D8', chance.uniform(0.4, 1))
    paint.glow(land.image, 1220, 130, 120, 60, '#FFE9A8', 0.35)
    land.put('1f319', 1220, 210, 160, 'air', extra=True, now=True)
    for level, shift, colours in ((410, 0, ['#B779A6', '#7E58A0']), (480, 2.4, ['#E3A08E', '#A96F96']), (570, 4, ['#F6C48E', '#C9857E'])):
        land.ridge(wave(level, 38, 210, shift), colours)
    for name, x, foot, size in (('cactus', 90, 600, 220), ('cactus', 1360, 560, 150), ('palm', 300, 470, 170), ('26fa', 420, 890, 220),
                                ('cactus', 1120, 880, 200)):
        land.put(name, x, foot, size, extra=True, now=True)
    cover = Cover('travel', 4, land.image, top=0)
    cover.thing('camel', 1010, 570, 280, sway=1.5)
    cover.friend('rabbit', 720, 590, 1.15, 'qidai')
    cover.friend('panda', 480, 590, 1.15, 'xiuxi')
    for k, (x, y, size) in enumerate(((200, 150, 70), (420, 90, 48), (640, 130, 60), (880, 100, 52), (850, 592, 70))):
        cover.thing('star', x, y, size, twinkle=0.25, stands=False, times=3 + k % 3)
    return cover


def guide_picture(cover, snack, postcard):
    """For the travel guide: the place, and the two things that lead there."""
    top = 150 if cover.number == 1 else 110  # the sea's horizon would lie along the frame
    picture = cover.head.crop((0, top, 1440, top + 480)).resize((1020, 340), paint.Image.LANCZOS).convert('RGBA')
    paint.shadow(picture, ellipse(640, 232, 92), -4, 8, 8)
    paint.clay(picture, ellipse(640, 232, 92), ['#FFFFFF', '#FFF0D6'], dim=0.15)
    paint.stamp(picture, snack.resize((140, 140), paint.Image.LANCZOS), 570, 162)
    card = postcard.rotate(6, paint.Image.BICUBIC, expand=True).resize((256, 200), paint.Image.LANCZOS)
    paint.shadow(picture, paint.silhouette(card, 750, 128), -4, 8, 8)
    paint.stamp(picture, card, 750, 128)
    return picture.convert('RGB')


def build(out):
    snacks, postcards = prizes.snacks(), list(prizes.postcards().values())
    for cover, (snack, direction) in zip((seaside(), snow_camp(), rainforest(), starry_desert()), trips.CHAPTERS):
        cover.save(out)
        out.served(f'UI/travel/travel_guide{cover.number}.png', guide_picture(cover, snacks[snack - 1], postcards[direction - 1]))
