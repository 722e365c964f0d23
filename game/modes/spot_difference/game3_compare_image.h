#pragma once
#include <optional>
#include <vector>

#include "engine/scene/component.h"

class Game3Differentia;

// What a hint points at.
struct UnfoundDifferentia {
    enum State { inView, outOfView };  // then the pictures must move first

    int innerIndex;
    State stateIndex;
};

// One of the two pictures. The same index names the same difference in both.
class Game3CompareImage : public Component {
public:
    void AddDifferentiaItem(Ref<Game3Differentia> item);
    Game3Differentia& At(int index) const;

    int GetBelongedDifferentiaIndex(Vec2 canvasPoint) const;  // the first unfound one there; else -1
    // The first unfound one that lies wholly between these world corners, else the first unfound one.
    std::optional<UnfoundDifferentia> GetNextUnfoundDifferentiaIndex(Vec2 minPosition,
                                                                     Vec2 maxPosition) const;
    static bool InsideCheck(Vec2 targetPoint, Vec2 minPosition, Vec2 maxPosition);  // edges included

private:
    std::vector<Ref<Game3Differentia>> allDifferentiaList;  // a field, so that a copy lists its own
    FIELDS(allDifferentiaList)
};
