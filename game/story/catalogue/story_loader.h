#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/task.h"
#include "engine/scene/routine.h"
#include "game/core/tools/screen_singleton.h"
#include "game/story/catalogue/chapter_item_data.h"

class Bundle;

// Brings in the chapters at the start of the app, with their colours and the covers that a server may add.
class StoryLoader : public ScreenSingleton<StoryLoader> {
public:
    enum ColourOf { background, title };

    std::shared_ptr<Bundle> chapterAnimBundle;  // none without a server

    void Init();  // the tables have arrived
    void ReadAssets(const std::string& colorContent);
    // "#RRGGBB"; empty when the chapter has no colours.
    std::string GetTagertColor(contentType kind, int stageIndex, int getType) const;

private:
    struct ColorData {
        std::string name, bgColor, titleColor;
    };

    void OnCreate() override;
    void OnStart() override;
    Routine LoadCoversWhenConfigured();
    Task<> LoadCovers();
    Task<> LoadColours();
    void OnKey(const std::string& key);

    std::string colorAssets;  // the path of the app's own colours file
    std::vector<ColorData> chapterColorList;
    LevelList testList;  // for a developer's debugger
    FIELDS(colorAssets)
    CALLS(Init)
};
