#pragma once
#include <string>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class TeachRect;
class Text;

// Points at one thing on the screen: everything else turns dark, a hand shows what to do, a bubble says why.
// It lives as long as the app and so leads from one screen to the next.
class TutorMgr : public Component {
public:
    // What guides leave for one another in currentTutorIndex, besides the numbers of the texts.
    static constexpr int travelDone = 13, storyTabShown = 20, chapterShown = 21, storyLevelShown = 22;

    static inline Ref<TutorMgr> instance;
    static TutorMgr& Get();  // made when first needed

    static inline void (*showPackTutor)() = nullptr;  // the travel guide goes on to the backpack

    int currentTutorIndex = 0;
    bool showTravelTutor = false;  // the travel guide is under way
    bool show = false;

    struct Target {
        Vec2 pos;  // its middle, in world units
        Vec2 size;
        Sprite targetSp{};        // drawn in the bright window
        int tipsIndex = -1;       // 1 to 12: the text in the bubble
        bool fullScreen = false;  // nothing in particular, only the text
        bool bgTrans = false;     // without the dark
        Ref<Node> dragTarget{};   // the hand drags there
        Vec2 handDelta{};
        Ref<Node> thing{};  // what is meant, and takes the taps: the guide ends when it is gone
    };
    void Show(const Target& target);
    // With words of one's own, `offsetPos` from the target. The arrow points up when it lies above the
    // bubble.
    void showFocus(const Target& target, Vec2 offsetPos, Vec2 arrowOffset, const std::string& content);
    // The hand goes once from one place to the other.
    void showHandMoveTutor(const Target& target, Vec2 startPos, Vec2 endPos, Vec2 offsetPos,
                           const std::string& content);
    void Hide();
    void showNext();  // a tap on a text that fills the screen

    bool IsClosingIn() const;  // no touch counts yet
    bool ShowsDrag() const { return show && dragTutor; }
    const Node& Window() const { return *tutorShowArea; }

private:
    void OnCreate() override;
    void OnFrame() override;
    void Begin(const Target& target, bool zoom);
    void scaleFinish();
    void doDragMove();
    void HandToCorner();
    void HandFromAbove();
    void ShowText(const Target& target);
    void ShowWords(Vec2 place, Vec2 arrowOffset, const std::string& content);
    Vec2 Place(Vec2 world) const;  // in this layer's coordinates

    Ref<TeachRect> dark;
    Ref<Node> tutorShowArea;  // the bright window, with the target's picture
    Ref<Node> hand;
    Ref<Node> tips, coinTutorTips;  // the bubbles
    Ref<Text> tipTxt, coinTutorText;
    Ref<Node> arrow;
    Ref<Node> tapToGoOn;  // below a text without a hand
    Ref<Node> block;      // takes the taps while the window closes in, and under a text that fills the screen
    bool dragTutor = false;  // the hand drags from the one place to the other, again and again
    Vec2 dragStartPos, dragPos;
    FIELDS(dark, tutorShowArea, hand, tips, coinTutorTips, tipTxt, coinTutorText, arrow, tapToGoOn, block)
    CALLS(showNext)
};
