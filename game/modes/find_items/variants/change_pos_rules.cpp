/*
 * Draws a few targets and, after each arrival, sends all things to places dealt out anew. OnBuilt
 * collects the nodes and their places in two lists that run in parallel: entry i of allObjPos
 * belongs to entry i of allObjRect. ChangeObjPos shuffles only the places, and shuffles counts the
 * runs still gliding.
 */
#include "game/modes/find_items/variants/change_pos_rules.h"

#include "engine/motion/tween.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/load_level_json.h"
#include "game/modes/find_items/variants/lots.h"

static constexpr size_t targetCount = 7, wave = 10;  // so many things set out together
static constexpr float betweenWaves = 0.05f, glide = 1;

bool ChangePosRules::Prepare() {
    targets = Lots::Draw(AllLayers(), targetCount);
    return true;
}

void ChangePosRules::OnBuilt() {
    for (const std::string& name : AllLayers()) {
        // The picture itself must not move.
        if (name == LoadLevelJson::ground) continue;
        allObjRect.push_back(Level().pivot->FindChip(name));
        allObjPos.push_back(allObjRect.back()->AnchoredPosition());
    }
    DrawnTargetRules::OnBuilt();
}

void ChangePosRules::OnArrived() {
    DrawnTargetRules::OnArrived();
    StartRoutine(ChangeObjPos());
}

// A count and not a flag, because a new find can start a second shuffle before the first has
// ended.
bool ChangePosRules::IsAtRest() const { return shuffles == 0 && !Level().IsFindUnderWay(); }

static void Move(Ref<Node> element, Vec2 to) {
    // A ring from a scan is a node of its own and has to travel along.
    if (const Ref<Node> ring = FindPicture::ScanRingOf(*element)) MoveAnchored(ring, to, glide);
    MoveAnchored(element, to, glide);
}

Routine ChangePosRules::ChangeObjPos() {
    shuffles++;
    // Drawing as many as there are gives a permutation: no place is lost or used twice, though a
    // thing may keep its own.
    allObjPos = Lots::Draw(allObjPos, allObjPos.size());
    for (size_t i = 0; i < allObjRect.size(); i++) {
        // With 25 things it waits before numbers 0, 10 and 20.
        if (i % wave == 0) co_await Seconds(betweenWaves);
        Move(allObjRect[i], allObjPos[i]);
    }
    // The last wave is still on its way when the loop ends.
    co_await Seconds(glide);
    shuffles--;
}
