#pragma once

// Puts what outlives scenes back to how the app starts; before and after each test. Who adds such state to
// the game adds its line to resets.cpp.
void ResetGlobals();
