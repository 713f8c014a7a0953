// Enemies as they stand at this moment, for every loop that may end some of them or bring new ones. Those that are gone
// before their turn are passed over.
//
//   for (BaseEnemy& enemy : Snapshot(spawner.CurrentEnemies())) enemy.Die(LetsArrowsPass);
#pragma once
#include <span>
#include "engine/core/ref.h"
#include "foundation/lists/listpool.h"

namespace Mirk {

class BaseEnemy;

class Snapshot {
public:
    explicit Snapshot(std::span<const Ref<BaseEnemy>> enemies) { list_->assign(enemies.begin(), enemies.end()); }

    struct End {};
    class Walk {
    public:
        explicit Walk(std::span<const Ref<BaseEnemy>> rest) : rest_(rest) { skip(); }
        BaseEnemy& operator*() const { return *rest_.front().get(); }
        void operator++() { rest_ = rest_.subspan(1), skip(); }
        bool operator==(End) const { return rest_.empty(); }

    private:
        void skip() {
            while (!rest_.empty() && !rest_.front()) rest_ = rest_.subspan(1);
        }
        std::span<const Ref<BaseEnemy>> rest_;
    };
    Walk begin() const { return Walk(*list_); }
    End end() const { return {}; }

private:
    Pooled<std::vector<Ref<BaseEnemy>>> list_ = ListPool<Ref<BaseEnemy>>::Get();
};

}  // namespace Mirk
