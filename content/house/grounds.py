"""The lawn, and each weather's land behind it.

The lawn comes in two pieces, of which the house's first view needs only one: half as large, it is there in half the time.
"""
from house import _grounds
from house._map import scaled, theme_picture

FRONT = 1600  # home units from the lawn's upper edge


def build(out):
    lawn = _grounds.draw_lawn()
    whole = scaled(lawn, 0.85)
    cut = round(FRONT * 0.85)
    out.sprite('Decorate/map/lawn_back', whole.crop((0, 0, whole.width, cut + 4)))  # the rest hides its lower edge
    out.sprite('Decorate/map/lawn_front', whole.crop((0, cut, whole.width, whole.height)))
    for weather in _grounds.HILLS:
        land = _grounds.draw_land(weather, lawn).image
        theme_picture(out, f'land_{weather}', scaled(land, 0.55 if weather in _grounds.ON_THE_LAWN else 0.75))
