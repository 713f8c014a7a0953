// Steps of a player who takes his progress from one computer to another. They need a cloud server; see tests/cloud/beside.
#pragma once
#include "devtools/walks/uitest.h"

namespace Mirk {

// From here on he sits at another computer, where he has played as well. The code of the first one is in his pocket.
class OtherComputerTest : public UITest {
    Routine Test() override;

public:
    static inline std::string Code;
};

// Types into a field. "{code}" is the code in his pocket.
class TypeTest : public UITest {
    std::string Path, Text;
    Routine Test() override;

public:
    static void describe(Types& types) {
        auto d = types.add<TypeTest, UITest>("TypeTest");
        FIELD(d, Path);
        FIELD(d, Text);
    }
};

// Waits until something can be pressed, and leaves it.
class LookTest : public UITest {
    std::string Path;
    Routine Test() override;

public:
    static void describe(Types& types) {
        auto d = types.add<LookTest, UITest>("LookTest");
        FIELD(d, Path);
    }
};

}  // namespace Mirk
