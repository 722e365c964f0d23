/*
 * Gets the configuration game.json from the resource server, falls back on the copy kept from an
 * earlier run, and answers which packages are out of date. StartNet waits for LoadCdnConfig and
 * then lets the splash load packages, whether or not there is a configuration. Package questions
 * go through pkgVersion, which repeats the loading first if loaderror is set. The versions on the
 * device live in localPKG, which is read in OnCreate and written back by setLocalPkg.
 */
#include "game/startup/main_root.h"

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/web/web.h"
#include "game/core/dates.h"
#include "game/core/game_clock.h"
#include "game/core/global_data.h"
#include "game/core/localize.h"
#include "game/core/phone.h"
#include "game/core/player_saving.h"
#include "game/core/save_record.h"
#include "game/platform/c_analytics.h"
#include "game/startup/splash_controller.h"

namespace {

constexpr float kTimeout = 10;
constexpr int kShortestSaveTime = 10;

// A quick look for the quoted word anywhere in the text, done before the costlier parsing.
bool LooksValid(const std::string& text) { return text.find("\"suc\"") != std::string::npos; }

}  // namespace

void MainRoot::OnCreate() {
    inst = this;
    node->SurviveScenes();
    localPKG = PlayerSaving::getDictionary<int>("localPKG", {});
}

void MainRoot::OnStart() {
    Log::Write("<color=#6780AB>GameMain 游戏开始加载!</color>");
    GPLocalizeMgr::InitMultilanguage();
    StartNet();
}

Task<> MainRoot::StartNet() {
    const bool configured = co_await LoadCdnConfig();
    (configured ? CAnalytics::AppStartEvent : CAnalytics::AppLoadErrEvent)("load_game_json");
    SplashController::Instance->LoadPkg();
    CAnalytics::AppStartEvent("load_cdn_pkg");

    Log::Write("<color=#6780AB>GameMain 初始化完毕!</color>");
}

// ---- the configuration file
Task<int> MainRoot::LoadCdnConfig() {
    const bool hasServer = !GlobalData::resHost().empty();
    bool fetched = false;
    if (hasServer) fetched = co_await Fetch();
    // The kept copy is tried after a failed fetch and also when there is no server. If it serves,
    // the result is 1, yet loaderror may still be set, so the next package question tries the
    // server again.
    if (!fetched && !UseKeptCopy()) {
        if (!hasServer) co_return 0;  // all that the game needs has come with it
        Log::Error("Http获取远程参数请求失败2");
        loaderror = true;

        co_return 0;
    }

    ApplyConfig();
    co_return 1;
}

Task<bool> MainRoot::Fetch() {
    const std::string url = GlobalData::resUrl() + "/game.json";
    Log::Write("LoadCdnConfig====" + url);
    loaderror = false;
    const WebResponse reply = co_await Web::Get(url, kTimeout);
    if (!reply.Ok()) {
        Log::Error("Http获取远程参数返回失败了" + reply.error);
        loaderror = true;
        co_return false;
    }
    const auto date = reply.headers.find("date");
    // Done before the body is checked, so even a reply with a useless body sets the clock.
    SetGameClock(url, date == reply.headers.end() ? "" : date->second);
    if (!LooksValid(reply.body)) {
        Log::Error("Http获取远程参数请求失败");
        loaderror = true;
        co_return false;
    }
    const auto received = ConfigJson::Parse(reply.body);
    if (!received) {
        Log::Error("CdnConfig error: no JSON object");
        co_return false;
    }
    // Replaced only after parsing succeeded, so a broken reply leaves the configuration in force
    // untouched.
    config = received;
    if (config->state == "suc") tbl_db::save(config->ToString(), ConfigJson::lan_sys);
    co_return true;
}

// The game clock follows the server, unless that is one of the ports where developers test.
void MainRoot::SetGameClock(const std::string& url, const std::string& date) {
    DateTime time = Clock::Now();
    // For an address with :999 the date is not even parsed, and the time taken from Clock::Now
    // stands.
    if (url.find(":999") == std::string::npos && Dates::Parse(date, time))
        Log::Write("serverTime:" + Dates::ToText(time) + "?t=" + date);
    Fun::SetServerTime(time);
}

// What the server said on an earlier day. A configuration that is already in force is newer than that.
bool MainRoot::UseKeptCopy() {
    if (!config) {
        const std::string text = tbl_db::read(ConfigJson::lan_sys);
        if (LooksValid(text)) config = ConfigJson::Parse(text);
    }
    // The lowest allowed version applies to a configuration in force as well as to one just read
    // from storage.
    return config && config->ver >= GlobalData::allowMinVerGameJson;
}

void MainRoot::ApplyConfig() {
    // A shorter time is ignored and the present interval stays: 9 changes nothing, 10 is taken.
    if (config->saveTime >= kShortestSaveTime) ConfigJson::gAutoSaveTime = config->saveTime;
    if (config->apk_channel.empty()) return;
    const std::string channel = CommonUtils::GetChannelName();

    // Written only while empty, so the first login time survives later starts.
    if (Preferences::GetString("CN_LoginTime").empty()) {
        Preferences::SetString("CN_LoginTime", Dates::ToText(Fun::Now()));
        Preferences::Save();
    }
    Log::Write("channel:==" + channel);
    config->ChooseChannel(channel);
}

// ---- packages
Task<int> MainRoot::pkgVersion(std::string fileName) {
    // Asks the server again after a failure, so the answer can take as long as a whole fetch.
    if (loaderror) co_await LoadCdnConfig();
    if (!config || !config->pkg) co_return 1;
    const auto found = config->pkg->find(fileName);
    co_return found == config->pkg->end() ? -1 : found->second;
}

Task<bool> MainRoot::needUpdate(std::string fileName) {
    const int version = co_await pkgVersion(fileName);
    if (version == -1) {
        Log::Error("沒有這個文件：" + fileName);
        co_return false;
    }
    const auto known = localPKG.find(fileName);
    // A package never recorded here needs the update, and so does version 3 when the server has 4;
    // equal versions do not.
    co_return known == localPKG.end() || known->second < version;
}

void MainRoot::setLocalPkg(const std::string& fileName, int version) {
    // Call it once the package is in place, since needUpdate trusts this number from then on.
    localPKG[fileName] = version;
    PlayerSaving::setDictionary("localPKG", localPKG);
    Preferences::Save();
}
