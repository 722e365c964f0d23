"""What coins, coupons and videos are for: furniture and outfits."""
from . import house, tables

PAY = ('Buy', 'Redeem', 'OutfitTip/*Watch')


def key_of(thing):
    return thing.room + thing.name if isinstance(thing, tables.Style) else f'itemrole{thing.friend}{thing.name}'


def owns(holdings, thing):
    return bool(holdings[key_of(thing)])


def can_pay(holdings, thing, savings=0):
    if thing.coins:
        return thing.coins + savings <= holdings['CoinCount']
    return thing.by_video or 0 < thing.coupons <= holdings['CouponCount']


def pay(player, thing):
    """With its price tag on the screen, or its video running."""
    with player.counting(CoinCount=-thing.coins, CouponCount=-thing.coupons, **{key_of(thing): 1}):
        if offer := player.look().first(*PAY):
            player.game.tap(offer, 0.3)
        player.game.do('until NewItem/Use', 'tap NewItem/Use', 'wait 0.6')
    player.diary.note(f'bought {thing.name}')


def open_the_styles(player, style):
    """Of its piece; false while friends and their bubbles cover all of that. Another piece may stand in front of the middle."""
    titles = [other.title for other in tables.STYLES if (other.room, other.piece) == (style.room, style.piece)]
    house.look_at(player, house.ROOMS[style.room])
    if not (place := player.game.where(f'{style.room}/{style.piece}')):
        return False
    for aside, above in ((0, 0), (0, 110), (-110, 60), (200, 60), (-110, 0), (110, 0)):
        player.game.tap((place[0] + aside, place[1] + above), 0.5)
        if player.look().first(*titles):
            return True
    player.game.fail(f'no tap opens the {style.piece} of {style.room}')


def put_up(player, style):
    """Buys it first, if need be. What is covered today waits for another day."""
    is_theirs = owns(player.holdings(), style)
    if not open_the_styles(player, style):
        return
    player.game.do(f'tap StyleStrip/StyleCell[{style.place}]', 'wait 0.6')
    if not is_theirs:
        pay(player, style)
    player.settle(0)


def buy_outfit(player, outfit):
    player.game.do('tap Buttons/Wardrobe', 'wait 0.6')
    for _ in player.patience(len(tables.NAMES), f'{outfit} is for a friend who is not in the wardrobe'):
        if player.game.tries(f'expect Plate {tables.NAMES[outfit.friend]}'):
            break
        player.game.do('tap Turns/Next')
    player.game.do(f'tap {outfit.position.title()}Tab', 'wait 0.3', f'tap Shelf/Item[{outfit.place}]', 'wait 0.6')
    pay(player, outfit)
    player.settle(1)


def spend(player, savings):
    """On all that they can pay for, once every room is open: the cheap things first, and furniture before outfits."""
    holdings = player.holdings()
    for things, buy in ((tables.STYLES, put_up), (tables.OUTFITS, buy_outfit)):
        for thing in sorted(things, key=lambda thing: (thing.coins, thing.coupons)):
            if not owns(holdings, thing) and can_pay(holdings, thing, savings):
                buy(player, thing)
                holdings = player.holdings()
