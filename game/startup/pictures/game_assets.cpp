#include "game/startup/pictures/game_assets.h"

#include <unordered_map>

#include "engine/web/bundle.h"

namespace {

std::unordered_map<std::string, std::shared_ptr<Bundle>>& Assets() {
    static auto& assets = *new std::unordered_map<std::string, std::shared_ptr<Bundle>>;
    return assets;
}

}  // namespace

std::shared_ptr<Bundle> GameAssets::getAsset(const std::string& name) {
    const auto found = Assets().find(name);
    // Whoever was done with a bundle has released it; then it must be opened again.
    return found != Assets().end() && !found->second->Names().empty() ? found->second : nullptr;
}

void GameAssets::setAsset(const std::string& name, std::shared_ptr<Bundle> bundle) {
    Assets()[name] = std::move(bundle);
}
