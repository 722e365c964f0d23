"""Choosing a level: from the lists, the banner and the chapters."""
from . import tables

TABS = {'find': ['FindTab/Face'], 'new': ['FindTab/Face'], 'reward': ['FindTab/Face'], 'clues': ['ClueTab/Face'],
        'jigsaw': ['PictureTab/Face', 'Jigsaws'], 'twins': ['PictureTab/Face', 'Differences'],
        'story': ['StoryTab/Face', 'StoryKind'], 'friends': ['StoryTab/Face', 'FriendKind'], 'travel': ['StoryTab/Face', 'TravelKind']}
IN_CHAPTERS = ('story', 'friends', 'travel')
UP, DOWN = 'drag 720 1800 720 700 0.25', 'drag 720 700 720 1800 0.25'
LOWEST, HIGHEST = 330, 2050  # between the bars


def left(player, kind):
    return [level for level in tables.LEVELS[kind] if level not in player.diary.played]


def scroll_to(player, choose):
    """Through the open list, down and then up, until `choose` finds a thing on the screen."""
    for way in (DOWN, UP):
        before = None
        while (screen := player.look()).things != before:
            if thing := choose(screen):
                return thing
            before = screen.things
            x, y = way.split()[3:5]
            player.game.do(way, f'drag {x} {y} {x} {int(y) - 40} 0.15', 'wait 0.3')  # the second finger stops its flight
    return None


def waiting_card(screen):
    return screen.showing('Play')


def card_for_a_video(screen):
    return next((card for card in screen.all('ListRewardItem*') if 'Watch' in card.parts), None)


def play_card(player, card):
    before = len(player.diary.played)
    if card:
        player.game.tap(card, 0.5)
        player.settle()
    return len(player.diary.played) - before


def play(player, kind, count=1):
    """Up to so many levels of a kind in a row. Tells how many it were."""
    if not left(player, kind):
        return 0
    player.game.do(f'set adverts {"none" if kind == "clues" else "ready"}')  # their solutions know no banner
    player.open(*TABS[kind])
    if kind in IN_CHAPTERS:
        return play_chapter(player, kind, count)
    if kind == 'new':
        return play_new_picture(player)
    card = scroll_to(player, card_for_a_video if kind == 'reward' else waiting_card)
    player.wants_next = 0 if kind == 'reward' else min(count, len(left(player, kind))) - 1
    played = play_card(player, card)
    player.game.do('set adverts ready')
    return played


def play_new_picture(player):
    banner = scroll_to(player, lambda screen: screen.first('BottomBar/*Take', 'BottomBar/*Skip'))
    if not banner or banner.text != '免费领取':
        return 0
    player.game.tap(banner, 1.5)
    return play_card(player, scroll_to(player, waiting_card))


def play_chapter(player, kind, count):
    chapter = scroll_to(player, lambda screen: screen.showing('New'))
    if not chapter and kind == 'story':  # its last level is for a video
        chapter = scroll_to(player, lambda screen: screen.all('ListItemChapter*')[-1])
    if not chapter:
        return 0
    player.game.tap(chapter, 1)
    card = scroll_to(player, lambda screen: waiting_card(screen) or screen.first('Cell?/Unlock'))
    if not card:
        player.game.fail('a chapter promises a new level, and has none')
    player.wants_next = count - 1
    return play_card(player, card)
