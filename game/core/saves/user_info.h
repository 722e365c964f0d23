#pragma once
#include "game/core/saves/join.h"
#include "game/core/saves/save_record.h"

// The account's progress: what follows a logged-in player from device to device. Joined texts keep the forms
// that their features give them. Each field says how a phone's value joins the account's.
class UserInfo : public tbl_db {
public:
    static constexpr const char* type = "user";
    using Text = Saved<std::string>;
    using Int = Saved<int>;

    // ---- who it is
    Text uid{this, "uid", Join::Accounts, Marks::Nothing};
    Saved<int64_t> cid{this, "cid", Join::Accounts};  // the account's number at the service; 0: none

    // ---- counts
    Int star{this, "star", Join::Larger};
    Int coin{this, "coin", Join::Phones};  // the larger: GameDataManager::getCoin, which knows today's too
    Int game1Count{this, "game1Count", Join::Larger};  // finished levels of each mode
    Int game2Count{this, "game2Count", Join::Larger};
    Int game3Count{this, "game3Count", Join::Larger};
    Int game4Count{this, "game4Count", Join::Larger};
    Int game9Count{this, "game9Count", Join::Larger};
    Int AcquireCount{this, "AcquireCount", Join::Larger};
    Text DayLevelInfo{this, "DayLevelInfo", Join::Levels};          // a|b
    Text SpecialLevelInfo{this, "SpecialLevelInfo", Join::Levels};  // a|b
    Text TempLevelInfo{this, "TempLevelInfo", Join::Phones};        // nothing
    Int Magnifier{this, "Magnifier", Join::Phones};  // the larger count would bring back what was spent
    Int Scan{this, "Scan", Join::Phones};
    Int IsLogined{this, "IsLogined", Join::Accounts};  // 1 once a login of this account was completed

    // ---- the house
    Text unlockDecName{this, "unlockDecName", Join::Furniture};          // "item" + room + piece, a,b
    Text unlockDecSkinName{this, "unlockDecSkinName", Join::Furniture};  // styles: room + style, a,b
    Text currentUseDecName{this, "currentUseDecName", Join::Choices};    // {"id" + room + piece: style}
    Int gardenLevel{this, "gardenLevel", Join::Larger};

    // ---- friends, and their trips
    Text favorableAry{this, "favorableAry", Join::EachLarger};
    Text favorableLevelAry{this, "favorableLevelAry", Join::EachLarger};
    Text UnlockNum{this, "UnlockNum", Join::Accounts};
    Text curItem{this, "curItem", Join::Phones};  // the phone's trip, unless a later one has begun elsewhere
    Text foodLockState{this, "foodLockState", Join::Stock};
    Text postcardLockState{this, "postcardLockState", Join::Stock};
    Text gameLockState{this, "gameLockState", Join::EachLarger};
    Text travelTime{this, "travelTime", Join::Phones};  // like curItem, and the next two
    Text travelrole{this, "travelrole", Join::Phones};
    Text travelRewardState{this, "travelRewardState", Join::Phones};
    Text roleLockState{this, "roleLockState", Join::EachLarger};
    Int mainMissionRole1{this, "mainMissionRole1", Join::Larger};
    Int mainMissionRole2{this, "mainMissionRole2", Join::Larger};
    Int mainMissionRole3{this, "mainMissionRole3", Join::Larger};
    Int travelMissionID{this, "travelMissionID", Join::Phones};  // like curItem; -1: none

    // ---- what came later
    Text nationDaySign{this, "nationDaySign", Join::Days};
    Int coupon{this, "coupon", Join::Coupons};
    Text allAdStoryState{this, "allAdStoryState", Join::VideoLevels};
    // {"id" + role + position: outfit}
    Text currentArmoireDecName{this, "currentArmoireDecName", Join::Choices};
    Text unlockArmoireDecName{this, "unlockArmoireDecName", Join::Outfits};  // "item" + role + outfit, a,b
    Text unlockAppearance{this, "unlockAppearance", Join::Themes};
    Text useAppearance{this, "useAppearance", Join::Phones};
    Text ChrismasGeted{this, "ChrismasGeted", Join::Presents};
    Int snowmancount{this, "snowmancount", Join::Phones};  // they are spent on the presents

    static std::string ver1();  // a new random id for a player
};

// Who the player is at the service that they logged in with.
struct authdb {
    std::string pt;  // the kind of login
    std::string openid;
    std::string Nickname;  // in the service's Base64
    std::string AvatarURL;

    std::string ToText() const;
    friend bool operator==(const authdb&, const authdb&) = default;
};
void to_json(Json& json, const authdb& identity);
authdb JsonTo(const Json& value, const authdb& otherwise);

// What the device alone remembers about the account: who logged in last, and which levels are still to be
// exchanged.
class UserLocalDataInfo : public tbl_db {
public:
    static constexpr const char* type = "userdata";
    using Text = Saved<std::string>;
    using Int = Saved<int>;
    using Names = Saved<std::vector<std::string>>;

    Names saveHisIDList{this, "saveHisIDList", Marks::RecordOnly};  // to be uploaded with the next save
    Names Local2Www{this, "Local2Www", Marks::RecordOnly};          // to be uploaded by the running login
    Names Www2Local{this, "Www2Local", Marks::RecordOnly};          // to be downloaded by it
    Saved<authdb> OpenDB{this, "OpenDB", Marks::RecordOnly};
    Text userName{this, "userName", Marks::RecordOnly};
    Text uid{this, "uid", Marks::Nothing};
    Saved<int64_t> cid{this, "cid"};

    // Kept for files of older versions; the account record holds the living values.
    Int star{this, "star"}, coin{this, "coin"}, game1Count{this, "game1Count"},
        game2Count{this, "game2Count"}, game3Count{this, "game3Count"}, game4Count{this, "game4Count"},
        AcquireCount{this, "AcquireCount"};
    Text DayLevelInfo{this, "DayLevelInfo"}, SpecialLevelInfo{this, "SpecialLevelInfo"},
        TempLevelInfo{this, "TempLevelInfo"};
    Int Magnifier{this, "Magnifier"}, Scan{this, "Scan"}, IsLogined{this, "IsLogined"};
    Text unlockDecName{this, "unlockDecName"}, unlockDecSkinName{this, "unlockDecSkinName"},
        currentUseDecName{this, "currentUseDecName"};
    Int gardenLevel{this, "gardenLevel"};
    Text favorableAry{this, "favorableAry"}, favorableLevelAry{this, "favorableLevelAry"},
        UnlockNum{this, "UnlockNum"}, curItem{this, "curItem"}, foodLockState{this, "foodLockState"},
        postcardLockState{this, "postcardLockState"}, gameLockState{this, "gameLockState"},
        travelTime{this, "travelTime"}, travelrole{this, "travelrole"},
        travelRewardState{this, "travelRewardState"}, roleLockState{this, "roleLockState"};
    Int mainMissionRole1{this, "mainMissionRole1"}, mainMissionRole2{this, "mainMissionRole2"},
        mainMissionRole3{this, "mainMissionRole3"}, travelMissionID{this, "travelMissionID"};
};
