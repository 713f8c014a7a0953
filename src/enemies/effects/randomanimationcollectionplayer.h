// RandomAnimationCollectionPlayer: does one thing after another, as its clips come to its mind: birds, cats, people at work.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/animation/animation.h"

namespace Mirk {

class RandomAnimationCollectionPlayer final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    void onStart() override { PlayRandom(); }
    void onDisable() override { NextToken.Cancel(); }
    void OnCallback(int, float) override { PlayRandom(); }
    void PlayRandom();
    static void describe(Types& types) {
        types.add<RandomAnimationCollectionPlayer, BaseBehaviour, ICallbackReceiver>("RandomAnimationCollectionPlayer");
    }

private:
    JobCancellationToken NextToken;
};

}  // namespace Mirk
