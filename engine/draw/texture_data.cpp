/*
 * Carries a picture from its file to the graphics card and back. A worker decodes it and publishes
 * the result by setting the state to Ready; the drawing thread then asks Home for a place on a
 * shared sheet, or uploads a texture of the picture's own in slices that fit the time given.
 * Upload progress lives in rowsToSend and patches, so one call can stop half-way and a later one
 * goes on from there. A handle counts only in the context it was made in, and dropped handles
 * queue up until FreeUnused deletes them.
 */
#include "engine/draw/texture_data.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <mutex>
#include <utility>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/task.h"
#include "engine/draw/pictures_ahead.h"
#include "engine/files/built_in.h"

namespace {

std::atomic<int> largest{4096};
std::atomic<uint64_t> lastSerial{0};
int currentContext = 0;

// Handles whose textures are gone. The last owner may let go on any thread, but OpenGL calls need
// the thread with the context, so they wait here for FreeUnused.
struct Unused {
    std::mutex lock;
    std::vector<unsigned> handles;
};
// Never destroyed: textures of static duration still come here after main().
Unused& unused = *new Unused;

std::atomic<size_t> allBytesOnCard;

// False for one-channel pixels and for empty ones, so it has to be asked before the bytes are
// packed away.
bool AlphaIsEverywhere(const Pixels& pixels, unsigned char alpha) {
    if (pixels.channels != 4 || pixels.bytes.empty()) return false;
    for (size_t i = 3; i < pixels.bytes.size(); i += 4)
        if (pixels.bytes[i] != alpha) return false;
    return true;
}

}  // namespace

TextureData::TextureData(std::string builtInPath, Vec2 size)
    : size(size), serial(++lastSerial), path(std::move(builtInPath)), state(State::InFile) {}

// Members are set in the order the struct declares them: size is read before the pixels are moved
// out of `from`, and opaque and clear look at the member, which is filled by then.
TextureData::TextureData(Pixels from, std::string builtInPath)
    : size(from.storedSize),
      pixels(std::move(from)),
      serial(++lastSerial),
      path(std::move(builtInPath)),
      state(State::Ready),
      opaque(AlphaIsEverywhere(pixels, 255)),
      clear(AlphaIsEverywhere(pixels, 0)) {}

std::shared_ptr<TextureData> TextureData::Decoded(std::string_view bytes, std::string builtInPath) {
    Pixels decoded = PictureFile::Decode(bytes, largest);
    if (decoded.width == 0) return nullptr;
    const auto texture = std::make_shared<TextureData>(std::move(decoded), std::move(builtInPath));
    texture->MakeCopies();
    return texture;
}

TextureData::TextureData(unsigned handle, Vec2 size)
    : size(size), serial(++lastSerial), state(State::Ready), handle(handle), context(currentContext) {}

TextureData::~TextureData() { LeaveCard(); }

// Each field is swapped for its empty value, so a second call, as from the destructor after
// ReturnToFile, does nothing. A handle from an older context is dropped without being queued: its
// number may by now belong to another texture.
void TextureData::LeaveCard() {
    allBytesOnCard -= std::exchange(bytesOnCard, 0);
    if (home) TextureSheets::Free(std::exchange(home, nullptr));
    const unsigned old = std::exchange(handle, 0);
    if (old == 0 || context != currentContext) return;
    const std::lock_guard hold(unused.lock);
    unused.handles.push_back(old);
}

// A small one takes little room, and is wanted at a moment's notice: a pressed button, a blink.
bool TextureData::IsUnwanted(uint32_t patience) const {
    // Without a path it could not be decoded again, so it has to stay.
    if (path.empty() || !IsReady()) return false;
    // Wanted last in round 100 and with a patience of 30, a large picture is unwanted from round
    // 130 on; a small one only once it is released.
    return isReleased || (!TextureSheets::Takes(pixels) && KeptTextures::Round() - lastWanted >= patience);
}

// The state changes last: as soon as it says InFile, Prepare may start another decoding that fills
// these same fields.
void TextureData::ReturnToFile() {
    LeaveCard();
    pixels = {};
    packed = {};
    patches = {};
    copies = rowsToSend = 0;
    state = State::InFile;
}

TextureData& TextureData::White() {
    static const auto white =
        std::make_shared<TextureData>(::Pixels{4, 4, 4, ::Pixels::Bytes(4 * 4 * 4, 255), {4, 4}});
    white->keepsPixels = true;
    return *white;
}

void TextureData::SetLargest(int pixelsPerSide) { largest = pixelsPerSide; }
int TextureData::Largest() { return largest; }
float TextureData::MegabytesOnCard() { return static_cast<float>(allBytesOnCard) / 1e6f; }

// Raising the number makes every older handle count as missing, so the next upload creates a new
// texture. The queued ones are forgotten, not deleted, as their numbers mean nothing in the new
// context.
void TextureData::BeginContext() {
    currentContext++;
    const std::lock_guard hold(unused.lock);
    unused.handles.clear();
}

void TextureData::FreeUnused() {
    const std::lock_guard hold(unused.lock);
    if (unused.handles.empty()) return;
    glDeleteTextures(static_cast<GLsizei>(unused.handles.size()), unused.handles.data());
    unused.handles.clear();
}

// The state is set before the task is queued, so that a second Prepare doesn't start another one.
// The task holds a shared pointer, which keeps the texture alive until it is done. A late one is
// watched already since its first try.
void TextureData::BeginDecoding() {
    state = State::Decoding;
    if (!isLate) KeptTextures::Watch(shared_from_this());
    Workers::Run([self = shared_from_this(), isShownSmaller = !stretches && !isPlain] {
        try {
            self->Decode(isShownSmaller);
        } catch (const std::exception& error) {
            self->PutOff(error.what());
        }
    });
}

void TextureData::Decode(bool isShownSmaller) {
    const std::optional<std::string> bytes = BuiltIn::Read(path);
    if (bytes) pixels = PictureFile::Decode(*bytes, largest);
    // Covers both a missing file and a damaged one. Prepare only starts from InFile, so a failed
    // picture isn't tried again.
    if (pixels.width == 0) {
        Log::Fault("picture " + path + ": cannot be read");
        state = State::Failed;
        return;
    }
    // Has to come before MakeCopies, which may empty the bytes that this looks at.
    opaque = AlphaIsEverywhere(pixels, 255);
    clear = AlphaIsEverywhere(pixels, 0);
    if (isShownSmaller) MakeCopies();
    PicturesAhead::Add(shared_from_this());
    isLate = false;
    // Pairs with the acquire in IsReady: whoever sees Ready also sees the pixels and copies
    // written above.
    state.store(State::Ready, std::memory_order_release);
}

// What is hidden makes room for it. The log wants a little memory too, so what has been decoded goes first.
void TextureData::PutOff(const char* reason) {
    // Only the first of several failed tries in a row is logged; a decoding that succeeds resets
    // this.
    const bool isFirstTime = !isLate.exchange(true);
    ReturnToFile();
    if (isFirstTime) Log::Error("picture " + path + ": " + reason);
    MainThread::Post(KeptTextures::LetHiddenGo);
}

// Keeps one range that spans all changes: rows 2 to 5 and then 8 to 10 become 2 to 10, and Bind
// sends the rows between them too.
void TextureData::Changed(int first, int end) {
    changedFrom = changedTo > changedFrom ? std::min(changedFrom, first) : first;
    changedTo = std::max(changedTo, end);
}

const TextureSheets::Place& TextureData::Home() {
    static const TextureSheets::Place whole{nullptr, {0, 0, 1, 1}, {}, {}};
    if (home) return *home;
    // One that has a texture, changes its pixels or already has smaller copies stays on its own. A
    // sheet's texture has its copies set, so it never lands on a sheet itself.
    if (handle || keepsPixels || stretches || copies || !TextureSheets::Takes(pixels)) return whole;
    if (isPlain && packed.empty()) return whole;
    if (packed.empty()) MakeCopies();
    const Vec2 decoded{float(pixels.width), float(pixels.height)};
    // A plain picture that was packed before the flag was known: it takes the packed version with
    // its rim as its own pixels, and the place tells which part of that is the picture.
    if (isPlain) {
        home = TextureSheets::Apart(decoded, packed.front());
        pixels = std::move(packed.front());
    } else {
        home = TextureSheets::Add(decoded, std::move(packed));
    }
    packed = {};
    return *home;
}

void TextureData::MakeCopies() {
    if (!TextureSheets::Takes(pixels)) return MakeSmaller();
    packed = TextureSheets::Pack(pixels);
    // Only the bytes go. Width and height stay, because Takes and Home still ask for them.
    pixels.bytes = Pixels::Bytes();
}

void TextureData::MakeSmaller() {
    constexpr int most = 5, smallest = 16;  // a side's pixels
    // `last` points into this vector, so it must not grow beyond what is reserved here.
    patches.reserve(most);
    const Pixels* last = &pixels;
    // Counts the picture itself as the first copy. 1000 x 40 gives 500 x 20 and 250 x 10, then
    // stops as 10 is not above 16: copies is 3.
    for (copies = 1; copies < most && std::min(last->width, last->height) > smallest; copies++) {
        patches.push_back({copies, 0, 0, PictureFile::Shrunk(*last, 2)});
        last = &patches.back().pixels;
    }
}

bool TextureData::UploadWithin(SendingTime& time) {
    const bool isNew = handle == 0 || context != currentContext;
    if (!isNew && rowsToSend == 0 && patches.empty()) return true;
    if (time.IsUp()) return false;
    isNew ? MakeRoomOnCard() : glBindTexture(GL_TEXTURE_2D, handle);
    constexpr int bytesAtOnce = 1 << 19;
    const int row = pixels.width * pixels.channels;
    while (rowsToSend > 0 && !time.IsUp()) {
        // Rows of 2048 pixels with 4 channels take 8192 bytes, so 64 go at once. A row larger than
        // the limit still goes, one at a time.
        const int rows = std::clamp(bytesAtOnce / row, 1, rowsToSend);
        SendRows(pixels.height - rowsToSend, rows);
        time.Sent(size_t(rows) * size_t(row));
        rowsToSend -= rows;
    }
    // The bytes may only be dropped once every row and patch has been sent; until then the next
    // call goes on with them.
    if (rowsToSend > 0 || !SendPatches(time)) return false;
    if (!keepsPixels) pixels.bytes = Pixels::Bytes();
    return true;
}

// A small one is sent in no time when it is drawn, and a place on a sheet is for those that are.
bool TextureData::SendAhead(SendingTime& time) {
    if (!IsReady()) return state != State::Decoding;
    return TextureSheets::Takes(pixels) || UploadWithin(time);
}

void TextureData::Bind() {
    SendingTime unlimited = SendingTime::Unlimited();
    UploadWithin(unlimited);
    // Needed even after an upload, since UploadWithin returns without binding when there is
    // nothing to send.
    glBindTexture(GL_TEXTURE_2D, handle);
    if (changedTo <= changedFrom) return;
    SendRows(changedFrom, changedTo - changedFrom);
    changedFrom = changedTo = 0;
}

void TextureData::CopyFrom(TextureData& other, Rect part, Vec2 to) {
    const auto whole = [](float length) { return static_cast<GLint>(length); };
    Bind();
    other.Bind();
    GLuint buffer = 0;
    glGenFramebuffers(1, &buffer);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, buffer);
    // Binding the other one has replaced this texture as the target of the copy.
    glBindTexture(GL_TEXTURE_2D, handle);
    for (int level = 0; level < copies; level++) {
        const float k = 1.f / static_cast<float>(1 << level);
        glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, other.handle, level);
        glCopyTexSubImage2D(GL_TEXTURE_2D, level, whole(to.x * k), whole(to.y * k), whole(part.x * k),
                            whole(part.y * k), whole(part.width * k), whole(part.height * k));
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &buffer);
}

void TextureData::SendRows(int first, int count) {
    const size_t row = size_t(pixels.width) * size_t(pixels.channels);
    // By default OpenGL expects rows padded to 4 bytes: it would take 8 for a one-channel row of 5
    // pixels and skew the picture.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, pixels.width, count, pixels.channels == 1 ? GL_RED : GL_RGBA,
                    GL_UNSIGNED_BYTE, pixels.bytes.data() + size_t(first) * row);
}

// The oldest first: a later one may have taken the place of one that is gone by now.
bool TextureData::SendPatches(SendingTime& time) {
    auto next = patches.begin();
    for (; next != patches.end() && !time.IsUp(); ++next) {
        const auto& [copy, x, y, part] = *next;
        glTexSubImage2D(GL_TEXTURE_2D, copy, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        part.bytes.data());
        time.Sent(part.bytes.size());
    }
    patches.erase(patches.begin(), next);
    return patches.empty();
}

void TextureData::MakeRoomOnCard() {
    context = currentContext;
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    const bool onlyAlpha = pixels.channels == 1;
    if (isPlain) {
        copies = 0;
        patches = {};
    } else if (copies == 0 && !onlyAlpha && !keepsPixels && !stretches) {
        // The storage below is made for a fixed number of levels, so the smaller copies must be
        // counted first. This is for pictures that no worker has prepared.
        MakeSmaller();
    }
    glTexStorage2D(GL_TEXTURE_2D, std::max(copies, 1), onlyAlpha ? GL_R8 : GL_RGBA8, pixels.width,
                   pixels.height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, copies > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
    // The single channel is read as all four, so a value of 128 arrives in the shader as 128 in
    // red, green, blue and alpha.
    if (onlyAlpha)
        for (const GLenum channel :
             {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // After a lost context the old amount is still counted; without this it would be counted
    // twice.
    allBytesOnCard -= bytesOnCard;
    // Smaller copies add up to about a third: 1024 x 1024 with 4 channels is 4194304 bytes, and
    // 5592405 with them.
    bytesOnCard =
        size_t(pixels.width) * size_t(pixels.height) * (onlyAlpha ? 1 : 4) * (copies > 1 ? 4 : 3) / 3;
    allBytesOnCard += bytesOnCard;
    changedFrom = changedTo = 0;
    rowsToSend = pixels.bytes.empty() ? 0 : pixels.height;  // a sheet has only patches
}
