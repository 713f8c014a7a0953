/*
 * Runs the timed phases that traps share: the drop into place, the cooldown after a blow and the
 * sinking at the end. Each phase is a callback job that comes back through OnCallback with its own
 * ID, and there it moves the trap, tells the HUD or starts the next phase. One token is kept for
 * each phase, so that FreeTokens can stop whatever runs when the trap is disabled. Reset has to
 * come before cooldown, wear or the table lookups, since they all read SceneData.
 */
#include "battle/traps/basetrap.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/traps/trapcontroller.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/trapdatabase.h"
#include "enemies/fields/fieldtracker.h"
#include "enemies/zones.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// ---- its way into the level

constexpr float dropHeight = 2.2f, dropTime = 0.12f, settleTime = 0.24f, flatter = 0.15f;

void BaseTrap::Land() {
    // The resting place is noted before the first drop step moves the trap, because the whole fall
    // is reckoned from it.
    ground_ = transform().position();
    LandToken = CallbackManager::PeriodicCallback(this, MID_DROP, MID_THUD, dropTime);
}
void BaseTrap::Reset(std::shared_ptr<TrapSceneData> place) {
    // The level may begin while the trap still falls or settles. The token covers both phases, and
    // without these two corrections the trap would stay in the air or squashed.
    if (LandToken.IsRunning()) {
        LandToken.Cancel();
        transform().setPosition(ground_);
        transform().setLocalScale(1);
    }
    SceneData = std::move(place);
    IsActive = true;
    GameControl::Instance->FieldTracker->Track(*this, FieldType::None, SceneData->Path);
    HandleObjectRotation();
}
void BaseTrap::HandleObjectRotation() {
    const float slope = Slope(GameControl::Instance->PathController->Path(SceneData->Path), SceneData->DeltaTime);
    transform().setRotation(LaneRotation(SceneData->Path) * turnAbout({0, 0, 1}, slope));
}
void BaseTrap::UnTrack() { GameControl::Instance->FieldTracker->UnTrack(*this); }

const TrapData& BaseTrap::Trap() const { return TrapDatabase::Instance().Traps.at(size_t(SceneData->ID)); }
const TrapUpgradeData& BaseTrap::upgrades() const { return *WexaDataController::TrapUpgrades().at(size_t(SceneData->ID)); }
// The upgrade level is the index into the row's values, so level 0 reads the first one; at()
// throws when the table has no value for a level.
float BaseTrap::Property1() const { return Trap().PropertyValue1.at(size_t(upgrades().PropertyLevel1)); }
float BaseTrap::Property2() const { return Trap().PropertyValue2.at(size_t(upgrades().PropertyLevel2)); }

void BaseTrap::StartCooldown(float duration) {
    // A cooldown that still runs is dropped first, or its end would load the trap too early.
    OnCooldownToken.Cancel();
    OnCooldownToken = CallbackManager::PeriodicCallback(this, MID_ON_COOLDOWN, MID_ON_COOLDOWN_END, duration, GameTime);
}
void BaseTrap::EndCooldown() {
    OnCooldownToken.Cancel();
    IsActive = true;
    BattleHud::Current().LoadTrap(SceneData->MinimapNode, 1);
}

void BaseTrap::WearOut(float share) {
    SceneData->QualityDecrease = share;
    GameControl::Instance->TrapController->BookLosses();
}

void BaseTrap::StartSink() {
    constexpr float rests = 2;  // seconds, so that its last blow is seen
    SinkToken = CallbackManager::DelayedCallback(this, MID_DELAYED_START_SINK, rests, GameTime);
}
void BaseTrap::sink(float share) {
    constexpr float depth = 0.5f, smaller = 0.2f, shrinksIn = 0.3f;
    // It goes down along its own axis, not the world's, so a trap on a slope sinks straight into
    // the slope. Shrinking is over early: at share 0.3 the scale has reached 0.8, while the depth
    // is only 0.15 of its final 0.5.
    transform().setPosition(sinkFrom_ - transform().rotation() * vec3(0, depth * share, 0));
    transform().setLocalScale(1 - smaller * std::min(share / shrinksIn, 1.f));
}

void BaseTrap::OnCallback(int methodID, float time) {
    switch (methodID) {
    // The square makes it fall faster and faster: at time 0.5 it is still 1.65 above the ground,
    // at 1 it lies on it.
    case MID_DROP: return transform().setPosition(ground_ + vec3(0, dropHeight * (1 - time * time), 0));
    case MID_THUD:
        AudioManagerGenerated::Traps_build.Play(transform());
        LandToken = CallbackManager::PeriodicCallback(this, MID_SETTLE, settleTime);
        return;
    // It starts at 1.15 in width and 0.85 in height, and the squared rest brings both smoothly
    // back to 1.
    case MID_SETTLE: return transform().setLocalScale(vec3(1) + vec3(1, -1, 1) * flatter * (1 - time) * (1 - time));
    case MID_ON_COOLDOWN: return BattleHud::Current().LoadTrap(SceneData->MinimapNode, time);
    case MID_ON_COOLDOWN_END: return EndCooldown();
    case MID_DELAYED_START_SINK:
        sinkFrom_ = transform().position();
        SinkToken = CallbackManager::PeriodicCallback(this, MID_SINK_DOWN, MID_ON_SINK_DOWN_END, 1);
        return;
    case MID_SINK_DOWN: return sink(time);
    case MID_ON_SINK_DOWN_END: return object().setActive(false);
    }
}
void BaseTrap::FreeTokens() {
    OnCooldownToken.Cancel();
    SinkToken.Cancel();
    LandToken.Cancel();
}

void BaseTrap::describe(Types& types) {
    types.add<BaseTrap, BaseBehaviour, ICallbackReceiver, IEnemyCollisionChecker>("BaseTrap");
}

}  // namespace Mirk
