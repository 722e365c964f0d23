/*
 * Plays a figure's animations as the scene lists them and moves from one to the next by itself.
 * OnCreate turns each entry into a cell that can be found by track or by name. PlayAnimation
 * starts one by name; when the skeleton reports its end, AnimComplete finds the cell by track and
 * starts the one it leads to.
 */
#include "game/core/effects/btn_skeleton_anim.h"

#include "engine/core/format.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "game/core/tools/record_field.h"

bool FieldType<animationCellData>::Read(animationCellData& field, const SceneValue& value,
                                        const SceneFinder& finder) {
    // The order of these calls is the order of the values in the scene, so a change here would
    // misread existing scenes.
    Fields parts;
    parts.Add("trackIndex", field.trackIndex);
    parts.Add("animationName", field.animationName);
    parts.Add("Loop", field.Loop);
    parts.Add("nextTargetAnimIndex", field.nextTargetAnimIndex);
    return ReadInOrder(parts, value, finder);
}

template <class Key>
static const MySkeletonAnimtionCell* CellOf(const std::map<Key, MySkeletonAnimtionCell>& cells,
                                            const Key& key) {
    const auto found = cells.find(key);
    return found == cells.end() ? nullptr : &found->second;
}

void MySkeletonAnimations::CreateAnimationCell(const animationCellData& data) {
    // Both maps get a copy. A second entry with the same track or name replaces the earlier one in
    // that map only.
    animations_trackIndex[data.trackIndex] = animations_name[data.animationName] = {data};
}
const MySkeletonAnimtionCell* MySkeletonAnimations::getCurAnim(const std::string& animName) const {
    return CellOf(animations_name, animName);
}
const MySkeletonAnimtionCell* MySkeletonAnimations::getCurAnim(int tranckIndex) const {
    return CellOf(animations_trackIndex, tranckIndex);
}

void BtnSkeletonAnim::OnCreate() {
    MySkg = node->Get<Skeleton>();
    // Without this no animation would lead to the next.
    MySkg->onComplete.Add(this, &BtnSkeletonAnim::AnimComplete);
    for (const animationCellData& data : datas) MyAnimation.CreateAnimationCell(data);
}

void BtnSkeletonAnim::PlayAnimation(const std::string& animationName) {
    Play(MyAnimation.getCurAnim(animationName), animationName);
}

// What the figure plays by itself has no cell, and leads nowhere.
void BtnSkeletonAnim::AnimComplete(int track, const std::string&) {
    const MySkeletonAnimtionCell* const ended = MyAnimation.getCurAnim(track);
    const int next = ended ? ended->cellData.nextTargetAnimIndex : -1;
    // The next one is named by its track, not by its place in the list: [1, wake, no, 2] leads to
    // the entry whose track is 2. With -1 the chain ends.
    if (next != -1) Play(MyAnimation.getCurAnim(next), Format("on track {}", next));
}

void BtnSkeletonAnim::Play(const MySkeletonAnimtionCell* cell, const std::string& asked) {
    // A name or track that isn't listed is reported with the node's path, and what plays now goes
    // on.
    if (!cell) return Log::Fault(Format("{} has no animation {}", node->Path(), asked));
    MySkg->Play(cell->cellData.animationName, cell->cellData.Loop, cell->cellData.trackIndex);
}
