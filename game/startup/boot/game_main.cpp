/*
 * Adds this game's part to the boot sequence of MainRoot: log lines around the start, the check of
 * packages, and the table of sounds. The base's Start and StartNet still do the work and are
 * awaited here.
 */
#include "game/startup/boot/game_main.h"

#include "engine/web/bundle.h"
#include "game/core/tools/loader_tools.h"
#include "game/startup/packages/json_package.h"

Task<> GameMain::Start() {
    Log::Write("<color=#6780AB>GameMain 游戏开始加载!</color>");
    co_await MainRoot::Start();
}

Task<> GameMain::StartNet() {
    co_await MainRoot::StartNet();
    Log::Write("<color=#6780AB>GameMain 初始化完毕!</color>");
}

// Accepts a package that holds nothing but the configuration.
Task<bool> GameMain::ProcessPKG(std::string bytes, std::string filename) {
    PkgInfo package = co_await JsonPackage::Unpack(bytes, filename);
    bool known = true;
    // One unknown name makes the result false, but the loop goes on so that each name is logged.
    // An empty list counts as accepted.
    for (const std::string& name : package.list) {
        Log::Error("name: " + name);
        const bool isConfiguration = name == "json/game.json";
        Log::Write(isConfiguration ? "json text: " + package.data[name] : "没有这个pkg解析:" + name);
        known = known && isConfiguration;
    }
    co_return known;
}

void GameMain::doWww() { dictSoundInit(GetDictRes("soundcomm")); }

void GameMain::dictSoundInit(const Resource& sounds) {
    if (!sounds.bundle) return;
    // Paths that share a short name share an entry, and the last one stays.
    for (const std::string& path : sounds.bundle->Names())
        soundsPerfabDict[Fun::GetFileName(path)] = sounds.bundle->Text(path);
}
