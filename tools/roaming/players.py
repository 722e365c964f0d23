"""Who roams, and where they head between their random touches."""
from game import CONTENT
from player import tables

PAST_THE_FIRST_LEVEL = ['pref galleryTutorialEnableKey 0', 'pref game1_tuto_finished 1']
AT_HOME_IN_THE_HOUSE = ['pref storyGuide 1', 'pref FirstDecorateTutor 1', 'pref garden_level 5', 'pref firstIntroduction 0',
                        'pref firstRoleShow 1', 'pref dialogueTutor 1', 'pref roleState4 -1', 'pref travelUITutor 2']
WISHES = {1: (14, 2), 2: (33, 1), 3: (47, 0)}  # mission and spot: the ball machine, and shopping twice
FRIENDS_AND_LUGGAGE = [*(f'pref roleFavorable{friend} 45' for friend in tables.FRIENDS),
                       *(f'pref requestedMissionIDWithRole_{friend} {mission}' for friend, (mission, _) in WISHES.items()),
                       *(f'pref missionSpotWithRole_{friend} {spot}' for friend, (_, spot) in WISHES.items()),
                       *(f'pref travelItem{kind}{item} 1' for item in (1, 3, 4, 6, 7, 11, 12, 13, 14) for kind in ('', 'Unlock'))]

# The lines that prepare each one's first visit. The middle one meets the guides to the garden and to the first friend.
PLAYERS = {
    'new': [],
    'middle': [*PAST_THE_FIRST_LEVEL, 'won g1-00-001 7', 'pref CoinCount 400', 'pref CouponCount 6'],
    'late': [*PAST_THE_FIRST_LEVEL, *AT_HOME_IN_THE_HOUSE, *FRIENDS_AND_LUGGAGE, 'won g1-00-001 30', 'won g2-00-023 8', 'won g3-00-006 8',
             'won g4-01-01 4', 'pref CoinCount 9000', 'pref CouponCount 80'],
}

# What is tapped, one after the other.
IN_THE_HOUSE = ['Buttons/Wardrobe Shelf/Item[2]', 'Buttons/Roles', 'Doors/Furniture', 'Doors/Themes', 'Doors/Lottery', 'RoomSignIn', 'Backpack/Bag',
                'Backpack/Bag Fare Snack', *(f'{friend}/Ask {friend}/Open' for friend in tables.FRIENDS.values()),
                'room1/bedstand StyleStrip/StyleCell[2]', 'GardenCoins/Coin']
ON_THE_LISTS = ['Settings', 'Buttons/Notices Notice1', 'Buttons/Notices Notice1 ToTree', 'StoryTab/Face', 'PictureTab/Face', 'ClueTab/Face']
MISSIONS = ['clock', 'turned', 'dark', 'moving', 'hair']


def taps(things):
    return [f'tap {thing}' for thing in things.split()]


def right_moves(level):
    """Story and clue levels have them written down; in the others the game knows the next one."""
    return tables.solution(level)[:-1] if any(CONTENT.glob(f'journeys/*/{level}.txt')) else ['solve', 'wait 0.4'] * 45


def errand(dice, player):
    """Lines that lead from the first list to somewhere that chance alone seldom reaches. Any of them may fail."""
    where = dice.choice(['house', 'house', 'house', 'lists', 'lists', 'level', 'level'])
    if where == 'house':
        return ['tap RoomTab/Face', 'wait 1', *taps(dice.choice(IN_THE_HOUSE))]
    if where == 'lists':
        return taps(dice.choice(ON_THE_LISTS))
    kind = dice.choice(['find', 'reward', 'jigsaw', 'twins', 'story', 'friends', 'travel', 'clues', 'mission'] if player == 'late'
                       else ['find', 'jigsaw', 'twins'])
    if kind == 'mission':
        return [f'mission {dice.choice(MISSIONS)}', 'wait 3']
    level = dice.choice(tables.LEVELS[kind][:None if player == 'late' else 3])
    moves = right_moves(level)
    # Not before the first level's guide: `solve` moves the picture, which no finger can while the guide holds it.
    return ['stored game1_tuto_finished 1', f'level {level}', 'wait 3', *moves[:dice.choice([0, len(moves) // 3, None, None])]]
