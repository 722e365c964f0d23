#pragma once
#include "engine/core/format.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "tests/support/game_fixture.h"

// A player of the whole game who opens find-items levels and plays them by touch.
class FindLevelTest : public GameTest {
protected:
    // After a scene was asked for.
    void AwaitLevel() {
        Frame();
        Frame();
        ASSERT_TRUE(Await([] { return Game1Controller::instance && !Shows("Loading"); }));
        Pass(0.6);
    }
    void Open(const LevelPtr& level) {
        LevelEntry::Enter(level, LevelEntry::Occasion::List);
        Scenes::Load("GameScene1");
        AwaitLevel();
    }

    static Game1Controller& Level() { return *Game1Controller::instance; }

    // As a player would: moves the picture until the thing shows, then taps it.
    void TapInPicture(Ref<Node> element) {
        Level().finger->RideTo(element->AnchoredPosition(), Level().finger->curZoomFactor, 0);
        Frame();
        Touch(*element);
    }
    void FindAll(double secondsBetween) {
        for (size_t left = Level().activeChips.size(); left > 0; left--) {
            const Ref<Node> wanted =
                Level().AskedNow().back();  // whatever comes before it could take its tap
            TapInPicture(wanted);
            ASSERT_EQ(Level().activeChips.size(), left - 1) << wanted->name;
            ASSERT_EQ(Level().finishedChips.back(), wanted->name);
            Pass(secondsBetween);
        }
    }
    void PlayToThreeStars(const LevelPtr& level) {
        SCOPED_TRACE(level->name);
        Open(level);
        FindAll(Shows("QuestionTip") ? 0.8 : 0.05);
        Pass(1.5);
        EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum(level->name), 3);
    }
};
