// Long lists: what is seen is right, wherever the list stands and whatever happened to it.
#include <numeric>
#include "ui/guitest.h"
#include "ui/lists/optimizedverticalscrollrect.h"

namespace Mirk {
namespace {

struct ListTest : GuiTest {
    OptimizedVerticalScrollRect& list;
    ScrollRectElementPool& pool;

    ListTest() : list(*make(R"(<use template="Kit/Canvas"><use template="Kit/LongList" size="500 400"><at path="Window/Rows">
                                 <rect name="Row" anchors="0 1 1 1" pivot="0 1" size="0 100"><Image/><Button/><ScrollRectElement/></rect>
                                 <ScrollRectElementPool Row="Row"/></at></use></use>)").getInChildren<OptimizedVerticalScrollRect>()),
                 pool(*list.object().getInChildren<ScrollRectElementPool>()) {
        pool.Fill = [](const ScrollRectItem& item, ScrollRectElement& row) { row.object().setName("item " + std::to_string(item.item)); };
    }
    void fill(int items) {
        list.Setup({&pool});
        for (int i = 0; i < items; ++i) list.AddElement(i);
        list.Finish();
        play(2);
    }
    // The items that cover the view without a gap, from the top. Every row shows the item that it is filled with.
    std::vector<int> seen() {
        std::map<float, ScrollRectElement*> rows;
        Rect window = list.window().rect();
        for (auto& row : pool.Rows())
            if (row->Item()) {
                EXPECT_EQ(row->object().name(), "item " + std::to_string(row->Item()->item));
                float top = list.window().toLocal(row->rectTransform().worldCorners()[1]).y;
                if (top > window.y + 1 && top - row->Item()->size() < window.y + window.height - 1) rows[-top] = row.get();
            }
        std::vector<int> items;
        float expected = NAN;
        for (auto& [top, row] : rows) {
            if (!items.empty()) { EXPECT_NEAR(top, expected, 0.2f); }
            expected = top + row->Item()->size();
            items.push_back(row->Item()->item);
        }
        return items;
    }
    static std::vector<int> range(int from, int to) {
        std::vector<int> all(size_t(to - from));
        std::iota(all.begin(), all.end(), from);
        return all;
    }
};

TEST_F(ListTest, ShowsWhatLiesInTheViewFromEndToEnd) {
    fill(10000);
    EXPECT_EQ(seen(), range(0, 4));
    EXPECT_LE(pool.Rows().size(), 9u);
    list.ScrollTo(*list.Container()[5000]);
    play(40);
    EXPECT_EQ(seen(), range(5000, 5004));
    list.ScrollTo(*list.Container()[9999]);  // as far as it goes
    play(40);
    EXPECT_EQ(seen(), range(9996, 10000));
    list.content()->setAnchoredPosition({0, -150});  // pulled beyond its end
    play(1);
    EXPECT_EQ(seen().front(), 0);
    list.JumpToCenter(*list.Container()[20]);
    play(1);
    EXPECT_EQ(seen(), range(18, 23));

    fill(2);  // fits into the view: nothing to scroll
    list.ScrollTo(*list.Container()[1]);
    list.SetVisible(*list.Container()[1]);
    play(40);
    EXPECT_EQ(seen(), range(0, 2));
    fill(0);
    EXPECT_TRUE(seen().empty());
}

TEST_F(ListTest, FollowsWhatItsOwnerChanges) {
    fill(50);
    list.InsertElement(100, 0, 1);
    list.RemoveElement(*list.Container()[3]);
    play(1);
    EXPECT_EQ(seen(), (std::vector{0, 100, 1, 3}));
    list.Resize(*list.Container()[0], 250);
    play(1);
    EXPECT_EQ(seen(), (std::vector{0, 100, 1}));
    list.Resize(*list.Container()[0], 0, 0);
    play(1);
    EXPECT_EQ(seen(), (std::vector{100, 1, 3, 4}));
    list.window().setSize(1, 900);  // a taller window needs more rows
    list.object().transform().setLocalScale(1);
    play(2);
    EXPECT_EQ(seen().size(), 9u);
}

// The row that the keys have chosen is still there when the list comes back.
TEST_F(ListTest, KeepsTheSelectedRow) {
    fill(1000);
    ScrollRectElement* row = list.Container()[2]->uiItem.get();
    SharedEventSystem::Select(&row->object());
    list.ScrollTo(*list.Container()[500]);
    play(40);
    EXPECT_EQ(list.Container()[2]->uiItem.get(), row);
    EXPECT_EQ(seen(), range(500, 504));
}

}  // namespace
}  // namespace Mirk
