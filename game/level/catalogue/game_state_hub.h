#pragma once
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"

// What lives as long as the app beside the board: managers that follow the player through all scenes, loads
// that outlive the scene that began them, and notes about how long a new player stays.
class GameStateHub : public Component {
public:
    static constexpr const char* dialogueTutorKey = "dialogueTutor";  // written when the guide's run ends

    static inline Ref<GameStateHub> Instance;
    static GameStateHub& Get();  // makes one when no scene has brought it

    RoutineHandle loading;  // at most one level is on its way

    void IDFARequestCallBack(std::string result);  // from the phone: may adverts follow the player?

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnFocus(bool focused) override;
    void OnQuit() override;
    void OnTabChanged(int from, int to);

    Template tutorMgr, bubbleMgr;  // made once, at the start of the app

    // What the first scene says of this build; from here it goes onto the board.
    float bannerHeight = 120;
    bool testFlag = false, IsOpenGM = false, bundleTestFlag = false;

    FIELDS(tutorMgr, bubbleMgr, bannerHeight, testFlag, IsOpenGM, bundleTestFlag)
    CALLS(IDFARequestCallBack)
};
