// BowArms: an archer's arms while his bow is drawn. Clips bend his body and the bow; the arms lay the arrow on the path of the
// shot, and one hand stays with the string until it lets go. The arrow then flies where it lay.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class BowArms : public BaseBehaviour {
public:
    static constexpr float Raising = 0.16f, Sinking = 0.45f;  // seconds
    Ref<Transform> Start;                // of the path, which leads along this object's -x
    Ref<Transform> Nock, Point;          // both ends of the arrow on the string
    Ref<Transform> BowHand, StringHand;
    Ref<Transform> Grip;                 // of a crossbow, where the other hand stays. Absent: it draws the string

    void Aim(vec3 force);
    void LetGo() { aims_ = holdsString_ = false; }
    void Ease() { aims_ = false; }       // the hand goes back with the string

    void onLate() override;
    static void describe(Types&);

private:
    vec3 force_{0};
    float share_ = 0;                    // how far the arms do this, and not what the clip says
    bool aims_ = false, holdsString_ = false;
};

}  // namespace Mirk
