#pragma once
#include <optional>
#include <string>

#include "engine/core/task.h"
#include "game/core/tools/json.h"

// The attribution service's reply.
struct AFrecords {
    std::string af;  // the network; "organic" in it means that the player came alone
};
struct AFresult {
    std::string code, msg;
    AFrecords records;

    static std::optional<AFresult> Read(const std::string& reply);
};

// Which advert brought this player, if any. Several services may tell; the first answer is kept for good and
// decides about the play-time rules for minors.
namespace Attribution {

inline constexpr const char* networkKey = "adjustNetWork";   // the preference with the last answer's network
inline constexpr const char* firstAnswerKey = "fcmNetWork";  // and the one that is kept for good

// Where an answer came from, as analytics numbers it.
enum Source {
    NetworkWait = 1,
    OwnGuess = 2,
    FindList = 3,
    UnhurriedFindList = 4,
    ClueList = 5,
    Request = 6,
    Phone = 7
};

// Keeps the answer unless there is one, and then decides about the rules.
void Learn(const std::string& network, Source source);

void OnAnswer(std::string attribution);  // from the phone, as JSON

Task<> GetAttributionPostRequest();  // asks the attribution service
Task<> Post(std::string url, Json postData);

// ---- may the player be followed across apps? Phones of this kind don't ask.
int checkIDFAState();
inline void CreateIDFAPanel() {}
inline void requestIDFAUI() {}
void IDFARequestCallBack(const std::string& result);  // "1": the player agreed

}  // namespace Attribution
