#include "game/events/national_day/sign_record.h"

#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/events/festival/festival_keys.h"

namespace SignRecord {

static UserInfo& Account() { return *UserInfoMgr::Instance->userInfo; }

std::string Stored() { return Preferences::GetString(PrefsKey::nationDaySign); }

bool Has(const std::string& date) {
    const auto holds = [&](const std::string& record) { return record.find(date) != std::string::npos; };
    return (LoginState::isLogin && holds(Account().nationDaySign.Get())) || holds(Stored());
}

void Add(const std::string& date) {
    const std::string record = Stored() + "|" + date;
    if (LoginState::isLogin) Account().nationDaySign = record;
    Preferences::SetString(PrefsKey::nationDaySign, record);
    Preferences::Save();
}

}  // namespace SignRecord
