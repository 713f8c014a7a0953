// OptimizedVerticalScrollRect: a list that may hold thousands of items, and costs no more than the few that are seen. It stands
// or lies, as its scroll view says. Its owner tells it the items once, and fills rows when it is asked:
//
//   list->Setup({pool});
//   pool->Fill = [this](const ScrollRectItem& item, ScrollRectElement& row) { ... entries_[item.item] ... };
//   for (int i = 0; i < n; ++i) list->AddElement(i);
//   list->Finish();
//
// A scrolled frame moves the content alone, and fills the rows that came in. The row that the player has selected or holds stays
// with its item, so the arrow keys can go on beyond the edge.
#pragma once
#include <memory>
#include "app/jobs/callbackmanager.h"
#include "engine/ui/controls/scrollview.h"
#include "ui/lists/scrollrectelement.h"

namespace Mirk {

class OptimizedVerticalScrollRect : public ScrollView, public virtual ICallbackReceiver {
public:
    static constexpr float SCROLL_DELAY = 0.5f;         // seconds of a scroll to an item
    bool Clipping = false;                              // when it comes to rest, the nearest item moves into the middle
    bool Dragable = true;

    // ---- the items
    void Setup(std::vector<Ref<ScrollRectElementPool>> pools);
    ScrollRectItem& AddElement(int item, int poolIndex = 0);
    void Finish();                                      // all are told
    ScrollRectItem& InsertElement(int item, int poolIndex, int at);
    void RemoveElement(ScrollRectItem& item);
    void Resize(ScrollRectItem& item, float size, float scale = 1);  // below a scale of 0.5 no row shows it
    const std::vector<std::unique_ptr<ScrollRectItem>>& Container() const { return items_; }
    std::vector<ScrollRectItem*> GetElementsinPoolRange(const ScrollRectItem& header) const;  // those up to the next of its kind
    void RefreshElement(const ScrollRectItem& item);    // fills its row anew
    void RefreshFills();                                // all that are seen

    // ---- where it stands. Where all fits into the view, nothing moves.
    void ScrollTo(const ScrollRectItem& item);          // to the beginning of the view
    void ScrollToCenter(const ScrollRectItem& item);
    void JumpToCenter(const ScrollRectItem& item);
    void SetVisible(const ScrollRectItem& item, bool isHeader = false);  // just so far that all of it is seen

    void onBeginDrag(PointerEvent& event) override;
    void onLate() override;
    void onDisable() override;
    void onRectChanged() override { fits_ = false; }
    void OnCallback(int methodID, float share) override;
    static void describe(Types&);

protected:
    int axis() const { return horizontal() ? 0 : 1; }
    float viewSize() const;
    static double endOf(const ScrollRectItem& item) { return item.begin_ + double(item.size()); }
    double length() const;                              // of all items
    float scrolled() const;                             // how far the view has left the first one behind
    void scrollTo(double begin, float seconds = SCROLL_DELAY);

private:
    void renumber(int from);
    void measure();                                     // sums and content, where something has changed its size
    void reserveRows();
    void place();
    void show(ScrollRectItem& item);
    void free(ScrollRectElement& row);
    bool isHeld(const ScrollRectElement& row) const;
    int at(double position) const;                      // the item there
    void snap();

    std::vector<std::unique_ptr<ScrollRectItem>> items_;
    std::vector<Ref<ScrollRectElementPool>> pools_;
    static constexpr int none = INT32_MAX;
    int changedFrom_ = 0;                               // the first item whose place isn't known any more
    int first_ = 0, last_ = 0;                          // those with rows, but for a held one
    bool arranged_ = false;                             // their rows stand where they belong
    bool fits_ = false;                                 // there are rows enough for the view
    float scrollFrom_ = 0, scrollTo_ = 0;
    JobCancellationToken ScrollToInternalToken;
};

// The same lying down, with its items called by their numbers.
class OptimizedHorizontalScrollRect final : public OptimizedVerticalScrollRect {
public:
    void SetSelectedIndex(int item);                    // it becomes the first that is seen
    void SetSelectedLastIndex(int item);                // or the last
    static void describe(Types&);
};

}  // namespace Mirk
