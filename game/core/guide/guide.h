#pragma once
#include <vector>

#include "engine/scene/component.h"

class ScrollArea;

// Whoever leads the player's finger, step by step. All that is held still for it is taken and freed here
// alone, and comes free as soon as what it points at can't be tapped any more, or the player taps and taps in
// vain.
class Guide : public Component {
public:
    // What a step holds.
    enum Holds : unsigned {
        nothing = 0,
        finger = 1,    // HomeController::isInTutorial: neither tabs nor pop-ups
        map = 2,       // homeMapMoves
        bed = 4,       // HomeController::isDecorateTutor: of the furniture, the bed alone answers
        bedstand = 8,  // ScenePath::CoinTutor: the same with the first coins' bedside table
        trip = 16,     // TutorMgr::showTravelTutor: the first trip is under way
    };
    static inline bool homeMapMoves = true;

    // The first step, or the next one. Without a target it goes on in a moment.
    static void Begin(const Ref<Node>& target, unsigned holds);
    static void End();

    // ---- for the step under way
    static void PointAt(const Ref<Node>& target);
    static void ShowWith(const Ref<Node>& part);           // switched off with it
    static void HoldList(const Ref<ScrollArea>& upright);  // nothing may scroll away from under the hand
    static bool IsCovered();                               // a pop-up is in front of the target
    static void Answered();  // the target did what a touch asked of it, and is still the target

private:
    static Guide& Get();
    void OnFrame() override;
    void LetGo();
    void LookForPopUps();
    void CountTouches();
    bool IsThere() const;
    bool IsInReach() const;
    bool IsWell() const;
    bool IsGivenUp() const;
    float Patience() const;  // seconds that the guide bears with it when all isn't well

    static inline Ref<Guide> instance;
    unsigned held = nothing;
    Ref<Node> target;
    bool isPointing = false;  // at the target, though that may be gone
    bool isCovered = false;
    float lostSeconds = 0;
    int lastTouch = 0;
    struct {
        int count = 0;
        double first = 0, last = 0;  // in game seconds
    } fruitless;                     // touches in a row that nothing answered
    std::vector<Ref<Node>> parts;
    Ref<ScrollArea> heldList;
};
