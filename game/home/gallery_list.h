#pragma once
#include "engine/core/event.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/core/level_descriptor.h"
#include "game/home/list_rows.h"

class ListItemCell;
class ListView;
class NewPictureClock;

// One mode's levels on the home screen. It is made when its tab first opens and its levels are known, and
// shows the place where the player was.
class GalleryList : public Component {
public:
    int gameIndex = 1;   // 1 find items, 2 jigsaw, 3 spot the difference, 9 clues
    Event<int> onBuilt;  // once, with the mode
    Event<> onInPlace;   // it has slid into place, or has nothing to show yet

    void Open();  // its tab shows
    bool IsBuilt() const { return built; }
    void SaveScrollPostions() const;  // a level starts

    // ---- for the buttons beside it
    bool IsAtTop() const;
    bool IsAtEnd() const;
    int GetScreenCenterItem() const;                // the row in the middle of the screen
    int GetCurrentGameMaxUnLockLevelIndex() const;  // the row of the level to play next
    int LastRow() const { return static_cast<int>(rows.size()) - 1; }
    Tween MoveToIndex(int row);

    // The waiting is over: the picture joins the list, which glides there.
    void ResetCountDown(const LevelPtr& level);

    // ---- for the first guide
    Ref<ListItemCell> FirstCell() const;
    void SetScrolling(bool on);

private:
    Routine CreatWhenKnown();
    void CreatAllGalleryItems();
    void ArrangeRows();
    int StartRow() const;
    float RestingOffset(int row) const;
    void ListPosUp();
    Ref<Node> OnGetGalleryItemByIndex(ListView& list, int index);

    Ref<ListView> list;
    Ref<NewPictureClock> clock;  // only the find-items list waits for pictures
    float underAwning = 0;       // so much of the list's upper end is covered
    std::vector<ListRow> rows;
    bool built = false;
    Tween slide;
    Vec2 restingPlace;  // of the content, while it slides
    FIELDS(gameIndex, list, clock, underAwning)
};
