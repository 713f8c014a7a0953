/*
 * Moves a panel in and out. show and hide block input, start the group, the Herps and the
 * darkness, and let move poll until all of them rest; then settle applies the final state and
 * gives back the block and, when hidden, the canvas. forcehide writes the end values itself and
 * settles at once. isActive_ says where the panel is heading, state_ whether it has its full
 * scale, so the two differ on the way out. Timed steps return through OnCallback, which sends each
 * id to its handler.
 */
#include "ui/panels/fadeablegui.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/screenpoint.h"
#include "foundation/scene/hierarchy.h"

namespace Mirk {

void FadeablePanel::OnSingletonInitComplete() {
    std::vector<IFadeableGUIEvents*> parts;
    object().getAllInChildren(parts, true);
    EventListeners.assign(parts.begin(), parts.end());
    lifeCycleManager = get<LifeCycleManager>();
    ValidateStateToken = CallbackManager::CallOnce(this, MID_VALIDATE_STATE);
}

void FadeablePanel::SetState(bool on) {
    state_ = on;
    validateState();
}
void FadeablePanel::validateState() {
    transform().setLocalScale(state_ ? 1 : 0);
    if (lifeCycleManager) lifeCycleManager->SetState(state_);
}

Canvas& FadeablePanel::GUICanvas() {
    // Looked up once and then kept; a DefaultCanvas goes before the shared one.
    if (!m_canvas) m_canvas = DefaultCanvas;
    if (!m_canvas) m_canvas = &ScreenSpaceCanvas::Get(Layer(), HeightMatch(), true, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
    return *m_canvas;
}

// ---- in and out

bool FadeablePanel::show(Ref<ICallbackReceiver> told, int methodID) {
    if (isActive_) return false;
    block_ = Common::DeactivateUI(std::string(type().name));
    object().setActive(true);
    SetState(true);
    hideReceiver = told;
    hideMethodID = methodID;
    // Set after setActive, so that an onEnable caused by it finds false and tells the parts
    // nothing yet. They hear of it from tellParts below, when the panel has its canvas and parent.
    isActive_ = true;
    if (ReparentCanvas() || DefaultCanvas) canvasUse_ = CanvasUse(GUICanvas());
    if (ReparentCanvas()) object().setParent(&GUICanvas().object(), false);
    fadeGroup(true);
    for (auto& element : Herps) element->show();
    if (Darkness) darken(true);
    OpenSound.Play(nullptr);
    tellParts(true);
    move();
    return true;
}

bool FadeablePanel::hide() {
    if (!isActive_) return false;
    // The new block is taken before the assignment releases the old one. So input doesn't flicker
    // on when a panel is hidden while it is still coming in.
    block_ = Common::DeactivateUI(std::string(type().name));
    isActive_ = false;
    HideGroup();
    for (auto& element : Herps) element->hide();
    if (Darkness) darken(false);
    CloseSound.Play(nullptr);
    tellParts(false);
    // The receiver hears of it here, as the way out begins, and not when settle is reached.
    TryInvokeHideFinishMethod();
    move();
    return true;
}

bool FadeablePanel::forcehide() {
    if (!isActive_) return false;
    isActive_ = false;
    FadingToken.Cancel();
    GroupFadeToken.Cancel();
    if (Group) {
        Group->setAlpha(0);
        Group->setBlocksRaycasts(false);
        Group->setInteractable(false);
    }
    for (auto& element : Herps) element->forceHide();
    if (Darkness) fading(0);
    TryInvokeHideFinishMethod();
    tellParts(false);
    settle();
    return true;
}

void FadeablePanel::TryInvokeHideFinishMethod() {
    if (hideReceiver) hideReceiver->OnCallback(hideMethodID, 0);
}

void FadeablePanel::move() {
    WaitForHideFinishedToken.Cancel();
    WaitForHideFinishedToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_HIDE_FINISHED);
}
void FadeablePanel::waitForHideFinished() {
    if (FadingToken.IsRunning() || GroupFadeToken.IsRunning()) return;
    for (auto& element : Herps)
        if (element && element->isTransforming()) return;
    settle();
}
void FadeablePanel::settle() {
    // Cancelled first, because releasing the canvas may switch the panel off: onDisable would
    // otherwise find the token running and settle a second time.
    WaitForHideFinishedToken.Cancel();
    SetState(isActive_);
    block_.Release();
    if (!isActive_) canvasUse_.Release(DisableCanvasDeactivation || !Darkness);  // may switch this panel off
}

void FadeablePanel::onEnable() {
    if (isActive_) tellParts(true);
}
void FadeablePanel::onDisable() {
    ValidateStateToken.Cancel();
    GroupFadeToken.ForceFinish();
    // Switched off in the middle of its way, the panel is brought to its end here, or its block
    // would go on keeping input away.
    if (WaitForHideFinishedToken.IsRunning()) {
        FadingToken.ForceFinish();
        settle();
    }
    tellParts(false);
}
void FadeablePanel::tellParts(bool visible) {
    // Lets through real changes only, so show, onEnable and onDisable may all call this and a part
    // still hears each change once.
    if (std::exchange(partsVisible_, visible) == visible) return;
    for (size_t i = 0; i < EventListeners.size(); ++i)
        if (auto* part = EventListeners[i].get()) visible ? part->OnVisible() : part->OnInvisible();
}

bool FadeablePanel::IsCovered() const {
    const auto* system = EventSystem::current();  // none while a panel moves
    return !system || !IsPartOf(system->uppermostAt(middleOf(object())), object());
}

// ---- what fades

void FadeablePanel::HideGroup() { fadeGroup(false); }
void FadeablePanel::fadeGroup(bool in) {
    if (!Group) return;
    Group->setBlocksRaycasts(in);
    Group->setInteractable(in);
    if (FadeDelay <= 0) {
        if (in || !Darkness) Group->setAlpha(in);  // behind a darkness it stays until that has gone
    } else if (GroupFadeToken.IsRunning()) {
        // A fade under way is turned round. Starting a new one would first set alpha to its far
        // end, 0 or 1, and the group would jump.
        GroupFadeToken.Reverse();
    } else {
        GroupFadeToken = in ? CallbackManager::PeriodicCallback(this, MID_GROUP_FADE, FadeDelay)
                            : CallbackManager::PeriodicCallbackInverse(this, MID_GROUP_FADE, FadeDelay);
        Group->setAlpha(!in);
    }
}

void FadeablePanel::darken(bool on) {
    if (on && HideBackgroundImageOnDisable) Darkness->object().setActive(true);
    int end = on ? MID_FADING_UP_END : MID_FADING_DOWN_END;
    if (FadingToken.IsRunning()) {
        // The end id has to change along with the direction: a darkness turned back on its way up
        // must finish in fadingDownEnd, which switches it off and hides the group.
        FadingToken.SetMethodIDs(MID_FADING, end);
        FadingToken.Reverse();
    } else {
        FadingToken = on ? CallbackManager::PeriodicCallback(this, MID_FADING, end, DarkeningTime)
                         : CallbackManager::PeriodicCallbackInverse(this, MID_FADING, end, DarkeningTime);
    }
}
void FadeablePanel::fading(float share) {
    Color color = Darkness->color();
    // With Darkest at 0.8, half of the way gives an alpha of 0.4.
    color.a = Darkest * share;
    Darkness->setColor(color);
    // fading serves both directions, so this receiver also hears the shares on the way up.
    if (FadeDownReceiver) FadeDownReceiver->OnCallback(FadeDownMethodID, share);
}
void FadeablePanel::fadingDownEnd() {
    if (FadeDownReceiver) FadeDownReceiver->OnCallback(FadeDownEndMethodID, 0);
    if (HideBackgroundImageOnDisable) Darkness->object().setActive(false);
    // Without a FadeDelay, fadeGroup has left the group visible behind the darkness, and this is
    // where it vanishes. With one, the group's own fade takes care of it.
    if (FadeDelay <= 0 && Group) Group->setAlpha(0);
}

void FadeablePanel::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_VALIDATE_STATE: return validateState();
    case MID_FADING: return fading(time);
    case MID_FADING_UP_END:
        if (FadeUpReceiver) FadeUpReceiver->OnCallback(FadeUpMethodID, 0);
        return;
    case MID_FADING_DOWN_END: return fadingDownEnd();
    case MID_GROUP_FADE: return Group->setAlpha(time);
    case MID_WAIT_FOR_HIDE_FINISHED: return waitForHideFinished();
    default: return OnPanelCallback(methodID, time);
    }
}

void FadeablePanel::describe(Types& types) {
    types.interface<IFadeableGUIEvents>("IFadeableGUIEvents");
    auto d = types.add<FadeablePanel, MirkSingletonBehaviour>("FadeablePanel");
    d.field("State", &FadeablePanel::state_);
    FIELD(d, Darkness);
    FIELD(d, Herps);
    FIELD(d, Group);
    FIELD(d, FadeDelay);
    FIELD(d, DefaultCanvas);
    FIELD(d, DisableCanvasDeactivation);
    FIELD(d, HideBackgroundImageOnDisable);
    FIELD(d, OpenSound);
    FIELD(d, CloseSound);
}

}  // namespace Mirk
