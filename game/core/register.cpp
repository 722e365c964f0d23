#include "game/core/register.h"

#include "game/core/audio_manager.h"
#include "game/core/list_line.h"
#include "game/core/localized_text.h"
#include "game/core/safe_area.h"
#include "game/core/screen_adaptation.h"
#include "game/core/teach_circle.h"
#include "game/core/tutor_mgr.h"
#include "game/core/tutorial_group.h"

void RegisterCore() {
    Components::Add<AudioManager, GPLocalizedText>();
    Components::Add<ListLine, UIScaleAdapt, UIIconIpadAdapt, TitleScaleAdapt, UIButtonPosAdapt,
                    DeviceUIAdaptation, contentSizeController, UiSwitch>();
    Components::Add<SafeArea, TeachCircle, TeachRect, TutorMgr, TutorialGroup>();
}
