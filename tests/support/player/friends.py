"""Doing what the friends ask for."""
from . import house, shopping, tables

BUBBLE_HEIGHT = 1600  # on the screen, with room for the answers below


def wish_of(holdings, friend):
    return tables.MISSIONS.get(holdings[f'currentMissionIDWithRole_{friend}'])


def furniture_for(mission):
    if mission['checkdecorate']:
        return next(style for style in tables.STYLES if f'{style.room}|{style.piece}|{style.name}' == mission['checkdecorate'])
    return None


def can_grant(holdings, mission):
    style = furniture_for(mission)
    if style and not shopping.owns(holdings, style):
        return shopping.can_pay(holdings, style)
    return mission['spendvalue'] <= holdings['CoinCount']


def go_to(player, name):
    """Until the friend's bubble is in the middle of the screen."""
    for height in (None, house.GARDEN + 500, house.TERRACE):
        screen = house.look_at(player, height) if height else player.look()
        if bubble := screen.first(f'{name}/*Dialogue/*'):
            return house.slide(player, bubble.at[1] - BUBBLE_HEIGHT)
    player.game.fail(f'{name} has a wish, and is nowhere to be seen')


def talk_it_through(player, friend):
    name, favour = tables.FRIENDS[friend], f'roleFavorable{friend}'
    before = player.holdings()[favour]
    for _ in player.patience(12, f'{name} is not content'):
        house.enter(player)
        go_to(player, name)
        player.game.tap(player.look().first(*(f'{name}/*Dialogue/*{part}' for part in ('Go', 'Done', 'Open', 'Ask'))), 0.4)
        player.settle(0)
        if player.holdings()[favour] > before:
            return


def grant(player, friend, mission):
    if (style := furniture_for(mission)) and player.holdings()[f'id{style.room}{style.piece}'] != style.name:
        shopping.put_up(player, style)
    due = {f'roleFavorable{friend}': mission['reward_favorable']}
    if mission['type'] != tables.BALL_MACHINE:  # its prize is luck
        due['CoinCount'] = tables.coins_for(mission) - mission['spendvalue']
    with player.counting(**due):
        talk_it_through(player, friend)
    player.diary.note(f'mission {mission["missionid"]}')
    player.settle()


def help_all(player):
    for friend in tables.FRIENDS:
        holdings = player.holdings()
        mission, is_away = wish_of(holdings, friend), holdings[f'characterTravelState_{friend}']
        if mission and not is_away and can_grant(holdings, mission):
            grant(player, friend, mission)
