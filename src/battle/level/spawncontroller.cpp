/*
 * Makes the enemies of a schedule, sends them onto their lanes in time and counts them until each
 * has ended. Generate fills the schedule and must come before OnLevelInit, which makes the
 * enemies; the routine begun by OnLevelStarted then places them. However an enemy ends, leave
 * takes it from current_ and raises finished_. The counts sent out from here are what the rules of
 * the level judge by.
 */
#include "battle/level/spawncontroller.h"
#include "app/events/eventqueue.h"
#include "app/flow/app.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/level/pathcontroller.h"
#include "battle/level/playbalancer.h"
#include "battle/tower/tower.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"
#include "engine/scene/world.h"

namespace Mirk {

void SpawnController::OnInitialize() { Join(); }
void SpawnController::OnRelease() { Leave(); }

void SpawnController::Generate(const LevelGeneratorPattern& pattern) {
    schedule_.Clear();
    added_ = expected_ = 0;
    for (const SpawnInfo& info : pattern.Generate(gameControl().PlayBalancer->Schedule())) schedule_.Add({info, {}});
    rules_ = SpawnRules(pattern);
}

// ---- enemies come

void SpawnController::OnLevelInit() {
    for (Entry& entry : schedule_) {
        entry.Enemy = make(entry.EnemyID);
        if (entry.Enemy) entry.Enemy->object().setActive(false);
    }
    schedule_.RemoveAll([](auto& entry) { return !entry.Enemy; });  // nobody waits for the end of one that can't come
    tellCount();
}
BaseEnemy* SpawnController::make(int enemyID) {
    auto* enemy = PoolManagement::ObjectPool::Instantiate<BaseEnemy>(*EnemyDatabase::Instance().Get(enemyID).ResourcePath, {0, 100, 0});
    if (enemy) enemy->Initialize(*gameControl().Shooter, *this);
    return enemy;
}
void SpawnController::place(BaseEnemy& enemy, int lane) {
    auto path = gameControl().PathController->GetPath(lane);
    enemy.object().setActive(true);
    enemy.transform().place(path.front(), LaneRotation(lane));
}
void SpawnController::announce(BaseEnemy& enemy) {
    current_.Add(&enemy);
    EventQueue::NotifyOnLivingEnemyCountChanged(current_.Length());
    EventQueue::NotifyOnEnemySpawned(&enemy);
    tellCount();
}
// Adds enemies still to come to the total, so the level isn't won before they do. With 10
// scheduled and 2 expected the total is 12, and 10 finished are not yet all.
void SpawnController::Expect(int added) {
    expected_ = added;
    tellCount();
}
BaseEnemy* SpawnController::SpawnEnemy(int enemyID, int lane, float progress) {
    // The enemy moves from expected_ to added_, which leaves the total as it was. If it can't be
    // made, only the first part happens, and nobody is counted who never came. One that wasn't
    // expected raises the total.
    expected_ = std::max(0, expected_ - 1);
    BaseEnemy* enemy = make(enemyID);
    if (!enemy) return nullptr;
    place(*enemy, lane);
    enemy->ResetAt(lane, enemyID, progress);
    ++added_;
    announce(*enemy);
    return enemy;
}

void SpawnController::OnLevelStarted() { spawning_ = App::SceneBehaviour->startRoutine(spawn()); }
void SpawnController::StopSpawning() { routines().stop(std::exchange(spawning_, {})); }
void SpawnController::OnLevelEnded(LevelEndType) {
    StopSpawning();
    for (BaseEnemy& enemy : Snapshot(current_)) enemy.Idle();
}

void SpawnController::StartNewWave(const LevelGeneratorPattern& pattern) {
    StopSpawning();
    // Generate clears the schedule, so its enemies are handed over first. Those that have vanished
    // are destroyed now, the others stay until a later wave looks again.
    for (Entry& entry : schedule_) past_.Add(entry.Enemy);
    past_.RemoveAll([](auto& enemy) {
        const bool gone = !enemy || enemy->HasVanished();
        if (gone && enemy) world().destroy(enemy->object());
        return gone;
    });
    Generate(pattern);
    // Must be reset before OnLevelInit sends the counts: 8 finished from the old wave against 8 in
    // the new one would look like a win.
    finished_ = 0;
    OnLevelInit();
    OnLevelStarted();
}
std::vector<int> SpawnController::ComingEnemies(int count) const {
    std::vector<int> kinds;
    // Begins with the first enemy that hasn't come yet and stops at the end of the schedule: asked
    // for 5 when 2 are left, it gives 2.
    for (int i = next_; i < std::min(next_ + count, schedule_.Length()); ++i) kinds.push_back(schedule_[i].EnemyID);
    return kinds;
}

Routine SpawnController::spawn() {
    clock_ = 0;
    lastTime_ = -1000;
    double before = time.now;
    for (next_ = 0; next_ < schedule_.Length();) {
        if (isNextDue()) {
            Entry& next = schedule_[next_++];
            lastTime_ = clock_;
            place(*next.Enemy, next.PathID);
            next.Enemy->Reset(next.PathID, next.EnemyID);
            announce(*next.Enemy);
        }
        // The clock adds up the time that passed instead of reading it, because leave may set it
        // to another moment in between.
        clock_ += float(time.now - before);
        before = time.now;
        co_await seconds(0.1);
    }
}
// Delay is a moment on the schedule's clock and holds in any case. Once it has passed, an empty
// field lets the next enemy come at once; otherwise the rules, a last one that comes alone and the
// pause since the previous arrival can hold it back. With a MinDelay of 3 and an arrival at 12,
// that is 15 at the earliest.
bool SpawnController::isNextDue() {
    SpawnInfo& next = schedule_[next_];
    if (clock_ <= next.Delay) return false;
    if (!current_.Length()) return true;
    bool isLast = next_ == schedule_.Length() - 1;
    return !rules_.MustWait(next, current_) && !(isLast && rules_.LastComesAlone) && clock_ - rules_.MinDelay >= lastTime_;
}

// ---- enemies end

bool SpawnController::leave(BaseEnemy& enemy) {
    // An enemy can report more than one end, such as reaching the tower and being killed later.
    // Only the first finds it in current_ and is counted.
    if (!current_.Remove(&enemy)) return false;
    // If the next is due at 20, the clock goes to 19.2, forward or back, so about 0.8 seconds
    // remain. The pause since the last arrival doesn't matter then, as the field is empty.
    if (!current_.Length() && next_ < schedule_.Length()) clock_ = schedule_[next_].Delay - FallTime;  // nobody waits for long before an empty field
    ++finished_;
    return true;
}
void SpawnController::OnEnemyKilled(BaseEnemy& enemy) {
    if (leave(enemy)) {
        tellCount();
        EventQueue::NotifyOnLivingEnemyCountChanged(current_.Length());
    }
    // Sent even when the enemy had left the count before, so listeners also hear of the death of
    // one that already stood on the tower.
    EventQueue::NotifyOnEnemyKilled(&enemy, enemy.transform().position());
}
void SpawnController::OnEnemyFinished(BaseEnemy& enemy) {
    if (!leave(enemy)) return;
    tellCount();
    EventQueue::NotifyOnEnemyFinished(&enemy);
    EventQueue::NotifyOnLivingEnemyCountChanged(current_.Length());
}
void SpawnController::EnemyReachedTower(BaseEnemy& enemy) {
    if (!leave(enemy)) return;
    // The tower takes the enemy before the new count goes out, so whoever hears that count finds
    // it there already.
    gameControl().Shooter->Tower().AddTowerEnemy(enemy);
    tellCount();
    EventQueue::NotifyOnEnemyReachedTower(&enemy);
}
void SpawnController::tellCount() const { EventQueue::NotifyOnEnemyCountChanged(finished_, EnemyCount()); }

}  // namespace Mirk
