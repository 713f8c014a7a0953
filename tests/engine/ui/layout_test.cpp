/*
 * Checks how rows, columns and fitters place and size their children. Each test puts a layout on
 * the fixture's row of 400 by 100, adds children with child() and lets a frame or layoutNow() do
 * the work. The results are read with spanOf() or as sizes, so they must not be read before the
 * layout has run.
 */
#include "engine/ui/layout/layoutgroup.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

class LayoutTest : public UiTest {
protected:
    // Without a wanted size no LayoutElement is added, and the child's own size is what the layout
    // has to go by.
    RectTransform& child(vec2 size, vec2 wanted = vec2(-1)) {
        auto& made = rect(&row.object(), size);
        if (wanted.x >= 0) made.object().add<LayoutElement>().setPreferred(wanted);
        return made;
    }
    static vec2 spanOf(RectTransform& r, int axis) {  // from the parent's left or top edge
        // The corner is relative to the parent's pivot, so adding half the parent's size leads to
        // its edge only if the pivot is in the middle. The vertical axis is turned round to count
        // downwards.
        vec2 parent = RectTransform::of(*r.object().parent())->size(), corner = vec2(r.localPosition()) + vec2(r.rect().x, r.rect().y);
        float from = axis ? parent.y / 2 - corner.y - r.size().y : corner.x + parent.x / 2;
        return {from, from + r.size()[axis]};
    }
    Canvas& sheet = canvas();
    RectTransform& row = rect(&sheet.object(), {400, 100});
};

TEST_F(LayoutTest, ARowPlacesItsChildrenInSiblingOrder) {
    auto& layout = row.object().add<HorizontalLayout>();
    layout.setPadding({10, 5, 20, 5});
    layout.setSpacing(8);
    auto &a = child({50, 40}), &b = child({60, 40}), &ignored = child({70, 40}), &c = child({30, 40});
    ignored.object().add<LayoutElement>().setIgnored(true);
    frame();
    // Left padding 10, then widths with 8 between them: 10 + 50 + 8 = 68 and 68 + 60 + 8 = 136.
    // The ignored child takes neither room nor spacing.
    EXPECT_EQ(spanOf(a, 0), vec2(10, 60));
    EXPECT_EQ(spanOf(b, 0), vec2(68, 128));
    EXPECT_EQ(spanOf(c, 0), vec2(136, 166));
    EXPECT_EQ(spanOf(a, 1), vec2(5, 45));
    EXPECT_EQ(ignored.anchoredPosition(), vec2(0));
    a.object().setActive(false);
    c.object().setSiblingIndex(0);
    frame();
    EXPECT_EQ(spanOf(c, 0), vec2(10, 40));
    EXPECT_EQ(spanOf(b, 0), vec2(48, 108));
    layout.enable(false);  // they stay where they are
    a.object().setActive(true);
    b.setSizeDelta({100, 40});
    frame();
    EXPECT_EQ(spanOf(c, 0), vec2(10, 40));
}

TEST_F(LayoutTest, RoomIsGivenByWhatChildrenWant) {
    auto& layout = row.object().add<HorizontalLayout>();
    // Widths are given by the layout, heights stay as they are. That is why a width of 1 becomes
    // 100.
    layout.setGives(true, false);
    auto &a = child({1, 40}, {100, 40}), &b = child({1, 40}, {200, 40});
    layoutNow(row);  // within this call
    EXPECT_EQ(spanOf(a, 0), vec2(0, 100));
    EXPECT_EQ(spanOf(b, 0), vec2(100, 300));
    layout.setAlign(Align::MiddleRight);
    layoutNow(row);
    // The children need 300 of 400, so the row moves right by 100; vertically (100 - 40) / 2 = 30
    // is left above.
    EXPECT_EQ(spanOf(b, 0), vec2(200, 400));
    EXPECT_EQ(spanOf(b, 1), vec2(30, 70));
    // Takes the 100 that were left over, so alignment has nothing more to shift.
    b.object().get<LayoutElement>()->setFlexible({1, -1});
    layoutNow(row);
    EXPECT_EQ(spanOf(b, 0), vec2(100, 400));
    row.setSizeDelta({150, 100});  // too narrow: all give way alike
    frame();
    EXPECT_EQ(spanOf(a, 0), vec2(0, 50));
    EXPECT_EQ(spanOf(b, 0), vec2(50, 150));
}

TEST_F(LayoutTest, AFittedColumnGrowsWithItsContent) {
    auto& column = row.object().add<VerticalLayout>();
    column.setSpacing(10);
    column.setPadding({0, 7, 0, 3});
    row.object().add<ContentFitter>().setFit(Fit::Free, Fit::Preferred);
    row.setPivot({0, 1});
    child({50, 40});
    auto& inner = child({50, 40});
    frame();
    // 40 + 10 + 40 and the padding of 7 + 3 make 100. The width isn't fitted and stays 400.
    EXPECT_EQ(row.size(), vec2(400, 100));
    inner.object().add<HorizontalLayout>();  // a group within the group
    inner.object().add<ContentFitter>().setFit(Fit::Preferred, Fit::Preferred);
    rect(&inner.object(), {30, 90});
    rect(&inner.object(), {30, 20});
    frame();
    // Widths add up to 60 and the tallest child gives 90. The column, fitted in the same frame,
    // then needs 40 + 10 + 90 + 10 = 150.
    EXPECT_EQ(inner.size(), vec2(60, 90));
    EXPECT_EQ(row.size(), vec2(400, 150));
    // A further frame must not change a settled layout.
    frame();
    EXPECT_EQ(row.size(), vec2(400, 150));
}

}  // namespace
}  // namespace engine
