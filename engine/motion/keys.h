/*
 * Holds a value as keys in order of time, samples it at any moment, and reads such a row from
 * scene text. ReadKey lets only rising times through, and both the search in IndexAt and the
 * division in At rely on that.
 */
#pragma once
#include <algorithm>
#include <vector>

#include "engine/scene/fields.h"

// A value that changes over time, written as `0:1 0.5:1.2 1:1`: time:value. It glides softly from key to key;
// `~` after a value makes the way to the next key even, `!` makes it a jump.
template <class V>
class Track {
public:
    enum class Pace { Soft, Even, Jump };
    struct Key {
        float time;
        V value;
        Pace pace;
    };

    // Ask this first where a track may be empty, for Reached and At need at least one key.
    bool IsEmpty() const { return keys.empty(); }
    // The last key's value that has been reached.
    const V& Reached(float time) const { return keys[IndexAt(time)].value; }
    V At(float time) const {
        const size_t i = IndexAt(time);
        const Key& from = keys[i];
        // Before the first key and after the last one the nearest value holds.
        if (i + 1 == keys.size() || time <= from.time || from.pace == Pace::Jump) return from.value;
        // For `0:1 0.5:1.2` at 0.125 the share is 0.25. Softened it is 0.15625, which gives
        // 1.03125.
        const float share = (time - from.time) / (keys[i + 1].time - from.time);
        return Lerp(from.value, keys[i + 1].value,
                    from.pace == Pace::Even ? share : share * share * (3 - 2 * share));
    }

    std::vector<Key> keys;  // by time, at least one

private:
    // Finds the last key at or before the time, so a key counts from its exact moment on. Before
    // the first key it is 0.
    size_t IndexAt(float time) const {
        const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                           [](float at, const Key& key) { return at < key.time; });
        return next == keys.begin() ? 0 : static_cast<size_t>(next - keys.begin()) - 1;
    }
};

template <class V>
struct FieldType<Track<V>> : PlainField<Track<V>> {
    static constexpr const char* expects = "a row of TIME:VALUE in the order of time";
    static bool Read(Track<V>& track, const SceneValue& value, const SceneFinder& finder) {
        // A single word makes a track of one key, which is a constant.
        if (!value.isList) return ReadKey(track, value.text, finder);
        for (const SceneValue& each : value.list)
            if (!ReadKey(track, each.text, finder)) return false;
        return !track.IsEmpty();
    }

private:
    using Pace = typename Track<V>::Pace;
    static bool ReadKey(Track<V>& track, std::string_view text, const SceneFinder& finder) {
        // Without a colon the whole text is the time, and the reader of V gets an empty value to
        // judge.
        const size_t colon = std::min(text.find(':'), text.size());
        typename Track<V>::Key key{0, {}, Pace::Soft};
        if (!FieldType<float>::Read(key.time, {std::string(text.substr(0, colon))}, finder)) return false;
        text.remove_prefix(std::min(colon + 1, text.size()));
        if (text.ends_with('~')) key.pace = Pace::Even;
        if (text.ends_with('!')) key.pace = Pace::Jump;
        // The mark has to go before the value is read.
        if (key.pace != Pace::Soft) text.remove_suffix(1);
        if (!FieldType<V>::Read(key.value, {std::string(text)}, finder)) return false;
        // Equal times are refused too, as At would divide by 0 between them.
        if (!track.IsEmpty() && key.time <= track.keys.back().time) return false;
        track.keys.push_back(std::move(key));
        return true;
    }
};
