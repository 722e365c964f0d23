"""The lawn, and each weather's land behind it."""
from house import _grounds
from house._map import scaled, theme_picture


def build(out):
    lawn = _grounds.draw_lawn()
    out.sprite('Decorate/map/lawn', scaled(lawn, 0.85))
    for weather in _grounds.HILLS:
        land = _grounds.draw_land(weather, lawn).image
        theme_picture(out, f'land_{weather}', scaled(land, 0.55 if weather in _grounds.ON_THE_LAWN else 0.75))
