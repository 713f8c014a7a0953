#include "screens/tutorial/tutorialgui.h"
#include "ui/panels/common.h"

namespace Mirk {

void TutorialGUI::show(Hint hint) {
    if (hint_ == Hint::None) {
        constexpr int belowWhatIsSaid = 3;
        Canvas& canvas = ScreenSpaceCanvas::Get(belowWhatIsSaid, false, false, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
        canvas_ = CanvasUse(canvas);
        object().setParent(&canvas.object(), false);
        object().setActive(true);
    }
    hint_ = hint;
}
void TutorialGUI::SetTargetCircle(vec3 place) {
    TargetIndicator->object().setActive(true);
    TargetIndicator->SetFollowPoint(place);
}
void TutorialGUI::HideAll() {
    if (!Initialized()) return;
    auto gui = Instance();
    gui->hint_ = Hint::None;
    gui->TargetIndicator->object().setActive(false);
}

void TutorialGUI::onFrame() {
    auto fade = [this](CanvasGroup& group, Hint hint) {
        const float step = time.unscaledDelta / TransitionDelay;
        group.setAlpha(group.alpha() + (hint_ == hint ? step : -step));
        return group.alpha();
    };
    const float seen = fade(*AimGroup, Hint::Aim) + fade(*ShootGroup, Hint::Shoot);
    if (hint_ != Hint::None || seen > 0) return;
    object().setActive(false);
    canvas_.Release();
}

void TutorialGUI::describe(Types& types) {
    auto d = types.add<TutorialGUI, MirkSingletonBehaviour, ISingleton>("TutorialGUI");
    FIELD(d, AimGroup);
    FIELD(d, ShootGroup);
    FIELD(d, TargetIndicator);
}

}  // namespace Mirk
