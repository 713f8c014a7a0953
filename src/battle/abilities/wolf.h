// Wolf: the keeper's friend. He knows where spades have landed. When he is called he fetches them, the nearest first, hands them back
// beside the tower, and sits down again.
#pragma once
#include "app/pools/pooledref.h"
#include "app/singletons/singleton.h"
#include "battle/abilities/wolfmover.h"
#include "battle/shooting/spade.h"

namespace Mirk {

class Wolf final : public BaseSingleton<Wolf> {
public:
    Ref<WolfMover> Mover;
    Ref<SceneObject> SpadeObject;              // in his mouth

    bool CanCollect() const { return !isCollecting_ && spades_.Length() > 0; }
    void StartPickup();

    void MirkAwake() override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    Routine fetch();
    void sortByDistance();
    PooledRef<Spade> takeNext();               // the first in his list

    vec3 backPoint_{0}, startPoint_{0};        // where he hands them back, and where he sits
    BufferedList<PooledRef<Spade>> spades_;    // on the ground; those that land while he runs are fetched, too
    bool isCollecting_ = false;
    Subscription landed_;
};

}  // namespace Mirk
