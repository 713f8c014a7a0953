// GoblinArcherArrow: what enemies shoot at the archer on the tower. Like his own arrows it flies in the plane of its lane, on a
// path that is known when it leaves: to his heart, a little above or below. It sticks in what it touches; one that misses
// flies on until it comes down.
//
// It touches only the archer's body (see the layers in app/types.cpp), never the ground that enemies stand on.
#pragma once
#include "battle/shooting/basearrow.h"

namespace Mirk {

class GoblinArcherArrow : public BaseArrow {
public:
    // ---- set in templates
    float MissRange = 0.8f;        // up or down
    float FlightTime = 1.5f;       // of a straight throw, which tells how hard it is shot
    float AdditionalSpeed = 1.2f;  // its pace on its path
    int Damage = 15;
    bool UseHigherAngle = true;    // of the two by which it gets there
    std::string KillerName = "GoblinArcher";

    static GoblinArcherArrow* Spawn(std::string_view name, vec3 position, int lane);  // null: there is no such template
    bool IsActive() const { return OnUpdateToken.IsRunning(); }  // it flies

    void onTouch(Collider& other) override;
    void OnDespawn() override;
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    virtual void OnShooterHit() { Deactivate(); }  // it has touched something
    virtual void Deactivate();                     // its flight is over

private:
    enum { MID_ON_UPDATE = MID_FIRST_OF_KIND };
    void shoot(int lane);
    void fly(float seconds);

    quat lane_{1, 0, 0, 0};
    vec2 start_{0};                // in its lane
    float speed_ = 0, angle_ = 0, time_ = 0;
    JobCancellationToken OnUpdateToken;
};

}  // namespace Mirk
