/*
 * Builds the description of a figure from the lines of its file. Lines at the top level add bones,
 * slots, skins and animations; deeper ones add tracks to the latest animation. Names turn into
 * indices while reading, so whatever a line refers to must stand further up. A line that doesn't
 * fit is reported, and reading goes on with the next.
 */
#include "engine/motion/skeleton_data.h"

namespace {

// Of two equal names the first wins; the later one stays in the list but can't be found by name.
template <class T>
int IndexOf(const std::vector<T>& all, const std::string& name) {
    for (size_t i = 0; i < all.size(); i++)
        if (all[i].name == name) return static_cast<int>(i);
    return -1;
}

// The result points into the vector, so it holds only as long as nothing is added there.
template <class T>
const T* Named(const std::vector<T>& all, const std::string& name) {
    const int index = IndexOf(all, name);
    return index < 0 ? nullptr : &all[static_cast<size_t>(index)];
}

}  // namespace

std::shared_ptr<const SkeletonData> SkeletonData::Find(const std::string& path) {
    return MotionFile::Find<SkeletonData>(path + ".skeleton");
}

SkeletonData::SkeletonData(const MotionFile& file) {
    for (const MotionFile::Line& line : file.lines) {
        const std::string& kind = line.words.front();
        // Before the first animation a deeper line has nothing to belong to and is refused by the
        // next branch.
        if (line.deeper && !animations.empty())
            AddTrack(file, line);
        else if (line.deeper || line.words.size() < 2)
            file.Complain(line, "stands alone");
        else if (kind == "bone")
            AddBone(file, line);
        else if (kind == "slot")
            AddSlot(file, line);
        else if (kind == "skin")
            AddSkin(file, line);
        else if (kind == "animation")
            AddAnimation(file, line);
        else
            file.Complain(line, "is unknown here");
    }
}

void SkeletonData::AddBone(const MotionFile& file, const MotionFile::Line& line) {
    Bone bone{line.words[1]};
    std::string parent = "-";
    Fields fields;
    fields.Add("parent", parent);
    fields.Add("x", bone.position.x);
    fields.Add("y", bone.position.y);
    fields.Add("rotation", bone.rotation);
    fields.Add("scale", bone.scale);
    file.ReadSettings(line, 2, fields);
    // Looked up before the bone itself is added: a parent's index is lower than its child's, and
    // no bone can become its own parent.
    bone.parent = BoneIndex(parent);
    // With an unknown parent the bone is still added, as a root, so the slots and tracks that name
    // it keep working.
    if (bone.parent < 0 && parent != "-") file.Complain(line, "needs a parent from further up");
    bones.push_back(std::move(bone));
}

void SkeletonData::AddSlot(const MotionFile& file, const MotionFile::Line& line) {
    Slot slot{line.words[1]};
    std::string bone;
    Fields fields;
    fields.Add("bone", bone);
    fields.Add("picture", slot.picture);
    fields.Add("x", slot.position.x);
    fields.Add("y", slot.position.y);
    fields.Add("rotation", slot.rotation);
    file.ReadSettings(line, 2, fields);
    slot.bone = BoneIndex(bone);
    // Here the slot is left out, so skins and tracks that name it will be reported as well.
    if (slot.bone < 0) return file.Complain(line, "needs a bone from further up");
    slots.push_back(std::move(slot));
}

void SkeletonData::AddSkin(const MotionFile& file, const MotionFile::Line& line) {
    Skin skin{line.words[1], {}};
    for (size_t i = 2; i < line.words.size(); i++) {
        const std::string& word = line.words[i];
        // `hat=red` is cut at 3 into the slot `hat` and the picture `red`. A word without the sign
        // gets its own length as `equals`, which the check below refuses. Only the first sign
        // cuts, so a picture's name may contain others.
        const size_t equals = std::min(word.find('='), word.size());
        const int slot = SlotIndex(word.substr(0, equals));
        if (slot < 0 || equals == word.size())
            file.Complain(line, "should name a slot and a picture, not " + word);
        else
            skin.pictures.emplace_back(slot, word.substr(equals + 1));
    }
    // The skin is kept with the pairs that could be read, even when others were refused.
    skins.push_back(std::move(skin));
}

void SkeletonData::AddAnimation(const MotionFile& file, const MotionFile::Line& line) {
    Animation animation;
    animation.name = line.words[1];
    Fields fields;
    fields.Add("seconds", animation.seconds);
    fields.Add("loop", animation.loop);
    // Of the lengths read here, 0.0001 becomes 0.001 below, while 0 stays 0.
    file.ReadSettings(line, 2, fields);
    // A fetched figure could loop so fast that a frame never ends.
    if (animation.seconds > 0) animation.seconds = std::max(animation.seconds, 0.001f);
    animations.push_back(std::move(animation));
}

void SkeletonData::AddTrack(const MotionFile& file, const MotionFile::Line& line) {
    // The kind, the bone or slot, and at least one word of keys.
    if (line.words.size() < 3) return file.Complain(line, "needs a name and a row of keys");
    Animation& to = animations.back();
    const std::string& kind = line.words[0];
    // One body serves all kinds of track, because the type to read follows from the list:
    // Track<float> for rotations, Track<Vec2> for moves. The entry is added first and the keys are
    // read straight into it; if that fails it is taken out again, so no half-read track remains.
    const auto add = [&](auto& tracks, int index) {
        if (index < 0) return file.Complain(line, "does not know " + line.words[1]);
        auto& track =
            tracks.emplace_back(index, typename std::decay_t<decltype(tracks)>::value_type::second_type{});
        if (!file.Read(line, 2, track.second)) tracks.pop_back();
    };
    // Turning, moving and scaling belong to bones, picture and colour to slots, so the same name
    // may mean either, depending on the kind.
    if (kind == "rotate")
        add(to.rotations, BoneIndex(line.words[1]));
    else if (kind == "move")
        add(to.moves, BoneIndex(line.words[1]));
    else if (kind == "scale")
        add(to.scales, BoneIndex(line.words[1]));
    else if (kind == "picture")
        add(to.pictures, SlotIndex(line.words[1]));
    else if (kind == "colour")
        add(to.colours, SlotIndex(line.words[1]));
    else
        file.Complain(line, "is unknown here");
}

const SkeletonData::Animation* SkeletonData::FindAnimation(const std::string& name) const {
    return Named(animations, name);
}
const SkeletonData::Skin* SkeletonData::FindSkin(const std::string& name) const { return Named(skins, name); }
int SkeletonData::SlotIndex(const std::string& name) const { return IndexOf(slots, name); }
int SkeletonData::BoneIndex(const std::string& name) const { return IndexOf(bones, name); }
