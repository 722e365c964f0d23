#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"

// Words that are set bold for players of certain languages.
class TextFontStyle : public Component {
    void OnCreate() override;

    std::vector<std::string> languages{"ChineseSimplified", "ChineseTraditional"};
    FIELDS(languages)
};
