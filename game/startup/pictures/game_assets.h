#pragma once
#include <memory>
#include <string>

class Bundle;

// The bundles that are open, by name, so that nobody opens one twice.
namespace GameAssets {

std::shared_ptr<Bundle> getAsset(const std::string& name);  // none when it isn't open
void setAsset(const std::string& name, std::shared_ptr<Bundle> bundle);

}  // namespace GameAssets
