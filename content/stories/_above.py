"""What long phones show above a picture: its sky or its papered wall goes on, without a seam."""
import math

from art.grounds import sky
from art.paint import planks
from art.place import Place
from art.rooms import hang_up, wallpaper
from art.shapes import blob, rounded
from story.layers import ABOVE, WIDTH

MOULDING = 690  # phones of 9:20 show the part from 620 down


def more_sky(colours, sun=None, size=200, seed=1):
    """`colours` end with the uppermost of the picture, whose sun, if any, shines up into this part."""
    above = Place(seed=seed, width=WIDTH, height=ABOVE)
    sky(above, colours, ABOVE, sun=sun and (sun[0], sun[1] + ABOVE), size=size)
    return above


def more_wall(colours, ink, motif, step, hung, wood='#e0a878', shadow='#4a2030'):
    """Up to a wooden ceiling, from whose moulding hang icons: (name, x, size, length of the cord). `colours` end with the
    uppermost of the picture."""
    above, pair = Place(shadow=shadow, width=WIDTH, height=ABOVE), 2 * step[1]  # every second row of the paper is shifted
    wallpaper(above, ABOVE, colours, ink, motif, step, top=ABOVE - pair * math.ceil(ABOVE / pair))
    above.fill(rounded(0, 0, WIDTH, MOULDING, 0, margin=0), planks(WIDTH, MOULDING, wood, 14, upright=True, seed=3))
    for y, height in ((230, 130), (MOULDING - 60, 80)):
        timber = rounded(-20, y, WIDTH + 40, height, 10)
        above.shadow(timber, 0, 22, 18, 0.4)
        above.fill(timber, planks(*timber.size, wood, 2, seed=4))
        above.shade(timber, depth=12, blur=10)
    for name, x, size, cord in hung:
        hang_up(above, name, x, MOULDING, size, cord=cord, extra=True)
    return above


def hot_air_balloon(place, x, y, size, light='#fff3dc', colour='#ff7a63'):
    """Its basket stands on y; `size` is how wide it is."""
    def envelope(share):
        outline = (0, -1.62), (0.36, -1.5), (0.5, -1.14), (0.36, -0.72), (0.13, -0.4), (-0.13, -0.4), (-0.36, -0.72), (-0.5, -1.14), (-0.36, -1.5)
        return blob([(x + dx * size * share, y + dy * size) for dx, dy in outline])
    for side in (-1, 1):
        place.string([(x + side * size * 0.12, y - size * 0.42), (x + side * size * 0.08, y - size * 0.16)], size * 0.015, '#8a5a3a')
    for share, paint in ((1, colour), (0.72, light), (0.42, colour), (0.14, light)):
        place.fill(envelope(share), paint)
    place.shade(envelope(1))
    place.clay(rounded(x - size * 0.11, y - size * 0.18, size * 0.22, size * 0.18, size * 0.04), ['#e9a566', '#a85f36'])
