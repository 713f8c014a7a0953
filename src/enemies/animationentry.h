// AnimationEntry: one thing that a figure can do, with the clip for it, and the sound and the particles that belong to it. Where
// there are several clips, each figure keeps to one of them.
//
//   entries->HeadEntry.PlayAnimation(CrossFade, AtOnce);        // crosses over at once
//   entries->RunEntry.PlayAnimation(CrossFade, Queued);          // and runs on afterwards
#pragma once
#include "content/sounds/soundentry.h"
#include "enemies/manners.h"
#include "engine/animation/animation.h"

namespace engine {
class ParticleSystem;
}

namespace Mirk {

class AnimationEntry {
public:
    static constexpr float Quick = 0.06f;              // a body answers to a blow at once
    static constexpr float Soft = Animation::usualFade;  // into what goes on and on

    AnimationEntry() = default;
    AnimationEntry(std::initializer_list<std::string> clips, float fade = Quick) : AnimationNames(clips), CrossfadeDuration(fade) {}
    static AnimationEntry Gait(const std::string& clip);  // arrows can be aimed ahead at who moves like that

    std::vector<std::string> AnimationNames;
    SoundEntry Sound;
    std::vector<Ref<ParticleSystem>> Particle;
    float CrossfadeDuration = Quick;
    bool EnablesKillCam = false;           // where its places will be can be told from the clip

    void Bind(Animation& figure) { figure_ = &figure; }
    const std::string& CurrentAnimName();  // "": it has none
    AnimationState* State() { return figure_ ? figure_->state(CurrentAnimName()) : nullptr; }  // null: there is no clip
    bool AnimationExist() { return State() != nullptr; }
    bool IsPlaying() { return figure_ && figure_->playing(CurrentAnimName()); }
    float Length();

    bool PlayAnimation(Blend blend, Start start, bool playSound = true);  // false: there is no clip; the rest plays all the same
    void PlayParticle();
    void SetSpeed(float speed);            // now, and whenever it is queued
    void Random();                         // from anywhere in the clip: loops of many figures shall not run in step
    bool Sample() { return pose(0); }      // stands as at its beginning, or its end; nothing plays then
    bool SampleEnd() { return pose(1); }
    static void describe(Types&);

private:
    bool pose(float share);
    Ref<Animation> figure_;
    Ref<AnimationState> queued_;           // its last play, where that one had to wait
    float speed_ = -1;                     // of those that wait; below 0: as the clip has it
    int choice_ = -1;
};

}  // namespace Mirk
