"""The sky over the house in each weather, and its clouds."""
from art import grounds, icons, paint
from art.paint import glow
from art.shapes import Mask, blurred, common, ellipse, line, minus, polygon, rounded, smooth, star

from ._map import WIDTH, WOOD, Layer

BOTTOM, TOP = 960, 6280


def hot_air_balloon(sky, x, y, radius, colours=('#FF7F62', '#FFF6E4')):
    x, y = sky.point(x, y)

    def hull(share):
        side = [(0.02, -1), (0.6, -0.82), (0.98, -0.2), (0.85, 0.45), (0.42, 1.02), (0.26, 1.25)]
        points = [(x + dx * radius * share, y + dy * radius) for dx, dy in side]
        return polygon(smooth(points + [(2 * x - px, py) for px, py in reversed(points)]))
    for side in (-1, 1):
        sky.string([(x + side * radius * 0.24, y + radius * 1.2), (x + side * radius * 0.17, y + radius * 1.55)], 4, '#8A5230')
    for k, share in enumerate((1, 0.8, 0.52, 0.18)):
        sky.fill(hull(share), colours[k % 2])
    sky.shade(hull(1))
    sky.clay(rounded(x - radius * 0.21, y + radius * 1.5, radius * 0.42, radius * 0.3, radius * 0.08), WOOD)


def rainbow(sky):
    x, y = sky.point(-120, 3420)
    fading = paint.gradient(WIDTH, 900, [(0, '#FFFFFF'), (0.55, '#FFFFFF'), (0.95, '#000000')]).convert('L')
    fading = Mask(fading, 0, sky.row(4260))
    sky.fill(blurred(common(minus(ellipse(x, y, 766), ellipse(x, y, 560)), fading), 14), '#FFFFFF', 0.6)
    for k, colour in enumerate(('#FF8F98', '#FFBF78', '#FFF08A', '#A5EC9A', '#8FD4FF', '#BFA8FA')):
        bow = minus(ellipse(x, y, 760 - k * 32), ellipse(x, y, 724 - k * 32))
        sky.fill(blurred(common(bow, fading), 3), colour, 0.78)


def stars(sky, count, lowest):
    for _ in range(count):
        x, y = sky.point(sky.chance.uniform(-950, 950), sky.chance.uniform(lowest, TOP))
        size = sky.chance.choice((4, 4, 5, 6, 8, 13, 20))
        if size > 10:
            glow(sky.image, x, y, size, size * 0.7, '#FFF3B0', 0.45)
        sky.fill(star(x, y, size, 4, 0.35, 0.15) if size > 7 else ellipse(x, y, size * 0.6), '#FFF8DC', sky.chance.uniform(0.55, 1))


def sunny(sky):
    sky.backdrop([(0, '#2892E4'), (0.38, '#5CBDF3'), (0.66, '#9BDBF8'), (0.87, '#DDF4F0'), (1, '#FFF2CE')])
    glow(sky.image, *sky.point(600, 4150), 420, 230, '#FFFBE0', 0.7)
    glow(sky.image, *sky.point(600, 4150), 190, 70, '#FFF3B0', 0.85)
    sky.set('sun', 600, 4000, 300)
    rainbow(sky)
    hot_air_balloon(sky, -380, 4720, 150)
    hot_air_balloon(sky, 470, 5270, 80, ('#7FD6C4', '#FFF6E4'))
    sky.string(smooth(sky.path([(-150, 4010), (-190, 3900), (-200, 3780), (-160, 3560)]), closed=False), 3, '#FFFFFF')
    sky.set('kite', -150, 3960, 170)
    sky.set('dove', 40, 4380, 96)
    sky.set('dove', 170, 4460, 72)


def sunset(sky):
    sky.backdrop([(0, '#4A3F9E'), (0.22, '#8A5CC0'), (0.4, '#EE86AE'), (0.54, '#FFB088'), (0.8, '#FFC878'), (1, '#FFE6A0')])
    stars(sky, 60, 5000)
    glow(sky.image, *sky.point(-170, 3800), 520, 220, '#FFE9A8', 0.8)
    sky.fill(blurred(sky.disc(-170, 3800, 290), 3), ['#FFF6C8', '#FFB648', '#FF7A50'])
    for x, y, width in ((-520, 3720, 520), (120, 4130, 420), (-620, 4330, 460), (560, 4480, 560), (-760, 2900, 380),
                        (800, 2500, 360), (-800, 1900, 320), (100, 4880, 480)):
        sky.fill(blurred(sky.disc(x, y, width / 2, 22), 9), '#FFE8D8', 0.6)
        sky.fill(blurred(sky.disc(x + 70, y - 30, width / 3, 14), 7), '#FF8FA0', 0.5)
    for x, y, span in ((330, 4270, 46), (450, 4330, 36), (240, 4370, 30), (540, 4230, 28), (-520, 4130, 34)):
        for side in (-1, 1):
            wing = sky.path([(x, y), (x + side * span * 0.45, y + span * 0.4), (x + side * span, y + span * 0.25)])
            sky.fill(line(smooth(wing, closed=False), span * 0.22, taper=0.4), '#7A3A6E')
    hot_air_balloon(sky, -380, 4720, 150, ('#B05CC8', '#FFD9A0'))
    hot_air_balloon(sky, 470, 5170, 90, ('#FF7F62', '#FFE9C0'))


def snow(sky):
    sky.backdrop([(0, '#6C94D8'), (0.4, '#94B8EA'), (0.7, '#BFD8F5'), (1, '#EEF4FF')])
    glow(sky.image, *sky.point(560, 4200), 300, 170, '#FFFFFF', 0.7)
    sky.fill(blurred(sky.disc(560, 4200, 120), 8), '#FFFBEA')
    grounds.snowfall(sky, 1500, (3, 10))
    for _ in range(70):
        sky.set('snowflake', sky.chance.uniform(-940, 940), sky.chance.uniform(1500, TOP), sky.chance.choice((40, 52, 70, 96)),
                haze=0.82, haze_colour='#FFFFFF', turn=sky.chance.uniform(0, 60))


def night(sky):
    sky.backdrop([(0, '#12164E'), (0.35, '#232A7E'), (0.62, '#43409E'), (0.86, '#7A5CB8'), (1, '#E89AB0')])
    for x, y, colour in ((-600, 4350, '#6FE0D0'), (-150, 4700, '#7A8CFF'), (350, 5050, '#D98AF0')):
        glow(sky.image, *sky.point(x, y), 260, 200, colour, 0.3)
    stars(sky, 620, 1500)
    glow(sky.image, *sky.point(-130, 4040), 200, 110, '#FFF3C0', 0.5)
    sky.set('crescent', -130, 3900, 280)
    for x, y, length in ((330, 4330, 330), (-520, 4900, 260)):
        sky.fill(blurred(line(sky.path([(x, y), (x + length, y + length * 0.45)]), 16, taper=0.1), 3), '#FFF8DC', 0.7)
        sky.clay(star(*sky.point(x, y), 30), ['#FFFBE0', '#FFD45E'])
    for x, y, size in ((-690, 2900, 70), (700, 3620, 84), (690, 2050, 60), (-640, 4050, 76), (-840, 2200, 90), (850, 2800, 80)):
        glow(sky.image, *sky.point(x, y + size / 2), size * 0.6, size * 0.4, '#FFB85E', 0.6)
        sky.set('lantern', x, y, size)


WEATHERS = {'sunny': sunny, 'sunset': sunset, 'snow': snow, 'night': night}
CLOUD_TINTS = {'sunny': ('#FFFFFF', 0.4), 'sunset': ('#FFC4B4', 0.6), 'snow': ('#E6EEFF', 0.55)}  # the night is clear


def draw(weather):
    sky = Layer(BOTTOM, TOP)
    sky.image = sky.image.convert('RGB')
    WEATHERS[weather](sky)
    return sky


def cloud(weather):
    return paint.tinted(icons.icon('cloud', 340), *CLOUD_TINTS[weather])
