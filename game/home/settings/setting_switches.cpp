/*
 * Keeps the settings panel's controls in step with the stored music, sound and vibration settings.
 * A press on a sliding switch reads the stored state, writes its opposite through a Set helper,
 * and then redraws the switches from what is stored. The toggles go through the same helpers
 * without the redraw. Controls that a layout leaves empty are passed over.
 */
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/ui/layout.h"
#include "engine/ui/toggle.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/effects/sound_settings.h"
#include "game/core/texts/localize.h"
#include "game/home/settings/setting_ui.h"
#include "game/platform/reports/tga_event.h"

namespace {

constexpr float slideSeconds = 0.18f;

bool IsMusicOn() { return SoundSettings::MusicVolume() > 0; }
bool IsSoundOn() { return SoundSettings::SoundVolume() > 0; }
using SoundSettings::IsVibrateOn;

void SetMusic(bool on) {
    SoundSettings::SetMusic(on);
    if (on)
        AudioManager::PlayMenuBgm();
    else
        AudioManager::PauseMusic();
    TGAEvent::TrackUserUpdateProperty("music_state", on ? "on" : "off");
}

void SetSound(bool on) {
    SoundSettings::SetSound(on);
    TGAEvent::TrackUserUpdateProperty("sound_state", on ? "on" : "off");
    // The click comes after the new setting is stored, so it is played with sound already on.
    if (on) AudioManager::PlayBtnSound();
}

void SetVibrate(bool on) {
    SoundSettings::SetVibrate(on);
    if (on) AudioManager::Vibrate();
}

// The switch follows its label, however long that is in the player's language.
void Label(const Ref<Text>& label, const std::string& words, const Ref<Image>& pill, float gap) {
    if (!label || !pill) return;
    label->SetText(words);
    // The width is read next, so the label must have taken its new size by then.
    if (const Ref<SizeFitter> fitter = label->node->Get<SizeFitter>()) fitter->Fit();
    // A label at x 100 and 80 wide ends at 180; with a gap of -53, a pill 120 wide gets its middle
    // at 180 - 53 + 60 = 187.
    const float labelEnd = label->node->AnchoredPosition().x + label->node->Size().x;
    pill->node->SetAnchoredPosition(
        {labelEnd + gap + pill->node->Size().x / 2, pill->node->AnchoredPosition().y});
}

}  // namespace

void SettingUI::SetUpSwitches() {
    using GPLocalizeMgr::GetLocalizedValue;
    // The settings go in reversed, and the toggle handlers at the end reverse them back.
    if (musicToggle) musicToggle->SetOn(!IsMusicOn(), false);
    if (soundToggle) soundToggle->SetOn(!IsSoundOn(), false);
    if (VibrateToggle) VibrateToggle->SetOn(!IsVibrateOn(), false);
    if (isCloseLogin && personalizedObj) DropPersonalized();
    Label(musicText, GetLocalizedValue("ID_MUSIC") + "：", musicBtnBG, topWidth);
    Label(soundText, GetLocalizedValue("ID_SOUND") + "：", soundBtnBG, topWidth);
    Label(vibrateText, GetLocalizedValue("ID_VIBRATE") + "：", vibrateBtnBG, topWidth);
    Label(personalizedText, GetLocalizedValue("ID_personalized"), PersonalizedBtn, bottomWidth);
    // With zero seconds the balls stand in their places as the panel opens, without a slide.
    ShowSwitches(0);
}

void SettingUI::DropPersonalized() {
    personalizedObj->SetActive(false);
    versionText->node->SetAnchoredPosition({0, -560});
    verticalLayoutGroup->gap.y = 100;
    verticalLayoutGroup->Arrange();
}

void SettingUI::ShowSwitches(float seconds) {
    const auto show = [&](const Ref<Image>& pill, const std::vector<Sprite>& looks, const Ref<Image>& ball,
                          bool on) {
        constexpr float way = 54;  // of the ball, from the middle
        if (!pill) return;
        // The bool is the index: false takes entry 0, true entry 1. A list with fewer than two
        // sprites makes at() throw.
        pill->SetSprite(looks.at(on));
        ball->SetSprite(btnImageBall.at(on));
        MoveAnchoredX(ball->node, on ? way : -way, seconds).SetEase(Ease::OutBack);
    };
    show(musicBtnBG, btnImageBg, musicBtnBall, IsMusicOn());
    show(soundBtnBG, btnImageBg, soundBtnBall, IsSoundOn());
    show(vibrateBtnBG, btnImageBg, vibrateBtnBall, IsVibrateOn());
    // This flag counts the other way: while it is false, the switch shows as on.
    show(PersonalizedBtn, PersonalizedSpList, personalizedBall, !personalizedToggle);
}

void SettingUI::OnClickBtnMusicCallback() {
    SetMusic(!IsMusicOn());
    ShowSwitches(slideSeconds);
}

void SettingUI::OnClickBtnSoundCallback() {
    SetSound(!IsSoundOn());
    ShowSwitches(slideSeconds);
}

void SettingUI::OnClickBtnVibrateCallback() {
    SetVibrate(!IsVibrateOn());
    ShowSwitches(slideSeconds);
}

void SettingUI::OnPersonalizedClick() {
    personalizedToggle = !personalizedToggle;
    ShowSwitches(slideSeconds);
}

void SettingUI::OnClickMusicToggle() { SetMusic(!musicToggle->IsOn()); }
void SettingUI::OnClickSoundToggle() { SetSound(!soundToggle->IsOn()); }
void SettingUI::OnClickVibrateToggle() { SetVibrate(!VibrateToggle->IsOn()); }
