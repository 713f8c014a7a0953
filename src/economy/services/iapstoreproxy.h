// IAPStoreProxy: the game's side of what is sold for real money, whoever takes it. A player's program has nobody who does.
// Each receipt goes the same way, in whichever run of the game it comes: what was bought is given, the profile is saved together with
// the receipt, and only then the store hears that it is done. So it is given once, wherever the game was ended.
//
//   IAPStoreProxy::Purchase("gem_pack_3", "", [](bool paid) { ... });  // paid: the gems are there already
#pragma once
#include "economy/services/istoreservice.h"

namespace Mirk {

class IAPStoreProxy {
public:
    static void Initialize();                                // what one profile has paid for is carried over to the next
    static void SetService(IStoreService* service);          // null: nothing is sold
    static bool HasService() { return service_; }

    static const StoreProduct* GetProduct(std::string_view id);  // null: it isn't sold here
    static void Purchase(std::string_view id, std::string_view payload, Answer<bool> paid);
    static inline Event<> OnGoodsArrived;                    // perhaps long after somebody has paid for them

private:
    static bool isGiven(const Receipt& receipt);
    static bool give(const Receipt& receipt);                // false: this game doesn't know what it is
    static void take(const Receipt& receipt);
    static inline IStoreService* service_ = nullptr;
    static inline Subscription paid_, replaced_;
};

}  // namespace Mirk
