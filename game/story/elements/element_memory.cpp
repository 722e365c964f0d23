// How a puzzle is left and taken up again: each element keeps one line of its state in the preferences.
#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/motion/skeleton.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/story/elements/interact_item.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_picture.h"

namespace {

// The fields of a record. Older records end earlier.
enum Part : size_t {
    // The order is the stored format: StateLine writes by these indexes and Restore reads by them.
    // A new field belongs just before PartCount, or lines already stored would be read into the
    // wrong members.
    Position,
    SpriteName,
    Active,
    FunctionOpen,
    CanInteract,
    Raycast,
    ParentName,
    Delay,
    Collect,
    DelayCollect,
    State,
    EventIndex,
    SoundIndex,
    HasItem,
    AnimIndex,
    UsedItem,
    HoldObj,
    Value,
    PartCount
};

constexpr float returnDelay = 0.1f;  // seconds until a restored find comes to the front

bool InPuzzle() { return PuzzleLevelController::Instance->gameType == StoryLevelInPlay::puzzle; }
std::string RecordKey(const std::string& element) { return Board().templateName + element; }
std::string WaitKey(const std::string& element) { return RecordKey(element) + "|waiting"; }

void Store(const std::string& key, const std::string& text) {
    if (Preferences::Has(key) && Preferences::GetString(key) == text) return;
    Preferences::SetString(key, text);
    Preferences::Save();
}

}  // namespace

bool InteractItem::IsRecorded() const { return canrecord && InPuzzle(); }

// Told while it waits, this is newer than what the wait has noted.
void InteractItem::record(bool recordPos) {
    if (!IsRecorded()) return;
    Store(RecordKey(Name()), StateLine(recordPos));
    // Cutting the wait at its first '|' drops the state noted with it and keeps the four starting
    // values. DeRecord then finds no '|' there and takes the line just stored, while ResumeWait
    // can still begin the wait again.
    if (const std::string wait = Preferences::GetString(WaitKey(Name())); !wait.empty())
        Store(WaitKey(Name()), wait.substr(0, wait.find('|')));
}

std::string InteractItem::StateLine(bool withPosition) const {
    const Vec2 at = node->AnchoredPosition();
    const std::string& parent = node->Parent()->name;
    Names fields(PartCount);
    fields[Position] = withPosition ? Format("{},{}", at.x, at.y) : "";
    fields[SpriteName] = image ? image->GetSprite().name : "";
    fields[Active] = Format("{}", node->IsActiveSelf());
    fields[FunctionOpen] = Format("{}", functionOpen);
    fields[CanInteract] = Format("{}", canInteract);
    fields[Raycast] = Format("{}", TakesHits());
    fields[ParentName] = parent.find('_') != parent.npos ? parent : "";
    fields[Delay] = delayFunc ? "delay" : "";
    fields[Collect] = collect ? "collect" : "";
    fields[DelayCollect] = Delaycollect ? "Delaycollect" : "";
    fields[State] = Format("{}", currentState);
    fields[EventIndex] = Format("{}", eventIndex);
    fields[SoundIndex] = Format("{}", PlaySoundIndex);
    fields[HasItem] = Format("{}", ObjectHasItem);
    fields[AnimIndex] = Format("{}", animIndex);
    fields[UsedItem] = Joined::Join(usedItem, ',');
    fields[HoldObj] = currentHoldObj;
    fields[Value] = Format("{}", currentValue);
    return Joined::Join(fields, '|');
}

// canrecord ends false whatever it was before, so later calls of record and RememberWait leave the
// stored line as it is. Outside a puzzle even this call stores nothing.
void InteractItem::ForceRecord(bool recordPos) {
    canrecord = true;
    record(recordPos);
    canrecord = false;
}

// Both keys go together: a wait left behind could bring its own copy of the state back in
// DeRecord.
void InteractItem::ClearRecord() {
    if (!InPuzzle()) return;
    Preferences::Delete(RecordKey(Name()));
    Preferences::Delete(WaitKey(Name()));
}

// ---- restoring

void InteractItem::DeRecord() {
    if (!InPuzzle()) return;
    const std::string wait = Preferences::GetString(WaitKey(Name()));
    const size_t state = wait.find('|');
    const Names fields = Joined::Split(
        state == wait.npos ? Preferences::GetString(RecordKey(Name())) : wait.substr(state + 1), '|');
    // A line needs at least 7 fields, up to ParentName, since Restore reads a missing flag as
    // false. A shorter one is passed over and the element keeps the start its template gave it.
    if (fields.size() > ParentName) Restore(fields);
    // Comes last, so that a find already collected stays hidden even if its line says it was
    // active.
    if (PuzzleLevelController::Instance->IsCollected(Name())) HidePickFunc();
}

void InteractItem::Restore(const Names& fields) {
    const auto has = [&](Part part) { return part < fields.size() && !fields[part].empty(); };
    const auto is = [&](Part part, const char* word) { return has(part) && fields[part] == word; };
    const auto read = [&](Part part, int& number) {
        if (has(part)) number = CFunc::ObjToInt32(fields[part]);
    };

    if (has(ParentName)) {
        const Ref<Node> anchor = picture->templateBgRT->FindDeep(fields[ParentName]);
        // A parent that lies below this element is refused, as the two would hang from one
        // another.
        if (anchor && !anchor->IsBelow(node)) node->SetParent(anchor);
    } else if (is(Collect, "collect")) {
        node->SetParent(originParent);  // its place was taken outside its mask, or the element it lay in
    }
    // Set after the parent, because an anchored position counts from it. An empty field gives
    // fewer than 2 parts and changes nothing.
    if (const Names at = Joined::Split(fields[Position], ','); at.size() >= 2)
        node->SetAnchoredPosition({CFunc::ObjToFloat(at[0]), CFunc::ObjToFloat(at[1])});
    if (has(SpriteName)) ShowPicture(fields[SpriteName]);
    read(State, currentState);
    read(EventIndex, eventIndex);
    read(SoundIndex, PlaySoundIndex);
    node->SetActive(is(Active, "true"));
    functionOpen = is(FunctionOpen, "true");
    canInteract = is(CanInteract, "true");
    SetTakesHits(is(Raycast, "true"));

    // A find keeps its marks, or the next record would forget what it has become. Others go on from here.
    delayFunc = needCollect && is(Delay, "delay");
    collect = needCollect && is(Collect, "collect");
    Delaycollect = needCollect && is(DelayCollect, "Delaycollect");
    // Asked before RestoreCollectable, which replaces a find's list by way of CollectOnNextRun;
    // afterwards changeSelfPicDelay would be gone.
    const bool hidesOthers = std::ranges::count(interactEventTypeList, InteractEventType::changeSelfPicDelay);
    if (is(Delay, "delay") || is(Collect, "collect")) RestoreCollectable(maxState - 1);
    if (is(DelayCollect, "Delaycollect")) RestoreCollectable(maxState);
    if (Delaycollect && hidesOthers) interactEventTypeList.push_back(InteractEventType::HideTarget);

    // A line too short for this field keeps the template's value, whereas an empty field counts as
    // false.
    if (fields.size() > HasItem) ObjectHasItem = is(HasItem, "true");
    if (has(AnimIndex)) RestoreAnimation(CFunc::ObjToInt32(fields[AnimIndex]));
    if (has(UsedItem)) usedItem = Joined::Split(fields[UsedItem], ',');
    if (has(HoldObj)) currentHoldObj = fields[HoldObj];
    read(Value, currentValue);
}

// The state is set for a moment just to choose the picture, then put one short of the last. With
// maxState 3, a delayed or collectable find shows the picture of state 2 and a Delaycollect one
// that of state 3, and both stand at state 2.
void InteractItem::RestoreCollectable(int shownState) {
    currentState = shownState;
    ShowStatePicture();
    currentState = maxState - 1;
    if (!needCollect) return;
    canInteract = true;
    setClickable();
    CollectOnNextRun();
    After(returnDelay, [this] {
        SetOriginParent();
        delayFunc = false;
        collect = true;
    });
}

void InteractItem::RestoreAnimation(int index) {
    animIndex = index;
    if (animations.empty()) return;
    if (index > 0) {
        animIndex = std::min(index, static_cast<int>(animations.size()) - 1);
    } else {
        if (!node->IsActiveSelf() || !HasAnimation()) return;
        Log::Write(Name());
        mySkg->onComplete.Set(this, &InteractItem::AnimComplete);  // whatever its record says
    }
    PlayAnimation();
}

// ---- a list that waits when the level is left would never go on, and the puzzle could not be finished

// With the state until then, which is nobody's business once the wait is over: an element may be locked only
// while it waits.
void InteractItem::RememberWait(const WaitStart& start) {
    // DoAutoMove can start these two kinds from the first action anyway; a resumed wait would run
    // part of the list twice.
    const bool restarts =
        interactType == InteractType::automatic || interactType == InteractType::autoWhenDisable;
    if (!IsRecorded() || restarts) return;
    // An action with index 2 and sound 1 that began at 10,-5 gives "2,1,10,-5|" and then the state
    // line. Index and sound are from before the action, so a resume repeats it whole.
    Store(WaitKey(Name()), Format("{},{},{},{}|{}", start.eventIndex, start.PlaySoundIndex, start.position.x,
                                  start.position.y, StateLine(true)));
}

void InteractItem::ForgetWait() {
    if (!Preferences::Has(WaitKey(Name()))) return;
    Preferences::Delete(WaitKey(Name()));
    Preferences::Save();
}

void InteractItem::ResumeWait() {
    const std::string wait = Preferences::GetString(WaitKey(Name()));
    const Names start = Joined::Split(wait.substr(0, wait.find('|')), ',');
    // A missing wait doesn't split into 4 parts. Finds on their way to being collected are passed
    // over, since RestoreCollectable has given them a new list, which the old index doesn't fit.
    // This needs DeRecord to have run first.
    if (!InPuzzle() || start.size() != 4 || delayFunc || collect || Delaycollect) return;
    eventIndex = CFunc::ObjToInt32(start[0]);
    PlaySoundIndex = CFunc::ObjToInt32(start[1]);
    node->SetAnchoredPosition({CFunc::ObjToFloat(start[2]), CFunc::ObjToFloat(start[3])});
    setStateInfo();
}
