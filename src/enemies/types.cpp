/*
 * Enters the enemies' types into the table that the caller hands in: enumerations first, then
 * classes through their own static describe, with two interfaces among them. Nothing is kept here;
 * all results go into that table. A describe can name the C++ base along with the class, as
 * TurnsToPlayer does, so keep a new class behind the one it builds on. Several classes have no
 * header of their own name in the list of includes and come in with another one.
 */
#include "enemies/types.h"
#include "enemies/effects/dandelion.h"
#include "enemies/effects/decomposition.h"
#include "enemies/effects/hiteffect.h"
#include "enemies/effects/offsetscroller.h"
#include "enemies/effects/passingparticles.h"
#include "enemies/effects/randomanimationcollectionplayer.h"
#include "enemies/effects/randompositioner.h"
#include "enemies/effects/spriteuvanimator.h"
#include "enemies/effects/zigzag.h"
#include "enemies/fields/boat.h"
#include "enemies/fields/electricfield.h"
#include "enemies/fields/explosionfield.h"
#include "enemies/fields/firefield.h"
#include "enemies/fields/frozenfield.h"
#include "enemies/flyers/raven.h"
#include "enemies/flyers/vampire.h"
#include "enemies/goblins/goblinarcher.h"
#include "enemies/goblins/goblinarcherarrow.h"
#include "enemies/goblins/goblinbomber.h"
#include "enemies/goblins/goblinfat.h"
#include "enemies/goblins/goblinfatexplosion.h"
#include "enemies/goblins/goblinhole.h"
#include "enemies/goblins/goblinmage.h"
#include "enemies/goblins/goblinmagefireball.h"
#include "enemies/goblins/goblinminer.h"
#include "enemies/goblins/goblinminerrock.h"
#include "enemies/goblins/goblinphalanx.h"
#include "enemies/goblins/goblinwarrior.h"
#include "enemies/goblins/scarecrow.h"
#include "enemies/hitevent.h"
#include "enemies/idestroyableenemyprojectile.h"
#include "enemies/loosepart.h"
#include "enemies/orcs/orcelit.h"
#include "enemies/skeletons/ghost.h"
#include "enemies/skeletons/skeletonbomber.h"
#include "enemies/skeletons/skeletonboss.h"
#include "enemies/skeletons/skeletonhole.h"
#include "enemies/skeletons/skeletonthrower.h"
#include "enemies/skeletons/tombstone.h"
#include "enemies/turnstoplayer.h"

namespace Mirk {

void describeEnemies(Types& types) {
    // The strings stand apart from the enumerators: renaming one in C++ leaves its string as it
    // was, and a new one needs a pair of its own here. The values come from the declaration, where
    // Head is 0 and None is 10, so a zeroed value means the head and not the absence of a hit.
    types.enumeration<HitTypeEnum>("HitTypeEnum", {
        {"Head", HitTypeEnum::Head}, {"Chest", HitTypeEnum::Chest}, {"LegLeft", HitTypeEnum::LegLeft}, {"LegRight", HitTypeEnum::LegRight},
        {"Shield", HitTypeEnum::Shield}, {"ChestShield", HitTypeEnum::ChestShield}, {"HeadShield", HitTypeEnum::HeadShield},
        {"Effect", HitTypeEnum::Effect}, {"ArmLeft", HitTypeEnum::ArmLeft}, {"ArmRight", HitTypeEnum::ArmRight}, {"None", HitTypeEnum::None}});
    // Names need to be unique only within one enumeration: Shield is 6 here but 4 among the hit
    // types. Here zero is Normal.
    types.enumeration<HitEffectTypeEnum>("HitEffectTypeEnum", {
        {"Normal", HitEffectTypeEnum::Normal}, {"ArmorPiercer", HitEffectTypeEnum::ArmorPiercer}, {"Grass", HitEffectTypeEnum::Grass},
        {"Metal", HitEffectTypeEnum::Metal}, {"Stone", HitEffectTypeEnum::Stone}, {"Wood", HitEffectTypeEnum::Wood}, {"Shield", HitEffectTypeEnum::Shield},
        {"Water", HitEffectTypeEnum::Water}});
    // Normal appears again, as a value of this enumeration and unrelated to the one above.
    types.enumeration<TowerDestroyTypeEnum>("TowerDestroyTypeEnum", {
        {"Normal", TowerDestroyTypeEnum::Normal}, {"Orc", TowerDestroyTypeEnum::Orc}, {"Bomber", TowerDestroyTypeEnum::Bomber},
        {"JustDamage", TowerDestroyTypeEnum::JustDamage}});
    // An interface goes in by name alone, with neither a base nor fields.
    types.interface<IDestroyableEnemyProjectile>("IDestroyableEnemyProjectile");
    BaseEnemy::describe(types);
    AnimationEntry::describe(types);
    BaseAnimation::describe(types);
    GoblinBaseAnimation::describe(types);
    LoosePart::describe(types);
    GoblinBase::describe(types);
    GoblinWarrior::describe(types);
    GoblinPhalanx::describe(types);
    GoblinBomber::describe(types);
    GoblinFat::describe(types);
    GoblinMiner::describe(types);
    GoblinMage::describe(types);
    GoblinArcher::describe(types);
    BaseArrow::describe(types);  // also of the player's arrows, which come after it
    GoblinArcherArrow::describe(types);
    GoblinHole::describe(types);
    GoblinMinerRock::describe(types);
    SkeletonThrowerSkull::describe(types);
    GoblinMageFireBall::describe(types);
    ScareCrow::describe(types);
    OrcAnimation::describe(types);
    OrcElit::describe(types);
    FlyingBaseAnimation::describe(types);
    FlyingBase::describe(types);
    Raven::describe(types);
    VampireAnimation::describe(types);
    Vampire::describe(types);
    SkeletonBaseAnimation::describe(types);
    SkeletonBase::describe(types);
    SkeletonThrower::describe(types);
    SkeletonBomber::describe(types);
    SkeletonHole::describe(types);
    Ghost::describe(types);
    Tombstone::describe(types);
    SkeletonBossAnimation::describe(types);
    SkeletonBoss::describe(types);
    HitEvent::describe(types);
    // Of this one only Most and Rest are entered; the parts that it turns are looked up again by
    // onEnable.
    TurnsToPlayer::describe(types);
    Zigzag::describe(types);
    PassingParticles::describe(types);
    GoblinFatExplosion::describe(types);
    HitEffectManager::describe(types);
    Decomposition::describe(types);
    CorpseFlies::describe(types);
    Dandelion::describe(types);
    SpriteUVAnimator::describe(types);
    OffsetScroller::describe(types);
    RandomPositioner::describe(types);
    RandomAnimationCollectionPlayer::describe(types);
    // This interface stands ahead of the field effects; it has to stay there if one of them refers
    // to it in its describe.
    types.interface<IEnemyCollisionChecker>("IEnemyCollisionChecker");
    BaseFieldEffect::describe(types);
    ExplosionField::describe(types);
    FireField::describe(types);
    FrozenField::describe(types);
    ElectricField::describe(types);
    Boat::describe(types);
}

}  // namespace Mirk
