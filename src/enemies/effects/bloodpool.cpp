#include "enemies/effects/bloodpool.h"
#include "app/pools/pool.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "content/sounds/audiomanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void BloodPool::Spawn(vec3 position) {
    if (!WexaDataController::BloodMode()) return;
    vec3 away = position - GameControl::Instance->Shooter->Position();
    float yaw = std::atan2(-away.z, away.x) * degrees;  // the template's splinters fly along x
    PoolManagement::ObjectPool::Spawn("Effects/Blood", position, nullptr, turnAbout({0, 1, 0}, yaw));
    AudioManagerGenerated::Assets_SoundSFX_blood_gore01_wav.Play();
}

}  // namespace Mirk
