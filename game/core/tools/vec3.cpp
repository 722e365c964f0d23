/*
 * Reads a Vec3 from text by handing its parts to the Vec2 and float readers; the field is written
 * only after they succeed, so a failed read leaves it unchanged.
 */
#include "game/core/tools/vec3.h"

bool FieldType<Vec3>::Read(Vec3& field, const SceneValue& value, const SceneFinder& finder) {
    Vec2 flat;
    float z = 0;
    const size_t last = value.text.rfind(',');
    // True when there are two commas or more: "1,2,3" splits into "1,2" and "3", while "1,2" goes
    // whole to the Vec2 reader and z stays 0.
    const bool isWhole = last != value.text.npos && value.text.find(',') < last;
    if (!FieldType<Vec2>::Read(flat, {isWhole ? value.text.substr(0, last) : value.text, {}, false}, finder))
        return false;
    if (isWhole && !FieldType<float>::Read(z, {value.text.substr(last + 1), {}, false}, finder)) return false;
    field = {flat.x, flat.y, z};
    return true;
}
