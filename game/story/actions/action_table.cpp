/*
 * Turns the numeric action codes of story elements into functions. FromCode makes an enum value of
 * a raw number, and Of uses that value as an index into one constant table, whose rows pair an
 * action's name with its function from the namespace Actions. The position of a row is therefore
 * its code: 4 gives OpenLock, 87 gives CheckTargetCanRotate. The table never changes, so its rows
 * are handed out by reference.
 */
#include "game/story/actions/action_table.h"

#include <iterator>

#include "game/story/actions/actions.h"

// One token gives both the text and the function, so the two can't drift apart and a misspelt name
// doesn't compile. The spelling must be that of the declaration in actions.h, and renaming an
// action changes its text as well.
#define ACTION(name) \
    ElementAction { #name, Actions::name }
// A new row goes at the end, together with a new last enum value. A row put in between or taken
// out shifts those after it: without row 3, code 4 would run combineAsChild instead of OpenLock.
// The numbers on the right are plain comments that the compiler doesn't check. Names and functions
// are compile-time constants, so the table is ready before any dynamic initialisation runs.
static constexpr ElementAction actions[] = {
    ACTION(doNothing),                                // 0
    ACTION(hide),                                     // 1
    ACTION(changeSelfPic),                            // 2
    ACTION(showDetail),                               // 3
    ACTION(OpenLock),                                 // 4
    ACTION(combineAsChild),                           // 5
    ACTION(changeTargetPic),                          // 6
    ACTION(addSelfAsTempTarget),                      // 7
    ACTION(MakeFunctionable),                         // 8
    ACTION(DoTargetFunctionImeditely),                // 9
    ACTION(DoTargetFunctionDealy),                    // 10
    ACTION(DoFunctionImeditely),                      // 11
    ACTION(DoFunctionDealy),                          // 12
    ACTION(MakeTargetCanInteract),                    // 13
    ACTION(showTargetObj),                            // 14
    ACTION(collectAndShow),                           // 15
    ACTION(moveToTarget),                             // 16
    ACTION(MakeTargetMove),                           // 17
    ACTION(MakeTargetShake),                          // 18
    ACTION(MakeTargetShakeAndTargetDoFunction),       // 19
    ACTION(MakeTargetDoFunction),                     // 20
    ACTION(BezilMoveToTarget),                        // 21
    ACTION(scaleSelf),                                // 22
    ACTION(cloneTargetsAndTransparentTargets),        // 23
    ACTION(scaleSelfLoop),                            // 24
    ACTION(selfMoveLoop),                             // 25
    ACTION(HideTarget),                               // 26
    ACTION(MakeTargetEventIndexClear),                // 27
    ACTION(costNotShowAgain),                         // 28
    ACTION(changeSelfPicMultyTime),                   // 29
    ACTION(checkGroupItemIfFinished),                 // 30
    ACTION(changeSelfPicLoop),                        // 31
    ACTION(changeSelfAndTargetPicLoop),               // 32
    ACTION(changeSelfPicFollowSwitch),                // 33
    ACTION(changeSelfPicDelay),                       // 34
    ACTION(setToDragTargetPos),                       // 35
    ACTION(waitForFewSeconds),                        // 36
    ACTION(BackToOriginPos),                          // 37
    ACTION(RotateSelfLoop),                           // 38
    ACTION(MakeDragTargetDoFunction),                 // 39
    ACTION(MakeSound),                                // 40
    ACTION(ShowSelf),                                 // 41
    ACTION(showNextItem),                             // 42
    ACTION(OnlyWaitFewTime),                          // 43
    ACTION(MakeEventIndexClearAndDoAgain),            // 44
    ACTION(CheckWhichGroupIndexAction),               // 45
    ACTION(CheckAllGroupFunctionOpen),                // 46
    ACTION(setToTargetPos),                           // 47
    ACTION(setTargetsTarget),                         // 48
    ACTION(setFunctionOpenFalse),                     // 49
    ACTION(MakeLastTargetOpenTrue),                   // 50
    ACTION(setTargetHasObjectItem),                   // 51
    ACTION(setLastPosOnItemFree),                     // 52
    ACTION(selfRecord),                               // 53
    ACTION(targetRecord),                             // 54
    ACTION(RandomCircleMove),                         // 55
    ACTION(TargetRotate),                             // 56
    ACTION(DoAnimation),                              // 57
    ACTION(NextShowItemRecord),                       // 58
    ACTION(selfMoveAndScale),                         // 59
    ACTION(randomMoveAndColorClear),                  // 60
    ACTION(targetAddValue),                           // 61
    ACTION(CheckValue),                               // 62
    ACTION(setTargetAnimIndex),                       // 63
    ACTION(showLastHold),                             // 64
    ACTION(changeHoldingTargetHoldings),              // 65
    ACTION(setSoundIndexZero),                        // 66
    ACTION(clearAnimIndex),                           // 67
    ACTION(RandomBubbleMove),                         // 68
    ACTION(setDragItemDontHaveObj),                   // 69
    ACTION(setDragTargetHoldObj),                     // 70
    ACTION(setLastDragTargetHoldObj),                 // 71
    ACTION(setDragTargetCurHoldObjPosToThisItemPos),  // 72
    ACTION(setTargetCheckValue),                      // 73
    ACTION(DoColorClear),                             // 74
    ACTION(addSelfToFomulaItem),                      // 75
    ACTION(addFomulaStep),                            // 76
    ACTION(CheckFomulaSuccess),                       // 77
    ACTION(MakeEventIndexClearAndDoAgainAuto),        // 78
    ACTION(ShowNextDragItemShow),                     // 79
    ACTION(MakeParticle),                             // 80
    ACTION(showWords),                                // 81
    ACTION(makeInteractDisable),                      // 82
    ACTION(CheckValueMakeTargetDoFunction),           // 83
    ACTION(AddAnimIndex),                             // 84
    ACTION(CheckValueMakeShowItemsShow),              // 85
    ACTION(DoColorFill),                              // 86
    ACTION(CheckTargetCanRotate),                     // 87
};
#undef ACTION
// The last enum value is 87, so there must be 88 rows; a row added alone stops the build. Only the
// length is compared: two swapped rows would pass, so their order has to be checked by eye. When
// the enum gets a new last value, that one has to be named here.
static_assert(std::ssize(actions) == static_cast<int>(InteractEventType::CheckTargetCanRotate) + 1);

InteractEventType ElementAction::FromCode(int code) {
    // Codes outside 0 to 87, such as -1 or 88, become doNothing. std::ssize is signed, so a
    // negative code is compared as a negative number. The action doNothing isn't empty: when run,
    // it raises the element's currentState and returns Then::Stops.
    return code >= 0 && code < std::ssize(actions) ? InteractEventType{code} : InteractEventType::doNothing;
}

// Indexes without a range check, so the type has to come from FromCode or be one of the named
// values. The reference points into the static table and stays valid as long as the program runs.
const ElementAction& ElementAction::Of(InteractEventType type) { return actions[static_cast<int>(type)]; }
