/*
 * Throws up particles that suit what was struck, with a sound for some kinds. SpawnEffect is the
 * way in for a blow on the ground: it asks the scene's HitEffectManager for the kind at that point
 * and hands it to OnHit. Whoever knows the kind already can call OnHit directly. Without a
 * manager, SpawnEffect does nothing.
 */
#include "enemies/effects/hiteffect.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/passingparticles.h"

namespace Mirk {

void HitEffect::OnHit(HitEffectTypeEnum type, vec3 position) {
    using Sounds = AudioManagerGenerated;
    auto show = [&](std::string_view effect, const GeneratedAudioObject* sound = nullptr) {
        PassingParticles::Spawn(effect, position);
        if (sound) sound->Play();
    };
    switch (type) {
    // EffectFromPoint also answers Normal when it has no list to go by, so such ground stays
    // without an effect.
    case HitEffectTypeEnum::Normal: return;
    case HitEffectTypeEnum::ArmorPiercer:
        return show("Effects/Hit_Effect_Armorpiercer", &Sounds::Assets_Resources_BundleResources_Internal_Audio_armor_piercer_impact_wav);
    // The one effect whose name a scene can change; OnHit works without a manager too, and then
    // takes the usual name.
    case HitEffectTypeEnum::Grass: return show(HitEffectManager::Instance ? std::string_view(HitEffectManager::Instance->Grass) : "Effects/Hit_Effect_Grass");
    case HitEffectTypeEnum::Metal: return show("Effects/Hit_Effect_Metal", &Sounds::Assets_SoundSFX_metal_impact_wav);
    case HitEffectTypeEnum::Stone: return show("Effects/Hit_Effect_Stone");
    case HitEffectTypeEnum::Wood: return show("Effects/Hit_Effect_Wood", &Sounds::Assets_SoundSFX_wood_impact_wav);
    case HitEffectTypeEnum::Shield: return show("Effects/Hit_Effect_Shield");
    case HitEffectTypeEnum::Water: return show("Effects/Hit_Effect_Water");
    }
}

void HitEffectManager::SpawnEffect(vec3 point, int lane) {
    if (Instance) HitEffect::OnHit(Instance->EffectFromPoint(point, lane), point);
}
HitEffectTypeEnum HitEffectManager::EffectFromPoint(vec3 point, int lane) const {
    const std::vector<HitEffectData>* lanes[] = {&Path0, &Path1, &Path2, &Path3, &Path4};
    // A lane outside 0 to 4 counts as the middle one: both -1 and 5 read Path2.
    auto& own = *lanes[lane >= 0 && lane < 5 ? lane : 2];
    auto& table = own.empty() ? Path2 : own;
    if (table.empty()) return HitEffectTypeEnum::Normal;
    vec3 way = point - GameControl::Instance->Shooter->Position();
    // Height is left out and no root is taken, to match the squared Distance in the lists: 3 to
    // the side and 4 ahead give 25.
    float distance = way.x * way.x + way.z * way.z;
    for (size_t i = table.size(); i-- > 0;)
        if (table[i].Distance < distance) return table[i].HitEffectType;
    return table.back().HitEffectType;
}

void HitEffectManager::describe(Types& types) {
    {
        auto d = types.add<HitEffectData>("HitEffectData");
        FIELD(d, Distance); FIELD(d, HitEffectType);
    }
    auto d = types.add<HitEffectManager, BaseBehaviour, ISingleton>("HitEffectManager");
    FIELD(d, Path0); FIELD(d, Path1); FIELD(d, Path2); FIELD(d, Path3); FIELD(d, Path4);
    FIELD(d, Grass);
}

}  // namespace Mirk
