"""Photographs of the house, taken from across the street."""
from art import paint
from art.grounds import clouds, footpath, hill, meadow, sky, trees
from art.place import Place
from art.props import crown, fence
from art.shapes import blob, grown, polygon, rounded, union
from PIL import Image, ImageChops
from stories import doorstep
from story.layers import Sheet

SIDE, LAWN, SUN = 2048, 1330, (1470, 160)
SCALE, CORNER = 0.66, (420, 150)  # of the house in the photograph


def in_photograph(x, y):
    """Where a place of the doorstep's picture lies."""
    return round(CORNER[0] + x * SCALE), round(CORNER[1] + y * SCALE)


def house_and_garden(colours, leaves, at_home):
    """`colours` of the sky, `leaves` of the two great trees. While the lodger is `at_home` her tail shows in the skylight."""
    yard = Place(seed=7)
    sky(yard, colours, 1200, sun=SUN, size=170)
    clouds(yard, [(820, 200, 260), (1150, 150, 220), (1330, 300, 190)])
    yard.settle()
    trees(yard, hill(yard, 1040, 24, 2.1, 0.004, ['#9fdca6', '#bce6a2']), 0, SIDE, 16, 170, 0.3)
    yard.settle()
    hill(yard, 1170, 12, 0.6, 0.003, [(0, '#c9ec8a'), (0.2, '#9ad864'), (1, '#58ad44')])
    door = in_photograph(doorstep.DOOR, 0)[0]
    path = footpath(yard, [(door, 1480), (door, 1650), (door - 40, 1850), (door - 60, 2100)], 330, growth=0.3, horizon=1450)
    meadow(yard, 1200, bare=[grown(path, 8)])
    for x, side in ((190, -1), (1880, 1)):
        yard.clay(polygon([(x - 44, 600), (x + 44, 600), (x + 70, LAWN), (x - 70, LAWN)]), ['#b0703f', '#7a4526'], depth=16, blur=14)
        crown(yard, blob([(x - side * 310, 560), (x - side * 240, 200), (x - side * 90, -40), (x + side * 260, -40), (x + side * 260, 800),
                          (x - side * 120, 830)]), leaves, lobes=44, leaves=600, seed=4 + side)
        fence(yard, x + side * 20, LAWN + 60, 540, 150, 8)
    yard.lay(house(at_home), *CORNER)
    return yard


def house(at_home):
    sheet = Sheet('#12463A', (SIDE, 2100))
    for part in (doorstep.wall, doorstep.roof, doorstep.front_door):
        part(sheet)
    doorstep.window(sheet, 400, 1230)
    doorstep.rain_barrel(sheet, *doorstep.BARREL)
    sheet.put('bell', 1390, 1400, 210, 'hang', extra=True, now=True)
    if not at_home:
        lit_skylight(sheet)
    # The doorstep's picture cuts the house off on the left: here it gets a corner and a sloping roof.
    outline = union(polygon([(190, 150), (190, 290), (20, 756), (20, 832), (70, 832), (70, 2100), (SIDE, 2100), (SIDE, 150)]),
                    rounded(0, 756, 200, 74, 34))
    kept = Image.new('RGB', sheet.image.size)
    paint.fill(kept, outline, '#ffffff')
    sheet.image.putalpha(ImageChops.multiply(sheet.image.getchannel('A'), kept.convert('L')))
    return sheet.image.resize([round(length * SCALE) for length in sheet.image.size], Image.LANCZOS)


def lit_skylight(sheet):
    sheet.fill(rounded(698, 398, 244, 244, 122), ['#fff3b8', '#ffc45a'])
    sheet.put('chestnut', 820, 600, 160, 'air', extra=True, now=True)


def put_all(yard, things, how='stand'):
    for name, x, y, size in things:
        yard.put(name, x, y, size, how, extra=True)


def printed(image, paper):
    """With a scalloped border."""
    photograph, step = Image.new('RGB', image.size, paper), 64
    bites = [rounded(*at, step, step, step / 2) for k in range(0, SIDE, step)
             for at in ((k, -14), (k, SIDE - 50), (-14, k), (SIDE - 50, k))]
    photograph.paste(image.crop((30, 30, SIDE - 30, SIDE - 30)), (30, 30))
    for bite in bites:
        paint.fill(photograph, bite, paper)
    return photograph
