/*
 * Shows the solution's picture once its price in hints is paid. isGetResults decides what
 * ShowCover puts on view, and it outlasts closing and reopening, so the picture is paid for once
 * until ResetPanel clears it. A click hands UseFindProp to PayOrOffer.
 */
#include "game/story/clues/tip_texture_panel.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/clues/game9_mgr.h"
#include "game/story/clues/get_item_panel.h"

static constexpr int price = 2;  // hints

void TipTexturePanel::SetIcon(const Sprite& picture) { Icon->SetSprite(picture); }

void TipTexturePanel::SetNum() {
    const int hints = GameDataManager::GetTotalSeekPropertyNum();
    // Unlimited hints are marked by a special value of the count, which mustn't be shown as a
    // figure.
    ItemNumTxt->SetText(hints == GameDataManager::unlimitedProps ? "x∞" : Format("x{}", hints));
}

void TipTexturePanel::ShowCover() {
    state1->SetActive(!isGetResults);
    getResultsBtn->SetActive(!isGetResults);
    Icon->node->SetActive(isGetResults);
    SetNum();
}

void TipTexturePanel::Show() {
    TGAEvent::HintShowPageEvent(Board().curItemData->name, "pic");
    ShowCover();
    Open();
}

void TipTexturePanel::OnClickGetResultsCallBack() {
    Game9Mgr::Instance->getItemPanel->PayOrOffer(price, {this, &TipTexturePanel::UseFindProp});
}

void TipTexturePanel::UseFindProp() {
    if (GameDataManager::GetTotalSeekPropertyNum() < price) return;
    isGetResults = true;
    GameDataManager::ConsumeSeekProperty(price);
    TGAEvent::HintGetEvent(Board().curItemData->name, "pic");
    // Comes after the spending because it also rewrites the count: from 5 hints, the label goes to
    // x3.
    ShowCover();
}
