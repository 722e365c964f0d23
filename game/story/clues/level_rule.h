#pragma once
#include <optional>
#include <string>
#include <vector>

enum class LevelType { Find_Fly, Find_NoFly };         // with slots that finds fly into, or without
enum class LevelProgressType { UiBar, Txt };           // a bar, or a number between two texts
enum class LevelTitpType { Titp_All, Titp_Progress };  // the hint is a picture, or a list of clues

// One clue of the list.
struct LevelProgressTitp {
    int titpId = 0;
    std::string titpDes;
};

// A clue level's configuration: its task, when it is done, and what stands around the picture.
struct LevelRule {
    std::string levelTitle2;  // the task
    LevelType successType = LevelType::Find_Fly;
    int findNum = 0;  // finds that finish it

    float backgroundWidth = 0, backgroundHeigth = 0;
    float scaleInit = 0;         // 0: the picture's width fills the screen
    bool isCloseHander = false;  // it neither pans nor zooms

    bool isProgressBar = false;
    LevelProgressType levelProgressType = LevelProgressType::UiBar;
    float initValue = 0;
    std::string leftDes, rightDes;

    LevelTitpType levelTitpType = LevelTitpType::Titp_All;
    std::string titp_all_pictureName;
    std::vector<LevelProgressTitp> levelProgressTitps;

    // ---- part of the format, but nothing depends on them
    std::string levelName, levelTitle, titp_all_desTxt, complete_desTxt, complete_pictureName;
    int levelTime = 0;
    float completeValue = 0, verOffset = 0;
    bool isOkWindow = false, isOpenReduceTime = true;

    static std::optional<LevelRule> Parse(
        const std::string& text);  // none when no level could be played by it
};

// Where a layer of the picture belongs.
struct ImgInfo {
    std::string name;
    float x = 0, y = 0, width = 0, height = 0;
};

// For those who make levels from a painter's file of layers.
namespace LevelLoader {
std::vector<ImgInfo> AnalysisConfig(const std::string& json);  // the last layer first
}
