#include "app/components.h"

// One line a folder, from the ground up.
void RegisterComponents() {}
