/*
 * Puts pictures on cells and pop-ups, with a spinner while they are fetched. Each request hides
 * the former picture first, and its callback reveals the new one. As one picture node serves many
 * requests, a late answer must not disturb a newer one.
 */
#include "game/homescene/unlock/thumbnail.h"

#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "game/core/phone/remote_picture.h"
#include "game/startup/pictures/async_task_loader.h"

namespace Thumbnail {

static constexpr const char* standIn = "UI/gift_large";

static void SetWaiting(Graphic& picture, Node& spinner, bool waiting) {
    picture.SetAlpha(waiting ? 0 : 1);
    spinner.SetActive(waiting);
}

void Load(const std::string& url, const Ref<Graphic>& picture, const Ref<Node>& spinner,
          const std::string& folder) {
    SetWaiting(*picture, *spinner, true);
    if (!AsyncTaskLoader::inst) return;
    const auto isWanted = SAUtil::NewPictureWish(picture);
    AsyncTaskLoader::inst->pictureLoader(url, picture, nullptr, folder, [=](bool shown) {
        if (shown) SetWaiting(*picture, *spinner, false);  // maybe for a later request of the same picture
        // After a failure the spinner stops only if this is still the latest request; otherwise it
        // belongs to the newer one.
        if (isWanted()) spinner->SetActive(false);
    });
}

void Request(const std::string& url, const Ref<Image>& picture, const Ref<Node>& spinner,
             const std::string& folder) {
    // Set before the request, so it is already in place if nothing better arrives.
    picture->SetSprite(Sprite::BuiltIn(standIn));
    SetWaiting(*picture, *spinner, true);
    SAUtil::RequestSprit(url, picture, folder, [=] { SetWaiting(*picture, *spinner, false); });
}

void ShowBuiltIn(const std::string& path, const Ref<Image>& picture, const Ref<Node>& spinner) {
    // A new wish makes earlier ones outdated, so their answers can't replace this picture.
    SAUtil::NewPictureWish(picture);
    picture->SetSprite(Sprite::BuiltIn(Sprite::Exists(path) ? path : standIn));
    SetWaiting(*picture, *spinner, false);
}

}  // namespace Thumbnail
