"""The weathers' skies, clouds and cards. A sky is soft and very large: it is kept smaller than it shows."""
from art import grounds, paint
from house import _grounds, _skies
from house._map import scaled, theme_card, theme_picture


def card(sky, weather):
    """The sky over the terrace, with a hill in the house's place."""
    back, middle, haze = _grounds.HILLS[weather]
    if weather in _skies.CLOUD_TINTS:
        for x, y in ((60, 4760), (420, 3960)):
            paint.stamp(sky.image, _skies.cloud(weather), *sky.point(x, y))
    grounds.hill(sky, sky.row(3640), 50, 0.4, 0.0052, [back, back])
    ridge = grounds.hill(sky, sky.row(3480), 36, 2.1, 0.0046, [middle, middle])
    for x0, x1 in ((300, 640), (1380, 1700)):
        grounds.trees(sky, ridge, x0, x1, 2, 230, 0.25, haze_colour=haze)
    return sky.image.crop((*sky.point(-680, 4900), *sky.point(800, 3280)))


def build(out):
    for weather in _skies.WEATHERS:
        sky = _skies.draw(weather)
        theme_picture(out, f'sky_{weather}', scaled(sky.image, 0.55))
        theme_card(out, f'weather_{weather}', card(sky, weather))
    for weather in _skies.CLOUD_TINTS:
        theme_picture(out, f'cloud_{weather}', _skies.cloud(weather))
