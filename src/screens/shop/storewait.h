// StoreWait: what is seen while the store for real money is asked. Who doesn't want to wait closes it: what he has paid for comes all the
// same.
#pragma once
#include "ui/panels/purchasegui.h"

namespace Mirk {

class StoreWait {
public:
    void Begin();
    void End();
    bool IsOpen() const { return bool(dialog_); }

private:
    PooledRef<PurchaseGUI> dialog_;
};

}  // namespace Mirk
