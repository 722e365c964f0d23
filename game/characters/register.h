/*
 * Declares the one call that registers the characters' components.
 */
#pragma once

void RegisterCharacters();
