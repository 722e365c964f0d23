/*
 * Finds a source for one package and unpacks it: the files already in place, the copy kept from an
 * earlier download, the server, and last the copy inside the app. BeginDownload starts Run, which
 * awaits LoadPkg and reports the outcome. LoadPkg walks the sources; Fetch puts the bytes into
 * `received` and ProcessPKG unpacks them from there, so the attempts share that state and must
 * follow one another. The package "json" differs from the others: its tables end up in GlobalData,
 * not on the disk. MainRoot::inst must be set before a job that may use the server.
 */
#include "game/startup/packages/download_pkg_obj.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/json.h"
#include "game/core/tools/loader_tools.h"
#include "game/platform/reports/start_stages.h"
#include "game/startup/config/main_url.h"
#include "game/startup/packages/json_package.h"
#include "game/startup/packages/main_root.h"

namespace {

// Seconds for the server: few where the app has a copy of its own; without one, as long as something comes.
constexpr float kServerTimeout = 4, kOnlySourceTimeout = 60, kSilence = 4;
constexpr float kWhileUnpacking = 0.99f;  // of the progress: who waits for 1 finds the files in place

std::string BuiltInUrl(const std::string& name) {
    return Fun::GetBuiltInAssetPath() + "/Pkg/" + name + ".data";
}

// A table may be empty on purpose, but the game is nothing without levels.
bool IsUsable(const std::string& entry, const std::string& text) {
    const Json table = ParseJson(text);
    // Other tables pass when they are empty or parse as JSON; the template table must hold at
    // least one named level under G1, Local.
    if (entry != MainURL().TEMPLATE_URL) return text.empty() || !table.is_null();
    return std::ranges::any_of(ListIn(ValueIn(table, "G1"), "Local"),
                               [](const Json& level) { return !TextIn(level, "name").empty(); });
}

// The app's own tables stand in for those that are missing or of no use.
PkgInfo WithGapsFilled(PkgInfo served, const PkgInfo& own) {
    for (const auto& [entry, text] : own.data) {
        // try_emplace leaves a served entry as it is and only adds the missing ones. Say the app
        // has A and B and the server sent A and C: B is added, C stays, and A is replaced only if
        // it differs and can't be used.
        const auto [there, isNew] = served.data.try_emplace(entry, text);
        if (isNew || there->second == text || IsUsable(entry, there->second)) continue;
        Log::Error("the server's " + entry + " is of no use; the app's own counts");
        there->second = text;
    }
    return served;
}

}  // namespace

DownloadPkgObj::DownloadPkgObj(std::string fileName, bool loadLocal, Complete completeAction)
    : completeAction(std::move(completeAction)), fileName(std::move(fileName)), loadLocal(loadLocal) {}

float DownloadPkgObj::getProgress() const {
    // A job that has read nothing yet also answers 1, since `progress` is still empty; look at
    // `state` to know whether it has ended.
    return state == DownloadState::finish ? 1 : progress.value_or(1);
}

// Needs a job that is owned by a shared_ptr. Run holds a copy of it, so the job lives until its
// callback has run even if the caller lets go.
void DownloadPkgObj::BeginDownload() { Run(shared_from_this()); }

Task<> DownloadPkgObj::Run(std::shared_ptr<DownloadPkgObj> job) {
    job->state = DownloadState::downloading;
    Log::Write("pkg download");
    int result = 0;
    try {
        result = co_await job->LoadPkg(job->fileName);
    } catch (const std::exception& error) {
        // An exception leaves `result` at 0, so the job ends as failed and the callback still
        // runs.
        Log::Error("package " + job->fileName + ": " + error.what());
    }
    std::string().swap(job->received);  // the caller may keep the job for long
    if (result != 1) Log::Write(Format("BeginDownload ==> result ==>{}", result));
    // The state is set before the callback, which receives the job and may read it there.
    job->state = result == 1 ? DownloadState::finish : DownloadState::fail;
    if (job->completeAction) job->completeAction(*job);
}

Task<int> DownloadPkgObj::LoadPkg(std::string name) {
    if (!Files::IsPlainName(name)) co_return 0;
    // Both a job that asks for the local copy and a package the configuration doesn't list arrive
    // at -1, and then only the app's own copy is tried.
    const int version = loadLocal ? -1 : co_await MainRoot::inst->pkgVersion(name);
    if (version == -1) {
        const int loaded = co_await LoadLocalPkg(name);
        if (!loaded) Log::Error("本地应该有" + name + ",但是没有，请检查streamming asset下有无该文件");
        co_return loaded;
    }

    const bool hasServer = !GlobalData::resHost().empty();
    // Without one only the app brings a newer level, and under the same version.
    if (!hasServer && name != "json" && co_await LoadLocalPkg(name)) co_return 1;

    const std::string path = JsonPackage::Path(version, name);
    const std::string cached = Files::Persistent() + "/" + path;
    // The marker says that the files are in place, so nothing is read. "json" has to go on: its
    // tables live in memory and must be filed again at each start.
    if (name != "json" && Files::Exists(cached + "ok")) co_return 1;

    if (Files::Exists(cached) && co_await Fetch("file://" + cached, 0)) {
        if (co_await ProcessPKG(name)) co_return 1;
        Files::Delete(cached);  // damaged: the next source will do, and later starts shall not trip over it
    }
    const std::string url = GlobalData::resUrl() + "/" + path;
    // With a copy in the app to fall back on, the server gets 4 seconds; without one it gets 60.
    const float patience = Fun::FileExists(BuiltInUrl(name)) ? kServerTimeout : kOnlySourceTimeout;
    // The order matters: the bytes are kept only after they were unpacked, so a damaged reply
    // isn't stored as a source for later starts. ProcessPKG reads `received`, which is moved away
    // afterwards.
    if (hasServer && co_await Fetch(url, patience) && co_await ProcessPKG(name)) {
        co_await KeepDownload(cached, std::move(received));
        co_return 1;
    }
    if (co_await LoadLocalPkg(name)) co_return 1;
    Log::Error(lastError + ",json pkg local not found,URL下载失败了" + url);
    CAnalytics::AppLoadErrEvent("load_cdn_pkg");
    co_return 0;
}

Task<int> DownloadPkgObj::LoadLocalPkg(std::string name) {
    // Set before the bytes are processed, because FileTables looks at it to decide whether the
    // app's tables still have to be fetched to fill gaps.
    isBuiltIn = true;
    co_return co_await Fetch(BuiltInUrl(name), 0) && co_await ProcessPKG(name) ? 1 : 0;
}

Task<bool> DownloadPkgObj::Fetch(std::string url, float timeout) {
    progress = 0;
    WebRequest request{.url = std::move(url),
                       .timeout = timeout,
                       .mostBytes = WebRequest::mostBytesOfPackage,
                       .silence = kSilence};
    // The request holds the job weakly: a report that arrives after the job is gone is dropped.
    request.progress = [job = weak_from_this()](float share) {
        if (const auto alive = job.lock()) alive->progress = share;
    };
    WebResponse response = co_await Web::Send(std::move(request));
    received = std::move(response.body);
    lastError = response.error;
    co_return response.Ok();
}

Task<bool> DownloadPkgObj::ProcessPKG(std::string name) {
    progress = kWhileUnpacking;
    std::optional<PkgInfo> info = co_await Unpack(received, name);
    // The tables are filed before success is reported, so whoever waits for the job can read them
    // from GlobalData in the callback.
    if (info && name == "json") co_await FileTables(std::move(*info));
    co_return info.has_value();
}

// Turns an exception into an empty result, so that LoadPkg can go on to the next source. `name` is
// a copy in this coroutine, which keeps it alive for the worker.
Task<std::optional<PkgInfo>> DownloadPkgObj::Unpack(const std::string& bytes, std::string name) {
    try {
        co_return co_await JsonPackage::Unpack(bytes, name);
    } catch (const std::exception& error) {
        lastError = error.what();
        Log::Error("package " + name + ": " + lastError);
    }
    co_return std::nullopt;
}

Task<> DownloadPkgObj::FileTables(PkgInfo tables) {
    // Tables from the server or from a kept copy are compared with the app's own. If those can't
    // be read or unpacked, the tables are filed as they came.
    if (!isBuiltIn)
        if (const WebResponse file = co_await Web::Get(BuiltInUrl(fileName)); file.Ok())
            if (const auto own = co_await Unpack(file.body, fileName))
                tables = co_await InBackground([&] { return WithGapsFilled(std::move(tables), *own); });
    for (const auto& [entry, text] : tables.data)
        if (entry.find("json") != std::string::npos) GlobalData::SetDictValue(entry, text);
}
