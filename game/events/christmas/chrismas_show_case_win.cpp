/*
 * Plays the announcement in two stages: the arrival runs once with the buttons hidden, and its end
 * brings the buttons and an endless idle animation.
 */
#include "game/events/christmas/chrismas_show_case_win.h"

#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"

static constexpr const char *arrive = "chuxian", *sway = "xunhuan";

void ChrismasShowCaseWin::Show() {
    node->SetActive(true);
    ShowButtons(false);
    myGraphic->onComplete.Set(this, &ChrismasShowCaseWin::Complete);
    myGraphic->Play(arrive, false);
}

void ChrismasShowCaseWin::Complete(int, const std::string& animation) {
    // Other animations are ignored, so the idle one can't start itself over.
    if (animation != arrive) return;
    ShowButtons(true);
    playIdelAnim();
}

void ChrismasShowCaseWin::playIdelAnim() { myGraphic->Play(sway, true); }

void ChrismasShowCaseWin::ShowButtons(bool on) {
    goChirsBtn->SetActive(on);
    closeBtn->SetActive(on);
}

void ChrismasShowCaseWin::goPlayChrismasView() {
    // Raised before Close, which destroys the node that carries the event.
    onPlay.Raise();
    Close();
}

void ChrismasShowCaseWin::Close() { node->Destroy(); }
