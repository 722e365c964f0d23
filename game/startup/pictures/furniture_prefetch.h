#pragma once
#include <deque>
#include <string>

#include "engine/scene/component.h"

// Fetches the rooms' pictures ahead of time, one after the other, so that the home screen finds them.
class SpriteAltasMgr : public Component {
public:
    static inline Ref<SpriteAltasMgr> instance;

    std::deque<std::string> decorateDownLoadList;  // "room|piece", filled by the furniture table
    void BeginLoadDecorateImage();
    static std::string PictureUrl(const std::string& room, const std::string& picture);

private:
    void OnCreate() override;
    void Loaded(bool ok);

    int wrongTime = 0;  // failures of the first one in a row
    bool isLoading = false;
};
