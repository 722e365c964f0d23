"""What coins, coupons and videos are for: furniture and outfits."""
from . import house, tables

PAY = ('Buy', 'Redeem', 'OutfitTip/*Watch')


def owns(holdings, thing):
    is_style = isinstance(thing, tables.Style)
    return bool(holdings[thing.room + thing.name if is_style else f'itemrole{thing.friend}{thing.name}'])


def can_pay(holdings, thing, savings=0):
    is_for_sale = thing.coins or thing.coupons or thing.by_video
    return is_for_sale and (not thing.coins or thing.coins + savings <= holdings['CoinCount']) and thing.coupons <= holdings['CouponCount']


def is_room_open(holdings, room):
    return holdings['allStar'] >= holdings[f'{room}_unlock']


def pay(player, thing):
    """With its price tag on the screen. Exactly that price must be gone afterwards."""
    before = player.holdings()
    if offer := player.look().first(*PAY):
        player.game.tap(offer, 0.3)
    player.game.do('until NewItem/Use', 'tap NewItem/Use', 'wait 0.6')
    after = player.holdings()
    paid = tuple(before[purse] - after[purse] for purse in ('CoinCount', 'CouponCount'))
    if paid != (thing.coins, thing.coupons) or not owns(after, thing):
        player.game.fail(f'{thing} has cost {paid}, and is {"" if owns(after, thing) else "not "}theirs')
    player.diary.note(f'bought {thing.name}')


def open_the_styles(player, style):
    """Of its piece. Another piece, or a friend, may stand in front of the middle."""
    titles = [other.title for other in tables.STYLES if (other.room, other.piece) == (style.room, style.piece)]
    house.look_at(player, house.ROOMS[style.room])
    x, y = player.game.where(f'{style.room}/{style.piece}')
    for aside, above in ((0, 0), (0, 110), (-110, 60), (200, 60), (-110, 0), (110, 0)):
        player.game.tap((x + aside, y + above), 0.5)
        if player.look().first(*titles):
            return
    player.game.fail(f'no tap reaches the {style.piece} of {style.room}')


def put_up(player, style):
    """Buys it first, if need be."""
    is_theirs = owns(player.holdings(), style)
    open_the_styles(player, style)
    player.game.do(f'tap StyleStrip/StyleCell[{style.place}]', 'wait 0.6')
    if not is_theirs:
        pay(player, style)
    player.settle(0)


def buy_furniture(player, savings):
    """All that they can pay for, the cheap things first."""
    for style in sorted(tables.STYLES, key=lambda style: (style.coins, style.coupons)):
        holdings = player.holdings()
        if not owns(holdings, style) and can_pay(holdings, style, savings) and is_room_open(holdings, style.room):
            put_up(player, style)


def buy_outfit(player, outfit):
    player.game.do('tap Buttons/Wardrobe', 'wait 0.6')
    while not player.game.tries(f'expect Plate {tables.NAMES[outfit.friend]}'):
        player.game.do('tap Turns/Next')
    player.game.do(f'tap {outfit.position.title()}Tab', 'wait 0.3', f'tap Shelf/Item[{outfit.place}]', 'wait 0.6')
    pay(player, outfit)
    player.settle(1)


def buy_outfits(player, savings):
    for outfit in sorted(tables.OUTFITS, key=lambda outfit: (outfit.coins, outfit.coupons)):
        holdings = player.holdings()
        comes_first = [style for style in tables.STYLES if not owns(holdings, style) and (style.coins and outfit.coins or style.coupons and outfit.coupons)]
        if not comes_first and not owns(holdings, outfit) and can_pay(holdings, outfit, savings):
            buy_outfit(player, outfit)
