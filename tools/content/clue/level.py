"""A clue level: a picture, items with their lists, and from them the package that the game gets."""
import json
from typing import NamedTuple

from art.place import Place
from art.shapes import ellipse
from levels import CARD
from output import CONTENT, compact, encoded, jpeg, zipped
from PIL import Image
from sound import effects, finish
from sound.band import Band
from story.layers import Layer, Sheet, at_least, chip, middle

from . import solution
from .steps import Step, catches, flat, hide, show

WIDTH, HEIGHT = 2048, 4320  # long phones show it all
SEEN = (0, 1120, WIDTH, 3480)  # what every screen shows, below the task and above the slots
LOWEST_FEET = {True: 3430, False: 3630}  # with slots, and without: those of friends show on every screen
STORED = (1920, 4050)
SMALLEST, SMALLEST_TARGET = 270, 400
LETTERS, LINE = 80, 13  # of a bubble: their size, and how many in a line
SWIPES = {'right': 'Slide_Right', 'left': 'Slide_Left', 'down': 'Slide_Down', 'up': 'Slide_Up'}


class Number(NamedTuple):
    before: str
    after: str
    start: float = 0


class Bar:
    pass


def canvas(shadow='#12463A', seed=1):
    return Place(shadow=shadow, seed=seed, width=WIDTH, height=HEIGHT)


def placed(x, y):
    """A place of the picture as the game counts it: from the middle, y up."""
    return x - WIDTH / 2, HEIGHT / 2 - y


class Item:
    def __init__(self, level, name, frame, layer=None, hidden=False, inside=None):
        if not name.replace('-', '').isalnum() or name in level.items:
            raise ValueError(f'"{name}" is taken, or is no name of letters, digits and "-"')
        self.level, self.name, self.frame, self.layer, self.hidden, self.inside = level, name, frame, layer, hidden, inside
        self.middle = middle(frame)
        self.fields, self.lists, self.looks = {}, {}, []  # of its ImgItem; lines for other components
        self.figure = self.effect = self.target = None
        self.turn, self.locked, self.detail = 0, False, 1
        level.items[name] = self

    @property
    def home(self):
        x, y = placed(*self.middle)
        around = placed(*self.inside.middle) if self.inside else (0, 0)
        return x - around[0], y - around[1]

    @property
    def handle(self):
        return self.fields.get('handleType')

    def takes(self, handle, steps):
        if self.handle:
            raise ValueError(f'{self.name} takes one kind of touch only')
        self.fields['handleType'], self.lists['actions'] = handle, flat(steps)
        if handle != 'Conditions_Run':
            self.frame = at_least(self.frame, SMALLEST)
        return self

    def on_tap(self, *steps):
        """Every tap runs the steps, unless they hold a find: then it takes no more."""
        is_find = any(step.kind in ('found', 'Conditions', 'ProgressValue') for step in flat(steps))
        return self.takes('OnClick', [catches(self, False), steps] if is_find else steps)

    def on_swipe(self, way, *steps, missed=()):
        """Once. `missed`: a tap, or the wrong way."""
        if missed:
            self.lists['endDragFailActions'] = flat(missed)
        return self.takes(SWIPES[way], steps)

    def drop_on(self, target, *steps, missed=(), lifted=()):
        """Once, on an item or at (x, y). The place for it is there only during the drag, so the target may take taps."""
        box = at_least(target.frame if isinstance(target, Item) else (*target, *target), SMALLEST_TARGET)
        self.target = Item(self.level, f'{self.name}-place', box, hidden=True).takes('Drop', [])
        self.fields['dropTargets'] = [self.target]
        self.lists.update(beginDragActions=flat([show(self.target), lifted]), endDragFailActions=flat([hide(self.target), missed]))
        return self.takes('Drag', [hide(self.target), steps])


class Clue:
    def __init__(self, name, task, place, card, light=None, progress=None, slots=True, hint=None, zooms=False):
        """`card`: left, top and width of the list's picture. `hint(place)` draws the solution over the opening picture;
        without it the finds' clues are the hint."""
        self.name, self.task, self.place, self.card, self.light = name, task, place, card, light
        self.progress, self.slots, self.hint, self.zooms = progress, slots, hint, zooms
        self.items, self.moves = {}, []
        self.icons, self.clues, self.sounds, self.bubbles, self.finds = {}, [], set(), [], 0
        self.said = {}  # a bubble for each `say`

    # ---- drawing
    def layer(self, prop, *arguments, **options):
        sheet = Sheet(self.place.shadow_colour, (WIDTH, HEIGHT))
        prop(sheet, *arguments, **options)
        return sheet.layer()

    def icon(self, name, x, y, size, how='shelf', **options):
        return self.layer(lambda sheet: sheet.put(name, x, y, size, how, extra=True, **options))

    # ---- items; a later one lies in front
    def item(self, name, layer, hidden=False, locked=False, inside=None):
        item = Item(self, name, layer.box, layer, hidden, inside)
        item.locked = locked
        return item

    def spot(self, name, x, y, width, height, hidden=False):
        """Unseen, for touches on what is drawn in the place."""
        return Item(self, name, (x - width // 2, y - height // 2, x + width // 2, y + height // 2), hidden=hidden)

    def friend(self, who, x, y, mood='idle', skin=None, size=2):
        """With their feet at x, y."""
        self.place.at(y, lambda: self.place.shadow(ellipse(x - 14, y - 6, 95 * size, 17 * size), 0, 0, 12, 0.4))
        friend = self.spot(who, x, y - round(165 * size), round(190 * size), round(330 * size))
        friend.figure = f'{who}-figure'
        friend.looks = [f'{friend.figure} pos=0,{-165 * size:g} size=330,330 scale={size:g}',
                        f'  + Skeleton data=Skeletons/{who} animation={mood} touchable=no' + (f' skin={skin}' if skin else '')]
        return friend

    def wheel(self, name, layer, speed=0, **options):
        """Turns about its middle, so many degrees a second counter-clockwise."""
        item = self.item(name, layer, **options)
        item.effect, item.looks = 'TextureRotation', [f'+ TextureRotation Target=. Speed={speed:g}']
        return item

    def band(self, name, layer, speed=0, turn=0, detail=1, **options):
        """Scrolls to the left and comes round: at speed 500 once a second. Turned by 90 it falls. What is far off needs less detail."""
        item = self.item(name, layer, **options)
        item.detail = detail
        item.effect, item.turn, item.looks = 'TextureMove', turn, [f'+ TextureMaterialMove Target=. Speed={speed:g}']
        return item

    def rays(self, name, x, y, size):
        """Behind what ends the level: `beckon` shows them."""
        rays = self.spot(name, x, y, size, size, hidden=True)
        rays.looks = ['+ Image sprite=UI/glow touchable=no', '+ TextureRotation Target=. Speed=24']
        for beams in ('beams', 'same-beams'):  # stronger than one
            rays.looks += [f'{beams} anchor=stretch', '  + Image sprite=UI/rays colour=#FFB428 touchable=no']
        return rays

    def counter(self, name, upto, *steps):
        item = Item(self, name, (0, 0, 2, 2)).takes('Conditions_Run', steps)
        item.fields['conditionsCompleteValue'] = upto
        return item

    def solution(self, *moves):
        self.moves = moves

    # ---- the scene
    def _plain(self, step, owner):
        """As steps that the game knows."""
        if step.kind == 'found':
            return self._find(owner, **step.fields)
        if step.kind == 'Hide' and isinstance(step.fields['Target'], Step):
            return [step._replace(fields={'Target': self.said[id(step.fields['Target'].fields)]['Target']})]
        if step.kind == 'ShowDialogBox':
            own = self.said[id(step.fields)]
            covered = [other['Target'] for other in self.said.values() if other is not own and overlap(own, other)]
            return [*(each._replace(delay=step.delay) for each in hide(*covered)), step._replace(fields=own)]
        if step.kind == 'PlayAudio':
            self.sounds.add(step.fields['AudioRes'])
        return [step]

    def _find(self, owner, icon, name, clue, start):
        self.finds += 1
        steps = []
        if self.slots:
            self.icons[f'find{self.finds}'] = chip(icon)
            steps.append(Step('FlyIcon', {'FlyIconName': f'find{self.finds}', 'IconUIName': name, 'Target': start or owner}))
        if not self.hint:
            if not clue:
                raise ValueError(f'the find of {owner.name} has no clue')
            self.clues.append({'titpId': self.finds, 'titpDes': clue})
            steps.append(Step('Titp', {'TitpId': self.finds}))
        return steps + [Step('FindOne', {})]

    def _bubble(self, who, DesTxt, Time):
        x, y = (who.middle[0], who.frame[1] + 30) if isinstance(who, Item) else who
        rows = -(-len(DesTxt) // LINE)
        if rows > 2:
            raise ValueError(f'"{DesTxt}" is too long for a bubble')
        length = -(-len(DesTxt) // rows)
        words = '\n'.join(DesTxt[at:at + length] for at in range(0, len(DesTxt), length))
        width, height = length * LETTERS + 130, rows * 104 + 76
        left = min(max(x - width / 2, 40), WIDTH - 40 - width)
        tail = min(max(x - left, 90), width - 90) - width / 2
        name = f'bubble{len(self.bubbles) + 1}'
        self.bubbles.append([f'{name} active=no', '  + Image sprite=UI/speech touchable=no',
                             f'  tail anchor=bottom pos={tail:g},-28 size=104,82', '    + Image sprite=UI/speech_tail touchable=no',
                             '  txt anchor=stretch', f'    + Text font=body size={LETTERS} colour=#5A2E1A touchable=no'])
        self.sounds.add('pop_open')
        return {'Target': name, 'Pos': placed(left + width / 2, max(y - 70 - height / 2, SEEN[1] + height / 2)),
                'Size': (width, height), 'DesTxt': words, 'Time': Time, 'AudioRes': 'pop_open'}

    def _list(self, steps, owner):
        plain = sorted((each for step in steps for each in self._plain(step, owner)), key=lambda step: step.kind == 'FindOne')
        return [[step.kind, *(word for pair in {**step.fields, **({'Delay': step.delay} if step.delay else {})}.items() for word in pair)]
                for step in plain]

    def _lines(self, item):
        left, top, right, bottom = item.frame
        lines = [f'{item.name} pos={written(item.home, False)} size={right - left},{bottom - top}' + (f' turn={item.turn}' if item.turn else '')]
        touchable = 'yes' if item.handle not in (None, 'Conditions_Run') and not item.locked else 'no'
        if item.effect == 'TextureMove':
            lines.append(f'  + RawImage texture=pic/{item.name} touchable=no')
        elif item.layer or item.handle:
            lines.append(f'  + Image sprite={f"pic/{item.name}" if item.layer else "UI/nothing"} touchable={touchable}')
        fields = {**item.fields, 'initActive': not item.hidden, **{name: self._list(steps, item) for name, steps in item.lists.items()}}
        lines.append(f'  + ImgItem info={written(item.home, False)} ' + ' '.join(f'{name}={written(value)}' for name, value in fields.items()))
        return lines + [f'  {line}' for line in item.looks + self._below(item)]

    def _below(self, parent):
        items = sorted((item for item in self.items.values() if item.inside is parent), key=lambda item: item.handle == 'Drop')
        return [line for item in items for line in self._lines(item)]

    def _scene(self):
        steps = [step for item in self.items.values() for steps in item.lists.values() for step in steps]
        self.said = {id(step.fields): self._bubble(**step.fields) for step in steps if step.kind == 'ShowDialogBox'}
        body = ['+ RawImage texture=pic/background touchable=no', *self._below(None)]
        return '\n'.join([f'Picture size={WIDTH},{HEIGHT}', *(f'  {line}' for line in body + sum(self.bubbles, []))]) + '\n'

    # ---- the files
    def _check(self):
        for item in self.items.values():
            x, y = item.middle
            if item.handle not in (None, 'Conditions_Run') and not self.zooms and not (0 < x < WIDTH and SEEN[1] < y < SEEN[3]):
                raise ValueError(f'{item.name} takes touches where not every screen shows it')
            if item.figure and item.frame[3] > LOWEST_FEET[self.slots]:
                raise ValueError(f'the feet of {item.name} are not on every screen')
        if not self.moves or not self.finds:
            raise ValueError(f'{self.name} has no finds, or no solution')
        kinds = {item: {step.kind for step in item.lists.get('actions', [])} for item in self.items.values()}
        last = [item for item, steps in kinds.items() if 'found' in steps and 'Conditions' not in steps]
        if len(last) != 1 or not (last[0].hidden or last[0].locked) or 'ShowDialogBox' in kinds[last[0]]:
            raise ValueError(f'{self.name}: one find ends the level, without words. All others count towards the counter that opens it')

    def _configuration(self):
        number = self.progress if isinstance(self.progress, Number) else Number('', '')
        return {'levelName': self.name, 'levelTitle2': self.task, 'successType': int(not self.slots), 'findNum': self.finds,
                'backgroundWidth': WIDTH, 'backgroundHeigth': HEIGHT, 'scaleInit': 0, 'isCloseHander': not self.zooms,
                'isProgressBar': self.progress is not None, 'levelProgressType': int(isinstance(self.progress, Number)),
                'initValue': number.start, 'leftDes': number.before, 'rightDes': number.after,
                'levelTitpType': int(not self.hint), 'titp_all_pictureName': 'solution', 'levelProgressTitps': self.clues}

    def _pictures(self):
        """File name -> bytes; and the picture as the level opens, without the friends."""
        self.place.settle()
        background = Layer(self.place.image, 0, 0).in_light(self.light).image.convert('RGB')
        files, opening = {'pic/background.jpg': jpeg(background.resize(STORED, Image.LANCZOS), 88)}, background.convert('RGBA')
        for item in (item for item in self.items.values() if item.layer):
            lit = item.layer.in_light(self.light)
            picture = lit.image if lit.box == item.frame else lit.framed(item.frame)
            stored = [round(side * item.detail) for side in picture.size]
            files[f'pic/{item.name}.png'] = compact(picture.resize(stored, Image.LANCZOS))
            if not item.hidden and not item.turn and not (item.inside and item.inside.hidden):
                opening.alpha_composite(lit.framed((0, 0, WIDTH, HEIGHT)))
        return files, opening.convert('RGB')

    def _solved(self, opening):
        sheet = Sheet(self.place.shadow_colour, (WIDTH, HEIGHT))
        self.hint(sheet)
        sheet.settle()
        return Image.alpha_composite(opening.convert('RGBA'), sheet.image).crop(SEEN).resize((960, 1106), Image.LANCZOS).convert('RGB')

    def save(self, out):
        scene = self._scene()
        self._check()
        files, opening = self._pictures()
        files.update({f'{self.name}.scene': scene, f'{self.name}_config.json': json.dumps(self._configuration(), ensure_ascii=False)})
        files.update({f'icon/{name}.png': encoded(icon, 'PNG') for name, icon in self.icons.items()})
        files.update({f'music/{name}.mp3': data for name, data in rendered(self.sounds).items()})
        if self.hint:
            files['tip/solution.png'] = jpeg(self._solved(opening), 88)  # the game tells a picture by its first bytes
        bundle = zipped({f'assets/Level/{self.name}/{name}': data for name, data in files.items()})
        out.package(f'{self.name}_and', {f'{self.name}_and/{self.name}.ab': bundle})

        left, top, width = self.card
        card = opening.resize(CARD, Image.LANCZOS, box=(left, top, left + width, top + width * CARD[1] / CARD[0]))
        for path in (f'builtin/Game9Thumbnail/Bright/{self.name}.jpg', f'server/resource/iorbisk/res/Android/res/ListIcons/{self.name}.png'):
            out.write(path, jpeg(card, 88))
        out.write(f'journeys/clues/{self.name}.txt', '\n'.join(solution.journey(self)) + '\n')


def overlap(bubble, other):
    return all(abs(bubble['Pos'][axis] - other['Pos'][axis]) < (bubble['Size'][axis] + other['Size'][axis]) / 2 + 80 for axis in (0, 1))


def written(value, quoted=True):
    """As scene files write it."""
    if isinstance(value, Item):
        return value.name
    if isinstance(value, bool):
        return 'yes' if value else 'no'
    if isinstance(value, tuple):
        pair = f'{value[0]:g},{value[1]:g}'
        return f'"{pair}"' if quoted else pair
    if isinstance(value, list):
        return f'[{", ".join(map(written, value))}]'
    return json.dumps(value, ensure_ascii=False) if isinstance(value, str) else f'{value:g}'


def rendered(names):
    """Name -> Vorbis, from the recipes of the game's own effects."""
    known = {effect.name: effect for path in sorted((CONTENT / 'sounds').glob('*.sounds')) for effect in effects.read(path)}
    if names - set(known):
        raise ValueError(f'there is no sound {" ".join(sorted(names - set(known)))}')
    band = Band(room=0.35, wet=0.25)
    made = {name: finish.encode(known[name].render(band)) for name in sorted(names)}
    band.close()
    return made
