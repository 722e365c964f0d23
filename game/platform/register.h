/*
 * Declares the one call that registers the platform's component types.
 */
#pragma once

void RegisterPlatform();
