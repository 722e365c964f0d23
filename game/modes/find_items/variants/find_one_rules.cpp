/*
 * Plays a level with a single odd thing, marked by a circle. Prepare narrows the reach of taps and
 * hides the bar, OnBuilt shows the task, and PlayFind draws the circle.
 */
#include "game/modes/find_items/variants/find_one_rules.h"

#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/widgets/panel_tip.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"

bool FindOneRules::IsMeant() const { return Level().findOneType; }

// Its neighbours stand close.
bool FindOneRules::Prepare() {
    Level().pivot->reach = 1;
    return CircleRules::Prepare();
}

void FindOneRules::OnBuilt() {
    const bool silhouettes = Board().curItemData->type == FindLevelType::silhouette;
    wuyiTip->Show(silhouettes ? "在图中找到正确的剪影" : "找出图中姿态不同的物品");
}

Routine FindOneRules::PlayFind(Ref<Node> element) {
    PlayWuYiAnim(element);
    // The longer of the two drawing times, so the circle is complete whichever PlayWuYiAnim has
    // used.
    co_await Seconds(correctMarkerFillDuration_Wuyi);
}
