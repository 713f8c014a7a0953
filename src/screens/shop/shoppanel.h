// ShopPanel: what the shop and a bundle's contents have in common: they lie over everything that can lack gold or gems, also over a
// battle, which stands still meanwhile. A change of scenes closes them, and keeps them.
#pragma once
#include "app/flow/timekeys.h"
#include "engine/core/event.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class ShopPanel : public FadeablePanel, public IFadeableGUIEvents {
public:
    void OnSingletonInitComplete() override;
    void OnVisible() override;
    void OnInvisible() override;
    static void describe(Types&);

protected:
    void OnHideButton() { hide(); }

private:
    virtual TimeKey timeKey() const = 0;  // of its hold on a battle's time
    bool showsPurse_ = false;             // nobody else did
    bool coversYard_ = false;
    Subscription sceneChange_;
};

}  // namespace Mirk
