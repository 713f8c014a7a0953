// The waves that layers are made of: plain ones, noise, a plucked string, struck and rubbed materials, and a throat.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>
#include "synth/filter.h"
#include "synth/recipe.h"

namespace tools {

inline constexpr float sampleRate = 44100;

bool isWave(std::string_view name);
bool isMaterial(std::string_view name);
bool areVowels(std::string_view letters);

// The same numbers on every machine.
class Noise {
public:
    explicit Noise(uint32_t seed) : state_(seed * 7919 + 1) { next(), next(); }
    float next() { return int32_t(state_ = state_ * 1664525u + 1013904223u) / 2147483648.f; }  // -1 to 1

private:
    uint32_t state_;
};

// Samples of one layer, from its first to its last, before its filters and its envelope.
class Wave {
public:
    Wave(const Layer& layer, uint32_t seed);
    float next(float hz, float seconds);   // seconds since its begin

private:
    float plain(float phase);
    float pluck();
    float strike(float seconds) const;
    float rub(float seconds) const;
    float speak(float x, float seconds);

    enum class Kind { Sine, Saw, Square, Triangle, Pulse, Noise, Pluck, Strike, Rub };
    const Layer& layer_;
    Kind kind_;
    Noise noise_;
    double phase_ = 0;           // turns since its begin
    std::vector<float> string_;  // of a plucked one
    size_t place_ = 0;
    Filter throat_[4];
};

}  // namespace tools
