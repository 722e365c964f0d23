/*
 * Builds the endless wall once its bundle is there and answers what stands where on it. GameInit
 * runs the steps in an order they depend on: the layout gives the picture's size, the area takes
 * that shape, the places are scaled to the area, and only when the pictures are decoded can kinds
 * be dealt to places and chips. A kind is nothing but an index into the list of decoded pictures,
 * shared by both. Touch starts last, when there are places to hit.
 */
#include "game/modes/endless/game5_controller.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/web/bundle.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/loader_tools.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/level_loading.h"
#include "game/modes/endless/endless_element_holder.h"
#include "game/modes/endless/game5_data_manager.h"
#include "game/modes/endless/game5_finger_gesture_controller.h"
#include "game/modes/endless/grid_node.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/startup/boot/enter_loading_panel.h"

using GameDataManager::CreatRandomIntSequence;

static constexpr const char* bundleName = "game5template";
// The places of each cupboard. No kind stands twice in one, as long as there are kinds enough.
static constexpr int gridNodeSegmentArray[] = {9, 8, 12, 12, 8, 20, 20, 12, 12, 12, 12};
static constexpr float holderStep = 350;

void Game5Controller::OnCreate() { FirstWins(Instance, this); }

void Game5Controller::OnStart() {
    // The bundle may arrive after the scene has gone; the reference is then empty and nothing is
    // built.
    LevelLoading::LoadTemplateBundle(bundleName, enterLoadingPanel, [self = Ref<Game5Controller>(this)] {
        if (self) self->GameInit();
    });
    ADSStateManager::LoadInterstitial();
}

void Game5Controller::OnDestroy() {
    // Empty until GameInit has taken the bundle from the board, so there is nothing to give back
    // before that.
    if (!bundle) return;
    bundle->Release();
    Board().currentTemplateBundle = nullptr;
}

void Game5Controller::GoHome() { LevelNavigation::GoHome(); }

// ---- building

Task<> Game5Controller::GameInit() {
    Log::Write("进入游戏初始化");
    bundle = Board().currentTemplateBundle;
    ReadLayout();
    AdaptArea();
    const Sprite wall = co_await bundle->LoadSprite("background.png");
    templateBgRT->Get<Image>()->SetSprite(wall);
    CreateNodes();
    co_await LoadElementSprites();

    const size_t kinds = std::min(allEndlessElementSpriteList.size(), allEndlessElementGridNodeList.size());
    // A kind must have a picture, or SpriteOf's at() throws; zero kinds would make AssignKinds
    // divide by zero, hence the way out below.
    originalElementTypeNum = std::min(originalElementTypeNum, static_cast<int>(kinds));
    if (originalElementTypeNum <= 0) {
        Log::Error("初始元素种类数小于等于0！");
        co_return LevelLoading::ShowNetworkError();
    }
    AssignKinds();
    CreateHolders();
    templateAreaRT->SetActive(true);
    fingerGestureController->Init();
    Game5DataManager::currentGameState = Game5GameState::Play;
}

void Game5Controller::ReadLayout() {
    for (const auto& [name, rect] : LayerFile::ParseAllImages(bundle->Text("EndlessChallenge.json"))) {
        if (name != LayerFile::ground) {
            allGridNodesPixelRectDictionary.emplace_back(name, rect);
            continue;
        }
        templateBasePixelWidth = rect.width;
        templateBasePixelHeight = rect.height;
    }
}

// The picture begins at the screen's left edge.
void Game5Controller::AdaptArea() {
    const float height = templateAreaRT->Size().y;
    // The height stays and the width follows the picture's shape: 1000 high with a picture of 4096
    // by 2048 gives 2000, and the middle goes to 1000.
    const float width = height * templateBasePixelWidth / templateBasePixelHeight;
    templateAreaRT->SetSize({width, height});
    templateAreaRT->SetAnchoredPosition({width / 2, 0});
}

void Game5Controller::CreateNodes() {
    // One factor serves both directions because AdaptArea has just kept the picture's proportions.
    const float scale = templateAreaRT->Size().x / templateBasePixelWidth;
    for (const auto& [name, rect] : allGridNodesPixelRectDictionary) {
        const Ref<Node> place = nodeTemplate.Make(templateBgRT);
        place->name = name;
        place->SetAnchoredPosition(Vec2{rect.x, rect.y} * scale);
        place->SetSize(Vec2{rect.width, rect.height} * scale);
        allEndlessElementGridNodeList.push_back(place->Get<GridNode>());
    }
}

// All are decoded side by side.
Task<> Game5Controller::LoadElementSprites() {
    std::vector<std::string> files = bundle->Names();
    std::erase_if(files, [](const std::string& file) { return !file.ends_with(".png"); });
    std::vector<Task<Sprite>> loading;
    // The files are drawn in random order, so a kind's number may mean another picture in each
    // build.
    for (const int index : CreatRandomIntSequence(static_cast<int>(files.size())))
        if (const std::string& file = files[static_cast<size_t>(index)];
            Fun::GetFileName(file) != LayerFile::ground)
            loading.push_back(bundle->LoadSprite(file));
    // Waiting in turn costs no time, as all loads have begun. One that fails is left out, which
    // keeps the numbers without gaps.
    for (const Task<Sprite>& picture : loading)
        if (const Sprite sprite = co_await picture) allEndlessElementSpriteList.push_back(sprite);
}

// The kinds run on from cupboard to cupboard, and are shuffled within each.
void Game5Controller::AssignKinds() {
    auto place = allEndlessElementGridNodeList.begin();
    int first = 0;
    for (const int places : gridNodeSegmentArray) {
        // With 35 kinds the fourth cupboard starts at 29 and its 12 places take 29 to 34, then 0
        // to 5: none twice.
        for (const int drawn : CreatRandomIntSequence(places)) {
            if (place == allEndlessElementGridNodeList.end()) return;
            (*place++)->SetElementSprite((first + drawn) % originalElementTypeNum);
        }
        first += places;
    }
}

void Game5Controller::CreateHolders() {
    // Kinds are drawn without repeats, so a tapped thing matches one chip at most.
    const std::vector<int> kinds = CreatRandomIntSequence(originalElementTypeNum);
    elementHolderNum = std::min(elementHolderNum, originalElementTypeNum);
    for (int i = 0; i < elementHolderNum; i++) {
        const auto holder = holderTemplate.Make(elementHolderGroupRT)->Get<EndlessElementHolder>();
        // Centres the row: three chips stand at -350, 0 and 350, two at -175 and 175.
        holder->node->SetAnchoredPosition(
            {static_cast<float>(2 * i - (elementHolderNum - 1)) / 2 * holderStep, 0});
        holder->SetChipSprite(i, kinds[static_cast<size_t>(i)]);
        allElementHolderList.push_back(holder);
    }
}

// ---- what stands where

const Sprite& Game5Controller::SpriteOf(int typeIndex) const {
    return allEndlessElementSpriteList.at(static_cast<size_t>(typeIndex));
}

Ref<GridNode> Game5Controller::GetClickedGridNode(Vec2 canvasPoint) const {
    // Where places overlap, the one earlier in the layout's file wins.
    for (const Ref<GridNode>& gridNode : allEndlessElementGridNodeList)
        if (gridNode->node->ContainsCanvasPoint(canvasPoint)) return gridNode;
    return nullptr;
}

Ref<EndlessElementHolder> Game5Controller::GetMatchingElementHolder(const GridNode& gridNode) const {
    for (const Ref<EndlessElementHolder>& holder : allElementHolderList)
        if (holder->elementTypeIndex == gridNode.elementTypeIndex) return holder;
    return nullptr;
}
