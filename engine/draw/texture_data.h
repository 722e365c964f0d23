#pragma once
#include <atomic>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/draw/kept_textures.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/sending_time.h"
#include "engine/draw/texture_sheets.h"

// What stands behind a Texture: a picture still in its file, its pixels, or its copy on the graphics card.
struct TextureData : std::enable_shared_from_this<TextureData> {
    enum class State { InFile, Decoding, Ready, Failed };

    explicit TextureData(std::string builtInPath, Vec2 size);  // decoded when it is first drawn
    // Of a built-in picture that is decoded already, `builtInPath` tells where it comes from.
    explicit TextureData(Pixels pixels, std::string builtInPath = {});
    // A picture file's content, ready to be drawn; none when it is damaged. Best called on a worker.
    static std::shared_ptr<TextureData> Decoded(std::string_view bytes, std::string builtInPath = {});
    TextureData(unsigned handle, Vec2 size);  // already on the card; freed with this
    ~TextureData();                           // on any thread; the card's copy goes with the next frame

    bool IsReady() const { return state.load(std::memory_order_acquire) == State::Ready; }
    // Else one that wasn't ready a moment ago is worth waiting for, even if it has become ready since.
    bool HasFailed() const { return state == State::Failed || isLate; }
    // Somebody shows it, or will in a moment: a built-in picture begins to be decoded, or stays so.
    void Prepare() {
        const bool isNewRound = std::exchange(lastWanted, KeptTextures::Round()) != lastWanted;
        isReleased = false;
        if (state.load(std::memory_order_relaxed) == State::InFile && (isNewRound || !isLate))
            BeginDecoding();
    }
    // Its page has closed: unless another one shows it, it needn't wait for its time to be up.
    void Release() { isReleased = true; }
    bool IsUnwanted(uint32_t patience) const;  // in seconds
    // A built-in picture that is ready leaves the memory and the card, until it is wanted again.
    void ReturnToFile();
    bool IsOpaque() const { return opaque && !keepsPixels; }  // once it is ready
    bool IsClear() const { return clear && !keepsPixels; }    // likewise: nothing of it would show
    // Those for where it is drawn smaller; best on the thread that has decoded it.
    void MakeCopies();
    // Sends pixels to the card until the time is up. True when all are there.
    bool UploadWithin(SendingTime& time);
    // The same before it is drawn. True when there is nothing more to wait for.
    bool SendAhead(SendingTime& time);
    // Binds the card's copy to the current texture unit, bringing it up to date first.
    void Bind();
    // The rows from `first` up to `end` of the pixels were written.
    void Changed(int first, int end);

    const Vec2 size;  // in pixels, as stored
    Pixels pixels;    // kept only while the card has none and they aren't packed, or if `keepsPixels`
    bool keepsPixels = false;
    bool stretches = false;  // a sprite with borders: smaller copies would blur it where it is squeezed
    // Shown about as large as it is stored, and too large to pack well: it needs neither smaller copies nor a
    // place on a sheet. A landscape of such pictures is slow to come back, so they stay while there is
    // memory. Counts when set before it is first drawn.
    bool isPlain = false;
    const uint64_t serial;  // never used twice

    // Small pictures live on a sheet that they share; called when drawn.
    const TextureSheets::Place& Home();
    struct Patch {
        int copy, x, y;
        Pixels pixels;
    };
    std::vector<Patch> patches;  // not yet on the card: smaller copies, or pieces of a sheet
    int copies = 0;              // with the picture itself; each is half as large as the one before
    // Between sheets, on the card: a part given in pixels from the top left corner, with its smaller copies.
    void CopyFrom(TextureData& other, Rect part, Vec2 to);

    static TextureData& White();
    static void SetLargest(int pixelsPerSide);  // what the graphics card takes
    static int Largest();
    static float MegabytesOnCard();  // of all textures, shown or not, with their smaller copies
    static void FreeUnused();        // on the thread that draws
    static void BeginContext();      // a new one: whatever older ones held is gone

private:
    void BeginDecoding();
    void Decode(bool isShownSmaller);
    void PutOff(const char* reason);
    void MakeSmaller();
    void LeaveCard();
    void MakeRoomOnCard();
    void SendRows(int first, int count);
    bool SendPatches(SendingTime& time);

    const std::string path;
    std::atomic<State> state;
    std::atomic<bool> isLate = false;  // there was no memory: it is tried once a round, and no frame waits
    uint32_t lastWanted = 0;           // by the looks for unwanted pictures
    bool isReleased = false;
    unsigned handle = 0;
    int context = 0;  // that the handle belongs to
    size_t bytesOnCard = 0;
    int rowsToSend = 0;  // the last ones of its first upload
    bool opaque = false, clear = false;
    int changedFrom = 0, changedTo = 0;
    std::vector<Pixels> packed;                        // for a sheet, until it lives there
    std::shared_ptr<const TextureSheets::Place> home;  // on a sheet, once it lives there
};
