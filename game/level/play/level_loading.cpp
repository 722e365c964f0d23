/*
 * Fetches a level's content, as a package or as a bundle, while a panel shows the progress. Either
 * way the work is a routine held by the hub, so a new load stops the one before. A bundle is
 * looked for among the built-in files first and then on the server, and is left on the board for
 * others to use. The routines check the panel after waiting, since it vanishes when the player
 * leaves. If no bundle comes, an error panel leads home.
 */
#include "game/level/play/level_loading.h"

#include <algorithm>
#include <set>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/web/bundle.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/loader_tools.h"
#include "game/level/catalogue/game_state_hub.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/platform/adverts/ads_not_ready_panel.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "game/startup/packages/data_down_loader.h"
#include "game/startup/packages/json_package.h"
#include "game/startup/packages/main_root.h"

namespace LevelLoading {

using Panel = Ref<EnterLoadingPanel>;

static constexpr int bundleVersion = 2;
static constexpr float bundleTimeout = 60;

// ---- packages

static Routine FollowPackage(std::shared_ptr<DownloadPkgObj> job, Panel panel,
                             DownloadPkgObj::Complete completion) {
    float shown = 0;
    do {
        // The bar never moves back, even if the job's progress does, and stops at 0.99 so that a
        // full bar means the job has ended.
        panel->RefreshProgress(shown = std::max(shown, std::min(job->getProgress(), 0.99f)));
        co_await NextFrame();
        if (!panel) co_return;  // the player has left
    } while (job->state == DownloadState::idle || job->state == DownloadState::downloading);
    panel->RefreshProgress(1);
    // A failed job gets no advert but is still handed to completion, which has to look at its
    // state.
    if (job->state == DownloadState::finish) InterstitialPacing::FirstIntoLevelShowInsertScreen();
    completion(*job);
}

void LoadPkgBundle(const std::string& levelName, Panel panel, DownloadPkgObj::Complete completion,
                   bool loadLocal) {
    panel->node->SetActive(true);
    const auto job = DataDownLoader::Instance->LoadPkg(levelName, {}, loadLocal);
    GameStateHub& hub = GameStateHub::Get();
    // Stopped before the new one starts, or two routines would move the bar and both report
    // completion.
    hub.loading.Stop();
    hub.loading = hub.StartRoutine(FollowPackage(job, panel, std::move(completion)));
}

// The name is taken by value, because the coroutine can outlive the caller's string.
Task<> UnpackAnewNextTime(std::string levelName) {
    static std::set<std::string> failedBefore;
    const int version = co_await MainRoot::inst->pkgVersion(levelName);
    Files::Delete(Files::Persistent() + "/" + JsonPackage::MarkerPath(version, levelName));
    // Unpacking has not helped, so the server gave a wrong package: it is asked again.
    if (!failedBefore.insert(levelName).second)
        Files::Delete(Files::Persistent() + "/" + JsonPackage::Path(version, levelName));
}

Task<bool> AllShown(std::vector<Task<bool>> pictures) {
    bool complete = true;
    for (const Task<bool>& picture : pictures) {
        // Awaited on its own line: inside the && a first failure would skip the wait for the
        // remaining pictures. An empty list counts as complete.
        const bool shown = co_await picture;
        complete = complete && shown;
    }
    co_return complete;
}

// ---- bundles

static std::string BuiltInBundle(const std::string& name) {
    return Fun::GetBuiltInAssetPath() + "/Android/" + name;
}
static std::string RemoteBundle(const std::string& folder, const std::string& name) {
    return Format("{}/resource/iorbisk/{}/Android/{}", GlobalData::resHost(), folder, name);
}
// What is fetched ahead has another address than what is fetched in need. The copy that is here serves both.
static std::string AddressOf(const std::string& name, const char* otherwise) {
    // If the copy here came from "newtest" and "test_level" is asked for, the "newtest" address is
    // returned and nothing is downloaded twice. With no copy, the caller's folder is used.
    for (const char* any : {"test_level", "newtest"})
        if (Bundle::IsCached(RemoteBundle(any, name), bundleVersion)) return RemoteBundle(any, name);
    return RemoteBundle(otherwise, name);
}

static void ShowBar(const Panel& panel, float share) {
    if (panel) panel->RefreshProgress(share);
}

// A bar that fills within a second, and waits for the content if that takes longer.
static Routine FillBar(Panel panel, Task<std::shared_ptr<Bundle>> content) {
    // Runs for a full second even if the content is there at once, and holds at 0.99 when it is
    // late.
    for (float time = 0; time < 1 || !content.IsDone(); time += Clock::FrameTime()) {
        ShowBar(panel, std::min(time, 0.99f));
        co_await NextFrame();
    }
    ShowBar(panel, 1);
}

// Nobody knows how long a first download takes: the bar goes its own way at first.
static Routine FollowDownload(Panel panel, Task<std::shared_ptr<Bundle>> content,
                              std::shared_ptr<float> downloaded) {
    constexpr float ownWay = 0.8f;  // of the bar, in as many seconds
    for (float time = 0; time < ownWay || !content.IsDone(); time += Clock::FrameTime()) {
        // After 0.5 seconds the bar shows 0.5. After 3 seconds it shows 0.8 if 30 percent are
        // loaded, and 0.9 at 90 percent, so it never falls back when the real share takes over.
        ShowBar(panel, time < ownWay ? time : std::clamp(*downloaded, ownWay, 0.99f));
        co_await NextFrame();
    }
    ShowBar(panel, 1);
    // One more frame, so that the full bar can be seen before the panel is hidden.
    co_await NextFrame();
}

static std::shared_ptr<Bundle> ResultOf(const Task<std::shared_ptr<Bundle>>& content) {
    // The result of a failed load throws; here that becomes a null bundle, which the callers test
    // for.
    try {
        return content.Result();
    } catch (const std::exception& error) {
        Log::Write(error.what());
        return nullptr;
    }
}

static void TellWhenThere(const Task<std::shared_ptr<Bundle>>& content, Panel panel, const Arrived& arrived) {
    if (!arrived) return;
    // Everything is captured by value, since the routine may have been stopped by the time this
    // runs. It doesn't wait for the bar, so arrived can come well before completion.
    content.Then([=] {
        const std::shared_ptr<Bundle> bundle = ResultOf(content);
        if (bundle && panel) arrived(bundle);
    });
}

static Routine LoadLocal(std::string name, Panel panel, Arrived arrived) {
    Log::Write("开始加载本地AB包：" + name);
    const auto local = Bundle::Load(BuiltInBundle(name), bundleVersion);
    TellWhenThere(local, panel, arrived);
    const auto opened = [local] { return local.IsDone(); };
    co_await Until(opened);
    const auto& bundle = Board().currentTemplateBundle = ResultOf(local);
    Log::Write((bundle ? "加载本地AB包成功：" : "加载本地AB包失败：") + name);
    // After a failure the bar is left alone, and the remote load then starts it from the
    // beginning.
    if (bundle && !Board().bundleTestFlag) co_await FillBar(panel, local);
}

static Routine LoadRemote(std::string name, Panel panel, Arrived arrived) {
    const std::string url = AddressOf(name, "test_level");
    Log::Write("开始加载线上AB包：" + name + " , " + url);
    // Without a host there is no address to load from. The bundle stays null, as Open left it, and
    // that counts as a failure.
    if (!GlobalData::resHost().empty()) {
        // Asked before the load begins, as loading may itself change the answer. It picks the bar
        // that suits the wait.
        const bool cached = Bundle::IsCached(url, bundleVersion);
        // Shared, because the download may still report progress after this routine was stopped.
        const auto downloaded = std::make_shared<float>(0.f);
        const auto remote = Bundle::Load(url, bundleVersion, bundleTimeout,
                                         [downloaded](float share) { *downloaded = share; });
        TellWhenThere(remote, panel, arrived);
        if (cached)
            co_await FillBar(panel, remote);
        else
            co_await FollowDownload(panel, remote, downloaded);
        Board().currentTemplateBundle = ResultOf(remote);
    }
    Log::Write((Board().currentTemplateBundle ? "加载线上AB包成功：" : "加载线上AB包失败：") + name);
}

static Routine Open(std::string name, Panel panel, std::function<void()> completion, Arrived arrived) {
    // A reference to the board's own pointer, so what the two loaders store there shows up here.
    // It is cleared first, or the last level's bundle would pass for this one.
    std::shared_ptr<Bundle>& bundle = Board().currentTemplateBundle;
    bundle = nullptr;
    panel->node->SetActive(true);
    if (Files::IsPlainName(name)) {  // it comes from the server's table, and becomes part of a path
        co_await LoadLocal(name, panel, arrived);
        // The server is asked only if the built-in files had nothing, the player is still here and
        // no test is running.
        if (!bundle && panel && !Board().bundleTestFlag) co_await LoadRemote(name, panel, arrived);
    }
    if (!panel) co_return;  // the player has left
    panel->node->SetActive(false);
    if (!bundle) {
        // Checked separately, since the level's name need not be the name that was loaded.
        if (Files::IsPlainName(Board().curItemData->name)) Bundle::ForgetAll(Board().curItemData->name);
        ShowNetworkError();
        co_return;
    }
    // Comes before completion, so the advert is decided on before the level is set up.
    if (!Board().bundleTestFlag) InterstitialPacing::FirstIntoLevelShowInsertScreen();
    if (completion) completion();
}

void LoadTemplateBundle(const std::string& name, Panel panel, std::function<void()> completion,
                        Arrived arrived) {
    Board().templateName = name;
    GameStateHub& hub = GameStateHub::Get();
    hub.loading.Stop();
    hub.loading = hub.StartRoutine(Open(name, panel, std::move(completion), std::move(arrived)));
}

void LoadRemoteTemplate(const std::string& name) {
    if (GlobalData::resHost().empty() || !Files::IsPlainName(name) || Fun::FileExists(BuiltInBundle(name)))
        return;
    const std::string url = AddressOf(name, "newtest");
    Log::Write("开始加载线上AB包：" + name);
    // Nobody waits for this result. The bundle only has to be in the cache when AddressOf looks
    // there later.
    if (!Bundle::IsCached(url, bundleVersion)) Bundle::Load(url, bundleVersion, bundleTimeout);
}

// Only a story's own pictures are bundles: jigsaws, differences and things to find are packages.
void LoadNextAhead() {
    const LevelPtr next = LevelNavigation::Upcoming();
    // Compares by range, so it relies on the order of the kinds from puzzle to timed.
    if (next && next->gameType >= StoryKind::puzzle && next->gameType <= StoryKind::timed)
        LoadRemoteTemplate(next->name);
}

void ShowNetworkError() {
    const auto panel = Template("NetworkErrorPanel").Make();
    const auto notice = panel ? panel->Get<ADSNotReadyPanel>() : nullptr;
    // Without the panel, or its component, the way home is taken at once, or the player would be
    // stuck with a level that didn't load.
    if (notice)
        notice->completeFun = LevelNavigation::GoHome;
    else
        LevelNavigation::GoHome();
}

std::string GetTextureUrl(const std::string& pictureName, const std::string& folderName) {
    return GlobalData::resUrl() + "/res/" + folderName + "/" + pictureName;
}

}  // namespace LevelLoading
