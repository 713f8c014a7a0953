/*
 * Finds the animation entries that a figure's class describes, and steers its clips: their speed,
 * their layers, and the colour of the figure. MirkAwake collects the entries and binds them, so it
 * has to run before the rest is used. The pace of a clip parts them in two: SetSpeed is for those
 * without one, KeepStep for those with one.
 */
#include "enemies/baseanimation.h"
#include "engine/render/skinnedrenderer.h"
#include "foundation/lists/listpool.h"

namespace Mirk {

void BaseAnimation::MirkAwake() {
    BaseBehaviour::MirkAwake();
    AnimationComponent = get<Animation>();
    // Field offsets are counted from the Component part of the object, so the address has to be
    // taken from there.
    char* self = reinterpret_cast<char*>(static_cast<Component*>(this));
    for (const Field& field : type().fields)
        if (field.value == &valueType<AnimationEntry>) entries_.push_back(reinterpret_cast<AnimationEntry*>(self + field.offset));
    for (AnimationEntry* entry : entries_) entry->Bind(*AnimationComponent);
}

AnimationEntry* BaseAnimation::PredictableEntry() {
    for (AnimationEntry* entry : entries_)
        if (entry->EnablesKillCam && entry->IsPlaying()) return entry;
    return nullptr;
}
void BaseAnimation::SetSpeed(float speed) {
    for (auto& state : AnimationComponent->states())
        if (state->clip().pace() <= 0) state->speed = speed;
}
void BaseAnimation::KeepStep(float speed) {
    constexpr float most = 2;  // they burst out of the wood faster than legs can go
    const float size = transform().localScale().x;
    // With a pace of 1.5 and a scale of 2 the feet cover 3 units a second: at a speed of 4.5 the
    // clip runs at 1.5, at 9 it is held at 2.
    for (auto& state : AnimationComponent->states())
        if (const float pace = state->clip().pace() * size; pace > 0) state->speed = std::min(speed / pace, most);
}
bool BaseAnimation::Steps() const {
    return std::ranges::any_of(AnimationComponent->states(), [](auto& state) { return state->enabled && state->clip().pace() > 0; });
}
void BaseAnimation::Paint(PropertyName name, vec4 value) {
    auto parts = ListPool<SkinnedRenderer*>::Get();
    object().getAllInChildren(*parts);
    for (SkinnedRenderer* part : *parts) {
        if (!part->sharedMaterial()) part->setSharedMaterial(Material::make("world"));  // it wasn't drawn yet
        part->material().set(name, value);
    }
}
void BaseAnimation::Flinch(std::string_view clip) {
    AnimationState* flinch = AnimationComponent->state(clip);
    if (!flinch) return;
    flinch->layer = 1;
    // Added to the pose instead of replacing it, so the gait goes on under the flinch.
    flinch->blend = AnimationBlend::Add;
    AnimationComponent->play(clip);
}
void BaseAnimation::PlayOver(std::string_view clip) {
    // One layer above the flinches.
    if (AnimationState* state = AnimationComponent->state(clip)) state->layer = 2;
    AnimationComponent->play(clip);
}

void BaseAnimation::describe(Types& types) { types.add<BaseAnimation, BaseBehaviour>("BaseAnimation"); }

}  // namespace Mirk
