/*
 * Puts a text on the overlay canvas, slides it in and starts a timer. The timer and a scene change
 * both end in Hide, which slides it out and then lets the canvas go.
 */
#include "ui/panels/notificationgui.h"
#include "ui/panels/common.h"

namespace Mirk {

void NotificationGUI::displayText(std::string_view text, NoticeKind kind) {
    Canvas& canvas = OverlayCanvas::Get(Layer, true, false, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    const float room = RectTransform::of(canvas.object())->size().x;  // it is laid out by height, and upright windows are narrow
    // Shrinks but never enlarges: 1000 wide in a room of 500 gives 0.5.
    transform().setLocalScale(std::min(1.f, room / static_cast<RectTransform&>(transform()).size().x));
    BasePanel->SetTextureObj(kind == Positive ? PositiveBundleObject : NegativeBundleObject);
    Text->setText(text);
    Content->show();
    // The old timer would take the new text away too early.
    HideToken.Cancel();
    HideToken = CallbackManager::DelayedCallback(this, MID_HIDE, Duration);
}
void NotificationGUI::Hide() {
    HideToken.Cancel();
    // A new text on the way out turns the move round; this action is then not called, and the
    // canvas stays held.
    Content->hide([this] { canvas_.Release(); });
}
void NotificationGUI::OnCallback(int, float) { Hide(); }

void NotificationGUI::onEnable() {
    sceneChange_ = GameManager::OnLevelLoadStarted.add([this] { Hide(); });
}
void NotificationGUI::onDisable() {
    HideToken.Cancel();
    sceneChange_.end();
}

void NotificationGUI::describe(Types& types) {
    auto d = types.add<NotificationGUI, MirkSingletonBehaviour, ISingleton>("NotificationGUI");
    FIELD(d, Text);
    FIELD(d, Content);
    FIELD(d, BasePanel);
    FIELD(d, PositiveBundleObject);
    FIELD(d, NegativeBundleObject);
    FIELD(d, Duration);
}

}  // namespace Mirk
