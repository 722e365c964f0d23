"""What all widgets are made of: felt with stitching, and clay blocks with a lip."""
from art import icons, paint
from art.paint import mix
from art.shapes import Mask, behind, dashes, minus, moved, rounded, rounded_path, shrunk, union

INK, SHADOW, LIP, STITCH = '#5A2E1A', '#4A1E10', '#C98350', '#E5B27C'
# face from top to bottom, lip
COLOURS = {
    'leaf': ('#A0E365', '#4DB749', '#2C8238'),
    'coral': ('#FF9A78', '#F4603F', '#B93A26'),
    'sky': ('#86DCF6', '#35A7E0', '#1D74AC'),
    'honey': ('#FFDB5E', '#FFAA2B', '#CF7412'),
    'grey': ('#E9DCCB', '#CDB79F', '#A58C72'),
}
REACH = 120  # how far shadows and decoration may lie outside a widget's face


class Widget:
    """The picture of a widget whose face measures width x height, with its upper left corner at 0, 0."""

    def __init__(self, width, height):
        self.width, self.height = width, height
        self.image = paint.Image.new('RGBA', (width + 2 * REACH, height + 2 * REACH))

    def fill(self, mask, colour, alpha=1.0):
        paint.fill(self.image, moved(mask, REACH, REACH), colour, alpha)

    def shadow(self, mask, dx, dy, blur, alpha, colour=SHADOW):
        paint.shadow(self.image, moved(mask, REACH, REACH), dx, dy, blur, colour, alpha)

    def clay(self, mask, colour, **shading):
        paint.clay(self.image, moved(mask, REACH, REACH), colour, **shading)

    def stamp(self, picture, x, y, shade=0.3, drop=8, blur=7):
        """A picture with its middle at x, y."""
        left, top = round(x - picture.width / 2), round(y - picture.height / 2)
        if shade:
            self.shadow(paint.silhouette(picture, left, top), -3, drop, blur, shade)
        paint.stamp(self.image, picture, left + REACH, top + REACH)

    def icon(self, code, x, y, size, turn=0, **shadow):
        self.stamp(icons.icon(code, size, turn), x, y, **shadow)

    # ---- the recurring parts
    def slab(self, mask, lip, colour):
        """The edge under a face that shows how thick it is."""
        self.fill(behind(union(mask, *(moved(mask, 0, down) for down in range(lip, 0, -6))), mask), colour)

    def rimmed(self, face, colours, width, rim, share):
        """A face with a bright rim that takes its place in the soft edge too: painted one over the other, the face's
        own colour would show around the rim."""
        paper = paint.gradient(*face.size, colours)
        edge = minus(Mask(paint.Image.new('L', face.size, 255), face.x, face.y), shrunk(face, width))
        paint.fill(paper, edge._replace(x=0, y=0), rim, share)
        self.fill(face, paper)

    def block(self, x, y, width, height, radius, colour, lip=14, gloss=True, shade=0.34):
        """The clay block of every button, tab and token."""
        top, bottom, edge = COLOURS[colour]
        face = rounded(x, y, width, height, radius)
        self.shadow(moved(face, 0, lip), -4, 12, 12, shade)
        self.slab(face, lip, edge)
        self.rimmed(face, [top, bottom], 5, mix(top, '#ffffff', 0.55), 0.75)
        if gloss:
            shine = rounded(x + 14, y + 12, width - 28, height * 0.4, max(8, min(radius - 12, height * 0.2)))
            self.fill(faded(shine, 1, 0.25), '#ffffff', 0.34)
        return face

    def sunken(self, mask, colours, shade=0.35, depth=8, tone='#A8602F'):
        """A hollow: dark under its upper edge, a bright line below it."""
        self.fill(moved(mask, 0, 5), '#ffffff', 0.9)
        self.fill(mask, colours)
        self.fill(minus(mask, moved(mask, -3, depth)), tone, shade)

    def stitches(self, inset, radius, colour=STITCH, thick=6, dash=26, gap=18, shine=0.8, alpha=1.0, box=None):
        x, y, width, height = box or (0, 0, self.width, self.height)
        path = rounded_path(x + inset, y + inset, width - 2 * inset, height - 2 * inset, radius)
        seam = dashes(path, thick, dash - thick, gap + thick)
        self.fill(moved(seam, 0, 3), '#ffffff', shine * alpha)
        self.fill(seam, colour, alpha)

    def save(self, out, name, border=None, folder='UI'):
        """`border` (left, bottom, right, top, or one number) is what stays of the face when it is stretched."""
        box = self.image.getchannel('A').point(lambda a: 255 if a > 1 else 0).getbbox()
        left, top = min(box[0], REACH), min(box[1], REACH)
        right, bottom = max(box[2], REACH + self.width), max(box[3], REACH + self.height)
        margin = REACH - left, bottom - REACH - self.height, right - REACH - self.width, REACH - top
        if border is not None:
            border = [border] * 4 if isinstance(border, int) else border
            border = [round(inner + outer) for inner, outer in zip(border, margin)]
        out.sprite(f'{folder}/{name}', self.image.crop((left, top, right, bottom)), border=border, margin=margin if any(margin) else None)


def faded(mask, above, below):
    """The mask growing fainter from top to bottom."""
    height = mask.image.height
    rows = paint.np.linspace(above, below, height)[:, None]
    return Mask(paint.Image.fromarray((paint.np.asarray(mask.image) * rows).astype('uint8')), mask.x, mask.y)
