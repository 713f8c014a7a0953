// PromoHelper: two other games by the same people that stand fast, unlike those of CrossPromotionController, which the menu shows. Their
// pictures stand in settings/Images.xml, their pages in settings/URLNamespace.xml.
#pragma once
#include <array>
#include "content/pictures/images.h"
#include "foundation/lists/pick.h"
#include "persistence/cloud/urlnamespace.h"

namespace Mirk {

struct PromoClass {
    MirkBundleObject ButtonImage, BackgroundImage;
    std::string MarketID;              // its page; empty: it has none
};

class PromoHelper {
public:
    static inline int CurrentIndex = 0;
    static std::array<PromoClass, 2> Promos() {
        auto& images = Images::Instance();
        return {{{images.PromoAButtonImage, images.PromoAAndroidPromoObject, URLNamespace::Link("promo_a")},
                 {images.PromoBButtonImage, images.PromoBAndroidPromoObject, URLNamespace::Link("promo_b")}}};
    }
    static PromoClass Current() { return Promos().at(size_t(CurrentIndex)); }
    static PromoClass RequestNew() {   // either of them
        CurrentIndex = RandomIndex(Promos());
        return Current();
    }
};

}  // namespace Mirk
