/*
 * Shows a long list with little more than the rows that fit into the view. Changes to items just
 * lower changedFrom_, and measure sums the places anew from there before they are used. Each late
 * frame, place finds the items in view, frees rows that left and lets show pair pooled rows with
 * items that came in. Item and row point at each other, so show sets both ends and free clears
 * both. Scrolls to an item go through scrollTo, which lets a job, or a single call, move the
 * content.
 */
#include "ui/lists/optimizedverticalscrollrect.h"
#include <algorithm>
#include <cmath>
#include "engine/ui/events/eventsystem.h"

namespace Mirk {

// ---- the items

void OptimizedVerticalScrollRect::Setup(std::vector<Ref<ScrollRectElementPool>> pools) {
    stopMovement();
    ScrollToInternalToken.Cancel();
    // Rows are freed while the items still exist, since free writes to the item through the row.
    for (auto& pool : pools_)
        if (pool)
            for (auto& row : pool->Rows())
                if (row) free(*row);
    items_.clear();
    pools_ = std::move(pools);
    changedFrom_ = 0;
    arranged_ = fits_ = false;
}
ScrollRectItem& OptimizedVerticalScrollRect::AddElement(int item, int poolIndex) { return InsertElement(item, poolIndex, int(items_.size())); }
ScrollRectItem& OptimizedVerticalScrollRect::InsertElement(int item, int poolIndex, int at) {
    // Each item has its own allocation, so references handed out and the pointers in rows stay
    // valid when the vector grows or shifts.
    auto made = std::make_unique<ScrollRectItem>();
    made->item = item;
    made->poolIndex = poolIndex;
    made->size_ = pools_.at(size_t(poolIndex))->Row->rectTransform().sizeDelta()[axis()];
    ScrollRectItem& added = *made;
    items_.insert(items_.begin() + at, std::move(made));
    renumber(at);
    return added;
}
void OptimizedVerticalScrollRect::RemoveElement(ScrollRectItem& item) {
    if (item.uiItem) free(*item.uiItem);
    // Copied first, because erase destroys the item.
    int at = item.index_;
    items_.erase(items_.begin() + at);
    renumber(at);
}
void OptimizedVerticalScrollRect::renumber(int from) {
    for (int i = from; i < std::ssize(items_); ++i) items_[size_t(i)]->index_ = i;
    // Only the earliest change counts: everything behind it is summed anew. Many changes in a row
    // thus cost a single pass at the next measure.
    changedFrom_ = std::min(changedFrom_, from);
}
void OptimizedVerticalScrollRect::Resize(ScrollRectItem& item, float size, float scale) {
    item.size_ = size;
    item.scale_ = scale;
    changedFrom_ = std::min(changedFrom_, item.index_);
}
void OptimizedVerticalScrollRect::Finish() {
    stopMovement();
    place();
}

std::vector<ScrollRectItem*> OptimizedVerticalScrollRect::GetElementsinPoolRange(const ScrollRectItem& header) const {
    std::vector<ScrollRectItem*> below;
    // With pools 0 1 1 0, the first item as header yields the two in the middle.
    for (size_t i = size_t(header.index_) + 1; i < items_.size() && items_[i]->poolIndex != header.poolIndex; ++i) below.push_back(items_[i].get());
    return below;
}
void OptimizedVerticalScrollRect::RefreshElement(const ScrollRectItem& item) {
    auto& fill = pools_[size_t(item.poolIndex)]->Fill;
    // An item without a row needs nothing here, as show fills the row when it gets one.
    if (item.uiItem && fill) fill(item, *item.uiItem);
}
void OptimizedVerticalScrollRect::RefreshFills() {
    for (auto& pool : pools_)
        for (auto& row : pool->Rows())
            if (row && row->Item()) row->Refresh();
}

// ---- sizes

float OptimizedVerticalScrollRect::viewSize() const { return window().size()[axis()]; }
double OptimizedVerticalScrollRect::length() const { return items_.empty() ? 0 : endOf(*items_.back()); }
float OptimizedVerticalScrollRect::scrolled() const {
    vec2 at = content()->anchoredPosition();
    return horizontal() ? -at.x : at.y;
}
void OptimizedVerticalScrollRect::measure() {
    if (changedFrom_ == none) return;
    // Everything before changedFrom_ is still right, so the sum goes on from the end of its
    // predecessor. Sizes of 100, 100 and 200 begin at 0, 100 and 200, and make the content 400
    // long.
    double begin = changedFrom_ ? endOf(*items_[size_t(changedFrom_) - 1]) : 0;
    for (size_t i = size_t(changedFrom_); i < items_.size(); ++i) {
        items_[i]->begin_ = begin;
        begin += double(items_[i]->size());
    }
    changedFrom_ = none;
    // The range in view may stay the same while the places in it have moved, so place mustn't skip
    // its work.
    arranged_ = false;
    content()->setSize(axis(), float(length()));
}

// ---- rows

void OptimizedVerticalScrollRect::reserveRows() {
    for (auto& pool : pools_) {
        // At least 1, so that a template without a size doesn't lead to a division by zero.
        float size = std::max(pool->Row->rectTransform().sizeDelta()[axis()], 1.f);
        pool->Reserve(int(std::ceil(viewSize() / size)) + 4);  // one cut off at each end, one beyond it for the keys, one that is held
    }
    fits_ = true;
}

void OptimizedVerticalScrollRect::place() {
    if (!content() || pools_.empty()) return;
    measure();
    if (!fits_) reserveRows();
    float from = scrolled();
    // The range has one item to spare at each end, and last is exclusive. With items of 100 and a
    // view of 600 scrolled to 250, at gives 2 and 8, so items 1 to 9 get rows.
    int first = std::max(at(double(from)) - 1, 0), last = std::min(at(double(from + viewSize())) + 2, int(items_.size()));
    if (std::exchange(arranged_, true) && first == first_ && last == last_) return;
    first_ = first;
    last_ = last;
    // Frees before it shows, so the rows that left can serve the items that came in. A held row
    // keeps its item, or the selection would sit on an inactive object.
    for (auto& pool : pools_)
        for (auto& row : pool->Rows())
            if (row && row->Item() && (row->Item()->index_ < first || row->Item()->index_ >= last) && !isHeld(*row)) free(*row);
    for (int i = first; i < last; ++i) show(*items_[size_t(i)]);
}
void OptimizedVerticalScrollRect::show(ScrollRectItem& item) {
    if (item.scale_ < 0.5f) return;
    ScrollRectElementPool& pool = *pools_[size_t(item.poolIndex)];
    ScrollRectElement* row = item.uiItem.get();
    bool isNew = !row;
    if (isNew) {
        row = pool.TakeFree();
        if (!row) pool.Reserve(int(pool.Rows().size()) + 1), row = pool.TakeFree();  // items smaller than their row's template
        // Both ends are linked before the row is activated and OnCreate runs, so that code can
        // already ask for the item.
        row->item_ = &item;
        item.uiItem = row;
        row->object().setActive(true);
        row->OnCreate();
    }
    RectTransform& rect = row->rectTransform();
    float begin = float(item.begin_);
    rect.setAnchoredPosition(horizontal() ? vec2(begin, rect.anchoredPosition().y) : vec2(rect.anchoredPosition().x, -begin));
    if (rect.sizeDelta()[axis()] != item.size_) rect.setSize(axis(), item.size_);
    // Filled only when the row is new to the item. Changed data in a row that stays needs
    // RefreshElement or RefreshFills.
    if (isNew && pool.Fill) pool.Fill(item, *row);
}
void OptimizedVerticalScrollRect::free(ScrollRectElement& row) {
    if (row.item_) row.item_->uiItem = nullptr;
    row.item_ = nullptr;
    row.object().setActive(false);
}
bool OptimizedVerticalScrollRect::isHeld(const ScrollRectElement& row) const {
    auto* events = EventSystem::current();
    const SceneObject* selected = events ? events->selected() : nullptr;
    while (selected && selected != &row.object()) selected = selected->parent();
    return selected;
}
int OptimizedVerticalScrollRect::at(double position) const {
    // Finds the first item that begins after the position; the one before it covers the position.
    // With begins at 0, 100 and 200, 150 gives item 1. Positions before the start give 0, and so
    // does an empty list.
    auto after = std::upper_bound(items_.begin(), items_.end(), position, [](double p, auto& item) { return p < item->begin_; });
    return std::max(int(after - items_.begin()) - 1, 0);
}

// ---- where it stands

void OptimizedVerticalScrollRect::onLate() {
    ScrollView::onLate();
    // After the base class, so the rows are chosen for the position this frame ends with.
    place();
    if (Clipping) snap();
}
void OptimizedVerticalScrollRect::onBeginDrag(PointerEvent& event) {
    if (!Dragable) return;
    ScrollToInternalToken.Cancel();
    ScrollView::onBeginDrag(event);
}
void OptimizedVerticalScrollRect::onDisable() {
    ScrollView::onDisable();
    ScrollToInternalToken.Cancel();
}

void OptimizedVerticalScrollRect::scrollTo(double begin, float seconds) {
    ScrollToInternalToken.Cancel();
    measure();
    float spare = float(length()) - viewSize();
    if (spare <= 0) return;
    scrollFrom_ = scrolled();
    // Clamped to the ends, so callers may ask for places before the first item or past the last
    // full view.
    scrollTo_ = std::clamp(float(begin), 0.f, spare);
    stopMovement();
    if (seconds > 0) ScrollToInternalToken = CallbackManager::PeriodicCallback(this, 0, seconds);
    else OnCallback(0, 1);
}
void OptimizedVerticalScrollRect::OnCallback(int, float share) {
    float way = scrollFrom_ + (scrollTo_ - scrollFrom_) * smoothStep(0, 1, share);
    vec2 place = content()->anchoredPosition();
    place[axis()] = horizontal() ? -way : way;
    content()->setAnchoredPosition(place);
    // Speed left over from a flick would otherwise pull the content away from the job's path.
    stopMovement();
}

void OptimizedVerticalScrollRect::ScrollTo(const ScrollRectItem& item) {
    measure();
    scrollTo(item.begin_);
}
void OptimizedVerticalScrollRect::ScrollToCenter(const ScrollRectItem& item) {
    measure();
    // An item of 100 at 1000 in a view of 600 gives 1000 - 250 = 750, and the view's middle is
    // then at 1050, as is the item's.
    scrollTo(item.begin_ + double(item.size() - viewSize()) / 2);
}
void OptimizedVerticalScrollRect::JumpToCenter(const ScrollRectItem& item) {
    measure();
    scrollTo(item.begin_ + double(item.size() - viewSize()) / 2, 0);
}
void OptimizedVerticalScrollRect::SetVisible(const ScrollRectItem& item, bool isHeader) {
    measure();
    // The margin leaves 60 units of what comes before the item in sight, while a header goes right
    // to the edge. It counts at the beginning only.
    float margin = isHeader ? 0 : 60, begin = float(item.begin_), end = begin + item.size();
    if (begin - margin < scrolled()) scrollTo(begin - margin, 0);
    else if (end > scrolled() + viewSize()) scrollTo(end - viewSize(), 0);
}

// A list that comes to rest between two items moves the nearer one into the middle. At both ends there is nothing to move.
void OptimizedVerticalScrollRect::snap() {
    constexpr float slow = 300, near = 0.5f;
    float spare = float(length()) - viewSize(), now = scrolled();
    // Leaves drags, running scrolls, fast movement and positions beyond the ends alone. When
    // everything fits, spare is below zero and this returns too, so the clamp below has a valid
    // range.
    if (dragging() || ScrollToInternalToken.IsRunning() || std::fabs(velocity()[axis()]) >= slow || items_.empty() || now < 0 || now > spare) return;
    double middle = double(now + viewSize() / 2);
    const ScrollRectItem& item = *items_[size_t(at(middle))];
    float wanted = std::clamp(float(item.begin_) + (item.size() - viewSize()) / 2, 0.f, spare);
    // Without this tolerance a list already in place would start a new scroll again and again.
    if (std::fabs(wanted - now) > near) ScrollToCenter(item);
}

void OptimizedHorizontalScrollRect::SetSelectedIndex(int item) {
    if (!Container().empty()) ScrollTo(*Container()[size_t(std::clamp(item, 0, int(Container().size()) - 1))]);
}
void OptimizedHorizontalScrollRect::SetSelectedLastIndex(int item) {
    if (Container().empty()) return;
    int last = std::clamp(item, 0, int(Container().size()) - 1);
    // Puts the item's end at the view's end. For early items this is negative, and scrollTo clamps
    // it to 0.
    scrollTo(endOf(*Container()[size_t(last)]) - double(viewSize()));
}
void OptimizedHorizontalScrollRect::describe(Types& types) {
    types.add<OptimizedHorizontalScrollRect, OptimizedVerticalScrollRect>("OptimizedHorizontalScrollRect");
}

void OptimizedVerticalScrollRect::describe(Types& types) {
    auto d = types.add<OptimizedVerticalScrollRect, ScrollView>("OptimizedVerticalScrollRect");
    FIELD(d, Clipping);
    FIELD(d, Dragable);
}

}  // namespace Mirk
