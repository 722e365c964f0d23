#pragma once
#include <cstdint>
#include <memory>
#include <string>

// One clip being read: short ones are decoded once and kept, long ones are decoded on the way.
class Sound {
public:
    static constexpr int rate = 44100;  // of everything that is read: stereo frames a second

    virtual ~Sound() = default;
    // The next frames, two samples each; fewer at the end.
    virtual int Read(int16_t* into, int frames) = 0;
    virtual void Rewind() = 0;

    // From an OGG file; none, with a log line, when it can't be read. It takes a while: call it in the
    // background.
    static std::unique_ptr<Sound> Open(const std::string& file);
    // From the bytes of a fetched file, whatever its name; decoded on the way. None when they are no OGG.
    static std::unique_ptr<Sound> FromBytes(std::string bytes);
    // The same as Open if the clip is short and was decoded before; at once.
    static std::unique_ptr<Sound> Kept(const std::string& file);
    // As long as the clip but without a sound, where there is nothing to hear it with.
    static std::unique_ptr<Sound> Silence(const std::string& file);
};
