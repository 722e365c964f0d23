"""Choosing a level: from the lists, the banner and the chapters."""
from . import tables

TABS = {'find': ['FindTab/Face'], 'new': ['FindTab/Face'], 'reward': ['FindTab/Face'], 'clues': ['ClueTab/Face'],
        'jigsaw': ['PictureTab/Face', 'Jigsaws'], 'twins': ['PictureTab/Face', 'Differences'],
        'story': ['StoryTab/Face', 'StoryKind'], 'friends': ['StoryTab/Face', 'FriendKind'],
        'travel': ['StoryTab/Face', 'TravelKind']}
# A swipe, and a short one that stops the list's flight.
DOWN = 'drag 720 700 720 1800 0.25', 'drag 720 1800 720 1760 0.15', 'wait 0.3'
UP = 'drag 720 1800 720 700 0.25', 'drag 720 700 720 660 0.15', 'wait 0.3'


def scroll_to(player, choose):
    """Through the open list, down and then up, until `choose` finds a thing on the screen."""
    for way in (DOWN, UP):
        before = None
        for _ in player.patience(60, 'the list has no end'):
            screen = player.look()
            if thing := choose(screen):
                return thing
            if screen.things == before:
                break
            before = screen.things
            player.game.do(*way)
    return None


# ---- the card to tap, if there is one

def waiting_card(player, _kind=None):
    return scroll_to(player, lambda screen: screen.showing('Play'))


def reward_card(player, _kind):
    return scroll_to(player, lambda screen: next((card for card in screen.all('ListRewardItem*') if 'Watch' in card.parts), None))


def new_picture(player, _kind):
    """They don't shorten the wait by a video."""
    offer = scroll_to(player, lambda screen: screen.first('BottomBar/*Take', 'BottomBar/*Skip'))
    if offer.text != '免费领取':
        return None
    player.game.tap(offer, 1.5)
    return waiting_card(player)


def card_in_a_chapter(player, kind):
    chapter = scroll_to(player, lambda screen: screen.showing('New'))
    if not chapter and kind == 'story':  # its last level is for a video
        chapter = player.look().all('ListItemChapter*')[-1]
    if not chapter:
        return None
    player.game.tap(chapter, 1)
    card = scroll_to(player, lambda screen: screen.showing('Play') or screen.first('Cell?/Unlock'))
    return card or player.game.fail('a chapter promises a new level, and has none')


CARDS = {'new': new_picture, 'reward': reward_card} | dict.fromkeys(('story', 'friends', 'travel'), card_in_a_chapter)


def play(player, kind, count=1):
    """Up to so many levels of a kind in a row. Tells how many it were."""
    played = player.diary.played
    before, left = len(played), len(set(tables.LEVELS[kind]) - set(played))
    if not left:
        return 0
    player.game.do(f'set adverts {"none" if kind == "clues" else "ready"}')  # their solutions know no banner
    player.open(*TABS[kind])
    if card := CARDS.get(kind, waiting_card)(player, kind):
        player.levels_wanted = before + min(count, left)
        player.game.tap(card, 0.5)
        player.settle()
    player.game.do('set adverts ready')
    return len(played) - before
