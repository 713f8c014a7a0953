// The first thing that a player sees: the title appears, stays a while, and gives way to the main menu.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/graphics/graphic.h"

namespace Mirk {

class Logo : public BaseBehaviour {
public:
    Ref<Graphic> LogoImage;
    float FadeDuration = 0.6f, WaitDuration = 1.2f;
    static inline std::function<void()> SetDefaultLanguage = [] {};  // the device's stored one
    void onStart() override;
    static void describe(Types&);

private:
    Routine show();
};

}  // namespace Mirk
