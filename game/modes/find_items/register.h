/*
 * Declares the call that registers the find-items components.
 */
#pragma once

void RegisterFindItems();
