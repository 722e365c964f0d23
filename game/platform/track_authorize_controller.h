#pragma once
#include <vector>

#include "engine/core/geometry.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Graphic;
class LayoutGroup;

// Explains why the phone is about to ask whether adverts may follow the player. Its sections come in one
// after the other. Phones that don't ask never show it.
class TrackAuthorizeController : public Component {
public:
    void InitTrackAuthorize();
    void SendIDFARequest();  // the player goes on to the phone's question
    void HideWindow();

private:
    struct sectionChild {
        Ref<Graphic> part;
        Colour originColor;
    };
    struct Section {
        Ref<Node> selfRect;
        Vec2 originPos;
        std::vector<sectionChild> allChildren;  // its own picture first, if there is one
    };

    void OnStart() override;
    Routine Show();
    void MakeSectionColorClear(const Section& section);
    void MakeSectionColor(const Section& section);
    void MakeSectionMove(const Section& section);

    Ref<LayoutGroup> allContent, middleContent;
    std::vector<Section> allSections;

    FIELDS(allContent, middleContent)
    CALLS(InitTrackAuthorize, SendIDFARequest, HideWindow)
};
