// What a blow throws up: splinters of grass, stone, wood, metal, a shield or water, some with a sound besides the arrow's own.
#pragma once
#include "app/singletons/singleton.h"
#include "enemies/zones.h"

namespace Mirk {

class HitEffect {
public:
    static void OnHit(HitEffectTypeEnum type, vec3 position);  // Normal: nothing
};

// What the ground of a lane is made of, up to which distance from the archer.
struct HitEffectData {
    float Distance = 0;  // squared, along the ground
    HitEffectTypeEnum HitEffectType{};
};

// A scene's lanes: each begins with what is nearest. Whose list is empty has the middle one's.
class HitEffectManager : public BaseSingleton<HitEffectManager> {
public:
    std::vector<HitEffectData> Path0, Path1, Path2, Path3, Path4;
    std::string Grass = "Effects/Hit_Effect_Grass";  // what flies up from it: its colours are the map's

    static void SpawnEffect(vec3 point, int lane);
    HitEffectTypeEnum EffectFromPoint(vec3 point, int lane) const;
    static void describe(Types&);
};

}  // namespace Mirk
