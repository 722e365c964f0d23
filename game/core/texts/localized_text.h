#pragma once
#include <string>

#include "engine/scene/component.h"

// A label whose words come from the table of texts. Without one for its key it keeps what the scene wrote.
class GPLocalizedText : public Component {
    void OnStart() override;

    std::string key;
    FIELDS(key)
};
