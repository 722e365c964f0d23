/*
 * Brings up the result screen of a picture level and follows the button pressed on it. topBar must
 * be set before FinishUIInit, which takes the star counter from it.
 */
#include "game/level/play/picture_level_ui.h"

#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/result/result_screen.h"
#include "game/level/top_bar/common_top_bar.h"

void PictureLevelUI::FinishUIInit() { ResultScreen::Make(results, topBar->allCountStar); }

void PictureLevelUI::ShowTemplateCompletedPanel(int starNum) {
    const auto answer = [this](FinishMsg message) { ReceiveButtonMsgFromTemplateCompletedPanel(message); };
    ResultScreen::InUse->ShowRemembered(starNum, answer, perfectKey + Board().templateName);
}

void PictureLevelUI::ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg buttonMsg) {
    const bool story = Board().storyMode;
    // Next is asked for only after the Next button. When it gives false the player goes home, as
    // after any other button.
    if (buttonMsg == FinishMsg::Next && LevelNavigation::Next(story ? ListNumber::story : list))
        return Scenes::Load(story ? LevelModes::SceneOfStoryLevel(*Board().curItemData)
                                  : LevelModes::OfList(list)->scene);
    LevelNavigation::GoHome();
}
