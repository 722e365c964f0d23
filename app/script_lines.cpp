/*
 * Supplies the commands that a script may use beyond those of the engine, each as a function that
 * gets the words after its name. Some prepare or open a part of the game right here; the rest pass
 * on to the random player, the steered player, the preference watch and the template log. A
 * command that can't be carried out throws, mostly with a line that tells how it is written.
 */
#include "app/script_lines.h"

#include <cstdio>
#include <map>
#include <stdexcept>

#include "app/preference_watch.h"
#include "app/random_player.h"
#include "app/shown_templates.h"
#include "app/steered_player.h"
#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "engine/scene/stage.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/count_keys.h"
#include "game/core/saves/save_store.h"
#include "game/home/lists/level_start.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/my_data_source_mgr.h"

namespace {

using Words = std::vector<std::string>;

void Raise(const std::string& key, int by) { Preferences::SetInt(key, Preferences::GetInt(key) + by); }

// "g1-00-009", 2 gives "g1-00-011".
std::string NameAfter(const std::string& name, int steps) {
    // The place where the closing digits begin; 0 if the name is nothing but digits.
    const size_t digits = name.find_last_not_of("0123456789") + 1;
    // Comes before the check below, so a name without a number still works for a single level.
    if (steps == 0) return name;
    if (digits == name.size()) throw std::runtime_error("levels can't be counted on from this name");
    // The number is padded to its old width, so 009 becomes 011 and not 11.
    return Format("{}{:0{}}", name.substr(0, digits), std::stoi(name.substr(digits)) + steps,
                  name.size() - digits);
}

// won FIRST [COUNT [STARS]]: the device as earlier days of play would have left it.
void Won(const Words& words) {
    if (words.empty() || words.size() > 3) throw std::runtime_error("it is: won FIRST [COUNT [STARS]]");
    // A filled list shows that the home screen has already read the catalogue.
    if (!LevelLists::game1FreeList.empty())
        throw std::runtime_error("it belongs before the home screen opens");
    const int count = words.size() > 1 ? std::stoi(words[1]) : 1;
    const int stars = words.size() > 2 ? std::stoi(words[2]) : 3;
    for (int i = 0; i < count; i++) DB::UpdateStarStateByName(NameAfter(words[0], i), stars);
    // The second letter of the name is the number of the game: g1-00-009 raises game1PlayedLevel.
    Raise(Format("game{}PlayedLevel", words[0].at(1)), count);
    // The total has to grow along with the single levels, since CountHoldings compares the two:
    // three levels with 2 stars add 6.
    Raise(CountKey::stars, count * stars);
    Preferences::Save();
}

// level NAME: as a tap on its card would, whether it is open or not.
void OpenLevel(const Words& words) {
    using namespace MyDataSourceMgr;
    if (words.size() != 1) throw std::runtime_error("it is: level NAME");
    // The number is the mode that StartGame is given for a level of that list. The first list with
    // the name wins, and chapter levels are searched only after all of these. A list missing here
    // can't be reached by the command.
    const std::pair<int, const LevelList*> lists[] = {
        {1, &LevelLists::game1FreeList},
        {1, &LevelLists::game1CurrentRewardList},
        {1, game1UpdateList.get()},
        {2, &LevelLists::game2FreeList},
        {3, &LevelLists::game3FreeList},
        {4, &LevelLists::game4FreeList},
        {6, &game6FreeList},
        {8, &gameNewYearFreeList},
        {9, &LevelLists::game9List},
    };
    for (const auto& [mode, levels] : lists)
        for (const LevelPtr& level : *levels)
            if (level->name == words[0]) return LevelStart::StartGame(mode, level);
    for (const LevelPtr& level : Game4DataManager::chapterLevels)  // the friends' and those of travel
        if (level->name == words[0]) return LevelStart::StartChapterLevel(level);
    throw std::runtime_error("the catalogue has no such level; it is read when the home screen opens");
}

// mission KIND: as a friend would send the player, with no mission waiting for the end.
void PlayMission(const Words& words) {
    // A new kind also belongs in the message below, which lists these words.
    static const std::map<std::string, GameType> kinds{{"clock", GameType::CountDown},
                                                       {"turned", GameType::RotateLevel},
                                                       {"dark", GameType::DarkMode},
                                                       {"moving", GameType::ChangePos},
                                                       {"hair", GameType::FindHair}};
    if (words.size() != 1 || !kinds.contains(words[0]))
        throw std::runtime_error("it is: mission clock|turned|dark|moving|hair");
    LevelNavigation::PlaySpecialLevel(kinds.at(words[0]), nullptr);
}

// open TEMPLATE: to look at a panel that no rule opens.
void OpenPanel(const Words& words) {
    // Make both tests the name and opens the panel, so a template that can't be made gets the same
    // message as a missing word.
    if (words.size() != 1 || !Template(words[0]).Make()) throw std::runtime_error("it is: open TEMPLATE");
}

// Answers go to standard output, one line each, where the tool that runs the script can read them
// apart from the log.
void Print(const Json& answer) { std::puts(JsonText(answer).c_str()); }

// show NODE: to look at a part of the scene that no rule switches on.
void ShowNode(const Words& words) {
    const Ref<Node> hidden = words.size() == 1 ? Stage::Find(words[0], true) : nullptr;
    if (!hidden) throw std::runtime_error("it is: show NODE");
    // Only this node is switched on; its parents stay as they are.
    hidden->SetActive(true);
}

}  // namespace

// The names on the left are what a script writes. `watch` needs no lambda, as Begin takes the same
// list of texts. Where a lambda uses at(0), a missing word throws, and so does stoi for a word
// that isn't a number.
ScriptLines GameScriptLines() {
    return {{"won", Won},
            {"level", OpenLevel},
            {"mission", PlayMission},
            {"open", OpenPanel},
            {"show", ShowNode},
            {"templates", [](const Words&) { ShownTemplates::Log(); }},
            {"roam", [](const Words& words) { RandomPlayer::Roam(std::stoi(words.at(0))); }},
            {"look", [](const Words&) { Print(SteeredPlayer::Look()); }},
            {"where", [](const Words& words) { Print(SteeredPlayer::Where(words.at(0))); }},
            {"solve", [](const Words&) { SteeredPlayer::Solve(); }},
            {"watch", PreferenceWatch::Begin},
            {"gohome", [](const Words&) { RandomPlayer::GoHome(); }},
            {"holdings", [](const Words&) { RandomPlayer::CountHoldings(); }}};
}
