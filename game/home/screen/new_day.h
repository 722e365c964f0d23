#pragma once
#include <cstdint>

#include "engine/scene/component.h"

class HomeButtons;
class HomeEvents;
class HomePopups;

// A day begins here: once, whichever page is open and however long the game has slept. It brings the sign-in
// calendar, the notices and a free turn of the lottery.
class NewDay : public Component {
public:
    void Greet();  // at every home start, when its doors are known

private:
    void OnFrame() override;
    void Begin();

    Ref<HomeEvents> events;
    Ref<HomePopups> popups;
    Ref<HomeButtons> buttons;
    int64_t today = 0;  // as last seen; a day's number, since a month asleep ends on the same date

    FIELDS(events, popups, buttons)
};
