/*
 * Turns the sound code that a story element has reached into a call on AudioManager, by way of a
 * constant table of plain function pointers. InteractItem::PlaySound hands over one code at a time
 * from the element's own list and does the counting; nothing is remembered here, so calls don't
 * depend on one another. A code's meaning is its place in the table, which makes the order part of
 * the level data. A new effect therefore goes at the end, as one put in the middle would shift the
 * sound of the codes after it.
 */
#include "game/story/elements/element_sounds.h"

#include <iterator>

#include "game/core/effects/audio_manager.h"

// tools/content/story/sounds.py names the same codes.
static constexpr void (*sounds[])() = {
    AudioManager::PlayOpenLuggageSound,             // 1
    AudioManager::PlayBatterySound,                 // 2
    AudioManager::PlayCombineSound,                 // 3
    AudioManager::PlayTrashSound,                   // 4
    AudioManager::PlayOpenWardrobeSound,            // 5
    AudioManager::PlayOpendrawerSound,              // 6
    AudioManager::PlaySpeakerFallSound,             // 7
    AudioManager::PlaySpeakerHitGroundSound,        // 8
    AudioManager::PlayHandSound,                    // 9
    AudioManager::PlayOpenHandSound,                // 10
    AudioManager::PlayHitTrashBoxSound,             // 11
    AudioManager::PlayCupFillInSound,               // 12
    AudioManager::PlayTargetFallSound,              // 13
    AudioManager::PlayLightFallOnGroundSound,       // 14
    AudioManager::PlaySlideWindowSound,             // 15
    AudioManager::PlaySwitchSound,                  // 16
    AudioManager::PlayOpenCageSound,                // 17
    AudioManager::PlayWaterFlowerSound,             // 18
    AudioManager::PlayPlayMusicSound,               // 19
    AudioManager::PlayHuskyBarkSound,               // 20
    AudioManager::PlayDogBarkSound,                 // 21
    AudioManager::PlayPutOnHoleSound,               // 22
    AudioManager::PlayBatFlyAwaySound,              // 23
    AudioManager::PlayLightOnSound,                 // 24
    AudioManager::PlayClickOnRockSound,             // 25
    AudioManager::PlayClickOnBagSound,              // 26
    AudioManager::PlayFillBottleSound,              // 27
    AudioManager::PlayHitOnRockSound,               // 28
    AudioManager::PlayMoleSound,                    // 29
    AudioManager::PlayClickOnLightSound,            // 30
    AudioManager::PlayIceInCupSound,                // 31
    AudioManager::PlayHitBushSound,                 // 32
    AudioManager::PlayTapOnFoxSound,                // 33
    AudioManager::PlayTapOnRoadSignSound,           // 34
    AudioManager::PlayLightUpBondFireSound,         // 35
    AudioManager::PlayHangUpGlovesSound,            // 36
    AudioManager::PlayHitOnBranchSound,             // 37
    AudioManager::PlayRotateLightSound,             // 38
    AudioManager::PlayKnockOnTreeSound,             // 39
    AudioManager::PlayKnockOnIceSound,              // 40
    AudioManager::PlayFishJumpSound,                // 41
    AudioManager::PlayAmberFallSound,               // 42
    AudioManager::PlayColaFullSound,                // 43
    AudioManager::PlayShakeBellSound,               // 44
    AudioManager::PlayFireWorksSound,               // 45
    AudioManager::PlayColaEmptySound,               // 46
    AudioManager::PlayTakePhotoSound,               // 47
    AudioManager::PlayCheersSound,                  // 48
    AudioManager::PlayMakingSculptureSound,         // 49
    AudioManager::PlayMakingSculptureSuccessSound,  // 50
    AudioManager::PlayMakingSculptureFailSound,     // 51
    AudioManager::PlaySpitfireSound,                // 52
    AudioManager::PlaySlingShotSound,               // 53
    AudioManager::PlayRideMotoSound,                // 54
    AudioManager::PlayCurtainSound,                 // 55
    AudioManager::PlayCloseAlbumSound,              // 56
    AudioManager::PlayOpenWindowSound,              // 57
    AudioManager::PlaylaserShootSound,              // 58
    AudioManager::PlayLazerMoveSound,               // 59
    AudioManager::PlayPortalSound,                  // 60
    AudioManager::PlayPullSound,                    // 61
    AudioManager::PlayGunFireSound,                 // 62
    AudioManager::PlayOpenDoorSound,                // 63
    AudioManager::PlayClockSound,                   // 64
    AudioManager::PlayCupBrokenSound,               // 65
};

// The table's own length is the upper bound, so an entry added at the end can be played without a
// change here.
void PlayElementSound(int code) {
    // Codes begin at 1 and the array at 0, hence the minus one: code 1 takes entry 0 and code 65
    // takes entry 64, the last. Both bounds are tested before the lookup, so 0, which ReadLists
    // puts in for an empty entry, reaches no function, nor does -1 or 66. The length is taken as a
    // signed number, which lets it be compared with an int without a conversion to unsigned.
    if (code >= 1 && code <= std::ssize(sounds)) sounds[code - 1]();
}
