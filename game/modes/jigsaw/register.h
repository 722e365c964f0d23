/*
 * Declares the one call that registers the jigsaw mode's components.
 */
#pragma once

void RegisterJigsaw();
