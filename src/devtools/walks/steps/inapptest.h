// InAppTest: buys one thing for real money, as a player does.
#pragma once
#include "devtools/walks/uitest.h"

namespace Mirk {

class InAppTest : public UITest {
    std::string Path;                                    // of what sells it
    bool Waits = true;                                   // for the store; else he goes on, and it comes all the same
    Routine Test() override;
    std::vector<std::string_view> Results() const override { return {"OnPaid", "OnNotPaid"}; }

public:
    static void describe(Types& types) {
        auto d = types.add<InAppTest, UITest>("InAppTest");
        FIELD(d, Path);
        FIELD(d, Waits);
    }
};

}  // namespace Mirk
