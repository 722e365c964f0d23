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
    return mission['spendvalue'] <= holdings['CoinCount'] and (not style or shopping.owns(holdings, style) or shopping.can_pay(holdings, style))


def go_to(player, name):
    """Until the friend's bubble is in the middle of the screen."""
    for height in (None, house.GARDEN + 500, house.TERRACE):
        screen = house.look_at(player, height) if height else player.look()
        if bubble := screen.first(f'{name}/*Dialogue/*'):
            return house.slide(player, bubble.at[1] - BUBBLE_HEIGHT)
    player.game.fail(f'{name} has a wish, and is nowhere to be seen')


def grant(player, friend, mission):
    name, favour = tables.FRIENDS[friend], f'roleFavorable{friend}'
    before = player.holdings()
    if (style := furniture_for(mission)) and before[f'id{style.room}{style.piece}'] != style.name:
        shopping.put_up(player, style)
    for _ in range(12):
        house.enter(player)
        go_to(player, name)
        player.game.tap(player.look().first(*(f'{name}/*Dialogue/*{part}' for part in ('Go', 'Done', 'Open', 'Ask'))), 0.4)
        player.settle(0)
        if player.holdings()[favour] >= before[favour] + mission['reward_favorable']:
            player.diary.note(f'mission {mission["missionid"]}')
            return player.settle()
    player.game.fail(f'{name} is not content with mission {mission["missionid"]}')


def help_all(player):
    for friend in tables.FRIENDS:
        holdings = player.holdings()
        if (mission := wish_of(holdings, friend)) and not holdings[f'characterTravelState_{friend}'] and can_grant(holdings, mission):
            grant(player, friend, mission)
