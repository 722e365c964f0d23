/*
 * Plays a picture as a row of riddles, each with its own things. Prepare fetches the record and
 * checks it against the layers; OnBuilt goes to the first step with things left. questionIndex is
 * the step asked now and questionStepNum the number of its next find, both counted from 1. After a
 * find, ChangeQuestionStep works out both anew from the level's active chips, so no progress is
 * stored here.
 */
#include "game/modes/find_items/variants/question_rules.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/motion/tween.h"
#include "game/core/board/scene_path.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/load_level_json.h"
#include "game/modes/find_items/variants/question_tip.h"

static constexpr float stepChangesAfter = 0.6f, fullDotsStay = 0.9f;  // seconds

// The things of step 2 are called "2-1", "2-2", ...
static std::string KeyOf(int step, int number) { return Format("{}-{}", step, number); }
// The hyphen belongs to the prefix: without it step 1 would also claim "12-3".
static bool BelongsTo(const std::string& target, int step) { return target.starts_with(Format("{}-", step)); }

bool QuestionRules::IsMeant() const { return Board().gameType == GameType::QuesTion; }

// ---- the start

std::optional<QusetionItem> QuestionRules::GetQuestionGame1Data(const std::string& name) {
    using namespace MyDataSourceMgr;
    Log::Error(Format("*********************************-{}", game1QuestionDic.size()));
    const std::vector<QusetionItem> records = ConvertQuestionData(ListIn(game1QuestionDic, name));
    if (records.empty()) return std::nullopt;
    return records.front();
}

bool QuestionRules::Prepare() {
    // Without a record an empty one goes into the check below, so the decision is made in one
    // place.
    questionItem = GetQuestionGame1Data(Board().templateName).value_or(QusetionItem{});
    if (!FitsThePicture()) return false;
    questionTip->node->SetActive(true);
    Level().finger->below = questionTip->node;
    return CircleRules::Prepare();
}

// Each step has its riddle and its things, and no thing is left over: else the level could not be won.
bool QuestionRules::FitsThePicture() const {
    const auto& [steps, stepNum, riddles] = questionItem;
    // The lists must cover all steps before ItemsOf and Ask index them without a check.
    if (steps < 1 || steps > std::ssize(stepNum) || steps > std::ssize(riddles)) return false;
    int things = 0;
    for (int step = 1; step <= steps; step++) {
        if (ItemsOf(step) < 1 || ItemsOf(step) > questionTip->MostDots()) return false;
        for (int number = 1; number <= ItemsOf(step); number++, things++)
            if (!LoadLevelJson::Find(KeyOf(step, number))) return false;
    }
    // The extra one is the background: steps of 3 and 4 things need exactly 8 layers.
    return things + 1 == std::ssize(LoadLevelJson::levelData);
}

void QuestionRules::MakeRoomBelow(float height) {
    questionTip->node->SetSize(questionTip->node->Size() + Vec2{0, height});
}

void QuestionRules::OnBuilt() {
    // Comes first, since IsAskedNow and the two calls at the end go by questionIndex. In a level
    // taken up again, only finds of the open step get their circles back, at once.
    questionIndex = FirstOpenStep();
    for (const std::string& name : Level().finishedChips)
        if (const Ref<Node> element = Level().pivot->FindChip(name); element && IsAskedNow(name))
            ShowCircle(element, 0);
    NormalNextStep();
    Ask();
}

// ---- steps

int QuestionRules::ItemsOf(int step) const { return questionItem.stepNum[static_cast<size_t>(step - 1)]; }

// Counts by name among the active chips, so a find shows here only when its chip has left that
// list.
int QuestionRules::LeftOf(int step) const {
    return static_cast<int>(std::ranges::count_if(
        Level().activeChips, [&](const Ref<Node>& element) { return BelongsTo(element->name, step); }));
}

// Stops at the last step even when nothing is left in it, so the index stays within the lists.
int QuestionRules::FirstOpenStep() const {
    int step = 1;
    while (step < questionItem.step && LeftOf(step) == 0) step++;
    return step;
}

bool QuestionRules::IsAskedNow(const std::string& target) const { return BelongsTo(target, questionIndex); }

void QuestionRules::ChangeQuestionStep() {
    // Runs while questionIndex still names the old step, to show its last dot full. After the last
    // of 3 things in step 1 the dots stand at 3 of 3, and only then does the index go to 2.
    NormalNextStep();
    const int old = questionIndex;
    questionIndex = FirstOpenStep();
    if (questionIndex > old) SpecialNextStep();
}

void QuestionRules::NormalNextStep() {
    // This call does the work of one that may still be pending from SpecialNextStep.
    CancelAfter("NormalNextStep");
    // Of 5 things with 2 left, 3 are found and the next find is number 4.
    const int found = ItemsOf(questionIndex) - LeftOf(questionIndex);
    questionStepNum = found + 1;
    questionTip->ShowDots(ItemsOf(questionIndex), found);
}

// The dots of the step that is done stand full for a moment.
void QuestionRules::SpecialNextStep() {
    // Set at once, although the new dots come later: a find made before then already needs the
    // right number.
    questionStepNum = 1;
    HideCircleAnim();
    Ask();
    // Named, so that a quick find can cancel it.
    After(fullDotsStay, [this] { NormalNextStep(); }, "NormalNextStep");
}

void QuestionRules::Ask() {
    // Three parts divided by bars: the step, the number of steps in smaller grey type, and the
    // riddle.
    questionTip->PlayDialogeAnim(
        Format("{}|<color=#BEB0A9><size=70>/{}</size></color>| {}", questionIndex, questionItem.step,
               questionItem.stepDiscription[static_cast<size_t>(questionIndex - 1)]));
}

// ---- a find

// Taps wait meanwhile: the next one may answer another riddle.
Routine QuestionRules::PlayCompleteWuYiAnim(Ref<Node> element) {
    Level().isAnimating = true;
    // The find may come while the old step's dots still stand; the next line then shows those of
    // the current step, without the new find.
    CancelAfter("NormalNextStep");
    questionTip->ShowDots(ItemsOf(questionIndex), questionStepNum - 1);
    // Dots count from 0, so the third find flies to dot 2. It is fetched before the flight because
    // ChangeQuestionStep may change questionStepNum on the way.
    const Ref<Node> dot = questionTip->Dot(questionStepNum - 1);
    PlayWuYiAnim(element);
    // Timed from the tap and not from the arrival. The thing must have left the active chips by
    // then, or it would count as still to be found.
    After(stepChangesAfter, [this] { ChangeQuestionStep(); });
    co_await Level().PlayFlyToDestAnim(flyingMark.Make(element), dot, tailParticle_question);
    Sequence().Append(ScaleTo(dot, 1.2f, 0.2f)).Append(ScaleTo(dot, 1, 0.1f));
    // Taps are let in again on arrival, without waiting for the dot's little bounce.
    Level().isAnimating = false;
}
