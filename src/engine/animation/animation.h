// Animation: plays clips on the objects below its own, and calls the actions that clips name.
//
// Every clip has a state with its time, speed, weight and layer. Upper layers override lower ones by their weight;
// a part that only one clip moves follows it wholly. With no state enabled all parts keep their last pose.
// A cross-fade ends the old clip at once: the pose as it stands gives way to the new clip's, so that any change is
// soft, also out of a pose that was sampled or out of another fade.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>
#include "engine/animation/clip.h"
#include "engine/scene/component.h"

namespace engine {

enum class AnimationBlend { Mix, Add };  // Add: what the clip changes against its first pose, on top of the rest

// Held by Ref: a queued play has a state of its own, which goes when it has ended.
class AnimationState final : public Object {
public:
    AnimationState(std::string name, Asset<Clip> clip, bool queued) : name_(std::move(name)), clip_(std::move(clip)), queued_(queued) {}
    const std::string& name() const { return name_; }
    const Clip& clip() const { return *clip_; }
    bool queued() const { return queued_; }
    float length() const { return clip_->length(); }
    float normalizedTime() const { return length() > 0 ? time / length() : 0; }
    void setNormalizedTime(float part) { time = part * length(); }
    bool over() const;              // a clip that doesn't loop has come to its end
    void mixOnly(Transform& from);  // moves nothing but this part and what hangs on it; may be called for several

    // Figures queue clips with every shot and blow: the memory is used again.
    static void* operator new(size_t size);
    static void operator delete(void* state);

    bool enabled = false;
    bool realTime = false;  // goes on while the game stands still
    float time = 0, speed = 1, weight = 1;
    int layer = 0;
    AnimationBlend blend = AnimationBlend::Mix;

private:
    friend class Animation;
    enum class Phase : uint8_t { Usual, Waiting, Leaving };  // in the queue; unseen, but its last events are still due
    std::string name_;
    Asset<Clip> clip_;
    bool queued_;
    Phase phase_ = Phase::Usual;
    float fade_ = 0;      // of one that waits
    uint32_t plays_ = 0;  // changes with every start and stop: events of an earlier play are void
    std::vector<Ref<Transform>> only_;
};

class Animation final : public Component {
public:
    static constexpr float usualFade = 0.3f;

    // Direct plays. They end what plays on the clip's layer, and what is queued there. A clip that doesn't loop starts
    // again; one that loops and plays already goes on. False: no such clip.
    bool play();  // the default clip
    bool play(std::string_view clip);
    bool crossFade(std::string_view clip, float seconds = usualFade);
    // After what plays or waits on the layer: behind a clip that loops that is never. Absent: no such clip.
    Ref<AnimationState> playQueued(std::string_view clip);
    Ref<AnimationState> crossFadeQueued(std::string_view clip, float seconds = usualFade);  // starts that much earlier
    // Beside what plays, with a weight; 0 ends it.
    bool blend(std::string_view clip, float weight = 1, float seconds = usualFade);

    void stop();  // all clips and queues; the pose stays
    void stop(std::string_view clip);
    void rewind();
    void rewind(std::string_view clip);
    void sample();               // poses the enabled states as they are, at once
    void soften(float seconds);  // from now on the pose as it stands gives way to what is played
    void neverSoften(Transform& from);  // this part and what hangs on it: a string that snaps

    bool playing() const;
    bool playing(std::string_view clip) const;

    // The one that plays where a queued one does, else the clip's own. Null: no such clip.
    AnimationState* state(std::string_view clip);
    const std::vector<std::unique_ptr<AnimationState>>& states();  // queued ones too

    void addClip(Asset<Clip> clip, std::string name = {});  // its own name by default; replaces one of that name
    void removeClip(std::string_view name);
    const Asset<Clip>& defaultClip() const { return defaultClip_; }
    void setDefaultClip(Asset<Clip> clip) { defaultClip_ = std::move(clip); }
    void setRealTime(bool on) { realTime_ = on; }  // for all its states

    void onEnable() override;
    static void describe(Types&);

private:
    friend void animateAll();
    using Phase = AnimationState::Phase;
    struct Part {  // an object that some clip moves
        Ref<Transform> transform;
        Handle parent;    // one that was taken off the figure is left alone, with all that hangs on it
        int above = -1;   // the nearest part that it hangs on, among those before it
        bool off = false;
        Pose rest;        // as it stood when first moved: for numbers that a clip doesn't give
        Pose mixed;       // what the clips say
        Pose offset;      // from there to the pose that gives way
        uint16_t given = 0;
        int layer = 0;
        float weight = 0;
    };
    struct Binding {
        Clip::Objects objects;
        std::vector<uint16_t> parts;  // for each object, its place in parts_
    };
    struct Due {
        Ref<AnimationState> state;
        uint32_t plays;
        const std::string* action;
    };

    AnimationState* own(std::string_view clip);
    void start(AnimationState& state, float fade);
    void end(AnimationState& state);
    void startQueued();
    void advance(float delta, float realDelta);
    void step(AnimationState& state, float delta);
    void finish();
    void mix();
    void add(const AnimationState& state);
    void apply();
    const Binding& bind(const Clip& clip);

    std::vector<Asset<Clip>> clips_;
    Asset<Clip> defaultClip_;
    bool playAutomatically_ = true, realTime_ = false;

    std::vector<std::unique_ptr<AnimationState>> states_;
    std::vector<Binding> bindings_;
    std::vector<Part> parts_;
    std::vector<Due> due_;
    std::vector<Ref<Transform>> sharp_;  // parts that never soften
    float fade_ = 0, faded_ = 0;  // length of the running fade, and how much of it is over
    bool fresh_ = false;          // it has not met its new pose yet
    bool made_ = false, listed_ = false;
};

// Once a frame, after the routines: clips go on, objects take their poses, then clip events are called.
void animateAll();

void describeAnimation(Types&);

}  // namespace engine
