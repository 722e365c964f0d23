/*
 * Runs a combination lock whose code is the name of the element that opened it. setDetailImage
 * stores that name and derives codes from it, each touch turns a dial in showCodes, and once the
 * two match the lock hides and tells its opener.
 */
#include "game/story/elements/puzzle_lock_item.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "game/story/elements/interact_item.h"
#include "game/story/player/story_picture.h"

static constexpr int digitsOnDial = 10;

void PuzzleLockItem::setDetailImage(const Sprite& picture, const std::string& elementName) {
    PuzzleDetailItem::setDetailImage(picture, elementName);
    setLockCode(elementName);
}

// With anything but digits it has no code: its dials turn, and it never opens.
void PuzzleLockItem::setLockCode(const std::string& digits) {
    codes.clear();
    if (std::ranges::all_of(digits, [](char letter) { return letter >= '0' && letter <= '9'; }))
        for (const char digit : digits) codes.push_back(digit - '0');
    else
        Log::Error("the lock " + digits + " is not named by its digits");
    showCodes.assign(digits.size(), 0);
    for (size_t dial = 0; dial < locks.size(); dial++) locks[dial]->SetActive(dial < digits.size());
}

void PuzzleLockItem::initLock() {
    for (const Ref<Node>& dial : locks) dial->GetInChildren<Text>()->SetText("0");
}

void PuzzleLockItem::touchCodeBtn(int dial) {
    // A three-digit code on five dials hides the last two, and showCodes has no entry for them.
    if (dial < 0 || dial >= std::ssize(showCodes) || dial >= std::ssize(locks)) return;
    int& digit = showCodes[static_cast<size_t>(dial)];
    digit = (digit + 1) % digitsOnDial;
    const Ref<Text> label = locks[static_cast<size_t>(dial)]->GetInChildren<Text>();
    label->SetText(std::to_string(digit));
    label->node->SetScale({1, 0.4f});
    ScaleTo(label->node, 1, 0.18f).SetEase(Ease::OutBack);
    checkUnlock();
}

void PuzzleLockItem::checkUnlock() {
    // Without a valid code, codes is empty while showCodes has one entry per character, so they
    // can't match.
    if (showCodes != codes) return;
    node->SetActive(false);
    Opener().setLockFinish();
}

void PuzzleLockItem::HideLock() {
    node->SetActive(false);
    Opener().HideLockShowItems();
}

InteractItem& PuzzleLockItem::Opener() const {
    // Works only after setDetailImage has given the name of an element in this picture.
    return *node->GetInParents<StoryPicture>()->Find(interactObjName);
}
