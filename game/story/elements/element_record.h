#pragma once
#include <string>
#include <vector>

#include "engine/core/geometry.h"

// What a level's template says about one element: how it starts, which touch it takes, its actions, and the
// names and numbers that those use. Lists of names are texts with commas; lengths are template pixels.
struct fileItemInfo {
    bool show = false;
    bool collect = false;      // one of the level's finds
    std::string connectItems;  // pictures of the states from 1 on
    int maxStep = 0;           // the last state
    std::string nextHideItem;
    int interactType = 0;
    std::string dragDest;
    std::vector<int> InteractEventType;  // the actions, by code
    std::string finshPickupPic;          // its picture in the item bar
    bool canInteract = false;
    std::string DoTargetIndex;      // the targets of its actions
    std::string targetChangeIndex;  // a picture for each of them
    bool isChild = false;
    bool raycastEnable = false;  // its rectangle catches touches
    bool needScroll = false;     // an endless strip
    bool needMask = false;
    std::string soundPlayIndex;  // sound codes, played in turn
    Vec2 moveDelta;              // world units at template scale 1
    std::string targetShakeIndexes;
    std::string groupIndex;
    std::string switches;
    bool isSwitch = false;       // it takes touches in its last state too
    int DragTargetPosIndex = 0;  // the destination to snap to; -1: the one reached
    std::string nextShowItems;
    float waitTime = 0;
    bool functionOpen = false;
    bool ObjectHasItem = false;  // a destination that is taken
    std::string lastTarget;
    bool canRecord = false;
    int lastPosOnIndex = 0;
    float scaleTimer = 0, scaleAmount = 0;
    std::string animDataAsset, animations, animloops;
    Vec2 MoveTargetPos;  // from the picture's lower left corner
    float moveTimer = 0;
    int selfValue = 0, currentValue = 0;
    std::vector<int> checkValue;
    int setAnimIndex = 0;
    std::string holdingObjTarget, changeHoldObj, currentHoldObj;
    bool playAnimAuto = false;
    std::string lastDragTarget;
    std::string checkAlphabet;  // the piece that this holder should hold
    int currentState = 0;
    std::string fomulas, fomulaItem;
    int fomulaNeedStep = 0;
    std::string fomulaManager;
    std::string dragPic;
    int particleIndex = 0;
    std::string words;  // parted by '|'
    int wordIndex = 0;
    std::string keyWordIndex;
    std::string DragDeltaPos;
    float parentMaskWidth = 0;  // 0: as wide as the picture
    std::string pivot;
    std::string targetRot;  // degrees for each target
    bool AnimNeedCompleteEvent = false;
    int checkType = 0;  // where a dragged figure changes its pose
    bool isCanHorizontal = false, isCanVertical = false;
    Vec2 leftVec, rightVec, topVec, bottomVec;  // bounds of a drag along one axis
};
