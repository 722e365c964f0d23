#pragma once
#include "engine/scene/component.h"
#include "game/core/tools/screen_tools.h"

// Panels that the home screen makes only when they are wanted. Each call makes another one; none when there
// is no such template.
class GlobalPrefebSpawner : public Component {
public:
    Ref<Node> TravelGuidePrefeb() const { return SAUtil::LoadPrefabs("TravelGuideView"); }
    Ref<Node> TravelNotReadyPanel() const { return SAUtil::LoadPrefabs("TravelNotReadyPanel"); }
    Ref<Node> TravelingPanel() const { return SAUtil::LoadPrefabs("TravelingPanel"); }
    Ref<Node> ChrismasPanel() const { return SAUtil::LoadPrefabs("ChrismasView"); }
    Ref<Node> ChirsmasShowCasePanel() const { return SAUtil::LoadPrefabs("chrismasShowCaseWin"); }
    Ref<Node> NewYearPanel() const { return SAUtil::LoadPrefabs("NewYearView"); }
};
