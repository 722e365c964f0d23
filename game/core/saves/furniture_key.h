#pragma once
#include <string>

// The keys under which the device remembers the furniture. `place` is room + piece, like "room1bed".
namespace FurnitureKey {

inline std::string Furnished(const std::string& place) { return "item" + place; }
inline std::string StyleInUse(const std::string& place) { return "id" + place; }
inline std::string PictureInUse(const std::string& place) {
    return "Dsprite" + place;
}  // missions ask for it
inline std::string Unlocked(const std::string& room, const std::string& style) { return room + style; }
inline std::string Seen(const std::string& room, const std::string& style) { return room + style + "new"; }

}  // namespace FurnitureKey
