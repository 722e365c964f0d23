/*
 * Makes a list's content slide up 400 units into place, then calls back.
 */
#include "game/home/lists/list_rise.h"

#include "engine/ui/list_view.h"

void ListRise::ListPosUp(Ref<ListView> list, std::function<void()> ListPosUpComplete) {
    const Ref<Node> content = list->Content();
    // During a slide the content is below its place; reading it then would settle the list too
    // low.
    if (!slide.IsRunning()) restingPlace = content->AnchoredPosition();
    slide.Kill();
    list->Stop();
    list->SetFree(true);
    content->SetAnchoredPosition(restingPlace - Vec2{0, 400});
    slide = MoveAnchored(content, restingPlace, 0.3f).SetEase(Ease::OutCirc).OnComplete([=] {
        list->SetFree(false);
        ListPosUpComplete();
    });
}
