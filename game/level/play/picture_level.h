#pragma once
#include <string>
#include <vector>

#include "engine/core/task.h"
#include "game/core/seams/level_in_play.h"
#include "game/startup/packages/download_state.h"

class EnterLoadingPanel;
class Graphic;
class PageAround;
class PictureLevelUI;

// A jigsaw or a pair of pictures to compare: a level of its own list, or of a story's chapter. Here is how it
// comes and what its stars are worth; a mode brings the play.
class PictureLevel : public LevelInPlay {
public:
    int currentTemplateStarNum = 0;  // of this round, as the top bar shows them
    Ref<PictureLevelUI> ui;          // on the same node

    int CheckStars() override;  // the best so far

protected:
    void OnCreate() override;
    void OnDestroy() override;

    // ---- how it comes
    void ReportStart();
    void RequestLevel(const char* builtInLevel);
    virtual Task<bool> BuildLevel() = 0;  // false when its package has nothing to play with
    virtual void Open() = 0;
    Task<bool> LoadPicture(const std::string& file, Ref<Graphic> image);  // of the level's package
    void CommonTopBarInit();

    // ---- while it is played
    void RefreshTemplateStarNum();
    virtual int StarsNow() const = 0;  // for what is right so far

    std::string levelName;
    Ref<EnterLoadingPanel> enterLoadingPanel;
    Ref<PageAround> page;

    FIELDS(enterLoadingPanel, page)

private:
    Task<> GameInit(DownloadState state);
    Task<bool> TryToBuild();

    std::vector<std::string> pictures;  // they are large, and go with the level
};
