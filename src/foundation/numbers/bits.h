// Sets of small numbers as bits of an integer: lanes, kinds of enemies, finished tutorials.
// The bit's number is taken within the width of the set: bit 33 of 32 is bit 1.
#pragma once
#include <concepts>
#include <cstdint>
#include <type_traits>

namespace Mirk {

namespace detail {
template <std::integral T>
constexpr T bit(int index) { return T(std::make_unsigned_t<T>(1) << (unsigned(index) % (8 * sizeof(T)))); }
}  // namespace detail

template <std::integral T>
constexpr T AddBit(T flags, int index) { return flags | detail::bit<T>(index); }
template <std::integral T>
constexpr T RemoveBit(T flags, int index) { return flags & ~detail::bit<T>(index); }
template <std::integral T>
constexpr bool HasBit(T flags, int index) { return flags & detail::bit<T>(index); }

// A small number that lies in `count` bits of a larger one, from the bit `offset` on.
constexpr uint32_t ReadBits(uint32_t source, int offset, int count) { return source >> offset & uint32_t((uint64_t(1) << count) - 1); }
constexpr uint32_t WriteBits(uint32_t source, uint32_t value, int offset, int count) {
    uint32_t room = uint32_t((uint64_t(1) << count) - 1) << offset;
    return (source & ~room) | (value << offset & room);
}

int RandomBit(int32_t bits);  // the number of one that is set, the lower ones somewhat likelier; -1: none is
int RandomBit(int64_t bits);

constexpr int AddFlag(int flags, int flag) { return flags | flag; }
constexpr int RemoveFlag(int flags, int flag) { return flags & ~flag; }
constexpr bool HasFlag(int flags, int flag) { return flags & flag; }  // one of them is enough

template <class E>
constexpr bool ContainsFlag(E state, E flags) { return uint64_t(state) & uint64_t(flags); }

}  // namespace Mirk
