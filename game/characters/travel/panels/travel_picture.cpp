/*
 * Loads a travel picture into an image, which stays hidden until the picture is there.
 */
#include "game/characters/travel/panels/travel_picture.h"

#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "game/core/phone/picture_cache.h"
#include "game/startup/pictures/async_task_loader.h"

void ShowTravelPicture(const std::string& name, const Ref<RawImage>& image, const Ref<Node>& loading) {
    loading->SetActive(true);
    image->SetEnabled(false);  // it is blank, or has another row's picture
    // Without a loader the loading node stays up and the image hidden.
    if (!AsyncTaskLoader::inst) return;
    AsyncTaskLoader::inst->pictureLoader(PictureCache::ServedUrl("UI/travel/" + name + ".png"), image,
                                         loading, "", [image](bool shown) {
                                             // The image may be gone by then; a failed load leaves
                                             // it hidden.
                                             if (image && shown) image->SetEnabled(true);
                                         });
}
