// CardSheet: up to six cards in two rows: four lie two by two, all others three in a row. The panel around them is as large as they
// need.
//
//   for (int i = 0; i < sheet->Lay(n); ++i) sheet->Card<ShopItemGUI>(i).Setup(*items[i]);
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

class CardSheet final : public BaseBehaviour {
public:
    static constexpr int Places = 6;

    int Lay(int count);                  // shows so many, as far as there are places; answers how many
    template <class T>
    T& Card(int index) const { return *Cards.at(size_t(place(index)))->template get<T>(); }
    static void describe(Types&);

private:
    int place(int index) const { return count_ == 4 && index > 1 ? index + 1 : index; }
    std::vector<Ref<SceneObject>> Cards;
    vec2 Step{302, 314};                 // from one card to the next
    vec2 Edge{646, 402};                 // of a panel with two cards in one row
    int count_ = 0;
};

}  // namespace Mirk
