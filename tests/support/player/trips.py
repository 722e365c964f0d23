"""Packing the backpack by the travel guide."""
from . import house, tables


def to_make(holdings):
    return [trip for trip in tables.TRIPS if not holdings[f'travelGamePass{trip.chapter}']]


def can_pack(holdings, trip):
    """The friend who offers the trip must be of its party."""
    snack = trip.snack
    can_buy = holdings[f'travelItemUnlock{snack.item}'] and holdings['CoinCount'] >= snack.coins
    has_snack = holdings[f'travelItem{snack.item}'] or can_buy
    return holdings['travelRole'] in trip.party and has_snack and holdings[f'travelItem{trip.postcard.item}']


def card(player, name):
    """In the open drawer."""
    for _ in player.patience(8, f'{name} is not in the drawer'):
        if (place := player.game.where(name)) and 200 < place[0] < 1240:
            return place
        player.game.do('drag 1000 500 600 500 0.6', 'wait 0.5')


def pack(player, trip):
    player.game.do('tap TravelUI/Snack', 'wait 0.5')
    snack = card(player, trip.snack.name)
    if not player.holdings()[f'travelItem{trip.snack.item}']:
        player.game.tap(min(player.look().all('SnackCard/Buy'), key=lambda buy: abs(buy.at[0] - snack[0])))
        player.game.do('tap BuySnack/Pay', 'wait 1')
    player.game.tap(snack, 0.6)
    player.game.do('tap TravelUI/Postcard', 'wait 0.5')
    player.game.tap(card(player, trip.postcard.name), 0.6)


def unpack(player):
    if player.holdings()['travelingBackpackRewardState']:
        house.look_at(player, house.GARDEN)
        player.game.do('tap Backpack/Bag', 'until 收下')
        player.settle()


def send_off(player):
    """Where the offer fits no trip that is still to be made, its friend goes alone."""
    holdings = player.holdings()
    if not holdings['travelRole'] or holdings['travelRewardReceive']:
        return
    house.look_at(player, house.GARDEN)
    player.game.do('tap Backpack/Bag', 'wait 0.8')
    if player.look().first('TravelUI/*Leave'):
        if trip := next((trip for trip in to_make(holdings) if can_pack(holdings, trip)), None):
            pack(player, trip)
        player.game.do('tap TravelUI/Fare', 'tap TravelUI/Leave', 'until Departure', 'until not Departure')
        player.diary.note(f'trip {trip.chapter if trip else "into the blue"}')
    player.settle(1)
