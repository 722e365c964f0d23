/*
 * Writes a one-level bundle from a short text, enters that level, feeds it synthetic touches and
 * turns the elements' fields back into the same kind of text for comparison. Open and OpenInChain
 * do the first two steps in the order they need: the bundle file has to exist before the level is
 * entered. Touches are given in canvas units and turned into pixels, and the helpers run frames so
 * that the game gets to see them. Lookups go through the running scene, so they need an opened
 * level.
 */
#pragma once
#include <sstream>

#include "engine/draw/image.h"
#include "engine/draw/picture_file.h"
#include "engine/input/input.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/screen.h"
#include "game/core/board/numberings.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/json.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/story/elements/interact_item.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_picture.h"
#include "tests/support/level_fixture.h"
#include "tests/support/zip_maker.h"

// A story level in its real scene, from a bundle that the test writes. The picture measures 1440 x 2025, so
// that a template pixel is a canvas unit. There are the pictures "one" and "two", and a figure "doll".
class StoryTest : public LevelTest {
protected:
    // Names the bundle file, the level handed to the game and the start of the keys under which
    // elements are remembered, so all three must stay the same text.
    static constexpr const char* levelName = "g4-01-02";

    // "a: InteractEventType=2,1 maxStep=2; b: show=false". Each is a square of 100 that takes taps, 200 to
    // the right of the one before, from 200,1000 on.
    static Json TemplateOf(const std::string& elements) {
        Json layers = ParseJson(R"({"background":{"background":{"width":1440,"height":2025,"show":false}}})");
        for (const std::string& element : Joined::Entries(elements, ';')) {
            Json entry =
                ParseJson(R"({"y":1000,"width":100,"height":100,"show":true,"collect":false,"connectItems":"",
                "maxStep":9,"nextHideItem":"","interactType":1,"dragDest":"","InteractEventType":"0,0,0","finishPic":"",
                "canInteract":true,"targetIndex":"","targetChangeIndex":"","raycastEnable":true,"scroll":false,
                "needMask":false,"funciontOpen":true})");
            // The background already counts as a layer: the first element gets x 200, the second
            // 400. A repeated name replaces its layer and doesn't move the next one on.
            entry["x"] = 200 * layers.size();
            std::istringstream words(element);
            std::string name;
            words >> name;
            // Takes off the colon, which must stand right behind the name: "a:" becomes "a".
            name.pop_back();
            for (std::string word; words >> word;) {
                // A word splits at its first "=", and one without it throws. "maxStep=2" puts the
                // text "2" in place of the number 9; only true and false become JSON booleans.
                const std::string key = word.substr(0, word.find('=')), value = word.substr(key.size() + 1);
                entry[key == "does" ? "InteractEventType" : key] =
                    value == "true" || value == "false" ? Json(value == "true") : Json(value);
            }
            layers[name][name] = entry;
        }
        return {{"hintCount", 2}, {"tipsCount", 0}, {"skins", {{"default", layers}}}};
    }

    void Ship(const std::string& bundle) {
        AddScene(SceneName::home, "Home\n");
        Board().bundleTestFlag = true;
        Files::Write(folder + "/files/Android/" + levelName, bundle);
    }
    void Ship(const Json& level) {
        // 2 x 2 pixels of 4 bytes make the 16 bytes of 255, a white dot. It goes through a file
        // because the zip needs its bytes as a PNG.
        PictureFile::SavePng(folder + "/dot.png", {2, 2, 4, Pixels::Bytes(16, 255), {}});
        const std::string dot = *Files::Read(folder + "/dot.png");
        Ship(MakeZip({{"PuzzleTemplate.json", JsonText(level)},
                      {"one.png", dot},
                      {"two.png", dot},
                      {"doll.skeleton",
                       "bone root\nanimation nod seconds=0.5\nanimation bow seconds=0.5\nanimation sit "
                       "seconds=0.5\n"}}));
    }

    // As from its card; what the device remembers of it stays.
    void Enter(int kind = StoryKind::puzzle) {
        const auto level = std::make_shared<JigSawItemData>();
        level->name = levelName;
        level->stage = 1;
        level->level = level->sequence = 2;
        level->canDrag = true;
        level->gameType = kind;
        LevelEntry::Enter(level, LevelEntry::Occasion::Chapter);
        Scenes::Load(SceneName::story);
        Pass(0.3);
    }
    void Open(const std::string& elements, int kind = StoryKind::puzzle) {
        Ship(TemplateOf(elements));
        Enter(kind);
    }
    // As a level of a festival, for four snowmen.
    void OpenInChain(const std::string& elements) {
        Ship(TemplateOf(elements));
        const auto level = std::make_shared<ActivityLevelData>();
        level->name = levelName;
        level->snowManCount = 4;
        // Unlike Enter, nothing here loads the story scene: that is left to this call.
        LevelNavigation::PlayChainLevel(level);
        Pass(0.3);
    }

    static PuzzleLevelController& Level() { return *PuzzleLevelController::Instance; }
    static InteractItem& Element(const std::string& name) {
        return *Ref<InteractItem>(Stage::Find("Area")->Get<StoryPicture>()->Find(name));
    }
    static Vec2 PlaceOf(const std::string& element) { return Element(element).node->CanvasPosition(); }

    // One frame sees the finger down at the start. The last move and the release then reach the
    // game in the same closing frame, so with frames = 1 a touch takes two frames.
    void Touch(Vec2 from, Vec2 to, int frames = 1) {
        Input::TouchDown(1, Screen::ToPixels(from));
        for (int i = 1; i <= frames; i++) {
            Frame();
            Input::TouchMove(
                1, Screen::ToPixels(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames))));
        }
        Input::TouchUp(1);
        Frame();
    }
    // Two fingers move apart, or together, by this ratio a frame; the zoom that is left of it.
    float Pinch(float ratio) {
        const auto touch = [](auto tell, float apart) {
            for (const int finger : {1, 2})
                tell(finger, Screen::ToPixels({finger == 1 ? -apart : apart, 500}));
        };
        float apart = 200;
        touch(Input::TouchDown, apart);
        for (int i = 0; i < 60; i++) {
            Frame();
            // apart is half the distance between the fingers and changes before it is sent: with a
            // ratio of 1.01 it goes from 200 to about 363 in 60 frames.
            touch(Input::TouchMove, apart *= ratio);
        }
        for (const int finger : {1, 2}) Input::TouchUp(finger);
        Pass(1);
        return Stage::Find("Area")->Scale().x;
    }
    void Tap(Vec2 at) { Touch(at, at); }
    void Tap(const std::string& element) { Tap(PlaceOf(element)); }
    void Drop(const std::string& piece, const std::string& on) {
        // The finger lets go at the target's y less 90, not on the target's own place, after six
        // moves.
        Touch(PlaceOf(piece), PlaceOf(on) - Vec2{0, 90}, 6);
    }
    void Collect(const std::string& find) {
        Tap(find);
        Pass(1.3);
    }

    // "a.state=1 b.shown=false": the same words, with the values that there are now.
    static std::string Actual(const std::string& expected) {
        std::vector<std::string> words;
        for (const std::string& word : Joined::Entries(expected, ' ')) {
            // "a.state=1" keeps only "a.state", looks up element "a" and appends its current
            // value. An unknown key throws, and since the words are joined with one space, the
            // expected text must have single spaces too.
            const std::string asked = word.substr(0, word.find('='));
            const auto parts = Joined::Split(asked, '.');
            words.push_back(asked + "=" + ValuesOf(Element(parts[0])).at(parts[1]));
        }
        return Joined::Join(words, ' ');
    }

private:
    static std::map<std::string, std::string> ValuesOf(const InteractItem& it) {
        const auto text = [](auto value) { return Format("{}", value); };
        // Adding zero turns -0 into 0: a value of -0.04 would otherwise read "-0".
        const auto rounded = [](float value) { return Format("{}", std::round(value * 10) / 10 + 0.f); };
        const Node& node = *it.node;
        // An element with a figure reports the animation that plays, any other its sprite's name,
        // so without a figure it needs an Image.
        const Ref<Skeleton> figure = node.Get<Skeleton>();
        return {{"state", text(it.currentState)},
                {"cursor", text(it.eventIndex)},
                {"shown", text(node.IsActiveSelf())},
                {"open", text(it.functionOpen)},
                {"takes", text(it.canInteract)},
                {"hit", text(it.TakesHits())},
                {"taken", text(it.ObjectHasItem)},
                {"holds", it.currentHoldObj},
                {"value", text(it.currentValue)},
                {"sound", text(it.PlaySoundIndex)},
                {"parent", node.Parent()->name},
                {"picture", figure ? figure->Playing() : node.Get<Image>()->GetSprite().name},
                {"x", rounded(node.AnchoredPosition().x)},
                {"y", rounded(node.AnchoredPosition().y)},
                {"scale", rounded(node.Scale().x)},
                {"turn", rounded(node.Rotation())},
                {"alpha", rounded(it.Look().GetColour().a)},
                {"kept", text(!Preferences::GetString(levelName + node.name).empty())}};
    }
};

// A macro, so that a failure is reported at the test's own line. The argument is evaluated twice.
#define EXPECT_ELEMENTS(expected) EXPECT_EQ(Actual(expected), expected)
