// BlurredPanel: a panel that shows numbers of the profile over the blurred yard. They are written anew each time it opens.
#pragma once
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"
#include "screens/menu/mainmenucontrol.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

template <class T>
class BlurredPanel : public FadeableGUI<T> {
public:
    bool show(Ref<ICallbackReceiver> told, int methodID) override {
        if (this->IsActive()) return false;
        InitializeGUI();
        auto& menu = MainMenuControl::Current;
        if ((blurs_ = menu && !menu->IsBlurred())) menu->StartBlurEffect();
        return FadeableGUI<T>::show(told, methodID);
    }
    bool hide() override {
        bool closed = FadeableGUI<T>::hide();
        if (closed && std::exchange(blurs_, false) && MainMenuControl::Current) MainMenuControl::Current->StopBlurEffect();
        return closed;
    }

protected:
    virtual void InitializeGUI() = 0;
    void Close() { hide(); }                   // pressed

private:
    bool blurs_ = false;                       // else a panel below, such as the options, keeps the yard blurred
};

}  // namespace Mirk
