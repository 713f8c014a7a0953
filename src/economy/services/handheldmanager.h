// HandheldManager: the device's own sign that something is being waited for. On a desktop it is the pointer.
#pragma once
#include "engine/device/system.h"

namespace Mirk {

class HandheldManager {
public:
    static void StartIndicator() {
        if (waiting_++ == 0) engine::showWaiting(true);
    }
    static void StopIndicator() {  // once for each start
        if (--waiting_ == 0) engine::showWaiting(false);
    }

private:
    static inline int waiting_ = 0;
};

}  // namespace Mirk
