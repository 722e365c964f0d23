#pragma once
#include <string>

#include "engine/core/object.h"

class Image;

// The picture of a friend's or a travel level: the app's own, else the resource server's.
namespace RoleLevelPicture {

void ShowOnCard(const std::string& name, const Ref<Image>& image);
void ShowInPopUp(const std::string& name, const Ref<Image>& image);

std::string TitleOf(int roleID, int sequence);  // of a friend's level

}  // namespace RoleLevelPicture
