#pragma once
#include "game/core/tools/json.h"

// Eyes and hands for a program that plays by the lines of a script and decides as it goes.
namespace SteeredPlayer {

// The scene and its level; the texts; the sheets of pop-ups and guides; the middle of each guide's hole; and
// the things that a finger reaches, with their parts and their places in a script's units.
Json Look();

// Of a thing or a text, in a script's units; null when no finger reaches it.
Json Where(const std::string& thing);

// One right move in a find-items level, a jigsaw or twin pictures; throws when there is none.
void Solve();

}  // namespace SteeredPlayer
