#include "game/core/texts/localize.h"

#include <unordered_map>

#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"

namespace GPLocalizeMgr {

using Texts = std::unordered_map<std::string, std::string>;

static Texts localizedText;
static bool isReady = false;
static constexpr float patience = 4;  // seconds for the server

static std::string remoteconfigURL() { return GlobalData::resHost() + "/resource/iorbisk/language.txt"; }
static std::string CacheFile() { return Files::Persistent() + "/Multilaunguage.db"; }

std::string SystemLanguage() { return Settings::Get("language", "ChineseSimplified"); }

static size_t ColumnOf(const std::vector<std::string>& header, const std::string& language) {
    for (size_t i = 1; i < header.size(); i++)
        if (header[i].starts_with(language)) return i;
    return 1;
}

// A row that is short or repeats a key is left out; the rest of the table still counts.
static Texts Read(const std::string& table, const std::string& language) {
    Texts texts;
    const auto rows = Joined::Split(table, '\n');
    const auto header = Joined::Split(rows[0], '\t');
    const size_t column = ColumnOf(header, language);
    for (size_t i = 1; i < rows.size() && header.size() > 1; i++)
        if (const auto cells = Joined::Split(rows[i], '\t'); cells.size() > column && !cells[0].empty())
            texts.emplace(cells[0], CFunc::Replaced(cells[column], "\\n", "\n"));
    return texts;
}

// The app's own table fills the gaps: an old or damaged one from the server leaves no label blank.
static void Use(Texts fromServer, const std::string& language) {
    localizedText = std::move(fromServer);
    localizedText.merge(Read(BuiltIn::Read("texts/MultiLanguage.txt").value_or(""), language));
    isReady = true;
}

void LoadLocalizedText(const std::string& langString) {
    Use(Read(CFunc::StreamReader(CacheFile()), langString), langString);
}

Task<> InitMultilanguage() {
    const std::string language = SystemLanguage();
    LoadLocalizedText(language);

    const WebResponse reply = co_await Web::Get(remoteconfigURL(), patience);
    if (!reply.Ok()) co_return;
    Texts newest = Read(reply.body, language);
    // A network that asks to log in first answers with a page of its own.
    if (newest.empty()) co_return;
    Use(std::move(newest), language);
    co_await KeepDownload(CacheFile(), reply.body);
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
