/*
 * Finds where the zones of an enemy are during a clip, by playing it on a passing figure and
 * noting the places at a fixed step. Entries looks the clip up by its path in AnimationInfos of
 * the EnemyDatabase; only when it is missing does sample make the figure, fill the lists and
 * destroy it again. Later calls read what is kept there.
 */
#include "enemies/animationsamples.h"
#include "app/pools/pool.h"
#include "content/tables/enemydatabase.h"
#include "enemies/baseenemy.h"
#include "engine/animation/animation.h"
#include "engine/scene/world.h"
#include "foundation/lists/search.h"

namespace Mirk::AnimationSamples {
namespace {

AnimationStateInfo sample(const std::string& enemyTemplate, const Clip& clip) {
    AnimationStateInfo info;
    info.Name = clip.path();
    info.Delay = Delay;
    auto* enemy = PoolManagement::ObjectPool::Instantiate<BaseEnemy>(enemyTemplate, vec3(0));
    auto* figure = enemy ? enemy->object().getInChildren<Animation>() : nullptr;
    if (figure && figure->play(clip.name())) {
        std::pair<HitTypeEnum, std::vector<AnimationStateEntry>*> zones[] = {
            {HitTypeEnum::Head, &info.HeadEntries}, {HitTypeEnum::Chest, &info.ChestEntries},
            {HitTypeEnum::LegLeft, &info.LegLeftEntries}, {HitTypeEnum::LegRight, &info.LegRightEntries}};
        AnimationState& state = *figure->state(clip.name());
        // A clip of 0.09 s gives entries at 0, 0.033 and 0.067; the next step, 0.1, is past its
        // end. A zone without a transform gets no entries.
        for (float time = 0; time <= state.length(); time += Delay) {
            state.time = time;
            figure->sample();
            for (auto [zone, entries] : zones)
                if (Transform* place = enemy->GetHitTransform(zone, false)) entries->push_back({time, figure->transform().toLocal(place->position())});
        }
    }
    if (enemy) enemy->object().setActive(false), world().destroy(enemy->object());
    return info;
}

}  // namespace

std::span<const AnimationStateEntry> Entries(const std::string& enemyTemplate, const Clip& clip, HitTypeEnum zone) {
    auto& known = EnemyDatabase::Instance().AnimationInfos;
    int at = FindIndex(known, [&](auto& info) { return info.Name == clip.path(); });
    if (at < 0) {
        at = int(known.size());
        // Kept even if the figure or its clip could not be had: the lists are empty then, and it
        // is not tried again.
        known.push_back(sample(enemyTemplate, clip));
    }
    const AnimationStateInfo& info = known[size_t(at)];
    switch (zone) {
    case HitTypeEnum::Head: return info.HeadEntries;
    case HitTypeEnum::Chest: return info.ChestEntries;
    case HitTypeEnum::LegLeft: return info.LegLeftEntries;
    case HitTypeEnum::LegRight: return info.LegRightEntries;
    default: return {};
    }
}

}  // namespace Mirk::AnimationSamples
