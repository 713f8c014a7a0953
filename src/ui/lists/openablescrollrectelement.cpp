/*
 * Opens and closes rows of a list, with the item's size as the lasting state. A press goes from
 * the row to the manager, which runs one job for opening and another for closing. Their steps
 * resize the item and pass the same share to its row, if it has one just then, so a row may scroll
 * away in the middle of a move.
 */
#include "ui/lists/openablescrollrectelement.h"

namespace Mirk {

void OpenableScrollRectElement::show() {
    if (!Item()) return;
    if (Item()->size() > OpenFrom) SetOpened();
    else SetClosed();
}
void OpenableScrollRectElement::SetOpened() {
    Highlight->object().setActive(true);
    object().getOrAdd<RectMask>().enable(true);  // cuts off what hasn't room yet
    BottomContainer->setActive(true);
    OnOpenChanged(1);
}
void OpenableScrollRectElement::SetClosed() {
    BottomContainer->setActive(false);
    OnOpenChanged(0);
    Highlight->object().setActive(false);
    if (auto* mask = get<RectMask>()) mask->enable(false);
}
void OpenableScrollRectElement::OnOpenChanged(float share) {
    Highlight->canvasRenderer().setAlpha(share);
    OpenButton->setLocalRotation(turnAbout({0, 0, 1}, -90 * clamp01(share)));
}
void OpenableScrollRectElement::OnOpenButton() {
    auto* manager = getInParents<OpenableScrollRectElementManager>();
    if (manager && Item()) manager->Open(*Item());
}
void OpenableScrollRectElement::describe(Types& types) {
    auto d = types.add<OpenableScrollRectElement, ScrollRectElement>("OpenableScrollRectElement");
    FIELD(d, Highlight);
    FIELD(d, OpenButton);
    FIELD(d, BottomContainer);
    ACTION(d, OnOpenButton);
}

void OpenableScrollRectElementManager::Open(ScrollRectItem& item) {
    // Emptied before the comparison below, so a press on the open row closes it and leaves none
    // open.
    ScrollRectItem* before = std::exchange(opened_, nullptr);
    if (before) close(*before);
    if (before == &item) return;
    // Must come before opening_ changes, as the job's steps act on whatever item that points to.
    OpenToken.ForceFinish();
    opened_ = opening_ = &item;
    if (auto* row = rowOf(item)) row->SetOpened();
    OpenToken = CallbackManager::PeriodicCallback(this, MID_OPEN, Duration);
}
void OpenableScrollRectElementManager::close(ScrollRectItem& item) {
    // An item closed while it still opens would otherwise be resized by both jobs at once.
    if (opening_ == &item) OpenToken.Cancel();
    CloseToken.ForceFinish();
    closing_ = &item;
    CloseToken = CallbackManager::PeriodicCallbackInverse(this, MID_CLOSE, MID_CLOSED, Duration);
}
void OpenableScrollRectElementManager::setHeight(ScrollRectItem& item, float share) {
    using Row = OpenableScrollRectElement;
    // A share of 0.25 gives 100 + 100 * 0.25 = 125.
    list().Resize(item, Row::Closed + (Row::Opened - Row::Closed) * share);
    if (auto* row = rowOf(item)) row->OnOpenChanged(share);
}
void OpenableScrollRectElementManager::OnCallback(int methodID, float share) {
    if (methodID == MID_OPEN && opening_) {
        setHeight(*opening_, share);
        // Done at every step, because a row at the lower edge grows out of the view.
        list().SetVisible(*opening_);
    } else if (methodID == MID_CLOSE && closing_) {
        setHeight(*closing_, share);
    } else if (methodID == MID_CLOSED && closing_) {
        // The bottom part is hidden only now; until then the mask cuts it off as the row shrinks.
        if (auto* row = rowOf(*closing_)) row->SetClosed();
    }
}
void OpenableScrollRectElementManager::onDisable() {
    OpenToken.ForceFinish();
    CloseToken.ForceFinish();
}
void OpenableScrollRectElementManager::describe(Types& types) {
    types.add<OpenableScrollRectElementManager, BaseBehaviour>("OpenableScrollRectElementManager");
}

}  // namespace Mirk
