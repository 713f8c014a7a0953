/*
 * Plays the opening of a chest along one clock of its own, in unscaled time because the game's
 * time stands still meanwhile. Show sets up texts and items; onFrame moves clock_ on, poses
 * everything through showAt and lets ring play the sounds passed on the way. Accepting starts a
 * second clock, leaving_, for the coins, the panel and the darkness. The outcome goes through
 * finish, which calls one of the two callbacks, and the number in shown_ tells a late or nested
 * call which chest it belongs to.
 */
#include "screens/dialogs/rewardgui.h"
#include "app/flow/gamemanager.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/services/wexaads.h"
#include "engine/core/time.h"
#include "engine/scene/world.h"
#include "engine/ui/events/screenpoint.h"
#include "foundation/lists/search.h"
#include "screens/menu/menustatgui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

constexpr float takenWhole = 1000;  // all has landed long ago
static bool isMoney(CurrencyType type) { return type == CurrencyType::Gold || type == CurrencyType::Gem; }

void RewardGUI::Show(const ChestReward& reward, std::function<void()> success, std::function<void()> fail) {
    Canvas& canvas = ScreenSpaceCanvas::Get(Layer);
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    // A new number for each showing, so that the answer of an earlier chest's video no longer
    // fits.
    ++shown_;
    onSuccess_ = std::move(success);
    onFail_ = std::move(fail);
    advertText_ = reward.Items.empty() ? "" : reward.Items[0]->AdvertText.value_or("");
    rewarded_ = reward.Type == ChestTypeEnum::Rewarded;
    // Below 0 nobody has accepted yet; from 0 on it counts the seconds since.
    leaving_ = -1;
    showTexts();
    lay(reward.Items);
    Behind->setAlpha(1);
    Behind->setBlocksRaycasts(true);
    Panel->object().setActive(true);
    object().setActive(true);
    // Taken back in onDisable, so time runs again however the object is switched off.
    GameManager::AddTimeScaleModifier(TimeKey::OpenChest, 0);
    showPurse(Any(kinds_, isMoney));
    // watched_ is true only while finish runs the success callback, so this concerns a chest that
    // is shown from inside that callback.
    clock_ = watched_ ? TreasureChest::Shakes : TreasureChest::Falls - 0.1f;  // after its video it stands there already
    showAt(clock_);
}
void RewardGUI::showTexts() {
    // Taken out even when this chest doesn't use them, so custom words never reach a later one.
    const std::string title = std::exchange(CustomRewardTitle, {}), description = std::exchange(CustomRewardDescription, {});
    auto own = [](const std::string& text, std::string_view key) { return text.empty() ? LanguageManager::Get(key) : text; };
    CloseButton->setActive(rewarded_);
    ButtonText->setText(LanguageManager::Get(rewarded_ ? LanguageManagerGenerated::watch : LanguageManagerGenerated::claim));
    FlagText->setText(rewarded_ ? own(title, LanguageManagerGenerated::reward_header_claim) : LanguageManagerGenerated::get_reward_header());
    ContentText->setText(rewarded_ ? own(description, LanguageManagerGenerated::reward_description) : LanguageManagerGenerated::get_reward_claim());
}
void RewardGUI::lay(const std::vector<std::shared_ptr<RewardItem>>& items) {
    kinds_.clear();
    DefaultGUI->object().setActive(false);
    while (Container.size() < items.size()) Container.emplace_back(world().copy(DefaultGUI->object(), DefaultGUI->object().parent()).get<RewardItemGUI>());
    // Centres the row around 0: three items lie at -step, 0 and step.
    const float step = WIDTH + PADDING, first = -step * float(items.size() - 1) / 2;
    // Many items shrink to fit, few grow to 1.6 at most. An empty list divides by a float 0, which
    // gives infinity, and the limit still holds.
    DefaultGUI->transform().parent()->setLocalScale(std::min(1.6f, 680 / (step * float(items.size()))));
    for (size_t i = 0; i < Container.size(); ++i) {
        // Surplus items from an earlier chest are hidden and kept for reuse. The first entries of
        // Container match kinds_ one to one, which the loops below rely on.
        if (i >= items.size()) {
            Container[i]->object().setActive(false);
            continue;
        }
        kinds_.push_back(items[i]->RewardType);
        Container[i]->Setup(*items[i]);
        static_cast<RectTransform&>(Container[i]->transform()).setAnchoredPosition({first + step * float(i), 0});
    }
}

// ---- what is seen and heard of it

void RewardGUI::showAt(float seconds) {
    Chest->ShowAt(seconds);
    for (size_t i = 0; i < kinds_.size(); ++i) {
        // Each item starts NextLeaps after the one before, and its time is negative until then. A
        // chest that asks for a video shows its items as already landed, as a look at what can be
        // won.
        const float since = rewarded_ ? takenWhole : seconds - Leaps - NextLeaps * float(i);
        Container[i]->ShowLeap(since, Chest->Mouth(), Container[i]->transform().localPosition().x < 0 ? -Aside : Aside);
    }
}
void RewardGUI::ring(float from, float to) const {
    // The start is left out and the end counted, so a moment sounds once however the frames fall:
    // with frames from 0.10 to 0.13 and on to 0.16, the moment 0.13 belongs to the first.
    auto reaches = [=](float moment) { return from < moment && to >= moment; };
    if (reaches(0)) AudioManagerGenerated::Screens_chest_lands.Play();
    if (rewarded_) return;
    // Slightly later than Shakes, because after a video the clock starts exactly there, and a
    // start doesn't count as reached.
    if (reaches(TreasureChest::Shakes + 0.01f)) AudioManagerGenerated::Screens_chest.Play();
    for (size_t i = 0; i < kinds_.size(); ++i) {
        if (!reaches(Leaps + NextLeaps * float(i) + RewardItemGUI::Flight)) continue;
        if (kinds_[i] == CurrencyType::Gold) AudioManagerGenerated::Screens_coin.Play();
        else if (kinds_[i] == CurrencyType::Gem) AudioManagerGenerated::Screens_gem.Play();
        else AudioManagerGenerated::Screens_unlock.Play();
    }
}
void RewardGUI::onFrame() {
    const float before = std::exchange(clock_, clock_ + time.unscaledDelta);
    // A chest that waits for its video stops here and stays closed.
    if (rewarded_) clock_ = std::min(clock_, TreasureChest::Shakes);
    showAt(clock_);
    if (leaving_ < 0) return ring(before, clock_);

    const float was = std::exchange(leaving_, leaving_ + time.unscaledDelta);
    const bool money = Any(kinds_, isMoney);
    const float panelLeaves = money ? Flight->LastLeaves() : 0;  // the last coin
    // True in a single frame. The first comparison must allow equality: without money both values
    // are 0 when the leaving begins.
    if (was <= panelLeaves && leaving_ > panelLeaves) {
        Panel->Leave();
        Behind->setBlocksRaycasts(false);  // who is in a hurry may pull the bow already
    }
    Behind->setAlpha(1 - (leaving_ - panelLeaves) / LeaveTime);
    // With money the end also waits for the last coin to arrive; without it LeaveTime alone
    // decides.
    const bool isOver = leaving_ > panelLeaves + (money ? PurseFlight::Duration : 0) + LeaveTime;
    // Tested again in each frame, so the panel goes as soon as the offer is closed.
    if (isOver && !PurchaseGUIPool::GetLatestActive()) Hide();  // an offer that he has opened since needs the purse
}

// Over a battle the purse takes the place of the counters.
void RewardGUI::showPurse(bool on) {
    // Outside a battle purse_ isn't touched. Asking for the present state again does nothing, so
    // Hide can call this whether or not the purse was shown.
    if (!GameControl::Instance || std::exchange(purse_, on) == on) return;
    BattleHud::Current().ShowPurse(on);
    if (on) MenuStatGUI::Instance()->Show(StatSide::Right, false);
}
void RewardGUI::sendHome() {
    std::vector<PurseFlight::Heap> heaps;
    // Only gold and gems fly, each from the place of its item to its own counter; other items
    // leave with the panel.
    for (size_t i = 0; i < kinds_.size(); ++i)
        if (isMoney(kinds_[i])) heaps.push_back({middleOf(Container[i]->object()), Container[i]->Thing(), MenuStatGUI::Instance()->Counter(kinds_[i])});
    Flight->Start(std::move(heaps));
}

// ---- the player's answer

void RewardGUI::Hide() {
    showPurse(false);
    object().setActive(false);
    canvas_.Release();
}
void RewardGUI::onDisable() { GameManager::RemoveTimeScaleModifier(TimeKey::OpenChest); }

// The panel stays behind its video: should that never end, the player can still close it, and goes on without.
void RewardGUI::OnMiddleButton() {
    // The number is kept as it was when the video began. If the chest has been finished or
    // replaced by then, shown_ has moved on and the answer is dropped.
    if (rewarded_) return WexaAds::ShowRewardedAds(advertText_, {*this, [this, chest = shown_](bool watched) {
        if (chest == shown_) finish(watched);
    }});
    if (leaving_ >= 0) return;
    leaving_ = 0;
    // Puts all items at their final places first, since sendHome reads from there where the coins
    // start.
    showAt(clock_ = takenWhole);
    sendHome();
    finish(true);
}
void RewardGUI::finish(bool earned) {
    // Makes answers still under way too old, and keeps this number to notice whether the callback
    // shows another chest.
    const int chest = ++shown_;
    // Taken out before the call, because a callback that calls Show stores new ones in the same
    // fields.
    auto success = std::exchange(onSuccess_, {}), fail = std::exchange(onFail_, {});
    // Without a reward the panel is gone before the callback runs. An accepted chest stays until
    // onFrame has seen the coins off.
    if (!earned) Hide();
    watched_ = earned && rewarded_;
    // An empty callback is skipped.
    if (auto& then = earned ? success : fail) then();
    // If the callback has shown the next chest, the number no longer matches and that chest stays
    // open.
    if (std::exchange(watched_, false) && chest == shown_) Hide();  // nobody has opened it
}

void RewardGUI::describe(Types& types) {
    TreasureChest::describe(types);
    RewardItemGUI::describe(types);
    PurseFlight::describe(types);
    auto d = types.add<RewardGUI, MirkSingletonBehaviour, ISingleton>("RewardGUI");
    FIELD(d, FlagText);
    FIELD(d, ContentText);
    FIELD(d, ButtonText);
    FIELD(d, CloseButton);
    FIELD(d, DefaultGUI);
    FIELD(d, Chest);
    FIELD(d, Panel);
    FIELD(d, Behind);
    FIELD(d, Flight);
    ACTION(d, OnMiddleButton);
    ACTION(d, OnCloseButton);
}

}  // namespace Mirk
