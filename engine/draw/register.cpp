/*
 * Hands the drawing components to Components in one call; a new one belongs in this list.
 */
#include "engine/draw/register.h"

#include "engine/draw/backdrop_blur.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"

void RegisterDraw() { Components::Add<Image, RawImage, Text, CanvasGroup, Mask, BackdropBlur>(); }
