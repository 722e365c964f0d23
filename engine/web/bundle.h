#pragma once
#include <functional>
#include <limits>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/task.h"
#include "engine/draw/sprite.h"

// A zip file of pictures and texts. Names ignore case and match by full path or by bare file name.
class Bundle {
public:
    // From the cache when this address and version were fetched before; file:// addresses are never cached.
    // None, with a log line, when it can't be had or is damaged. `timeout` in seconds, 0: none.
    static Task<std::shared_ptr<Bundle>> Load(std::string url, int version, float timeout = 0,
                                              std::function<void(float)> progress = {});
    static bool IsCached(const std::string& url, int version);
    static void ForgetAll(const std::string& name);  // all versions of a bundle of that file name
    static std::string LowerCase(std::string text);  // as names are compared

    std::string Text(const std::string& name) const;  // empty when there is none
    bool Has(const std::string& name) const;
    Task<Sprite> LoadSprite(std::string name) const;  // empty when there is none
    // Side by side, in the order of their names. One that is damaged is empty, and so are all from the one on
    // with which they would have more than `mostPixels`.
    Task<std::vector<Sprite>> LoadSprites(std::vector<std::string> names,
                                          float mostPixels = std::numeric_limits<float>::max()) const;
    std::vector<std::string> Names() const;
    void Release();  // twice is harmless; what is on screen stays

private:
    struct Content;
    std::shared_ptr<const Content> content;
};
