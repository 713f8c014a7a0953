// What a long list costs: filling it, and a frame in which it is scrolled, without the drawing.
#include "engine/ui/text/text.h"
#include "ready.h"
#include "ui/lists/optimizedverticalscrollrect.h"

namespace Mirk {
namespace {

// Builds a canvas with a long list from a template and measures the list at work. The pool's Fill
// writes an item's number into the row it is given, and fill() goes through Setup, AddElement and
// Finish in that order. The destructor clears the scenes for the next benchmark.
struct List {
    OptimizedVerticalScrollRect* list;
    ScrollRectElementPool* pool;
    std::string text;

    List() {
        ready();
        SceneObject& canvas = Template::parse(R"(<use template="Kit/Canvas"><use template="Kit/LongList" size="560 800"><at path="Window/Rows">
            <use template="Kit/Row" anchors="0 1 1 1" pivot="0 1" size="0 100"><ScrollRectElement/></use><ScrollRectElementPool Row="Row"/></at></use></use>)", "list")->make();
        list = canvas.getInChildren<OptimizedVerticalScrollRect>();
        pool = canvas.getInChildren<ScrollRectElementPool>();
        // The function holds on to this List, so the List must stay where it is while the pool can
        // call it.
        pool->Fill = [this](const ScrollRectItem& item, ScrollRectElement& row) {
            text = std::to_string(item.item);
            row.getInChildren<engine::Text>()->setText(text);
        };
    }
    ~List() { engine::scenes().clear(); }
    void fill(int items) {
        list->Setup({pool});
        for (int i = 0; i < items; ++i) list->AddElement(i);
        list->Finish();
    }
};

void FillList(benchmark::State& state) {
    List l;
    for (auto _ : state) l.fill(int(state.range(0)));
}
BENCHMARK(FillList)->Arg(10000)->Unit(benchmark::kMicrosecond);

void ScrolledFrame(benchmark::State& state) {
    List l;
    l.fill(int(state.range(0)));
    // The first frame after filling stays out of the measurement.
    engine::frame(engine::Draw::No);
    float at = 0;
    for (auto _ : state) {
        // Moves 17 further each frame, up to 9,010, then back to 0. As rows are 100 high, a new
        // one comes in about every sixth frame, and 100 rows are enough for the whole way.
        at = at > 9000 ? 0 : at + 17;
        l.list->content()->setAnchoredPosition({0, at});
        engine::frame(engine::Draw::No);
    }
}
BENCHMARK(ScrolledFrame)->Arg(100)->Arg(10000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Mirk
