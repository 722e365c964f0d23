/*
 * Asks the identity service whether a name and card number belong to an adult. SendToVerify builds
 * a signed JSON body with Body, posts it and gives the reply's text to Read, which turns it into
 * an Answer.
 */
#include "game/platform/identity_check.h"

#include "engine/device/device.h"
#include "game/core/c_func.h"
#include "game/core/json.h"
#include "game/platform/analytics.h"
#include "game/platform/json_post.h"
#include "game/platform/platform_fun.h"

namespace IdentityCheck {

// The service knows the same key, and so that the request is the game's.
std::string Body(const std::string& name, const std::string& id, const std::string& distinctId) {
    const std::string package = AndroidNativeCode::getPackageName();
    // The order of the joined parts is part of the agreement with the service: another order gives
    // another MD5 sum. Each part but the key is also sent in the body.
    const std::string sign =
        CFunc::CommonMD5(Settings::Get("identityKey") + package + name + id + distinctId);
    return JsonText({{"packageName", package},
                     {"name", name},
                     {"cardNo", id},
                     {"shushuDistinctId", distinctId},
                     {"sign", sign}});
}

// Tells three outcomes apart: text that is no JSON object gives a default Answer, a reply without
// a clear result is only readable, and a confirmed one carries adult as 0 or 1.
Answer Read(const std::string& reply) {
    const Json json = ParseJson(reply);
    if (!json.is_object()) return {};
    const Json& records = ValueIn(json, "records");
    // A missing field becomes -1, so that it isn't taken for 0, a minor.
    const int adult = IntIn(records, "adult", -1);
    const bool known = TextIn(json, "code") == "6000" && IntIn(records, "valid") == 1;
    // Code "6000" and valid 1 aren't enough: with adult 2 the reply still counts as readable but
    // undecided.
    if (!known || (adult != 0 && adult != 1)) return {.readable = true};
    return {true, adult};
}

// Whatever the status, the reply's text counts.
Task<Answer> SendToVerify(std::string name, std::string id) {
    // Name and id are taken by value, since a coroutine can outlive the strings of its caller.
    const std::string body = Body(name, id, ZorvSDK::Analytics::getThinkDataDistinctId());
    const WebResponse reply =
        co_await Web::Send(JsonPost(Settings::Get("identity") + "/anti/identity/check", body, 10));
    co_return Read(reply.body);
}

}  // namespace IdentityCheck
