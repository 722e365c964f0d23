#include "game/homescene/rooms/furniture_guide.h"

#include <utility>

#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/screen_tools.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/style_cell.h"
#include "game/platform/reports/tga_event.h"

namespace FurnitureGuide {

static HomeController& Home() { return *HomeController::Instance; }

// The words stand below the cell; both are moved sideways from it.
static void Circle(const DecoratelevelUpItemCell& cell, float wordsX, float arrowX, const char* words) {
    constexpr float room = 70, wordsY = -440, arrowY = 143;
    constexpr float leastShare = 0.75f;  // on screens with fewer pixels the words would cover the cell
    const float share = std::max(SAUtil::HeightScaleParam(), leastShare);
    TutorMgr::Get().showFocus({.pos = cell.node->WorldPosition(),
                               .size = cell.node->Size() + Vec2{room, room},
                               .targetSp = Home().circleSp,
                               .thing = cell.node},
                              {wordsX, wordsY * share}, {arrowX, arrowY}, words);
}

void StripHasArrived(const DecorateLevelUp& strip) {
    if (Home().isDecorateTutor) {
        TGAEvent::TrackDecorateTutorEvent("firsthome_guide", 2);
        DecoratelevelUpItemCell& second = *strip.ItemCells[std::min<size_t>(1, strip.ItemCells.size() - 1)];
        second.ShowTutorStar(true);
        Circle(second, 0, 0, "关卡获得的星星可以解锁新的家具");
    } else if (Board().CoinTutor) {
        Circle(*strip.ItemCells.front(), 180, 0, "使用金币可兑换新的家具");
        TGAEvent::TrackGardenTutor(5);
    }
}

// A locked style opens a tip, which the spotlight would cover: then the bed's guide ends a step early.
void CellWasTapped(bool isUnlocked) {
    const auto& cells = DecorateLevelUp::OnScreen().ItemCells;
    if (Home().isDecorateTutor) {
        TGAEvent::TrackDecorateTutorEvent("firsthome_guide", 3);
        if (isUnlocked && !cells.empty()) {
            Guide::Begin(cells.front()->node, Guide::map);
            return Circle(*cells.front(), 180, -250, "家具样式可以进行更换吆~");
        }
    }
    const bool isCoinGuide = Board().CoinTutor;
    Guide::End();
    if (!isCoinGuide) return Home().setTutorRect();
    if (isUnlocked) return Home().CheckRoleUnlock();  // there is nothing left to buy
    Guide::Begin(nullptr, Guide::bedstand);           // the offer has opened
}

void EndCoinGuide() {
    Guide::End();
    Home().CheckRoleUnlock();
}

}  // namespace FurnitureGuide
