/*
 * Walks the stage into a frame of vertices and calls, and gives it to the graphics card when it
 * differs from the one on the screen or a redraw was asked for. DrawFrame leads to DrawWhatIsNew,
 * which fills state.next through StageWalk and compares it with state.shown; ShowNext then uploads
 * it, shows it and swaps the two. A frame with misses is held back, and the last picture stays.
 * Everything shares the one state, which has no lock, so these functions belong on a single
 * thread.
 */
#include "engine/draw/renderer.h"

#include <chrono>
#include <ctime>
#include <set>
#include <thread>
#include <utility>

#include "engine/core/memory.h"
#include "engine/core/task.h"
#include "engine/draw/calm.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/frame.h"
#include "engine/draw/glyph_atlas.h"
#include "engine/draw/graphics_card.h"
#include "engine/draw/image.h"
#include "engine/draw/kept_textures.h"
#include "engine/draw/painter.h"
#include "engine/draw/pictures_ahead.h"
#include "engine/draw/text.h"
#include "engine/draw/texture_data.h"
#include "engine/draw/texture_sheets.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"

// One walk over the stage: hands each graphic a painter that knows its place, and minds groups and masks.
class StageWalk {
public:
    StageWalk(Frame& frame, Calm* calm) : frame(frame), painter(frame), calm(calm) {
        const float scale = Screen::PixelsPerUnit();
        // The canvas has its origin in the middle of the screen. On 1920 x 1080 pixels with a
        // scale of 2, canvas point (10, 0) lands on pixel (980, 540).
        canvasToPixels = {scale, 0, 0, scale, frame.Pixels().x / 2, frame.Pixels().y / 2};
    }

    // Groups and masks are gathered before anything is drawn, so their order among the components
    // doesn't matter. Alphas multiply down the tree: a group of 0.5 inside one of 0.5 draws at
    // 0.25. When a node has several enabled masks, the last one counts.
    void Visit(const Node& node, float alpha) {
        const Mask* mask = nullptr;
        for (const auto& component : node.Components()) {
            if (!component->IsEnabled()) continue;
            if (component->GetLook() == Component::Look::Group)
                alpha *= static_cast<const CanvasGroup&>(*component).alpha;
            else if (component->GetLook() == Component::Look::Mask)
                mask = static_cast<const Mask*>(component.get());
        }
        // Leaves out the whole subtree, since no child can raise the alpha again.
        if (alpha <= 0) return;
        for (const auto& component : node.Components())
            if (component->GetLook() == Component::Look::Graphic && component->IsEnabled())
                Draw(node, static_cast<Graphic&>(*component), alpha, mask);
        if (node.Children().empty()) return;
        // The mask clips the children only: the node's own graphics are drawn by now.
        if (mask) BeginMask(node, *mask);
        // Children of an empty clip box would paint nothing, so they aren't visited. PopClip still
        // has to run, because BeginMask has pushed a clip either way.
        if (!mask || frame.CurrentClip().box.width * frame.CurrentClip().box.height > 0)
            for (const auto& child : node.Children())
                if (child->IsActive()) Visit(*child, alpha);
        if (mask) frame.PopClip();
    }

private:
    void Draw(const Node& node, Graphic& graphic, float alpha, const Mask* mask) {
        if (mask && mask->useImage && !mask->showImage && dynamic_cast<const Image*>(&graphic)) return;
        // One painter serves the whole walk, so each of these is set anew for every graphic;
        // otherwise it would keep what the one before left there.
        painter.toPixels = canvasToPixels * node.ToCanvas();
        if (calm) calm->Note(painter.toPixels, node.LocalRect());
        painter.alpha = alpha;
        painter.grey = graphic.Grey();
        painter.blend = Painter::Blend::Normal;
        Guarded([&] { return node.Path() + ": draw"; }, [&] { graphic.Draw(painter); });
    }

    void BeginMask(const Node& node, const Mask& mask) {
        const Rect rect = node.LocalRect();
        const Matrix toPixels = canvasToPixels * node.ToCanvas();
        // The clip box is the upright box around all four corners, as a turned rectangle has its
        // extremes at any of them. A square of 100 turned by 45 degrees gets a box about 141 wide.
        Vec2 low = toPixels * rect.Min(), high = low;
        for (const Vec2 corner :
             {Vec2{rect.Right(), rect.y}, {rect.Right(), rect.Top()}, {rect.x, rect.Top()}}) {
            const Vec2 p = toPixels * corner;
            low = {std::min(low.x, p.x), std::min(low.y, p.y)};
            high = {std::max(high.x, p.x), std::max(high.y, p.y)};
        }
        Frame::Clip clip = frame.CurrentClip();
        clip.box = clip.box.Intersection({low.x, low.y, high.x - low.x, high.y - low.y});
        // An upright rectangle with hard edges and square corners is clipped exactly by the box,
        // which saves a place among the masks. A picture's shape needs a mask in any case. Once
        // masksPerCall are in use, a further mask clips by its box alone.
        const bool isBox = toPixels.b == 0 && toPixels.c == 0 && mask.softness <= 0 && mask.corner <= 0;
        const Ref<Image> image = mask.useImage ? node.Get<Image>() : nullptr;
        if ((!isBox || image) && clip.maskCount < Frame::masksPerCall)
            clip.masks[static_cast<size_t>(clip.maskCount++)] = MakeMask(rect, toPixels, mask, image.Get());
        frame.PushClip(clip);
    }

    Frame::Mask MakeMask(Rect rect, const Matrix& toPixels, const Mask& mask, const Image* image) {
        Frame::Mask made;
        if (image && image->GetSprite()) {
            rect = image->GetSprite().WithMargin(rect);
            frame.SetShape(made, image->GetSprite());
        }
        // The root of the determinant is the mean scale, whatever the turn: 2 by 2 gives a
        // determinant of 4 and a scale of 2.
        const float scale = std::sqrt(std::abs(toPixels.a * toPixels.d - toPixels.b * toPixels.c));
        // Leads from screen pixels back to the node, then to a space with its origin in the
        // rectangle's centre and units as large as pixels. That is why size, radius and softness
        // are scaled as well: at scale 2, a side of 100 has a half size of 100 and a corner of 10
        // a radius of 20.
        made.toMask = Matrix{scale, 0, 0, scale, -scale * rect.Centre().x, -scale * rect.Centre().y} *
                      toPixels.Inverse();
        made.halfSize = rect.Size() * (scale / 2);
        // No radius exceeds half the shorter side: at scale 1, 100 x 40 with a corner of 50 gets
        // 20, which makes round ends.
        made.radius = std::min({mask.corner * scale, made.halfSize.x, made.halfSize.y});
        made.softness = mask.softness * scale;
        return made;
    }

    Frame& frame;
    Painter painter;
    Calm* calm;
    Matrix canvasToPixels;
};

namespace {

// A screen that has come out the same so often is at rest: its letters are as sharp as they get.
constexpr int framesToRest = 5;
// For sending pictures to the card. While the last picture stays on the screen, there is time for more.
constexpr int millisecondsAFrame = 8, millisecondsAHeldFrame = 12;

// The frame being built is next, and shown is the one last given to the card. The glance taken
// when the screen came to rest is atRest; later ones go into glance and are compared with it.
struct {
    Frame next, shown;
    Frame glance, atRest;
    Calm calm;
    int sameFrames = 0;
    float megabytesOnCard = 0;  // when memory was last looked after
    bool drawAgain = true, hasNew = false;
    double cardMilliseconds = 0;
} state;

void Glance(Frame& frame) {
    frame.Begin(Screen::Pixels(), Frame::Purpose::Glance);
    // Without Calm, since only the full walk between BeginWalk and EndWalk takes notes for it.
    StageWalk(frame, nullptr).Visit(Stage::Root(), 1);
}

// A few small pictures are decoded within the frame's own time.
bool EndsDecodingSoon() {
    constexpr int mostNaps = 20;
    // At most 20 naps of 300 microseconds, so about 6 ms, or more when the system wakes the thread
    // late.
    for (int naps = 0; Workers::Busy(); naps++) {
        if (naps == mostNaps) return false;
        std::this_thread::sleep_for(std::chrono::microseconds(300));
    }
    return true;
}

void WalkNext() {
    state.next.Begin(Screen::Pixels());
    state.calm.BeginWalk();
    StageWalk(state.next, &state.calm).Visit(Stage::Root(), 1);
    state.calm.EndWalk(Screen::Pixels().x);
    // When the workers finish in time, a second walk can pick up what they decoded. It starts the
    // frame afresh and passes no Calm, whose walk has already ended.
    if (!state.next.Misses() || !EndsDecodingSoon()) return;
    state.next.Begin(Screen::Pixels());
    StageWalk(state.next, nullptr).Visit(Stage::Root(), 1);
}

// At rest, a glance replaces the full walk. As soon as it differs or misses something, the count
// starts again from 0 and the caller goes on with a full walk.
bool StaysAtRest() {
    if (state.sameFrames < framesToRest || state.drawAgain) return false;
    Glance(state.glance);
    if (!state.glance.Misses() && state.glance.ShowsTheSame(state.atRest)) return true;
    state.sameFrames = 0;
    return false;
}

// Processor time of the calling thread alone: time it spends asleep or waiting doesn't count.
double ThreadMilliseconds() {
    std::timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

// Calls must not be nested, or the inner one's time would be added twice.
template <class Call>
void InCard(const Call& call) {
    const double before = ThreadMilliseconds();
    call();
    state.cardMilliseconds += ThreadMilliseconds() - before;
}

void ShowNext(SendingTime& time) {
    // An upload that ran out of time counts as a miss. The frame is then held back with drawAgain
    // untouched, and the next DrawFrame gets the longer sending time.
    if (!GraphicsCard::Upload(state.next, time)) state.next.Miss();
    if (state.next.Misses()) return;
    GraphicsCard::Show(state.next);
    std::swap(state.next, state.shown);
    state.drawAgain = false;
    state.hasNew = true;
}

void DrawWhatIsNew(SendingTime& time) {
    GlyphAtlas::Tidy();
    const bool looksForUnwanted = KeptTextures::IsLookDue();
    // A due look passes over the short cut for a screen at rest, so that a full walk comes before
    // LetUnwantedGo.
    if (looksForUnwanted)
        TextureSheets::Tidy();
    else if (StaysAtRest())
        return;
    WalkNext();
    if (looksForUnwanted) KeptTextures::LetUnwantedGo();
    // Adds to an earlier request and never clears one; only ShowNext does that, once the frame is
    // on the screen.
    state.drawAgain |= TextureSheets::TakeNews();
    if (!state.drawAgain && state.next.ShowsTheSame(state.shown)) {
        state.sameFrames = state.next.Misses() ? 0 : state.sameFrames + 1;
        // Equal, not at least: a due look can walk a resting screen again and take the count to 6,
        // and the first glance then stays the one to compare with.
        if (state.sameFrames == framesToRest) Glance(state.atRest);
        return;
    }
    state.sameFrames = 0;
    InCard([&] { ShowNext(time); });
    const float onCard = TextureData::MegabytesOnCard();
    // The budget is looked after when the card's share has changed or the frame was held back, not
    // after each ordinary frame.
    if (std::exchange(state.megabytesOnCard, onCard) != onCard || !state.hasNew) Memory::KeepWithinBudget();
}

}  // namespace

void Renderer::Open() {
    GraphicsCard::Open();
    // Makes the first frame after opening go to the card even if the stage still looks like
    // state.shown.
    state.drawAgain = true;
}

void Renderer::Close() { GraphicsCard::Close(); }

void Renderer::SendPictures(SendingTime& time) {
    if (GraphicsCard::IsOpen()) InCard([&] { PicturesAhead::Send(time); });
}

void Renderer::FreeMemory() {
    KeptTextures::LetHiddenGo();
    // Only this step needs an open card; the others run without one.
    if (GraphicsCard::IsOpen()) InCard(TextureData::FreeUnused);
    Memory::KeepWithinBudget();
}

void Renderer::DrawFrame() {
    state.hasNew = false;
    // A skipped frame sends no pictures either. It is never skipped while a redraw is asked for or
    // pictures are missing.
    if (state.calm.SkipsFrame() && !state.drawAgain && !state.next.Misses()) return;
    // One allowance for both: what the frame's own upload uses up is gone for the pictures sent
    // ahead.
    SendingTime time(state.next.Misses() ? millisecondsAHeldFrame : millisecondsAFrame);
    DrawWhatIsNew(time);
    SendPictures(time);
}

// Of a triangle that is partly cut off, as much counts as of the box around it.
static float PaintedArea(const Frame& frame, size_t firstIndex, const Rect& clip) {
    const auto corner = [&](size_t i) {
        const Frame::Vertex& vertex = frame.vertices[frame.indices[firstIndex + i]];
        return Vec2{vertex.x, vertex.y};
    };
    const Vec2 a = corner(0), b = corner(1), c = corner(2);
    const float area = std::abs((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y)) / 2;
    const auto [left, right] = std::minmax({a.x, b.x, c.x});
    const auto [bottom, top] = std::minmax({a.y, b.y, c.y});
    const Rect box{left, bottom, right - left, top - bottom}, seen = box.Intersection(clip);
    // A triangle of area 5000 whose box is half inside the clip counts as 2500. The test for area
    // also keeps flat triangles, whose box may have no width or height, from dividing by zero.
    return area > 0 && box.Overlaps(clip) ? area * seen.width * seen.height / (box.width * box.height) : 0;
}

Renderer::Cost Renderer::LastCost() {
    // Four bytes a pixel, and a third more for the smaller copies (1/4 + 1/16 and so on). A
    // texture of 1000 x 1000 comes to about 5.3 megabytes.
    constexpr float megabytesAPixel = 4 * 4 / 3.f / 1e6f;
    const Frame& frame = state.shown;
    Cost cost{.calls = static_cast<int>(frame.calls.size())};
    std::set<const TextureData*> textures;
    for (const Frame::Call& call : frame.calls) {
        for (const TextureData* texture : call.textures)
            if (texture && textures.insert(texture).second)
                cost.textureMegabytes += texture->size.x * texture->size.y * megabytesAPixel;
        for (size_t i = 0; i < call.indexCount; i += 3)
            cost.overdraw +=
                PaintedArea(frame, call.firstIndex + i, frame.clips[static_cast<size_t>(call.clip)].box);
    }
    // From painted pixels to layers: two graphics that each fill the screen give 2.
    cost.overdraw /= frame.Pixels().x * frame.Pixels().y;
    return cost;
}

double Renderer::CardMilliseconds() { return state.cardMilliseconds; }
bool Renderer::HasNewPicture() { return state.hasNew; }
bool Renderer::WaitsForPictures() { return state.next.Misses(); }
void Renderer::SetCalm(bool isAlone) { state.calm.Set(isAlone); }
void Renderer::DrawAgain() { state.drawAgain = true; }
