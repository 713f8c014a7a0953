// Plays the recipe of a sound into a file, and lists for the build which other recipes it took in.
//   synth RECIPE.snd SOUND.wav [SOUND.d]
#include <sndfile.h>
#include "common/mistake.h"
#include "common/run.h"
#include "synth/mix.h"
#include "synth/wave.h"

namespace {
void write(const std::string& file, const std::vector<float>& samples) {
    SF_INFO info{.samplerate = int(tools::sampleRate), .channels = 1, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
    SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
    if (!out) throw std::runtime_error(file + " can't be written");
    bool good = sf_write_float(out, samples.data(), sf_count_t(samples.size())) == sf_count_t(samples.size());
    if (sf_close(out) != 0 || !good) throw std::runtime_error(file + " can't be written");
}
}  // namespace

int main(int count, char** words) {
    return tools::guardedMain([&] {
        if (count < 3) throw std::runtime_error("usage: synth RECIPE.snd SOUND.wav [SOUND.d]");
        std::vector<std::string> used{words[1]};
        write(words[2], tools::play(tools::readRecipe(words[1]), used));
        if (count > 3) tools::listSources(words[3], words[2], used);
    });
}
