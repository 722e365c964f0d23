#include "game/startup/packages/download_pkg_obj.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/loader_tools.h"
#include "game/platform/reports/start_stages.h"
#include "game/startup/packages/json_package.h"
#include "game/startup/packages/lzma4.h"
#include "game/startup/packages/main_root.h"

namespace {

constexpr float kServerTimeout = 4;

}  // namespace

DownloadPkgObj::DownloadPkgObj(std::string fileName, bool loadLocal, Complete completeAction)
    : completeAction(std::move(completeAction)), fileName(std::move(fileName)), loadLocal(loadLocal) {}

float DownloadPkgObj::getProgress() const {
    return state == DownloadState::finish ? 1 : progress.value_or(1);
}

void DownloadPkgObj::BeginDownload() { Run(shared_from_this()); }

Task<> DownloadPkgObj::Run(std::shared_ptr<DownloadPkgObj> job) {
    job->state = DownloadState::downloading;
    Log::Write("pkg download");
    int result = 0;
    try {
        result = co_await job->LoadPkg(job->fileName);
    } catch (const std::exception& error) {
        Log::Error("package " + job->fileName + ": " + error.what());
    }
    std::string().swap(job->received);  // the caller may keep the job for long
    if (result != 1) Log::Write(Format("BeginDownload ==> result ==>{}", result));
    job->state = result == 1 ? DownloadState::finish : DownloadState::fail;
    if (job->completeAction) job->completeAction(*job);
}

Task<int> DownloadPkgObj::LoadPkg(std::string name) {
    if (!Files::IsPlainName(name)) co_return 0;
    const int version = co_await MainRoot::inst->pkgVersion(name);
    if (version == -1 || loadLocal) {
        const int loaded = co_await LoadLocalPkg(name);
        if (!loaded) Log::Error("本地应该有" + name + ",但是没有，请检查streamming asset下有无该文件");
        co_return loaded;
    }

    const std::string path = Format("res/data/{}/{}.data", version, name);
    const std::string cached = Files::Persistent() + "/" + path;
    if (name != "json" && Files::Exists(cached + "ok")) co_return 1;

    if (co_await Fetch("file://" + cached, 0)) {
        if (ProcessPKG(received, name)) co_return 1;
        Files::Delete(cached);  // damaged: the next source will do, and later starts shall not trip over it
    }
    const std::string url = GlobalData::resUrl() + "/" + path;
    if (co_await Fetch(url, kServerTimeout) && ProcessPKG(received, name)) {
        CFunc::StreamWriter(cached, received);
        co_return 1;
    }
    if (co_await LoadLocalPkg(name)) co_return 1;
    Log::Error(lastError + ",json pkg local not found,URL下载失败了" + url);
    CAnalytics::AppLoadErrEvent("load_cdn_pkg");
    co_return 0;
}

Task<int> DownloadPkgObj::LoadLocalPkg(std::string name) {
    const bool found = co_await Fetch(Fun::GetBuiltInAssetPath() + "/Pkg/" + name + ".data", 0);
    if (!found) co_return 0;
    co_return ProcessPKG(received, name) ? 1 : 0;
}

Task<bool> DownloadPkgObj::Fetch(std::string url, float timeout) {
    progress = 0;
    WebRequest request{.url = std::move(url), .timeout = timeout};
    request.progress = [job = weak_from_this()](float share) {
        if (const auto alive = job.lock()) alive->progress = share;
    };
    WebResponse response = co_await Web::Send(std::move(request));
    received = std::move(response.body);
    lastError = response.error;
    co_return response.Ok();
}

bool DownloadPkgObj::ProcessPKG(const std::string& bytes, const std::string& name) {
    try {
        const PkgInfo info = JsonPackage::GetJsonFromPkg(LZMA4::Decompress(bytes), name);
        if (name == "json")
            for (const std::string& entry : info.list)
                if (entry.find("json") != std::string::npos)
                    GlobalData::SetDictValue(entry, info.data.at(entry));
        return true;
    } catch (const std::exception& error) {
        lastError = error.what();
        Log::Error("package " + name + ": " + lastError);
        return false;
    }
}
