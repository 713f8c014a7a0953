// NativeDialogGUI: a question with up to three answers, one below the other, and a sign that closes it. Each question has its own answer:
// another one that comes over it cancels it.
#pragma once
#include "economy/services/nativedialogmanager.h"
#include "engine/ui/text/text.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class NativeDialogGUI final : public FadeableGUI<NativeDialogGUI> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "GUI/NativeDialogGUI"};
    static void RegisterInterface();            // from now on it shows all dialogs
    void Display(const NativeDialog& dialog, Answer<NativeDialogResult> answer);
    PanelLayer Layer() const override { return PanelLayer::SystemDialog; }
    static void describe(Types&);

private:
    void give(NativeDialogResult result);
    void OnButton1() { give(NativeDialogResult::Button1); }  // pressed
    void OnButton2() { give(NativeDialogResult::Button2); }
    void OnButton3() { give(NativeDialogResult::Button3); }
    void OnClose() { give(NativeDialogResult::Cancel); }

    Ref<Text> Title, Message;
    std::vector<Ref<Text>> ButtonTexts;
    std::vector<Ref<SceneObject>> Buttons;
    Answer<NativeDialogResult> answer_;
};

}  // namespace Mirk
