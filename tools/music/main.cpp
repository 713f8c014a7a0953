// Plays a tune written as ABC notes with a small band of sampled instruments.
//   music TUNE.abc TUNE.ogg SOUNDFONT FOLDER        the folder is for work in between
//
// A tune with the line "%%loop" is cut to its last bar, and what rings on after it is laid over its beginning,
// so that it goes round without a seam. Any other tune ends when it has faded.
#include <sndfile.h>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <fstream>
#include <sstream>
#include "common/ear.h"
#include "common/mistake.h"
#include "common/run.h"
#include "music/score.h"

namespace {
using tools::Mistake;
constexpr int rate = 44100;

// abc2midi only warns where a bar doesn't add up; here that is a mistake.
void toMidi(const std::string& tune, const std::string& midi) {
    std::istringstream said(tools::run({"abc2midi", tune, "-o", midi}));
    for (std::string text; std::getline(said, text);) {
        long line = 0;
        int rest = 0;
        if (std::sscanf(text.c_str(), "%*s in line-char %ld-%*d : %n", &line, &rest) == 1 && rest > 0) throw Mistake(tune, line, text.substr(size_t(rest)));
    }
}

std::vector<float> record(const std::string& midi, const std::string& font, const std::string& wav) {
    tools::run({"fluidsynth", "-ni", "-q", "-g", "0.6", "-r", std::to_string(rate), "-o", "synth.dynamic-sample-loading=1", "-T", "wav", "-F", wav, font, midi});
    SF_INFO info{};
    SNDFILE* in = sf_open(wav.c_str(), SFM_READ, &info);
    if (!in || info.channels != 2) throw std::runtime_error(wav + " can't be read");
    std::vector<float> samples(size_t(info.frames) * 2);
    sf_readf_float(in, samples.data(), info.frames);
    sf_close(in);
    return samples;
}

void closeLoop(std::vector<float>& samples, double seconds) {
    size_t end = size_t(std::lround(seconds * rate)) * 2;
    if (end >= samples.size()) return;
    for (size_t i = end; i < samples.size() && i - end < end; ++i) samples[i - end] += samples[i];
    samples.resize(end);
}

void fadeOut(std::vector<float>& samples) {
    size_t end = samples.size();
    while (end > 2 && std::fabs(samples[end - 1]) < 0.002f && std::fabs(samples[end - 2]) < 0.002f) end -= 2;
    samples.resize(end);
}

// All tunes are equally loud: by their mean power to the ear, as far as their peaks allow.
void setLevel(std::vector<float>& samples) {
    tools::Ear left(rate), right(rate);
    double power = 0;
    float peak = 0;
    for (size_t i = 0; i < samples.size(); ++i) {
        double heard = (i % 2 ? right : left).hear(samples[i]);
        power += heard * heard;
        peak = std::max(peak, std::fabs(samples[i]));
    }
    float gain = std::min(0.04f / float(std::sqrt(power / double(samples.size()))), 0.89f / peak);
    for (float& x : samples) x *= gain;
}

void encode(const std::vector<float>& samples, const std::string& ogg) {
    std::string raw(samples.size() * 2, '\0');
    for (size_t i = 0; i < samples.size(); ++i) {
        int16_t value = int16_t(std::lround(std::clamp(samples[i], -1.f, 1.f) * 32767));
        std::memcpy(raw.data() + i * 2, &value, 2);
    }
    // A fixed serial number: the same notes give the same file.
    tools::run({"oggenc", "-Q", "--serial", "1", "-q", "4", "--raw", "--raw-rate", std::to_string(rate), "-o", ogg, "-"}, raw);
}
}  // namespace

int main(int count, char** words) {
    return tools::guardedMain([&] {
        if (count != 5) throw std::runtime_error("usage: music TUNE.abc TUNE.ogg SOUNDFONT FOLDER");
        std::string tune = words[1], work = std::string(words[4]) + "/" + tune.substr(tune.rfind('/') + 1);
        toMidi(tune, work + ".mid");
        Score score(tools::readFile(work + ".mid"));
        score.loosen();
        std::ofstream(work + ".mid", std::ios::binary) << score.midi();
        auto samples = record(work + ".mid", words[3], work + ".wav");
        bool loop = ("\n" + tools::readFile(tune)).find("\n%%loop") != std::string::npos;
        if (loop) closeLoop(samples, score.seconds());
        else fadeOut(samples);
        setLevel(samples);
        encode(samples, words[2]);
        std::remove((work + ".wav").c_str());
    });
}
