/*
 * Sends finished frames to OpenGL ES. `Open` builds the state for a context and must come before
 * `Upload` and `Show`; `Upload` sends the textures that a frame's calls use, as far as the time
 * allows, and `Show` then draws the calls in order. `Show` switches shader, masks and scissor only
 * when the clip or the kind of shader changes, and sets everything up again after a snapshot.
 * Shaders are made on first use and kept in the shared state until `Close`.
 */
#include "engine/draw/graphics_card.h"

#include <GLES3/gl3.h>

#include <cmath>
#include <map>
#include <utility>

#include "engine/core/format.h"
#include "engine/draw/frame.h"
#include "engine/draw/kept_textures.h"
#include "engine/draw/shader.h"
#include "engine/draw/snapshot.h"
#include "engine/draw/texture_data.h"

namespace {

struct FrameShader {
    Shader shader;
    GLint toClip = -1;
    struct {
        GLint turn, size, edge, part;
    } masks[Frame::masksPerCall];
};

struct State {
    std::map<int, FrameShader> shaders;  // made when first needed
    Shader blurring;
    GLuint vertexArray = 0, vertices = 0, indices = 0;
    GLsync lastFrame = nullptr;
};
State* state = nullptr;

FrameShader& ShaderFor(int masks, bool shapes, bool severalTextures) {
    // Each combination has its own number: 2 masks with shapes and a single texture give 2 * 4 + 2
    // + 0 = 10.
    FrameShader& made = state->shaders[masks * 4 + shapes * 2 + severalTextures];
    if (made.shader) return made;
    made.shader = Shaders::ForFrame(masks, shapes, severalTextures);
    // glUniform calls go to the program in use, so it must be current here. The program remembers
    // its texture units, so they are set just once.
    made.shader.Use();
    made.toClip = made.shader.Place("toClip");
    for (int i = 0; i < Frame::texturesPerCall; i++)
        glUniform1i(made.shader.Place(Format("picture{}", i).c_str()), i);
    for (int i = 0; i < masks; i++) {
        const auto place = [&](const char* name) {
            return made.shader.Place(Format("{}{}", name, i).c_str());
        };
        made.masks[i] = {place("turn"), place("size"), place("edge"), place("part")};
        // The masks' shapes come after the units of the call's own textures: mask 1 reads unit 5.
        glUniform1i(place("shape"), Frame::texturesPerCall + i);
    }
    return made;
}

void SetMask(const FrameShader& shader, int i, const Frame::Mask& mask, bool shapes) {
    const auto& places = shader.masks[i];
    const Matrix& m = mask.toMask;
    glUniform4f(places.turn, m.a, m.b, m.c, m.d);
    glUniform4f(places.size, mask.halfSize.x, mask.halfSize.y, mask.radius, mask.isHole ? 1 : 0);
    // A softness of 8 sends 1/8 with 0, or with 1 for a hole; a softness of up to 1 pixel sends 1
    // with 0.5 for both.
    const bool isSoft = mask.softness > 1;
    glUniform4f(places.edge, isSoft ? 1 / mask.softness : 1,
                !isSoft       ? .5f
                : mask.isHole ? 1.f
                              : 0.f,
                m.tx, m.ty);
    if (!shapes) return;
    // Starts at the far edge with a negative height, because `part` counts from the top and the
    // mask's own coordinates go up: y 0.25 and height 0.5 are sent as 0.75 and -0.5.
    glUniform4f(places.part, mask.part.x, mask.part.Top(), mask.part.width, -mask.part.height);
    // With the shape shader every mask reads a texture, so one without a shape gets the white one.
    // This leaves a later unit current; `Draw` goes back to the first.
    glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + Frame::texturesPerCall + i));
    (mask.shape ? *mask.shape : TextureData::White()).Bind();
}

// What all calls behind the same masks share.
void UseClip(const Frame& frame, const Frame::Clip& clip, bool severalTextures) {
    bool shapes = false;
    // One mask with a shape is enough to choose the shape shader for the whole clip.
    for (int i = 0; i < clip.maskCount; i++) shapes |= clip.masks[static_cast<size_t>(i)].shape != nullptr;
    const FrameShader& shader = ShaderFor(clip.maskCount, shapes, severalTextures);
    shader.shader.Use();
    // Clip space is 2 wide and 2 high, so this is its length per screen pixel.
    glUniform2f(shader.toClip, 2 / frame.Pixels().x, 2 / frame.Pixels().y);
    for (int i = 0; i < clip.maskCount; i++) SetMask(shader, i, clip.masks[static_cast<size_t>(i)], shapes);
    // Rounds outwards so that partly covered pixels stay: a box from 10.4 to 20.2 becomes left 10
    // and width 11.
    const int left = int(std::floor(clip.box.x)), bottom = int(std::floor(clip.box.y));
    glScissor(left, bottom, std::max(0, int(std::ceil(clip.box.Right())) - left),
              std::max(0, int(std::ceil(clip.box.Top())) - bottom));
}

void Draw(const Frame::Call& call) {
    for (size_t i = call.textureCount; i-- > 0;) {  // everybody else expects the first unit to be current
        glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + i));
        call.textures[i]->Bind();
    }
    // With an index buffer bound, the last argument is an offset in bytes: first index 300 becomes
    // 1200.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(static_cast<uintptr_t>(call.firstIndex) * sizeof(uint32_t)));
}

void BeginDrawing(const Frame& frame) {
    glViewport(0, 0, static_cast<GLsizei>(frame.Pixels().x), static_cast<GLsizei>(frame.Pixels().y));
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    // Expects colours already multiplied by alpha, as the vertices carry them.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // The vertex array brings the index buffer along but not GL_ARRAY_BUFFER, which is bound
    // separately for the upload in `Show`.
    glBindVertexArray(state->vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, state->vertices);
}

// Frames that wait in the driver's queue answer late to a touch, and keep textures alive that are long gone.
void AwaitFrameBefore() {
    constexpr GLuint64 longestWait = 1'000'000'000;  // nanoseconds
    // Sets a fence behind the frame just sent and waits for the one before it, so the card may lag
    // by about one frame. The first frame has nothing to wait for, and a stuck card holds this up
    // for a second at most.
    const GLsync before = std::exchange(state->lastFrame, glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0));
    if (!before) return;
    glClientWaitSync(before, GL_SYNC_FLUSH_COMMANDS_BIT, longestWait);
    glDeleteSync(before);
}

}  // namespace

void GraphicsCard::Open() {
    state = new State;
    TextureData::BeginContext();
    TextureSheets::Forget();
    GLint largest = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
    TextureData::SetLargest(std::min(largest, 8192));
    glGenVertexArrays(1, &state->vertexArray);
    glGenBuffers(1, &state->vertices);
    glGenBuffers(1, &state->indices);
    glBindVertexArray(state->vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, state->vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, state->indices);
    using Vertex = Frame::Vertex;
    const auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
    // One attribute carries x, y, u and v, which lie next to each other in the vertex.
    glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 4, GL_UNSIGNED_SHORT, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, colour)));
    glVertexAttribPointer(2, 1, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, grey)));
    // Not normalized, unlike the grey above: texture 2 arrives as 2.0, while grey 255 arrives as
    // 1.0.
    glVertexAttribPointer(3, 1, GL_UNSIGNED_BYTE, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, texture)));
    for (GLuint i = 0; i < 4; i++) glEnableVertexAttribArray(i);
}

void GraphicsCard::Close() {
    KeptTextures::Forget();
    delete state;  // the context takes the rest with it
    state = nullptr;
}

bool GraphicsCard::IsOpen() { return state != nullptr; }

bool GraphicsCard::Upload(const Frame& frame, SendingTime& time) {
    TextureData::FreeUnused();
    // Stops at the first texture that isn't done in time and returns false; those after it are not
    // tried in this call.
    for (const Frame::Call& call : frame.calls)
        for (size_t i = 0; i < call.textureCount; i++)
            if (!call.textures[i]->UploadWithin(time)) return false;
    return true;
}

void GraphicsCard::Show(const Frame& frame) {
    BeginDrawing(frame);
    // glClear obeys the scissor, which may still be set to the last clip of the frame before.
    glScissor(0, 0, static_cast<GLsizei>(frame.Pixels().x), static_cast<GLsizei>(frame.Pixels().y));
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(frame.vertexCount * sizeof(Frame::Vertex)),
                 frame.vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(frame.indexCount * sizeof(uint32_t)),
                 frame.indices.data(), GL_STREAM_DRAW);
    // No call has clip -1, so the first one is sure to run `UseClip`.
    int clip = -1;
    bool severalTextures = false;
    for (const Frame::Call& call : frame.calls) {
        if (call.snapshot) {
            if (!state->blurring) state->blurring = Shaders::ForBlur();
            call.snapshot->Take(frame.Pixels(), state->blurring);
            // Taking the snapshot uses another shader, so the drawing state is set again, and clip
            // -1 makes the next call choose its shader and scissor afresh.
            BeginDrawing(frame);
            clip = -1;
            continue;
        }
        if (call.clip != clip || severalTextures != (call.textureCount > 1)) {
            clip = call.clip;
            severalTextures = call.textureCount > 1;
            UseClip(frame, frame.clips[static_cast<size_t>(clip)], severalTextures);
        }
        Draw(call);
    }
    AwaitFrameBefore();
}
