#pragma once
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

class RawImage;

// The banner that leads to National Day's levels, with another of their pictures each time.
class DynamicGuoQing : public Component {
public:
    void ToGuoQingLevelListPage(int fromFlag);  // 0 from the announcement, 1 from a result
    void CloseMySelf();

    static LevelPtr GetGame6RandomLevelData();  // the next in turn; none when there are none
    static void LoadGameThumb(int gameIndex, const std::string& templateName, Ref<RawImage> image,
                              bool isLight);

private:
    void OnCreate() override;

    Ref<RawImage> levelImage;

    FIELDS(levelImage)
    CALLS(ToGuoQingLevelListPage, CloseMySelf)
};
