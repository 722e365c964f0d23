/*
 * Gets the configuration that names the version of each package, and answers questions about those
 * versions. On start LoadCdnConfig asks the server through Fetch, falls back on the copy saved
 * earlier, and applies what it got; only then does the splash screen load its packages. `config`
 * is the state that the rest reads, and `loaderror` remembers a failed fetch so that pkgVersion
 * can ask again. Fetch also sets the game clock from the server's reply.
 */
#include "game/startup/packages/main_root.h"

#include <unistd.h>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/web/web.h"
#include "game/core/phone/phone.h"
#include "game/core/saves/player_saving.h"
#include "game/core/saves/save_record.h"
#include "game/core/spare/former_records.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/global_data.h"
#include "game/platform/reports/start_stages.h"
#include "game/startup/boot/splash_controller.h"

namespace {

constexpr float kTimeout = 10;
constexpr int kShortestSaveTime = 10;
constexpr const char* kNoUpdates = "这里要处理下升级包,目前没有";  // the app doesn't update itself

// A cheap test before parsing: a page that arrives with a good status but isn't the configuration
// is turned away.
bool LooksValid(const std::string& text) { return text.find("\"suc\"") != std::string::npos; }

}  // namespace

void MainRoot::OnCreate() {
    inst = this;
    node->SurviveScenes();
    // The product is formed in 64 bits and then shifted to megabytes: 524288 pages of 4096 bytes
    // give 2048.
    mem = static_cast<int>(int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE) >> 20);
    Log::Write(Format("graphicsMemorySize:{} systemMemorySize:{}", mem, mem));  // on a phone they are one
    localPKG = PlayerSaving::getDictionary<int>("localPKG", {});
}

Task<> MainRoot::Start() {
    GPLocalizeMgr::InitMultilanguage();
    CAnalytics::InitAnalytic();
    Log::Write("<color=#5f769e>关闭Splash场景 --- 结束</color>");
    co_await StartNet();
}

// The game goes on with or without a configuration: all that it needs has come with it.
Task<> MainRoot::StartNet() {
    // Must end before the packages are loaded, as their versions come from the configuration. The
    // result isn't looked at.
    co_await LoadCdnConfig();
    SplashController::Instance->LoadPkg();
    CAnalytics::AppStartEvent("load_cdn_pkg");
    Log::Write("<color=#5f769e>加载PKG --- 结束</color>");
    CAnalytics::SendUserDay();
}

void MainRoot::GetGoogleId(std::string id) {
    googleId = std::move(id);
    Log::Write("AccountId:...");  // who the player is stays out of the log
}

void MainRoot::initPlayerData(UserData& device) {
    const std::string channel = CommonUtils::GetChannelName();
    if (channel.empty())
        Log::Write("=================渠道为空================");
    else if (device.channel != channel)
        device.channel = channel;

    // Clearing the flag makes a device count as new once. Its release number is compared on later
    // calls, when the flag is 0.
    if (device.isInit != 0) {
        device.isInit = 0;
        CAnalytics::WriteNewUser();
    } else if (const int release = CommonUtils::GetVerCode(); device.now_release_no != release) {
        device.now_release_no = release;
        CAnalytics::WriteSingleAttrib("now_release_no", std::to_string(release));
    }
}

// ---- the configuration file
Task<int> MainRoot::LoadCdnConfig() {
    const bool hasServer = !GlobalData::resHost().empty();
    bool fetched = false;
    if (hasServer) fetched = co_await Fetch();
    if (!fetched && !UseKeptCopy()) {
        if (hasServer) Log::Error("Http获取远程参数请求失败2");
        // Without a server there is nobody to ask again, so the flag stays down and pkgVersion
        // answers at once.
        loaderror = hasServer;
        CAnalytics::AppLoadErrEvent("load_game_json");
        co_return 0;
    }
    CAnalytics::AppStartEvent("load_game_json");
    ApplyConfig();
    co_return 1;
}

std::shared_ptr<ConfigJson> MainRoot::initCdnConfig(const std::string& result, int isLocal) {
    auto parsed = ConfigJson::Parse(result);
    if (!parsed && isLocal == 1) Log::Error("CdnConfig error: no JSON object");
    return parsed;
}

Task<bool> MainRoot::Fetch() {
    const std::string url = GlobalData::resUrl() + "/game.json";
    Log::Write("LoadCdnConfig====" + url);
    // Lowered before the request goes out, so that a package asking for its version meanwhile
    // doesn't start a second fetch.
    loaderror = false;
    const WebResponse reply = co_await Web::Get(url, kTimeout);
    if (!reply.Ok()) {
        Log::Error("Http获取远程参数返回失败了" + reply.error);
        loaderror = true;
        co_return false;
    }
    const auto date = reply.headers.find("date");
    // The clock is set from any good reply, before its body is examined.
    SetGameClock(url, date == reply.headers.end() ? "" : date->second);
    if (!LooksValid(reply.body)) {
        Log::Error("Http获取远程参数请求失败");
        loaderror = true;
        co_return false;
    }
    const auto received = initCdnConfig(reply.body, 1);
    if (!received) co_return false;
    // Replaced only after the new text was parsed; until then the former configuration stays in
    // force. The copy for later starts is saved only if the state says "suc".
    config = received;
    if (config->state == "suc") tbl_db::save(config->ToString(), ConfigJson::lan_sys);
    co_return true;
}

// The game clock follows the server, unless that is one of the ports where developers test.
void MainRoot::SetGameClock(const std::string& url, const std::string& date) {
    DateTime time = Clock::Now();
    // A port such as 9991 contains ":999" and leaves the game on the device's time, as does a date
    // that can't be parsed.
    const bool isServers = url.find(":999") == std::string::npos && Dates::Parse(date, time);
    if (isServers) Log::Write("serverTime:" + Dates::ToText(time) + "?t=" + date);
    FunManager::SetServerTime(isServers ? FunManager::ServerTime : FunManager::DeviceTime, time);
}

// What the server said on an earlier day. A configuration that is already in force is newer than that.
bool MainRoot::UseKeptCopy() {
    if (!config) {
        const std::string text = tbl_db::read(ConfigJson::lan_sys);
        if (LooksValid(text)) config = initCdnConfig(text, 0);
    }
    // The lowest allowed version applies to a saved copy and to the configuration in force alike.
    return config && config->ver >= GlobalData::allowMinVerGameJson;
}

// Needs a configuration; LoadCdnConfig calls it only after a fetch or UseKeptCopy has provided
// one.
void MainRoot::ApplyConfig() {
    // A save interval of 5 is ignored and the former one stays; 10 and more are taken.
    if (config->saveTime >= kShortestSaveTime) ConfigJson::gAutoSaveTime = config->saveTime;
    if (!config->apk_channel.empty()) ApplyChannel();
    Log::Write("这里要处理下ECMP_KEY,还没处理");
    Log::Write(kNoUpdates);
    if (config->apkautoupdate == 1) Log::Write(kNoUpdates);
}

void MainRoot::ApplyChannel() {
    const std::string channel = CommonUtils::GetChannelName();
    CAnalytics::WriteSingleAttrib("channel2", channel);
    // Written once, so it keeps the time of the first start that got this far.
    if (Preferences::GetString("CN_LoginTime").empty()) {
        Preferences::SetString("CN_LoginTime", Dates::ToText(Fun::Now()));
        Preferences::Save();
    }
    Log::Write("channel:==" + channel);
    config->ChooseChannel(channel);
}

// ---- packages
Task<int> MainRoot::pkgVersion(std::string fileName) {
    if (loaderror) {
        const Task<int> asked = LoadCdnConfig();
        // Waits only when there is nothing to go by, so a package isn't held up while an older
        // configuration can answer.
        if (!config) co_await asked;  // else the one in force will do until a newer one is here
    }
    if (!config || !config->pkg) co_return 1;
    const auto found = config->pkg->find(fileName);
    // A package missing from the list gets -1, which sends DownloadPkgObj straight to the copy in
    // the app.
    co_return found == config->pkg->end() ? -1 : found->second;
}

Task<bool> MainRoot::needUpdate(std::string fileName) {
    const int version = co_await pkgVersion(fileName);
    if (version == -1) {
        Log::Error("沒有這個文件：" + fileName);
        co_return false;
    }
    const auto known = localPKG.find(fileName);
    // True when no version was recorded or an older one: 2 on record against 3 needs an update, 3
    // against 3 doesn't.
    co_return known == localPKG.end() || known->second < version;
}

void MainRoot::setLocalPkg(const std::string& fileName, int version) {
    // The map in memory and the stored one change together, so needUpdate gives the same answer
    // after a restart.
    localPKG[fileName] = version;
    PlayerSaving::setDictionary("localPKG", localPKG);
    Preferences::Save();
}
