// Counts the kills, shots and hits of a level into its play, as long as it exists. A shot hits once, however many it goes through.
#pragma once
#include "app/events/listens.h"
#include "foundation/lists/bufferedlist.h"
#include "persistence/records/levels.h"

namespace Mirk {

class PlayCounter final : public Object, public Listens<IEnemyListener, IArrowListener, IArrowCollisionListener> {
public:
    explicit PlayCounter(std::shared_ptr<CompletedLevelHistory> play) : play_(std::move(play)) { Join(); }
    ~PlayCounter() override { Leave(); }

    void OnEnemyKilled(BaseEnemy*, vec3) override { ++play_->EnemiesKilled; }
    void OnArrowShoot(Arrow* arrow) override {
        ++play_->ArrowShot;
        withoutHit_.Add(arrow);
    }
    void OnArrowCollision(Arrow* arrow, ArrowCollisionType type) override {
        if (type != ArrowCollisionType::Ground) play_->ArrowHit += withoutHit_.Remove(arrow);
    }
    void OnArrowFinished(Arrow* arrow) override { withoutHit_.Remove(arrow); }

private:
    std::shared_ptr<CompletedLevelHistory> play_;
    BufferedList<Arrow*> withoutHit_;  // in flight
};

}  // namespace Mirk
