#pragma once
#include "engine/scene/component.h"

class CanvasGroup;

// The page that invites a new player to the story, once the stars allow it.
class CommonWindow : public Component {
public:
    void Show();
    void GoGallary();
    void Hide();

private:
    void OnStart() override;
    void RealHide();

    Ref<CanvasGroup> canvasGroup;
    Ref<Node> dialogue;
    bool wanted = false;  // shown before its start

    FIELDS(canvasGroup, dialogue)
    CALLS(Show, GoGallary, Hide)
};
