#pragma once
#include <functional>
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "engine/web/web.h"
#include "game/core/saves/save_store.h"

// What a reply's state may say. Anything but `ok` is a failure.
namespace webRetSate {
inline constexpr const char *ok = "ok", *err = "err", *other = "other", *nodata = "nodata";
}

// The line to the account service: signed requests, one more try after a failure, and an answer in any case.
class CWebRequest : public Component {
public:
    // `db` is what the service shall get. `keys` name the records in it: when they can't be saved, they come
    // back in the reply's msg, each followed by '|'.
    Task<webRet> saveQueue(std::string type, std::string db, std::string keys = "");
    // Once no request is on its way any more, second tries included.
    Task<> AllAnswered();
    // Saves wait for each other, so on a dead line nobody should begin one after the other.
    bool IsSaving() const { return saving > 0; }
    // Of the requests that are on their way: what they say may be out of date.
    void EndSecondTries() { generation++; }

    // A level's result that came from elsewhere takes the place of the device's, if that knows the level.
    using WebCallBack = std::function<void(const std::string& name, const HistoryInfo& info)>;
    static void dealHis(const std::string& mbName, const HistoryInfo& info, const WebCallBack& callback = {});

private:
    struct Identity {
        std::string uid;
        int64_t cid;
    };
    WebRequest Request(const std::string& type, const std::string& db, const Identity& who) const;
    Task<bool> MayTryAgain(int then);  // after a moment
    Task<> Pause();

    static constexpr int kTries = 2;
    int retryTimes = kTries;  // all requests share them; any readable answer gives them back
    int generation = 0;       // of requests that may be tried again
    int underWay = 0, saving = 0;
    TaskSource<> allAnswered, saved;
};
