#pragma once

namespace SAUtil {

// Ends the app without a trace of the player: after an account was deleted, nothing may bring it back.
// Downloaded levels and pictures stay.
void ClearAllRecordManual();

}  // namespace SAUtil

// How it ends: at once, since a goodbye would save again. Tests go on living.
inline void (*EndAtOnce)() = nullptr;
