/*
 * Reads the command line and lets RunApp play either frames until the game quits or a script; a
 * command line that can't be used ends with status 2.
 */
#include "app/app.h"
#include "app/command_line.h"
#include "app/script_lines.h"
#include "engine/run/loop.h"

static int Play() {
    while (!MainLoop::IsQuitting()) MainLoop::RunFrame();
    return 0;
}

int main(int count, char** words) {
    const auto line = CommandLine::Read(count, words);
    if (!line) return 2;
    return RunApp(*line, [&] {
        return line->script.empty() ? Play() : PlayScript(line->script, !line->headless, GameScriptLines());
    });
}
