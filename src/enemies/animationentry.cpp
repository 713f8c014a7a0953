#include "enemies/animationentry.h"
#include "engine/scene/sceneobject.h"

namespace Mirk {

const std::string& AnimationEntry::CurrentAnimName() {
    static const std::string none;
    if (AnimationNames.empty()) return none;
    if (choice_ < 0) choice_ = random.range(0, int(AnimationNames.size()));
    return AnimationNames[size_t(choice_)];
}
float AnimationEntry::Length() {
    AnimationState* clip = state();
    return clip ? clip->length() : 0;
}

bool AnimationEntry::PlayAnimation(Blend blend, Start start, bool playSound) {
    if (!figure_) return false;
    if (playSound && Sound.Enabled()) Sound.Play(&figure_->transform());
    const std::string& clip = CurrentAnimName();
    if (clip.empty()) return false;
    if (start == Queued) return bool(blend == CrossFade ? figure_->crossFadeQueued(clip, CrossfadeDuration) : figure_->playQueued(clip));
    return blend == CrossFade ? figure_->crossFade(clip, CrossfadeDuration) : figure_->play(clip);
}

void AnimationEntry::describe(Types& types) {
    auto d = types.add<AnimationEntry>("AnimationEntry");
    FIELD(d, AnimationNames);
    FIELD(d, Sound);
    FIELD(d, CrossfadeDuration);
}

}  // namespace Mirk
