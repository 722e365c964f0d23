/*
 * Lists a level's clues and uncovers one for a hint. The first Show makes the rows; later ones
 * keep them and only refresh their state from LevelPanel's list of clues not found yet, so
 * ResetPanel has to run before another level's clues can appear. A click hands UseFindProp to
 * PayOrOffer, and the hint is spent there.
 */
#include "game/story/clues/tip_lable_panel.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/ui/scroll_area.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/clues/game9_mgr.h"
#include "game/story/clues/get_item_panel.h"
#include "game/story/clues/level_panel.h"

static constexpr int price = 1;  // hints

void TipLableItem::SetData(int titpId, const std::string& text) {
    id = titpId;
    desTxt->SetText(text);
    // Counts from 1 by the row's place among its siblings, so the row must already stand in the
    // list.
    number->SetText(Format("{}", node->SiblingIndex() + 1));
}

void TipLableItem::RefreshState(bool notFound) {
    state1->SetActive(notFound);
    state2->SetActive(!notFound);
}

void TipLableItem::OnClickAdsCallBack() {
    Game9Mgr::Instance->getItemPanel->PayOrOffer(price, {this, &TipLableItem::UseFindProp});
}

void TipLableItem::UseFindProp() {
    // The hints are counted again at the moment of spending; with too few, nothing is taken,
    // reported or uncovered.
    if (GameDataManager::GetTotalSeekPropertyNum() < price) return;
    GameDataManager::ConsumeSeekProperty(price);
    TGAEvent::HintGetEvent(Board().curItemData->name, "clue");
    UpdateState();
}

bool TipLablePanel::IsExist(int id) {
    return std::ranges::count(Game9Mgr::Instance->levelPanel->levelProgressTitps, id,
                              &LevelProgressTitp::titpId) > 0;
}

void TipLablePanel::Show(const std::vector<LevelProgressTitp>& levelProgressTitps) {
    if (isShowing) return;
    TGAEvent::HintShowPageEvent(Board().curItemData->name, "clue");
    if (mParent->ChildCount() == 0) {
        // The new list can't be scrolled until OnOpened allows one direction.
        scrollRect->SetDirections(false, false);
        for (const LevelProgressTitp& clue : levelProgressTitps)
            mTemplate.Make(mParent)->Get<TipLableItem>()->SetData(clue.titpId, clue.titpDes);
    }
    // State comes from the finds alone, so a clue uncovered by a hint but not found is covered
    // again.
    for (const Ref<TipLableItem>& row : mParent->GetAllInChildren<TipLableItem>())
        row->RefreshState(IsExist(row->id));
    Open();
}

void TipLablePanel::OnOpened() { scrollRect->SetDirections(false, true); }

// The loop relies on Destroy taking the child out of its parent at once.
void TipLablePanel::ResetPanel() {
    while (mParent->ChildCount() > 0) mParent->Child(0)->Destroy();
}
