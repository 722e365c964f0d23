#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "game/startup/config/config_json.h"

class Bundle;
class UserData;

// Brings up the game's way to the resource server: first its configuration, then the packages that it names.
class MainRoot : public Component {
public:
    static inline Ref<MainRoot> inst;

    std::shared_ptr<ConfigJson> config;  // in force; none until one was read
    int mem = 0;                         // the device's memory in megabytes
    std::string googleId;

    bool MemLite() const { return mem <= 1024; }
    void GetGoogleId(std::string id);
    // Notes the store and the app's version in a device's record; the game itself keeps none.
    static void initPlayerData(UserData& device);

    // From the server, else what it last told us; 1 when there is a configuration to go by.
    Task<int> LoadCdnConfig();
    // None when the text is no configuration; only the server's (`isLocal` 1) is complained about.
    static std::shared_ptr<ConfigJson> initCdnConfig(const std::string& result, int isLocal);

    // The version the server has of a package: -1 when it has none, 1 when nobody knows.
    Task<int> pkgVersion(std::string fileName);
    Task<bool> needUpdate(std::string fileName);
    void setLocalPkg(const std::string& fileName, int version);

    // ---- plain loaders, for tools; the game's own packages come through DataDownLoader
    struct Resource {
        std::string text;  // of an XML or JSON file
        std::shared_ptr<Bundle> bundle;
    };
    std::map<std::string, Resource> dictResWWW;
    const Resource& GetDictRes(const std::string& name) const { return dictResWWW.at(name); }
    static Task<std::optional<Resource>> LocalLoader(std::string path);  // of what came with the app
    Task<int> LoadPkg(std::string filename);                             // 1 when it was had and accepted
    virtual Task<int> LoadBaseRes() { co_return 1; }
    virtual void doWww() {}

    CALLS(GetGoogleId)

protected:
    void OnCreate() override;
    void OnStart() override { Start(); }

    virtual Task<> Start();
    virtual Task<> StartNet();
    virtual Task<bool> ProcessPKG(std::string /*bytes*/, std::string /*filename*/) { co_return true; }

private:
    Task<bool> Fetch();
    void SetGameClock(const std::string& url, const std::string& date);
    bool UseKeptCopy();
    void ApplyConfig();
    void ApplyChannel();

    std::map<std::string, int> localPKG;  // versions of packages that were unpacked
    bool loaderror = false;               // the last fetch failed: the next package asks again
};
