// Records are what the game stores: the player's profile, the shop's items, the rows of the data tables. Their members and
// the numbers under which these are stored stand in types.cpp.
//
// A member that may be missing is optional: a missing text or list isn't stored, an empty one is.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>
#include "engine/scene/copy.h"
#include "foundation/mirk.h"

namespace Mirk {

// Records that others hold on to while the list changes, or after the whole profile was replaced.
template <class T> using Records = std::vector<std::shared_ptr<T>>;
using MaybeText = std::optional<std::string>;

// A record of its own, down to the last of the records inside it.
template <class T>
std::shared_ptr<T> DeepCopy(const T& record) {
    auto copy = std::make_shared<T>();
    copyRecord(*typeSlot<T>, &record, copy.get());
    return copy;
}

}  // namespace Mirk
