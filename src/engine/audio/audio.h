// Audio: lets the sources that play be heard. What they answer to the game follows the frames alone; a voice of the
// output only follows them. So the game runs the same without a sound card, and sound never makes it fail.
#pragma once
#include <memory>
#include <string>
#include <vector>
#include "engine/audio/audiosource.h"
#include "engine/core/math.h"
#include "engine/core/type.h"

namespace engine {

class Audio {
public:
    static constexpr int mostVoices = 32;
    Ref<AudioListener> listener;

    // The sound card; or a WAV file that is mixed by frame time. Without either nothing is heard.
    void openCard();
    void openFile(const std::string& wav);  // throws when it can't be written
    void close();
    uint32_t output() const { return output_; }  // changes with every opening; 0: none is open

    void step();                // once a frame
    void pause(bool on);        // everything, while the player is away

private:
    friend class AudioSource;
    struct Output;
    struct Voice {
        unsigned id = 0;        // OpenAL's source
        Ref<AudioSource> source;
        Asset<AudioClip> clip;  // is heard to its end, even when its source is gone
        int steps = 0;          // that are left of a silenced one
    };
    void open(bool toFile);
    void add(AudioSource& source);
    void silence(AudioSource& source);
    void quiet(Voice& voice);
    void advance();             // the sources' own time
    void share();               // the voices among the sources
    void start(AudioSource& source);
    void follow(const AudioSource& source, const Voice& voice);
    vec3 fromEar(const AudioSource& source) const;

    std::vector<Ref<AudioSource>> playing_;
    std::vector<Voice> voices_;
    std::vector<unsigned> starting_;  // together, at the end of the step
    std::shared_ptr<Output> device_;
    uint32_t output_ = 0, openings_ = 0;
};
Audio& audio();

void describeAudio(Types&);

}  // namespace engine
