/*
 * Reads the animation's fields from a plain list, by position, so the order of the Add calls is
 * the data format. A shorter list leaves the remaining fields untouched; an empty or too long one
 * fails before anything is read.
 */
#include "game/core/seq_animation_data.h"

bool FieldType<SeqAnimationData>::Read(SeqAnimationData& field, const SceneValue& value,
                                       const SceneFinder& finder) {
    Fields parts;
    parts.Add("DataType", field.DataType);
    parts.Add("AnimationType", field.AnimationType);
    parts.Add("Interval", field.Interval);
    parts.Add("Ease", field.Ease);
    parts.Add("Vector3", field.Vector3);
    parts.Add("Str", field.Str);
    parts.Add("Float", field.Float);
    bool ok = value.isList && !value.list.empty() && value.list.size() <= parts.all.size();
    for (size_t i = 0; ok && i < value.list.size(); i++)
        ok = parts.all[i].kind->read(parts.all[i].place, value.list[i], finder);
    return ok;
}
