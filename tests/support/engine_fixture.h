#pragma once
#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/task.h"
#include "engine/scene/routine.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/stage.h"

// The world of every test that needs one: an app just started for a new player, with the built content, all
// components, an empty stage and the real frame on a stepped clock. A fault in its log fails the test.
class StageTest : public testing::Test {
protected:
    void SetUp() override;
    void TearDown() override;

    void Frame();  // the main loop's own, but nothing is drawn
    void Pass(double seconds);
    Ref<Node> Build(std::string_view text);  // the nodes of a scene text, alive
    void OpenProfile();                      // reads what is on the device, as a start does
    // Beside the built content, or in its place. Without a text there is no such template.
    void AddTemplate(const std::string& name, const char* text);
    void AddScene(const std::string& name, const char* text);

    int Logged(std::string_view text) const;  // lines that hold it
    int Errors() const;
    // For a test that provokes faults: those so far, which then don't fail it.
    std::vector<std::string> TakeFaults();

    std::string folder;  // the player's profile, and room for other files
    std::vector<std::string> log;

private:
    std::vector<std::string> faults;
};
