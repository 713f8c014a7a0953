// A sound is written as a recipe of layers, one to a line:
//
//   # a blunt arrow hits earth
//   sine hz=190>45 len=.16 gain=.9
//   noise low=2400>300 len=.09 gain=.8
//   room gain=.12
//
// "190>45" glides from the first to the second over the layer's length. Times are seconds. STYLE.md lists every word.
#pragma once
#include <string>
#include <vector>

namespace tools {

struct Glide {
    float from = 0, to = 0;
    float at(float t) const;                 // in equal steps to the ear where both have a sign in common
    explicit operator bool() const { return from != 0; }
};

struct Layer {
    std::string wave;
    int line = 0;

    float at = 0, len = 0.3f, gain = 0.5f;   // when, how long, how loud
    float attack = 0.004f, hold = 0;         // rises, stays,
    float curve = 4;                         // and falls: the larger the quicker
    Glide hz{440, 440};
    float vibrato = 0, vibhz = 6;            // share of the pitch, times a second
    float rough = 0;                         // a pitch that can't hold still
    float tremble = 0, tremblehz = 20;       // of the loudness
    Glide low, band, high;                   // filters: what lies below, around, above this pitch stays
    float q = 0.8f;                          // how sharp they are
    float drive = 0;                         // overdriven
    float ring = 0.99f;                      // how long a plucked string rings, up to 1
    float seed = 0;                          // of the noise; 0: its own for each layer. use: another take of the recipe
    std::string vowel;                       // spoken by a throat: "a", or several that flow into each other: "uia"
    float size = 1;                          // of that throat: 1 a man, 1.5 a goblin
    std::string of;                          // strike, rub: the material; use: another recipe
    float pitch = 1;                         // use: plays it faster and higher

    float times = 1, every = 0.1f;           // the layer comes again,
    float fall = 1;                          // each time this much softer,
    float loose = 0;                         // from 0 to 1: by a hand that isn't exact
};

struct Recipe {
    std::string file;
    std::vector<Layer> layers;
    float room = 0;   // share of the small room's answer
    float loop = 0;   // seconds over which the end is woven into the beginning; 0: no loop
    float drive = 0;  // the whole is overdriven: full without a spike at its begin
    float level = 1;  // loudest sample, 1 for most sounds; 0: as in the recipe that it uses, and nothing else
};

Recipe readRecipe(const std::string& file);

}  // namespace tools
