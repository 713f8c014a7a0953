/*
 * Advances clip states, mixes their poses layer by layer and writes the result to the scene. In a
 * frame, advance moves the times and collects due events, starts queued states, mixes, applies the
 * pose and only then calls the events, since their actions may change or destroy the figure.
 * Plays, queues and blends merely change states and call soften. One fade is shared by all layers
 * of a figure: it keeps the difference between the old pose and the new one and lets it shrink.
 */
#include "engine/animation/animation.h"
#include <algorithm>
#include <climits>
#include <cmath>
#include "engine/animation/drift.h"
#include "engine/animation/rig.h"
#include "engine/core/time.h"
#include "engine/scene/sceneobject.h"

namespace engine {
namespace {
// Stands in a binding for a path that led to no object, so places in parts_ must stay below it.
constexpr uint16_t nobody = 0xffff;
// Bits 0 to 2 are position, 3 to 6 rotation, 7 to 9 scale. Shifting right by 7 brings the scale
// bits to where only() expects them.
constexpr uint16_t moved = 0b111, turned = 0b1111000, sized = 0b1110000000;  // among the ten numbers of a pose
constexpr float nearlyOver = 1e-4f;  // frame times add up to a little less than a clip's length
constexpr float letGo = 0.15f;       // an upper layer ends softly

// The list is never freed, so it can still be used while other static objects are being destroyed.
std::vector<Ref<Animation>>& active() {
    static auto* all = new std::vector<Ref<Animation>>;
    return *all;
}

// Numbers that no clip gives stay as they are.
vec3 only(vec3 mixed, vec3 standing, int given) {
    for (int i = 0; i < 3; ++i)
        if (!(given & (1 << i))) mixed[i] = standing[i];
    return mixed;
}

// The part itself counts too; an empty list gives false.
bool hangsOn(const Transform* part, const std::vector<Ref<Transform>>& any) {
    for (; part; part = part->parent())
        for (auto& from : any)
            if (from.get() == part) return true;
    return false;
}
}  // namespace

void animateAll() {
    auto& all = active();
    // Going by index matters: a push during the loop may move the vector's memory. Removal waits
    // until the loop is over, so that no entry is skipped.
    for (size_t i = 0; i < all.size(); ++i)  // clip events may switch on more
        if (Animation* a = all[i].get(); a && a->activeAndEnabled()) a->advance(time.delta, time.unscaledDelta);
    std::erase_if(all, [](auto& a) {
        if (a && !a->activeAndEnabled()) a->listed_ = false;
        return !a || !a->listed_;
    });
}

void Animation::onEnable() {
    // One that is switched off and on again before the next clean-up is still listed, and must not
    // be entered twice, or it would run at double speed.
    if (!std::exchange(listed_, true)) active().emplace_back(this);
    if (playAutomatically_ && !playing()) play();
}

void AnimationState::mixOnly(Transform& from) { only_.emplace_back(&from); }

// ---- states

const std::vector<std::unique_ptr<AnimationState>>& Animation::states() {
    // States are made on first use. The flag is set first, so clips added later are not gone
    // through again.
    if (!std::exchange(made_, true))
        for (auto& clip : clips_)
            if (clip) states_.push_back(std::make_unique<AnimationState>(clip->name(), clip, false));
    return states_;
}
AnimationState* Animation::own(std::string_view clip) {
    for (auto& s : states())
        if (!s->queued_ && s->name_ == clip) return s.get();
    return nullptr;
}
AnimationState* Animation::state(std::string_view clip) {
    for (auto& s : states())
        if (s->queued_ && s->enabled && s->name_ == clip) return s.get();
    return own(clip);
}
void Animation::addClip(Asset<Clip> clip, std::string name) {
    if (!clip) return;
    if (name.empty()) name = clip->name();
    // This also makes the states of the earlier clips, by way of own. Without that, the first call
    // of states() would later give the new clip a second state.
    removeClip(name);
    clips_.push_back(clip);
    states_.push_back(std::make_unique<AnimationState>(std::move(name), std::move(clip), false));
}
void Animation::removeClip(std::string_view name) {
    if (AnimationState* s = own(name)) std::erase(clips_, s->clip_);
    std::erase_if(states_, [&](auto& s) { return s->name_ == name; });
}

// ---- plays

void Animation::start(AnimationState& s, float fade) {
    // A loop that is already seen keeps its time; anything else starts anew. alone stays true only
    // if no other layer has an enabled state.
    bool goesOn = s.enabled && s.phase_ == Phase::Usual && s.clip_->loop(), changes = !goesOn, alone = true;
    for (auto& other : states_) {
        if (other.get() == &s) continue;
        if (other->layer != s.layer) {
            alone &= !other->enabled;
            continue;
        }
        if (other->enabled) changes |= other->phase_ == Phase::Usual;
        end(*other);
    }
    // Those just ended go with the ones still waiting. The state to be started is spared, as it
    // may be a queued one itself.
    std::erase_if(states_, [&](auto& other) { return other->queued_ && !other->enabled && other->layer == s.layer && other.get() != &s; });
    if (!changes) return;  // asking for the same loop again and again must not hold up a fade
    if (!goesOn) {
        end(s);
        s.time = s.speed < 0 ? s.length() : 0;
    }
    s.enabled = true;
    s.weight = 1;
    // A hard cut clears the running fade only when no other layer plays, because that fade may be
    // theirs.
    if (fade > 0 || alone) soften(fade);
}
void Animation::end(AnimationState& s) {
    s.enabled = false;
    s.phase_ = Phase::Usual;
    ++s.plays_;
}

bool Animation::play() { return defaultClip_ && play(defaultClip_->name()); }
bool Animation::play(std::string_view clip) { return crossFade(clip, 0); }
bool Animation::crossFade(std::string_view clip, float seconds) {
    AnimationState* s = state(clip);
    // A queued loop that plays can simply go on, but a queued clip that doesn't loop gives way to
    // the clip's own state, which starts from its beginning.
    if (s && s->queued_ && !s->clip_->loop()) s = own(clip);
    if (s) start(*s, seconds);
    return s;
}
bool Animation::blend(std::string_view clip, float weight, float seconds) {
    AnimationState* s = state(clip);
    if (!s) return false;
    bool plays = s->enabled && s->phase_ == Phase::Usual;
    // A call that changes nothing returns early; repeated each frame, it would otherwise restart
    // the fade and never let it finish.
    if (weight <= 0 ? !plays : plays && s->weight == weight) return true;
    if (weight <= 0) {
        end(*s);
    } else if (!plays) {
        end(*s);
        s->time = s->speed < 0 ? s->length() : 0;
        s->enabled = true;
    }
    s->weight = weight;
    soften(seconds);
    return true;
}

Ref<AnimationState> Animation::playQueued(std::string_view clip) { return crossFadeQueued(clip, 0); }
Ref<AnimationState> Animation::crossFadeQueued(std::string_view clip, float seconds) {
    AnimationState* original = state(clip);
    if (!original) return {};
    auto& s = *states_.emplace_back(std::make_unique<AnimationState>(original->name_, original->clip_, true));
    s.speed = original->speed;
    s.layer = original->layer;
    s.blend = original->blend;
    s.realTime = original->realTime;
    s.only_ = original->only_;
    s.fade_ = seconds;
    s.phase_ = Phase::Waiting;
    // On a free layer the clip thus starts within this call and not a frame later.
    startQueued();
    return &s;
}

// The first that waits on a layer takes over when nothing there has more time left than its fade takes.
void Animation::startQueued() {
    for (size_t i = 0; i < states_.size(); ++i) {
        AnimationState& next = *states_[i];
        if (next.phase_ != Phase::Waiting) continue;
        float left = 0;
        for (size_t k = 0; k < states_.size(); ++k) {
            const AnimationState& s = *states_[k];
            if (s.layer != next.layer) continue;
            if (s.phase_ == Phase::Waiting && k < i) left = INFINITY;
            if (!s.enabled || s.phase_ != Phase::Usual) continue;
            // A clip of 1 second at time 0.75 has 0.25 left at speed 1, so one that waits with a
            // fade of 0.3 starts now. Loops and halted clips never make room.
            if (s.clip_->loop() || s.speed == 0) left = INFINITY;
            else left = std::max(left, (s.speed > 0 ? s.length() - s.time : s.time) / std::fabs(s.speed));
        }
        if (left > next.fade_ + nearlyOver) continue;
        // They stay enabled, so their time goes on and their remaining events come due, but mix
        // passes them over.
        for (auto& s : states_)
            if (s->enabled && s->layer == next.layer) s->phase_ = Phase::Leaving;
        next.phase_ = Phase::Usual;
        next.enabled = true;
        next.time = next.speed < 0 ? next.length() : 0;
        soften(next.fade_);
    }
}

void Animation::stop() {
    for (auto& s : states()) end(*s);
    std::erase_if(states_, [](auto& s) { return s->queued_; });
    fade_ = 0;
}
void Animation::stop(std::string_view clip) {
    for (auto& s : states())
        if (s->name_ == clip) end(*s);
    std::erase_if(states_, [&](auto& s) { return s->queued_ && s->name_ == clip; });
}
void Animation::rewind() {
    for (auto& s : states()) s->time = 0;
}
void Animation::rewind(std::string_view clip) {
    if (AnimationState* s = state(clip)) s->time = 0;
}
// The difference to the new pose can't be known yet; fresh_ makes the next apply measure it.
void Animation::soften(float seconds) {
    fade_ = seconds;
    faded_ = 0;
    fresh_ = true;
}

void Animation::neverSoften(Transform& from) { sharp_.emplace_back(&from); }

bool Animation::playing() const {
    return std::any_of(states_.begin(), states_.end(), [](auto& s) { return s->enabled; });
}
bool Animation::playing(std::string_view clip) const {
    return std::any_of(states_.begin(), states_.end(), [&](auto& s) { return s->enabled && s->name_ == clip; });
}

// ---- one frame

void Animation::advance(float delta, float realDelta) {
    bool any = false, real = realTime_;
    for (auto& s : states_) {
        any |= s->enabled || s->phase_ == Phase::Waiting;
        if (!s->enabled) continue;
        // A single state in real time is enough to run the shared fade in real time.
        real |= s->realTime;
        step(*s, realTime_ || s->realTime ? realDelta : delta);
    }
    // A fade runs on even with nothing enabled: apply then uses the pose that was mixed last.
    if (!any && fade_ <= 0) return;
    if (any) startQueued();
    if (fade_ > 0 && (faded_ += real ? realDelta : delta) >= fade_) fade_ = 0;
    if (any) mix();
    apply();
    if (any) finish();
}

static constinit void* spareStates = nullptr;  // each begins with the place of the next
// The class is final, so all blocks have one size and any spare one fits. Freed blocks stay in the
// chain for later states.
void* AnimationState::operator new(size_t size) {
    return spareStates ? std::exchange(spareStates, *static_cast<void**>(spareStates)) : ::operator new(size);
}
void AnimationState::operator delete(void* state) { *static_cast<void**>(state) = std::exchange(spareStates, state); }

// At speed 0 a state is never over, wherever its time stands.
bool AnimationState::over() const {
    return !clip_->loop() && (speed > 0 ? time >= length() - nearlyOver : speed < 0 && time <= 0);
}

// Time goes on; events that it passes are due. Backwards it calls none.
void Animation::step(AnimationState& s, float delta) {
    float by = delta * s.speed, length = s.length(), from = s.time;
    if (by == 0) return;
    auto pass = [&](float to) {
        // The start counts and the end doesn't, so an event on the border between two frames is
        // called once. Actions are only noted here, as calling them could change the states while
        // advance goes through them.
        for (auto& e : s.clip_->events())
            if (e.time >= from && e.time < to) due_.push_back({&s, s.plays_, &e.action});
    };
    s.time += by;
    if (s.clip_->loop() && length > 0) {
        // In a loop of length 1, going from 0.9 by 0.25 first passes the events from 0.9 on, then,
        // below, those from 0 up to 0.15.
        for (; s.time >= length; s.time -= length, from = 0) pass(INFINITY);
        while (s.time < 0) s.time += length;
    }
    // At the end the time is set to the full length, and the open upper bound lets an event on the
    // very last moment through.
    if (s.over()) s.time = by > 0 ? length : 0;
    if (by > 0) pass(s.over() ? INFINITY : s.time);
}

// Those that are over end, and events are called: these may change anything.
void Animation::finish() {
    bool ended = false, others = false;
    for (auto& s : states_) {
        if (!s->enabled) continue;
        if (s->over()) {
            // Not by end(): that would change plays_ and void the last events of this clip, which
            // are called below.
            s->enabled = false;
            ended |= std::exchange(s->phase_, Phase::Usual) == Phase::Usual;
        } else {
            others = true;
        }
    }
    // The parts that the ended clip held fall back to what still plays. A fade that already runs
    // is left alone.
    if (ended && others && fade_ <= 0) soften(letGo);
    Ref<Animation> self(this);
    // The list is moved out because an action may destroy this object and its members with it.
    auto due = std::exchange(due_, {});
    for (auto& d : due) {
        if (!self) return;  // an action has destroyed the figure
        AnimationState* s = d.state.get();
        // An earlier action may have removed, stopped or restarted the state; its remaining events
        // are then dropped.
        if (!s || s->plays_ != d.plays) continue;
        // The action's text belongs to the clip, which has to outlive the call even if the action
        // removes it.
        Asset<Clip> keep = s->clip_;
        // The action is offered to the figure's own object, then to each parent, until one takes
        // it.
        for (SceneObject* o = &object(); o && !o->call(*d.action);) o = o->parent();
    }
    if (!self) return;
    due.clear();
    due_ = std::move(due);  // its memory is used again
    // Only now, since the events above still needed their states.
    std::erase_if(states_, [](auto& s) { return s->queued_ && !s->enabled && s->phase_ != Phase::Waiting; });
}

void Animation::sample() {
    mix();
    apply();
}

// ---- poses

const Animation::Binding& Animation::bind(const Clip& clip) {
    // Clips with the same objects share one binding, so paths are looked up once. The reference
    // holds until the next binding is added.
    for (auto& b : bindings_)
        if (b.objects == clip.objects()) return b;
    Binding& b = bindings_.emplace_back();
    b.objects = clip.objects();
    for (auto& path : *b.objects) {
        SceneObject* o = object().find(path);
        size_t i = 0;
        while (o && i < parts_.size() && parts_[i].transform.get() != &o->transform()) ++i;
        if (o && i == parts_.size()) {
            Transform& t = o->transform();
            Part& part = parts_.emplace_back();
            part.transform = &t;
            if (o != &object()) part.parent = o->parent()->handle();
            // Walking upwards finds the nearest part first. It stands earlier in parts_, so apply
            // has settled its off flag before it comes to this one.
            for (Transform* up = t.parent(); up && part.above < 0; up = up->parent())
                for (size_t k = 0; k < i; ++k)
                    if (parts_[k].transform.get() == up) part.above = int(k);
            part.rest = part.mixed = {t.localPosition(), t.localRotation(), t.localScale()};
        }
        b.parts.push_back(o ? uint16_t(i) : nobody);
    }
    return b;
}

void Animation::mix() {
    for (Part& p : parts_) p.given = 0;
    // Each round takes the lowest layer not yet done, so with layers 0 and 5 there are two rounds
    // and the gap costs nothing.
    for (int from = INT_MIN;;) {  // from the lowest layer up
        int layer = INT_MAX;
        for (auto& s : states_)
            if (s->enabled && s->phase_ == Phase::Usual && s->layer >= from) layer = std::min(layer, s->layer);
        if (layer == INT_MAX) break;
        for (auto& s : states_)
            if (s->enabled && s->phase_ == Phase::Usual && s->layer == layer && s->weight > 0) add(*s);
        from = layer + 1;
    }
}

void Animation::add(const AnimationState& s) {
    const Binding& binding = bind(*s.clip_);
    float time = s.time;
    if (s.clip_->loop() && s.length() > 0 && time > s.length()) time = std::fmod(time, s.length());
    for (auto& track : s.clip_->tracks()) {
        uint16_t i = binding.parts[track.object];
        if (i == nobody) continue;
        Part& p = parts_[i];
        if (!s.only_.empty() && !hangsOn(p.transform.get(), s.only_)) continue;
        Pose pose = track.at(time * Clip::rate);
        if (s.blend == AnimationBlend::Add) {
            const Pose& first = track.poses[0];
            // With nothing below, the change is added to the pose at rest and not to last frame's
            // result, which would let it grow.
            if (!p.given) p.mixed = p.rest;
            pose.position = p.mixed.position + pose.position - first.position;
            pose.rotation = p.mixed.rotation * glm::conjugate(first.rotation) * pose.rotation;
            pose.scale = p.mixed.scale + pose.scale - first.scale;
            p.mixed = engine::mix(p.mixed, pose, std::min(s.weight, 1.f));
        } else {
            const Pose& below = p.given ? p.mixed : p.rest;
            pose.position = only(pose.position, below.position, track.given);
            pose.scale = only(pose.scale, below.scale, track.given >> 7);
            if (!(track.given & turned)) pose.rotation = below.rotation;
            // Weights are added up as a running average: after a clip of weight 1, one of weight 3
            // gets a share of 3/4. The first clip on a part is taken whole, whatever its weight.
            bool shares = p.given && p.layer == s.layer;  // with others of its layer, by weight
            p.weight = shares ? p.weight + s.weight : s.weight;
            p.mixed = !p.given ? pose : engine::mix(p.mixed, pose, shares ? s.weight / p.weight : std::min(s.weight, 1.f));
            p.layer = s.layer;
        }
        p.given |= track.given;
    }
}

void Animation::apply() {
    // The offset fades along a smooth curve: at a quarter of the time about 0.84 of it is left, at
    // half 0.5.
    float gone = fade_ > 0 ? faded_ / fade_ : 1, left = fade_ > 0 ? 1 - gone * gone * (3 - 2 * gone) : 0;
    bool fresh = std::exchange(fresh_, false) && fade_ > 0;
    for (Part& p : parts_) {
        Transform* t = p.transform.get();
        // One pass is enough, because the part above has been dealt with earlier in the same loop.
        p.off = !t || (p.above >= 0 && parts_[size_t(p.above)].off) ||
                (p.parent.slot && (!t->object().parent() || t->object().parent()->handle() != p.parent));
        if (p.off || !p.given) continue;
        Pose pose = p.mixed;
        // With an offset of nothing, these parts jump to the new pose at once.
        if (fresh && hangsOn(t, sharp_)) p.offset = {vec3(0), {1, 0, 0, 0}, vec3(0)};
        else if (fresh) p.offset = {t->localPosition() - pose.position, t->localRotation() * glm::conjugate(pose.rotation), t->localScale() - pose.scale};
        // In full, the offset gives back the old pose; at 0 the new pose stands alone.
        if (left > 0) {
            pose.position += p.offset.position * left;
            pose.rotation = engine::mix({}, p.offset, left).rotation * pose.rotation;
            pose.scale += p.offset.scale * left;
        }
        // Numbers that no clip gives are read back from the object, so what other code has set
        // there survives.
        if (p.given & moved) t->setLocalPosition(only(pose.position, t->localPosition(), p.given));
        if (p.given & turned) t->setLocalRotation(pose.rotation);
        if (p.given & sized) t->setLocalScale(only(pose.scale, t->localScale(), p.given >> 7));
    }
}

// ---- types

void Animation::describe(Types& types) {
    // Only the settings are entered; states, bindings and parts are built while running.
    auto d = types.add<Animation, Component>("Animation");
    d.field("clips", &Animation::clips_);
    d.field("defaultClip", &Animation::defaultClip_);
    d.field("playAutomatically", &Animation::playAutomatically_);
    d.field("realTime", &Animation::realTime_);
}

void describeAnimation(Types& types) {
    Animation::describe(types);
    Drift::describe(types);
    enterRigs();
}

}  // namespace engine
