// RandomPositioner: stands somewhere else each time, within a box from its place on.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class RandomPositioner final : public BaseBehaviour {
public:
    vec3 axis{0};
    void onStart() override {
        auto part = [] { return random.range(0.f, 1.f); };
        transform().setLocalPosition(transform().localPosition() + axis * vec3(part(), part(), part()));
    }
    static void describe(Types& types) {
        auto d = types.add<RandomPositioner, BaseBehaviour>("RandomPositioner");
        FIELD(d, axis);
    }
};

}  // namespace Mirk
