#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

class Image;

// What a story level's card has more: it stands left or right by turns, along a path, and a new one lights
// up.
class StoryCellLayout : public Component {
public:
    void Show(const LevelPtr& level, bool isOpen);

private:
    void Game4LevelBtnOffset(int place);
    void ShowNew(bool isNew);

    std::vector<Ref<Node>> lines;  // the path to the next level: from the left, from the right
    Ref<Node> caption;
    Ref<Image> titleImg, itemBgImg, levelBgImg;
    Sprite titleSp0, itemBgSp0, levelBgSp0;
    Ref<Node> lockImg, lockRedImg;
    Ref<Image> newLevelImage, gray;
    FIELDS(lines, caption, titleImg, itemBgImg, levelBgImg, titleSp0, itemBgSp0, levelBgSp0, lockImg,
           lockRedImg, newLevelImage, gray)
};
