#pragma once
#include <string>

#include "engine/scene/component.h"

// The rules by which a picture is played. These are the ordinary ones: everything shows, everything is to be
// found, in any order. A mission's level or a question level derives its own and stands before this one on
// the level's node.
class FindVariant : public Component {
public:
    virtual bool IsMeant() const { return true; }  // by the level on the board; the first that is, plays

    virtual void Prepare() {}  // the layers are known; neither they nor the bars are laid out yet
    virtual bool IsShown(const std::string& /*layer*/) const { return true; }
    virtual bool IsTarget(const std::string& /*layer*/) const { return true; }
    virtual void OnBuilt() {}
    virtual void OnZoomedIn() {}

    virtual bool IsAskedNow(const std::string& /*target*/) const { return true; }  // for taps and the scan
    virtual void OnArrived() {}                                                    // a find, at its chip

    // A mission's level has a panel of its own instead of the result and the pause.
    virtual void specialFinish(bool /*win*/) {}
    virtual void showSpecialSetting() {}
};
