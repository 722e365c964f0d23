/*
 * Decides once, at creation, whether to embolden the text. The listed name must start with the
 * phone's language, not the reverse: "Chinese" would match "ChineseSimplified".
 */
#include "game/core/texts/text_font_style.h"

#include <algorithm>

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/texts/localize.h"

void TextFontStyle::OnCreate() {
    const std::string systemLanguage = GPLocalizeMgr::SystemLanguage();
    const bool isListed = std::ranges::any_of(
        languages, [&](const std::string& language) { return language.starts_with(systemLanguage); });
    if (isListed) node->Get<Text>()->SetBold();
}
