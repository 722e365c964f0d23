#pragma once
#include "game/story/actions/action_table.h"

// The actions by theme; each theme has its file. "Targets" are the elements of the item's targetIndex, and
// the "destination" is the one that its last drop reached.
namespace Actions {

using Action = Then(InteractItem& item);

// ---- flow_actions.cpp: cursors, waits, records, and running other elements
Action doNothing, collectAndShow, costNotShowAgain, makeInteractDisable, MakeTargetCanInteract;
Action MakeTargetDoFunction, MakeTargetEventIndexClear, setTargetsTarget;
Action MakeEventIndexClearAndDoAgain, MakeEventIndexClearAndDoAgainAuto;
Action waitForFewSeconds, OnlyWaitFewTime;
Action selfRecord, targetRecord, NextShowItemRecord;

// ---- picture_actions.cpp: showing, hiding, fading, and the pictures of states
Action hide, ShowSelf, showTargetObj, HideTarget, showNextItem;
Action changeSelfPic, changeTargetPic, changeSelfPicMultyTime, changeSelfPicLoop, changeSelfAndTargetPicLoop;
Action changeSelfPicFollowSwitch, changeSelfPicDelay;
Action cloneTargetsAndTransparentTargets, DoColorClear, DoColorFill;

// ---- show_actions.cpp: pop-ups, sounds, animations and words
Action showDetail, OpenLock, MakeSound, setSoundIndexZero, MakeParticle;
Action DoAnimation, setTargetAnimIndex, clearAnimIndex, AddAnimIndex, showWords;

// ---- motion_actions.cpp
Action moveToTarget, MakeTargetMove, BezilMoveToTarget, BackToOriginPos, selfMoveAndScale, setToTargetPos;
Action MakeTargetShake, MakeTargetShakeAndTargetDoFunction, scaleSelf, TargetRotate, CheckTargetCanRotate;
Action scaleSelfLoop, selfMoveLoop, RotateSelfLoop, RandomCircleMove, randomMoveAndColorClear,
    RandomBubbleMove;

// ---- function_actions.cpp: machines that are switched on, and change what is put into them
Action addSelfAsTempTarget, MakeFunctionable, setFunctionOpenFalse, MakeLastTargetOpenTrue;
Action DoTargetFunctionImeditely, DoTargetFunctionDealy, DoFunctionImeditely, DoFunctionDealy;
Action CheckWhichGroupIndexAction, CheckAllGroupFunctionOpen;

// ---- drop_actions.cpp: pieces and the places that hold them
Action combineAsChild, setToDragTargetPos, MakeDragTargetDoFunction, ShowNextDragItemShow;
Action setTargetHasObjectItem, setLastPosOnItemFree, setDragItemDontHaveObj;
Action showLastHold, changeHoldingTargetHoldings, setDragTargetHoldObj, setLastDragTargetHoldObj;
Action setDragTargetCurHoldObjPosToThisItemPos, setTargetCheckValue;

// ---- counting_actions.cpp: counters, groups and recipes
Action targetAddValue, CheckValue, CheckValueMakeTargetDoFunction, CheckValueMakeShowItemsShow;
Action checkGroupItemIfFinished, addSelfToFomulaItem, addFomulaStep, CheckFomulaSuccess;

// ---- for the themes
void RunTargets(const InteractItem& item);
void ShowAndRecord(InteractItem& element, bool recordPos);

}  // namespace Actions
