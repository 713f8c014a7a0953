/*
 * Lets the player make a cloud code or enter one, and shows the present one. Both requests share
 * one flag, so only one runs at a time; each answer clears it and puts its result into the same
 * line of text. Which half of the panel is seen depends on whether the player has a key.
 */
#include "screens/dialogs/signingui.h"
#include "app/flow/app.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/core/palette.h"
#include "engine/device/system.h"

namespace Mirk {
using Texts = LanguageManagerGenerated;

void SignInGUI::onStart() {
    FadeableGUI::onStart();
    // While a request runs, typing must not wipe out the notice that asks for patience.
    Other->changed.addForGood([this](const std::string&) {
        if (!waiting_) say("");  // what was wrong is being mended
    });
}
bool SignInGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    Other->setText("");
    // A request may have outlasted the panel's last closing; then the notice has to come back.
    say(waiting_ ? Texts::get_cloud_wait() : "");
    refresh();
    return FadeablePanel::show(told, methodID);
}
void SignInGUI::refresh() {
    const std::string key = WexaCloud::Player->Key();
    Fresh->setActive(key.empty());
    Signed->setActive(!key.empty());
    Explanation->setText(key.empty() ? Texts::get_cloud_explain() : Texts::get_cloud_advice());
    Code->setText(key);
}
void SignInGUI::say(std::string_view text, bool wrong) {
    Said->setText(text);
    Said->setColor(*parseColor(wrong ? "Blood" : "Ink"));
}

void SignInGUI::OnNewCodeButton() {
    // Tests and sets the flag at once: until the answer comes, a further press of this button or
    // of the other does nothing.
    if (std::exchange(waiting_, true)) return;
    say(Texts::get_cloud_wait());
    WexaCloud::Instance().MakeKey({*this, [this](SignIn result) {
        waiting_ = false;
        result == SignIn::Done ? say("") : say(Texts::get_cloud_no_answer(), true);
        // Reads the key anew whatever the result, so the panel follows what the player holds now.
        refresh();
    }});
}

void SignInGUI::OnTakeCodeButton() {
    if (std::exchange(waiting_, true)) return;
    say(Texts::get_cloud_wait());
    WexaCloud::Instance().TakeCode(Other->text(), {*this, [this](SignIn result) {
        // Cleared before the result is looked at, so that after a failure the player can try
        // again.
        waiting_ = false;
        switch (result) {
        case SignIn::Done: return App::LoadLevel(SCENE_MAIN_MENU);  // there the saved game is taken
        case SignIn::Mistyped: return say(Texts::get_cloud_mistyped(), true);
        case SignIn::Unknown: return say(Texts::get_cloud_unknown(), true);
        case SignIn::NoAnswer: return say(Texts::get_cloud_no_answer(), true);
        }
    }});
}

void SignInGUI::OnCopyButton() {
    copyText(WexaCloud::Player->Key());
    say(Texts::get_cloud_copied());
}

void SignInGUI::describe(Types& types) {
    auto d = types.add<SignInGUI, FadeablePanel, ISingleton>("SignInGUI");
    FIELD(d, Fresh);
    FIELD(d, Signed);
    FIELD(d, Explanation);
    FIELD(d, Code);
    FIELD(d, Said);
    FIELD(d, Other);
    ACTION(d, OnNewCodeButton);
    ACTION(d, OnTakeCodeButton);
    ACTION(d, OnCopyButton);
    ACTION(d, OnHideButton);
}

}  // namespace Mirk
