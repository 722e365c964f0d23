#pragma once
#include <deque>

#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"
#include "game/events/festival/present.h"

class ChrismasPresent;
class TreePanel;

// The Christmas tree. Its presents hang in fixed places; where one is taken, the next of its kind takes the
// place.
class ChrismasTree : public Component {
public:
    Ref<TreePanel> treePanel;

    void refreshView(Ref<Node> place, int type);
    void HideClickAnim();  // for good: the player has found out that presents can be tapped

    // ---- which presents the player has had
    static std::string getrecord();
    static bool HasReceived(const std::string& id);
    static void record(const std::string& id);

private:
    using Records = std::vector<ChrismasPresentData>;
    using Waiting = std::deque<ChrismasPresentData>;

    void OnEnable() override { StartRoutine(showTree()); }
    Routine showTree();
    void HangPresents();
    void CheckCreate(const std::vector<Ref<Node>>& places, const Records& records, Waiting& waiting);
    void CreatePresent(const ChrismasPresentData* hung, Ref<Node> place);
    std::vector<Ref<ChrismasPresent>> posHasPresent() const;  // those for a snowman
    Routine refreshClickAnim();
    Routine randomShakeAnim();

    Template chrismasPresent;
    std::vector<Ref<Node>> NormalPresentPos, AdsPresentPos;  // each with the picture of what hangs there
    Waiting leftNormalPresentData, leftAdsChrismasPresentData;
    bool isHung = false;
    int lastClickAnimPos = -1;
    bool showClickAnim = false;

    FIELDS(treePanel, chrismasPresent, NormalPresentPos, AdsPresentPos)
};
