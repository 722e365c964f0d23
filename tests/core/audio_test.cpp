/*
 * Plays the game's sounds and music through AudioManager and checks the two sources it plays them
 * on, then the samples themselves. The fixture builds a scene with the manager and keeps its
 * effects and music sources; the table pairs each play function with the clip it must start. The
 * last two tests read the music's file directly, to compare the loop sample by sample and to
 * measure what an open sound costs in memory. Volumes come from the preferences sound_on and
 * music_on, so the order of setting them and of calling the manager matters.
 */
#include <filesystem>

#include "engine/audio/audio_source.h"
#include "engine/audio/mix.h"
#include "engine/audio/sound.h"
#include "engine/core/memory.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/effects/audio_manager.h"
#include "tests/support/engine_fixture.h"

namespace {

using Audio = AudioManager;

// The game's own manager, with the built clips.
class CoreAudioTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        Build("Sounds : audio\n");
        // A frame has to pass before the manager's sources are looked up. They are told apart by
        // their order alone, effects first and then music, and at() throws if one of them is
        // missing.
        Frame();
        const auto sources = Audio::Instance->node->GetAllInChildren<AudioSource>();
        effects = sources.at(0);
        music = sources.at(1);
    }

    Ref<AudioSource> effects, music;
};

// The highest sample in the clip's first second. A clip that can't be opened leaves the buffer at
// zero and so counts as silent, as does the rest of the second after a short one.
int Loudest(const std::string& clip) {
    const auto sound = Sound::Open(BuiltIn::PathOf("Audio/" + clip + ".ogg"));
    // Two samples a frame, left and right, while Read counts in frames.
    std::vector<int16_t> firstSecond(2 * Sound::rate);
    if (sound) sound->Read(firstSecond.data(), Sound::rate);
    return *std::max_element(firstSecond.begin(), firstSecond.end());
}

// The order matters: from PlayScanSoundSound on, the functions don't look at the setting
// themselves, and the test changes what it expects at that row. The repeat clip stands twice, as
// two functions share it.
const std::pair<void (*)(), const char*> sounds[] = {
    {Audio::PlayBtnSound, "button"},
    {Audio::PlayPropSound, "prop"},
    {Audio::PlayRightSound, "right"},
    {Audio::PlayRightSound1, "right_soft"},
    {Audio::PlayWinSound, "win"},
    {Audio::PlayWrongSound, "wrong"},
    {Audio::PlayRepeatFindSound, "repeat"},
    {Audio::PlayOpenLuggageSound, "repeat"},
    {Audio::PlayBatterySound, "battery"},
    {Audio::PlayCombineSound, "combine"},
    {Audio::PlayTrashSound, "trash"},
    {Audio::PlayOpenWardrobeSound, "open_wardrobe"},
    {Audio::PlayOpendrawerSound, "open_drawer"},
    {Audio::PlayHandSound, "hand"},
    {Audio::PlaySpeakerHitGroundSound, "speaker_ground"},
    {Audio::PlaySpeakerFallSound, "speaker_fall"},
    {Audio::PlayHitTrashBoxSound, "hit_trash_box"},
    {Audio::PlayOpenHandSound, "open_hand"},
    {Audio::PlayCupFillInSound, "cup_fill"},
    {Audio::PlayTargetFallSound, "target_fall"},
    {Audio::PlayLightFallOnGroundSound, "light_fall"},
    {Audio::PlaySlideWindowSound, "slide_window"},
    {Audio::PlaySwitchSound, "switch"},
    {Audio::PlayOpenCageSound, "open_cage"},
    {Audio::PlayWaterFlowerSound, "water_flower"},
    {Audio::PlayPlayMusicSound, "play_music"},
    {Audio::PlayHuskyBarkSound, "husky_bark"},
    {Audio::PlayDogBarkSound, "dog_bark"},
    {Audio::PlayPutOnHoleSound, "put_in_hole"},
    {Audio::PlayBatFlyAwaySound, "bat_fly"},
    {Audio::PlayLightOnSound, "light_on"},
    {Audio::PlayClickOnRockSound, "rock"},
    {Audio::PlayClickOnBagSound, "bag"},
    {Audio::PlayFillBottleSound, "fill_bottle"},
    {Audio::PlayHitOnRockSound, "hit_rock"},
    {Audio::PlayMoleSound, "mole"},
    {Audio::PlayClickOnLightSound, "light"},
    {Audio::PlayIceInCupSound, "ice_in_cup"},
    {Audio::PlayHitBushSound, "hit_bush"},
    {Audio::PlayTapOnFoxSound, "fox"},
    {Audio::PlayTapOnRoadSignSound, "road_sign"},
    {Audio::PlayLightUpBondFireSound, "bonfire"},
    {Audio::PlayHangUpGlovesSound, "gloves"},
    {Audio::PlayHitOnBranchSound, "branch"},
    {Audio::PlayRotateLightSound, "rotate_light"},
    {Audio::PlayAmberFallSound, "amber_fall"},
    {Audio::PlayKnockOnIceSound, "knock_ice"},
    {Audio::PlayKnockOnTreeSound, "knock_tree"},
    {Audio::PlayFishJumpSound, "fish_jump"},
    {Audio::PlayColaFullSound, "cola_full"},
    {Audio::PlayShakeBellSound, "shake_bell"},
    {Audio::PlayFireWorksSound, "fireworks"},
    {Audio::PlayColaEmptySound, "cola_empty"},
    {Audio::PlayTakePhotoSound, "take_photo"},
    {Audio::PlayScanSoundSound, "scan"},
    {Audio::PlayCheersSound, "cheers"},
    {Audio::PlayOpenNewYearSound, "new_year"},
    {Audio::PlayMakingSculptureSound, "sculpture"},
    {Audio::PlayMakingSculptureSuccessSound, "sculpture_success"},
    {Audio::PlayMakingSculptureFailSound, "sculpture_fail"},
    {Audio::PlaySpitfireSound, "spit_fire"},
    {Audio::PlaySlingShotSound, "slingshot"},
    {Audio::PlayRideMotoSound, "motorbike"},
    {Audio::PlayCurtainSound, "curtain"},
    {Audio::PlayCloseAlbumSound, "close_album"},
    {Audio::PlayOpenWindowSound, "open_window"},
    {Audio::PlayClickFlowerSound, "click_flower"},
    {Audio::PlayCollectCoinSound, "collect_coin"},
    {Audio::PlayGardenLvUpSound, "garden_level_up"},
    {Audio::PlayProduceCoinSound, "produce_coin"},
    {Audio::PlayUnlockFurnitureSound, "unlock"},
    {Audio::PlayUseBeeSound, "bee"},
    {Audio::PlayUserWaterCanSound, "water_can"},
    {Audio::PlaylaserShootSound, "laser_shoot"},
    {Audio::PlayLazerMoveSound, "laser_move"},
    {Audio::PlayPortalSound, "portal"},
    {Audio::PlayPullSound, "pull"},
    {Audio::PlaySwitchPicSound, "switch_picture"},
    {Audio::PlayGunFireSound, "cork_gun"},
    {Audio::PlayOpenDoorSound, "open_door"},
    {Audio::PlayClockSound, "clock"},
    {Audio::PlayCupBrokenSound, "cup_broken"},
};

}  // namespace

TEST_F(CoreAudioTest, EveryCallPlaysItsOwnAudibleClip) {
    bool readsSettings = true;
    for (const auto& [play, clip] : sounds) {
        SCOPED_TRACE(clip);
        if (play == Audio::PlayScanSoundSound) readsSettings = false;  // and all after it
        // The volume is first brought to 0 through the setting, then the setting alone goes back
        // to 1. A function that reads the setting plays at 1, and one that doesn't stays at the 0
        // applied before. Both have to start their clip.
        Preferences::SetInt("sound_on", 0);
        Audio::ResetFromSetting();
        Preferences::SetInt("sound_on", 1);
        play();
        EXPECT_EQ(effects->Clip(), clip);
        EXPECT_TRUE(effects->IsPlaying());
        EXPECT_EQ(effects->Volume(), readsSettings ? 1 : 0);
        // Samples go up to 32767, so 1000 is low enough for a quiet clip and still fails on a
        // silent or missing one.
        EXPECT_GT(Loudest(clip), 1000);
    }
}

TEST_F(CoreAudioTest, MusicGoesOnOverScenesAndRestsForAdverts) {
    EXPECT_TRUE(music->IsPlaying());
    EXPECT_EQ(music->Volume(), 0.5f);
    EXPECT_GT(Loudest(music->Clip()), 1000);

    // The next scene brings a manager of its own. Two sources and not four show that it added
    // none, and the music from the first scene has to play on.
    Build("Sounds : audio\n");
    Frame();
    EXPECT_EQ(Stage::Root().GetAllInChildren<AudioSource>().size(), 2u) << "a second manager goes unheard";
    EXPECT_TRUE(music->IsPlaying());

    Audio::PauseMusic();
    EXPECT_FALSE(music->IsPlaying());
    // music_on is a volume and not a switch. Resuming reads it again, so the music runs on at 0
    // instead of staying paused.
    Preferences::SetFloat("music_on", 0);
    Audio::ResumeMusic();
    EXPECT_TRUE(music->IsPlaying());
    EXPECT_EQ(music->Volume(), 0);
    // Asking for the menu's music has to start it even after a pause that was not resumed.
    Audio::PauseMusic();
    Audio::PlayMenuBgm();
    EXPECT_TRUE(music->IsPlaying());
}

TEST_F(CoreAudioTest, TheMusicGoesRoundSampleBySampleWithoutAClick) {
    const std::string file = BuiltIn::PathOf("Audio/" + music->Clip() + ".ogg");
    // Room for ten minutes in stereo. The check that fewer frames came back shows that the reading
    // stopped at the file's end and not at the buffer's.
    std::vector<int16_t> whole(2 * Sound::rate * 600);
    const int frames = Sound::FromBytes(*Files::Read(file))->Read(whole.data(), Sound::rate * 600);
    ASSERT_GT(frames, Sound::rate * 300);
    ASSERT_LT(frames, Sound::rate * 600);

    // The greater jump of the two channels from one frame to the next. After the last frame comes
    // the first, so step(frames - 1) is the seam of the loop.
    const auto step = [&](int frame) {
        const int next = (frame + 1) % frames;
        return std::max(std::abs(whole[2 * next] - whole[2 * frame]),
                        std::abs(whole[2 * next + 1] - whole[2 * frame + 1]));
    };
    int usual = 0;
    // Starts at 2, as step(frames - 2) is the last jump that doesn't cross the seam. The seam has
    // to be smaller than the largest jump in the music's last second, or it would be heard as a
    // click.
    for (int i = 2; i < Sound::rate; i++) usual = std::max(usual, step(frames - i));
    EXPECT_LT(step(frames - 1), usual);

    Mix mix;
    // Added at full volume and as a loop: the samples below are compared unscaled, and for five
    // seconds beyond the end.
    mix.Give(mix.Add(1, true), Sound::Open(file));
    constexpr int part = 1024;
    std::vector<float> heard(2 * part);
    for (int at = 0; at < frames + 5 * Sound::rate; at += part) {
        mix.Fill(heard.data(), part);
        // The comparison can be exact, because a 16-bit sample divided by 32768 fits a float
        // without rounding. The index wraps at 2 * frames, so the sample after the last must be
        // the first again, with no gap between.
        for (int i = 0; i < 2 * part; i++)
            ASSERT_EQ(heard[i] * 32768, whole[(2 * at + i) % (2 * frames)]) << "frame " << at + i / 2;
    }
}

TEST_F(CoreAudioTest, MinutesOfMusicTakeNoMoreMemoryThanAMoment) {
    constexpr int count = 20;
    std::vector<std::unique_ptr<Sound>> playing;
    // Made before the first measurement, and already touched by its zeros, so the buffer isn't
    // counted as the sounds' memory.
    std::vector<int16_t> second(2 * Sound::rate);
    const double before = Memory::ResidentMegabytes();
    for (int i = 0; i < count; i++) {
        // All twenty stay open until the second measurement. Each has 20 seconds read from it, so
        // a sound that kept what it had decoded would show, and the division evens out what else
        // the process takes.
        playing.push_back(Sound::Open(BuiltIn::PathOf("Audio/" + music->Clip() + ".ogg")));
        for (int seconds = 0; seconds < 20; seconds++)
            ASSERT_EQ(playing.back()->Read(second.data(), Sound::rate), Sound::rate);
    }
    EXPECT_LT((Memory::ResidentMegabytes() - before) / count, 1.5);
}
