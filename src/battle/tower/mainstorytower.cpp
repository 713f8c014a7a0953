/*
 * Swaps the standing tower for the wreck that fits its end, plays that end's sound and counts it
 * for the daily missions. Tower::OnTowerDestroy leads to these overrides; a normal death has none
 * here and leaves the tower's look as it is.
 */
#include "battle/tower/mainstorytower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"

namespace Mirk {

void MainStoryTower::replaceWith(SceneObject& wreck) {
    NormalTower->setActive(false);
    wreck.setActive(true);
}

void MainStoryTower::OnOrcDeath() {
    Tower::OnOrcDeath();
    replaceWith(*OrcTower);
    AudioManagerGenerated::Assets_SoundSFX_EXPLOSION_Medium_Flak_Deep_stereo_wav.Play();
    DailyMissionManager::Consume(AchievementCategoryType::Killed_By_Orc, 1);
}
void MainStoryTower::OnBomberDeath() {
    // The base announces the explosion before the wreck takes the tower's place.
    Tower::OnBomberDeath();
    replaceWith(*BomberTower);
    AudioManagerGenerated::Assets_SoundSFX_EXPLOSION_Medium_Smooth_with_Crackle_stereo_wav.Play();
    DailyMissionManager::Consume(AchievementCategoryType::Killed_By_Goblin_Bomber, 1);
}

void MainStoryTower::describe(Types& types) {
    auto d = types.add<MainStoryTower, Tower>("MainStoryTower");
    FIELD(d, NormalTower);
    FIELD(d, OrcTower);
    FIELD(d, BomberTower);
}

}  // namespace Mirk
