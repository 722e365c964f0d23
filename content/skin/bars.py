"""What runs along the edges of the screen, and the strips that show a number or a progress."""
from art import paint
from art.paint import mix
from art.shapes import common, ellipse, minus, moved, rim, rounded, union
from skin._felt import REACH, Widget

SCREEN = 1440  # strips begin again after this width, so they can be laid side by side on wider screens
SCALLOP = 120
CORAL, CREAM = ('#F4603F', '#FFF4DF'), ('#FFF6E4', '#FFE3BA')


def build(out):
    home_scallops().save_strip(out, 'scallop_home')
    cream_scallops(down=True).save_strip(out, 'scallop_cream_top')
    cream_scallops(down=False).save_strip(out, 'scallop_cream_bottom')
    top_bars(out)
    tab_bar(out)
    pills(out)
    progress(out)


class Strip(Widget):
    """A widget as wide as the screen that goes on beyond it: drawn one scallop wider on both sides, then cut."""

    def __init__(self, height):
        super().__init__(SCREEN, height)

    @staticmethod
    def places():
        return [(k, k * SCALLOP) for k in range(-1, SCREEN // SCALLOP + 1)]

    def cut(self):
        self.image.paste((0, 0, 0, 0), (0, 0, REACH, self.image.height))
        self.image.paste((0, 0, 0, 0), (REACH + SCREEN, 0, self.image.width, self.image.height))

    def save_strip(self, out, name, border=None):
        self.cut()
        self.save(out, name, border)


def home_scallops(strip=None, top=0, height=88):
    """The awning's edge, coral and cream by turns."""
    strip = strip or Strip(height)
    drop = SCALLOP * 0.5
    shapes = []
    for k, x in strip.places():
        cap = common(ellipse(x + 60, top + height - drop, 60, drop), rounded(x, top + height - drop - 1, SCALLOP, drop + 4, 0, margin=0))
        shapes.append((union(rounded(x, top, SCALLOP, height - drop, 0, margin=0), cap), CORAL[k % 2]))
    whole = union(*(shape for shape, _ in shapes))
    strip.shadow(whole, -4, 16, 12, 0.32)
    for shape, colour in shapes:
        coral = colour == CORAL[0]
        strip.fill(shape, [mix(colour, '#ffffff', 0.1 if coral else 0.3), mix(colour, '#9a2430', 0.10 if coral else 0.08)])
    strip.fill(minus(whole, moved(whole, 0, -7)), '#ffffff', 0.45)
    strip.fill(faded_shade(top), '#7A1F20', 0.30)
    return strip


def faded_shade(top, height=40):
    """The shadow that the bar above throws on the awning."""
    rows = paint.np.repeat(paint.np.linspace(0.9, 0, height)[:, None] * 255, SCREEN + 2 * SCALLOP, 1)
    return paint.silhouette(paint.Image.merge('LA', [paint.Image.fromarray(rows.astype('uint8'))] * 2), -SCALLOP, top)


def cream_scallops(down, strip=None, edge=None):
    """Calm cream scallops around a game picture; `edge` is where their straight side lies."""
    height = 58
    strip = strip or Strip(height)
    edge = (0 if down else height) if edge is None else edge
    middle = edge + height - 60 if down else edge - height + 60
    shapes = []
    for k, x in strip.places():
        foot = rounded(x - 1, min(edge, middle), SCALLOP + 2, abs(middle - edge) + 2, 0, margin=0)
        half = rounded(x - 2, edge if down else edge - height - 2, SCALLOP + 4, height + 2, 0, margin=0)
        shapes.append((common(union(ellipse(x + 60, middle, 61, 60), foot), half), CREAM[k % 2]))
    whole = union(*(shape for shape, _ in shapes))
    strip.shadow(whole, -3, 12 if down else -8, 11, 0.38)
    for shape, colour in shapes:
        strip.fill(shape, colour)
    beyond = rounded(-140, edge - 20 if down else edge, SCREEN + 280, 20, 0, margin=0)
    strip.fill(minus(rim(union(whole, beyond), 5), beyond), '#ffffff', 0.9)
    return strip


def top_bars(out):
    """Their scallops hang below the bar's own rectangle."""
    home = Strip(246)
    home_scallops(home, top=246)
    home.fill(rounded(-60, 0, SCREEN + 120, 247, 0, margin=0), ['#FF9A78', '#F7694A'])
    home.save_strip(out, 'topbar_home', border=(0, 20, 0, 4))
    level = Strip(214)
    cream_scallops(True, level, edge=194)
    level.fill(rounded(-60, 0, SCREEN + 120, 214, 0, margin=0), ['#FFFDF6', '#FFF3DC'])
    level.save_strip(out, 'topbar_level', border=(0, 20, 0, 4))
    bottom = Strip(440)
    cream_scallops(False, bottom, edge=18)
    bottom.fill(rounded(-60, 2, SCREEN + 120, 438, 0, margin=0), ['#FFF3DC', '#FFE3BA'])
    bottom.save_strip(out, 'bottombar_level', border=(0, 4, 0, 40))


def tab_bar(out):
    bar = Strip(268)
    face = rounded(-20, 0, SCREEN + 40, 400, 56)
    bar.shadow(face, 0, -10, 18, 0.28)
    bar.fill(face, ['#FFFDF6', '#FFEBCB', '#FFE0B4'])
    bar.fill(rounded(0, 12, SCREEN, 5, 2), '#ffffff', 0.9)
    bar.image.paste((0, 0, 0, 0), (0, REACH + 268, bar.image.width, bar.image.height))
    bar.cut()
    for name in ('xb_bar_ipad', 'home_bottom_bar'):  # of phones, of tablets: one that stretches serves both
        bar.save(out, name, border=(80, 4, 80, 90), folder='Texture')
    chosen = Widget(232, 200)
    chosen.block(0, 0, 232, 200, 64, 'coral', lip=14)
    chosen.save(out, 'tab_chosen', border=(80, 64, 80, 104))


def pills(out):
    pill = Widget(280, 96)
    face = rounded(0, 0, 280, 96, 48)
    pill.shadow(face, -3, 10, 8, 0.30)
    pill.fill(face, ['#FFF1D8', '#FFFBF2'])
    pill.fill(minus(face, moved(face, -2, 7)), '#A8602F', 0.35)
    pill.fill(rim(face, 4), '#ffffff', 0.8)
    pill.save(out, 'pill', border=(48, 46, 48, 46))
    white = Widget(280, 96)
    white.shadow(face, -3, 9, 8, 0.40)
    white.fill(face, ['#ffffff', '#FFEBCB'])
    white.save(out, 'pill_white', border=(48, 46, 48, 46))
    dark = Widget(280, 96)
    dark.fill(face, '#34163C', 0.62)
    dark.fill(minus(face, moved(face, -2, 6)), '#1a0a24', 0.35)
    dark.save(out, 'pill_dark', border=(48, 46, 48, 46))
    for name, colours in (('tip', ['#5B3062', '#43204A']), ('tip_garden', ['#3E9C42', '#2C8238'])):
        tip, shape = Widget(280, 140), rounded(0, 0, 280, 140, 56)
        tip.shadow(shape, -4, 14, 14, 0.4)
        tip.fill(shape, colours)
        tip.fill(rim(shape, 5), '#ffffff', 0.85)
        tip.save(out, name, border=60)
    reward = Widget(456, 132)
    reward.sunken(rounded(0, 0, 456, 132, 66), ['#FBDDB0', '#FFEBCB'], shade=0.4, depth=7)
    reward.save(out, 'pill_sunken', border=(66, 64, 66, 64))


def progress(out):
    well = Widget(640, 60)
    well.sunken(rounded(0, 0, 640, 60, 30), ['#D9B27E', '#EFD0A2'], shade=0.5, tone='#9A6236')
    well.save(out, 'progress_well', border=(30, 28, 30, 28))
    fill = Widget(200, 46)
    fill.fill(rounded(0, 0, 200, 46, 23), ['#FFE06A', '#FFA62B'])
    fill.fill(rounded(19, 8, 162, 9, 5), '#ffffff', 0.6)
    fill.save(out, 'progress_fill', border=(32, 20, 32, 22))
    track = Widget(400, 36)
    track.sunken(rounded(0, 0, 400, 36, 18), ['#D9B27E', '#EFD0A2'], shade=0.5, depth=6, tone='#9A6236')
    track.save(out, 'slider', border=(18, 16, 18, 16))
