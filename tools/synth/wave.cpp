#include "synth/wave.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <numeric>

namespace tools {
namespace {
constexpr float turn = 6.2831853f;

// What is struck sings in a few tones of its own: their pitch, strength, and how long they ring (seconds at 440 Hz).
struct Tone {
    float ratio, strength, ring;
};
const std::map<std::string_view, std::array<Tone, 5>> materials{
    {"wood", {{{1, 1, .050f}, {2.57f, .60f, .028f}, {4.05f, .45f, .020f}, {6.32f, .30f, .012f}, {9.1f, .20f, .007f}}}},
    {"metal", {{{1, .7f, .50f}, {2.76f, 1, .42f}, {5.40f, .8f, .30f}, {8.93f, .5f, .20f}, {13.34f, .35f, .12f}}}},
    {"stone", {{{1, 1, .030f}, {1.83f, .9f, .022f}, {3.17f, .8f, .016f}, {5.21f, .6f, .010f}, {8.6f, .5f, .006f}}}},
    {"glass", {{{1, 1, .80f}, {2.32f, .5f, .60f}, {4.25f, .35f, .40f}, {6.63f, .22f, .25f}, {9.38f, .12f, .15f}}}},
    {"skin", {{{1, 1, .160f}, {1.59f, .55f, .090f}, {2.14f, .40f, .070f}, {2.65f, .25f, .050f}, {3.5f, .15f, .030f}}}},
};
// A throat lets four bands through; where they lie makes the vowel.
const std::map<char, std::array<float, 4>> vowels{
    {'a', {800, 1150, 2900, 3900}}, {'e', {400, 1600, 2700, 3300}}, {'i', {350, 1700, 2700, 3700}},
    {'o', {450, 800, 2830, 3800}},  {'u', {325, 700, 2530, 3500}},
};
const std::map<std::string_view, int> waves{{"sine", 0},  {"saw", 1},   {"square", 2}, {"triangle", 3}, {"pulse", 4},
                                            {"noise", 5}, {"pluck", 6}, {"strike", 7}, {"rub", 8},      {"use", 9}};
}  // namespace

bool isWave(std::string_view name) { return waves.contains(name); }
bool isMaterial(std::string_view name) { return materials.contains(name); }
bool areVowels(std::string_view letters) {
    return std::all_of(letters.begin(), letters.end(), [](char letter) { return vowels.contains(letter); });
}

Wave::Wave(const Layer& layer, uint32_t seed) : layer_(layer), kind_(Kind(waves.at(layer.wave))), noise_(seed) {
    if (kind_ == Kind::Pluck) {
        string_.resize(std::max<size_t>(2, size_t(sampleRate / layer.hz.from)));
        float soft = 0;
        for (float& x : string_) x = soft = soft * 0.5f + noise_.next() * 0.5f;
        const float middle = std::accumulate(string_.begin(), string_.end(), 0.f) / float(string_.size());
        for (float& x : string_) x -= middle;  // a string at rest doesn't lie beside itself: nobody hears it sink back
    }
}

float Wave::next(float hz, float seconds) {
    phase_ += hz / sampleRate;
    float x = 0;
    switch (kind_) {
        case Kind::Pluck: x = pluck(); break;
        case Kind::Strike: x = strike(seconds); break;
        case Kind::Rub: x = rub(seconds); break;
        default: x = plain(float(phase_ - std::floor(phase_)));
    }
    return layer_.vowel.empty() ? x : speak(x, seconds);
}

// "uia": the mouth moves from one vowel to the next over the layer's length.
float Wave::speak(float x, float seconds) {
    float place = std::min(seconds / layer_.len, 0.9999f) * float(layer_.vowel.size() - 1), t = place - std::floor(place);
    size_t letter = size_t(place);
    auto& from = vowels.at(layer_.vowel[letter]);
    auto& to = vowels.at(layer_.vowel[std::min(letter + 1, layer_.vowel.size() - 1)]);
    float spoken = 0, share = 2;
    for (size_t i = 0; i < 4; ++i, share *= 0.6f)
        spoken += throat_[i].run(x, (from[i] + (to[i] - from[i]) * t) * layer_.size, 9, Filter::Band) * share;
    return spoken;
}

float Wave::plain(float phase) {
    switch (kind_) {
        case Kind::Sine: return std::sin(turn * phase);
        case Kind::Saw: return 2 * phase - 1;
        case Kind::Square: return phase < 0.5f ? 1 : -1;
        case Kind::Triangle: return 4 * std::fabs(phase - 0.5f) - 1;
        case Kind::Pulse: return phase < 0.12f ? 1 : -0.136f;  // as vocal cords open
        default: return noise_.next();
    }
}

float Wave::pluck() {
    float x = string_[place_];
    size_t after = (place_ + 1) % string_.size();
    string_[place_] = (x + string_[after]) * 0.5f * layer_.ring;
    place_ = after;
    return x;
}

float Wave::strike(float seconds) const {
    float x = 0, hz = layer_.hz.from;
    for (auto& tone : materials.at(layer_.of)) {
        if (hz * tone.ratio > 16000) break;
        float ring = tone.ring * std::sqrt(440 / hz);  // what is smaller falls silent sooner
        x += tone.strength * std::exp(-seconds / ring) * std::sin(turn * hz * tone.ratio * seconds);
    }
    return x * 0.5f;
}

// A wet finger goes round it: each tone is two that beat against each other, and they take turns in coming forward.
float Wave::rub(float seconds) const {
    double x = 0, apart = 0.0031, swell = 0.6;
    for (auto& tone : materials.at(layer_.of)) {
        if (layer_.hz.from * tone.ratio > 12000) break;
        double way = phase_ * tone.ratio * 2 * M_PI, forward = 0.65 + 0.35 * std::sin(2 * M_PI * swell * seconds + 9 * apart * 1000);
        x += std::sqrt(tone.strength) * forward * (std::sin(way) + 0.8 * std::sin(way * (1 + apart)));
        apart *= 0.83, swell *= 1.7;
    }
    return float(x * 0.25);
}

}  // namespace tools
