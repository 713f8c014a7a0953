/*
 * Switches on the cards that a given count needs and sizes the panel around them.
 */
#include "screens/shop/cardsheet.h"

namespace Mirk {

int CardSheet::Lay(int count) {
    count_ = std::min(count, Places);
    std::vector<bool> used(Places);
    for (int i = 0; i < count_; ++i) used[size_t(place(i))] = true;
    for (size_t i = 0; i < used.size(); ++i) Cards.at(i)->setActive(used[i]);
    const int inRow = count_ == 4 ? 2 : std::clamp(count_, 1, 3);
    // The comparison counts as 0 or 1 further row. Four cards give 646 by 716, five give 948 by
    // 716, one gives 344 by 402.
    static_cast<RectTransform&>(transform()).setSize(Edge + Step * vec2(inRow - 2, count_ > 3));
    return count_;
}

void CardSheet::describe(Types& types) {
    auto d = types.add<CardSheet, BaseBehaviour>("CardSheet");
    FIELD(d, Cards);
    FIELD(d, Step);
    FIELD(d, Edge);
}

}  // namespace Mirk
