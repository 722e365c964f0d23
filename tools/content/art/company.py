"""Who sits at tables and in stands: people of level pictures."""
from .paint import mix
from .shapes import common, line, polygon, rounded, smooth


def fellow(place, x, y, height, head, colour='#ff8f78', trim='#fff6e4', flip=False, extra=False):
    """Somebody who sits or stands with folded arms: an animal's head on a clay body."""
    wide = height * 0.58
    body = polygon(smooth([(x - wide * 0.34, y - height * 0.56), (x + wide * 0.34, y - height * 0.56),
                           (x + wide * 0.5, y - height * 0.22),
                           (x + wide * 0.46, y), (x - wide * 0.46, y), (x - wide * 0.5, y - height * 0.22)], 8))
    place.shadow(body, -height * 0.05, height * 0.03, height * 0.04, 0.3)
    place.clay(body, [mix(colour, '#ffffff', 0.25), colour], depth=height * 0.05, blur=height * 0.05)
    band = common(rounded(x - wide, y - height * 0.27, wide * 2, height * 0.09, 2), body)
    place.fill(band, trim, 0.75)
    for side in (-1, 1):
        arm = line(smooth([(x + side * wide * 0.42, y - height * 0.38), (x + side * wide * 0.5, y - height * 0.17),
                           (x + side * wide * 0.2, y - height * 0.12)], 8, closed=False), height * 0.13)
        place.clay(arm, [mix(colour, '#ffffff', 0.3), mix(colour, '#5a2a5a', 0.1)], depth=height * 0.03, blur=height * 0.03)
    place.put(head, x, y - height * 0.42, height * 0.6, 'shelf', flip=flip, extra=extra, now=True)
