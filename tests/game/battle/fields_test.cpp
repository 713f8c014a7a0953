// What special arrows leave on a lane, and what becomes of those in it.
#include "battle/ispawncontroller.h"
#include "battle/level/playbalancer.h"
#include "battle/shooting/arrow.h"
#include "content/tables/enemydatabase.h"
#include "enemies/fields/boat.h"
#include "enemies/fields/explosionfield.h"
#include "enemies/fields/fieldtracker.h"
#include "enemies/fields/frozenfield.h"
#include "enemies/goblins/goblinbase.h"
#include "enemies/hitevent.h"
#include "engine/physics/rigidbody.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

using enum HitTypeEnum;

// Drops an explosion, lightning, ice or fire on a lane and checks what it does to the enemies
// there, by their status, speed and health and by what the field tracker answers. The fixture lets
// the battle begin, then switches off the balancer and the spawning, so that a test meets the
// enemies it has placed itself. Enemies are placed by their distance from one common spot, and
// most fields are laid on that spot, so the numbers in a test read as distances from a field's
// centre. Some effects come at once and others after a while, so the frames played between two
// steps matter.
struct Fields : BattleTest {
    Fields() {
        setPace(EnemyDatabase::GOBLIN_SCOUT, 11, 11);
        play(140);
        game().PlayBalancer->Enabled = false;
        game().SpawnController->StopSpawning();
    }
    static GoblinBase& come(int kind, float away, int lane = 2) {  // from the field, towards the wood
        // The cast is unchecked, so kind must be a goblin. The progress of 0.5 doesn't matter, as
        // the next line moves him before a frame is played.
        auto& goblin = static_cast<GoblinBase&>(*game().SpawnController->SpawnEnemy(kind, lane, 0.5f));
        // The spot lies 15 from the middle, so away = 2.2 puts him at 17.2, and a negative away
        // would put him nearer to the tower.
        goblin.SetPosition(progressAt(goblin, glm::length(place()) + away));
        return goblin;
    }
    static vec3 place() { return {-15, 0, 0}; }
    static GoblinBase& scout(float away = 0) { return come(EnemyDatabase::GOBLIN_SCOUT, away); }
    static bool fieldsLie() {
        std::vector<BaseFieldEffect*> fields;
        engine::world().findAllActive(fields);
        return !fields.empty();
    }
};

// Near stands 2.2 outward of the blast and dies. Far, at 4, and beside, at the same distance but
// on lane 1, must both outlive the first moment.
TEST_F(Fields, AnExplosionBlowsApartWhoIsNearEvenWhenTheArrowSticksInAHead) {
    GoblinBase &near = come(EnemyDatabase::GOBLIN_PHALANX, 2.2f), &far = scout(4), &beside = come(EnemyDatabase::GOBLIN_SCOUT, 0, 1);
    RigidBody& head = *near.GetHitEvent(Head)->object().parent()->get<RigidBody>();
    ExplosionField::Spawn(place() + vec3(0, 2.4f, 0), 2, near.GetHitEvent(Head));
    EXPECT_FALSE(near.IsAlive());
    EXPECT_TRUE(far.IsAlive() && beside.IsAlive());
    // The head has come off: the piece that carries its hit zone has no parent any more, and flies
    // upward.
    EXPECT_FALSE(head.object().parent());
    EXPECT_GT(head.velocity().y, 2);
    near.OnExplosion(place(), 500, Anyway);                          // once is enough
    EXPECT_TRUE(playUntil([&] { return !far.IsAlive(); }, 70));      // it runs into it
    EXPECT_TRUE(playUntil([&] { return !near.object().active() && !head.object().active() && !fieldsLie(); }, 320));
}

// No frame passes between the spawn and the first checks: lightning must take hold of whoever
// stands there within the call itself.
TEST_F(Fields, LightningBreaksShieldsAndLetsGoOfWhoHasPassed) {
    GoblinBase& warrior = come(EnemyDatabase::GOBLIN_WARRIOR, 0);
    BaseFieldEffect::Spawn(ArrowType::Electric, place() + vec3(0, 2, 0), 2);
    EXPECT_EQ(warrior.Status, FieldType::Electric);
    EXPECT_LE(warrior.ShieldHealth(), 0);
    EXPECT_FLOAT_EQ(warrior.Speed(), warrior.Properties().ElectricSpeed);
    play(70);
    EXPECT_LT(warrior.Health(), 100);
    // 18 is three outward of the first field's centre at 15, and he is still held. Further down, 8
    // is three inward of the second one's centre at 11, and he is let go. The distance is the
    // same, so it is the side that decides.
    warrior.SetPosition(progressAt(warrior, 18));                    // back the way that it came: it still has it in its bones
    play(10);
    EXPECT_EQ(warrior.Status, FieldType::Electric);
    BaseFieldEffect::Spawn(ArrowType::Electric, {-11, 0, 0}, 2);
    warrior.SetPosition(progressAt(warrior, 12));                    // out of one and into the next
    play(10);
    EXPECT_EQ(warrior.Status, FieldType::Electric);
    warrior.SetPosition(progressAt(warrior, 8));
    play(10);
    EXPECT_EQ(warrior.Status, FieldType::None);
    EXPECT_GT(warrior.Speed(), warrior.Properties().ElectricSpeed);
}

TEST_F(Fields, IceHoldsThemUntilItGoesAndNoShieldHelps) {
    GoblinBase &left = come(EnemyDatabase::GOBLIN_PHALANX, 0), &struck = come(EnemyDatabase::GOBLIN_WARRIOR, 1);
    BaseFieldEffect::Spawn(ArrowType::Frozen, place(), 2);
    play(70);
    EXPECT_EQ(left.Speed(), 0);
    EXPECT_EQ(game().FieldTracker->Query(left), int(FieldType::Frozen));
    // Two blows on the shield kill him in the ice. Without ice such blows wear the shield down and
    // leave his health whole, as LoseTheirShieldsForGood shows.
    struck.Hit({.Zone = Shield});
    struck.Hit({.Zone = Shield});
    EXPECT_FALSE(struck.IsAlive());
    EXPECT_TRUE(playUntil([&] { return !fieldsLie(); }, 240));
    EXPECT_EQ(left.Status, FieldType::None);
    play(70);
    EXPECT_GT(left.Speed(), 0);
    // Ice stops the clip as well as the goblin. Speed() alone wouldn't show a clip that still
    // stands, with which he would slide along on stiff legs.
    EXPECT_GT(left.AnimationController->AnimationComponent->state("shield_walk")->speed, 0);
}

// The first goblin is there from the start and has caught nothing after 60 frames. The second
// comes then, and burns within 40 more.
TEST_F(Fields, FireNeedsASecondAndThenSendsThemHome) {
    GoblinBase& first = scout();
    BaseFieldEffect::Spawn(ArrowType::Fire, place() + vec3(0, 2, 0), 2);
    play(60);
    EXPECT_EQ(first.Status, FieldType::None);
    GoblinBase& second = come(EnemyDatabase::GOBLIN_WARRIOR, 1);
    EXPECT_TRUE(playUntil([&] { return second.Status == FieldType::Fire; }, 40));
    // A speed below zero leads away from the tower.
    EXPECT_TRUE(playUntil([&] { return second.Speed() < 0; }, 120));
    EXPECT_TRUE(playUntil([&] { return !fieldsLie(); }, 360));
    EXPECT_EQ(second.Status, FieldType::Fire);                       // and runs on
    // A blow on the leg makes a healthy scout stumble, but kills this one because he burns.
    second.Hit({.Zone = LegLeft});
    EXPECT_FALSE(second.IsAlive());
}

TEST_F(Fields, FireGoesOnHurtingAnOrcWhoHasRunThroughIt) {
    // An orc is no goblin, so come() with its cast can't be used, and the fire is laid where he
    // stands.
    BaseEnemy& orc = *game().SpawnController->SpawnEnemy(EnemyDatabase::ORC_ELIT, 2, 0.5f);
    BaseFieldEffect::Spawn(ArrowType::Fire, orc.transform().position(), 2);
    play(180);
    // Health is read after 180 frames, so one burn at the beginning isn't enough to pass: it must
    // still be falling in the 60 that follow.
    const int health = orc.Health();
    play(60);
    EXPECT_LT(orc.Health(), health);
}

// Each effect has the last word in its turn: nobody slides along like a statue, or sitting.
TEST_F(Fields, OneStateEndsTheOther) {
    GoblinBase &burnt = scout(), &shot = scout(1);
    // The effects are called directly, without any field, so that their order is exact: burnt gets
    // fire on top of ice that nobody has ended, and shot is hit ten frames after his thaw.
    for (auto* goblin : {&burnt, &shot}) goblin->OnFrozenEffectStart();
    play(70);
    burnt.OnFireEffect();
    shot.OnFrozenEffectEnd();
    play(10);
    // The clip of the new state must run, though ice had stopped the clips before.
    EXPECT_GT(burnt.AnimationController->AnimationComponent->state("fire_stop")->speed, 0);
    shot.Hit({.Zone = LegRight});
    // Looked at after each frame, because an end of the thaw that gave him back his speed for a
    // moment, while he sits, would escape a single check.
    for (int i = 0; i < 60; ++i) {
        play(1);
        EXPECT_EQ(shot.Speed(), 0);
    }
    EXPECT_LT(burnt.Speed(), 0);
    EXPECT_TRUE(playUntil([&] { return shot.Speed() > 0; }, 120));
}

TEST_F(Fields, WhoThawsInTheMiddleOfLightningIsStruckByIt) {
    GoblinBase& goblin = scout();
    BaseFieldEffect::Spawn(ArrowType::Frozen, place(), 2);
    ASSERT_TRUE(playUntil([&] { return goblin.Status == FieldType::Frozen; }, 100));
    play(200);
    BaseFieldEffect::Spawn(ArrowType::Electric, place(), 2);
    // The tracker answers with all the fields he is in, as bits joined together, while his Status
    // names one state at a time: here it stays Frozen though lightning lies there too.
    EXPECT_EQ(game().FieldTracker->Query(goblin), int(FieldType::Frozen) | int(FieldType::Electric));
    EXPECT_TRUE(playUntil([&] { return goblin.Status != FieldType::Frozen; }, 300));
    // Lightning may have killed him by the time we look, which is as good a proof that it struck.
    EXPECT_TRUE(!goblin.IsAlive() || goblin.Status == FieldType::Electric);
}

// Whoever is asked may take fields away, his own too.
struct Snare : Object, IEnemyCollisionChecker {
    int caught = 0;
    bool CheckForCollision(BaseEnemy& enemy) override {
        ++caught;
        enemy.Die(LetsArrowsPass);
        // This runs while the tracker is still asking, so the tracker has to bear losing an entry
        // in the middle of its round.
        GameControl::Instance->FieldTracker->UnTrack(*this);
        return true;
    }
};
TEST_F(Fields, ATrapThatHasSprungCatchesNobodyElse) {
    GoblinBase &first = scout(), &second = scout(1);
    Snare snare;
    game().FieldTracker->Track(snare, FieldType::BearTrap, 2);
    play(10);
    EXPECT_EQ(snare.caught, 1);
    // One of the two must live. Which one isn't laid down, as that depends on whom the tracker
    // asks about first.
    EXPECT_NE(first.IsAlive(), second.IsAlive());
}

TEST_F(Fields, ALessonEndsTheIceEarly) {
    BaseFieldEffect::Spawn(ArrowType::Frozen, place(), 2);
    // Fields:: is needed, since the new variable already hides the function of the same name in
    // its own initializer.
    GoblinBase& scout = Fields::scout();
    play(10);
    FrozenField::TutorialInstance->Stop();
    play(60);
    EXPECT_EQ(scout.Health(), scout.Properties().HP);
}

TEST_F(Fields, ABoatRocksWhenSomebodyPasses) {
    auto boat = Template::parse(R"(<object><Boat BoatAnimation="."/><Animation/></object>)", "boat")->make().get<Boat>();
    // The curve stays flat, so the boat doesn't really move: it is enough to know whether the clip
    // plays.
    boat->BoatAnimation->addClip(std::make_shared<Clip>("boat_idle", std::vector<Clip::Moves>{{"", "localPosition.y", {{{0, 0}, {2, 0}}}}}));
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT, 0, Boat::PathIndex);
    // Center is taken off so that the middle of the boat, and not its origin, is measured against
    // the scout. Four units aside he must not rock it; right under him he must.
    boat->transform().setPosition(scout.transform().position() - Boat::Center + vec3(4, 0, 0));
    play(10);
    EXPECT_FALSE(boat->BoatAnimation->playing());
    boat->transform().setPosition(scout.transform().position() - Boat::Center);
    EXPECT_TRUE(playUntil([&] { return boat->BoatAnimation->playing(); }, 60));
}

TEST_F(Fields, MagicThrowsArrowsBack) {
    GoblinBase& scout = Fields::scout();
    HitEvent& zone = *scout.GetHitEvent(Chest);
    // The arrow never flies: it is handed to the zone twice, and Repels is what we change between
    // the two.
    Arrow& arrow = *Arrow::Spawn({0, 9, 0}, ArrowType::Normal, {-18, 0, 0}, 2);
    EXPECT_FALSE(zone.OnArrowHit(arrow));
    zone.Repels = true;
    EXPECT_TRUE(zone.OnArrowHit(arrow));
    EXPECT_FALSE(scout.IsAlive());
}

}  // namespace
}  // namespace Mirk
