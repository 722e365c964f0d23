/*
 * Prepares a player and a home screen for tests and lets them find, read and tap what is on it by
 * node name. SetUp builds on LevelTest's and has to run before OpenHome, which loads and runs the
 * "Gallery" scene and then lets time pass. The helpers ask Stage on each call, so they speak of
 * the scene that is current at that moment.
 */
#pragma once
#include "engine/draw/text.h"
#include "engine/files/built_in.h"
#include "engine/motion/motion.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/ui/button.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/level/catalogue/home_ui_state.h"
#include "game/level/props/panels.h"
#include "tests/support/level_fixture.h"

// The real home screen, from the built content, for a player who is past the first guide and has 40 levels.
class HomeTest : public LevelTest {
public:
    static LevelList Levels(const char* name, int count) {
        LevelList levels;
        for (int i = 1; i <= count; i++) {
            // Numbers start at 1: Levels("g1-", 3) gives g1-1, g1-2 and g1-3, with the same number
            // in sequence and level. A count of 0 gives an empty list.
            levels.push_back(std::make_shared<JigSawItemData>());
            levels.back()->name = Format("{}{}", name, i);
            levels.back()->sequence = levels.back()->level = i;
        }
        return levels;
    }

protected:
    void SetUp() override {
        LevelTest::SetUp();
        Screen::SetPixels({1080, 1920});
        GPLocalizeMgr::LoadLocalizedText("ChineseSimplified");
        MyDataSourceMgr::hasStarted = true;  // the lists are the test's
        SetFindLevels(40);
        Preferences::SetInt("galleryTutorialEnableKey", 0);
        HomeUI::SetUIState(HomeUIState::NewUIOldUser);
        Board().isNewDay = false;
        // Lines written while setting up are dropped, so a test reads only what it caused itself.
        log.clear();
    }

    static void SetFindLevels(int count) {
        LevelLists::game1FreeList = Levels("g1-", count);
        // Kept equal to the list's length, so both have to change together.
        Board().oldFreeCount = count;
    }
    // `prepare` may add to the scene before it starts.
    void OpenHome(const std::function<void()>& prepare = {}) {
        Scenes::Load("Gallery");
        Scenes::Run();
        if (prepare) prepare();
        Pass(0.45);
    }
    template <class T>
    static T& Part() {
        // The scene must hold a T, since the result is dereferenced as it comes.
        return *Stage::Scene()->GetInChildren<T>();
    }
    static bool Shows(const std::string& name) { return Stage::Find(name) != nullptr; }
    static std::string TextOf(const std::string& name) {
        const Ref<Node> found = Stage::Find(name);
        return found ? found->GetInChildren<Text>()->GetText() : "(not shown)";
    }
    // Only what a finger can reach.
    static void Tap(const std::string& name) {
        // A failed ASSERT leaves only Tap, not the test that called it. The click goes straight to
        // the first TouchListener on the node, without passing through Input.
        const Ref<Node> found = Stage::Find(name);
        ASSERT_TRUE(found) << name;
        const ScreenReader::Place place = ScreenReader::PlaceOf(*found);
        ASSERT_TRUE(place.pixel) << name << " is behind " << place.obstacle;
        for (const auto& part : found->Components())
            if (auto* listener = dynamic_cast<TouchListener*>(part.get())) return listener->OnClick({});
        FAIL() << name << " takes no taps";
    }
};
