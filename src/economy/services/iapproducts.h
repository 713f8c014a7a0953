// What is sold for real money: by the game's own id, and as stores know it. All of it can be bought again and again.
#pragma once
#include <array>
#include <string_view>

namespace Mirk {

struct IAPStoreProduct {
    std::string_view ID, ProductID;
};

inline constexpr std::array<IAPStoreProduct, 18> iapProducts{{
    {"gem_pack_1", "com.mirk.wexholt.gem_pack_1"},
    {"gem_pack_2", "com.mirk.wexholt.gem_pack_2"},
    {"gem_pack_3", "com.mirk.wexholt.gem_pack_6"},
    {"gem_pack_4", "com.mirk.wexholt.gem_pack_7"},
    {"gem_pack_5", "com.mirk.wexholt.gem_pack_9"},
    {"bundle_adam", "com.mirk.wexholt.bundle_adam"},
    {"bundle_narin", "com.mirk.wexholt.bundle_narin"},
    {"bundle_lilly", "com.mirk.wexholt.bundle_lilly"},
    {"bundle_ben", "com.mirk.wexholt.bundle_ben"},
    {"health_pack_1", "com.mirk.wexholt.health_pack_1"},
    {"health_pack_2", "com.mirk.wexholt.health_pack_2"},
    {"health_pack_3", "com.mirk.wexholt.health_pack_3"},
    {"global_cd_reduction", "com.mirk.wexholt.bundle_recharge"},
    {"com.mirk.wexholt.bundle_tier_1", "com.mirk.wexholt.bundle_tier_1"},
    {"com.mirk.wexholt.bundle_tier_2", "com.mirk.wexholt.bundle_tier_2"},
    {"com.mirk.wexholt.bundle_tier_3", "com.mirk.wexholt.bundle_tier_3"},
    {"com.mirk.wexholt.bundle_tier_4", "com.mirk.wexholt.bundle_tier_4"},
    {"com.mirk.wexholt.bundle_tier_5", "com.mirk.wexholt.bundle_tier_5"},
}};

}  // namespace Mirk
