#include "enemies/goblins/goblinbaseanimation.h"
#include "engine/render/skinnedrenderer.h"
#include "foundation/lists/listpool.h"

namespace Mirk {

template <class F>
void GoblinBaseAnimation::each(F f) {
#define ENTRY(name) f(#name, &GoblinBaseAnimation::name)
    ENTRY(IdleEntry); ENTRY(RunEntry); ENTRY(RunInjuredEntry); ENTRY(ShieldWalkEntry); ENTRY(JumpEntry); ENTRY(FlyEntry); ENTRY(LandEntry);
    ENTRY(AttackDwarfSentry); ENTRY(HeadHitEntry); ENTRY(ChestHitEntry); ENTRY(ArmorHitEntry); ENTRY(StunEntry); ENTRY(StunExitEntry);
    ENTRY(ElectricEffect); ENTRY(FireStop); ENTRY(FireRun); ENTRY(HeadEntry); ENTRY(ChestEntry); ENTRY(LegEntry); ENTRY(FireDeath);
    ENTRY(FlyDeathEntry); ENTRY(BallistaEntry); ENTRY(Tower1Entry); ENTRY(Tower1IdleEntry); ENTRY(Tower1BurnEntry); ENTRY(Tower2Entry);
    ENTRY(Tower2IdleEntry); ENTRY(Tower2BurnEntry); ENTRY(Tower3Entry); ENTRY(GameOverEntry); ENTRY(TarSlideEntry);
#undef ENTRY
}

void GoblinBaseAnimation::MirkAwake() {
    BaseBehaviour::MirkAwake();
    AnimationComponent = get<Animation>();
    each([this](auto, auto entry) { (this->*entry).Bind(*AnimationComponent); });
}
void GoblinBaseAnimation::SetSpeed(float speed) {
    for (auto& state : AnimationComponent->states()) state->speed = speed;
}
void GoblinBaseAnimation::Paint(PropertyName name, vec4 value) {
    auto parts = ListPool<SkinnedRenderer*>::Get();
    object().getAllInChildren(*parts);
    for (SkinnedRenderer* part : *parts) {
        if (!part->sharedMaterial()) part->setSharedMaterial(Material::make("world"));  // it wasn't drawn yet
        part->material().set(name, value);
    }
}

void GoblinBaseAnimation::describe(Types& types) {
    auto d = types.add<GoblinBaseAnimation, BaseBehaviour>("GoblinBaseAnimation");
    each([&](const char* name, auto entry) { d.field(name, entry); });
}

}  // namespace Mirk
