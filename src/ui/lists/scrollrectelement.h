// The rows of a long list. Only as many exist as can be seen: each shows one item, until it scrolls out and another needs it.
//
// ScrollRectElement stands on each row; a kind of row that does more than being filled derives from it. A list with several
// kinds, such as headers and entries, has a pool for each: <ScrollRectElementPool Row="Entry"/> beside the row that is copied.
#pragma once
#include <functional>
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

class ScrollRectElement;

// One item of the list, as the list sees it. What it means is known to its owner, by its number there.
class ScrollRectItem {
public:
    int item = 0;                      // its place in the owner's own list
    int poolIndex = 0;                 // which kind of row shows it
    Ref<ScrollRectElement> uiItem;     // that row; absent while it is out of sight
    int index() const { return index_; }  // its place in this list
    float size() const { return size_ * scale_; }  // along the list: see OptimizedVerticalScrollRect::Resize

private:
    friend class OptimizedVerticalScrollRect;
    int index_ = 0;
    float size_ = 0, scale_ = 1;
    double begin_ = 0;                 // of it: the sum of those before. Ten thousand rows are too long for a float
};

class ScrollRectElement : public BaseBehaviour {
public:
    ScrollRectItem* Item() const { return item_; }  // null: it is free
    RectTransform& rectTransform() const { return static_cast<RectTransform&>(transform()); }
    virtual void Refresh() {}          // shows its item anew
    virtual void OnCreate() {}         // it comes into sight, with another item than before
    static void describe(Types&);

private:
    friend class OptimizedVerticalScrollRect;
    ScrollRectItem* item_ = nullptr;
};

class ScrollRectElementPool final : public BaseBehaviour {
public:
    using Filler = std::function<void(const ScrollRectItem&, ScrollRectElement&)>;
    Ref<ScrollRectElement> Row;        // of which all others are copies
    Filler Fill;                       // writes an item into a row; set by the list's owner

    ScrollRectElement* TakeFree();     // null: none is left
    void Reserve(int rows);            // so many there are at least
    const std::vector<Ref<ScrollRectElement>>& Rows() const { return rows_; }
    static void describe(Types&);

private:
    std::vector<Ref<ScrollRectElement>> rows_;
};

}  // namespace Mirk
