"""The player's books. The game logs what each frame does to the preferences below; a kill leaves the end of some frame, so
every frame has to add up by itself."""
import json

from player import tables

WATCHED = ['allStar', 'CoinCount', 'CouponCount', 'room1', 'room2', 'room3', 'itemrole', 'currentUnlockAppearance', 'travelItem',
           'cacheCoin', 'travelRewardReceive', 'travelingBackpackRewardState', 'owed', 'nationDaySign', 'ChrismasGeted', 'CDKey_',
           'CurrenCoinCount', 'currentMissionID', 'requestedMissionID', 'missionComplete', 'lotteryBalls', 'freeSlot', 'newYear']
PURSE = ('CoinCount', 'CouponCount')
MARK = 'watched: '

# Coins and coupons, by the preference or the name of the theme.
PRICES = {**{style.room + style.name: (style.coins, style.coupons) for style in tables.STYLES},
          **{f'itemrole{outfit.friend}{outfit.name}': (outfit.coins, outfit.coupons) for outfit in tables.OUTFITS},
          **{theme.name: (theme.coins, theme.coupons) for theme in tables.THEMES}}


def frames(log):
    """The holdings at the start, and after each frame that changed them."""
    states, state = [], {}
    for line in log.splitlines(keepends=True):
        if line.startswith(MARK) and line.endswith('\n'):
            state = {key: value for key, value in (state | json.loads(line.removeprefix(MARK))).items() if value is not None}
            states.append(state)
    return states


def difference(one, other):
    return {key: (one.get(key), other.get(key)) for key in sorted({*one, *other}) if one.get(key) != other.get(key)}


def owned(state):
    themes = json.loads(state.get('currentUnlockAppearance', '{}'))
    return {thing for thing in PRICES if state.get(thing) == 1 or themes.get(thing) == ''}  # a theme on trial has a date


def prizes(state):
    """That are paid for and not given yet."""
    return {debt['number'] for debt in json.loads(state.get('owed', '[]')) if debt['kind'] == 'prize'}


class Frame:
    def __init__(self, before, after):
        self.before, self.after, self.changed = before, after, difference(before, after)

    def rise(self, key):
        return self.after.get(key, 0) - self.before.get(key, 0)

    def gone(self, beginning):
        return any(key.startswith(beginning) and new is None for key, (_, new) in self.changed.items())

    def new(self, beginning):
        return [key for key, (old, _) in self.changed.items() if key.startswith(beginning) and old is None]

    def draws_a_prize(self):
        return bool(prizes(self.after) - prizes(self.before))

    def takes_a_present(self):
        """Something that can be claimed once has been."""
        return (bool(prizes(self.before) - prizes(self.after)) or self.gone('currentMissionID') or self.new('CDKey_')
                or (self.draws_a_prize() and any(key.startswith('newYear') for key in self.changed))
                or 'nationDaySign' in self.changed or 'ChrismasGeted' in self.changed or self.rise('travelingBackpackRewardState') < 0)

    def earns_coins(self):
        return self.rise('CurrenCoinCount') < 0 or any(f'lotteryBallsWithRole_{key[-1]}' in self.before for key in self.new('missionComplete'))

    def bill(self):
        """Coins and coupons for what this frame has given."""
        things = [PRICES[thing] for thing in owned(self.after) - owned(self.before)]
        coins = sum(coins for coins, _ in things) + sum(snack.coins * max(0, self.rise(f'travelItem{snack.item}')) for snack in tables.SNACKS)
        if self.rise('travelRewardReceive') <= 0:  # a fare is paid, or paid back; the departure uses it up
            coins += self.rise('cacheCoin')
        for key in self.new('lotteryBalls') + self.new('missionComplete'):
            mission = tables.MISSIONS.get(self.after.get(f'currentMissionIDWithRole_{key[-1]}'))
            if mission and key.startswith('lotteryBalls') == (mission['type'] == tables.BALL_MACHINE):
                coins += mission['spendvalue']
        if self.rise('CoinCount') < 0 and self.draws_a_prize():
            coins += tables.LOTTERY_PRICE
        return coins, sum(coupons for _, coupons in things)

    def fault(self):
        if owned(self.before) - owned(self.after) or self.rise('allStar') < 0:
            return 'something is taken away'
        if any(value < 0 for key, value in self.after.items() if key in PURSE or key.startswith('travelItem')):
            return 'less than nothing is left'
        paid = tuple(-self.rise(key) for key in PURSE)
        if self.takes_a_present() or self.earns_coins():
            return 'a present costs something' if max(paid) > 0 else ''
        if paid != self.bill() and not self.is_for_a_video():
            return f'{paid} coins and coupons are paid for what costs {self.bill()}'
        return ''

    def may_be_a_login(self):
        """It takes the fuller purse of device and account, so what was spent and never reached the account comes back."""
        return all(key in PURSE and self.rise(key) > 0 for key in self.changed)

    def is_for_a_video(self):
        videos = {f'travelItem{snack.item}' for snack in tables.SNACKS if not snack.coins}
        return set(self.changed) <= {*videos, 'owed'}


def check(states, with_account):
    """What doesn't add up."""
    steps = (Frame(before, after) for before, after in zip(states, states[1:]))
    return [f'{fault}: {frame.changed}' for frame in steps if not (with_account and frame.may_be_a_login()) and (fault := frame.fault())]
