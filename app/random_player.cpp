/*
 * Plays the game by chance, with real touches, and checks a few sums. Look probes the screen and
 * groups the places by what a touch there would hit; Roam lets Curious pick from them, while
 * GoHome prefers names that sound like a way out. Touch then taps or drags through PlayedFinger,
 * which runs the frames. The choices come from Random, so the same seed leads to the same choices
 * as long as the game answers alike.
 */
#include "app/random_player.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "app/played_finger.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/touches.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/level/catalogue/catalogue_totals.h"

namespace RandomPlayer {

namespace {

using namespace PlayedFinger;

constexpr int blindTries = 150;       // they find the holes of spotlights
constexpr int longestWayHome = 1200;  // touches
constexpr const char* waysOut[] = {"Close", "Back", "Home", "FindTab", "Continue", "Skip", "Ok", "Later"};

using Places = std::map<std::string, std::vector<Vec2>>;  // by what a touch there would meet

// The upper end isn't drawn, so Chance(3) is true for 0, 1 and 2 out of 100.
bool Chance(int percent) { return Random::Range(0, 100) < percent; }

template <class List>
const auto& AnyOf(const List& list) {
    // The list must not be empty. Stepping with std::next lets this serve maps as well as vectors.
    return *std::next(list.begin(), Random::Range(0, static_cast<int>(list.size())));
}

Vec2 Anywhere() {
    // The canvas has its origin in the middle, hence halves to both sides.
    return Vec2{Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)} * Screen::CanvasSize();
}

bool Listens(const Node& node) {
    return std::ranges::any_of(node.Components(), [](const auto& part) {
        return dynamic_cast<TouchListener*>(part.get()) != nullptr;
    });
}

bool IsWayOut(const std::string& path) {
    // Keeps the last two names of the path, since the touch often meets a picture inside the
    // button: Panel/Close/Image gives Close/Image. A word may stand anywhere in them.
    const std::string last = path.substr(path.rfind('/', path.rfind('/') - 1) + 1);
    return std::ranges::any_of(waysOut, [&](const char* word) { return last.find(word) != last.npos; });
}

// A hundred pieces of one name are one choice.
Places Look() {
    Places places;
    // The place is filed under what the touch really meets, not under the node it was aimed at, so
    // a covered button adds to the thing that covers it.
    const auto note = [&](Vec2 place) {
        if (!Rect::Around({}, Screen::CanvasSize()).Contains(place)) return;
        const Ref<Node> hit = Touches::Hit(place);
        places[hit ? hit->Path() : "the picture"].push_back(place);
    };
    Stage::Root().ForEachBelow([&](const Node& node) {
        if (node.IsActive() && Listens(node)) note(node.WorldRect().Centre() * 100);
    });
    // These also see to it that there is something to choose from when no node listens.
    for (int i = 0; i < blindTries; i++) note(Anywhere());
    return places;
}

// Also where a touch wouldn't get to: a thing may be dropped there.
Vec2 AtAnyListener() {
    // Starting with a random place keeps the list from being empty.
    std::vector<Vec2> places{Anywhere()};
    Stage::Root().ForEachBelow([&](const Node& node) {
        if (node.IsActive() && Listens(node)) places.push_back(node.WorldRect().Centre() * 100);
    });
    return AnyOf(places);
}

// The more often a thing was touched, the less it attracts, and a way out attracts little: so the touches
// get to the bottom of a panel.
const Places::value_type& Curious(const Places& places) {
    // Lasts for the whole run, so later calls of Roam still avoid what earlier ones have touched.
    static std::map<std::string, int> touched;
    const Places::value_type* chosen = nullptr;
    float total = 0;
    for (const auto& place : places) {
        // An ordinary thing touched four times weighs 1/5, a way out touched twice 0.3/3, which is
        // 0.1.
        const float weight =
            (IsWayOut(place.first) ? 0.3f : 1) / static_cast<float>(1 + touched[place.first]);
        total += weight;
        // Draws by weight in one pass: each place replaces the choice with the chance
        // weight/total. The first does so for certain, as it is the whole total; after a weight of
        // 1, a way out of 0.3 takes over in 0.3/1.3, about 23 of 100 cases.
        if (Random::Range(0.f, total) <= weight) chosen = &place;
    }
    touched[chosen->first]++;
    return *chosen;
}

void Touch(const Places::value_type& thing, int dragPercent) {
    const auto& [name, spots] = thing;
    const Vec2 place = AnyOf(spots);
    Log::Write(Format("random touch: {} {}", Scenes::Active(), name));
    // A drag ends the touch here; the taps below are for the rest.
    if (Chance(dragPercent)) return Stroke({place, Chance(30) ? Anywhere() : AtAnyListener()}, 10);
    Tap(place);
    if (Chance(15)) Tap(place);
}

bool IsHome() {
    // Scene and page alone aren't enough: a touch must also be able to reach something in the
    // list, which a panel on top would prevent.
    if (Scenes::Active() != SceneName::home || Board().curGameIndex != HomePage::findItems) return false;
    return std::ranges::any_of(
        Look(), [](const auto& place) { return place.first.find("/FindList/") != std::string::npos; });
}

}  // namespace

void Roam(int touches) {
    for (int i = 0; i < touches; i++) {
        if (Chance(3)) Input::Key("escape");
        // Curious returns a reference into the map from Look, which lives until this statement
        // ends. Storing the reference for later would leave it dangling.
        Touch(Curious(Look()), 20);
        Pass(Chance(30) ? Random::Range(1, 8) : Random::Range(20, 70));
    }
}

void GoHome() {
    for (int i = 0; i < longestWayHome; i++) {
        if (IsHome()) return;
        Places places = Look(), likely;
        for (const auto& [name, spots] : places)
            if (IsWayOut(name)) likely[name] = spots;
        // Of each hundred touches the first 30 mostly try ways out; the other 70 take anything,
        // half of them as drags, and wait fewer frames.
        const bool isHeld = i % 100 >= 30;  // a guide may want something else first
        Touch(AnyOf(!isHeld && !likely.empty() && Chance(70) ? likely : places), isHeld ? 50 : 0);
        Pass(isHeld ? 20 : 45);
    }
    throw std::runtime_error("no way leads home from here");
}

void CountHoldings() {
    // The same total is kept in three places: summed from the levels, stored on the device, and
    // held by the board for the screen. All three must agree.
    const int bests = MyDataSourceMgr::SumOfBests(), stored = GameDataManager::getAllStarCount();
    if (bests != stored || stored != Board().allStarCount)
        throw std::runtime_error(Format("the levels hold {} stars, the device {}, the screen {}", bests,
                                        stored, Board().allStarCount));
    // The smallest of the three stands for them all.
    if (std::min({CurrencyMgr::getCoin(), CurrencyMgr::getCoupon(),
                  GameDataManager::GetTotalSeekPropertyNum()}) < 0)
        throw std::runtime_error("the player has less than nothing");
}

}  // namespace RandomPlayer
