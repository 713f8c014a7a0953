// BlackScreen: covers the world and all panels at once, but for dialogs. A story can begin behind it.
//
//   BlackScreen::Instance()->Show();      BlackScreen::Instance()->Hide();
#pragma once
#include "app/singletons/singleton.h"
#include "ui/canvas/canvasprovider.h"

namespace Mirk {

class BlackScreen final : public MirkSingleton<BlackScreen> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/BlackScreen"};

    void Show();
    void Hide() { object().setActive(false); }

    void onDisable() override { canvas_.Release(); }
    static void describe(Types&);

private:
    CanvasUse canvas_;
};

}  // namespace Mirk
