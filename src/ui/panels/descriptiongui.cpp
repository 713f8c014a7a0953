/*
 * Drives one shared bubble. Open and OpenAt choose the canvas and pass on to begin, which fills
 * the bubble and starts run; that routine grows it, waits as long as stays agrees, shrinks it and
 * tells the caller. Close, the exit button and a level load just set closing_, which run notices
 * in its wait. TryToOpen comes before all this, with a routine of its own that watches the finger.
 */
#include "ui/panels/descriptiongui.h"
#include "app/flow/gamemanager.h"
#include "app/routines/coroutinehandler.h"
#include "engine/device/input.h"
#include "engine/ui/recttransform.h"
#include "foundation/numbers/mathfhelper.h"
#include "ui/canvas/sharedeventsystem.h"
#include "ui/canvas/worldspacecanvasgui.h"
#include "ui/effects/parallaxcamera.h"

namespace Mirk {

void DescriptionGUI::Open(vec2 viewPort, DismissType dismiss, const Words& words, Action onClose, Action onClick) {
    auto bubble = Instance();
    Canvas& canvas = ScreenSpaceCanvas::Get(Layer);
    bubble->canvas_ = CanvasUse(canvas);
    bubble->begin(canvas.object(), words, dismiss, std::move(onClose), std::move(onClick));
    // Comes after begin, because Move does nothing until isOpen_ is set, and it measures the
    // parent that begin has given the bubble.
    bubble->standAt(viewPort);
}
void DescriptionGUI::OpenAt(vec3 worldPoint, DismissType dismiss, const Words& words, Action onClose, Action onClick) {
    auto bubble = Instance();
    bubble->begin(WorldSpaceCanvasGUI::Instance()->object(), words, dismiss, std::move(onClose), std::move(onClick));
    auto& rect = static_cast<RectTransform&>(bubble->transform());
    rect.setAnchor(vec2(0.5f));
    rect.setPosition(worldPoint);
    // The shorter side becomes one unit long: a rect of 400 by 200 gets max(0.0025, 0.005) = 0.005
    // and so measures 2 by 1.
    bubble->scale_ = vec2(std::max(1 / rect.size().x, 1 / rect.size().y));
}
void DescriptionGUI::begin(SceneObject& canvas, const Words& words, DismissType dismiss, Action onClose, Action onClick) {
    object().setActive(true);
    object().setParent(&canvas, false);
    CloseButton->setActive(dismiss == DismissType::Exit);
    Quote->setActive(dismiss != DismissType::Exit);
    object().getOrAdd<Parallax>().enable(std::exchange(UseParallax, false));
    setWords(words);
    // The older bubble's routine is stopped below and can't report its end any more, so its
    // onClose is kept here and called last, when the new bubble's state is complete.
    Action replaced = std::exchange(onClose_, std::move(onClose));
    onClick_ = std::move(onClick);
    isOpen_ = true;
    closing_ = false;
    hintsAt_ = nullptr;
    stopRoutine(std::exchange(running_, {}));
    running_ = startRoutine(run(dismiss));
    if (replaced) replaced();
}
void DescriptionGUI::setWords(const Words& words) {
    textwithimage->Clear();
    auto size = TextWithImageLineOption::SetFontSize(DescriptionFontSize);
    if (auto* text = std::get_if<std::string>(&words)) {
        textwithimage->AddLine({size, *text});
        return;
    }
    for (auto& line : std::get<LanguageKey>(words).elements()) {
        std::vector<TextWithImageElement> pieces{size};
        pieces.insert(pieces.end(), line.begin(), line.end());
        textwithimage->AddLine(pieces);
    }
}
void DescriptionGUI::Close() {
    if (Initialized()) Instance()->closing_ = true;
}
void DescriptionGUI::onPointerClick(PointerEvent&) {
    if (onClick_) onClick_();
}

// It hangs by its lower right corner. Mirrored, it grows to the right and down; its text is mirrored back.
void DescriptionGUI::standAt(vec2 viewPort) {
    // For a point at (0.2, 0.8) the scale is (-1, -1), so the bubble grows right and down, and the
    // offset is OffsetRadius times (1, -1), away from the point in the same direction.
    // OffsetRadius falls back to 0 for the next bubble.
    scale_ = {viewPort.x < 0.5f ? -1 : 1, viewPort.y < 0.5f ? 1 : -1};
    offset_ = std::exchange(OffsetRadius, 0.f) * vec2(-scale_.x, scale_.y);
    Move(viewPort);
    static_cast<RectTransform&>(transform()).setAnchoredPosition(vec2(0));
    textwithimage->transform().setLocalScale(vec3(scale_, 1));
}
void DescriptionGUI::Move(vec2 viewPort) {
    auto bubble = Instance();
    if (!bubble->isOpen_) return;
    auto& rect = static_cast<RectTransform&>(bubble->transform());
    const vec2 canvas = static_cast<RectTransform&>(bubble->object().parent()->transform()).size(), share = glm::min(rect.size() / glm::max(canvas, vec2(1)), vec2(1));
    // The anchor goes only as far as leaves room for the bubble's share of the canvas. A width of
    // 0.3 keeps it within 0.3 to 1 when growing left, and 0 to 0.7 when growing right. A bubble
    // larger than the canvas has share 1, which leaves a single place.
    const vec2 least(bubble->scale_.x < 0 ? 0 : share.x, bubble->scale_.y < 0 ? share.y : 0);
    rect.setAnchor(glm::clamp(viewPort + bubble->offset_, least, least + 1.f - share));
}
void DescriptionGUI::setSize(float share) { transform().setLocalScale(vec3(scale_ * MathfHelper::Herp(share), 1)); }

// MouseUp lasts while a finger is down, NextDown and Exit until one is. For5Sec counts from the
// end of the growing, as run takes the time only then.
bool DescriptionGUI::stays(DismissType dismiss, double since) const {
    if (closing_) return false;
    bool held = input().touching();
    switch (dismiss) {
    case DismissType::MouseUp: return held;
    case DismissType::NextDown: return !held && !input().anyDown();
    case DismissType::For5Sec: return time.now < since + 5;
    case DismissType::Exit: return !held;
    case DismissType::UserTrigger: return true;
    }
    return false;
}
Routine DescriptionGUI::run(DismissType dismiss) {
    for (float share = 0; share < 1; share += time.unscaledDelta / MovingTime) {
        setSize(share);
        co_await nextFrame();
        closing_ |= dismiss == DismissType::NextDown && !stays(dismiss, 0);  // who is quick is heard, too
    }
    setSize(1);
    for (double since = time.now; stays(dismiss, since);) co_await nextFrame();
    for (float share = 1; share > 0; share -= time.unscaledDelta / MovingTime) {
        setSize(share);
        co_await nextFrame();
    }
    setSize(0);
    isOpen_ = false;
    // Canvas and callback are given up before the call, so that a bubble opened from within it
    // keeps its own canvas and doesn't call the old onClose again.
    Action closed = std::exchange(onClose_, {});
    canvas_.Release();
    if (closed) closed();
}

struct DescriptionGUI::Press {
    int pointer;
    Ref<SceneObject> thing;
    vec2 place;
    Words words;
    Action onClose, onClick, onSuccess;
    bool showsHint;
    PointerEvent* event() const {              // null: input is off
        auto* fingers = dynamic_cast<StandardInput*>(SharedEventSystem::Instance()->current->module());
        return fingers ? &fingers->pointer(pointer) : nullptr;
    }
    bool isOverIt() const { return thing && event() && event()->hit.object == thing; }
};
// showsHint is decided at the press, since that same press closes a hint already open; when the
// finger lifts, HintsAt might no longer tell.
void DescriptionGUI::TryToOpen(const PointerEvent& event, Words words, Action onClose, Action onClick, ShortPress tooShort, Action onSuccess) {
    CoroutineHandler::Instance()->startRoutine(waitForLongPress({
        .pointer = event.pointer, .thing = event.hit.object, .place = event.pressPosition / input().screenSize(), .words = std::move(words),
        .onClose = std::move(onClose), .onClick = std::move(onClick), .onSuccess = std::move(onSuccess),
        .showsHint = tooShort == ShortPress::ShowsHint && !HintsAt(event.hit.object.get()),
    }));
}
Routine DescriptionGUI::waitForLongPress(Press press) {
    for (float passed = 0; passed < LongPress; passed += time.unscaledDelta) {
        co_await nextFrame();
        const Touch* finger = input().touch(press.pointer);
        // A finger still down goes on waiting. One that has lifted or is gone ends the routine
        // here, so the code after the loop is reached only once LongPress has passed.
        if (finger && !finger->over()) continue;
        const bool isShort = finger && finger->phase == TouchPhase::Ended && press.isOverIt();
        if (isShort && press.showsHint) ShowHint(press.thing.get(), press.place, press.words, press.onClose, press.onClick);
        co_return;
    }
    PointerEvent* event = press.event();
    if (!event) co_return;
    if (event->eligibleForClick && !event->dragging && press.isOverIt()) {
        Open(press.place, DismissType::MouseUp, press.words, press.onClose, press.onClick);
        if (press.onSuccess) press.onSuccess();
    }
    event->eligibleForClick = false;
}
void DescriptionGUI::ShowHint(SceneObject* thing, vec2 viewPort, const Words& words, Action onClose, Action onClick) {
    Open(viewPort, DismissType::NextDown, words, std::move(onClose), std::move(onClick));
    // Set after Open, because begin clears it.
    Instance()->hintsAt_ = thing;
}
bool DescriptionGUI::HintsAt(const SceneObject* thing) { return Initialized() && Instance()->isOpen_ && thing && Instance()->hintsAt_.get() == thing; }

void DescriptionGUI::Validate() {
    stopRoutine(std::exchange(running_, {}));
    // Kept in running_, so that the next begin stops this endless loop.
    running_ = startRoutine(validate());
}
Routine DescriptionGUI::validate() {
    while (true) {
        standAt({random.range(0.f, 1.f), random.range(0.f, 1.f)});
        setSize(1);
        co_await seconds(0.3);
    }
}

void DescriptionGUI::describe(Types& types) {
    auto d = types.add<DescriptionGUI, MirkSingletonBehaviour, ISingleton, IPointerClick>("DescriptionGUI");
    FIELD(d, textwithimage);
    FIELD(d, CloseButton);
    FIELD(d, Quote);
    FIELD(d, DescriptionFontSize);
    ACTION(d, OnXButton);
}

}  // namespace Mirk
