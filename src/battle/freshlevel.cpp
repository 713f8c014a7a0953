/*
 * Walks a constant table of reset functions in order; another reset is one more entry.
 */
#include "battle/freshlevel.h"
#include "battle/shooting/arrow.h"

namespace Mirk {
namespace {

constexpr void (*all[])() = {
    ArrowManager::Clear,
};

}  // namespace

void MakeFresh() {
    for (auto setBack : all) setBack();
}

}  // namespace Mirk
