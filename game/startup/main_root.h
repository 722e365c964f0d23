#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "game/startup/config_json.h"

// Brings up the game's way to the resource server: first its configuration, then the packages that it names.
class MainRoot : public Component {
public:
    static inline Ref<MainRoot> inst;

    std::shared_ptr<ConfigJson> config;  // in force; none until one was read

    // The version the server has of a package: -1 when it has none, 1 when nobody knows.
    Task<int> pkgVersion(std::string fileName);
    Task<bool> needUpdate(std::string fileName);
    void setLocalPkg(const std::string& fileName, int version);

    // From the server, else what it last told us; 1 when there is a configuration to go by.
    Task<int> LoadCdnConfig();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Task<> StartNet();
    Task<bool> Fetch();
    void SetGameClock(const std::string& url, const std::string& date);
    bool UseKeptCopy();
    void ApplyConfig();

    std::map<std::string, int> localPKG;  // versions of packages that were unpacked
    bool loaderror = false;               // the last fetch failed: the next package asks again
};
