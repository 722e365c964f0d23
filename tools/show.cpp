// Draws a scene file without the game around it: show SCENE.scene PICTURE.png [WIDTHxHEIGHT] [SECONDS]
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <sstream>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/task.h"
#include "engine/draw/register.h"
#include "engine/draw/renderer.h"
#include "engine/files/built_in.h"
#include "engine/run/window.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/stage.h"

int main(int count, char** words) {
    // The comma expression prints the usage and then yields 2, which keeps a wrong call apart from
    // the 1 of a failed run.
    if (count < 3) return std::puts("usage: show SCENE.scene PICTURE.png [WIDTHxHEIGHT] [SECONDS]"), 2;
    Window::Options options;
    options.headless = true;
    options.width = 1080;
    options.height = 1920;
    // Fields that don't parse keep their defaults: "800x600" replaces both, "800" gives 800x1920.
    if (count > 3) std::sscanf(words[3], "%dx%d", &options.width, &options.height);
    const double seconds = count > 4 ? std::atof(words[4]) : 0.2;
    const char* const content = std::getenv("CONTENT");
    BuiltIn::SetFolder(content ? content : "build/content/builtin");
    RegisterDraw();
    if (!Window::Open(options)) return 1;

    std::ifstream file(words[1]);
    std::ostringstream text;
    text << file.rdbuf();
    Clock::UseSteps(1'767'000'000'000);
    Stage::Replace(SceneBuilder::BuildScene(SceneFile::Parse(words[1], text.str())));
    // The condition comes last, so even SECONDS of 0 draws one frame to save.
    do {
        Clock::Advance();
        Stage::RunStarts();
        Stage::RunFrames();
        MainThread::Run();
        Stage::FlushLayout();
        // Repeats the same frame until no pictures are awaited. The clock isn't advanced in here,
        // so slow loading adds no steps to the scene.
        do Renderer::DrawFrame();
        while (Renderer::WaitsForPictures());
        Window::Present();
        Stage::BuryDead();
    } while (Clock::GameSeconds() < seconds);
    // The picture must be taken while the window is still open.
    const bool saved = Window::SaveScreenshot(words[2]);
    Workers::Stop();
    Window::Close();
    // A logged fault gives 1 even when the picture was written.
    return saved && Log::FaultCount() == 0 ? 0 : 1;
}
