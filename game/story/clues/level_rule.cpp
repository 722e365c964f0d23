/*
 * Reads two kinds of JSON text into plain data: a level's configuration into a LevelRule, and a
 * painter's skin file into the places of its layers. Parse fills the rule first and decides only
 * at the end whether to hand it out. AnalysisConfig works apart from it, and also logs the places
 * it found.
 */
#include "game/story/clues/level_rule.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/core/tools/json.h"

static constexpr int mostFinds = 100;

static float FloatIn(const Json& object, const char* name) {
    return static_cast<float>(NumberIn(object, name));
}

std::optional<LevelRule> LevelRule::Parse(const std::string& text) {
    const Json json = ParseJson(text);
    LevelRule rule;
// The member's own name, spelling included, is the key in the JSON, so renaming a member changes
// the format. The member's default goes along to JsonTo.
#define READ(member) rule.member = JsonTo(ValueIn(json, #member), rule.member)
// Kinds are stored as numbers in the order of their enums: for levelProgressType 0 is UiBar and 1
// is Txt. Reordering an enum would change what stored levels mean.
#define READ_KIND(member) rule.member = static_cast<decltype(rule.member)>(IntIn(json, #member))
    READ(levelName), READ(levelTitle), READ(levelTitle2), READ(levelTime), READ(findNum);
    READ(backgroundWidth), READ(backgroundHeigth), READ(scaleInit), READ(verOffset), READ(isCloseHander);
    READ(isProgressBar), READ(initValue), READ(completeValue), READ(leftDes), READ(rightDes);
    READ(titp_all_desTxt), READ(titp_all_pictureName), READ(complete_desTxt), READ(complete_pictureName);
    READ(isOkWindow), READ(isOpenReduceTime);
    READ_KIND(successType), READ_KIND(levelProgressType), READ_KIND(levelTitpType);
#undef READ
#undef READ_KIND
    for (const Json& clue : ListIn(json, "levelProgressTitps"))
        rule.levelProgressTitps.push_back({IntIn(clue, "titpId"), TextIn(clue, "titpDes")});

    // The limit holds for the finds and for the list alike: 100 passes, 101 refuses the level.
    const bool isTooLarge = rule.findNum > mostFinds || std::ssize(rule.levelProgressTitps) > mostFinds;
    if (!json.is_object() || isTooLarge) return std::nullopt;
    return rule;
}

std::vector<ImgInfo> LevelLoader::AnalysisConfig(const std::string& json) {
    const Json file = ParseJson(json);
    std::vector<ImgInfo> layers;
    Json told = Json::array();
    for (const auto& [name, slot] : ValueIn(ValueIn(file, "skins"), "default").items()) {
        // The slot's name is needed twice, as in skins, default, tree, tree.
        const Json& rect = ValueIn(slot, name);
        ImgInfo layer{name, FloatIn(rect, "x"), FloatIn(rect, "y"), FloatIn(rect, "width"),
                      FloatIn(rect, "height")};
        // The background lies at the origin, whatever place the file gives it.
        if (name == "background") layer.x = layer.y = 0;
        told.push_back({{"name", name},
                        {"x", layer.x},
                        {"y", layer.y},
                        {"width", layer.width},
                        {"height", layer.height}});
        layers.push_back(std::move(layer));
    }
    Log::Write(JsonText(told));
    // Reversed only after logging, so the log keeps the order in which the slots were read.
    std::ranges::reverse(layers);
    return layers;
}
