#pragma once
#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/task.h"
#include "engine/scene/routine.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/stage.h"

// An empty stage on a stepped clock, and the log lines of the test.
class StageTest : public testing::Test {
protected:
    void SetUp() override {
        Clock::UseSteps(1'767'000'000'000);
        Log::Listen([this](std::string_view line) { log.emplace_back(line); });
        Stage::Replace(SceneBuilder::BuildScene({}));
    }
    void TearDown() override {
        Stage::Replace(SceneBuilder::BuildScene({}));
        Stage::BuryDead();
        Log::Listen({});
    }

    void Frame() {
        Clock::Advance();
        Stage::RunStarts();
        Stage::RunFixedSteps();
        Stage::RunFrames();
        Routines::Run(Wait::Turn::Frame);
        Timers::Run();
        MainThread::Run();
        Stage::RunStarts();
        Stage::FlushLayout();
        Routines::Run(Wait::Turn::EndOfFrame);
        Stage::BuryDead();
    }
    void Frames(double seconds) {
        for (double until = Clock::GameSeconds() + seconds; Clock::GameSeconds() < until;) Frame();
    }
    // The nodes of a scene text, alive.
    Ref<Node> Build(std::string_view text) {
        Stage::Replace(SceneBuilder::BuildScene(SceneFile::Parse("test.scene", text)));
        return Stage::Scene();
    }
    int Errors() const {
        return static_cast<int>(
            std::count_if(log.begin(), log.end(), [](const auto& l) { return l.starts_with("ERROR"); }));
    }

    std::vector<std::string> log;
};
