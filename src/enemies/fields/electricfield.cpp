#include "enemies/fields/electricfield.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"

namespace Mirk {
namespace {
constexpr int corners = 7;
constexpr float reach = 2.3f, jag = 0.34f;

// What flickers must not change what the game draws by lot.
float noise() {
    static uint32_t state = 1;
    state = state * 1664525 + 1013904223;
    return float(state >> 8) / 8388608.f - 1;
}
}  // namespace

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
    isOn_ = false;
    for (auto& bolt : Bolts) bolt->setCount(0);
}
void ElectricField::Free() {
    BaseFieldEffect::Free();
    sound_.Stop();
}
void ElectricField::OnStartEffect(BaseEnemy& enemy) { enemy.OnElectricEffectStart(IfFree); }
void ElectricField::OnStopEffect(BaseEnemy& enemy) { enemy.OnElectricEffectEnd(); }

void ElectricField::onLate() {
    if (!isOn_ || (next_ -= time.delta) > 0) return;
    next_ = Flickers;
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
    for (size_t bolt = 0; bolt + 1 < Bolts.size(); bolt += 2) {
        size_t which = bolt / 2;
        vec3 from = count ? heart(which % count) : middle, out = glm::normalize(vec3(noise(), -0.1f, noise())) * reach;
        vec3 to = which + 1 < count ? heart(which + 1) : middle + out;
        for (auto* line : {Bolts[bolt].get(), Bolts[bolt + 1].get()}) line->setCount(corners);
        for (int i = 0; i < corners; ++i) {
            float share = float(i) / (corners - 1);
            vec3 at = lerp(from, to, share);
            if (i && i < corners - 1) at += vec3(noise(), noise(), noise()) * jag;
            for (auto* line : {Bolts[bolt].get(), Bolts[bolt + 1].get()}) line->setPoint(i, at);
        }
    }
}

void ElectricField::describe(Types& types) {
    auto d = types.add<ElectricField, BaseFieldEffect>("ElectricField");
    FIELD(d, Bolts);
}

}  // namespace Mirk
