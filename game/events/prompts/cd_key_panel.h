#pragma once
#include <map>

#include "game/events/prompts/prompt_panel.h"

class InputField;
class OrderedCounts;
class PanelTip;

// A gift code, good between two moments in Unix seconds.
struct CDKeyData {
    std::string key;
    int64_t startTime = 0, endTime = 0;
    std::string reward;  // item codes and counts: "1_50,2_3"
};

// Where the player types a gift code. Each brings its gift once.
class CDKeyPanel : public PromptPanel {
public:
    void InitPanel();
    void OnExchangeBtnClick();
    void UnlockTipMessage(const std::string& message);

private:
    void OnStart() override { InitPanel(); }
    const char* ObjectionTo(const std::string& code) const;  // a text's key; none when it is good
    static void GiveReward(const OrderedCounts& rewards);

    std::map<std::string, CDKeyData> allCdKeyDic;
    Ref<InputField> input;
    Ref<PanelTip> unlockPop;

    FIELDS_WITH(PromptPanel, input, unlockPop)
    CALLS_WITH(PromptPanel, OnExchangeBtnClick)
};

namespace Panels {
Ref<CDKeyPanel> ShowCDKeyPanel();
}
