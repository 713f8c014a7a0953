// ParticleSystem: many small things that fly off and vanish: flat splinters in the light of the sun, or pictures that
// face the camera.
#pragma once
#include <vector>
#include "engine/render/renderer.h"

namespace engine {

enum class ParticleShape : int32_t { Splinter, Picture };

class ParticleSystem : public Renderer {
public:
    bool playOnEnable = true, loop = false;
    float duration = 1;                // of one round; without loop it stops then
    float delay = 0;
    bool emission = true;
    float rate = 0;                    // for each second
    int32_t burst = 0;                 // at the begin of each round
    int32_t maxParticles = 200;

    // Where two numbers stand, each particle draws one between them.
    vec2 lifetime{.5f, .5f}, speed{2, 4}, size{.1f, .1f};
    vec2 angle{0, 360}, spin{-360, 360};  // of a picture: how it lies at first, and how it turns
    vec3 direction{0, 1, 0};           // in the space of the object
    float spread = 30;                 // degrees to each side of it; 180: everywhere
    vec3 box{0};                       // they begin within this size around the object
    float gravity = 0;                 // times 9.81
    float drag = 0;                    // share of the speed that is lost each second: below 1
    bool inWorld = true;               // else they move along with the object

    Color startColor = white, mixColor = white;
    float mixMost = 0;                 // each is mixed with up to so much of mixColor
    float endSize = 0;                 // share of the size at the end of its life
    float fadeFrom = .6f;              // share of its life after which it turns clear
    ParticleShape shape = ParticleShape::Splinter;
    bool plain = false;                // shows its colour whatever the light
    Asset<Texture> picture;            // as wide as the particle's size; its height follows
    vec3 cuts{1};                      // four stand side by side in the picture: shares of its life after which the next one follows; 1: it is one
    int32_t takes = 1;                 // rows of them in the picture: each particle draws one
    bool unscaledTime = false;

    void play(bool childrenToo = true);
    void stop(bool childrenToo = true);  // no new ones; those that fly go on
    void clear(bool childrenToo = true);
    void emit(int count);                // at once, also while it doesn't play
    void simulate(float seconds, bool childrenToo = true, bool restart = false);  // from then on only this moves it
    bool isPlaying() const { return playing_; }  // until the last one has gone, or stop()
    int count() const { return int(particles_.size()); }

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    void onEnable() override;
    void onDisable() override;
    void onLate() override;
    static void describe(Types&);

private:
    struct Particle {
        vec3 position, velocity;
        float age, life, size, angle, spin;
        vec3 axis;
        Color32 color;
        uint32_t cut;                  // the shape of the splinter, or the row in its picture
    };
    template <class F> void each(bool childrenToo, F f);
    void start();
    void advance(float seconds);
    void make(float age);

    std::vector<Particle> particles_;
    float clock_ = 0, owed_ = 0;       // time in this round; particles due but not whole yet
    bool playing_ = false, manual_ = false, burstDone_ = false;
};

}  // namespace engine
