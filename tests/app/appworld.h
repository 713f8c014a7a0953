// The fixture for tests above the engine: the frame's own types are known too.
#pragma once
#include "app/types.h"
#include "engine/enginetest.h"

class AppWorld : public engine::EngineTest {
protected:
    AppWorld() {
        if (!engine::findType("BaseBehaviour")) Mirk::describeApp(types);
    }
};
