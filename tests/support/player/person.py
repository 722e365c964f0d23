"""The player's eyes and patience: they follow the guides, take what is offered, and solve the level that opens."""
from . import tables
from .diary import Diary, owner

# What they tap on a pop-up, the first that is there.
ANSWERS = ('GetRewardPanel*', 'NewItem/*Continue', 'NewItem/*Use', '收下', '打个招呼', '欢迎', '开始', '摇一摇', '再摇一次', '领取奖金', '不用了',
           'DoubleCheck/*Once', 'CanDialog/*Take', 'CoinTip/*Buy', 'CommentDialog/*Close', 'FinishUI/*Home', 'FinishUI/*Onwards', 'Panel/Close', '知道了', '回到主页', 'Ok', 'Continue', 'BackHome')
SCRIPTED_SCENES = ('GameScene4', 'GameScene9')  # story and clues
SECONDS_A_LEVEL = 120  # what a person needs; they pass with the app asleep


class Player:
    def __init__(self):
        self.game = None  # the Session of the moment
        self.diary = Diary()
        self.wants_next = 0  # so many more levels by the result's "next"

    # ---- what they know

    def look(self):
        screen = self.game.look()
        if pile := self.diary.pile_on(screen):
            self.game.fail(f'these lie on one another: {pile}')
        return screen

    def holdings(self):
        """The device's preferences; 0 for what it doesn't have."""
        self.game.do('wait 0.05')  # until they are written
        return self.game.preferences()

    # ---- pop-ups and guides

    def answer(self, screen):
        """Deals with what asks for attention; False when nothing does."""
        on_top = owner(screen.sheets[-1]) if screen.sheets else None
        if on_top == 'Advert':
            self.game.do('until not Advert')
        elif screen.says('点击金币可立即收取'):
            self.game.do('tap GardenCoins/Coin', 'wait 1.5')
        elif screen.says('因为是第一次旅行*'):
            self.game.do('until 旅行回来了*')
        elif screen.holes and on_top in ('TutorMgr', 'Guides') or screen.holes and not screen.first(*ANSWERS):
            self.game.tap(screen.first('TutorMgr/Block') or screen.holes[-1], 0.8)
        elif on_top == 'SignView' and (today := screen.showing('Hand')):
            self.game.tap(today, 0.6)
        elif on_top and self.wants_next and screen.first('FinishUI/*Next') and not screen.first('不用了'):
            self.go_on(screen)
        elif on_top and screen.first(*ANSWERS):
            self.game.tap(screen.first(*ANSWERS), 0.6)
        elif on_top or not screen.scene:
            self.game.do('wait 0.5')
        else:
            return False
        return True

    def go_on(self, screen):
        self.game.tap(screen.first('FinishUI/*Next'), 1.2)

    def settle(self, quiet_looks=2):
        """Until the home screen has been quiet for a while. A level may open on the way."""
        calm, solved = 0, None
        for _ in range(120):
            screen = self.look()
            if screen.scene.startswith('GameScene') and screen.level != solved:
                self.wants_next -= bool(solved and self.wants_next)
                solved = self.solve()
            elif screen.first('ChapterBack') and not screen.sheets:
                self.game.tap(screen.first('ChapterBack'), 0.6)
            elif not self.answer(screen):
                calm += 1
                if calm > quiet_looks and screen.scene == 'Gallery':
                    self.wants_next = 0
                    return screen
                self.game.do('wait 0.4')
                continue
            calm = 0
        self.game.fail('the screen does not come to rest')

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
            self.wants_next = 0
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
        for _ in range(200):
            screen = self.look()
            if screen.first('FinishUI/*', 'SpecialFinish/*', 'NewItem/*'):
                return
            if screen.holes or screen.sheets and screen.first(*ANSWERS):
                self.answer(screen)
            else:
                self.game.do('wait 0.15' if self.game.tries('solve') else 'wait 0.5')
        self.game.fail('the level does not end')
