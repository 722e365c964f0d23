#pragma once
#include "engine/scene/component.h"

// The place of the game's first downloader, beside the login. It fetches nothing: AsyncTaskLoader does.
class WWWRoot : public Component {
public:
    static inline Ref<WWWRoot> inst;
    void InitWWWRoot() { inst = this; }

private:
    void OnStart() override { InitWWWRoot(); }
};
