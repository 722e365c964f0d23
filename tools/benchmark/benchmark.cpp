// Measures the engine where it must be quick, side by side with what it is compared to. docs/benchmark.md
// tells how to run it and what it said last.
#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <new>
#include <utility>

#include "app/components.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/memory.h"
#include "engine/draw/image.h"
#include "engine/draw/renderer.h"
#include "engine/files/built_in.h"
#include "engine/motion/tween.h"
#include "engine/run/loop.h"
#include "engine/run/window.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"
#include "engine/ui/list_view.h"

namespace {
// Raised by the operator new below on whichever thread it is called, hence atomic.
// MeasureStillness takes the difference over its frames.
std::atomic<long> allocations = 0;
}
// Inlined into the library's own calls, the pair looks mismatched to the compiler.
#pragma GCC diagnostic ignored "-Wmismatched-new-delete"
void* operator new(size_t size) {
    allocations++;
    // malloc may give null for 0 bytes, which would look like a lack of memory.
    if (void* const memory = std::malloc(size ? size : 1)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

// The vertex shader in BareSprites repeats these as 720.0 and 1280.0, so they change together.
constexpr int width = 720, height = 1280;

// Processor time of the main thread; what the graphics card or its stand-in threads do isn't in it.
double Milliseconds() {
    // The clock belongs to the calling thread and stands still while it sleeps: take both ends of
    // a span on one thread.
    std::timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

// The middle one of several, so that a busy computer disturbs little.
template <class Run>
double Typical(int times, Run run) {
    std::vector<double> all;
    all.reserve(static_cast<size_t>(times));
    for (int i = 0; i < times; i++) {
        const double start = Milliseconds();
        run();
        all.push_back(Milliseconds() - start);
    }
    // Puts the middle one in its place: of 21 the eleventh, of 100 the 51st. times must be at
    // least 1.
    std::nth_element(all.begin(), all.begin() + times / 2, all.end());
    return all[static_cast<size_t>(times / 2)];
}

void Clear() {
    // An empty scene takes the place of the last one, and BuryDead then lets go of what was
    // replaced, so that it doesn't weigh on the next measurement.
    Stage::Replace(SceneBuilder::BuildScene({}));
    Stage::BuryDead();
}

// ---- sprites
constexpr int spriteCount = 5000, textureCount = 20, spriteSize = 16;

std::vector<unsigned char> PixelsOf(int number) {
    std::vector<unsigned char> pixels(static_cast<size_t>(64 * 64 * 4), 255);
    // Only red differs between pictures, at most 19 * 12 = 228. Green stays 255, which RequireSame
    // takes as the sign of a lit pixel.
    for (size_t i = 0; i < pixels.size(); i += 4) pixels[i] = static_cast<unsigned char>(number * 12);
    return pixels;
}

// Both ways of drawing take their places from here, so that they can be compared pixel by pixel.
// The remainder keeps a sprite whole on the screen: for i = 20 and frame 1, x is 741 % 704 = 37
// and y is 1822 % 1264 = 558.
Vec2 PlaceOf(int i, int frame) {
    return {static_cast<float>((i * 37 + frame) % (width - spriteSize)),
            static_cast<float>((i * 91 + frame * 2) % (height - spriteSize))};
}

// What a program would do that has nothing but these sprites: fill one buffer, send it in one call, with
// all pictures side by side on one texture.
class BareSprites {
public:
    BareSprites() {
        program = glCreateProgram();
        Add(GL_VERTEX_SHADER, R"(#version 300 es
            layout(location = 0) in vec4 place; layout(location = 1) in vec4 colour;
            out vec2 at; out vec4 tint;
            void main() { gl_Position = vec4(place.xy * vec2(2.0 / 720.0, 2.0 / 1280.0) - 1.0, 0, 1);
                          at = place.zw; tint = colour; })");
        Add(GL_FRAGMENT_SHADER, R"(#version 300 es
            precision mediump float;
            in vec2 at; in vec4 tint; uniform sampler2D picture; out vec4 colour;
            void main() { colour = texture(picture, at) * tint; })");
        glLinkProgram(program);
        glGenVertexArrays(1, &array);
        glBindVertexArray(array);
        glGenBuffers(1, &buffer);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        // A corner is 20 bytes: four floats, then four colour bytes from 16 on, which GL_TRUE
        // scales from 255 to 1. A change to Corner must be followed here.
        glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, sizeof(Corner), nullptr);
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Corner), reinterpret_cast<void*>(16));
        glEnableVertexAttribArray(0);
        glEnableVertexAttribArray(1);
        std::vector<uint32_t> indices;
        // Each sprite has four corners and two triangles: the second sprite uses 4, 5, 6 and 6, 5,
        // 7. This doesn't change from frame to frame, so it is uploaded once.
        for (uint32_t i = 0; i < spriteCount * 4; i += 4)
            indices.insert(indices.end(), {i, i + 1, i + 2, i + 2, i + 1, i + 3});
        GLuint indexBuffer = 0;
        glGenBuffers(1, &indexBuffer);
        // The vertex array remembers this binding, so Draw gets the indices by binding the array.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)),
                     indices.data(), GL_STATIC_DRAW);
        glGenTextures(1, &atlas);
        glBindTexture(GL_TEXTURE_2D, atlas);
        // Three levels take a picture from 64 to 32 and 16 pixels, the size at which the sprites
        // are drawn.
        glTexStorage2D(GL_TEXTURE_2D, 3, GL_RGBA8, 64 * textureCount, 64);
        for (int i = 0; i < textureCount; i++)
            glTexSubImage2D(GL_TEXTURE_2D, 0, 64 * i, 0, 64, 64, GL_RGBA, GL_UNSIGNED_BYTE,
                            PixelsOf(i).data());
        glGenerateMipmap(GL_TEXTURE_2D);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    }

    void Draw(int frame) {
        corners.clear();
        for (int i = 0; i < spriteCount; i++) {
            const Vec2 p = PlaceOf(i, frame);
            // 250 sprites in a row share a picture, as in the tree: sprite 600 takes picture 2,
            // from 0.1 to 0.15 of the atlas. The sprite count must be a multiple of the texture
            // count.
            const float left = static_cast<float>(i / (spriteCount / textureCount)) / textureCount;
            const float right = left + 1.f / textureCount;
            // Screen y grows upwards here, so the lower corners get v = 1, the last row of the
            // picture.
            const Corner a{p.x, p.y, left, 1}, b{p.x + spriteSize, p.y, right, 1};
            const Corner c{p.x, p.y + spriteSize, left, 0}, d{p.x + spriteSize, p.y + spriteSize, right, 0};
            corners.insert(corners.end(), {a, b, c, d});
        }
        // The state is set anew each time, since the engine draws in between with the same
        // context.
        glUseProgram(program);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glDisable(GL_SCISSOR_TEST);
        glClear(GL_COLOR_BUFFER_BIT);
        glBindVertexArray(array);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        // A new store each frame, so the driver need not wait until the card has read the last
        // one.
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * sizeof(Corner)),
                     corners.data(), GL_STREAM_DRAW);
        glBindTexture(GL_TEXTURE_2D, atlas);
        glDrawElements(GL_TRIANGLES, spriteCount * 6, GL_UNSIGNED_INT, nullptr);
    }

private:
    struct Corner {
        float x, y, u, v;
        unsigned char colour[4] = {255, 255, 255, 255};
    };
    void Add(GLenum kind, const char* text) const {
        const GLuint shader = glCreateShader(kind);
        glShaderSource(shader, 1, &text, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
    }

    GLuint program, array = 0, buffer = 0, atlas = 0;
    std::vector<Corner> corners;
};

std::vector<unsigned char> ReadScreen() {
    std::vector<unsigned char> pixels(static_cast<size_t>(width * height * 4));
    // Has to run before Window::Present, after which the back buffer's content is no longer
    // defined.
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
}

// A comparison counts only when both have painted the same, and something. Gives the pixels that are lit.
long RequireSame(const std::vector<unsigned char>& tree, const std::vector<unsigned char>& loop) {
    long lit = 0, different = 0;
    for (size_t i = 0; i < tree.size(); i += 4) {
        lit += tree[i + 1] > 0;
        different += std::abs(tree[i] - loop[i]) > 2 || std::abs(tree[i + 1] - loop[i + 1]) > 2;
    }
    if (lit > 0 && different == 0) return lit;
    std::fprintf(stderr, "the tree has lit %ld pixels, and %ld differ from the loop's\n", lit, different);
    std::exit(1);
}

void MeasureSprites() {
    std::vector<Ref<Node>> nodes;
    for (int i = 0; i < textureCount; i++) {
        const Sprite sprite(Texture::FromPixels(64, 64, PixelsOf(i).data()));
        for (int k = 0; k < spriteCount / textureCount; k++) {
            const Ref<Node> node = Node::Make("sprite");
            // With anchors and pivot at the corner and pixels divided by the scale, a node covers
            // the same pixels as the bare loop's sprite.
            node->SetAnchors({0, 0}, {0, 0});
            node->SetPivot({0, 0});
            node->SetSize(Vec2{spriteSize, spriteSize} / Screen::PixelsPerUnit());
            node->Add<Image>()->SetSprite(sprite);
            nodes.push_back(node);
        }
    }
    BareSprites bare;
    int frame = 0;
    const auto drawTree = [&] {
        frame++;
        for (int i = 0; i < spriteCount; i++)
            nodes[static_cast<size_t>(i)]->SetAnchoredPosition(PlaceOf(i, frame) / Screen::PixelsPerUnit());
        Renderer::DrawFrame();
    };
    std::vector<double> tree, loop;
    for (int i = 0; i < 60; i++) {  // in turns, so that both meet the same moments
        tree.push_back(Typical(1, drawTree));
        Window::Present();
        // Uses the frame number that drawTree has just raised, so both have the same places.
        loop.push_back(Typical(1, [&] { bare.Draw(frame); }));
        Window::Present();
    }
    drawTree();
    const auto ofTree = ReadScreen();
    bare.Draw(frame);
    const long lit = RequireSame(ofTree, ReadScreen());
    std::sort(tree.begin(), tree.end());
    std::sort(loop.begin(), loop.end());
    std::printf(
        "%d moving sprites of %d textures: %.2f ms, a bare loop %.2f ms: %.2f times (wanted: 1.25); both "
        "light the same %ld pixels\n",
        spriteCount, textureCount, tree[30], loop[30], tree[30] / loop[30], lit);
    Clear();
}

// ---- a still screen
void MeasureStillness() {
    std::string text;
    // 20 rows of one node and 12 cards with a name each make 20 * 25 = 500 nodes.
    for (int row = 0; row < 20; row++) {
        text += Format("Row pos=0,{} size=1400,120\n  + LayoutGroup\n", row * 125 - 1190);
        for (int card = 0; card < 12; card++)
            text += Format(
                "  Card size=110,110\n    + Image sprite=UI/card\n    Name\n      + Text text=\"第{}关\" "
                "size=36\n",
                card);
    }
    static long layouts = 0;
    // Static, like the counter, so that the hook's lambda can use both without capturing them.
    static const auto layOut = Stage::layoutNode;
    Stage::layoutNode = [](Node& node) { layouts++, layOut(node); };
    Stage::Replace(SceneBuilder::BuildScene(SceneFile::Parse("benchmark", text)));
    // The first frames may lay out and allocate; counting starts after them.
    for (int i = 0; i < 30; i++) MainLoop::RunFrame();
    const long atFirst = std::exchange(layouts, 0), before = allocations;
    for (int i = 0; i < 100; i++) MainLoop::RunFrame();
    // Taken before Typical runs, whose own list allocates.
    const long made = allocations - before;
    const double frame = Typical(100, [] { MainLoop::RunFrame(); });
    std::printf(
        "a still screen of 500 nodes, 240 of them texts: %.2f ms a frame; %ld allocations in 100 frames and "
        "%ld "
        "layouts after the first %ld (wanted: none)\n",
        frame, made, layouts, atFirst);
    Stage::layoutNode = layOut;
    Clear();
    std::printf("an empty screen: %.2f ms a frame\n", Typical(100, [] { MainLoop::RunFrame(); }));
}

// ---- motion
void MeasureMotion() {
    std::vector<Ref<Node>> nodes;
    for (int i = 0; i < 10'000; i++) nodes.push_back(Node::Make("moving"));
    for (const Ref<Node>& node : nodes) MoveAnchored(node, {100, 100}, 1000);
    const auto run = [] {
        Clock::Advance();
        Tweens::Run();
    };
    // The first round stays out of the measurement, with whatever starting the tweens costs.
    run();
    std::printf("10,000 running tweens: %.2f ms a frame (wanted: 1)\n", Typical(100, run));
    Clear();

    class Waiter : public Component {
    public:
        // Never ends by itself: each resumption counts once and waits for the next frame, so
        // little but the cost of resuming is measured.
        Routine Count() {
            while (true) {
                co_await NextFrame();
                frames++;
            }
        }
        int frames = 0;
    };
    const Ref<Waiter> waiter = Node::Make("waiting")->Add<Waiter>();
    for (int i = 0; i < 1000; i++) waiter->StartRoutine(waiter->Count());
    std::printf("1,000 routines: %.2f ms a frame (wanted: 1)\n",
                Typical(100, [] { Routines::Run(Wait::Turn::Frame); }));
    Clear();
}

// ---- a long list
void MeasureList() {
    std::string pictures = BuiltIn::Folder() + "/Game1Thumbnail/Bright";
    std::vector<std::string> files;
    std::error_code none;
    // With the error code a missing folder gives an empty walk rather than an exception, and the
    // check below reports it.
    for (const auto& file : std::filesystem::recursive_directory_iterator(pictures, none))
        if (file.path().extension() != ".sprite") files.push_back(file.path().string());
    if (files.empty()) return (void)std::printf("no pictures for the list: build the content first\n");

    const Ref<Node> window = Node::Make("list");
    window->SetSize(Screen::CanvasSize());
    const Ref<ListView> list = window->Add<ListView>();
    size_t mostAlive = 0;
    int loaded = 0;
    list->Init(2000, [&](ListView& view, int index) {
        const Ref<Node> row = view.NewRow("benchmark_row");
        const Ref<RawImage> picture = row->GetInChildren<RawImage>();
        // Pictures repeat when there are fewer than rows: with 700 files row 1500 shows file 100.
        const auto texture = Texture::FromFile(files[static_cast<size_t>(index) % files.size()]);
        texture.Then([texture, picture, &loaded] {
            loaded++;
            // The row may be gone by the time its picture has loaded; the load is counted all the
            // same.
            if (picture) picture->SetTexture(texture.Result());
        });
        return row;
    });
    for (int i = 0; i < 30; i++) MainLoop::RunFrame();
    ScrollTo(Ref<ScrollArea>(list), {0, 0}, 10);
    double worst = 0, worstDrawing = 0;
    for (int i = 0; i < 600; i++) {
        const double start = Milliseconds();
        // Leaves out the drawing, which is done and timed separately below.
        MainLoop::RunFrame(false);
        const double drawing = Milliseconds();
        Renderer::DrawFrame();
        Window::Present();
        // The longest frame counts here, not the middle one, since a single slow frame is what
        // shows as a jerk in scrolling.
        worst = std::max(worst, drawing - start);
        worstDrawing = std::max(worstDrawing, Milliseconds() - drawing);
        mostAlive = std::max(mostAlive, static_cast<size_t>(list->Content()->ChildCount()));
    }
    std::printf(
        "a list of 2,000 rows from end to end: at most %zu rows alive, %d thumbnails loaded meanwhile; the "
        "longest "
        "frame %.1f ms (wanted: 16), its drawing, with the card's part in software, %.1f ms\n",
        mostAlive, loaded, worst, worstDrawing);
    Clear();
}

// ---- opening a scene
void MeasureOpening() {
    std::string text;
    // Card, Picture, Name and Go: 250 * 4 = 1,000 nodes.
    for (int i = 0; i < 250; i++)
        text += Format(
            "Card{} pos={},{} size=300,200\n  + Image sprite=UI/card\n  Picture anchor=stretch "
            "inset=8,8,8,8\n"
            "    + RawImage\n  Name anchor=bottom size=280,60\n    + Text text=\"关卡 {}\" size=40\n"
            "  Go anchor=top size=100,60\n    + Image sprite=UI/button_leaf\n    + Button\n",
            i, i % 10 * 20, i, i);
    // One opening covers the whole way: parsing, building, starting, layout and letting go of the
    // scene before it.
    const auto open = [&] {
        Stage::Replace(SceneBuilder::BuildScene(SceneFile::Parse("benchmark", text)));
        Stage::RunStarts();
        Stage::FlushLayout();
        Stage::BuryDead();
    };
    std::printf("opening a scene of 1,000 nodes: %.1f ms (wanted: 50)\n", Typical(21, open));
    Clear();
}

}  // namespace

int main(int, char** words) {
    Memory::ReuseLargeBlocks();  // as the game does
    // Two folders up from the program: "out/tools/benchmark" gives "out".
    const std::filesystem::path build = std::filesystem::path(words[0]).parent_path().parent_path();
    BuiltIn::SetFolder((build / "content/builtin").string());
    std::filesystem::create_directories(build / "content/builtin/templates");
    const std::filesystem::path row = build / "content/builtin/templates/benchmark_row.scene";
    // The list asks for this row by its name, so it must be on disk first. The stream is a
    // temporary and closes at the end of the statement, which writes the file out.
    std::ofstream(row)
        << "Row size=1360,300\n  + Image sprite=UI/card\n  Picture anchor=left pos=200,0 size=300,240\n"
           "    + RawImage\n";
    // Comes before the scenes are built, since their texts name components.
    RegisterComponents();
    // The window brings the graphics context that the sprites' GL calls need.
    if (!Window::Open({width, height, true, "benchmark"})) return 1;
    MeasureSprites();
    MeasureStillness();
    MeasureMotion();
    MeasureOpening();
    MeasureList();
    Window::Close();
    std::filesystem::remove(row);
    return 0;
}
