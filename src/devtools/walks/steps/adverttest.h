// AdvertTest: goes to a video for gems, and watches it or doesn't.
#pragma once
#include "devtools/walks/uitest.h"

namespace Mirk {

class AdvertTest : public UITest {
    std::string Path, Ends = "Over/Done";                // what offers it; the card's button that is pressed
    Routine Test() override;
    std::vector<std::string_view> Results() const override { return {"OnPaid", "OnNotPaid"}; }

public:
    static void describe(Types& types) {
        auto d = types.add<AdvertTest, UITest>("AdvertTest");
        FIELD(d, Path);
        FIELD(d, Ends);
    }
};

}  // namespace Mirk
