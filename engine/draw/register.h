#pragma once

void RegisterDraw();  // this folder's components, for scene files
