// Long lists: what is seen is right, wherever the list stands and whatever happened to it.
#include <numeric>
#include "ui/guitest.h"
#include "ui/lists/clippingscrollrect.h"
#include "ui/lists/openablescrollrectelement.h"

namespace Mirk {
namespace {

// A list 400 high with rows of 100, so that four rows fill the view. The list stands before the
// pool because members are initialised in the order of their declaration, and the pool is looked
// up through the list.
struct ListTest : GuiTest {
    OptimizedVerticalScrollRect& list;
    ScrollRectElementPool& pool;

    ListTest() : list(*make(R"(<use template="Kit/Canvas"><use template="Kit/LongList" size="500 400"><at path="Window/Rows">
                                 <rect name="Row" anchors="0 1 1 1" pivot="0 1" size="0 100"><Image/><Button/><ScrollRectElement/></rect>
                                 <ScrollRectElementPool Row="Row"/></at></use></use>)").getInChildren<OptimizedVerticalScrollRect>()),
                 pool(*list.object().getInChildren<ScrollRectElementPool>()) {
        // The name records which item a row was last filled with. seen() compares it with the item
        // that the row now claims to show, and so finds rows that were reused without being filled
        // again.
        pool.Fill = [](const ScrollRectItem& item, ScrollRectElement& row) { row.object().setName("item " + std::to_string(item.item)); };
    }
    // Setup, the elements and Finish belong together in this order. Called again, it replaces the
    // earlier content, as the test with two items and then none relies on.
    void fill(int items) {
        list.Setup({&pool});
        for (int i = 0; i < items; ++i) list.AddElement(i);
        list.Finish();
        play(2);
    }
    // The items that cover the view without a gap, from the top. Every row shows the item that it is filled with.
    std::vector<int> seen() {
        // Sorted by the negative of the top edge: y grows upwards, so the highest row comes first.
        std::map<float, ScrollRectElement*> rows;
        Rect window = list.window().rect();
        for (auto& row : pool.Rows())
            if (row->Item()) {
                EXPECT_EQ(row->object().name(), "item " + std::to_string(row->Item()->item));
                float top = list.window().toLocal(row->rectTransform().worldCorners()[1]).y;
                // A row counts if more than one unit of it lies within the window. Rows that
                // merely touch the border are left out, so a list at rest shows four rows and not
                // five.
                if (top > window.y + 1 && top - row->Item()->size() < window.y + window.height - 1) rows[-top] = row.get();
            }
        std::vector<int> items;
        // Not compared with anything until the first row has set it. From then on each row must
        // begin where the one above it ends.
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
    // Ten thousand items have to get by with a handful of rows that are used again and again.
    EXPECT_LE(pool.Rows().size(), 9u);
    list.ScrollTo(*list.Container()[5000]);
    play(40);
    EXPECT_EQ(seen(), range(5000, 5004));
    list.ScrollTo(*list.Container()[9999]);  // as far as it goes
    play(40);
    // Item 9999 can't reach the top, because nothing follows to fill the view below it. The last
    // four items are shown instead.
    EXPECT_EQ(seen(), range(9996, 10000));
    list.content()->setAnchoredPosition({0, -150});  // pulled beyond its end
    play(1);
    EXPECT_EQ(seen().front(), 0);
    list.JumpToCenter(*list.Container()[20]);
    play(1);
    // Item 20 lies between 2000 and 2100, so its middle is at 2050 and the view runs from 1850 to
    // 2250. That cuts through item 18 at the top and item 22 at the bottom.
    EXPECT_EQ(seen(), range(18, 23));

    list.SetVisible(*list.Container()[40]);  // just so far
    play(1);
    // Item 40 ends at 4100. The view moves until its lower edge is there, and so begins at 3700
    // with item 37.
    EXPECT_EQ(seen(), range(37, 41));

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
    // Item 100 goes to index 1, which moves the old items one place on. Index 3 is then item 2,
    // and that is the one removed by the next line.
    list.InsertElement(100, 0, 1);
    list.RemoveElement(*list.Container()[3]);
    play(1);
    EXPECT_EQ(seen(), (std::vector{0, 100, 1, 3}));
    list.Resize(*list.Container()[0], 250);
    play(1);
    // 250 + 100 leaves 50 of the 400, so item 1 is seen in part and item 3 not at all.
    EXPECT_EQ(seen(), (std::vector{0, 100, 1}));
    list.Resize(*list.Container()[0], 0, 0);
    play(1);
    // A row without height takes no room, and the next one moves up to the top.
    EXPECT_EQ(seen(), (std::vector{100, 1, 3, 4}));
    list.window().setSize(1, 900);  // a taller window needs more rows
    list.object().transform().setLocalScale(1);
    play(2);
    EXPECT_EQ(seen().size(), 9u);
}

// The row that the keys have chosen is still there when the list comes back.
TEST_F(ListTest, KeepsTheSelectedRow) {
    fill(1000);
    // The row is remembered by its address, so the check below notices if the item was given a
    // different one.
    ScrollRectElement* row = list.Container()[2]->uiItem.get();
    SharedEventSystem::Select(&row->object());
    list.ScrollTo(*list.Container()[500]);
    play(40);
    // The selection points at this very object. Had the row been handed to another item while out
    // of view, the selection would have gone with it.
    EXPECT_EQ(list.Container()[2]->uiItem.get(), row);
    EXPECT_EQ(seen(), range(500, 504));
}

// ---- rows that open

TEST_F(GuiTest, OneRowIsOpenAndStaysSoWhenItComesBack) {
    SceneObject& canvas = make(R"(<use template="Kit/Canvas"><use template="Kit/LongList" size="500 400"><OpenableScrollRectElementManager/><at path="Window/Rows">
        <rect name="Row" anchors="0 1 1 1" pivot="0 1" size="0 100"><Image/>
          <OpenableScrollRectElement Highlight="Light" OpenButton="Button" BottomContainer="More"/>
          <rect name="Light"><Image/></rect><rect name="Button"/><rect name="More"/></rect>
        <ScrollRectElementPool Row="Row"/></at></use></use>)");
    auto& list = *canvas.getInChildren<OptimizedVerticalScrollRect>();
    auto& pool = *canvas.getInChildren<ScrollRectElementPool>();
    pool.Fill = [](const ScrollRectItem&, ScrollRectElement& row) { row.Refresh(); };
    list.Setup({&pool});
    for (int i = 0; i < 100; ++i) list.AddElement(i);
    list.Finish();
    play(1);
    // The item must have a row at this moment, which means that it has to be in or near the view.
    auto toggle = [&](int item) { static_cast<OpenableScrollRectElement&>(*list.Container()[size_t(item)]->uiItem).OnOpenButton(); };
    // Looks just at items that have a row now. An empty answer can therefore mean that the open
    // item is out of view, not that it was closed.
    auto open = [&] {
        std::vector<int> items;
        for (auto& item : list.Container())
            if (item->uiItem && item->uiItem->object().find("More")->active()) items.push_back(item->item);
        return items;
    };
    toggle(0);
    play(4);
    // Four frames after the first toggle the first row is still on its way, so closing has to work
    // from a half-open state.
    toggle(1);  // the first one closes while it opens
    play(20);
    EXPECT_EQ(open(), std::vector{1});
    EXPECT_EQ(list.Container()[0]->size(), 100);
    // The open row has grown by 100, while the one that closed is back at exactly its old size.
    EXPECT_EQ(list.Container()[1]->size(), 200);
    list.ScrollTo(*list.Container()[50]);
    play(40);
    EXPECT_TRUE(open().empty());
    list.ScrollTo(*list.Container()[0]);
    play(40);
    // Being open belongs to the item and not to the row, so it survives the time in which the item
    // had none.
    EXPECT_EQ(open(), std::vector{1});
    toggle(1);
    play(20);
    EXPECT_TRUE(open().empty());
}

// ---- pages

TEST_F(GuiTest, AFlickTurnsOnePageAndASlowDragGoesToTheNearest) {
    SceneObject& canvas = make(R"(<use template="Kit/Canvas"><use template="Kit/Pager" size="900 500"><at path="Pages/Window/Row">
        <rect name="0" size="900 500"/><rect name="1" size="900 500"/><rect name="2" size="900 500"/></at></use></use>)");
    auto& pages = *canvas.getInChildren<ClippingScrollRect>();
    play(2);
    // Drags from the middle of the screen in equal steps, then waits 30 frames for the pages to
    // settle. Fewer frames for the same way make a faster drag.
    auto drag = [](float way, int frames) {
        vec2 from(640, 360);
        input().press(Input::mouse, from);
        play(2);
        for (int i = 1; i <= frames; ++i) {
            input().move(Input::mouse, from + vec2(way * float(i) / float(frames), 0));
            play(1);
        }
        input().release(Input::mouse, from + vec2(way, 0));
        play(30);
    };
    // The cases build on one another, each starting from the page where the last one ended. A way
    // of -120 turns the page in 6 frames but not in 60, while -400 in 60 frames goes far enough by
    // itself. The last case pulls at page 0, which has none before it, and stays there.
    struct { float way; int frames, page; } cases[] = {{-120, 6, 1}, {-120, 60, 1}, {-400, 60, 2}, {200, 8, 1}, {500, 30, 0}, {300, 8, 0}};
    for (auto& c : cases) {
        drag(c.way, c.frames);
        EXPECT_EQ(pages.SelectedIndex(), c.page) << c.way << " in " << c.frames;
        EXPECT_NEAR(pages.content()->anchoredPosition().x, -900 * float(c.page), 0.1f);
    }
    // This starts on page 0 again. Three notches at once still turn a single page, from 1 to 2.
    for (auto& [notches, page] : std::initializer_list<std::pair<float, int>>{{-1, 1}, {-3, 2}, {1, 1}}) {  // each turns one page, and none stays between two
        input().turnWheel({0, notches});
        play(30);
        EXPECT_NEAR(pages.content()->anchoredPosition().x, -900 * float(page), 0.1f);
    }
    pages.JumpToIndex(2);
    // The page that is shown goes away, so the choice has to fall back to the one before it.
    pages.SetActiveChild(2, false);
    EXPECT_EQ(pages.SelectedIndex(), 1);
    // A page that is switched off can't be chosen, and the selection stays where it was.
    pages.SetSelectedIndex(2);
    play(20);
    EXPECT_EQ(pages.SelectedIndex(), 1);
    // Pages that are switched off have no dot: two of three remain.
    int dots = 0;
    for (SceneObject* dot : canvas.find("Pager/Dots")->children()) dots += dot->active();
    EXPECT_EQ(dots, 2);
}

}  // namespace
}  // namespace Mirk
