// What happens in the very first scene, and the back key, which opens the way out from everywhere.
#pragma once
#include <functional>
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

// Stands in "Startup". On its first frame it goes on to the logo.
class ApplicationStateManager : public BaseBehaviour {
public:
    static inline std::function<void()> OnStartInternal = [] {};  // the game's own start-up work
    void onStart() override;
    static void describe(Types& types) { types.add<ApplicationStateManager, BaseBehaviour>("ApplicationStateManager"); }
};

class AndroidInputChecker : public BaseBehaviour {
public:
    static inline std::function<void()> OnBackButtonPressed;
    static void Create();  // one for the whole process
    void onFrame() override;
    static void describe(Types& types) { types.add<AndroidInputChecker, BaseBehaviour>("AndroidInputChecker"); }
};

}  // namespace Mirk
