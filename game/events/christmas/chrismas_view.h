#pragma once
#include "engine/scene/component.h"

class ChrismasLevelView;
class Text;
class Toggle;
class TreePanel;

// The Christmas window: on one tab the levels that earn snowmen, on the other the tree where they are spent.
class ChrismasView : public Component {
public:
    void ShowPanel();
    void HidePanel();
    void ShowLevelPanel();  // as if its tab were tapped

    void LevelToggleChanged(bool on);
    void TreeToggleChanged(bool on);

private:
    void OnStart() override;
    void showLevel();
    void ShowTree();
    void showSnowManWarn();

    Ref<::TreePanel> TreePanel;
    Ref<ChrismasLevelView> LevelPanel;
    Ref<Toggle> levelToggle;
    Ref<Node> snowmanWarn, redDot;  // at the tree's tab
    Ref<Text> timeDesc;

    FIELDS(TreePanel, LevelPanel, levelToggle, snowmanWarn, redDot, timeDesc)
    CALLS(HidePanel, LevelToggleChanged, TreeToggleChanged)
};
