#!/usr/bin/python3
"""Contact sheets of every screen and panel: tools/sheets.py [NAME...] [--half] [-j 2]

Each tour is played on a 9:16 phone, on a long one with a notch and a home bar, and on a tablet. Every `shot` of it becomes a
sheet in build/sheets/ with the three side by side. The tours are the scripts in tools/tours/, some of the tests' journeys, and
the opening of each level; NAME chooses those whose name holds it. A run of all ends with the templates that no sheet shows.
"""
import argparse
import collections
import pathlib
import re
import sys
from concurrent.futures import ThreadPoolExecutor

from PIL import Image, ImageDraw, ImageFont

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1] / 'tests/support'))
import servers  # noqa: E402
from game import CONTENT, ROOT, play_journey  # noqa: E402

Shape = collections.namedtuple('Shape', 'width height notch home_bar')
SHAPES = [Shape(1080, 1920, 0, 0), Shape(1080, 2400, 108, 64), Shape(1536, 2048, 0, 0)]
PICTURE_HEIGHT, GAP, HEADING = 1120, 16, 56

# Those whose taps name things, not places, and so hold on every shape.
JOURNEYS = ['characters/errands', 'characters/first_friend', 'events/christmas', 'events/national_day', 'events/sign_in',
            'events/spring_festival', 'home/lottery', 'homescene/garden_guide', 'homescene/wardrobe', 'modes/endless']

# What a tour may write in braces, beside the servers.
PAST_THE_GUIDES = '''pref galleryTutorialEnableKey 0
pref game1_tuto_finished 1
pref Game2TutorialEnableState 0
pref Game3TutorialEnableState 0
pref game4tutor 1
pref FirstDecorateTutor 1
pref garden_level 1
'''
PLAYERS = {
    'past the guides': PAST_THE_GUIDES,
    'with three friends': PAST_THE_GUIDES + '''pref firstIntroduction 0
pref firstRoleShow 1
pref dialogueTutor 1
pref RoleLevelGet "g4-21-01"
pref roleState4 -1
pref roleFavorable3 10
won g1-00-001 20
''',
}


def services():
    """What a tour's lines "run" may write in braces. Each play has its own, since accounts remember.

    A player who has one server's switches takes another's only when they are of a later version.
    """
    accounts = servers.AccountService()
    return {
        'riddles': '--set resource=' + servers.serve_switches({'main_switch': 1}),
        'second result': '--set resource=' + servers.serve_switches({'finishUI_switch': 1}, version=2),
        'banners': '--set resource=' + servers.serve_switches({'banner_enable': 1}, version=3),
        'accounts': f'--set resource={servers.serve_switches({"isOpenLogin": 1})} --set account={accounts.address} '
                    f'--set "accountKey={accounts.KEY}" --set login=anna',
        'minors': f'--set resource={servers.serve_switches({"fcm_switch": {"moren": 1}}, version=2)} '
                  f'--set identity={servers.listen(servers.IdentityService)} --set network=organic',
    }


def openings(levels):
    """A tour of how these levels look when they have opened."""
    visits = (f'level {level}\nwait 0.1\nuntil not Loading\nwait 2.5\nshot {level}.png\n'
              'tap TopBar/Back\ntap "回到主页"\nuntil Gallery\nwait 0.2\n' for level in levels)
    return 'run --set adverts=none\n{past the guides}\nuntil Gallery\nwait 0.5\n' + ''.join(visits)


def solved_levels(kind):
    return sorted(file.stem for file in CONTENT.glob(f'journeys/{kind}/*.txt') if not file.stem.endswith('_resumed'))


def first_level_of_each_place():
    found = (re.search(r"'(g1-0[01]-\d+)'", recipe.read_text()) for recipe in ROOT.glob('content/pictures/*.py'))
    return sorted(level[1] for level in found if level)


def all_tours():
    files = [*sorted(ROOT.glob('tools/tours/*.txt')), *(ROOT / f'tests/journeys/{name}.txt' for name in JOURNEYS)]
    return {file.stem: file.read_text() for file in files} | {
        'places': openings(first_level_of_each_place()),
        'stories': openings(solved_levels('story')),
        'clues': openings(solved_levels('clues')),
    }


def play(tour, shape, profile, shrink):
    """What went wrong, or nothing. The pictures lie in the profile, and its log tells which templates they show."""
    for name, words in (PLAYERS | services()).items():
        tour = tour.replace('{' + name + '}', words)
    if not re.match(r'(#.*\n|\n)*run\b', tour):
        tour = 'run\n' + tour
    tour = re.sub(r'^(run\b|shot ).*', r'\g<0>\ntemplates', tour, flags=re.M)  # the first of a run begins to watch
    tour = re.sub(r'^run\b.*', r'\g<0>\ndraw 600', tour, flags=re.M)  # only the shots are looked at
    width, height, notch, home_bar = (pixels // shrink for pixels in shape)
    return play_journey(profile, tour, '--size', f'{width}x{height}', '--insets', f'{notch},{home_bar}')


def with_insets(picture, shape):
    """The notch and the home bar, drawn where they would be."""
    scale, middle = picture.height / shape.height, picture.width / 2
    pen = ImageDraw.Draw(picture)
    if shape.notch:
        reach = picture.width * 0.24
        pen.rounded_rectangle((middle - reach, -40, middle + reach, shape.notch * scale), 24, fill='black')
    if shape.home_bar:
        reach, row = picture.width * 0.18, picture.height - shape.home_bar * scale / 2
        pen.rounded_rectangle((middle - reach, row - 3, middle + reach, row + 3), 3, fill='black')
    return picture


def sheet(title, files):
    """One screen on all shapes. The place of a picture that is missing stays empty."""
    widths = [round(PICTURE_HEIGHT * shape.width / shape.height) for shape in SHAPES]
    paper = Image.new('RGB', (sum(widths) + GAP * (len(SHAPES) + 1), HEADING + PICTURE_HEIGHT + GAP), '#444444')
    pen, font = ImageDraw.Draw(paper), ImageFont.truetype(str(CONTENT / 'builtin/Fonts/body.otf'), 28)
    pen.text((GAP, HEADING / 2), title, fill='white', font=font, anchor='lm')
    left = GAP
    for shape, width, file in zip(SHAPES, widths, files):
        pen.text((left + width, HEADING / 2), f'{shape.width}x{shape.height}', fill='#AAAAAA', font=font, anchor='rm')
        if file.exists():
            picture = Image.open(file).convert('RGB').resize((width, PICTURE_HEIGHT), Image.LANCZOS)
            paper.paste(with_insets(picture, shape), (left, HEADING))
        left += width + GAP
    return paper


def shown_templates(profile):
    lines = re.findall(r'on screen: (.*)', (profile / 'log.txt').read_text(errors='replace'))
    return {path for line in lines for path in line.split()}


def make_sheets(name, tour, folder, shrink=1):
    """What went wrong, and the templates that the sheets show."""
    profiles = [folder / f'profiles/{name}-{shape.width}x{shape.height}' for shape in SHAPES]
    faults = [f'{profile.name}: {fault}' for shape, profile in zip(SHAPES, profiles) if (fault := play(tour, shape, profile, shrink))]
    for shot in re.findall(r'^shot (\S+)', tour, re.M):
        title = f'{name}-{pathlib.Path(shot).stem}'
        sheet(title, [profile / shot for profile in profiles]).save(folder / f'{title}.png', compress_level=1)
    return faults, set().union(*map(shown_templates, profiles))


def never_shown(shown):
    files = [*ROOT.glob('content/scenes/*.scene'), *ROOT.glob('content/templates/**/*.scene')]
    return sorted({file.relative_to(ROOT / 'content').as_posix() for file in files} - shown)


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument('names', nargs='*', metavar='NAME')
    parser.add_argument('--half', action='store_true', help='plays at half the width and height, which is quicker')
    parser.add_argument('-j', type=int, default=2)
    options = parser.parse_args()
    tours = {name: tour for name, tour in all_tours().items() if not options.names or any(part in name for part in options.names)}
    if not tours:
        parser.error('the tours are: ' + ' '.join(all_tours()))
    faults, shown = [], set()
    with ThreadPoolExecutor(options.j) as pool:
        for name, (its_faults, its_templates) in zip(tours, pool.map(
                lambda name: make_sheets(name, tours[name], ROOT / 'build/sheets', 2 if options.half else 1), tours)):
            print(name, *its_faults, sep='\n', flush=True)
            faults += its_faults
            shown |= its_templates
    if not options.names:
        print('\nOn no sheet:', *never_shown(shown), sep='\n  ')
    print(f'{len(tours)} tours, {len(faults)} plays with faults; the sheets are in build/sheets/')
    return int(bool(faults))


if __name__ == '__main__':
    sys.exit(main())
