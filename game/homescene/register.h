/*
 * Declares the one call that registers the home scene's component types.
 */
#pragma once

void RegisterHomeScene();
