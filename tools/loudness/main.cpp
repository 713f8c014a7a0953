// Lists the sounds of the catalogue by how loud they are to the ear, for those who balance them: the strongest tenth of a
// second in dB, as both ears hear it with the volume that the catalogue gives.
//   loudness CATALOGUE.xml ASSETS        the built ones
#include <sndfile.h>
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <pugixml.hpp>
#include <stdexcept>
#include <vector>
#include "common/mistake.h"

namespace {
// The ear hardly hears low tones: the A curve, as three filters of second order in a row. All its zeros lie at 1 or -1.
class Ear {
public:
    explicit Ear(double rate) {
        auto pole = [&](double hz) { return (rate - M_PI * hz) / (rate + M_PI * hz); };
        double low = pole(20.599), middle = pole(107.653), upper = pole(737.862), high = pole(12194.2);
        stages_[0] = {-2, 2 * low, -low * low};
        stages_[1] = {-2, middle + upper, -middle * upper};
        stages_[2] = {2, 2 * high, -high * high};
        double w = 2 * M_PI * 1000 / rate, size = 1;  // at 1000 Hz nothing changes
        for (auto& s : stages_) {
            auto part = [&](double a, double b) { return std::hypot(1 + a * std::cos(w) + b * std::cos(2 * w), a * std::sin(w) + b * std::sin(2 * w)); };
            size *= part(s.zero, 1) / part(-s.back, -s.back2);
        }
        gain_ = 1 / size;
    }
    double hear(double x) {
        x *= gain_;
        for (auto& s : stages_) {
            double kept = x + s.back * s.one + s.back2 * s.two;
            x = kept + s.zero * s.one + s.two;
            s.two = s.one;
            s.one = kept;
        }
        return x;
    }

private:
    struct Stage {
        double zero, back, back2, one = 0, two = 0;
    } stages_[3];
    double gain_ = 1;
};

double loudness(const std::string& file) {
    SF_INFO info{};
    SNDFILE* in = sf_open(file.c_str(), SFM_READ, &info);
    if (!in) throw std::runtime_error(file + " can't be read; build the assets first");
    std::vector<float> samples(size_t(info.frames * info.channels));
    sf_readf_float(in, samples.data(), info.frames);
    sf_close(in);
    size_t window = size_t(info.samplerate / 10), channels = size_t(info.channels);
    std::vector<double> power(size_t(info.frames) + window);
    for (size_t c = 0; c < channels; ++c) {
        Ear ear(info.samplerate);
        for (size_t i = 0; i < power.size(); ++i) {
            double x = ear.hear(i * channels + c < samples.size() ? samples[i * channels + c] : 0);
            power[i] += x * x * (channels == 1 ? 2 : 1);
        }
    }
    double sum = 0, most = 1e-12;
    for (size_t i = 0; i < power.size(); ++i) {
        sum += power[i] - (i < window ? 0 : power[i - window]);
        most = std::max(most, sum);
    }
    return 10 * std::log10(most / double(window));
}
}  // namespace

int main(int count, char** words) {
    return tools::guardedMain([&] {
        pugi::xml_document catalogue;
        if (count != 3 || !catalogue.load_file(words[1])) throw std::runtime_error("usage: loudness CATALOGUE.xml ASSETS");
        std::vector<std::pair<double, std::string>> list;
        for (auto& found : catalogue.select_nodes("//AudioItem")) {
            pugi::xml_node item = found.node();
            std::string clip = item.attribute("AudioClips").value();
            clip.resize(std::min(clip.size(), clip.find(';')));
            std::string file = clip.starts_with("music/") ? clip + ".ogg" : "sounds/" + clip + ".wav";
            double volume = 20 * std::log10(item.attribute("Volume").as_double(1));
            list.emplace_back(loudness(std::string(words[2]) + "/" + file) + volume, clip + "  " + item.attribute("Name").value());
        }
        std::sort(list.rbegin(), list.rend());
        for (auto& [level, name] : list) std::printf("%4.0f  %s\n", level, name.c_str());
    });
}
