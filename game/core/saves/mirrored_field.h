#pragma once
#include "engine/files/preferences.h"
#include "game/core/saves/user_info.h"

// A field of the account record, a number or a text, that the device keeps as a preference.
template <class T>
struct MirroredField {
    Saved<T> UserInfo::* field;
    const char* key;

    void Apply(const UserInfo& record) const {
        if constexpr (isText)
            Preferences::SetString(key, (record.*field).Get());
        else
            Preferences::SetInt(key, record.*field);
    }
    // A device that never had the value learns the account's.
    void Gather(UserInfo& record) const {
        if (!Preferences::Has(key) && (record.*field).Get() != T{}) Apply(record);
        if constexpr (isText)
            record.*field = Preferences::GetString(key);
        else
            record.*field = Preferences::GetInt(key);
    }

private:
    static constexpr bool isText = std::is_same_v<T, std::string>;
};
template <class T>
MirroredField(Saved<T> UserInfo::*, const char*) -> MirroredField<T>;
