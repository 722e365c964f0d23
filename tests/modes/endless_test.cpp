/*
 * Loads the endless mode and checks how kinds of things are spread over the places on the wall,
 * which of them are shown below, and how the wall answers drags and taps. The first two tests use
 * the content as it comes, while the last one writes a small bundle of its own. Such a bundle must
 * be written before the scene is opened, since its places and things are counted right after
 * loading. Taps are followed from the touched place to the gesture controller, which remembers the
 * place and the holder of the same kind.
 */
#include <map>
#include <set>

#include "engine/core/format.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/scene/stage.h"
#include "game/modes/endless/endless_element_holder.h"
#include "game/modes/endless/game5_controller.h"
#include "game/modes/endless/game5_finger_gesture_controller.h"
#include "game/modes/endless/grid_node.h"
#include "tests/support/game_fixture.h"
#include "tests/support/zip_maker.h"

namespace {

class EndlessTest : public GameTest {
protected:
    void Open() {
        Scenes::Load("GameScene5");
        Pass(2);
    }
    // In place of the bundle that ships: so many places side by side, and so many things.
    void Ship(int places, int things) {
        const std::string picture = *Files::Read(BuiltIn::Folder() + "/UI/dot.png");
        std::string images;
        // Doubled braces stand for single ones in the output, and the leading comma is left out
        // for the first place. Centres at 100, 300, 500 and so on with a width of 200 put the
        // places edge to edge.
        for (int i = 0; i < places; i++)
            images += Format(R"({}"p{}":{{"x":{},"y":1024,"width":200,"height":200}})", i ? "," : "", i,
                             100 + 200 * i);
        std::vector<std::pair<std::string, std::string>> files{
            {"EndlessChallenge.json", R"({"skins":{"default":{"all":{)" + images + "}}}}"},
            {"background.png", picture}};
        // With no things the bundle still holds a valid layout and background, so only the lack of
        // kinds can stop the level.
        for (int i = 0; i < things; i++) files.emplace_back(Format("thing{}.png", i), picture);
        AddScene("Unused", "");  // the content is the test's own from here on
        Files::Write(folder + "/files/Android/game5template", MakeZip(files));
    }
    static Game5Controller& Level() { return *Game5Controller::Instance; }
    static Game5FingerGestureController& Finger() {
        return *Level().node->Get<Game5FingerGestureController>();
    }
};

}  // namespace

TEST_F(EndlessTest, KindsRunOnFromCupboardToCupboardAndThreeAreShownBelow) {
    Open();
    const auto& places = Level().allEndlessElementGridNodeList;
    ASSERT_EQ(places.size(), 137u);
    size_t first = 0;
    // The sizes of the cupboards add up to the 137 places.
    for (const size_t count : {9, 8, 12, 12, 8, 20, 20, 12, 12, 12, 12}) {
        std::set<int> standing, wanted;
        for (size_t i = first; i < first + count; i++) {
            standing.insert(places[i]->elementTypeIndex);
            // Kinds run on across cupboards and start again after 35. The fourth cupboard begins
            // at place 29 and has twelve places, so it must hold kinds 29 to 34 and 0 to 5, in any
            // order. No cupboard has more than 35 places, so no kind repeats within one.
            wanted.insert(static_cast<int>(i % 35));
            EXPECT_NE(places[i]->elementTypeIndex, i % 35) << "they are shuffled";
        }
        EXPECT_EQ(standing, wanted);
        first += count;
    }
    std::map<int, float> holders;
    // Keyed by kind, so two holders with the same kind would leave fewer than three entries.
    for (const auto& holder : Level().allElementHolderList)
        holders[holder->elementTypeIndex] = holder->node->AnchoredPosition().x;
    EXPECT_EQ(holders.size(), 3u);
    for (const auto& [kind, x] : holders) EXPECT_TRUE(x == -350 || x == 0 || x == 350);
}

TEST_F(EndlessTest, TheWallSlidesSidewaysToItsEndsAndATapPicksAThingAndItsChip) {
    Open();
    const Node& wall = *Stage::Find("Area");
    // The drag also goes upwards, yet the wall may only move sideways; its height is checked at
    // the end.
    Drag({-500, 0}, {500, 300});
    EXPECT_NEAR(wall.WorldRect().x, -7.2f, 0.01f);
    for (int i = 0; i < 5; i++) Drag({600, 0}, {-600, 300});
    EXPECT_NEAR(wall.WorldRect().Right(), 7.2f, 0.01f);
    EXPECT_EQ(wall.WorldPosition().y, 0);

    int matches = 0;
    for (const auto& place : Level().allEndlessElementGridNodeList) {
        // After the drags to the right end, places this far left are out of reach of a touch.
        if (place->node->WorldPosition().x < -7) continue;
        Touch(*place->node);
        ASSERT_EQ(Finger().clickedGridNode, place);
        const auto holder = Finger().matchingElementHolder;
        // Most places have no match, as only three kinds are shown below. A missing holder is
        // therefore fine here, as long as some are found in the end.
        if (holder) EXPECT_EQ(holder->elementTypeIndex, place->elementTypeIndex);
        matches += holder != nullptr;
    }
    EXPECT_GT(matches, 0);
    Touch(Screen::ToPixels({0, 900}));
    EXPECT_FALSE(Finger().clickedGridNode) << "the bare wall";
}

TEST_F(EndlessTest, FewPlacesAndThingsDoAndNoneLeadHome) {
    Ship(5, 2);
    Open();
    EXPECT_EQ(Level().allEndlessElementGridNodeList.size(), 5u);
    // Three holders are shown when there are enough kinds; with two there are only two.
    EXPECT_EQ(Level().allElementHolderList.size(), 2u);
    EXPECT_EQ(Stage::Find("Area")->Size().x, Stage::Find("Area")->Size().y)
        << "square, unless the file says otherwise";

    Ship(5, 0);
    Open();
    EXPECT_EQ(Logged("初始元素种类数小于等于0！"), 1);
    Tap("知道了");
    EXPECT_TRUE(Await([] { return Scenes::Active() == "Gallery"; }));
}
