/*
 * Loads the table of gift codes at the start and redeems what the player types. A click asks
 * ObjectionTo for a reason to refuse; without one, the code's reward text is parsed and given, and
 * the code is marked as used in the player's save.
 */
#include "game/events/prompts/cd_key_panel.h"

#include "engine/scene/scenes.h"
#include "engine/ui/input_field.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/core/saves/player_saving.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/json.h"
#include "game/core/widgets/panel_tip.h"
#include "game/platform/phone/native_app.h"

static constexpr const char *nothingTyped = "UI_CDK_Des005", *outOfDate = "UI_CDK_Des006",
                            *unknown = "UI_CDK_Des007", *usedBefore = "UI_CDK_Des008";

static std::string UsedKey(const std::string& code) { return PrefsKey::CDKey + code; }

Ref<CDKeyPanel> Panels::ShowCDKeyPanel() { return Template("CDKeyPanel").Make()->Get<CDKeyPanel>(); }

void CDKeyPanel::InitPanel() {
    for (const Json& row : ParseJson(GlobalData::GetDictValue("json/CDKeyData.json"))) {
        const std::string key = TextIn(row, "key");
        // If a key occurs twice in the table, the later row wins.
        allCdKeyDic[key] = {key, LongIn(row, "startTime"), LongIn(row, "endTime"), TextIn(row, "reward")};
    }
}

static bool IsGoodNow(const CDKeyData& code) {
    const DateTime now = Fun::GetServerDate();
    // Both ends are excluded, so the code is not yet good at startTime itself and no longer at
    // endTime.
    return PlatformFun::ConvertLongToDateTime(code.startTime) < now &&
           now < PlatformFun::ConvertLongToDateTime(code.endTime);
}

const char* CDKeyPanel::ObjectionTo(const std::string& code) const {
    // Empty input or spaces alone count as nothing typed. Other spaces are not trimmed, so a good
    // code with one behind it is unknown.
    if (code.find_first_not_of(' ') == std::string::npos) return nothingTyped;
    // Must stand before the lookup with at() below, which throws for a missing code.
    if (!allCdKeyDic.contains(code)) return unknown;
    if (PlayerSaving::getInteger(UsedKey(code), 0) != 0) return usedBefore;
    return IsGoodNow(allCdKeyDic.at(code)) ? nullptr : outOfDate;
}

static OrderedCounts RewardsOf(const CDKeyData& code) {
    // "1_50,2_3" becomes 50 of item 1 and 3 of item 2. An entry without a count is skipped, and a
    // repeated item keeps its last count.
    OrderedCounts rewards;
    for (const std::string& entry : Joined::Entries(code.reward, ','))
        if (const auto pieces = Joined::Split(entry, '_'); pieces.size() >= 2)
            rewards[CFunc::ObjToInt32(pieces[0])] = CFunc::ObjToInt32(pieces[1]);
    return rewards;
}

void CDKeyPanel::OnExchangeBtnClick() {
    const std::string inputKey = input->GetText();
    if (const char* const objection = ObjectionTo(inputKey)) {
        // A text without a translation shows no tip, but the code is refused all the same.
        if (!GPLocalizeMgr::GetLocalizedValue(objection).empty()) UnlockTipMessage(objection);
        return;
    }
    GiveReward(RewardsOf(allCdKeyDic.at(inputKey)));
    PlayerSaving::setInteger(UsedKey(inputKey), 1);
}

void CDKeyPanel::GiveReward(const OrderedCounts& rewards) {
    RewardManager::Get().GiveReward({.rewards = rewards});
}

void CDKeyPanel::UnlockTipMessage(const std::string& message) { unlockPop->Show(message); }
