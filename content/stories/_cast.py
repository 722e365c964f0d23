"""Who and what comes in several story levels."""
from art import icons, paint
from art.shapes import blob, blurred, line, smooth
from PIL import Image

WOOD, BRASS, ROPE, CREAM = ['#e9a566', '#a85f36'], ['#ffe59a', '#d9912e'], ['#f6dfb2', '#dcae72'], ['#fffaf0', '#e6c49a']


def squirrel_picture(width):
    """The lodger: the icon, with a bushier tail."""
    sheet, body = Image.new('RGBA', (440, 380)), icons.icon('squirrel', 330)
    paint.stamp(sheet, body, 0, 380 - body.height)
    plume = blob([(236, 372), (262, 290), (262, 210), (232, 150), (232, 70), (290, 16), (372, 22), (426, 86), (410, 150),
                  (376, 168), (384, 240), (360, 330), (304, 374)])
    paint.clay(sheet, plume, ['#f8b070', '#d9713c'], depth=20, blur=17)
    curl = line(smooth([(300, 330), (326, 250), (306, 160), (298, 96), (338, 66), (372, 96), (354, 122)], closed=False), 30, taper=0.5)
    paint.fill(sheet, blurred(curl, 5), '#fff0d0', 0.7)
    return sheet.resize((width, round(width * 380 / 440)), Image.LANCZOS)


def squirrel(place, x, y, width=420):
    """She sits with her middle at x and her feet at y, looking to the left."""
    picture = squirrel_picture(width)
    left, top = x - width // 2, y - picture.height
    place.shadow(paint.silhouette(picture, left, top), -16, 8, 12, 0.3)
    place.lay(picture, left, top)
