#pragma once
#include <set>
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"
#include "game/core/seams/game_events.h"

class UIUpdateInfo;
struct DBData;

// Brings the levels of device and account together after a login: uploads first, then downloads, one at a
// time, while a panel shows how far it is.
class LevelSync : public Component {
public:
    Event<> onFinished;  // also when there was nothing to do
    Event<> onGivenUp;   // what is left stays on the lists

    // Which levels go which way. When the account won, nothing of the former player's levels stays here.
    void UpdateHistoryInfo(const DBData& account, bool isUseLocal);
    bool HasBroughtStars() const;
    void Begin(bool mayGoUnseen);  // it does when no level comes down: the player may open one meanwhile
    Task<> Ended();                // at once when it isn't running

    // The panel: with a total of 0 it says that the login is under way.
    void OpenUpdateInfoDialog(int totalCount, int currentCount);
    void OpenDeletingDialog();
    void UpdateProgress(int currentCount);
    void HideUpdateInfo();

private:
    void OnCreate() override;
    void StartNetLoad();  // the next step
    void NetLoadError(GameEvents::Sync step, std::string mbid);
    void GiveUp();
    void End(const Event<>& how);
    bool ShowPanel();  // false when there is none

    Template panel = "Startup/UILoading";
    Ref<UIUpdateInfo> uIUpdateInfo;
    bool isWaitForUpdate = false;  // levels are being exchanged
    TaskSource<> ended;
    std::set<std::string> onBothSides;  // the uploads that replace a record of the account
    int totalCount = 0, currentCount = 0;
    int starsBefore = 0;  // of all levels
};
