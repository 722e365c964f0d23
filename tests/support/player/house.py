"""Getting about on the map, the garden, and the lottery."""
from . import tables

LEFT_EDGE, RIGHT_EDGE = 16, 1424  # no button or coin lies there, but the bee may pass
LOWEST_VIEW, SCREEN_MIDDLE, LONGEST_DRAG = -1165, 1280, 1600
GARDEN, TERRACE = 300, 3500  # heights on the map
ROOMS = {'room1': 2050, 'room2': 1270, 'room3': 2930}


def is_there(screen):
    return screen.first('Doors/Furniture') and not screen.sheets


def enter(player):
    """A guide may lead elsewhere from there."""
    screen = player.settle(0)
    for _ in player.patience(4, 'the house cannot be reached'):
        if is_there(screen):
            return
        player.game.do('tap RoomTab/Face', 'wait 0.6')
        screen = player.settle()


def slide(player, up):
    """Moves the view up the map, or down."""
    while abs(up) > 100:
        step = max(-LONGEST_DRAG, min(up, LONGEST_DRAG))
        bee = player.game.where('Garden/Bee')
        edge = RIGHT_EDGE if bee and bee[0] < RIGHT_EDGE / 2 else LEFT_EDGE
        player.game.do(f'drag {edge} {SCREEN_MIDDLE + step / 2} {edge} {SCREEN_MIDDLE - step / 2} 0.15')
        up -= step
    player.game.do('wait 0.25')


def look_at(player, height):
    for _ in player.patience(3, 'the map does not stay free'):
        slide(player, -2 * LONGEST_DRAG)
        slide(player, height - SCREEN_MIDDLE - LOWEST_VIEW)
        if is_there(screen := player.look()):
            return screen
        enter(player)  # a guide has stepped in


def tend_the_garden(player):
    look_at(player, GARDEN)
    if not player.holdings()['garden_level']:
        return
    collect_coins(player)
    while (sign := player.settle(0).first('SignBoard')) and 'Golden' in sign.parts:
        with player.counting(garden_level=1):
            player.game.tap(sign, 1)


def collect_coins(player):
    """The last first, so that the others keep their numbers. One that is still growing brings nothing."""
    player.game.do('wait 1.5')
    before = player.holdings()
    level = tables.GARDEN[before['garden_level']]
    coins = [f'GardenCoins/Coin[{number}]' for number in range(level['produceLimit'], 0, -1)]
    tapped = sum(player.game.tries(f'tap {coin}') for coin in coins if player.game.where(coin))
    player.game.do('wait 1')
    gain = player.holdings()['CoinCount'] - before['CoinCount']
    if gain not in [number * level['produceValue'] for number in range(tapped // 2, tapped + 1)]:
        player.game.fail(f'{tapped} coins of {level} have brought {gain}')


def draw_the_free_lot(player):
    if player.holdings()['freeSlot']:
        player.game.do('tap Doors/Lottery', 'tap Free', 'until 收下')
        player.settle(1)
