// SignInGUI: the player's way to his copy on the cloud server. It makes a code, or takes one from another computer; later it shows the
// present code again. The code is all there is: no name, no password.
#pragma once
#include "engine/ui/controls/inputfield.h"
#include "engine/ui/text/text.h"
#include "persistence/cloud/wexacloud.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class SignInGUI final : public FadeableGUI<SignInGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/SignInGUI"};
    PanelLayer Layer() const override { return PanelLayer::OverVictory; }

    void onStart() override;
    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    static void describe(Types&);

private:
    void refresh();
    void say(std::string_view text, bool wrong = false);
    void OnNewCodeButton();                    // pressed
    void OnTakeCodeButton();
    void OnCopyButton();
    void OnHideButton() { hide(); }

    Ref<SceneObject> Fresh, Signed;            // what is seen without a code, and with one
    Ref<Text> Explanation, Code, Said;
    Ref<InputField> Other;
    bool waiting_ = false;
};

}  // namespace Mirk
