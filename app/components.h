#pragma once

// Tells the engine every component that scene files may name.
void RegisterComponents();
