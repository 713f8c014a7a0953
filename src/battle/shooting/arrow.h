// Arrow: one of the player's shots. It moves along the path that was worked out at its launch, and looks in each frame
// whether the two corners of its tip have met something: a place on an enemy, in which it sticks; something that an enemy
// has thrown; or the ground. Everything that arrows can hit lies on the layers of its mask.
//
// Its own x points along the flight, its y and z lie as the lane's do: upside down, for shots fly towards -x.
#pragma once
#include "app/events/listeners.h"
#include "battle/shooting/arrowphysic.h"
#include "battle/shooting/basearrow.h"
#include "battle/states.h"
#include "content/sounds/sound.h"
#include "engine/physics/physics.h"
#include "engine/render/camera.h"

namespace Mirk {

class HitEvent;
class IDestroyableEnemyProjectile;

class Arrow : public BaseArrow, public IKillCamListener {
public:
    static constexpr vec3 TipDown{0.45f, 0.05f, 0}, TipUp{0.45f, -0.05f, 0};  // in its own space

    // Its path begins in the archer's middle. What is seen of it begins further along, where it lay on the string, and is caught
    // up with in so many seconds.
    static constexpr float Ahead = 2.3f, CatchesUp = 0.4f;

    static Arrow* Spawn(vec3 position, ArrowType type, vec3 force, int lane);  // null: there is no such template
    Ref<Camera> KillCam;                          // rides with it; may be absent

    ArrowType Type() const { return type_; }
    int PathIndex() const { return lane_; }
    const ArrowPhysic& Physic() const { return physic_; }
    HitEvent* Hit() const { return hitInterface_.get(); }  // the place on an enemy that it has struck; null: none
    void CalculateCollision();                    // fills the path's boxes, for who foresees the hit
    void DestroySelf() { vanishes_ = true; }      // by what it has met: nothing of it sticks or lies

    void OnKillCamChanged(Arrow* arrow, KillCamState state) override;
    void Free() override;
    void OnDespawn() override;
    void OnDestroyEvent() override;
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    virtual void Launch(vec3 force);
    virtual CastHit Meet(vec3 fromA, vec3 toA, vec3 fromB, vec3 toB) const;  // the nearest on the ways of its tip's corners
    virtual bool OnCollision(const CastHit& hit);  // whether that ends its flight
    virtual void OnGroundHitSound();
    Ref<HitEvent> hitInterface_;                  // what stopped it, if it was an enemy
    Ref<IDestroyableEnemyProjectile> destroyable_;  // or something that an enemy threw
    uint32_t hitLayers_ = 0;

private:
    enum { MID_ON_UPDATE = MID_FIRST_OF_KIND };
    void fly(float seconds);
    CastHit look() const;
    ArrowCollisionType met() const;               // what stopped it; also the end of its path counts as ground
    void playHitSound();
    void turn(float angle);
    void placeBody();                             // ahead of the arrow itself
    void deactivate();
    void leaveField();                            // special arrows do

    ArrowType type_{};
    int lane_ = 0;
    quat laneRotation_{1, 0, 0, 0};
    ArrowPhysic physic_;
    vec3 position_{0}, before_{0}, before2_{0};   // now, a frame ago, two frames ago
    float time_ = 0;                              // of the flight
    float lead_ = 0;                              // seconds by which its body is ahead at first
    bool over_ = false, vanishes_ = false;
    Sound flight_;
    JobCancellationToken OnUpdateToken;
};

// The player's arrows in flight. Enemies switch their zones on by it.
class ArrowManager {
public:
    static std::span<const Ref<Arrow>> InUsedArrows();
    static void Add(Arrow& arrow);                // tells of the shot
    static void Remove(Arrow& arrow);             // tells of its end
    static void Clear();
};

}  // namespace Mirk
