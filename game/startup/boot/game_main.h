#pragma once
#include <map>
#include <string>

#include "game/startup/packages/main_root.h"

// The boot object of this game, as the first scene holds it.
class GameMain : public MainRoot {
public:
    std::map<std::string, std::string> soundsPerfabDict;  // sound files by short name

    void doWww() override;  // takes the sounds out of the bundle "soundcomm"
    void dictSoundInit(const Resource& sounds);

private:
    Task<> Start() override;
    Task<> StartNet() override;
    Task<bool> ProcessPKG(std::string bytes, std::string filename) override;
};
