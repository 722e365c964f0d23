#pragma once

// The components of input/ and ui/ for scene files, and the stage's layout.
void RegisterUi();
