#pragma once
#include <array>
#include <map>
#include <string>

#include "engine/scene/component.h"
#include "game/characters/outfits/armoire_item_info.h"

// The friends' wardrobes: what hangs in them, and whether the player has seen it all.
class ArmoireManager : public Component {
public:
    static inline Ref<ArmoireManager> Instance;
    static constexpr std::array positions{"hair", "clothes", "shoes", "hat"};
    static constexpr std::array armoireIconArray{"role1", "role2", "role3"};

    int currentRole = 1;      // whom the wardrobe screen shows
    float time = 0;           // so many more seconds, taps on items are ignored ...
    bool changeLock = false;  // ... which this tells

    // Items without a name, and the second of one name, are left out.
    void LoadArmoireJson(const std::string& json);
    RoleArmoire& getRoleArmoire(const std::string& roleName);  // empty for a stranger
    const armoireItemInfo* FindItem(const std::string& roleName, const std::string& name);

    bool HasNews(const std::string& roleName, const std::string& position);
    bool GetArmoireNewState();  // any friend who has moved in has news
    void SetArmoireNewState();  // what the account already owns is no news

private:
    void OnCreate() override;
    void OnFrame() override;

    std::map<std::string, RoleArmoire> rolesArmoire;
};
