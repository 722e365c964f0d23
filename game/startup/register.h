/*
 * Declares the one call that registers the components of the start-up.
 */
#pragma once

void RegisterStartup();
