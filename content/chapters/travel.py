"""The covers of the four destinations."""
from art import paint
from art.shapes import ellipse
from chapters._covers import Cover, lit
from friends import prizes, trips
from pictures import beach, snow_town
from stories import star_rabbit, turtle_ford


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
    cover = Cover('travel', 3, paint.grade(turtle_ford.compose().image, **turtle_ford.LIGHT), top=470)
    cover.thing('parrot', 1090, 250, 150, sway=5, stands=False)
    cover.thing('sloth', 300, 300, 190, sway=3, stands=False, times=2)
    cover.thing('turtle', 1010, 596, 130, hop=6, stands=False)
    cover.friend('rabbit', 470, 560, 1.05, 'qidai')
    cover.friend('panda', 670, 556, 1.15, 'daiji')
    cover.friend('cat', 870, 560, 1.1, 'dazhaohu')
    return cover


def starry_desert():
    desert = star_rabbit.compose(with_rabbit=False)
    for name, x, y, size in (('camel', 400, 1500, 420), ('cactus', 830, 1440, 190)):  # also in the travel guide
        desert.put(name, x, y, size, extra=True)
    desert.settle()
    cover = Cover('travel', 4, paint.grade(desert.image, **star_rabbit.LIGHT), top=700)
    cover.friend('panda', 480, 590, 1.15, 'xiuxi')
    cover.friend('rabbit', 1070, 590, 1.15, 'qidai')
    for k, (x, y, size) in enumerate(((200, 150, 70), (420, 90, 48), (640, 130, 60), (880, 100, 52), (620, 592, 70))):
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
