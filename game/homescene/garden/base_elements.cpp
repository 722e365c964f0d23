/*
 * Makes a garden element's dialog and optional tip window when first needed, keeps them for later
 * taps, and shows the dialog.
 */
#include "game/homescene/garden/base_elements.h"

#include "game/homescene/garden/garden_dialog.h"
#include "game/homescene/garden/garden_tip_dialog.h"

void BaseElements::MakeWindows() {
    if (!uIGardenDialog) uIGardenDialog = uiDialogObj.Make(parent)->Get<UIGardenDialog>();
    if (!uIGardenTipDialog && uiTipsDialogObj)
        uIGardenTipDialog = uiTipsDialogObj.Make(parent)->Get<UIGardenTipDialog>();
}

void BaseElements::OpenUIDialog() {
    MakeWindows();
    uIGardenDialog->Show();
}
