/*
 * Keeps a switch and its marks in step; in a group, one that goes on switches the others off
 * before it tells its own change.
 */
#include "engine/ui/toggle.h"

#include <utility>

#include "engine/scene/node.h"
#include "engine/ui/button.h"

void Toggle::SetOn(bool to, bool tell) {
    if (on == to) return;
    on = to;
    ShowMarks();
    if (on && group)
        for (const Ref<Toggle>& other : group->GetAllInChildren<Toggle>())
            if (other && other != this && other->group == group) other->SetOn(false, tell);
    if (tell) onChange.Raise(on);
}

void Toggle::OnClick(const Pointer&) {
    // A grouped toggle that is on ignores taps, or a tap could leave the group with none on.
    if (!interactable || !GroupsLetReact(*this) || (on && group)) return;
    if (Button::playSound && !sound.empty()) Button::playSound(sound);
    SetOn(!on);
}

void Toggle::ShowMarks() {
    if (std::exchange(isShowingMarks, true)) return;
    if (onMark) onMark->SetActive(on);
    if (offMark) offMark->SetActive(!on);
    isShowingMarks = false;
}
