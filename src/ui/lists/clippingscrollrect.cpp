/*
 * Keeps a strip of pages resting on one page at a time. Releases, wheel turns, revealed parts and
 * size changes lead to SetSelectedIndex, which clamps the page, notes the start and goal offsets
 * and starts a job whose steps move the content in OnCallback. The previous job is cancelled
 * first, so two moves don't write the position against each other. The dots aren't told of
 * changes: they compare page count and index with what they showed last.
 */
#include "ui/lists/clippingscrollrect.h"
#include <cmath>
#include "engine/core/time.h"
#include "engine/scene/world.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

// ---- pages

int ClippingScrollRect::PageCount() const {
    int count = 0;
    for (SceneObject* page : content()->object().children()) count += page->active();
    return count;
}
void ClippingScrollRect::SetActiveChild(int page, bool shown) {
    auto& pages = content()->object().children();
    if (page >= 0 && page < std::ssize(pages)) pages[size_t(page)]->setActive(shown);
    page_ = std::clamp(page_, 0, std::max(PageCount() - 1, 0));  // the view falls back to the last one that is left
}
float ClippingScrollRect::pageWidth() const {
    auto& pages = content()->object().children();
    // The first page's width stands for all of them. Without pages it is 0, which choosePage and
    // onRectChanged take as nothing to do.
    return pages.empty() ? 0 : static_cast<RectTransform&>(pages[0]->transform()).size().x;
}

void ClippingScrollRect::SetSelectedIndex(int page) {
    page_ = std::clamp(page, 0, std::max(PageCount() - 1, 0));
    stopMovement();
    // Starts from where the content is now, so a move that is interrupted halfway goes on without
    // a leap.
    from_ = content()->anchoredPosition().x;
    // Later pages lie to the right, so the content goes left: page 2 at a width of 800 needs
    // -1600.
    to_ = -pageWidth() * float(page_);
    ScrollActionToken.Cancel();
    ScrollActionToken = CallbackManager::PeriodicCallback(this, 0, Duration);
}
void ClippingScrollRect::JumpToIndex(int page) {
    SetSelectedIndex(page);
    ScrollActionToken.ForceFinish();
}
void ClippingScrollRect::OnCallback(int, float share) {
    stopMovement();
    content()->setAnchoredPosition({from_ + (to_ - from_) * smoothStep(0, 1, share), content()->anchoredPosition().y});
}

// ---- the finger

void ClippingScrollRect::onBeginDrag(PointerEvent& event) {
    ScrollActionToken.Cancel();
    dragged_ = true;
    ScrollView::onBeginDrag(event);
}
void ClippingScrollRect::onEndDrag(PointerEvent& event) {
    ScrollView::onEndDrag(event);
    choosePage();
}
void ClippingScrollRect::onPointerUp(PointerEvent&) {
    // After a drag the choice is left to onEndDrag, whose choosePage clears the flag.
    if (!dragged_) choosePage();  // a touch that has stopped a page on its way
}
void ClippingScrollRect::onScroll(PointerEvent& event) {
    const float turn = event.scroll.x - event.scroll.y;
    // Notches that come during a move are dropped, so one spin of the wheel doesn't race through
    // several pages.
    if (turn != 0 && !ScrollActionToken.IsRunning()) SetSelectedIndex(page_ + (turn > 0 ? 1 : -1));
}
// Half a second further, at the speed at which it was let go.
void ClippingScrollRect::choosePage() {
    dragged_ = false;
    float width = pageWidth();
    if (width <= 0) return;
    // At a width of 800, content at -300 with a speed of -600 aims at -600, which is 0.75 pages
    // and rounds to page 1. At rest it would be 0.375, and page 0.
    float goal = content()->anchoredPosition().x + 0.5f * velocity().x * DragSensitivity;
    SetSelectedIndex(int(std::nearbyint(-goal / width)));
}
void ClippingScrollRect::reveal(const RectTransform& part) {
    const int page = int(content()->toLocal(part.position()).x / std::max(pageWidth(), 1.f));
    if (page != page_) SetSelectedIndex(page);
}
void ClippingScrollRect::onRectChanged() {
    if (content() && pageWidth() > 0) JumpToIndex(page_);  // its pages are as wide as the view
}
void ClippingScrollRect::onDisable() {
    ScrollView::onDisable();
    ScrollActionToken.ForceFinish();
}
void ClippingScrollRect::describe(Types& types) {
    auto d = types.add<ClippingScrollRect, ScrollView, IPointerDown, IPointerUp>("ClippingScrollRect");
    FIELD(d, DragSensitivity);
}

// ---- dots

void DottedScrollbar::onLate() {
    int count = Pages->PageCount(), seen = Pages->SelectedIndex();
    if (count == count_ && seen == shown_) return;
    // The template serves as the first dot. Surplus dots are hidden, not destroyed, and serve
    // again when the count grows.
    if (childs.empty()) childs.push_back(Dot);
    while (std::ssize(childs) < count) childs.emplace_back(&world().copy(*Dot, Dot->object().parent()));
    for (int i = 0; i < std::ssize(childs); ++i) {
        childs[size_t(i)]->object().setActive(i < count && count > 1);  // a single page needs none
        childs[size_t(i)]->setPicture(i == seen ? ChosenPicture : Picture);
    }
    count_ = count;
    shown_ = seen;
}
void DottedScrollbar::describe(Types& types) {
    auto d = types.add<DottedScrollbar, BaseBehaviour>("DottedScrollbar");
    FIELD(d, Pages);
    FIELD(d, Dot);
    FIELD(d, Picture);
    FIELD(d, ChosenPicture);
}

void ScrollRectAutoScroller::onLate() {
    if (auto* list = get<ScrollView>()) list->setVelocity(list->velocity() + vec2(0, Speed * time.unscaledDelta));
}
void ScrollRectAutoScroller::describe(Types& types) {
    auto d = types.add<ScrollRectAutoScroller, BaseBehaviour>("ScrollRectAutoScroller");
    FIELD(d, Speed);
}

}  // namespace Mirk
