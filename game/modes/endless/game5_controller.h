#pragma once
#include <memory>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"
#include "game/level/play/layer_file.h"

class Bundle;
class EndlessElementHolder;
class EnterLoadingPanel;
class Game5FingerGestureController;
class GridNode;

// The endless challenge: a wide wall of shelves, and three chips that show things standing on them. It has
// neither a goal nor an end so far, so only testers are offered it.
class Game5Controller : public Component {
public:
    static inline Ref<Game5Controller> Instance;

    std::vector<Ref<GridNode>> allEndlessElementGridNodeList;  // in the order of the layout's file
    std::vector<Ref<EndlessElementHolder>> allElementHolderList;

    const Sprite& SpriteOf(int typeIndex) const;
    // Both are none when there is none.
    Ref<GridNode> GetClickedGridNode(Vec2 canvasPoint) const;
    Ref<EndlessElementHolder> GetMatchingElementHolder(const GridNode& gridNode) const;

    void GoHome();

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

    Task<> GameInit();
    void ReadLayout();
    void AdaptArea();
    void CreateNodes();
    Task<> LoadElementSprites();
    void AssignKinds();
    void CreateHolders();

    Ref<Node> templateAreaRT;  // pans
    Ref<Node> templateBgRT;    // the picture in it
    Ref<Node> elementHolderGroupRT;
    Ref<EnterLoadingPanel> enterLoadingPanel;
    Template nodeTemplate, holderTemplate;
    Ref<Game5FingerGestureController> fingerGestureController;

    std::shared_ptr<Bundle> bundle;
    float templateBasePixelWidth = 2048, templateBasePixelHeight = 2048;
    LayerFile::Layers allGridNodesPixelRectDictionary;
    std::vector<Sprite> allEndlessElementSpriteList;        // a kind's picture is at its number
    int originalElementTypeNum = 35, elementHolderNum = 3;  // at most; after the build, as many as there are

    FIELDS(templateAreaRT, templateBgRT, elementHolderGroupRT, enterLoadingPanel, nodeTemplate,
           holderTemplate, fingerGestureController)
    CALLS(GoHome)
};
