// Lists the sounds of the catalogue by how loud they are to the ear, for those who balance them: the strongest tenth of a
// second in dB, of music the mean, as both ears hear it with the volume that the catalogue gives.
//   loudness CATALOGUE.xml ASSETS        the built ones
#include <sndfile.h>
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numeric>
#include <pugixml.hpp>
#include <stdexcept>
#include <vector>
#include "common/ear.h"
#include "common/mistake.h"

namespace {
double loudness(const std::string& file, bool music) {
    SF_INFO info{};
    SNDFILE* in = sf_open(file.c_str(), SFM_READ, &info);
    if (!in) throw std::runtime_error(file + " can't be read; build the assets first");
    std::vector<float> samples(size_t(info.frames * info.channels));
    sf_readf_float(in, samples.data(), info.frames);
    sf_close(in);
    size_t window = size_t(info.samplerate / 10), channels = size_t(info.channels);
    std::vector<double> power(size_t(info.frames) + window);
    for (size_t c = 0; c < channels; ++c) {
        tools::Ear ear(info.samplerate);
        for (size_t i = 0; i < power.size(); ++i) {
            double x = ear.hear(i * channels + c < samples.size() ? samples[i * channels + c] : 0);
            power[i] += x * x * (channels == 1 ? 2 : 1);
        }
    }
    if (music) return 10 * std::log10(std::accumulate(power.begin(), power.end(), 1e-12) / double(info.frames));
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
            bool music = clip.starts_with("music/");
            std::string file = music ? clip + ".ogg" : "sounds/" + clip + ".wav";
            double volume = 20 * std::log10(item.attribute("Volume").as_double(1));
            list.emplace_back(loudness(std::string(words[2]) + "/" + file, music) + volume, clip + "  " + item.attribute("Name").value());
        }
        std::sort(list.rbegin(), list.rend());
        for (auto& [level, name] : list) std::printf("%4.0f  %s\n", level, name.c_str());
    });
}
