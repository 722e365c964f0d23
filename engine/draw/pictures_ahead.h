#pragma once
#include <memory>

class SendingTime;
struct TextureData;

// Pictures that were decoded because somebody is about to show them. They go to the graphics card as soon as
// there is time: then no frame waits for them, and few pixels lie about in memory.
namespace PicturesAhead {

void Add(const std::shared_ptr<TextureData>& picture);  // on any thread
void Send(SendingTime& time);

}  // namespace PicturesAhead
