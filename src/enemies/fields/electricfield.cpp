/*
 * Adds bolts and sound to the base field: Lie sets isOn_, onLate then lets jump() redraw all Bolts
 * at each flicker, and Go puts them out while the field fades.
 */
#include "enemies/fields/electricfield.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"

namespace Mirk {
static constexpr float reach = 2.3f;

void ElectricField::Lie(int lane) {
    BaseFieldEffect::Lie(lane);
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_ELECTRICITY_kill_electric_kill_wav.Play();  // the stroke
    sound_ = AudioManagerGenerated::Assets_SoundSFX_ELECTRICITY_Fuzzy_Spikey_loop_mono_wav.Play(transform());
    isOn_ = true;
    next_ = 0;
}
void ElectricField::Go() {
    BaseFieldEffect::Go();
    sound_.Stop(GoesIn);
    // Cleared along with the hiding, or the next onLate would draw the bolts again.
    isOn_ = false;
    for (auto& bolt : Bolts) bolt->Hide();
}
void ElectricField::Free() {
    BaseFieldEffect::Free();
    // At once, for a field that is freed before its Go or during the fade.
    sound_.Stop();
}
void ElectricField::OnStartEffect(BaseEnemy& enemy) { enemy.OnElectricEffectStart(IfFree); }
void ElectricField::OnStopEffect(BaseEnemy& enemy) { enemy.OnElectricEffectEnd(); }

void ElectricField::onLate() {
    if (!isOn_ || (next_ -= time.delta) > 0) return;
    next_ = Zigzag::Flickers;
    jump();
}
// From one to the next, and from the last ones out over the ground.
void ElectricField::jump() {
    const vec3 middle = transform().position() + vec3(0, 0.3f, 0);
    auto heart = [&](size_t which) {
        BaseEnemy* enemy = Enemies()[which].get();
        Transform* chest = enemy && enemy->IsAlive() ? enemy->GetHitTransform(HitTypeEnum::Chest) : nullptr;
        return chest ? chest->position() : middle;
    };
    const size_t count = Enemies().size();
    for (size_t which = 0; which < Bolts.size(); ++which) {
        // With 3 enemies and 4 bolts: 0 to 1, 1 to 2, 2 out over the ground, then 0 out over the
        // ground; with nobody, all start in the middle. The -0.1 also keeps the vector from having
        // no length.
        vec3 from = count ? heart(which % count) : middle, out = glm::normalize(vec3(Flicker(), -0.1f, Flicker())) * reach;
        Bolts[which]->Strike(from, which + 1 < count ? heart(which + 1) : middle + out);
    }
}

void ElectricField::describe(Types& types) {
    auto d = types.add<ElectricField, BaseFieldEffect>("ElectricField");
    FIELD(d, Bolts);
}

}  // namespace Mirk
