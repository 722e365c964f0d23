/*
 * Runs story elements through their lists of numbered actions and compares how they stand
 * afterwards. Each row of the table is opened as a level of its own, its deeds are played in
 * order, and the outcome is compared as text, so a further rule usually needs a row and no code.
 * Behaviour that a row cannot put into words, such as wandering within bounds, turning the dials
 * of a lock or bobbing up and down, has tests of its own below on the same fixture.
 */
#include "engine/draw/text.h"
#include "game/story/elements/puzzle_lock_item.h"
#include "tests/support/story_fixture.h"

namespace {

// A small level, what is done in it, and how its elements stand then.
struct Case {
    // Becomes the name of the test, so it must be unique in the table and made of letters, digits
    // or underscores.
    const char* name;
    // Elements are parted by semicolons, the fields of one by blanks, the entries of a list by
    // commas; an element without fields keeps its colon. Unless they are given a place, elements
    // stand at y=1000 and 200 apart, the first at x=200. moveDelta counts in hundreds, so in the
    // row "Move" 1,-2 takes a from 200,1000 to 300,800.
    const char* elements;
    const char* deeds;  // an element to tap, "piece>place" to drop, or seconds to wait
    // Holds only what the row is about, as element.field=value parted by blanks. An empty value is
    // an expectation too: "a.picture=" wants no picture yet. The cursor tells how far a list has
    // run: does=1,40,80 stands at 3 after a single tap, does=88,-1,0 at 2 after two.
    const char* expected;
};

// clang-format off
const Case cases[] = {
    {"UnknownCodesCountAndStop", "a: does=88,-1,0", "a a", "a.state=2 a.cursor=2"},
    {"HideGoesOnBeforeItRecords", "a: does=1,40,80 soundPlayIndex=16,16", "a", "a.shown=false a.cursor=3 a.sound=1 a.kept=true"},
    {"PicturesOfStates", "a: does=2,28,2,28,2 connectItems=one,null,", "a a", "a.picture=one a.state=2 a.shown=true"},
    {"AnEmptyPictureHides", "a: does=2,2 connectItems=one,", "a", "a.shown=false"},
    {"ThreeTapsThreePictures", "a: does=29,20 maxStep=3 connectItems=one,one,two targetIndex=b; b:", "a a a", "a.picture=two a.hit=false b.state=1"},
    {"ASwitchGoesRound", "a: does=31,44 maxStep=2 IsSwitch=true connectItems=one,two", "a a a a", "a.state=1 a.picture=one"},
    {"ALampFollowsItsSwitches", "a: does=32 maxStep=1 IsSwitch=true targetIndex=c; b: does=31,20,44 maxStep=1 IsSwitch=true targetIndex=c; c: does=33 switches=a,b maxStep=2 connectItems=one,two", "a b", "c.state=2 c.picture=two c.cursor=0"},
    {"TargetsGetPictures", "a: does=6 targetIndex=b,c targetChangeIndex=two,one; b:; c:", "a", "b.picture=two c.picture=one"},
    {"TooFewPicturesEndTheRun", "a: does=6,0 targetIndex=b,c targetChangeIndex=two; b:; c:", "a", "b.picture=two a.cursor=1 a.state=0"},
    {"AStrangerEndsTheCallersToo", "a: does=20,0 targetIndex=b; b: does=20,0 targetIndex=nobody", "a", "a.state=0 a.cursor=1 b.cursor=1"},
    {"AListThatNeverStopsIsStopped", "a: does=40,78; b:", "a b", "b.state=1"},
    {"ARingIsStopped", "a: does=27,20 targetIndex=a; b:", "a b", "b.state=1"},
    {"ShowAndHideOthers", "a: does=14,26,42 targetIndex=b nextHideItem=c nextShowItem=d; b: show=false; c:; d: show=false", "a", "b.shown=true c.shown=false d.shown=true"},
    {"WhatIsUsedUpStaysHidden", "a: does=1,28; b: does=14 targetIndex=a", "a b", "a.shown=false"},
    {"ShowItselfAtTheStart", "a: does=41 interactType=6 show=false; b: does=41 interactType=4 show=false", "", "a.shown=true b.shown=false"},
    {"Unlock", "a: does=13,82 targetIndex=b; b: canInteract=false raycastEnable=false", "a", "a.state=1 a.takes=false b.takes=true b.hit=true"},
    {"TheFindThatFreesTheOthers", "3-all: does=13,82 targetIndex=b collect=true; b: canInteract=false; c: collect=true", "3-all 3-all 0.6", "b.takes=true 3-all.shown=false"},
    {"AMachineAtOnce", "a: does=7,8,9 targetIndex=b connectItems=one; b: does=11", "a b", "a.state=2 a.picture=one"},
    {"AMachineThatIsOff", "a: does=7,9,10 targetIndex=b; b: funciontOpen=false", "a 2.1", "a.state=0"},
    {"AMachineMakesAFind", "a: does=7,10 targetIndex=b collect=true maxStep=2 connectItems=one; b:; c: collect=true", "a 2.1 a 0.6", "a.shown=false"},
    {"AMachineTakesTwoSeconds", "a: does=7 targetIndex=b connectItems=one; b: does=12", "a b 1.9", "a.state=1 a.picture="},
    {"ChangeAfterADelay", "a: does=34 collect=true connectItems=two nextHideItem=b; b:; c: collect=true", "a 2.3 a", "b.shown=false"},
    {"Waits", "a: does=43,0 waitTime=0.5; b: does=36,0 targetIndex=a", "a b 0.7", "a.state=1 b.state=0 b.takes=false"},
    {"Move", "a: does=16,0 moveDelta=1,-2 moveTimer=0.3", "a 0.4", "a.x=300 a.y=800 a.state=1 a.hit=false"},
    {"NoMoveWhileClosed", "a: does=16,37,0 moveDelta=1,1 funciontOpen=false", "a", "a.x=200 a.state=1"},
    {"ThereAndBack", "a: does=16,37 moveDelta=1,1 moveTimer=0.2", "a 0.5", "a.x=200 a.cursor=2"},
    {"MoveTargets", "a: does=17 targetIndex=b; b: moveDelta=0,3", "a 0.6", "b.y=1300 b.state=1 a.takes=false"},
    {"Curve", "a: does=21,0 moveDelta=100,0", "a 0.55", "a.x=9935.3 a.turn=1764 a.state=1 a.sound=2"},
    {"MoveAndScale", "a: does=59,0 MoveTargetPos=700,300 scaleAmount=2 scaleTimer=0.9", "a 0.35", "a.x=700 a.y=300 a.scale=2 a.state=1"},
    {"Jump", "a: does=47 targetIndex=b,c; b:; c:", "a", "a.x=600"},
    {"ShakesEndWhereTheyBegan", "a: does=18,19 targetShakeIndex=b targetIndex=b; b:", "a 0.1 a 0.5", "b.x=400 b.y=1000 b.state=1"},
    {"Pop", "a: does=22,0", "a 0.9", "a.scale=1 a.state=1"},
    {"Loops", "a: does=24 scaleAmount=3 scaleTimer=0.5 interactType=0; b: does=25 interactType=0; c: does=38 interactType=0; d: does=20 targetIndex=a,b,c", "d 1.48", "a.scale=3 c.turn=15 c.cursor=0"},
    {"Turn", "a: does=87,56,44 targetIndex=b targetRot=30; b:", "a 0.6 a 0.6 a 0.6", "b.turn=60 a.cursor=0"},
    {"Fades", "a: does=74,0; b: does=86,0; c: does=23 targetIndex=d; d:", "a b c 1.1 d", "a.alpha=0 a.state=1 b.alpha=1 b.state=1 d.state=1"},
    {"Animations", "aAnim: does=57,57,0 animDataAsset=doll animations=nod,bow,sit animloops=false,true playAnimAuto=false", "aAnim 2", "aAnim.picture=bow aAnim.cursor=2"},
    {"ChooseAnAnimation", "aAnim: does=84,57,67,57 animDataAsset=doll animations=nod,bow,sit playAnimAuto=false; b: does=63,20 targetIndex=aAnim setAnimIndex=1", "b 0.3", "aAnim.picture=sit"},
    {"AndTheFirstAgain", "aAnim: does=84,57,67,57 animDataAsset=doll animations=nod,bow playAnimAuto=false", "aAnim 0.7", "aAnim.picture=nod"},
    {"SoundsInTurn", "a: does=40,40,40,28,66 soundPlayIndex=0,16", "a", "a.sound=2"},
    {"SoundsFromTheStart", "a: does=40,66 soundPlayIndex=16", "a", "a.sound=0"},
    {"GroupFinished", "a: does=30,78 groupIndex=b maxStep=1 targetIndex=c; b:; c:", "a b a", "c.state=1"},
    {"AnEmptyGroupIsFinished", "a: does=30 targetIndex=b; b:", "a", "b.state=1"},
    {"OneOfTheOpen", "a: does=45 groupIndex=b,c; b: funciontOpen=false; c:", "a", "b.state=0 c.state=1"},
    {"Finale", "a: does=46,1,0,0,0,0,0 groupIndex=b; b: funciontOpen=false", "a", "a.shown=true a.cursor=3"},
    {"Redirect", "key2: does=48,20 targetIndex=door; door: does=20; door2:", "key2", "door2.state=1"},
    {"SwitchedOffItHurriesHomeInSilence", "a: does=49 targetIndex=b; b: does=16,0 moveDelta=3,0", "b 0.3 a 1", "b.x=400 b.open=false b.state=0 b.kept=true"},
    {"SwitchedOnAgain", "b: funciontOpen=false canRecord=false; a: does=50 lastTarget=b", "a", "b.open=true b.kept=true"},
    {"ForcedRecords", "a: does=53,54 canRecord=false targetIndex=b; b: canRecord=false; c: does=58 nextShowItem=d canRecord=false; d: canRecord=false", "a c", "a.kept=true b.kept=true c.kept=false d.kept=true"},
    {"AMissGoesHome", "a: interactType=2 dragDest=b; b: ObjectHasItem=true", "a>b", "a.x=200 a.y=1000 a.state=0 a.scale=1"},
    {"Drop", "a: does=35,39,79 interactType=2 dragDest=b,c setDragDeltaPos=5,7 nextShowItem=b,d; b:; c:; d: show=false", "a>c", "a.x=605 a.y=1007 c.state=1 c.taken=true d.shown=true"},
    {"DropAndFree", "a: does=39,69 interactType=2 dragDest=b; b:", "a>b", "b.state=1 b.taken=false"},
    {"TheLastPlaceClosesToo", "a: does=51 interactType=2 dragDest=b,c,d; b: ObjectHasItem=true; c:; d:", "a>c", "c.taken=true d.taken=true"},
    {"ThePlaceBeforeIsFreed", "a: does=52 interactType=2 dragDest=b,c lastPosOnIndex=0; b: ObjectHasItem=true; c:", "a>c", "b.taken=false"},
    {"HangFromAnAnchor", "a: does=5 dragDest=b,0; b:; child_b_hook: x=10 y=10", "a", "a.parent=child_b_hook"},
    {"Swap", "a: does=71,72,70,35,20,44 interactType=2 dragDest=p,q lastDragTarget=p targetIndex=judge; b:; p: x=200 raycastEnable=false currentHoldObj=a checkAlphabet=b; q: x=400 raycastEnable=false currentHoldObj=b checkAlphabet=a; judge: does=73,0 targetIndex=p,q", "a>p a>q", "a.x=400 b.x=200 p.holds=b q.holds=a judge.state=1"},
    {"Holders", "a: does=65,20 holdingObjTarget=b changeHoldObj=c targetIndex=b; b: does=64; c: show=false", "a", "b.holds=c c.shown=true"},
    {"CountToTheSecondValue", "a: does=61,20 selfValue=5 targetIndex=b; b: does=62 checkValue=3,5 nextShowItem=c,d,e; c:; d:; e: show=false", "a", "b.value=5 c.shown=false d.shown=false e.shown=true b.sound=1"},
    {"ByValue", "a: does=83,85 currentValue=4 checkValue=3,4 targetIndex=b,c nextShowItem=b,c; b:; c: show=false", "a", "b.state=0 b.shown=false c.state=1 c.shown=true"},
    {"ADish", "a: does=75,1 fomulaManager=pan; b: does=75,76,1 fomulaManager=pan; pan: does=77 fomulas=raw,dish; raw: fomulaItem=a,b; dish: fomulaItem=b,a fomulaNeedStep=1; shibai:", "a b pan", "raw.state=0 dish.state=1 shibai.state=0 a.shown=true"},
    {"Smoke", "a: does=75,76,1 fomulaManager=pan; pan: does=77,44 fomulas=dish; dish: fomulaItem=a; shibai:", "pan a pan", "dish.state=0 shibai.state=2 a.shown=true"},
    {"TheKeyWord", "aTxt: does=81,0 words=no|yes keyWordIndex=0 nextShowItem=b targetIndex=b; b: show=false", "aTxt", "b.shown=true b.state=1 aTxt.state=0"},
    {"OtherWordsCancelAWait", "aTxt: does=43,81,28,0 waitTime=0.5 words=hello targetIndex=b; b:", "b aTxt aTxt 0.7", "aTxt.state=0 b.state=0 b.cursor=0"},
};
// clang-format on

class StoryActionTest : public StoryTest, public testing::WithParamInterface<Case> {};

}  // namespace

TEST_P(StoryActionTest, Does) {
    Open(GetParam().elements);
    for (const std::string& deed : Joined::Entries(GetParam().deeds, ' ')) {
        // "a>b" gives two names and is a drop; a deed without the sign gives one name, which is
        // tapped unless it is a number.
        const auto names = Joined::Split(deed, '>');
        // Digits and dots alone mean a wait, so an element called 407 cannot be tapped from the
        // table, while 3-all can because of its other characters. Locks, whose names are their
        // codes, are therefore tapped in separate tests.
        if (deed.find_first_not_of("0123456789.") == deed.npos)
            Pass(std::stod(deed));
        else
            names.size() == 2 ? Drop(names[0], names[1]) : Tap(deed);
    }
    // Compared once, after the last deed, so a row about a certain moment has to end there: "a b
    // 1.9" stops a tenth before the machine's two seconds are over.
    EXPECT_ELEMENTS(GetParam().expected);
}

// Without the function each test would carry the number of its row, and a row put in between would
// rename those after it.
INSTANTIATE_TEST_SUITE_P(, StoryActionTest, testing::ValuesIn(cases),
                         [](const auto& it) { return it.param.name; });

TEST_F(StoryTest, WanderersStayNearHomeAndPileUpNoTweens) {
    Open(
        "a: does=55 interactType=4; b: does=60 interactType=4; c: does=68 interactType=4; d: does=25 "
        "interactType=4");
    Pass(1);
    // By now the wanderers are under way, so this is the number of tweens they need. A step that
    // left its old tween behind would raise it during the nine seconds that follow.
    const int tweens = Tweens::Count();
    Pass(9);
    EXPECT_EQ(Tweens::Count(), tweens);
    for (const auto& [name, reach] : {std::pair{"a", 130}, {"b", 130}, {"c", 20}, {"d", 40}}) {
        const Vec2 away = Element(name).node->LocalPosition() - Element(name).originAncoredPos;
        // An element that never set out would also keep within its reach, so it must have moved at
        // all.
        EXPECT_GT(away.Length(), 0) << name;
        // The reach holds for each axis by itself: an element 130 to the right and 130 up is still
        // near enough, though it is about 184 from home.
        EXPECT_LE(std::max(std::abs(away.x), std::abs(away.y)), reach) << name;
    }
    EXPECT_LT(Element("b").Look().GetColour().a, 1);
}

TEST_F(StoryTest, ACloseUpStaysOpenAndALockOpensByItsName) {
    Open("a: does=3; 407: does=4 collect=true finishPic=two targetIndex=a; b: collect=true");
    Tap("a");
    Pass(0.5);
    EXPECT_TRUE(Stage::Find("Detail")->IsActive());
    Tap("a");
    EXPECT_FALSE(Stage::Scene()->FindDeep("Detail")->IsActive());

    Pass(0.3);
    Tap("407");
    Pass(0.5);
    const Ref<Node> lock = Stage::Find("Lock");
    // The name is the code. Fourteen turns take the first dial past 9 to 4, the second stays at 0,
    // and the third stops at 6, one short of opening.
    for (const auto& [dial, turns] : {std::pair{"Dial1", 14}, {"Dial3", 6}})
        for (int i = 0; i < turns; i++) Tap(lock->FindDeep(dial)->CanvasPosition());
    EXPECT_EQ(lock->FindDeep("Dial1")->GetInChildren<Text>()->GetText(), "4");
    EXPECT_TRUE(lock->IsActive());
    // The seventh turn completes 4-0-7, and the lock closes by itself; there is no button to
    // confirm the code.
    Tap(lock->FindDeep("Dial3")->CanvasPosition());
    EXPECT_FALSE(lock->IsActive());
    EXPECT_ELEMENTS("407.picture=two");
    EXPECT_EQ(Logged("name: a event index: showDetail"), 2);
    Level().HideBubbleRoutine();
    Collect("407");
    EXPECT_TRUE(Level().IsCollected("407"));
}

TEST_F(StoryTest, ALockThatIsLeftKeepsItsDialsAndOneWithoutAPrizeVanishes) {
    Open("0010: does=4 nextShowItem=note; note:");
    Tap("0010");
    // The node is held for the whole test, so the lock that comes back after Close has to be this
    // same one.
    const Ref<Node> lock = Stage::Scene()->GetInChildren<PuzzleLockItem>()->node;
    const auto press = [&](const char* button) {
        Pass(0.5);
        Tap(lock->FindDeep(button)->CanvasPosition());
    };
    EXPECT_FALSE(lock->FindDeep("Dial5")->IsActive());
    // One turn each leaves the dials at 0011, which is not the code, so nothing may open or show
    // when the lock is closed.
    for (const char* button : {"Dial4", "Dial3", "Close"}) press(button);
    EXPECT_FALSE(lock->IsActive());
    EXPECT_ELEMENTS("0010.shown=true note.shown=false");
    Pass(0.3);
    Tap("0010");
    // The last dial still stands at 1, and nine more turns bring it round to 0, which makes 0010.
    // Had the dials been set back on closing, the same turns would end at 0009 and the lock would
    // stay.
    for (int turn = 0; turn < 9; turn++) press("Dial4");
    EXPECT_ELEMENTS("0010.shown=false 0010.kept=true");
}

TEST_F(StoryTest, ALockThatIsNotNamedByDigitsComesAgainButNeverOpens) {
    Open("0a0: does=4");
    Tap("0a0");
    const Ref<PuzzleLockItem> lock = Stage::Scene()->GetInChildren<PuzzleLockItem>();
    lock->HideLock();
    Tap("0a0");
    // Ten calls for the same dial bring it once through all its digits, so the lock has been asked
    // at each of them and has to stay open to view.
    for (int turn = 0; turn < 10; turn++) lock->touchCodeBtn(1);
    EXPECT_TRUE(lock->IsActive());
    EXPECT_ELEMENTS("0a0.shown=true");
}

TEST_F(StoryTest, ABobbingElementHopsTwiceLowAndOnceHigh) {
    Open("aAnim: animDataAsset=doll animations=sit animloops=true playAnimAuto=false");
    // The element has playAnimAuto=false, so its animation is started by hand before the bobbing.
    Element("aAnim").setStartAnim();
    Element("aAnim").LoopMove();
    const auto highestWithin = [&](int frames) {
        // Measured from the home height of 1000 and never below 0, even if the element dips. The
        // height is read before each frame is run, so the first reading is of the present
        // position.
        float highest = 0;
        for (; frames > 0; frames--, Frame())
            highest = std::max(highest, Element("aAnim").node->AnchoredPosition().y - 1000);
        return highest;
    };
    // The two spans follow each other without a new start: the first 48 frames may only hold the
    // low hops, 29 to 51 high, and the 600 after them must reach the high one, 50 to 80.
    EXPECT_NEAR(highestWithin(48), 40, 11);
    EXPECT_NEAR(highestWithin(600), 65, 15);
    EXPECT_ELEMENTS("aAnim.picture=sit");
}
