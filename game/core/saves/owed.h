#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/core/tools/json.h"

// What the player has paid for, or watched a video for, and hasn't got yet: a box still opens, a panel waits
// for a tap. It is one list among the preferences, noted in the frame of the payment and crossed out in the
// frame of the gift. So whatever ends the show, each debt is paid once: by the show, or when a later screen
// opens.
namespace Owed {

int Note(const std::string& kind, Json what = Json::object());  // its number
std::optional<Json> Settle(int debt);  // what to give now; none when it was given before

// ---- what a crash or a change of screens has left

enum class When { HomeOpens, HomeIsCalm, LevelOpens };  // a pop-up waits for a calm home screen

struct Payer {
    std::string kind;
    When when;
    void (*pay)(const Json& what);
    std::string oldKey{};  // the preference that held such a debt before there was a list
};

void SetPayers(std::vector<Payer> all);  // `app/` lists them
void PayAll(When now);

}  // namespace Owed
