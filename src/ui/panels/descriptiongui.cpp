#include "ui/panels/descriptiongui.h"
#include "app/flow/gamemanager.h"
#include "app/routines/coroutinehandler.h"
#include "engine/device/input.h"
#include "engine/ui/recttransform.h"
#include "foundation/numbers/mathfhelper.h"
#include "ui/canvas/sharedeventsystem.h"
#include "ui/canvas/worldspacecanvasgui.h"
#include "ui/effects/parallaxcamera.h"
#include "ui/panels/common.h"

namespace Mirk {

void DescriptionGUI::Open(vec2 viewPort, DismissType dismiss, const Words& words, Action onClose, Action onClick) {
    auto bubble = Instance();
    Canvas& canvas = ScreenSpaceCanvas::Get(Layer, false, true, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
    bubble->canvas_ = CanvasUse(canvas);
    bubble->begin(canvas.object(), words, dismiss, std::move(onClose), std::move(onClick));
    bubble->standAt(viewPort);
}
void DescriptionGUI::OpenAt(vec3 worldPoint, DismissType dismiss, const Words& words, Action onClose, Action onClick) {
    auto bubble = Instance();
    bubble->begin(WorldSpaceCanvasGUI::Instance()->object(), words, dismiss, std::move(onClose), std::move(onClick));
    auto& rect = static_cast<RectTransform&>(bubble->transform());
    rect.setAnchor(vec2(0.5f));
    rect.setPosition(worldPoint);
    bubble->scale_ = vec2(std::max(1 / rect.size().x, 1 / rect.size().y));
}
void DescriptionGUI::begin(SceneObject& canvas, const Words& words, DismissType dismiss, Action onClose, Action onClick) {
    object().setActive(true);
    object().setParent(&canvas, false);
    CloseButton->setActive(dismiss == DismissType::Exit);
    Quote->setActive(dismiss != DismissType::Exit);
    object().getOrAdd<Parallax>().enable(std::exchange(UseParallax, false));
    setWords(words);
    onClose_ = std::move(onClose);
    onClick_ = std::move(onClick);
    isOpen_ = true;
    closing_ = false;
    stopRoutine(std::exchange(running_, {}));
    running_ = startRoutine(run(dismiss));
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
    auto& rect = static_cast<RectTransform&>(transform());
    vec2 canvas = static_cast<RectTransform&>(object().parent()->transform()).size(), share = rect.size() / glm::max(canvas, vec2(1));
    scale_ = {viewPort.x < 0.5f ? -1 : 1, viewPort.y < 0.5f ? 1 : -1};
    rect.setAnchor({scale_.x < 0 ? std::min(viewPort.x, 1 - share.x) : std::max(viewPort.x, share.x),
                    scale_.y > 0 ? std::min(viewPort.y, 1 - share.y) : std::max(viewPort.y, share.y)});
    rect.setAnchoredPosition(vec2(0));
    textwithimage->transform().setLocalScale(vec3(scale_, 1));
}
void DescriptionGUI::setSize(float share) { transform().setLocalScale(vec3(scale_ * MathfHelper::Herp(share), 1)); }

bool DescriptionGUI::stays(DismissType dismiss, double since) const {
    if (closing_) return false;
    bool held = input().touching();
    switch (dismiss) {
    case DismissType::MouseUp: return held;
    case DismissType::NextDown: return !held && input().keysDown().empty();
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
    }
    setSize(1);
    for (double since = time.now; stays(dismiss, since);) co_await nextFrame();
    for (float share = 1; share > 0; share -= time.unscaledDelta / MovingTime) {
        setSize(share);
        co_await nextFrame();
    }
    setSize(0);
    isOpen_ = false;
    Action closed = std::exchange(onClose_, {});
    canvas_.Release();
    if (closed) closed();
}

void DescriptionGUI::TryToOpen(const PointerEvent& event, Words words) {
    CoroutineHandler::Instance()->startRoutine(waitForLongPress(event.pointer, std::move(words)));
}
Routine DescriptionGUI::waitForLongPress(int pointer, Words words) {
    for (float passed = 0; passed < LongPress; passed += time.unscaledDelta) {
        co_await nextFrame();
        const Touch* finger = input().touch(pointer);
        if (!finger || finger->over()) co_return;
    }
    auto* fingers = dynamic_cast<StandardInput*>(SharedEventSystem::Instance()->current->module());
    if (!fingers) co_return;
    PointerEvent& event = fingers->pointer(pointer);
    if (event.eligibleForClick && !event.dragging) Open(event.pressPosition / input().screenSize(), DismissType::MouseUp, words);
    event.eligibleForClick = false;
}

void DescriptionGUI::Validate() {
    stopRoutine(std::exchange(running_, {}));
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
