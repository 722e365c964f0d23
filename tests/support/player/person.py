"""The player's eyes and patience: they follow the guides, take what is offered, and solve the level that opens."""
import contextlib

from . import tables
from .diary import Diary, owner

# What they tap on a pop-up, the first that is there.
ANSWERS = ('GetRewardPanel*', 'NewItem/*Continue', 'NewItem/*Use', '收下', '打个招呼', '欢迎', '开始', '摇一摇', '再摇一次', '领取奖金',
           '不用了', 'DoubleCheck/*Once', 'CanDialog/*Take', 'CoinTip/*Buy', 'CommentDialog/*Close', 'FinishUI/*Home',
           'FinishUI/*Onwards', 'Panel/Close', '知道了', '回到主页', 'Ok', 'Continue', 'BackHome')
# The guides that want something other than a tap into their spotlight, by their words.
ERRANDS = {'点击金币可立即收取': ('tap GardenCoins/Coin', 'wait 1.5'), '因为是第一次旅行*': ('until 旅行回来了*',)}
SCRIPTED_SCENES = ('GameScene4', 'GameScene9')  # story and clues
SECONDS_A_LEVEL = 120  # what a person needs; they pass with the app asleep


class Player:
    def __init__(self):
        self.game = None  # the Session of the moment
        self.diary = Diary()
        self.levels_wanted = 0  # until so many are played, they go on by the result's "next"

    def patience(self, tries, complaint):
        """For a loop that must be left within so many turns."""
        yield from range(tries)
        self.game.fail(complaint)

    # ---- what they know

    def look(self):
        screen = self.game.look()
        if pile := self.diary.pile_on(screen):
            self.game.fail(f'these lie on one another: {pile}')
        return screen

    def holdings(self):
        """The device's preferences."""
        self.game.do('wait 0.05')  # until they are written
        return self.game.preferences()

    @contextlib.contextmanager
    def counting(self, **changes):
        """What they do meanwhile must change these holdings by exactly so much."""
        before = self.holdings()
        yield
        after = self.holdings()
        if (counted := {key: after[key] - before[key] for key in changes}) != changes:
            self.game.fail(f'{changes} was due, and {counted} came')

    # ---- pop-ups and guides

    def choose(self, screen):
        """What to tap on the pop-up or guide that lies on top; None while there is nothing yet."""
        on_top = owner(screen.sheets[-1])
        if screen.holes and (on_top == 'TutorMgr' or not screen.first(*ANSWERS)):
            return screen.first('TutorMgr/Block') or screen.holes[-1]
        if on_top == 'SignView' and (today := screen.showing('Hand')):
            return today
        if len(self.diary.played) < self.levels_wanted and (onwards := screen.first('不用了', 'FinishUI/*Next')):
            return onwards
        return screen.first(*ANSWERS)

    def answer(self, screen):
        """Deals with what asks for attention; False when nothing does."""
        if errand := next((lines for words, lines in ERRANDS.items() if screen.says(words)), None):
            self.game.do(*errand)
        elif 'Advert' in map(owner, screen.sheets):
            self.game.do('until not Advert')
        elif screen.sheets and (thing := self.choose(screen)):
            self.game.tap(thing, 0.7)
        elif screen.sheets or not screen.scene:
            self.game.do('wait 0.5')
        elif back := screen.first('ChapterBack'):
            self.game.tap(back, 0.6)
        else:
            return False
        return True

    def settle(self, quiet_looks=2):
        """Until the home screen has been quiet for a while. Levels may open on the way."""
        calm, solved = 0, None
        for _ in self.patience(120, 'the screen does not come to rest'):
            screen = self.look()
            if screen.scene.startswith('GameScene') and screen.level != solved:
                calm, solved = 0, self.solve()
            elif self.answer(screen):
                calm = 0
            elif calm >= quiet_looks and screen.scene == 'Gallery':
                self.levels_wanted = 0
                return screen
            else:
                calm += 1
                self.game.do('wait 0.4')

    def open(self, *things):
        for thing in things:
            self.game.do(f'tap {thing}', 'wait 0.4')
        return self.settle(1)

    # ---- levels

    def solve(self):
        """The level that has opened, up to its result. Gives its name."""
        self.game.do('until not Advert', 'until not Loading', 'wait 1')
        screen = self.look()
        level, for_a_friend = screen.level.removesuffix('t'), screen.first('MissionBack')  # "t": the tutorial's twin
        if level in self.diary.played and not for_a_friend:  # a guide or "next" has led there
            self.game.do('tap TopBar/Back', 'tap 回到主页', 'wait 1')
            return screen.level
        if screen.scene in SCRIPTED_SCENES:
            self.game.do(*tables.solution(level))
        else:
            self.solve_move_by_move()
        self.game.do(f'sleep {SECONDS_A_LEVEL}')
        if not for_a_friend:
            self.diary.played.append(level)
        return screen.level

    def solve_move_by_move(self):
        for _ in self.patience(200, 'the level does not end'):
            screen = self.look()
            if screen.first('FinishUI/*', 'SpecialFinish/*', 'NewItem/*'):
                return
            if screen.holes or screen.sheets and screen.first(*ANSWERS):
                self.answer(screen)
            else:
                self.game.do('wait 0.15' if self.game.tries('solve') else 'wait 0.5')
