/*
 * Looks up an event's word in the release's settings; two of the events can have a word of their
 * own in certain channels.
 */
#include "game/core/phone/event_tokens.h"

#include "engine/core/format.h"
#include "engine/device/device.h"

namespace GameDataManager {

std::string EventToken::Get() const { return Settings::Get(Format("token.{}", name)); }

static std::string ForChannel(const EventToken& token, std::string_view channel) {
    if (channel != "fenbao3" && channel != "fenbao4") return token.Get();
    // There is no way back to the common word: if the channel's own is missing, the result is
    // empty.
    return Settings::Get(Format("token.{}.{}", token.name, channel));
}

std::string getReward2Token(std::string_view channel) { return ForChannel(secondReward, channel); }
std::string getFind3Token(std::string_view channel) { return ForChannel(find3, channel); }

}  // namespace GameDataManager
