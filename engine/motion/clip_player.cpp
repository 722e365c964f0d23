/*
 * Plays the clips of one file on a node and the nodes below it, laying each clip's values over
 * whatever the properties hold at rest. Move advances the clocks, then State::Write forgets the
 * last frame's wishes, gathers new ones from the main clip and then the flags, and has each Target
 * write its node. GetState builds the shared State on first use. Parts refer to nodes by index, so
 * targets must keep the order of the file's node list.
 */
#include "engine/motion/clip_player.h"

#include <cmath>
#include <optional>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/canvas_group.h"
#include "engine/motion/clip_data.h"
#include "engine/scene/node.h"

namespace {

// One property of a node that clips shift. When somebody else has written it meanwhile, that is its new rest.
template <class V>
struct Shifted {
    // With a rest of 10 and a shift of 5 this writes 15. Next frame the node still reads 15, so
    // the rest stays 10 and a shift of 7 gives 17, not 22. Had the game set 40 in between, 40
    // would become the rest and the result 47.
    template <class Join>
    V Next(const V& now, const std::optional<V>& shift, Join join) {
        if (!moving || !(now == wrote)) rest = now;
        moving = shift.has_value();
        return wrote = shift ? join(rest, *shift) : rest;
    }
    // Stays true for one write after the shift has gone, so that Next can put the rest back. After
    // that the property is left alone.
    bool Concerns(const std::optional<V>& shift) const { return moving || shift; }

    V rest{}, wrote{};
    bool moving = false;
};

template <class V>
void Take(std::optional<V>& into, const Track<V>& track, float time) {
    // An empty track keeps what an earlier clip wanted. A filled one replaces it.
    if (track.IsEmpty()) return;
    if constexpr (std::is_same_v<V, bool>)
        into = track.Reached(time);
    else
        into = track.At(time);
}

struct Target {
    void Write() {
        if (!node) return;
        // Moves and turns add to the rest, scales and fades multiply it: a fade of 0.5 over an
        // alpha of 0.8 gives 0.4.
        const auto add = [](auto a, auto b) { return a + b; };
        const auto times = [](auto a, auto b) { return a * b; };
        if (position.Concerns(move))
            node->SetAnchoredPosition(position.Next(node->AnchoredPosition(), move, add));
        if (size.Concerns(scale)) node->SetScale(size.Next(node->Scale(), scale, times));
        if (rotation.Concerns(rotate)) node->SetRotation(rotation.Next(node->Rotation(), rotate, add));
        if (alpha.Concerns(fade)) {
            // Only a node that a clip fades gets a group, and its alpha at that moment becomes the
            // rest.
            if (!group) group = node->Get<CanvasGroup>();
            if (!group) group = node->Add<CanvasGroup>();
            group->alpha = alpha.Next(group->alpha, fade, times);
        }
        if (active) node->SetActive(*active);
    }

    Ref<Node> node;
    Ref<CanvasGroup> group;
    std::optional<Vec2> move, scale;  // wanted in this frame
    std::optional<float> rotate, fade;
    std::optional<bool> active;
    Shifted<Vec2> position, size;
    Shifted<float> rotation, alpha;
};

struct Running {
    // The name is kept even without a clip, since flags are found by it. The loop flag reads clip,
    // so clip must stay declared before it.
    Running(const ClipData* data, const std::string& name, bool loop)
        : name(name), clip(data ? data->FindClip(name) : nullptr), loop(loop || (clip && clip->loop)) {
        if (!clip) Log::Fault(Format("there is no clip {}", name));
    }
    std::string name;
    // Points into State's data, which has to outlive it.
    const ClipData::Clip* clip;
    bool loop, rests = false;
    float time = 0;
};

}  // namespace

struct ClipPlayer::State {
    std::shared_ptr<const ClipData> data;  // none when there was no file
    std::vector<Target> targets;           // as the file counts its nodes
    std::optional<Running> main;
    std::vector<Running> flags;

    void Take(const Running& running) {
        if (!running.clip) return;
        for (const ClipData::Part& part : running.clip->parts) {
            // There is one target for each node of the file. Without a file no clip is found, so
            // this index is never used then.
            Target& target = targets[static_cast<size_t>(part.node)];
            ::Take(target.move, part.move, running.time);
            ::Take(target.scale, part.scale, running.time);
            ::Take(target.rotate, part.rotate, running.time);
            ::Take(target.fade, part.fade, running.time);
            ::Take(target.active, part.active, running.time);
        }
    }
    void Write() {
        for (Target& it : targets) {
            // Without this, the shift of a clip that has ended would stay on.
            it.move = it.scale = {};
            it.rotate = it.fade = {};
            it.active = {};
        }
        // The order decides: where the main clip and a flag move the same node, the flag's value
        // replaces the main one, and a later flag beats an earlier one.
        if (main) Take(*main);
        for (const Running& flag : flags) Take(flag);
        for (Target& target : targets) target.Write();
    }
};

ClipPlayer::State& ClipPlayer::GetState() {
    if (state) return *state;
    // Set before the file is looked up, so a player without a file asks for it only once.
    state = std::make_shared<State>();
    state->data = ClipData::Find(clips);
    if (!state->data) return *state;
    for (const std::string& path : state->data->nodes) {
        Target target;
        target.node = path == "." ? Ref<Node>(node) : node->Find(path);
        if (!target.node)
            Log::Fault(Format("{}: clips {} move {}, which isn't there", node->Path(), clips, path));
        // A node that wasn't found still takes its place, or the indexes of those behind it would
        // slip.
        state->targets.push_back(target);
    }
    return *state;
}

void ClipPlayer::OnEnable() {
    Motion::Add(this, this);
    if (!atStart.empty()) Play(atStart);
}

// When it shows again it stands as in the scene.
void ClipPlayer::OnDisable() { Stop(); }

void ClipPlayer::Play(const std::string& clip) {
    // GetState runs before the arguments are evaluated, so state exists when they read it. Writing
    // at once shows the clip's first moment without waiting for Move.
    GetState().main.emplace(state->data.get(), clip, false);
    state->Write();
}

void ClipPlayer::Trigger(const std::string& name) { Play(name); }

void ClipPlayer::Stop() {
    if (!state) return;
    state->main.reset();
    state->Write();
}

void ClipPlayer::SetFlag(const std::string& name, bool on) {
    std::vector<Running>& flags = GetState().flags;
    const auto place =
        std::find_if(flags.begin(), flags.end(), [&](const Running& it) { return it.name == name; });
    // Setting a flag that is already on doesn't start its clip again.
    if (on == (place != flags.end())) return;
    if (on)
        flags.emplace_back(state->data.get(), name, true);
    else
        flags.erase(place);
    state->Write();
}

bool ClipPlayer::IsPlaying(const std::string& clip) const {
    if (!state) return false;
    // A clip that rests on its last moment no longer counts as playing, though its shifts still
    // show.
    return (state->main && state->main->name == clip && !state->main->rests) ||
           std::any_of(state->flags.begin(), state->flags.end(),
                       [&](const Running& it) { return it.name == clip; });
}

void ClipPlayer::Move(float seconds) {
    State& all = GetState();
    if (all.flags.empty() && (!all.main || all.main->rests)) return;
    // Flags wrap round: 1.9 plus 0.3 in a clip of 2 seconds goes on at 0.2.
    for (Running& flag : all.flags)
        if (flag.clip && flag.clip->seconds > 0)
            flag.time = std::fmod(flag.time + seconds * speed, flag.clip->seconds);
    // Remembered until everything is written. The event then gets a copy of the name, since a
    // handler may call Play and replace main.
    bool ended = false;
    if (all.main && !all.main->rests) {
        Running& main = *all.main;
        const float length = main.clip ? main.clip->seconds : 0;
        main.time += seconds * speed;
        ended = main.time >= length;
        // A loop without length has to rest too, for fmod by 0 gives no number. An unknown clip
        // has length 0 and so ends in its first Move.
        main.rests = ended && (!main.loop || length <= 0);
        if (ended) main.time = main.rests ? length : std::fmod(main.time, length);
    }
    all.Write();
    // Last, for its handlers may do anything, also destroy the node.
    if (ended) onComplete.Raise(std::string(all.main->name));
}
