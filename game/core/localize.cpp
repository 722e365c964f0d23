/*
 * Keeps one map from key to text, filled in layers: the shipped table, the cached download, then
 * the server's reply, each overwriting the keys it shares with those before. InitMultilanguage has
 * to run first, as the getters only read the map. GetIsReady turns true before the server is
 * asked, so a text can still change after that.
 */
#include "game/core/localize.h"

#include <unordered_map>

#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/core/global_data.h"
#include "game/core/joined.h"

namespace GPLocalizeMgr {

static std::unordered_map<std::string, std::string> localizedText;
static bool isReady = false;
static constexpr float patience = 4;  // seconds for the server

// Column 0 holds the keys, so the search starts at 1. A heading only has to begin with the
// language, and without a match the first language is taken.
static size_t ColumnOf(const std::vector<std::string>& header) {
    const std::string language = Settings::Get("language", "ChineseSimplified");
    for (size_t i = 1; i < header.size(); i++)
        if (header[i].starts_with(language)) return i;
    return 1;
}

// The table spells a line break as a backslash and an n, since a real one would end the row.
static std::string WithLineBreaks(std::string text) {
    for (size_t at = 0; (at = text.find("\\n", at)) != text.npos; at++) text.replace(at, 2, "\n");
    return text;
}

// A row that is short or repeats a key is left out; the rest of the table still counts.
static std::unordered_map<std::string, std::string> Read(const std::string& table) {
    std::unordered_map<std::string, std::string> texts;
    const auto rows = Joined::Split(table, '\n');
    const auto header = Joined::Split(rows[0], '\t');
    const size_t column = ColumnOf(header);
    // A page without tabs in its first line has a header of one cell, so nothing is read from it.
    // InitMultilanguage relies on that empty result to turn such a page away.
    for (size_t i = 1; i < rows.size() && header.size() > 1; i++)
        if (const auto cells = Joined::Split(rows[i], '\t'); cells.size() > column && !cells[0].empty())
            texts.emplace(cells[0], WithLineBreaks(cells[column]));
    return texts;
}

static void Take(const std::string& table) {
    // Assigns instead of inserting, so that the later table wins.
    for (auto& [key, text] : Read(table)) localizedText[key] = std::move(text);
}

Task<> InitMultilanguage() {
    const std::string cache = Files::Persistent() + "/Multilaunguage.db";
    localizedText.clear();
    Take(BuiltIn::Read("texts/MultiLanguage.txt").value_or(""));
    Take(Files::Read(cache).value_or(""));
    isReady = true;

    const WebResponse reply =
        co_await Web::Get(GlobalData::resHost() + "/resource/iorbisk/language.txt", patience);
    // A network that asks to log in first answers with a page of its own.
    if (!reply.Ok() || Read(reply.body).empty()) co_return;
    // Written only after the check above, so a failed or foreign reply leaves the old cache in
    // place.
    Files::Write(cache, reply.body);
    Take(reply.body);
}

bool GetIsReady() { return isReady; }

std::string GetLocalizedValue(const std::string& key) {
    const auto found = localizedText.find(key);
    return found == localizedText.end() ? "" : found->second;
}

std::string GetLocalizedValue_FinishUI(const std::string& key) {
    const auto found = localizedText.find(key);
    return found == localizedText.end() ? key : found->second;
}

}  // namespace GPLocalizeMgr
