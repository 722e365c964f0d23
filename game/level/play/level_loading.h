#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/object.h"
#include "engine/core/task.h"
#include "game/startup/packages/download_pkg_obj.h"

class Bundle;
class EnterLoadingPanel;

// Brings a level's content onto the device while the level scene shows a bar. When it is there, an advert may
// come. Leaving the scene meanwhile is harmless.
namespace LevelLoading {

// A package. `completion` gets the job in a later frame, finished or failed; the mode hides the panel.
void LoadPkgBundle(const std::string& levelName, Ref<EnterLoadingPanel> panel,
                   DownloadPkgObj::Complete completion, bool loadLocal);
Task<> UnpackAnewNextTime(std::string levelName);       // what lies on the device of it is damaged
Task<bool> AllShown(std::vector<Task<bool>> pictures);  // waits for all of them

// A bundle, into the board's currentTemplateBundle: the one that ships with the app, else from the server.
// When neither can be had, a notice leads home and neither function is called. `arrived` gets it as soon as
// it is there, for work that needn't wait for the bar; `completion` comes after that.
using Arrived = std::function<void(std::shared_ptr<Bundle>)>;
void LoadTemplateBundle(const std::string& name, Ref<EnterLoadingPanel> panel,
                        std::function<void()> completion, Arrived arrived = {});
void LoadRemoteTemplate(const std::string& name);  // ahead of time, unless the app has it
void LoadNextAhead();                              // the level that "next" leads to, if it is a bundle

// The notice for a level that can't be had; confirming it leads home.
void ShowNetworkError();

std::string GetTextureUrl(const std::string& pictureName, const std::string& folderName);

}  // namespace LevelLoading
