"""Getting about on the map, the garden, and the lottery."""
EDGE = 16  # no button or coin lies there
LOWEST_VIEW, SCREEN_MIDDLE, LONGEST_DRAG = -1165, 1280, 1600
MOST_COINS = 12
GARDEN, TERRACE = 300, 3500  # heights on the map
ROOMS = {'room1': 2050, 'room2': 1270, 'room3': 2930}


def is_there(screen):
    return screen.first('Doors/Furniture') and not screen.sheets


def enter(player):
    """A guide may lead elsewhere from there."""
    screen = player.settle(0)
    while not is_there(screen):
        player.game.do('tap RoomTab/Face', 'wait 0.6')
        screen = player.settle()


def slide(player, up):
    """Moves the view up the map, or down."""
    while abs(up) > 100:
        step = max(-LONGEST_DRAG, min(up, LONGEST_DRAG))
        player.game.do(f'drag {EDGE} {SCREEN_MIDDLE + step / 2} {EDGE} {SCREEN_MIDDLE - step / 2} 0.15')
        up -= step
    player.game.do('wait 0.25')


def look_at(player, height):
    slide(player, -2 * LONGEST_DRAG)
    slide(player, height - SCREEN_MIDDLE - LOWEST_VIEW)
    if not is_there(screen := player.look()):  # a guide has stepped in
        enter(player)
        return look_at(player, height)
    return screen


def tend_the_garden(player, waterings=0):
    """Raises its level and collects its coins; each watering is a video."""
    screen = look_at(player, GARDEN)
    while (sign := screen.first('SignBoard')) and 'Golden' in sign.parts:
        player.game.tap(sign, 1)
        player.diary.note('garden level')
        screen = player.settle(1)
    collect_coins(player)
    for _ in range(waterings):
        player.game.do('tap Garden/Can', 'tap CanDialog/Take', 'until Advert', 'until not Advert', 'wait 8')
        collect_coins(player)


def collect_coins(player):
    places = (player.game.where(f'GardenCoins/Coin[{number}]') for number in range(1, MOST_COINS + 1))
    if coins := [place for place in places if place]:
        for coin in coins:
            player.game.tap(coin, 0)
        player.game.do('wait 1.5')
        player.settle(0)


def draw_the_free_lot(player):
    if player.holdings()['freeSlot']:
        player.game.do('tap Doors/Lottery', 'tap Free', 'until 收下')
        player.settle(1)
