/*
 * Keeps the archers' day counters up to date and runs their speech bubbles, one at a time. Say and
 * Hide note what is wanted in next_, words_, leaves_ and onHideAction_; the coroutine talk carries
 * it out, and startTalk starts it unless it is already running. Once a bubble has stood for
 * SpeechTime, HideToken sends it away, and talk then sets ShoutManToken for the next call.
 * Disabling the object drops the whole state of the speech, and enabling it begins again with
 * FirstShout.
 */
#include "screens/menu/mainmenuworldgui.h"
#include "engine/render/material.h"
#include "content/texts/languagemanagergenerated.h"
#include "foundation/numbers/mathfhelper.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/mainmenuanimationcontroller.h"
#include "screens/tutorial/messagegui.h"

namespace Mirk {

void ArcherLabels::ShowProgress() {
    const bool open = Profile::Data().IsSettingUnlocked(Setting);
    const bool hard = Profile::EligibleForHardMode() && HasHardDays(Setting);
    const LevelDifficulty difficulty = hard ? LevelDifficulty::Hard : LevelDifficulty::Normal;
    auto& days = Profile::Data().Map(Setting).GetLevelsForDifficulty(difficulty);
    // A last entry without stars is a day not yet won, so it doesn't count: 5 entries whose last
    // has 0 stars give 4. An empty list gives 0, and the result never exceeds all.
    const int all = LevelsPerMap(difficulty), won = std::min(int(days.size()) - (!days.empty() && days.back()->StarCount() == 0), all);
    Figure->material().set("_TintColor", open ? white : LockedTint);
    Counter->setActive(open);
    if (Lock) Lock->setActive(!open);
    if (HardLevelImage) HardLevelImage->setActive(hard);
    CompletedText->setText(FastString::Format("{0} / {1}", won, all));
    CompletedText->setColor(won == all ? CompletedColor : ProgressColor);
}
void ArcherLabels::describe(Types& types) {
    auto d = types.add<ArcherLabels, BaseBehaviour>("ArcherLabels");
    FIELD(d, Setting);
    FIELD(d, Bubble);
    FIELD(d, Speech);
    FIELD(d, CompletedText);
    FIELD(d, Counter);
    FIELD(d, Lock);
    FIELD(d, HardLevelImage);
    FIELD(d, Figure);
    FIELD(d, LockedTint);
    FIELD(d, ProgressColor);
    FIELD(d, CompletedColor);
}

void MainMenuWorldGUI::OnSingletonInitComplete() { object().getAllInChildren(archers_, true); }
void MainMenuWorldGUI::onEnable() {
    Join();
    showProgress();
    ShoutManToken = CallbackManager::DelayedCallback(this, MID_SHOUT_MAN, FirstShout);
}
void MainMenuWorldGUI::showProgress() {
    for (auto* archer : archers_) archer->ShowProgress();
}
void MainMenuWorldGUI::SetState(bool state) { object().setActive(state); }
void MainMenuWorldGUI::onDisable() {
    Leave();
    ShoutManToken.Cancel();
    HideToken.Cancel();
    // If isTalking_ stayed set after a talk that was cut short, startTalk would never start
    // another. A waiting hide action is dropped without being run.
    isTalking_ = leaves_ = false;
    next_ = nullptr;
    onHideAction_ = {};
    if (auto gone = std::exchange(speaker_, nullptr)) gone->Bubble->object().setActive(false);
}

// ---- speech

void MainMenuWorldGUI::ShoutMan() {
    if (speaker_ || isTalking_ || MessageGUI::IsVisible()) return;  // one at a time
    using Words = LanguageManagerGenerated;
    // Indexed by the value of LevelSettingTypeEnum, so the order must follow the enum. The search
    // below runs from the last map down and ends at 0 without asking whether that one is unlocked.
    static constexpr std::string_view words[mapCount] = {Words::menu_shout_man, Words::menu_shout_dwarf, Words::menu_shout_elf, Words::menu_shout_graveyard};
    int newest = mapCount - 1;
    while (newest > 0 && !Profile::Data().IsSettingUnlocked(LevelSettingTypeEnum(newest))) --newest;
    Say(LevelSettingTypeEnum(newest), LanguageManager::Get(words[newest]));
    MainMenuAnimationController::Instance()->Speaks(LevelSettingTypeEnum(newest));
}
void MainMenuWorldGUI::Say(LevelSettingTypeEnum type, std::string_view message) {
    auto archer = std::find_if(archers_.begin(), archers_.end(), [&](auto* a) { return a->Setting == type; });
    next_ = *archer;
    words_ = message;
    startTalk();
}
// Also drops a line that is waiting to be said. With nobody speaking the action runs at once;
// otherwise talk runs it when the bubble is gone.
void MainMenuWorldGUI::Hide(std::function<void()> onAfterHide) {
    next_ = nullptr;
    if (!speaker_ && onAfterHide) return onAfterHide();
    onHideAction_ = std::move(onAfterHide);
    leaves_ = bool(speaker_);
    if (leaves_) startTalk();
}
void MainMenuWorldGUI::startTalk() {
    ShoutManToken.Cancel();
    HideToken.Cancel();
    // A running talk finds the new wish by itself, in its checks of next_ or in its loop
    // condition.
    if (!std::exchange(isTalking_, true)) startRoutine(talk());
}

Routine MainMenuWorldGUI::talk() {
    do {
        // If the speaker is also the next one, his bubble stays open and only the text and the
        // hide timer are renewed.
        if (speaker_ && speaker_ != next_) {
            co_await scale(false);
            speaker_->Bubble->object().setActive(false);
            speaker_ = nullptr;
        }
        leaves_ = false;
        // Taken out of the member before the call, so that the action may itself call Say or Hide.
        if (onHideAction_) std::exchange(onHideAction_, {})();
        if (!next_) break;
        const bool comes = !speaker_;
        if (comes) co_await realSeconds(Pause);
        // Hide may have cleared next_ during the pause.
        if (!next_) break;
        speaker_ = std::exchange(next_, nullptr);
        speaker_->Speech->setText(words_);
        if (comes) co_await scale(true);
        HideToken = CallbackManager::DelayedCallback(this, MID_HIDE, SpeechTime);
    } while (next_ || leaves_);
    isTalking_ = false;
    // If somebody still speaks, HideToken will lead back here through Hide.
    if (!speaker_) ShoutManToken = CallbackManager::DelayedCallback(this, MID_SHOUT_MAN, ShoutDelay);
}
Routine MainMenuWorldGUI::scale(bool in) {
    Transform& bubble = *speaker_->Bubble;
    const float side = bubble.localScale().x < 0 ? -1 : 1;
    bubble.object().setActive(true);
    for (float t = 0; t < 1;) {
        t = std::min(t + time.unscaledDelta / MovingTime, 1.f);
        // At size 0 a turned bubble would get x = -0.0, which is not < 0, and would come back
        // unturned next time.
        const float size = std::max(MathfHelper::Herp(in ? t : 1 - t), 0.01f);  // its side is kept in the sign
        bubble.setLocalScale(vec3(side * size, size, 1));
        co_await nextFrame();
    }
}
void MainMenuWorldGUI::OnCallback(int methodID, float) { methodID == MID_SHOUT_MAN ? ShoutMan() : Hide(); }

void MainMenuWorldGUI::describe(Types& types) { types.add<MainMenuWorldGUI, MirkSingletonBehaviour, ISingleton>("MainMenuWorldGUI"); }

}  // namespace Mirk
