#pragma once
#include "game/events/festival/present.h"
#include "game/events/national_day/sign_cell.h"
#include "game/events/national_day/sign_view.h"

// The day that the player tapped, kept over a dialog or a video. The list may give its cell to another day
// meanwhile, as it does at midnight.
class HeldDay {
public:
    HeldDay() = default;
    explicit HeldDay(SignCell& tapped) : cell(&tapped), day(tapped.data) {}

    // Showing that day again; none when the calendar is gone.
    Ref<SignCell> Cell() const {
        if (cell && cell->data != day) cell->Init(day, *cell->view);
        return cell;
    }

private:
    Ref<SignCell> cell;
    std::shared_ptr<NationDaySignCellData> day;
};
