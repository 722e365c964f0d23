"""What jigsaws and twin pictures are set in: their frame, a piece's shadow, the light on a cell."""
from art.shapes import blurred, minus, moved, rim, rounded, union
from skin._felt import LIP, Widget

CELL = 120  # of a piece in the tray


def build(out):
    frame(out, 'picture_frame', 22, 12, lip=12)
    frame(out, 'picture_frame_thin', 13, 26, lip=7)
    piece_shadow(out)
    cell_glow(out)


def frame(out, name, width, corner, lip):
    """Lies around the node's rectangle, and throws a little shade into it from above.

    Its sides throw none: where a picture is as wide as the screen, that would be a dark line along the edge.
    """
    side = 200
    widget = Widget(side, side)
    hole = rounded(0, 0, side, side, corner)
    outer = rounded(-width, -width, side + 2 * width, side + 2 * width, corner + width + 4)
    widget.fill(minus(blurred(moved(outer, -5, lip + 6), lip + 2), hole), '#0F4A48', 0.4)
    widget.fill(minus(union(outer, moved(outer, 0, lip)), hole), LIP)
    widget.fill(minus(hole, moved(hole, 0, 5)), '#8A4A2A', 0.3)
    widget.fill(minus(outer, hole), ['#FFFFFF', '#FFF4DE'])
    widget.save(out, name, border=corner + 12)


def piece_shadow(out):
    side = round(CELL * 1.46)
    widget = Widget(side, side)
    edge = (side - CELL) / 2
    widget.shadow(rounded(edge + 3, edge + 3, CELL - 6, CELL - 6, 12), -4, 10, 6.5, 0.5)
    out.sprite('UITexture/TextureUnitShadow', widget.image.crop([(widget.image.width + way * side) // 2 for way in (-1, -1, 1, 1)]))


def cell_glow(out):
    """White, to be tinted."""
    widget = Widget(152, 152)
    cell = rounded(2, 2, 148, 148, 16)
    widget.fill(cell, '#ffffff', 0.34)
    widget.fill(minus(cell, blurred(rounded(14, 14, 124, 124, 16), 9)), '#ffffff', 0.6)
    widget.fill(rim(cell, 6), '#ffffff')
    widget.save(out, 'cell_glow')
