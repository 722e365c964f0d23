#pragma once
#include "app/components.h"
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
            levels.push_back(std::make_shared<JigSawItemData>());
            levels.back()->name = Format("{}{}", name, i);
            levels.back()->sequence = levels.back()->level = i;
        }
        return levels;
    }

protected:
    void SetUp() override {
        RegisterComponents();
        LevelTest::SetUp();
        UseOwnContent();
        Screen::SetPixels({1080, 1920});
        GPLocalizeMgr::LoadLocalizedText("ChineseSimplified");
        const auto listeners = GameEvents::AccountReplaced;
        MyDataSourceMgr::StartUp();  // it is done with, and the lists are the test's
        GameEvents::AccountReplaced = listeners;
        ClearLists();
        SetFindLevels(40);
        Preferences::SetInt("galleryTutorialEnableKey", 0);
        HomeUI::SetUIState(HomeUIState::NewUIOldUser);
        Board().isNewDay = false;
        log.clear();
    }
    void TearDown() override {
        while (const Ref<Node> survivor = Stage::Root().Child(1)) survivor->Destroy();
        Scenes::Load("");
        ClearLists();
        HomeController::isInTutorial = false;
        Panels::homeMapMoves = true;
        Screen::SetPixels(pixelsBefore);
        Screen::SetReference({1440, 2560}, 0);
        BuiltIn::SetFolder(folder);
        GPLocalizeMgr::LoadLocalizedText("ChineseSimplified");  // there are none
        BuiltIn::SetFolder(contentBefore);
        LevelTest::TearDown();
    }

    static void SetFindLevels(int count) {
        LevelLists::game1FreeList = Levels("g1-", count);
        Board().oldFreeCount = count;
    }
    // Without a text there is no such template.
    void AddTemplate(const std::string& name, const char* text) {
        const std::string path = BuiltIn::Folder() + "/templates/" + name + ".scene";
        text ? void(Files::Write(path, text)) : void(std::filesystem::remove(path));
    }
    void AddScene(const std::string& name, const char* text) {
        Files::Write(BuiltIn::Folder() + "/scenes/" + name + ".scene", text);
    }

    // `prepare` may add to the scene before it starts.
    void OpenHome(const std::function<void()>& prepare = {}) {
        Scenes::Load("Gallery");
        Scenes::Run();
        if (prepare) prepare();
        Pass(0.45);
    }
    void Pass(double seconds) {
        for (const double until = Clock::GameSeconds() + seconds; Clock::GameSeconds() < until;) {
            Frame();
            Motion::Run();
        }
    }
    template <class T>
    static T& Part() {
        return *Stage::Scene()->GetInChildren<T>();
    }
    static bool Shows(const std::string& name) { return Stage::Find(name) != nullptr; }
    static std::string TextOf(const std::string& name) {
        const Ref<Node> found = Stage::Find(name);
        return found ? found->GetInChildren<Text>()->GetText() : "(not shown)";
    }
    // Only what a finger can reach.
    static void Tap(const std::string& name) {
        const Ref<Node> found = Stage::Find(name);
        ASSERT_TRUE(found) << name;
        const ScreenReader::Place place = ScreenReader::PlaceOf(*found);
        ASSERT_TRUE(place.pixel) << name << " is behind " << place.obstacle;
        for (const auto& part : found->Components())
            if (auto* listener = dynamic_cast<TouchListener*>(part.get())) return listener->OnClick({});
        FAIL() << name << " takes no taps";
    }
    int Logged(std::string_view text) const {
        return static_cast<int>(std::ranges::count_if(
            log, [&](const std::string& line) { return line.find(text) != std::string::npos; }));
    }

private:
    void UseOwnContent() {
        namespace fs = std::filesystem;
        const fs::path content = folder + "/content";
        fs::create_directory(content);
        for (const auto& entry : fs::directory_iterator(fs::absolute("build/content/builtin"))) {
            const fs::path name = entry.path().filename();
            if (name == "templates" || name == "scenes")
                fs::copy(entry, content / name, fs::copy_options::recursive);
            else
                fs::create_symlink(entry, content / name);
        }
        BuiltIn::SetFolder(content.string());
    }
    static void ClearLists() {
        using namespace MyDataSourceMgr;
        for (LevelList* list :
             {&LevelLists::game1FreeList, &LevelLists::game2FreeList, &LevelLists::game3FreeList,
              &LevelLists::game4FreeList, &LevelLists::game9List, &LevelLists::game1HasUpdateList,
              &LevelLists::game1CurrentRewardList, &game1NewRewardList, &game1QuestionList,
              &gameNewYearFreeList, game1TopUpdateList.get()})
            list->clear();
        StageTitleIndex.clear();
    }

    const std::string contentBefore = BuiltIn::Folder();
    const Vec2 pixelsBefore = Screen::Pixels();
};
