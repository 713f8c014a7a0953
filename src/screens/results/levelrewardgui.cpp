/*
 * Shows the stars and the pay of a won day, makes the payment and sends the stars over to the
 * victory screen. Setup fills the panel from the screen's history; CustomEnumerator then counts in
 * up to two rounds, and flying_ tells Repaint which round it is painting. Stars set out from
 * within Repaint, one after another, and the first to land starts the shake and the fireworks.
 */
#include "screens/results/levelrewardgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "foundation/scene/shake.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/results/victorygui.h"
#include "ui/effects/guifirework.h"

namespace Mirk {

using enum LevelRewardSourceType;

Ref<EndMovingPanel> LevelRewardGUI::Setup(VictoryGUI& screen) {
    auto panel = Instance();
    panel->screen_ = &screen;
    // The selected level counts from 0, so level 4 is announced as day 5.
    panel->FlagText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::day_completed, WexaDataController::SelectedLevel() + 1));
    for (int i = 0; i < std::ssize(panel->Stars); ++i) panel->Stars[size_t(i)]->object().setActive(i < screen.Play().StarCount);
    // A row stays hidden if neither the stars nor the first win pay anything of its kind.
    for (auto [text, part] : {std::pair(panel->GoldText, &LevelReward::Gold), {panel->GemText, &LevelReward::Premium}, {panel->XPText, &LevelReward::XP}})
        text->object().parent()->setActive(screen.Pay().Sum(Star).*part || screen.Pay().Sum(FirstCompletition).*part);
    // This needs screen_ to be set; with flying_ at -1 and share 0 it paints the stars' pay alone.
    panel->Repaint(0);
    return panel;
}

Routine LevelRewardGUI::CustomEnumerator() {
    const LevelReward& first = screen_->Pay().Sum(FirstCompletition);
    if (first.Gold || first.Premium || first.XP) {
        FirstCompletitionHerp->show([] { AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_coin_comp_bonus_hit_wav.Play(); });
        co_await CountEnumerator();
        FirstCompletitionHerp->forceShow();
        co_await SkipEnumerator(3);
    }
    // The stars now belong to the screen, not to this panel. StarFills and StarEffects must be at
    // least as long as Stars.
    for (size_t i = 0; i < Stars.size(); ++i) Stars[i]->Reparent(screen_->object(), *screen_->StarFills[i], *screen_->StarEffects[i]);
    flying_ = 0;
    // Paid before the count starts, so the award doesn't hang on the animation.
    screen_->Pay().Pay(Star);
    screen_->Pay().Pay(FirstCompletition);
    co_await CountEnumerator();
    // With 2 stars won, index 1 gets true; with none won, no star does.
    for (int i = 0; i < std::ssize(Stars); ++i) Stars[size_t(i)]->ForceFinish(i == screen_->Play().StarCount - 1);  // one rings for all
}

// Up by what the first win adds, and then, with the stars, down to nothing.
void LevelRewardGUI::Repaint(float share) {
    LevelPay& pay = screen_->Pay();
    bool paid = flying_ >= 0;
    auto paint = [&](Text& text, int LevelReward::*part) {
        float stars = float(pay.Sum(Star).*part), first = float(pay.Sum(FirstCompletition).*part);
        // In the first round 30 for stars and 20 for the first win give 40 at share 0.5.
        text.setText(std::to_string(int(std::nearbyint(paid ? stars * (1 - share) : stars + first * share))));
    };
    paint(*GoldText, &LevelReward::Gold);
    paint(*GemText, &LevelReward::Premium);
    paint(*XPText, &LevelReward::XP);
    // Star 0 is due at once, star 1 after 0.1 seconds, star 2 after 0.2. One call starts one star
    // at most.
    if (paid && flying_ < std::ssize(Stars) && share * Common::RewardAnimationDuration >= FIRE_DELAY * float(flying_)) startStar(flying_++);
}

void LevelRewardGUI::startStar(int index) {
    Stars[size_t(index)]->StartMove(FlightDuration, index ? std::function<void()>() : [this] { startRoutine(EndStarEffect()); });
}
// The first one lands: the better the day, the longer the fireworks.
Routine LevelRewardGUI::EndStarEffect() {
    screen_->startRoutine(Shake(screen_->ShakeTransform, 1, 10, 10, 0.001f));
    AudioManagerGenerated::Assets_SoundSFX_EXPLOSION_Short_Kickback_Crackle_stereo_wav.Play();
    // A win without stars still gets one burst; three stars get three, 0.3 real seconds apart.
    for (int burst = 0; burst < std::max(1, screen_->Play().StarCount); ++burst) {
        GUIFireWork::PopRandom(2);
        co_await realSeconds(0.3);
    }
}

void LevelRewardGUI::describe(Types& types) {
    auto d = types.add<LevelRewardGUI, EndMovingPanel, ISingleton>("LevelRewardGUI");
    FIELD(d, XPText);
    FIELD(d, GoldText);
    FIELD(d, GemText);
    FIELD(d, FlagText);
    FIELD(d, FirstCompletitionHerp);
    FIELD(d, Stars);
}

}  // namespace Mirk
