// Score: the notes of a MIDI file, and the hands that play them.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

class Score {
public:
    explicit Score(const std::string& midi);
    double seconds() const;  // whole bars
    // No hand is a clock: each note comes a little early or late, louder or softer; the same notes always in the same way.
    void loosen();
    std::string midi() const;

private:
    struct Event {
        long tick;
        std::string bytes;
        bool isNote(int kind) const { return (uint8_t(bytes[0]) & 0xf0) == kind; }
    };
    std::vector<std::vector<Event>> tracks_;
    std::string head_;
    int ticksPerQuarter_ = 0;
    double quarter_ = 0, bar_ = 0;  // seconds, at the beginning; ticks
};
