"""Makes jigsaws of finished pictures.

    save_jigsaws(out, picture, [Jigsaw('g2-00-023', '生日野餐', (430, 880, 1160))])     # levels of the list
    pack_jigsaw(out, 'g4-01-03', photograph)                                          # a story's: it lists it itself

The game cuts the pieces. A level is a square picture, and the pale copy of it that the empty board shows.
"""
from typing import NamedTuple

import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageOps

import cards
from output import jpeg

CELLS = 9
SIDE = CELLS * 152          # pixels, as large as a phone shows it
BOARD_SIDE = CELLS * 114
BOARD_DARK, BOARD_LIGHT, BOARD_LINE = '#CFB08A', '#FCEBCB', (201, 154, 98, 120)
LEAST_DETAIL = 7            # of a cell, in shades of grey: less is blank sky or bare wall


class Jigsaw(NamedTuple):
    name: str
    title: str
    part: tuple     # left, top and side of its square in the picture


def save_jigsaws(out, picture, levels):
    for level in levels:
        left, top, side = level.part
        square = picture.crop((left, top, left + side, top + side))
        pack_jigsaw(out, level.name, square)
        cards.offer(out, 2, level.name, level.title, square)


def pack_jigsaw(out, name, picture):
    """Complains about a picture with cells that a player could not tell apart."""
    if picture.width != picture.height:
        raise ValueError(f'{name}: a jigsaw is square')
    picture = picture.convert('RGB').resize((SIDE, SIDE), Image.LANCZOS)
    blank = [f'row {row + 1} column {column + 1}' for row, column in np.argwhere(detail(picture) < LEAST_DETAIL)]
    if blank:
        raise ValueError(f'{name}: from the top left, nothing can be seen in ' + ', '.join(blank))
    out.package(name, {f'{name}/{name}.jpg': jpeg(picture, 90, subsampling=0),
                       f'{name}/{name}b.jpg': jpeg(empty_board(picture), 85)})


def detail(picture):
    """How much each cell has to show, rows from the top. In grey, as pieces begin; an even gradient counts for nothing."""
    fine = 24
    grey = np.asarray(picture.convert('L').resize((CELLS * fine, CELLS * fine), Image.BOX), np.float32)
    cells = grey.reshape(CELLS, fine, CELLS, fine).transpose(0, 2, 1, 3).reshape(CELLS * CELLS, -1)
    rows, columns = np.mgrid[0:fine, 0:fine].reshape(2, -1)
    slope = np.stack([np.ones(fine * fine), rows, columns], 1)
    return (cells - cells @ np.linalg.pinv(slope).T @ slope.T).std(1).reshape(CELLS, CELLS)


def empty_board(picture):
    grey = picture.convert('L').resize((BOARD_SIDE, BOARD_SIDE), Image.LANCZOS).filter(ImageFilter.GaussianBlur(1.2))
    board = ImageOps.colorize(ImageOps.autocontrast(grey, 1), BOARD_DARK, BOARD_LIGHT)
    draw = ImageDraw.Draw(board, 'RGBA')
    for at in range(0, BOARD_SIDE + 1, BOARD_SIDE // CELLS):
        draw.rectangle((at - 1, 0, at, BOARD_SIDE), fill=BOARD_LINE)
        draw.rectangle((0, at - 1, BOARD_SIDE, at), fill=BOARD_LINE)
    return board
