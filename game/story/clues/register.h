/*
 * Declares the one call that registers the clue levels' components.
 */
#pragma once

void RegisterClues();
