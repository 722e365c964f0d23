"""Turns a room's furniture into all that the game shows of it, and into its rows of the furniture table."""
from PIL import Image, ImageEnhance

from art import paint
from art.shapes import blurred, grown

from . import _catalogue, _pieces
from ._catalogue import COINS, COUPONS, STARS
from ._map import DOORS, ROOM, Sheet, rounded_off, scaled

THUMBNAIL, SHOWCASE = (224, 196), (500, 400)


def common_frame(pictures):
    """The styles of a piece share one frame, so that its outline lies where any of them will."""
    boxes = [picture.getchannel('A').point(lambda alpha: 255 * (alpha > 3)).getbbox() for picture in pictures]
    left, top, right, bottom = (pick(box[k] for box in boxes) for k, pick in enumerate((min, min, max, max)))
    return left, top, right - (right - left) % 2, bottom - (bottom - top) % 2


def solid_part(picture):
    return picture.getchannel('A').point(lambda alpha: max(0, min(255, (alpha - 200) * 5)))


def outline(picture):
    """A piece still to be won: its shape in pale teal, a little of its drawing showing through."""
    shape, sheet = paint.Mask(solid_part(picture), 0, 0), Sheet(*picture.size)
    sheet.fill(blurred(grown(shape, 4), 3), '#FFFFFF', 0.9)
    sheet.fill(shape, paint.tinted(ImageEnhance.Color(picture).enhance(0), '#A4DCD4', 0.8))
    return sheet.image


def fitted(picture, size):
    """In the middle of a clear picture of that size, as large as it stays sharp."""
    picture = picture.crop(picture.getchannel('A').point(lambda alpha: 255 * (alpha > 12)).getbbox())
    picture = scaled(picture, min(size[0] / picture.width, size[1] / picture.height, 1.6))
    frame = Image.new('RGBA', size)
    paint.stamp(frame, picture, (size[0] - picture.width) / 2, (size[1] - picture.height) / 2)
    return frame


def paled(picture):
    """What is locked keeps enough of its colours to be wanted."""
    return paint.tinted(ImageEnhance.Color(picture).enhance(0.88), '#CFEAE4', 0.12)


def record(piece, suit, lock, price, frame):
    left, top, right, bottom = frame
    name = f'{piece}{suit.number}'
    return {'name': name, 'lockType': lock, 'sprite': name, 'starCount': price if lock == STARS else 0,
            'description': suit.name + _catalogue.NAMES[piece], 'category': piece, 'Designated_Level_ID': '',
            'Suit_ID': str(suit.number), 'Level_show_index': 0, 'coinNum': price if lock == COINS else 0,
            'couponNum': price if lock == COUPONS else 0, 'pos_x': (left + right - ROOM[0]) / 2,
            'pos_y': (ROOM[1] - top - bottom) / 2, 'width': right - left, 'height': bottom - top}


def save_style(out, room, name, picture):
    is_wall = picture.size == ROOM
    out.served(f'UI/room_BG/{room}_{name}_real.png', picture.convert('RGB') if is_wall else picture)
    if is_wall:  # the door, and enough beside it to show the pattern
        left = min(max(0, DOORS[room] + 60), ROOM[0] - 800)
        picture = rounded_off(picture.crop((left, 60, left + 800, ROOM[1])), 110)
    for path, size in ((f'room_small/{room}_', THUMBNAIL), (f'{room}/', SHOWCASE)):
        shown = fitted(picture, size)
        out.served(f'UI/{path}{name}.png', shown)
        out.served(f'UI/{path}{name}-lock.png', paled(shown))


def furnish(out, room):
    """Gives the room's part of the table."""
    table, bare = {}, Sheet(*ROOM)
    _pieces.bare_wall(bare, room)
    for piece in _catalogue.STARS_WANTED[room]:
        styles = _catalogue.styles(room, piece)
        pictures = [_catalogue.draw(Sheet(*ROOM), room, piece, suit) for suit, _ in styles]
        frame = common_frame(pictures)
        table[piece] = [record(piece, suit, *price, frame) for suit, price in styles]
        for style, picture in zip(table[piece], pictures):
            save_style(out, room, style['name'], picture.crop(frame))
        mask = bare.image.convert('RGB') if piece == 'wallPaper' else outline(pictures[0]).crop(frame)
        out.sprite(f'Decorate/{room}_mask/{piece}_mask', scaled(mask, 0.6), scale=0.6)

    card = rounded_off(scaled(_catalogue.furnished(room, _pieces.SUNNY), 0.75), 44)
    out.sprite(f'Decorate/rooms/{room}', card)
    out.sprite(f'Decorate/rooms/{room}_lock', paled(card))
    out.texts({f'{room}_{style["Suit_ID"]}_name': _catalogue.SUIT_NAMES[int(style['Suit_ID'])]
               for styles in table.values() for style in styles})
    return table
