#pragma once
#include "game/core/saves/save_record.h"

// The account's progress: what follows a logged-in player from device to device. Joined texts keep the forms
// that their features give them.
class UserInfo : public tbl_db {
public:
    static constexpr const char* type = "user";
    using Text = Saved<std::string>;
    using Int = Saved<int>;

    Text uid{this, "uid", Marks::Nothing};
    Saved<int64_t> cid{this, "cid"};  // the account's number at the service; 0: none
    Int star{this, "star"};
    Int coin{this, "coin"};
    Int game1Count{this, "game1Count"};  // finished levels of each mode
    Int game2Count{this, "game2Count"};
    Int game3Count{this, "game3Count"};
    Int game4Count{this, "game4Count"};
    Int game9Count{this, "game9Count"};
    Int AcquireCount{this, "AcquireCount"};
    Text DayLevelInfo{this, "DayLevelInfo"};          // a|b
    Text SpecialLevelInfo{this, "SpecialLevelInfo"};  // a|b
    Text TempLevelInfo{this, "TempLevelInfo"};
    Int Magnifier{this, "Magnifier"};
    Int Scan{this, "Scan"};
    Int IsLogined{this, "IsLogined"};                   // 1 once a login of this account was completed
    Text unlockDecName{this, "unlockDecName"};          // furniture: "item" + room + piece, a,b
    Text unlockDecSkinName{this, "unlockDecSkinName"};  // styles: room + style, a,b
    Text currentUseDecName{this, "currentUseDecName"};  // {"id" + room + piece: style}
    Int gardenLevel{this, "gardenLevel"};
    Text favorableAry{this, "favorableAry"};
    Text favorableLevelAry{this, "favorableLevelAry"};
    Text UnlockNum{this, "UnlockNum"};
    Text curItem{this, "curItem"};
    Text foodLockState{this, "foodLockState"};
    Text postcardLockState{this, "postcardLockState"};
    Text gameLockState{this, "gameLockState"};
    Text travelTime{this, "travelTime"};
    Text travelrole{this, "travelrole"};
    Text travelRewardState{this, "travelRewardState"};
    Text roleLockState{this, "roleLockState"};
    Int mainMissionRole1{this, "mainMissionRole1"};
    Int mainMissionRole2{this, "mainMissionRole2"};
    Int mainMissionRole3{this, "mainMissionRole3"};
    Int travelMissionID{this, "travelMissionID"};  // -1: none
    Text nationDaySign{this, "nationDaySign"};
    Int coupon{this, "coupon"};
    Text allAdStoryState{this, "allAdStoryState"};
    Text currentArmoireDecName{this, "currentArmoireDecName"};  // {"id" + role + position: outfit}
    Text unlockArmoireDecName{this, "unlockArmoireDecName"};    // outfits: "item" + role + outfit, a,b
    Text unlockAppearance{this, "unlockAppearance"};
    Text useAppearance{this, "useAppearance"};
    Text ChrismasGeted{this, "ChrismasGeted"};
    Int snowmancount{this, "snowmancount"};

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
