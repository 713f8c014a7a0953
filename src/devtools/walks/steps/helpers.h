// Steps that press nothing by themselves: they prepare the game for a walk, or go on beside other steps.
#pragma once
#include "devtools/walks/uitest.h"

namespace Mirk {

// Plays the battle until it is stopped.
class AddAutoShooterTest : public UITest {
    Routine Test() override;
};

class LearnedAllTest : public UITest {                   // no lesson leads him
    Routine Test() override;
};

// Taps as somebody who can't wait, and without end. Without Touches only what waits for any tap hears it, and no button is pressed.
class SimulateClicksTest : public UITest {
    int32_t Touches = 1;
    Routine Test() override;
    void touch();
    std::vector<std::pair<vec2, double>> taps_;          // the latest ones, and when

public:
    static inline bool drawClickGizmos = false;          // shows where it taps
    void onFrame() override;
    static void describe(Types& types) {
        auto d = types.add<SimulateClicksTest, UITest>("SimulateClicksTest");
        FIELD(d, Touches);
    }
};

class RandomSelectorNode : public UITest {
    Routine Test() override;
    std::vector<std::string_view> Results() const override { return {"A", "B"}; }
};

// All maps are won, and nothing is too dear.
class RichPlayerTest : public UITest {
    Routine Test() override;
};

class DisableAdsNode : public UITest {                   // until the game ends
    Routine Test() override;
};
class DisableStoreNode : public UITest {                 // nothing is sold for real money
    Routine Test() override;
};

class TestAdsNode : public UITest {                      // there are adverts
    Routine Test() override;
};

// The test store sells, or does what else it is told (see teststore.h).
class TestStoreNode : public UITest {
    int32_t How = 0;
    Routine Test() override;

public:
    static void describe(Types& types) {
        auto d = types.add<TestStoreNode, UITest>("TestStoreNode");
        FIELD(d, How);
    }
};

}  // namespace Mirk
