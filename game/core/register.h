/*
 * Declares the single call that registers the core's component classes.
 */
#pragma once

void RegisterCore();
