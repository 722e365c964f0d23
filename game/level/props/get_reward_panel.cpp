#include "game/level/props/get_reward_panel.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/level/play/level_report.h"
#include "game/level/play/story_level_in_play.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/reports/vlr_data_mgr.h"

static constexpr const char* tgaPointArray[] = {"prop",   "win",        "shop", "dynamic", "timemode_defeat",
                                                "defeat", "normal_win", "clock"};

void GetRewardPanel::Show(int propSource, int propNum, size_t picIndex) {
    propertySourceType = propSource;
    propertyNum = propNum;
    propertyNumText->SetText(Format("x {}", propNum));
    if (picIndex < rewardIconSprite.size()) rewardIcon->SetSprite(rewardIconSprite[picIndex]);
}

void GetRewardPanel::PanelInit(int propSource, int propNum, int picIndex, int kind) {
    Show(propSource, propNum, static_cast<size_t>(picIndex));
    rewardType = kind;
    const bool countable = picIndex == 0 || picIndex == 2;
    propertyNumText->node->SetActive(countable);
}

void GetRewardPanel::PanelInit(int propSource, int propNum, GameDataManager::PropType propType,
                               std::function<void()> callBack) {
    clickCallBack = std::move(callBack);
    Show(propSource, propNum, static_cast<size_t>(propType));
}

void GetRewardPanel::OnFullScreenButtonClick() {
    if (std::exchange(taken, true)) return;
    Credit();
    if (clickCallBack) clickCallBack();
    motion->Trigger("Close");
    node->DestroyAfter(0.16f);
}

static void TellTasks(const char* prop) {
    const std::string mode = LevelReport::ModeTag();
    VlrDataMgr::getPropEvent(ScenePath::Instance->templateName, mode.empty() ? "4" : mode.substr(1), prop);
}

void GetRewardPanel::Credit() const {
    using namespace GameDataManager;
    ScenePath& board = *ScenePath::Instance;
    if (rewardType == Hint) {
        ReportHints();
        board.obtainedSeekPropNumPerTemplate += propertyNum;
        TellTasks("magnifier");
        GetSeekProperty(propertyNum);
    } else if (rewardType == Scan && getScanBtnNum() != unlimitedProps) {
        Log::Write(Format("add propertyNum ==> {}", propertyNum));
        TellTasks("scanning");
        board.obtainedScanPropNumPerTemplate += propertyNum;
        setScanBtnNum(getScanBtnNum() + propertyNum);
    } else if (rewardType == AddTime) {
        setClockCount(1);
    } else if (rewardType == Light) {
        setCandleCount(1);
    } else if (rewardType > Food && rewardType <= Food + 9 && addFood) {
        addFood(rewardType - Food, 1);
    }
}

void GetRewardPanel::ReportHints() const {
    const ScenePath& board = *ScenePath::Instance;
    const auto story = StoryLevelInPlay::Running();
    TGAEvent::TrackGetPropEvent(LevelReport::ModeTag(), tgaPointArray[propertySourceType], propertyNum,
                                board.curItemData->isLocalTemp, board.templateName, LevelReport::BestStars(),
                                board.curItemData->sequence, story ? story->allHintIndex : "");
}
