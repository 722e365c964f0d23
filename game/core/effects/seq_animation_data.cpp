/*
 * Reads one animation step from a scene as a plain row of values, filling the members in a fixed
 * order.
 */
#include "game/core/effects/seq_animation_data.h"

#include "game/core/tools/record_field.h"

bool FieldType<SeqAnimationData>::Read(SeqAnimationData& field, const SceneValue& value,
                                       const SceneFinder& finder) {
    Fields parts;
    // The order here is the scene's order of values, so a new part put in between would shift
    // those after it.
    parts.Add("DataType", field.DataType);
    parts.Add("AnimationType", field.AnimationType);
    parts.Add("Interval", field.Interval);
    parts.Add("Ease", field.Ease);
    parts.Add("Vector3", field.Vector3);
    parts.Add("Str", field.Str);
    parts.Add("Float", field.Float);
    return ReadInOrder(parts, value, finder);
}
