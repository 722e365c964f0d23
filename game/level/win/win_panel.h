#pragma once
#include <vector>

#include "engine/scene/routine.h"
#include "game/level/win/level_end_panel.h"

class TemplateCompleteParticle;

// A small panel for a won find-items level: its stars, the way on and the way home.
class WinPanel : public LevelEndPanel {
public:
    void WinPanelInit(int star);  // whoever makes the panel calls it at once
    void OnNextLevelButtonClick();

protected:
    void OnStart() override;
    virtual Routine Start();
    void SetButtons(bool on) override;

    Ref<Button> nextLevelButton;
    Ref<TemplateCompleteParticle> templateCompleteParticle;

private:
    std::vector<Ref<Node>> allLightStarsTFArray;
    int starNum = 0;

    FIELDS_WITH(LevelEndPanel, nextLevelButton, allLightStarsTFArray, templateCompleteParticle)
    CALLS_WITH(LevelEndPanel, WinPanelInit, OnNextLevelButtonClick)
};
