/*
 * Looks the key up once, at the start, so the texts must be loaded by then; a newer table arriving
 * later doesn't change this label.
 */
#include "game/core/texts/localized_text.h"

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/texts/localize.h"

void GPLocalizedText::OnStart() {
    const std::string words = GPLocalizeMgr::GetLocalizedValue(key);
    if (const Ref<Text> label = node->Get<Text>(); label && !words.empty()) label->SetText(words);
}
