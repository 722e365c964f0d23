#pragma once
#include "game/level/play/picture_level_ui.h"

class Skeleton;
class TemplateProgress;

// What stands around the two pictures: the bar that counts their differences, with a friend who looks on.
class Game3UIController : public PictureLevelUI {
public:
    static inline Ref<Game3UIController> Instance;

    Game3UIController();
    void SetTemplateProgressBarPosition();  // halfway between the lower picture and the screen's edge
    Vec2 ProgressPlace() const;
    void DisplayTemplateProgress(int finishedNum, int totalNum);
    void Cheer();

private:
    void OnCreate() override;

    Ref<TemplateProgress> templateProgressBar;
    Ref<Node> bottomPointTF, topPointTF;
    Ref<Skeleton> onlooker;

    FIELDS_WITH(PictureLevelUI, templateProgressBar, bottomPointTF, topPointTF, onlooker)
};
