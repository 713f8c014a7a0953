// Counts the kills, shots and hits of a level into its play, as long as it exists.
#pragma once
#include "app/events/eventqueue.h"
#include "persistence/records/levels.h"

namespace Mirk {

class PlayCounter final : public Object, public IEnemyListener, public IArrowListener, public IArrowCollisionListener {
public:
    explicit PlayCounter(std::shared_ptr<CompletedLevelHistory> play) : play_(std::move(play)) {
        EventQueue::EnemyListeners.Add(this);
        EventQueue::ArrowListeners.Add(this);
        EventQueue::ArrowCollisionListeners.Add(this);
    }
    ~PlayCounter() override {
        EventQueue::EnemyListeners.Remove(this);
        EventQueue::ArrowListeners.Remove(this);
        EventQueue::ArrowCollisionListeners.Remove(this);
    }

    void OnEnemyKilled(BaseEnemy*, vec3) override { ++play_->EnemiesKilled; }
    void OnEnemySpawned(BaseEnemy*) override {}
    void OnEnemyReachedTower(BaseEnemy*) override {}
    void OnEnemyFinished(BaseEnemy*) override {}
    void OnArrowShoot(Arrow*) override { ++play_->ArrowShot; }
    void OnArrowFinished(Arrow*) override {}
    void OnArrowCollision(Arrow*, ArrowCollisionType type) override { play_->ArrowHit += type != ArrowCollisionType::Ground; }

private:
    std::shared_ptr<CompletedLevelHistory> play_;
};

}  // namespace Mirk
