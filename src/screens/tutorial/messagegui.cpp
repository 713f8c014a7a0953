#include "screens/tutorial/messagegui.h"
#include "battle/gamecontrol.h"
#include "content/pictures/images.h"
#include "content/sounds/audiomanagergenerated.h"
#include "foundation/colors/colorextension.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/level/trapplacementgui.h"
#include "screens/menu/storygui.h"
#include "screens/smith/smithgui.h"
#include "ui/panels/common.h"

namespace Mirk {

// Where it covers nothing that the player needs, in shares of the picture.
static vec2 freePlace() {
    if (GameControl::Instance) return {WexaDataController::InvertCamera() ? 0.53f : 0.5f, 0.82f};  // over the lanes, beside their map
    if (StoryGUI::Initialized() && StoryGUI::Instance()->IsActive()) return {0.5f, 0.082f};  // under the days
    if (SmithGUI::Initialized() && SmithGUI::Instance()->IsActive()) return {0.36f, 0.92f};  // over the name of his page, beside the purse
    return {0.5f, 0.8f};                                                                // in the yard, below the counters
}

void MessageGUI::Show(const Message& message, Answer<bool> told) {
    constexpr int overTheBattle = 4, overTheMenu = 95;  // below the pause, and above the menu's buttons
    overTraps_ = TrapPlacementGUI::Initialized() && TrapPlacementGUI::Instance()->IsActive();  // which are dark already
    Canvas& canvas = ScreenSpaceCanvas::Get(GameControl::Instance ? overTheBattle : overTheMenu, false, true, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    object().setActive(true);
    const vec2 place = freePlace();
    static_cast<RectTransform&>(MessageHerp->transform()).setAnchor(place);
    MessageHerp->SetNewDirection(place.y < 0.5f ? Direction::Down : Direction::Up);
    wanted_ = true;
    told_ = std::move(told);                    // who waited for the last one is told no
    InputPanel->setActive(told_.open());
    ManImage->SetTextureObj(message.LevelDependent ? Images::Instance().SelectedSettingDependentSprite() : message.ManImageBundleObject);
    SetText(message.Text);
    auto hang = [](RuntimeImage& image, HerpElement& herp, const MirkBundleObject& picture) {
        if (!picture.GUID) return herp.hide();
        image.SetTextureObj(picture);
        herp.show();
    };
    hang(*EnemyImage, *EnemyHerp, message.EnemyImageBundleObject);
    auto& words = static_cast<RectTransform&>(Description->transform());
    const float enemy = static_cast<RectTransform&>(EnemyHerp->transform()).sizeDelta().x;  // stands at their end
    words.setOffsetMax({message.EnemyImageBundleObject.GUID ? -enemy - 25 : -45, words.offsetMax().y});
    hang(*AdditionalImage, *AdditionalImageHerp, message.AdditionalImageBundleObject);
    MessageHerp->show();
    AudioManagerGenerated::Screens_open.Play();
}
void MessageGUI::SetText(LanguageKey text) { Description->SetKey(std::move(text)); }
void MessageGUI::OnTap() {
    InputPanel->setActive(false);
    auto told = std::move(told_);
    told(true);
}
void MessageGUI::Hide() {
    if (!IsVisible()) return;
    auto panel = Instance();
    panel->wanted_ = false;
    panel->InputPanel->setActive(false);
    panel->MessageHerp->hide();
    panel->EnemyHerp->hide();
    panel->AdditionalImageHerp->hide();
    panel->told_ = {};
}

void MessageGUI::onFrame() {
    const float step = time.unscaledDelta / FadeTime;
    share_ = std::clamp(share_ + (wanted_ ? step : -step), 0.f, 1.f);
    Darkness->setColor(SetAlpha(Darkness->color(), (InputPanel->active() && !overTraps_ ? Darkest : WhileOneActs) * share_));
    if (wanted_ || share_ > 0) return;
    object().setActive(false);
    canvas_.Release();
}

void MessageGUI::describe(Types& types) {
    auto d = types.add<MessageGUI, MirkSingletonBehaviour, ISingleton>("MessageGUI");
    FIELD(d, ManImage);
    FIELD(d, EnemyImage);
    FIELD(d, AdditionalImage);
    FIELD(d, MessageHerp);
    FIELD(d, EnemyHerp);
    FIELD(d, AdditionalImageHerp);
    FIELD(d, AdditionalImageFrameTransform);
    FIELD(d, Description);
    FIELD(d, Darkness);
    FIELD(d, InputPanel);
    ACTION(d, OnTap);
}

}  // namespace Mirk
