/*
 * Collects what screens need: pop-up motions, content with fallbacks, and reckoning with days. A
 * pop-up is shown by setting its start state and then animating to rest; hiding animates away from
 * rest and reports at the end. The day functions read their texts through DateIn, so a text that
 * can't be read counts as the device's present time.
 */
#include "game/core/tools/screen_tools.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"

namespace SAUtil {

// ---- pop-ups

void WindowMove(Ref<Node> moveAbleDialogue, float startYOffset, float moveTime) {
    // The start position must be set before the tween, which runs from there to y 0. This also
    // puts x at 0.
    moveAbleDialogue->SetLocalPosition({0, startYOffset});
    MoveLocalY(moveAbleDialogue, 0, moveTime).SetEase(Ease::OutBack);
}

void HideWindowMove(Ref<Node> moveAbleDialogue, float startYOffset, float moveTime, Done moveComplete) {
    // The sign is turned, so a window that came from y 800 leaves towards -800 when given the same
    // offset.
    MoveLocalY(moveAbleDialogue, -startYOffset, moveTime)
        .SetEase(Ease::InBack)
        .OnComplete(std::move(moveComplete));
}

void WindowScaleShow(Ref<Node> moveAbleDialogue, float scaleTimer) {
    // From scale 0 the tween has a way to go; a node already at 1 would show no growth.
    moveAbleDialogue->SetScale(0);
    ScaleTo(moveAbleDialogue, 1, scaleTimer).SetEase(Ease::OutBack);
}

void HideWindowScale(Ref<Node> moveAbleDialogue, float scaleTimer, Done scaleComplete) {
    ScaleTo(moveAbleDialogue, 0, scaleTimer).SetEase(Ease::InBack).OnComplete(std::move(scaleComplete));
}

void ColorFill(Ref<Graphic> transSprite, float scalTimer, Colour color) {
    ColourTo(transSprite, color, scalTimer);
}

// ---- the screen

bool isWidthSreen() { return Screen::IsWide(); }

// A height of 1280 pixels gives 0.5; from 2560 up it stays at 1.
float HeightScaleParam() { return std::clamp(Screen::Pixels().y / 2560, 0.f, 1.f); }

// ---- content

static std::string MadeFolder(const std::string& path) {
    // Callers get an empty path when the folder can't be made, and have to check for it before
    // adding a file name.
    if (Files::MakeFolder(path)) return path;
    Log::Error("can't make the folder " + path);
    return "";
}

std::string GetFolderInPersist(const std::string& folderName) {
    return MadeFolder(Files::Persistent() + "/" + folderName);
}
std::string GetFolderInTemp(const std::string& folderName) {
    return MadeFolder(Files::Temporary() + "/" + folderName);
}

std::string getJsonContent(const std::string& filePath, const std::string& localFilePath) {
    // The file at filePath wins whenever it can be read. The built-in one is tried only after
    // that, and only if a path for it was given; if both fail, the text is empty.
    if (const auto own = Files::Read(filePath)) return *own;
    return localFilePath.empty() ? "" : BuiltIn::Read(localFilePath).value_or("");
}

Ref<Node> LoadPrefabs(const std::string& name, Ref<Node> parent) {
    const Ref<Node> panel = Template(name).Make(parent);
    // Make may yield nothing; the empty reference is then passed on, so callers have to check it.
    if (panel) panel->SetScale(1);
    return panel;
}

// ---- days

static DateTime DateIn(const std::string& text) {
    DateTime date = Clock::Now();
    // The result can be ignored, because a failed Parse leaves `date` at the present time.
    Dates::Parse(text, date);
    return date;
}

int DaysToTargetDate(const std::string& targetDate) {
    // Counts calendar days from the target to today, whatever the hour: yesterday gives 1,
    // tomorrow -1.
    return static_cast<int>(Dates::Days(Clock::Now()) - Dates::Days(DateIn(targetDate)));
}

float DaysToTargetDateWithFloat(const std::string& targetDate) {
    return static_cast<float>(DaysToTargetDate(targetDate));
}

bool DaysToFirstLoginDate(const std::string& targetDate) {
    const DateTime first = DateIn(Preferences::GetString(PrefsKey::LTV0_Time)), target = DateIn(targetDate);
    Log::Error("=========注册时间===" + Dates::ToText(first) + "====配置时间====" + Dates::ToText(target));
    // True when the first login was at or after the target, time of day included.
    return first >= target;
}

std::string AddDays(float days, const std::string& from) {
    // Days may be fractions: 0.5 adds 43200 seconds. Rounding to whole seconds absorbs the small
    // error of a float such as 0.1.
    return Dates::ToText(Dates::AddSeconds(DateIn(from), std::llround(days * 86400.0)));
}

std::string FormatTime(float totalSeconds) {
    // The fraction is dropped, so 3725.9 shows as "01:02:05". Hours go on past 24.
    const int seconds = static_cast<int>(totalSeconds);
    return Format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

int getRewardId(const std::string& name) {
    static const std::map<std::string, int> ids{
        {"coin", 1},      {"magnifier", 2},  {"scan", 3},        {"coupon", 7},
        {"potato", 1001}, {"coffee", 1002},  {"chicken", 1003},  {"cheese", 1004},
        {"yogurt", 1005}, {"octopus", 1006}, {"icecream", 1007}, {"cake", 1008},
        {"east", 2001},   {"south", 2002},   {"west", 2003},     {"north", 2004},
    };
    const auto found = ids.find(name);
    // 0 stands for an unknown name, so no entry may use it as its id.
    return found == ids.end() ? 0 : found->second;
}

}  // namespace SAUtil
