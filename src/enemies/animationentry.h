// AnimationEntry: one thing that a figure can do, with the clip for it and the sound that belongs to it. Where there are
// several clips, each figure keeps to one of them.
//
//   entries->HeadEntry.PlayAnimation(CrossFade, AtOnce);        // crosses over at once
//   entries->RunEntry.PlayAnimation(CrossFade, Queued);          // and runs on afterwards
#pragma once
#include "content/sounds/soundentry.h"
#include "enemies/manners.h"
#include "engine/animation/animation.h"

namespace Mirk {

class AnimationEntry {
public:
    static constexpr float Quick = 0.06f;              // a body answers to a blow at once
    static constexpr float Soft = Animation::usualFade;  // into what goes on and on

    AnimationEntry() = default;
    AnimationEntry(std::initializer_list<std::string> clips, float fade = Quick) : AnimationNames(clips), CrossfadeDuration(fade) {}

    std::vector<std::string> AnimationNames;
    SoundEntry Sound;
    float CrossfadeDuration = Quick;

    void Bind(Animation& figure) { figure_ = &figure; }
    const std::string& CurrentAnimName();  // "": it has none
    bool AnimationExist() { return state() != nullptr; }
    bool IsPlaying() { return figure_ && figure_->playing(CurrentAnimName()); }
    float Length();
    bool PlayAnimation(Blend blend, Start start, bool playSound = true);  // false: there is no clip; its sound is heard all the same
    static void describe(Types&);

private:
    AnimationState* state() { return figure_ ? figure_->state(CurrentAnimName()) : nullptr; }
    Ref<Animation> figure_;
    int choice_ = -1;
};

}  // namespace Mirk
