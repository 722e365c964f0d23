#pragma once
#include <string>

#include "engine/core/object.h"

class Node;
class RawImage;

// Shows one of the resource server's travel pictures; `loading` stands in for it until it is there.
void ShowTravelPicture(const std::string& name, const Ref<RawImage>& image, const Ref<Node>& loading);
