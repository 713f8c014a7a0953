#include "screens/smith/smithbubblegui.h"
#include "content/texts/languagemanager.h"
#include "engine/core/random.h"
#include "engine/scene/world.h"

namespace Mirk {

// While nothing is said the bubble itself is switched off; what it hangs on only goes with the yard.
static bool isInYard(const SceneObject& bubble) { return bubble.parent() && bubble.parent()->activeInScene(); }

void SmithBubbleGUI::StartSayRandom() {
    if (!HasInstance() || !isInYard(Instance->object())) return;  // his screen also closes when the yard is left
    if (!Instance->TalkToken.IsRunning()) Instance->SayRandom();  // the view comes to rest anew whenever the window changes its shape
}
void SmithBubbleGUI::StopSayRandom(bool atOnce) {
    if (!HasInstance()) return;
    atOnce ? Instance->Herp->forceHide() : Instance->Herp->hide();
    Instance->TalkToken.Cancel();
}
void SmithBubbleGUI::onDisable() {
    if (!isInYard(object())) TalkToken.Cancel();
}

void SmithBubbleGUI::SayRandom() {
    auto& lines = LanguageManager::GetPattern("smith_message");
    if (!lines.empty()) MessageText->setText(lines[size_t(random.range(0, int(lines.size())))]);
    Herp->forceHide();
    Herp->show();
    TalkToken = CallbackManager::DelayedCallback(this, MID_HIDE, ShowDuration, GameTime);
}
void SmithBubbleGUI::Hide() {
    Herp->hide();
    TalkToken = CallbackManager::DelayedCallback(this, MID_SAY_RANDOM, HideDuration, GameTime);
}

void SmithBubbleGUI::Draw(const Message& message) {
    TalkToken.Cancel();
    MessageText->object().getOrAdd<LanguageText>().SetKey(message.Text);
    Herp->show();
}
void SmithBubbleGUI::Close() {
    world().destroy(*MessageText->get<LanguageText>());
    Herp->hide();
}

void SmithBubbleGUI::describe(Types& types) {
    auto d = types.add<SmithBubbleGUI, BaseBehaviour, ISingleton>("SmithBubbleGUI");
    FIELD(d, MessageText);
    FIELD(d, Herp);
    FIELD(d, ShowDuration);
    FIELD(d, HideDuration);
}

}  // namespace Mirk
