#pragma once
#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/user_info_mgr.h"

// A field of the account record, a number or a text, that the device keeps as a preference.
template <class T>
struct MirroredField {
    Saved<T> UserInfo::* field;
    const char* key;
    bool isAlwaysRecorded = false;  // also while the player is logged out

    void Set(const T& value) const {
        Store(value);
        Preferences::Save();
        if (LoginState::isLogin || isAlwaysRecorded) (*UserInfoMgr::Instance->userInfo).*field = value;
    }
    T Stored() const {
        if constexpr (isText)
            return Preferences::GetString(key);
        else
            return Preferences::GetInt(key);
    }
    // The account's while the player is logged in.
    T Get() const {
        return LoginState::isLogin ? ((*UserInfoMgr::Instance->userInfo).*field).Get() : Stored();
    }

    // ---- a login
    void Apply(const UserInfo& record) const { Store(record.*field); }
    void Gather(UserInfo& record) const {
        if (Preferences::Has(key)) record.*field = Stored();
    }

private:
    static constexpr bool isText = std::is_same_v<T, std::string>;

    void Store(const T& value) const {
        if constexpr (isText)
            Preferences::SetString(key, value);
        else
            Preferences::SetInt(key, value);
    }
};
template <class T, class... More>
MirroredField(Saved<T> UserInfo::*, const char*, More...) -> MirroredField<T>;
