#pragma once
#include <map>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "game/homescene/themes/appearance_info.h"

class Image;
class Skeleton;

// The pictures of the home map that themes replace: sky, land, clouds, the house's slices, the billboard.
class ThemeScenery : public Component {
public:
    // A part on its way to its place. Of several for one place, only the one queued last arrives.
    struct Queued {
        AppearanceDataInfo part;
        int ticket;
    };
    using Queue = std::vector<Queued>;

    void SetCloudState(int type, int isShow);  // these two are a weather's to say
    void SetDistantViewState(int type, int isShow);
    void Prepare(const AppearanceInfo& theme, Queue& queue);  // sets both at once, and queues its parts
    // One after the other, the pictures first. A place keeps what it has when its part can't be had.
    Task<> StartChange(Queue queue);

private:
    bool IsWanted(const Queued& queued) const;
    std::vector<Ref<Image>> ImagesOf(AppearanceType type) const;
    Task<> LoadTexture(Queued queued);
    Task<> LoadAsset(Queued queued);

    Ref<Image> Bg, sceneImg, floor_1, floor_2, floor_3, floor_roof;
    std::vector<Ref<Image>> clouds;
    Ref<Skeleton> billboard;
    std::map<AppearanceType, int> lastTickets;

    FIELDS(Bg, sceneImg, floor_1, floor_2, floor_3, floor_roof, clouds, billboard)
};
