#include "app/components.h"

#include "engine/draw/register.h"

// One line a folder, from the ground up.
void RegisterComponents() { RegisterDraw(); }
