"""The level maker: every step and every ready-made group is played in a small level, and unfair recipes are refused."""
import json
import pathlib
import shutil
import sys
import unittest
from concurrent.futures import ThreadPoolExecutor

from game import CONTENT, ROOT

sys.dont_write_bytecode = True
sys.path[:0] = [str(ROOT / 'tools/content'), str(ROOT / 'tests')]

import build  # noqa: E402
import clue  # noqa: E402
from run import journey  # noqa: E402
from story import *  # noqa: E402


def plain(kind, number):
    place = canvas()
    place.backdrop(['#8fd3f7', '#abdf70'])
    return kind(f'g4-02-{number}', '试试', place)


def icon(level, name, column, row, **options):
    """On a grid of five by six."""
    return level.thing(name.replace('_', '-'), level.icon(name, 220 + 400 * column, 450 + 400 * row, 200, 'air'), **options)


def prizes(level, *names):
    """Hidden finds in the lowest row, but for the first: a level is remembered only after a find."""
    return [level.find(name, level.icon(name, 220 + 400 * column, 2500, 200, 'air'), hint='找找看', hidden=column > 0)
            for column, name in enumerate(names)]


def groups():
    level = plain(Puzzle, 11)
    first, lit, swapped, cooked, cranked = prizes(level, 'star', 'bulb', 'gift', 'cake', 'gear')
    levers = [level.thing(f'lever{k}', level.icon('moon', 220 + 400 * k, 450, 200, 'air'),
                          states={'on': level.icon('sun', 220 + 400 * k, 450, 200, 'air')}) for k in range(3)]
    lamp = icon(level, 'candle', 3, 0, hidden=True)
    switching = switches(level, levers, [pop(lit)], lit={2: show(lamp), (0, 1): hide(lamp)})
    parcels = [icon(level, name, k, 1) for k, name in enumerate(('bone', 'peas', 'fish', 'carrot'))]
    swapping = swap(level, parcels, [parcels[k] for k in (2, 0, 3, 1)], lambda twin: [hop(twin[parcels[0]]), pop(swapped)])
    pan, bell, egg, honey = (icon(level, name, k, 2) for k, name in enumerate(('pan', 'bell', 'egg', 'honey')))
    knob = level.thing('knob', level.icon('dice', 1820, 1250, 200, 'air'),
                       states={str(k): level.icon('dice', 1820, 1250, 200, 'air', turn=20 * k) for k in range(1, 5)})
    cook = recipe(level, pan, {egg: icon(level, 'fried_egg', 0, 3, hidden=True), honey: None}, bell,
                  [([egg, honey], 3, [wait(0.5), pop(cooked)])], [puff(pan, 'cloud')], knob)
    wheel = icon(level, 'anchor', 2, 3)
    crank(level, wheel, wheel, 90, 4, {3: pop(cranked)})
    level.solution(tap(first), switching, tap(lit), swapping, tap(swapped), cook([egg]), cook([egg, honey], 2), cook([honey, egg], 3),
                   tap(cooked), *[tap(wheel)] * 3, tap(cranked))
    return level


def steps():
    level = plain(Puzzle, 12)
    first, given, held, pulled, counted = prizes(level, 'star', 'gift', 'fish', 'key', 'crown')
    level.strip('sky', level.icon('cloud', 600, 200, 200, 'air'))
    cat, count = level.friend('cat', 1700, 1500, mood='rest', skin='winter'), level.counter(4)
    ball, teddy = icon(level, 'football', 0, 0, idle='bob'), icon(level, 'teddy', 1, 0)
    offer(cat, {ball: [say(cat, '太圆了', icon='football')], teddy: [hide(teddy), react(cat, 'cheer'), wait(1), pop(given)]})
    ghost = icon(level, 'ghost', 3, 0, hidden=True)
    rod = icon(level, 'fishing_rod', 0, 1).on_hold(fade_in(ghost), wait(1), fade_out(ghost), add(count), show(held))
    nut = icon(level, 'chestnut', 2, 1)
    rug = icon(level, 'scarf', 1, 1).on_stroke(once(tumble(nut, (0, 400)), lasting(grow(nut, 1.5), turn(nut, 36)), add(count)))
    bolt = icon(level, 'bolt', 0, 2).on_pull((400, 0), add(count), show(pulled), stays=True)
    card = icon(level, 'memo', 0, 3).shows(close_up(lambda place: place.put('star', 550, 800, 400, extra=True)))
    lock = level.lock('1020', level.icon('padlock', 620, 1650, 200, 'air'), clues('star', 'gift', 'fish', 'key'), add(count))
    level.every(0.5, by_chance(shake(nut), sound('clock')), when(count, {4: once(pop(counted))}))
    level.solution(tap(first), drag(ball, cat), drag(teddy, cat), tap(given), hold(rod), tap(held), stroke(rug), pull(bolt),
                   tap(pulled), look(card), unlock_with_code(lock), pause(1.5), tap(counted))
    return level


def hunt(kind, number):
    level = plain(kind, number)
    icon(level, 'sofa', 0, 0)
    found = [level.find(name, level.icon(name, 220 + 400 * (k % 5), 450 + 400 * (k // 5), 200, 'air'))
             for k, name in enumerate('star gift fish key crown cake gear'.split())]
    lid = icon(level, 'parcel', 1, 0)
    lid.on_tap(once(move(lid, (0, 800))))
    level.solution(tap(lid), *map(tap, found))
    return level


def ship(levels, folder):
    """The built content, with these levels in its catalogue."""
    shutil.rmtree(folder, ignore_errors=True)
    out, tables = build.Output(folder), build.Output(folder)
    for level in levels:
        level.save(out)
    build.pack_tables(tables, [*json.loads((CONTENT / '.made.json').read_text()).values(), out.summary()])
    shutil.rmtree(folder / 'builtin')
    (folder / 'builtin').mkdir()
    for entry in (CONTENT / 'builtin').iterdir():
        (folder / 'builtin' / entry.name).symlink_to(entry)
    journeys = sorted(folder.glob('journeys/*/*.txt'))
    for file in journeys:
        file.write_text(file.read_text().replace('\nrun ', f'\nrun --set content={folder}/builtin '))
    return journeys


class Maker(unittest.TestCase):
    def test_steps_and_groups_lead_to_three_stars(self):
        journeys = ship([groups(), steps(), hunt(Hunt, 13), hunt(Race, 14)], ROOT / 'build/story_trials')
        with ThreadPoolExecutor(3) as pool:
            faults = [fault for _, _, fault in pool.map(lambda file: journey(file, ''), journeys) if fault]
        self.assertEqual(len(journeys), 6)
        self.assertFalse(faults, '\n'.join(faults))

    def test_refuses_and_says_why(self):
        def unfinishable(level):
            first, _ = prizes(level, 'star', 'gift')
            level.solution(tap(first))
            level.save(build.Output(pathlib.Path('/nowhere')))
        for mistake, why in ((unfinishable, 'gift is never shown; the solution never takes gift'),
                             (lambda level: sound('moo'), 'no sound'),
                             (lambda level: picture(icon(level, 'key', 0, 0), 'bent'), 'no state'),
                             (lambda level: icon(level, 'key', 0, 0).does('fly'), 'knows no'),
                             (lambda level: icon(level, 'key', 0, 0).on_tap().on_hold(), 'has its list'),
                             (lambda level: drag(icon(level, 'key', 0, 0), icon(level, 'door', 1, 0)), 'does nothing')):
            with self.subTest(why), self.assertRaisesRegex(ValueError, why):
                mistake(plain(Puzzle, 11))

    def test_a_clue_level_ends_with_one_find_that_waits_for_the_others(self):
        def ends(waits, counts, *words):
            level = clue.Clue('clue_99', '试试', clue.canvas(), card=(0, 0, 2048))
            egg, nest = (level.item(name, level.icon(name, x, 2000, 300), locked=waits and name == 'nest')
                         for name, x in (('egg', 500), ('nest', 1500)))
            opened = level.counter('opened', 1, clue.catches(nest, True))
            egg.on_tap(clue.found('egg', '蛋', '找找看'), clue.count(opened) if counts else clue.sound('bag'))
            nest.on_tap(clue.found('nest', '窝', '找找看'), *(clue.say(egg, said) for said in words))
            level.solution(clue.tap(egg), clue.tap(nest))
            level._scene()
            level._check()
        ends(True, True)
        for unfair in ((False, True), (True, False), (True, True, '没人看得到')):
            with self.subTest(unfair), self.assertRaisesRegex(ValueError, 'one find ends the level'):
                ends(*unfair)


if __name__ == '__main__':
    unittest.main()
