/*
 * Hands out rows that show no item and grows the pool by copying its template row, which is itself
 * the first of them.
 */
#include "ui/lists/scrollrectelement.h"
#include "engine/scene/world.h"

namespace Mirk {

void ScrollRectElement::describe(Types& types) { types.add<ScrollRectElement, BaseBehaviour>("ScrollRectElement"); }

ScrollRectElement* ScrollRectElementPool::TakeFree() {
    for (auto& row : rows_)
        if (row && !row->Item()) return row.get();
    return nullptr;
}
// Reserve(5) on an empty pool takes Row and makes four copies; a smaller number later removes
// none.
void ScrollRectElementPool::Reserve(int rows) {
    if (rows_.empty()) {
        rows_.push_back(Row);
        Row->object().setActive(false);
    }
    while (std::ssize(rows_) < rows) rows_.emplace_back(&world().copy(*Row, Row->object().parent()));
}
void ScrollRectElementPool::describe(Types& types) {
    auto d = types.add<ScrollRectElementPool, BaseBehaviour>("ScrollRectElementPool");
    FIELD(d, Row);
}

}  // namespace Mirk
