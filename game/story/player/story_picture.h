#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/scene/scenes.h"
#include "game/story/player/puzzle_template.h"

class InteractItem;
class StoryAssets;

// The layered picture of a story level: it fits itself between the bars, and knows its elements by name.
class StoryPicture : public Component {
public:
    // The picture's size, and where its middle lies above the middle of the free area's lower edge.
    struct Fit {
        Vec2 size, position;
    };
    static Fit TemplateAreaAdaptation(Vec2 basePixelSize, Vec2 freeArea, Vec2 screenPixels);

    // Makes and places the elements. Throws a ScriptFault when the template asks for the impossible.
    void Build(const PuzzleTemplate& level, std::shared_ptr<const StoryAssets> loaded);
    void Begin();   // as the template says: what is remembered of an earlier visit is forgotten
    void Resume();  // as it was left
    void ClearRecords();

    InteractItem* Find(const std::string& name) const;  // none when there is no such element
    const std::vector<Ref<InteractItem>>& Elements() const { return elements; }  // in build order
    // Shown or hidden.
    Ref<InteractItem> FirstUnder(Vec2 canvasPoint, const std::set<std::string>& leftOut) const;
    const fileItemInfo& RecordOf(const std::string& name) const { return records.at(name); }
    const StoryAssets& Assets() const { return *assets; }
    Ref<Node> Copy(const Node& element);  // beside it; counted, so that no level can copy without end

    // ---- bubbles: what is said is called "speech-1" and so on, what somebody wishes "wish" or "hen-wish"
    Ref<Node> Speech() const;  // that shows now
    void Hush();
    void HideWishesUnder(const Rect& place);  // in world units; the others show again

    // ---- pop-ups that elements open
    void ShowDetail(const std::string& element);
    void HideDetail();
    Ref<Node> MakeLock(const Node& element) const;

    float scaleAmout = 1;  // canvas units for one template pixel
    Ref<Node> templateAreaRT;
    Ref<Node> templateBgRT;  // the background, and parent of the elements
    Template featurePointPrefab, labelPrefab;

private:
    void FitBetweenBars(Vec2 basePixelSize);
    void GetAllPuzzleElements(const PuzzleTemplate& level);
    void ModifyAllPuzzleElements(const PuzzleTemplate& level);
    void Nest(const PuzzleTemplate::Child& child);
    void Place(Node& layer, const Rect& pixels) const;
    void StartElements();

    Ref<Node> middleAreaRT;  // what the bars leave free
    Template puzzleElement, puzzleAnimElement;
    Template detailObjPrefeb, lockPrefeb, lockPrefebType2;

    std::shared_ptr<const StoryAssets> assets;
    std::map<std::string, fileItemInfo> records;
    std::vector<Ref<InteractItem>> elements;
    std::vector<Ref<Node>> speeches, wishes;
    std::map<std::string, Ref<InteractItem>> allPuzzleElementDictionary;
    Ref<Node> detailObj;
    int copiedNodes = 0;

    FIELDS(templateAreaRT, templateBgRT, middleAreaRT, puzzleElement, puzzleAnimElement, featurePointPrefab,
           labelPrefab, detailObjPrefeb, lockPrefeb, lockPrefebType2)
};
