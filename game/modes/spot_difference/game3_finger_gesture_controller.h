#pragma once
#include "engine/scene/scenes.h"
#include "game/level/play/pan_zoom.h"

class ErrorIndicator;
class Game3CompareImage;

// The player's fingers on the two pictures, which move and zoom as one. A tap counts in either of them.
class Game3FingerGestureController : public PanZoom {
public:
    void Init(Ref<Game3CompareImage> upper, Ref<Game3CompareImage> lower);  // each fills its parent
    void SetGestureEnableState(bool on);  // under a spotlight only taps come back

    Rect Window() const override;  // the upper picture's, from its own middle

private:
    void OnTap(const Gesture& gesture) override;
    Vec2 BesideWindow(Vec2 canvasPoint) const override;
    void OnMoved() override;

    Ref<Game3CompareImage> PictureAt(Vec2 canvasPoint) const;  // none beside both
    void FindDifferentiaFail(Vec2 canvasPoint);
    void PlayFindSuccessParticle(Vec2 worldPosition, float scale) const;

    Ref<Node> middleAreaTF;  // for marks
    Template errorIndicator, successParticle;
    float minZoomScale = 1, maxZoomScale = 3;

    Ref<Game3CompareImage> upperImage, lowerImage;
    Ref<ErrorIndicator> currentErrorIndicator;

    FIELDS_WITH(PanZoom, middleAreaTF, errorIndicator, successParticle, minZoomScale, maxZoomScale)
};
