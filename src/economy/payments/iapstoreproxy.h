// IAPStoreProxy: what is sold for real money. A stand-in: no product is known here, and each purchase fails at once.
#pragma once
#include <functional>
#include <string>
#include <string_view>

namespace Mirk {

struct StoreProduct {
    std::string PriceText;  // in the player's own currency
};

class IAPStoreProxy {
public:
    static const StoreProduct* GetProduct(std::string_view /*id*/) { return nullptr; }  // null: it isn't sold here
    static void Purchase(std::string_view /*id*/, const std::function<void()>& /*onSuccess*/, const std::function<void()>& onFail) { onFail(); }
};

}  // namespace Mirk
