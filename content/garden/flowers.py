"""Four kinds of flowers in four looks each, from a bud to a cluster; and the pictures of them that goals and dialogs show."""
import math

from art import icons, paint
from art.paint import Image
from art.shapes import common, ellipse, rounded
from garden._plan import BEDS, LOOK_AT_LEVEL
from skeletons._figure import Drawing, Figure, blob, box, disc, strand

GREEN, DEEP_GREEN = ['#A0E365', '#3FA552'], ['#6CC957', '#2C8238']
# Where each head stands, and how large it is; back to front.
STALKS = {
    'bud': [(0, 84, 0.9)],
    'flower': [(0, 112, 1)],
    'pair': [(-30, 84, 0.78), (20, 122, 0.95)],
    'cluster': [(0, 136, 0.98), (-42, 88, 0.74), (42, 92, 0.76), (0, 56, 0.62)],
}


def petal(x, y, degrees, length, width):
    cos, sin = math.cos(math.radians(degrees)), math.sin(math.radians(degrees))
    outline = [(0, 0), (0.45, 0.46), (0.8, 0.38), (1, 0), (0.8, -0.38), (0.45, -0.46)]
    return blob([(x + along * length * cos - across * width * sin, y + along * length * sin + across * width * cos) for along, across in outline])


def petals(drawing, x, y, count, length, width, colours, turn=0):
    for k in range(count):
        shape = petal(x, y, turn + 360 * k / count, length, width)
        drawing.shadow(shape, -1, 2, 2, 0.18).clay(shape, colours, dim=0.18)
    return drawing


def tulip(x, y, size):
    drawing = Drawing().clay(petal(x, y - 32 * size, 90, 78 * size, 50 * size), ['#F860A8', '#C92582'])
    for lean in (18, -18):
        shape = petal(x + lean * 0.3 * size, y - 34 * size, 90 - lean, 74 * size, 50 * size)
        drawing.shadow(shape, -1, 1, 3, 0.3).clay(shape, ['#FF9CCB', '#EE3F94'], dim=0.25)
    return drawing


def sunflower(x, y, size):
    drawing = petals(Drawing(), x, y, 11, 52 * size, 24 * size, ['#FFC22E', '#F28F14'], 16)
    petals(drawing, x, y, 11, 48 * size, 23 * size, ['#FFE766', '#FFB626'])
    drawing.shadow(disc(x, y, 24 * size)).clay(disc(x, y, 23 * size), ['#A8642F', '#64331C'])
    for k in range(1, 22):
        reach = 3.9 * math.sqrt(k) * size
        drawing.fill(disc(x + reach * math.cos(k * 2.4), y + reach * math.sin(k * 2.4), 1.7 * size), '#E9A552', 0.8)
    return drawing


def rose(x, y, size):
    drawing = Drawing()
    for count, reach, radius, colours in ((6, 25, 21, ['#F8514E', '#C61F3A']), (5, 15, 16, ['#FF6E62', '#DC2F42']), (3, 6, 11, ['#FF8F7E', '#E8404A'])):
        for k in range(count):
            turn = math.tau * k / count + reach
            shape = disc(x + reach * size * math.cos(turn), y + reach * size * math.sin(turn), radius * size)
            drawing.shadow(shape, -1, 2, 3, 0.4).clay(shape, colours, dim=0.2)
    return drawing.fill(strand([(x + k * 0.7 * size * math.cos(k), y + k * 0.7 * size * math.sin(k)) for k in range(1, 10)], 2.4 * size), '#A3162F', 0.8)


def daisy(x, y, size):
    drawing = petals(Drawing(), x, y, 8, 48 * size, 29 * size, ['#FFFFFF', '#E3DAFA'], 12)
    return drawing.shadow(disc(x, y, 16 * size)).clay(disc(x, y, 16 * size), ['#FFE27A', '#F59A20'])


def bud(x, y, size, colours):
    drawing = Drawing().clay(petal(x, y - 22 * size, 90, 60 * size, 44 * size), colours, dim=0.25)
    for lean in (30, -30):
        drawing.clay(petal(x, y - 25 * size, 90 + lean, 40 * size, 22 * size), GREEN)
    return drawing


KINDS = {'tulip': (tulip, ['#FF9CCB', '#EE3F94']), 'sunflower': (sunflower, ['#FFE766', '#FFB626']),
         'rose': (rose, ['#FF7A6C', '#DC2F42']), 'daisy': (daisy, ['#FFFFFF', '#D5C8F7'])}


def leaf(sign, length):
    degrees = 90 - sign * 52
    tip = (sign * 2 + length * 0.75 * math.cos(math.radians(degrees)), 4 + length * 0.75 * math.sin(math.radians(degrees)))
    return Drawing().clay(petal(sign * 2, 4, degrees, length, length * 0.48), GREEN, dark='#12463A').fill(strand([(sign * 2, 4), tip], 2.5, 0.3), '#2C8238', 0.5)


def plant(kind, look):
    name, (head, bud_colours) = f'{kind}_{look}', KINDS[kind]
    figure = Figure(name, f'Garden/Flower/FlowerAnim/{name}/{name}_SkeletonData')
    figure.bone('ground', 0, 0)
    figure.bone('root', 0, 0, 'ground')
    figure.slot('shadow', 'ground', shadow=Drawing().fill(disc(-8, 0, 38, 10), '#2E1710', 0.35))
    for k, (x, y, size) in enumerate(STALKS[look]):
        figure.bone(f'stalk{k}', x * 0.15, 0, 'root')
        figure.bone(f'head{k}', x, y - 18 * size, f'stalk{k}')
        stalk = Drawing().clay(strand([(x * 0.15, 2), (x * 0.45, y * 0.5), (x, y - 10)], 10), DEEP_GREEN, dark='#12463A')
        figure.slot(f'stalk{k}', f'stalk{k}', **{f'stalk{k}': stalk})
    for side, sign in (('left', -1), ('right', 1)):
        figure.bone(side, 0, 4, 'root')
        figure.slot(side, side, **{side: leaf(sign, 54 if look == 'bud' else 70)})
    for k, stalk in enumerate(STALKS[look]):
        figure.slot(f'head{k}', f'head{k}', **{f'head{k}': bud(*stalk, bud_colours) if look == 'bud' else head(*stalk)})
    return figure


def moves(name, stalks):
    """Breathing, swaying, and the deep bow that ends in throwing up a coin. Neighbouring stalks lean apart."""
    def each(*tracks):
        return ''.join(f'  {track.format(k=k, a=4 * (-1) ** k, b=-3 * (-1) ** k)}\n' for k in range(stalks) for track in tracks)
    return (f'animation {name}_idle seconds=2.6\n  scale root 0:1,1 1.3:0.98,1.04 2.6:1,1\n  rotate left 0:0 1.3:-6 2.6:0\n  rotate right 0:0 1.3:6 2.6:0\n'
            + each('rotate head{k} 0:0 0.9:{a} 1.8:{b} 2.6:0')
            + f'animation {name}_loop seconds=3.2\n  rotate root 0:0 0.8:3 2.4:-3 3.2:0\n  rotate left 0:0 1.1:7 2.5:-4 3.2:0\n  rotate right 0:0 1.1:5 2.5:-7 3.2:0\n'
            + each('rotate stalk{k} 0:0 1:{a} 2.3:{b} 3.2:0', 'rotate head{k} 0:0 1.2:7 2.6:-6 3.2:0')
            + f'animation {name}_growUp seconds=2.2\n  scale root 0:1,1 0.4:0.96,1.06 1.15:1.14,0.76 1.45:0.9,1.24 1.7:1.05,0.94 1.95:0.99,1.02 2.2:1,1\n'
            + '  rotate left 0:0 1.15:22 1.45:-20 2.2:0\n  rotate right 0:0 1.15:-22 1.45:20 2.2:0\n'
            + each('rotate head{k} 0:0 0.5:6 0.65:-6 0.8:6 0.95:-6 1.15:0', 'scale head{k} 0:1,1 1.15:1.25,1.35 1.45:1,0.9 1.7:1,1'))


def portrait(figure, zoom):
    """At rest, on paper as wide as it is; its foot is at the middle of the lower edge."""
    picture = Image.new('RGBA', Drawing().image.size)
    for drawing in figure.pictures.values():
        picture.alpha_composite(drawing.image)
    picture = picture.crop((220, 480, 620, 920))
    return picture.resize((round(200 * zoom), round(220 * zoom)), Image.LANCZOS)


def plant_on(picture, figure, x, foot, zoom):
    flower = portrait(figure, zoom)
    paint.stamp(picture, flower, x - flower.width / 2, foot - flower.height)


def lawn(plants):
    """Sky, two hills and a row of flowers, behind the bee and the can in their dialogs."""
    width, height = 1000, 560
    picture = paint.gradient(width, height, ['#7FCDF4', '#DDF5F6']).convert('RGBA')
    paint.glow(picture, 900, 40, 150, 70, '#FFF8D8', 0.8)
    for x, y, size in ((130, 70, 170), (800, 100, 130)):
        paint.stamp(picture, icons.icon('2601', size), x - size / 2, y - size / 3)
    paint.fill(picture, ellipse(820, 600, 520, 250), ['#B6E88E', '#7CC96A'])
    paint.fill(picture, ellipse(250, 680, 820, 270), ['#9ADE68', '#3FA552'])
    for k, figure in enumerate(plants):
        plant_on(picture, figure, 80 + 140 * k, 540 + 14 * (k % 2), 0.95)
    frame = Image.new('RGBA', picture.size)
    paint.fill(frame, rounded(0, 0, width, height, 56, margin=0), picture)
    return frame


def window_box(plants):
    """A box full of flowers and a coin."""
    picture = Image.new('RGBA', Drawing().image.size)
    for figure, x in plants:
        plant_on(picture, figure, picture.width / 2 + x * 2, 790, 2)
    crate = box(0, 38, 340, 76, 20)
    front = Drawing().clay(crate, ['#F3BD80', '#B9713F']).fill(common(crate, box(0, 30, 400, 3, 0)), '#8F552F', 0.5).clay(box(0, 70, 364, 26, 13), ['#FFD9A0', '#E0A266'])
    picture.alpha_composite(front.icon(icons.icon('coin', 170), 130, 40).image)
    picture = icons.trimmed(picture)
    return picture.resize((520, 520 * picture.height // picture.width), Image.LANCZOS)


def build(out):
    plants = {(kind, look): plant(kind, look) for kind in BEDS for look in dict.fromkeys(LOOK_AT_LEVEL)}
    for (kind, look), figure in plants.items():
        figure.save(out, moves(figure.name, len(STALKS[look])))
    out.sprite('Decorate/garden/garden', window_box([(plants['tulip', 'pair'], -110), (plants['daisy', 'pair'], 105), (plants['sunflower', 'cluster'], 0)]))
    out.sprite('Garden/lawn', lawn([plants[each] for each in (('tulip', 'cluster'), ('daisy', 'pair'), ('rose', 'flower'), ('tulip', 'bud'),
                                                              ('sunflower', 'flower'), ('rose', 'pair'), ('daisy', 'cluster'))]))
