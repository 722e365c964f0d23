/*
 * Declares the single call that registers the story's component types.
 */
#pragma once

void RegisterStory();
