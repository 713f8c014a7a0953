/*
 * Answers a press with a sound and drives the size of a button and its additional parts. Selection
 * sets only the goal, grown or at rest; a callback moves scale_ towards it, and setScale() turns
 * that into real scales. The callback cancels itself at rest, and from then on nothing here writes
 * the scale.
 */
#include "ui/effects/wexabuttonanimator.h"
#include <cmath>
#include "content/sounds/audiomanagergenerated.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/events/eventsystem.h"

namespace Mirk {

void WexaButtonAnimator::MirkAwake() {
    BaseBehaviour::MirkAwake();
    Transform& button = ReferenceTransform ? *ReferenceTransform : transform();
    // Only the side is read from the present scale: an x of -0.5 gives -1, an x of 0.02 gives 1.
    // The additional parts are stored as they are, so they must have their resting size by now.
    entries_.push_back({&button, {button.localScale().x < -0.1f ? -1 : 1, 1, 1}});  // it may be popping in just now
    for (auto& part : AdditionalTranforms) entries_.push_back({part, part->localScale()});
}

bool WexaButtonAnimator::allowed() const {
    auto* button = get<Selectable>();
    return button ? button->interactable() : groupState(object()).interactable;
}
void WexaButtonAnimator::onPointerDown(PointerEvent& event) {
    if (!Silent && event.eligibleForClick && allowed()) AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_button_button_click_wav.Play();
}
void WexaButtonAnimator::unselect() {
    auto* events = EventSystem::current();
    if (events && events->selected() == &object()) events->select(nullptr);
}
void WexaButtonAnimator::onSubmit(UiEvent&) {
    PointerEvent click;
    // Passes over itself, since its own click handler would take the selection away from the keys,
    // and over parts that hear the submit themselves, which would otherwise act twice.
    for (Component* part : std::vector(object().components()))
        if (part != this && part->activeAndEnabled() && !part->type().cast(part, &typeSlot<ISubmit>))
            if (void* handler = part->type().cast(part, &typeSlot<IPointerClick>)) static_cast<IPointerClick*>(handler)->onPointerClick(click);
}

// ---- its size

void WexaButtonAnimator::grow(bool on) {
    // Stored before the return below, because a callback that is already running reads it and
    // turns round by itself. With PulsingOnNormal even a call with false has to start one.
    grown_ = on;
    if (ScaleOff || !object().activeInScene() || ScaleToken.IsRunning() || (!on && scale_ == 0 && !PulsingOnNormal)) return;
    ScaleToken = CallbackManager::OnUpdate(this, 0);
}
void WexaButtonAnimator::OnCallback(int, float seconds) {
    // At 0.01 s a step is 0.1, so growing takes about ten calls. The limit of 0.2 keeps a long
    // frame from finishing it in one jump.
    float step = std::min(0.2f, 10 * seconds);
    if (grown_ || PulsingOnNormal) {
        if (scale_ < 1) {
            scale_ = std::min(scale_ + step, 1.f);
            // Kept up to date while it grows, so the sine starts at 0 and the pulse joins without
            // a jump. When the wave dips below 1, the next call comes here again, leads back to 1
            // and starts the wave anew.
            since_ = time.unscaledNow;
        } else {
            scale_ = 1 + 0.2f * float(std::sin(10 * (time.unscaledNow - since_)));
        }
    } else {
        // What the pulse added beyond 1 is cut off first, so shrinking starts from 1 at most.
        scale_ = std::max(std::min(scale_, 1.f) - step, 0.f);
        if (scale_ == 0) ScaleToken.Cancel();
    }
    setScale();
}
void WexaButtonAnimator::setScale() {
    // A scale_ of 1 gives 1.05 times the original, the peak of the pulse at 1.2 gives 1.06.
    for (auto& entry : entries_)
        if (entry.Part) entry.Part->setLocalScale(entry.OriginalScale * (1 + (SCALE_FACTOR - 1) * scale_));
}

void WexaButtonAnimator::onEnable() {
    auto* events = EventSystem::current();
    grow(events && events->selected() == &object());
}
void WexaButtonAnimator::onDisable() {
    ScaleToken.Cancel();
    // Written only if it wasn't at rest, so as not to overwrite a scale that somebody else has
    // set.
    if (std::exchange(scale_, 0.f) != 0) setScale();
}
void WexaButtonAnimator::onGroupChanged() {
    // A button that no longer takes input shrinks even if it is still selected. Allowing it again
    // doesn't make it grow here; that takes a new selection or enabling.
    if (grown_ && !allowed()) grow(false);
}

void WexaButtonAnimator::describe(Types& types) {
    auto d = types.add<WexaButtonAnimator, BaseBehaviour, IPointerDown, IPointerExit, IPointerClick, ISelect, IDeselect, ISubmit>("WexaButtonAnimator");
    FIELD(d, ReferenceTransform);
    FIELD(d, AdditionalTranforms);
    FIELD(d, ScaleOff);
    FIELD(d, Silent);
    FIELD(d, PulsingOnNormal);
}

}  // namespace Mirk
