#pragma once
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "engine/web/web.h"
#include "game/core/save_store.h"

// The line to the account service: signed requests, one more try after a failure, and an answer in any case.
class CWebRequest : public Component {
public:
    // `db` is what the service shall get. `keys` name the records in it: when they can't be saved, they come
    // back in the reply's msg, each followed by '|'.
    Task<CloudReply> saveQueue(std::string type, std::string db, std::string keys = "");

private:
    struct Identity {
        std::string uid;
        int64_t cid;
    };
    WebRequest Request(const std::string& type, const std::string& db, const Identity& who) const;
    Task<> Pause();

    static constexpr int kTries = 2;
    int retryTimes = kTries;  // all requests share them; any readable answer gives them back
};
