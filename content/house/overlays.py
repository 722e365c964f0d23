"""What lies over the rooms: a closed one's padlock and the bubble that fills with stars, and the guides' spotlight."""
import math

from art import paint
from art.shapes import ellipse, line, minus, polygon, rounded, star, union
from house._map import GOLD, Sheet

PADLOCK = '''bone root parent=- x=0 y=0
bone glow parent=root x=0 y=0
bone body parent=root x=0 y=-30
bone shackle parent=body x=-52 y=70
slot glow bone=glow picture=glow
slot shackle bone=shackle picture=shackle x=52 y=44
slot body bone=body picture=body
animation lock seconds=1.6
  rotate body 0:0 0.1:-9 0.25:9 0.4:-7 0.55:5 0.7:0 1.6:0
  scale glow 0:1,1 0.8:1.25,1.25 1.6:1,1
animation unlock seconds=0.9
  move shackle 0:0,0 0.15:0,-8 0.3:0,34 0.9:0,34
  rotate shackle 0:0 0.3:0 0.45:32 0.9:32
  scale root 0:1,1 0.15:0.9,0.9 0.45:1.15,1.15 0.9:1.4,1.4
  colour body 0:#ffffffff 0.55:#ffffffff 0.9:#ffffff00
  colour shackle 0:#ffffffff 0.55:#ffffffff 0.9:#ffffff00
  colour glow 0:#ffffffff 0.55:#ffffffff 0.9:#ffffff00
'''


def padlock():
    body, shackle, light = Sheet(220, 190), Sheet(160, 160), Sheet(250, 250)
    body.solid(rounded(20, 14, 184, 152, 44), GOLD, 12, 8)
    body.clay(union(star(112, 78, 34), rounded(103, 84, 18, 48, 8)), ['#8A4A18', '#B96A20'], lit=0.1)
    bow = [(80 - 52 * math.cos(k * math.pi / 16), 68 - 52 * math.sin(k * math.pi / 16)) for k in range(17)]
    shackle.clay(line([(28, 144), *bow, (132, 124)], 28), ['#FFFFFF', '#A8B4D0'], depth=6, blur=5)
    paint.glow(light.image, 125, 125, 66, 22, '#FFF3B0', 0.8)
    return {'body': (body, 1), 'shackle': (shackle, 1), 'glow': (light, 0.5)}


def bubble():
    sheet = Sheet(340, 340)
    sheet.solid(minus(ellipse(170, 166, 156), ellipse(170, 166, 138)), ['#FFFFFF', '#F2D8B0'], 4, 5)
    shine = [(170 + 112 * math.cos(math.radians(turn)), 166 - 112 * math.sin(math.radians(turn))) for turn in range(20, 64, 4)]
    sheet.fill(line(shine, 14), '#FFFFFF', 0.6)
    return sheet.image


def wave():
    """It goes on without a seam beside a second one."""
    sheet = Sheet(320, 40)
    crest = [(x, 11 + 9 * math.sin(x * math.pi / 80)) for x in range(-8, 332, 4)]
    sheet.fill(polygon(crest + [(328, 44), (-8, 44)]), '#FFC84A')
    sheet.fill(line(crest, 5), '#FFF0B0')
    return sheet.image


def spotlight():
    """The rim of a guide's bright window."""
    sheet = Sheet(200, 200)
    sheet.fill(minus(rounded(4, 4, 192, 192, 64), rounded(26, 26, 148, 148, 42)), '#FFFFFF')
    sheet.fill(minus(rounded(9, 9, 182, 182, 59), rounded(21, 21, 158, 158, 47)), '#FFB52E')
    return sheet.image


def build(out):
    out.write('builtin/Decorate/padlock.skeleton', PADLOCK)
    for name, (sheet, scale) in padlock().items():
        out.sprite(f'Decorate/padlock/{name}', sheet.image, scale=scale)
    out.sprite('Decorate/bubble', bubble())
    out.sprite('Decorate/wave', wave())
    out.sprite('Decorate/spotlight', spotlight(), border=(76,) * 4, margin=(20,) * 4)
