// ClippingScrollRect: pages side by side, of which one is seen. Let go between two, or flicked, it moves on to the page that the
// player means. DottedScrollbar shows a dot for each page.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/controls/scrollview.h"
#include "engine/ui/graphics/image.h"

namespace Mirk {

class ClippingScrollRect final : public ScrollView, public virtual ICallbackReceiver, public virtual IPointerDown, public virtual IPointerUp {
public:
    static constexpr float Duration = 0.2f;
    float DragSensitivity = 1;                // how much the speed counts when a page is chosen

    void SetSelectedIndex(int page);          // moves there
    void JumpToIndex(int page);
    int SelectedIndex() const { return page_; }
    int PageCount() const;                    // of those that are shown
    void SetActiveChild(int page, bool shown);

    void onPointerDown(PointerEvent&) override { stopMovement(); }
    void onPointerUp(PointerEvent& event) override;
    void onBeginDrag(PointerEvent& event) override;
    void onEndDrag(PointerEvent& event) override;
    void onScroll(PointerEvent& event) override;  // a notch of the wheel turns a page
    void reveal(const RectTransform& part) override;  // the page on which it lies
    void onDisable() override;
    void onRectChanged() override;
    void OnCallback(int methodID, float share) override;
    static void describe(Types&);

private:
    float pageWidth() const;
    void choosePage();
    int page_ = 0;
    bool dragged_ = false;                    // since the press
    float from_ = 0, to_ = 0;
    JobCancellationToken ScrollActionToken;
};

// Stands on the row in which the dots lie; the first dot is there already.
class DottedScrollbar final : public BaseBehaviour {
public:
    Ref<ClippingScrollRect> Pages;
    Ref<Image> Dot;                           // of which the others are copies
    Asset<Texture> Picture, ChosenPicture;

    void onLate() override;
    static void describe(Types&);

private:
    std::vector<Ref<Image>> childs;
    int shown_ = -1, count_ = -1;
};

// A list that rolls by itself, such as the names of those who made the game.
class ScrollRectAutoScroller final : public BaseBehaviour {
public:
    float Speed = 1;                          // it gets faster by so many units each second
    void onLate() override;
    static void describe(Types&);
};

}  // namespace Mirk
