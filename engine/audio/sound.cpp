/*
 * Reads OGG Vorbis data as 16-bit stereo at one fixed rate, whatever its own rate and channels.
 * Opening a file looks first among the clips already decoded; failing that, it decodes a short
 * clip whole and keeps it, or hands out a reader that decodes a long one as it is read. Kept
 * samples and lengths are shared behind one lock, while each reader has its own position.
 */
#include "engine/audio/sound.h"

#include <SDL2/SDL_audio.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstdio>
#include <map>
#include <mutex>
#include <vector>

#include "engine/core/log.h"

namespace {

// At 44100 frames of 4 bytes a second, eight seconds take about 1.4 MB.
constexpr double longestKept = 8;  // seconds

using Samples = std::shared_ptr<const std::vector<int16_t>>;

struct {
    std::mutex lock;
    std::map<std::string, Samples> samples;  // by file
    std::map<std::string, double> seconds;
} kept;

// An OGG file turned into stereo frames of our rate, read and decoded bit by bit: however long it is, it
// holds no more than a moment of it.
class Decoder {
public:
    explicit Decoder(std::FILE* source) : from(source) {
        // NOCLOSE leaves the file to the destructor, which closes it whether or not it turned out
        // to be an OGG.
        opened = from && ov_open_callbacks(from, &file, nullptr, 0, OV_CALLBACKS_NOCLOSE) == 0;
        if (!opened) return;
        const vorbis_info* const info = ov_info(&file, -1);
        channels = info->channels;
        convert = SDL_NewAudioStream(AUDIO_S16SYS, static_cast<Uint8>(channels), static_cast<int>(info->rate),
                                     AUDIO_S16SYS, 2, Sound::rate);
    }
    ~Decoder() {
        if (convert) SDL_FreeAudioStream(convert);
        if (opened) ov_clear(&file);
        if (from) std::fclose(from);
    }
    Decoder(const Decoder&) = delete;
    Decoder& operator=(const Decoder&) = delete;

    bool IsOpen() const { return convert != nullptr; }
    double Seconds() { return std::max(0., ov_time_total(&file, -1)); }

    int Read(int16_t* into, int frames) {
        // A stereo frame takes 4 bytes. Decoding goes on until the converter holds enough for the
        // request or the file has ended.
        while (SDL_AudioStreamAvailable(convert) < frames * 4 && !ended) {
            char part[4096];
            int section = 0;
            const long count = ov_read(&file, part, sizeof part, 0, 2, 1, &section);
            // A hole is a gap in the data, after which reading can go on; other errors count as
            // the end.
            if (count == OV_HOLE) continue;
            ended = count <= 0;
            // Flushing releases the last frames that the converter holds back while it waits for
            // more.
            if (ended)
                SDL_AudioStreamFlush(convert);
            else
                SDL_AudioStreamPut(convert, part, static_cast<int>(count));
        }
        return std::max(0, SDL_AudioStreamGet(convert, into, frames * 4)) / 4;
    }
    // The converter may still hold frames from the old position, and with ended left set Read
    // would decode nothing more.
    void Rewind() {
        ov_pcm_seek(&file, 0);
        SDL_AudioStreamClear(convert);
        ended = false;
    }

private:
    std::FILE* from;
    OggVorbis_File file{};
    SDL_AudioStream* convert = nullptr;
    int channels = 0;
    bool opened = false, ended = false;
};

std::unique_ptr<Decoder> OpenFile(const std::string& path) {
    // A file that can't be opened arrives as null and leaves the decoder closed, so both kinds of
    // failure end in the same log line.
    auto decoder = std::make_unique<Decoder>(std::fopen(path.c_str(), "rbe"));
    if (decoder->IsOpen()) return decoder;
    Log::Fault("no sound in " + path);
    return nullptr;
}

struct LongSound : Sound {
    explicit LongSound(std::unique_ptr<Decoder> decoder) : decoder(std::move(decoder)) {}
    int Read(int16_t* into, int frames) override { return decoder->Read(into, frames); }
    void Rewind() override { decoder->Rewind(); }
    std::unique_ptr<Decoder> decoder;
};

struct FetchedSound : Sound {
    explicit FetchedSound(std::string content)
        : bytes(std::move(content)), decoder(fmemopen(bytes.data(), bytes.size(), "rb")) {}
    int Read(int16_t* into, int frames) override { return decoder.Read(into, frames); }
    void Rewind() override { decoder.Rewind(); }
    // Must stay declared before the decoder, which reads from this memory: it has to be there
    // first and go last.
    std::string bytes;
    Decoder decoder;
};

struct ShortSound : Sound {
    explicit ShortSound(Samples samples) : samples(std::move(samples)) {}
    int Read(int16_t* into, int frames) override {
        // The position counts samples, not frames, hence the 2 here and the halving on return.
        const size_t count = std::min(static_cast<size_t>(frames) * 2, samples->size() - at);
        std::copy_n(samples->begin() + static_cast<std::ptrdiff_t>(at), count, into);
        at += count;
        return static_cast<int>(count / 2);
    }
    void Rewind() override { at = 0; }
    Samples samples;
    size_t at = 0;
};

struct NoSound : Sound {
    // The length is in frames: 2.5 seconds make 110250.
    explicit NoSound(double seconds) : length(static_cast<int64_t>(seconds * rate)) {}
    int Read(int16_t* into, int frames) override {
        const int count = static_cast<int>(std::min<int64_t>(frames, length - at));
        std::fill_n(into, static_cast<size_t>(count) * 2, int16_t{0});
        at += count;
        return count;
    }
    void Rewind() override { at = 0; }
    int64_t length, at = 0;
};

}  // namespace

std::unique_ptr<Sound> Sound::Kept(const std::string& file) {
    const std::lock_guard hold(kept.lock);
    const auto known = kept.samples.find(file);
    return known == kept.samples.end() ? nullptr : std::make_unique<ShortSound>(known->second);
}

std::unique_ptr<Sound> Sound::Open(const std::string& file) {
    if (auto known = Kept(file)) return known;
    auto decoder = OpenFile(file);
    if (!decoder) return nullptr;
    if (decoder->Seconds() > longestKept) return std::make_unique<LongSound>(std::move(decoder));

    auto samples = std::make_shared<std::vector<int16_t>>();
    int16_t part[4096];
    while (const int count = decoder->Read(part, std::size(part) / 2))
        samples->insert(samples->end(), part, part + count * 2);
    // The lock is taken only after decoding, so that Kept needn't wait for it. Two threads may
    // then decode the same file; the later result replaces the earlier, which lives on as long as
    // its reader does.
    const std::lock_guard hold(kept.lock);
    kept.samples[file] = samples;
    return std::make_unique<ShortSound>(samples);
}

std::unique_ptr<Sound> Sound::FromBytes(std::string bytes) {
    auto sound = std::make_unique<FetchedSound>(std::move(bytes));
    return sound->decoder.IsOpen() ? std::move(sound) : nullptr;
}

std::unique_ptr<Sound> Sound::Silence(const std::string& file) {
    const std::lock_guard hold(kept.lock);
    // A file that can't be read keeps the length 0, so it is tried and logged once, and its
    // silence ends at once.
    const auto [place, isNew] = kept.seconds.try_emplace(file, 0);
    if (isNew)
        if (const auto decoder = OpenFile(file)) place->second = decoder->Seconds();
    return std::make_unique<NoSound>(place->second);
}
