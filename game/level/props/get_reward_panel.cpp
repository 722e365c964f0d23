/*
 * Holds a prize as a debt from the moment its panel is set up until the player taps it away. Show
 * writes the note, the tap settles it and passes its contents to Credit, and ShowAgain opens a new
 * panel from such a note. Credit needs no panel, as it works from the note and the board.
 */
#include "game/level/props/get_reward_panel.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/owed.h"
#include "game/level/play/level_report.h"
#include "game/level/play/story_level_in_play.h"
#include "game/level/props/panels.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/reports/vlr_data_mgr.h"

void GetRewardPanel::Show(int propSource, int propNum, int picIndex, int rewardType) {
    // Noted before anything is drawn. Credit and ShowAgain read these same keys, so a renamed key
    // must change there as well.
    owed = Owed::Note(
        debt, {{"kind", rewardType}, {"count", propNum}, {"source", propSource}, {"picture", picIndex}});
    propertyNumText->SetText(Format("x {}", propNum));
    // The cast makes a negative index huge, so one comparison rejects both ends, and the icon then
    // keeps the sprite it has.
    if (const auto picture = static_cast<size_t>(picIndex); picture < rewardIconSprite.size())
        rewardIcon->SetSprite(rewardIconSprite[picture]);
}

void GetRewardPanel::PanelInit(int propSource, int propNum, int picIndex, int rewardType) {
    Show(propSource, propNum, picIndex, rewardType);
    // Only the pictures of hint and scan go with a number; for others the text that Show has set
    // is hidden.
    const bool countable = picIndex == 0 || picIndex == 2;
    propertyNumText->node->SetActive(countable);
}

void GetRewardPanel::PanelInit(int propSource, int propNum, GameDataManager::PropType propType,
                               std::function<void()> callBack) {
    clickCallBack = std::move(callBack);
    // The prop type chooses just the picture. What is credited is a hint, even under the picture
    // of a timer.
    Show(propSource, propNum, static_cast<int>(propType), Hint);
}

void GetRewardPanel::ShowAgain(const Json& prize) {
    Panels::ShowGetRewardPanel(IntIn(prize, "source"), IntIn(prize, "count"), IntIn(prize, "picture"),
                               IntIn(prize, "kind"));
}

void GetRewardPanel::OnFullScreenButtonClick() {
    // The panel lives on for 0.16 s while it closes, and a second tap in that time must not run
    // the callback again.
    if (std::exchange(taken, true)) return;
    // Credited before the callback runs, so the callback finds the prize already added. It runs
    // even if there was nothing to settle.
    if (const auto prize = Owed::Settle(owed)) Credit(*prize);
    if (clickCallBack) clickCallBack();
    motion->Trigger("Close");
    node->DestroyAfter(0.16f);
}

// ---- crediting

static void TellTasks(const char* prop) {
    const std::string mode = LevelReport::ModeTag();
    // The tag goes out without its first character, and "4" stands in when there is no tag.
    VlrDataMgr::getPropEvent(ScenePath::Instance->templateName, mode.empty() ? "4" : mode.substr(1), prop);
}

static void ReportHints(int count, int source) {
    static constexpr const char* points[] = {"prop",   "win",        "shop", "dynamic", "timemode_defeat",
                                             "defeat", "normal_win", "clock"};
    const ScenePath& board = *ScenePath::Instance;
    const auto story = StoryLevelInPlay::Running();
    // The words follow the order of Source, so Dynamic (3) gives "dynamic"; a new source needs its
    // word at the same place. The remainder keeps larger numbers inside the table: 8 gives "prop".
    const char* const point = points[static_cast<size_t>(source) % std::size(points)];
    TGAEvent::TrackGetPropEvent(LevelReport::ModeTag(), point, count, board.curItemData->isLocalTemp,
                                board.templateName, LevelReport::BestStars(), board.curItemData->sequence,
                                story ? story->allHintIndex : "");
}

void GetRewardPanel::Credit(const Json& prize) {
    using namespace GameDataManager;
    ScenePath& board = *ScenePath::Instance;
    const int kind = IntIn(prize, "kind"), count = IntIn(prize, "count");
    if (kind == Hint) {
        ReportHints(count, IntIn(prize, "source"));
        board.obtainedSeekPropNumPerTemplate += count;
        TellTasks("magnifier");
        GetSeekProperty(count);
    } else if (kind == Scan && getScanBtnNum() != unlimitedProps) {
        // Unlimited scans never get here, since adding to that special value would turn it into an
        // ordinary number.
        Log::Write(Format("add propertyNum ==> {}", count));
        TellTasks("scanning");
        board.obtainedScanPropNumPerTemplate += count;
        setScanBtnNum(getScanBtnNum() + count);
    } else if (kind == AddTime) {
        setClockCount(1);
    } else if (kind == Light) {
        setCandleCount(1);
    } else if (kind > Food && kind <= Food + 9 && addFood) {
        // Kinds 31 to 39 are foods 1 to 9; 30 itself is none. addFood starts out null, hence the
        // check above.
        addFood(kind - Food, 1);
    }
}
