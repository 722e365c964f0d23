"""How steps become the game's lists of actions.

An element of the game has one list, and one set of targets for all of it. So each step gets an unseen element of its own,
a helper, and what the player touches only runs those. A helper's list ends by rewinding, or its caller rewinds it first.
"""
from typing import NamedTuple

from .codes import CODES

NOTHING, TAP, DRAG, STROKE, AT_START_IF_SHOWN, BY_OTHERS, AT_START, HOLD, PULL = range(9)  # what sets an element off
RUN, REWIND, AGAIN = 'MakeTargetDoFunction', 'MakeTargetEventIndexClear', 'MakeEventIndexClearAndDoAgain'

REQUIRED = {'show': False, 'collect': False, 'connectItems': '', 'maxStep': 1, 'nextHideItem': '', 'interactType': BY_OTHERS,
            'dragDest': '', 'finishPic': '', 'canInteract': True, 'targetIndex': '', 'targetChangeIndex': '',
            'raycastEnable': False, 'scroll': False, 'needMask': False, 'funciontOpen': True}
OPTIONAL = """soundPlayIndex moveDelta targetShakeIndex groupIndex switches IsSwitch DragTargetPosIndex nextShowItem waitTime
ObjectHasItem lastTarget canRecord lastPosOnIndex scaleTimer scaleAmount animDataAsset animations animloops MoveTargetPos
moveTimer selfValue currentValue checkValue setAnimIndex holdingObjTarget changeHoldObj currentHoldObj playAnimAuto
lastDragTarget checkAlphabet currentState fomulas fomulaItem fomulaNeedStep fomulaManager dragPic particleIndex words
wordIndex keyWordIndex setDragDeltaPos parentMaskWidth pivot targetRot AnimNeedCompleteEvent checkType direction leftVec
rightVec topVec bottomVec""".split()


class Element:
    """An entry of the template: actions by name, and the keys that they use. Lists and elements may stand as values."""

    def __init__(self, name, actions=(), lasts=0, **keys):
        self.name, self.actions, self.keys = name, [], {}
        self.lasts = lasts  # seconds until all that a run of it sets off is over
        self.does(*actions, **keys)

    def does(self, *actions, **keys):
        if actions and self.actions:
            raise ValueError(f'{self.name} has its list of actions already; put a spot over it for a second kind of touch')
        unknown = [action for action in actions if action not in CODES]
        unknown += [key for key in keys if key not in REQUIRED and key not in OPTIONAL]
        if unknown:
            raise ValueError(f'{self.name}: the game knows no {unknown}')
        self.actions = list(actions) or self.actions
        self.keys.update(keys)
        return self

    def entry(self):
        values = {**REQUIRED, **self.keys, 'InteractEventType': [CODES[action] for action in self.actions or [AGAIN]]}
        return {key: written(value) for key, value in values.items()}


def written(value):
    if isinstance(value, (list, tuple)):
        return ','.join(str(written(part)) for part in value)
    return value.name if isinstance(value, Element) else round(value, 4) if isinstance(value, float) else value


class Wait(NamedTuple):
    seconds: float


class Step:
    """Something that happens. One step used in two places is made once: they share its `once`, or its turn."""

    def __init__(self, make):
        self.make, self.parts = make, None

    def made(self, script):
        if self.parts is None:
            self.parts = script.parts(self.make(script))
        return self.parts


class Counter:
    """A number from 0 to `upto`. Each helper that asks for it keeps a copy, and adding goes to all of them."""

    def __init__(self, script, upto, start):
        self.upto, self.start = upto, start
        self.copies = [script.nobody]


class Script:
    """The helpers of one level."""

    def __init__(self, level):
        self.level, self.helpers, self.shared = level, [], {}
        self.nobody = self.helper('nobody', [AGAIN])

    def helper(self, kind, actions, canRecord=False, **keys):
        self.helpers.append(Element(f'{kind}-{len(self.helpers)}', actions, canRecord=canRecord, **keys))
        return self.helpers[-1]

    def share(self, key, make):
        if key not in self.shared:
            self.shared[key] = make()
        return self.shared[key]

    def job(self, kind, actions, lasts=0, **keys):
        """A helper that does these actions, none of which may stop, each time it is run."""
        same = kind, tuple(actions), repr({key: written(value) for key, value in keys.items()})
        return self.share(same, lambda: self.helper(kind, [*actions, AGAIN], lasts=lasts, **keys))

    def start(self, element):
        """A helper that runs the element's list from its beginning."""
        return self.job('start', [REWIND, RUN], lasts=element.lasts, targetIndex=element)

    def parts(self, steps):
        """Helpers to run and Waits, in their order, of steps in lists of any depth."""
        if isinstance(steps, (Element, Wait)):
            return [steps]
        if isinstance(steps, Step):
            return steps.made(self)
        if not isinstance(steps, (list, tuple)):
            raise ValueError(f'{steps!r} is not a step')
        return [part for step in steps for part in self.parts(step)]

    def rule(self, steps):
        """The helper that does the steps. While it waits it can't be begun again."""
        if any(hasattr(step, 'frame') for step in steps):
            raise ValueError('a thing is not a step: show it, hide it, or run it')
        parts = self.parts(steps)
        if not any(isinstance(part, Wait) for part in parts):
            return self._chain(parts)
        busy = Counter(self, 1, 0)
        return self.choice(busy, {0: self._chain([self.adder(busy, 1), *parts, self.adder(busy, -1)])})

    def _chain(self, parts):
        beat = []
        for part in reversed(parts):
            if isinstance(part, Wait):
                beat = [self.helper('wait', ['OnlyWaitFewTime', RUN, AGAIN], True, lasts=part.seconds + longest(beat),
                                    waitTime=part.seconds, targetIndex=beat or self.nobody)]
            else:
                beat = [part, *beat]
        if len(beat) > 1:
            return self.helper('steps', [RUN, AGAIN], lasts=longest(beat), targetIndex=beat)
        return beat[0] if beat else self.nobody

    def adder(self, counter, amount):
        return self.share((counter, amount), lambda: self.helper(
            'add', ['targetAddValue', 'targetRecord', AGAIN], selfValue=amount, targetIndex=counter.copies))

    def choice(self, counter, helpers):
        """The helper that runs one of value -> helper."""
        copy = self.helper('when', ['CheckValueMakeTargetDoFunction'], lasts=longest(helpers.values()),
                           currentValue=counter.start, checkValue=list(helpers), targetIndex=list(helpers.values()))
        counter.copies.append(copy)
        return self.start(copy)


def longest(elements):
    return max((element.lasts for element in elements), default=0)
