#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/tools/json.h"

enum class ABKeys { playWay, finishUI };
enum class NewABKeys { newlevel_organic };
enum class ABNums { a, b, c, d, e, f, g, noset = -1, noinit = -2 };

// One experiment of the server's configuration: who takes part, and which group a player falls into.
struct ABData {
    int open = 0;         // 0: it doesn't run
    std::string ver;      // "1.2.0,1.3.0"; empty: all versions
    std::string channel;  // "Huawei,Oppo"; empty: all channels
    std::string arg;      // the groups' shares in per cent: "50,50"
    std::string stime, etime;
    int newuser = 0;     // 1: only players who were new when it began
    std::string ver_ab;  // "1.2.0_b": everybody with that version is in that group
    Json ab = Json::object();

    static ABData FromJson(const Json& json);
    Json ToJson() const;

    // Works out the player's group; a new one is kept, and entered among the user's properties.
    void init(ABKeys key, const std::string& appVer, std::map<std::string, std::string>& ABUserData);
    int clcABData(ABKeys key, const std::string& appVer) const;  // -1: in none
    static int getNewEnd(ABKeys key, int iENd);                  // 0 to 99
    bool isOpen(ABKeys key, const std::string& appVer) const;    // for this player, now
    bool isNewUser() const { return newuser == 1; }
    bool dealSpecial(ABKeys) const { return true; }

    static ABNums getAB(ABKeys key);
    static void setAB(ABKeys key, ABNums group);
    static int getOpenValue(ABKeys key);  // -1: there is no such experiment
    static bool CheckUserABChanged(ABKeys key);
    static ABNums getNewAB(NewABKeys) { return ABNums::b; }

    // What this device remembers. Nothing fills it yet, so every player counts as unknown.
    struct Device {
        std::string uid;
        std::map<std::string, int> ABTestData;
        std::vector<std::string> ABTestNewUserData;
    };
    static inline Device device;

private:
    bool UserABChanged = false;
};
