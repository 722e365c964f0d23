/*
 * Declares the one call that registers the endless mode's components.
 */
#pragma once

void RegisterEndless();
