#pragma once
#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"
#include "game/core/board/numberings.h"
#include "game/home/lists/list_rise.h"
#include "game/home/lists/list_rows.h"

class ListBannerBar;
class ListItemCell;
class ListView;
class NewPictureClock;

// One mode's levels on the home screen. It is made when its tab first opens and its levels are known, and
// shows the place where the player was.
class GalleryList : public Component {
public:
    int gameIndex = ListNumber::findItems;
    Event<int> onBuilt;  // once, with the mode
    Event<> onInPlace;   // it has slid into place, or has nothing to show yet

    void Open();  // its tab shows
    bool IsBuilt() const { return built; }
    void SaveScrollPostions() const;  // a level starts
    void RefreshAllShowItem();

    // ---- for the buttons beside it
    bool IsAtTop() const;
    bool IsAtEnd() const;
    int GetScreenCenterItem() const;                // the row in the middle of the screen
    int GetCurrentGameMaxUnLockLevelIndex() const;  // the row of the level to play next
    int lastLevelLine() const { return LastLevelRow(rows); }
    int LastRow() const { return static_cast<int>(rows.size()) - 1; }
    Tween moveToIndex(int row);

    // ---- new pictures
    void ResetCountDown(const LevelPtr& level);  // the waiting is over: it joins the list, which glides there
    void NoticeMoveToGame1IndexPos();            // a notice leads to where they begin

    // ---- for the first guide
    Ref<ListItemCell> FirstCell() const;
    void HoldForGuide();

private:
    void OnCreate() override;
    void OnAccountReplaced();
    const LevelList& Levels() const;
    Routine StartMission();
    void CreatAllGalleryItems();
    void ArrangeRows();
    bool IsNewPictureReady() const;
    int StartRow() const;
    float RestingOffset(int row) const;
    void ListPosUp();
    Ref<Node> OnGetGalleryItemByIndex(ListView& list, int index);
    Ref<Node> MakeBanner(ListView& list);
    void RefreshCountDown(int second);

    Ref<ListView> list;
    Ref<NewPictureClock> clock;  // only the find-items list waits for pictures
    float underAwning = 0;       // so much of the list's upper end is covered
    Ref<Node> waiting;           // stands in for levels that are still to come
    RowTemplates templates;
    std::vector<ListRow> rows;
    bool built = false;
    ListRise rise;
    Ref<ListBannerBar> bannerBar;  // as last made
    FIELDS(gameIndex, list, clock, underAwning, waiting)
    CALLS(Open)
};
