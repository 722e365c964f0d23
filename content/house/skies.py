"""The weathers' skies and clouds. A sky is soft and very large: it is kept smaller than it shows."""
from house import _skies
from house._map import scaled, theme_picture


def build(out):
    for weather in _skies.WEATHERS:
        theme_picture(out, f'sky_{weather}', scaled(_skies.draw(weather).image, 0.55))
    for weather in _skies.CLOUD_TINTS:
        theme_picture(out, f'cloud_{weather}', _skies.cloud(weather))
