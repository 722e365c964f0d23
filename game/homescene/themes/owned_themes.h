#pragma once
#include <map>

#include "game/homescene/themes/appearance_info.h"

// The themes that the player owns or has on trial, and the two in use. Every change is stored at once.
class OwnedThemes {
public:
    static constexpr const char *forEver = "", *notOwned = "-1";

    // One of the two above, or the moment at which a trial ends.
    std::string GetCurrentUnlock(const std::string& name) const;
    bool CheckItemIsUnlock(const std::string& name) const;
    bool CheckCurrentUse(int type, const std::string& name) const;
    static int DaysLeft(const std::string& expiry);  // a trial ends when its last day begins

    void SetUnlockItem(const std::string& name);  // for ever; an unknown one is ignored
    void DeletedExpireItem(const std::string& name);
    void CheckItemIsExpire();  // a default takes the place of a trial that is over; the map isn't told
    // The one last bought or given.
    const std::string& CurrentUnLockItemName() const { return currentUnLockItemName; }

protected:
    void ReadStored();  // which two are in use; the defaults become the player's
    std::vector<ThemePtr> InUse() const;
    bool Use(const AppearanceInfo& theme);   // false when there is no such kind
    bool Lend(const AppearanceInfo& theme);  // false when it is the player's anyway

private:
    void SaveUseItem() const;

    std::map<int, std::string> useDic, defaultDic;  // by kind
    std::string currentUnLockItemName;
};
