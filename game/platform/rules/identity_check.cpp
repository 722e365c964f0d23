/*
 * Asks a web service whether a name and an identity number belong together and whether that person
 * is an adult. Ask has Body build the signed request, sends it and leaves the reply to Read. Three
 * outcomes are possible: not readable, readable without an age, or readable with 0 or 1.
 */
#include "game/platform/rules/identity_check.h"

#include "engine/device/device.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/json.h"
#include "game/platform/phone/json_post.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/analytics_bridge.h"

namespace IdentityCheck {

// The service knows the same key, and so that the request is the game's.
std::string Body(const std::string& name, const std::string& id, const std::string& distinctId) {
    const std::string package = AndroidNativeCode::getPackageName();
    // The parts are joined in this order without separators, and the service must hash the same
    // text. A change to the order or to one of the values has to be made on both sides.
    const std::string sign =
        CFunc::CommonMD5(Settings::Get("identityKey") + package + name + id + distinctId);
    return JsonText({{"packageName", package},
                     {"name", name},
                     {"cardNo", id},
                     {"shushuDistinctId", distinctId},
                     {"sign", sign}});
}

// The service's reply.
struct records {
    int valid, adult;
};
struct result {
    std::string code;
    IdentityCheck::records records;
};

Answer Read(const std::string& reply) {
    const Json json = ParseJson(reply);
    if (!json.is_object()) return {};
    const Json& person = ValueIn(json, "records");
    // A missing "adult" becomes -1, which the test below turns down, so it can't pass for 0, a
    // minor.
    const result said{TextIn(json, "code"), {IntIn(person, "valid"), IntIn(person, "adult", -1)}};
    const int adult = said.records.adult;
    // Such a reply stays readable: the panel counts a failed attempt but shows no network error.
    if (said.code != "6000" || said.records.valid != 1 || (adult != 0 && adult != 1))
        return {.readable = true};
    return {true, adult};
}

// Whatever the status, the reply's text counts.
Task<Answer> Ask(std::string name, std::string id) {
    const std::string body = Body(name, id, ZorvSDK::Analytics::getThinkDataDistinctId());
    const WebResponse reply =
        co_await Web::Send(JsonPost(Settings::Get("identity") + "/anti/identity/check", body, 10));
    co_return Read(reply.body);
}

}  // namespace IdentityCheck
