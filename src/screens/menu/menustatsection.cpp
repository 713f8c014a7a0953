/*
 * Makes a number on a plate run after a value of the profile. Each subclass names the value and
 * joins the event that reports it; the event goes to count(), which gives the tween a new goal,
 * and the tween calls repaint() with each number on the way. Loaded data goes through jump()
 * instead, which sets the number without a run.
 */
#include "screens/menu/menustatsection.h"
#include "engine/ui/recttransform.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/experiencedatabase.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// The tween has to be there with its functions before listen(), because an event leads straight to
// count(), which uses it. The first value comes last, through jump().
void MenuStatSection::Initialize(std::function<bool()> mayCount, std::function<void()> onChanged, std::function<void()> onFinished) {
    onChanged_ = std::move(onChanged);
    tween_ = IntTween::Get();
    tween_->Enabled = std::move(mayCount);
    tween_->OnFinish = std::move(onFinished);
    tween_->OnRepaint = [this](int shown, int) { repaint(shown); };
    listen();
    Listens<IWexaDataStateListener>::Join();
    jump();
}
void MenuStatSection::onDestroy() { tween_.Release(); }

void MenuStatSection::jump() {
    // onChanged_ is left out here, so loading a profile does not bring the bar in.
    tween_->SetAmount(value());
    tween_->Stop();
}
void MenuStatSection::count(int amount) {
    tween_->SetAmount(amount);
    // An event that repeats the amount already shown leaves no difference, and the bar is not
    // called for.
    if (tween_->diff()) onChanged_();
}
void MenuStatSection::repaint(int shown) {
    Text->setText(TextPart(shown));
    // The added 1 keeps the cut to int from making the plate too narrow: 41.3 becomes 42.
    int width = int(Text->preferredWidth() + 1);
    // Only a new width touches the layout; the -1 it begins with makes the first number fit.
    if (std::exchange(previousSize_, width) != width) fit(width);
}
void MenuStatSection::fit(int width) { static_cast<RectTransform&>(transform()).setSize(0, float(width) + Margin); }

int MenuStatGoldGUI::value() const { return Profile::Gold(); }
int MenuStatGemGUI::value() const { return Profile::Premium(); }
int MenuStatStatGUI::value() const { return Profile::TotalEnemiesKilled(); }
int MenuStatXPGUI::value() const { return Profile::XP(); }

void MenuStatXPGUI::repaint(int shown) {
    // Worked out from the running number, not the final one, so the level can rise in the middle
    // of a count. With 30 gathered of 120 needed, the bar is filled to 0.25.
    auto [level, gathered, needed] = ExperienceDatabase::ProgressFor(shown);
    Text->setText(TextPart(level + 1));
    LevelNumberText->setText(TextPart(gathered));
    LevelMaxNumberText->setText(TextPart(needed));
    LevelPercentage->setFillAmount(float(gathered) / float(needed));
    fit(int(LevelNumberText->preferredWidth() + 1));
}
void MenuStatXPGUI::fit(int width) {
    MenuStatSection::fit(width);
    LevelPercentageTransform->setSize(0, float(width) + 95);
}

void MenuStatSection::describe(Types& types) {
    auto d = types.add<MenuStatSection, BaseBehaviour>("MenuStatSection");
    FIELD(d, Text);
    FIELD(d, Margin);
    MenuStatGoldGUI::describe(types);
    MenuStatGemGUI::describe(types);
    MenuStatStatGUI::describe(types);
    MenuStatXPGUI::describe(types);
}
void MenuStatGoldGUI::describe(Types& types) { types.add<MenuStatGoldGUI, MenuStatSection>("MenuStatGoldGUI"); }
void MenuStatGemGUI::describe(Types& types) { types.add<MenuStatGemGUI, MenuStatSection>("MenuStatGemGUI"); }
void MenuStatStatGUI::describe(Types& types) { types.add<MenuStatStatGUI, MenuStatSection>("MenuStatStatGUI"); }
void MenuStatXPGUI::describe(Types& types) {
    auto d = types.add<MenuStatXPGUI, MenuStatSection>("MenuStatXPGUI");
    FIELD(d, LevelNumberText);
    FIELD(d, LevelMaxNumberText);
    FIELD(d, LevelPercentage);
    FIELD(d, LevelPercentageTransform);
}

}  // namespace Mirk
