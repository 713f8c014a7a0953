// ID4: a place in a tree of categories, packed into one integer of 4 bits for each level: root 2, its child 0, that
// one's child 5 is 0x205. Stored data and counters use the plain integer, so its bits never change their meaning.
#pragma once
#include <compare>
#include <cstdint>
#include <string>

namespace Mirk {

struct ID4 {
    static const ID4 none;
    uint32_t mID4 = 0;

    constexpr ID4() = default;
    constexpr ID4(int32_t id) : mID4(uint32_t(id)) {}
    constexpr ID4(uint32_t id) : mID4(id) {}
    constexpr explicit operator int32_t() const { return int32_t(mID4); }
    constexpr bool operator==(const ID4&) const = default;

    constexpr ID4 operator[](int child) const { return mID4 << 4 | uint32_t(child); }  // 0 to 15
    constexpr ID4 super() const { return mID4 >> 4; }  // none above a root
    constexpr bool hasSuper() const { return super() != ID4(); }
    constexpr bool isa(ID4 category) const {           // lies somewhere below it; everything lies below none
        for (ID4 id = *this; id != ID4(); id = id.super())
            if (id.super() == category) return true;
        return false;
    }
    constexpr bool same(ID4 category) const { return mID4 && (*this == category || isa(category)); }
    std::string ToString() const { return std::to_string(mID4); }
};
inline constexpr ID4 ID4::none{};

}  // namespace Mirk
