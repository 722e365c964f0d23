/*
 * Declares the one call that registers the event screens' component types.
 */
#pragma once

void RegisterEvents();
