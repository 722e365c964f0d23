/*
 * Fills one list of chapter colours from a file within the app and, when a resource host is set,
 * from a text on the server, and fetches a bundle of covers from there too. Lookups take the first
 * row whose name matches, so the order of the list decides which source wins. The covers wait
 * until the board's configuration has been read, because their version number comes from it, while
 * the colours are asked for at once.
 */
#include "game/story/catalogue/story_loader.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/built_in.h"
#include "engine/input/input.h"
#include "engine/scene/node.h"
#include "engine/web/bundle.h"
#include "engine/web/web.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/picture_cache.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"
#include "game/story/catalogue/game4_story.h"

static constexpr float patience = 10;  // seconds for the colours

void StoryLoader::OnCreate() {
    ScreenSingleton::OnCreate();
    node->SurviveScenes();
    Input::onKey.Add(this, &StoryLoader::OnKey);
}

// The app's own colours serve until the server's are here.
void StoryLoader::OnStart() {
    ReadAssets(BuiltIn::Read(colorAssets).value_or(""));
    if (GlobalData::resHost().empty()) return;
    StartRoutine(LoadCoversWhenConfigured());
    LoadColours();
}

void StoryLoader::Init() { Game4Story::LoadJson(); }

Routine StoryLoader::LoadCoversWhenConfigured() {
    co_await Until([] { return Board().loadConfigFinished; });
    LoadCovers();
}

Task<> StoryLoader::LoadCovers() {
    Log::Write(Format("chapteranim_version:  {}", Board().chapteranim_version));
    const std::string name = "chapteranim";
    chapterAnimBundle = co_await Bundle::Load(PictureCache::ServedUrl("test_level/Android/" + name),
                                              Board().chapteranim_version);
    if (chapterAnimBundle) Log::Write(name);
}

Task<> StoryLoader::LoadColours() {
    const WebResponse reply =
        co_await Web::Get(PictureCache::ServedUrl("test/Android/bgColor.txt"), patience);
    if (!reply.Ok()) co_return Log::Write(reply.error);
    Log::Write("load bgcolor text assets:  " + reply.body);
    // The app's rows are set aside only now, so lookups still find them during the wait and after
    // a failed reply. They go back behind the server's rows, as a fallback for chapters that the
    // server doesn't name.
    const std::vector<ColorData> own = std::exchange(chapterColorList, {});
    ReadAssets(reply.body);
    chapterColorList.insert(chapterColorList.end(), own.begin(), own.end());
}

// Appends and never clears. A line needs a name, a background and a title colour, in this order; a
// shorter one, such as an empty last line, is skipped.
void StoryLoader::ReadAssets(const std::string& colorContent) {
    for (const std::string& line : Joined::Split(colorContent, '\n'))
        if (const auto fields = Joined::Split(line, ','); fields.size() >= 3)
            chapterColorList.push_back({fields[0], fields[1], fields[2]});
}

std::string StoryLoader::GetTagertColor(contentType kind, int stageIndex, int getType) const {
    if (getType != background && getType != title) return {};
    const std::string name = Format("{}_{}", NameOf(kind), stageIndex);
    // Seven characters are the # and six digits, so "#A1B2C3FF" gives "#A1B2C3".
    for (const ColorData& colours : chapterColorList)
        if (colours.name == name)
            return (getType == title ? colours.titleColor : colours.bgColor).substr(0, 7);
    return {};
}

void StoryLoader::OnKey(const std::string& key) {
    if (key != "b") return;
    testList = Game4Story::GetTagetModelFinishList(contentType::all);
    Log::Write("完成的关卡list===>   ");
}
