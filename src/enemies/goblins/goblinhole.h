// GoblinHole: the mound that a miner throws up as it digs. It stays as long as he does.
#pragma once
#include "app/pools/poolable.h"
#include "content/sounds/sound.h"

namespace Mirk {

class GoblinMiner;

class GoblinHole final : public BaseBehaviourPoolable {
public:
    static constexpr float DigDuration = 2, DespawnDuration = 1;  // seconds
    static GoblinHole* Spawn(GoblinMiner& miner);                 // null: there is no such template
    void StartDespawn();
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types& types) { types.add<GoblinHole, BaseBehaviourPoolable>("GoblinHole"); }

private:
    enum { MID_DIG = 1, MID_ON_FADE_DOWN };
    Ref<GoblinMiner> miner_;
    Sound sound_;
    JobCancellationToken SizeToken;
};

}  // namespace Mirk
