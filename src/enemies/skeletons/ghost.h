// Ghost: what the king breathes out. It glides to the archer, and nothing stops it.
#pragma once
#include "app/pools/poolable.h"
#include "content/sounds/sound.h"

namespace Mirk {

class Ghost final : public BaseBehaviourPoolable {
public:
    static constexpr float Duration = 1.8f, FadeTime = 2;  // seconds: its way, and after it, while its trail fades
    static constexpr int Damage = 10;
    Ref<SceneObject> Body;

    static void Spawn(vec3 from, vec3 to);
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_ON_UPDATE = 1 };
    void arrive();
    vec3 start_{0}, end_{0};
    Sound sound_;
    JobCancellationToken OnUpdateToken;
};

}  // namespace Mirk
