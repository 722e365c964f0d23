/*
 * Tests the mixer by filling blocks of stereo samples from a constant tone. Since the tone never
 * changes, a jump between neighbouring samples can only come from the mixer, as a gap or a click.
 * The fixture adds a voice first and gives it its sound afterwards, then Fill replaces the whole
 * block.
 */
#include "engine/audio/mix.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

// Full loudness, as long as it is told.
struct Tone : Sound {
    explicit Tone(int frames) : length(frames) {}
    int Read(int16_t* into, int frames) override {
        const int count = std::min(frames, length - at);
        // 16384 is half of the 16-bit range, so it mixes to 0.5. Frames are stereo, hence two
        // samples for each.
        std::fill_n(into, count * 2, int16_t{16384});
        at += count;
        return count;
    }
    void Rewind() override { at = 0; }
    int length, at = 0;
};

struct MixTest : testing::Test {
    int Play(int frames, bool loop) {
        const int voice = mix.Add(1, loop);
        mix.Give(voice, std::make_unique<Tone>(frames));
        return voice;
    }
    void Fill() { mix.Fill(out.data(), static_cast<int>(out.size()) / 2); }
    // Left and right alternate, so the neighbour in the same channel is two back. The step from
    // the block before isn't covered.
    float LargestJump() const {
        float most = 0;
        for (size_t i = 2; i < out.size(); i++) most = std::max(most, std::abs(out[i] - out[i - 2]));
        return most;
    }

    Mix mix;
    std::vector<float> out = std::vector<float>(2000);
};

}  // namespace

TEST_F(MixTest, LoopsHaveNoGapAndOthersEnd) {
    // 1000 frames are three laps of 300 and 100 more. The next block has 200 left to play once
    // looping is off, so the voice ends within it.
    const int loop = Play(300, true);
    Fill();
    EXPECT_EQ(LargestJump(), 0);
    EXPECT_EQ(out.back(), 0.5f);
    mix.SetLoop(loop, false);
    Fill();
    EXPECT_FALSE(mix.IsPlaying(loop));
}

TEST_F(MixTest, VolumePauseAndStopActWithoutAClick) {
    const int voice = Play(1 << 20, false);
    Fill();
    // The plus turns the lambdas into function pointers of one type, which the list needs.
    for (const auto& change :
         {+[](Mix& m, int v) { m.SetVolume(v, 0.2f); }, +[](Mix& m, int v) { m.SetPaused(v, true); },
          +[](Mix& m, int v) { m.SetPaused(v, false); }, +[](Mix& m, int v) { m.Stop(v); }}) {
        const float before = out.back();
        change(mix, voice);
        Fill();
        EXPECT_NE(out.back(), before);
        EXPECT_LT(LargestJump(), 0.01f);
        // LargestJump can't see across blocks, so the first sample is compared with the last one
        // before the change.
        EXPECT_LT(std::abs(out.front() - before), 0.01f);
    }
    EXPECT_FALSE(mix.IsPlaying(voice));
}

TEST_F(MixTest, ManyLoudSoundsStayWithinTheCardsRange) {
    for (int i = 0; i < 12; i++) Play(5000, false);
    Fill();
    // Twelve tones of 0.5 add up to 6, which must be held to 1 without becoming quiet.
    EXPECT_LE(out.back(), 1);
    EXPECT_GT(out.back(), 0.9f);
}
