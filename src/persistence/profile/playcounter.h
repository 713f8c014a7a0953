// Counts the kills, shots and hits of a level into its play, as long as it exists.
#pragma once
#include "app/events/listens.h"
#include "persistence/records/levels.h"

namespace Mirk {

class PlayCounter final : public Object, public Listens<IEnemyListener, IArrowListener, IArrowCollisionListener> {
public:
    explicit PlayCounter(std::shared_ptr<CompletedLevelHistory> play) : play_(std::move(play)) { Join(); }
    ~PlayCounter() override { Leave(); }

    void OnEnemyKilled(BaseEnemy*, vec3) override { ++play_->EnemiesKilled; }
    void OnArrowShoot(Arrow*) override { ++play_->ArrowShot; }
    void OnArrowCollision(Arrow*, ArrowCollisionType type) override { play_->ArrowHit += type != ArrowCollisionType::Ground; }

private:
    std::shared_ptr<CompletedLevelHistory> play_;
};

}  // namespace Mirk
