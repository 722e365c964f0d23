/*
 * Plays animations on a figure and reports when they end. GetFigure makes the figure on first use,
 * so it can be dressed and started before the node is active. Play and Queue fill the tracks; each
 * Move advances them one by one, then fades and poses the figure. The handlers raised on the way
 * may change all of this, which shapes the code of MoveTrack.
 */
#include "engine/motion/skeleton.h"

#include "engine/motion/figure.h"

Figure& Skeleton::GetFigure() const {
    if (!figure) {
        figure = std::make_shared<Figure>(data, data.empty() ? nullptr : SkeletonData::Find(data));
        if (!skin.empty()) figure->Wear(skin);
    }
    return *figure;
}

void Skeleton::OnCreate() {
    // What was started before creation goes on. A missing "idle" is passed over, as it is just the
    // default; another missing name is played all the same, so that it completes.
    const bool isPlaying = !GetFigure().tracks.empty();
    if (!isPlaying && (HasAnimation(animation) || animation != "idle")) Play(animation, loop);
}

void Skeleton::OnEnable() {
    GetFigure().JumpToPose();
    Motion::Add(this, this);
}

void Skeleton::SetData(const std::string& path) {
    data = path;
    skin.clear();
    figure = nullptr;
}

void Skeleton::SetData(const std::string& name, std::shared_ptr<const SkeletonData> fetched) {
    // Must come first because it drops the figure. The new one gets its data directly, without a
    // search among the built-in files.
    SetData(name);
    figure = std::make_shared<Figure>(name, std::move(fetched));
}

bool Skeleton::HasData() const { return GetFigure().data != nullptr; }
bool Skeleton::HasAnimation(const std::string& name) const {
    return HasData() && figure->data->FindAnimation(name);
}

void Skeleton::Play(const std::string& name, bool repeat, int track) {
    GetFigure().Start(track, name, repeat, 0);
    // Poses now, so that the change doesn't wait for the next Move.
    figure->Pose();
}

void Skeleton::Queue(const std::string& name, bool repeat, int track) {
    Figure::Playing& playing = GetFigure().TrackAt(track);
    // An empty or resting track reaches no further end, so a queue there would wait forever.
    if (playing.name.empty() || playing.rests) return Play(name, repeat, track);
    playing.queue.emplace_back(name, repeat);
}

void Skeleton::Stop(int track) { GetFigure().Stop(track); }
const std::string& Skeleton::Playing(int track) const { return GetFigure().TrackAt(track).name; }

void Skeleton::SetSkin(const std::string& name) {
    skin = name;
    GetFigure().Wear(name);
}
void Skeleton::SetPicture(const std::string& slot, const Sprite& picture) {
    GetFigure().SetPicture(slot, picture);
}
void Skeleton::ToSetupPose() { GetFigure().Reset(); }

// An unknown bone gives the node's origin.
Vec2 Skeleton::BonePosition(const std::string& bone) const {
    const Matrix* const place = GetFigure().BonePlace(bone);
    return place ? *place * Vec2{} : Vec2{};
}

void Skeleton::Move(float seconds) {
    // The figure is asked for anew each time, as a handler may have replaced it. Speed applies to
    // the tracks but not to the fading.
    for (size_t i = 0; i < GetFigure().tracks.size(); i++) MoveTrack(static_cast<int>(i), seconds * speed);
    GetFigure().Fade(seconds);
    figure->Pose();
}

// Handlers may replace the animation, the track or the whole figure: after each call we look again.
void Skeleton::MoveTrack(int track, float seconds) {
    // Keeps the old figure alive while a handler replaces it.
    const std::shared_ptr<Figure> mine = figure;
    if (mine->TrackAt(track).name.empty() || mine->TrackAt(track).rests) return;
    mine->TrackAt(track).time += seconds;
    for (int lap = 1; figure == mine; lap++) {
        constexpr int mostLaps = 50;  // in one frame; the time beyond them is dropped
        Figure::Playing& playing = mine->TrackAt(track);
        if (lap > mostLaps) return void(playing.time = 0);
        // A loop of 1 second at 0.9, moved by 0.3, is 0.2 late: it goes on from 0.2, reports once,
        // and on the next lap `late` is -0.8, which ends the work.
        const float late = playing.time - playing.Seconds();
        if (late < 0 || playing.rests || playing.name.empty()) return;
        const bool endless = playing.Seconds() <= 0;
        const int turn = playing.turn;
        // A copy, since the handler may replace what `playing` refers to.
        const std::string name = playing.name;
        if (playing.loop && !endless)
            playing.time = late;
        else
            playing.rests = true, playing.time = playing.Seconds();
        onComplete.Raise(track, name);

        if (figure != mine || IsDestroyed()) return;
        Figure::Playing& now = mine->TrackAt(track);
        // Another turn means that the handler started something. It takes over the lateness, so a
        // chain of animations loses no time.
        if (now.turn != turn) {
            if (endless) return;  // a chain of empty ones must not hold up the frame
            now.time = late;
        } else if (!now.queue.empty()) {
            // Set aside so that Start can't lose the entries behind the first.
            const auto queue = std::move(now.queue);
            mine->Start(track, queue.front().first, queue.front().second, late);
            mine->TrackAt(track).queue.assign(queue.begin() + 1, queue.end());
        }
    }
}

void Skeleton::Draw(Painter& painter) { GetFigure().Draw(painter, colour); }
void Skeleton::ForEachPicture(const std::function<void(const Texture&)>& call) const {
    if (figure) figure->ForEachPicture(call);
}
