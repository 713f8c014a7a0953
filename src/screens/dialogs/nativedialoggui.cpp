/*
 * Joins the dialog manager to the panel: the factory passes each dialog to Display, and every
 * button ends in give, which hands the result to the answer kept in answer_.
 */
#include "screens/dialogs/nativedialoggui.h"

namespace Mirk {

void NativeDialogGUI::RegisterInterface() {
    // Static, because the manager is given the object itself and calls it long after this method
    // has ended.
    static struct Factory final : INativeDialogFactory {
        void DisplayDialog(const NativeDialog& dialog, Answer<NativeDialogResult> answer) override { Instance()->Display(dialog, std::move(answer)); }
    } factory;
    NativeDialogManager::SetFactory(factory);
}

void NativeDialogGUI::Display(const NativeDialog& dialog, Answer<NativeDialogResult> answer) {
    Title->setText(dialog.Title);
    Message->setText(dialog.Message);
    const std::string* words[] = {&dialog.Button1Text, &dialog.Button2Text, &dialog.Button3Text};
    // There are three words, so the prefab may list at most three Buttons, and needs a text for
    // each.
    for (size_t i = 0; i < Buttons.size(); ++i) {
        Buttons[i]->setActive(!words[i]->empty());
        ButtonTexts[i]->setText(*words[i]);
    }
    answer_ = std::move(answer);
    show(nullptr, Common::ID_NONE);
}
void NativeDialogGUI::give(NativeDialogResult result) {
    // The answer is taken out and the panel hidden before it is called, so an answer that displays
    // another dialog neither loses its new answer nor has its panel closed.
    const auto answer = std::exchange(answer_, {});
    hide();
    answer(result);
}

void NativeDialogGUI::describe(Types& types) {
    auto d = types.add<NativeDialogGUI, FadeablePanel, ISingleton>("NativeDialogGUI");
    FIELD(d, Title);
    FIELD(d, Message);
    FIELD(d, ButtonTexts);
    FIELD(d, Buttons);
    ACTION(d, OnButton1);
    ACTION(d, OnButton2);
    ACTION(d, OnButton3);
    ACTION(d, OnClose);
}

}  // namespace Mirk
