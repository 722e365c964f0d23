#include "game/startup/account/account_bundle.h"

#include "engine/files/files.h"
#include "game/core/tools/conversions.h"

PlatformLoginInfo PlatformLoginInfo::Parse(std::string_view text) {
    const Json json = ParseJson(text);
    return {TextIn(json, "msg"), TextIn(json, "data")};
}

std::optional<DBData> DBData::Parse(std::string_view text) {
    const Json json = ParseJson(text);
    DBData account;
    account.cid = TextIn(json, "cid");
    account.uid = TextIn(json, "uid");
    account.opendb = JsonTo(ValueIn(json, "opendb"), authdb{});
    account.user = std::make_shared<UserInfo>();
    if (const Json& record = ValueIn(json, "user"); record.is_object()) account.user->Fill(record);
    if (account.user->uid.Get().empty()) {
        account.user->uid = account.uid;
        account.user->cid = CFunc::ObjToInt64(account.cid);
    }
    if (account.user->cid <= 0) return std::nullopt;  // progress without an owner could land with anybody

    // Names become part of file names.
    if (const Json& levels = ValueIn(json, "history"); levels.is_object())
        for (const auto& [name, progress] : levels.items())
            if (Files::IsPlainName(name)) account.history[name] = IntOf(progress);
    return account;
}
