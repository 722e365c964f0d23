/*
 * Takes in answers about the network that brought the player and lets the first one decide about
 * the play-time rules. The phone's JSON comes through OnAnswer, the web service's reply through
 * Post, and both end in Learn, which stores the answer under firstAnswerKey and hands it to
 * ComplianceGate::CheckFCM. OnAnswer also stores a network name of its own under networkKey,
 * whether or not Learn takes the answer.
 */
#include "game/platform/rules/attribution.h"

#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/json.h"
#include "game/platform/phone/json_post.h"
#include "game/platform/reports/key_event_mgr.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/compliance_gate.h"

std::optional<AFresult> AFresult::Read(const std::string& reply) {
    const Json answer = ParseJson(reply);
    const Json& network = ValueIn(ValueIn(answer, "records"), "af");
    // Only a missing text in records.af makes the reply unusable; code and msg aren't checked.
    if (!network.is_string()) return {};
    return AFresult{TextIn(answer, "code"), TextIn(answer, "msg"), {TextOf(network)}};
}

namespace Attribution {

void Learn(const std::string& network, Source source) {
    // The stored answer is the lock: once it is there, later ones change neither the preference
    // nor the rules. An empty network that is no guess is stored as empty, so the next answer is
    // still taken.
    if (!Preferences::GetString(firstAnswerKey).empty()) return;
    if (source >= Request) Log::Write("CheckFCMSwitch channel 1111:" + network);
    if (source == Request)
        TGAEvent::GetAttributionPostEvent("get_attribution_post",
                                          network.find("organic") != network.npos ? "failed" : "success");
    // Without an answer the player counts as one who came alone, but has no class of their own.
    const bool guessed = source == OwnGuess;
    TGAEvent::TrackUserUpdateProperty("localsetnetwork", guessed ? "self" : network);
    // A guess is stored as "organic" but checked with an empty name. The tables are thus searched
    // for the bare channel name now, and for the channel name plus "Organic" when CheckAgain reads
    // the stored answer.
    Preferences::SetString(firstAnswerKey, guessed ? "organic" : network);
    ComplianceGate::CheckFCM(guessed ? "" : network, source);
    TGAEvent::TrackUserUpdateProperty("localnetwork", std::to_string(source));
}

// ---- the phone's answer

// The advert network's name must not be taken for an organic install by whoever searches it for that word.
static std::string NetworkName(const std::string& result, const std::string& spreadurl) {
    // A result of "organic" gives "organic-organic". For "non_organic", a spreadurl of
    // "organicfood" gives "or-ganicfood", and an empty one gives "organic-olduser".
    if (result != "non_organic") return "organic-" + result;
    return spreadurl.empty() ? "organic-olduser" : CFunc::Replaced(spreadurl, "organic", "or-ganic");
}

void OnAnswer(std::string attribution) {
    Log::Write("热云归因数据" + attribution);
    const Json answer = ParseJson(attribution);
    const Json& info = ValueIn(answer, "info");
    if (!info.is_object()) return;
    const std::string result = TextIn(info, "result"), spreadurl = TextIn(info, "spreadurl"),
                      spreadname = TextIn(info, "spreadname");
    KeyEventMgr::ReceiveTracker(spreadname);
    Log::Write("热云归因数据222222" + spreadname);
    Log::Write("热云归因数据111111" + spreadurl);
    Log::Write("热云归因数据333333" + result);

    std::string network = NetworkName(result, spreadurl);
    const std::string& known = ScenePath::Instance->grc_system;
    // A filled grc_system works as a list of accepted names: a network that doesn't occur
    // somewhere in its text is stored as "olduser". An empty one accepts every name.
    if (!known.empty() && known.find(network) == known.npos) network = "olduser";
    Preferences::SetString(networkKey, network);
    ComplianceGate::setDownloadDialog(network);
    // Learn gets the plain result and not the name worked out above, so "olduser" has no influence
    // on the rules.
    Learn(result, Phone);
}

// ---- the service's answer

Task<> GetAttributionPostRequest() {
    Log::Write("start GetAttributionPostRequest func");
    const Json question{{"storid", Settings::Get("storeId")}, {"idfa", ""}, {"md5_idfa", ""}, {"af_ua", ""}};
    Log::Write(JsonText(question));
    return Post(Settings::Get("attribution") + "/olap/dts/open/checkAf", question);
}

// Both parameters are taken by value, so the coroutine owns them for as long as it runs.
Task<> Post(std::string url, Json postData) {
    const WebResponse reply = co_await Web::Send(JsonPost(url, JsonText(postData), 5));
    if (!reply.Ok()) {
        Log::Error("GetAttributionRequest fail  :" + reply.error);
        co_return;
    }
    Log::Write("GetAttributionRequest success :" + reply.body);
    // A failed request or an unreadable reply is only logged. Nothing is stored then, and another
    // source can still give the first answer.
    if (const auto result = AFresult::Read(reply.body))
        Learn(result->records.af, Request);
    else
        Log::Error("GetAttributionRequest == null");
}

int checkIDFAState() { return -10; }

void IDFARequestCallBack(const std::string& result) {
    Log::Write("IDFARequestCallBack: " + result);
    // The flag is cleared whatever the player chose; only the consent is reported.
    ScenePath::Instance->ShowIDFAInGallery = false;
    if (result == "1") TGAEvent::TrackIDFAConfirmEvent("idfa_firstshow_confirm");
}

}  // namespace Attribution
