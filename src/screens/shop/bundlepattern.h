// BundlePattern: one way to show what a poster's bundle holds. A template names as many of its texts as it has room for.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/text/text.h"
#include "persistence/records/shop.h"

namespace Mirk {

class BundlePattern final : public BaseBehaviour {
public:
    void Setup(const PurchaseItem& bundle);
    static void describe(Types&);

private:
    // In the order of a hero's bundle: abilities of tower and archer, gold, gems, arrows, traps.
    std::vector<Ref<Text>> Names, Values;
    int FirstValue = 0;                 // whose value stands in the first of them
    Ref<Text> Reduction;                // how much sooner the abilities are ready
};

}  // namespace Mirk
