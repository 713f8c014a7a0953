// Rows of a long list that open to show more, one at a time. Whether a row is open lies in its item's size, so it stays open when
// it scrolls out and comes back.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/graphics/rectmask.h"
#include "ui/lists/optimizedverticalscrollrect.h"

namespace Mirk {

class OpenableScrollRectElementManager;

class OpenableScrollRectElement : public ScrollRectElement {
public:
    static constexpr float Closed = 100, Opened = 200, OpenFrom = 150;  // heights
    Ref<Graphic> Highlight;              // over an open row
    Ref<RectTransform> OpenButton;       // turns while it opens
    Ref<SceneObject> BottomContainer;    // what shows only then

    void Refresh() override { show(); }  // as its item's size says
    virtual void SetOpened();
    virtual void SetClosed();
    void OnOpenChanged(float share);
    virtual void OnOpenButton();         // called by that button
    static void describe(Types&);

protected:
    void show();
};

// Stands on the list. Each row moves by a job of its own: one closes while the other opens.
class OpenableScrollRectElementManager final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float Duration = 0.15f;
    void Open(ScrollRectItem& item);     // closes it when it is open
    void Forget() { opened_ = opening_ = closing_ = nullptr; }  // before the list gets other items
    const ScrollRectItem* OpenedElement() const { return opened_; }

    void OnCallback(int methodID, float share) override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_OPEN, MID_CLOSE, MID_CLOSED };
    void close(ScrollRectItem& item);
    void setHeight(ScrollRectItem& item, float share);
    OptimizedVerticalScrollRect& list() const { return *get<OptimizedVerticalScrollRect>(); }
    static OpenableScrollRectElement* rowOf(const ScrollRectItem& item) { return dynamic_cast<OpenableScrollRectElement*>(item.uiItem.get()); }

    ScrollRectItem *opened_ = nullptr, *opening_ = nullptr, *closing_ = nullptr;
    JobCancellationToken OpenToken, CloseToken;
};

}  // namespace Mirk
