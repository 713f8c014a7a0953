/*
 * Renders a recipe into one channel of samples. Each layer is either synthesised or taken from
 * another recipe, which is played by recursion, and is then added to the whole at its time, as
 * often as it repeats. Room, loop and overdrive work on the finished sum in that order; after them
 * the peak is set, since each of them changes it. Chance comes from Noise objects whose seeds
 * derive from the layer and the take.
 */
#include "synth/mix.h"
#include <algorithm>
#include <cmath>
#include "common/mistake.h"
#include "synth/wave.h"

namespace tools {
namespace {
using Samples = std::vector<float>;

// Grows the sum where the part reaches beyond it and leaves silence in any gap. `at` must not be
// negative, as it becomes an unsigned index.
void add(Samples& to, const Samples& part, float at, float gain) {
    size_t start = size_t(at * sampleRate);
    to.resize(std::max(to.size(), start + part.size()));
    for (size_t i = 0; i < part.size(); ++i) to[start + i] += part[i] * gain;
}

// It falls along a curve that reaches silence just where the layer ends.
float envelope(const Layer& layer, float seconds) {
    if (seconds < layer.attack) return seconds / layer.attack;
    // The lower bound keeps the division below from zero when attack and hold fill the whole
    // layer.
    float falls = std::max(0.004f, layer.len - layer.attack - layer.hold);
    // `left` stays at 1 until the fall begins. Taking off `last` and dividing by 1 - last makes
    // the curve run from exactly 1 to 0; with curve 4 it is down to 0.12 halfway. A curve of 0
    // would divide by zero, which readRecipe refuses.
    float left = std::min(1.f, (layer.len - seconds) / falls), last = std::exp(-layer.curve);
    return (std::exp(-layer.curve * (1 - left)) - last) / (1 - last);
}

// Another take: the whole a little higher or lower, and no layer quite as it was.
void vary(Layer& layer, float bend, Noise& hand) {
    bend *= 1 + 0.02f * hand.next();
    // A filter that is off has a pitch of 0 and stays off, since 0 times the bend is 0.
    for (Glide* pitch : {&layer.hz, &layer.low, &layer.band, &layer.high}) *pitch = {pitch->from * bend, pitch->to * bend};
    layer.gain *= 1 + 0.3f * hand.next();
    layer.at *= 1 + 0.1f * hand.next();
}

Samples playLayer(const Layer& layer, uint32_t seed) {
    Wave wave(layer, seed);
    Noise hand(seed + 5000);
    Filter low, band, high;
    Samples out(size_t(layer.len * sampleRate));
    float drift = 0;
    for (size_t i = 0; i < out.size(); ++i) {
        float t = float(i) / float(out.size()), seconds = float(i) / sampleRate;
        // Goes only 0.4% of the way to each new random value, so the pitch wanders slowly instead
        // of hissing.
        drift += (hand.next() - drift) * 0.004f;
        float bend = 1 + layer.vibrato * std::sin(6.2831853f * layer.vibhz * seconds) + layer.rough * drift * 8;
        float x = wave.next(layer.hz.at(t) * bend, seconds);
        // The filters work in a row and keep their state from sample to sample, so they live
        // outside the loop.
        if (layer.low) x = low.run(x, layer.low.at(t), layer.q, Filter::Low);
        if (layer.band) x = band.run(x, layer.band.at(t), layer.q, Filter::Band);
        if (layer.high) x = high.run(x, layer.high.at(t), layer.q, Filter::High);
        if (layer.drive > 0) x = std::tanh(x * (1 + layer.drive));
        x *= 1 - layer.tremble * (0.5f + 0.5f * std::sin(6.2831853f * layer.tremblehz * seconds));
        // The envelope comes after the overdrive, which would otherwise flatten the rise and fall.
        out[i] = x * envelope(layer, seconds);
    }
    return out;
}

// Reads between neighbouring samples in steps of `pitch`: 1001 samples at pitch 2 become 500. The
// empty sound is answered first because size() - 1 would wrap around.
Samples faster(const Samples& sound, float pitch) {
    if (sound.empty()) return {};
    Samples out(size_t(float(sound.size() - 1) / pitch));
    for (size_t i = 0; i < out.size(); ++i) {
        float place = float(i) * pitch, part = place - std::floor(place);
        size_t at = size_t(place);
        out[i] = sound[at] * (1 - part) + sound[std::min(at + 1, sound.size() - 1)] * part;
    }
    return out;
}

// Four echoes close together: a small room with wooden walls.
void addRoom(Samples& sound, float share) {
    sound.resize(sound.size() + size_t(sampleRate * 0.35f));
    Samples answer(sound.size());
    for (auto [seconds, back] : {std::pair{0.0131f, 0.62f}, {0.0197f, 0.56f}, {0.0273f, 0.50f}, {0.0371f, 0.45f}}) {
        size_t delay = size_t(seconds * sampleRate);
        Samples wall = sound;
        // Reads what it has already written, so each echo echoes again: 0.62, then 0.38, then
        // 0.24. The dry sound is taken off afterwards, so `answer` holds echoes alone.
        for (size_t i = delay; i < wall.size(); ++i) wall[i] += wall[i - delay] * back;
        for (size_t i = 0; i < wall.size(); ++i) answer[i] += wall[i] - sound[i];
    }
    for (size_t i = 0; i < sound.size(); ++i) sound[i] += answer[i] * share * 0.4f;
    // The tail is cut at a fixed length, so its last moments are faded to zero to avoid a click.
    size_t fade = size_t(sampleRate * 0.05f);
    for (size_t i = 0; i < fade; ++i) sound[sound.size() - 1 - i] *= float(i) / float(fade);
}

// The end flows into the beginning, so that nobody hears where the loop turns.
void closeLoop(Samples& sound, float seconds) {
    // At most half the sound, so that the two woven stretches don't overlap.
    size_t fade = std::min(size_t(seconds * sampleRate), sound.size() / 2), rest = sound.size() - fade;
    for (size_t i = 0; i < fade; ++i) {
        float t = 1.5707963f * float(i) / float(fade);
        // The squares of sine and cosine add up to 1, which keeps the loudness even. The first
        // sample becomes sound[rest], the natural successor of sound[rest - 1], on which the loop
        // now ends.
        sound[i] = sound[i] * std::sin(t) + sound[rest + i] * std::cos(t);
    }
    sound.resize(rest);
}

float peak(const Samples& sound) {
    float most = 0;
    for (float x : sound) most = std::max(most, std::fabs(x));
    return most;
}
void setPeak(Samples& sound, float wanted) {
    float most = peak(sound);
    for (float& x : sound) x *= most > 0 ? wanted / most : 0;
}

// Nobody waits for silence.
void trimEnd(Samples& sound) {
    while (!sound.empty() && std::fabs(sound.back()) < 0.0005f) sound.pop_back();
}

// Take 0 is the recipe as written; other takes are varied and shift every seed by 100 a take.
Samples playTake(const Recipe& recipe, uint32_t take, std::vector<std::string>& used) {
    Samples sound;
    float loudest = recipe.level * 0.89f;
    Noise taste(take);
    const float bend = 1 + 0.06f * taste.next();
    for (size_t number = 0; number < recipe.layers.size(); ++number) {
        Layer written = recipe.layers[number];
        uint32_t seed = (written.seed > 0 ? uint32_t(written.seed) : uint32_t(number + 1)) + take * 100;
        if (take) vary(written, bend, taste);
        Samples taken;
        if (written.wave == "use") {
            std::string file = recipe.file.substr(0, recipe.file.rfind('/') + 1) + written.of + ".snd";
            // The comparison catches a recipe that names itself, the count a circle through
            // several files.
            if (file == recipe.file || used.size() > 20) throw Mistake(recipe.file, written.line, "a recipe can't use itself");
            used.push_back(file);
            // A seed on a use layer picks the take of the used recipe; without one the current
            // take is passed down.
            taken = faster(playTake(readRecipe(file), written.seed > 0 ? uint32_t(written.seed) : take, used), written.pitch);
            if (recipe.level == 0) loudest = peak(taken);
        }
        Noise hand(seed + 9000);
        float gain = written.gain;
        // The first turn is exact, and looseness touches only the later ones. Gain 0.8 with fall
        // 0.5 plays at 0.8, 0.4 and 0.2.
        for (int turn = 0; turn < int(written.times); ++turn, gain *= written.fall) {
            Layer layer = written;
            float late = turn ? written.loose * written.every * 0.5f * hand.next() : 0;
            float bend = 1 + (turn ? written.loose * 0.25f * hand.next() : 0), soft = 1 - (turn ? written.loose * 0.5f * std::fabs(hand.next()) : 0);
            layer.hz = {layer.hz.from * bend, layer.hz.to * bend};
            float at = std::max(0.f, written.at + float(turn) * written.every + late);
            add(sound, taken.empty() ? playLayer(layer, seed + uint32_t(turn) * 31) : taken, at, gain * soft);
        }
    }
    if (recipe.room > 0) addRoom(sound, recipe.room);
    if (recipe.loop > 0) closeLoop(sound, recipe.loop);
    if (recipe.drive > 0) {
        // With drive 2 the peak is raised to 3, which tanh presses to 0.995, while a sample a
        // third as loud comes out at 0.76.
        setPeak(sound, 1 + recipe.drive);
        for (float& x : sound) x = std::tanh(x);
    }
    setPeak(sound, loudest);
    // A loop keeps its quiet end, as cutting it would move the seam.
    if (recipe.loop == 0) trimEnd(sound);
    return sound;
}
}  // namespace

std::vector<float> play(const Recipe& recipe, std::vector<std::string>& used) { return playTake(recipe, 0, used); }

}  // namespace tools
