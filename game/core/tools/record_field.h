#pragma once
#include "engine/scene/fields.h"

// Reads a small record that a scene file writes as a list: its values in order; the last may be left out.
inline bool ReadInOrder(const Fields& parts, const SceneValue& value, const SceneFinder& finder) {
    bool ok = value.isList && !value.list.empty() && value.list.size() <= parts.all.size();
    for (size_t i = 0; ok && i < value.list.size(); i++)
        ok = parts.all[i].kind->read(parts.all[i].place, value.list[i], finder);
    return ok;
}
