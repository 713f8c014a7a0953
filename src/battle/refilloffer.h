// RefillOffer: what is empty can be filled for money in the middle of a level, which stands still meanwhile. There is one offer at a
// time: the answer to the first of two would let the level go on behind the other. It closes when the level ends, as it may by what strikes
// in real time.
#pragma once
#include <string_view>
#include "app/events/listens.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

class Item;

class RefillOffer final : public Object, public Listens<ILevelStateListener> {
public:
    ~RefillOffer() override;                               // its buttons would call what has gone
    // The caller adds what its buttons do, and draws it. Null: another dialog is open.
    PurchaseGUI* Open(const Item& goods, std::string_view question, int price);
    void Close();                                          // the level goes on
    void OnLevelEnded(LevelEndType) override { Close(); }

private:
    PooledRef<PurchaseGUI> dialog_;
};

}  // namespace Mirk
