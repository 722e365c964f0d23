#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/platform/rules/revealed_section.h"

class LayoutGroup;

// Explains why the phone is about to ask whether adverts may follow the player. Its sections come in one
// after the other. Phones that don't ask never show it.
class TrackAuthorizeController : public Component {
public:
    void InitTrackAuthorize();  // whoever made it calls this: it is laid out, then shown
    void Show();
    void SendIDFARequest();  // the player goes on to the phone's question
    void HideWindow();

private:
    void OnStart() override;
    Routine Reveal();
    static void MakeSectionColorClear(const Section& section);
    static void MakeSectionColor(const Section& section);
    static void MakeSectionMove(const Section& section) { section.DoMove(); }

    Ref<LayoutGroup> allContent, middleContent;
    std::vector<Section> allSections;

    FIELDS(allContent, middleContent)
    CALLS(InitTrackAuthorize, SendIDFARequest, HideWindow)
};
