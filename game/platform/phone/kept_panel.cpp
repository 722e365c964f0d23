#include "game/platform/phone/kept_panel.h"

#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/tools/screen_tools.h"

void KeptPanel::Show(Node& panel, Ref<Node> moveParent) {
    // A Hide still under way would go on moving the panel and switch it off at its end.
    Tweens::Kill(moveParent.Get());
    moveParent->SetLocalPosition({});
    panel.SetActive(false);  // so that it opens anew
    panel.SetActive(true);
    panel.SetAsLastSibling();
}

void KeptPanel::Hide(Node& panel, Ref<Node> moveParent) {
    Tweens::Kill(moveParent.Get());
    // Switched off only after the motion, so the panel must live until then: the lambda holds a
    // reference to it.
    SAUtil::HideWindowMove(moveParent, -2560, 0.2f, [&panel] { panel.SetActive(false); });
}
