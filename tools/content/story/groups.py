"""Ready-made puzzles. Each gives its things their actions, and returns what the solution needs."""
from . import solution
from .script import AGAIN, DRAG, RUN, TAP
from .steps import add, aside, check, hide, in_turn, mark, once, run, show, sound, turn, unmark, wait, when
from .things import Thing


def switches(level, things, solved, lit=None):
    """Each thing has the state 'on', and a tap turns it over. lit: how many are on -> steps, until all are on for the
    first time; then `solved` happens. Returns the move that solves it."""
    script, count, done = level.script, level.counter(len(things)), level.flag()
    reward = script.rule([once(mark(done), *solved)])
    judge = script.helper('judge', ['checkGroupItemIfFinished', AGAIN + 'Auto'], groupIndex=things, targetIndex=reward)
    for thing in things:
        flipped = script.rule([sound('switch'), in_turn(add(count), add(count, -1), loop=True),
                               check(done, no=[when(count, lit)] if lit else [])])
        thing.takes(TAP, 'changeSelfPicLoop', RUN, AGAIN, IsSwitch=True, connectItems=thing.picture_name('on'),
                    targetIndex=[flipped, judge])
        thing.counts_taps, thing.lasts = True, flipped.lasts
    return solution.together('switch all on', [solution.tap(thing) for thing in things])._replace(seconds=reward.lasts)


def swap(level, things, wanted, solved, swapped=()):
    """Things that change places when one is dropped on another. `wanted`: the same things, each where the one at that
    place of `things` starts. Then twins take their places for good, and `solved` happens: a list of steps, or a function
    that gives one from thing -> twin. Returns the move that solves it."""
    script, boxes = level.script, [thing.frame for thing in things]
    width, height = (max(box[k + 2] - box[k] for box in boxes) for k in (0, 1))
    width, height = max(width, 270) // 2 * 2 + 2, max(height, 270)
    for thing, (left, _, right, bottom) in zip(things, boxes):
        thing.stand_alone()
        left = (left + right - width) // 2
        thing.box = left, bottom - height, left + width, bottom
    places = [Thing(level, f'{thing.name}-place', box=thing.box).does(currentHoldObj=thing, checkAlphabet=right, canRecord=False)
              for thing, right in zip(things, wanted)]
    settled = {thing: Thing(level, f'{thing.name}-settled', hidden=True, layer=thing.layer.moved(
        place.box[0] - thing.box[0], place.box[1] - thing.box[1])) for thing, place in zip(wanted, places)}
    done, steps = level.flag(), solved(settled) if callable(solved) else solved
    level.at_start(check(done, hide(*things)))
    reward = script.rule([mark(done), hide(*things), show(*settled.values()), aside(*steps)])
    judge = script.helper('judge', ['setTargetCheckValue', 'CheckWhichGroupIndexAction', AGAIN], targetIndex=places, groupIndex=reward)
    dropped = script.rule([sound('put_in_hole'), *swapped, run(judge)])
    for thing, place in zip(things, places):
        thing.takes(DRAG, 'setDragTargetCurHoldObjPosToThisItemPos', 'setLastDragTargetHoldObj', 'setDragTargetHoldObj',
                    'setToDragTargetPos', RUN, AGAIN, dragDest=places, lastDragTarget=place, targetIndex=dropped, canRecord=False)
        thing.drops = [(place, place) for place in places]
    return solution.together('swap them', list(_swaps(things, wanted, places)))._replace(seconds=reward.lasts)


def _swaps(things, wanted, places):
    now = list(things)
    for index, thing in enumerate(wanted):
        if now[index] is not thing:
            now[now.index(thing)], now[index] = now[index], thing
            yield solution.drag(thing, places[index])


def recipe(level, pan, ingredients, bell, dishes, failed, knob=None):
    """Ingredients are dropped into the pan, the knob is turned, the bell is rung; then all come back. One a level.

    ingredients  thing -> the hidden thing that shows it in the pan, or None
    knob         a thing with 1, 4 or 9 states: with its first picture these are its positions, from 0
    dishes       a list of (ingredients, position of the knob, steps)
    Returns cook(ingredients, position), which gives the move.
    """
    script, positions = level.script, len(knob.states) + 1 if knob else 1
    names = [thing.name for thing in ingredients]
    if 10 % positions or any(one != other and one in other for one in names for other in names):
        raise ValueError('a knob has 2, 5 or 10 positions, and no ingredient\'s name may hold another\'s')
    clicks = 10 // positions  # the game counts to ten
    outcomes = [script.rule(steps) for *_, steps in dishes] + [script.rule(failed)]
    formulas = [script.helper('dish', [RUN, AGAIN], fomulaItem=list(parts), fomulaNeedStep=position * clicks, targetIndex=outcome)
                for (parts, position, _), outcome in zip(dishes, outcomes)]
    script.helper('failure', [RUN, AGAIN], targetIndex=outcomes[-1]).name = 'shibai'
    cook = script.helper('cook', ['CheckFomulaSuccess', AGAIN], lasts=max(rule.lasts for rule in outcomes), fomulas=formulas)
    emptied = []
    for thing, in_pan in ingredients.items():
        is_in = level.flag()
        added = script.rule([sound('combine'), mark(is_in), show(in_pan) if in_pan else []])
        thing.takes(DRAG, 'addSelfToFomulaItem', 'hide', RUN, 'BackToOriginPos', AGAIN, dragDest=thing.drop_place(pan),
                    fomulaManager=cook, targetIndex=added, moveTimer=0.05)
        emptied.append(check(is_in, [unmark(is_in), show(thing), hide(in_pan) if in_pan else []]))
    level.at_start(*emptied)  # the game doesn't remember what is in the pan
    bell.on_tap(sound('shake_bell'), *emptied, run(cook))
    if knob:
        knob.takes(TAP, *['addFomulaStep'] * clicks, 'changeSelfPicLoop', RUN, AGAIN, IsSwitch=True, fomulaManager=cook,
                   maxStep=positions - 1, connectItems=[knob.picture_name(state) for state in knob.states],
                   targetIndex=script.rule([sound('switch')]), canRecord=False)
        knob.counts_taps = True

    def cooking(parts, position=0):
        turns = [solution.tap(knob)] if knob else []
        moves = [*(solution.drag(part, pan) for part in parts), *turns * position, solution.tap(bell)]
        return solution.together('cook', moves + turns * (-position % positions))._replace(seconds=bell.lasts)
    return cooking


def offer(listener, answers):
    """Thing -> steps: what happens when it is brought to the listener. Each goes home afterwards, unless it is hidden."""
    for thing, steps in answers.items():
        thing.drop_on(listener, *steps)


def crank(level, handle, wheel, degrees, stops, reached):
    """Each tap on the handle turns the wheel (it may be the handle) on by so many degrees, and after the last of its
    stops back to the first. reached: stop -> steps. Returns the counter that holds the stop."""
    stop, last = level.counter(stops - 1), stops - 1
    home = 0 if abs(degrees * stops) == 360 else degrees * stops
    handle.on_tap(sound('rotate_light'), when(stop, {last: [add(stop, -last), turn(wheel, degrees - home)]},
                                              otherwise=[add(stop), turn(wheel, degrees)]),
                  wait(0.55), when(stop, reached))
    handle.counts_taps = True
    level.at_start(when(stop, {place: turn(wheel, degrees * place) for place in range(1, stops)}))
    return stop
