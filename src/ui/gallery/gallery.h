// The gallery: all that screens are made of, in use, for those who make them: ./play --scene interface
#pragma once
#include "ui/lists/clippingscrollrect.h"
#include "ui/lists/openablescrollrectelement.h"
#include "ui/lists/prefabrows.h"
#include "ui/panels/endmovingpanel.h"
#include "ui/panels/fadeablegui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

// Lists with something in them.
class GalleryLists final : public BaseBehaviour {
public:
    Ref<OptimizedVerticalScrollRect> List, OpeningList;
    Ref<ScrollRectElementPool> Rows, OpeningRows;
    std::vector<MirkBundleObject> Pictures;      // of the rows
    void onStart() override;
    static void describe(Types&);
};

// The days of a map, with what their pictures are called.
class GalleryDays final : public MultiHorizontalLayoutGroup {
public:
    static void describe(Types&);

protected:
    void OnNewElement(SceneObject& tile, int row, int column, int number) override;
};

// What comes when its button is pressed.
class GalleryCalls final : public BaseBehaviour {
public:
    static void describe(Types&);

private:
    void OpenPanel();
    void Ask();
    void Buy();
    void Explain();
    void Celebrate();
    void ShowResult();
    void Blur();
};

// A panel like any other.
class GalleryPanel final : public FadeableGUI<GalleryPanel> {
public:
    static constexpr SingletonOptions options{.PrefabName = "Gallery/Panel"};
    static void describe(Types&);

private:
    void Close() { Hide(); }
};

// And one of those that come when a level is over.
class GalleryResult final : public EndMovingPanelBase<GalleryResult> {
public:
    static constexpr SingletonOptions options{.PrefabName = "Gallery/Result"};
    static void describe(Types&);
};

}  // namespace Mirk
