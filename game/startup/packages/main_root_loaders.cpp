// The boot object's plain loaders.
#include <algorithm>
#include <cctype>

#include "engine/core/format.h"
#include "engine/files/files.h"
#include "engine/web/bundle.h"
#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/loader_tools.h"
#include "game/platform/reports/start_stages.h"
#include "game/startup/packages/main_root.h"

// "json" of "tables/a.JSON?v=2"
static std::string ExtensionOf(const std::string& path) {
    // Step by step: "a.JSON?v=2", "JSON?v=2", "JSON", "json". Without a dot, find gives npos, and
    // npos + 1 is 0, so the whole name is returned and LocalLoader treats the file as a bundle.
    std::string name = path.substr(path.rfind('/') + 1);
    name = name.substr(name.find('.') + 1);
    name = name.substr(0, name.find_first_of(".?"));
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
    return name;
}

// Fills either the text or the bundle, depending on the extension; the result is empty when the
// file can't be read or the bundle can't be loaded.
Task<std::optional<MainRoot::Resource>> MainRoot::LocalLoader(std::string path) {
    // Such a path is only reported; loading goes on.
    if (path.find("/0.") != path.npos || path.find("/.") != path.npos)
        Log::Error("请不要加载名字是0或者空字符的资源," + path);
    const std::string url = Fun::GetBuiltInAssetPath() + "/" + path, extension = ExtensionOf(path);
    Resource resource;
    if (extension == "xml" || extension == "json") {
        const WebResponse file = co_await Web::Get(url);
        if (!file.Ok()) co_return std::nullopt;
        resource.text = file.body;
    } else {
        resource.bundle = co_await Bundle::Load(url, 0);
        if (!resource.bundle) co_return std::nullopt;
    }
    co_return resource;
}

// Unlike pkgVersion, this doesn't ask for a configuration: without one, or for a package it
// doesn't list, the answer is 0.
Task<int> MainRoot::LoadPkg(std::string filename) {
    if (!Files::IsPlainName(filename) || !config || !config->pkg || !config->pkg->contains(filename))
        co_return 0;
    const std::string path = Format("res/data/{}/{}.data", config->pkg->at(filename), filename);
    const std::string kept = CFunc::GetLocalPath() + "/" + path, url = GlobalData::resUrl() + "/" + path;
    // The marker means the package is already unpacked. "json" is passed on to ProcessPKG each
    // time.
    if (filename != "json" && CFunc::FileExists(kept + "ok")) co_return 1;

    const WebResponse file = co_await Web::Get(kept);
    // Once the kept file could be read, the verdict of ProcessPKG is the answer; the server is
    // asked only when reading failed.
    if (file.Ok()) co_return co_await ProcessPKG(file.body, filename);
    const WebResponse reply = co_await Web::Send({.url = url, .mostBytes = WebRequest::mostBytesOfPackage});
    if (!reply.Ok()) {
        Log::Error(reply.error + ",json pkg local not found,URL下载失败了" + url);
        CAnalytics::AppLoadErrEvent("load_cdn_pkg");
        co_return 0;
    }
    // ProcessPKG is virtual and accepts everything here; a derived class decides what acceptance
    // means.
    const bool accepted = co_await ProcessPKG(reply.body, filename);
    co_await KeepDownload(kept, reply.body);
    co_return accepted;
}
