#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/story/elements/element_record.h"

// A story level as its "PuzzleTemplate.json" describes it: the picture's size, and its layers in file order.
// A rectangle's x and y place the layer's pivot, from the lower left corner of the picture or of its parent.
struct PuzzleTemplate {
    // A layer that lies inside another: "child_box_collect_key" is the element key, "child_box_slot" an
    // anchor.
    struct Child {
        std::string attachment, parent;
        std::string element;  // empty for an anchor
        Rect rect;
    };

    // Throws a ScriptFault at the first thing that is missing or malformed.
    static PuzzleTemplate Parse(std::string_view json);

    bool IsHiddenByAnElement(const std::string& name) const;

    Vec2 basePixelSize{2048, 2048};
    bool hasBackground = false, loadBGPic = false;
    int hintsCount = 0, tipsCount = 0;
    std::vector<std::string> tipFinds;  // the find that each tip leads to; older levels don't say
    std::vector<std::string> allPuzzleItemName;
    std::map<std::string, fileItemInfo> FileItemInfoDic;
    std::map<std::string, Rect> allElementsPixelRectDictionary;
    std::vector<Child> allChildElementList;
};
