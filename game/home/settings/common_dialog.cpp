/*
 * Plays a dialog's opening and closing animations, and removes dialogs and short notes from the
 * scene after a set time.
 */
#include "game/home/settings/common_dialog.h"

#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"

void CommonDialog::OnCreate() {
    if (!selfAnim) selfAnim = node->Get<ClipPlayer>();
}

void CommonDialog::OnStart() { selfAnim->Trigger("Open"); }

void CommonDialog::OnCloseButtonClick() {
    selfAnim->Trigger("Close");
    node->DestroyAfter(0.3f);
}

void CommonTipsController::OnStart() { node->DestroyAfter(2); }
