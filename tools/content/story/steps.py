"""What happens in a story level. Steps begin one after the other at once; only `wait` lets time pass between them."""
from . import layers, sounds
from .layers import HEIGHT, WIDTH
from .script import AGAIN, REWIND, RUN, Counter, Step, Wait
from .things import Friend, Thing

SPEECH = 3.2  # seconds that a bubble stays


def _things(things):
    if not things or not all(isinstance(thing, Thing) for thing in things):
        raise ValueError(f'{things} should be things of the level')
    return list(things)


def _listed(steps):
    return steps if isinstance(steps, (list, tuple)) else [steps]


# ---- showing
def show(*things):
    for thing in _things(things):
        thing.is_shown = True
    return Step(lambda script: script.job('show', ['showTargetObj'], targetIndex=things))


def hide(*things):
    things = _things(things)
    return Step(lambda script: script.job('hide', ['HideTarget'], nextHideItem=things))


def pop(*things):
    """They appear with a bounce."""
    def bounce(script, thing):
        return script.start(script.share(('pop', thing), lambda: thing.carrier(['scaleSelf'], lasts=0.8, canRecord=False)))
    shown = show(*things)
    return Step(lambda script: [shown, [bounce(script, thing) for thing in things]])


def fade_in(thing):
    """For things that take no touch."""
    thing.is_shown = True
    return Step(lambda script: script.start(script.share(('fade', thing), lambda: thing.does('ShowSelf', 'DoColorFill'))))


def fade_out(thing):
    return Step(lambda script: script.job('fade', ['cloneTargetsAndTransparentTargets', 'HideTarget'], targetIndex=thing,
                                          nextHideItem=thing))


def picture(thing, state=None):
    """It shows one of its states; without one, its first picture again."""
    name = thing.picture_name(state)
    return Step(lambda script: script.job('picture', ['changeTargetPic'], targetIndex=thing, targetChangeIndex=name))


def unlock(*things):
    """Things that were `locked` take touches from now on."""
    for thing in _things(things):
        thing.is_unlocked = True
    return Step(lambda script: script.job('unlock', ['MakeTargetCanInteract'], targetIndex=things))


def puff(where, icon='sparkles', size=300):
    """An icon or a Layer that springs up at a thing or a place, and fades."""
    def make(script):
        level, (x, y) = script.level, where.middle if isinstance(where, Thing) else where
        image = layers.fitted(icon, size)
        cloud = level.extra('puff', layers.Layer(image, x - image.width / 2, y - image.height / 2, lit=False))
        cloud.does('ShowSelf', 'DoColorClear', 'hide')
        return [script.start(cloud), script.start(cloud.carrier(['scaleSelf'], canRecord=False))]
    return Step(make)


# ---- moving. Ways are pixels, y down.
def _way(by):
    return by[0] / 100, -by[1] / 100


def _motion(thing, actions, outer=False, **keys):
    _things([thing])
    return Step(lambda script: script.start(thing.carrier(actions, outer, **keys)))


def move(thing, by, seconds=0.6):
    """From where it is; let it arrive before the same move begins again."""
    return _motion(thing, ['moveToTarget'], True, lasts=seconds, moveDelta=_way(by), moveTimer=seconds)


def hop(thing, by=(0, -70), seconds=0.36):
    """There and back."""
    return _motion(thing, ['moveToTarget', 'BackToOriginPos'], True, lasts=seconds, moveDelta=_way(by), moveTimer=seconds / 2,
                   canRecord=False)


def tumble(thing, by):
    """A spinning flight in a wide curve, for round things: it ends a little turned."""
    return _motion(thing, ['BezilMoveToTarget'], True, lasts=0.5, moveDelta=_way([way / 0.98 for way in by]))


def grow(thing, factor, seconds=0.5):
    """About its pivot. Forgotten when the level is left, unless it is `lasting`."""
    return _motion(thing, ['selfMoveAndScale'], lasts=seconds, MoveTargetPos=(WIDTH / 2, HEIGHT / 2), scaleAmount=factor,
                   scaleTimer=3 * seconds, canRecord=False)


def turn(thing, degrees):
    """Counter-clockwise about its pivot, in half a second. Forgotten when the level is left, unless it is `lasting`."""
    def make(script):
        axle = script.share(('axle', thing), lambda: thing.carrier([], canRecord=False))
        return script.start(script.helper('turn', ['TargetRotate'], lasts=0.5, targetIndex=axle, targetRot=[degrees]))
    return Step(make)


def shake(*things):
    things = _things(things)
    return Step(lambda script: script.start(script.share(
        ('shake', *things), lambda: script.helper('shake', ['MakeTargetShake'], targetShakeIndex=things))))


# ---- voices
def sound(name):
    if name not in sounds.CODES:
        raise ValueError(f'there is no sound "{name}"; see tools/content/story/sounds.py')
    return Step(lambda script: script.job('sound', ['setSoundIndexZero', 'MakeSound'], show=True,
                                          soundPlayIndex=[sounds.CODES[name]]))


def react(friend, move):
    """After a move that doesn't loop, the friend is in the first mood again."""
    if not isinstance(friend, Friend) or move not in friend.moves:
        raise ValueError(f'{friend.name} can\'t "{move}"; friends can {Friend.MOVES}')
    return Step(lambda script: script.job('react', ['setTargetAnimIndex', REWIND, RUN], targetIndex=friend.figure,
                                          setAnimIndex=friend.moves.index(move)))


def say(who, words='', icon=None):
    """A bubble above the thing as it stands at first, or with its tip at (x, y). It replaces the one before."""
    def make(script):
        tip = (who.middle[0], who.frame[1] - 10) if isinstance(who, Thing) else who
        bubbles = script.share('bubbles', list)
        # A label's words cancel its wait, so each bubble gets its full time.
        clock = script.share('clock', lambda: script.helper(
            'speechTxt', ['showWords', 'OnlyWaitFewTime', 'HideTarget'], words='-', waitTime=SPEECH, nextHideItem=bubbles,
            targetIndex=script.nobody))
        hush = script.share('hush', lambda: script.helper('hush', ['HideTarget', AGAIN], nextHideItem=bubbles))
        layer = layers.bubble(*tip, words, icon)
        bubbles.append(script.level.extra('speech', layer, pivot=(tip[0], layer.box[3] - 30)).does('ShowSelf', 'scaleSelf'))
        return [hush, script.start(bubbles[-1]), script.start(clock)]
    return Step(make)


def make_way_for_speech(level):
    """What somebody wishes is out of sight while words stand in front of it."""
    speeches = level.script.shared.get('bubbles', [])
    aside = {}  # wish -> the carrier that goes
    for speech in speeches:
        hidden = [wish for wish in level.things if isinstance(wish.layer, layers.Bubble) and wish not in speeches
                  and not wish.is_touched and layers.overlap(speech.layer.balloon, wish.layer.balloon)]
        aside.update({wish: wish.carrier([], True, canRecord=False) for wish in hidden if wish not in aside})
        if hidden:
            speech.actions = ['HideTarget', *speech.actions]
            speech.does(nextHideItem=[aside[wish] for wish in hidden])
    for end in ('hush', 'clock') if aside else ():
        helper = level.script.shared[end]
        helper.actions = [action for each in helper.actions for action in ([each, 'showTargetObj'] if each == 'HideTarget' else [each])]
        helper.does(targetIndex=list(aside.values()))


# ---- order
def wait(seconds):
    return Wait(seconds)


def aside(*steps):
    """Their waits don't hold up the steps after this one."""
    return Step(lambda script: script.rule(steps))


def once(*steps):
    """Only the first time; their waits don't hold up the steps after this one."""
    def make(script):
        rule = script.rule(steps)
        return script.helper('once', ['MakeFunctionable', RUN], True, lasts=rule.lasts, targetIndex=rule)
    return Step(make)


def in_turn(*turns, loop=False):
    """The next of these each time (a step, or a list of steps); after the last one it stays there, or begins again."""
    def make(script):
        script.level.turn_takers += 1
        count, last = Counter(script, len(turns) - 1, 0), len(turns) - 1
        onwards = [add(count)] * last + [add(count, -last) if loop else []]
        return when(count, {k: [onwards[k], aside(*_listed(steps))] for k, steps in enumerate(turns)})
    return Step(make)


def by_chance(*choices):
    def make(script):
        rules = [script.rule(_listed(steps)) for steps in choices]
        return script.job('chance', ['CheckWhichGroupIndexAction'], lasts=max(rule.lasts for rule in rules), groupIndex=rules)
    return Step(make)


def lasting(*steps):
    """They happen now, and again whenever the level is taken up: for turns and sizes, which aren't remembered."""
    def make(script):
        done = script.level.flag()
        script.level.at_start(check(done, steps))
        return [mark(done), steps]
    return Step(make)


def run(element):
    """Runs an element that was given the game's own actions, from its cursor on."""
    return Step(lambda script: script.job('run', [RUN], lasts=element.lasts, targetIndex=element))


# ---- counters and flags
def add(counter, amount=1):
    return Step(lambda script: script.adder(counter, amount))


def when(counter, cases, otherwise=None):
    """Value -> steps; a key may be a range or a tuple of values. Their waits don't hold up the steps after this one."""
    def make(script):
        helpers = dict.fromkeys(range(counter.upto + 1), script.rule(_listed(otherwise))) if otherwise else {}
        for values, steps in cases.items():
            values = [values] if isinstance(values, int) else values
            if not all(0 <= value <= counter.upto for value in values):
                raise ValueError(f'a counter up to {counter.upto} is never {values}')
            helpers.update(dict.fromkeys(values, script.rule(_listed(steps))))
        return script.choice(counter, helpers)
    return Step(make)


def set_to(counter, value):
    return when(counter, {now: add(counter, value - now) for now in range(counter.upto + 1) if now != value})


def mark(flag):
    return set_to(flag, 1)


def unmark(flag):
    return set_to(flag, 0)


def check(flag, yes=(), no=()):
    return when(flag, {1: yes, 0: no})
