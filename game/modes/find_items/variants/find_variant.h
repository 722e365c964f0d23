#pragma once
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Game1Controller;

// The rules by which a picture is played. These are the ordinary ones: everything shows, everything is to be
// found, in any order. Other rules derive from them and stand before them on the level's node.
class FindVariant : public Component {
public:
    virtual bool IsMeant() const { return true; }  // by the level on the board; the first that is, plays

    // ---- building
    // The layers are known; neither they nor the bars are laid out yet. False when these rules don't fit
    // them.
    virtual bool Prepare() { return true; }
    virtual void MakeRoomBelow(float height);  // for a banner
    virtual bool IsShown(const std::string& /*layer*/) const { return true; }
    virtual bool IsTarget(const std::string& /*layer*/) const { return true; }
    virtual void OnBuilt() {}
    virtual void OnZoomedIn() {}

    // ---- finding
    virtual bool IsAskedNow(const std::string& /*target*/) const { return true; }  // for taps and props
    virtual bool ForgivesSecondTap() const { return true; }                        // on what was found before
    virtual bool IsAtRest() const {
        return true;
    }  // things will stay where they are: a hint may point at one
    virtual Routine PlayFind(Ref<Node> element);  // from the tap until the find has arrived
    virtual void ShowFound(Ref<Node> element, bool atOnce);
    virtual void OnArrived() {}

    // ---- a mission's level has props and a panel of its own
    virtual void addTime() {}
    virtual bool HideDark() { return false; }
    virtual bool IsLit() const { return false; }  // by a candle, for a while
    virtual void specialFinish(bool /*win*/) {}
    virtual void showSpecialSetting() {}

protected:
    static Game1Controller& Level();
};
