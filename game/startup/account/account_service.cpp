/*
 * Posts signed requests to the account service and hands back the parsed reply. Each call of
 * saveQueue fixes the player and the generation at its start, lets saves pass one by one, then
 * sends until an answer counts or MayTryAgain refuses. The counters underWay and saving, each
 * paired with a TaskSource, tell waiters when to go on. dealHis stands apart and writes a level's
 * result into the device's own records.
 */
#include "game/startup/account/account_service.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/device/device.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/platform/phone/json_post.h"
#include "game/startup/account/web_address.h"

namespace {

constexpr float kTimeout = 30;  // a silent server may not keep the login panel up for ever
constexpr float kPause = 1;     // before the second try
const std::string jing = "#";   // marks the members of a request that are about the request itself

std::string Address() { return globalData::webUrl() + globalData::webGameDB; }

// The service knows the same key, and so that the request is the game's.
std::string JsonToMd5(const Json& body) {
    // Each name is followed directly by its value, in the order of body.items(), and the key comes
    // last. Request calls this before it adds the auth member, so the hash never covers itself.
    std::string text;
    for (const auto& [name, value] : body.items()) text += name + TextOf(value);
    return CFunc::CommonMD5(text + Settings::Get("accountKey"));
}

webRet Read(const std::string& text) {
    const Json json = ParseJson(text);
    if (!json.is_object()) {
        Log::Write(Format("{} bytes 返回处理失败.", text.size()));
        return {.state = "jsonError"};
    }
    webRet reply{.state = TextIn(json, "state"), .msg = TextIn(json, "msg")};
    Log::Write(Format("saveQueue ======= {} bytes, state {}", text.size(), reply.state));
    if (reply.state != webRetSate::ok) return reply;
    reply.cid = LongIn(json, "cid");
    reply.data = ValueIn(json, "data");
    return reply;
}

// Who the player is and what they have stays out of the log.
std::string WithoutSecrets(Json body) {
    body["uid"] = body["cid"] = body["data"] = body[jing + "auth"] = "...";
    return JsonText(body);
}

}  // namespace

WebRequest CWebRequest::Request(const std::string& type, const std::string& db, const Identity& who) const {
    Json body = {{jing + "version", "1.0.0"},
                 {"type", type},
                 {"uid", who.uid},
                 {"cid", who.cid},
                 {"t", Dates::ToText(Fun::GetServerDate())},
                 {"data", CFunc::EncodeBase64(db)}};
    body[jing + "auth"] = JsonToMd5(body);
    Log::Write("saveQueue ======= jsonParam ===>" + WithoutSecrets(body));
    return JsonPost(Address(), JsonText(body), kTimeout);
}

Task<webRet> CWebRequest::saveQueue(std::string type, std::string db, std::string keys) {
    const bool isSave = type == "save";
    // The second try is still this player's, even when another has logged in meanwhile.
    const UserInfo& player = *UserInfoMgr::Instance->userInfo;
    const Identity who{player.uid, player.cid};
    const int then = generation;

    // Counted before the wait, so AllAnswered also covers saves that still queue.
    underWay++;
    while (isSave && saving > 0) co_await saved.GetTask();  // an older one might arrive last
    saving += isSave;
    webRet reply;
    for (bool again = then == generation; again;) {
        // Built anew for each try, so time and hash are fresh while the player stays the same.
        const WebResponse answer = co_await Web::Send(Request(type, db, who));
        // A save takes any successful response as final, even an unreadable one; other types need
        // a state in it, or they may go round again.
        if (answer.Ok() && (isSave || answer.body.find("\"state\"") != std::string::npos)) {
            reply = Read(answer.body);
            if (reply.state != "jsonError") retryTimes = kTries;
            break;
        }
        reply.state = answer.Ok() ? "" : "netError";
        Log::Write(answer.Ok() ? Format("{}: {} bytes without a state", type, answer.body.size())
                               : "web请求错误:" + answer.error + "," + Address());
        again = co_await MayTryAgain(then);
    }
    if (isSave && reply.state != webRetSate::ok) {
        reply.msg = keys;
        Log::Write("save (" + reply.state + ") 失败");
    }
    // The member gets a fresh source before the old one finishes, so a save that wakes and must
    // queue again waits for the next one.
    if (isSave && --saving == 0) std::exchange(saved, {}).Finish();
    if (--underWay == 0) std::exchange(allAnswered, {}).Finish();
    co_return reply;
}

Task<> CWebRequest::AllAnswered() {
    while (underWay > 0) co_await allAnswered.GetTask();  // whoever waited too may have sent another
}

void CWebRequest::dealHis(const std::string& mbName, const HistoryInfo& info, const WebCallBack& callback) {
    if (DB::inst->hislist.Find(mbName)) {
        const HistoryInfo level{mbName, info.star, info.FindedItems, info.progress};
        DB::inst->hislist.Put(level);
        if (const auto cached = DB::inst->historyTmp.find(mbName); cached != DB::inst->historyTmp.end()) {
            cached->second->Take(level);
            DB::inst->saveOneHistory(cached->second, true);
        }
    }
    // The callback receives info as it came, also for a level the device doesn't know.
    if (callback) callback(mbName, info);
}

Task<bool> CWebRequest::MayTryAgain(int then) {
    // With kTries at 2, the first failure leaves 1 and permits another send, the second leaves 0
    // and ends it. Later requests then get a single send until a readable answer resets the count.
    if (--retryTimes < 1 || then != generation) co_return false;
    co_await Pause();
    co_return then == generation;
}

Task<> CWebRequest::Pause() {
    TaskSource<> pause;
    // The timer fires after this call has returned, so it holds its own copy of the source.
    After(kPause, [pause] { pause.Finish(); });
    return pause.GetTask();
}
