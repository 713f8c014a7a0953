// Spade: what the graveyard's keeper throws. It strikes everyone in its way, each of them once, and lies where it meets the ground
// until the wolf fetches it.
#pragma once
#include "battle/shooting/arrow.h"
#include "engine/core/event.h"
#include "foundation/lists/bufferedlist.h"

namespace Mirk {

class Spade final : public Arrow {
public:
    static inline Event<Spade&> OnHitGround;

    void OnPickedUp() { Despawn(); }
    void PrepareDespawn() override;
    static void describe(Types&);

protected:
    void Launch(vec3 force) override;
    CastHit Meet(vec3 fromA, vec3 toA, vec3 fromB, vec3 toB) const override;
    bool OnCollision(const CastHit& hit) override;
    void OnGroundHitSound() override;

private:
    CastHit firstNew(vec3 from, vec3 to) const;
    BufferedList<Ref<Object>> struck_;             // in this flight
    bool lies_ = false;
};

}  // namespace Mirk
