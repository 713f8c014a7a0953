/*
 * Places a pointing hand on an overlay canvas and fades it in and out. Point claims the canvas and
 * wakes the object, Complete only withdraws the wish, and onFrame then fades the group and gives
 * the canvas back once nothing is left to see.
 */
#include "screens/tutorial/fingerhintgui.h"
#include "engine/render/render.h"
#include "engine/ui/graphics/graphic.h"
#include "foundation/colors/colorextension.h"
#include "ui/panels/common.h"

namespace Mirk {

void FingerHintGUI::Point(vec2 screenPoint, vec2 size, vec2 dragged) {
    if (!wanted_) {
        Canvas& canvas = OverlayCanvas::Get(Layer, false, false, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
        canvas_ = CanvasUse(canvas);
        object().setParent(&canvas.object(), false);
        object().setActive(true);
    }
    wanted_ = true;
    const vec2 screen(renderer().width(), renderer().height()), share = screenPoint / screen;
    const vec2 side(share.x > 0.8f ? -1 : 1, share.y < 0.25f ? 1 : -1);
    // The offset is in pixels until the division: on a 1920 x 1080 screen, a size of 200 x 100
    // gives min(76, 64.8) and min(38, 64.8), so the tip moves 64.8 across and 38 up or down.
    Place->setAnchor(share + (dragged + side * glm::min(size * 0.38f, vec2(screen.y * 0.06f))) / screen);
    Place->setAnchoredPosition(vec2(0));
    Hand->setLocalScale(vec3(side.x, -side.y, 1));
}
void FingerHintGUI::Complete() {
    if (Initialized()) Instance()->wanted_ = false;
}

void FingerHintGUI::onFrame() {
    const float step = time.unscaledDelta / FadeTime;
    Group->setAlpha(std::clamp(Group->alpha() + (wanted_ ? step : -step), 0.f, 1.f));
    // Not before the fade has ended, or the hand would vanish at once.
    if (!wanted_ && Group->alpha() <= 0) {
        object().setActive(false);
        return canvas_.Release();
    }
    // Two rounds a second, so each ring grows for half a second.
    circle_ = std::fmod(circle_ + time.unscaledDelta * 2, 1.f);
    Circle->setSize(vec2(glm::mix(StartSize, EndSize, circle_)));
    auto* ring = Circle->get<Graphic>();
    ring->setColor(SetAlpha(ring->color(), 1 - circle_));
}

void FingerHintGUI::describe(Types& types) {
    auto d = types.add<FingerHintGUI, MirkSingletonBehaviour, ISingleton>("FingerHintGUI");
    FIELD(d, Place);
    FIELD(d, Hand);
    FIELD(d, Circle);
    FIELD(d, Group);
    FIELD(d, StartSize);
    FIELD(d, EndSize);
}

}  // namespace Mirk
