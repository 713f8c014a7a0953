/*
 * Shows one of the smith's two production queues and passes the player's presses on to it.
 * MakesTraps picks the queue and ask() puts each question to it, so the same code serves arrows
 * and traps. Refresh sets up the picture and the number, while work() runs with the updates as
 * long as the object is enabled, collects what is done and moves the bar. Order leads back through
 * SmithGUI, so that the page around the anvil is brought up to date too.
 */
#include "screens/smith/smithproductiongroupgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/smith/smithgui.h"
#include "ui/panels/notificationgui.h"

namespace Mirk {

using Sounds = AudioManagerGenerated;

void SmithProductionGroupGUI::MirkAwake() {
    BaseBehaviour::MirkAwake();
    // The button gets TakeBack's answer, which is true while there is still something to take
    // back.
    ProductionItem->OnPress = [this] { return TakeBack(); };
    ProductionStatisticText->Run([this] { return ask([](auto queue) { return queue.TimeLeft(); }); });
}
void SmithProductionGroupGUI::onEnable() {
    Refresh();
    WorkToken = CallbackManager::OnUpdate(this, 0);
}

MirkBundleObject SmithProductionGroupGUI::picture(int kind) const {
    const Item& item = MakesTraps ? static_cast<const Item&>(TrapDatabase::Instance().Traps.at(size_t(kind))) : ArrowDatabase::Instance().Get(kind);
    return item.Image.value_or(MirkBundleObject());
}
int64_t SmithProductionGroupGUI::duration() const {
    // front() needs a job in the list, so work() asks for the duration only once it has seen a
    // quantity other than 0.
    return MakesTraps ? Profile::TrapJobs().front()->Duration : Profile::SmithJobs().front()->Duration;
}

void SmithProductionGroupGUI::Refresh() {
    // A kind below 0 means an empty queue, for which picture() has no entry to look up.
    const int kind = ask([](auto queue) { return queue.Kind(); });
    Busy->setActive(kind >= 0);
    Idle->setActive(kind < 0);
    if (kind < 0) return;
    ItemImage->SetTextureObj(picture(kind));
    QuantityText->setText(FastString::Format("×{0}", ask([](auto queue) { return queue.Quantity(); })));
    work();
}
// What is finished goes to the player, who hears of it: then all is shown anew.
void SmithProductionGroupGUI::work() {
    // This has to come first: it may take the last piece off the queue, and then the check below
    // must leave before duration() reads the front of an empty list.
    ask([](auto queue) { return queue.JobDone(); });
    if (ask([](auto queue) { return queue.Quantity(); }) == 0) return;
    // With 3 of 12 left the bar stands at 1 - 3/12 = 0.75. The lower bound of 1 keeps a duration
    // of 0 from dividing by zero.
    ProgressBarImage->setFillAmount(1 - float(ask([](auto queue) { return queue.TimeLeftForNext(); })) / float(std::max<int64_t>(duration(), 1)));
    const int price = ask([](auto queue) { return queue.SpeedUpGemCost(); });
    // exchange stores the new price and returns the old one, so the text is set only when the
    // number differs.
    if (std::exchange(price_, price) != price) SpeedButtonText->setText(TextPart(price));
}

bool SmithProductionGroupGUI::Order(int kind) {
    const SmithAnswer answer = ask([=](auto queue) { return queue.TryAddToQueue(kind); });
    if (answer == SmithAnswer::Ordered) Sounds::Screens_forge.Play();
    if (answer == SmithAnswer::AnotherKindFirst || answer == SmithAnswer::NoRoom) {
        Sounds::Assets_Resources_BundleResources_Internal_Audio_smith_full_smith_full_wav.Play();
        NotificationGUI::DisplayText(LanguageManager::Get(answer == SmithAnswer::NoRoom ? LanguageManagerGenerated::store_limit_reached : LanguageManagerGenerated::too_many_arrows_to_produce), Negative);
    }
    // The page is refreshed after a refusal as well as after an order.
    MakesTraps ? SmithGUI::Instance()->RefreshTrapPanel() : SmithGUI::Instance()->RefreshArrowPanel();
    Refresh();
    return answer == SmithAnswer::Ordered;
}
bool SmithProductionGroupGUI::TakeBack() {
    const auto removed = ask([](auto queue) { return queue.RemoveFromQueue(queue.Kind()); });
    if (removed.Quantity) Sounds::Screens_coin.Play();
    return ask([](auto queue) { return queue.Quantity(); }) > 0;
}
void SmithProductionGroupGUI::OnSpeedUp() {
    if (ask([](auto queue) { return queue.SpeedUp(); })) Sounds::Screens_buy.Play();
}

void SmithProductionGroupGUI::describe(Types& types) {
    auto d = types.add<SmithProductionGroupGUI, BaseBehaviour>("SmithProductionGroupGUI");
    FIELD(d, MakesTraps);
    FIELD(d, Busy);
    FIELD(d, Idle);
    FIELD(d, ItemImage);
    FIELD(d, QuantityText);
    FIELD(d, SpeedButtonText);
    FIELD(d, ProgressBarImage);
    FIELD(d, ProductionStatisticText);
    FIELD(d, ProductionItem);
    ACTION(d, OnSpeedUp);
}

}  // namespace Mirk
