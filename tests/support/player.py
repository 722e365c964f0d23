"""Someone who plays by what is on the screen: follows the guides, takes what is offered, and solves what a card opens."""
import re

from game import CONTENT

# What they tap on a pop-up, the first that is there.
ANSWERS = ('CloseAdvert', 'GetRewardPanel*', 'NewItem/*Continue', '收下', '打个招呼', '欢迎', '开始', '换装完成', '摇一摇', '再摇一次', '领取奖金', '不用了', 'DoubleCheck/*Once', 'FinishUI/*Home', 'Close', '知道了',
           '回到主页', 'Ok', 'Continue', 'BackHome')
LISTS = {'find': ['FindTab/Face'], 'jigsaw': ['PictureTab/Face', 'Jigsaws'], 'twins': ['PictureTab/Face', 'Differences'], 'clues': ['ClueTab/Face']}
NO_TITLE = re.compile(r'解锁|关卡 \d+|新|')


def solution(level):
    """Of a story or clue level: the moves of the journey that its recipe wrote."""
    lines = next(CONTENT.glob(f'journeys/*/{level}.txt')).read_text().splitlines()
    first = lines.index('tap "重新开始"') + 2 if 'tap "重新开始"' in lines else lines.index('until not Loading') + 1
    return lines[first:lines.index('until FinishUI') + 1]


class Player:
    def __init__(self):
        self.game = None
        self.played = []  # the levels' names
        self.titles = set()
        self.met = []  # (levels played, pop-up or guide)
        self.piles = set()  # pop-ups and guides that were open at once

    def look(self):
        screen = self.game.look()
        owners = tuple(dict.fromkeys(sheet.split('/')[0 if sheet.startswith(('TutorMgr', 'Advert')) else 1] for sheet in screen.sheets if '/' in sheet))
        self.met += [(len(self.played), owner) for owner in owners if (len(self.played), owner) not in self.met]
        if len(owners) > 1:
            self.piles.add(owners)
        return screen

    def answer(self, screen):
        """Deals with what asks for attention; False when nothing does."""
        if screen.holes:
            self.game.tap(screen.first('TutorMgr/Block') or screen.holes[-1], 0.8)
        elif not screen.scene or screen.sheets and not screen.first(*ANSWERS):
            self.game.do('wait 1')
        elif screen.sheets:
            self.game.tap(screen.first(*ANSWERS), 0.8)
        else:
            return False
        return True

    def settle(self):
        """Until the home screen has been quiet for a while. A guide may lead through a level on the way."""
        calm, solved = 0, None
        for _ in range(80):
            screen = self.look()
            if screen.scene.startswith('GameScene') and screen.level != solved:
                self.solve(screen)
                solved = screen.level
            elif screen.first('ChapterBack') and not screen.holes:
                self.game.tap(screen.first('ChapterBack'), 0.8)
            elif not self.answer(screen):
                calm += 1
                if calm > 2 and screen.scene == 'Gallery':
                    return screen
                self.game.do('wait 0.5')
                continue
            calm = 0
        self.game.fail('the screen does not come to rest')

    def solve(self, screen):
        self.game.do('until not Loading', 'wait 1')
        screen = self.look()
        level = screen.level.removesuffix('t')  # the tutorial's twin
        if level in self.played and not screen.first('MissionBack'):  # a guide has led there before
            return self.game.do('tap TopBar/Back', 'tap 回到主页', 'wait 1')
        if screen.scene in ('GameScene4', 'GameScene9'):
            self.game.do(*solution(level))
        else:
            for _ in range(200):
                screen = self.look()
                if screen.first('FinishUI/*', 'SpecialFinish/*'):
                    break
                if not (screen.sheets and screen.first(*ANSWERS) or screen.holes) or not self.answer(screen):
                    self.game.tries('solve')
                    self.game.do('wait 0.5')
            else:
                self.game.fail('the level does not end')
        self.played.append(level)

    def open(self, *things):
        for thing in things:
            self.game.do(f'tap {thing}', 'wait 0.8')
        return self.settle()

    def next_card(self):
        """The first in the open list that they haven't played."""
        for way in ('drag 720 700 720 1900 0.2', 'drag 720 1500 720 800 0.8'):
            before = None
            while (screen := self.look()).things != before:
                cards = [card for card in screen.all('Cell?', 'ListRewardItem*') if not NO_TITLE.fullmatch(card.text) and card.text not in self.titles]
                if cards:
                    return cards[0]
                before = screen.things
                self.game.do(way, 'wait 1.5')
        return None

    def play_from(self, kind):
        """One more level of a list; False when it has none."""
        self.game.do(f'set adverts {"none" if kind == "clues" else "ready"}')  # their solutions know no banner
        self.open(*LISTS[kind])
        card = self.next_card()
        if card:
            self.titles.add(card.text)
            self.game.tap(card, 1)
            self.game.do('until not Advert')
            self.settle()
        return bool(card)

    def visit_the_house(self):
        self.game.do('set adverts none')  # a friend may lead to a story
        self.open('RoomTab/Face')
        for _ in range(40):
            screen = self.look()
            wish = screen.first('GardenCoins/*', 'Dialogue/*Go', 'Dialogue/*Done', 'Dialogue/Open', 'Dialogue/*Ask')
            if not wish:
                break
            self.game.tap(wish, 0.8)
            self.settle()
