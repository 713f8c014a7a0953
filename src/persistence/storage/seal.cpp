/*
 * Appends a tag and a CRC-32 to the bytes of a file and later checks them. The sum covers only
 * what stands before the tag, so Put has to come after all other content.
 */
#include "persistence/storage/seal.h"
#include <algorithm>
#include <array>
#include <boost/crc.hpp>

namespace Mirk::Seal {
namespace {
constexpr int tag = Field * 8 + 5;  // of four bytes
// The tag is 2004 * 8 + 5 = 16037, written as a varint: 165, 125. Two bytes hold it only while
// Field is at most 2047.
constexpr std::array start{uint8_t(tag | 128), uint8_t(tag >> 7)};
constexpr size_t length = start.size() + 4;

std::array<uint8_t, 4> sumOf(std::span<const uint8_t> bytes) {
    boost::crc_32_type crc;
    crc.process_bytes(bytes.data(), bytes.size());
    const uint32_t sum = crc.checksum();
    return {uint8_t(sum), uint8_t(sum >> 8), uint8_t(sum >> 16), uint8_t(sum >> 24)};
}
}  // namespace

void Put(Bytes& bytes) {
    const auto sum = sumOf(bytes);
    bytes.insert(bytes.end(), start.begin(), start.end());
    bytes.insert(bytes.end(), sum.begin(), sum.end());
}
bool IsBroken(std::span<const uint8_t> bytes) {
    if (bytes.size() < length) return false;
    const auto seal = bytes.last(length);
    return std::ranges::equal(seal.first(start.size()), start) && !std::ranges::equal(seal.last(4), sumOf(bytes.first(bytes.size() - length)));
}

}  // namespace Mirk::Seal
