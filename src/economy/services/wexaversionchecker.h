// WexaVersionChecker: the gate before the first scene that is loaded. Those who run the server can shut it for games that are too old to
// go on; who is kept out is told why. It asks once in a run, and never waits long.
#pragma once
#include "app/flow/loadinghandler.h"
#include "app/singletons/singleton.h"

namespace Mirk {

class WexaVersionChecker final : public Object, public BasicSingleton<WexaVersionChecker>, public IPreloadSingleton {
public:
    static constexpr double MAX_DELAY = 2;                     // real seconds
    static inline std::function<void()> ShowWarning = [] {};  // given by the screens

    void AsyncPreload(std::function<void()> onFinish) override;
    std::string Name() const override;
    static bool IsTooOld();

private:
    Routine wait(std::function<void()> onFinish);
    bool Checked = false;
};

}  // namespace Mirk
