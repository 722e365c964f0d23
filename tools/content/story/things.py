"""What the player sees and touches in a story level."""
import re

from . import layers
from .layers import HEIGHT, WIDTH
from .script import AGAIN, AT_START, DRAG, HOLD, NOTHING, PULL, RUN, STROKE, TAP, Element

TOUCH, DROP = 270, 400  # the least sides of what is touched, and of what takes a drop
IDLE = {'bob': ('selfMoveLoop', {}), 'sway': ('RotateSelfLoop', {}), 'drift': ('RandomBubbleMove', {}),
        'wander': ('RandomCircleMove', {}), 'pulse': ('scaleSelfLoop', {'scaleAmount': 1.07, 'scaleTimer': 0.7})}


class Thing(Element):
    """A layer of the picture, or an unseen rectangle. Each of its motions is done by a carrier around it."""

    def __init__(self, level, name, layer=None, box=None, states=None, hidden=False, locked=False, inside=None, pivot=None,
                 idle=None, in_front=False):
        if not re.fullmatch(r'[A-Za-z0-9-]+', name) or re.search('child|collect|^background$|^detail', name):
            raise ValueError(f'"{name}" is no name for a thing: letters, digits and "-", without "child" or "collect"')
        if any(other.name.lower() == name.lower() for other in level.things):
            raise ValueError(f'two things are called {name}')
        super().__init__(name, show=not hidden, canInteract=not locked, interactType=NOTHING)
        self.level, self.layer, self.box, self.states = level, layer, box, states or {}
        self.inside, self.pivot, self.in_front = inside, pivot, in_front
        self.carriers, self.pictures = [], {}  # outermost first; further files of the bundle
        self.drops = []  # (target, unseen rectangle)
        self.stands_alone = False  # its own actions count on lying directly in the picture
        self.counts_taps = False   # a second tap undoes the first
        self.is_shown, self.is_unlocked = not hidden, not locked  # at some time
        level.things.append(self)
        if idle:
            action, keys = IDLE[idle]
            self.carrier([action], interactType=AT_START, canRecord=False, **keys)

    # ---- where it is
    @property
    def is_touched(self):
        return self.keys['interactType'] in (TAP, DRAG, STROKE, HOLD, PULL)

    @property
    def frame(self):
        """Left, top, right, bottom: one frame for all its states."""
        box = self.box or layers.around(self.layer.box, *(state.box for state in self.states.values()))
        return layers.at_least(box, TOUCH) if self.is_touched else box

    @property
    def middle(self):
        return layers.middle(self.frame)

    def picture_name(self, state):
        if state is not None and state not in self.states:
            raise ValueError(f'{self.name} has no state "{state}", only {list(self.states)}')
        return self.name if state is None else f'{self.name}--{state}'

    def carrier(self, actions, outer=False, **keys):
        if self.stands_alone:
            raise ValueError(f'{self.name} can be shown, hidden and shaken, but not moved')
        carrier = Element(f'{self.name}-motion{len(self.carriers)}', actions, show=True, **keys)
        self.carriers.insert(0 if outer else len(self.carriers), carrier)
        return carrier

    def stand_alone(self):
        if self.carriers or self.inside:
            raise ValueError(f'{self.name} can neither move nor lie inside another thing')
        self.stands_alone = True

    # ---- touches; a thing takes one kind
    def takes(self, touch, *actions, **keys):
        """The game's own actions by name, for what the steps can't say."""
        return self.does(*actions, interactType=touch, raycastEnable=self.keys['canInteract'], **keys)

    def _answers(self, touch, steps, *last):
        rule = self.level.script.rule(steps)
        self.lasts = rule.lasts
        return self.takes(touch, RUN, *last, targetIndex=rule)

    def on_tap(self, *steps):
        before = self.level.turn_takers
        self._answers(TAP, steps, AGAIN)
        self.counts_taps = self.level.turn_takers > before
        return self

    def on_hold(self, *steps):
        return self._answers(HOLD, steps, AGAIN)

    def on_stroke(self, *steps):
        return self._answers(STROKE, steps, AGAIN)

    def shows(self, close_up, *steps):
        """A tap shows a picture from close by."""
        self.pictures[f'detail{self.name}'] = close_up
        return self._answers(TAP, steps, 'showDetail')

    def drop_place(self, target, hidden=False):
        """An unseen rectangle on the target, which goes where that goes and is gone while that is hidden."""
        place = Thing(self.level, f'{self.name}-on-{target.name}-{len(self.drops)}', inside=target, hidden=hidden,
                      box=layers.at_least(target.frame, DROP))
        self.drops.append((target, place))
        return place

    def drop_on(self, target, *steps, hidden=False):
        """It can be dragged; let go on the target, the steps happen and it goes home. The first drop that fits counts.
        What is returned can be shown and hidden, to switch this drop on and off."""
        rule = self.level.script.rule(steps)
        place = self.drop_place(target, hidden).does(RUN, AGAIN, targetIndex=rule)
        place.lasts = rule.lasts
        if len(self.drops) == 1:
            self.takes(DRAG, 'MakeDragTargetDoFunction', 'setDragItemDontHaveObj', 'BackToOriginPos', AGAIN, moveTimer=0.25)
        self.does(dragDest=[place for _, place in self.drops])
        return place

    def on_pull(self, by, *steps, stays=False):
        """It slides along one axis, by (dx, 0) or (0, dy) at most. Near the end the steps happen, and it springs back."""
        if bool(by[0]) == bool(by[1]):
            raise ValueError(f'{self.name} is pulled along one axis')
        self.stand_alone()
        self.pulled_by, rule = by, self.level.script.rule(steps)
        (x, y), (dx, dy), reach = self.middle, by, max(map(abs, by)) * 0.3
        end = Thing(self.level, f'{self.name}-end', box=(x + dx - reach, y + dy - reach, x + dx + reach, y + dy + reach))
        end.does(RUN, AGAIN, targetIndex=rule, canRecord=False)
        left, right = sorted((x + way - WIDTH / 2) / 100 for way in (0, dx))
        low, high = sorted(HEIGHT - y - way for way in (0, dy))
        back = [] if stays else ['OnlyWaitFewTime', 'BackToOriginPos', 'setDragItemDontHaveObj', AGAIN]
        self.lasts = max(rule.lasts, 1.1)
        return self.takes(PULL, 'MakeDragTargetDoFunction', *back, dragDest=end, direction=(int(dx != 0), int(dy != 0)),
                          leftVec=(left, 0), rightVec=(right, 0), bottomVec=(0, low), topVec=(0, high), waitTime=0.6,
                          moveTimer=0.4)


class Find(Thing):
    """A thing with a chip in the bar. A tap collects it."""

    def __init__(self, level, name, layer, chip, hint, **options):
        super().__init__(level, name, layer, **options)
        self.hint = hint
        self.pictures[f'{name}--chip'] = layers.chip(chip or layer)
        self.takes(TAP, RUN, 'collectAndShow', collect=True, finishPic=f'{name}--chip')
        self.when_found()

    def when_found(self, *steps):
        rule = self.level.script.rule([*self.level.after_finding(self), *steps])
        self.lasts = rule.lasts
        return self.does(targetIndex=rule)


class Friend(Thing):
    """The cat, the panda or the rabbit, 660 high: an unseen rectangle to touch, with the figure in it."""
    LOOPS = ('idle', 'expect', 'rest', 'walk', 'walk_away')
    MOVES = (*LOOPS, 'wave', 'cheer', 'dejected', 'talk', 'sigh', 'appear')

    def __init__(self, level, who, x, y, mood, skin, name, **options):
        if who not in ('cat', 'panda', 'rabbit') or mood not in self.LOOPS:
            raise ValueError(f'there is no {who} in the mood "{mood}"; moods are {self.LOOPS}')
        super().__init__(level, name or who, box=(x - 190, y - 640, x + 190, y), pivot=(x, y), **options)
        self.who, self.skin, self.moves = who, skin, [mood, *(move for move in self.MOVES if move != mood)]
        self.figure = Thing(level, f'{self.name}Anim', box=(x - 1, y - 1, x + 1, y + 1), inside=self)
        self.figure.does('DoAnimation', 'clearAnimIndex', 'DoAnimation', animations=self.moves,
                         animDataAsset=f'Skeletons/{who}' + (f':{skin}' if skin else ''),
                         animloops=[str(move in self.LOOPS).lower() for move in self.moves])
