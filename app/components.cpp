#include "app/components.h"

#include "engine/draw/register.h"
#include "engine/ui/register.h"

// One line a folder, from the ground up.
void RegisterComponents() {
    RegisterDraw();
    RegisterUi();
}
