/*
 * Wraps a database text in a signed JSON envelope, posts it to the account service and boils the
 * outcome down to a CloudReply. saveQueue drives the loop: Request builds and signs a new body for
 * each try, Read sorts the answer, and Pause waits in between. The tries left belong to the
 * component and not to one call, so after two failures in a row the next request gets a single
 * try, until a readable answer restores them.
 */
#include "game/startup/c_web_request.h"

#include "engine/core/format.h"
#include "engine/device/device.h"
#include "game/core/c_func.h"
#include "game/core/dates.h"
#include "game/core/game_clock.h"
#include "game/core/user_info_mgr.h"

namespace {

constexpr float kTimeout = 30;  // a silent server may not keep the login panel up for ever
constexpr float kPause = 1;     // before the second try

std::string Address() { return Settings::Get("account") + "/api/db"; }

// The service knows the same key, and so that the request is the game's.
std::string Signature(const Json& body) {
    std::string text;
    for (const auto& [name, value] : body.items()) text += name + TextOf(value);
    return CFunc::CommonMD5(text + Settings::Get("accountKey"));
}

CloudReply Read(const std::string& text) {
    const Json json = ParseJson(text);
    if (!json.is_object()) {
        Log::Write(Format("{} bytes 返回处理失败.", text.size()));
        return {.state = "jsonError"};
    }
    CloudReply reply{.state = TextIn(json, "state"), .msg = TextIn(json, "msg")};
    // A refused request keeps the service's state and msg, while cid and data stay at their
    // defaults; they count only with "ok".
    if (reply.state != "ok") return reply;
    reply.cid = LongIn(json, "cid");
    reply.data = ValueIn(json, "data");
    return reply;
}

// Who the player is and what they have stays out of the log.
std::string WithoutSecrets(Json body) {
    // The body came by value, so blanking these fields leaves the one that is sent untouched.
    body["uid"] = body["data"] = body["#auth"] = "...";
    return JsonText(body);
}

}  // namespace

WebRequest CWebRequest::Request(const std::string& type, const std::string& db, const Identity& who) const {
    Json body = {{"#version", "1.0.0"},
                 {"type", type},
                 {"uid", who.uid},
                 {"cid", who.cid},
                 {"t", Dates::ToText(Fun::GetServerDate())},
                 {"data", CFunc::EncodeBase64(db)}};
    // The right side is evaluated first, so the signature covers the six fields above and not
    // itself. A field changed after this line would no longer match it.
    body["#auth"] = Signature(body);
    Log::Write("saveQueue ======= jsonParam ===>" + WithoutSecrets(body));
    return {.url = Address(),
            .body = JsonText(body),
            .post = true,
            .headers = {{"Content-Type", "application/json;charset=utf-8"}},
            .timeout = kTimeout};
}

Task<CloudReply> CWebRequest::saveQueue(std::string type, std::string db, std::string keys) {
    const bool isSave = type == "save";
    // The second try is still this player's, even when another has logged in meanwhile.
    const UserInfo& player = *UserInfoMgr::Instance->userInfo;
    const Identity who{player.uid, player.cid};

    CloudReply reply;
    for (bool again = true; again;) {
        const WebResponse answer = co_await Web::Send(Request(type, db, who));
        // A save takes any successful response to Read, so an unreadable one ends as "jsonError"
        // without a second try. Other types must contain "state" first, or they count as failed
        // and are tried again.
        if (answer.Ok() && (isSave || answer.body.find("\"state\"") != std::string::npos)) {
            reply = Read(answer.body);
            if (reply.state != "jsonError") retryTimes = kTries;
            break;
        }
        reply.state = answer.Ok() ? "" : "netError";
        Log::Write(answer.Ok() ? Format("{}: {} bytes without a state", type, answer.body.size())
                               : "web请求错误:" + answer.error + "," + Address());
        // From 2, the first failure leaves 1 and goes round again; the second leaves 0 and ends
        // the loop.
        again = --retryTimes >= 1;
        if (again) co_await Pause();
    }
    if (isSave && reply.state != "ok") {
        reply.msg = keys;
        Log::Write("save " + keys + "失败");
    }
    co_return reply;
}

// Turns the timer's callback into a task that can be awaited. The lambda holds its own copy of the
// source, because this function has returned by the time it fires.
Task<> CWebRequest::Pause() {
    TaskSource<> pause;
    After(kPause, [pause] { pause.Finish(); });
    return pause.GetTask();
}
