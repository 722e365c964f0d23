#pragma once
#include <string>

#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/core/board/level_descriptor.h"

// A picture that the player has got and not played yet.
struct FindingItemData {
    std::string name;
    int collectionType = 0;
    int isNew = 1;
};

// The pictures that arrive one by one: twelve hours of waiting for the next, and a note of those that the
// player has got but not played yet.
namespace NewPictures {

inline constexpr int maxCountDown = 43200;  // seconds

// At every home start: what is left of the wait, the time away from the home screen counted too.
void LoadCountDownWithView();

void SaveFindingGameNewPic(const LevelPtr& level);
void UpdateFindingGameNewPicList(const std::string& itemName);  // it was played
bool IsShowItemNewPic(const std::string& itemName);

}  // namespace NewPictures

// Lets the wait go by while the home screen is up, and keeps what is left when the player leaves.
class NewPictureClock : public Component {
public:
    Event<int> onSecond;  // with the seconds left

    void Restart();

private:
    void OnPause(bool paused) override;
    void OnQuit() override;
    Routine CountDownTimeWithView();

    RoutineHandle game1CountDownRoutinue;
};
