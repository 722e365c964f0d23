"""A story level: its place, its things, its texts and its solution."""
import re

from art.shapes import blurred, ellipse

from . import bundle, drops, solution, steps
from .layers import HEIGHT, WIDTH, Layer, Sheet
from .script import AGAIN, AT_START, RUN, TAP, Counter, Script
from .things import Find, Friend, Thing

LONGEST_HINT, LONGEST_TIP, LOWEST = 32, 18, HEIGHT - 150
FIRST_ROLE, FIRST_TRIP = 21, 41  # stages


class Level:
    """name   "g4-SS-0N": level N of stage SS
    place  all that never changes, drawn on layers.canvas()
    light  arguments of paint.grade, with the `sun`; it falls on the place and on every layer
    card   left, top and width of the part that the lists show
    above  an image of what tall phones show above the picture, 2048 x 1200
    tips   tip -> name of the find that it leads to; once that is found, the tip is of no use
    """
    kind = None  # the catalogue's gameType

    def __init__(self, name, title, place, light=None, card=(0, 600, WIDTH), above=None, tips=None, by_video=False):
        numbers = re.fullmatch(r'g4-(\d\d)-(\d\d)', name)
        if not numbers:
            raise ValueError(f'{name} is not of the form g4-01-06')
        self.name, self.title, self.stage, self.number = name, title, int(numbers[1]), int(numbers[2])
        self.place, self.light, self.card, self.above = place, light, card, above
        self.tips, self.by_video = tips or {}, by_video
        self.things, self.finds, self.moves, self.turn_takers = [], [], [], 0
        self.script = Script(self)

    # ---- drawing
    def layer(self, prop, *arguments, **options):
        """What prop(place, ...) draws, on a layer of its own."""
        sheet = Sheet(self.place.shadow_colour)
        prop(sheet, *arguments, **options)
        return sheet.layer()

    def icon(self, name, x, y, size, how='shelf', **options):
        """An icon as Place.put puts it down (x in its middle, y at its foot), on a layer of its own."""
        return self.layer(lambda sheet: sheet.put(name, x, y, size, how, extra=True, **options))

    def cutout(self, left, top, right, bottom):
        """A rectangle of the place as a layer, so that things can lie behind it."""
        self.place.settle()
        return Layer(self.place.image.crop((left, top, right, bottom)).convert('RGBA'), left, top)

    # ---- things; a later one lies in front. Options: states, hidden, locked, inside, pivot, idle, in_front
    def thing(self, name, layer, **options):
        return Thing(self, name, layer, **options)

    def spot(self, name, x, y, width, height=None, **options):
        """An unseen rectangle around (x, y): for touches on what is drawn in the place."""
        height = height or width
        return Thing(self, name, box=(x - width // 2, y - height // 2, x + width // 2, y + height // 2), **options)

    def find(self, name, layer, chip=None, hint='', **options):
        """`chip`: its picture in the bar, an icon's name, a Layer or an image; the layer itself unless given."""
        self.finds.append(Find(self, name, layer, chip, hint, **options))
        return self.finds[-1]

    def friend(self, who, x, y, mood='idle', skin=None, name=None, shadow=True, **options):
        """Standing at (x, y). One that is given no answer to a tap waves."""
        friend = Friend(self, who, x, y, mood, skin, name, **options)
        if shadow:
            friend.layer = self.layer(lambda sheet: sheet.fill(blurred(ellipse(x - 20, y - 14, 150, 26), 12), sheet.shadow_colour, 0.4))
            friend.box = (*friend.box[:3], y + 50)
        return friend

    def lock(self, code, layer, clues, *opened):
        """A tap on the layer shows dials under the picture `clues`. With the right digits it is gone, and the steps happen."""
        if not re.fullmatch(r'\d{3,5}', code) or not int(code):
            raise ValueError(f'{code} is no combination: three to five digits, not all 0')
        lock, rule = Thing(self, code, layer), self.script.rule(opened)
        lock.stand_alone()
        lock.pictures[f'detail{code}'], lock.lasts = clues, rule.lasts
        return lock.takes(TAP, 'OpenLock', targetIndex=self.script.job('opened', [RUN], targetIndex=rule))

    def strip(self, name, layer, **options):
        """A layer that passes by to the left without end: its two ends should fit each other."""
        return Thing(self, name, layer, box=(0, layer.top, WIDTH, layer.box[3]), **options).does(scroll=True, canRecord=False)

    def extra(self, kind, layer, **options):
        """A passing effect in front of everything."""
        thing = Thing(self, f'{kind}-{len(self.things)}', layer, hidden=True, in_front=2, **options).does(canRecord=False)
        thing.is_shown = True
        return thing

    def chips(self, *finds):
        """The order of the bar, where it isn't the order in which the finds were made."""
        if sorted(find.name for find in finds) != sorted(find.name for find in self.finds):
            raise ValueError('the bar needs every find once')
        self.finds = list(finds)

    # ---- what the level knows and does by itself
    def counter(self, upto, start=0):
        return Counter(self.script, upto, start)

    def flag(self):
        return self.counter(1)

    def at_start(self, *happenings):
        """Whenever the level opens, also when it is taken up again."""
        self.script.helper('opening', [RUN], interactType=AT_START, targetIndex=self.script.rule(happenings))

    def every(self, seconds, *happenings):
        self.script.helper('every', ['OnlyWaitFewTime', RUN, AGAIN + 'Auto'], interactType=AT_START, waitTime=seconds,
                           targetIndex=self.script.rule(happenings))

    def after_finding(self, find):
        return []

    # ---- the end of a recipe
    def solution(self, *moves):
        """The touches that lead to three stars, with the wrong tries that should be harmless among them."""
        self.moves = list(moves)

    def save(self, out):
        for thing in list(self.things):
            if isinstance(thing, Friend) and not thing.actions:
                thing.on_tap(steps.react(thing, 'wave'))
        drops.widen(self)
        steps.make_way_for_speech(self)
        if faults := list(self._faults()):
            raise ValueError(f'{self.name}: ' + '; '.join(faults))
        files, opening = bundle.files(self)
        for name in self.bundle_names:
            out.bundle(name, files)
        self._save_card(out, opening)
        out.texts(self._texts())
        out.entry('G4_newUI2', 'levels', {'name': self.name, 'stage': self.stage, 'level': self.number, 'gameType': self.kind,
                                          'canDrag': self.kind != Puzzle.kind, 'unlocktype': int(self.by_video)})
        for name, lines in solution.journeys(self).items():
            out.write(f'journeys/story/{name}.txt', '\n'.join(lines) + '\n')

    @property
    def has_tutorial(self):
        return (self.stage, self.number) == (1, 1)

    @property
    def bundle_names(self):
        return [self.name, self.name + 't'] if self.has_tutorial else [self.name]

    def _faults(self):
        if not self.finds:
            yield 'there is nothing to find'
        if len(self.tips) != (6 if self.stage == 1 and self.kind == Puzzle.kind else 0):
            yield 'the puzzles of chapter 1 have six tips, other levels none'
        yield from (f'the tip "{tip}" is too long' for tip in self.tips if len(tip) > LONGEST_TIP)
        yield from (f'the tip "{tip}" leads to {find}, which is no find' for tip, find in self.tips.items()
                    if find not in [find.name for find in self.finds])
        if self.has_tutorial and (self.finds[0].name != '19' or {'5', '6'} - {thing.name for thing in self.things}):
            yield 'the tutorial points at "5", "6" and the first find "19"'
        for thing in self.things:
            if self.has_tutorial and thing.name == '6' and len(thing.drops) != 1:
                yield 'any other drop of "6" would lead the tutorial astray'
            if not thing.is_shown:
                yield f'{thing.name} is never shown'
            if not thing.is_unlocked:
                yield f'{thing.name} is never unlocked'
            x, y = thing.middle
            if thing.is_touched and not thing.carriers and not (60 < x < WIDTH - 60 and 100 < y < LOWEST):
                yield f'{thing.name} lies too near the edge for a finger'
        taken = {move.thing for move in self.moves}
        for find in self.finds:
            if find not in taken:
                yield f'the solution never takes {find.name}'
            if self.kind == Puzzle.kind and not 0 < len(find.hint) <= LONGEST_HINT:
                yield f'{find.name} needs a hint of up to {LONGEST_HINT} letters'
            if self.kind != Puzzle.kind and not find.keys['canInteract']:
                yield f'{find.name} is locked, so a hint could not take it'

    def _texts(self):
        texts = {f'ID_StoryMode_C{self.stage}_Mission1_title{self.number}': self.title}
        if FIRST_ROLE <= self.stage < FIRST_TRIP:
            texts[f'ID_Role{self.stage - FIRST_ROLE + 1}Story_mission{self.number}_name'] = self.title
        elif self.stage >= FIRST_TRIP:
            texts[f'ID_TravelStory{self.stage - FIRST_TRIP + 1}_mission{self.number}_name'] = self.title
        for twin in (name.removeprefix(self.name) for name in self.bundle_names):
            texts.update({f'ID_StoryMode_C{self.stage}_Mission{self.number}{twin}_Item{place}': find.hint
                          for place, find in enumerate(self.finds, 1) if find.hint})
        texts.update({f'ID_StoryMode_C1_Mission{self.number}_tips{place}': tip for place, tip in enumerate(self.tips, 1)})
        return texts

    def _save_card(self, out, opening):
        card = bundle.card(opening, *self.card)
        folder = 'Travel' if self.stage >= FIRST_TRIP else 'Character' if self.stage >= FIRST_ROLE else 'Bright'
        out.write(f'builtin/Game4Thumbnail/{folder}/{self.name}.jpg', card)
        if self.stage >= FIRST_ROLE:  # for the role panel and the new-level pop-up
            out.write(f'builtin/Thumbnail/{self.name}.jpg', card)
        out.write(f'server/resource/iorbisk/new_thumbnail/light/{self.name}.png', card)


class Puzzle(Level):
    """Finds are earned by trying things; no tap is a miss, and the level is taken up where it was left."""
    kind = 1


class Hunt(Level):
    """Finds are looked for in a picture that zooms; a tap on nothing is a miss, and a hint takes the find."""
    kind = 2

    def after_finding(self, find):
        return [steps.aside(steps.wait(0.45), steps.hide(find))]


class Race(Hunt):
    """A hunt against the clock."""
    kind = 3
