/*
 * Poses a skeleton from several animation tracks and paints its dressed slots. Start and Stop
 * change the tracks, Pose turns their times into bone shifts, pictures and matrices, and Draw
 * paints what the last Pose left, so a change shows only after Pose. Times are read here but not
 * advanced. The vectors for bones and slots run parallel to those in data and get their size once,
 * in the constructor.
 */
#include "engine/motion/figure.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/motion/placed_picture.h"

namespace {

constexpr float fadeSeconds = 0.15f;  // from one animation into the next

}  // namespace

Figure::Figure(const std::string& path, std::shared_ptr<const SkeletonData> from)
    : data(std::move(from)), folder(path + "/") {
    // Without data the vectors stay empty, and Pose and Draw do nothing.
    if (!data) return;
    pictures = data->pictures;
    shifts.resize(data->bones.size());
    places.resize(data->bones.size());
    dresses.resize(data->slots.size());
    // The empty name puts each slot's own picture on. Pose then gives the bones valid places
    // before anything asks for them.
    Wear("");
    Pose();
}

Figure::Playing& Figure::TrackAt(int track) {
    // The limit keeps a wrong number from growing the list without end. Growing may move the
    // tracks, so a reference from an earlier call must not be kept across one with a higher
    // number.
    const size_t index = static_cast<size_t>(std::clamp(track, 0, 99));
    if (index >= tracks.size()) tracks.resize(index + 1);
    return tracks[index];
}

void Figure::Start(int track, const std::string& name, bool loop, float time) {
    BeginFade();
    Playing& playing = TrackAt(track);
    // Carried over by hand, since the assignment below replaces the whole track.
    const int turn = playing.turn + 1;
    playing = {name, data ? data->FindAnimation(name) : nullptr, time, loop, false, turn, {}};
    // The track keeps the unknown name but has no animation, so Apply passes over it.
    if (!playing.animation) return Log::Fault(Format("{} has no animation {}", folder, name));
    for (const auto& [slot, track] : playing.animation->pictures)
        for (const auto& key : track.keys) Prepare(PictureOf(key.value));  // a blink comes without a hitch
}

void Figure::Stop(int track) {
    BeginFade();
    Playing& playing = TrackAt(track);
    const int turn = playing.turn + 1;
    playing = {};
    playing.turn = turn;
}

void Figure::Reset() {
    for (size_t i = 0; i < tracks.size(); i++) Stop(static_cast<int>(i));
    // Each Stop has begun a fade. Ending it here makes the figure stand at rest at once.
    fadeLeft = 0;
    Pose();
}

void Figure::BeginFade() {
    if (!seen) return;
    // These are the shifts of the last Pose, perhaps halfway through a fade, so a new start glides
    // on from what was on the screen.
    before = shifts;
    fadeLeft = fadeSeconds;
}

void Figure::Wear(const std::string& name) {
    if (!data) return;
    const SkeletonData::Skin* const skin = data->FindSkin(name);
    if (!skin && !name.empty()) Log::Fault(Format("{} has no skin {}", folder, name));
    // Only the empty name undresses everything first. A named skin changes just its own slots, so
    // several can be worn over one another, and a replaced picture survives in the slots it
    // doesn't touch.
    for (size_t i = 0; i < dresses.size() && name.empty(); i++) {
        dresses[i].worn = data->slots[i].picture;
        dresses[i].replaced.reset();
    }
    if (!skin) return;
    for (const auto& [slot, picture] : skin->pictures) {
        dresses[static_cast<size_t>(slot)].worn = picture;
        dresses[static_cast<size_t>(slot)].replaced.reset();
    }
}

void Figure::SetPicture(const std::string& slot, const Sprite& picture) {
    const int index = data ? data->SlotIndex(slot) : -1;
    if (index < 0) return Log::Fault(Format("{} has no slot {}", folder, slot));
    dresses[static_cast<size_t>(index)].replaced = picture;
}

void Figure::Apply(const Playing& playing) {
    if (!playing.animation) return;
    const SkeletonData::Animation& it = *playing.animation;
    const auto at = [](auto& all, int index) -> auto& { return all[static_cast<size_t>(index)]; };
    // Values are set, not added: where two tracks move the same bone, the one with the higher
    // number wins.
    for (const auto& [bone, track] : it.rotations) at(shifts, bone).turn = track.At(playing.time);
    for (const auto& [bone, track] : it.moves) at(shifts, bone).move = track.At(playing.time);
    for (const auto& [bone, track] : it.scales) at(shifts, bone).scale = track.At(playing.time);
    // Points into the animation's own key, so data must stay alive.
    for (const auto& [slot, track] : it.pictures) at(dresses, slot).shown = &track.Reached(playing.time);
    for (const auto& [slot, track] : it.colours) at(dresses, slot).colour = track.At(playing.time);
}

void Figure::Pose() {
    if (!data) return;
    std::fill(shifts.begin(), shifts.end(), BoneShift{});
    for (Dress& dress : dresses) {
        dress.shown = nullptr;
        dress.colour = {};
    }
    for (const Playing& playing : tracks) Apply(playing);

    // Runs from 1 down to 0. With 0.1 of 0.15 seconds left, two thirds of the old shift still
    // count. Pictures and colours change at once.
    const float past = fadeLeft / fadeSeconds;
    for (size_t i = 0; i < shifts.size() && fadeLeft > 0; i++) {
        BoneShift& shift = shifts[i];
        shift = {Lerp(shift.move, before[i].move, past), Lerp(shift.turn, before[i].turn, past),
                 Lerp(shift.scale, before[i].scale, past)};
    }
    for (size_t i = 0; i < places.size(); i++) {
        const SkeletonData::Bone& bone = data->bones[i];
        const BoneShift& shift = shifts[i];
        places[i] =
            Matrix::Place(bone.position + shift.move, bone.rotation + shift.turn, bone.scale * shift.scale);
        // The parent's place must be finished by now, so parents have to stand before their
        // children in data.
        if (bone.parent >= 0) places[i] = places[static_cast<size_t>(bone.parent)] * places[i];
    }
}

const Sprite& Figure::PictureOf(const std::string& name) {
    const auto [place, isNew] = pictures.try_emplace(name);
    // The name "-" loads nothing. A name is looked up only once, and references into the map stay
    // valid as it grows.
    if (isNew && name != "-") place->second = Sprite::BuiltIn(folder + name);
    return place->second;
}

const Sprite& Figure::PictureOf(const Dress& dress) {
    // An animation's picture comes first, then the replaced one, then the skin's.
    if (!dress.shown && dress.replaced) return *dress.replaced;
    return PictureOf(dress.shown ? *dress.shown : dress.worn);
}

void Figure::ForEachPicture(const std::function<void(const Texture&)>& call) {
    for (const Dress& dress : dresses) call(PictureOf(dress).texture);
}

void Figure::Draw(Painter& painter, const Colour& colour) {
    if (!data) return;
    // From now on there is a pose to glide from.
    seen = true;
    for (size_t i = 0; i < dresses.size(); i++) {
        const Dress& dress = dresses[i];
        const SkeletonData::Slot& slot = data->slots[i];
        const Sprite& sprite = PictureOf(dress);
        if (!sprite || dress.colour.a <= 0) continue;
        // The slot's own place is relative to its bone. Slots are painted in the order of data,
        // later ones on top.
        const Matrix place =
            places[static_cast<size_t>(slot.bone)] * Matrix::Place(slot.position, slot.rotation, {1, 1});
        PaintPlaced(painter, sprite, place, colour * dress.colour);
    }
}

const Matrix* Figure::BonePlace(const std::string& name) const {
    const int index = data ? data->BoneIndex(name) : -1;
    // Points at the live matrix, which each Pose overwrites. It is null for an unknown bone or
    // without data.
    return index < 0 ? nullptr : &places[static_cast<size_t>(index)];
}
