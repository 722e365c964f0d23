/*
 * Declares the call that registers the spot-the-difference mode's components.
 */
#pragma once

void RegisterSpotDifference();
