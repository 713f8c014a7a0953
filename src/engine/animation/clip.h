// A clip moves the objects below an animated one: a hand, a lid, a panel. It is made once and never changes;
// whoever plays it keeps the time (animation.h). Clips stand in rig files (rig.h) or are built from curves in code.
#pragma once
#include <memory>
#include <string>
#include <vector>
#include "engine/core/math.h"
#include "engine/core/resource.h"

namespace engine {

// A value over time. A smooth one never swings beyond its keys, and rests where it turns back.
struct Curve {
    enum class Way : uint8_t { Smooth, Straight, Hold };  // how it goes on from one key to the next
    struct Key {
        float time = 0, value = 0;
        Way way = Way::Smooth;
    };
    std::vector<Key> keys;  // by time
    float at(float time) const;

private:
    float slope(size_t key) const;
};

struct Pose {  // of one object, relative to its parent
    vec3 position{0};
    quat rotation{1, 0, 0, 0};
    vec3 scale{1};
};
Pose mix(const Pose& a, const Pose& b, float t);  // t from 0 to 1

class Clip : public Resource {
public:
    struct Moves {           // one number of one object
        std::string object;  // path below the animated one; "" is itself
        std::string what;    // "localPosition.x", "localRotation.w", "localEulerAngles.z", "localScale.y" and so on
        Curve curve;
    };
    struct Event {
        float time;
        std::string action;  // called on the components of the animated object
    };
    using Objects = std::shared_ptr<const std::vector<std::string>>;

    // Lasts until the last key or event where no length is given.
    Clip(std::string name, const std::vector<Moves>& moves, bool loop = false, std::vector<Event> events = {}, float length = 0);

    // What one object does: one pose when it stands still, else one for each sample.
    struct Track {
        uint16_t object;  // in objects()
        uint16_t given;   // which of the ten numbers of a pose are meant, from position.x on
        std::vector<Pose> poses;
        Pose at(float sample) const;
    };
    static constexpr int rate = 30;  // samples a second
    Clip(std::string name, Objects objects, std::vector<Track> tracks, bool loop, std::vector<Event> events, float length, float pace = 0);

    const std::string& name() const { return name_; }
    float length() const { return length_; }
    bool loop() const { return loop_; }
    float pace() const { return pace_; }  // units a second at which its feet don't slide; 0: it tells none
    const std::vector<Event>& events() const { return events_; }  // by time
    const Objects& objects() const { return objects_; }           // clips of one rig share this list
    const std::vector<Track>& tracks() const { return tracks_; }

    static std::shared_ptr<Clip> load(const std::string& path);  // "Goblin/run": a clip of the rig file "Goblin"

private:
    std::string name_;
    float length_ = 0, pace_ = 0;
    bool loop_ = false;
    std::vector<Event> events_;
    Objects objects_;
    std::vector<Track> tracks_;
};

}  // namespace engine
