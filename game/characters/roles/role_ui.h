#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/routine.h"
#include "game/core/widgets/sliding_panel.h"

class Image;
class PanelTip;
class RoleButtonUI;
class RoleGameItem;
class RoleLevelDetail;
class Text;
struct FavourProgress;

// The friends' album: one friend at a time, how fond they are of the player, and their levels.
class RoleUI : public SlidingPanel {
public:
    void RoleListBtnClick(int roleID);
    void GameButtonClick(const RoleGameItem& card);
    void UnlockTipMessage(const std::string& message);
    void OnClickCloseBtn() override;

private:
    void OnEnable() override;
    void OnStart() override;
    void OnSlidOut() override;
    void OnDestroy() override;
    Routine PlayTween();
    void RefreshRoleUI(int roleID);
    void RefreshRoleList(int roleID, const FavourProgress& favour);
    void FlashNewLevel(int roleID);

    std::vector<Ref<RoleButtonUI>> roleBtnGroup;
    std::vector<Ref<Node>> roleAnimationGroup;
    Sprite selectImg, disableImg;  // of a tab
    Ref<Text> nameText, favoraLevelText, favoraText, intructionText, gameTitleText;
    Ref<Image> favoraBar;
    Ref<Node> roleGameContent;
    std::vector<Ref<RoleGameItem>> roleGameGroup;
    std::vector<float> gamePosition;  // of the content, for each card to be in view
    Ref<RoleLevelDetail> secondGameUI;
    Ref<PanelTip> unlockPop;
    Ref<Node> levelTutor;  // what the first visit's guide points at

    size_t length = 0;  // cards in use
    RoutineHandle entrance;
    bool hasLeft = false;

    FIELDS_WITH(SlidingPanel, roleBtnGroup, roleAnimationGroup, selectImg, disableImg, nameText,
                favoraLevelText, favoraText, intructionText, gameTitleText, favoraBar, roleGameContent,
                roleGameGroup, gamePosition, secondGameUI, unlockPop, levelTutor)
    CALLS_WITH(SlidingPanel, UnlockTipMessage)
};

namespace Panels {
Ref<Node> ShowRoleUIPanel();  // none while one is open, or something holds the map
}
