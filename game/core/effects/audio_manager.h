/*
 * Offers one static call for each sound of the game, so that callers need neither the manager nor
 * a clip's name. Each call passes a fixed position in soundClips to Play, which looks the clip up
 * and starts it on the one source for sounds. The list is filled by the scene, so its order and
 * the numbers here have to change together.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"

class AudioSource;

// The game's music and its sounds. One sound at a time: a new one cuts the old. Calls without a manager do
// nothing.
class AudioManager : public Component {
public:
    // Empty until the first manager is created; the calls here test it themselves.
    static inline Ref<AudioManager> Instance;

    // To be called after a change in the settings, so that music already playing follows it at
    // once.
    static void ResetFromSetting();  // volumes as the player set them
    static void PlayMenuBgm();       // goes on when it plays already
    // Pausing and resuming refresh the volumes too.
    static void PauseMusic();
    static void ResumeMusic();
    // Works without a manager, as it asks just the settings.
    static void Vibrate();
    // Takes a clip's name, not a position. Buttons reach it through Button::playSound, set in
    // OnCreate.
    static void PlayNamed(const std::string& name);  // what a widget asks for

    // The number is the clip's position, counted from 0. A clip put in the middle of the list
    // would shift all sounds behind it, so new ones belong at the end.
    static void PlayBtnSound() { Play(0); }
    static void PlayPropSound() { Play(1); }
    static void PlayRightSound() { Play(2); }
    static void PlayRightSound1() { Play(3); }
    static void PlayWinSound() { Play(4); }
    // Position 6, with a vibration besides. Position 5 has no call here, but its entry has to stay
    // to keep the later ones in place.
    static void PlayWrongSound();
    static void PlayRepeatFindSound() { Play(7); }
    // Shares clip 7 with the call above, so a new clip there changes both.
    static void PlayOpenLuggageSound() { Play(7); }
    static void PlayBatterySound() { Play(8); }
    static void PlayCombineSound() { Play(9); }
    static void PlayTrashSound() { Play(10); }
    static void PlayOpenWardrobeSound() { Play(11); }
    static void PlayOpendrawerSound() { Play(12); }
    static void PlayHandSound() { Play(13); }
    static void PlaySpeakerHitGroundSound() { Play(14); }
    static void PlaySpeakerFallSound() { Play(15); }
    static void PlayHitTrashBoxSound() { Play(16); }
    static void PlayOpenHandSound() { Play(17); }
    static void PlayCupFillInSound() { Play(18); }
    static void PlayTargetFallSound() { Play(19); }
    static void PlayLightFallOnGroundSound() { Play(20); }
    static void PlaySlideWindowSound() { Play(21); }
    static void PlaySwitchSound() { Play(22); }
    static void PlayOpenCageSound() { Play(23); }
    static void PlayWaterFlowerSound() { Play(24); }
    static void PlayPlayMusicSound() { Play(25); }
    static void PlayHuskyBarkSound() { Play(26); }
    static void PlayDogBarkSound() { Play(27); }
    static void PlayPutOnHoleSound() { Play(28); }
    static void PlayBatFlyAwaySound() { Play(29); }
    static void PlayLightOnSound() { Play(30); }
    static void PlayClickOnRockSound() { Play(31); }
    static void PlayClickOnBagSound() { Play(32); }
    static void PlayFillBottleSound() { Play(33); }
    static void PlayHitOnRockSound() { Play(34); }
    static void PlayMoleSound() { Play(35); }
    static void PlayClickOnLightSound() { Play(36); }
    static void PlayIceInCupSound() { Play(37); }
    static void PlayHitBushSound() { Play(38); }
    static void PlayTapOnFoxSound() { Play(39); }
    static void PlayTapOnRoadSignSound() { Play(40); }
    static void PlayLightUpBondFireSound() { Play(41); }
    static void PlayHangUpGlovesSound() { Play(42); }
    static void PlayHitOnBranchSound() { Play(43); }
    static void PlayRotateLightSound() { Play(44); }
    static void PlayAmberFallSound() { Play(45); }
    static void PlayKnockOnIceSound() { Play(46); }
    static void PlayKnockOnTreeSound() { Play(47); }
    static void PlayFishJumpSound() { Play(48); }
    static void PlayColaFullSound() { Play(49); }
    static void PlayShakeBellSound() { Play(50); }
    static void PlayFireWorksSound() { Play(51); }
    static void PlayColaEmptySound() { Play(52); }
    // The last position that reads the volume settings before it plays.
    static void PlayTakePhotoSound() { Play(53); }
    // From here on the volume isn't read again, so moving a sound across this border changes how
    // it follows the settings.
    static void PlayScanSoundSound() { Play(54); }
    static void PlayCheersSound() { Play(55); }
    static void PlayOpenNewYearSound() { Play(56); }
    static void PlayMakingSculptureSound() { Play(57); }
    static void PlayMakingSculptureSuccessSound() { Play(58); }
    static void PlayMakingSculptureFailSound() { Play(59); }
    static void PlaySpitfireSound() { Play(60); }
    static void PlaySlingShotSound() { Play(61); }
    static void PlayRideMotoSound() { Play(62); }
    static void PlayCurtainSound() { Play(63); }
    static void PlayCloseAlbumSound() { Play(64); }
    static void PlayOpenWindowSound() { Play(65); }
    static void PlayClickFlowerSound() { Play(66); }
    static void PlayCollectCoinSound() { Play(67); }
    static void PlayGardenLvUpSound() { Play(68); }
    static void PlayProduceCoinSound() { Play(69); }
    static void PlayUnlockFurnitureSound() { Play(70); }
    static void PlayUseBeeSound() { Play(71); }
    static void PlayUserWaterCanSound() { Play(72); }
    static void PlaylaserShootSound() { Play(73); }
    static void PlayLazerMoveSound() { Play(74); }
    static void PlayPortalSound() { Play(75); }
    static void PlayPullSound() { Play(76); }
    static void PlaySwitchPicSound() { Play(77); }
    static void PlayGunFireSound() { Play(78); }
    // Position 79; it also writes a line to the log.
    static void PlayOpenDoorSound();
    static void PlayClockSound() { Play(80); }
    static void PlayCupBrokenSound() { Play(81); }

private:
    void OnCreate() override;
    void OnStart() override;
    // Does nothing for a position outside the list.
    static void Play(size_t index);

    // Needs 82 entries for every call to be heard, since the highest position is 81.
    std::vector<std::string> soundClips;  // in the order of the calls above
    std::vector<std::string> musicClips;  // the first is the menu's
    // Empty until OnStart, which the calls test before they use them.
    Ref<AudioSource> soundSource, musicSource;
    FIELDS(soundClips, musicClips)
};
