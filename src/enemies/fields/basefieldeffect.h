// BaseFieldEffect: what a special arrow leaves on its lane where it stops. It acts once on each enemy that comes into it, and bites
// all in it again and again; how long, how hard and how often stands in the table of arrows. Where an arrow has left it in the air,
// it sinks to the ground.
//
// In its template a light glows up with it, and its body grows over the ground, and sinks into it in the end.
#pragma once
#include "app/pools/poolable.h"
#include "battle/states.h"
#include "engine/render/light.h"
#include "enemies/fields/ienemycollisionchecker.h"
#include "enemies/zones.h"
#include "foundation/lists/bufferedlist.h"

namespace Mirk {

class ArrowData;
class BaseEnemy;

class BaseFieldEffect : public BaseBehaviourPoolable, public IEnemyCollisionChecker {
public:
    static constexpr float SinksIn = 1, GoesIn = 0.8f;  // seconds; the last ones of its time
    Ref<Transform> Body;                 // may be absent, as its light
    Ref<Light> Glow;
    float GrowsIn = 0.3f, Height = 1;    // of its body

    static void Spawn(ArrowType arrow, vec3 place, int lane);

    bool CheckForCollision(BaseEnemy& enemy) override;
    void MirkAwake() override;
    void Free() override;
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    struct Kind {
        ArrowType Arrow;                 // that leaves it
        FieldType Type;
        float Radius;
        float ActsFrom = 0, Lasts = 0;   // seconds; 0: as long as the table says
        bool Sinks = true, Bites = true;
        bool LetsGo = true;              // of whom has passed it
    };
    explicit BaseFieldEffect(const Kind& kind) : kind_(kind) {}
    static BaseFieldEffect* make(ArrowType arrow, vec3 place);
    virtual void Lie(int lane);          // from now on
    virtual void Go();                   // it is to be seen no longer
    virtual void OnStartEffect(BaseEnemy&) {}
    virtual void OnStopEffect(BaseEnemy&) {}  // it has passed it, or the field has ended
    void End();                          // lets go of everybody
    void Stop();                         // does nothing more, and bites nobody
    vec3 Ground() const;                 // below it
    void Know(BaseEnemy& enemy);         // as one on whom it has acted
    std::span<const Ref<BaseEnemy>> Enemies() const { return enemies_; }

private:
    enum { MID_BEGIN = MID_DESPAWN_UNSAFE + 1, MID_BITE, MID_GO, MID_SINK, MID_GROW, MID_VANISH };
    const ArrowData& effect() const;
    void begin();
    void bite();
    void show(float share, float sunk);
    void placeBody();

    const Kind kind_;
    int lane_ = 0;
    BufferedList<Ref<BaseEnemy>> enemies_;
    float fullGlow_ = 0;
    vec3 from_{0}, ground_{0};           // as it sinks
    float sunk_ = 0;                     // its body, in the end
    JobCancellationToken BeginToken, BiteToken, GoToken, SinkToken, LookToken;
};

}  // namespace Mirk
