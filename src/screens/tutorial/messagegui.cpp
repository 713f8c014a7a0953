#include "screens/tutorial/messagegui.h"
#include "battle/gamecontrol.h"
#include "content/pictures/images.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/device/input.h"
#include "foundation/colors/colorextension.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/level/trapplacementgui.h"
#include "screens/menu/storygui.h"
#include "screens/smith/smithgui.h"
#include "screens/tutorial/tutorialgui.h"

namespace Mirk {

// Where it covers nothing that the player needs, in shares of the picture.
static vec2 freePlace() {
    if (GameControl::Instance) {  // between the archer and the map of the lanes, which is larger on narrow screens
        const vec2 screen = input().screenSize();
        const float aside = 0.0525f * clamp01((screen.x / screen.y - 4 / 3.f) / (16 / 9.f - 4 / 3.f));
        return {0.5f + (WexaDataController::InvertCamera() ? -aside : aside), 0.8155f};
    }
    if (StoryGUI::Initialized() && StoryGUI::Instance()->IsActive()) return {0.5f, 0.082f};  // under the days
    if (SmithGUI::Initialized() && SmithGUI::Instance()->IsActive()) return {0.36f, 0.925f};  // over the name of his page, beside the purse
    return {0.5f, 0.8f};                                                                // in the yard, below the counters
}

void MessageGUI::Show(const Message& message, Answer<bool> told, SceneObject* about) {
    overTraps_ = TrapPlacementGUI::Initialized() && TrapPlacementGUI::Instance()->IsActive();  // which are dark already
    Canvas& canvas = ScreenSpaceCanvas::Get(GameControl::Instance ? PanelLayer::OverBattle : PanelLayer::Speaker);
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    object().setSiblingIndex(INT32_MAX);  // also over the traps that are laid, so that a tap anywhere goes on
    object().setActive(true);
    const vec2 place = freePlace();
    static_cast<RectTransform&>(MessageHerp->transform()).setAnchor(place);
    MessageHerp->SetNewDirection(place.y < 0.5f ? Direction::Down : Direction::Up);
    wanted_ = true;
    told_ = std::move(told);                    // who waited for the last one is told no
    InputPanel->setActive(told_.open());
    More->object().setActive(told_.open());
    asks_ = time.unscaledNow;
    if (told_.open()) standOut(about);
    ManImage->SetTextureObj(message.LevelDependent ? Images::Instance().SelectedSettingDependentSprite() : message.ManImageBundleObject);
    SetText(message.Text);
    auto hang = [](RuntimeImage& image, HerpElement& herp, const MirkBundleObject& picture) {
        if (!picture.GUID) return herp.hide();
        image.SetTextureObj(picture);
        herp.show();
    };
    hang(*EnemyImage, *EnemyHerp, message.EnemyImageBundleObject);
    auto& words = static_cast<RectTransform&>(Description->transform());
    const bool showsEnemy = message.EnemyImageBundleObject.GUID.has_value();
    const float enemy = showsEnemy ? static_cast<RectTransform&>(EnemyHerp->transform()).sizeDelta().x : 0;  // stands at their end, and the sign beside him
    More->setAnchoredPosition({-22 - enemy, More->anchoredPosition().y});
    words.setOffsetMax({(told_.open() ? -64 : -40) - enemy, words.offsetMax().y});
    hang(*AdditionalImage, *AdditionalImageHerp, message.AdditionalImageBundleObject);
    MessageHerp->show();
    AudioManagerGenerated::Screens_open.Play();
}
void MessageGUI::standOut(SceneObject* thing) {
    const bool isInUi = thing && RectTransform::of(*thing);
    about_ = isInUi ? thing : nullptr;
    Lit->Show(isInUi ? nullptr : thing);
}
void MessageGUI::SetText(LanguageKey text) { Description->SetKey(std::move(text)); }
void MessageGUI::OnTap() {
    InputPanel->setActive(false);
    More->object().setActive(false);
    auto told = std::move(told_);
    told(true);
}
void MessageGUI::Hide() {
    if (!IsVisible()) return;
    auto panel = Instance();
    panel->wanted_ = false;
    panel->InputPanel->setActive(false);
    panel->More->object().setActive(false);
    panel->MessageHerp->hide();
    panel->EnemyHerp->hide();
    panel->AdditionalImageHerp->hide();
    panel->told_ = {};
    if (!TutorialGUI::IsCloseUp()) return;
    panel->MessageHerp->forceHide();           // nothing lies over it
    panel->share_ = 0;
}

void MessageGUI::onFrame() {
    if (wanted_) static_cast<RectTransform&>(MessageHerp->transform()).setAnchor(freePlace());  // the battle may be mirrored meanwhile, or the window reshaped
    const float step = time.unscaledDelta / FadeTime;
    share_ = std::clamp(share_ + (wanted_ ? step : -step), 0.f, 1.f);
    const float dark = InputPanel->active() && !overTraps_ ? 1 : 0;
    dark_ += std::clamp(dark - dark_, -step, step);
    if (dark_ == 0 && dark == 0) standOut(nullptr);
    Darkness->SetWindow(about_.get());
    Darkness->setColor(SetAlpha(Darkness->color(), Darkest * dark_));
    constexpr double beat = 0.5, every = 1.1;  // seconds of real time
    const double at = std::fmod(time.unscaledNow - asks_, every);
    More->setLocalScale(vec3(at < beat ? 1 + 0.2f * float(std::sin(at / beat * glm::pi<double>())) : 1));
    if (wanted_ || share_ > 0 || dark_ > 0) return;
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
    FIELD(d, Lit);
    FIELD(d, InputPanel);
    FIELD(d, More);
    ACTION(d, OnTap);
}

}  // namespace Mirk
