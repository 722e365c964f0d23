/*
 * Describes two stored records field by field. SAVED turns a bare name into a member initialiser
 * that receives the owning record and the name itself as text, so a field and the name it is known
 * by can't drift apart. The aliases at the top of each class only keep the long lists of fields
 * readable. The macro is undefined at the end, so it doesn't reach the files that include this
 * one.
 */
#pragma once
#include <map>

#include "game/core/saves/user_info.h"

// The layouts that "userdata" and "user" had before UserLocalDataInfo and UserInfo. Never save one: it would
// overwrite the living record of the same type.

#define SAVED(field) \
    field { this, #field }

// Plain values that know neither a record nor a name of their own, unlike the fields of the
// classes below. A new one starts with zeros and empty texts.
struct paintSaveData {
    std::string svg_ver;
    int allNum = 0;
    float usetime = 0;
    std::vector<int> paintPath;
    float nProgress = 0;
    int useTip = 0, isDel = 0;
};

// The device's record.
class UserData : public tbl_db {
public:
    static constexpr const char* type = "userdata";
    using Text = Saved<std::string>;
    using Int = Saved<int>;
    using Names = Saved<std::vector<std::string>>;

    // Becomes uid{this, "uid"}, regtime{this, "regtime"}. Renaming a member therefore also changes
    // the name it passes on, so even odd spellings have to stay. At that moment the tbl_db part is
    // complete, but the fields declared further down don't exist yet.
    Text SAVED(uid), SAVED(regtime);
    Int SAVED(logintimes), SAVED(logindays);
    Text SAVED(logindate), SAVED(channel);
    Int SAVED(isInit), SAVED(now_release_no);
    Text SAVED(ver);
    Int SAVED(releaseno), SAVED(app_release_no);
    Text SAVED(adsid), SAVED(regtimeUTC), SAVED(giftOpenedTime);
    Int SAVED(onlineSec);
    Saved<float> SAVED(moneyb);
    Int SAVED(moneye), SAVED(diamond), SAVED(loginnum), SAVED(logindaycount), SAVED(logindaylink),
        SAVED(lastDay), SAVED(setupSound), SAVED(setupMusic), SAVED(setupVibrate), SAVED(setupQuality),
        SAVED(setupPaintBack), SAVED(setupPaintTool), SAVED(autoQualityed), SAVED(finishNum),
        SAVED(unFinishNum), SAVED(d_recClickNum), SAVED(d_recCompNum);
    Text SAVED(d_recommendData);
    Int SAVED(d_newRecommendIdx), SAVED(nSetTip);
    Text SAVED(sTestDate), SAVED(szTestIdx);
    Int SAVED(passDay), SAVED(todayComplete);
    Names SAVED(saveHisIDList);
    Int SAVED(eachDayFirstInsert), SAVED(bBeginFps), SAVED(nADTest), SAVED(nUseBlockChs), SAVED(nTipBlockChs);
    Saved<authdb> SAVED(OpenDB);
    Names SAVED(Local2Www), SAVED(Www2Local), SAVED(LoveTemplateList);
    Int SAVED(qqportalaward_click), SAVED(nIsPingJia);
    Text SAVED(PingJiaCloseTime);
    Int SAVED(OpenBoxNum), SAVED(openSignIn), SAVED(backSignIn);
    Text SAVED(ItemHis);
    Int SAVED(InterstitialNum), SAVED(rewardADCount_Day), SAVED(insertADCount_Day), SAVED(SetupOkFinishShow),
        SAVED(rewardFrequency), SAVED(interstitialFrequency), SAVED(bannerFrequency), SAVED(AB_TQ),
        SAVED(day2Retention);
    Saved<Json> SAVED(ABTestData);  // {experiment: group}
    Names SAVED(ABTestNewUserData);

    // An ordinary map, which gets neither owner nor name as the Saved fields do. Reading with []
    // adds a zeroed entry for an unknown picture; find looks without adding.
    std::map<std::string, paintSaveData> paintSave;  // by picture
};

// The player's record.
class tbl_user : public tbl_db {
public:
    // Names such as uid, channel and logintimes also occur in UserData, but the two classes share
    // no values; only this string and the owner tell such fields apart.
    static constexpr const char* type = "user";
    using Text = Saved<std::string>;
    using Int = Saved<int>;

    Int SAVED(isNewUser);
    // 64 bits wide, while the other numbers of this record are plain ints.
    Saved<int64_t> SAVED(cid);
    Text SAVED(uid), SAVED(pwd);
    Int SAVED(money), SAVED(gold), SAVED(jltimes), SAVED(fxtimes);
    Text SAVED(ip);
    Int SAVED(tstimes);
    Text SAVED(dataP), SAVED(taskP), SAVED(regtime), SAVED(qqdata);
    Int SAVED(logintimes), SAVED(logindays);
    Text SAVED(logindate);
    Int SAVED(recomclick), SAVED(recomover);
    Text SAVED(recomdata);
    Int SAVED(firstjs), SAVED(backreward);
    Text SAVED(channel);
    Int SAVED(againreward), SAVED(magicnum), SAVED(ageindex);
    Text SAVED(achievedata), SAVED(achievemedal), SAVED(achievesvg), SAVED(welfaresvg), SAVED(signindata);
};

#undef SAVED
