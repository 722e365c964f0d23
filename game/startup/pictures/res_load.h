#pragma once
#include <deque>
#include <string>

#include "engine/core/task.h"
#include "game/core/tools/screen_singleton.h"

class RawImage;

// An image that waits for a chapter's picture.
struct GetTextureCommand {
    std::string templateName;
    Ref<RawImage> thumbnailRawImage;
    bool executingState = false;  // it is its turn
};

// Chapters' pictures, one after the other: the app's own, else the server's. Today's lists use
// AsyncTaskLoader.
class ResLoad : public ScreenSingleton<ResLoad> {
public:
    // An image that still waits keeps its place in the queue, with the new wish.
    void ReceiveGetTextureCommand(const std::string& templateName, Ref<RawImage> thumbnailRawImage);
    Task<> RequestTexture(std::string url, Ref<RawImage> thumbnail);

private:
    void OnCreate() override;
    Task<> ExecuteGetTextureCommandRoutine();

    std::deque<GetTextureCommand> getTextureCommandList;
};
