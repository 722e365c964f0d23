"""Overnight: the kitchen at bedtime and at breakfast. Seven small things have become chestnuts; other chestnuts were there all along."""
from art.editable import EditablePlace
from art.grounds import clouds, hill, trees
from art.paint import gingham, glow, grade
from art.place import Place
from art.props import board, bowl, plate, steam
from art.rooms import (chequered_floor, cupboard_door, curtains, garland, hang_up, niche, paper, rail, sill, table, wall_shelf, wall_tiles,
                       wallpaper, window)
from art.shapes import blurred, ellipse, polygon, rounded
from differences import Twins
from stories._cast import CREAM
from stories._picture_level import save_twins

WIDTH, HEIGHT, COUNTER, FLOOR = 1600, 1024, 560, 800
TEAL = ['#6cc9b4', '#38988f']
BOUGHT = 'egg', 'salt', 'strawberry', 'cupcake', 'lemon', 'tea', 'cheese'


def build(out):
    save_twins(out, compose(), Twins('g4-01-05', '一夜之间', (0, 0, WIDTH), other=' '.join(f'{thing}=chestnut' for thing in BOUGHT)))


def compose():
    kitchen = EditablePlace(shadow='#4a2030', seed=15, width=WIDTH, height=HEIGHT)
    wallpaper(kitchen, 370, ['#ffdfae', '#ffe9c6'], '#f8c98a')
    wall_tiles(kitchen, 360, COUNTER)
    chequered_floor(kitchen, FLOOR, rows=4)
    morning_window(kitchen)
    on_the_wall(kitchen)
    counter(kitchen)
    pantry(kitchen)
    kitchen.settle()
    breakfast(kitchen)
    on_the_floor(kitchen)
    kitchen.settle()
    kitchen.light = lambda image: grade(image, sun=(1330, 150), reach=0.26, dusk=0.2, dusk_colour='#3a1a5a')
    return kitchen


def row(kitchen, y, things, **options):
    for name, x, size in things:
        kitchen.put(name, x, y, size, 'shelf', **options)


def morning_window(kitchen):
    garden = Place(width=380, height=290)
    garden.backdrop(['#8fd0f4', '#ffe9c8', '#ffd0a0'])
    glow(garden.image, 270, 130, 50, 30, '#fffbe0', 0.9)
    clouds(garden, [(110, 100, 110)])
    trees(garden, hill(garden, 230, 10, 1.2, 0.014, ['#b4e28c', '#7cc45c']), 30, 360, 4, 90, 0.2)
    window(kitchen, garden, 1090, 70, CREAM)
    sill(kitchen, 1280, 376, 470)
    curtains(kitchen, 1050, 1510, 44, 370, width=100)
    row(kitchen, 380, [('pot_plant', 1180, 100), ('lemon', 1290, 74), ('tulip', 1390, 100)])


def on_the_wall(kitchen):
    wall_shelf(kitchen, 680, 170, 560)
    row(kitchen, 173, [('red_book', 450, 100), ('jar', 540, 96), ('tea', 650, 78), ('mantel_clock', 770, 110), ('chestnut', 880, 70)])
    rail(kitchen, 420, 800, 250)
    for name, x, size, turn in (('fried_egg', 480, 150, 135), ('gloves', 610, 96, 180), ('scissors', 730, 90, 0)):
        hang_up(kitchen, name, x, 255, size, turn, cord=12)
    paper(kitchen, 910, 290, 100, 110, 'rainbow', -5)
    garland(kitchen, 'garlic', 1556, 0, 4, 50, 66)


def counter(kitchen):
    kitchen.fill(rounded(330, COUNTER + 60, 1300, FLOOR - COUNTER - 54, 0), '#256d6c')
    for k in range(6):
        cupboard_door(kitchen, 366 + k * 208, COUNTER + 92, 200, 146, TEAL, ('right', 'left')[k % 2])
    kitchen.fill(polygon([(330, COUNTER - 10), (WIDTH + 10, COUNTER - 10), (WIDTH + 10, COUNTER + 60), (330, COUNTER + 60)]), ['#e9c294', '#ffe7c4'])
    lip = rounded(330, COUNTER + 54, 1300, 28, 10)
    kitchen.shadow(lip, 0, 12, 8, 0.45, '#0c2f3a')
    kitchen.clay(lip, ['#ffdca8', '#d3935a'], depth=4, blur=4)
    with kitchen.floor('#b9804e'):
        kitchen.draw(bowl, 490, COUNTER + 44, 210, [('banana', -40, -6, 110, 10), ('apple', 50, 20, 84, 0), ('grapes', -10, 26, 84, 0)])
        kitchen.draw(board, 1130, COUNTER + 26, 240, 40, depth=COUNTER)
        row(kitchen, COUNTER + 36, [('salt', 670, 84), ('stew', 830, 160), ('chestnut', 965, 72), ('bread', 1080, 110), ('cheese', 1200, 86),
                                    ('radio', 1350, 124), ('bamboo', 1500, 170)])
    kitchen.draw(steam, 830, COUNTER - 100, 120, depth=COUNTER + 40)


def pantry(kitchen):
    body = rounded(-30, 90, 380, FLOOR - 70, 18)
    kitchen.shadow(body, -4, 14, 16, 0.45)
    kitchen.clay(body, TEAL, depth=10, blur=10)
    niche(kitchen, 20, 120, 304, 500, ('#c98f66', '#e8b888'), shelves=(270, 440, 604))
    for left, knob in ((16, 'right'), (176, 'left')):
        cupboard_door(kitchen, left, 640, 152, 164, TEAL, knob)
    with kitchen.floor('#8f5a34'):
        row(kitchen, 273, [('honey', 80, 110), ('tin', 176, 90), ('chestnut', 270, 72)])
        row(kitchen, 443, [('rice', 76, 96), ('egg', 176, 72), ('milk', 270, 96)])
        row(kitchen, 607, [('potato', 72, 86), ('onion', 166, 86), ('broccoli', 266, 100)])


def breakfast(kitchen):
    kitchen.draw(table, 960, 960, 900, 190, 150, runner=gingham(400, 400, 8, '#ff8b6e'), depth=900)
    with kitchen.floor('#8f4f2a'):
        kitchen.draw(plate, 960, 900, 230, depth=901)
        kitchen.draw(bowl, 1180, 850, 170, [('chestnut', -40, 18, 70, 10), ('chestnut', 34, 18, 70, -10)], ('#ffe08a', '#f0a53a'), depth=901)
        for name, x, y, size in (('teapot', 690, 836, 130), ('pancakes', 960, 916, 160), ('juice', 820, 830, 96), ('strawberry', 610, 936, 72),
                                 ('croissant', 760, 940, 96), ('carrot', 1150, 944, 96), ('cupcake', 1310, 930, 84)):
            kitchen.put(name, x, y, size, 'shelf', depth=902 + y / 1000)


def on_the_floor(kitchen):
    """The customer has walked through the flour."""
    kitchen.fill(blurred(ellipse(300, 950, 170, 40), 12), '#ffffff', 0.75)
    for x, y in ((270, 966), (350, 940), (430, 900)):
        kitchen.put('paw_print', x, y, 48, 'air', turn=-50, haze=0.45, haze_colour='#c98f66', extra=True)
    for name, x, y, size in (('basket', 110, 980, 160), ('chestnut', 440, 1004, 68), ('bucket', 1520, 980, 130)):
        kitchen.put(name, x, y, size)
