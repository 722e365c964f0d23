#pragma once
#include <optional>

#include "game/level/catalogue/question_table.h"
#include "game/modes/find_items/variants/circle_rules.h"

class QuestionTip;

// A level of riddles. They come one after the other, and only what answers the present one can be found.
class QuestionRules : public CircleRules {
public:
    bool IsMeant() const override;
    bool Prepare() override;
    void MakeRoomBelow(float height) override;
    void OnBuilt() override;

    bool IsAskedNow(const std::string& target) const override;
    bool ForgivesSecondTap() const override { return false; }
    Routine PlayFind(Ref<Node> element) override { return PlayCompleteWuYiAnim(element); }

private:
    static std::optional<QusetionItem> GetQuestionGame1Data(const std::string& name);
    bool FitsThePicture() const;
    int ItemsOf(int step) const;
    int LeftOf(int step) const;
    int FirstOpenStep() const;  // the last one when all are done

    Routine PlayCompleteWuYiAnim(Ref<Node> element);
    void ChangeQuestionStep();
    void NormalNextStep();
    void SpecialNextStep();
    void Ask();

    Ref<QuestionTip> questionTip;
    Template flyingMark, tailParticle_question;

    QusetionItem questionItem;
    int questionIndex = 1;    // the present step
    int questionStepNum = 1;  // which of its things the next find is

    FIELDS_WITH(CircleRules, questionTip, flyingMark, tailParticle_question)
};
