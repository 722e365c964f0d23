/*
 * Holds a queue of pictures that any thread may add to and that Send works through. The queue's
 * weak pointers keep no picture alive, and one for which SendAhead returns false waits for the
 * next Send.
 */
#include "engine/draw/pictures_ahead.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/draw/texture_data.h"

namespace {

struct Waiting {
    std::mutex lock;
    std::vector<std::weak_ptr<TextureData>> pictures;
};
Waiting& waiting = *new Waiting;  // never destroyed: workers may end after main()

}  // namespace

void PicturesAhead::Add(const std::shared_ptr<TextureData>& picture) {
    const std::lock_guard hold(waiting.lock);
    waiting.pictures.push_back(picture);
}

void PicturesAhead::Send(SendingTime& time) {
    std::vector<std::weak_ptr<TextureData>> pictures;
    {
        const std::lock_guard hold(waiting.lock);
        // Swapped out, so that Add need not wait for the lock while pictures are being sent.
        pictures.swap(waiting.pictures);
    }
    std::erase_if(pictures, [&](const std::weak_ptr<TextureData>& each) {
        const std::shared_ptr<TextureData> picture = each.lock();
        return !picture || picture->SendAhead(time);
    });
    if (pictures.empty()) return;
    const std::lock_guard hold(waiting.lock);
    // What is left goes before those added meanwhile, so the oldest stay first.
    waiting.pictures.insert(waiting.pictures.begin(), pictures.begin(), pictures.end());
}
