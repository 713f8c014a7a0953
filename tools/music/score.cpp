/*
 * Parses the bytes of a MIDI file into a list of events for each track, shifts the notes a little
 * in time and strength, and puts the bytes together again. The constructor adds up the gaps
 * between events to ticks from the start of the track; loosen moves and sorts events by these
 * ticks, and midi turns them back into gaps. The first tempo and the first time signature found
 * set the pace that the other methods count with.
 */
#include "music/score.h"
#include <algorithm>
#include <cmath>
#include <random>
#include <stdexcept>

namespace {
constexpr int noteOff = 0x80, noteOn = 0x90, programChange = 0xc0, channelPressure = 0xd0, systemEvents = 0xf0, meta = 0xff;
constexpr int tempo = 0x51, timeSignature = 0x58;
constexpr double looseTime = 0.01;  // seconds early or late
constexpr int looseStrength = 8;    // of 127

class Reader {
public:
    explicit Reader(const std::string& bytes) : bytes_(bytes) {}
    size_t at = 0;
    int peek() const { return uint8_t(bytes_.at(at)); }
    long number(int size) {
        long value = 0;
        while (size-- > 0) value = value << 8 | uint8_t(bytes_.at(at++));
        return value;
    }
    long packed() {  // seven bits a byte
        // The high bit says that another byte follows: 0x81 0x48 gives 1 << 7 | 72 = 200. Starting
        // with 128 lets the loop read the first byte.
        long value = 0, byte = 128;
        while (byte & 128) {
            byte = number(1);
            value = value << 7 | (byte & 127);
        }
        return value;
    }
    std::string text(size_t size) {
        // Compared with what is left, since at + size could wrap around for a huge size.
        if (bytes_.size() - at < size) throw std::runtime_error("the notes are cut off");
        at += size;
        return bytes_.substr(at - size, size);
    }

private:
    const std::string& bytes_;
};

std::string number(long value, int size) {
    std::string bytes;
    while (size-- > 0) bytes += char(value >> size * 8);
    return bytes;
}
std::string packed(long value) {
    std::string bytes(1, char(value & 127));
    while (value >>= 7) bytes.insert(bytes.begin(), char((value & 127) | 128));
    return bytes;
}
}  // namespace

Score::Score(const std::string& midi) {
    Reader in(midi);
    head_ = in.text(14);
    ticksPerQuarter_ = uint8_t(head_[12]) << 8 | uint8_t(head_[13]);
    while (in.at < midi.size()) {
        in.text(4);
        size_t size = size_t(in.number(4)), end = in.at + size;
        auto& track = tracks_.emplace_back();
        long tick = 0;
        for (int status = 0; in.at < end;) {
            tick += in.packed();
            if (in.peek() & 128) status = int(in.number(1));  // else the last one goes on
            // Each event keeps its own status, even where the file left it out: after sorting,
            // another event may stand before it.
            std::string bytes(1, char(status));
            if (status >= systemEvents) {
                if (status == meta) bytes += in.text(1);
                std::string text = in.text(size_t(in.packed()));
                auto value = [&](size_t i) { return uint8_t(text.at(i)); };
                // Microseconds in three bytes: 07 A1 20 is 500000, half a second.
                if (status == meta && bytes[1] == tempo && quarter_ == 0) quarter_ = (value(0) << 16 | value(1) << 8 | value(2)) / 1e6;
                // The lower number comes as a power of two: 3/4 is stored as 3 and 2, which at 480
                // ticks makes a bar of 1440.
                if (status == meta && bytes[1] == timeSignature && bar_ == 0) bar_ = ticksPerQuarter_ * 4.0 * value(0) / (1 << value(1));
                bytes += packed(long(text.size())) + text;
            } else {
                int kind = status & 0xf0;
                bytes += in.text(kind == programChange || kind == channelPressure ? 1 : 2);
            }
            track.push_back({tick, bytes});
        }
    }
}

double Score::seconds() const {  // the first track may hold only the pace
    // With 1920 ticks in a bar, a last event at 5700 counts as 3 bars.
    return std::round(double(tracks_.back().back().tick) / bar_) * bar_ / ticksPerQuarter_ * quarter_;
}

// Notes end as early as the next one may begin: it would be cut short by the end of its own string otherwise.
void Score::loosen() {
    std::minstd_rand chance;
    auto upTo = [&](long most) { return long(chance() % (2 * unsigned(most) + 1)) - most; };
    // At half a second and 480 ticks for a quarter this is 9.6, so 10 ticks.
    long most = std::lround(looseTime / quarter_ * ticksPerQuarter_);
    for (auto& track : tracks_) {
        for (auto& event : track) {
            if (event.isNote(noteOff)) event.tick -= most;
            if (!event.isNote(noteOn)) continue;
            event.tick = std::max(0L, event.tick + upTo(most));
            event.bytes[2] = char(std::clamp(event.bytes[2] + upTo(looseStrength), 1L, 127L));
        }
        // The gaps that midi writes need rising ticks. The sort is stable, so an end and a
        // beginning that meet on one tick keep their order.
        std::stable_sort(track.begin(), track.end(), [](const Event& a, const Event& b) { return a.tick < b.tick; });
    }
}

std::string Score::midi() const {
    std::string midi = head_;
    for (auto& track : tracks_) {
        std::string bytes;
        long tick = 0;
        for (auto& event : track) {
            bytes += packed(event.tick - tick) + event.bytes;
            tick = event.tick;
        }
        midi += "MTrk" + number(long(bytes.size()), 4) + bytes;
    }
    return midi;
}
