"""How a jigsaw or a pair of pictures is offered to the player: a card, a name, and an entry of the level catalogue."""
from PIL import Image, ImageOps

from levels import CARD
from output import jpeg


def offer(out, game, name, title, picture):
    """`game` is 2 for jigsaws, 3 for differences. The card shows the middle of the picture."""
    card = jpeg(ImageOps.fit(picture, CARD, Image.LANCZOS), 88)
    out.write(f'builtin/Game{game}Thumbnail/Bright/{name}.jpg', card)
    out.write(f'server/resource/iorbisk/thumbnail/light/{name}.png', card)
    out.texts({f'ID_title_{name}': title})
    out.entry(f'G{game}', 'Local', {'name': name, 'isLocalTemp': 'local', 'businessType': 0})
