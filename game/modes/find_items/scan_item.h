#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

class AudioSource;

// The beam of light that sweeps down the picture and makes up to four hidden things pop up. They stay ringed
// until the player finds them.
class ScanItem : public Component {
public:
    // `checkDic`: the elements still to be found. A sweep passes over what an earlier one has shown.
    void StartMove(const std::vector<Ref<Node>>& checkDic, Ref<Node> hightLightParent);
    void FoudItem(const std::string& foundName);
    void MoveFinish();
    bool IsSweeping() const { return move; }
    std::vector<Ref<Node>> NewAmong(std::vector<Ref<Node>> elements) const;  // what no sweep has picked yet
    std::vector<Ref<Node>> NotShownYet() const;                              // of those it has picked

private:
    void OnFixedStep() override;
    void randomFindChip(const std::vector<Ref<Node>>& checkDic);
    bool IsPassing(const Node& element) const;
    void Reveal(Ref<Node> element);
    Ref<Node> HilightSource(Ref<Node> source) const;
    void outLineIdle();
    static void PlayDestroyHilightAnim(Ref<Node> hilight, float duration);

    static constexpr int findCount = 4;  // things that one sweep shows

    Template highlight;
    Ref<Node> beam;
    Ref<Node> highLightParent;                    // the picture
    std::vector<Ref<Node>> randomFindedChip;      // picked, by this sweep or before, and not found since
    std::map<std::string, Ref<Node>> highLights;  // of what was shown
    std::vector<Ref<AudioSource>> getSounds;      // one a reveal
    int soundIndex = 0;                           // reveals of this sweep
    bool move = false, foudAll = false;
    Vec2 originPos, targetPos;  // of the beam: above the screen and below it
    float speed = 0;            // how far the sweep is, 0 to 1

    FIELDS(highlight, beam, getSounds)
};
