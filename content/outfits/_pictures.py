"""A friend's wardrobe as the game fetches it: a picture for each slot of each item, and one to choose the item by."""
from art import icons, paint
from art.paint import Image, ImageChops
from outfits._items import FRIENDS, ITEMS, SLOTS, picture_name

ICON, ICON_MARGIN = 360, 14
NOTHING = Image.new('RGBA', (4, 4))
HEAD = ['ear_left', 'ear_right', 'head', 'eyes_open', 'mouth_smile']


def serve(out, figure):
    role = FRIENDS[figure.name]
    for item in ITEMS:
        for slot in SLOTS[item.position]:
            part = f'{item.look}_{slot}'
            out.served(f'UI/role_fashion/{picture_name(role, item.look, slot)}.png',
                       figure.cut_out(slot, part) if part in figure.pictures else NOTHING)
        out.served(f'UI/armoire/role{role}_{item.name}.png', icon(figure, item))


def icon(figure, item):
    """Clothes and shoes lie by themselves; what is worn on the head is shown on it."""
    own = [f'{item.look}_{slot}' for slot in figure.slots if slot in SLOTS[item.position]]
    parts = HEAD + own if item.position in ('hair', 'hat') else own
    layers = [figure.pictures[part].image for part in parts if part in figure.pictures]
    if item.position == 'shoes':  # in mid-step, to fill the square
        layers = [ImageChops.offset(layers[0], 20, -52), ImageChops.offset(layers[1], -20, 0)]
    whole = Image.new('RGBA', layers[0].size)
    for layer in layers:
        whole.alpha_composite(layer)
    whole = icons.trimmed(whole)
    zoom = min(1.45, (ICON - 2 * ICON_MARGIN) / max(whole.size))
    whole = whole.resize((round(whole.width * zoom), round(whole.height * zoom)), Image.LANCZOS)
    x, y = (ICON - whole.width) / 2, (ICON - whole.height) / 2 - 3
    picture = Image.new('RGBA', (ICON, ICON))
    paint.shadow(picture, paint.silhouette(whole, x, y), -3, 6, 4, alpha=0.28)
    paint.stamp(picture, whole, x, y)
    return picture
