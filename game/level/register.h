/*
 * Declares the one call that registers the level's component types.
 */
#pragma once

void RegisterLevel();
