#pragma once
#include <string>
#include <vector>

#include "engine/scene/node.h"
#include "game/core/seams/level_in_play.h"

// A running story level, as chips, markers and the result see it: its kind, its hints, and the one chance to
// go on when the time is up.
class StoryLevelInPlay : public LevelInPlay {
public:
    static constexpr int puzzle = 1, timed = 3;  // other kinds are normal

    int gameType = 0;
    bool reBorn = false;                // time was up, and the player may still go on once
    int rebornTime = 0;                 // how often that was done
    std::vector<std::string> leftItem;  // "0" for what isn't found yet
    std::string allHintIndex;

    virtual std::string getGameModeName() const = 0;  // "jiemi", "time" or "normal"
    virtual float getLeftTime() const = 0;
    virtual void HintBtnClick(Ref<Node> chip, int index) = 0;
    virtual void HideHintBubble() = 0;

    // None unless a story level runs.
    static Ref<StoryLevelInPlay> Running() {
        return dynamic_cast<StoryLevelInPlay*>(LevelInPlay::Instance.Get());
    }
};
