#pragma once
#include <string>

#include "engine/core/task.h"

// Which advert brought this player, if any. Several services may tell; the first answer is kept for good and
// decides about the play-time rules for minors.
namespace Attribution {

// Where an answer came from, as analytics numbers it.
enum Source {
    NetworkWait = 1,
    OwnGuess = 2,
    FindList = 3,
    ClueList = 4,
    HomeList = 5,
    Request = 6,
    Phone = 7
};

// Keeps the answer unless there is one, and then decides about the rules. False when there was one.
bool Learn(const std::string& network, Source source);

void OnAnswer(std::string attribution);  // from the phone, as JSON

Task<> GetAttributionPostRequest();  // asks the attribution service

// ---- may the player be followed across apps? Phones of this kind don't ask.
int checkIDFAState();
void IDFARequestCallBack(const std::string& result);  // "1": the player agreed

}  // namespace Attribution
